// @vitest-environment jsdom
import fc from 'fast-check'
import { expect, test } from 'vitest'
import { growthOverEightfold, LINEAR } from './growth.fixture.ts'
import { keepsAttribute, RICH_TAGS } from './richLists.ts'
import { sanitizeRichHtml } from './sanitizeRichHtml.ts'

test.each([
  ['<p onclick="x()" style="color:red" align="center">A</p>', '<p align="center">A</p>'],
  ['<P>A</P><LinearGradient id="g">', '<p>A</p><LinearGradient id="g">'],
  ['<a href="/x">link</a><iframe src="/y"></iframe>', 'link'],
  ['<script>alert(1)</script>ok<STYLE>p{}</style>', 'ok'],
  ['<!-- note --><p>a</p>', '<p>a</p>'],
  ['2<sup style="x">3</sup>=8', '2<sup>3</sup>=8'],
  ['<td colspan=2 rowspan>x</td>', '<td colspan=2 rowspan>x</td>'],
  ['<img src="/api/v1/teaching-images/abc" alt="图" onerror="x">', '<img src="/api/v1/teaching-images/abc" alt="图">'],
  ['<img src="https://elsewhere/x.png" alt="图">', '<img alt="图">'],
  [
    '<svg viewBox="0 0 10 10"><path fill="url(#g)" d="M0 0"/></svg>',
    '<svg viewBox="0 0 10 10"><path fill="url(#g)" d="M0 0" /></svg>',
  ],
  [
    '<path fill="url( https://x/y)" stroke="javascript:alert(1)" stop-color="red" href="/x">',
    '<path stop-color="red">',
  ],
  ['<path fill="url(&quot;#g&quot;)" stroke="url(&#104;ttps://x/y)">', '<path fill="url(&quot;#g&quot;)">'],
  [`<path fill='url( "#g" )' stroke='url("//x/y")'>`, `<path fill='url( "#g" )'>`],
  ['a < b, a<3, 1 <', 'a < b, a<3, 1 <'],
  ['a <b 时', 'a &lt;b 时'],
  ['若 a<b，则 a+1__b+1（填 > 或 <）', '若 a&lt;b，则 a+1__b+1（填 > 或 <）'],
  ['若 AB<CD 且 EF>0', '若 AB&lt;CD 且 EF>0'],
  ['if 1<x<3 or x>5', 'if 1&lt;x<3 or x>5'],
  ['<p>若 a<b</p>', '<p>若 a&lt;b</p>'],
  ['<td nowrap>x</td><ol reversed>', '<td>x</td><ol>'],
  ['<img alt src=/api/v1/teaching-images/a>', '<img alt src="/api/v1/teaching-images/a">'],
  ['<p class=题干>若<o:p></o:p></p >', '<p>若</p>'],
  ['<p', '&lt;p'],
  ['<!-- open', '&lt;!-- open'],
  [null, ''],
])('%s becomes %s', (html, expected) => {
  expect(sanitizeRichHtml(html)).toBe(expected)
})

test.each([
  ['<<a>img src=x onerror=alert(1)>', '&lt;img src=x onerror=alert(1)>'],
  ['<<!-- -->img src=x onerror=alert(1)>', '&lt;img src=x onerror=alert(1)>'],
  ['<img src=x onerror=alert(1) ">', '&lt;img src=x onerror=alert(1) ">'],
  ['<scr<script>ipt>alert(1)</script>', '&lt;scr'],
  ['<script "x>alert(1)', 'alert(1)'],
  [
    `<img src='/api/v1/teaching-images/x" onerror="alert(1)'>`,
    '<img src="/api/v1/teaching-images/x&quot; onerror=&quot;alert(1)">',
  ],
  ['<img/src=x onerror=alert(1)>', '<img>'],
  ['<svg/onload=alert(1)>', '&lt;svg/onload=alert(1)>'],
  ['<svg x onload=alert(1)>', '&lt;svg x onload=alert(1)>'],
  ['<img\nsrc=x\nonerror=alert(1)>', '<img>'],
  ['<iframe srcdoc="<script>alert(1)</script>">', ''],
  ['<a href=javascript:alert(1)>x</a>', 'x'],
  ['<td align="<img src=x onerror=alert(1)>">', '<td align="&lt;img src=x onerror=alert(1)>">'],
])('%s can no longer run: %s', (html, expected) => {
  expect(sanitizeRichHtml(html)).toBe(expected)
})

const pieces = fc.constantFrom(
  ...['<', '</', '>', '/>', '"', "'", '=', ' ', '/', '!', '--', '<!--', '-->', '&lt;', '\n', '\u0000'],
  ...['a', 'img', 'p', 'svg', 'path', 'script', 'style', 'td', 'svg><style>', 'math', 'text', 'table'],
  ...[' src=x', ' onerror=alert(1)', ' onload="alert(1)"', ' align=', ' fill=', ' alt="', ' href=javascript:alert(1)'],
)

test('whatever comes in, a browser finds only what is allowed', () => {
  fc.assert(
    fc.property(fc.array(pieces, { maxLength: 24 }), (parts) => {
      const template = document.createElement('template')
      template.innerHTML = sanitizeRichHtml(parts.join(''))
      for (const element of template.content.querySelectorAll('*')) {
        const tag = element.localName.toLowerCase()
        // A table's own rows are added by the browser.
        expect([...RICH_TAGS, 'tbody']).toContain(tag)
        for (const { name } of element.attributes) expect(keepsAttribute(tag, name.toLowerCase()), name).toBe(true)
      }
    }),
    { numRuns: 3000 },
  )
})

test.each([
  '<script ',
  '<a "',
  '<!--',
  '<p align="x" ',
  '<',
  `<a '"`,
  '<script ">',
  '<style>',
  '<p a ',
  '<p>x</p>',
  '<a =  ',
])('twice the markup costs about twice the time: %s', (unit) => {
  expect(growthOverEightfold((size) => sanitizeRichHtml(unit.repeat(size / unit.length)))).toBeLessThan(LINEAR)
})
