import {
  beginText, concatTransformationMatrix, endText, PDFDocument, PDFHexString, type PDFPage, type PDFRef, PDFString, popGraphicsState, pushGraphicsState, rgb,
  setFillingRgbColor, setFontAndSize, setTextMatrix, showText,
} from '@cantoo/pdf-lib'
import { glyphs } from './paper'
import { RING, type SealArt, type SealText, STAR } from './sealArt'

/** Where a stamp goes: its middle, in points from the upper left corner of the page as readers show it. */
export interface StampArea {
  /** From 1. */
  pageNo: number
  signX: number
  signY: number
  size: number
}

export interface Stamp {
  areas: StampArea[]
  /** Its picture, or how it is drawn. */
  look: Buffer | SealArt
}

const turned = (degrees: number) => [Math.cos((degrees * Math.PI) / 180), Math.sin((degrees * Math.PI) / 180)]

/** Moves the page's origin to the middle of a stamp that is 100 wide and stands upright for the reader, however the page was scanned. */
function placeOf(page: PDFPage, { signX, signY, size }: StampArea) {
  const { x, y, width, height } = page.getCropBox()
  const turn = ((page.getRotation().angle % 360) + 360) % 360
  const corners: Record<number, [number, number]> = {
    0: [x + signX, y + height - signY], 90: [x + signY, y + signX], 180: [x + width - signX, y + signY], 270: [x + width - signY, y + height - signX],
  }
  const [cos, sin] = turned(turn).map((part) => (part * size) / 100)
  return concatTransformationMatrix(cos, sin, -sin, cos, ...corners[turn])
}

/** The font that every reader brings for Chinese, as in the papers themselves. */
function chineseFont({ context }: PDFDocument): PDFRef {
  const descriptor = context.register(context.obj({
    Type: 'FontDescriptor', FontName: 'STSong-Light', Flags: 6, FontBBox: [-25, -254, 1000, 880], ItalicAngle: 0, Ascent: 880, Descent: -120, CapHeight: 880, StemV: 93,
  }))
  const glyphFont = context.register(context.obj({
    Type: 'Font', Subtype: 'CIDFontType0', BaseFont: 'STSong-Light', DW: 1000, FontDescriptor: descriptor,
    CIDSystemInfo: { Registry: PDFString.of('Adobe'), Ordering: PDFString.of('GB1'), Supplement: 2 },
  }))
  return context.register(context.obj({ Type: 'Font', Subtype: 'Type0', BaseFont: 'STSong-Light', Encoding: 'UniGB-UCS2-H', DescendantFonts: [glyphFont] }))
}

/** A text around its middle: half its width to the left, and the line a third of its height below. */
function write({ text, x, y, size, angle }: SealText, font: ReturnType<PDFPage['node']['newFontDictionary']>) {
  const [cos, sin] = turned(-angle)
  const [left, down] = [(text.length * size) / 2, size * 0.36]
  return [
    beginText(), setFontAndSize(font, size), setTextMatrix(cos, sin, -sin, cos, x - left * cos + down * sin, -y - left * sin - down * cos),
    showText(PDFHexString.of(glyphs(text))), endText(),
  ]
}

/** The document with every stamp at its places. Fails with a document that is no PDF. */
export async function stampedPaper(document: Buffer, stamps: Stamp[]): Promise<Buffer> {
  const paper = await PDFDocument.load(document)
  const font = chineseFont(paper)
  for (const { areas, look } of stamps) {
    const picture = look instanceof Buffer ? await (look[0] === 0xff ? paper.embedJpg(look) : paper.embedPng(look)) : undefined
    for (const area of areas) {
      const page = paper.getPages()[area.pageNo - 1]
      if (!page) continue
      page.pushOperators(pushGraphicsState(), placeOf(page, area))
      if (picture) {
        const { width, height } = picture.scaleToFit(100, 100)
        page.drawImage(picture, { x: -width / 2, y: -height / 2, width, height })
      } else {
        const { isSeal, colour, texts } = look as SealArt
        const [red, green, blue] = colour.map((part) => part / 255)
        const color = rgb(red, green, blue)
        if (isSeal) {
          page.drawCircle({ size: RING, borderColor: color, borderWidth: 2.5 })
          page.drawSvgPath(STAR, { x: 0, y: 0, color })
        }
        const fontKey = page.node.newFontDictionary('Stamp', font)
        page.pushOperators(setFillingRgbColor(red, green, blue), ...texts.flatMap((text) => write(text, fontKey)))
      }
      page.pushOperators(popGraphicsState())
    }
  }
  return Buffer.from(await paper.save())
}
