import { entryOf } from '#domain/lookup.ts'
import { chemistryToTex } from './chemistry.ts'
import type { TexNode } from './texRun.tsx'
import {
  ACCENTS,
  DOUBLE_STRUCK,
  FUNCTION_NAMES,
  LIMIT_NAMES,
  LONG_SIGNS,
  type Role,
  SILENT_COMMANDS,
} from './texTables.ts'

interface Reader {
  i: number
  readonly src: string
  key: () => string
  arg: () => TexNode | null
  rawArg: () => string
  option: () => string | null
  nested: (source: string) => TexNode
  setRole: (role: Role) => void
}

/** The commands of school formulas beyond fractions, roots and symbols; null for any other name. */
export function schoolCommand(reader: Reader, name: string, before: Role | undefined): TexNode | null {
  const limits = LIMIT_NAMES.has(name)
  if (limits || FUNCTION_NAMES.has(name)) {
    const key = reader.key()
    reader.setRole('name')
    return (
      <span
        key={key}
        className="md-op"
        data-math="name"
        data-scripts={limits ? 'under' : 'name'}
        data-lead={before === 'plain' || before === 'letter' || undefined}
      >
        {name}
      </span>
    )
  }
  if (ACCENTS.has(name)) return accent(reader, name)
  if (name === 'overset' || name === 'stackrel' || name === 'underset') {
    const mark = reader.rawArg()
    // An arc over its two end points is written as a stacked sign.
    if (mark.trim() === '\\frown') return accent(reader, 'overparen')
    const markNode = reader.nested(mark)
    return stack(reader.key(), reader.arg(), name === 'underset' ? { below: markNode } : { above: markNode })
  }
  const sign = entryOf(LONG_SIGNS, name)
  if (sign) {
    const below = reader.option()
    const belowNode = below ? reader.nested(below) : null
    const above = reader.arg()
    const key = reader.key()
    reader.setRole('rel')
    const line = (
      <span className="md-op md-long" data-sign={sign}>
        {sign}
      </span>
    )
    return stack(key, line, { above, below: belowNode })
  }
  if (name === 'mathbb') {
    const letters = reader.rawArg()
    return <span key={reader.key()}>{entryOf(DOUBLE_STRUCK, letters.trim()) ?? letters}</span>
  }
  if (name === 'boldsymbol' || name === 'bm') return <b key={reader.key()}>{reader.arg()}</b>
  if (name === 'ce') return reader.nested(chemistryToTex(reader.rawArg()))
  if (name === 'hspace')
    return <span key={reader.key()} className="md-space" style={{ width: lengthOf(reader.rawArg()) }} />
  if (name === 'textcircled') {
    const text = reader.rawArg()
    const number = Number(text)
    return (
      <span key={reader.key()}>
        {Number.isInteger(number) && number >= 1 && number <= 20 ? String.fromCharCode(0x245f + number) : `(${text})`}
      </span>
    )
  }
  if (SILENT_COMMANDS.has(name)) return <span key={reader.key()} />
  return null
}

/** A length such as 2cm, mostly that of a gap to fill in. */
function lengthOf(text: string): string {
  const [, length] = /^\s*((?:\d+(?:\.\d+)?|\.\d+)\s*(?:cm|mm|pt|em|ex))\s*$/.exec(text) ?? []
  return length ? `min(${length.replace(/\s/g, '')}, 10em)` : '1em'
}

function accent(reader: Reader, name: string): TexNode {
  const start = reader.i
  const body = reader.arg()
  // Over small letters the mark comes down.
  const low = /^[\s{]*[acegm-suvwxyzı]+[\s}]*$/.test(reader.src.slice(start, reader.i)) || undefined
  return (
    <span
      key={reader.key()}
      className="md-accent"
      data-accent={name}
      data-low={low}
      data-tall={body?.props['data-tall']}
    >
      {body}
    </span>
  )
}

function stack(key: string, base: TexNode | null, marks: { above?: TexNode | null; below?: TexNode | null }): TexNode {
  return (
    <span key={key} className="md-stack">
      {marks.above && <span className="md-stack-above">{marks.above}</span>}
      {base}
      {marks.below && <span className="md-stack-below">{marks.below}</span>}
    </span>
  )
}
