import { entryOf } from '#domain/lookup.ts'
import { findDelimited } from './mathText.ts'
import { FUNCTION_NAMES, LIMIT_NAMES, SCHOOL_SYMBOLS, SILENT_COMMANDS, TEX_SYMBOLS } from './texTables.ts'

/** As pupils type them. */
const SIGNS = { ...TEX_SYMBOLS, ...SCHOOL_SYMBOLS, leqslant: '≤', geqslant: '≥', mid: '|' }

/** A command that isn't known stays one. */
function typedSign(command: string, name: string, blank: string): string {
  if (SILENT_COMMANDS.has(name)) return ''
  return FUNCTION_NAMES.has(name) || LIMIT_NAMES.has(name) ? name + blank : (entryOf(SIGNS, name) ?? command)
}

const inBrackets = (term: string) => (/.[-+/]/.test(term) ? `(${term})` : term)

/** "1/2x" is half of x. */
const asDivisor = (term: string) => (/[·×]|[\p{L}\p{N})]\s*[a-zα-ω√(]/iu.test(term) ? `(${term})` : inBrackets(term))

/** Groups without others in them become text, and then those around them. */
function withoutGroups(tex: string, depth = 5): string {
  const text = tex
    .replace(/\\(?:text|math|operatorname|over|under|bar|vec|ce)[a-z]*\s*\{([^{}]*)\}/g, '$1')
    .replace(/\^\{([^{}]*)\}/g, (_, power: string) => `^${inBrackets(power)}`)
    .replace(/_\{([^{}]*)\}/g, '_$1')
    .replace(
      /\\sqrt(?:\[([34])\])?\s*\{([^{}]*)\}/g,
      (_, index: string | undefined, root: string) => `${index ? '∛∜'[+index - 3] : '√'}${inBrackets(root)}`,
    )
    .replace(
      /\\[dt]?frac\s*\{([^{}]*)\}\s*\{([^{}]*)\}/g,
      (_, top: string, bottom: string) => `${inBrackets(top)}/${asDivisor(bottom)}`,
    )
  return text === tex || !depth ? text : withoutGroups(text, depth - 1)
}

/** Formulas as other programs write them, "$\frac{3}{7}$" and "x^{2}", in the signs that pupils type. */
export const withoutTex = (text: string): string =>
  /\\[a-z{%]|[\^_]\{|[a-z)]_\d/i.test(text)
    ? withoutGroups(
        text
          .replace(/\\\\/g, ',')
          .replace(
            /\$|\\(?:left\\\{\s*(?=\\begin)|right\.|(?:left|right)(?![a-z])|[,;:! ]|(?:begin|end)\{\w+\}(?:\{[lcr]+\})?)/g,
            '',
          )
          .replace(/\^(?:\\circ|\{\\circ\})/g, '°')
          .replace(/\\([a-z]+)( ?)/gi, typedSign)
          .replace(/\\sqrt\s*(\d|(?<=\s)[a-z])/gi, '\\sqrt{$1}')
          .replace(/(\\[dt]?frac)\s*(\d)(\d)/g, '$1{$2}{$3}')
          .replace(/(?<=\d)\s*(?=\\[dt]?frac)/g, '又')
          .replace(/(?<!_)_(\d|\{\d+\})/g, (_, index: string) =>
            index.replace(/./g, (one) => '₀₁₂₃₄₅₆₇₈₉'[+one] ?? ''),
          ),
      ).replace(/\\([{}%])/g, '$1')
    : text

/** Whether a formula has a command for which pupils have no sign. */
export const keepsTex = (typed: string): boolean => /\\[a-z]{2}/i.test(typed)

/** The same for a piece of a stem, which may hold formulas without any command: "长 $5$ 米". */
export function formulasTyped(text: string): string {
  let typed = ''
  let done = 0
  for (const { start, end, body } of findDelimited(text)) {
    const formula = withoutTex(body.trim())
    typed += text.slice(done, start) + (keepsTex(formula) ? text.slice(start, end) : formula)
    done = end
  }
  return (typed + withoutTex(text.slice(done)))
    .replace(/\^(?:\((\d?)([-+])\)|([-+])(?![\s\w(√]))/g, (_, count = '', sign, alone = sign) => {
      return (count && `^${count}`) + (alone === '+' ? '⁺' : '⁻')
    })
    .replace(/\^([23])(?!\d)/g, (_, power) => '²³'.charAt(power - 2))
}
