import { SKIN_IDS } from '#service/skinAttribute.ts'
import { webStorage } from '#service/store.ts'
import { carriesWhite } from './contrast.ts'
import { withDerivedNeutrals } from './neutrals.ts'
import { SKIN_TOKEN_CSS_VARS, type SkinTokenKey, type SkinTokens } from './skins.ts'

/** What the designers published, kept from the last visit. */
export const SKIN_DELTAS_KEY = 'vellora_skin_tokens'
const STYLE_ID = 'vellora-skin-deltas'
const FILL_STYLE_ID = 'vellora-skin-fills'

type SkinDeltaMap = Record<string, SkinTokens>

export interface SkinDeltas {
  version: string
  deltas: SkinDeltaMap
}

/** The deltas in force. */
export let activeSkinDeltas: SkinDeltaMap = {}

/**
 * The only addresses: pictures that lie in the value itself, and the page's own definitions. Whatever stands in them
 * ends nothing. As the tail of a name, `url(` is none.
 */
const OWN_ADDRESS =
  /(?<=^|[ \t\n,(])url\([ \t\n]*(?:"(?:data:image\/|#)(?:[^"\\\n\r\f]|\\[\s\S])*"|'(?:data:image\/|#)(?:[^'\\\n\r\f]|\\[\s\S])*'|(?:data:image\/|#)[^\s"'()\\]*)[ \t\n]*\)/gi
/** Words, numbers and colours, outside of which nothing can be quoted, escaped, ended or begun. */
const PLAIN = /^[\w \t\n#%.,()+*/-]*$/
/** Everything that draws, reckons or refers without loading anything. */
const HARMLESS_FUNCTION =
  /^(|rgba?|hsla?|hwb|(ok)?lab|(ok)?lch|color|color-mix|light-dark|(repeating-)?(linear|radial|conic)-gradient|calc|min|max|clamp|var|env)$/i

/**
 * Whether a published value may be written into the pupils' pages. One that ends its declaration, or leaves a bracket or
 * comment open, could restyle or cover any part of the page; one that loads something would tell others who reads it.
 */
export function isSafeSkinValue(value: string): boolean {
  const rest = value.replace(OWN_ADDRESS, ' ')
  if (!PLAIN.test(rest) || rest.includes('/*')) return false
  for (const [, name] of rest.matchAll(/(?<![\w-])([\w-]*)\(/g)) if (!HARMLESS_FUNCTION.test(name!)) return false
  let open = 0
  for (const [bracket] of rest.matchAll(/[()]/g)) {
    open += bracket === '(' ? 1 : -1
    if (open < 0) return false
  }
  return open === 0
}

const isAccepted = (key: string, value: unknown): boolean =>
  Object.hasOwn(SKIN_TOKEN_CSS_VARS, key) && typeof value === 'string' && value.trim() !== '' && isSafeSkinValue(value)

const tokenDeclarations = (tokens: SkinTokens): string =>
  Object.entries(tokens)
    .filter(([key, value]) => isAccepted(key, value))
    .map(([key, value]) => `${SKIN_TOKEN_CSS_VARS[key as SkinTokenKey]}: ${value};`)
    .join(' ')

/** Whether white text stands on the main colour itself was decided for the one that is built in. */
const fillDeclaration = ({ primary = '' }: SkinTokens): string =>
  isAccepted('primary', primary)
    ? `--primary-fill: var(${carriesWhite(primary.trim()) ? '--primary' : '--primary-hover'});`
    : ''

function writeRules(styleId: string, deltas: SkinDeltaMap, declarations: (tokens: SkinTokens) => string) {
  const rules = SKIN_IDS.filter((id) => id !== 'default' && deltas[id])
    .map((id) => ({ id, text: declarations(withDerivedNeutrals(id, deltas[id])) }))
    .filter(({ text }) => text)
    .map(({ id, text }) => `html[data-skin='${id}'] { ${text} }`)
  const present = document.getElementById(styleId)
  if (rules.length === 0) {
    present?.remove()
    return
  }
  const style = present ?? document.head.appendChild(Object.assign(document.createElement('style'), { id: styleId }))
  style.textContent = rules.join('\n')
}

/** Puts the designers' changes over the built-in skins, replacing all earlier ones. */
export function applySkinDeltas(deltas: SkinDeltaMap = {}) {
  activeSkinDeltas = { ...deltas }
  try {
    writeRules(STYLE_ID, deltas, tokenDeclarations)
    writeRules(FILL_STYLE_ID, deltas, fillDeclaration)
  } catch {
    // The page keeps the look it has.
  }
}

/** Applies what the last visit kept, so that the first frame already wears it. */
export function restoreSkinDeltas() {
  const stored = webStorage.getJson(SKIN_DELTAS_KEY)
  const deltas = stored && typeof stored === 'object' && 'deltas' in stored ? stored.deltas : null
  if (deltas && typeof deltas === 'object') applySkinDeltas(deltas as SkinDeltaMap)
}
