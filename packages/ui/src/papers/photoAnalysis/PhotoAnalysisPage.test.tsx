// @vitest-environment jsdom
import { act, fireEvent, screen, waitFor } from '@testing-library/react'
import { afterEach, expect, test, vi } from 'vitest'
import { answer, answerLater, flush, loseReply, refuse, renderPage, SIBLING } from '#kit/testing/renderPage.fixture.tsx'
import { homeworkPhotosApi as api, type HomeworkPhotoTaskDetail } from '#service/api/homeworkPhotosApi.ts'
import { PhotoAnalysisPage } from './PhotoAnalysisPage.tsx'
import { block, detailOf, item } from './photoTask.fixture.ts'

// A file's name tells what its preparation gives: short edge and bytes.
vi.mock('../photoPreparation.ts', () => ({
  downscalePhotoFile: async ({ name }: File) => {
    const [height, bytes = 1000] = name.split(' ').map(Number)
    return { dataUrl: `data:${name}`, width: 1000, height, bytes }
  },
}))

const AVAILABLE = { enabled: true, featureEnabled: true, remaining: 3, dailyQuota: 5 }
const FIXED = block('question', { text: '72O', aiFix: { text: '720', kind: 'misread' } })

const button = (name: string, at = 0) => screen.getAllByRole<HTMLButtonElement>('button', { name })[at]
const box = (name: string) => screen.getByRole<HTMLTextAreaElement>('textbox', { name: `${name} 文本` })
const thumbnails = () => screen.queryAllByAltText(/^第 \d 张$/)

async function pick(...names: string[]) {
  const files = names.map((name) => new File([], name))
  fireEvent.change(document.querySelector('input[type=file]')!, { target: { files } })
  await flush()
}

function show(detail: HomeworkPhotoTaskDetail = detailOf([]), as: 'parent' | 'pupil' = 'parent') {
  if (!vi.isMockFunction(api.availability)) answer(api, 'availability', AVAILABLE)
  answer(api, 'listTasks', [{ ...detail.task, pageCount: 1 }])
  answer(api, 'getTask', () => structuredClone(detail))
  answer(api, 'pages', [])
  return renderPage(<PhotoAnalysisPage role={as === 'pupil' ? 'student' : as} />, { as })
}

async function showOpen(detail: HomeworkPhotoTaskDetail, as?: 'pupil') {
  const page = await show(detail, as)
  await page.user.click(button('打开'))
  for (const unfold of screen.getAllByRole('button', { name: '展开' })) await page.user.click(unfold)
  return page
}

afterEach(() => {
  vi.useRealTimers()
})

test('a failed first load is tried again in place', async () => {
  answer(api, 'availability', () => refuse('暂时不行'))
  const { user } = await show()
  answer(api, 'availability', AVAILABLE)
  await user.click(button('重试'))
  screen.getByText('今日剩余 3 / 5 次')
})

test('the tray takes four photos, no batch with an oversized one, and waits for clear ones', async () => {
  const { user } = await show()
  await pick('800', '800 1572865')
  screen.getByText('「800 1572865」压缩后仍超过 1.5MB，请走近一点重拍')
  expect(thumbnails()).toHaveLength(0)
  await pick('800', '799', '800', '800', '800')
  screen.getByText('一次最多上传 4 张，本次只收下前 4 张')
  screen.getByText(/第 2 张的短边不够（这张短边只有 799 像素）/)
  expect(button('开始分析').disabled).toBe(true)
  await user.click(button('移掉这张', 1))
  expect(button('开始分析').disabled).toBe(false)
})

test('a failed recognition is not a failed upload: the retry reads the same task', async () => {
  const create = answer(api, 'createTask', { taskId: 't1', pageCount: 1, ocrModel: 'm' })
  const analyze = answerLater(api, 'analyze')
  const { user } = await show(detailOf([], { status: 'pending', createdAt: new Date().toISOString() }))
  await pick('900')
  answer(api, 'availability', { ...AVAILABLE, remaining: 2 })
  await user.click(button('开始分析'))
  screen.getByText('已上传 1 张，正在识别…（识别模型：m）')
  await analyze.refuse('模型超时')
  for (const text of ['照片已上传，但识别没有完成：模型超时', '今日剩余 2 / 5 次', /^正在识别…/]) screen.getByText(text)
  expect(thumbnails()).toHaveLength(0)
  await user.click(button('重试识别'))
  await analyze.call(1).reply({ failedPages: [0] })
  screen.getByText('仍有 1 页识别失败,可再试')
  expect([create.calls.length, analyze.calls[1]]).toEqual([1, ['s1', 't1']])
})

test.each(['at once', 'before they are sent again'])(
  'photos that arrived although no reply came are taken up %s, and not sent twice',
  async (when) => {
    const create = answer(api, 'createTask', loseReply)
    const analyze = answer(api, 'analyze', { failedPages: [] })
    const { user } = await show(detailOf([]))
    await pick('900')
    const arrive = () => {
      const arrived = { ...detailOf([], { id: 't2', status: 'pending' }).task, pageCount: 1 }
      answer(api, 'listTasks', [{ ...arrived, id: 't3', pageCount: 2 }, arrived, { ...arrived, id: 't1' }])
    }
    if (when === 'at once') arrive()
    await user.click(button('开始分析'))
    if (when !== 'at once') {
      screen.getByText(/没有收到服务器的答复/)
      expect(thumbnails()).toHaveLength(1)
      arrive()
      await user.click(button('开始分析'))
    }
    expect(thumbnails()).toHaveLength(0)
    expect([create.calls.length, analyze.calls]).toEqual([1, [['s1', 't2']]])
  },
)

