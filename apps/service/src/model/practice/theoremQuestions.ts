// Practice questions put together from a theorem's own card.
import { fnv1aHex } from '#domain/hash.ts'
import { countEach } from '#domain/lists.ts'
import { escapeHtml } from '#domain/texts.ts'
import { pairsOf } from '#model/judge/wording.ts'
import { type TheoremDef, type TheoremDrill, VERDICTS } from '#page/theorems/catalogue/written.ts'
import { moduleOfTheorem, THEOREM_MODULES, THEOREMS } from '#page/theorems/theoremCatalogue.ts'
import { THEOREM_PRACTICE } from '#seed/theoremPractice.ts'
import type { Question } from './questions.ts'

interface Asked {
  content: string
  right: string
  wrong: string[]
  hint: string
  why: string
  reason?: string
  /** What a wrong answer is put down to. */
  cause: string
}

/** The same field of theorems from three other modules, which can't be true of this one. */
function foreign(theorem: TheoremDef, field: (other: TheoremDef) => string | undefined): string[] {
  const own = THEOREM_MODULES.indexOf(moduleOfTheorem(theorem.id)!)
  return [3, 4, 5].flatMap((offset) => {
    const texts = THEOREM_MODULES[(own + offset) % THEOREM_MODULES.length].theorems.flatMap(
      (other) => field(other) ?? [],
    )
    return texts[theorem.id.length % texts.length]
  })
}

const judgeClaim = ({ text, hint, checkpoints: [verdict, reason] }: Omit<TheoremDrill, 'tier'>): Asked => ({
  content: `判断下面的说法，并写出理由：${text}`,
  right: verdict,
  wrong: Object.values(VERDICTS).filter((other) => other !== verdict),
  hint,
  why: `${verdict}：${reason}。`,
  reason,
  cause: '公式误用',
})

/** All that can be asked about a theorem. */
function kindsFor(theorem: TheoremDef) {
  const { id, name, conditions, conclusion, proof = [], pitfalls = [], triggers, note, drills = [] } = theorem
  const { applies, works, situations } = THEOREM_PRACTICE[id] ?? {}
  const [applying, working] = drills
  const recognise = (
    right: string | undefined,
    content: string,
    hint: string,
    field: (of: TheoremDef) => string | undefined,
  ): Asked[] => {
    if (!right) return []
    return [{ content, hint, right, wrong: foreign(theorem, field), why: `${name}：${right}`, cause: '概念混淆' }]
  }
  const claims = (...all: (Omit<TheoremDrill, 'tier'> | undefined)[]) =>
    all.flatMap((claim) => claim ?? []).map(judgeClaim)
  const [first, middle, last] = proof

  return {
    applies: claims(applying),
    reviews: claims(applies),
    works: claims(working, works),
    situations: (situations ? [situations] : []).map(
      ([fit, unfit, lack]): Asked => ({
        content: `下面哪个情境条件齐全，可以使用${name}？`,
        right: fit,
        wrong: [unfit],
        hint: `当心：${pitfalls[0]}。`,
        why: `另一个缺了条件：${lack}。`,
        cause: '公式误用',
      }),
    ),
    conditions: recognise(
      conditions?.join('；'),
      `使用${name}之前，要核对哪一组条件？`,
      '先想它研究的是什么对象。',
      (of) => of.conditions?.join('；'),
    ),
    conclusion: recognise(conclusion, `哪一句是${name}的结论？`, '先回想它的条件。', (of) => of.conclusion),
    triggers: recognise(
      triggers.join('、'),
      `题目里出现哪一组信号时，应该想到${name}？`,
      '想想它用来解决哪一类问题。',
      (of) => of.triggers.join('、'),
    ),
    note: recognise(note, `下面哪一段说的是${name}？`, '想想它用来解决哪一类问题。', (of) => of.note),
    pitfalls: pitfalls.flatMap((pitfall) =>
      recognise(pitfall, `哪一条是使用${name}时要当心的地方？`, '想想自己最可能在哪里出错。', (of) => of.pitfalls?.[0]),
    ),
    proof: (proof.length ? [middle, first, last] : []).map(
      ({ step, why }): Asked => ({
        content: `证明${name}时有一步是“${step}”。这一步的依据是什么？`,
        right: why,
        wrong: proof.flatMap((other) => (other.why === why ? [] : other.why)),
        hint: '问问自己：这一步凭什么可以这样做？',
        why: `${why}。`,
        cause: '推理不严谨',
      }),
    ),
  }
}

