import { SKIN_TOKEN_CSS_VARS, SKIN_TOKEN_KEYS, SKINS } from './skins.ts'
import { SKIN_TOKENS } from './skinTokens.ts'

/** Whether white text on a colour is readable: a contrast of at least 4.5 : 1. */
function carriesWhite(colour: string): boolean {
  const [red, green, blue] = [1, 3, 5].map((at) => {
    const light = Number.parseInt(colour.slice(at, at + 2), 16) / 255
    return light <= 0.04045 ? light / 12.92 : ((light + 0.055) / 1.055) ** 2.4
  })
  return 1.05 / (0.2126 * red! + 0.7152 * green! + 0.0722 * blue! + 0.05) >= 4.5
}

/** The text of `look/skins.css`. Its selector is weaker than that of the designers' published changes. */
export function skinSheet(): string {
  const rules = SKINS.filter(({ id }) => id !== 'default').map(({ id }) => {
    const tokens = SKIN_TOKENS[id]
    const lines = SKIN_TOKEN_KEYS.filter((key) => tokens[key]).map(
      (key) => `  ${SKIN_TOKEN_CSS_VARS[key]}: ${tokens[key]};\n`,
    )
    if (tokens.primary && carriesWhite(tokens.primary)) lines.push('  --primary-fill: var(--primary);\n')
    return `[data-skin="${id}"] {\n${lines.join('')}}\n`
  })
  return `/* Written from SKIN_TOKENS by \`npx vitest run --project unit skinSheet -u\`; don't edit by hand. */\n${rules.join('')}`
}
