import { existsSync, mkdirSync, mkdtempSync, readFileSync, rmSync, statSync, writeFileSync } from 'node:fs'
import { cp } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { basename, dirname, extname, join, resolve } from 'node:path'
import { partly } from './services'
import type { Wiring } from './wiring'

/** How a phone names a file of this machine: `C:\house.jpg` of Windows is `/C:/house.jpg` there. */
export const phonePath = (file: string) => resolve(file).replaceAll('\\', '/').replace(/^(?=[A-Z]:)/i, '/')

/** The app's files lie below `_www`, what it saves below `_doc`. */
export async function createFiles(bundle: string, origin: string, { busy }: Wiring) {
  const folder = mkdtempSync(join(tmpdir(), 'tessaro-phone-'))
  const root = phonePath(folder)
  await cp(bundle, join(folder, '_www'), { recursive: true })
  const remove = () => {
    process.off('exit', remove)
    rmSync(folder, { recursive: true, force: true })
  }
  process.once('exit', remove)
  let fetched = 0

  /** The whole path of a file that the app names in one of its ways. */
  const whole = (path: string) => path.replace(/^file:\/\//, '').replace(/^_/, `${root}/_`).replace(/^\/static\//, `${root}/_www/static/`)
  /** Where it lies on this machine. */
  const real = (path: string) => whole(path).replace(/^\/(?=[A-Z]:)/i, '')

  function save(path: string, data: Buffer): void {
    // A page may still be drawing when the phone is switched off.
    if (!existsSync(folder)) return
    mkdirSync(dirname(real(path)), { recursive: true })
    writeFileSync(real(path), data)
  }

  return {
    root,
    whole,
    real,
    save,
    /** Answers with the path of the file, or with nothing when the platform has none. */
    fetch: (url: string): Promise<string> => busy((async () => {
      const address = new URL(url, origin)
      const reply = await fetch(address)
      if (!reply.ok) return ''
      const path = `_doc/download/${++fetched}${extname(address.pathname)}`
      save(path, Buffer.from(await reply.arrayBuffer()))
      return path
    })()),
    remove,
  }
}

export type Files = Awaited<ReturnType<typeof createFiles>>

type Done<Answer = object> = (answer: Answer) => void

interface Picture {
  width: number
  height: number
}

/** The phone's services that read and write files, or carry them to the platform and back. */
export function fileServices(files: Files, origin: string, { busy }: Wiring, measure: (file: string) => Promise<Picture | undefined>) {
  const { whole, real, save } = files

  const folder = (path: string): object => partly({
    fullPath: path,
    getDirectory: (name: string, _: unknown, done: Done) => done(folder(`${path}/${name}`)),
  })
  const file = (path: string): object => partly({
    isFile: true,
    fullPath: whole(path),
    getMetadata: (done: Done) => done({ size: statSync(real(path)).size }),
    copyTo({ fullPath }: { fullPath: string }, name: string, done: Done) {
      save(`${fullPath}/${name}`, readFileSync(real(path)))
      done(file(`${fullPath}/${name}`))
    },
  })

  async function imageInfo(src: string): Promise<object> {
    const path = /^https?:/.test(src) ? await files.fetch(src) : src
    const size = path && (await measure(whole(path)))
    if (!size) throw new Error('no picture')
    return { path: `file://${whole(path)}`, type: extname(path).slice(1), orientation: 'up', ...size }
  }

  function createUpload(url: string, _: object, done: (upload: object, status: number) => void) {
    const [form, headers]: [FormData, Record<string, string>] = [new FormData(), {}]
    const upload = partly({
      responseText: '',
      setRequestHeader: (name: string, value: string) => void (headers[name] = value),
      addData: (name: string, value: string) => form.append(name, value),
      addFile(path: string, { key }: { key: string }) {
        if (!existsSync(real(path))) return false
        form.append(key, new Blob([readFileSync(real(path))], { type: 'image/jpeg' }), basename(path))
        return true
      },
      start: () => void busy(fetch(new URL(url, origin), { method: 'POST', headers, body: form }).then(async (reply) => {
        upload.responseText = await reply.text()
        done(upload, reply.status)
      }, () => done(upload, 0))),
    })
    return upload
  }

  return {
    io: partly({
      convertLocalFileSystemURL: whole,
      convertAbsoluteFileSystem: (path: string) => path,
      getImageInfo: ({ src, success, fail }: { src: string; success: Done; fail: Done }) =>
        void busy(imageInfo(src).then(success, ({ message }) => fail({ code: -1, message }))),
      requestFileSystem: (_: unknown, done: Done) => void setTimeout(done, 0, { root: folder(`${files.root}/_doc`) }),
      resolveLocalFileSystemURL: (path: string, done: Done, fail?: Done) =>
        void (existsSync(real(path)) ? setTimeout(done, 0, file(path)) : fail && setTimeout(fail, 0, { code: 14, message: 'not found' })),
    }),
    zip: partly({
      // The copy is as large as the picture.
      compressImage({ src, dst }: { src: string; dst: string }, done: () => void) {
        save(dst, readFileSync(real(src)))
        setTimeout(done)
      },
    }),
    uploader: partly({ createUpload }),
    downloader: partly({
      createDownload: (url: string, _: object, done: (download: object, status: number) => void) => partly({
        start: () => void files.fetch(url).then((filename) => done({ filename }, filename ? 200 : 404), () => done({}, 0)),
      }),
    }),
  }
}
