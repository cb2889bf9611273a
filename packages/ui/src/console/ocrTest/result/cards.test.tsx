// @vitest-environment jsdom
import { render, screen } from '@testing-library/react'
import { userEvent } from '@testing-library/user-event'
import { expect, test, vi } from 'vitest'
import type { OcrReading, OcrTestResult } from '#service/api/ocrTestApi.ts'
import { OcrParallelResultCard } from './OcrParallelResultCard.tsx'
import { OcrResultCard } from './OcrResultCard.tsx'

const RUN = { docKind: 'exam', ok: true, model: 'm' } as const
const text = () => document.body.textContent

function show(result: Partial<OcrTestResult>) {
  render(<OcrResultCard result={{ ...RUN, form: 'whole', ...result }} imageDataUrl="data:," />)
  return userEvent.setup()
}

test.each([
  ['text', '（空）'],
  ['block', '没有解析出区块'],
  ['option', '没有解析出题目'],
  ['grade', '没有解析出判题结果'],
  ['handwrite', '没有解析出作答'],
  ['reading', '没有解析出阅读理解'],
])('a failed run of %s shows its empty section', (form, empty) => {
  show({ form, ok: false })
  screen.getByText(empty)
})

test('marks: the copy holds all of them whatever the filter, and a refusal shows until the next copy', async () => {
  const gradeMarks = ['wrong', 'correct', 'partial', 'unknown', 'unknown'].map((outcome, at) => ({
    questionNo: String(at + 1),
    mark: outcome === 'unknown' ? 'none' : 'tick',
    markRaw: '',
    outcome,
  }))
  const user = show({ gradeMarks, questions: [] })
  expect(text()).toContain('0判对0判错0半对2无判改60%判改覆盖')
  expect(text()).not.toContain('没有解析出')
  expect(screen.getByText('60%').dataset.colour).toBe('green')
  await user.click(screen.getByText('判错 1'))
  expect(document.querySelectorAll('[data-ocr-grade]')).toHaveLength(1)

  vi.spyOn(navigator.clipboard, 'writeText').mockRejectedValueOnce(new Error('denied'))
  await user.click(screen.getByText('复制判题表'))
  await screen.findByText('复制失败（浏览器拒绝访问剪贴板）')
  await user.click(screen.getByText('复制判题表'))
  expect((await navigator.clipboard.readText()).split('\n')).toHaveLength(6)
  expect(text()).not.toContain('复制失败')
})

test('passages: an absent verdict is not "no verdict", and a complete one that is cut is not whole', async () => {
  const passage = { kind: 'cloze', text: ' ', chars: 9, questionNos: ['4', '5'], questions: [], evidence: [] }
  const plain = { ...passage, truncation: 'none', headClip: false, tailClip: false, confidence: 'high' }
  const readings: OcrReading[] = [
    { ...plain, index: 0 },
    { ...plain, index: 1, complete: null },
    { ...plain, index: 2, complete: true, truncation: 'head', headClip: true, evidence: ['甲', '乙'] },
  ]
  const user = show({ readings, pageEdge: { top: 'clean', bottom: 'unknown' } })
  expect(text()).toMatch(/上边缘完整下边缘判不了.*3篇数0完整1上文缺0下文缺1判不了全部 3不完整 0/)
  expect(screen.getAllByText('未下结论')).toHaveLength(1)
  await user.click(screen.getByText('上文缺 1'))
  expect(text()).toMatch(/判不了 1P3完形填空上文被截断.*（这篇文章的正文不在图内）$/)
  await user.click(screen.getByText('复制结果表'))
  expect((await navigator.clipboard.readText()).split('\n')[3]).toBe(
    '3\t完形填空\t4/5\t9\t0\t上文被截断\t是\t\t高\t甲；乙',
  )
})

test.each([
  [1.025, false],
  [2.5, true],
])('parallel at a speed-up of %d: each tile opens a fresh card', async (speedup, isTold) => {
  const items = [
    { ...RUN, form: 'block', raw: 'abc' },
    { ...RUN, form: 'stem', raw: 'de', ok: false, warnings: ['太长'], passages: [{ text: '文', questionNos: [] }] },
  ]
  const timings = { wallMs: 40000, sumMs: 41000, speedup }
  render(<OcrParallelResultCard result={{ ...RUN, form: 'parallel', items, timings }} imageDataUrl="data:," />)
  expect(text()).toContain(`1/2 项失败试卷墙钟 40.0s串行累计 41.0s${isTold ? '提速 2.50×' : ''}m识别区块—完成`)
  await userEvent.click(screen.getByText('查看原始输出（3 字符）'))
  await userEvent.click(screen.getByText('1 条提示'))
  expect(text()).toMatch(/没有解析出题目共用文章 1 篇.*P01 字题号 —页 — → —文查看原始输出（2 字符）$/)
})
