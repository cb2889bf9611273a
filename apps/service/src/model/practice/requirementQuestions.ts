// The backend writes a question for each way of examining. Here one of the bank stands in: the requirement's own
// where there is one, else the nearest of its subject, which then says what it is about and counts for that.

import { digest } from '@vellora/curriculum/modeIds.ts'
import type { PracticeQuestion } from '#api/practiceApi.ts'
import { PROMOTION_EXAM_KIND } from '#domain/limits.ts'
import { groupBy } from '#domain/lists.ts'
import { entryOf } from '#domain/lookup.ts'
import { stageOfGrade } from '#domain/school.ts'
import { findPupil, type Pupil } from '#model/family/pupils.ts'
import { findNode, pointOf } from '#model/school/contentNodes.ts'
import { POINTS } from '#model/school/knowledge.ts'
import { courseOf } from '#model/school/learnedLine.ts'
import { findRequirement, type Requirement, requirementsOf, SYLLABUS, subjectOf } from '#model/school/syllabus.ts'
import { gradesOf, volumesOf } from '#model/school/textbook.ts'
import { formsOf, QUESTIONS, sampleOf, stepOf, TOPIC_QUESTIONS } from '#seed/questionBank.ts'
import { PATTERNS, STEPS, type Step } from '#seed/questions/pattern.ts'
import { lastDays, today } from '#server/days.ts'
import { ServiceError } from '#server/errors.ts'
import { memory } from '#server/store.ts'
import { leastOf } from '#server/sums.ts'
import { attemptsAt, attemptsOf, isWrong } from './attempts.ts'
import { drawAnew, stepsTaught } from './drawnQuestions.ts'
import {
  addQuestion,
  exactly,
  findQuestion,
  isTakenIn,
  type Question,
  questionSupply,
  questionsOfNode,
  sameAs,
  takenIn,
} from './questions.ts'
import { openModeOf, tierOf } from './standing.ts'

/** So many of the latest answers have to lie between two to the same question, as long as there are others. */
const REST = 2
/** What was answered rightly rests so many days, as long as there are others. */
const DAYS_OF_REST = 7
/** For so many days a mistake comes back before anything else. */
const DAYS_TO_MEND = 30
/** So many right answers running at a requirement bring more difficult questions. */
const RIGHT_FOR_NEXT_STEP = 3
/** One question in so many is one that operators took in, until the pupil has seen all of them. */
const TURNS_TO_INTAKE = 10

const stageOf = (requirement: Requirement) =>
  stageOfGrade('six_three', gradesOf(subjectOf(requirement), requirement.stage)[0])

const nameIn = (subject: string, name: string) => `${subject} ${name}`
const NAMED = groupBy([...SYLLABUS.keys()].flatMap(requirementsOf), (each) => nameIn(subjectOf(each), each.name))

type About = Pick<Question, 'subject' | 'stage' | 'topic'> & Partial<Pick<Question, 'knowledgePointIds'>>

/** The requirement that a question of the bank, or a pattern, is about. */
export function ownRequirementOf({ subject, stage, topic, knowledgePointIds = [] }: About): Requirement | undefined {
  if (!topic) return findRequirement(POINTS.find(({ id }) => id === knowledgePointIds[0])?.reqId)
  return NAMED.get(nameIn(subject, topic))?.find((requirement) => stageOf(requirement) === stage)
}

const WRITTEN = groupBy([...QUESTIONS, ...TOPIC_QUESTIONS], ownRequirementOf)
const DRAWN = groupBy(PATTERNS, ownRequirementOf)
const OF_POINTS = groupBy(
  PATTERNS.filter(({ point }) => point),
  ({ point }) => `node-${point}`,
)

/** One question of each pattern. */
export const samplesFor = (requirement: Requirement | undefined): Question[] =>
  (DRAWN.get(requirement) ?? []).map(sampleOf)

/** Made once for many requirements: operators may have taken in thousands. */
const intakesByRequirement = () => groupBy(takenIn(), ownRequirementOf)

const questionsFor = (requirements: Requirement[], intakes = intakesByRequirement()): Question[] =>
  requirements.flatMap((requirement) => [
    ...(WRITTEN.get(requirement) ?? []),
    ...samplesFor(requirement),
    ...(intakes.get(requirement) ?? []),
  ])

export const hasQuestion = (requirement: Requirement): boolean => WRITTEN.has(requirement) || DRAWN.has(requirement)

interface Around {
  /** A knowledge point's very own first. */
  own: Question[][]
  /** What the pupil was taught, then what the same term still brings; the nearest first. */
  near: Question[][]
  /** Only where there is nothing else; the nearest first. */
  far: Question[]
}

