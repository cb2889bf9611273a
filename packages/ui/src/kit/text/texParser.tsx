import { entryOf } from '#domain/lookup.ts'
import { scanBraceGroup } from './mathText.ts'
import { type Environments, readRows, scanEnvironments } from './texGrid.tsx'
import { roleAfter, type TexNode, texRun } from './texRun.tsx'
import { schoolCommand } from './texSchool.tsx'
import {
  type Role,
  SCHOOL_SYMBOLS,
  TEX_ESCAPES,
  TEX_FRACTIONS,
  TEX_GRIDS,
  TEX_SYMBOLS,
  TEX_TEXT_COMMANDS,
} from './texTables.ts'

/** Nesting beyond what any formula needs is shown as its source; laying it out would hold the page. */
const DEEPEST = 12

const SPECIAL = /[\\{^_]/g
const SPECIAL_IN_CELL = /[\\{^_&]/g
const COMMAND_NAME = /[A-Za-z]+/y
const HOLDS_FORMULA = /(?<!\\)[\^_]|\\[A-Za-z]/

/** What stands higher than a line; delimiters around it grow, and scripts beside it start at its corners. */
const isTall = (node: TexNode | null | undefined) => Boolean(node?.props['data-tall'])

const carriesScripts = ({ props }: TexNode) =>
  props.className !== 'md-scripted' && Boolean(props['data-scripts'] || props['data-tall'])

export class TexParser {
  i = 0
  seq = 0
  readonly src: string
  readonly keyBase: string
  private depth: number
  private role: Role | undefined
  private lastBracket: number | undefined
  private environments: Environments | undefined

  constructor(src: string, keyBase: string, depth = 0) {
    this.src = src
    this.keyBase = keyBase
    this.depth = depth
  }

  key(): string {
    return `${this.keyBase}-t${this.seq++}`
  }

  /** The nodes up to the end of the text; in a table, up to the end of the cell. */
  parse(inCell = false): TexNode[] {
    const nodes: TexNode[] = []
    const openFences: number[] = []
    let lastTall = -1
    const add = (node: TexNode) => {
      if (isTall(node)) lastTall = nodes.length
      nodes.push(node)
    }

    const special = inCell ? SPECIAL_IN_CELL : SPECIAL
    this.role = undefined
    while (this.i < this.src.length) {
      special.lastIndex = this.i
      const at = special.exec(this.src)?.index ?? this.src.length
      const text = this.src.slice(this.i, at)
      const mark = this.src[at]
      const script = mark === '^' || mark === '_'
      this.i = at
      // Blanks in front of a script don't part it from its base.
      if (text && !(script && nodes.length && text.trim() === '')) add(this.run(text))
      if (mark === undefined || mark === '&' || (inCell && this.src.startsWith('\\\\', at))) break

      if (script) {
        const base = nodes.at(-1)
        add(this.scripts(base && carriesScripts(base) ? nodes.pop() : undefined))
        continue
      }
      const node = mark === '{' ? this.group() : this.command()
      add(node)
      if (node.props['data-fence'] === 'left') openFences.push(nodes.length - 1)
      if (node.props['data-fence'] === 'right') {
        const start = openFences.pop()
        if (start === undefined || lastTall <= start || this.depth + openFences.length >= DEEPEST) continue
        const [left, ...inner] = nodes.splice(start)
        const right = inner.pop()
        add(
          <span key={this.key()} className="md-fence" data-tall>
            {left}
            <span>{inner}</span>
            {right}
          </span>,
        )
      }
    }
    return nodes
  }

  /** A group, a command with its own arguments, or a single character; nothing at the end. */
  atom(): TexNode | null {
    const next = this.src[this.i]
    if (next === undefined) return null
    const before = this.role
    this.role = undefined
    let node: TexNode
    if (next === '{') node = this.group()
    else if (next === '\\' && this.depth < DEEPEST) {
      this.depth++
      node = this.command()
      this.depth--
    } else node = this.run(this.character())
    this.role = before
    return node
  }

  arg(): TexNode | null {
    this.skipBlanks()
    return this.atom()
  }

  rawArg(): string {
    this.skipBlanks()
    if (this.src[this.i] !== '{') return this.character()
    const { body, next } = scanBraceGroup(this.src, this.i + 1)
    this.i = next
    return body
  }

  /** An argument in square brackets, which don't nest, when one follows at once. */
  option(): string | null {
    if (this.src[this.i] !== '[') return null
    this.lastBracket ??= this.src.lastIndexOf(']')
    if (this.lastBracket < this.i) return null
    const end = this.src.indexOf(']', this.i)
    const body = this.src.slice(this.i + 1, end)
    this.i = end + 1
    return body
  }

  command(): TexNode {
    const start = this.i
    COMMAND_NAME.lastIndex = start + 1
    const name = COMMAND_NAME.exec(this.src)?.[0]
    if (!name) return this.escape()
    this.i = start + 1 + name.length

    const before = this.role
    this.role = 'plain'
    if (TEX_FRACTIONS.has(name)) {
      return (
        <span key={this.key()} className="md-frac" data-tall>
          <span className="md-frac-n">{this.arg()}</span>
          <span className="md-frac-d">{this.arg()}</span>
        </span>
      )
    }
    if (name === 'sqrt') return this.root()
    if (TEX_TEXT_COMMANDS.has(name)) {
      const text = this.rawArg()
      // Units and chemical formulas are written so too: \mathrm{kg/m^3}, \mathrm{H_2O}.
      if (!name.startsWith('text') && HOLDS_FORMULA.test(text)) {
        return (
          <span key={this.key()} className="md-upright">
            {this.nested(text)}
          </span>
        )
      }
      return <span key={this.key()}>{text.replace(/\\([_%&#{}])/g, '$1')}</span>
    }
    if (name === 'left' || name === 'right') return this.delimiter(name, before)
    const symbol = entryOf(TEX_SYMBOLS, name) ?? entryOf(SCHOOL_SYMBOLS, name)
    if (symbol) return this.symbol(symbol, before)
    if (name === 'begin' || name === 'end') return this.environment(start, name)
    return schoolCommand(this, name, before) ?? this.unknown(`\\${name}`)
  }

  /** Parses a part of the source as a formula of its own. */
  nested(source: string): TexNode {
    const key = this.key()
    if (this.depth >= DEEPEST) return <span key={key}>{source}</span>
    const nodes = new TexParser(source, key, this.depth + 1).parse()
    return (
      <span key={key} data-tall={nodes.some(isTall) || undefined}>
        {nodes}
      </span>
    )
  }

  setRole(role: Role) {
    this.role = role
  }

  private group(): TexNode {
    const { body, next } = scanBraceGroup(this.src, this.i + 1)
    this.i = next
    this.role = 'plain'
    return this.nested(body)
  }

  private run(text: string): TexNode {
    const { node, role } = texRun(this.key(), text, this.role)
    this.role = role
    return node
  }

  /** The scripts that start here, as a pair when both do; `base` is given when it is more than a line of text. */
  private scripts(base: TexNode | undefined): TexNode {
    const scripts = [this.script()]
    const other = this.src[this.i]
    if ((other === '^' && scripts[0]?.type === 'sub') || (other === '_' && scripts[0]?.type === 'sup')) {
      scripts.push(this.script())
    }
    if (!base) {
      const [only] = scripts
      return only && scripts.length === 1 ? (
        only
      ) : (
        <span key={this.key()} className="md-scripts">
          {scripts}
        </span>
      )
    }
    const place = base.props['data-scripts'] ?? 'corner'
    return (
      <span key={this.key()} className="md-scripted" data-place={place} data-tall={place !== 'name' || undefined}>
        {base}
        {scripts}
      </span>
    )
  }

  private script(): TexNode {
    const Tag = this.src[this.i++] === '^' ? 'sup' : 'sub'
    return (
      <Tag key={this.key()} className={`md-${Tag}`}>
        {this.atom()}
      </Tag>
    )
  }

  private root(): TexNode {
    const key = this.key()
    const index = this.option()
    const indexNode = index === null ? null : this.nested(index)
    const body = this.arg()
    return (
      <span key={key} className="md-sqrt" data-tall={isTall(body) || undefined}>
        {indexNode && <span className="md-sqrt-idx">{indexNode}</span>}
        <span className="md-sqrt-sign">√</span>
        <span className="md-sqrt-body">{body}</span>
      </span>
    )
  }

  private delimiter(side: 'left' | 'right', before: Role | undefined): TexNode {
    this.skipBlanks()
    let delimiter = this.character()
    if (delimiter === '\\') {
      COMMAND_NAME.lastIndex = this.i
      const name = COMMAND_NAME.exec(this.src)?.[0]
      const symbol = name && entryOf(SCHOOL_SYMBOLS, name)
      if (symbol) this.i += name.length
      delimiter = symbol || this.character()
    }
    this.skipBlanks()
    this.role = side === 'left' ? 'open' : 'plain'
    const key = this.key()
    if (delimiter === '.') return <span key={key} data-fence={side} />
    return (
      <span
        key={key}
        className="md-op"
        data-fence={side}
        data-sign={delimiter}
        data-close={before === 'name' || undefined}
      >
        {delimiter}
      </span>
    )
  }

  private symbol(symbol: string, before: Role | undefined): TexNode {
    const role = roleAfter(before, symbol)
    this.role = role
    return (
      <span
        key={this.key()}
        className="md-op"
        data-math={role === 'plain' ? undefined : role}
        data-sign={role === 'big' ? symbol : undefined}
        data-scripts={role === 'big' ? (/[∑∏]/.test(symbol) ? 'limits' : 'side') : undefined}
      >
        {symbol}
      </span>
    )
  }

  private environment(start: number, command: 'begin' | 'end'): TexNode {
    const name = this.rawArg()
    const look = entryOf(TEX_GRIDS, name)
    this.environments ??= scanEnvironments(this.src)
    const end = command === 'begin' ? this.environments.get(start) : undefined
    if (!look || !end || this.depth >= DEEPEST) return this.unknown(`\\${command}{${name}}`)
    const key = this.key()
    const inner = new TexParser(this.src.slice(this.i, end.body), key, this.depth + 1)
    this.i = end.next
    const columns = name === 'array' ? inner.rawArg().replace(/[^lcr]/g, '') || 'c' : look.columns
    const rows = readRows(inner, columns)
    return (
      <span key={key} className="md-fence" data-tall>
        {look.open && (
          <span className="md-op" data-sign={look.open}>
            {look.open}
          </span>
        )}
        {rows}
        {look.close && (
          <span className="md-op" data-sign={look.close}>
            {look.close}
          </span>
        )}
      </span>
    )
  }

  /** A backslash and one character that is no letter. */
  private escape(): TexNode {
    this.i++
    const character = this.character()
    const key = this.key()
    if (character === '\\') {
      this.role = undefined
      return <br key={key} />
    }
    const text = entryOf(TEX_ESCAPES, character)
    if (text?.trim()) this.role = roleAfter(this.role, text)
    return <span key={key}>{text ?? `\\${character}`}</span>
  }

  private unknown(source: string): TexNode {
    return (
      <span key={this.key()} className="md-tex-unknown">
        {source}
      </span>
    )
  }

  /** Takes one whole character; nothing at the end. */
  private character(): string {
    const code = this.src.codePointAt(this.i)
    if (code === undefined) return ''
    const character = String.fromCodePoint(code)
    this.i += character.length
    return character
  }

  private skipBlanks() {
    while (this.src[this.i] === ' ') this.i++
  }
}
