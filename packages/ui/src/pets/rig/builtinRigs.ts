// The built-in species as moving parts.
import { JUZI_TRANSFORM } from '../data/bodies.ts'
import type { PetPartName } from '../data/partOrders.ts'
import { PET_SPECIES_INFO, type PetSpeciesKey } from '../data/species.ts'
import { PET_PART_PAINTERS } from '../petSpecies.ts'
import { wrapJuziTransform } from '../species/juzi.ts'
import { type PetPaintRequest, paintRoundPet } from '../species/xuezi.ts'
import { flattenRigParts } from '../svg/rigSvg.ts'
import type { Point } from './parts.ts'

export interface BuiltinRigNode {
  part: PetPartName
  pivot: Point
  /** drawn inside this part, and moving with it */
  children?: BuiltinRigNode[]
}

export interface BuiltinPetRig {
  speciesKey: PetSpeciesKey
  nodes: BuiltinRigNode[]
  parts: PetPartName[]
  rootPivot: Point
  /** an arm that is painted held up */
  raisedArm?: PetPartName
  /** draws the species; a part may be missing or empty */
  build: (request: PetPaintRequest) => { defs: string; parts: Partial<Record<PetPartName, string>> }
}

/** "part x,y" in painting order; brackets hold what moves with the part before them. */
function readNodes(text: string) {
  const levels: BuiltinRigNode[][] = [[]]
  for (const [, part, x, y, bracket] of text.matchAll(/(\w+) ([\d.]+),([\d.]+)|([[\]])/g)) {
    const level = levels.at(-1)!
    if (bracket === '[') {
      const children: BuiltinRigNode[] = []
      level.at(-1)!.children = children
      levels.push(children)
    } else if (bracket) levels.pop()
    else level.push({ part: part as PetPartName, pivot: [Number(x), Number(y)] })
  }
  return levels[0]
}

/** A point of the orange as its painter knows it, where it is shown. */
export function juziPoint(x: number, y: number): Point {
  const { tx, ty, s } = JUZI_TRANSFORM
  const shown = (value: number) => Math.round(value * 100) / 100
  return [shown(x * s + tx), shown(y * s + ty)]
}

