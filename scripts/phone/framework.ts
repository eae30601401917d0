import { build, type BuildOptions } from 'esbuild'

/** The framework's packages hold its phone runtime in pieces; on a phone its native shell joins them like this. */
const framework = `
  import * as Vue from 'vue'
  import runtime from '@dcloudio/uni-app-plus/dist/uni.runtime.esm.js'
  import { initApp } from '@dcloudio/uni-app-plus/dist/uni.vue.js'

  function createVueApp(...root) {
    const app = Vue.createApp(...root)
    initApp(app)
    const { mount } = app
    app.mount = (container) => runtime.__registerApp(mount(container))
    return app
  }
  Object.assign(globalThis, runtime, { Vue: { ...Vue, createVueApp } })
`

/** Code that runs elsewhere than here, in one piece. */
export async function bundled(options: BuildOptions): Promise<string> {
  const { outputFiles } = await build({ ...options, bundle: true, write: false })
  return outputFiles![0].text
}

export const buildFramework = () => bundled({
  stdin: { contents: framework, resolveDir: '.' },
  alias: { vue: '@dcloudio/uni-app-vue/dist/vue.runtime.esm.prod.js' },
  define: { 'process.env.NODE_ENV': '"production"', 'exports.platform': '"Android"' },
})

/** This engine has no more of a browser than a phone's, but a newer library of the language than the phones of 2019. */
export const forgetNewerBuiltIns = `
  for (const name of ['AggregateError', 'FinalizationRegistry', 'Intl', 'WeakRef', 'WebAssembly']) delete globalThis[name]
  for (const name of ['at', 'findLast', 'findLastIndex', 'toReversed', 'toSorted', 'toSpliced', 'with']) delete Array.prototype[name]
  for (const name of ['at', 'replaceAll', 'isWellFormed', 'toWellFormed']) delete String.prototype[name]
  delete Object.hasOwn
  delete Promise.any
`