test('photos that arrive after the page was left are read all the same', async () => {
  const create = answerLater(api, 'createTask')
  const analyze = answer(api, 'analyze', () => refuse('模型超时'))
  const { user, unmount } = await show()
  await pick('900')
  await user.click(button('开始分析'))
  unmount()
  await create.reply({ taskId: 't1', pageCount: 1 })
  expect(analyze.calls).toEqual([['s1', 't1']])
})

test('another child closes the open task, also one that is still on its way', async () => {
  const { user, chooseChild } = await showOpen(detailOf([item(0)]))
  const late = answerLater(api, 'getTask')
  await user.click(button('打开'))
  answerLater(api, 'listTasks')
  await chooseChild(SIBLING)
  await late.reply(detailOf([item(0)]))
  expect(screen.queryByText(/第 1 题|1 页 · |今日剩余/)).toBeNull()
})

test('a background refresh brings its fix, disables nothing and leaves what was typed', async () => {
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] })
  await show(detailOf([item(0)], { bg: { proofread: { status: 'running', done: 3, total: 7 } } }))
  for (const name of ['打开', '展开']) await act(async () => button(name).click())
  screen.getByText('智能校对 3/7')
  fireEvent.change(box('第 1 题 作答'), { target: { value: '' } })
  const refresh = answerLater(api, 'getTask')
  await act(() => vi.advanceTimersByTimeAsync(5000))
  expect(box('第 1 题 作答').disabled).toBe(false)
  await refresh.reply(detailOf([item(0, { blocks: [FIXED, block('response')] })]))
  expect([box('第 1 题 题目').value, box('第 1 题 作答').value]).toEqual(['720', ''])
  await act(() => vi.advanceTimersByTimeAsync(20_000))
  expect(refresh.calls).toHaveLength(1)
})

test('a retry that takes its time is seen at work', async () => {
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] })
  answerLater(api, 'analyze')
  await show(detailOf([], { status: 'failed' }))
  for (const name of ['打开', '重试失败页']) await act(async () => button(name).click())
  answer(api, 'getTask', detailOf([], { status: 'analyzing' }))
  await act(() => vi.advanceTimersByTimeAsync(5000))
  screen.getByText(/^正在识别…（已/)
})

test('a save sends what the box shows, and leaves the edits of other items', async () => {
  const save = answer(api, 'saveBlocks', { textConfirmedBy: 'user' })
  const { user } = await showOpen(detailOf([item(0, { blocks: [FIXED] }), item(1)]))
  await user.type(box('第 2 题 作答'), '！')
  for (const name of ['保存校对', '用识别原文', '保存校对']) await user.click(button(name))
  expect(save.calls.map((call) => call[4].blocks[0].textFinal)).toEqual(['720', '72O'])
  expect(box('第 2 题 作答').value).toBe('识别的字！')
})

test('a save without a reply is looked up', async () => {
  answer(api, 'saveBlocks', loseReply)
  const { user } = await showOpen(detailOf([item(0)]))
  expect(button('开始判定').disabled).toBe(true)
  answer(api, 'getTask', detailOf([item(0, { textConfirmedBy: 'user' })]))
  await user.click(button('保存校对'))
  expect(button('开始判定').disabled).toBe(false)
})

test('a verdict is on what the box shows', async () => {
  const save = answer(api, 'saveBlocks', { textConfirmedBy: 'user' })
  const judge = answer(api, 'judge', { frozen: false })
  const { user } = await showOpen(detailOf([item(0, { textConfirmedBy: 'user' })]))
  await user.click(button('开始判定'))
  expect([save.calls.length, judge.calls.length]).toEqual([0, 1])
  await user.type(box('第 1 题 作答'), '！')
  answer(api, 'saveBlocks', () => refuse('没存上'))
  await user.click(button('开始判定'))
  screen.getByText('没存上')
  expect(judge.calls).toHaveLength(1)
  const saved = answer(api, 'saveBlocks', { textConfirmedBy: 'user' })
  await user.click(button('开始判定'))
  expect(saved.calls[0][4].blocks.at(-1)?.textFinal).toBe('识别的字！')
  expect(judge.calls).toHaveLength(2)
})

test.each([
  ['parent', undefined, 1],
  ['student', undefined, 0],
  ['parent', 'pupil', 0],
] as const)('skipping the proofreading of a task by a %s, seen by %s', async (createdByRole, as, boxes) => {
  await showOpen(detailOf([item(0)], { createdByRole }), as)
  expect(screen.queryAllByRole('checkbox')).toHaveLength(boxes)
})

test('one move at a time', async () => {
  const arbitrate = answerLater(api, 'arbitrate')
  const { user } = await showOpen(detailOf([item(0), item(1)]))
  await user.click(button('移到做对的题', 0))
  await user.click(button('移到做对的题', 1))
  await waitFor(() => expect(arbitrate.calls).toHaveLength(1))
  await arbitrate.refuse('不能改判')
  screen.getByText('不能改判')
  expect(arbitrate.calls).toEqual([['s1', 'i0', { responseCorrect: 'correct' }]])
})

test('a failed undo can be tried again', async () => {
  answer(api, 'discardItem', { keptMistakeBookEntry: true })
  answer(api, 'restoreItem', () => refuse('没能还原'))
  const { user } = await showOpen(detailOf([item(0)]))
  for (const name of ['删除', '确认', '撤销']) await user.click(button(name))
  screen.getByText('没能还原')
  screen.getByText('已删掉「第 1 题」——它的错题本记录已发起沉淀，那条仍会保留')
  expect(button('撤销').disabled).toBe(false)
})
