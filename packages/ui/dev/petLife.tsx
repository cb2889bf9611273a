// A pet alive: under the pointer, in its room, and in every voice it has.
import { useState } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { Select } from '#kit/controls/Field.tsx'
import { PageHead } from '#kit/controls/PageHead.tsx'
import { ensureAudio } from '#kit/sound/engine.ts'
import { PET_MOODS, petMoodOf } from '#pets/data/moods.ts'
import { type PetAppearance, PetFigure } from '#pets/PetFigure.tsx'
import { PetHouseView } from '#pets/PetHouseView.tsx'
import { PetSvg } from '#pets/PetSvg.tsx'
import { listPetActions } from '#pets/petActionCatalog.ts'
import { HOUSE_THEME_PRESETS, PET_SPECIES_PRESETS } from '#pets/petDefaults.ts'
import { PET_SHOP_PRESETS } from '#pets/petGoods.ts'
import { emitPetEvent, setPetVoiceSpecies } from '#pets/petNews.ts'
import { PET_VOICE_STAGES, setPetVoiceStage, speakPet } from '#pets/petVoice.ts'
import { BEHAVIOR_VOICES, petLineFor } from '#pets/voice/behaviours.ts'

const ITEMS = new Map(PET_SHOP_PRESETS.map((item) => [item.itemId, item]))
const FURNITURE = PET_SHOP_PRESETS.filter(({ type }) => type === 'pet_furniture').map(({ itemId }) => itemId)
const EVENTS = ['feed', 'clean', 'play', 'levelup', 'correct']
const WRAP = { display: 'flex', flexWrap: 'wrap', alignItems: 'center', gap: 12, marginBlock: 12 } as const

interface ChoiceProps {
  label: string
  options: readonly string[]
  value: string
  onChange: (value: string) => void
}

const Choice = ({ label, options, value, onChange }: ChoiceProps) => (
  <Select aria-label={label} value={value} style={{ width: 160 }} onChange={(event) => onChange(event.target.value)}>
    {options.map((option) => (
      <option key={option}>{option}</option>
    ))}
  </Select>
)

export default function PetLife() {
  const [speciesId, setSpeciesId] = useState('sp_maimai')
  const [mood, setMood] = useState('calm')
  const [stage, setStage] = useState('juvenile')
  const pet: PetAppearance = {
    speciesId,
    ear: 'round',
    name: '豆包',
    mood: petMoodOf(mood),
    accessories: ['i_petacc_scarf'],
  }
  const prepareVoice = () => {
    ensureAudio()
    setPetVoiceSpecies(speciesId)
    setPetVoiceStage(stage)
  }
  const keys = listPetActions().map(({ actionKey }) => actionKey)
  return (
    <main className="page" onPointerDownCapture={prepareVoice} onKeyDownCapture={prepareVoice}>
      <PageHead title="活起来的宠物" />
      <div style={WRAP}>
        <Choice
          label="品种"
          options={PET_SPECIES_PRESETS.map((preset) => preset.speciesId)}
          value={speciesId}
          onChange={setSpeciesId}
        />
        <Choice label="心情" options={PET_MOODS} value={mood} onChange={setMood} />
        <Choice label="阶段" options={PET_VOICE_STAGES} value={stage} onChange={setStage} />
      </div>
      <Card>
        <h2>动作</h2>
        <div style={WRAP} id="figures">
          <PetFigure state={pet} itemById={ITEMS} size={160} motion="full" />
          <PetSvg speciesId={speciesId} mood={mood} size={120} motion="full" />
        </div>
        <div style={WRAP} id="events">
          {[...EVENTS, ...keys].map((name) => (
            <Button key={name} small onClick={() => emitPetEvent(name)}>
              {name}
            </Button>
          ))}
        </div>
      </Card>
      <Card>
        <h2>小屋</h2>
        <div style={WRAP}>
          {HOUSE_THEME_PRESETS.map(({ themeId }) => (
            <PetHouseView key={themeId} house={{ themeId, furniture: FURNITURE }} itemById={ITEMS} petState={pet} />
          ))}
          {['h_cream', 'h_night'].map((themeId) => (
            <PetHouseView key={themeId} house={{ themeId, furniture: FURNITURE }} itemById={ITEMS} />
          ))}
        </div>
      </Card>
      <Card>
        <h2>声音</h2>
        <div style={WRAP} id="voices">
          {Object.keys(BEHAVIOR_VOICES).map((behaviour) => (
            <Button key={behaviour} small onClick={() => speakPet(speciesId, behaviour, stage)}>
              {petLineFor(behaviour, stage) ?? behaviour}
            </Button>
          ))}
        </div>
      </Card>
    </main>
  )
}
