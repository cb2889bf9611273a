import { expect, test } from 'vitest'
import type { PaperQuestionRow, ReanalyzeResult, RescanResult } from '#service/api/examPapersApi.ts'
import { isOptionLine, practiceButtonOf } from './questionState.ts'
import { reanalyzeReport, rescanReport } from './rejudgeMessages.ts'

const wrong: PaperQuestionRow = { id: 'q', index: 0, pageIndex: 0, outcome: 'wrong' }
const gate = { canPractice: false, canExplain: true }
const variant = { status: 'open', question: { stem: '题' }, bestScore: 60 }
const lacking = { needsStemCompletion: true, stemGapOnlyFigure: true }

test.each<[string, Partial<PaperQuestionRow>, boolean]>([
  ['✓ 已练到满分', { gate, remediation: { ...variant, status: 'done' } }, false],
  ['明天再练', { gate, remediation: variant }, true],
  ['再练一道新题（60 分）', { remediation: { ...variant, attempts: [{}] } }, false],
  ['继续练', { needsStemCompletion: true, remediation: { ...variant, bestScore: 0 } }, false],
  ['暂不能练', lacking, true],
  ['补全题干', { needsStemCompletion: true }, false],
  ['练类似题', { remediation: { status: 'open', question: { stem: ' ' } } }, false],
])('the practice button reads %s', (label, more, disabled) => {
  expect(practiceButtonOf({ ...wrong, ...more }, true, false)).toMatchObject({ label, disabled })
})

test('a missing figure stops nothing while its switch is on, and a parent never practises', () => {
  expect(practiceButtonOf({ ...wrong, ...lacking }, true, true)).toMatchObject({ label: '练类似题', disabled: false })
  expect(practiceButtonOf(wrong, false)).toMatchObject({ title: expect.stringMatching(/^家长端只读/), disabled: true })
})

test('option lines', () => {
  expect([' A. 3', 'Ｂ）4', '( 12 ) 求', '（三）', '②', 'E. 5', 'A 市', '1. 计算'].map(isOptionLine).join()).toBe(
    'true,true,true,true,true,false,false,false',
  )
})

const raised: ReanalyzeResult = { changed: true, prevOutcome: 'wrong', outcome: 'correct' }
const same: ReanalyzeResult = { outcome: 'partial' }
const reread = { answerChanged: true, prevAnswer: '', studentAnswer: 'B' }
const effectOf = ({ bad, recorded }: { bad?: boolean; recorded?: boolean }) =>
  bad ? 'bad' : recorded ? 'reload' : 'none'

test.each<[RescanResult, RegExp, string]>([
  [{ failed: true }, /^这次没能从图上读出内容/, 'bad'],
  [{ failed: true, notes: ['太糊'] }, /^太糊$/, 'bad'],
  [{ reanalysis: { failed: true } }, /^图上仍是「空白」，与原来的识别一致；重新判分这次没拿到结论/, 'reload'],
  [{ reanalysis: raised }, /；原判「做错」与作答矛盾，已补判一次：结论更正为「做对」。$/, 'reload'],
  [{ reanalysis: same }, /；已补判一次，结论没变（仍是「部分对」）。$/, 'reload'],
  [
    { reanalysis: { blocked: true }, notes: ['是 B'] },
    /^重新读了一遍.*没有改动档案。模型的说明：是 B 如果你确信/,
    'none',
  ],
  [{ ...reread, via: 'segment' }, /^已按单题裁图重新识别：「空白」→「B」。$/, 'reload'],
  [{ ...reread, via: 'bbox', reanalysis: raised }, /^已按题目位置框.*」；结论 做错 → 做对。$/, 'reload'],
  [{ ...reread, reanalysis: { blocked: true } }, /^已按整页图.*；这题 AI 认为你做对了.*请让家长确认。$/, 'reload'],
  [{ ...reread, reanalysis: { failed: true } }, /；重新判分这次没拿到结论，结论仍是原来的。$/, 'reload'],
  [{ ...reread, adoptedFrom: 'segment_review', reanalysis: same }, /^这次模型没读出新的答案.*；结论没变/, 'reload'],
  [{ ...reread, reanalysisError: '超时' }, /；作答已更正，但重判失败（超时）/, 'reload'],
])('a re-read that answers %j', (result, text, effect) => {
  const report = rescanReport(result)
  expect([report.text, effectOf(report)]).toEqual([expect.stringMatching(text), effect])
})

test.each<[ReanalyzeResult, RegExp, string]>([
  [{ blocked: true, aiOutcome: 'correct' }, /^AI 这次认为这题你做对了。/, 'bad'],
  [{ blocked: true, aiOutcome: 'unknown' }, /^AI 这次认为这题判不出对错。/, 'bad'],
  [{ failed: true }, /^这次没分析出结论/, 'bad'],
  [{ ...raised, errorCount: 2, reqCount: 1 }, /^已重新分析：做错 → 做对，错因 2 条，课标 1 条。$/, 'reload'],
  [{ ...same, errorCount: 2, reqCount: 1 }, /^已重新分析，结论没变（仍是「部分对」）；课标 1 条。$/, 'reload'],
])('a re-analysis that answers %j', (result, text, effect) => {
  const report = reanalyzeReport(result)
  expect([report.text, effectOf(report)]).toEqual([expect.stringMatching(text), effect])
})
