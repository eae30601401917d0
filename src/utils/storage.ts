/** The phone's key-value storage. A full or broken storage is logged and never ends what the user is doing. */

export function readStored<T>(key: string, fallback: T): T {
  try {
    const value: unknown = uni.getStorageSync(key)
    return value === '' || value === null || value === undefined ? fallback : (value as T)
  } catch (error) {
    console.error('读取本地存储失败:', key, error)
    return fallback
  }
}

export function writeStored(key: string, value: unknown): boolean {
  try {
    uni.setStorageSync(key, value)
    return true
  } catch (error) {
    console.error('写入本地存储失败:', key, error)
    return false
  }
}

export function removeStored(key: string): void {
  try {
    uni.removeStorageSync(key)
  } catch (error) {
    console.error('清除本地存储失败:', key, error)
  }
}
