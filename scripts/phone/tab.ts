/** Runs in a page's tab before the framework's view layer, and is to it what a phone's native shell is. */
import { handset, partly } from './services'

declare global {
  interface Window {
    /** What the page asked of native views, such as a player or a map: each call by its path, then what it was given. */
    native: unknown[][]
    /** The page's id, by which its two halves know each other. */
    __id__: string
    /** The folder of the phone's files. */
    phoneFiles: string
    plus: object
    tellPhone(message: string): Promise<void>
    savePhoneFile(path: string, base64: string): Promise<void>
    fetchPhoneFile(url: string): Promise<string>
  }
}

/* eslint-disable @typescript-eslint/no-explicit-any -- the phone's side of the framework has no types */

window.native = []

/** A native view is not there, but what is asked of it is noted. As data, a native object is what it was made of. */
const noted = (path: string, madeOf?: unknown[]): any => new Proxy(function () {}, {
  get(own: any, name) {
    if (name === Symbol.toPrimitive) return () => NaN
    if (name === 'toJSON') return () => madeOf
    // The framework keeps fields of its own here.
    if (name === 'then' || String(name).startsWith('__')) return own[name]
    return noted(`${path}.${String(name)}`)
  },
  apply(_, __, args) {
    window.native.push([path, ...JSON.parse(JSON.stringify(args))])
    return noted(`${path}()`)
  },
  construct: (_, args) => noted(`new ${path}`, args),
})
const some = (path: string, parts: object) => partly(parts, noted(path))

/** A folder or a file to write. */
const entry = (path: string): object => ({
  getDirectory: (name: string, _: unknown, done: (found: object) => void) => done(entry(`${path}/${name}`)),
  getFile: (name: string, _: unknown, done: (found: object) => void) => done(entry(`${path}/${name}`)),
  createWriter: (done: (writer: object) => void) => done({
    seek: () => undefined,
    async writeAsBinary(this: { onwrite(): void }, base64: string) {
      await window.savePhoneFile(path, base64)
      this.onwrite()
    },
  }),
})

const style = {}
window.plus = some('plus', {
  os: handset.os,
  screen: some('screen', handset.screen),
  navigator: some('navigator', handset.navigator),
  webview: some('webview', {
    currentWebview: () => some('webview', { id: window.__id__, getStyle: () => style, setStyle: (changes: object) => Object.assign(style, changes) }),
    postMessageToUniNView: (message: object) => window.tellPhone(JSON.stringify(message)),
  }),
  io: some('io', {
    convertLocalFileSystemURL: (path: string) => path.replace(/^_/, `${window.phoneFiles}/_`),
    resolveLocalFileSystemURL: (path: string, done: (found: object) => void) => done(entry(path)),
  }),
  downloader: some('downloader', {
    createDownload: (url: string, _: object, done: (download: object, status: number) => void) => ({
      start: async () => {
        const filename = await window.fetchPhoneFile(url)
        done({ filename }, filename ? 200 : 404)
      },
    }),
  }),
})