/** The point about which each species moves as a whole, and its parts; the orange as its painter knows it. */
const PIVOTS: Record<PetSpeciesKey, readonly [rootPivot: Point, nodes: string]> = {
  xuezi: [
    [60, 96],
    `shadow 60,110; tuft 60,44; tail 92,90; earL 36,47; earR 84,47; body 60,96; outfit 60,96; footL 43,96; footR 77,96; hair 60,44; blush 60,68; eyes 60,55; mouth 60,63.4; fx 60,46; acc 60,96`,
  ],
  tuantu: [
    [60, 96],
    `shadow 60,110; earL 45,45; earR 75,45; tail 88,93; body 60,96; outfit 60,96; footL 44,101; footR 76,101; blush 60,68; eyes 60,56; mouth 60,65.4; fx 60,46; teeth 60,73.8; acc 60,96`,
  ],
  xingmi: [
    [60, 96],
    `shadow 60,110; earL 45,46; earR 75,46; tail 82,88; body 60,96; outfit 60,96; footL 44,101; footR 76,101; blush 60,67; eyes 60,56; mouth 60,67; fx 60,46; acc 60,96`,
  ],
  chaizi: [
    [60, 96],
    `shadow 60,110; earL 42.5,46; earR 77.5,46; body 60,96; tail 89,82; muzzle 60,69.5; outfit 60,96; footL 42,100; footR 78,100; teeth 60,69.4; blush 60,66; eyes 60,53; mouth 60,67; fx 60,43; acc 60,96`,
  ],
  longlong: [
    [60, 96],
    `shadow 60,110; armL 35,55; armR 85,55; tail 88,94; earL 43,47; earR 77,47; body 60,96; outfit 60,96; footL 43,100; footR 77,100; claw 43,96.4; blush 60,67; eyes 60,55; mouth 60,64; fx 60,45; muzzle 60,63.8; acc 60,96`,
  ],
  xiaoxiao: [
    [60, 96],
    `shadow 60,110; tail 84,88; earL 48,43; earR 72,43; hair 60,48; body 60,96; outfit 60,96; footL 44,101; footR 76,101; claw 44,96.8; blush 60,68; eyes 60,56; mouth 60,65; fx 60,46; muzzle 60,53; acc 60,96`,
  ],
  maimai: [
    [60, 110],
    `shadow 60,108; tail 74,82; earL 47,26; earR 73,26; body 60,92; legL 51,89; legR 69,89; footL 51,104; footR 69,104; outfit 60,92; armL 45,72; armR 75,72; head 60,64 [blush 60,55; eyes 60,48; mouth 60,57; fx 60,40]; acc 60,92`,
  ],
  xueqiu: [
    [60, 98],
    `shadow 60,110; tail 79,91; armR 75,72; earL 38,36; earR 82,36; muzzle 60,55; body 60,98; legL 51,94; legR 69,94; footL 51,105; footR 69,105; outfit 60,98; head 60,62 [blush 60,58; eyes 60,50; mouth 60,58; fx 60,40]; acc 60,98`,
  ],
  naitang: [
    [60, 96],
    `shadow 60,110; tail 78,88; earL 38,31; earR 82,31; muzzle 60,52; body 60,96; claw 60,95; legL 54,88; legR 66,88; footL 54,100; footR 66,100; outfit 60,96; head 60,60 [blush 60,55; eyes 60,49; mouth 60,57; fx 60,37]; acc 60,96`,
  ],
  banban: [
    [60, 98],
    `shadow 60,110; armL 44,58; armR 76,58; earL 40,24; earR 80,24; body 60,98; outfit 60,98; legL 51,94; legR 69,94; footL 51,105; footR 69,105; head 60,43 [blush 60,55; eyes 60,48; mouth 60,57; fx 60,36]; acc 60,98`,
  ],
  dodo: [
    [60, 98],
    `shadow 60,110; tail 79,87; earL 49,39; earR 71,39; body 60,98; outfit 60,98; legL 51,94; legR 69,94; footL 51,105; footR 69,105; head 60,45 [eyes 60,46; blush 60,53; muzzle 60,59; mouth 60,68]; acc 60,98`,
  ],
  juzi: [
    [60, 101.2],
    `shadow 60,102.8; body 60,100; tail 90,66.5; hair 60,45.6; armL 40.3,78; armR 79.7,78; outfit 60,100; footL 47.5,98.4; footR 73.4,98.4; blush 60,68; eyes 60,67.4; mouth 60,74; fx 60,45; acc 60,100`,
  ],
  paopao: [
    [60, 104],
    `shadow 60,104; armL 41.3,80; legL 51,80; tail 60.8,80; legR 71,80; armR 83,80; body 60,64; outfit 60,64; blush 60,72; eyes 60,68.4; mouth 60,72.4; fx 60,42; acc 60,64`,
  ],
  linlin: [
    [60, 101],
    `shadow 60,104; tail 42,82; legL 41,84; legR 79,84; body 60,60; outfit 60,74; head 60,62; earL 46,37; earR 74,37; muzzle 60,30; armL 54,86; armR 66,86; blush 60,52; eyes 60,48; mouth 60,55.5; fx 60,29; acc 60,50`,
  ],
  penguin: [
    [60, 106],
    `shadow 60,109; legL 45,104; legR 75,104; armL 43,64; armR 77,64; body 60,106; hair 62,23; outfit 60,106; muzzle 60,62; blush 60,57.5; eyes 60,49; mouth 60,71.6; fx 60,40; acc 60,106`,
  ],
}

const shownJuzi = (nodes: BuiltinRigNode[]) => nodes.map((node) => ({ ...node, pivot: juziPoint(...node.pivot) }))

/** The parts of each species in painting order. */
export const SPECIES_RIG_NODES = Object.fromEntries(
  Object.entries(PIVOTS).map(([species, [, text]]) => {
    const nodes = readNodes(text)
    return [species, species === 'juzi' ? shownJuzi(nodes) : nodes]
  }),
) as Record<PetSpeciesKey, BuiltinRigNode[]>

function buildSpecies(species: PetSpeciesKey): BuiltinPetRig['build'] {
  if (species === 'xuezi') return paintRoundPet
  return ({ k, color, mood, accessories, outfit, tone, publishedOutfit }) => {
    const { defs, parts } = PET_PART_PAINTERS[species]({
      K: `${k}_`,
      color: color ?? PET_SPECIES_INFO[species].color,
      mood,
      gear: { acc: accessories ?? [], outfit, tone, publishedOutfit },
    })
    if (species !== 'juzi') return { defs, parts }
    const shown = Object.entries(parts).flatMap(([name, markup]) => (markup ? [[name, wrapJuziTransform(markup)]] : []))
    return { defs, parts: Object.fromEntries(shown) }
  }
}

function rigOf(speciesKey: PetSpeciesKey): BuiltinPetRig {
  const [root] = PIVOTS[speciesKey]
  const nodes = SPECIES_RIG_NODES[speciesKey]
  return {
    speciesKey,
    nodes,
    parts: flattenRigParts(nodes),
    rootPivot: speciesKey === 'juzi' ? juziPoint(...root) : root,
    ...(speciesKey === 'xueqiu' && { raisedArm: 'armR' }),
    build: buildSpecies(speciesKey),
  }
}

export const BUILTIN_PET_RIGS = Object.fromEntries(
  Object.keys(PIVOTS).map((key) => [key, rigOf(key as PetSpeciesKey)]),
) as Record<PetSpeciesKey, BuiltinPetRig>
