/*
 * Hands out practice variants for the wrong questions of an exam paper. Each row has a fixed list
 * of question ids, and the store keeps which of them is current and whether it was practised. The
 * practice route serves the current one, notePractised marks it once an answer arrives, and the
 * generate route moves on to the next and clears the mark.
 */
import { setTimeout as wait } from 'node:timers/promises'
import { notFound, ServiceError } from '../errors.ts'
import { findQuestion } from '../knowledge.ts'
import { questionSupply } from '../questionSupply.ts'
import type { Area } from '../service.ts'
import type { Store } from '../store.ts'

const PAPER_ID = '65f0c0ffee000000000000aa'

interface WrongQuestion {
  questionNo: string
  topic: string
  /** Questions that can be made of it, one after the other. */
  variants: string[]
  /** The paper was uploaded today. */
  locked?: boolean
}

const WRONG_QUESTIONS: Record<string, WrongQuestion> = {
  '65f0c0ffee00000000000001': {
    questionNo: '17',
    topic: '等腰三角形',
    variants: ['q-math-isosceles', 'q-math-cubes'],
  },
  '65f0c0ffee00000000000002': { questionNo: '21', topic: '因式分解', variants: ['q-math-factor'], locked: true },
  '65f0c0ffee00000000000003': { questionNo: '9', topic: '绝对值', variants: ['q-math-absolute', 'q-math-extremum'] },
}

/** Which variant of a wrong question is at hand, and whether it was practised. */
interface VariantState {
  index: number
  practised: boolean
}

/**
 * Rows begin at index 0. The one whose id ends in 3 begins as practised, so its practice route
 * answers with a conflict until a new variant is generated.
 */
const variantsOf = (store: Store): Record<string, VariantState> =>
  store.slice('remediation', () =>
    Object.fromEntries(Object.keys(WRONG_QUESTIONS).map((id) => [id, { index: 0, practised: id.endsWith('3') }])),
  )

export const alreadyPractised = (rowId: string): ServiceError =>
  new ServiceError(409, 'REMEDIATION_ALREADY_PRACTICED', '这道变式题你已经练过了，再出一道新的吧。', {
    rowId,
    paperId: PAPER_ID,
    questionId: WRONG_QUESTIONS[rowId]?.variants[0],
  })

/** A variant is practised once; call it with every submitted answer. */
export function notePractised(store: Store, questionId: string): void {
  // Only the variant at the current index counts; an answer to an earlier or later one leaves the
  // mark alone.
  for (const [rowId, state] of Object.entries(variantsOf(store))) {
    if (WRONG_QUESTIONS[rowId]?.variants[state.index] === questionId) state.practised = true
  }
}

const examPapers: Area = ({ app, store, person }) => {
  // The row is copied, but `state` is the object from the slice, so what the generate route writes
  // to it stays there.
  const find = (rowId = ''): WrongQuestion & { state: VariantState } => {
    const row = WRONG_QUESTIONS[rowId]
    const state = variantsOf(store)[rowId]
    if (!row || !state) throw notFound('错题')
    return { ...row, state }
  }

  app.get<{ Params: { id: string; rowId: string } }>(
    '/students/:id/exam-papers/remediation/:rowId/practice',
    async (request) => {
      person(request)
      const { id, rowId } = request.params
      const { questionNo, topic, variants, locked, state } = find(rowId)
      // Tested before `practised`, so a locked row reports the lock in either case.
      if (locked) throw new ServiceError(409, 'REMEDIATION_DAY_LOCKED', '')
      if (state.practised) throw alreadyPractised(rowId)
      // The supply gets the current variant and those after it: at index 1 of two, only the
      // second.
      return {
        question: await questionSupply(store, id).make(variants.slice(state.index).map(findQuestion)),
        hint: '上次少用了一个条件，这次先把条件逐个标出来。',
        origin: { questionNo },
        paperId: PAPER_ID,
        scope: { scopeType: 'req', reqId: `数学|${topic}`, subject: '数学' },
        topic,
      }
    },
  )

  app.post<{ Body: { questionIds?: string[] } }>(
    '/students/:id/exam-papers/:paperId/remediation/generate',
    async (request) => {
      person(request)
      const { variants, state } = find(request.body.questionIds?.[0])
      await wait(700)
      // Tested after the wait and with no await before the increment, so two calls at once cannot
      // push the index past the last variant.
      if (state.index + 1 >= variants.length) {
        return { generated: false, skipped: [{ reason: '这道题的变式已经全部出完' }] }
      }
      state.index += 1
      state.practised = false
      store.touch()
      return { generated: true }
    },
  )
}

export default examPapers
