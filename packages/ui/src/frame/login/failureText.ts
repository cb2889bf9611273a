import { errorText, writeErrorText } from '#kit/data/errorText.ts'

const UNNAMED = '操作失败,请稍后重试'

export const failureText = (failure: unknown, fallback = UNNAMED): string => errorText(failure, fallback)

/** For what can't be undone: after a lost reply the code may be on its way, the account may exist. */
export const writeFailureText = (failure: unknown): string => writeErrorText(failure, UNNAMED)
