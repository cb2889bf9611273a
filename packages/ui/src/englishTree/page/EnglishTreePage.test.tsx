// @vitest-environment jsdom
import { act, fireEvent, screen } from '@testing-library/react'
import { afterEach, beforeEach, expect, onTestFinished, test, vi } from 'vitest'
import { answer, answerLater, button, loseReply, refuse, renderPage } from '#kit/testing/renderPage.fixture.tsx'
import '#kit/text/noCopy.tsx'
import { type EnglishTreeGrowth, englishTreeApi, type TreeScene } from '#service/api/englishTreeApi.ts'
import { withEnglishTreeLeafCounts } from '#service/leafCounts.ts'
import { leaf, node, scene, word } from '../scene.fixture.ts'
import { EnglishTreePage } from './EnglishTreePage.tsx'
import { GROWTH_OVERRIDE_KEY } from './growthOverride.ts'
import { leafRequirementId } from './practiceLinks.ts'

vi.mock('#generated/wordImagery.entries.ts', () => ({ WORD_IMAGERY_STUB: { egg: {} } }))

const ROOT = 'nd:all:root:people'
const nodes = [
  node('trunk', 'trunk', [0, 0], [0, 400]),
  node('branch', 'primary', [0, 200], [200, 200], { parent: 'trunk' }),
  node('early', 'twig', [20, 200], [20, 300], { parent: 'branch' }),
  node('late', 'twig', [200, 200], [300, 200], { parent: 'branch', r0: 5 }),
  node(ROOT, 'root', [0, 0], [0, -300], { parent: 'trunk' }),
]
const SCENE: TreeScene = {
  enabled: true,
  bbox: { stages: [{ stage: 'junior', minX: -400, minY: -400, maxX: 400, maxY: 400 }] },
  data: scene(nodes, {
    treeVersion: 'v1',
    leaves: [leaf('req-1#2', 'early', [20, 200], { kind: 'word', label: '名词' }), leaf('b', 'late', [300, 200])],
    rootWords: [word('egg', [0, -300])],
  }),
}
const growthAt = (growth: number): EnglishTreeGrowth => ({
  enabled: true,
  growth,
  coupling: 1,
  fruitCounts: { green: 0, red: 0 },
  root: { power: 0, mastered: 0, words: 1, touched: 0 },
  leaf: { power: 0, reqMature: 0, reqIds: 2, leavesCovered: 0, leaves: 2 },
})
const candy = (twigId: string) => ({ twigId, label: twigId, progress: 500, mature: true, claimed: false })
const open = () => renderPage(<EnglishTreePage />, { at: '/training/english-tree' })
const sentCounts = () => withEnglishTreeLeafCounts({}).englishTreeLeafCounts

beforeEach(() => {
  vi.spyOn(HTMLCanvasElement.prototype, 'getContext').mockReturnValue(null)
  answer(englishTreeApi, 'snapshot', { enabled: true, trees: [{ stage: 'junior', nodes }], leaves: [] })
  answer(englishTreeApi, 'scene', SCENE)
  answer(englishTreeApi, 'progress', { enabled: true, leafStages: {} })
  answer(englishTreeApi, 'growth', growthAt(1))
  answer(englishTreeApi, 'candies', { enabled: true, items: [candy('early'), candy('late')], threshold: 500 })
})
afterEach(() => document.documentElement.removeAttribute('data-low-end'))

test('answers carry the leaves of the earned tree, whatever the slider shows, and none before that is known', async () => {
  localStorage.setItem(GROWTH_OVERRIDE_KEY, '3')
  const growth = answerLater(englishTreeApi, 'growth')
  const { user } = await open()
  expect(sentCounts()).toBeUndefined()
  await growth.reply(growthAt(0.4))
  expect(button(/生长值 100%/).textContent).toContain('调试')
  screen.getByText(/糖豆枝 1 \/ 2/)
  expect(sentCounts()).toEqual({ early: 1, late: 0 })

  for (const name of [/生长值/, /🛠 调试（当前覆盖 1.00）/, '回自动']) await user.click(button(name))
  screen.getByText('枝末糖豆 1 颗可收 · 共 1 枝')
  expect(screen.queryByRole('button', { name: /^late/ })).toBeNull()
  await vi.waitFor(() => expect(localStorage.getItem(GROWTH_OVERRIDE_KEY)).toBeNull())
})

test('a candy tells what the next answer brings, whatever the slider shows', async () => {
  localStorage.setItem(GROWTH_OVERRIDE_KEY, '3')
  answer(englishTreeApi, 'growth', growthAt(0.2))
  const leaves = [...SCENE.data!.leaves, leaf('c', 'early', [20, 300])]
  answer(englishTreeApi, 'scene', { ...SCENE, data: { ...SCENE.data!, leaves } })
  await open()
  expect(sentCounts()).toEqual({ early: 1, late: 0 })
  expect(button(/^early/).title).toContain('每答对一题 +1 ')
})

test('without scene and growth the page says why, draws lines and stores no counts', async () => {
  answer(englishTreeApi, 'scene', () => refuse('维护中'))
  answer(englishTreeApi, 'growth', () => refuse('太忙了'))
  const { user } = await open()
  screen.getByText('场景接口不可用：维护中')
  expect(screen.getByRole('img', { name: '英语知识大树拓扑线稿' }).children).toHaveLength(nodes.length)
  await user.click(button(/全量/))
  screen.getByText('生长值接口不可用（太忙了），显示全量树。')
  expect(sentCounts()).toBeUndefined()
})

