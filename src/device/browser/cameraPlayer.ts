import { runScript } from './runScript'

export interface PlayerOptions {
  accessToken: string
  /** "ezopen://…", which names the maker's host, the camera and the definition. */
  url: string
  /** In pixels. */
  width: number
  height: number
  /** The id of the element that holds the picture. */
  containerId: string
}

const operations = {
  play: 'play', stop: 'stop', openSound: 'openSound', closeSound: 'closeSound', startTalk: 'startTalk', stopTalk: 'stopTalk',
  capture: 'capturePicture', startSave: 'startSave', stopSave: 'stopSave',
} as const

export interface PlayerCommand {
  action: keyof typeof operations | 'resize' | 'destroy'
  payload?: { width: number; height: number }
  /** Tells a command from the same one before it. */
  ts: number
}

export type PlayerEvent =
  | { type: 'ready' }
  | { type: 'error'; msg: string }
  /** What became of a command. */
  | { type: 'done' | 'refused'; action: PlayerCommand['action'] }

/** The camera maker's player, as far as it is used here. */
type Player = Partial<Record<(typeof operations)[keyof typeof operations], (fileName?: string) => unknown>> & {
  reSize?: (width: number, height: number) => unknown
  resize?: (width: number, height: number) => unknown
  destroy?: () => unknown
  eventEmitter?: { on?: (event: string, heard: () => void) => void }
}
type PlayerClass = { new (options: object): Player; EVENTS?: Record<string, string> }

const SCRIPT = 'static/ezuikit/ezuikit.js'
const FIRST_SIGNS = ['firstFrameDisplay', 'play', 'videoInfo']
/** In milliseconds: some versions give no sign when they are ready. */
const READY_BY_NOW = 4000

function findPlayer(): PlayerClass | undefined {
  const { EZUIKitPlayer, EZUIKit } = window as unknown as Record<string, PlayerClass & { EZUIKitPlayer?: PlayerClass } | undefined>
  return EZUIKitPlayer ?? EZUIKit?.EZUIKitPlayer ?? (typeof EZUIKit === 'function' ? EZUIKit : undefined)
}

let loading: Promise<void> | undefined
/** One load for all who ask. One that has failed may be tried again. */
function loadScript(): Promise<void> {
  if (findPlayer()) return Promise.resolve()
  loading ??= runScript(SCRIPT).catch(() => runScript(`/${SCRIPT}`)).finally(() => (loading = undefined))
  return loading
}

const messageOf = (reason: unknown, otherwise: string): string => {
  const { msg, message } = Object(reason) as { msg?: string; message?: string }
  return msg || message || otherwise
}

/** Shows one camera at a time in the page, and does with the maker's player what the page's logic asks for. */
export function createCameraPlayer(report: (event: PlayerEvent) => void) {
  let player: Player | undefined
  let shown: PlayerOptions | undefined
  let readyTimer: ReturnType<typeof setTimeout> | undefined
  /** Counts the players: what an earlier one still says is no news. */
  let turn = 0

  async function destroy(): Promise<void> {
    clearTimeout(readyTimer)
    const old = player
    player = undefined
    try {
      await old?.destroy?.()
    } catch (error) {
      console.warn('关闭播放器失败:', error)
    }
  }

  const resize = (width: number, height: number) => (player?.reSize ? player.reSize(width, height) : player?.resize?.(width, height))

  function create({ accessToken, url, width, height, containerId }: PlayerOptions, own: number): void {
    const Maker = findPlayer()
    const container = document.getElementById(containerId)
    if (!Maker || !container) return report({ type: 'error', msg: '播放器加载失败' })
    const fail = (reason: unknown, otherwise: string) => {
      if (own !== turn) return
      clearTimeout(readyTimer)
      report({ type: 'error', msg: messageOf(reason, otherwise) })
    }
    let isReady = false
    const beReady = () => {
      if (isReady || own !== turn) return
      isReady = true
      clearTimeout(readyTimer)
      report({ type: 'ready' })
    }
    container.textContent = ''
    const [, host] = /^ezopen:\/\/(?:[^@/]*@)?([^/]*)/.exec(url) ?? []
    try {
      readyTimer = setTimeout(beReady, READY_BY_NOW)
      player = new Maker({
        id: containerId, accessToken, url, template: 'simple', plugin: ['talk'], width: width || 375, height: height || 211,
        audio: false, useHardDev: false, enableSharedArrayBufferGuide: false, scaleMode: 1,
        staticPath: new URL('static/ezuikit/ezuikit_static', document.baseURI).href, env: { domain: `https://${host}` },
        handleError: (error: unknown) => fail(error, '播放失败'),
      })
      for (const sign of FIRST_SIGNS) if (Maker.EVENTS?.[sign]) player.eventEmitter?.on?.(Maker.EVENTS[sign], beReady)
      player.play?.()
    } catch (error) {
      fail(error, '初始化失败')
    }
  }

  async function open(options: PlayerOptions): Promise<void> {
    if (!options.accessToken || !options.url) return
    const known = shown
    shown = options
    if (player && known && known.accessToken === options.accessToken && known.url === options.url && known.containerId === options.containerId) {
      if (known.width !== options.width || known.height !== options.height) resize(options.width, options.height)
      return
    }
    const own = ++turn
    try {
      await loadScript()
    } catch {
      if (own === turn) report({ type: 'error', msg: '播放器脚本加载失败' })
      return
    }
    await destroy()
    // The size may have changed in the meantime.
    if (own === turn) create(shown, own)
  }

  async function run({ action, payload }: PlayerCommand): Promise<void> {
    if (action === 'destroy') return close()
    if (action === 'resize') return void (payload && resize(payload.width, payload.height))
    try {
      const operation = operations[action]
      if (!player?.[operation]) throw new Error(`the player offers no ${operation}`)
      await player[operation](action === 'capture' || action === 'startSave' ? String(Date.now()) : undefined)
      report({ type: 'done', action })
    } catch (error) {
      console.warn('播放器未完成:', action, error)
      report({ type: 'refused', action })
    }
  }

  async function close(): Promise<void> {
    turn += 1
    await destroy()
  }

  return { open, run, close }
}
