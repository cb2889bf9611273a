import { renderToStaticMarkup } from 'react-dom/server'
import { expect, test } from 'vitest'
import {
  AnswerDisputePanel,
  correctnessDetail,
  correctnessLabel,
  correctnessTone,
  htmlToPlainText,
  soloGapText,
} from './feedback-tone.tsx'

test.each([
  [true, 0.3, 'ok', '回答正确'],
  [false, 0.875, 'near', '差一点 88%'],
  [false, 0.8, 'near', '差一点 80%'],
  [false, 0.79, 'partial', '部分正确 79%'],
  [false, 0.4, 'partial', '部分正确 40%'],
  [false, 0.39, 'wrong', '回答错误'],
  [false, '0.9', 'wrong', '回答错误'],
  [false, undefined, 'wrong', '回答错误'],
  [null, 0.9, 'unknown', '未记录'],
])('isCorrect %s with score %s reads %s', (isCorrect, score, tone, label) => {
  const verdict = { isCorrect, correctnessScore: score as number }
  expect(correctnessTone(verdict)).toBe(tone)
  expect(correctnessLabel(verdict)).toBe(label)
})

test('the key points tell more than the score', () => {
  const points = [true, false, true].map((hit) => ({ text: '', hit }))
  expect(correctnessDetail({ tone: 'partial', correctnessScore: 0.5, correctnessKeyPoints: points })).toBe(
    '对 2 / 3 个采分点',
  )
  expect(correctnessDetail({ tone: 'near', correctnessScore: 0.875, correctnessKeyPoints: [] })).toBe('88% 正确')
  expect(correctnessDetail({ tone: 'wrong', correctnessScore: 0.1 })).toBeNull()
})

test('texts', () => {
  expect(soloGapText({ gap: -2, target: 'R' })).toBe('还差 2 步（本题要求：连成因果）')
  expect(htmlToPlainText('<p>甲<br>乙&nbsp;</p>\n 丙')).toBe('甲 乙&nbsp; 丙')
  const calm = { conflict: false, studentCorrect: true, questionAnswerWrong: true, evidenceSkipped: true }
  expect(renderToStaticMarkup(<AnswerDisputePanel dispute={{ ...calm, correctAnswer: '甲' }} />)).toBe('')
})
