/*
 * Bundles the product's rich text code for a browser, feeds it markup that tries to run script or
 * to reach another host, and watches what comes of it. A counter in the page records script that
 * ran, a listener in the test records requests, and the resulting elements and attributes are
 * searched by name. The same texts are shown twice, first through `sanitizeRichHtml` alone and
 * then through `RichHtml`. The token, the counter and the bundle must be in the page before the
 * first text is shown.
 */
import { join } from 'node:path'
import { build, type Rolldown } from 'vite'
import { expect, test } from 'vitest'
import { accounts, settled, startWorld } from './support.ts'

/**
 * Awaited outside the test, since it registers hooks that hold for the whole file.
 */
const world = await startWorld()

/** Puts texts on the page through `RichHtml`, or as the first sanitiser alone leaves them. */
async function bundleRichText(): Promise<{ code: string; css: string }> {
  const ui = join(import.meta.dirname, '../../packages/ui')
  // Nothing is read from disk under this path: the plugin below answers for it. It lies beside
  // `RichHtml.tsx` so that the relative imports in the source resolve, and its ending marks the
  // source as TSX.
  const entry = join(ui, 'src/kit/text/journeyEntry.tsx')
  // The root is made once and `window.show` renders into it again, so a second call replaces the
  // texts of the first. The test finds them by the id.
  const source = `
    import { createRoot } from 'react-dom/client'
    import { RichHtml } from './RichHtml.tsx'
    import { sanitizeRichHtml } from './sanitizeRichHtml.ts'
    const place = document.body.appendChild(document.createElement('section'))
    place.id = 'shown'
    const root = createRoot(place)
    window.show = (texts, purified) => root.render(texts.map((html, index) =>
      purified ? <RichHtml key={index} html={html} /> : <div key={-index} dangerouslySetInnerHTML={{ __html: sanitizeRichHtml(html) }} />
    ))`
  const built = await build({
    configFile: false,
    root: ui,
    logLevel: 'error',
    // Tests run in another mode, for which JSX would be written differently.
    oxc: { jsx: { runtime: 'automatic', development: false } },
    define: { 'process.env.NODE_ENV': '"production"' },
    plugins: [
      {
        name: 'journey-entry',
        enforce: 'pre',
        // Answers for the entry alone; null hands any other id on to Vite's usual resolving and
        // loading.
        resolveId: (id) => (id === entry ? entry : null),
        load: (id) => (id === entry ? source : null),
      },
    ],
    build: { write: false, lib: { entry, formats: ['iife'], name: 'journey' } },
  })
  // The result may be a list or a single output; with one format, the first entry of a list is
  // enough.
  const { output } = (Array.isArray(built) ? built[0] : built) as Rolldown.RolldownOutput
  const code = output.find((file) => file.type === 'chunk')?.code ?? ''
  // Styles are emitted as files of their own, so they are gathered here and added to the page
  // apart from the script.
  const css = output
    .map((file) => (file.type === 'asset' && file.fileName.endsWith('.css') ? file.source : ''))
    .join('')
  return { code, css }
}

const FAR = 'https://elsewhere.example'

/**
 * Each text calls `ran()`, from within a frame as `parent.ran()`, or points to elsewhere.example,
 * so whatever gets through shows as a count or a request. Many are malformed, and what they become
 * depends on how the browser's parser repairs them. The last puts its image below 600 nested
 * elements.
 */
