// @unocss-include

/** The pictures of the text editor's insert panel, by the names that its entries carry. */
export const editorIcons: Readonly<Record<string, string | undefined>> = {
  building: 'i-ri-building-line',
  card: 'i-ri-contacts-line',
  file: 'i-ri-attachment-line',
  house: 'i-ri-home-4-line',
  image: 'i-ri-image-line',
  line: 'i-ri-separator',
  location: 'i-ri-map-pin-line',
  photo: 'i-ri-camera-line',
  resold: 'i-ri-exchange-line',
  school: 'i-ri-school-line',
  sofa: 'i-ri-sofa-line',
  village: 'i-ri-community-line',
}
