// The pets that move, in every state, and what designers could publish.
import { useEffect, useState } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { ChipButton } from '#kit/controls/Chip.tsx'
import { petMoodOf } from '#pets/data/moods.ts'
import type { PetSpeciesKey } from '#pets/data/species.ts'
import { PetRig } from '#pets/PetRig.tsx'
import { PetSvg } from '#pets/PetSvg.tsx'
import { setGearCatalog } from '#pets/petCatalog.ts'
import { PET_SPECIES_PAINTERS } from '#pets/petSpecies.ts'
import { RIG_ONESHOT_ACTIONS, RIG_STATE_LOOPS, type RigOneShot, type RigState } from '#pets/rig/bindings.ts'
import { BUILTIN_PET_RIGS } from '#pets/rig/builtinRigs.ts'
import { builtinFigure } from '#pets/rig/figure.tsx'
import { RigPicture } from '#pets/rig/RigPicture.tsx'
import { CLOUD_SVG, GEAR_STYLES } from './drawings.ts'

const SPECIES = Object.keys(PET_SPECIES_PAINTERS) as PetSpeciesKey[]
const STATES = ['idle', ...Object.keys(RIG_STATE_LOOPS)] as RigState[]
const ANSWERS = Object.keys(RIG_ONESHOT_ACTIONS) as RigOneShot[]
const MOODS: Partial<Record<RigState, string>> = {
  happy: 'happy',
  eat: 'hungry',
  clean: 'dirty',
  sleep: 'sleepy',
  sick: 'sick',
  bored: 'bored',
}

const PENGUIN = BUILTIN_PET_RIGS.penguin
const penguin = (mood: unknown) => builtinFigure(PENGUIN, { k: 'penguin', mood: petMoodOf(mood) }, [])

const query = () => new URLSearchParams(location.hash.split('?')[1])

/** Everybody in one state; `&state=walk&dressed` in the address chooses it. */
export function LivePets() {
  const [state, setState] = useState((query().get('state') ?? 'idle') as RigState)
  const [once, setOnce] = useState<{ name: RigOneShot; seq: number } | null>(null)
  const [size, dressed] = [Number(query().get('size') ?? 150), query().has('dressed')]
  const play = (name: RigOneShot) => setOnce((last) => ({ name, seq: (last?.seq ?? 0) + 1 }))
  const gear = dressed && {
    accessories: [
      { slot: 'hat', key: 'beanie' },
      { slot: 'glasses', key: 'round' },
      { slot: 'scarf', key: 'stripe' },
    ],
    outfit: 'scholar',
    tone: '#5b6cff',
  }
  return (
    <>
      <div style={{ display: 'flex', flexWrap: 'wrap', gap: 8 }}>
        {STATES.map((name) => (
          <ChipButton key={name} on={name === state} onClick={() => setState(name)}>
            {name}
          </ChipButton>
        ))}
        {ANSWERS.map((name) => (
          <Button key={name} small onClick={() => play(name)}>
            {name}
          </Button>
        ))}
      </div>
      <div style={{ display: 'flex', flexWrap: 'wrap', gap: size / 5, padding: size / 5 }}>
        {SPECIES.map((species) =>
          species === 'penguin' ? (
            <RigPicture
              key={species}
              figure={penguin(MOODS[state])}
              parts={PENGUIN.parts}
              className="pet-rig"
              title={species}
              mood="calm"
              state={state}
              once={once}
              size={size}
            />
          ) : (
            <PetRig
              key={species}
              speciesId={species}
              title={species}
              mood={MOODS[state]}
              onTap={() => play('tap')}
              state={state}
              once={once}
              size={size}
              {...gear}
            />
          ),
        )}
        <PetRig svgSource={CLOUD_SVG} title="cloud" state={state} once={once} size={size} {...gear} />
      </div>
    </>
  )
}

/** Published gear on everybody, and a published species, still and moving. */
export function PublishedPets() {
  useEffect(() => {
    setGearCatalog({ version: 'dev', styles: GEAR_STYLES })
    return () => setGearCatalog(null)
  }, [])
  const pieces = GEAR_STYLES.filter(({ slot }) => slot !== 'outfit').map(({ slot, key }) => ({ slot, key }))
  const looks = [
    ...pieces.map((piece) => ({ accessories: [piece] })),
    { outfit: 'raincoat' },
    { outfit: 'raincoat', accessories: pieces },
  ]
  const built = SPECIES.filter((species) => species !== 'penguin')
  return (
    <div style={{ display: 'grid', gridTemplateColumns: 'repeat(auto-fill, 120px)', gap: 16, padding: 16 }}>
      <PetSvg svgSource={CLOUD_SVG} size={120} title="cloud" />
      <PetRig svgSource={CLOUD_SVG} size={120} mood="happy" />
      {looks.map((look, i) => (
        <PetRig key={i} svgSource={CLOUD_SVG} size={120} {...look} />
      ))}
      {built.flatMap((species) =>
        looks.map((look, i) => <PetSvg key={species + i} speciesId={species} size={120} {...look} />),
      )}
    </div>
  )
}
