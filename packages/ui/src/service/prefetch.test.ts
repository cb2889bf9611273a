// @vitest-environment jsdom
import { expect, test } from 'vitest'
import { loadNavBadges } from './prefetch.ts'
import { controlBackend, settle } from './testBackend.fixture.ts'

test('a count that could not be had is null, the others stand', async () => {
  const backend = controlBackend()
  const badges = loadNavBadges('s1')
  await settle()
  await backend.call('/students/s1/quests').answer(200, [{ status: 'claimable' }, { status: 'open' }])
  await backend.call('/students/s1/gifts').answer(500)
  await backend.call('/mistake-book/students/s1?outcome=wrong&limit=1').answer(200, { items: [] })
  expect(await badges).toEqual({ claimableQuests: 1, pendingGifts: null, wrongMistakes: 0 })
})
