import { fnv1aHex } from '#domain/hash.ts'
import { CLIENT_TYPE, CLIENT_VERSION } from '#service/identity.ts'

/** A failure that the user met. */
export interface IncidentInput {
  source: 'error' | 'promise' | 'resource' | 'blank' | 'native' | 'render'
  message: string
  /** The stack, or the address of the resource that failed. */
  stack?: string
  componentStack?: string
  route?: string
  extra?: Record<string, unknown>
}

export interface ShownIncident {
  incident: IncidentInput
  fingerprint: string
  /** How often it happened within a short time. */
  count: number
}

/** The longest text that the backend takes as feedback. */
const LONGEST_REPORT = 1000

export const currentRoute = (): string => globalThis.location?.hash || globalThis.location?.pathname || '(未知)'

/** What differs between two occurrences of one fault: ids and numbers. */
const normalized = (text: string): string =>
  text
    .replace(/[\da-f]{8}(?:-[\da-f]{4}){3}-[\da-f]{12}/gi, '<uuid>')
    .replace(/\b[\da-f]{16,}\b/gi, '<id>')
    .replace(/\d+/g, '<n>')
    .replace(/\s+/g, ' ')
    .trim()

/** The same for every occurrence of one fault. */
export const incidentFingerprint = ({ source, message }: IncidentInput): string =>
  fnv1aHex(source || 'unknown') + fnv1aHex(normalized(message)).slice(0, 4)

const cut = (text: string, length: number): string => (text.length > length ? `${text.slice(0, length - 1)}…` : text)
const squeeze = (text: string, length: number): string => cut(text.replace(/\s+/g, ' ').trim(), length)

function topFrame(stack: string | undefined): string {
  if (!stack) return '(无堆栈)'
  const frame = stack
    .split('\n')
    .map((line) => line.trim())
    .find((line) => line.length > 4 && !/^Error\b/.test(line))
  return frame?.slice(0, 120) ?? '(无有效帧)'
}

/** The report that operators read. What is most telling comes first, since the text has to stay short. */
export function buildIncidentReport(incident: IncidentInput, fingerprint: string, trail: string[]): string {
  const { source, message, stack, componentStack, route, extra } = incident
  const head = `[自动上报·客户端异常]\n指纹 ${fingerprint} | ${source} | v${CLIENT_VERSION} | ${CLIENT_TYPE}`
  const facts = Object.entries(extra ?? {}).map(([name, value]) => `${name}=${value}`)
  const steps = trail.slice(0, 8).map((line) => squeeze(line, 60))
  const sections = [
    `位置 ${squeeze(route || currentRoute(), 80)} / ${squeeze(topFrame(stack || componentStack), 80)}`,
    stack && `堆栈 ${squeeze(stack, 600)}`,
    facts.length > 0 && `补充 ${squeeze(facts.join(' '), 200)}`,
    steps.length > 0 && `崩前 ${steps.join(' ／ ')}`,
  ].filter((section): section is string => Boolean(section))

  const budget = LONGEST_REPORT - head.length - sections.length - 1
  const error = cut(`错误 ${squeeze(message || '(无错误信息)', 300)}`, Math.max(120, Math.floor(budget / 2)))
  const lines = [head, error]
  let room = budget - error.length - 1
  for (const section of sections) {
    if (room <= 0) break
    lines.push(section.length <= room ? section : `${section.slice(0, room - 1)}…`)
    room = section.length <= room ? room - section.length - 1 : 0
  }
  return lines.join('\n')
}

/** Everything known about an incident, for users who want to pass it on. */
export function incidentDetails(incident: IncidentInput, fingerprint: string, trail: string[]): string {
  const { source, message, stack, componentStack, route = '-' } = incident
  return [
    `指纹 ${fingerprint}`,
    `路由 ${route}`,
    `来源 ${source}`,
    `错误 ${message}`,
    stack && `堆栈\n${stack.slice(0, 1500)}`,
    componentStack && `组件栈\n${componentStack.slice(0, 800)}`,
    trail.length > 0 && `崩前最近动作\n${trail.join('\n')}`,
  ]
    .filter(Boolean)
    .join('\n')
}
