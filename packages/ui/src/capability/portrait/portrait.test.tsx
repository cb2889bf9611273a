// @vitest-environment jsdom
import { act, fireEvent, screen, waitFor } from '@testing-library/react'
import { beforeEach, expect, test, vi } from 'vitest'
import { CAPABILITY_DIMENSIONS } from '#domain/dimensions.ts'
import { button, renderPage } from '#kit/testing/renderPage.fixture.tsx'
import { capabilityApi } from '#service/api/capabilityApi.ts'
import { readingApi } from '#service/api/readingApi.ts'
import { skillsApi } from '#service/api/skillsApi.ts'
import { CONNECTION_RESTORED_EVENT } from '#service/identity.ts'
import { resetQueryCache } from '#service/queryCache.ts'
import { MyPortraitPage } from './MyPortraitPage.tsx'

// Every request that reaches `fetch` fails with status 500, so a test gets data only from the API
// methods it mocks itself. A new `Response` is built per call because a body can be read only
// once.
vi.stubGlobal(
  'fetch',
  vi.fn(async () => new Response('{"code":"DOWN","message":"暂时不可用"}', { status: 500 })),
)

/**
 * Ids follow the order of `CAPABILITY_DIMENSIONS`, so the sixth name gets `dim-5`. A score of null
 * also turns `assessed` off, which gives a pupil without any results.
 */
const dimensions = (score: number | null) =>
  CAPABILITY_DIMENSIONS.map((name, index) => ({
    dimensionId: `dim-${index}`,
    name,
    gradeScore: score,
    assessed: score !== null,
    confidence: 0.5,
    gradePoolKnown: true,
    gradeTotalCount: 3,
    gradeCoveredCount: 1,
    gradeEvidenceCount: 2,
  }))
/**
 * The cast drops the method's own types, so that the tests can answer with partial data.
 */
const tree = vi.spyOn(capabilityApi, 'tree') as unknown as ReturnType<typeof vi.fn>

beforeEach(() => {
  // The reset drops answers that an earlier test set or left queued; after it every dimension
  // scores 60 unless a test says otherwise.
  tree.mockReset().mockResolvedValue({ dimensions: dimensions(60) })
})

const open = () => renderPage(<MyPortraitPage />)

test('only the capabilities decide whether there is a portrait; whatever else fails shows as missing', async () => {
  await open()
  expect(screen.getAllByText(/^• 暂无$/)).toHaveLength(8)
  expect(screen.getAllByRole('img', { name: '没有数据' })).toHaveLength(5)
  expect(screen.getByRole('slider').getAttribute('aria-valuetext')).toBe('1 元认知')
})

test('without a portrait the page says why', async () => {
  // Only the first call fails. The next one falls back to the answer from `beforeEach`, which is
  // how the restored connection can bring up the dial.
  tree.mockRejectedValueOnce(new Error('能力树坏了'))
  const { unmount } = await open()
  screen.getByText('能力树坏了')
  await act(async () => window.dispatchEvent(new Event(CONNECTION_RESTORED_EVENT)))
  await waitFor(() => screen.getByRole('slider'))
  unmount()
  // Emptied so that the second page has to ask `tree` again instead of reusing the scores just
  // loaded.
  resetQueryCache()
  tree.mockResolvedValue({ dimensions: [] })
  await open()
  screen.getByText('还没有能力维度数据')
})

test('nobody has no portrait', async () => {
  await renderPage(<MyPortraitPage />, { as: 'nobody' })
  screen.getByText('未登录')
})

test('a pupil who has only just begun is told how the portrait comes about', async () => {
  // Set for all calls, not once: the page asks again when the portrait is empty, and a scored
  // second answer would end the state under test.
  tree.mockResolvedValue({ dimensions: dimensions(null) })
  const { address } = await open()
  screen.getByText(/这里就会按 11 个能力维度一格一格填上颜色。/)
  expect(screen.queryByRole('button', { name: /继续练习/ })).toBeNull()
  expect(screen.queryByText('错因总结分析')).toBeNull()
  fireEvent.click(button('去练一次'))
  expect(address()).toBe('/training')
})

