export const DEFAULT_WAIT_MS = 30_000

function spanText(seconds: number): string {
  const whole = Math.max(0, seconds)
  if (whole < 60) return `${whole} 秒`
  const rest = whole % 60
  return rest ? `${Math.floor(whole / 60)} 分 ${rest} 秒` : `${whole / 60} 分钟`
}

export const expectedWait = (ms = DEFAULT_WAIT_MS): string => `约 ${spanText(Math.round(ms / 1000))}`

export const elapsedTime = (seconds: number): string => spanText(Math.floor(seconds))

/** What stands below a wait for the AI: who works, how long it may take, how long it has taken. */
export function waitInfo(busy: string, seconds: number, { model = '', maxWaitMs = DEFAULT_WAIT_MS } = {}): string {
  const late = seconds >= maxWaitMs / 1000 ? '（AI 深度思考中,请继续耐心等待）' : ''
  const who = model ? `使用模型: ${model}` : busy
  return `${who} · ⏱ ${expectedWait(maxWaitMs)} · 已用 ${elapsedTime(seconds)}${late}`
}
