// @vitest-environment jsdom
import { render, screen } from '@testing-library/react'
import { userEvent } from '@testing-library/user-event'
import { expect, test, vi } from 'vitest'
import { answer, answerLater, button, flush, refuse } from '#kit/testing/renderPage.fixture.tsx'
import { englishTreeApi } from '#service/api/englishTreeApi.ts'
import { leaf } from '../scene.fixture.ts'
import { WordLeafDrill } from './WordLeafDrill.tsx'
import { WordStudyCard } from './WordStudyCard.tsx'

const question = (stem: string) => ({ questionId: stem, stem, options: [{ id: 'a', label: '猫' }] })
const press = (name: string | RegExp) => userEvent.click(button(name))
const drillOf = (leafKey: string, onPatch = () => {}) => (
  <WordLeafDrill
    studentId="s1"
    leafStage={0}
    onPatch={onPatch}
    onClose={() => {}}
    leaf={leaf(leafKey, 't', [0, 0], { kind: 'word', words: [{ vocabId: 'v', word: 'cat' }] })}
  />
)

test('a question or a verdict that arrives after another leaf was opened is dropped', async () => {
  const drill = answerLater(englishTreeApi, 'drill')
  const submit = answerLater(englishTreeApi, 'submit')
  const onPatch = vi.fn()
  const { rerender } = render(drillOf('one', onPatch))
  rerender(drillOf('two', onPatch))
  await drill.call(1).reply(question('second'))
  await drill.call(0).reply(question('first'))
  await press('猫')
  await press('提交')
  expect(submit.calls).toEqual([['s1', { questionId: 'second', optionId: 'a', leafKey: 'two' }]])
  rerender(drillOf('three', onPatch))
  await submit.reply({ correct: true, leafPatch: { leafKey: 'two', leafStage: 1, slots: [] } })
  expect(onPatch).not.toHaveBeenCalled()
  expect(screen.queryByText('答对了，这片叶又绿一分')).toBeNull()
})

test('an answer that was not stored can be sent again, and a solved word stays green', async () => {
  answer(englishTreeApi, 'drill', question('cat?'))
  answer(englishTreeApi, 'submit', null)
  render(drillOf('one'))
  await flush()
  expect(button('提交').disabled).toBe(true)
  await press('猫')
  await press('提交')
  screen.getByText('开关未启用，未写库')
  const leafPatch = { leafKey: 'one', leafStage: 1, slots: [{ vocabId: 'v', correct: true }] }
  answer(englishTreeApi, 'submit', { correct: true, leafPatch })
  answer(englishTreeApi, 'drill', null)
  await press('提交')
  await press('练下一个词')
  screen.getByText('这片叶已练完，或当前开关未启用')
  expect(screen.getByText('cat').className).toContain('ok')
})

test('whoever was wrong reads what is right', async () => {
  answer(englishTreeApi, 'drill', question('cat?'))
  answer(englishTreeApi, 'submit', { correct: false, answer: '猫' })
  render(drillOf('one'))
  await flush()
  await press('猫')
  await press('提交')
  expect(screen.getByText('猫').parentElement?.textContent).toBe('cat? 猫')
})

test.each([
  ['该词不在英语树上', '这个词暂不可学'],
  ['太忙了', '档案加载失败：太忙了'],
])('a study card that is refused with %s', async (message, text) => {
  answer(englishTreeApi, 'wordStudy', () => refuse(message))
  render(<WordStudyCard studentId="s1" word="cat" onClose={() => {}} />)
  await screen.findByText(text)
})

test('a study card tells Beijing time, opens one exam point at a time and keeps Escape to itself', async () => {
  answer(englishTreeApi, 'wordStudy', {
    enabled: true,
    contract: { level: '运用', canDo: [], notYet: [] },
    directions: [{ index: 0, name: '猫', example: 'A cat.' }],
    elements: [{ text: '词义', total: 0, perfect: 0 }],
    modes: [
      { modeId: 'a', tier: 'pt', elIndex: 0, 难度: 4, 题型: '连线题' },
      { modeId: 'b', tier: 'dir', 难度: 1, 题型: '选择题' },
    ],
    attempts: [{ stem: '', perfect: false, correct: true, at: '2025-03-03T23:05:00Z' }],
  })
  const [onClose, onKey] = [vi.fn(), vi.fn()]
  render(<WordStudyCard studentId="s1" word="cat" onClose={onClose} />)
  await screen.findByText('答对 · 难度 — · 03-04 07:05')
  screen.getByText('猫，例：A cat.')
  screen.getByText('能 0 · 不要求 0')
  await press(/词义/)
  expect(document.querySelectorAll('.etree-ws-mode-dots [data-lit="true"]')).toHaveLength(4)
  await press(/整词综合/)
  expect([screen.queryByText('连线题'), screen.queryByText('认得出')?.tagName]).toEqual([null, 'B'])
  document.addEventListener('keydown', onKey, { once: true })
  await userEvent.keyboard('{Escape}')
  expect([onClose.mock.calls.length, onKey.mock.calls.length]).toEqual([1, 0])
})
