import { expect, type Locator } from '@playwright/test'

/** What the code in a picture says. */
export async function readCode(picture: Locator): Promise<string | undefined> {
  await expect(picture).toBeAttached({ timeout: 20_000 })
  await picture.page().addScriptTag({ path: 'node_modules/jsqr/dist/jsQR.js' })
  return picture.evaluate(async (image: HTMLImageElement) => {
    await image.decode()
    // A sheet to print is read like a photo of it.
    const scale = Math.min(1, 1600 / image.naturalWidth)
    const [width, height] = [image.naturalWidth, image.naturalHeight].map((side) => Math.round(side * scale))
    const pen = Object.assign(document.createElement('canvas'), { width, height }).getContext('2d')!
    pen.drawImage(image, 0, 0, width, height)
    const { jsQR } = window as unknown as { jsQR(data: Uint8ClampedArray, width: number, height: number, options: object): { data: string } | null }
    return jsQR(pen.getImageData(0, 0, width, height).data, width, height, { inversionAttempts: 'dontInvert' })?.data
  })
}

/** Where the code on a finished poster leads: the mini-program's page and its query, as the local platform tells them. */
export async function readPoster(poster: Locator): Promise<string> {
  const link = await readCode(poster)
  return link ? (await poster.page().request.get(link)).text() : 'no code'
}