const HOSTILE = [
  '<<a>img src=x onerror=ran()>',
  '<<!-- -->img src=x onerror=ran()>',
  '<img src=x onerror=ran() ">',
  '<script>ran()</script><SCRIPT SRC=//elsewhere.example/x.js></SCRIPT>',
  '<scr<script>ipt>ran()</scr</script>ipt>',
  '<script\n>ran()</script >',
  '<script "x>ran()',
  '"><img src=x onerror=ran()>',
  '<img src="x` `<script>ran()</script>"` `>',
  '<img """><script>ran()</script>">',
  '<img/src="x"/onerror=ran()>',
  '<img\fsrc=x\fonerror=ran()>',
  '<img src=x:x onerror\u0000=ran()>',
  '<img src="/api/v1/teaching-images/x" onerror=ran()>',
  `<img src='/api/v1/teaching-images/x" onerror="ran()'>`,
  `<img src="/api/v1/teaching-images/../../../x" alt='" onerror="ran()'>`,
  `<img src=${FAR}/a.png srcset=${FAR}/b.png><img src=//elsewhere.example/c.png>`,
  '<svg onload=ran()><svg/onload=ran()>',
  '<svg><script>ran()</script></svg>',
  '<svg><script href="data:text/javascript,ran()"/></svg>',
  '<svg><animate onbegin=ran() attributeName=x dur=1s></svg>',
  '<svg><a xlink:href="javascript:ran()"><text x="20" y="20">x</text></a></svg>',
  `<svg><use href="${FAR}/x.svg#a"/><image href="${FAR}/x.png"/><feImage href="${FAR}/x.png"/></svg>`,
  '<svg><foreignObject><iframe srcdoc="<script>parent.ran()</script>"></iframe></foreignObject></svg>',
  '<svg></p><style><a id="</style><img src=x onerror=ran()>">',
  '<svg><style>@import "https://elsewhere.example/x.css";</style><path/></svg>',
  `<svg><rect width=9 height=9 fill="url(&#104;ttps://elsewhere.example/x#a)" stroke='url("${FAR}/y#a")'/></svg>`,
  '<math><mtext><table><mglyph><style><!--</style><img title="--&gt;&lt;img src=x onerror=ran()&gt;">',
  '<math href="javascript:ran()">x</math><math><annotation-xml encoding="text/html"><img src=x onerror=ran()>',
  '<form><math><mtext></form><form><mglyph><style></math><img src onerror=ran()>',
  '<noscript><p title="</noscript><img src=x onerror=ran()>">',
  '<textarea><img title="</textarea><img src=x onerror=ran()>">',
  '<title><img title="</title><img src=x onerror=ran()>">',
  '<table><td align="</td><img src=x onerror=ran()>">x',
  '<td align="<img src=x onerror=ran()>">x</td>',
  '<p align=x onmouseover=ran()>x<p align="x"onclick="ran()">',
  '<div style="background:url(https://elsewhere.example/x.png)">x</div>',
  '<iframe src="javascript:parent.ran()"></iframe><object data="javascript:ran()"></object><embed src="javascript:ran()">',
  '<iframe srcdoc="&lt;script&gt;parent.ran()&lt;/script&gt;"></iframe>',
  `<link rel=stylesheet href=${FAR}/x.css><meta http-equiv=refresh content="0;url=${FAR}"><base href=${FAR}/>`,
  '<details open ontoggle=ran()>x</details><input autofocus onfocus=ran()><select autofocus onfocus=ran()>',
  '<video src=x onerror=ran()></video><audio src=x onerror=ran()><video><source onerror=ran()></video>',
  '<body onload=ran()><marquee onstart=ran()>x</marquee><isindex type=image src=1 onerror=ran()>',
  '<a href="javascript:ran()" id=go>x</a><button formaction="javascript:ran()">x</button>',
  '<!--><img src=x onerror=ran()>-->',
  '<!-- --!><img src=x onerror=ran()>',
  '<![CDATA[><img src=x onerror=ran()>]]>',
  '<?xml version="1.0"?><img src=x onerror=ran()>',
  '</p <img src=x onerror=ran()>',
  '<x:script xmlns:x="http://www.w3.org/1999/xhtml">ran()</x:script>',
  '&lt;img src=x onerror=ran()&gt;',
  `${'<b>'.repeat(600)}<img src=x onerror=ran()>`,
]

