import { writeErrorText } from '#kit/data/errorText.ts'
import { ApiError } from '#service/apiError.ts'

/** Why a paid request failed, and whether another try can help: the backend's word, else the page's list of codes. */
export function classifyFailure(error: unknown, fallback: string, hopelessCodes: readonly string[]) {
  const { code = '', retryable = !hopelessCodes.includes(code) } = error instanceof ApiError ? error : {}
  return { message: writeErrorText(error, fallback).trim() || fallback, code: code || 'UNKNOWN', retryable }
}
