// @vitest-environment jsdom
import { act, screen, within } from '@testing-library/react'
import { expect, onTestFinished, test, vi } from 'vitest'
import { answer, answerLater, button, loseReply, refuse, renderPage } from '#kit/testing/renderPage.fixture.tsx'
import { type WritingWorkspace, writingApi } from '#service/api/writingApi.ts'
import { CONNECTION_RESTORED_EVENT } from '#service/identity.ts'
import { SOUND, workspace } from '../conception.fixture.ts'
import { WritingWorkshopPage } from './WritingWorkshopPage.tsx'

const AT = '/training/writing/w1'
const { sentence } = SOUND.theme

function open(step: string, card: Partial<WritingWorkspace> = {}) {
  answer(writingApi, 'detail', workspace(card))
  return renderPage(<WritingWorkshopPage />, { at: `${AT}?step=${step}`, route: '/training/writing/:workspaceId' })
}

const railButton = (name: RegExp) => within(screen.getByRole('navigation')).getByRole('button', { name })
const themeBox = () => screen.getByRole<HTMLTextAreaElement>('textbox', { name: '主题句' })

test.each([
  [/下一步/, `${AT}?step=materials`],
  [/^8结尾/, `${AT}?step=ending`],
  ['我的构思卡', '/training/writing'],
  ['开始写文章', `${AT}/write`],
])('%s goes on only once the edits are stored', async (name, target) => {
  const { user, address } = await open('theme')
  const patch = answerLater(writingApi, 'patchStep')
  await user.type(themeBox(), '啊')
  await user.click(button(name))
  expect(themeBox().disabled).toBe(true)
  await patch.refuse('存不了')
  expect(screen.getByRole('alert').textContent).toBe('存不了')
  expect([address(), themeBox().value]).toEqual([`${AT}?step=theme`, `${sentence}啊`])
  screen.getByText('有改动没保存')

  await user.click(button(name))
  await patch.reply()
  expect(address()).toBe(target)
  expect(patch.calls[1]).toEqual(['s1', 'w1', 'theme', { sentence: `${sentence}啊` }])
})

test.each([
  ['', '整理过的句子'],
  ['呀', `${sentence}啊呀`],
])('the reload after a save is taken unless more was typed (%j)', async (more, expected) => {
  const { user } = await open('theme')
  answer(writingApi, 'patchStep', undefined)
  const detail = answerLater(writingApi, 'detail')
  await user.type(themeBox(), '啊')
  await user.click(button('保存并校验'))
  await detail.reply(workspace())
  if (more) await user.type(themeBox(), more)
  await detail.reply(workspace({ steps: { theme: { sentence: '整理过的句子' } } }))
  expect(themeBox().value).toBe(expected)
  expect(screen.queryByText('有改动没保存') !== null).toBe(more !== '')
})

test('a step left by saving it has its new words when the pupil comes back before the reload', async () => {
  const { user } = await open('theme')
  const patch = answerLater(writingApi, 'patchStep')
  const detail = answerLater(writingApi, 'detail')
  await user.type(themeBox(), '啊')
  await user.click(button(/下一步/))
  await detail.reply(workspace())
  await patch.reply()
  await user.click(button(/上一步/))
  expect(themeBox().value).toBe(`${sentence}啊`)
})

test('unsaved words outlast a failed reload', async () => {
  const { user } = await open('theme')
  await user.type(themeBox(), '啊')
  answer(writingApi, 'detail', () => refuse('读不到'))
  await act(async () => window.dispatchEvent(new Event(CONNECTION_RESTORED_EVENT)))
  expect(screen.queryByRole('textbox')).toBeNull()
  answer(writingApi, 'detail', workspace())
  await user.click(button('重试'))
  expect(themeBox().value).toBe(`${sentence}啊`)
})

test('a step chosen in the rail during a save is not left again when the save ends', async () => {
  const { user, address } = await open('theme')
  const patch = answerLater(writingApi, 'patchStep')
  await user.type(themeBox(), '啊')
  await user.click(button(/下一步/))
  await user.click(railButton(/结尾/))
  await patch.reply()
  expect(address()).toBe(`${AT}?step=ending`)
})

