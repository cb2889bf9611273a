import type { AdminPetGift, PetConfig, PetGiftDrawRecord } from '#api/petAdminApi.ts'
import type { PetAttribute, PetMood, PetRecord } from '#api/petApi.ts'
import type { DimensionName } from '#domain/dimensions.ts'
import { entryOf } from '#domain/lookup.ts'
import { clamp } from '#domain/numbers.ts'
import { SKILL_DIFFICULTY_DEFAULT } from '#domain/skills.ts'
import { findPupil, hasHistory } from '#model/family/pupils.ts'
import { switches } from '#model/family/switches.ts'
import { ownedSkillsOf, skillBonusOf } from '#model/practice/skills.ts'
import { PET_CONFIG_DEFAULTS } from '#page/pets/petDefaults.ts'
import { PET_MAX_LEVEL, pendingPetLevels } from '#page/pets/petLevel.ts'
import { derivePetPerkEffects, PET_ATTRIBUTE_MAX } from '#page/pets/petState.ts'
import { FIRST_PETS } from '#seed/shopItems.ts'
import { dayOf, today } from '#server/days.ts'
import { badRequest, forbidden } from '#server/errors.ts'
import { perPupil, slice } from '#server/store.ts'
import { rounded } from '#server/sums.ts'
import { adoptedSpeciesOf } from './inventory.ts'
import { allSpecies } from './petContent.ts'

export type Care = 'feed' | 'clean' | 'play'

export interface Pet {
  studentId: string
  speciesId: string
  stage: PetRecord['stage']
  name: string
  level: number
  exp: number
  /** Both as they were at `settledAt`; they sink by the hour. */
  satiety: number
  cleanliness: number
  settledAt: number
  /** With the fractions that its attributes add; whole ones are shown. */
  intimacy: number
  /** The points that the pupil placed; those of the skills come on top (`attributesOf`). */
  placed: Record<PetAttribute, number>
  freeAttrPoints: number
  caredAt: Partial<Record<Care, number>>
  /** The day on which it last helped itself. */
  selfCaredOn: Partial<Record<Care, string>>
  playedAt: string[]
  outfit: string | null
  accessories: string[]
}

const HOUR_MS = 3_600_000

/** What operators can set, but for the master switch, which is among the `switches`. Cooldowns are in minutes. */
export const petConfig = slice('petConfig', 1, (): PetConfig => structuredClone(PET_CONFIG_DEFAULTS))

export const speciesOf = (id: string) => allSpecies().find(({ speciesId }) => speciesId === id) ?? allSpecies()[0]!

const newPet = (studentId: string, speciesId: string, more: Partial<Pet> = {}): Pet => ({
  studentId,
  speciesId,
  stage: speciesOf(speciesId).stageChain[0]?.stage ?? 'juvenile',
  name: speciesOf(speciesId).name,
  level: 1,
  exp: 20,
  satiety: 80,
  cleanliness: 80,
  settledAt: Date.now(),
  intimacy: 0,
  placed: { wisdom: 0, express: 0, practice: 0, vitality: 0, inspire: 0 },
  freeAttrPoints: 0,
  caredAt: {},
  selfCaredOn: {},
  playedAt: [],
  outfit: null,
  accessories: [],
  ...more,
})

const seededPets = (studentId: string) => [
  newPet(studentId, FIRST_PETS[0], {
    name: '豆包',
    level: 3,
    exp: 62,
    satiety: 62,
    intimacy: 92,
    freeAttrPoints: 2,
  }),
  newPet(studentId, FIRST_PETS[1], { level: 5, exp: 145, intimacy: 20, freeAttrPoints: 4 }),
]

interface Home {
  pets: Pet[]
  main: string
  /** The furniture by the ids of its shop items. */
  house: { themeId: string; furniture: string[] }
  /** Gathers the chances of experience until they make a whole one. */
  luck: number
}

type OldPet = Omit<Pet, 'studentId' | 'stage' | 'placed' | 'selfCaredOn'> & { attributes: Pet['placed'] }

/** Until then only what pupils had placed made an attribute, and the stage was reckoned anew each time. */
const fromOldHomes = (homes: Record<string, Omit<Home, 'pets'> & { pets: OldPet[] }>): Record<string, Home> =>
  Object.fromEntries(
    Object.entries(homes).map(([studentId, { pets, ...home }]) => {
      const grown = pets.map(({ attributes: placed, ...pet }): Pet => {
        return { ...pet, studentId, placed, stage: 'juvenile', selfCaredOn: {} }
      })
      return [studentId, { ...home, pets: grown }]
    }),
  )

const homes = perPupil(
  'pets',
  3,
  (studentId): Home => ({
    pets: hasHistory(studentId) ? seededPets(studentId) : [],
    main: FIRST_PETS[0],
    house: { themeId: '', furniture: [] },
    luck: 0.99,
  }),
  { 3: fromOldHomes },
)

/** Species that were bought or given move in when somebody looks. */
export function petHomeOf(studentId: string) {
  const home = homes(studentId)
  for (const speciesId of adoptedSpeciesOf(studentId)) {
    if (home.pets.some((pet) => pet.speciesId === speciesId)) continue
    if (home.pets.length === 0) home.main = speciesId
    home.pets.push(newPet(studentId, speciesId))
  }
  return home
}

/** The first skill brings a pet, unless the pupil has one or operators switched that off. */
export function welcomeFirstPet(studentId: string): void {
  if (!petConfig().unlock.firstSkill || petHomeOf(studentId).pets.length) return
  const active = allSpecies().filter(({ status }) => status === 'active')
  const first = active.find(({ isFirstGift }) => isFirstGift) ?? active.at(0)
  if (first) adoptedSpeciesOf(studentId).push(first.speciesId)
}

