import { config } from './config'
import { platformHeaders } from './credentials'

const PATIENCE = 15_000
const PNG = [0x89, 0x50, 0x4e, 0x47]

/**
 * The road of a PNG that the platform draws for this user and keeps nowhere: answers with a data address.
 * Shows nothing; rejects on every other answer, also on the envelope of a refusal.
 */
export function requestPicture(path: string): Promise<string> {
  const url = config.baseUrl + path
  return new Promise((resolve, reject) => {
    uni.request({
      url,
      method: 'POST',
      header: platformHeaders('picture', url),
      responseType: 'arraybuffer',
      timeout: PATIENCE,
      success: ({ data, statusCode }) => {
        const bytes = data as ArrayBuffer
        const start = statusCode === 200 && bytes instanceof ArrayBuffer ? new Uint8Array(bytes) : []
        if (PNG.every((byte, index) => start[index] === byte)) resolve(`data:image/png;base64,${uni.arrayBufferToBase64(bytes)}`)
        else reject(new Error(`${path} answered ${statusCode} without a picture`))
      },
      fail: reject,
    })
  })
}
