// Sounds as samples instead of through the loudspeaker, to look at and to measure.
import { playInto } from '#kit/sound/engine.ts'
import { SOUND_RECIPES, type SoundName } from '#kit/sound/recipes.ts'

export const SAMPLE_RATE = 44_100
export const SOUND_NAMES = Object.keys(SOUND_RECIPES) as SoundName[]

/** The output opens softly; a sound rendered from its first moment would begin too quietly. */
const LEAD_SECONDS = 0.25

export async function render(play: (at: number) => void, seconds = 1.2): Promise<Float32Array> {
  const context = new OfflineAudioContext(1, (LEAD_SECONDS + seconds) * SAMPLE_RATE, SAMPLE_RATE)
  playInto(context, () => play(LEAD_SECONDS))
  const rendered = await context.startRendering()
  return rendered.getChannelData(0).subarray(LEAD_SECONDS * SAMPLE_RATE)
}

export const renderSound = (name: SoundName): Promise<Float32Array> => render(SOUND_RECIPES[name])