type Kind = keyof ReturnType<typeof kindsFor>

const KINDS_OF_STEP: Partial<Record<string, Kind[]>> = {
  guess: ['conditions'],
  conditions: ['applies', 'reviews'],
  proof: ['proof'],
  example: ['situations'],
  apply: ['works'],
  archive: ['pitfalls'],
  statement: ['conclusion'],
  triggers: ['triggers'],
  recognize: ['applies', 'reviews'],
  note: ['triggers', 'note'],
}
const KINDS_OF_DRILL: Kind[][] = [['applies'], ['works']]
const KINDS_OF_REVIEW: Kind[] = ['reviews', 'applies', 'situations', 'triggers', 'note']

/** What pupils say where a card has other words. */
const EVERYDAY_WORDS: [written: RegExp, said: string][] = [
  [/[幂方²³ⁿ√]/, '次方，根号'],
  [/因式|系数/, '拆成，括号，前面'],
  [/分子|约去|抵消/, '约掉，约光，上面，下面'],
  [/非负|正数|异号/, '大于，负数，相反'],
]

function wordsOf(theorem: TheoremDef): string[] {
  const card = JSON.stringify([theorem, THEOREM_PRACTICE[theorem.id]])
  return [...new Set([...pairsOf(card), ...card.match(/[a-z]{3,}/g)!])]
}

let spread: Map<string, number> | undefined

/** What a pupil's own reason speaks of: why it is so, or something that few other theorems have. */
function reasonFor(theorem: TheoremDef, why: string): string {
  spread ??= countEach(THEOREMS.flatMap(wordsOf))
  const rare = wordsOf(theorem).filter((word) => spread!.get(word)! < THEOREMS.length / 10)
  const everyday = EVERYDAY_WORDS.flatMap(([words, said]) => (words.test(why) ? said : []))
  return [why, ...everyday, ...rare].join('，')
}

function written(theorem: TheoremDef, { content, right, wrong, hint, why, reason, cause }: Asked): Question {
  const isClaim = reason !== undefined
  const options = isClaim ? Object.values(VERDICTS) : wrong.toSpliced(content.length % (wrong.length + 1), 0, right)
  return {
    // Another text is another question: answers to the old one stay what they were.
    _id: `q-theorem-${theorem.id}-${fnv1aHex([content, ...options].join('|'))}`,
    subject: '数学',
    stage: theorem.stage === '高中' ? 'senior' : 'junior',
    type: 'choice',
    content,
    options,
    answer: 'ABCD'[options.indexOf(right)],
    keyPoints: [
      {
        text: content.includes(theorem.name) ? theorem.name : content.slice(content.indexOf('：') + 1),
        expectation: hint,
      },
      ...(isClaim ? [{ text: '写出理由', expectation: `对照${theorem.name}` }] : []),
    ],
    analysis: `<p>${escapeHtml(why)}</p>`,
    reason: reason ?? reasonFor(theorem, why),
    cause,
    difficulty: theorem.level === 'A' ? 5 : 3,
    knowledgePointIds: [],
    reqId: `theorem-${theorem.id}`,
    topic: theorem.name,
  }
}

/** What a drill, a step or, without either, a review asks; then what else the card gives, for when that is used up. */
export function theoremQuestions(
  theorem: TheoremDef,
  stepKey = '',
  drillIndex = -1,
): { own: Question[]; others: Question[] } {
  const kinds = kindsFor(theorem)
  const names = KINDS_OF_DRILL[drillIndex] ?? KINDS_OF_STEP[stepKey] ?? KINDS_OF_REVIEW
  const rest = (Object.keys(kinds) as Kind[]).filter((name) => !names.includes(name))
  const questionsOf = (some: Kind[]) => some.flatMap((name) => kinds[name]).map((asked) => written(theorem, asked))
  return { own: questionsOf(names), others: questionsOf(rest) }
}
