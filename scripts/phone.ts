import { readFileSync } from 'node:fs'
import { createContext, runInContext } from 'node:vm'
import { build } from 'esbuild'

/* eslint-disable @typescript-eslint/no-explicit-any -- the phone's side of the framework has no types */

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

async function buildFramework(): Promise<string> {
  const { outputFiles } = await build({
    stdin: { contents: framework, resolveDir: '.' },
    alias: { vue: '@dcloudio/uni-app-vue/dist/vue.runtime.esm.prod.js' },
    define: { 'process.env.NODE_ENV': '"production"', 'exports.platform': '"Android"' },
    bundle: true,
    write: false,
  })
  return outputFiles[0].text
}

/** This engine has no more of a browser than a phone's, but a newer library of the language than the phones of 2019. */
const forgetNewerBuiltIns = `
  for (const name of ['AggregateError', 'FinalizationRegistry', 'Intl', 'WeakRef', 'WebAssembly']) delete globalThis[name]
  for (const name of ['at', 'findLast', 'findLastIndex', 'toReversed', 'toSorted', 'toSpliced', 'with']) delete Array.prototype[name]
  for (const name of ['at', 'replaceAll', 'isWellFormed', 'toWellFormed']) delete String.prototype[name]
  delete Object.hasOwn
  delete Promise.any
`

/** Any service of the phone: every operation exists and none works. Who passes a second callback hears of it there. */
const unavailable: any = new Proxy(function () {}, {
  get: (_, name) => (name === Symbol.toPrimitive ? () => NaN : name === 'then' ? undefined : unavailable),
  apply(_, __, args: unknown[]) {
    const [, failed] = args.filter((each) => typeof each === 'function' && each !== unavailable) as ((error: object) => void)[]
    if (failed) setTimeout(failed, 0, { code: -1, message: 'not available' })
    return unavailable
  },
  construct: () => unavailable,
})

/** A service of which only these parts work. */
const partly = (parts: object): any => new Proxy(parts, { get: (own: any, name) => (name in own ? own[name] : unavailable) })

/** Animations and delays take a tenth of their time. */
const hasten = (start: typeof setTimeout | typeof setInterval) => (run: () => void, delay = 0, ...args: []) => start(run, delay / 10, ...args)

interface PhoneOptions {
  /** The folder of the phone bundle. */
  bundle: string
  /** Where the platform answers. */
  origin: string
  /** What the app finds in its storage. */
  stored: Record<string, unknown>
  /** Hears what the app and the framework report as an error. */
  onError: (...report: unknown[]) => void
}

/**
 * A phone without a screen: the bundle's logic on the framework's own runtime, in a bare engine. It stores, and its requests
 * reach the platform; every other service answers that it isn't available.
 */
export async function startPhone({ bundle, origin, stored, onError }: PhoneOptions) {
  const storage = new Map<string, string>()
  const webviews = new Map<string, object>()
  let requests = 0

  /** The screen's half of a page: it says that it is there, and draws nothing. */
  function openWebview(id: string) {
    const nothing = () => undefined
    webviews.set(id, {
      id,
      show: (_: unknown, __: unknown, shown?: () => void) => shown && setTimeout(shown),
      close: () => webviews.delete(id),
      getStyle: () => ({}),
      getSafeAreaInsets: () => plus.navigator.getSafeAreaInsets(),
      setStyle: nothing, evalJS: nothing, addEventListener: nothing,
    })
    setTimeout(() => engine.UniServiceJSBridge.subscribeHandler('onWebviewReady', {}, id))
    return webviews.get(id)
  }

  const plus = partly({
    os: { name: 'Android', version: '10', language: 'zh-CN' },
    runtime: partly({ arguments: '' }),
    screen: partly({ scale: 3, getCurrentSize: () => ({ resolutionWidth: 390, resolutionHeight: 844 }) }),
    navigator: partly({
      isImmersedStatusbar: () => true,
      getStatusbarHeight: () => 24,
      getStatusBarStyle: () => 'dark',
      getSafeAreaInsets: () => ({ top: 24, right: 0, bottom: 0, left: 0, deviceBottom: 0 }),
    }),
    storage: partly({
      getItem: (key: string) => storage.get(key) ?? null,
      setItem: (key: string, value: string) => void storage.set(key, value),
      removeItem: (key: string) => void storage.delete(key),
    }),
    webview: partly({
      create: (_: string, id: string) => openWebview(id),
      getWebviewById: (id: string) => webviews.get(id),
      getLaunchWebview: () => webviews.get('1'),
    }),
  })

  const modules = partly({
    plus: partly({
      getLanguage: () => 'zh-Hans',
      getRedirectInfo: () => ({}),
      getAppState: () => 1,
      getSystemInfoSync: () => ({ osName: 'android', osVersion: '10', uniPlatform: 'app', appVersion: '1.0.0' }),
    }),
    'uni-tabview': partly({ append: (_: unknown, done: (answer: object) => void) => done({ code: 0 }) }),
    stream: partly({
      async fetch({ url, method, headers, body }: any, done: (answer: object) => void) {
        requests++
        try {
          const reply = await fetch(new URL(url, origin), { method, headers, body })
          done({ ok: reply.ok, status: reply.status, data: await reply.text(), headers: {} })
        } finally {
          requests--
        }
      },
    }),
  })

  const weex = { config: { env: { platform: 'android' } }, requireModule: (name: string) => modules[name] }
  const engine = createContext({
    plus, weex, clearTimeout, clearInterval, setTimeout: hasten(setTimeout), setInterval: hasten(setInterval),
    console: { log: () => undefined, info: () => undefined, warn: () => undefined, error: onError },
    // The bundle's settings come as a service that names what its code sees, and which globals it doesn't.
    service: { register: (_: string, { create }: any) => Object.assign(engine, create('', { weex }).instance, { global: engine }) },
  }) as any
  const run = (file: string, code: string) => runInContext(code, engine, { filename: file })
  const [settings, app] = ['app-config-service.js', 'app-service.js'].map((file) => readFileSync(`${bundle}/${file}`, 'utf8'))

  run('engine', forgetNewerBuiltIns)
  run('framework', await buildFramework())
  for (const [key, value] of Object.entries(stored)) engine.uni.setStorageSync(key, value)
  openWebview('1')
  const startedAt = performance.now()
  run('app-config-service.js', settings)
  run('app-service.js', app)

  const currentRoute = (): string => engine.getCurrentPages().slice(-1)[0]?.route ?? ''

  /** Until the app is on the expected page, or on any, and has what it asked for. */
  async function settle(isExpected: (route: string) => boolean = Boolean) {
    do await new Promise((resolve) => setTimeout(resolve, 20))
    while (requests || !isExpected(currentRoute()))
  }

  return {
    /** When the bundle's first line ran, as `performance.now()` tells it. */
    startedAt,
    routes: engine.__uniRoutes.map(({ path }: { path: string }) => path.slice(1)) as string[],
    currentRoute,
    settle,
    async open(address: string) {
      await new Promise((success, fail) => engine.uni.reLaunch({ url: address, success, fail }))
      await settle()
    },
  }
}
