import type { ConceptionContent, ReviewDimension } from '#api/writingApi.ts'
import { mainNodes } from '#page/writing/chain.ts'
import { countHanzi, isCliche } from '#page/writing/measures.ts'
import type { Conception } from '#seed/conceptions.ts'
import { now } from '#server/days.ts'
import { saveStep, type WritingCard } from './writing.ts'
import { conceptionText, worryOver } from './writingChecks.ts'

/** Saves a worked conception into a card, up to and including the step `until`. */
export function fillConception(
  card: WritingCard,
  { promptText, steps }: Conception,
  at = now(),
  until = 'ending',
): void {
  saveStep(card, 'prompt', { ...card.steps.prompt, promptText, audience: '班里的同学' }, at)
  for (const [key, content] of Object.entries(steps)) {
    saveStep(card, key, structuredClone(content), at)
    if (key === until) return
  }
}

function dimension(key: string, name: string, quotes: (string | undefined)[], problem: string, direction: string) {
  const evidence = quotes.flatMap((quote) =>
    quote ? [{ quote, problem: isQuestion(quote) ? '这里还是一个问题，答案没有写出来' : problem }] : [],
  )
  const verdict = evidence.length > 0 ? { status: 'suggestion', direction } : { status: 'no_issue' }
  return { key, name, evidence, ...verdict }
}

/** A direction asks what there was to see; the pupil has to answer it. */
export const isQuestion = (text = ''): boolean => /[？?]$/.test(text.trim())

const NAMES_A_FEELING = /感动|开心|高兴|难过|伤心|激动|生气/

function dimensionsOf({ theme, materials, narrative, emotion, details, opening, ending }: ConceptionContent) {
  const main = mainNodes(narrative?.nodes)
  const story = [...main.map(({ event }) => event), ...(materials?.items ?? []).map(({ text }) => text)].join()
  const themePairs = [...(theme?.sentence ?? '').matchAll(/(?=([^我的了一是，。]{2}))/g)]
  const isThemeInStory = themePairs.some(([, pair]) => story.includes(pair!))
  const climax = main.find(({ role }) => role === 'climax')
  const points = emotion?.points ?? []
  const peak = Math.max(...points.map(({ intensity }) => intensity))
  const peaksAtClimax = points.some(({ nodeId, intensity }) => nodeId === climax?.id && intensity === peak)
  const bare = main.filter(
    ({ id, detail }) =>
      detail === '详' && !details?.items?.some(({ nodeRef, text }) => nodeRef === id && !isQuestion(text)),
  )
  return [
    dimension(
      'theme',
      '立意',
      isThemeInStory ? [] : [theme?.sentence],
      '主题句里的人和物，在素材和叙事线里找不到',
      '从高潮那一步里挑一个人或一样东西，写进主题句。',
    ),
    dimension(
      'materials',
      '素材',
      (materials?.items ?? []).filter(({ text }) => countHanzi(text) < 10 || isQuestion(text)).map(({ text }) => text),
      '只起了个名字，还看不见场面',
      '补上是谁、在哪儿、做了什么，让它成为一个画面。',
    ),
    dimension(
      'narrative',
      '叙事线',
      main.map(({ event }) => event).filter((event) => NAMES_A_FEELING.test(event ?? '')),
      '这一步用心情代替了事情',
      '把心情留给情感线，这里只写引起它的那件事。',
    ),
    dimension(
      'emotion',
      '情感',
      peaksAtClimax ? [] : [climax?.event],
      '这一步是高潮，情感最强的地方却不在这里',
      '想想最揪心的究竟是哪一刻：要么挪高潮，要么改强度。',
    ),
    dimension(
      'pace',
      '详略',
      bare.map(({ event }) => event),
      '标了详写，却还没有细节撑着',
      '回想那一刻你看见、听见了什么，挑一样写成细节。',
    ),
    dimension(
      'frame',
      '首尾',
      [opening?.draft, ending?.draft].filter(isCliche),
      '这里有套话，放进谁的文章都行',
      '换成只有这件事里才有的一个动作或一样东西。',
    ),
    {
      key: 'language',
      name: '语言',
      status: 'not_assessed',
      evidence: [],
      reason: '构思里还没有正文，语言留到写文章时再看。',
    },
  ] satisfies ReviewDimension[]
}

/** An unchanged conception gets its review again, and uses no call. */
export function evaluateCard(card: WritingCard, at = now()): void {
  const before = card.review
  if (before && !before.stale) {
    before.cached = true
    return
  }
  const worry = worryOver(conceptionText(card))
  const turn = mainNodes(card.steps.narrative?.nodes).find(({ role }) => role === 'turn')
  card.review = {
    revision: (before?.revision ?? 0) + 1,
    createdAt: at,
    cached: false,
    stale: false,
    scoreNote: worry ?? '',
    dims: worry ? [] : dimensionsOf(card.steps),
    openQuestions: worry
      ? []
      : [`如果没有「${turn?.event}」这一步，你的看法还会变吗？`, '这件事过去以后，你有哪个小习惯和从前不一样了？'],
  }
  delete card.staleBy.evaluate
  card.callsUsed += 1
  card.lastStepKey = 'evaluate'
  card.updatedAt = at
}
