import { normalizeViewBox, rigPartOfId } from '../../svg/rigSvg.ts'
import { svgTokens } from '../../svg/svgTokens.ts'
import type { SvgNode } from '../../svg/svgTree.ts'
import { type SvgCheckResult, validatePetSvg } from '../../svg/validatePetSvg.ts'
import { RIG_PART_PREFIX } from '../../svg/vocabulary.ts'

/** A source, checked once for all the buttons of its form. */
export interface SvgReading {
  /** Null for a blank source. */
  check: SvgCheckResult | null
  /** Of a source that passes. */
  viewBox: string | null
}

function rootViewBox(source: string) {
  for (const token of svgTokens(source)) {
    if (token.kind !== 'tag' || token.closing) continue
    return normalizeViewBox(token.attrs.findLast(({ name }) => name === 'viewBox')?.value) || null
  }
  return null
}

export function readSvg(source: string): SvgReading {
  const check = source.trim() ? validatePetSvg(source) : null
  return { check, viewBox: check?.ok ? rootViewBox(source) : null }
}

/** Ids that look like a part's but name none, at any depth, each once. */
export function unknownPartIds(nodes: readonly SvgNode[], found = new Set<string>()) {
  for (const node of nodes) {
    if (node.kind === 'text') continue
    const { id } = node.attrs
    if (id?.startsWith(RIG_PART_PREFIX) && !rigPartOfId(id)) found.add(id)
    unknownPartIds(node.kids, found)
  }
  return found
}
