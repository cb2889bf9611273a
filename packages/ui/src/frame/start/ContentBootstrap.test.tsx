// @vitest-environment jsdom
import { render } from '@testing-library/react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { activeSkinDeltas } from '#kit/skins/deltas.ts'
import { passTurns } from '#kit/testing/turns.fixture.ts'
import { actionForBinding } from '#pets/petActionCatalog.ts'
import { gearStyleFor, speciesSvgSource } from '#pets/petCatalog.ts'
import { houseTheme } from '#pets/petHouseCatalog.ts'
import { ContentBootstrap } from './ContentBootstrap.tsx'

/**
 * vi.mock factories are hoisted above the imports, so the object that one of them returns has to
 * be made with vi.hoisted. The tests change its token in place just before a render.
 */
const auth = vi.hoisted(() => ({ token: null as string | null }))
vi.mock('#service/session.tsx', () => ({ useAuth: () => auth }))

/**
 * The keys are what follows /content/ in the requested URL. known() below looks up the one item
 * that each entry publishes.
 */
const PUBLISHED: Record<string, unknown> = {
  skins: { version: '3', deltas: { ocean: { bg: '#e3f4f4' } } },
  'pet-species': { version: '1', species: [{ speciesId: 'sp_yeti', svgSource: '<svg/>' }] },
  'pet-gear': { version: '1', styles: [{ slot: 'hat', key: 'strawhat', svgSource: '<svg/>' }] },
  'pet-house': { version: '1', themes: [{ themeId: 'h_sea' }] },
  'pet-actions': { version: '1', actions: [{ actionKey: 'wave', bindings: ['tap'], frames: [{ at: 0 }, { at: 9 }] }] },
}

/** Lets the requests asked so far be answered. */
let release: (answers?: Record<string, unknown>, asked?: number) => Promise<void>
beforeEach(() => {
  localStorage.clear()
  // Answers are held back here until release is called, which lets a test sign out or renew the
  // token between a request and its answer.
  let waiting: ((answers: Record<string, unknown>) => void)[] = []
  vi.stubGlobal('fetch', (url: string) => {
    const name = url.split('/content/')[1] ?? ''
    return new Promise((resolve) => {
      waiting.push((answers) =>
        resolve(name in answers ? Response.json(answers[name]) : Response.json({}, { status: 500 })),
      )
    })
  })
  // Five is one request for each key of PUBLISHED. The pet requests can't start before petContent
  // has been imported, hence the wait for the import ahead of the count. Emptying the queue makes
  // the next call count new requests alone.
  release = async (answers = PUBLISHED, asked = 5) => {
    await vi.dynamicImportSettled()
    await vi.waitFor(() => expect(waiting).toHaveLength(asked))
    for (const answer of waiting) answer(answers)
    waiting = []
    await passTurns()
  }
})
afterEach(() => vi.unstubAllGlobals())

const signedInAs = (token: string | null) => {
  auth.token = token
  return <ContentBootstrap>{token}</ContentBootstrap>
}
const known = () => [
  Object.keys(activeSkinDeltas),
  speciesSvgSource('yeti'),
  gearStyleFor('hat', 'strawhat').kind,
  houseTheme('h_sea').themeId,
  actionForBinding('tap')?.actionKey,
]
const ALL = [['ocean'], '<svg/>', 'library', 'h_sea', 'wave']
/**
 * What the same lookups fall back to when nothing published is loaded.
 */
const NOTHING = [[], '', 'constant', 'h_cream', 'tap-bounce']

test('published content is kept through failures and gone, caches included, after sign-out', async () => {
  const { rerender } = render(signedInAs('a'))
  await release()
  expect(known()).toEqual(ALL)
  expect(JSON.parse(localStorage.getItem('vellora_skin_tokens') ?? '')).toEqual(PUBLISHED.skins)

  rerender(signedInAs('b'))
  // Three kinds of bad answer at once: a null body, a string in place of an object, and status 500
  // for the three names left out.
  await release({ skins: null, 'pet-species': 'nonsense' })
  expect(known()).toEqual(ALL)

  rerender(signedInAs(null))
  // Forgetting the pet content goes through the dynamic import as well, so the catalogues aren't
  // cleared until it has settled.
  await vi.dynamicImportSettled()
  expect(known()).toEqual(NOTHING)
  expect(localStorage).toHaveLength(0)
})

test('an answer that comes after the sign-out leaves nothing behind', async () => {
  const { rerender } = render(signedInAs('a'))
  await vi.dynamicImportSettled()
  rerender(signedInAs(null))
  // All five requests were asked for 'a' and get their answers when the token has already gone.
  await release()
  expect(known()).toEqual(NOTHING)
  expect(localStorage).toHaveLength(0)
})

test('a start without a sign-in wears what the last visit kept', () => {
  localStorage.setItem('vellora_skin_tokens', JSON.stringify(PUBLISHED.skins))
  render(signedInAs(null))
  // Checked without waiting, since render runs the mount effect that restores the kept skins
  // before it returns.
  expect(Object.keys(activeSkinDeltas)).toEqual(['ocean'])
  expect(localStorage).toHaveLength(1)
})

test('a renewed token asks only for the skins again while the catalogues are on their way; the next start has them', async () => {
  const { rerender } = render(signedInAs('a'))
  await vi.dynamicImportSettled()
  rerender(signedInAs('b'))
  // Six is the five requests asked for 'a' and the skins once more for 'b'.
  await release(PUBLISHED, 6)
  expect(known()).toEqual(ALL)

  // With the head emptied and the modules reset, the keyframes looked for below have to come from
  // the newly evaluated module, not from the styles of the first run.
  document.head.replaceChildren()
  vi.resetModules()
  await import('#pets/petActionCatalog.ts')
  expect(document.head.textContent).toContain('@keyframes vl-pet-a-wave')
  expect((await import('#pets/petHouseCatalog.ts')).houseTheme('h_sea').themeId).toBe('h_sea')
})