test('a stale step is confirmed by saving it as it is, and keeps the evaluation closed', async () => {
  const stepFailures = [{ stepKey: 'theme', failed: [] }]
  const stale = { stepStates: { theme: 'stale' as const }, staleBy: { theme: 'prompt' } }
  const { user } = await open('theme', { ...stale, stepFailures, stepsPassed: false })
  const patch = answer(writingApi, 'patchStep', undefined)
  screen.getByText(/因为你在「审题」改过内容/)
  screen.getByText('0 / 10 步通过')
  expect(button('生成构思评价')).toMatchObject({ disabled: true, title: '还有 1 步没通过：立意。' })
  await user.click(button('重新确认'))
  expect(patch.calls[0]?.[3]).toEqual({ sentence })
})

test('the evaluation reads what was just typed, and the pupil is taken to it', async () => {
  const { user, address } = await open('theme')
  const patch = answerLater(writingApi, 'patchStep')
  const evaluation = answer(writingApi, 'evaluate', undefined)
  await user.type(themeBox(), '啊')
  await user.click(button('生成构思评价'))
  expect(evaluation.calls).toEqual([])
  await patch.reply()
  expect([address(), evaluation.calls.length]).toEqual([`${AT}?step=evaluate`, 1])
})

test('a setup on a deleted node can be got rid of', async () => {
  const ending = { ...SOUND.ending, type: '主题升华', setupNodeIds: ['n9'] }
  const { user } = await open('ending', { steps: { ...SOUND, ending } })
  screen.getByText('铺垫节点不在主线上。')
  await user.click(button(/^第 1 步：/))
  screen.getByText('全部满足')
})

test('a step that another window has saved meanwhile keeps the words of both', async () => {
  const { user } = await open('theme')
  const patch = answer(writingApi, 'patchStep', undefined)
  await user.type(themeBox(), '啊')
  answer(writingApi, 'detail', workspace({ steps: { theme: { sentence: '伞一直歪着' } } }))
  await user.click(button('保存并校验'))
  await user.click(button('先不保存'))
  expect([patch.calls.length, themeBox().value]).toEqual([0, `${sentence}啊`])

  await user.click(button('保存并校验'))
  const both = { sentence: `${sentence}啊\n伞一直歪着` }
  answer(writingApi, 'detail', workspace({ steps: { theme: both } }))
  await user.click(button('两边都留下'))
  expect(patch.calls.map(([, , , content]) => content)).toEqual([both])

  // What is too much can then be taken out.
  await user.type(themeBox(), '{Backspace>6/}')
  await user.click(button('保存并校验'))
  expect(patch.calls[1]?.[3]).toEqual({ sentence: `${sentence}啊` })
})

test('a step left while it is confirmed as it is does not change what the next one was made from', async () => {
  const stale = { stepStates: { prompt: 'stale' as const }, staleBy: { prompt: 'theme' } }
  const { user } = await open('prompt', stale)
  const patch = answerLater(writingApi, 'patchStep')
  await user.click(button('重新确认'))
  await user.click(railButton(/立意/))
  await patch.reply()
  await user.type(themeBox(), '{Backspace}呀')
  await user.click(button('保存并校验'))
  expect(patch.calls[1]?.[3]).toEqual({ sentence: `${sentence.slice(0, -1)}呀` })
  await patch.reply()
})

test('what was sent without a reply is not taken for the words of another window', async () => {
  const { user } = await open('theme')
  answer(writingApi, 'patchStep', loseReply)
  await user.type(themeBox(), '啊')
  await user.click(button('保存并校验'))
  answer(writingApi, 'detail', workspace({ steps: { theme: { sentence: `${sentence}啊` } } }))
  const patch = answer(writingApi, 'patchStep', undefined)
  await user.type(themeBox(), '{Backspace}呀')
  await user.click(button('保存并校验'))
  expect(patch.calls[0]?.[3]).toEqual({ sentence: `${sentence}呀` })
})

const DIRECTIONS = { options: [{ label: '误会', payload: { sentence: '别人的句子' } }], cost: 50, balance: 7 }

