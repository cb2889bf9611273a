// No model speaks here. A child in trouble is sent to people who help; 答案 or 直接告诉 is refused; an English word that is
// asked about gets its card.
import { randomUUID } from 'node:crypto'
import type { PetChatRecord, PetChatRequest, PetPerkEffects, WordCardData } from '#api/petApi.ts'
import { escapeHtml } from '#domain/texts.ts'
import { careFor, isConfiding } from '#domain/troubles.ts'
import { modelFails } from '#model/family/modelFailures.ts'
import { hasHistory, pupils } from '#model/family/pupils.ts'
import { attemptsAt } from '#model/practice/attempts.ts'
import { masteriesOf } from '#model/practice/mastery.ts'
import { lemmaCandidates } from '#page/english/phrases.ts'
import { formulasTyped } from '#page/kit/text/withoutTex.ts'
import { WORD_LIST } from '#seed/wordList.ts'
import { dayOf, lastDays, now, timeAgo, within } from '#server/days.ts'
import { badRequest } from '#server/errors.ts'
import { chatted, Streamed } from '#server/eventStream.ts'
import { perPupil } from '#server/store.ts'

interface Thread {
  threadId: string
  at: string
  messages: PetChatRecord[]
}

const exchange = (asked: string, reply: string): PetChatRecord[] => [
  { role: 'student', content: asked },
  { role: 'ai', content: reply },
]

const earlierThread = (): Thread => ({
  threadId: 'pt_recite',
  at: timeAgo(2),
  messages: exchange(
    '单词总是背了就忘，怎么办',
    '忘记很正常。<b>合上书先自己想一遍</b>，明天、三天后再各想一次，就记得牢了。',
  ),
})

/** The one last spoken in comes first. */
export const threadsOf = perPupil('petChats', 1, (studentId): Thread[] =>
  hasHistory(studentId) ? [earlierThread()] : [],
)

/** Conversations are kept for 30 days. */
export function forgetOldChats(): void {
  for (const { _id } of pupils()) {
    const threads = threadsOf(_id)
    const kept = threads.filter(({ at }) => within(lastDays(30), dayOf(at)))
    if (kept.length < threads.length) threads.splice(0, threads.length, ...kept)
  }
}

export const findThread = (studentId: string, threadId?: string) =>
  threadsOf(studentId).find((thread) => !threadId || thread.threadId === threadId)

const WORDS = new Map(WORD_LIST.map((word) => [word.word.toLowerCase(), word]))
/** "is 还是 are" asks about something else. */
const ASKS_FOR_WORD = /意思|理解|单词|怎么[记读念拼用背]|造句|^[a-z\s?？]+$/i
/** A phrase or a sentence, which no card of one of its words explains. */
const SIDE_BY_SIDE = /[a-z]\s+[a-z]/i

function cardsFor(message: string): WordCardData[] {
  if (!ASKS_FOR_WORD.test(message) || SIDE_BY_SIDE.test(message)) return []
  return [...new Set(message.toLowerCase().match(/[a-z]{2,}/g))].flatMap((form) => {
    const known = [form, ...lemmaCandidates(form)].find((word) => WORDS.has(word))
    if (!known) return []
    const { word, phonetic, pos, level, meaning } = WORDS.get(known)!
    return { word, phonetic, pos, level, meaning, asked: form }
  })
}

const STEPS =
  '<ol><li>题目已经告诉了你哪些条件？</li><li>它最后要你求什么？</li><li>哪个学过的知识能把两头连起来？</li></ol>'

/** How it says a thing by its power of expression: plainly or in a lively way, and what it adds when it is chatty. */
type Wording = [plain: string, lively: string, more: string]

const wordingOf = (tone: PetPerkEffects['tone'], [plain, lively, more]: Wording) =>
  tone === 'baseline' ? plain : tone === 'lively' ? lively : lively + more

const REFUSAL: Wording = [
  '答案要你自己找到才算数哦。先告诉我，题目里你看懂了哪一句？',
  '嘿嘿，答案得自己找到才神气！先告诉我，题目里你看懂了哪一句？',
  '哪怕只看懂半句也行，我们就从那半句开始。',
]

const CARD: Wording = [
  '这个词我认识！看看下面的卡片，再试着用它造一个句子吧。',
  '哈，这个词我认识！快翻翻下面的卡片，再用它造个句子念给我听！',
  '句子越好玩，你就记得越牢。我先猜猜：会不会写到我呀？',
]

const LISTENING: Wording = [
  '我在听呢。把想不通的那一步说给我听，我们一点一点拆开来看。',
  '我竖起耳朵啦！把想不通的那一步说给我听，我们一点一点把它拆开！',
  '不知道从哪儿说起也没关系，先说说你已经想到了什么。',
]

/** Perhaps the beginning of something sad, so the same in all tones. */
const ANYTHING =
  '我在听，你接着说，不是学习的事也可以。高兴的、不高兴的，都能告诉我。要是有什么事让你害怕、难受，也要告诉一个你信得过的大人。'

