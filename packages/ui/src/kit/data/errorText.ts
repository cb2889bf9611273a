import { ApiError } from '#service/apiError.ts'

/** How browsers word a request that never reached the server. */
export const NETWORK_FAILURE_PATTERN =
  /failed to fetch|networkerror|load failed|fetch failed|abort|network request failed|timed?\s?-?out/i

/** How the backend words that a day's time or spending has reached what a parent allows. */
export const DAILY_LIMIT_PATTERN = /每日学习时长已达上限|今日学习消费已达上限/

/** How browsers and the bundler word that a file of an older build is gone. */
export const STALE_BUILD_PATTERN =
  /Failed to fetch dynamically imported module|error loading dynamically imported module|Importing a module script failed|ChunkLoadError|Unable to preload CSS/i

/** The text of whatever was thrown. */
export const messageOf = (thrown: unknown): string =>
  String((thrown as { message?: unknown } | null | undefined)?.message || (thrown ?? ''))

export const isOfOlderBuild = (thrown: unknown): boolean => STALE_BUILD_PATTERN.test(messageOf(thrown))

/** What a failure says for itself, or the fallback when it says nothing. */
export function failureMessage(failure: unknown, fallback: string): string {
  return (failure instanceof Error && failure.message) || fallback
}

/** Browsers word a lost connection in English, and gateways by number alone. */
export function inPlainWords(message: string): string {
  if (NETWORK_FAILURE_PATTERN.test(message)) return '连接不上服务器,请检查网络后重试'
  return /^HTTP \d+$/.test(message) ? `服务暂时不可用,请稍后重试(${message})` : message
}

/** Thrown in place of a request that changes something, so that nobody takes it for one without a reply. */
export class NotSentError extends Error {}

/** Somebody has answered in words of their own: these stand, even where they speak of a timeout. */
const isRefusal = (failure: unknown): boolean =>
  failure instanceof NotSentError ||
  (failure instanceof ApiError && failure.status > 0 && !/^HTTP \d+$/.test(failure.message))

/** What went wrong, as the user reads it. */
export function errorText(failure: unknown, fallback = '请稍后再试'): string {
  const message = failureMessage(failure, fallback)
  return isRefusal(failure) ? message : inPlainWords(message)
}

/** No word came from the backend itself, so a request that changes something may or may not have arrived. */
export function isReplyLost(failure: unknown): boolean {
  if (isRefusal(failure)) return false
  const message = failureMessage(failure, '')
  return NETWORK_FAILURE_PATTERN.test(message) || /^(HTTP 50[24]|network error)$/.test(message)
}

export const REPLY_LOST_TEXT = '没有收到服务器的答复,这次操作可能已经生效;请检查网络,确认后再重试'

/** `errorText` for a request that changes something. */
export const writeErrorText = (failure: unknown, fallback?: string): string =>
  isReplyLost(failure) ? REPLY_LOST_TEXT : errorText(failure, fallback)
