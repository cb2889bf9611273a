import { REMEDIATION_ALREADY_PRACTICED } from '#domain/limits.ts'
import { ServiceError } from '#server/errors.ts'
import { slice } from '#server/store.ts'
import { afterAttempt } from './answering.ts'

export const REMEDIED_PAPER = '65f0c0ffee000000000000aa'

/** A wrong question of a paper, which is practised by way of the questions of its knowledge point. */
interface Remedy {
  questionNo: string
  nodeId: string
  /** The questions that can be made of it, one after the other. */
  variants: string[]
  /** Which of them is at hand, and whether it was practised. */
  index: number
  practised: boolean
  /** The paper was uploaded today. */
  locked?: boolean
}

const remedy = (questionNo: string, point: string, numbers: string[], more?: Partial<Remedy>): Remedy => ({
  questionNo,
  nodeId: `node-${point}`,
  variants: numbers.map((number) => `q-${point}${number}`),
  index: 0,
  practised: false,
  ...more,
})

export const remedies = slice(
  'remedies',
  1,
  (): Partial<Record<string, Remedy>> => ({
    '65f0c0ffee00000000000001': remedy('17', 'math-isosceles', ['', '-2']),
    '65f0c0ffee00000000000002': remedy('21', 'math-factor', [''], { locked: true }),
    '65f0c0ffee00000000000003': remedy('9', 'math-extremum', ['-2', '-3'], { practised: true }),
  }),
)

export const alreadyPractised = (rowId: string): ServiceError =>
  new ServiceError(409, REMEDIATION_ALREADY_PRACTICED, '这道变式题你已经练过了，再出一道新的吧。', {
    rowId,
    paperId: REMEDIED_PAPER,
    questionId: remedies()[rowId]?.variants[0],
  })

// A variant is practised once.
afterAttempt(({ questionId }) => {
  for (const row of Object.values(remedies())) {
    if (row?.variants[row.index] === questionId) row.practised = true
  }
})
