import type { PetRecord, petApi } from '#api/petApi.ts'
import { afterAttempt } from '#model/answering.ts'
import { findPupil, hasHistory } from '#model/pupils.ts'
import { switches } from '#model/switches.ts'
import { answer } from '#server/answer.ts'
import { badRequest } from '#server/errors.ts'
import { chatted } from '#server/eventStream.ts'
import { perPupil } from '#server/store.ts'

const EXP_OF_A_PERFECT_ANSWER = 12

const petOf = perPupil(
  'pets',
  1,
  (studentId): PetRecord => ({
    name: '豆包',
    speciesId: 'cat',
    speciesName: '小猫',
    ear: 'point',
    defaultColor: '#f6b26b',
    stage: 'juvenile',
    ...(hasHistory(studentId) ? { level: 3, exp: 62 } : { level: 1, exp: 20 }),
    mood: 'happy',
    moodEmoji: '😊',
    moodLabel: '开心',
    moodHint: '今天的状态很好',
    satiety: 76,
    cleanliness: 82,
    intimacy: 35,
    attributes: { wisdom: 3, express: 2, practice: 4, vitality: 2, inspire: 1 },
    cooldowns: { feedLeftSec: 0, cleanLeftSec: 0, playLeftSec: 0 },
    playToday: 0,
    playCapPerDay: 5,
    outfit: null,
    accessories: [],
  }),
)

afterAttempt(({ studentId, result }) => {
  if (!result.isPerfect || findPupil(studentId).petEnabled === false) return
  const pet = petOf(studentId)
  pet.exp += EXP_OF_A_PERFECT_ANSWER
  result.petExp = { granted: true, delta: EXP_OF_A_PERFECT_ANSWER, level: pet.level, exp: pet.exp, maxed: false }
})

answer<typeof petApi.state>('GET /students/:id/pet', ({ pupil }) => {
  const pet = petOf(pupil._id)
  const { speciesId, name, speciesName, level } = pet
  const pets = [{ speciesId, name, speciesName, icon: '🐱', level, isMain: true }]
  return { enabled: switches().pets && pupil.petEnabled !== false, hasPet: true, pet, pets, house: null }
})

answer.parent<typeof petApi.childPet>('GET /pet/children/:id', ({ pupil }) => ({
  petEnabled: pupil.petEnabled !== false,
  globalEnabled: switches().pets,
  hasPet: true,
  pet: petOf(pupil._id),
}))

answer.parent<typeof petApi.setChildEnabled, { enabled?: boolean }>(
  'PUT /pet/children/:id/enabled',
  ({ pupil, body }) => {
    pupil.petEnabled = body.enabled === true
  },
)

const WORDS = [
  { word: 'harvest', phonetic: '/ˈhɑːvɪst/', pos: 'n.', level: '初中', meaning: '收获；收成' },
  { word: 'patient', phonetic: '/ˈpeɪʃnt/', pos: 'adj.', level: '初中', meaning: '有耐心的' },
]

/** The pet helps to think and never gives an answer away. */
answer<typeof petApi.chatStream, { message?: string }>('POST /students/:id/pet/chat/stream', ({ body }) => {
  const { message = '' } = body
  if (!message.trim()) throw badRequest('说点什么吧')
  const rejected = /答案|直接告诉/.test(message)
  const wordCards = WORDS.filter(({ word }) => message.toLowerCase().includes(word))
  const reply = rejected
    ? '答案要你自己找到才算数哦。先告诉我，题目里你看懂了哪一句？'
    : wordCards.length > 0
      ? '这个词我认识！看看下面的卡片，再试着用它造一个句子吧。'
      : '喵！我在听。你今天学得很认真，休息一下眼睛，再继续也不迟。'
  return chatted({ reply, rejected, wordCards })
})