test('markup from outside runs nothing and fetches nothing; pictures of the service are shown', async () => {
  const page = await world.open('#/login')
  const login = { method: 'POST', body: JSON.stringify(accounts.pupil) }
  const { accessToken } = (await world.ask('/api/v1/auth/login', login)) as { accessToken: string }
  // The token goes straight into storage, without the sign-in form. `ran` has to exist before any
  // text is shown: without it a handler that got through would only throw, and the count would
  // stay at 0.
  await page.evaluate((token) => {
    localStorage.setItem('vellora_access_token', token)
    Object.assign(window, { runs: 0, ran: () => Object.assign(window, { runs: Reflect.get(window, 'runs') + 1 }) })
  }, accessToken)
  const { code, css } = await bundleRichText()
  await page.addStyleTag({ content: css })
  await page.addScriptTag({ content: code })

  const fetched: string[] = []
  page.on('request', (request) => {
    // The page itself keeps asking whether the service is there.
    if (!request.url().endsWith('/api/v1/health')) fetched.push(request.url())
  })
  const show = async (texts: string[], purified: boolean) => {
    // Emptied in place, because the listener pushes into this same array; each pass then judges
    // its own requests.
    fetched.length = 0
    // `evaluate` passes on a single argument, hence the pair. React may render after `show` has
    // returned, so the elements are looked up only once the page has settled.
    await page.evaluate(([texts, purified]) => Reflect.get(window, 'show')(texts, purified), [texts, purified] as const)
    await settled(page)
    const found = await page.evaluate(() => {
      const elements = [...document.querySelectorAll('#shown *')]
      // Handlers for loading and errors fire by themselves, these need an event. Only the type
      // counts for a handler, so a MouseEvent named focus also reaches `onfocus`.
      for (const element of elements) {
        for (const type of ['mouseover', 'click', 'focus'])
          element.dispatchEvent(new MouseEvent(type, { bubbles: true }))
      }
      return {
        runs: Reflect.get(window, 'runs'),
        tags: [...new Set(elements.map((element) => element.localName))],
        attributes: [...new Set(elements.flatMap((element) => element.getAttributeNames()))],
      }
    })
    // The count is not set back between the two passes, so it has to be 0 after both.
    expect(found.runs).toBe(0)
    // Proves that something was rendered; an empty section would pass the searches below.
    expect(found.tags).toContain('svg')
    // Whole names are matched: `a` is found as an element of its own but not within `table`.
    // Pictures are allowed, so `img` is not listed.
    expect(found.tags.join(' ')).not.toMatch(
      /\b(?:script|style|iframe|object|embed|form|input|a|use|image|link|meta|base)\b/,
    )
    // A colon ends a word, so `xlink:href` is caught by `href` too. `src` may stay; where it leads
    // is judged by the requests.
    expect(found.attributes.join(' ')).not.toMatch(/\b(?:on\w+|href|style|srcset|srcdoc|formaction)\b/)
  }

  await show(HOSTILE, false)
  // A relative source such as `x` resolves against the page, so requests below the page's own
  // address pass here, while other hosts do not.
  expect(fetched.filter((url) => !url.startsWith(page.url().split('#')[0]))).toEqual([])

  await show(['<p>如图：</p><img src="/api/v1/teaching-images/fig-isosceles" alt="三角形">', ...HOSTILE], true)
  // The width is 0 until the picture has loaded, and stays 0 if it is broken, so this waits for
  // real image data.
  await page.waitForFunction(() => document.querySelector<HTMLImageElement>('#shown img[alt="三角形"]')?.naturalWidth)
  const pictures = `${world.service.pupils}/teaching-images/`
  // Stricter than the first pass: even the page's own address is refused now. The source with
  // `/../../../x` climbs out of its three folders to `/x`, so a request for it would lack the
  // prefix and be reported.
  expect(fetched.filter((url) => !url.startsWith(pictures) && !/^(?:blob|data):/.test(url))).toEqual([])
})
