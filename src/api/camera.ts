import request from '@/utils/request'
import type { Flag, Id, Unspecified } from './types'

/** A camera, with the house it watches. */
export interface CameraInfo {
  id: number
  customName?: string
  deviceSerial?: string
  /** 1: online. */
  onlineStatus?: number
  channelNo?: number
  villageName?: string
  buildingNo?: string
  houseNo?: string
}

export interface CameraForm {
  deviceSerial: string
  validateCode: string
  customName: string
  channelNo: number
  /** 1: the video is sent without encryption. */
  encryptOffFlag: Flag
  /** The renovation project whose site it watches. */
  fitmentId?: Id
}

/** What the camera player needs to open a stream. */
export interface CameraPlay {
  accessToken: string
  deviceSerial: string
  channelNo?: number
  /** Empty when the video is not encrypted. */
  validateCode?: string
}

export const listCamera = (data: { fitmentId?: Id } = {}) =>
  request<CameraInfo[]>({ url: '/api/vorar/camera/listCamera', method: 'POST', data })

export const getCamera = (data: { id: number }) =>
  request<CameraInfo>({ url: '/api/vorar/camera/getCamera', method: 'POST', data })

export const saveCamera = (data: CameraForm) =>
  request({ url: '/api/vorar/camera/saveCamera', method: 'POST', data, throttle: true })

export const delCamera = (data: { id: number; forceDel: Flag }) =>
  request({ url: '/api/vorar/camera/delCamera', method: 'POST', data, throttle: true })

export const syncCamera = () =>
  request({ url: '/api/vorar/camera/syncCamera', method: 'POST', data: {} })

/** The access that the camera plug-in is started with. */
export const getCameraAuth = (data: Unspecified = {}) =>
  request<{ appKey: string; accessToken: string }>({ url: '/api/vorar/camera/getCameraAuth', method: 'POST', data })

export const getLivePlay = (data: { id: Id; protocol: number; quality: number }) =>
  request<CameraPlay>({ url: '/api/vorar/camera/getLivePlay', method: 'POST', data })

export const getPlaybackPlay = (data: { id: Id }) =>
  request<CameraPlay>({ url: '/api/vorar/camera/getPlaybackPlay', method: 'POST', data })

/** Turns the camera until `ptzStop`. */
export const ptzStart = (data: { id: Id; direction: number; speed: number }) =>
  request({ url: '/api/vorar/camera/ptzStart', method: 'POST', data })

export const ptzStop = (data: { id: Id; direction: number }) =>
  request({ url: '/api/vorar/camera/ptzStop', method: 'POST', data })
