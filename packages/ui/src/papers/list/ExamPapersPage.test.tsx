// @vitest-environment jsdom
import { act, screen, within } from '@testing-library/react'
import { Link } from 'react-router'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { FILTER_EFFECTS } from '#domain/shopItems.ts'
import {
  answer,
  answerLater,
  button,
  loseReply,
  type PageOptions,
  refuse,
  renderPage,
  SIBLING,
} from '#kit/testing/renderPage.fixture.tsx'
import { type ExamPaper, examPapersApi } from '#service/api/examPapersApi.ts'
import { homeworkTasksApi } from '#service/api/homeworkTasksApi.ts'
import { fakePreparation, photoFile, pickFiles } from '../photos/photos.fixture.ts'
import { ExamPapersPage } from './ExamPapersPage.tsx'

// Renders nothing here, so requests for the day's homework that these tests count come from the
// page itself and not from this list.
vi.mock('../homeworkTasks/HomeworkTaskList.tsx', () => ({ HomeworkTaskList: () => null }))
// The button's text carries both ids, so a test can tell whose paper is open. A click hands back a
// message and the paper's id, which is how the page learns of a restart.
vi.mock('../detail/PaperDetail.tsx', () => ({
  PaperDetail: (props: { studentId: string; paperId: string; onBack: (message: string, id: string) => void }) => (
    <button
      type="button"
      onClick={() => props.onBack('已开始', props.paperId)}
    >{`detail ${props.studentId} ${props.paperId}`}</button>
  ),
}))

// Half past seven in Beijing, where the day is one further than in the times that the service sends.
beforeEach(() => {
  // The faked clock also runs along with real time, so whatever waits on a timer between two
  // explicit steps still comes to its end.
  vi.useFakeTimers({ shouldAdvanceTime: true, now: new Date('2026-03-04T23:30:00Z') })
  answer(homeworkTasksApi, 'list', { tasks: [], batches: [] })
})
afterEach(() => void vi.useRealTimers())

/**
 * Created at 23:00 UTC on 4 March, which is 07:00 on 5 March in Beijing. It therefore counts as
 * today's, and the list, which opens on today, shows it without a change of filter.
 */
const PAPER: ExamPaper = {
  id: 'p1',
  kind: 'homework',
  title: '口算',
  status: 'done',
  createdAt: '2026-03-04T23:00:00Z',
  pageCount: 2,
}
/**
 * The async form lets promises settle between the timers, so a poll's answer has reached the page
 * before the next line looks at it.
 */
const pass = (ms: number) => act(() => vi.advanceTimersByTimeAsync(ms))
/**
 * Throws unless there is exactly one list item, so each use also checks that a single paper is
 * shown.
 */
const row = () => screen.getByRole('listitem').textContent

/**
 * Only a parent session gets the parent's page; without an option it is the pupil's.
 */
async function openPage(options: PageOptions = {}) {
  const page = await renderPage(<ExamPapersPage role={options.as === 'parent' ? 'parent' : 'student'} />, options)
  return { ...page, press: (name: string | RegExp) => page.user.click(button(name)) }
}

// Two calls after six seconds are the first load and one poll, made while the detail covers the
// list. The next poll answers that the paper is done. The further 18 seconds would have room for
// several more polls, so a count that stays at one shows that they have stopped.
test('polling goes on behind the detail and ends with the last running paper', async () => {
  const list = answer(examPapersApi, 'list', [{ ...PAPER, status: 'analyzing' }])
  const { press } = await openPage()
  expect(row()).toContain('2026-03-05 上传 · 2 页')
  await press('查看进度')
  await pass(6000)
  expect(list.calls).toHaveLength(2)
  const later = answer(examPapersApi, 'list', [PAPER])
  await pass(6000)
  await pass(18_000)
  expect(later.calls).toHaveLength(1)
})

test.each(['pending', 'done'] as const)(
  'a restarted paper stays running while the service still says %s',
  async (status) => {
    const list = answer(examPapersApi, 'list', [{ ...PAPER, status }])
    const { press } = await openPage({ at: '/?paper=p1' })
    await press('detail s1 p1')
    await pass(1200)
    expect(list.calls).toHaveLength(2)
    expect(row()).toContain('判卷中')
    for (const next of ['analyzing', 'done'] as const) {
      answer(examPapersApi, 'list', [{ ...PAPER, status: next }])
      await pass(6000)
    }
    expect(row()).toContain('已完成')
  },
)

// The answers come in the wrong order: the sibling's empty list first, then the first child's
// paper. Neither that paper's row nor its detail may turn up under the sibling.
test('another child closes the open paper, and a late answer for the first is dropped', async () => {
  const list = answerLater(examPapersApi, 'list')
  const { chooseChild } = await openPage({ as: 'parent', at: '/?paper=p1' })
  screen.getByText('detail s1 p1')
  await chooseChild(SIBLING)
  await list.call(1).reply([])
  await list.call(0).reply([PAPER])
  screen.getByText('还没有作业')
  expect(screen.queryByText(/detail|口算/)).toBeNull()
})

// The link leads to the same page without the paper in its query. The page doesn't follow the
// address after its first render, so the click itself has to close the detail.
test('the menu leads from an open paper back to the list', async () => {
  answer(examPapersApi, 'list', [PAPER])
  const asPupil = { role: 'student' } as const
  const page = (
    <>
      <ExamPapersPage {...asPupil} />
      <Link to="/">菜单</Link>
    </>
  )
  const { user } = await renderPage(page, { at: '/?paper=p1' })
  button('detail s1 p1')
  await user.click(screen.getByRole('link', { name: '菜单' }))
  expect(row()).toContain('口算')
})

