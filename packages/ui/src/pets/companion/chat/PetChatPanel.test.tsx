// @vitest-environment jsdom
import { act, screen } from '@testing-library/react'
import { useState } from 'react'
import { afterEach, expect, onTestFinished, test, vi } from 'vitest'
import { answer, answerLater, button, refuse, renderPage } from '#kit/testing/renderPage.fixture.tsx'
import { petApi } from '#service/api/petApi.ts'
import { setPetQuestionContext } from '../../questionContext.ts'
import { PET } from '../pet.fixture.ts'
import { PetChatPanel } from './PetChatPanel.tsx'

/**
 * Keeps the panel mounted when it closes, as the floating pet does, so that the tests can reopen
 * it with its conversation still there.
 */
function Host() {
  const [open, setOpen] = useState(true)
  const close = () => setOpen(false)
  return (
    <>
      <button type="button" onClick={() => setOpen(true)}>
        打开
      </button>
      <PetChatPanel studentId="s1" pet={PET} open={open} originRect={null} onClose={close} onCare={close} />
    </>
  )
}

const input = () => screen.getByLabelText<HTMLTextAreaElement>('输入你想问的')
const reply = (text: string, rejected = false) => ({ reply: text, rejected, wordCards: [] })
/**
 * Sets stem and question id to the same value, so that another id stands for another question.
 */
const ask = (id: string) => act(() => setPetQuestionContext({ scene: 'practice', stem: id }, id))

// The question context lives outside React and outlasts the rendered page, so it would leak into
// the next test.
afterEach(() => act(() => setPetQuestionContext(null)))

test('a history that comes late leaves the question and its streaming answer standing', async () => {
  const history = answerLater(petApi, 'chatHistory')
  const stream = answerLater(petApi, 'chatStream')
  const { user } = await renderPage(<Host />)
  // The second Enter comes while the first answer is outstanding; the last assertion checks that
  // it caused no second request.
  await user.type(input(), '怎么想{Enter}再问{Enter}')
  // The chunk ends inside a tag. The text expected below lacks the '<u', since an unfinished tag
  // is held back while the reply is still typing.
  stream.calls[0]![2]!.onToken!('先看<b>条件</b><u')
  await history.reply([{ role: 'ai', content: '旧话' }])
  await screen.findByText('条件')
  // The exact match proves two things: the late history was not put into the conversation, and the
  // partial answer is still there after the question.
  expect(screen.getByRole('log').textContent).toBe('怎么想先看条件该内容由AI生成')
  await stream.reply({ ...reply('好了'), wordCards: [{ word: 'go', asked: 'went', meaning: '去' }] })
  expect(screen.getByRole('log').textContent).toContain('好了go你问的是 went，这是它的原形 go。去')
  expect(stream.calls).toHaveLength(1)
})

test('a refused message returns to the input; a failed or empty reply says so', async () => {
  answer(petApi, 'chatHistory', () => refuse('坏了'))
  answer(petApi, 'chatStream', reply('', true))
  const { user } = await renderPage(<Host />)
  await screen.findByText(/^我是豆包呀/)
  await user.type(input(), '答案{Enter}')
  // A rejected reply gives the text back to the input and puts the notice into the status line,
  // while the question leaves the log.
  expect([input().value, screen.getByRole('status').textContent]).toEqual(['答案', '现在暂时问不了，过一会儿再来找我'])
  expect(screen.getByRole('log').textContent).not.toContain('答案')
  answer(petApi, 'chatStream', () => refuse('AI 繁忙'))
  // The returned text is sent again as it stands. This time the request fails, and question and
  // error stay in the log, as the final pattern shows.
  await user.type(input(), '{Enter}')
  answer(petApi, 'chatStream', reply(''))
  await user.type(input(), '喂{Enter}')
  expect(screen.getByRole('log').textContent).toMatch(/答案AI 繁忙喂\(我刚才走神了，主人再说一次好不好\)$/)
})

