// @vitest-environment jsdom
import { act, fireEvent, render, screen } from '@testing-library/react'
import { expect, onTestFinished, test, vi } from 'vitest'
import { answer, answerLater, loseReply, refuse, renderPage } from '#kit/testing/renderPage.fixture.tsx'
import { type AiModelConfig, aiModelConfigApi } from '#service/api/aiModelConfigApi.ts'
import { homeworkPhotosAdminApi } from '#service/api/homeworkPhotosAdminApi.ts'
import { AiModelConfigAdminPage } from './AiModelConfigAdminPage.tsx'
import { CollapsibleNote } from './CollapsibleNote.tsx'
import { editsOf, updateOf } from './modelConfig.ts'

/**
 * Gives 数学 a depth but no model and leaves out the optional fields, so the form has to fill in
 * what is missing.
 */
const RECORD: AiModelConfig = {
  subjectsKeys: ['数学', '语文'],
  subjects: { 数学: { depths: { model: 'max' } } },
  defaultModel: 'deepseek-v4-flash',
  available: ['deepseek-v4-pro', 'qwen3.8-flash'],
  ocrCandidates: [{ model: 'plain' }],
  decisionCandidates: [],
}

/**
 * The read of the photo switch is refused in every test that opens the page, so the switch starts
 * out as on.
 */
function open(record: Partial<AiModelConfig> = {}) {
  answer(aiModelConfigApi, 'get', { ...RECORD, ...record })
  answer(homeworkPhotosAdminApi, 'getConfig', () => refuse('读不到'))
  return renderPage(<AiModelConfigAdminPage />, { as: 'operator' })
}
const select = (label: string) => screen.getByLabelText<HTMLSelectElement>(label)
const shownIn = (label: string) => select(label).selectedOptions[0].textContent
/**
 * The header's button comes first in the document; the save bar holds a second one with the same
 * text while there are edits.
 */
const saveButton = () => screen.getAllByText<HTMLButtonElement>('保存设置')[0]

// Each row pairs fields of a stored record with what an untouched form sends for it. A depth
// without its model goes out as null, as 'low' does in the first row; a photo analysis model
// without a depth gets 'high', but a general one gets null.
test.each<[Partial<AiModelConfig>, object]>([
  [
    { generalDepth: 'low', petChatDepth: 'low' },
    { generalModel: null, generalDepth: null, petChatDepth: null },
  ],
  [{ generalModel: 'deepseek-v4-pro' }, { generalModel: 'deepseek-v4-pro', generalDepth: null }],
  [{ hwAnalysisModel: 'qwen3.8-flash' }, { hwAnalysisDepth: 'high' }],
  [{}, { examExtractPolicy: '', homeworkExtractPolicy: '', decisionDefaultModel: null, ocrModel: null }],
])('a save of %j sends all twelve fields, with %j', (record, sent) => {
  // The round trip through JSON drops undefined fields, so the count below covers only what would
  // really be sent.
  const update = JSON.parse(JSON.stringify(updateOf(editsOf({ ...RECORD, ...record }))))
  expect(update).toMatchObject(sent)
  expect(Object.keys(update)).toHaveLength(12)
})

test('a cleared scene is a change and goes out as null; nothing can be chosen while the save runs', async () => {
  const { user, container } = await open()
  // The reply is held back until save.reply(), so the lock can be checked while the save is under
  // way.
  const save = answerLater(aiModelConfigApi, 'save')
  expect(shownIn('数学 · 出题')).toBe('默认(deepseek-v4-flash)')
  // The record has no entry for 语文, so its row starts folded and its selects aren't in the page.
  expect(screen.queryByLabelText('语文 · 出题')).toBeNull()
  await user.selectOptions(select('数学 · 出题'), 'deepseek-v4-pro')
  expect(select('本场景推理深度').value).toBe('max')
  await user.selectOptions(select('数学 · 出题'), '')
  // No model is chosen again, but the field now holds null where the record had nothing, and that
  // counts as an edit.
  expect(saveButton().disabled).toBe(false)
  await user.selectOptions(select('默认模型'), 'qwen3.8-flash')
  // The label of an unset scene follows the general model of the draft, before anything is saved.
  expect(shownIn('数学 · 出题')).toBe('默认(qwen3.8-flash)')
  expect(screen.queryByLabelText('通用链路推理深度')).toBeNull()

  await user.click(saveButton())
  expect(save.calls[0][0].subjects).toEqual({ 数学: { model: null, depths: { model: 'max' } } })
  for (const list of container.querySelectorAll('select')) expect(list.closest('fieldset')?.disabled).toBe(true)
  // The reply leaves out the null model that was sent. The page must count as unedited all the
  // same, so the save bar goes, and 重置 with it.
  await save.reply({ ...RECORD, generalModel: 'qwen3.8-flash' })
  screen.getByText('✓ 已保存,所有用户立即生效')
  expect(screen.queryByText('重置')).toBeNull()
})

