import { speciesSvgSource, usePetCatalogVersion } from '../petCatalog.ts'
import { hasRig } from '../svg/rigSvg.ts'

/**
 * Whether a pet's parts move by themselves. A published drawing's do when it declares them; the built-in species' always
 * do, and there is one for every kind of ears.
 */
export function petRenderMode(
  speciesId: string | null | undefined,
  _ear?: string | null,
  motion = 'full',
): 'rig' | 'figure' {
  if (motion === 'none') return 'figure'
  const source = speciesSvgSource(speciesId)
  return !source || hasRig(source) ? 'rig' : 'figure'
}

export function usePetRenderMode(...pet: Parameters<typeof petRenderMode>) {
  usePetCatalogVersion()
  return petRenderMode(...pet)
}
