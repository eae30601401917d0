import { getDocument } from 'pdfjs-dist/legacy/build/pdf.mjs'

/** How Chinese fonts that a document doesn't bring are read. */
const cMapUrl = 'node_modules/pdfjs-dist/cmaps/'

/** For tests: where the middle of a text stands on a page, in points from its upper left corner as a reader shows it. */
export async function middleOfText(paper: Buffer, pageNo: number, text: string): Promise<number[]> {
  const page = await (await getDocument({ data: new Uint8Array(paper), cMapUrl }).promise).getPage(pageNo)
  const items = (await page.getTextContent()).items as { str: string; transform: number[] }[]
  const [a, b, c, d, x, y] = items.find(({ str }) => str === text)!.transform
  const half = text.length / 2
  const middle: number[] = page.getViewport({ scale: 1 }).convertToViewportPoint(x + a * half + c * 0.36, y + b * half + d * 0.36)
  return middle.map(Math.round)
}
