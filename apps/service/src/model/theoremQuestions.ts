// Practice questions put together from a theorem's own card, one kind for each step of its ladder.
import { type TheoremDef, type TheoremDrill, VERDICTS } from '#page/theorems/catalogue/written.ts'
import { moduleOfTheorem, THEOREM_MODULES } from '#page/theorems/theoremCatalogue.ts'
import type { Question } from './questions.ts'

interface Asked {
  content: string
  right: string
  wrong: string[]
  hint: string
  why: string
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

function recognise(
  theorem: TheoremDef,
  content: string,
  hint: string,
  field: (of: TheoremDef) => string | undefined,
): Asked {
  const right = field(theorem) ?? ''
  return { content, hint, right, wrong: foreign(theorem, field), why: `${theorem.name}：${right}` }
}

const judgeClaim = ({ text, hint, checkpoints: [verdict, reason] }: TheoremDrill): Asked => ({
  content: `判断下面的说法，并写出理由：${text}`,
  right: verdict,
  wrong: Object.values(VERDICTS).filter((other) => other !== verdict),
  hint,
  why: `${verdict}：${reason}。`,
})

function askedFor(theorem: TheoremDef, stepKey: string, drillIndex?: number): Asked {
  const { name, proof = [], pitfalls = [], drills = [], example = '', counterexample = '' } = theorem
  const drill = drills[drillIndex ?? (stepKey === 'apply' ? 1 : 0)]
  switch (drillIndex === undefined ? stepKey : '') {
    case 'guess':
      return recognise(theorem, `使用${name}之前，要核对哪一组条件？`, '先想它研究的是什么对象。', (of) =>
        of.conditions?.join('；'),
      )
    case 'statement':
      return recognise(theorem, `哪一句是${name}的结论？`, '先回想它的条件。', (of) => of.conclusion)
    case 'archive':
      return recognise(
        theorem,
        `哪一条是使用${name}时要当心的地方？`,
        '想想自己最可能在哪里出错。',
        (of) => of.pitfalls?.[0],
      )
    case 'proof': {
      const [first, { step, why }, last] = proof
      const hint = '问问自己：这一步凭什么可以这样做？'
      return {
        content: `证明${name}时有一步是“${step}”。这一步的依据是什么？`,
        right: why,
        wrong: [first.why, last.why],
        hint,
        why: `${why}。`,
      }
    }
    case 'example':
      return {
        content: `下面哪个情境条件齐全，可以使用${name}？`,
        right: example,
        wrong: [counterexample],
        hint: `当心：${pitfalls[0]}。`,
        why: `另一个缺了条件：${counterexample}`,
      }
  }
  if (drill && stepKey !== 'triggers') return judgeClaim(drill)
  return recognise(theorem, `题目里出现哪一组信号时，应该想到${name}？`, '想想它用来解决哪一类问题。', (of) =>
    of.triggers.join('、'),
  )
}

const escaped = (text: string) => text.replaceAll('&', '&amp;').replaceAll('<', '&lt;').replaceAll('>', '&gt;')

/** Without a step it is the question of a review. */
export function theoremQuestion(
  theorem: TheoremDef,
  stepKey = '',
  drillIndex?: number,
): { question: Question; hint: string } {
  const { content, right, wrong, hint, why } = askedFor(theorem, stepKey, drillIndex)
  const isClaim = Object.values(VERDICTS).includes(right)
  const options = isClaim ? Object.values(VERDICTS) : wrong.toSpliced(content.length % (wrong.length + 1), 0, right)
  const question: Question = {
    _id: `q-theorem-${theorem.id}-${stepKey || 'review'}${drillIndex ?? ''}`,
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
    analysis: `<p>${escaped(why)}</p>`,
    difficulty: theorem.level === 'A' ? 5 : 3,
    knowledgePointIds: [],
    reqId: `theorem-${theorem.id}`,
    topic: theorem.name,
  }
  return { question, hint }
}
