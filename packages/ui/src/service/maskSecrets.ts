// `apiKey` and its like, but not the `keyPoints` of a question.
const SECRET_NAME = /password|token|secret|accesskey|keys?$/i
const MASK = '"***"'

/**
 * The first `limit` characters of a JSON text, with the value of every member masked whose name speaks of a password,
 * token, key or secret. Works on the text itself, so that a large body costs no more than its beginning.
 */
export function maskSecrets(text: string, limit: number): string {
  let masked = ''
  let copied = 0
  let at = text.indexOf('"')
  while (at !== -1 && masked.length + at - copied <= limit) {
    const end = endOfString(text, at, at + limit)
    const value = afterColon(text, end)
    if (value !== -1 && SECRET_NAME.test(nameOf(text.slice(at, end)))) {
      masked += text.slice(copied, value) + MASK
      copied = endOfValue(text, value)
      at = text.indexOf('"', copied)
    } else {
      at = text.indexOf('"', end)
    }
  }
  // One character more than the limit tells that something was cut.
  masked += text.slice(copied, copied + Math.max(0, limit + 1 - masked.length))
  return masked.length > limit ? `${masked.slice(0, limit)}…` : masked
}

/** The position behind the closing quote of the string that opens at `start`; looks no further than `until`. */
function endOfString(text: string, start: number, until = text.length): number {
  let quote = text.indexOf('"', start + 1)
  for (; quote !== -1 && quote < until; quote = text.indexOf('"', quote + 1)) {
    let slashes = quote
    while (text[slashes - 1] === '\\') slashes -= 1
    if ((quote - slashes) % 2 === 0) return quote + 1
  }
  return text.length
}

/** Where the value begins when a colon follows, so that the string before it was a name; otherwise -1. */
function afterColon(text: string, from: number): number {
  const colon = skipBlank(text, from)
  return text[colon] === ':' ? skipBlank(text, colon + 1) : -1
}

function skipBlank(text: string, from: number): number {
  let at = from
  while (at < text.length && text.charCodeAt(at) <= 32) at += 1
  return at
}

function nameOf(quoted: string): string {
  const plain = quoted.slice(1, -1)
  if (!plain.includes('\\')) return plain
  try {
    return JSON.parse(quoted)
  } catch {
    return plain
  }
}

function endOfValue(text: string, start: number): number {
  let depth = 0
  let at = start
  do {
    const sign = text[at]
    if (sign === '"') {
      at = endOfString(text, at)
    } else if (sign === '{' || sign === '[') {
      depth += 1
      at += 1
    } else if (sign === '}' || sign === ']') {
      depth -= 1
      at += 1
    } else {
      at += 1
      while (at < text.length && !'"{}[],'.includes(text[at])) at += 1
      if (depth > 0 && text[at] === ',') at += 1
    }
  } while (depth > 0 && at < text.length)
  return at
}