export function mainPetOf(studentId: string): Pet | undefined {
  const { pets, main } = petHomeOf(studentId)
  return pets.find(({ speciesId }) => speciesId === main) ?? pets[0]
}

/** Which side of a pet grows with the skills of an ability. */
const ATTRIBUTE_OF: Record<DimensionName, PetAttribute> = {
  逻辑推理: 'wisdom',
  元认知: 'wisdom',
  语言表达: 'express',
  阅读能力: 'express',
  计算能力: 'practice',
  执行功能: 'practice',
  专注力: 'vitality',
  记忆力: 'vitality',
  理解力: 'inspire',
  创造力: 'inspire',
  空间想象: 'inspire',
}

/** What the pupil's skills give it and the points that were placed, together up to the most there can be. */
export function attributesOf({ studentId, placed }: Pet): Record<PetAttribute, number> {
  const sums = { ...placed }
  for (const { skill, level } of ownedSkillsOf(studentId)) {
    const { difficulty = SKILL_DIFFICULTY_DEFAULT, abilityComposition = [] } = skill
    const attribute = entryOf(ATTRIBUTE_OF, abilityComposition[0]?.dimension)
    if (attribute) sums[attribute] += difficulty * (petConfig().attribute.levelWeight ? level : 1)
  }
  const whole = Object.entries(sums).map(([key, sum]) => [key, Math.min(PET_ATTRIBUTE_MAX, Math.round(sum))])
  return Object.fromEntries(whole) as typeof sums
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

/** A gift takes all of it, so there is never more than one costs. */
const mostIntimacy = () => Math.max(100, petConfig().gift?.threshold ?? 0)

/** Brings pet and pupil closer. */
export function befriend(pet: Pet, gain: number): void {
  pet.intimacy = Math.min(mostIntimacy(), rounded(pet.intimacy + gain, 4))
}

/** Lets the time since the last look pass; it stands still while the pupil's pets are switched off. */
export function settle(pet: Pet): Pet {
  const hours = isPetEnabled(pet.studentId) ? hoursSince(pet.settledAt) : 0
  const { satietyPerHour, cleanlinessPerHour } = petConfig().decay
  pet.satiety = clamp(pet.satiety - hours * satietyPerHour, 0, 100)
  pet.cleanliness = clamp(pet.cleanliness - hours * cleanlinessPerHour, 0, 100)
  pet.settledAt = Date.now()
  growUp(pet)
  befriend(pet, 0)
  return pet
}

export const secondsLeft = (pet: Pet, care: Care): number =>
  Math.max(0, Math.ceil(((pet.caredAt[care] ?? 0) - Date.now()) / 1000 + petConfig().cooldown[care] * 60))

export const playsToday = (pet: Pet): number => pet.playedAt.filter((at) => dayOf(at) === today()).length

/** Moves it on along its species' chain, up to a stage whose marks it doesn't reach or that has none. It never goes back. */
export function growUp(pet: Pet): void {
  const { level, exp, intimacy } = pet
  const { stageChain } = speciesOf(pet.speciesId)
  const place = stageChain.findIndex(({ stage }) => stage === pet.stage)
  for (const { stage, cond = {} } of stageChain.slice(Math.max(0, place) + 1)) {
    const marks = [
      [cond.minLevel, level],
      [cond.minExp, exp],
      [cond.minIntimacy && Math.min(cond.minIntimacy, mostIntimacy()), intimacy],
      [
        petConfig().unlock.evolutionByAttribute ? cond.minAttrPeak : undefined,
        Math.max(...Object.values(attributesOf(pet))),
      ],
    ].flatMap(([mark, value = 0]) => (mark === undefined ? [] : value >= mark))
    if (!marks.length || marks.includes(false)) return
    pet.stage = stage
  }
}

export const NEEDY_BELOW = 40

export function expChanceOf(pet: Pet): number {
  const { studentId, satiety, cleanliness } = pet
  const kept = Math.min(1, Math.min(satiety, cleanliness) / NEEDY_BELOW)
  const best = petConfig().exp?.perfectChanceMax ?? PET_CONFIG_DEFAULTS.exp.perfectChanceMax
  if (best === 0) return 0
  const chance = best * (0.25 + 0.75 * kept) + derivePetPerkEffects(attributesOf(pet)).expChanceAdd
  return Math.min(1, chance * (1 + skillBonusOf(studentId).petExpChanceRatio))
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
  const { studentId, placed, settledAt, caredAt, selfCaredOn, playedAt, ...shown } = pet
  const attributes = attributesOf(pet)
  const { name: speciesName, ear, defaultColor } = speciesOf(pet.speciesId)
  const [mood, moodEmoji, moodLabel, moodHint] = MOODS.find(([, , , , holds]) => holds(pet))!
  return {
    ...shown,
    attributes,
    speciesName,
    defaultColor,
    mood,
    moodEmoji,
    moodLabel,
    moodHint,
    ear: ear as PetRecord['ear'],
    satiety: Math.round(pet.satiety),
    cleanliness: Math.round(pet.cleanliness),
    intimacy: Math.floor(pet.intimacy),
    pendingLevels: pendingPetLevels(pet.exp, pet.level),
    maxed: pet.level >= PET_MAX_LEVEL,
    effects: derivePetPerkEffects(attributes),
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

export function requirePetsOn(studentId: string): void {
  if (!isPetEnabled(studentId)) throw forbidden('宠物功能已关闭')
}

/** The main pet, for a route that does something with it. */
export function requirePet(studentId: string): Pet {
  requirePetsOn(studentId)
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
