// @vitest-environment jsdom
import { act, cleanup, render, screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { MemoryRouter } from 'react-router'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import type { NewFeedback } from '#service/api/feedbackApi.ts'
import { FeedbackIssueModal, FeedbackIssuePage } from './FeedbackIssuePage.tsx'
import { compressImageTo150k } from './issueImages.ts'

/**
 * Mock factories are hoisted above the imports, so what they refer to has to be hoisted with them.
 */
const service = vi.hoisted(() => ({ policy: vi.fn(), create: vi.fn() }))
vi.mock('#service/api/creditsApi.ts', () => ({ creditsApi: { feedbackPolicy: service.policy } }))
vi.mock('#service/api/feedbackApi.ts', () => ({ feedbackApi: { create: service.create } }))

/** How many bytes the canvas makes of an image at a quality. */
let weigh: (quality: number) => number
let imageWidth: number
let drawn: { width: number; height: number; type: string; quality: number }[]
// Gives each test default answers from the service and a canvas that draws nothing but notes its
// size and the quality asked for. The default picture is 4000 by 3000 and weighs 900 bytes once
// encoded.
beforeEach(() => {
  localStorage.clear()
  service.policy.mockResolvedValue({ submitCost: 5, rewardMin: 0, rewardMax: 300 })
  service.create.mockResolvedValue({ submitCharge: 5 })
  weigh = () => 900
  imageWidth = 4000
  drawn = []
  vi.stubGlobal(
    'Image',
    class {
      naturalWidth = imageWidth
      naturalHeight = imageWidth * 0.75
      onload = () => {}
      onerror = () => {}
      set src(address: string) {
        // The handler is picked at the moment `src` is set, so the code under test has to assign
        // both handlers first. The timeout makes the answer come later, as with a real image.
        setTimeout(address.includes('broken') ? this.onerror : this.onload)
      }
    },
  )
  // Carries the file name into the address, by which the stubbed image recognises a broken file.
  URL.createObjectURL = (file) => `blob:${(file as File).name}`
  URL.revokeObjectURL = () => {}
  const context = { fillRect: () => {}, drawImage: () => {} } as unknown as CanvasRenderingContext2D
  vi.spyOn(HTMLCanvasElement.prototype, 'getContext').mockReturnValue(context as never)
  vi.spyOn(HTMLCanvasElement.prototype, 'toDataURL').mockImplementation(function (
    this: HTMLCanvasElement,
    type,
    quality,
  ) {
    drawn.push({ width: this.width, height: this.height, type: type!, quality: quality! })
    // Base64 turns 3 bytes into 4 characters, so a weight of 900 becomes 1200 characters.
    return `data:${type};base64,${'A'.repeat(Math.ceil((weigh(quality!) / 3) * 4))}`
  })
})
afterEach(() => {
  vi.unstubAllGlobals()
  vi.restoreAllMocks()
})

const picture = (name = 'a.jpg', type = 'image/jpeg') => new File(['x'], name, { type })

test('a photograph is scaled down and made lighter step by step, or refused', async () => {
  // The limit is 150 * 1024 = 153,600 bytes. The qualities 0.7, 0.5 and 0.35 give 280,000, 200,000
  // and 140,000, so the third is the first to fit.
  weigh = (quality) => quality * 400_000
  const image = await compressImageTo150k(picture('a.webp', 'image/webp'))
  expect(image).toMatchObject({ mimeType: 'image/jpeg', size: 140_000 })
  expect(drawn.map(({ quality }) => quality)).toEqual([0.7, 0.5, 0.35])
  expect(drawn[0]).toMatchObject({ width: 1280, height: 960 })

  // One byte above the limit at every quality, so no further step can help.
  weigh = () => 153_601
  await expect(compressImageTo150k(picture())).rejects.toThrow('图片压缩后仍超过 150KB')
  await expect(compressImageTo150k(picture('a.png', 'image/png'))).rejects.toThrow('图片压缩后仍超过 150KB')
  await expect(compressImageTo150k(picture('broken.jpg'))).rejects.toThrow('图片读取失败')
})

test('a small screenshot is kept as it is; one that is too heavy as a PNG becomes a JPEG', async () => {
  weigh = (quality) => quality * 160_000
  expect(await compressImageTo150k(picture('a.png', 'image/png'))).toMatchObject({ mimeType: 'image/jpeg' })
  drawn = []
  // At 1280 wide nothing has to be scaled, so the file's own bytes come back and the canvas isn't
  // touched.
  imageWidth = 1280
  const dataUrl = `data:image/png;base64,${btoa('x')}`
  expect(await compressImageTo150k(picture('a.png', 'image/png'))).toMatchObject({ mimeType: 'image/png', dataUrl })
  expect(drawn).toEqual([])
})

const open = (address = '/feedback-issue') =>
  render(
    <MemoryRouter initialEntries={[address]}>
      <FeedbackIssuePage />
    </MemoryRouter>,
  )
const press = (name: string) => userEvent.click(screen.getByRole('button', { name }))
const sent = (): NewFeedback => service.create.mock.lastCall![0]
/**
 * `getByRole` throws unless exactly one button matches, so this also checks that a single kind is
 * pressed.
 */
const chosenKind = () => screen.getByRole('button', { pressed: true }).textContent

test('a claim goes from its form over the costs to what was charged', async () => {
  open('/feedback-issue?category=complaint')
  expect(chosenKind()).toContain('投诉举报')
  await userEvent.click(screen.getByText('权利人主张申诉'))
  // The blanks around the text are there to be trimmed: the report sent below has none.
  await userEvent.type(screen.getByLabelText(/主张内容/), ' 用了我的照片 ')
  expect(screen.getByRole('button', { name: '提交申诉' })).toHaveProperty('disabled', true)
  await userEvent.type(screen.getByLabelText(/权利人姓名/), '林女士')
  await press('提交申诉')
  expect(document.body.textContent).toContain('本次提交将扣除 5 积分')
  expect(document.body.textContent).toContain('将获得 10 ~ 300 积分奖励')

  // Only the first attempt fails; the second press gets the default answer, without a return to
  // the fields in between.
  service.create.mockRejectedValueOnce(new Error('服务暂时不可用'))
  await press('确认提交')
  expect(screen.getByRole('alert').textContent).toBe('提交失败: 服务暂时不可用')
  await press('确认提交')
  expect(sent()).toEqual({ category: 'rights', content: '用了我的照片', claimant: '林女士' })
  expect(screen.getByRole('heading').textContent).toBe('申诉已提交')
  expect(document.body.textContent).toContain('(本次提交已扣除 5 积分)')
  await press('再写一条')
  expect(chosenKind()).toContain('权利人主张申诉')
  expect(screen.getByLabelText(/主张内容/)).toHaveProperty('value', '')
})

test('four images fit; one that cannot be read is left out', async () => {
  open('/feedback-issue?category=unknown')
  expect(chosenKind()).toContain('问题反馈')
  const chooser = document.querySelector<HTMLInputElement>('input[type=file]')!
  await userEvent.upload(chooser, [picture('1.jpg'), picture('broken.jpg')])
  expect((await screen.findByRole('alert')).textContent).toBe('图片处理失败: 图片读取失败')
  // One picture is in already, so only three of these six are taken and the message tells of the
  // limit.
  await userEvent.upload(
    chooser,
    Array.from({ length: 6 }, (_, index) => picture(`${index}.jpg`)),
  )
  expect(screen.getByRole('alert').textContent).toBe('图片附件最多 4 张')
  await vi.waitFor(() => expect(screen.getAllByAltText(/^附件/)).toHaveLength(4))
  expect(screen.queryByText('添加图片')).toBeNull()
  await userEvent.click(screen.getAllByLabelText('移除附件')[0])

  await userEvent.type(screen.getByLabelText(/反馈内容/), '卡住了')
  await press('提交反馈')
  await press('确认提交')
  expect(sent().images).toHaveLength(3)
  expect(sent().images![0]).toEqual({ mimeType: 'image/jpeg', size: 900, data: 'A'.repeat(1200) })
})

test('the dialog closes once the report is in', async () => {
  // Even without an answer about the policy the report can be written and sent.
  service.policy.mockRejectedValue(new Error('offline'))
  const close = vi.fn()
  render(<FeedbackIssueModal open onClose={close} />, { wrapper: MemoryRouter })
  await userEvent.type(screen.getByLabelText(/反馈内容/), '很好用')
  await press('提交反馈')
  expect(document.body.textContent).toContain('本次提交不扣除积分。')
  await press('确认提交')
  await userEvent.click(screen.getByText('关闭'))
  expect(close).toHaveBeenCalledOnce()
})

test('a claim that was left half-written is still a claim', async () => {
  open('/feedback-issue?category=rights')
  await userEvent.type(screen.getByLabelText(/权利人姓名/), '林女士')
  cleanup()
  // Opened without a category, so the kind can only come from the kept draft; the name field
  // exists for claims alone.
  open()
  expect(screen.getByLabelText(/权利人姓名/)).toHaveProperty('value', '林女士')
})

test('a report that arrived after its page was left is not there to be sent again', async () => {
  // Replaced by the promise's own `resolve`, so the test decides when the answer arrives: here
  // after the page is gone.
  let arrive = (_: object) => {}
  service.create.mockReturnValueOnce(
    new Promise((resolve) => {
      arrive = resolve
    }),
  )
  const page = open()
  await userEvent.type(screen.getByLabelText(/反馈内容/), '卡住了')
  await press('提交反馈')
  await press('确认提交')
  page.unmount()
  // The sending itself has to drop the draft now, as the form is no longer mounted to react to the
  // answer.
  await act(async () => arrive({ submitCharge: 5 }))
  open()
  expect(screen.getByLabelText(/反馈内容/)).toHaveProperty('value', '')
})
