/*
 * Checks the operations of the `*Api.ts` modules against a table of expected requests, with
 * `fetch` replaced by a mock. The modules are collected at load time into one map by name, and
 * `outcomeOf` calls an entry and reduces it to a comparable line. On top of that table, each
 * string argument is swapped for hostile ids to see that no request changes its route. The
 * remaining tests cover single behaviours, such as the quiet credits gate and the versions asked
 * for by each client.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { creditsGateListener } from '../apiError.ts'
import { ADMIN_API_BASE, API_BASE, announcementPageUrl, apiBaseUrl } from '../identity.ts'
import { appVersionApi } from './appVersionApi.ts'
import { mistakeBookApi } from './mistakeBookApi.ts'
import { OPERATIONS } from './operations.fixture.ts'
import { practiceApi } from './practiceApi.ts'
import { contributionBasisText } from './questionDraftsAdminApi.ts'

type Operation = (...args: unknown[]) => unknown

/** By "namespace.operation"; the operations of a namespace stand in an object of its name, or alone in its file. */
const operations = new Map<string, Operation>([['announcementAdminApi.announcementPageUrl', announcementPageUrl]])
/**
 * Eager loading gives the modules themselves, so a new `*Api.ts` file joins the tests without
 * being named here.
 */
const modules = import.meta.glob<Record<string, unknown>>('./*Api.ts', { eager: true })
for (const [file, exported] of Object.entries(modules)) {
  const namespace = file.slice('./'.length, -'.ts'.length)
  // When a file has an object of its own name, functions exported beside it are not collected;
  // `listAppReleases` is therefore called directly in a test below.
  for (const [name, operation] of Object.entries(exported[namespace] ?? exported)) {
    if (typeof operation === 'function') operations.set(`${namespace}.${name}`, operation as Operation)
  }
}

const fetched = vi.fn<typeof fetch>()

beforeEach(() => {
  // A new response for each call, because a body can be read only once. `null` is valid JSON.
  fetched.mockReset().mockImplementation(async () => new Response('null'))
  vi.stubGlobal('fetch', fetched)
})
afterEach(() => {
  vi.unstubAllGlobals()
})

/** What a call sends, or the address that it gives back without sending anything. */
async function outcomeOf(name: string, args: readonly unknown[]) {
  // Clears the recorded calls but keeps the implementation, so the first call and the count below
  // belong to this operation.
  fetched.mockClear()
  const given = operations.get(name)?.(...args)
  if (!(given instanceof Promise)) return { line: `gives ${given ?? 'nothing'}`, requests: fetched.mock.calls.length }
  // A stream without a result fails, but only after it was asked for.
  await given.catch(() => {})
  const [url, init] = fetched.mock.calls[0] ?? []
  // Cuts off the base, leaving for example `GET /admin/vector/search?q=`. The `body` key exists
  // only when a body was sent, which the strict comparison notices.
  return {
    line: `${init?.method ?? 'GET'} ${String(url).slice(apiBaseUrl().length)}`,
    ...(init?.body !== undefined && { body: JSON.parse(String(init.body)) }),
    requests: fetched.mock.calls.length,
  }
}

test('every operation has its line', () => {
  const listed = new Set(OPERATIONS.map(([name]) => name))
  // Compares the missing names with an empty list, so a failure prints which operations lack a
  // line.
  expect([...operations.keys()].filter((name) => !listed.has(name))).toEqual([])
})

test('every operation sends exactly what the backend expects', async () => {
  const expected = []
  const sent = []
  // The rest element tells a row without a body from one whose expected body is null.
  for (const [name, args, line, ...body] of OPERATIONS) {
    const builds = line.startsWith('gives ')
    // Addresses are built on a console page, where the pupils' base and the page's differ.
    if (builds) vi.stubGlobal('location', { hash: '#/admin' })
    const call = { name, args }
    expected.push({
      call,
      line: line.replace('API_BASE', API_BASE).replace('PAGE_BASE', ADMIN_API_BASE),
      ...(body.length > 0 && { body: body[0] }),
      requests: builds ? 0 : 1,
    })
    sent.push({ call, ...(await outcomeOf(name, args)) })
    // Takes the console page away again, so that the next operation isn't built as if it ran
    // there.
    if (builds) vi.stubGlobal('location', undefined)
  }
  expect(sent).toStrictEqual(expected)
})

