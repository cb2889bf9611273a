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
import { paintTuantu, paintTuantuParts } from './species/tuantu.ts'
import { paintXiaoxiao } from './species/xiaoxiao.ts'
import { paintXingmi } from './species/xingmi.ts'
import { paintXueqiu } from './species/xueqiu.ts'
import { paintRoundPet } from './species/xuezi.ts'

/** (colour, id prefix ending in "_", mood, gear) to the inner markup of a 120 × 120 picture. */
type RenderPet = (color: string, K: string, mood?: PetMood | null, gear?: PetGear | null) => string

const whole = (defs: string, body: string) => `<defs>${defs}</defs><g>${body}</g>`

/** Every species in its parts. The default pet has a painter of another form: `paintRoundPet`. */
export const PET_PART_PAINTERS: Record<Exclude<PetSpeciesKey, 'xuezi'>, (input: SpeciesPaintInput) => PaintedPet> = {
  tuantu: paintTuantuParts,
  xingmi: paintXingmi,
  chaizi: paintChaizi,
  longlong: paintLonglong,
  xiaoxiao: paintXiaoxiao,
  maimai: paintMaimai,
  xueqiu: paintXueqiu,
  naitang: paintNaitang,
  banban: paintBanban,
  dodo: paintDodo,
  juzi: paintJuzi,
  paopao: paintPaopao,
  linlin: paintLinlin,
  penguin: paintPenguin,
}

function rendererOf(species: PetSpeciesKey): RenderPet | undefined {
  if (species === 'xuezi') return undefined
  if (species === 'tuantu') return paintTuantu
  return (color, K, mood, gear) => {
    const { defs, body } = PET_PART_PAINTERS[species]({ K, color, mood, gear })
    const picture = whole(defs, body)
    return species === 'juzi' ? wrapJuziTransform(picture) : picture
  }
}

export const PET_SPECIES_PAINTERS = Object.fromEntries(
  Object.entries(PET_SPECIES_INFO).map(([key, info]) => [key, { ...info, render: rendererOf(key as PetSpeciesKey) }]),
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
  return Object.hasOwn(EAR_FALLBACK_SPECIES, type) ? EAR_FALLBACK_SPECIES[type] : 'xuezi'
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
