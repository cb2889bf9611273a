/*
 * Turns recorded API traffic into lines a person can read. practiceTraffic narrows the records and
 * splits them by direction, then requestLines and responseLines make one line from each record
 * they are given. Both send their text through readableText, which outlines JSON and strips markup
 * from the rest.
 */
import { TAG, unescapeHtml } from '#domain/texts.ts'
import type { ApiTrafficRecord } from '#service/trafficLog.ts'

const NEXT_QUESTION = '/practice/next'
const ATTEMPTS = '/attempts'

export interface LogLine {
  seq: number
  at: string
  tag: string
  text: string
}

const isNextQuestion = ({ path }: ApiTrafficRecord): boolean => path.includes(NEXT_QUESTION)

/** What concerns the making of questions and the analysis of answers, by direction. */
export function practiceTraffic(records: readonly ApiTrafficRecord[]) {
  const relevant = records.filter((record) => isNextQuestion(record) || record.path.includes(ATTEMPTS))
  return {
    requests: relevant.filter(({ kind }) => kind === 'request'),
    responses: relevant.filter(({ kind }) => kind === 'response'),
  }
}

function parseBody(body = ''): Record<string, unknown> | null {
  try {
    // A missing body becomes an empty string, on which JSON.parse throws, so it ends as null like
    // malformed JSON. Arrays pass the object check too, and readableText relies on that.
    const parsed: unknown = JSON.parse(body)
    return parsed && typeof parsed === 'object' ? (parsed as Record<string, unknown>) : null
  } catch {
    return null
  }
}

/** The question that a response brought, when it brought one. */
export function questionIdOf(response: ApiTrafficRecord): string | null {
  const id = isNextQuestion(response) ? parseBody(response.body)?._id : null
  return typeof id === 'string' && id ? id : null
}

/** `prompts` holds, by the number of the response, what the AI was really told. */
export function requestLines(
  requests: readonly ApiTrafficRecord[],
  responses: readonly ApiTrafficRecord[],
  prompts: Readonly<Record<number, string>>,
  topic: string,
): LogLine[] {
  return requests.map((request) => {
    // Request and reply are paired by order alone: the first listed question response with a
    // higher number. While there is none, the prompt part is left out.
    const answer = responses.find((response) => response.seq > request.seq && isNextQuestion(response))
    const text = isNextQuestion(request)
      ? questionRequestText(request.path, topic, answer && prompts[answer.seq])
      : request.path.includes(ATTEMPTS)
        ? attemptText(request.body)
        : (request.body ?? '')
    return { seq: request.seq, at: request.at, tag: '系统', text: readableText(text) }
  })
}

export const responseLines = (responses: readonly ApiTrafficRecord[]): LogLine[] =>
  responses.map((response) => ({
    seq: response.seq,
    at: response.at,
    tag: isNextQuestion(response) ? 'AI 出题' : 'AI 分析',
    text: readableText(response.body ?? ''),
  }))

function questionRequestText(path: string, topic: string, prompt?: string): string {
  // Without a question mark indexOf gives -1, so the whole path is parsed as a query, in which no
  // masteryScore is found.
  const mastery = new URLSearchParams(path.slice(path.indexOf('?') + 1)).get('masteryScore')
  return [
    '请求 AI 出题(自动)',
    topic && `考点: ${topic}`,
    mastery && `掌握度: ${mastery}/100`,
    ...(prompt ? ['── 实际发送给 AI 的 prompt ──', prompt] : []),
  ]
    .filter(Boolean)
    .join('\n')
}

function attemptText(body = ''): string {
  const attempt = parseBody(body)
  // A field missing from the attempt gives false and is filtered out below; a body that can't be
  // parsed is shown whole.
  const lines = attempt
    ? [
        ...Object.entries({ answer: '答案', reasoning: '思路', verification: '验算' }).map(
          ([field, label]) => field in attempt && `${label}: ${String(attempt[field] ?? '').slice(0, 80)}`,
        ),
        attempt.mode && `模式: ${attempt.mode}`,
      ]
    : [body]
  return ['提交作答,请求 AI 分析(自动)', ...lines.filter(Boolean)].join('\n')
}

/** JSON as an outline, anything else without its markup. */
export function readableText(text: string): string {
  if (/^\s*[{[]/.test(text)) {
    const parsed = parseBody(text)
    if (parsed) return outline(parsed, 0)
  }
  return markupToText(text)
}

function outline(value: unknown, level: number): string {
  const indent = '  '.repeat(level)
  if (!value || typeof value !== 'object') return indent + String(value)
  if (Array.isArray(value)) {
    if (!value.length) return `${indent}[]`
    // The item is outlined one level deeper and loses its first indent, whose place the dash
    // takes: at level 0, an item with a = 1 and b = 2 gives "- a: 1", then "  b: 2".
    return value.map((item) => `${indent}- ${outline(item, level + 1).slice(indent.length + 2)}`).join('\n')
  }
  const members = Object.entries(value)
  if (!members.length) return `${indent}{}`
  return members
    .map(([key, member]) =>
      member && typeof member === 'object'
        ? `${indent}${key}:\n${outline(member, level + 1)}`
        : `${indent}${key}: ${markupToText(typeof member === 'string' ? member : JSON.stringify(member))}`,
    )
    .join('\n')
}

function markupToText(markup: string): string {
  // Closing block tags must become line breaks, and closing cells separators, before TAG removes
  // what is left.
  const text = markup
    .replace(/<\/(?:p|div|li|h[1-6]|ol|ul|tr|table)\s*>/gi, '\n')
    .replace(/<\/t[dh]\s*>/gi, ' | ')
    .replace(TAG, '')
  // Entities are decoded after the tags are gone, so an escaped less-than sign stays text.
  return unescapeHtml(text)
    .split('\n')
    .map((line) => line.trim())
    .filter(Boolean)
    .join('\n')
}
