import type { ComponentPublicInstance } from 'vue'

type CanvasArea = Omit<UniApp.CanvasToTempFilePathOptions, 'fileType' | 'success' | 'fail' | 'complete'>

/**
 * Saves what a canvas of the component shows as a JPEG file:
 *
 *     await ownPage().uncovered()
 *     const file = await canvasFile({ canvasId, width, height }, instance)
 *
 * The framework looks for the canvas on the page in front, which may be a chat that a tapped push has opened, and reports
 * success without a file where it finds none.
 */
export const canvasFile = (area: CanvasArea, component?: ComponentPublicInstance | null): Promise<string> =>
  new Promise((resolve, reject) => {
    uni.canvasToTempFilePath({
      ...area,
      fileType: 'jpg',
      success: ({ tempFilePath }) => (tempFilePath ? resolve(tempFilePath) : reject(new Error('no canvas'))),
      fail: reject,
    }, component)
  })
