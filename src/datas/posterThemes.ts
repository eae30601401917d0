/*
 * Chooses pictures and header styles for four kinds of poster. The exported getters hand the
 * client's id to `themeOf`, which builds the special or the standard theme, and return one section
 * of it. The objects are made anew on each call, so changing a result does not reach the next
 * caller.
 */
import { config } from '@/utils/config'

/**
 * A missing id is allowed: it is turned into the text "null" or "undefined" for the comparison,
 * which ordinarily leads to the standard theme.
 */
type ClientAgent = string | number | null | undefined

/** The client with posters of its own, told by the company user's `clientAgent`. */
export const isSpecialClientAgent = (id: ClientAgent): boolean =>
  config.specialClientAgent !== '' && String(id) === config.specialClientAgent

const picture = (name: string): string => `/static/poster/${name}.png`

/** The coloured part of a poster, as its board takes it. */
const header = (top: number, background: string) => ({ padding: [top, 0, 0, 0], background }) as const

/**
 * The first colour stays solid up to 56.98% of the gradient line and then blends into the second,
 * reached at 99.54%.
 */
const fading = (from: string, to: string): string => `linear-gradient(142.98deg, ${from} 56.98%, ${to} 99.54%)`

const standard = () => ({
  card: { posterIcon1: picture('logo-a'), posterIcon2: picture('badge-a'), posterHeaderCss: header(88, '#009BFF') },
  evaluate: {
    posterFooterIcon: picture('logo-a'),
    posterHeaderCss: header(54, fading('rgba(42, 171, 239, 1)', 'rgba(48, 114, 246, 1)')),
  },
  dealShare: { dealShareLogo: picture('deal-logo-a') },
  share: { shareLogoPrimary: picture('share-logo-a'), shareLogoSecondary: picture('share-mark-a') },
})

/**
 * The return type ties this theme to the shape of `standard`: a key added there must be added here
 * too, or the type check fails.
 */
const special = (): ReturnType<typeof standard> => ({
  card: { posterIcon1: picture('logo-b'), posterIcon2: picture('badge-b'), posterHeaderCss: header(88, '#1d31f2') },
  evaluate: {
    posterFooterIcon: picture('logo-b'),
    posterHeaderCss: header(54, fading('rgba(48, 114, 246, 1)', 'rgba(29, 49, 242, 1)')),
  },
  dealShare: { dealShareLogo: picture('share-mark-a') },
  share: { shareLogoPrimary: picture('share-logo-b'), shareLogoSecondary: picture('share-mark-b') },
})

const themeOf = (id: ClientAgent) => (isSpecialClientAgent(id) ? special() : standard())

export const getCardPosterTheme = (id: ClientAgent) => themeOf(id).card
export const getEvaluatePosterTheme = (id: ClientAgent) => themeOf(id).evaluate
export const getDealSharePosterTheme = (id: ClientAgent) => themeOf(id).dealShare
export const getSharePosterTheme = (id: ClientAgent) => themeOf(id).share
