/** The name by which the feed knows an uploaded picture: that of its file, without directory and extension. */
export const pictureName = (address = ''): string => (address.split('/').pop() ?? '').replace(/\.[^.]*$/, '')
