import { expect, test } from 'vitest'
import { PET_CLIPS } from './audio-data.ts'
import { BEHAVIOR_VOICES, petClipKey, VOICE_TIER_MAX_SECONDS } from './behaviours.ts'
import { planPetCall, planSyllables } from './planCall.ts'
import {
  clipRateFor,
  morphVoiceForStage,
  PET_VOICE_STAGES,
  SPECIES_VOICES,
  speciesVoice,
  speechPitchFor,
} from './voices.ts'

const near = (value: number) => expect.closeTo(value, 3)

test('a young speaker and an old one', () => {
  expect(planPetCall('sp_unheard_of', 'tap', 'teen')).toMatchObject({
    speciesKey: 'xuezi',
    stage: 'juvenile',
    gain: 0.05,
    total: 0.397,
    syllables: [
      { v: 'a', c: 'h', dur: near(0.1755), p: 0, a: 1 },
      { v: 'e', c: undefined, vTo: undefined, dur: near(0.2018), p: 4, glide: 6, a: 0.92 },
    ],
  })
  expect(planPetCall('xuezi', 'pet', 'rare')?.syllables).toMatchObject([
    { v: 'a', c: 'm', p: 0, dur: near((0.26 * 0.59) / 0.845), breath: 0.12 },
    { v: 'e', c: 'b', p: near(-0.495) },
    { v: 'o', c: 'd', p: near(-1.1), glide: -4 },
  ])
  expect(planPetCall('xuezi', 'idle:calm')).toBeNull()
  const mute = { ...SPECIES_VOICES.xuezi!, call: 'whistle' as 'speak' }
  expect(planSyllables(mute, BEHAVIOR_VOICES.tap!, 1)).toEqual([])
})

test.each<[species: string, behaviour: string, stage: string, vowels: string, steps: number[]]>([
  ['xingmi', 'walk', 'juvenile', 'a', [1]],
  ['xingmi', 'play', 'juvenile', 'iia', [2, 6, 11]],
  ['xingmi', 'levelup', 'egg', 'iaiia', [2, 8, 9, 14, 11]],
  ['longlong', 'tap', 'juvenile', 'a', [0]],
  ['longlong', 'feed', 'juvenile', 'an', [2, -2]],
  ['chaizi', 'play', 'juvenile', 'aaa', [0, 5, 8]],
  ['dodo', 'levelup', 'juvenile', 'ono', [0, 6, 7]],
  ['tuantu', 'feed', 'juvenile', 'ii', [4, 1]],
  ['paopao', 'play', 'juvenile', 'uo', [-2, 4]],
  ['paopao', 'levelup', 'adult', 'aeoae', [0, 2.2, 3, 3, 3]],
])('%s: %s as %s', (species, behaviour, stage, vowels, steps) => {
  const { syllables } = planPetCall(species, behaviour, stage)!
  expect(syllables.map(({ v }) => v).join('')).toBe(vowels)
  expect(syllables.map(({ p }) => p)).toEqual(steps.map(near))
})

test('no call outlasts its tier', () => {
  for (const species of Object.keys(SPECIES_VOICES)) {
    for (const stage of PET_VOICE_STAGES) {
      for (const [behaviour, { tier }] of Object.entries(BEHAVIOR_VOICES)) {
        expect(planPetCall(species, behaviour, stage)?.total).toBeLessThanOrEqual(VOICE_TIER_MAX_SECONDS[tier])
      }
    }
  }
})

test('growing up bends a voice and keeps the order of the species', () => {
  const cat = speciesVoice(' sp_xingmi ')
  expect(PET_VOICE_STAGES.map((stage) => Math.round(morphVoiceForStage(cat, stage).f0))).toEqual([248, 470, 312, 226])
  expect(morphVoiceForStage(speciesVoice('longlong'), 'egg')).toMatchObject({ call: 'roar', lp: 1300 })
  expect(morphVoiceForStage(speciesVoice('paopao'), 'rare')).toMatchObject({
    call: 'speak',
    bubble: undefined,
    breath: 0.32,
  })
  expect(['longlong', 'dodo', 'nobody', 'naitang'].map((key) => clipRateFor(key, 'adult'))).toEqual(
    [0.94, 0.9585, 1, 1.06].map(near),
  )
  expect(speechPitchFor('naitang', 'rare')).toEqual({ pitch: near(0.98), rate: 0.82 })
})

test('every line has a recording of its own, and together they stay small', () => {
  const keys = Object.keys(BEHAVIOR_VOICES).flatMap((name) => [petClipKey(name, 'adult'), petClipKey(name, 'rare')])
  expect(Object.keys(PET_CLIPS)).toEqual(keys.sort())
  expect(new Set(Object.values(PET_CLIPS)).size).toBe(34)
  expect(JSON.stringify(PET_CLIPS).length).toBeLessThan(500_000)
})
