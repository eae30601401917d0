import { expect, it } from 'vitest'
import { readFloorPlans } from './floorPlans'

const summary = (text?: string) => readFloorPlans(text).map(({ text, pictures }) => [text, ...pictures].join(' '))

it.each([
  ['[{"id":1,"houseRoom":2,"houseHall":1,"houseToilet":1,"houseArea":85,"imageUrl":"https://a,https://b"}]', ['2室1厅1卫（85㎡） https://a https://b']],
  ['[{"houseRoom":"3","imageUrl":["https://a"]},{"imageUrl":[]}]', ['3室0厅0卫 https://a']],
  ['[{"id":1,"houseRoom":1,"houseArea":40}]', ['1室0厅0卫（40㎡） /static/house/house-no-img.png']],
  ['[{}]', []], ['', []], [undefined, []], ['null', []], ['[null]', []], ['broken', []],
])('reads the floor plans of %s', (text, expected) => expect(summary(text)).toEqual(expected))
