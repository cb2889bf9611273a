/*
 * Turns a click into the word and sentence it fell on, and the result of recording that word into
 * a note. The words carry their key and the sentences their number as data attributes, which are
 * searched for upwards from the clicked element.
 */
import { LOOKUP_PENALTY_POINTS } from '#domain/books.ts'
import type { ClassicsAddWordResult, ClassicsSentence } from '#service/api/classicsApi.ts'

export interface ClassicsWordPick {
  word: string
  key: string
  sentenceIndex: number
  en: string
}

const around = (target: EventTarget | null, selector: string) =>
  target instanceof Element ? target.closest<HTMLElement>(selector) : null

export function pickClassicsWord(
  target: EventTarget | null,
  sentence: Pick<ClassicsWordPick, 'sentenceIndex' | 'en'>,
): ClassicsWordPick | null {
  // Searching upwards also finds the word when the click lands on a marked part inside it.
  const element = around(target, '[data-clw]')
  const key = element?.dataset.clw
  return key ? { word: element.textContent.trim() || key, key, ...sentence } : null
}

/** The word under a click, with the sentence that it lies in. */
export function pickInSentences(target: EventTarget | null, sentences: readonly ClassicsSentence[]) {
  // Outside a sentence this becomes NaN, which equals no index, so nothing is picked.
  const sentenceIndex = Number(around(target, '[data-si]')?.dataset.si)
  const sentence = sentences.find(({ index }) => index === sentenceIndex)
  return sentence ? pickClassicsWord(target, { sentenceIndex, en: sentence.en }) : null
}

/** What a lookup has done to the pupil's vocabulary. */
export function recordedNote({ creditLinked, masteryPenalty, markedUnknown, reviewScheduled }: ClassicsAddWordResult) {
  // Comes first because the other notes all say that the word joined the vocabulary.
  if (!creditLinked) return '已记在阅读清单里；词库解析不到它的原形，这次没能并进词汇积累，也没排复习。'
  const review = reviewScheduled ? '；明天也会出现在复习队列里。' : '；复习排期不变。'
  // Known scores go before the bare flag, so that a result with both shows the actual change, such
  // as 50 → 40.
  if (masteryPenalty) {
    const { from, to } = masteryPenalty
    return `已记为「不会」：掌握分 ${from} → ${to}（查词 −${LOOKUP_PENALTY_POINTS}，同一天只扣一次）${review}`
  }
  if (markedUnknown) return `已记为「不会」（掌握分 −${LOOKUP_PENALTY_POINTS}）${review}`
  return reviewScheduled
    ? '已并进词汇积累并排进复习：明天会在「单词积累 → 去复习」里出现。这个词今天已经扣过分，不再重复扣。'
    : '已并进词汇积累。这个词今天已经扣过分，掌握分与到期日都不再变动。'
}
