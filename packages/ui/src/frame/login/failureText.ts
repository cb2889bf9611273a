import { errorText } from '#kit/errorText.ts'
import { NETWORK_FAILURE_PATTERN } from '#kit/StateBoxes.tsx'

/** What went wrong, in words that help: browsers word a lost connection in English, and gateways by number alone. */
export function failureText(failure: unknown, fallback = '操作失败,请稍后重试'): string {
  const text = errorText(failure, fallback)
  if (NETWORK_FAILURE_PATTERN.test(text)) return '连接不上服务器,请检查网络后重试'
  return /^HTTP \d+$/.test(text) ? `服务暂时不可用,请稍后重试(${text})` : text
}
