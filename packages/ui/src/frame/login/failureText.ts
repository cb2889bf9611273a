import { errorText } from '#kit/data/errorText.ts'

export const failureText = (failure: unknown, fallback = '操作失败,请稍后重试'): string => errorText(failure, fallback)
