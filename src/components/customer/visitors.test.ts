import { expect, test } from 'vitest'
import { formatStayDuration } from './visitors'

test.each([
  [undefined, '0秒'], [0, '0秒'], [999, '999 毫秒'], [1000, '1秒'], [59_999, '59秒'], [60_000, '1分钟'], [3_599_999, '59分钟'], [3_600_000, '1小时'], [90_000_000, '25小时'],
])('a stay of %s ms is %s', (milliseconds, text) => expect(formatStayDuration(milliseconds, ' ')).toBe(text))
