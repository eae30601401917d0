/*
 * Supplies the fixed texts of the platform: two legal documents, ready as HTML when the module
 * loads, and the articles of the help and news pages. The articles are built on call, because
 * their pictures have to be stored as files first and are then referred to by id.
 */
import { daysAgo, nextId } from '../records'
import type { Files } from './files'
import { cover, logo, portrait } from './pictures'

const html = (title: string, sections: [heading: string, text: string][]) =>
  `<h2 style="text-align:center">${title}</h2>${sections.map(([heading, text], index) => `<h3>${index + 1}. ${heading}</h3><p>${text}</p>`).join('')}`

export const userAgreement = html('用户协议', [
  ['协议的接受', '您注册、登录或使用本平台的服务，即表示您已阅读并同意本协议的全部内容。如您不同意，请停止使用。'],
  ['账号', '账号以手机号注册，加入或创建公司前须完成实名认证。您应妥善保管密码和验证码，不得将账号出借或转让。'],
  ['房源与客户信息', '您发布的房源、客源信息应真实、合法并已取得权利人的同意。平台可以下架虚假、重复或侵权的信息。'],
  ['使用规范', '查看业主电话、楼栋地址和开锁等操作会被记录。您不得将这些信息用于约定业务以外的用途。'],
  ['服务的变更与终止', '您可以随时申请注销账号。账号注销后，平台不再保留您的登录权限。'],
  ['争议解决', '因本协议产生的争议，双方应友好协商；协商不成的，提交平台运营方所在地人民法院处理。'],
])

export const privacyPolicy = html('隐私政策', [
  ['我们收集的信息', '为提供服务，我们收集您的手机号、实名信息、所属公司和您主动上传的图片。'],
  ['位置信息', '在您授权后，我们使用位置信息展示附近的房源和门店。您可以在系统设置中关闭授权。'],
  ['相机、相册与麦克风', '仅在您拍摄、上传图片或发送语音时使用，拒绝授权不影响其他功能。'],
  ['信息的共享', '除法律规定或经您同意外，我们不会向第三方提供您的个人信息。微信登录、推送和地图服务由相应的服务商提供。'],
  ['信息的保存', '您的信息保存在中国境内。账号注销后，我们会删除或匿名化处理您的个人信息。'],
  ['您的权利', '您可以查询、更正个人信息，撤回授权或注销账号。如有疑问，请通过“联系客服”与我们联系。'],
])

/** An article of the help page (relationType "1") or of the news page ("3"). */
export interface Article {
  id: string
  relationType: string
  title: string
  /**
   * HTML; `createArticles` wraps the plain text of the lists below in a paragraph.
   */
  content: string
  /** File ids. */
  summaryImg: string[]
  nickName: string
  /** A file id. */
  avatar: string
  newsType: string
  /**
   * Empty for an article that isn't tied to a city.
   */
  cityId: string
  createTime: string
  updateTime: string
}

const help: [title: string, content: string][] = [
  ['如何加入公司？', '在“用户中心”点击“加入公司”，输入六位企业编号或扫描企业二维码提交申请，管理员审核通过后重新登录即可进入公司。'],
  ['为什么要实名认证？', '创建或加入公司前需要完成实名认证，请使用同一个人的姓名、身份证号和手机号。'],
  ['收不到短信验证码怎么办？', '请检查手机号是否正确、短信是否被拦截，倒计时结束后可以重新获取。'],
  ['如何切换公司？', '在首页打开侧边栏，点击公司名称即可切换。'],
  ['忘记密码怎么办？', '在登录页点击“忘记密码？”，通过短信验证码重新设置密码。'],
]

/**
 * The last number says how many covers are drawn for the article; 0 leaves it without pictures.
 */
const news: [title: string, content: string, newsType: string, cityId: string, pictures: number][] = [
  ['苏州新房成交量连续三周回升', '上周苏州市区新房成交面积环比上涨，改善型住宅占比继续提高。', '3', '320500', 1],
  ['公积金贷款额度调整说明', '多子女家庭首套房公积金贷款额度上浮，具体以当地公积金中心公布为准。', '2', '', 0],
  ['经纪人如何做好一次带看', '提前确认钥匙和路线，先看优势户型，带看结束当天完成跟进。', '1', '', 5],
  ['平台新增蓝牙开锁记录', '房源详情页可以查看近七天的开锁记录，方便管理带看。', '4', '', 1],
  ['杭州二手房挂牌量小幅下降', '未来科技城、滨江等板块成交周期缩短。', '3', '330100', 2],
]

export function createArticles(files: Files): Article[] {
  // Stored once per call, so articles by the same author share one file id.
  const [operator, editor] = [logo('平台', 1), portrait(3, true)].map((picture) => files.add('image/svg+xml', picture).fileId)
  // The position sets the age: the article at index 1 was created 5 days ago and updated 4 days
  // ago, so an update never precedes its creation. The content stands after the spread, or the
  // bare text would replace the wrapped one.
  const article = (fields: Partial<Article>, index: number): Article => ({
    id: nextId(), relationType: '1', title: '', summaryImg: [], nickName: '平台运营', avatar: operator, newsType: '', cityId: '',
    createTime: daysAgo(index * 3 + 2), updateTime: daysAgo(index * 3 + 1), ...fields, content: `<p>${fields.content}</p>`,
  })
  // Help and news each count from 0, so their dates run side by side. An empty city spreads
  // nothing and keeps the default author. The cover number is the article's index plus the
  // picture's: the third article, with five pictures, uses 2 to 6.
  return [
    ...help.map(([title, content], index) => article({ title, content }, index)),
    ...news.map(([title, content, newsType, cityId, pictures], index) => article({
      relationType: '3', title, content, newsType, cityId, ...(cityId && { nickName: '房产观察', avatar: editor }),
      summaryImg: Array.from({ length: pictures }, (_, picture) => files.add('image/svg+xml', cover(title.slice(0, 8), index + picture)).fileId),
    }, index)),
  ]
}