type StepOf = (requirement: Requirement | undefined) => Step

/** For exams: the tiers from the third on ask for the demanding questions. */
const stepsByTier =
  (studentId: string): StepOf =>
  (requirement) =>
    requirement ? STEPS[Math.min(tierOf(studentId, requirement).level, STEPS.length) - 1] : 0

/** For practice: a run of right answers leads to the next step, a mistake to the one before. */
const stepsByAnswers =
  (studentId: string): StepOf =>
  (requirement) => {
    let [step, running] = [0, 0]
    for (const attempt of attemptsAt(studentId, requirement?.id)) {
      if (isWrong(attempt)) [step, running] = [Math.max(0, step - 1), 0]
      else if (attempt.result.isCorrect && ++running === RIGHT_FOR_NEXT_STEP)
        [step, running] = [Math.min(STEPS.length - 1, step + 1), 0]
    }
    return STEPS[step]
  }

/** Whether the next time brings other figures. */
const isDrawn = (question: Question) => exactly(question) !== sameAs(question)

/** How gladly a question is asked, the gladdest first. */
const [MISSED, RESTED, RESTING, RIGHT_TODAY, MISSED_TODAY] = [0, 1, 2, 3, 4]

/** One that is due again, its own or one near by, mistakes of another day first. `onScreen` is about to be answered. */
function chooseFresh(
  studentId: string,
  { own, near, far }: Around,
  stepFor: StepOf,
  onScreen?: string,
): Question | undefined {
  const supply = questionSupply(studentId)
  const { from: restedSince } = lastDays(DAYS_OF_REST)
  const standing = new Map<string, number>()
  const askedToday: string[] = []
  for (const attempt of attemptsOf(studentId, lastDays(DAYS_TO_MEND))) {
    const question = findQuestion(attempt.questionId)
    const name = sameAs(question)
    const isToday = attempt.day === today()
    if (isToday) askedToday.push(name)
    if (isWrong(attempt)) standing.set(name, isToday ? MISSED_TODAY : MISSED)
    // After a right answer a pattern needs no rest.
    else if (attempt.day < restedSince || isDrawn(question)) standing.delete(name)
    else standing.set(name, isToday ? RIGHT_TODAY : RESTING)
  }
  // What the pupil was shown the solution of rests like a right answer.
  const standingOf = (form: Question) => (supply.isSolved(form) ? RIGHT_TODAY : (standing.get(sameAs(form)) ?? RESTED))
  const justNow = [...askedToday, ...(onScreen ? [onScreen] : [])].slice(-REST)
  const isJustAsked = (question: Question) =>
    formsOf(question).some((form) => justNow.slice(question.drawing ? -1 : 0).includes(sameAs(form)))

  /** Of a list some of its rows, of any other question itself. */
  const formsUpTo = (last: number, question: Question): Question[] =>
    supply
      .openForms(question)
      .filter((form) => standingOf(form) <= last && (isDrawn(form) || sameAs(form) !== onScreen))
      .filter((form) => stepsTaught(studentId, form).length)
  const stepsOff = (question: Question) => Math.abs(stepOf(question) - stepFor(ownRequirementOf(question)))
  const pick = (candidates: Question[], last: number, mayRepeat?: boolean): Question | undefined => {
    const due = candidates.filter((each) => (mayRepeat || !isJustAsked(each)) && formsUpTo(last, each).length)
    const chosen = supply.choose(due, (question) => (question.drawing ? 0 : stepsOff(question)))
    return chosen && leastOf(formsUpTo(last, chosen), (form) => [supply.timesOf(form), stepsOff(form)])
  }

  const rounds: [lists: Question[][], last: number, mayRepeat?: boolean][] = [
    [own, MISSED],
    [own, RESTED],
    // Rather the same pattern or list twice running than the same question or another topic.
    [own, RESTED, true],
    [own, RESTING, true],
    [[near.flat()], MISSED],
    [near, RESTED],
    // When all were asked this week, the least seen one comes rather than the nearest.
    [[near.flat()], RESTING],
    [[[...own.flat(), ...near.flat()], far], RIGHT_TODAY],
  ]
  for (const [lists, last, mayRepeat] of rounds) {
    for (const list of lists) {
      const question = pick(list, last, mayRepeat)
      if (question) return question
    }
  }
  const all = [...own.flat(), ...near.flat(), ...far]
  // An exam with few questions of its own rather repeats a right answer than today's mistake.
  return pick(all, RIGHT_TODAY, true) ?? supply.choose(all)
}

