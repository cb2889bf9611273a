// @vitest-environment jsdom
import { fireEvent, screen } from '@testing-library/react'
import { expect, onTestFinished, test, vi } from 'vitest'
import * as cropping from '#kit/images/cropImage.ts'
import { answer, answerLater, flush, refuse, renderPage } from '#kit/testing/renderPage.fixture.tsx'
import { type OcrTestModel, ocrTestApi } from '#service/api/ocrTestApi.ts'
import { CONNECTION_RESTORED_EVENT } from '#service/identity.ts'
import { OcrTestAdminPage } from './OcrTestAdminPage.tsx'
import * as preparing from './prepareOcrImage.ts'

const MODELS: OcrTestModel[] = [
  { model: 'old', provider: 'p', enabled: false },
  { model: 'eye', provider: 'p', remoteModel: 'eye-2', enabled: true },
]
const RESULT = { form: 'block', docKind: 'exam', ok: true, model: 'eye' } as const

const prepared = (name: string) => ({
  name,
  dataUrl: `data:,${name}`,
  b64: name,
  mime: 'image/jpeg',
  width: 4,
  height: 3,
  bytes: 1048576,
})

const text = () => document.body.textContent
const click = (label: string | RegExp) => {
  fireEvent.click(screen.getByText(label, { selector: 'button' }))
  return flush()
}

/** True where the browser's own paste was left alone. */
async function paste(name: string, type = 'image/png') {
  const items = [{ type, getAsFile: () => new File([], name, { type }) }]
  const isLeftAlone = fireEvent.paste(document.body, { clipboardData: { items } })
  await flush()
  return isLeftAlone
}

async function openWithImage() {
  answer(ocrTestApi, 'models', MODELS)
  answer(preparing, 'prepareOcrImage', ({ name }) => prepared(name))
  await renderPage(<OcrTestAdminPage />, { as: 'operator' })
  await paste('a.png')
}

test('without the list of models nothing can run, and it is asked for once a visit', async () => {
  const models = answer(ocrTestApi, 'models', () => refuse('繁忙'))
  await renderPage(<OcrTestAdminPage />, { as: 'operator' })
  fireEvent(window, new Event(CONNECTION_RESTORED_EVENT))
  await flush()
  expect(models.calls).toHaveLength(1)
  expect(text()).toMatch(/加载模型清单失败：繁忙.*暂无模型/)
  expect(screen.getByText('并行识别 5 项')).toHaveProperty('disabled', true)
})

test('forms go in the order of their table, and only in parallel mode; the budget is a whole number', async () => {
  await openWithImage()
  const run = answer(ocrTestApi, 'run', RESULT)
  const budget = (value: string) => fireEvent.change(screen.getByLabelText(/max_tokens/), { target: { value } })
  for (const picked of screen.getAllByText(/^✓ /)) fireEvent.click(picked)
  screen.getByText('至少要勾一个分项')
  for (const label of ['并行识别 0 项', '阅读理解', '印刷体题干']) await click(label)
  budget('300.7')
  await click('并行识别 2 项')
  budget('0.5')
  for (const label of ['整卷识别', '作业', '开始整卷识别']) await click(label)
  budget('50000')
  for (const label of ['单项识别', '开始识别']) await click(label)

  const sent = { model: 'eye', imageBase64: 'a.png', mime: 'image/jpeg', width: 4, height: 3 }
  expect(run.calls.flat()).toStrictEqual([
    { ...sent, mode: 'parallel', docKind: 'exam', form: 'block', forms: ['stem', 'reading'], maxTokens: 300 },
    { ...sent, mode: 'whole', docKind: 'homework', form: 'block', maxTokens: 8192 },
    { ...sent, mode: 'single', docKind: 'homework', form: 'text', maxTokens: 50000 },
  ])
  expect(text()).toMatch(/1\.00 MB.*p · 实际发送 eye-2/)
})

test('only the latest preparation counts, and a failed one leaves no image to send', async () => {
  await openWithImage()
  expect(await paste('words', 'text/plain')).toBe(true)
  fireEvent.drop(screen.getByText('a.png'), { dataTransfer: { files: [new File([], 'x.pdf')] } })
  expect(text()).toMatch(/只支持图片文件（jpg \/ png）.*a\.png/)

  const later = answerLater(preparing, 'prepareOcrImage')
  for (const name of ['b.png', 'c.png', 'd.png']) await paste(name)
  expect(screen.getByText('并行识别 5 项')).toHaveProperty('disabled', true)
  await later.call(2).reply(prepared('d.png'))
  await later.reply(prepared('b.png'))
  await later.refuse('读取文件失败')
  expect(text()).toContain('d.png')
  expect(screen.queryByRole('alert')).toBeNull()

  await paste('e.png')
  await later.refuse('图片尺寸为 0，可能已损坏')
  expect(text()).toMatch(/图片尺寸为 0.*点击选择图片/)
  await paste('f.png')
  expect(text()).toContain('图片处理中…')
  expect(screen.queryByRole('alert')).toBeNull()
})

test('an answer keeps the image it was sent with; a failed one is shown and kept, a failed request is not', async () => {
  await openWithImage()
  const run = answerLater(ocrTestApi, 'run')
  for (const label of ['单项识别', '识别区块', '开始识别']) await click(label)
  await paste('b.png')
  await run.reply({ ...RESULT, ok: false, error: '被截断' })
  expect(screen.getByAltText('送去识别的图片')).toHaveProperty('src', 'data:,a.png')
  screen.getByText('被截断')

  for (const label of ['识别文字', '分项并行', '并行识别 5 项']) await click(label)
  await run.refuse('繁忙')
  expect(text()).not.toContain('识别结果')
  fireEvent.click(screen.getByText('点击回看'))
  expect(text()).toMatch(/被截断.*版面切块 \+ 归一化 bbox.*b\.png.*开始识别.*识别结果/)

  answer(ocrTestApi, 'run', RESULT)
  for (let count = 0; count < 8; count++) await click('开始识别')
  expect(screen.getAllByText('点击回看')).toHaveLength(8)
  expect(text()).not.toContain('失败')
})

test('a failed crop keeps its dialog; an image pasted meanwhile is neither cut nor replaced', async () => {
  await openWithImage()
  const crop = answerLater(cropping, 'cropImageFile')
  const openDialog = async () => {
    await click('裁剪')
    fireEvent.load(screen.getByRole('dialog').querySelector('img')!)
  }
  await openDialog()
  await click('确定')
  expect([crop.calls, screen.queryByRole('dialog')]).toEqual([[], null])

  await openDialog()
  // The test document has no sizes to drag in.
  const isWhole = vi.spyOn(cropping, 'isFullCropRect').mockReturnValue(false)
  onTestFinished(() => isWhole.mockRestore())
  await click('确定')
  await crop.refuse('裁不了')
  expect(screen.getAllByText('裁不了')).toHaveLength(2)
  await click('确定')
  await paste('b.png')
  await crop.reply({ file: new File([], 'a-crop.jpg'), width: 1, height: 1, bytes: 1 })
  expect(crop.calls[1]).toMatchObject([{ name: 'a.png' }, {}, { quality: 0.95 }])
  expect(screen.queryByRole('dialog')).toBeNull()
  screen.getByText('b.png')
})
