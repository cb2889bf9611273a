import { expect, test } from 'vitest'
import { correctedAnalysis } from './errorCorrection.ts'

const now = new Date('2026-03-02T08:00:00Z')

test('a correction names the new cause, keeps two others, and remembers what was said before', () => {
  const previous = {
    hasError: true,
    primaryErrorType: '审题错误',
    errorTypes: ['审题错误', '计算错误', '公式误用', '概念混淆'],
    detail: '漏了条件',
  }
  const corrected = correctedAnalysis(previous, '计算错误', now)
  expect(corrected).toEqual({
    hasError: true,
    errorType: '计算错误',
    primaryErrorType: '计算错误',
    errorTypes: ['审题错误', '公式误用'],
    detail: '漏了条件',
    arbitrated: { from: '审题错误', to: '计算错误', by: 'student', at: '2026-03-02T08:00:00.000Z' },
  })
  expect(correctedAnalysis(corrected, '思路空白', now).arbitrated?.from).toBe('计算错误')
})
