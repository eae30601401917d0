import { runScript } from './runScript'

/** What `scripts/pdfRenderer.ts` puts beside the app, as far as it is used here. */
interface Renderer {
  getDocument(source: object): { promise: Promise<LoadedDocument>; destroy(): Promise<void> }
  /** Files that a document may need, in base64, once their scripts have run. */
  supplies: Record<string, string>
}

interface LoadedDocument {
  numPages: number
  getPage(pageNo: number): Promise<{
    getViewport(options: { scale: number }): { width: number; height: number }
    render(options: { canvas: HTMLCanvasElement; viewport: object }): { promise: Promise<void> }
  }>
}

export interface DrawnPage {
  canvas: HTMLCanvasElement
  /** Of the page itself, in points. */
  width: number
  height: number
}

export interface PdfDocument {
  pages: number
  /** Draws a page, from 1, so many pixels wide. */
  draw(pageNo: number, width: number): Promise<DrawnPage>
  close(): void
}

let renderer: Promise<Renderer> | undefined

/** Once for each view; what failed is tried again. */
function loadRenderer(): Promise<Renderer> {
  renderer ??= runScript('static/pdf/renderer.js').then(
    () => (window as unknown as { pdfRenderer: Renderer }).pdfRenderer,
    (error) => {
      renderer = undefined
      throw error
    },
  )
  return renderer
}

/** The renderer asks it for supplies. */
class Supplies {
  async fetch({ filename }: { filename: string }): Promise<Uint8Array> {
    const { supplies } = await loadRenderer()
    if (!supplies[filename]) await runScript(`static/pdf/${filename}.js`)
    return Uint8Array.from(atob(supplies[filename]), (letter) => letter.charCodeAt(0))
  }
}

/** The whole file in one request, which carries no session. */
async function fetchFile(url: string): Promise<ArrayBuffer> {
  const reply = await fetch(url, { credentials: 'omit' })
  if (!reply.ok) throw new Error(`${url} answers ${reply.status}`)
  return reply.arrayBuffer()
}

export async function openPdf(url: string): Promise<PdfDocument> {
  const [data, { getDocument }] = await Promise.all([fetchFile(url), loadRenderer()])
  const loading = getDocument({ data, BinaryDataFactory: Supplies, isEvalSupported: false })
  const loaded = await loading.promise
  return {
    pages: loaded.numPages,
    async draw(pageNo, width) {
      const page = await loaded.getPage(pageNo)
      const size = page.getViewport({ scale: 1 })
      const viewport = page.getViewport({ scale: width / size.width })
      const canvas = document.createElement('canvas')
      canvas.width = Math.round(viewport.width)
      canvas.height = Math.round(viewport.height)
      await page.render({ canvas, viewport }).promise
      return { canvas, width: size.width, height: size.height }
    },
    close: () => void loading.destroy(),
  }
}
