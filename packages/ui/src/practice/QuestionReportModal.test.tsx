// @vitest-environment jsdom
import { fireEvent, render, screen } from '@testing-library/react'
import { beforeEach, expect, test, vi } from 'vitest'
import { creditsApi } from '#service/api/creditsApi.ts'
import { questionReportsApi } from '#service/api/questionReportsApi.ts'
import { vocabularyApi } from '#service/api/vocabularyApi.ts'
import { QuestionReportModal, questionBrief } from './QuestionReportModal.tsx'

vi.mock('#kit/sound/playSound.ts', () => ({ playSound: vi.fn() }))

const order: string[] = []
const onClose = () => order.push('close')
const onSubmitted = () => order.push('submitted')

beforeEach(() => {
  order.length = 0
  vi.restoreAllMocks()
  vi.spyOn(creditsApi, 'feedbackPolicy').mockResolvedValue({ submitCost: 3, rewardMin: 0, rewardMax: 80 })
})

const press = (name: string) => fireEvent.click(screen.getByRole('button', { name }))
const describe = (text: string) => fireEvent.change(screen.getByRole('textbox'), { target: { value: text } })

test('a report is confirmed with its cost, and skips the question once the form has closed', async () => {
  const report = vi.spyOn(questionReportsApi, 'report').mockRejectedValueOnce(new Error('稍后再试'))
  render(<QuestionReportModal open questionId="q1" studentId="s1" onClose={onClose} onSubmitted={onSubmitted} />)
  await screen.findByText('提交将扣除 3 积分;若反馈的问题经核实确实存在,将获得 10 ~ 80 积分奖励。')
  describe('   ')
  expect(screen.getByRole('button', { name: '提交报错' })).toHaveProperty('disabled', true)
  press('答案错误')
  describe(' 答案应为 3 ')
  press('提交报错')
  press('确认提交')
  await screen.findByText('稍后再试')
  report.mockResolvedValueOnce({ duplicate: false, submitCharge: 3 })
  press('确认提交')
  await screen.findByText(/^已扣除 3 积分;/)
  expect(report).toHaveBeenLastCalledWith('q1', { studentId: 's1', type: 'answer', description: '答案应为 3' })
  press('继续下一题')
  expect(order).toEqual(['close', 'submitted'])
})

test('closing without a report only closes', () => {
  render(<QuestionReportModal open questionId="q1" studentId="s1" onClose={onClose} onSubmitted={onSubmitted} />)
  press('取消')
  expect(order).toEqual(['close'])
})

test('a word card costs nothing; a duplicate earns nothing', async () => {
  vi.spyOn(vocabularyApi, 'reportCard').mockResolvedValue({ duplicate: true })
  render(<QuestionReportModal open kind="vocab_card" vocabId="v1" studentId="s1" onClose={onClose} />)
  describe('释义不对')
  press('提交报错')
  expect(screen.getByText(/^本次提交不扣除积分。/)).toBeTruthy()
  press('确认提交')
  await screen.findByText('该词条已存在未处理的报错记录,无需重复提交。')
  expect(screen.queryByText(/积分奖励/)).toBeNull()
})

test('a brief is the beginning of the text without its markup', () => {
  expect(questionBrief('<p>若 a < b，</p>\n<p>则 <b>a − b</b></p>')).toBe('若 a < b， 则 a − b')
  expect(questionBrief('字'.repeat(90))).toHaveLength(80)
})
