// The library's blueprints: one read off each question of the bank, and other angles on each knowledge point.
import type { TemplateCandidate } from '#api/templatesAdminApi.ts'
import { ANSWER_KINDS, type QuestionType } from '#domain/questionType.ts'
import { QUESTION_TYPES } from '#domain/subjects.ts'
import type { Question } from './questions/written.ts'

export const typesOf = (subject = '数学'): readonly string[] => QUESTION_TYPES[subject] ?? QUESTION_TYPES.数学

const WORDS: Record<QuestionType, RegExp> = {
  choice: /^选择/,
  fill: /^填空|判断/,
  match: /^填空|判断/,
  essay: /解答|计算题|分析|设计|写作/,
}

/** The subject's question type that comes nearest to a kind of question. */
export function typeFor(subject: string | undefined, kind: QuestionType): string {
  return typesOf(subject).find((type) => WORDS[kind].test(type)) ?? typesOf(subject)[0]
}

export function impactsFor(subject = '数学'): TemplateCandidate['capability_impact'] {
  const calculates = /数学|物理|化学/.test(subject)
  const [main, second] = calculates ? ['逻辑推理', '计算能力'] : ['理解力', '记忆力']
  return [
    { dimension: main, weight: 0.6 },
    { dimension: second, weight: 0.4 },
  ]
}

const pointsOf = ({ sixLayerAnalysis }: Question): string[] =>
  String(sixLayerAnalysis?.knowledgePoint ?? '')
    .split('\n')
    .map((line) => line.replace(/^- |\*\*/g, ''))

/** The traps that the question's analysis names. */
export const pitfallsOf = (question: Question): string[] =>
  pointsOf(question).flatMap((line) => /^易错：(.+)/.exec(line)?.[1] ?? [])

export const blueprintOf = (question: Question): TemplateCandidate => ({
  type: typeFor(question.subject, question.type),
  difficulty: Math.ceil(question.difficulty / 2),
  thought: {
    given: question.keyPoints.map(({ text }) => text),
    relation_chain: pointsOf(question).filter((line) => !line.startsWith('易错')),
    question_intent: String(question.sixLayerAnalysis?.intent ?? '').replaceAll('**', ''),
  },
  capability_impact: impactsFor(question.subject),
  error_types: [...new Set(question.slips?.map(([, cause]) => cause))],
  scoring: ANSWER_KINDS[question.type] === 'text' ? '按要点给分，结论和依据各占一半' : '答案正确得满分',
  answer_requirement: ANSWER_KINDS[question.type] === 'text' ? '写出结论，并说明每一步的依据' : undefined,
})

/** Ways to ask about any point, from the easiest up. */
const ANGLES: [intent: string, ...chain: string[]][] = [
  ['看学生认不认得它的基本说法', '给出一个最简单的实例', '对照定义作出判断'],
  ['看学生能不能直接运用', '从题干里找出已知条件', '选用对应的规则', '得出结果'],
  ['看学生分不分得清相近的情形', '给出一份有错的解答', '找到出错的那一步', '改正并说明理由'],
  ['看学生会不会倒过来想', '先给出结论', '反推必须满足的条件', '代回去检验'],
  ['看学生能不能用到陌生的情境里', '读懂一段生活材料', '提炼出有用的关系', '分情况讨论', '回到情境里作答'],
]

/** What the service writes where the backend would ask a language model. */
export function angleOn(
  point: string,
  subject: string | undefined,
  type: string,
  difficulty: number,
): TemplateCandidate {
  const [intent, first, ...rest] = ANGLES[Math.min(Math.max(difficulty, 1), ANGLES.length) - 1]
  return {
    type,
    difficulty,
    thought: { relation_chain: [`围绕「${point}」${first}`, ...rest], question_intent: `${point}：${intent}` },
    capability_impact: impactsFor(subject),
  }
}
