/** Runs one of the app's packaged scripts. A phone's page lies beside them, a browser's above them. */
export function runScript(path: string): Promise<void> {
  return new Promise((resolve, reject) => {
    const script = document.createElement('script')
    script.src = new URL(path, document.baseURI).href
    script.onload = () => resolve()
    script.onerror = () => reject(new Error(`${script.src} did not load`))
    document.head.append(script)
    script.remove()
  })
}
