import type { PetMood } from './data/moods.ts'
import { PET_PART_ORDER } from './data/partOrders.ts'
import {
  PAINTER_SPECIES,
  type PainterSpecies,
  PET_SPECIES_INFO,
  type PetSpeciesInfo,
  type PetSpeciesKey,
} from './data/species.ts'
import { baseColour } from './paint/colour.ts'
import type { PetGear } from './paint/wearing.ts'
import { paintBanban } from './species/banban.ts'
import { paintChaizi } from './species/chaizi.ts'
import { paintDodo } from './species/dodo.ts'
import { paintJuzi, wrapJuziTransform } from './species/juzi.ts'
import { paintLinlin } from './species/linlin.ts'
import { paintLonglong } from './species/longlong.ts'
import { paintMaimai } from './species/maimai.ts'
import { paintNaitang } from './species/naitang.ts'
import { paintPaopao } from './species/paopao.ts'
import { paintPenguin } from './species/penguin.ts'
import type { PaintedPet, SpeciesPaintInput } from './species/speciesPainter.ts'
import { paintTuantu } from './species/tuantu.ts'
import { paintXiaoxiao } from './species/xiaoxiao.ts'
import { paintXingmi } from './species/xingmi.ts'
import { paintXueqiu } from './species/xueqiu.ts'
import { paintRoundPet } from './species/xuezi.ts'

/** (colour, id prefix ending in "_", mood, gear) to the inner markup of a 120 × 120 picture. */
type RenderPet = (color: string, K: string, mood?: PetMood | null, gear?: PetGear | null) => string

const whole = (defs: string, body: string) => `<defs>${defs}</defs><g>${body}</g>`

const pictureOf =
  (paint: (input: SpeciesPaintInput) => PaintedPet): RenderPet =>
  (color, K, mood, gear) => {
    const { defs, body } = paint({ K, color, mood, gear })
    return whole(defs, body)
  }

/** The default pet has no painter of its own here: `paintRoundPet` draws it. */
const RENDERERS: Record<Exclude<PetSpeciesKey, 'xuezi'>, RenderPet> = {
  tuantu: paintTuantu,
  xingmi: pictureOf(paintXingmi),
  chaizi: pictureOf(paintChaizi),
  longlong: pictureOf(paintLonglong),
  xiaoxiao: pictureOf(paintXiaoxiao),
  maimai: pictureOf(paintMaimai),
  xueqiu: pictureOf(paintXueqiu),
  naitang: pictureOf(paintNaitang),
  banban: pictureOf(paintBanban),
  dodo: pictureOf(paintDodo),
  juzi: (...request) => wrapJuziTransform(pictureOf(paintJuzi)(...request)),
  paopao: pictureOf(paintPaopao),
  linlin: pictureOf(paintLinlin),
  penguin: pictureOf(paintPenguin),
}

export const PET_SPECIES_PAINTERS = Object.fromEntries(
  Object.entries(PET_SPECIES_INFO).map(([key, info]) => [
    key,
    { ...info, render: RENDERERS[key as keyof typeof RENDERERS] as RenderPet | undefined },
  ]),
) as Record<PetSpeciesKey, PetSpeciesInfo & { render?: RenderPet }>

/** Which painter stands in for a species that has none, by the kind of its ears. */
export const EAR_FALLBACK_SPECIES: Record<string, PainterSpecies> = {
  round: 'xuezi',
  long: 'tuantu',
  point: 'xingmi',
  horn: 'longlong',
}

/** The painter for any species and ear type; there is always one. */
export function resolvePetSpecies(speciesId: string | null | undefined, ear?: string | null): PainterSpecies {
  const key = String(speciesId ?? '').replace(/^sp_/, '')
  const known = PAINTER_SPECIES.find((species) => species === key)
  if (known) return known
  const type = String(ear ?? '')
  return Object.hasOwn(EAR_FALLBACK_SPECIES, type) ? EAR_FALLBACK_SPECIES[type]! : 'xuezi'
}

/** The whole drawing of a species: its definitions, then its parts. */
export function renderPetSvgString(species: string, idPrefix: string, mood: PetMood, gear: PetGear = {}) {
  const entry = Object.hasOwn(PET_SPECIES_PAINTERS, species)
    ? PET_SPECIES_PAINTERS[species as PetSpeciesKey]
    : undefined
  if (!entry) throw new Error(`unknown beast: ${species}`)
  const k = idPrefix || species
  const color = baseColour(gear.color, entry.color)
  if (entry.render) return entry.render(color, `${k}_`, mood, gear)
  const { defs, parts } = paintRoundPet({
    k,
    light: 'soft',
    color,
    mood,
    outfit: gear.outfit,
    tone: gear.tone,
    accessories: gear.acc,
    publishedOutfit: gear.publishedOutfit,
  })
  return whole(defs, PET_PART_ORDER.map((name) => parts[name] ?? '').join(''))
}