test('a failure outlasts the reset, until the switch or a save succeeds', async () => {
  const { user } = await open()
  answer(aiModelConfigApi, 'save', () => refuse('模型不在白名单'))
  const switched = answer(homeworkPhotosAdminApi, 'setConfig', { featureEnabled: false })
  await user.selectOptions(select('OCR 模型'), 'plain')
  screen.getByText(/未标注视觉能力/)
  await user.click(saveButton())
  expect(select('OCR 模型').value).toBe('plain')
  await user.click(screen.getByText('重置'))
  expect(select('OCR 模型').value).toBe('')
  // The reset touches the draft alone; the message belongs to the action and stays.
  screen.getByText('模型不在白名单')

  await user.click(screen.getByText('已开通 · 点击关闭'))
  // The switch shows as on because its read failed, so the click asks for false.
  expect(switched.calls).toEqual([[false]])
  screen.getByText('已关闭 · 点击开通')
  expect(screen.queryByText('模型不在白名单')).toBeNull()
})

test('a save and a switch whose answers were lost are looked up, and sent once', async () => {
  const { user } = await open()
  const saved = answer(aiModelConfigApi, 'save', loseReply)
  await user.selectOptions(select('OCR 模型'), 'plain')
  await user.click(saveButton())
  // The read after the lost reply still finds no OCR model, which differs from what was sent, so
  // the failure stands.
  await screen.findByText(/^没有收到服务器的答复/)
  expect(saveButton().disabled).toBe(false)

  answer(aiModelConfigApi, 'get', { ...RECORD, ocrModel: 'plain' })
  await user.click(saveButton())
  await screen.findByText('✓ 已保存,所有用户立即生效')
  // One call for each click: the second reply was lost too, but the record then read as sent and
  // nothing was repeated.
  expect(saved.calls).toHaveLength(2)

  answer(homeworkPhotosAdminApi, 'setConfig', loseReply)
  answer(homeworkPhotosAdminApi, 'getConfig', { featureEnabled: false })
  await user.click(screen.getByText('已开通 · 点击关闭'))
  await screen.findByText('已关闭 · 点击开通')
})

test('what is saved but cannot be used stays selected and is explained', async () => {
  const { user } = await open({
    generalModel: 'deleted',
    generalModelUsable: false,
    examExtractPolicyRaw: 'file_parse',
    decisionChannels: { 'some.other': 'decision' },
    decisionChannelUsable: false,
  })
  // The stored method needs the DeepSeek engine, which this record doesn't report as available.
  expect(select('试卷').selectedOptions[0]).toMatchObject({ value: 'file_parse', disabled: true })
  screen.getByText(/但OCR 模型不是 DeepSeek 引擎/)
  // The chip counts known scenes only, so 'some.other' adds nothing to it, yet it is enough to
  // raise the warning checked next.
  screen.getByText('全部走文本通道')
  screen.getByText(/当前没有可用的默认决策模型/)
  expect(shownIn('默认模型')).toBe('deleted')
  screen.getByText(/已选模型「deleted」当前不可用/)
  // The record still calls its model unusable; clearing the choice in the draft is enough to hide
  // the warning.
  await user.selectOptions(select('默认模型'), '')
  expect(screen.queryByText(/当前不可用/)).toBeNull()
})

test('scrolling marks the last section past the line, measuring once a frame', async () => {
  await open()
  // The callback isn't run and the handle 1 is truthy, so the frame stays pending and further
  // scrolls ask for no other.
  const frames = vi.spyOn(window, 'requestAnimationFrame').mockReturnValue(1)
  onTestFinished(() => frames.mockRestore())
  // The tops are -300, 108, 109 and then 900. With the line at 108 the second section still counts
  // and the third doesn't.
  for (const [place, section] of document.querySelectorAll('[id^="aim-"]').entries()) {
    section.getBoundingClientRect = () => ({ top: [-300, 108, 109][place] ?? 900 }) as DOMRect
  }
  for (let count = 0; count < 3; count++) fireEvent.scroll(screen.getByLabelText('页面分区'))
  expect(frames).toHaveBeenCalledOnce()
  act(() => frames.mock.calls[0][0](0))
  expect(screen.getByRole('button', { current: true }).textContent).toBe('02 决策模型')
})

test('a note is folded only while it is taller than 112 pixels, and open it keeps its button', () => {
  // Without ResizeObserver the note listens for resizes of the window, which a test can fire.
  vi.stubGlobal('ResizeObserver', undefined)
  render(<CollapsibleNote>说明</CollapsibleNote>)
  const resizeTo = (value: number) => {
    // jsdom lays nothing out, so the height is set by hand; configurable lets the next call set it
    // again.
    Object.defineProperty(screen.getByText('说明'), 'scrollHeight', { value, configurable: true })
    fireEvent.resize(window)
  }
  resizeTo(112)
  expect(screen.queryByRole('button')).toBeNull()
  resizeTo(113)
  fireEvent.click(screen.getByText('展开全文'))
  // An open note no longer measures, so shrinking to 40 doesn't take its button away.
  resizeTo(40)
  screen.getByText('收起说明')
})
