const UNITS = ['KB', 'MB', 'GB']

/** "1.50 KB". Nothing for a file whose size is not known. */
export function formatFileSize(bytes = 0): string {
  if (!bytes) return ''
  if (bytes < 1024) return `${bytes} B`
  const unit = Math.min(UNITS.length, Math.floor(Math.log2(bytes) / 10))
  return `${(bytes / 1024 ** unit).toFixed(2)} ${UNITS[unit - 1]}`
}
