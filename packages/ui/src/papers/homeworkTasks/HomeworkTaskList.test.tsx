// @vitest-environment jsdom
import { act, screen, within } from '@testing-library/react'
import { useState } from 'react'
import { afterEach, expect, test, vi } from 'vitest'
import { answer, answerLater, button, flush, refuse, renderPage } from '#kit/testing/renderPage.fixture.tsx'
import { examPapersApi } from '#service/api/examPapersApi.ts'
import { type HomeworkTask, type HomeworkTaskDay, homeworkTasksApi } from '#service/api/homeworkTasksApi.ts'
import { HomeworkTaskList } from './HomeworkTaskList.tsx'
import { clearOutcomeText, clearQuestion, subjectGroups } from './taskDay.ts'

/**
 * Read off the component, whose props interface is not exported.
 */
type Props = Parameters<typeof HomeworkTaskList>[0]

/**
 * Holder passes this day explicitly, so the list does not fall back on the date of the test run.
 */
const DAY = '2026-03-05'
/**
 * An open task whose text follows from its id: task('1') reads 作业1, which the tests below look
 * for.
 */
const task = (id: string, more?: Partial<HomeworkTask>): HomeworkTask => ({
  id,
  dateKey: DAY,
  content: `作业${id}`,
  done: false,
  ...more,
})
const day = (tasks: HomeworkTask[], more?: Partial<HomeworkTaskDay>): HomeworkTaskDay => ({
  tasks,
  batches: [],
  ...more,
})
/**
 * One task of each kind: ticked by a parent, ticked by the automatic check, still open.
 */
const MIXED = [task('1', { done: true, doneBy: 'manual' }), task('2', { done: true, doneBy: 'ai' }), task('3')]

/**
 * Set by Holder each time it renders, so that turnTo can change the props of a list that is
 * already mounted.
 */
let setProps: (props: Partial<Props>) => void

/**
 * The later props are spread last and win. Each call of setProps replaces the earlier overrides as
 * a whole: a second turnTo without a dateKey goes back to the first one.
 */
function Holder(first: Partial<Props>) {
  const [props, set] = useState<Partial<Props>>({})
  setProps = set
  return <HomeworkTaskList studentId="s1" role="parent" dateKey={DAY} {...first} {...props} />
}

/**
 * The availability answer has to stand before the render, because the list asks for it on
 * mounting.
 */
async function show(first: Partial<Props> = {}) {
  answer(homeworkTasksApi, 'availability', { enabled: true })
  const page = await renderPage(<Holder {...first} />)
  return { ...page, turnTo: (props: Partial<Props>) => act(async () => setProps(props)) }
}

// Runs after a failed test too, so the fake timers of the polling test cannot reach the next one.
afterEach(() => {
  vi.useRealTimers()
})

// MIXED holds 3 tasks, 1 of them confirmed, so a pupil clears 3 - 1 = 2. Without its first task
// the AI's tick remains, which protects nothing, and both go.
test.each([
  [clearQuestion('student', MIXED), '会清掉 2 条；家长已确认的 1 条会留着。'],
  [clearQuestion('student', MIXED.slice(1)), '会清掉这一天 2 条，删完可以重新上传。'],
  [clearQuestion('parent', MIXED), '会删掉这一天 3 条（其中 1 条家长已确认），删完可以重新上传。'],
  [clearOutcomeText({ cleared: 0, kept: 4 }), '没有可清的：这一天的 4 条都已由家长确认完成。'],
  [clearOutcomeText({ cleared: 2, kept: 1 }), '已清空 2 条；家长确认过的 1 条留着没动（要一起清得由家长来）。'],
])('only a parent’s tick protects a task from being cleared: %s', (text, wanted) => expect(text).toBe(wanted))

// The empty and the absent subject fall into one group, hence the bare '2': an empty name followed
// by its length.
test('subjects stand in school order, tasks without one last', () => {
  const tasks = ['', '英语', undefined, '语文'].map((subject) => task('x', { subject }))
  expect(subjectGroups(tasks).map(([subject, { length }]) => subject + length)).toEqual(['语文1', '英语1', '2'])
})

test('a tick shows at once, and is taken back with its reason when it fails', async () => {
  answer(homeworkTasksApi, 'list', day([task('1')]))
  // Held open, so that 1/1 can be seen before the service has answered. The refusal then loads the
  // list again, which still has the task open.
  const update = answerLater(homeworkTasksApi, 'update')
  const { user } = await show()
  await user.click(screen.getByRole('checkbox'))
  screen.getByText('做完了 1/1')
  await update.refuse('不能改')
  screen.getByText('做完了 0/1')
  screen.getByText('不能改')
})

// Seven tasks with five shown leave the 2 on the button. The failed check is there because it
// would give a parent the button 重新核对.
test('a pupil reads five tasks and can change none', async () => {
  answer(
    homeworkTasksApi,
    'list',
    day(
      [...'1234567'].map((id) => task(id)),
      { autoCheck: { status: 'failed' } },
    ),
  )
  const { user } = await show({ role: 'student' })
  expect(screen.getAllByRole('listitem')).toHaveLength(5)
  await user.click(button('还有 2 条 · 看全部任务 ›'))
  expect(within(screen.getByRole('dialog')).getAllByRole('listitem')).toHaveLength(7)
  expect(screen.queryByRole('checkbox')).toBeNull()
  expect(screen.queryByRole('button', { name: /^(改|删除这条|加一条|重新核对)$/ })).toBeNull()
})