/** What operators took in on a matter comes in time, whatever its difficulty: the nearest first. */
function intakeDue(studentId: string, own: Question[], stepFor: StepOf, onScreen?: string): Question | undefined {
  const supply = questionSupply(studentId)
  const unseen = own.filter((question) => question.intake && !supply.timesOf(question) && !supply.isSolved(question))
  if (!unseen.length) return undefined
  const due = unseen.filter(({ knowledgePointIds: [pointId] }) => {
    const given = attemptsAt(studentId, pointOf(pointId)?.reqId).slice(1 - TURNS_TO_INTAKE)
    const asked = [...given.map(({ questionId }) => sameAs(findQuestion(questionId))), ...(onScreen ? [onScreen] : [])]
    return asked.length >= TURNS_TO_INTAKE - 1 && !asked.slice(1 - TURNS_TO_INTAKE).some(isTakenIn)
  })
  return supply.choose(due, (question) => Math.abs(stepOf(question) - stepFor(ownRequirementOf(question))))
}

function chooseNext(studentId: string, around: Around, onScreen?: string): Question | undefined {
  const stepFor = stepsByAnswers(studentId)
  return intakeDue(studentId, around.own.flat(), stepFor, onScreen) ?? chooseFresh(studentId, around, stepFor, onScreen)
}

/** The question as one for its own requirement, standing for a way of examining that is still open at the pupil's tier. */
function askedFor(
  studentId: string,
  chosen: Question,
  isOwn: boolean,
  stepFor: StepOf = stepsByAnswers(studentId),
): Question {
  const requirement = ownRequirementOf(chosen)
  const question = drawAnew(studentId, chosen, stepFor(requirement))
  if (!requirement) return question
  const modeId = openModeOf(studentId, requirement)
  // Lists name questions by the end of their ids.
  const _id = `${question._id}${isOwn ? '' : ASIDE}.${digest(question._id + modeId)}`
  // The bank keeps one of each question that was taken in.
  const asked = { fingerprint: sameAs(question), intake: undefined }
  const made = { ...asked, _id, reqId: requirement.id, topic: requirement.name, modeId }
  if (isOwn) return addQuestion({ ...question, ...made })
  // One clause, since pupils can take each clause of a stem into their thoughts.
  const aside = `（先练一道「${requirement.name.replaceAll('、', ' ')}」的题。）\n`
  const stem = { content: aside + question.content, segments: [aside, ...(question.segments ?? [])] }
  return addQuestion({ ...question, ...made, ...stem })
}

const ASIDE = '.aside'

/** Whether it stood in for a question on another topic. */
export const isAside = (questionId: string): boolean => questionId.includes(ASIDE)

/** The questions for the requirements, and those that can stand in for them: what stands before them in the book first. */
function questionsAround(pupil: Pupil, requirements: Requirement[]): Around {
  const [first] = requirements
  const { units, place } = courseOf(pupil, subjectOf(first))
  const found = units.findLastIndex(({ topics }) => topics.some((topic) => requirements.includes(topic)))
  const at = found < 0 ? place : found
  const reach = Math.max(at, place)
  const termEnd = units.findLastIndex(({ volume }) => volume === units[reach]?.volume)
  const before = units.slice(0, at + 1).reverse()
  const isAkin = ({ topic, stage }: Requirement) => topic === first.topic && stage === first.stage
  const near = [before.flatMap(({ topics }) => topics.filter(isAkin))]
  near.push(...[...before, ...units.slice(at + 1, termEnd + 1)].map(({ topics }) => topics))
  const intakes = intakesByRequirement()
  return {
    own: [questionsFor(requirements, intakes)],
    near: near.map((topics) => questionsFor(topics, intakes)),
    far: questionsFor(
      units.slice(termEnd + 1).flatMap(({ topics }) => topics),
      intakes,
    ),
  }
}

/** On the same requirement, then on others of its topic that are taught before it. */
export function questionsLike({ reqId }: Pick<Question, 'reqId'>): Question[] {
  const requirement = findRequirement(reqId)
  if (!requirement) return []
  const taught = volumesOf(subjectOf(requirement)).flatMap(({ units }) =>
    units.flatMap(({ lessons }) => lessons.map((lesson) => lesson.requirement)),
  )
  const before = taught.slice(0, taught.indexOf(requirement)).reverse()
  const isAkin = ({ topic, stage }: Requirement) => topic === requirement.topic && stage === requirement.stage
  return questionsFor([requirement, ...before.filter(isAkin)])
}

export const isExamDue = (studentId: string, requirement: Requirement): boolean =>
  hasQuestion(requirement) && tierOf(studentId, requirement).isExamDue

