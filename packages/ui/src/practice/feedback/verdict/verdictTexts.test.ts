import { expect, test } from 'vitest'
import type { AttemptResult } from '#service/api/attemptsApi.ts'
import { correctnessTone } from '../../feedback-tone.tsx'
import { statusBadge, statusNote, verdictSubtitle } from './verdictTexts.ts'

const result = (fields: Partial<AttemptResult>): AttemptResult => ({
  attemptId: 'a',
  eventId: '',
  isCorrect: false,
  isPerfect: false,
  reasoningLevel: 'clear',
  reasoningScore: 0.9,
  evidenceStatus: 'applied',
  evidenceScore: 0,
  masteryDelta: 0,
  newMasteryScore: 50,
  ...fields,
})

test.each<[string, Partial<AttemptResult>, string, string | null]>([
  ['perfect', { isCorrect: true, isPerfect: true }, '完美回答', null],
  ['right', { isCorrect: true }, '本题已计入能力树', null],
  ['nearly right', { correctnessScore: 0.85 }, '本题已按部分正确计分', '已按部分正确计入能力树'],
  ['wrong', { correctnessScore: 0.2 }, '本题已按错误扣分', '负证据已计入能力树'],
  ['lucky', { isCorrect: true, evidenceStatus: 'pending' }, '证据挂起,待追问确认', '答案正确但思路不清晰'],
  ['partly right, pending', { correctnessScore: 0.5, evidenceStatus: 'pending' }, '证据挂起', '不褒不贬'],
  ['practice', { isCorrect: true, evidenceStatus: 'skipped' }, '练习模式', '不影响你的能力数据'],
  ['never confirmed', { isCorrect: true, evidenceStatus: 'skipped', isFollowedUp: true }, '仍未确认', '不影响'],
  [
    'faulty question',
    {
      evidenceStatus: 'skipped',
      answerDispute: { conflict: true, studentCorrect: true, questionAnswerWrong: true, evidenceSkipped: true },
    },
    '题目答案有误:本题不计分',
    '不影响你的能力数据',
  ],
  [
    'skipped analysis',
    { attemptId: 'skipped', isCorrect: null, degraded: true, evidenceStatus: 'skipped' },
    '规则评分',
    '照常计入',
  ],
])('how an answer was counted: %s', (_, fields, badge, note) => {
  const verdict = result(fields)
  const tone = correctnessTone(verdict)
  expect(statusBadge(verdict, tone).text).toContain(badge)
  if (note === null) expect(statusNote(verdict, tone)).toBeNull()
  else expect(statusNote(verdict, tone)).toContain(note)
})

test.each<[Partial<AttemptResult>, string]>([
  [{ isCorrect: true }, '思路清晰(90%)'],
  [{ isCorrect: true, reasoningLevel: undefined }, ''],
  [{ isCorrect: null }, '本题未记录判定结果'],
  [{}, '错因分析生成中'],
  [{ errorAnalysis: { hasError: true, errorType: '审题错误' } }, '错因:审题错误'],
  [{ correctnessScore: 0.85, errorAnalysis: { hasError: true, detail: '漏了单位' } }, '85% 正确 —— 漏了单位'],
])('the line under the verdict: %j', (fields, text) => {
  const verdict = result(fields)
  expect(verdictSubtitle(verdict, correctnessTone(verdict), verdict.errorAnalysis)).toBe(text)
})
