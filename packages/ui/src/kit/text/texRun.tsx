import type { ReactElement, ReactNode } from 'react'
import { ROLES, type Role } from './texTables.ts'

export type TexNode = ReactElement<{ [name: string]: unknown }>

const PIECES = /[A-Za-z]+|\s+|\d+(?:,\d{3}(?!\d))*(?:\.\d+)?|./gsu
const WORD = /[\p{L}\p{N}%°℃]/u
/** Typed marks for which books have a better one. */
const PRINTED: ReadonlyMap<string, string> = new Map([
  ['-', '−'],
  ["'", '′'],
  ['*', '∗'],
])

/** How a piece behaves after another. An operator with nothing on its left is a sign and stands close to its number. */
export function roleAfter(before: Role | undefined, piece: string): Role {
  const role = /^[A-Za-z]/.test(piece) ? 'letter' : (ROLES.get(piece) ?? 'plain')
  const opens = before === undefined || before === 'bin' || before === 'rel' || before === 'open' || before === 'punct'
  return role === 'bin' && opens ? 'plain' : role
}

/**
 * Ordinary characters as a typesetter would set them: letters slanted, room around operators and relations. `before` is
 * the role of what stands in front; the answer names that of the last character.
 */
export function texRun(key: string, text: string, before?: Role): { node: TexNode; role?: Role } {
  const parts: ReactNode[] = []
  let plain = ''
  let role = before
  let end = 0
  const add = (element: ReactElement) => {
    if (plain) parts.push(plain)
    plain = ''
    parts.push(element)
  }

  for (const [piece] of text.matchAll(PIECES)) {
    const start = end
    end += piece.length
    if (/^\s/.test(piece)) {
      // Blanks tell words apart; around anything else the marks bring their own room.
      if (WORD.test(text[start - 1] ?? '') && WORD.test(text[end] ?? '')) plain += ' '
      else
        add(
          <span key={start} data-math="gap">
            {piece}
          </span>,
        )
      continue
    }
    const own = roleAfter(role, piece)
    const printed = PRINTED.get(piece)
    if (own === 'letter') add(<i key={start}>{piece}</i>)
    else if (own === 'plain' && !printed) plain += piece
    else {
      add(
        <span key={start} data-math={own} data-close={role === 'name' || undefined}>
          {printed ? <span data-printed={printed}>{piece}</span> : piece}
        </span>,
      )
    }
    role = own
  }
  if (plain) parts.push(plain)
  return { node: <span key={key}>{parts.length === 1 ? parts[0] : parts}</span>, role }
}
