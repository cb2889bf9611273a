import type { CorrectnessKeyPoint, ReasoningLevel } from '#api/attemptsApi.ts'
import type { Question } from './questions.ts'

export interface Judgement {
  /** 0 to 1. */
  score: number
  source: 'binary' | 'multi_select' | 'slot_ratio' | 'key_points'
  scope: 'objective' | 'objective_partial' | 'subjective'
  keyPoints?: CorrectnessKeyPoint[]
}

/** Choices and pairs count exactly, short answers after normalising, free text by the points of the standard answer. */
export function judgeAnswer(question: Question, answer: string): Judgement {
  switch (question.type) {
    case 'choice':
      return judgeChoice(question.answer, answer)
    case 'match':
      return judgePairs(question.matchPairs ?? [], answer)
    case 'fill': {
      const accepted = [question.answer, ...(question.answers ?? [])].map(plain)
      return { score: accepted.includes(plain(answer)) ? 1 : 0, source: 'binary', scope: 'objective' }
    }
    case 'essay':
      return judgeFreeText(question.answer, answer)
  }
}

const letters = (text: string): string[] => [...new Set(text.toUpperCase().match(/[A-Z]/g))]

function judgeChoice(standard: string, answer: string): Judgement {
  const expected = letters(standard)
  const given = letters(answer)
  const hits = given.filter((letter) => expected.includes(letter)).length
  const wrong = given.length > hits
  if (expected.length < 2) return { score: hits && !wrong ? 1 : 0, source: 'binary', scope: 'objective' }
  return { score: wrong ? 0 : hits / expected.length, source: 'multi_select', scope: 'objective_partial' }
}

interface Pair {
  left: string
  right: string
}

/** Items may hold the marks that part them, so every expected pair is looked for as a whole. */
function judgePairs(expected: Pair[], answer: string): Judgement {
  const text = `|${answer}|`
  const hits = expected.filter(({ left, right }) => text.includes(`|${left}→${right}|`)).length
  return { score: hits / expected.length, source: 'slot_ratio', scope: 'objective_partial' }
}

/** Full-width marks, blanks, signs and a closing full stop make no difference. */
export const plain = (text: string): string =>
  text
    .normalize('NFKC')
    .replace(/[−–—]/g, '-')
    .replace(/[\s。.]+$/, '')
    .replace(/\s+/g, '')
    .toLowerCase()

function judgeFreeText(standard: string, answer: string): Judgement {
  const given = plain(answer)
  const keyPoints = standard
    .split(/[；，。]/)
    .filter((part) => part.trim())
    .map((part) => {
      const hit = given.length > 0 && saysTheSame(plain(part), given)
      return { text: part.trim(), hit, reason: hit ? '作答里说到了这一点。' : '作答里还没有说到这一点。' }
    })
  const hits = keyPoints.filter(({ hit }) => hit).length
  return { score: hits / keyPoints.length, source: 'key_points', scope: 'subjective', keyPoints }
}

/** A figure has to be there; of words, half of the neighbouring letter pairs. */
function saysTheSame(point: string, given: string): boolean {
  const figures = point.match(/\d+(?:\.\d+)?/g)
  if (figures) {
    const found = new Set(given.match(/\d+(?:\.\d+)?/g))
    return figures.every((figure) => found.has(figure))
  }
  const runs = Array.from({ length: Math.max(1, point.length - 1) }, (_, at) => point.slice(at, at + 2))
  return runs.filter((run) => given.includes(run)).length >= runs.length / 2
}

/** Reasoning is clear when it touches the question's key information, and partial when it is at least an attempt. */
export function judgeReasoning({ keyPoints }: Question, reasoning: string): { level: ReasoningLevel; score: number } {
  const given = plain(reasoning)
  if (!given) return { level: 'blank', score: 0 }
  const points = keyPoints.flatMap(({ text, expectation }) => [text, expectation])
  const touched = points.some((point) => saysTheSame(plain(point), given))
  if (touched && given.length >= 15) return { level: 'clear', score: 0.9 }
  return given.length >= 8 ? { level: 'partial', score: 0.6 } : { level: 'error', score: 0.3 }
}
