import { carriesWhite } from './contrast.ts'
import { SKIN_TOKEN_CSS_VARS, SKIN_TOKEN_KEYS, SKINS } from './skins.ts'
import { SKIN_TOKENS } from './skinTokens.ts'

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
