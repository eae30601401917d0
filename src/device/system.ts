/** Which phone the bundle runs on. A browser on that phone says the same. */
export const isAndroid = (): boolean => uni.getSystemInfoSync().platform === 'android'
export const isIos = (): boolean => uni.getSystemInfoSync().platform === 'ios'