/** The question as the exam that ends a tier. */
export const asExam = (question: Question): Question =>
  addQuestion({
    ...question,
    _id: `${question._id}.${digest(`${question._id} exam`)}`,
    questionKind: PROMOTION_EXAM_KIND,
  })

/** The exam that is due at one of the requirements, last practised first; a narrower point is asked its own questions. */
function examWithin(studentId: string, requirements: Requirement[], narrow?: Question[]): Question | undefined {
  const ready = requirements.filter((requirement) => isExamDue(studentId, requirement))
  if (!ready.length) return undefined
  const latest = attemptsOf(studentId).findLast(({ reqId }) => ready.some(({ id }) => id === reqId))
  const due = ready.find(({ id }) => id === latest?.reqId)
  if (!due) return undefined
  const stepFor = stepsByTier(studentId)
  const own = [narrow ?? questionsFor([due])]
  const chosen = pinnedAt(studentId, due.id) ?? chooseFresh(studentId, { own, near: [], far: [] }, stepFor)
  return chosen && asExam(askedFor(studentId, chosen, true, stepFor))
}

/** A question for one of the requirements: as far as the pupil was taught some of them, for those, the latest first. */
export async function askWithin(studentId: string, requirements: Requirement[]): Promise<PracticeQuestion> {
  const exam = examWithin(studentId, requirements)
  if (exam) return questionSupply(studentId).make([exam])
  const pupil = findPupil(studentId)
  const { units, place } = courseOf(pupil, subjectOf(requirements[0]))
  const latestFirst = units.slice(0, place + 1).reverse()
  const taught = latestFirst.flatMap(({ topics }) => topics.filter((topic) => requirements.includes(topic)))
  const question =
    pinnedAt(studentId, requirements.length === 1 ? requirements[0].id : '') ??
    chooseNext(studentId, questionsAround(pupil, taught.length ? taught : requirements))
  if (!question) throw new ServiceError(503, 'NO_QUESTION', '这个范围暂时没有可出的题，请换一个范围')
  const isOwn = requirements.some((requirement) => requirement === ownRequirementOf(question))
  return questionSupply(studentId).make([askedFor(studentId, question, isOwn)])
}

/** For trials that need a certain question: by knowledge point or requirement, the one that its practice gives. */
export const pinnedQuestions = memory((): Record<string, string> => ({}))

/** For as long as it may be asked. */
function pinnedAt(studentId: string, id: string): Question | undefined {
  const pinned = entryOf(pinnedQuestions(), id)
  return pinned ? questionSupply(studentId).choose([findQuestion(pinned)]) : undefined
}

/** All that a point is asked of which its requirement holds more, where patterns were written for it. */
function narrowerThanRequirement(nodeId: string): Question[] | undefined {
  const patterns = OF_POINTS.get(nodeId)
  return patterns && [...questionsOfNode(nodeId), ...patterns.map(sampleOf)]
}

/** The next question of a knowledge point, or else one near it. `onScreen` is one that is about to be answered. */
export function chooseAbout(studentId: string, nodeId: string, onScreen?: string): Question | undefined {
  const pinned = pinnedAt(studentId, nodeId)
  if (pinned) return pinned
  const { parentId } = findNode(nodeId)
  const requirement = findRequirement(pointOf(nodeId)?.reqId)
  const around = requirement
    ? questionsAround(findPupil(studentId), [requirement])
    : { own: [], near: [], far: parentId ? questionsOfNode(parentId) : [] }
  const { own, near } = around
  const narrow = narrowerThanRequirement(nodeId)
  const about = narrow ? { own: [narrow], near: [...own, ...near] } : { own: [questionsOfNode(nodeId), ...own] }
  return chooseNext(studentId, { ...around, ...about }, onScreen)
}

/** What was chosen for a knowledge point, as it is asked now. */
export function askedAt(studentId: string, nodeId: string, chosen: Question): Question {
  const isOwn = ownRequirementOf(chosen)?.id === pointOf(nodeId)?.reqId
  return questionsOfNode(nodeId).includes(chosen) ? chosen : askedFor(studentId, chosen, isOwn)
}

export async function askAbout(studentId: string, nodeId: string): Promise<PracticeQuestion> {
  const requirement = findRequirement(pointOf(nodeId)?.reqId)
  const exam = requirement && examWithin(studentId, [requirement], narrowerThanRequirement(nodeId))
  const chosen = exam ? undefined : chooseAbout(studentId, nodeId)
  const question = exam ?? (chosen && askedAt(studentId, nodeId, chosen))
  return questionSupply(studentId).make(question ? [question] : [])
}
