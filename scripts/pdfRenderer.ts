import { readdirSync, readFileSync } from 'node:fs'
import { build } from 'esbuild'
import type { Plugin } from 'vite'

const LIBRARY = 'node_modules/pdfjs-dist'
const FOLDER = 'static/pdf'

/**
 * What a document may need and not bring: how Chinese letters are coded, fonts of signs and ticks, readers of scans. Their
 * licences go with them.
 */
const needed = /\.bcmap$|^(jbig2|openjpeg)\.wasm$|^Foxit(Symbol|Dingbats)\.pfb$|^LICENSE/
const supplies = () => ['cmaps', 'wasm', 'standard_fonts'].flatMap((folder) =>
  readdirSync(`${LIBRARY}/${folder}`).filter((name) => needed.test(name)).map((name) => ({ folder, name })))

async function buildRenderer(target: string[]): Promise<Uint8Array> {
  const { outputFiles } = await build({
    stdin: {
      contents: `
        export { getDocument } from 'pdfjs-dist/legacy/build/pdf.min.mjs'
        import 'pdfjs-dist/legacy/build/pdf.worker.min.mjs'
        export const supplies = {}`,
      resolveDir: '.',
    },
    bundle: true, minify: true, write: false, format: 'iife', globalName: 'pdfRenderer', target, logLevel: 'error',
    banner: { js: 'if (!self.globalThis) self.globalThis = self;' },
    // Asked for only outside a browser.
    define: { 'import.meta.url': '""' },
  })
  return outputFiles[0].contents
}

async function buildFiles(target: string[]): Promise<Map<string, string | Uint8Array>> {
  const files = new Map<string, string | Uint8Array>([['renderer.js', await buildRenderer(target)]])
  for (const { folder, name } of supplies()) {
    const content = readFileSync(`${LIBRARY}/${folder}/${name}`)
    if (name.startsWith('LICENSE')) files.set(`${folder}-${name}.txt`, content)
    else files.set(`${name}.js`, `pdfRenderer.supplies[${JSON.stringify(name)}]="${content.toString('base64')}"`)
  }
  return files
}

/**
 * Puts what draws PDF pages beside the app. It is larger than all of the app's own code, so it is in no bundle: the page that
 * shows a document loads it (`src/device/browser/pdf.ts`). All of it is plain scripts: a phone opens its pages from files, and
 * such a page may load neither modules nor data from beside it.
 */
export function pdfRenderer(target: string[]): Plugin {
  let files: ReturnType<typeof buildFiles> | undefined
  return {
    name: 'pdf-renderer',
    configureServer({ middlewares }) {
      middlewares.use(`/${FOLDER}`, async ({ url = '' }, response, next) => {
        const file = (await (files ??= buildFiles(target))).get(url.slice(1).split('?')[0])
        if (file === undefined) return next()
        response.setHeader('content-type', 'text/javascript')
        response.end(file)
      })
    },
    async generateBundle() {
      for (const [name, source] of await buildFiles(target)) this.emitFile({ type: 'asset', fileName: `${FOLDER}/${name}`, source })
    },
  }
}
