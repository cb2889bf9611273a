// @vitest-environment jsdom
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { useState } from 'react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { renderMarkedText } from '#english/MorphemeText.tsx'
import { cropImageDataUrl } from '#kit/images/cropImage.ts'
import type { ReviewAttempt } from '#service/api/attemptsApi.ts'
import type { PracticeQuestion } from '#service/api/practiceApi.ts'
import { questionReviewApi, type ReviewJudgeResult } from '#service/api/questionReviewApi.ts'
import { reasoningOcrApi } from '#service/api/reasoningOcrApi.ts'
import type { ReviewStreamCallbacks } from '#service/streams.ts'
import type { QuestionCardValue } from '../attempt.ts'
import { QuestionCard, type QuestionCardProps } from './QuestionCard.tsx'

vi.mock('#english/MorphemeText.tsx', async (original) => {
  const module = await original<{ renderMarkedText: typeof renderMarkedText }>()
  return { ...module, renderMarkedText: vi.fn(module.renderMarkedText) }
})
vi.mock('#kit/sound/playSound.ts', () => ({ playSound: vi.fn() }))
vi.mock('#kit/images/cropImage.ts', async (original) => ({
  ...(await original<object>()),
  cropImageDataUrl: vi.fn(async () => ({ dataUrl: 'data:image/jpeg;base64,AA', width: 1, height: 1, bytes: 2 })),
  loadImage: vi.fn(async () => new Image()),
}))

const first: PracticeQuestion = {
  _id: 'q1',
  subject: '物理',
  type: 'essay',
  content: '甲车每小时行 60 千米，乙车每小时行 80 千米，求速度差。',
  keyPoints: [{ text: '甲车每小时行 60 千米', expectation: '这是一个速度' }],
}
const second: PracticeQuestion = {
  ...first,
  _id: 'q2',
  content: '一壶水重 2 千克，倒去一半，还剩多少？',
  keyPoints: [],
}
const choice: PracticeQuestion = { ...first, _id: 'q3', type: 'choice', options: ['一', ' ', '三'] }
const EMPTY: QuestionCardValue = { answer: '', reasoning: '', verification: '' }

const told = { review: vi.fn(), process: vi.fn(), busy: vi.fn(), value: vi.fn() }

/** The page around the card: owns the answer and the marks, and empties both with each question. */
function Page({ question, ...props }: Partial<QuestionCardProps> & { question: PracticeQuestion }) {
  const [shown, setShown] = useState(question)
  const [value, setValue] = useState(EMPTY)
  const [marks, setMarks] = useState<ReviewAttempt[]>([])
  if (shown !== question) {
    setShown(question)
    setValue(EMPTY)
    setMarks([])
  }
  return (
    <QuestionCard
      question={question}
      value={value}
      onChange={(next) => {
        told.value(next)
        setValue(next)
      }}
      reviewAttempts={marks}
      onReviewChange={(next) => {
        told.review(next)
        setMarks(next)
      }}
      onProcessChange={told.process}
      onReasoningOcrBusyChange={told.busy}
      studentId="s1"
      {...props}
    />
  )
}

/** A judging that the test answers when it likes. */
function holdJudging() {
  let answer: (result: Partial<ReviewJudgeResult>) => void = () => {}
  let fail: (error: Error) => void = () => {}
  let tell: ReviewStreamCallbacks = {}
  const spy = vi.spyOn(questionReviewApi, 'judgeStream').mockImplementation((_id, _mark, callbacks = {}) => {
    tell = callbacks
    return new Promise((resolve, reject) => {
      answer = (result) => resolve(result as ReviewJudgeResult)
      fail = reject
    })
  })
  return {
    spy,
    tell: () => tell,
    answer: (result: Partial<ReviewJudgeResult>) => act(async () => answer(result)),
    fail: (message: string) => act(async () => fail(new Error(message))),
  }
}

const clause = (text: string) =>
  screen.getByText(
    (_, element) => element?.getAttribute('data-clause') !== null && element?.textContent?.includes(text) === true,
  )
const noteBox = () => screen.getByLabelText<HTMLTextAreaElement>(/说说这里/)
const reasoningBox = () => screen.getByRole<HTMLTextAreaElement>('textbox', { name: '答题思路' })
const button = (name: string | RegExp) => screen.getByRole('button', { name })

function startMark(text: string) {
  fireEvent.click(clause(text))
  fireEvent.click(button(/这是关键信息/))
}
function writeNote(text: string) {
  fireEvent.change(noteBox(), { target: { value: text } })
}

beforeEach(() => {
  vi.clearAllMocks()
  vi.spyOn(questionReviewApi, 'keyPoints').mockResolvedValue({ keyPoints: first.keyPoints ?? [] })
})
afterEach(() => {
  vi.restoreAllMocks()
  vi.unstubAllGlobals()
})

