import { expect, test } from 'vitest'
import { ApiError } from '#service/apiError.ts'
import { classifyQuestionFailure } from './practiceBlock.ts'

const refusal = (code: string, message = '', details?: object) => new ApiError(409, { code, message, details })

test.each([
  [
    refusal('CREDITS_INSUFFICIENT', '', { balance: -3 }),
    'balance',
    '积分余额为负(-3),已暂停发起新的 AI 任务。请家长在「家长端-积分」页充值后即可继续学习。',
  ],
  [new Error('积分余额为负，请充值'), 'balance', '积分余额为负，请充值'],
  [refusal('X', '八年级：每日学习时长已达上限'), 'study_time', '八年级：每日学习时长已达上限'],
  [refusal('X', '今日学习消费已达上限'), 'spend', '今日学习消费已达上限'],
  [refusal('GEN_ANCHOR_REQUIRED', '请换一种方式'), 'anchor_required', '请换一种方式'],
  [
    refusal('REMEDIATION_DAY_LOCKED'),
    'remediation_locked',
    '这张卷是今天上传的，或者这道题今天已经练过一次了 —— 明天再来练。',
  ],
])('%s blocks the practice as %s', (error, kind, text) => {
  expect(classifyQuestionFailure(error)).toMatchObject({ block: { kind, text } })
})

test('a grade that does not fit leads back, anything else is a failure with its reason', () => {
  expect(classifyQuestionFailure(refusal('X', '不适合你的年级'))).toEqual({ otherGrade: '不适合你的年级' })
  expect(classifyQuestionFailure(new Error('超时'))).toEqual({ reason: '超时' })
  expect(classifyQuestionFailure(undefined)).toEqual({ reason: '' })
})

test('the next variant is made of what the refusal names, else of what the page knows', () => {
  const known = { rowId: 'row', paperId: 'paper' }
  expect(classifyQuestionFailure(refusal('REMEDIATION_ALREADY_PRACTICED', 'x', { paperId: 7 }), known)).toMatchObject({
    block: { next: { rowId: 'row', paperId: '7', questionId: '' } },
  })
})