// Calls count from zero: 0 is the first day, 1 and 2 are the days turned to. Call 2 is answered
// before call 1, so the late answer for a day already left must not replace the newer one.
test('another day takes the old tasks and the question about clearing them away at once', async () => {
  const list = answerLater(homeworkTasksApi, 'list')
  const { user, turnTo } = await show()
  await list.reply(day(MIXED))
  await user.click(button('清空重新上传'))
  await turnTo({ dateKey: '2026-03-06' })
  expect(screen.queryByText('作业1')).toBeNull()
  await turnTo({ dateKey: '2026-03-07' })
  await list.call(2).reply(day([task('新')]))
  await list.call(1).reply(day([task('旧')]))
  screen.getByText('作业新')
  expect(screen.queryByRole('alertdialog')).toBeNull()
})

// A 403 makes the loaded day null, for which the list renders nothing. The other child mounts a
// new list, so the refusal is not carried over.
test('a list refused for one child is hidden for that child only', async () => {
  answer(homeworkTasksApi, 'list', (id) => (id === 's1' ? refuse('不行', { status: 403 }) : day(MIXED)))
  const { container, turnTo } = await show()
  expect(container.textContent).toBe('')
  await turnTo({ studentId: 's2' })
  screen.getByText('作业1')
})

// The last column counts loads after the first. Ten seconds hold four beats of 2500 ms or two of
// 5000 ms; a pupil's list does not watch papers, so it stays at 0.
test.each<[string, Partial<Props>, Partial<HomeworkTaskDay>, number]>([
  ['an import', { role: 'student' }, { batches: [{ id: 'b', status: 'parsing' }] }, 4],
  ['a check', {}, { autoCheck: { status: 'running' } }, 4],
  ['a paper, for a parent', { watchPapers: true }, {}, 2],
  ['a paper, for a pupil', { role: 'student', watchPapers: true }, {}, 0],
])('loads in ten seconds while waiting for %s', async (_, props, state, loads) => {
  // Only the interval functions are faked; other timers keep running for real.
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] })
  const list = answer(homeworkTasksApi, 'list', day(MIXED, state))
  await show(props)
  // Four steps instead of one jump, so that each load can settle before the next beat.
  for (let beat = 0; beat < 4; beat++) await act(() => vi.advanceTimersByTimeAsync(2500))
  expect(list.calls).toHaveLength(1 + loads)
})

test('a sheet’s text outlasts a closed drawer and a refusal', async () => {
  answer(homeworkTasksApi, 'list', day([]))
  answer(examPapersApi, 'habit', { habit: '', max: 500 })
  const create = answerLater(homeworkTasksApi, 'createBatch')
  const { user } = await show()
  await user.click(button('上传作业单'))
  await user.type(screen.getByLabelText('或者粘贴作业文字'), ' 数学 P32 ')
  await user.click(button('取消'))
  // Nothing is typed from here on: what is sent later must have survived both the cancelling and
  // the refusal.
  await user.click(button('上传作业单'))
  await user.click(button('开始整理'))
  await create.refuse('稍后再试')
  await user.click(button('开始整理'))
  await create.call(1).reply({ id: 'b', status: 'parsing' })
  await flush()
  // The second attempt, with the blanks around the typed text gone.
  expect(create.calls[1]).toStrictEqual(['s1', { text: '数学 P32', dateKey: DAY }])
  expect(screen.queryByRole('dialog')).toBeNull()
})

// The first 保存 meets a blank form and sends nothing, so a single call is expected at the end.
// Subject and detail are left out of it, not sent as empty strings.
test('a parent adds the first task of an empty day by hand', async () => {
  answer(homeworkTasksApi, 'list', day([]))
  const create = answer(homeworkTasksApi, 'create', task('1'))
  const { user } = await show()
  for (const name of [/^全部任务/, '加一条', '保存']) await user.click(button(name))
  screen.getByText('写一下要做什么')
  await user.type(screen.getByLabelText('要做什么'), ' 背古诗 {Enter}')
  expect(create.calls).toStrictEqual([['s1', { dateKey: DAY, content: '背古诗' }]])
})

test('what is saved after its drawer was closed shows in the day, and closes no other drawer', async () => {
  const list = answer(homeworkTasksApi, 'list', day([]))
  answer(examPapersApi, 'habit', { habit: '', max: 500 })
  const saved = answerLater(homeworkTasksApi, 'create')
  const imported = answerLater(homeworkTasksApi, 'createBatch')
  const { user } = await show()
  for (const name of [/^全部任务/, '加一条']) await user.click(button(name))
  await user.type(screen.getByLabelText('要做什么'), '背古诗{Enter}')
  await user.click(button('关闭'))
  // Counted after closing, so that the one further load can only come from the save.
  const loads = list.calls.length
  await saved.reply(task('1'))
  expect(list.calls).toHaveLength(loads + 1)

  await user.click(button('上传作业单'))
  await user.type(screen.getByLabelText('或者粘贴作业文字'), '数学 P32')
  // The import is still under way when its drawer is cancelled and the add form opened. The field
  // found at the end shows that the late answer left that form open.
  for (const name of ['开始整理', '取消', /^全部任务/, '加一条']) await user.click(button(name))
  await imported.reply({ id: 'b', status: 'parsing' })
  screen.getByLabelText('要做什么')
})
