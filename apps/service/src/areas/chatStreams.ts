/*
 * Answers two chats with fixed texts. Each route calls person, picks a text by looking for certain
 * words in the message, and hands it to sendEvents as token events together with a `done` event
 * that repeats the full reply and its flags. No message is remembered for the next one.
 */
import { badRequest } from '../errors.ts'
import { type StreamEvent, sendEvents, tokensOf } from '../eventStream.ts'
import type { Area } from '../service.ts'

const told = (reply: string): StreamEvent[] => tokensOf(reply).map((content) => ({ type: 'token', content }))

const words = [
  { word: 'harvest', phonetic: '/ˈhɑːvɪst/', pos: 'n.', level: '初中', meaning: '收获；收成' },
  { word: 'patient', phonetic: '/ˈpeɪʃnt/', pos: 'adj.', level: '初中', meaning: '有耐心的' },
]

/** The pet and the reading tutor. Both help to think and never give an answer away. */
const chatStreams: Area = ({ app, person }) => {
  app.post('/students/:id/pet/chat/stream', async (request, reply) => {
    person(request)
    const { message = '' } = (request.body ?? {}) as { message?: string }
    if (!message.trim()) throw badRequest('说点什么吧')
    const rejected = /答案|直接告诉/.test(message)
    // Plain substring search in lower case, so "Harvests" finds the card for harvest.
    const wordCards = words.filter(({ word }) => message.toLowerCase().includes(word))
    // Asking for the answer wins over known words; cards that were found still go out in the
    // `done` event.
    const text = rejected
      ? '答案要你自己找到才算数哦。先告诉我，题目里你看懂了哪一句？'
      : wordCards.length > 0
        ? '这个词我认识！看看下面的卡片，再试着用它造一个句子吧。'
        : '汪！我在听。你今天学得很认真，休息一下眼睛，再继续也不迟。'
    return sendEvents(request, reply, told(text), { type: 'done', reply: text, rejected, wordCards })
  })

  app.post('/reading/students/:id/sessions/:session/chat/stream', async (request, reply) => {
    person(request)
    const { message = '' } = (request.body ?? {}) as { message?: string }
    const blocked = /答案|翻译给我/.test(message)
    const text = blocked
      ? '我不能直接给出译文。先找出这句话里谁在做什么，再把你的想法告诉我。'
      : '好问题。把这句话和它前面的一句连起来读，作者的语气有什么变化？'
    return sendEvents(request, reply, told(text), { type: 'done', reply: text, blocked })
  })
}

export default chatStreams
