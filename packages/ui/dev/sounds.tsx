import { useEffect, useEffectEvent, useState } from 'react'
import { MemoryRouter } from 'react-router'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { ensureAudio } from '#kit/sound/engine.ts'
import { type Formants, playFormantVoice, VOWEL_FORMANTS } from '#kit/sound/formantVoice.ts'
import { previewSound } from '#kit/sound/playSound.ts'
import { SOUND_RECIPES } from '#kit/sound/recipes.ts'
import { UiSounds } from '#kit/sound/UiSounds.tsx'
import { render, SAMPLE_RATE, SOUND_NAMES } from './renderSound.ts'

const WIDTH = 240
const HEIGHT = 48
const SECONDS = 0.9

const sing = (formants: Formants) => (at: number) =>
  playFormantVoice({ at, f0: 220, f0Mid: 270, glideTo: 200, dur: 0.4, formants, breath: 0.1, vibratoDepth: 0.015 })

/** Every named sound and every vowel, with its shape over time. */
export default function SoundsDevPage() {
  return (
    <MemoryRouter>
      <UiSounds />
      <main className="page">
        <h1>声音</h1>
        <div style={{ display: 'grid', gap: 12, gridTemplateColumns: 'repeat(auto-fill, minmax(272px, 1fr))' }}>
          {SOUND_NAMES.map((name) => (
            <SoundCard key={name} name={name} sound={SOUND_RECIPES[name]} onPlay={() => previewSound(name)} />
          ))}
          {Object.entries(VOWEL_FORMANTS).map(([vowel, formants]) => (
            <SoundCard key={vowel} name={`元音 ${vowel}`} sound={sing(formants)} onPlay={() => sing(formants)(0)} />
          ))}
        </div>
      </main>
    </MemoryRouter>
  )
}

function SoundCard({ name, sound, onPlay }: { name: string; sound: (at: number) => void; onPlay: () => void }) {
  const [samples, setSamples] = useState<Float32Array>()
  const draw = useEffectEvent(() => render(sound, SECONDS).then(setSamples))
  useEffect(() => void draw(), [])
  const length = samples ? samples.findLastIndex((sample) => Math.abs(sample) > 0.001) / SAMPLE_RATE : 0
  return (
    <Card>
      <div style={{ display: 'flex', alignItems: 'center', justifyContent: 'space-between' }}>
        <Button
          small
          data-sfx="none"
          onClick={() => {
            ensureAudio()
            onPlay()
          }}
        >
          {name}
        </Button>
        <span>{Math.round(length * 1000)} ms</span>
      </div>
      <svg viewBox={`0 0 ${WIDTH} ${HEIGHT}`} width="100%" aria-hidden>
        <path d={samples && outline(samples)} stroke="var(--primary)" fill="none" />
      </svg>
    </Card>
  )
}

/** The loudest samples of each column, up and down, on a scale that keeps quiet sounds visible. */
function outline(samples: Float32Array): string {
  const step = Math.floor(samples.length / WIDTH)
  return Array.from({ length: WIDTH }, (_, column) => {
    const peak = Math.max(...samples.subarray(column * step, (column + 1) * step).map(Math.abs))
    const reach = (HEIGHT / 2) * Math.min(1, Math.sqrt(peak / 0.15))
    return `M${column} ${HEIGHT / 2 - reach}v${2 * reach}`
  }).join('')
}