test.each(['', '.', '..', '../..', 'a?b=1&c#d'])('no operation is led to another path by the id "%s"', async (id) => {
  // Compares the number of path steps, since the text differs with the id. Parsing resolves dots:
  // `/students/s1/mistake-book` has three steps, but with `..` as the id only one is left. An
  // unencoded `a?b=1&c#d` would show up as a parameter `c` or a hash.
  const shapeOf = (address: unknown) => {
    const { pathname, searchParams, hash } = new URL(String(address))
    return { steps: pathname.split('/').filter(Boolean).length, smuggled: searchParams.has('c') || hash !== '' }
  }
  const strays = []
  for (const [name, args, line] of OPERATIONS) {
    if (line.startsWith('gives ')) continue
    for (const [index, arg] of args.entries()) {
      // The grammar is asked for without a pupil when there is none.
      if (typeof arg !== 'string' || (id === '' && name.startsWith('specialTrainingApi.'))) continue
      // `with` copies the arguments, so the shared table stays intact and one argument is replaced
      // at a time.
      await outcomeOf(name, args.with(index, id))
      const sent = fetched.mock.calls[0]?.[0]
      const meant = apiBaseUrl() + line.slice(line.indexOf('/'))
      // An id that was refused sends nothing, which counts as a pass.
      if (sent && JSON.stringify(shapeOf(sent)) !== JSON.stringify(shapeOf(meant))) strays.push(`${name}: ${sent}`)
    }
  }
  expect(strays).toEqual([])
})

test('a refused id fails the request before anything is sent; a search may be empty', async () => {
  // The address is written only on sending, so the refusal arrives as a rejected promise and not
  // as an exception at the call.
  await expect(mistakeBookApi.withdrawContribution('s1', '..')).rejects.toThrow('地址中的编号无效')
  expect(fetched).not.toHaveBeenCalled()
  // An empty value is refused only as a path segment; after the `?` it is allowed.
  expect((await outcomeOf('vectorApi.search', [''])).line).toBe('GET /admin/vector/search?q=')
})

test('work that nobody asked for keeps a shortage of credits quiet', async () => {
  const gate = vi.fn()
  const leave = creditsGateListener.fill(gate)
  fetched.mockImplementation(async () => Response.json({ code: 'CREDITS_INSUFFICIENT' }, { status: 402 }))
  await expect(practiceApi.prefetch('s1', 'n1', 50)).rejects.toThrow()
  await expect(practiceApi.prewarm('s1')).rejects.toThrow()
  await expect(practiceApi.next('s1', 'n1', 50, { quietCreditsGate: true })).rejects.toThrow()
  expect(gate).not.toHaveBeenCalled()
  // The same call without the option does reach the gate, which proves that the silence above
  // isn't due to an unconnected listener.
  await expect(practiceApi.next('s1', 'n1', 50)).rejects.toThrow()
  expect(gate).toHaveBeenCalledOnce()
  leave()
})

test.each([
  ['the desktop client', 'VelloraDesktop', 'desktop', '&app=desktop'],
  ['the HarmonyOS shell', 'VelloraHarmony', 'harmony', '&app=harmony'],
  ['the Android shell', 'VelloraAndroid', 'android', ''],
])('%s asks for its own versions', async (_client, userAgent, app, releases) => {
  vi.stubGlobal('navigator', { userAgent })
  // Forces a fresh import under the stubbed user agent; a cached module could hold what it read
  // earlier.
  vi.resetModules()
  const client = await import('./appVersionApi.ts')
  await client.appVersionApi.get()
  await client.listAppReleases()
  expect(fetched.mock.calls.map(([url]) => String(url).replace(/.*\/app\//, ''))).toEqual([
    `version?env=prod&app=${app}`,
    `releases?env=prod${releases}`,
  ])
})

test('the version record can be asked for past the cache', async () => {
  await appVersionApi.get(undefined, { cache: 'no-store' })
  expect(fetched.mock.calls[0]?.[1]?.cache).toBe('no-store')
})

test('the summary of the mistake book comes alone', async () => {
  fetched.mockImplementation(async () => Response.json({ items: [1], summary: { wrong: 3 } }))
  expect(await mistakeBookApi.mistakeBookSummary('s1')).toEqual({ wrong: 3 })
})

test.each([
  [{ count: 3, basis: { user_original: 2, licensed: 0, unknown: 1 } }, '3 人上传(原创 2 / 未声明 1)'],
  [{ count: 1, basis: {} }, '1 人上传'],
])('contributions %j read %s', (sources, text) => {
  expect(contributionBasisText(sources)).toBe(text)
})
