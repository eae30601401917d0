/** What a note can be about. */
export const noteKinds = ['房源', '资讯', '知识', '政策']

/** Stands for no kind in particular. */
export const EVERY_KIND = '全部'
