// The contact sheets of the built-in pets: #pets?sheet=moods, gear, close (one species: &species=juzi), sizes,
// live (&state=walk) or published.
import { useState } from 'react'
import { Card } from '#kit/controls/Card.tsx'
import { Select } from '#kit/controls/Field.tsx'
import { PageHead } from '#kit/controls/PageHead.tsx'
import { Segmented } from '#kit/controls/Segmented.tsx'
import { PET_MOODS } from '#pets/data/moods.ts'
import type { PetSpeciesKey } from '#pets/data/species.ts'
import { PetSvg } from '#pets/PetSvg.tsx'
import { ACCESSORY_STYLES, PET_OUTFIT_KEYS } from '#pets/paint/accessories.ts'
import { painterMarkupToElements } from '#pets/paint/painterSvg.ts'
import { PET_SPECIES_PAINTERS, renderPetSvgString } from '#pets/petSpecies.ts'
import { LivePets, PublishedPets } from './pets/LivePets.tsx'

const SPECIES = Object.keys(PET_SPECIES_PAINTERS) as PetSpeciesKey[]
const SHEETS = [
  { value: 'moods', label: '八种心情' },
  { value: 'gear', label: '全部装扮' },
  { value: 'close', label: '近看' },
  { value: 'sizes', label: '大小' },
  { value: 'live', label: '会动' },
  { value: 'published', label: '设计师' },
] as const
type Sheet = (typeof SHEETS)[number]['value']

interface Look {
  mood?: (typeof PET_MOODS)[number]
  acc?: { slot: string; key: string }[]
  outfit?: string
  tone?: string
}

const GEAR: Look[] = [
  ...Object.entries(ACCESSORY_STYLES).flatMap(([slot, keys]) => keys.map((key) => ({ acc: [{ slot, key }] }))),
  ...PET_OUTFIT_KEYS.map((outfit, i) => ({ outfit, tone: ['#5b6cff', '#3fa88a', '#f2b84b'][i] })),
  {
    acc: [
      { slot: 'hat', key: 'beanie' },
      { slot: 'glasses', key: 'round' },
      { slot: 'scarf', key: 'stripe' },
    ],
  },
]

/** The picture that pupils see; the penguin, which no pet can be, comes straight from its painter. */
function Pet({ species, size, look = {} }: { species: PetSpeciesKey; size: number; look?: Look }) {
  const { mood = 'calm', acc = [], outfit, tone } = look
  const title = [PET_SPECIES_PAINTERS[species].name, mood, outfit, ...acc.map(({ key }) => key)].join(' ')
  if (species !== 'penguin') {
    return (
      <PetSvg speciesId={species} size={size} title={title} mood={mood} accessories={acc} outfit={outfit} tone={tone} />
    )
  }
  const prefix = title.replace(/\W/g, '') + size
  return (
    <svg width={size} height={size} viewBox="0 0 120 120" role="img" aria-label={title} overflow="visible">
      {painterMarkupToElements(renderPetSvgString(species, prefix, mood, { acc, outfit, tone }), 'n')}
    </svg>
  )
}

function Rows({ looks, size }: { looks: Look[]; size: number }) {
  return (
    <div style={{ overflowX: 'auto' }}>
      {SPECIES.map((species) => (
        <div key={species} style={{ display: 'flex', gap: size / 8, padding: size / 12 }}>
          {looks.map((look, i) => (
            <Pet key={i} species={species} size={size} look={look} />
          ))}
        </div>
      ))}
    </div>
  )
}

function Close({ species }: { species: PetSpeciesKey }) {
  return (
    <>
      <Pet species={species} size={520} />
      <div style={{ display: 'grid', gridTemplateColumns: 'repeat(auto-fill, 220px)', gap: 24 }}>
        {[...PET_MOODS.map((mood) => ({ mood })), ...GEAR].map((look, i) => (
          <Pet key={i} species={species} size={220} look={look} />
        ))}
      </div>
    </>
  )
}

export default function PetsPage() {
  const query = new URLSearchParams(location.hash.split('?')[1])
  const [sheet, setSheet] = useState<Sheet>((query.get('sheet') as Sheet | null) ?? 'moods')
  const [species, setSpecies] = useState<PetSpeciesKey>((query.get('species') as PetSpeciesKey | null) ?? 'xuezi')
  return (
    <main className="page">
      <PageHead title="宠物" />
      <Segmented label="样张" options={SHEETS} value={sheet} onChange={setSheet} />
      <Card>
        {sheet === 'moods' && <Rows size={104} looks={PET_MOODS.map((mood) => ({ mood }))} />}
        {sheet === 'gear' && <Rows size={104} looks={GEAR} />}
        {sheet === 'sizes' &&
          [24, 40, 64, 96, 180].map((size) => (
            <div key={size} style={{ display: 'flex', flexWrap: 'wrap', gap: size / 5, padding: 12 }}>
              {SPECIES.map((key) => (
                <Pet key={key} species={key} size={size} />
              ))}
            </div>
          ))}
        {sheet === 'live' && <LivePets />}
        {sheet === 'published' && <PublishedPets />}
        {sheet === 'close' && (
          <>
            <Select
              aria-label="品种"
              value={species}
              onChange={(event) => setSpecies(event.target.value as PetSpeciesKey)}
            >
              {SPECIES.map((key) => (
                <option key={key} value={key}>
                  {PET_SPECIES_PAINTERS[key].name}
                </option>
              ))}
            </Select>
            <Close key={species} species={species} />
          </>
        )}
      </Card>
    </main>
  )
}