test('nothing is said to be missing, nor a twig counted as bare, while the scene may still come', async () => {
  const late = answerLater(englishTreeApi, 'scene')
  await open()
  screen.getByText('加载场景…')
  expect(screen.queryByText(/^场景接口不可用/)).toBeNull()
  expect(sentCounts()).toBeUndefined()
  await late.reply(SCENE)
  expect(sentCounts()).toEqual({ early: 1, late: 1 })
})

test('a scene whose empty lists come as null is drawn all the same', async () => {
  const data = { ...SCENE.data!, leaves: null, suns: null, rays: null, rootWords: null } as unknown as TreeScene['data']
  answer(englishTreeApi, 'scene', { ...SCENE, data })
  await open()
  screen.getByRole('img', { name: '英语知识大树矢量画布' })
})

test('a slow device gets lines, and a search that lists without lighting', async () => {
  document.documentElement.setAttribute('data-low-end', '')
  const { user } = await open()
  screen.getByRole('img', { name: '有学习页的根词 0 个' })
  await user.keyboard('{Control>}{Alt>}f{/Alt}{/Control}')
  expect(screen.queryByRole('dialog')).toBeNull()
  await user.keyboard('{Control>}f{/Control}EG')
  screen.getByText('找到 1 个词（当前为省电线稿，无法高亮）')
  await user.keyboard('{Escape}{Meta>}f{/Meta}')
  expect(screen.getByRole<HTMLInputElement>('textbox').value).toBe('')
})

test('a hidden window is asked for no frames, and its pause is not taken for a slow device', async () => {
  vi.useFakeTimers({ toFake: ['requestAnimationFrame', 'cancelAnimationFrame', 'performance'] })
  onTestFinished(() => void vi.useRealTimers())
  await open()
  const hide = (hidden: boolean) => {
    vi.spyOn(document, 'hidden', 'get').mockReturnValue(hidden)
    fireEvent(document, new Event('visibilitychange'))
  }
  hide(true)
  const asked = vi.spyOn(globalThis, 'requestAnimationFrame')
  act(() => vi.advanceTimersByTime(60_000))
  expect(asked).not.toHaveBeenCalled()
  hide(false)
  act(() => vi.advanceTimersByTime(520))
  screen.getByText(/^6\d fps/)
})

test('one candy is claimed at a time, and one that is refused stays ripe', async () => {
  const claim = answerLater(englishTreeApi, 'claimCandy')
  await open()
  fireEvent.click(button(/^early/))
  fireEvent.click(button(/^late/))
  expect(claim.calls).toEqual([['s1', 'early']])
  await claim.reply({ ok: false, reason: 'CAPPED' })
  screen.getByText('今天的糖豆到上限了，这颗的进度留着，明天再来收')
  fireEvent.click(button(/^early/))
  await claim.reply({ ok: true, beans: 1, progress: 3, mature: false, claimed: true })
  screen.getByText('+1 颗糖豆（early）')
  screen.getByText('枝末糖豆 1 颗可收 · 共 2 枝')
})

test('a candy that was picked although the reply got lost is not offered again', async () => {
  answer(englishTreeApi, 'claimCandy', loseReply)
  await open()
  answer(englishTreeApi, 'candies', { enabled: true, items: [{ ...candy('early'), mature: false }, candy('late')] })
  fireEvent.click(button(/^early/))
  await screen.findByText('枝末糖豆 1 颗可收 · 共 2 枝')
  screen.getByText(/^领取失败：没有收到服务器的答复/)
})

test("a leaf's menu leads to practice on its grammar point, and not by the lifting of the finger that opened it", async () => {
  const { user, address } = await open()
  fireEvent.contextMenu(button('打开叶 名词'))
  fireEvent.click(button('练习'), { detail: 1 })
  await user.click(button('学习'))
  await user.click(button('练习'))
  const scope = '{"scopeType":"req","reqId":"req-1","subject":"英语"}'
  expect(decodeURIComponent(address())).toBe(`/session?rscope=${scope}&name=名词&from=etree`)
  expect(['#12', 'abc', 'abc#12'].map((leafKey) => leafRequirementId({ leafKey, reqId: ' ' }))).toEqual([
    null,
    null,
    'abc',
  ])
})

test('the search flies to where a layout has taken the word', async () => {
  const defaultLayout = { layoutId: 'a', treeVersion: 'v1', edits: { [ROOT]: { r: 90, s: 2 } } }
  answer(englishTreeApi, 'scene', { ...SCENE, defaultLayout })
  const KEY = 'vellora:treeview:english:junior'
  localStorage.setItem(
    KEY,
    JSON.stringify({ v: 1, stage: 'junior', treeVersion: 'v1', bboxVersion: 'v1', cx: 0, cy: 0, scale: 9 }),
  )
  const { user } = await open()
  await user.keyboard('{Control>}f{/Control}e')
  expect(JSON.parse(localStorage.getItem(KEY)!)).toMatchObject({
    cx: expect.closeTo(600),
    cy: expect.closeTo(0),
    scale: 9,
  })
})
