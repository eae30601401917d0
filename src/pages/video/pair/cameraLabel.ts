const WEB_ADDRESS = /^(www\.|https?:\/\/)/i

/** What the code on a camera's body says: its serial number, and the verification code below it. An address of its maker may stand between them. */
export function readCameraLabel(text: string): { deviceSerial?: string; validateCode?: string } {
  const [deviceSerial, validateCode] = text.split(/[\r\n]+/).map((line) => line.trim()).filter((line) => line && !WEB_ADDRESS.test(line))
  return { deviceSerial, validateCode }
}
