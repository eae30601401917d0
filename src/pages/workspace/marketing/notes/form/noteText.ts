/** The address of the first picture in a note, without its query. */
export const firstPictureOf = (html: string): string => /<img\b[^>]*?\ssrc="([^"\s?>]+)/i.exec(html)?.[1] ?? ''
