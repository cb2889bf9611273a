import { findDelimited } from './mathText.ts'
import { TEX_SYMBOLS } from './texTables.ts'

const inBrackets = (term: string) => (/.[-+]/.test(term) ? `(${term})` : term)

/** Formulas as other programs write them, "$\frac{3}{7}$" and "x^{2}", in the signs that pupils type. */
export const withoutTex = (text: string): string =>
  /\\[a-z{%]|[\^_]\{/i.test(text)
    ? text
        .replace(/\$|\\(?:left|right|[,;!]|(?:begin|end)\{\w+\})/g, '')
        .replace(/\\\\/g, ',')
        .replace(/\\(?:text|math|operatorname|over|under|bar|vec|ce)[a-z]*\s*\{([^{}]*)\}/g, '$1')
        .replace(/\^\{?\\circ\}?/g, '°')
        .replace(/\^\{([^{}]*)\}/g, (_, power: string) => `^${inBrackets(power)}`)
        .replace(/_\{(\d+)\}/g, (_, index: string) => index.replace(/\d/g, (digit) => '₀₁₂₃₄₅₆₇₈₉'.charAt(+digit)))
        .replace(/_\{([^{}]*)\}/g, '_$1')
        .replace(/\\sqrt\s*\{([^{}]*)\}/g, (_, root: string) => `√${inBrackets(root)}`)
        .replace(/(?<=\d)\s*(?=\\[dt]?frac)/g, '又')
        .replace(
          /\\[dt]?frac\s*(?:\{([^{}]*)\}\s*\{([^{}]*)\}|(\d)(\d))/g,
          (_, top: string, bottom: string, upper: string, lower: string) =>
            `${inBrackets(top ?? upper)}/${inBrackets(bottom ?? lower)}`,
        )
        .replace(/\\([a-z]+)( ?)/gi, (_, name: string, blank: string) => TEX_SYMBOLS[name] ?? name + blank)
        .replace(/\\([{}%])/g, '$1')
    : text

/** The same for a piece of a stem, which may hold formulas without any command: "长 $5$ 米". */
export function formulasTyped(text: string): string {
  let typed = ''
  let done = 0
  for (const { start, end, body } of findDelimited(text)) {
    typed += text.slice(done, start) + withoutTex(body.trim())
    done = end
  }
  return (typed + withoutTex(text.slice(done))).replace(/\^([23])(?!\d)/g, (_, power) => '²³'.charAt(power - 2))
}
