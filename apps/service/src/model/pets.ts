import type { AdminPetGift, PetConfig, PetGiftDrawRecord } from '#api/petAdminApi.ts'
import type { PetAttribute, PetMood, PetRecord } from '#api/petApi.ts'
import { clamp } from '#domain/numbers.ts'
import { PET_CONFIG_DEFAULTS } from '#page/pets/petDefaults.ts'
import { PET_MAX_LEVEL, pendingPetLevels } from '#page/pets/petLevel.ts'
import { derivePetPerkEffects } from '#page/pets/petState.ts'
import { badRequest, forbidden } from '#server/errors.ts'
import { perPupil, slice } from '#server/store.ts'
import { dayOf, today } from './days.ts'
import { adoptedSpeciesOf } from './inventory.ts'
import { allSpecies } from './petContent.ts'
import { findPupil, hasHistory } from './pupils.ts'
import { switches } from './switches.ts'

export type Care = 'feed' | 'clean' | 'play'

export interface Pet {
  speciesId: string
  name: string
  level: number
  exp: number
  /** Both as they were at `settledAt`; they sink by the hour. */
  satiety: number
  cleanliness: number
  settledAt: number
  intimacy: number
  attributes: Record<PetAttribute, number>
  freeAttrPoints: number
  caredAt: Partial<Record<Care, number>>
  playedAt: string[]
  outfit: string | null
  accessories: string[]
}

const HOUR_MS = 3_600_000

/** What operators can set, but for the master switch, which is among the `switches`. Cooldowns are in minutes. */
export const petConfig = slice('petConfig', 1, (): PetConfig => structuredClone(PET_CONFIG_DEFAULTS))

export const firstSpecies = () =>
  allSpecies().find(({ isFirstGift, status }) => isFirstGift && status === 'active') ?? allSpecies()[0]!

export const speciesOf = (id: string) => allSpecies().find(({ speciesId }) => speciesId === id) ?? firstSpecies()

const newPet = (speciesId: string, more: Partial<Pet> = {}): Pet => ({
  speciesId,
  name: speciesOf(speciesId).name,
  level: 1,
  exp: 20,
  satiety: 80,
  cleanliness: 80,
  settledAt: Date.now(),
  intimacy: 0,
  attributes: { wisdom: 0, express: 0, practice: 0, vitality: 0, inspire: 0 },
  freeAttrPoints: 0,
  caredAt: {},
  playedAt: [],
  outfit: null,
  accessories: [],
  ...more,
})

const seededPets = () => [
  newPet('sp_xuezi', {
    name: '豆包',
    level: 3,
    exp: 62,
    satiety: 62,
    intimacy: 92,
    attributes: { wisdom: 33, express: 42, practice: 18, vitality: 25, inspire: 12 },
    freeAttrPoints: 2,
  }),
  newPet('sp_xingmi', { level: 5, exp: 145, intimacy: 20 }),
]

/** `furniture` holds ids of shop items; `luck` gathers the chances of experience until they make a whole one. */
const homes = perPupil('pets', 2, (studentId) => ({
  pets: hasHistory(studentId) ? seededPets() : [],
  main: 'sp_xuezi',
  house: { themeId: '', furniture: [] as string[] },
  luck: 0.99,
}))

/** Species that were bought or given move in when somebody looks. */
export function petHomeOf(studentId: string) {
  const home = homes(studentId)
  for (const speciesId of adoptedSpeciesOf(studentId)) {
    if (home.pets.some((pet) => pet.speciesId === speciesId)) continue
    if (home.pets.length === 0) home.main = speciesId
    home.pets.push(newPet(speciesId))
  }
  return home
}

export function mainPetOf(studentId: string): Pet | undefined {
  const { pets, main } = petHomeOf(studentId)
  return pets.find(({ speciesId }) => speciesId === main) ?? pets[0]
}

/** The hours since then; those of the night count as the operators set it. */
function hoursSince(time: number): number {
  const { nightQuietEnabled, nightStartHour = 0, nightEndHour = 0, nightFactor = 1 } = petConfig().decay
  const isNight = (hour: number) =>
    nightStartHour > nightEndHour
      ? hour >= nightStartHour || hour < nightEndHour
      : hour >= nightStartHour && hour < nightEndHour
  const end = Date.now() / HOUR_MS
  let hours = 0
  for (let at = time / HOUR_MS, next = at; at < end; at = next) {
    next = Math.min(end, Math.floor(at) + 1)
    const hourInBeijing = (Math.floor(at) + 8) % 24
    hours += (next - at) * (nightQuietEnabled && isNight(hourInBeijing) ? nightFactor : 1)
  }
  return hours
}

/** Lets the time since the last look pass; it stands still while pets are switched off. */
export function settle(pet: Pet): Pet {
  const hours = switches().pets ? hoursSince(pet.settledAt) : 0
  const { satietyPerHour, cleanlinessPerHour } = petConfig().decay
  pet.satiety = clamp(pet.satiety - hours * satietyPerHour, 0, 100)
  pet.cleanliness = clamp(pet.cleanliness - hours * cleanlinessPerHour, 0, 100)
  pet.settledAt = Date.now()
  return pet
}

