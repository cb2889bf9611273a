// @vitest-environment jsdom
import { screen } from '@testing-library/react'
import { expect, test } from 'vitest'
import { answer, answerLater, button, loseReply, refuse } from '#kit/testing/renderPage.fixture.tsx'
import {
  type ExamPaper,
  examPapersApi,
  type PaperQuestionRow,
  type QuestionSegment,
} from '#service/api/examPapersApi.ts'
import { openPaper, paper, question } from '../detail.fixture.tsx'

const hasButton = (name: string) => screen.queryByRole('button', { name }) !== null

async function openRow(more: Partial<PaperQuestionRow>, as?: 'parent', around: Partial<ExamPaper> = {}) {
  const page = await openPaper(paper({ questions: [question(more)], questionSegments: true, ...around }), as)
  await page.user.click(button('全部 1'))
  await page.user.click(screen.getByText(/^等腰三角形的两边长/))
  return page
}

test.each([
  ['hides', undefined, 0],
  ['does not hide', 'parent', 8],
] as const)('the lock %s verdict, cause, requirement and reference answer (%s)', async (_does, as, shown) => {
  const segment: QuestionSegment = {
    id: 'g',
    questionNo: '4',
    segments: [{ pageIndex: 0, box: [0, 0, 1000, 500] }],
    judgeStatus: 'done',
    verdict: { outcome: 'wrong', correctAnswer: '十七', reason: '围不成' },
  }
  answer(examPapersApi, 'listQuestionSegments', [segment])
  const gate = { canPractice: true, canExplain: false, explainBlock: 'need_practice' }
  const gap = { key: 'k', reqId: 'r', shortName: '三边', point: '围成', trainingStatus: 'weak', wrongCount: 1 } as const
  const { user } = await openRow({ gate, primaryErrorType: '概念不清', reqShortNames: ['三边关系'] }, as, {
    analysis: { causes: [{ title: '知识', count: 1, detail: '没验证三条边' }] },
    knowledgeGaps: [{ ...gap, questionNos: ['4'], evidence: ['把 3 当成了腰'] }],
    knowledgeExplain: {
      clusters: [{ key: 'k', title: '', what: '', why: '', how: '', example: '答案：17', drill: '' }],
    },
  })
  await user.click(button('按题查看 · 识别信息'))
  const text = document.body.textContent
  expect(text).toContain('按题号匹配到第 1 段')
  expect(
    [
      ...['概念不清', '三边关系', '参考答案：17', '十七', '识别置信度'],
      ...['没验证三条边', '把 3 当成了腰', '答案：17'],
    ].filter((secret) => text.includes(secret)),
  ).toHaveLength(shown)
})

test('the pupil lowers a verdict alone, but only appeals to raise one', async () => {
  const revised = answer(examPapersApi, 'revise', {})
  const appealed = answer(examPapersApi, 'appealQuestion', {})
  const { user } = await openRow({ outcome: 'correct' })
  expect(hasButton('这题做对了')).toBe(false)
  answer(examPapersApi, 'detail', paper())
  await user.click(button('这题其实做错了'))
  await user.type(screen.getByRole('textbox'), '  ')
  await user.click(button('这题做对了'))
  expect(revised.calls).toEqual([['s1', 'q1', { outcome: 'wrong' }]])
  expect(appealed.calls).toEqual([['s1', 'q1', {}]])
})

test('a similar question that was made is practised even when the reload fails', async () => {
  const made = answer(examPapersApi, 'generateRemediation', {})
  const { user, address } = await openRow({})
  answer(examPapersApi, 'detail', () => refuse('坏了'))
  await user.click(button('练类似题'))
  expect(made.calls).toEqual([['s1', 'p1', { questionIds: ['q1'], force: true }]])
  expect(address()).toBe('/session?remedy=q1')
})

test('a similar question whose answer was lost is practised, not made and paid a second time', async () => {
  const made = answer(examPapersApi, 'generateRemediation', loseReply)
  const { user, address } = await openRow({})
  const remediation = { status: 'pending', question: { stem: '腰长 5' } }
  answer(examPapersApi, 'detail', paper({ questions: [question({ remediation })] }))
  await user.click(button('练类似题'))
  screen.getByText(/可能已经生效/)
  await user.click(button('继续练'))
  expect([made.calls.length, address()]).toEqual([1, '/session?remedy=q1'])
})

test.each([
  ['模型太忙', '这次没生成出来：模型太忙。可以再点一次重试。'],
  ['请先补全题干', '这次没生成出来：请先补全题干'],
])('an open row tells why none was made: %s', async (reason, text) => {
  answer(examPapersApi, 'generateRemediation', { skipped: [{ questionId: 'q1', reason }] })
  const { user, address } = await openRow({})
  await user.click(button('练类似题'))
  expect([screen.getByRole('alert').textContent, address()]).toEqual([text, '/exam-papers'])
})

test('an explanation is written once, and dropped when the question turns out otherwise', async () => {
  const texts = { generatedAt: '', model: '', asked: '', yourStep: '', answerNote: '', check: '' }
  const explanation = { ...texts, verdict: '要检验三边' }
  const slow = answerLater(examPapersApi, 'explainQuestion')
  const { user } = await openRow({})
  await user.click(button('讲讲这道题'))
  await user.keyboard('{Escape}')
  await slow.reply(explanation)
  const asked = answer(examPapersApi, 'explainQuestion', explanation)
  const read = async () => {
    await user.click(button('讲讲这道题'))
    screen.getByText('要检验三边')
    await user.keyboard('{Escape}')
  }
  await read()
  expect(asked.calls).toHaveLength(0)

  answer(examPapersApi, 'rescanQuestion', { answerChanged: true, prevAnswer: '13', studentAnswer: '18' })
  answer(examPapersApi, 'detail', paper({ questions: [question({ studentAnswer: '18' })] }))
  await user.click(button('重新识别'))
  await read()
  expect(asked.calls).toHaveLength(1)
})

test('an approved appeal takes the question out of the list of wrong ones, and its outcome is told above that', async () => {
  const appeal = { status: 'pending' } as const
  const { user } = await openPaper(paper({ questions: [question({ appeal })] }), 'parent')
  await user.click(screen.getByText(/^等腰三角形的两边长/))
  answer(examPapersApi, 'decideAppeal', { outcome: 'correct' })
  answer(examPapersApi, 'detail', paper({ questions: [question({ outcome: 'correct' })] }))
  await user.click(button('同意，算做对'))
  await screen.findByText('第 4 题：已同意 —— 这题现在算做对，整卷统计已重算。')
  await user.click(button('做对的 1'))
  expect(screen.queryByText(/^第 4 题：已同意/)).toBeNull()
})