const BEFORE_PRACTICE: Wording = [
  '先去「学习计划」做第一项吧。做过几道题，我就知道你该复习什么了。',
  '走，先去「学习计划」做第一项！做过几道题，我就知道你该复习什么啦！',
  '做完记得回来找我，我等着呢。',
]

/** Names what is known least of all that was practised. */
function revisionFor(studentId: string): Wording {
  const topics = [...masteriesOf(studentId)].filter(([reqId]) => reqId)
  const [weakest] = topics.sort(([, one], [, other]) => one.score - other.score)
  if (!weakest) return BEFORE_PRACTICE
  const { topic } = attemptsAt(studentId, weakest[0]).at(-1)!
  return [
    `先复习「${topic}」吧，你做过的内容里，它的掌握度最低。错题本里有它的题就先弄懂，再练两道。`,
    `我帮你挑好啦：先复习「${topic}」！你做过的内容里，它的掌握度最低。错题本里有它的题就先弄懂，再练两道！`,
    '练完了来告诉我，哪一道最难？',
  ]
}

const READ_THROUGH: Wording = [
  '<p>每一句都读过了。把你想到的写进「答题思路」，只写一半也没关系。</p>',
  '<p>每一句都读过啦！把你想到的写进「答题思路」，只写一半也没关系！</p>',
  '<p>写完念给我听，好不好？</p>',
]

/** Whoever goes on asking reads the question with the pet, a clause each time. */
function replyTo({ message = '', screen }: Partial<PetChatRequest>, said: PetChatRecord[]): Wording {
  if (isConfiding(message)) return [ANYTHING, ANYTHING, '']
  const { stem: written } = (screen ?? {}) as { stem?: string }
  if (!written) return LISTENING
  // A chat draws no formulas.
  const stem = formulasTyped(written)
  const isSaid = (text: string) => said.some(({ role, content }) => role === 'ai' && content.includes(text))
  const shown = `<b>${escapeHtml(stem.slice(0, 16))}${stem.length > 16 ? '…' : ''}</b>`
  if (isSaid(shown)) {
    // What stands in brackets or quotation marks stays whole; behind a translation in brackets something else begins.
    const parts = stem
      .split(/(?<=[。！？]）)/)
      .flatMap((part) => part.match(/(?:（[^（）]*）|“[^“”]*”|[^，。；！？])+/g) ?? [])
    const clauses = parts.flatMap((part) => escapeHtml(part.trim()) || [])
    const next = clauses.find((clause) => !isSaid(`「${clause}」`))
    if (!next) return READ_THROUGH.some(isSaid) ? LISTENING : READ_THROUGH
    return [
      `<p>我们一句一句来读。「${next}」，这一句告诉了你什么？</p>`,
      `<p>来，我们一句一句读！「${next}」，这一句告诉了你什么？</p>`,
      '<p>用你自己的话讲给我听就行！</p>',
    ]
  }
  return [
    `<p>我看到这道题了：${shown}</p><p>先别急着动笔，问自己三句话：</p>${STEPS}`,
    `<p>哇，我也看到这道题了：${shown}</p><p>笔先歇一歇，我们来当小侦探，问自己三句话：</p>${STEPS}`,
    '<p>三句话都想过了，就回来讲给我听。我最爱听你讲思路了！</p>',
  ]
}

/** What matters more than any question, and so than credits. */
export const careInChat = (studentId: string, { message = '', threadId }: Partial<PetChatRequest>) =>
  careFor(message, 'chat', findThread(studentId, threadId)?.messages.at(-1)?.content)

export function chatWith(studentId: string, tone: PetPerkEffects['tone'], body: Partial<PetChatRequest>) {
  const message = body.message?.trim()
  if (!message) throw badRequest('说点什么吧')
  const care = careInChat(studentId, body)
  if (!care && /答案|直接告诉/.test(message)) {
    const refusal = {
      reply: wordingOf(tone, REFUSAL),
      rejected: true,
      wordCards: [],
    }
    return new Streamed([], refusal, { type: 'done', ...refusal })
  }
  const wordCards = care ? [] : cardsFor(message)
  const answer = /复习什么/.test(message)
    ? revisionFor(studentId)
    : replyTo(body, findThread(studentId, body.threadId)?.messages ?? [])
  const reply = care ?? wordingOf(tone, wordCards.length > 0 ? CARD : answer)
  const stream = chatted({ reply, rejected: false, wordCards })
  if (!care && modelFails('pet_chat')) return new Streamed([], stream.result, stream.events[0]!)

  const threads = threadsOf(studentId)
  const thread = findThread(studentId, body.threadId)
  if (thread) threads.splice(threads.indexOf(thread), 1)
  const threadId = thread?.threadId ?? body.threadId ?? `pt_${randomUUID()}`
  threads.unshift({ threadId, at: now(), messages: [...(thread?.messages ?? []), ...exchange(message, reply)] })
  return stream
}