export const secondsLeft = (pet: Pet, care: Care): number =>
  Math.max(0, Math.ceil(((pet.caredAt[care] ?? 0) - Date.now()) / 1000 + petConfig().cooldown[care] * 60))

export const playsToday = (pet: Pet): number => pet.playedAt.filter((at) => dayOf(at) === today()).length

/** The last stage of its species' chain whose conditions it meets. */
export function stageOf({ speciesId, level, exp, intimacy, attributes }: Pet): PetRecord['stage'] {
  const peak = Math.max(...Object.values(attributes))
  const reached = speciesOf(speciesId).stageChain.findLast(
    ({ cond: { minLevel = 0, minExp = 0, minIntimacy = 0, minAttrPeak = 0 } = {} }) =>
      level >= minLevel && exp >= minExp && intimacy >= minIntimacy && peak >= minAttrPeak,
  )
  return reached?.stage ?? 'juvenile'
}

export const NEEDY_BELOW = 40

export function expChanceOf({ satiety, cleanliness, attributes }: Pet): number {
  const kept = Math.min(1, Math.min(satiety, cleanliness) / NEEDY_BELOW)
  const best = petConfig().exp?.perfectChanceMax ?? PET_CONFIG_DEFAULTS.exp.perfectChanceMax
  return Math.min(1, best * (0.25 + 0.75 * kept) + derivePetPerkEffects(attributes).expChanceAdd)
}

/** The first that holds. */
const MOODS: [PetMood, emoji: string, label: string, hint: string, holds: (pet: Pet) => boolean][] = [
  ['sick', '🤒', '没精神', '又饿又脏，快来照顾它吧', (pet) => pet.satiety < 10 && pet.cleanliness < 10],
  ['hungry', '🍽️', '饿了', '肚子咕咕叫，想吃点东西', (pet) => pet.satiety < 30],
  ['dirty', '🫧', '脏兮兮', '该洗个澡啦', (pet) => pet.cleanliness < 30],
  ['bored', '🥱', '无聊', '想让你陪它玩一会儿', (pet) => pet.intimacy < 10 && playsToday(pet) === 0],
  ['happy', '😊', '开心', '今天的状态很好', (pet) => pet.satiety >= 60 && pet.cleanliness >= 60],
  ['calm', '🙂', '平静', '正安安静静地陪着你', () => true],
]

export function petRecordOf(pet: Pet): PetRecord {
  const { settledAt, caredAt, playedAt, ...shown } = pet
  const { name: speciesName, ear, defaultColor } = speciesOf(pet.speciesId)
  const [mood, moodEmoji, moodLabel, moodHint] = MOODS.find(([, , , , holds]) => holds(pet))!
  return {
    ...shown,
    speciesName,
    defaultColor,
    mood,
    moodEmoji,
    moodLabel,
    moodHint,
    ear: ear as PetRecord['ear'],
    stage: stageOf(pet),
    satiety: Math.round(pet.satiety),
    cleanliness: Math.round(pet.cleanliness),
    pendingLevels: pendingPetLevels(pet.exp, pet.level),
    maxed: pet.level >= PET_MAX_LEVEL,
    effects: derivePetPerkEffects(pet.attributes),
    perfectExpChance: expChanceOf(pet),
    cooldowns: {
      feedLeftSec: secondsLeft(pet, 'feed'),
      cleanLeftSec: secondsLeft(pet, 'clean'),
      playLeftSec: secondsLeft(pet, 'play'),
    },
    playToday: playsToday(pet),
    playCapPerDay: petConfig().interact.playCapPerDay,
  }
}

export const isPetEnabled = (studentId: string): boolean => switches().pets && findPupil(studentId).petEnabled !== false

/** The main pet, for a route that does something with it. */
export function requirePet(studentId: string): Pet {
  if (!isPetEnabled(studentId)) throw forbidden('宠物功能已关闭')
  const pet = mainPetOf(studentId)
  if (!pet) throw badRequest('你还没有宠物,学会第一个技能就会得到一只')
  return settle(pet)
}

/** The pool from which full intimacy draws. */
export const petGifts = slice('petGifts', 1, (): AdminPetGift[] =>
  (
    [
      { giftId: 'pg_beans', name: '一把糖豆', icon: '🍬', weight: 50, kind: 'beans', beans: 30 },
      { giftId: 'pg_cake', name: '星星蛋糕', icon: '🍰', weight: 30, kind: 'item', itemId: 'i_petfood_cake', qty: 2 },
      {
        giftId: 'pg_candy',
        name: '元气VC糖',
        icon: '💊',
        weight: 20,
        kind: 'item',
        itemId: 'i_petsup_vitamin',
        qty: 1,
      },
    ] as const
  ).map((gift, sortOrder) => ({ ...gift, status: 'active', sortOrder })),
)

export const petGiftDraws = slice('petGiftDraws', 1, (): PetGiftDrawRecord[] => [])
