import { fnv1a } from '#domain/hash.ts'
import { type Draw, mulberry32, shuffled } from '#domain/random.ts'
import { ALL_GLOSSES, type ClassicalWordUsage, findClassicalWord } from './catalogue.ts'

export interface ClassicalUsageQuestion {
  wordId: string
  usageIndex: number
  prompt: string
  sentence: string
  span: { start: number; length: number }
  sourceLabel: string
  options: { text: string; correct: boolean }[]
  answerIndex: number
  explanation: string
}

const DISTRACTORS = 3

export const seededShuffle: <Item>(items: readonly Item[], draw: Draw) => Item[] = shuffled

export const normalizeGloss = (gloss: string): string => gloss.replace(/[\s，,。.；;、：:（）()“”「」"']/g, '')

export function glossesOverlap(one: string, other: string): boolean {
  const [a, b] = [normalizeGloss(one), normalizeGloss(other)]
  return a.includes(b) || b.includes(a)
}

export function usageSourceLabel({ title, grade }: Pick<ClassicalWordUsage, 'title' | 'grade'>): string {
  const name = title.trim()
  const isMarked = !name || (name.startsWith('《') && name.endsWith('》'))
  return `${isMarked ? name : `《${name}》`}${grade.trim()}`
}

/** The same on every device and every day, so the order of the draws must never change. */
export function buildUsageQuestion(wordId: string, usageIndex: number | string): ClassicalUsageQuestion | null {
  const word = findClassicalWord(wordId)
  const usage = word?.usages.find(({ i }) => i === Number(usageIndex))
  if (!word || !usage) return null

  const draw = mulberry32(fnv1a(`${word.id}#${usage.i}#v1`))
  const glosses = [usage.gloss]
  const ownGlosses = word.usages.filter((other) => other !== usage).map(({ gloss }) => gloss)
  for (const pool of [ownGlosses, ALL_GLOSSES]) {
    if (glosses.length > DISTRACTORS) break
    for (const candidate of seededShuffle(pool, draw)) {
      if (glosses.length > DISTRACTORS) break
      if (!glosses.some((chosen) => glossesOverlap(candidate, chosen))) glosses.push(candidate)
    }
  }
  const options = seededShuffle(
    glosses.map((text, place) => ({ text, correct: place === 0 })),
    draw,
  )

  return {
    wordId: word.id,
    usageIndex: usage.i,
    prompt: `句中“${word.word}”的意思是？`,
    sentence: usage.sentence,
    span: { start: usage.at, length: word.word.length },
    sourceLabel: usageSourceLabel(usage),
    options,
    answerIndex: options.findIndex(({ correct }) => correct),
    explanation: `“${usage.sentence}”中“${word.word}”是「${usage.gloss}」的意思。`,
  }
}