test('an empty portrait asks once more when the page has told the backend of the latest study', async () => {
  // The first answer has no scores, the second is the default with 60. The heading awaited below
  // is absent from an empty portrait, so finding it proves that the second answer arrived.
  tree.mockResolvedValueOnce({ dimensions: dimensions(null) })
  await open()
  await screen.findByText('错因总结分析')
})

test('one tile at a time shows its back, whose button leads on', async () => {
  vi.spyOn(readingApi, 'progress').mockResolvedValue([])
  const { address } = await open()
  fireEvent.click(button(/^手写题情况,/))
  fireEvent.keyDown(button(/^阅读情况,/), { key: 'Enter' })
  expect(button(/^手写题情况,/).getAttribute('aria-pressed')).toBe('false')
  // The element is kept, because the same node must change its role from group back to button when
  // the tile turns.
  const back = screen.getByRole('group', { name: '阅读情况,已于背面,点返回翻回正面' })
  // Escape is pressed on a different tile from the turned one and must still turn that one back.
  fireEvent.keyDown(button(/^手写题情况,/), { key: 'Escape' })
  expect(back.getAttribute('role')).toBe('button')
  fireEvent.click(back)
  const exit = button('→ 去读一篇')
  // The tile turned under a double click.
  fireEvent.click(exit, { detail: 2 })
  expect(address()).toBe('/')
  fireEvent.click(exit)
  expect(address()).toBe('/reading')
})

test('the arrow keys go round the dimensions, and Enter opens the one they are at', async () => {
  const insight = vi.spyOn(capabilityApi, 'dimensionInsight').mockRejectedValue(new TypeError('Failed to fetch'))
  await open()
  const dial = screen.getByRole('slider')
  // The dial starts at dimension 1, so one step to the left has to wrap round to 11.
  fireEvent.keyDown(dial, { key: 'ArrowLeft' })
  expect(dial.getAttribute('aria-valuetext')).toBe('11 空间想象')
  fireEvent.keyDown(dial, { key: 'Enter' })
  await screen.findByRole('dialog', { name: '空间想象' })
  // The eleventh stop on the dial is `dim-5`: the dial's order differs from that of the data, and
  // the id must come from the dimension, not from the position.
  expect(insight).toHaveBeenCalledWith('s1', 'dim-5')
  await screen.findByText('连接不上服务器,请检查网络后重试')
})

test('a late answer about another skill is not shown as this one', async () => {
  const marks = [{ skillId: 'a', name: '速算', level: 2, dominantDimensionId: 'dim-4', obtainedAt: '', difficulty: 1 }]
  vi.spyOn(skillsApi, 'skillMarks').mockResolvedValue({ items: marks })
  // The mark on the dial is skill `a`, but each detail answer is about `b`. The page must
  // therefore go on saying that it is reading `a`.
  vi.spyOn(skillsApi, 'skillDetail').mockResolvedValue({ skill: { id: 'b', name: '估算' } } as never)
  // jsdom does no layout and reports empty boxes. With a box of 1000 by 1000 at the origin, the
  // dot's drawing coordinates can be used as pointer coordinates unchanged.
  vi.spyOn(Element.prototype, 'getBoundingClientRect').mockReturnValue(new DOMRect(0, 0, 1000, 1000))
  await open()
  const [x, y] = /translate\((\S+) (\S+)\)/
    .exec(document.querySelector('.pt-skilldot')?.getAttribute('transform') ?? '')!
    .slice(1)
  const at = { clientX: Number(x), clientY: Number(y), pointerId: 1, button: 0 }
  const dial = screen.getByRole('slider')
  // Down, up and click at one point make up a press without any dragging.
  fireEvent.pointerDown(dial, at)
  fireEvent.pointerUp(dial, at)
  fireEvent.click(dial, at)
  await screen.findByText('正在读取「速算」…')
})
