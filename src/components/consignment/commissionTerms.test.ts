import { expect, it } from 'vitest'
import { commissionRecord, readCommissionTerms } from './commissionTerms'

it.each([
  ['{"price2":"20元","phone":"13800000001","price1":"10元","name":"前台"}', '{"price1":"10元","price2":"20元","name":"前台","phone":"13800000001"}'],
  ['{"price1":"10元","name":null}', '{"price1":"10元","name":null}'],
  ['带看10元', '{"price1":null,"price2":null,"name":null,"phone":null}'],
  [undefined, '{"price1":null,"price2":null,"name":null,"phone":null}'],
])('%s is saved untouched as %s', (cooperateDesc, saved) => {
  expect(commissionRecord(readCommissionTerms({ commissionRecommendUser: '1%', cooperateDesc }))).toEqual({
    commissionRecommendUser: '1%', commissionCompleteDeal: '', cooperateDesc: saved,
  })
})