test('typing doesn’t draw the stem again', async () => {
  render(<Page question={first} />)
  const drawn = vi.mocked(renderMarkedText).mock.calls.length
  await userEvent.type(reasoningBox(), '速度相减')
  expect(reasoningBox().value).toBe('速度相减')
  expect(renderMarkedText).toHaveBeenCalledTimes(drawn)
})

test('formulas are drawn in the stem, in its clauses to pick and in the options, and picked as they are typed', async () => {
  const half = '$\\frac{1}{2}$'
  render(<Page question={{ ...choice, content: `绳子长 ${half} 米，求一半。`, options: [half, '1'] }} />)
  expect(document.querySelectorAll('.md-frac')).toHaveLength(3)
  expect(document.body.textContent).not.toContain('frac')
  await userEvent.click(screen.getAllByTitle('拖进输入框，或点一下插入')[0])
  expect(told.value).toHaveBeenLastCalledWith(expect.objectContaining({ reasoning: '绳子长 1/2 米' }))
})

test('a mark is judged, recorded and highlighted', async () => {
  const judging = holdJudging()
  render(<Page question={first} />)
  startMark('甲车')
  writeNote('  求差要用到它 ')
  fireEvent.click(button('提交标注'))
  expect(judging.spy).toHaveBeenCalledWith(
    'q1',
    { selectionText: '甲车每小时行 60 千米', startOffset: 0, endOffset: 12, text: '求差要用到它' },
    expect.anything(),
  )
  await judging.answer({ coverage: 'full', coveredKeyIndices: [0] })
  expect(told.review).toHaveBeenCalledWith([
    expect.objectContaining({ endOffset: 12, judge: expect.objectContaining({ coverage: 'full', guidance: '' }) }),
  ])
  expect(document.querySelector('mark')?.textContent).toBe('甲车每小时行 60 千米')
  expect(screen.queryByRole('dialog')).toBeNull()
})

test('the answer to a clause is looked up in a list that came after its question, too', async () => {
  const judging = holdJudging()
  render(<Page question={{ ...first, keyPoints: undefined }} />)
  startMark('甲车')
  writeNote('第一个速度')
  fireEvent.click(button('提交标注'))
  await judging.answer({ coverage: 'partial' })
  fireEvent.click(button('显示正确答案'))
  expect(screen.getByRole('dialog').textContent).toContain('这是一个速度')
})

test('a note is kept when the judging fails and when the dialog is given up', async () => {
  const judging = holdJudging()
  render(<Page question={first} />)
  startMark('甲车')
  writeNote('第一个速度')
  fireEvent.click(button('提交标注'))
  await judging.fail('网络断开了')
  expect(screen.getByRole('alert').textContent).toBe('网络断开了')
  expect(noteBox().value).toBe('第一个速度')
  fireEvent.click(button('取消'))
  // With the keyboard one goes on from here.
  expect(document.activeElement?.textContent).toContain('甲车')
  startMark('乙车')
  expect(noteBox().value).toBe('')
  fireEvent.click(button('取消'))
  startMark('甲车')
  expect(noteBox().value).toBe('第一个速度')
})

test('a verdict that comes after the next question reaches nobody', async () => {
  const judging = holdJudging()
  const { rerender } = render(<Page question={first} />)
  startMark('甲车')
  writeNote('第一个速度')
  fireEvent.click(button('提交标注'))
  rerender(<Page question={second} />)
  startMark('一壶水')
  writeNote('正在写的说明')
  act(() => judging.tell().onToken?.('旧题的解释'))
  await judging.answer({ coverage: 'none', reason: '旧题的理由' })
  expect(told.review).not.toHaveBeenCalled()
  expect(noteBox().value).toBe('正在写的说明')
  expect(button('提交标注')).toHaveProperty('disabled', false)
  expect(screen.queryByText(/旧题/)).toBeNull()
})

test('with the next question everything of the card begins afresh', async () => {
  const { rerender } = render(<Page question={first} />)
  fireEvent.click(button(/跳过审题/))
  fireEvent.click(button(/公布答案/))
  fireEvent.click(await screen.findByRole('button', { name: '公布答案' }))
  expect(told.process.mock.calls.map(([patch]) => patch)).toEqual([
    { reviewSkipped: true },
    { keyPointsRevealed: true },
  ])
  fireEvent.click(button('知道了'))
  fireEvent.click(clause('甲车'))
  expect(screen.queryByRole('button', { name: /这是关键信息/ })).toBeNull()

  rerender(<Page question={second} />)
  expect(document.querySelector('[aria-current="step"]')?.textContent).toContain('审题')
  fireEvent.click(button(/跳过审题/))
  expect(told.process).toHaveBeenLastCalledWith({ reviewSkipped: true })
  expect(told.process).toHaveBeenCalledTimes(3)
  startMark('一壶水')
  expect(noteBox().value).toBe('')
})

