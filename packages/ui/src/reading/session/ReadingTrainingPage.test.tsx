// @vitest-environment jsdom
import { act, fireEvent, screen } from '@testing-library/react'
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest'
import { hasOpenWork } from '#kit/attention/openWork.ts'
import { answer, answerLater, button, flush, loseReply, refuse, renderPage } from '#kit/testing/renderPage.fixture.tsx'
import { type ReadingSentenceItem, type ReadingSession, readingApi } from '#service/api/readingApi.ts'
import { userSettingsApi } from '#service/api/userSettingsApi.ts'
import { entryOf } from '../results/entry.ts'
import { ReadingTrainingPage } from './ReadingTrainingPage.tsx'
import { PENDING } from './sessionState.ts'

// Timeouts keep running in real time; just intervals and the clock stand still until a test
// advances them.
beforeEach(() => void vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval', 'Date'] }))
afterEach(() => void vi.useRealTimers())

/**
 * A submitted item starts as 'pending', so a page opened on answered sentences has gradings to ask
 * for at once.
 */
const itemAt = (sentenceIndex: number, submitted: boolean): ReadingSentenceItem => ({
  sentenceIndex,
  sentenceText: `句子${sentenceIndex}`,
  submitted,
  grading: submitted ? 'pending' : 'none',
  answerSlots: [
    { key: 'thought', label: '思路', prompt: '' },
    { key: 'translation', label: '译文', prompt: '' },
  ],
})

/** A slice of three sentences. */
const sessionAfter = (answered: number, sentenceCount = 3): ReadingSession => ({
  passageId: 'p',
  passageTitle: '学弈',
  passage: { subject: '语文', sentenceCount, sentences: [] },
  items: [1, 2, 3].map((index) => itemAt(index, index <= answered)),
  sentenceFrom: 1,
  sentenceTo: 3,
  currentIndex: answered,
  nextIndex: answered + 1,
  finished: answered === 3,
})

const field = (name: string) => screen.getByRole<HTMLTextAreaElement>('textbox', { name })
/**
 * The flush lets the promise work behind the click finish before the test looks at the page.
 */
const press = async (name: string) => {
  fireEvent.click(button(name))
  await flush()
}
/**
 * Returns while the stream is still open, because open() leaves submitStream unanswered. Each test
 * then decides whether a start event, an outcome or a failure comes first.
 */
async function submit(translation = '译', thought = '想') {
  fireEvent.change(field('思路'), { target: { value: thought } })
  fireEvent.change(field('译文'), { target: { value: translation } })
  await press('提交本句')
}
/**
 * Equals POLL_MS of useReadingSession, so one beat covers one poll interval.
 */
const beat = () => act(async () => void vi.advanceTimersByTime(3000))
/**
 * Needs the dialog to be open, since getByRole throws otherwise; tests press 查看全部 first. It reads
 * the first details element.
 */
const entry = () => screen.getByRole('dialog').querySelector('details')?.textContent

/**
 * The requests that a test wants to time are held back with answerLater, while the marking setting
 * and the feedback are answered at once. Passing a session with answered sentences starts the page
 * in the middle of a slice.
 */
async function open(session = sessionAfter(0)) {
  answer(userSettingsApi, 'getMorphemeMarking', { enabled: false })
  answer(readingApi, 'session', session)
  const streams = answerLater(readingApi, 'submitStream')
  const gradings = answerLater(readingApi, 'grading')
  const feedbacks = answer(readingApi, 'feedback', { status: 'ready' })
  const page = await renderPage(<ReadingTrainingPage />, {
    at: '/reading/session/x',
    route: '/reading/session/:sessionId',
  })
  // Replaced after the render on purpose: the first load is answered immediately, and later reads
  // wait for the test. The calls counted in reads therefore leave out the first load.
  const reads = answerLater(readingApi, 'session')
  // The handlers are the fourth argument of submitStream, after student, session and answer.
  const events = (call: number) => streams.calls[call][3]!
  // Speaks for the latest stream, so a test with two submissions must send each start before the
  // next submit. Sentence 3 ends the slice and reports it finished.
  const start = (sentenceIndex: number) =>
    act(async () =>
      events(streams.calls.length - 1).onStart?.({
        sentenceIndex,
        nextIndex: sentenceIndex + 1,
        finished: sentenceIndex === 3,
      }),
    )
  return { ...page, streams, gradings, feedbacks, reads, events, start }
}

describe('submitting', () => {
  // The second open() mounts a new page, so the half-written text can come back only from storage.
  // After the start event no key with "reading" may be left there.
  test('a half-written sentence is there at the next visit, a submitted one is not kept', async () => {
    const first = await open()
    fireEvent.change(field('译文'), { target: { value: '写了一半' } })
    first.unmount()
    const { start } = await open()
    expect(field('译文').value).toBe('写了一半')
    await submit()
    await start(1)
    expect([field('译文').value, Object.keys(localStorage).filter((key) => key.includes('reading'))]).toEqual(['', []])
  })

  // A blank translation and a cancelled question both end without a request. Once confirmed, the
  // translation goes out trimmed and the empty thought is left out altogether, which toStrictEqual
  // would notice even as an undefined key. The refusal leaves the field with its untrimmed text.
  test('wants a translation, asks about a missing thought, and keeps the texts when refused', async () => {
    const { streams } = await open()
    await submit(' ')
    screen.getByText('请先填写译文（最终答案）后再提交')
    await submit(' 译 ', '')
    await press('取消')
    expect(streams.calls).toEqual([])
    await press('提交本句')
    await press('确认')
    const durationMs = expect.any(Number)
    expect(streams.calls[0][2]).toStrictEqual({ sentenceIndex: 1, translation: '译', durationMs })
    await streams.refuse('积分不足')
    screen.getByText('积分不足')
    expect(field('译文').value).toBe(' 译 ')
  })

  // Both submissions go out before any session read has been answered, so the page has to move on
  // from the start events alone.
  test('goes on at the start event, reads until that succeeds, and never falls back', async () => {
    const { streams, reads, start } = await open()
    await submit()
    await start(1)
    screen.getByText('句子2')
    expect(field('译文').value).toBe('')
    await submit()
    await start(2)
    expect(streams.calls.map((call) => Reflect.get(call[2], 'sentenceIndex'))).toEqual([1, 2])

    // The second read fails, then the first arrives late with currentIndex 1 while the page stands
    // at 2. withSession drops it, so sentence 3 stays in front and needsRead stays set.
    await reads.call(1).lose()
    await reads.call(0).reply(sessionAfter(1))
    screen.getByText('句子3')
    await beat()
    // This read has currentIndex 2, level with the page, so it is taken and clears needsRead. Two
    // reads from the start events and one from the poll make 3, and the last beat adds none.
    await reads.reply(sessionAfter(2))
    await beat()
    expect(reads.calls).toHaveLength(3)
  })

  // Here send() accepts on the outcome without waiting for the read. The page moves to sentence 2
  // when the session reply says so, not before.
  test('an outcome without a start event frees the button and lets the session decide', async () => {
    const { streams, reads } = await open()
    await submit()
    await streams.reply({ grading: 'ready', replayed: true })
    screen.getByText('该句此前已作答，不重复计分')
    await reads.reply(sessionAfter(1))
    await submit()
    expect(streams.calls[1][2]).toMatchObject({ sentenceIndex: 2 })
  })

  // The reply puts currentIndex at 1, which reaches the submitted index 1, so send() accepts
  // although the stream failed. The single stream call shows that nothing was sent twice.
  test('a lost reply leads on when the answer has arrived all the same', async () => {
    const { streams, reads } = await open()
    await submit()
    await streams.lose()
    await reads.reply(sessionAfter(1))
    screen.getByText('句子2')
    screen.getByText(/已进入第 2 句/)
    expect(streams.calls).toHaveLength(1)
  })
})

describe('grading', () => {
  // Covers the handover from stream to poll. 'failed' is not among the final gradings, so the
  // sentence is asked for again at the next beat.
  test('follows the stream; when that breaks off the poll brings the result, and then rests', async () => {
    const { streams, gradings, feedbacks, reads, events, start } = await open()
    await submit()
    await start(1)
    await press('查看全部')
    act(() => {
      events(0).onSubResult?.('judge', {})
      events(0).onPhase?.('domain')
    })
    // The finished stage must survive the event for the next one, as withPhase carries the done
    // list over.
    expect(screen.getByRole('img', { name: '已完成' }).parentElement?.textContent).toBe('判定得分')
    expect(screen.getByText('对应知识点').getAttribute('aria-current')).toBe('step')
    await streams.lose()
    screen.getByText(/已进入第 2 句/)

    // Taking the session starts a pass without waiting for a beat, so a grading request is already
    // open on the next line.
    await reads.reply(sessionAfter(1))
    await gradings.reply({ grading: 'failed' })
    expect(entry()).toContain('稍后会自动重试')
    await beat()
    await gradings.reply({ grading: 'ready', result: { correctnessScore: 0.8, correctnessReason: '通顺' } })
    expect(entry()).toMatch(/判分已完成 · 分析已就绪得分 80%.*给分理由通顺/)
    await beat()
    // Two grading requests, 'failed' and then 'ready', but one for the feedback, which was ready
    // in the first pass. With both settled, the last beat asks for nothing.
    expect([gradings.calls.length, feedbacks.calls.length]).toEqual([2, 1])
  })

  // The first grading request stays open over two beats, and isPassing holds back further passes.
  // The stream then delivers 'rejected', which is final, so the poll's later 'pending' is ignored.
  test('no pass starts while one runs, and its late "pending" does not undo a final grading', async () => {
    const { streams, gradings, reads, start } = await open()
    await submit()
    await start(1)
    await reads.reply(sessionAfter(1))
    await beat()
    await beat()
    expect(gradings.calls).toHaveLength(1)
    await streams.reply({ grading: 'rejected' })
    screen.getByText('本句判分失败：判分服务暂时不可用（可继续作答下一句）')
    await gradings.reply({ grading: 'pending' })
    await press('查看全部')
    expect(entry()).toContain('本句判分失败：判分服务暂时不可用(可继续作答下一句)')
  })

  // Sentences 1 and 2 are both unsettled, yet after unmounting the pass asks neither for the
  // feedback of 1 nor for the grading of 2.
  test('a pass ends with the page', async () => {
    const { gradings, feedbacks, unmount } = await open(sessionAfter(2))
    unmount()
    await gradings.reply({ grading: 'pending' })
    expect([gradings.calls.length, feedbacks.calls.length]).toEqual([1, 0])
  })

  test.each([
    [{ grading: 'pending' }, '判分中', '判分中', 'plain'],
    [{ grading: 'skipped' }, '未计分', '未计分', 'plain'],
    [{ grading: 'ready', isCorrect: true }, '判分已完成', '答对', 'ok'],
    [{ grading: 'ready' }, '判分已完成', '已提交', 'plain'],
    [{ grading: 'ready', correctnessScore: 0.79 }, '判分已完成', '得分 79%', 'warn'],
    [{ grading: 'ready', correctnessScore: 0.49 }, '判分已完成', '得分 49%', 'bad'],
  ] as const)('the line of %j', (item, grading, text, tone) => {
    // Live says pending in all rows, and still the item's own grading decides the line where it is
    // further on. The scores bracket the tones: 0.79 gives a warning, 0.49 a bad mark.
    const line = entryOf({ ...itemAt(1, true), ...item }, { results: {}, feedback: {}, live: { 1: PENDING } })
    expect(line).toMatchObject({ status: `已提交 · ${grading} · 分析生成中`, tag: { text, tone } })
  })
})

describe('a finished slice', () => {
  // While the slice is unfinished there is one link without the exit mark, and work counts as
  // open. The start event for sentence 3 turns that round before any session read or summary has
  // arrived.
  test('is left in order by both links, also without its summary', async () => {
    const summaries = answer(readingApi, 'summary', loseReply)
    const { reads, start } = await open(sessionAfter(2))
    const exits = () => screen.getAllByRole('link').map((link) => link.dataset.sceneExit)
    expect([...exits(), hasOpenWork()]).toEqual([undefined, true])
    await submit()
    await start(3)
    expect([...exits(), hasOpenWork()]).toEqual(['1', '1', false])
    await reads.reply(sessionAfter(3))
    screen.getByText('小结加载中…')
    // The start event and the session read both report the end, but the summary is requested once.
    expect(summaries.calls).toHaveLength(1)
  })

  // The slice covers 3 of 9 sentences, so there is more to read. A refused creation leaves the
  // button usable, and the second press turns it into a link to the new session.
  test('leads to the next one once that is made', async () => {
    answer(readingApi, 'summary', {
      correct: 3,
      partial: 0,
      wrong: 0,
      unfinished: 0,
      reward: { beans: 0, weeklyBeans: 0 },
    })
    answer(readingApi, 'createSession', () => refuse('今天学够了'))
    await open(sessionAfter(3, 9))
    await press('开始下一分片')
    screen.getByText('今天学够了')
    answer(readingApi, 'createSession', { sessionId: 'y' })
    await press('开始下一分片')
    expect(screen.getByRole('link', { name: '开始下一分片 →' }).getAttribute('href')).toBe('#/reading/session/y')
    // A reward of 0 beans must not produce the line about the wallet.
    expect(screen.queryByText(/已存入钱包/)).toBeNull()
  })
})
