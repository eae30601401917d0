import { config } from '@/utils/config'

/** What the app offers of cameras. Pairing needs the maker's plug-in, which few builds carry. */
const cameraFeatures = { cameraList: true, cameraPreview: true, cameraPair: config.cameraPair }

export const hasCameraList = (): boolean => cameraFeatures.cameraList
export const hasCameraPreview = (): boolean => cameraFeatures.cameraPreview
export const hasCameraPair = (): boolean => cameraFeatures.cameraPair