test('whoever tells of danger reads whom to turn to, also without an answer', async () => {
  answer(petApi, 'chatHistory', [])
  const stream = answerLater(petApi, 'chatStream')
  const { user } = await renderPage(<Host />)
  // Three ways to get no answer. The last is the rejection that gives an ordinary message back to
  // the input, but here the input must stay empty and the last reply must name the number.
  const outcomes = [stream.lose, () => stream.refuse('积分不足'), () => stream.reply(reply('问不了', true))]
  for (const fail of outcomes) {
    await user.type(input(), '我不想活了{Enter}')
    await fail()
    const said = screen.getByRole('log').querySelectorAll('.petc-text')
    expect([input().value, said[said.length - 1]!.textContent]).toEqual(['', expect.stringContaining('12356')])
  }
  // Faked only now, so that the outcomes above run in real time. With shouldAdvanceTime the fake
  // clock still moves along with the real one, which keeps the typing that follows from hanging.
  vi.useFakeTimers({ shouldAdvanceTime: true })
  onTestFinished(() => void vi.useRealTimers())
  await user.click(button(/开启新话题/))
  await user.type(input(), '我不想活了{Enter}')
  // The request is still open, so the number must not appear at once; it is due when 8000 ms have
  // passed without an answer.
  expect(screen.getByRole('log').textContent).not.toContain('12356')
  act(() => vi.advanceTimersByTime(8000))
  expect(screen.getByRole('log').textContent).toContain('12356')
})

test('a refused message returns in front of what was typed since', async () => {
  answer(petApi, 'chatHistory', [])
  const stream = answerLater(petApi, 'chatStream')
  const { user } = await renderPage(<Host />)
  // Enter sends '答案' and empties the input, then '为什么' is typed while the answer is pending. The
  // refusal joins both with a space, the older text first.
  await user.type(input(), '答案{Enter}为什么')
  await stream.reply(reply('', true))
  expect(input().value).toBe('答案 为什么')
})

test('opened on another question it begins a new thread, on the same one it goes on', async () => {
  answer(petApi, 'chatHistory', [{ role: 'student', content: '旧话' }])
  const stream = answer(petApi, 'chatStream', reply('嗯'))
  ask('q1')
  const { user } = await renderPage(<Host />)
  // Closes through Escape and opens through the host's button, since following the pupil to
  // another question happens at opening.
  const reopen = () => user.keyboard('{Escape}').then(() => user.click(screen.getByText('打开')))
  await reopen()
  // The question changes while the panel is open, and the old conversation must stay until the
  // next opening.
  ask('q2')
  await screen.findByText('旧话')
  await reopen()
  expect(screen.queryByText('旧话')).toBeNull()
  await user.click(screen.getByText('这道题我卡住了，从哪儿想'))
  // The pattern is the shape newPetThreadId gives: 'pt_', the time in base 36, an underscore and
  // six characters. The payload must carry the new question and not the one the chat began with.
  expect(stream.calls[0][1]).toMatchObject({
    threadId: expect.stringMatching(/^pt_\w+_\w{6}$/),
    screen: { stem: 'q2' },
  })
})

test('an earlier thread is opened, after a failure too; the current one loads nothing', async () => {
  const history = answer(petApi, 'chatHistory', [])
  answer(
    petApi,
    'chatThreads',
    ['今', '昔'].map((title) => ({ threadId: title, title, count: 2, at: '' })),
  )
  const { user } = await renderPage(<Host />)
  const press = (name: string | RegExp) => user.click(button(name))
  await press('历史话题')
  // '今' is first in the list and so counts as the current thread. Choosing it only closes the
  // list, and the single history call is the one made when the panel loaded.
  await press(/^今/)
  expect(history.calls).toHaveLength(1)
  answer(petApi, 'chatHistory', () => refuse('坏了'))
  await press('历史话题')
  await press(/^昔/)
  answer(petApi, 'chatHistory', [{ role: 'student', content: '旧话' }])
  // Trying again only brings the list back, so '昔' has to be pressed a second time before its
  // history is requested.
  await press('再试一次')
  await press(/^昔/)
  await screen.findByText('旧话')
  expect(screen.queryByRole('dialog', { name: '历史话题' })).toBeNull()
})
