// What is known about the bank's questions besides their content: their rights, and what operators did to them.
import type { QuestionRights, RightsQuestion } from '#api/copyrightAdminApi.ts'
import type { BankSnapshot } from '#api/questionBankApi.ts'
import { groupBy } from '#domain/lists.ts'
import { dayOf, now, timeAgo } from '#server/days.ts'
import { slice } from '#server/store.ts'
import { countOf } from '#server/sums.ts'
import { allAttempts } from './attempts.ts'
import { allQuestions, exactly } from './questions.ts'
import { allPassages } from './readingPassages.ts'

export type BankQuestion = RightsQuestion & {
  status: string
  knowledgePointIds: string[]
  /** The first of the ids that it was asked under: for each requirement it has one of its own. */
  bankId: string
}

/** Each question once, for whatever counts or lists them. */
export const isListed = ({ _id, bankId }: BankQuestion): boolean => _id === bankId

/** Null for a question without a rights field. */
export type RightsChange = { id: string; copyright: QuestionRights | null }

type BankAction = BankSnapshot & { touched: Record<string, { before?: unknown; after?: unknown }> }

type Reason = Pick<BankAction, 'act' | 'by' | 'note'>
type Done = Reason & Pick<BankAction, 'touched' | 'fields'>

/** Practice questions, then those of the reading passages, with the rights that they were taken in with. */
function questions(): BankQuestion[] {
  const asked = new Set(allAttempts().map(({ questionId }) => questionId))
  const practice = [...groupBy(allQuestions(), exactly).values()].flatMap((forms) => {
    const [{ _id: bankId, intake }] = forms
    const shared = {
      bankId,
      source: intake?.source ?? 'ai_generated',
      copyright: intake?.copyright,
      status: forms.some(({ _id }) => asked.has(_id)) ? 'reused' : 'cached',
    }
    return forms.map(({ _id, content, subject, stage, type, difficulty, knowledgePointIds }) => ({
      ...shared,
      _id,
      content,
      subject,
      stage,
      type,
      difficulty,
      knowledgePointIds,
    }))
  })
  const reading = allPassages().flatMap(({ id: passageId, subject, stage, status, sentences, questions }) =>
    questions.map(({ sentenceIndex, question }) => ({
      _id: `${passageId}-${sentenceIndex}`,
      bankId: `${passageId}-${sentenceIndex}`,
      subject,
      stage,
      type: 'essay',
      difficulty: 3,
      passageId,
      content: `${sentences[sentenceIndex - 1].text} ${question}`,
      source: 'ai_generated',
      status: status === 'active' ? 'cached' : 'disabled',
      knowledgePointIds: [],
    })),
  )
  return [...practice, ...reading]
}

export const isSupplied = ({ status }: BankQuestion): boolean => status !== 'disabled'

const countIn = (listed: BankQuestion[], wanted: string) => countOf(listed, ({ status }) => status === wanted)

function actionOf(earlier: BankAction[], done: Done, at: string, all = questions()): BankAction {
  const poolOf = (listed: BankQuestion[]) => ({
    reused: countIn(listed, 'reused'),
    disabled: countIn(listed, 'disabled'),
    total: listed.length,
  })
  const left = questions()
  const [before, after] = [all, left].map((some) => some.filter(isListed))
  const bankIds = new Map([...all, ...left].map(({ _id, bankId }) => [_id, bankId]))
  const count = new Set(Object.keys(done.touched).map((id) => bankIds.get(id))).size
  const number = countOf(earlier, (action) => dayOf(action.at) === dayOf(at)) + 1
  return {
    snapshotId: `bank-${dayOf(at).replaceAll('-', '')}-${String(number).padStart(2, '0')}`,
    ...done,
    at,
    status: 'applied',
    modified: count,
    asked: count,
    affectedCount: count,
    before: poolOf(before),
    after: poolOf(after),
    byStatus: Object.fromEntries(after.map(({ status }) => [status, countIn(after, status)])),
  }
}

