/**
 * Stands in for the camera maker's web player: draws a moving picture with serial, channel and definition, and turns with
 * the camera. It fails as a player does: without a right to watch, for a camera that is offline or a wrong code.
 */
window.EZUIKitPlayer = class {
  static EVENTS = { firstFrameDisplay: 'firstFrameDisplay' }
  /**
   * Keeps one listener, whatever the event's name, and `watch` calls it after each good reply, not
   * just the first.
   */
  eventEmitter = { on: (_, heard) => (this.show = heard) }

  constructor({ id, accessToken, url, width, height, handleError }) {
    const [, code = '', serial, channel, definition] = /^ezopen:\/\/(?:([^@/]+)@)?[^/]*\/([^/]+)\/(\d+)\.(\w+)\.live$/.exec(url) ?? []
    Object.assign(this, { accessToken, code, text: `${serial} · 通道${channel} · ${definition}`, handleError, isPlaying: true, view: { pan: 0, tilt: 0, zoom: 0 } })
    this.canvas = document.createElement('canvas')
    this.canvas.dataset.url = url
    document.getElementById(id).append(this.canvas)
    // Draws at once, so the canvas and `view` have to exist by now.
    this.reSize(width, height)
    this.watch()
    this.watching = setInterval(() => this.watch(), 300)
    this.drawing = setInterval(() => this.isPlaying && this.draw(), 80)
  }

  async watch() {
    const query = new URLSearchParams({ token: this.accessToken, code: this.code })
    // A failed request keeps the last view, so a short break in the network doesn't end the
    // picture. Only a reply with `msg` does.
    const view = await fetch(`/prod-api/camera/stream?${query}`).then((reply) => reply.json()).catch(() => this.view)
    if (!view.msg) {
      this.view = view
      this.show?.()
    } else if (this.watching) {
      // Clears `watching`, so of several refusals still on their way just the first reaches
      // `handleError`.
      this.destroy()
      this.handleError({ msg: view.msg })
    }
  }

  draw() {
    const { width, height } = this.canvas
    const { pan, tilt, zoom } = this.view
    // Zoom 10 doubles the bricks: at height 300 they grow from 50 to 100.
    const size = (height / 6) * (1 + zoom / 10)
    const pen = this.canvas.getContext('2d')
    pen.fillStyle = '#5b6b7a'
    pen.fillRect(0, 0, width, height)
    pen.fillStyle = '#d8c9ae'
    const middle = height / 2 + tilt * 6
    pen.fillRect(0, middle, width, height)
    pen.fillStyle = '#a0522d'
    for (let brick = -4; brick < 12; brick++) pen.fillRect(brick * size * 1.6 - pan * 6, middle - size, size * 1.5, size)
    pen.fillStyle = '#ffd54f'
    pen.beginPath()
    // Follows the clock, so the picture moves even while the camera rests.
    pen.arc(((Date.now() / 12) % (width + 40)) - 20, middle - size - 12, 10, 0, 7)
    pen.fill()
    pen.fillStyle = '#fff'
    pen.font = `${Math.round(height / 15)}px sans-serif`
    pen.fillText(this.text, 12, height / 4)
  }

  reSize(width, height) {
    // Setting its size clears a canvas, so it is drawn again even when stopped.
    Object.assign(this.canvas, { width, height })
    this.draw()
  }

  play() { this.isPlaying = true }
  stop() { this.isPlaying = false }
  openSound() {}
  closeSound() {}
  startTalk() {}
  stopTalk() {}
  capturePicture() {}
  startSave() {}
  stopSave() {}

  destroy() {
    clearInterval(this.watching)
    clearInterval(this.drawing)
    this.watching = undefined
    this.canvas.remove()
  }
}