test('the log of answers', () => {
  render(<Page question={choice} />)
  expect(screen.getAllByRole('radio')).toHaveLength(2)
  for (const name of ['A 一', 'C 三', 'A 一']) fireEvent.click(screen.getByRole('radio', { name }))
  expect(told.process.mock.lastCall?.[0].answerChanges.map((change: { v: string }) => change.v)).toEqual([
    'A',
    'C',
    'A',
  ])
})

test('a double click on the way to the answer chooses none', () => {
  render(<Page question={choice} />)
  fireEvent.click(screen.getByRole('radio', { name: 'A 一' }), { detail: 2 })
  expect(told.value).not.toHaveBeenCalled()
  expect(screen.queryByRole('radio', { checked: true })).toBeNull()
})

test('two edits before the page has answered the first both stay', () => {
  const onChange = vi.fn()
  render(<QuestionCard question={first} value={EMPTY} onChange={onChange} />)
  fireEvent.change(reasoningBox(), { target: { value: '思路' } })
  fireEvent.change(screen.getByRole('textbox', { name: '答案' }), { target: { value: '20' } })
  expect(onChange).toHaveBeenLastCalledWith({ answer: '20', reasoning: '思路', verification: '' })
})

async function photograph() {
  fireEvent.click(button(/拍照录入/))
  const picker = await waitFor(() => document.querySelector<HTMLInputElement>('input[type="file"]')!)
  await userEvent.upload(picker, new File(['x'], '草稿.jpg', { type: 'image/jpeg' }))
}

test('what was written while a photo is read is replaced only after asking', async () => {
  let answer: (reply: { empty: boolean; markdown: string; truncated: boolean }) => void = () => {}
  vi.spyOn(reasoningOcrApi, 'recognize').mockReturnValue(
    new Promise((resolve) => {
      answer = resolve
    }),
  )
  vi.stubGlobal('URL', Object.assign(URL, { createObjectURL: () => 'blob:x', revokeObjectURL: vi.fn() }))
  const { rerender } = render(<Page question={first} />)
  await photograph()
  await waitFor(() => expect(reasoningOcrApi.recognize).toHaveBeenCalled())
  expect(told.busy).toHaveBeenLastCalledWith(true)
  fireEvent.change(reasoningBox(), { target: { value: '我自己写的' } })
  await act(async () => answer({ empty: false, markdown: '照片里的思路', truncated: false }))
  expect(reasoningBox().value).toBe('我自己写的')
  fireEvent.click(button('保留我写的'))
  fireEvent.click(button('用照片里的文字'))
  expect(reasoningBox().value).toBe('照片里的思路')
  fireEvent.change(reasoningBox(), { target: { value: '照片里的思路，改过' } })
  fireEvent.click(button('移除'))
  expect(reasoningBox().value).toBe('照片里的思路，改过')

  vi.mocked(cropImageDataUrl).mockClear()
  fireEvent.change(reasoningBox(), { target: { value: '' } })
  await photograph()
  await waitFor(() => expect(reasoningOcrApi.recognize).toHaveBeenCalledTimes(2))
  rerender(<Page question={second} />)
  expect(told.busy).toHaveBeenLastCalledWith(false)
  await act(async () => answer({ empty: false, markdown: '旧题的思路', truncated: false }))
  expect(reasoningBox().value).toBe('')
})

test('after the verdict nothing is told to the page', async () => {
  const marks = [{ selectionText: '甲车', startOffset: 0, endOffset: 2, text: '', judge: null, createdAt: '' }]
  render(<Page question={{ ...choice, answer: 'A', figureImageId: 'f' }} readOnly reviewAttempts={marks} />)
  expect(screen.queryByRole('group', { name: '作答步骤' })).toBeNull()
  expect(screen.getByText('未作答')).toBeTruthy()
  fireEvent.click(clause('甲车'))
  fireEvent.click(screen.getByRole('radio', { name: /三/ }))
  await screen.findByText(/○ 漏标/)
  expect(screen.queryByRole('button', { name: /这是关键信息/ })).toBeNull()
  for (const tell of [told.value, told.review, told.process]) expect(tell).not.toHaveBeenCalled()
})

test('an option is called wrong only when the right one is known', () => {
  const value = { ...EMPTY, answer: 'C' }
  const { rerender } = render(<QuestionCard question={choice} value={value} readOnly />)
  expect(screen.queryByText('✗')).toBeNull()
  rerender(<QuestionCard question={{ ...choice, answer: 'A' }} value={value} readOnly />)
  expect(screen.getByText('✗')).toBeTruthy()
})
