import { type StoredFile, uploadAnonFile, uploadAnonVideo } from '@/api/uploads'

/** Uploads videos to whoever takes an upload of files, and knows the picture that the platform has cut out of the latest one. */
export function useVideoUpload() {
  let screenshot: StoredFile | undefined

  const upload: typeof uploadAnonFile = (filePath, options) => {
    // The platform says what is wrong with a video.
    const sent = uploadAnonVideo(filePath, { ...options, quiet: false })
    const video = sent.then(({ data, ...reply }) => {
      screenshot = data?.screenshot
      return { ...reply, data: data?.video }
    })
    return Object.assign(video, { cancel: sent.cancel })
  }

  return { upload, screenshot: () => screenshot }
}
