/**
 * Settings of this build. A deployment changes them through the environment (see `.env.example`),
 * never in the code.
 */
const environment = import.meta.env

/** In the browser the app is served by its platform; a phone needs the whole address. */
const baseUrl = environment.VITE_PLATFORM_URL || '/prod-api'

export const config = {
  /** Shown to the user wherever the app names itself. */
  name: 'TessaroAPP',
  /** Every path of `src/api` is appended to this address. No slash at its end. */
  baseUrl,
  /** Uploads, and stored files given as a bare path. */
  uploadUrl: baseUrl,
  /** The map vendor's web service that turns a position into a place. */
  geocodeUrl: environment.VITE_GEOCODE_URL || `${baseUrl}/map`,
  geocodeKey: environment.VITE_GEOCODE_KEY || '',
  /** The web application that draws panoramas: it reads them from its address. No slash at its end. */
  panoramaViewerUrl: environment.VITE_PANORAMA_VIEWER_URL || `${baseUrl}/panorama`,
  /** Where the operator names the newest versions: `{ "android": { "version", "notes", "url" }, "ios": … }`. Empty: nobody asks. */
  upgradeUrl: environment.VITE_UPGRADE_URL || '',
  /** The lock maker's server, to which locks with Wi-Fi report. */
  lockWifiServer: environment.VITE_LOCK_WIFI_SERVER || '',
  /** Where the camera maker's streams come from: a host without a scheme. */
  cameraHost: environment.VITE_CAMERA_HOST || '',
  /** The build carries the camera maker's plug-in, which brings new cameras into a network through these servers. */
  cameraPair: environment.VITE_CAMERA_PAIR === 'true',
  cameraApiServer: environment.VITE_CAMERA_API_SERVER || '',
  cameraAuthServer: environment.VITE_CAMERA_AUTH_SERVER || '',
  /** The client whose posters use the second theme. */
  specialClientAgent: environment.VITE_SPECIAL_CLIENT_AGENT || '',
  /** The mini-program's original id ("gh_…") until the platform has named the current one. */
  miniProgramId: environment.VITE_MINI_PROGRAM_ID || '',
  /** Opens in place of a shared card where WeChat is too old for mini-programs. */
  consumerSiteUrl: environment.VITE_CONSUMER_SITE_URL || baseUrl,
  /** The operator's customer service: a chat of WeChat Work, and the number that answers calls. */
  customerService: {
    enterpriseId: environment.VITE_SERVICE_ENTERPRISE_ID || '',
    url: environment.VITE_SERVICE_URL || '',
    phone: environment.VITE_SERVICE_PHONE || '',
  },
  /** Who runs the app, and the number under which its web site is filed: the last lines of the login page. */
  operatorName: environment.VITE_OPERATOR_NAME || '',
  filingNumber: environment.VITE_FILING_NUMBER || '',
  /** Shows the way to the phone's call permission. */
  callGuidePicture: environment.VITE_CALL_GUIDE_PICTURE || '/static/other/call-permission.png',
  /** Stands for a company's shop that has no picture. */
  storePicture: environment.VITE_STORE_PICTURE || '/static/poster/store.png',
} as const
