import { createElement, type ReactNode } from 'react'
import { findBareTexCommand, findDelimited } from './mathText.ts'
import { splitAligned } from './texGrid.tsx'
import { TexParser } from './texParser.tsx'
import './tex.css'

/** The display nodes of a text known to be TeX; the caller's element carries the class `md-math`. */
export function renderTex(tex: string | null | undefined, keyPrefix = 'tex'): ReactNode[] {
  const source = (tex ?? '')
    .replace(/(?<![ \t])[ \t]+(?=\\right(?![A-Za-z]))/g, '')
    .replace(/(\\left(?![A-Za-z]))[ \t]+/g, '$1')
  return new TexParser(source, keyPrefix).parse()
}

/** A formula on lines of its own. */
export function TexBlock({ tex, blockKey = 'tex' }: { tex: string; blockKey?: string }) {
  const rows = splitAligned(tex.trim())
  const row = (key: string, cells: ReactNode) => createElement('span', { key, className: 'md-tex-row' }, cells)
  const cell = (side: 'l' | 'r', nodes: ReactNode) =>
    createElement('span', { key: side, className: `md-tex-${side}` }, nodes)
  return createElement(
    'span',
    { className: 'md-tex-block', 'data-kind': rows ? 'aligned' : 'plain' },
    rows
      ? rows.map(([left, right], index) =>
          row(String(index), [cell('l', renderTex(left, `al${index}-l`)), cell('r', renderTex(right, `al${index}-r`))]),
        )
      : row('0', cell('r', renderTex(tex.trim(), `${blockKey}-p`))),
  )
}

/** Running text in which mathematics is mixed with prose; nothing for an empty text. */
export function renderMathText(text: string | null | undefined, keyPrefix = 'txt'): ReactNode[] | null {
  if (!text) return null
  const nodes: ReactNode[] = []
  const key = (kind: 'p' | 'b' | 'm') => `${keyPrefix}-${kind}${nodes.length}`
  const prose = (from: number, to: number) => {
    if (to > from) nodes.push(createElement('span', { key: key('p') }, text.slice(from, to)))
  }
  const math = (kind: 'b' | 'm', tex: string, display = false) => {
    const own = key(kind)
    nodes.push(
      createElement(
        'span',
        { key: own, className: 'md-math', 'data-display': display || undefined },
        renderTex(tex, own),
      ),
    )
  }
  const mixed = (from: number, to: number) => {
    const part = text.slice(from, to)
    const lastBracket = part.lastIndexOf(']')
    let done = 0
    for (
      let bare = findBareTexCommand(part, 0, lastBracket);
      bare;
      bare = findBareTexCommand(part, done, lastBracket)
    ) {
      prose(from + done, from + bare.start)
      math('b', part.slice(bare.start, bare.end))
      done = bare.end
    }
    prose(from + done, to)
  }

  let done = 0
  for (const formula of findDelimited(text)) {
    mixed(done, formula.start)
    done = formula.end
    if (formula.display && /^\s*\\begin\{aligned\}/.test(formula.body)) {
      const own = key('m')
      nodes.push(createElement(TexBlock, { key: own, tex: formula.body, blockKey: own }))
    } else math('m', formula.body, formula.display)
  }
  mixed(done, text.length)
  return nodes
}
