import type { SkinId } from '#service/skinAttribute.ts'
import { deriveNeutralTokens, withDerivedNeutrals } from './neutrals.ts'
import { SKINS, type SkinDef, type SkinTokens } from './skins.ts'

/** Each skin with everything it sets; what it leaves out is as in the default skin. */
export const SKIN_TOKENS = Object.fromEntries(
  SKINS.map((skin) => [skin.id, skin.id === 'default' ? skin : { ...skin, ...deriveNeutralTokens(skin.bg) }]),
) as Record<SkinId, SkinDef>

/** What a skin looks like under a designer's changes. */
export function skinTokensWithDeltas(skinId: SkinId, delta?: SkinTokens | null): SkinDef {
  return delta ? { ...SKIN_TOKENS[skinId], ...withDerivedNeutrals(skinId, delta) } : SKIN_TOKENS[skinId]
}