/** The automatic classification. What people brought in is left to a reviewer. */
function classified({ passageId, source, copyright }: BankQuestion): QuestionRights | undefined {
  if (copyright) return copyright
  const passage = allPassages().find(({ id }) => id === passageId)
  if (!passage) return source === 'ai_generated' ? { tier: 'R0', originKind: source } : undefined
  const origin = {
    originKind: 'inherited_passage',
    originRef: { sourceBook: passage.sourceRef.replace(/[《》]/g, '') },
  }
  return passage.copyright === '公有领域'
    ? { tier: 'R1', basis: '原文已进入公有领域', ...origin }
    : { tier: 'R0', ...origin }
}

/** Its first run was unsure of some practice questions, and left others out. */
function classifiedFirst(question: BankQuestion, place: number): QuestionRights | null {
  const rights = classified(question)
  if (!rights || question.passageId || question.copyright) return rights ?? null
  if (place % 7 === 1) return null
  return { ...rights, ...(place % 7 === 4 && { tier: 'unknown' }), originRef: { batch: 'first' } }
}

export const bankRecords = slice('bankRecords', 1, () => {
  const all = questions()
  const rights = Object.fromEntries(all.map((question, place) => [question._id, classifiedFirst(question, place)]))
  const taken = Object.fromEntries(all.map(({ _id }) => [_id, {}]))
  const filled = Object.fromEntries(Object.entries(rights).flatMap(([id, after]) => (after ? [[id, { after }]] : [])))
  const actions: BankAction[] = [
    actionOf(
      [],
      { act: 'baseline', by: 'admin', note: '存量题目记为第 1 版', touched: taken, fields: [] },
      timeAgo(120, '10:00'),
    ),
    actionOf(
      [],
      { act: 'backfill', by: 'script', note: '按来源预分类版权档位', touched: filled, fields: ['copyright'] },
      timeAgo(110, '15:30'),
    ),
  ]
  return { rights, actions }
})

export function bankQuestions(): BankQuestion[] {
  const { rights } = bankRecords()
  return questions().map((one) => {
    const copyright = one.bankId in rights ? (rights[one.bankId] ?? undefined) : classified(one)
    return { ...one, copyright }
  })
}

/** Sets the rights of those questions that exist, enters that in the ledger, and gives what they had before. */
export function changeRights(changes: RightsChange[], why: Reason): RightsChange[] {
  const { rights, actions } = bankRecords()
  const known = new Map(
    bankQuestions()
      .filter(isListed)
      .map(({ _id, copyright }) => [_id, copyright]),
  )
  const touched: BankAction['touched'] = {}
  const former = changes
    .filter(({ id }) => known.has(id))
    .map(({ id, copyright }) => {
      const before = known.get(id) ?? null
      touched[id] = { before: before ?? undefined, after: copyright ?? undefined }
      rights[id] = copyright
      return { id, copyright: before }
    })
  if (former.length) actions.push(actionOf(actions, { ...why, touched, fields: ['copyright'] }, now()))
  return former
}

const VALUES = {
  answer: () => allQuestions().map(({ _id, answer }) => [_id, answer] as const),
  status: () => questions().map(({ _id, status }) => [_id, status] as const),
}

/** Does what changes this field of some questions, or takes some in or out, and enters it in the ledger. */
export function inLedger<T>(field: keyof typeof VALUES, why: Reason, work: () => T): T {
  const { actions } = bankRecords()
  const all = questions()
  const before = new Map(VALUES[field]())
  const outcome = work()
  const after = new Map(VALUES[field]())
  const changed = [...new Set([...before.keys(), ...after.keys()])].filter((id) => before.get(id) !== after.get(id))
  const touched = Object.fromEntries(changed.map((id) => [id, { before: before.get(id), after: after.get(id) }]))
  if (changed.length) actions.push(actionOf(actions, { ...why, touched, fields: [field] }, now(), all))
  return outcome
}
