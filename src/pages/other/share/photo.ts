import type { Picture } from '@/components/poster/board'
import { NO_HOUSE_IMAGE } from '@/utils/images'

/** Clients see posters: where there is no photo stands a drawing, and not the app's grey placeholder. */
const DRAWN_HOME = '/static/share/home.jpg'

export const photo = (picture: string | undefined, place: Partial<Picture>): Picture =>
  ({ picture: picture && picture !== NO_HOUSE_IMAGE ? picture : DRAWN_HOME, background: '#f5f5f5', ...place })
