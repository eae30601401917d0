import upload, { type UploadOptions } from '@/utils/upload'

/** A file that the platform holds. */
export interface StoredFile {
  fileId: string
  /** A whole address, or a path below the upload address. */
  fileUrl: string
}

export interface StoredVideo {
  video: StoredFile
  /** A picture out of the video. */
  screenshot: StoredFile
}

/** Pictures and files of every kind that has no endpoint of its own. */
export const uploadAnonFile = (filePath: string, options?: UploadOptions) =>
  upload<StoredFile>({ url: '/api/agent/common/uploadAnonFile', filePath, ...options })

export const uploadAnonVideo = (filePath: string, options?: UploadOptions) =>
  upload<StoredVideo>({ url: '/api/agent/common/uploadAnonVideo', filePath, ...options })

/** Pictures and files of a chat. */
export const uploadChatFile = (filePath: string, options?: UploadOptions) =>
  upload<StoredFile>({ url: '/api/agent/message/uploadMsgFile', filePath, ...options })

/** The seals of electronic signatures, and the licence of a new company. */
export const uploadDocumentPicture = (filePath: string, options?: UploadOptions) =>
  upload<StoredFile>({ url: '/api/agent/common/uploadAnonFile', filePath, road: 'uploadDocument', ...options })

/** The cover of a company's video. */
export const uploadVideoCover = (filePath: string, options?: UploadOptions) =>
  upload<StoredFile>({ url: '/api/user/common/uploadAnonFile', filePath, road: 'uploadVideoCover', ...options })

/** The cover of a marketing note. */
export const uploadNoteCover = (filePath: string, options?: UploadOptions) =>
  upload<StoredFile>({
    url: '/api/agent/common/uploadAnonFile', filePath, road: 'uploadNoteCover', formData: { user: 'test' }, ...options,
  })
