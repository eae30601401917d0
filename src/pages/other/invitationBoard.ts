import type { UserInfo } from '@/api/account'
import type { Box } from '@/components/poster/board'
import { line, roundCode } from '@/components/poster/boardParts'
import { NO_AVATAR } from '@/components/poster/houseBoard'
import { getImageList } from '@/utils/images'
import { photo } from './share/photo'

interface Invitation {
  title?: string
  picture?: string | null
  /** Each with its heading. */
  texts: readonly (readonly [heading: string, text: string | undefined])[]
  /** What the code is for. */
  hint: string
  /** The picture of the code. */
  qrcode?: string
}

/** Agents are named as colleagues know them. */
function agentOf({ realName, companyUser }: Partial<UserInfo>) {
  const { avatar, nickname, workPhone = '', profileNicknameShow } = companyUser ?? {}
  const name = Number(profileNicknameShow) === 0 ? realName : nickname
  return { avatar: avatar ? getImageList(avatar)[0] : '', name: name ?? '', workPhone }
}

/** Invites agents: a picture and what there is to say on a white card, and below it who asks. */
export function invitationBoard({ title = '', picture, texts, hint, qrcode }: Invitation, user: Partial<UserInfo>): Box {
  const { avatar, name, workPhone } = agentOf(user)
  return {
    width: 640, padding: 40, background: '#4C6DFE',
    children: [
      { text: title, size: 56, weight: 700, color: '#fff', align: 'center', margin: [0, 0, 32, 0] },
      {
        padding: [20, 20, 32, 20], margin: [0, 0, 40, 0], radius: 16, background: '#fff',
        children: [
          photo(picture ? getImageList(picture)[0] : undefined, { height: 300, radius: 8 }),
          ...texts.flatMap(([heading, text = '']) => [
            { text: heading, size: 36, weight: 700, color: '#1f2329', margin: [24, 0, 12, 0] } as const,
            { text, size: 28, lineHeight: 44, color: '#4a4f57' },
          ]),
        ],
      },
      {
        row: true, align: 'center', spread: 'between',
        children: [
          {
            width: 350, gap: 20,
            children: [
              {
                row: true, gap: 16, align: 'center',
                children: [
                  { picture: avatar, fallback: NO_AVATAR, width: 100, radius: 50 },
                  { grow: 1, gap: 12, children: [line(name, 28, '#fff', { weight: 700 }), line(workPhone, 28, '#fff')] },
                ],
              },
              line(hint, 22, '#fff'),
            ],
          },
          qrcode && roundCode(qrcode, 200),
        ],
      },
    ],
  }
}
