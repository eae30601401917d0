/** What the app offers of cameras. Pairing needs the vendor's plug-in, which no build carries yet. */
const cameraFeatures = { cameraList: true, cameraPreview: true, cameraPair: false }

export const hasCameraList = (): boolean => cameraFeatures.cameraList
export const hasCameraPreview = (): boolean => cameraFeatures.cameraPreview
export const hasCameraPair = (): boolean => cameraFeatures.cameraPair
