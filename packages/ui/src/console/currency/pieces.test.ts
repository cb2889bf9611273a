import { expect, test } from 'vitest'
import { REPLY_LOST_TEXT } from '#kit/data/errorText.ts'
import { ApiError } from '#service/apiError.ts'
import { LEFT_TO_FRAME } from './pieces.tsx'

test.each([
  [new TypeError('Failed to fetch'), REPLY_LOST_TEXT],
  [new ApiError(400, { message: '价格不能为负' }), '价格不能为负'],
])('what the frame is left to tell of %s is Chinese', async (failure, told) => {
  await expect(LEFT_TO_FRAME.onFailed(failure)).rejects.toThrow(told)
})
