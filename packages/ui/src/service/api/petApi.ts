/*
 * Covers a student's own pet and the parent's view of a child's pet. A screen reads the state
 * first, then sends care, dressing, naming or house changes as small requests whose item ids go in
 * the body. Most of these answer with little or nothing typed, so a caller that needs the full pet
 * after a change has to read the state again. The chat reads its history and threads through the
 * same helpers, but its replies come through a streaming function from `streams.ts`. Parent calls
 * use a separate address under `/pet/children`.
 */
import { chatPetStream } from '../streams.ts'
import { get, getList, post, put } from './http.ts'
import { param, path } from './path.ts'
import { joinQuery } from './query.ts'

export type PetAttribute = 'wisdom' | 'express' | 'practice' | 'vitality' | 'inspire'
export type PetMood = 'sick' | 'hungry' | 'dirty' | 'sleepy' | 'bored' | 'clingy' | 'happy' | 'calm'

/** What the attributes unlock. */
export type PetPerkEffects = {
  autoFeed: boolean
  autoClean: boolean
  intimacyScale: number
  expChanceAdd: number
  tone: 'baseline' | 'lively' | 'chatty'
}

export type PetRecord = {
  name: string
  speciesId: string
  speciesName: string
  ear: 'round' | 'long' | 'point' | 'horn'
  defaultColor: string
  stage: 'egg' | 'juvenile' | 'adult' | 'rare'
  level: number
  exp: number
  /** Levels that are earned and wait for a candy. */
  pendingLevels?: number
  maxed?: boolean
  mood: PetMood
  moodEmoji: string
  moodLabel: string
  moodHint: string
  satiety: number
  cleanliness: number
  intimacy: number
  /**
   * An attribute may be missing here, so a reader needs a fallback before calculating with it.
   */
  attributes: Partial<Record<PetAttribute, number>>
  effects?: PetPerkEffects
  freeAttrPoints?: number
  perfectExpChance?: number
  /** Seconds until the care is allowed again. */
  cooldowns: { feedLeftSec: number; cleanLeftSec: number; playLeftSec: number }
  playToday: number
  playCapPerDay: number
  /** Ids of shop items. */
  outfit?: string | null
  accessories: string[]
}

export type PetCollectionEntry = {
  speciesId: string
  name: string
  speciesName: string
  icon: string
  level: number
  isMain: boolean
}

export type PetHouseState = { themeId?: string; wallpaper?: string; floor?: string; furniture?: string[] }

/**
 * `hasPet` and `pet` are separate fields and the types don't tie them together: `pet` may be
 * missing or null, so test it before use even when `hasPet` is true.
 */
export type PetState = {
  /** False: no pet is shown anywhere. */
  enabled: boolean
  hasPet: boolean
  pet?: PetRecord | null
  pets?: PetCollectionEntry[]
  house?: PetHouseState | null
}

export type PetLevelUpResult = { evolved: boolean; itemName: string; level: number; pendingLevels: number }

export type ChildPetView = {
  /** The parent's switch. */
  petEnabled: boolean
  /** The operators' switch. */
  globalEnabled: boolean
  hasPet: boolean
  /**
   * Picked from `PetRecord`, so a field renamed there has to be renamed here too or the compiler
   * complains. Cooldowns, outfit and attributes are not part of the parent's view.
   */
  pet?: Pick<
    PetRecord,
    'name' | 'speciesName' | 'level' | 'moodEmoji' | 'moodLabel' | 'satiety' | 'cleanliness' | 'intimacy'
  > | null
}

export type PetChatThread = { threadId: string; title: string; count: number; at: string }

export type PetChatRecord = { role: 'student' | 'ai'; content: string }

/**
 * `richText` has the literal type `true`, so a request that leaves it out or sends false doesn't
 * compile. Leaving out `threadId` is allowed.
 */
export type PetChatRequest = {
  message: string
  path: string
  screen?: object
  richText: true
  threadId?: string
}

/** A dictionary card that comes with a reply. */
export type WordCardData = {
  word: string
  phonetic?: string
  pos?: string
  level?: string
  /** The form that the pupil asked about. */
  asked?: string
  meaning: string
}

/**
 * Start of the addresses for one student's pet. The result is a path and not a plain string, so
 * other templates can embed it: for `s1` it gives `/students/s1/pet`, and `feed` appends `/feed`.
 */
const pet = (studentId: string) => path`/students/${studentId}/pet`

export const petApi = {
  state: (studentId: string) => get<PetState>(pet(studentId)),
  /** Without a thread the current one, oldest message first. */
  chatHistory: (studentId: string, threadId?: string) =>
    getList<PetChatRecord>(path`${pet(studentId)}/chat${joinQuery(threadId && param`threadId=${threadId}`)}`),
  chatThreads: (studentId: string) => getList<PetChatThread>(path`${pet(studentId)}/chat/threads`),
  chatStream: chatPetStream<WordCardData>,
  // Like `clean` and `play`, this spends its request on one shop item and answers with just the
  // value it affects. That value is optional, so keep the old one when it is missing instead of
  // showing an empty bar.
  feed: (studentId: string, itemId: string) => post<{ satiety?: number }>(path`${pet(studentId)}/feed`, { itemId }),
  clean: (studentId: string, itemId: string) =>
    post<{ cleanliness?: number }>(path`${pet(studentId)}/clean`, { itemId }),
  play: (studentId: string, itemId: string) => post<{ intimacy?: number }>(path`${pet(studentId)}/play`, { itemId }),
  levelUp: (studentId: string, itemId: string) => post<PetLevelUpResult>(path`${pet(studentId)}/levelup`, { itemId }),
  // `equipped` states the wanted result and doesn't flip the current one, so sending the same
  // request twice asks for the same outcome.
  dress: (studentId: string, itemId: string, equipped: boolean) =>
    post(path`${pet(studentId)}/dress`, { itemId, equipped }),
  // One point is sent unless the caller names another amount; no check against `freeAttrPoints`
  // takes place here.
  allocateAttribute: (studentId: string, key: PetAttribute, points = 1) =>
    post(path`${pet(studentId)}/attributes/allocate`, { key, points }),
  rename: (studentId: string, name: string) => put(path`${pet(studentId)}/name`, { name }),
  setMain: (studentId: string, speciesId: string) => post(path`${pet(studentId)}/main`, { speciesId }),
  /** Without an item the pet moves back to the default house. */
  setHouseTheme: (studentId: string, itemId?: string | null) =>
    put(path`${pet(studentId)}/house/theme`, itemId ? { itemId } : {}),
  // Despite its name the call sends the wanted state: true to place the item, false to take it
  // away. The caller has to work out the new value itself.
  toggleHouseFurniture: (studentId: string, itemId: string, placed: boolean) =>
    put(path`${pet(studentId)}/house/furniture`, { itemId, placed }),
  childPet: (childId: string) => get<ChildPetView>(path`/pet/children/${childId}`),
  setChildEnabled: (childId: string, enabled: boolean) => put(path`/pet/children/${childId}/enabled`, { enabled }),
}
