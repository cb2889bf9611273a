// How a conversion pair is asked, and how the answer is judged.
import type { WordformAnswer, WordformAnswerResult, WordformItem, WordformItemKind } from '#api/wordformApi.ts'
import { PART_OF_SPEECH_LABELS } from '#domain/words.ts'
import { inAmerican } from '#page/english/americanSpelling.ts'
import { editDistance } from '#page/english/givenWord.ts'
import type { ConversionPair, WordFamily, WordForm } from '#seed/wordFamilies.ts'
import type { ErrorKind } from './wordforms.ts'

const FRAMES: Record<string, string> = {
  noun: '要放在 the 后面作主语',
  verb: '要跟在主语后面作谓语',
  adjective: '要放在名词前面，说明它是什么样的',
  adverb: '要修饰动词，说明动作是怎样做的',
}

const isSole = ({ forms }: WordFamily, form: WordForm) =>
  !forms.some((other) => other !== form && other.pos === form.pos)

/** "usage", "creator", "decided" and the noun "help" would be just as right, so that the meaning has to be told. */
const RIVALLED = ['user', 'creation', 'helper', 'decisive']

/** Some words do a second job as they are: who is asked for the noun of "help" may well pick "help". */
const ALSO: Partial<Record<string, string>> = { help: 'noun', use: 'noun', act: 'noun', kind: 'noun', wide: 'adverb' }

/** They do belong to their families, although these leave them out. */
const UNLISTED =
  `carelessly caring unhappy unhappily unhappiness usage usable beautify activity inactive unsafe helpfully helplessly succeed
  successive inventively unlucky unluckily indifferent hopelessly creator creativity endangered unkind unnatural
  naturalist decided decisively empower powerlessly uncomfortable comforting discomfort`.split(/\s+/)

const isDefinite = (family: WordFamily, form: WordForm) => isSole(family, form) && !RIVALLED.includes(form.word)

const slotsOf = (family: WordFamily) => family.forms.filter((form) => isDefinite(family, form))

/** The wanted kind where the pair has exactly one right answer in it; else the Chinese meaning tells which is meant. */
export function kindFor({ family, to }: ConversionPair, wanted: WordformItemKind): WordformItemKind {
  if (wanted === 'T2') return isDefinite(family, to) ? 'T2' : 'T5'
  if (wanted === 'T4') return isSole(family, to) ? 'T3' : 'T4'
  if (wanted === 'T6') return isDefinite(family, to) && slotsOf(family).length >= 2 ? 'T6' : 'T5'
  return wanted
}

export function itemOf(pair: ConversionPair, kind: WordformItemKind, idx: number, total: number): WordformItem {
  const { family, from, to, derivation } = pair
  const { forms } = family
  const ofOtherPos = forms.filter((form) => form === to || ![form.pos, ALSO[form.word]].includes(to.pos))
  const extras: Partial<Record<WordformItemKind, Partial<WordformItem>>> = {
    T1: { options: Object.keys(FRAMES), frame: FRAMES[to.pos] },
    T3: { options: ofOtherPos.map(({ word }) => word).sort() },
    T4: {
      grid: {
        cells: forms.map(({ pos, posLabel, word }) => ({ pos, posLabel, word: word === to.word ? null : word })),
      },
    },
    T5: { promptZh: to.zh },
    T6: { slots: slotsOf(family).map(({ pos, posLabel }) => ({ pos, posLabel })) },
  }
  const target = { targetPos: to.pos, targetPosLabel: to.posLabel }
  return { idx, kind, from, family, derivation, progress: { index: idx, total }, ...target, ...extras[kind] }
}

type Fault = { errorKind?: ErrorKind; hint?: { detail: string } }

/** A word as it is compared: no marks and quotes around it, no "the" or "to" in front. */
const wordIn = (given: string): string =>
  inAmerican(
    given
      .normalize('NFKC')
      .toLowerCase()
      .replace(/[^a-z'-]+/g, ' ')
      .trim()
      .replace(/^(?:the|an?|to) /, ''),
  )

/** Null for the right word. */
function faultOf(family: WordFamily, wanted: WordForm, given: string, isGivenUp = false): Fault | null {
  if (isGivenUp) return {}
  const word = wordIn(given)
  if (word === inAmerican(wanted.word)) return null
  const other = family.forms.find((form) => inAmerican(form.word) === word)
  if (other) {
    const detail = `${other.word} 是${other.posLabel}「${other.zh}」；这里要的是${wanted.posLabel}「${wanted.zh}」。`
    return { errorKind: other.pos === wanted.pos ? 'sibling' : 'pos', hint: { detail } }
  }
  if (editDistance(word, wanted.word) <= 2)
    return { errorKind: 'spell', hint: { detail: `你写的是 ${word}，和 ${wanted.word} 逐个字母对一对。` } }
  return UNLISTED.includes(word) ? {} : { errorKind: 'foreign' }
}

type Verdict = Fault & Pick<WordformAnswerResult, 'result' | 'expected' | 'slotResults'>

export function judge({ family, to }: ConversionPair, kind: WordformItemKind, answer: WordformAnswer): Verdict {
  if ('inputs' in answer) {
    const slots = slotsOf(family)
    const faults = slots.map((form, at) =>
      faultOf(family, form, answer.inputs[at] ?? '', answer.giveUpSlots.includes(at)),
    )
    const slotResults = slots.map(({ pos, word }, at) => ({ pos, correct: !faults[at], expected: word }))
    const wrong = faults.filter((fault) => fault !== null)
    // A word that isn't known outweighs a slip beside it.
    const worst = wrong.find(({ errorKind }) => !errorKind) ?? wrong.find(({ errorKind }) => errorKind !== 'spell')
    return { result: wrong.length === 0, slotResults, ...wrong[0], errorKind: (worst ?? wrong[0])?.errorKind }
  }
  if (kind === 'T1' && 'choice' in answer) {
    const result = answer.choice === to.pos
    return { result, expected: PART_OF_SPEECH_LABELS[to.pos], errorKind: result ? undefined : 'pos' }
  }
  const fault =
    'choice' in answer ? faultOf(family, to, answer.choice) : faultOf(family, to, answer.input, answer.giveUp)
  return { result: !fault, expected: to.word, ...fault }
}
