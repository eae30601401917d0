/*
 * Feeds markup to `cleanHtml` and compares the returned text exactly, so the way kept attributes
 * are written out counts as much as what is removed. The input doubles as the name of its case.
 */
import { expect, it } from 'vitest'
import { cleanHtml } from './cleanHtml'

// A refused `class`, `href` or `src` disappears whole, while a style whose declarations are all
// rejected leaves the bare word `style`. `color:red` comes back as `color:red;`, because styles
// are written out anew.
it.each([
  ['<h1 style="color:red">协议</h1><p>第一条</p>', '<h1 style="color:red;">协议</h1><p>第一条</p>'],
  ['<p onclick="steal()">字</p><script>steal()</script>', '<p>字</p>'],
  ['<a href="javascript:steal()">链</a>', '<a>链</a>'],
  ['<a href=" JaVa&#115;cript:steal()">链</a>', '<a>链</a>'],
  ['<iframe src="https://a.example"></iframe><img src=x onerror=steal()>', '<img>'],
  ['<img src="https://a.example/1.png"><svg onload=steal()><p>内</p></svg>', '<img src="https://a.example/1.png">'],
  ['<ul data-checked="true"><li class="ql-indent-1">项</li></ul>', '<ul data-checked="true"><li class="ql-indent-1">项</li></ul>'],
  ['<img src="https://a.example/1.png" data-custom="label=newly&amp;value=7">', '<img src="https://a.example/1.png" data-custom="label=newly&amp;value=7">'],
  ['<p style="text-align:center;"><span style="color:rgb(226, 59, 46); font-size:20px;">字</span></p>', '<p style="text-align:center;"><span style="color:rgb(226, 59, 46); font-size:20px;">字</span></p>'],
  ['<p class="wd-popup">字</p>', '<p>字</p>'],
  ['<p style="background:url(javascript:steal())">字</p>', '<p style>字</p>'],
])('%s', (html, clean) => {
  expect(cleanHtml(html)).toBe(clean)
})
