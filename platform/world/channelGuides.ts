/*
 * Draws how-to pictures as SVG text: numbered phone screens as white cards, with a red frame
 * around each row to tap. One function stacks the cards from titles and rows, and the exported one
 * calls it with fixed content, building the strings anew on each call. Heights are passed in by
 * hand, so a guide that gains rows may need a larger one.
 */
import { escaped } from './pictures'

interface Screen {
  title: string
  /** Its rows; a marked one is what the user looks for. */
  rows: [text: string, value?: string, isMarked?: boolean][]
}

/** Screens of a phone below one another, with what to tap on them. */
function guide(height: number, screens: Screen[]): string {
  // Escapes the content but not the style, which must already be valid attribute text.
  const text = (content: string, x: number, y: number, style: string) => `<text x="${x}" y="${y}" ${style}>${escaped(content)}</text>`
  // Bottom edge of the card laid out last; each pass of the map moves it on, so screens must be
  // handled in order.
  let y = 0
  const drawn = screens.map(({ title, rows }, index) => {
    const top = y + 24
    // Title bar and rows take 84 each: a first card with two rows runs from 24 to 276, within the
    // 304 passed for it.
    y = top + 84 + rows.length * 84
    const lines = rows.map(([name, value = '›', isMarked], row) => {
      const line = top + 84 + row * 84
      return `<path d="M72 ${line}h606" stroke="#ebedf0" stroke-width="2"/>
        ${isMarked ? `<rect x="56" y="${line + 8}" width="638" height="68" rx="12" fill="#fff3f0" stroke="#e23e57" stroke-width="4"/>` : ''}
        ${text(name, 76, line + 52, 'font-size="28" fill="#1f2329"')}${text(value, 674, line + 52, 'font-size="26" fill="#6b7280" text-anchor="end"')}`
    })
    return `<rect x="40" y="${top}" width="670" height="${y - top}" rx="24" fill="#fff"/>
      <circle cx="88" cy="${top + 42}" r="22" fill="#4c6dfe"/>${text(String(index + 1), 88, top + 52, 'font-size="28" fill="#fff" text-anchor="middle"')}
      ${text(title, 128, top + 53, 'font-size="30" font-weight="600" fill="#1f2329"')}${lines.join('')}`
  })
  return `<svg xmlns="http://www.w3.org/2000/svg" width="750" height="${height}" viewBox="0 0 750 ${height}" font-family="sans-serif">
    <rect width="750" height="${height}" fill="#eef1ff"/>${drawn.join('')}</svg>`
}

/** In the order of their numbers: the last step comes first. */
export const channelGuides = (): string[] => [
  guide(304, [{ title: '填入后点「保存」', rows: [['微信视频号', 'sphA1b2C3d4E5', true], ['抖音号', '选填']] }]),
  guide(672, [
    { title: '打开本应用「我的」', rows: [['头像和姓名', '›', true], ['设置']] },
    { title: '编辑经纪人信息', rows: [['姓名', '林晓'], ['个人介绍'], ['微信视频号', '去填写', true]] },
  ]),
  guide(902, [
    { title: '微信 · 发现', rows: [['朋友圈'], ['视频号', '›', true]] },
    { title: '右上角头像 · 我的视频号', rows: [['创作者中心', '›', true], ['消息']] },
    { title: '账号管理', rows: [['视频号ID', 'sphA1b2C3d4E5  复制', true]] },
  ]),
  guide(1186, [
    { title: '电脑打开视频号助手，微信扫码登录', rows: [['内容管理', '›', true], ['数据中心']] },
    { title: '内容管理 · 视频', rows: [['湖西三房实拍', '›', true], ['老房翻新前后对比']] },
    { title: '视频右侧「更多」', rows: [['复制视频链接'], ['复制视频ID', '›', true], ['删除']] },
    { title: '回到本页粘贴', rows: [['视频ID', 'export/UzFfAgtgekIE', true]] },
  ]),
]