// The list's answer is held back while the calls are counted, so a request that waited for the
// papers would leave the count at zero.
test('the day’s homework is asked for before the papers below it are there, or they would slide away', async () => {
  const day = answer(homeworkTasksApi, 'list', { tasks: [], batches: [] })
  const list = answerLater(examPapersApi, 'list')
  await openPage()
  expect(day.calls).toHaveLength(1)
  await list.reply([PAPER])
})

// The query decodes to "../habit?", whose dots, slash and question mark are not allowed in an id.
test('a link with anything but an id opens the list', async () => {
  answer(examPapersApi, 'list', [PAPER])
  await openPage({ at: '/?paper=../habit%3F' })
  expect(row()).toContain('口算')
})

// From here on each reload is refused, while the changes themselves first fail and then succeed.
// The new title and the removal must show without a fresh list, and the failed reload is told in a
// text that is not an alert.
test('what was done is not reported as failed when the reload fails', async () => {
  answer(examPapersApi, 'list', [PAPER])
  const { user, press } = await openPage()
  answer(examPapersApi, 'list', () => refuse('服务忙'))
  answer(examPapersApi, 'update', () => refuse(''))
  await press('修改手写题名称')
  await user.keyboard('二{Enter}')
  expect(screen.getByRole('alert').textContent).toBe('改名失败')
  answer(examPapersApi, 'update', { changed: ['title'] })
  await press('保存')
  screen.getByRole('heading', { name: '口算二' })

  answer(examPapersApi, 'remove', undefined)
  await press('删除这份手写题')
  // The last button of the dialog is the one that confirms.
  await user.click(within(screen.getByRole('dialog')).getAllByRole('button').at(-1)!)
  screen.getByText('还没有作业')
  screen.getByText(/刷新失败.*服务忙/)
  expect(screen.queryByRole('alert')).toBeNull()
})

// The reply to the removal gets lost, so the page can't know the outcome. It says that the change
// may have taken effect, and the reloaded list, now empty, settles it.
test('a paper that was deleted although the answer is lost leaves the list', async () => {
  answer(examPapersApi, 'list', [PAPER])
  const { user, press } = await openPage()
  answer(examPapersApi, 'remove', loseReply)
  answer(examPapersApi, 'list', [])
  await press('删除这份手写题')
  await user.click(within(screen.getByRole('dialog')).getAllByRole('button').at(-1)!)
  expect(screen.getByRole('alert').textContent).toContain('可能已经生效')
  screen.getByText('还没有作业')
})

test('picked photos go along to another kind, and are asked about before the card closes', async () => {
  fakePreparation()
  answer(examPapersApi, 'list', [])
  answer(examPapersApi, 'availability', { remaining: 3, noteMax: 2000, maxPages: 20, enabled: true })
  answer(examPapersApi, 'habit', { habit: '', savedAt: null, max: 500 })
  const { user, press, container } = await openPage()
  // Counts the previews within the page's own container and gives zero, not an error, once the
  // card is gone.
  const photos = () => within(container).queryAllByRole('img', { name: /第 \d 页/ }).length
  await press('上传新作业')
  await pickFiles([photoFile('a'), photoFile('b')])
  await user.click(screen.getByRole('tab', { name: /试卷/ }))
  expect(photos()).toBe(2)
  const answerWith = (name: string) => user.click(within(screen.getByRole('dialog')).getByRole('button', { name }))
  // Cancelling must keep both the card and its two photos; only the confirmed second attempt drops
  // them.
  await press('收起上传')
  await answerWith('取消')
  expect(photos()).toBe(2)
  await press('收起上传')
  await answerWith('确认')
  expect(photos()).toBe(0)
})

// Today is 5 March and the only paper is from January, so there is no bucket for the current month
// and the newest one is taken instead.
test('the list opens on today, and 按月 finds the newest month with papers', async () => {
  answer(examPapersApi, 'list', [{ ...PAPER, createdAt: '2026-01-10T08:00:00Z' }])
  const { press } = await openPage()
  screen.getByText('今天还没有上传作业')
  await press('按月')
  screen.getByRole('button', { name: '2026年1月 1', pressed: true })
  expect(row()).toContain('口算')
})

test('the water drop is opened, walked and closed with the keyboard', async () => {
  answer(examPapersApi, 'list', [PAPER])
  const { user } = await openPage({ pupil: { filterEffect: FILTER_EFFECTS[0].id } })
  const group = screen.getByRole('group', { name: '按状态筛选' })
  // The open flag together with the text of the focused button, since each key press has to get
  // both right.
  const state = () => [group.dataset.lfOpen, document.activeElement?.textContent]
  within(group).getByRole('button', { pressed: true }).focus()
  // Enter opens the drop without choosing. The arrow to the left of the first option wraps round
  // to the last of the four, 失败. Escape then gives the focus back to the chosen 全部, and the second
  // walk ends with Enter, which does choose.
  await user.keyboard('{Enter}{ArrowLeft}')
  expect(state()).toEqual(['1', '失败 0'])
  await user.keyboard('{Escape}')
  expect(state()).toEqual(['0', '全部 1'])
  await user.keyboard(' {ArrowLeft}{Enter}')
  expect(state()).toEqual(['0', '失败 0'])
  screen.getByText('当前筛选条件下没有作业。')
})