test('directions are paid once, picked without saving, and come back free', async () => {
  const { user } = await open('theme')
  const suggest = answerLater(writingApi, 'suggestStep')
  await user.click(button(/三个方向/))
  await user.click(button('用 50 糖豆'))
  await suggest.refuse('糖豆不够')
  screen.getByText('糖豆不够')
  await user.click(button('再点一次'))
  await suggest.reply(DIRECTIONS)
  screen.getByText(/本次已扣 50 个糖豆，剩 7 个。 另外 2 个方向/)
  screen.getByText('AI 调用 1 / 40')
  await user.click(button('用这个方向'))
  expect(themeBox().value).toBe('别人的句子')
  screen.getByText(/已填入「1 · 误会」/)

  await user.click(button('不用这个方向'))
  expect([themeBox().value, screen.queryByText('有改动没保存')]).toEqual([sentence, null])
  await user.click(button(/三个方向/))
  button('用这个方向')
  expect(suggest.calls).toHaveLength(2)
})

test.each([
  ['saved words', ''],
  ['words being typed', '啊'],
])('a direction that was only looked at leaves the %s as they were', async (_case, typed) => {
  const { user, address } = await open('theme')
  answer(writingApi, 'suggestStep', DIRECTIONS)
  const patch = answer(writingApi, 'patchStep', undefined)
  const sent = () => patch.calls.map(([, , , content]) => content)
  const tryDirection = async () => {
    await user.click(button(/三个方向/))
    if (screen.queryByText('用 50 糖豆')) await user.click(button('用 50 糖豆'))
    await user.click(button('用这个方向'))
  }
  if (typed) await user.type(themeBox(), typed)
  await tryDirection()
  await tryDirection()
  await user.click(button(/下一步/))
  expect(address()).toBe(`${AT}?step=materials`)
  const own = typed ? [{ sentence: sentence + typed }] : []
  expect(sent()).toEqual(own)

  // It is the pupil's own from the first change on.
  await user.click(button(/上一步/))
  await tryDirection()
  await user.type(themeBox(), '呀')
  await user.click(button(/下一步/))
  expect(sent()).toEqual([...own, { sentence: '别人的句子呀' }])
})

test('in an empty step a chosen direction is saved on leaving, and outlasts a reload', async () => {
  const { user, unmount } = await open('theme', { steps: {} })
  answer(writingApi, 'suggestStep', DIRECTIONS)
  const patch = answer(writingApi, 'patchStep', undefined)
  await user.click(button(/三个方向/))
  await user.click(button('用 50 糖豆'))
  await user.click(button('用这个方向'))
  await user.click(button('不用这个方向'))
  expect(themeBox().value).toBe('')
  await user.click(button(/三个方向/))
  await user.click(button('用这个方向'))
  window.dispatchEvent(new Event('pagehide'))
  unmount()

  const { user: later } = await open('theme', { steps: {} })
  expect(themeBox().value).toBe('别人的句子')
  await later.click(button(/下一步/))
  expect(patch.calls.map(([, , , content]) => content)).toEqual([{ sentence: '别人的句子' }])
})

test('a reload brings back the words that a direction had covered', async () => {
  const { user, unmount } = await open('theme')
  answer(writingApi, 'suggestStep', DIRECTIONS)
  await user.type(themeBox(), '啊')
  await user.click(button(/三个方向/))
  await user.click(button('用 50 糖豆'))
  await user.click(button('用这个方向'))
  window.dispatchEvent(new Event('pagehide'))
  unmount()
  await open('theme')
  expect(themeBox().value).toBe(`${sentence}啊`)
})

test('directions that arrive late are not offered for another step', async () => {
  const { user } = await open('theme')
  const suggest = answerLater(writingApi, 'suggestStep')
  await user.click(button(/三个方向/))
  await user.click(button('用 50 糖豆'))
  await user.click(button('关闭'))
  await user.click(railButton(/结尾/))
  await suggest.reply(DIRECTIONS)
  await user.click(button(/三个方向/))
  screen.getByRole('dialog', { name: '确认用 50 糖豆换三个方向' })
})

test('an unknown step opens the first', async () => {
  await open('nosuch')
  screen.getByRole('heading', { name: '审题' })
})

test('an unknown genre stops the page without a retry', async () => {
  await open('theme', { genreId: 'poem' })
  screen.getByText('认不出文体「poem」，这一页打不开。')
  expect(screen.queryByRole('button')).toBeNull()
})

test('the module refuses to load while a live genre lacks its canvas', async () => {
  vi.resetModules()
  vi.doMock('./canvases.ts', () => ({ WRITING_CANVASES: [] }))
  onTestFinished(() => vi.doUnmock('./canvases.ts'))
  await expect(import('./WritingWorkshopPage.tsx')).rejects.toThrow('narrative 缺：canvas:timeline')
})
