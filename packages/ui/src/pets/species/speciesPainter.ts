import { PET_BODY_GEOMETRY, type PetBodyGeometry } from '../data/bodies.ts'
import { FACE_LAYOUT_PRESETS, type FaceLayout } from '../data/faces.ts'
import type { PetMood } from '../data/moods.ts'
import { type PetPartName, SPECIES_PART_ORDERS } from '../data/partOrders.ts'
import { PET_SPECIES_INFO, type PetSpeciesKey } from '../data/species.ts'
import { baseColour, PAINTER_LIGHT, type PetPalette, petPalette } from '../paint/colour.ts'
import { paintMoodEffects } from '../paint/effects.ts'
import { paintEyes } from '../paint/eyes.ts'
import { paintBlush, paintMouth } from '../paint/face.ts'
import { clipPath, clipped, shape } from '../paint/markup.ts'
import { type Figure, type PetGear, paintGear } from '../paint/wearing.ts'

export interface SpeciesPaintInput {
  /** id prefix, ending in "_": every id of the drawing begins with it */
  K: string
  color: string
  mood?: PetMood | null
  gear?: PetGear | null
}

export interface PaintedPet {
  defs: string
  parts: Partial<Record<PetPartName, string>>
  /** the parts joined in the species' drawing order */
  body: string
}

export interface Brush {
  K: string
  /** the pet's base colour */
  base: string
  palette: PetPalette
  mood: PetMood
  face: FaceLayout
}

interface Drawing extends Figure {
  defs: readonly string[]
  /** what the species draws itself; face and gear are added where it has none of its own */
  parts: Partial<Record<PetPartName, readonly string[]>>
}

interface Own {
  /** the outline's colour, where it is not the palette's */
  ink?: (base: string) => string
  outfitBody?: PetBodyGeometry
  accessoryBody?: PetBodyGeometry
}

const joinParts = (species: PetSpeciesKey, parts: Partial<Record<PetPartName, string>>) =>
  SPECIES_PART_ORDERS[species].map((name) => parts[name] ?? '').join('')

export const paintFace = ({ K, palette, mood, face }: Omit<Brush, 'base'>) => ({
  blush: paintBlush(K, face, mood),
  eyes: paintEyes(K, palette, face, mood),
  mouth: paintMouth(palette, face, mood),
  fx: paintMoodEffects(mood),
})

/** The frame that all species share: palette, face, gear and the joining of the parts. */
export function speciesPainter(species: PetSpeciesKey, draw: (brush: Brush) => Drawing, own: Own = {}) {
  const body = species === 'penguin' ? undefined : PET_BODY_GEOMETRY[species]
  const bodies = { outfitBody: own.outfitBody ?? body!, accessoryBody: own.accessoryBody ?? body! }
  const face = FACE_LAYOUT_PRESETS[species]
  return ({ K, color, mood, gear }: SpeciesPaintInput): PaintedPet => {
    const base = baseColour(color, PET_SPECIES_INFO[species].color)
    const soft = petPalette(base, PAINTER_LIGHT)
    const palette = own.ink ? { ...soft, ink: own.ink(base) } : soft
    const brush: Brush = { K, base, palette, mood: mood ?? 'calm', face }
    const drawing = draw(brush)
    const worn = paintGear(K, gear, face, bodies, drawing)
    const drawn: Record<string, readonly string[]> = {
      ...paintFace(brush),
      outfit: [worn.outfit],
      acc: [worn.acc],
      ...drawing.parts,
    }
    const defs = [...drawing.defs, ...worn.defs]
    if (drawing.head) {
      defs.push(clipPath(`${K}hc`, shape(drawing.head, {})))
      // cheeks blush up to the outline, not into the air beside it
      drawn.blush = [clipped(drawn.blush!.join(''), `${K}hc`)]
    }
    const parts: PaintedPet['parts'] = {}
    for (const name of SPECIES_PART_ORDERS[species]) parts[name] = drawn[name]?.join('') ?? ''
    return { defs: defs.join(''), parts, body: joinParts(species, parts) }
  }
}
