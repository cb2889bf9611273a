import { SKIN_IDS } from '#service/skinAttribute.ts'
import { webStorage } from '#service/store.ts'
import { withDerivedNeutrals } from './neutrals.ts'
import { SKIN_TOKEN_CSS_VARS, type SkinTokenKey, type SkinTokens } from './skins.ts'

/** What the designers published, kept from the last visit. */
export const SKIN_DELTAS_KEY = 'vellora_skin_tokens'
const STYLE_ID = 'vellora-skin-deltas'

export type SkinDeltaMap = Record<string, SkinTokens>

export interface SkinDeltas {
  version: string
  deltas: SkinDeltaMap
}

/** The deltas in force. */
export let activeSkinDeltas: SkinDeltaMap = {}

/** Quoted texts and plain addresses: whatever stands in them ends nothing. As the tail of a name, `url(` is none. */
const ENCLOSED =
  /"(?:[^"\\\n\r\f]|\\[\s\S])*"|'(?:[^'\\\n\r\f]|\\[\s\S])*'|(?<=^|[ \t\n,(])url\(\s*[^\s"'()\\][^"'()\\]*\)/gi
const SUSPICIOUS = /["'\\{}]|url\(\s*[^\s)]/i

/**
 * Whether a published value stays inside its own declaration. One that ends it, or leaves a quote, bracket or comment
 * open, could restyle or cover any part of the page.
 */
export function staysInDeclaration(value: string): boolean {
  const rest = value.replace(ENCLOSED, '')
  if (value.includes('/*') || SUSPICIOUS.test(rest)) return false
  const awaited: string[] = []
  for (const [mark] of rest.matchAll(/[()[\];]/g)) {
    if (mark === '(') awaited.push(')')
    else if (mark === '[') awaited.push(']')
    else if (mark === ';' ? awaited.length === 0 : awaited.pop() !== mark) return false
  }
  return awaited.length === 0
}

function declarations(tokens: SkinTokens): string {
  return Object.entries(tokens)
    .filter(([key, value]) => Object.hasOwn(SKIN_TOKEN_CSS_VARS, key) && typeof value === 'string' && value.trim())
    .filter(([, value]) => staysInDeclaration(value))
    .map(([key, value]) => `${SKIN_TOKEN_CSS_VARS[key as SkinTokenKey]}: ${value};`)
    .join(' ')
}

/** Puts the designers' changes over the built-in skins, replacing all earlier ones. */
export function applySkinDeltas(deltas: SkinDeltaMap = {}) {
  activeSkinDeltas = { ...deltas }
  try {
    const rules = SKIN_IDS.filter((id) => id !== 'default' && deltas[id])
      .map((id) => ({ id, text: declarations(withDerivedNeutrals(id, deltas[id])) }))
      .filter(({ text }) => text)
      .map(({ id, text }) => `html[data-skin='${id}'] { ${text} }`)
    const present = document.getElementById(STYLE_ID)
    if (rules.length === 0) {
      present?.remove()
      return
    }
    const style = present ?? document.head.appendChild(Object.assign(document.createElement('style'), { id: STYLE_ID }))
    style.textContent = rules.join('\n')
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
