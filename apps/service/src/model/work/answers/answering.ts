import { DAY_MS } from '#domain/dateKeys.ts'
import { PROMOTION_EXAM_KIND } from '#domain/limits.ts'
import { entryOf } from '#domain/lookup.ts'
import { clamp } from '#domain/numbers.ts'
import { addDaysToKey } from '#domain/periods.ts'
import { SCHOOL_STAGE_LABELS } from '#domain/school.ts'
import { findPupil, type Pupil, writesLittle } from '#model/family/pupils.ts'
import { sessions } from '#model/family/sessions.ts'
import { bookStays, stretchesOf } from '#model/family/studyTime.ts'
import { afterAnswer, answersOf, tellOfAnswer } from '#model/practice/answers.ts'
import {
  type Attempt,
  allAttempts,
  attemptsOf,
  changeAttempt,
  findAttempt,
  isHasty,
  isWrong,
  type Submission,
  type Topic,
} from '#model/practice/attempts.ts'
import { FIRST_MASTERY, masteryOf } from '#model/practice/mastery.ts'
import { staysAt } from '#model/practice/presence.ts'
import { exactly, findQuestion, type Question, requireInForce, usedFigure } from '#model/practice/questions.ts'
import { isExamDue, ownRequirementOf } from '#model/practice/requirementQuestions.ts'
import { raiseSkill } from '#model/practice/skills.ts'
import { openModeOf, sitExam } from '#model/practice/standing.ts'
import { earnBeans } from '#model/purse/beans.ts'
import { chargeWork } from '#model/purse/charges.ts'
import { welcomeFirstPet } from '#model/purse/pets.ts'
import { beansFor, findRewardSlot } from '#model/purse/rewards.ts'
import { pointFor, pointOf } from '#model/school/contentNodes.ts'
import { requirementsIn } from '#model/school/pupilBook.ts'
import { findRequirement, type Requirement } from '#model/school/syllabus.ts'
import { dated, dayAgo, fileByTime, onDay } from '#server/days.ts'
import { countOf, sumOf } from '#server/sums.ts'
import { verdictOf } from './verdict.ts'

const listeners: ((attempt: Attempt) => void)[] = []

/** Hears of every answer that is given from now on, before its verdict is sent; it may add to `attempt.result`. */
export function afterAttempt(listener: (attempt: Attempt) => void): void {
  listeners.push(listener)
}

const confirmationListeners: typeof listeners = []

/** Hears of every answer that turned out to be worth more than its verdict said at first. */
export function afterConfirmation(listener: (typeof listeners)[number]): void {
  confirmationListeners.push(listener)
}

/** For what has raised a verdict. */
export function tellOfConfirmation(attempt: Attempt): void {
  for (const listener of confirmationListeners) listener(attempt)
}

const sessionOf = ({ studentId, sessionId }: Submission) =>
  sessions().find((entry) => entry._id === sessionId && entry.studentId === studentId)

/** What the question was made or written for, else what its session practises, else the question's own knowledge point. */
function topicOf(question: Question, submission: Submission): Topic {
  const { reqId, topic, knowledgePointIds } = question
  const session = sessionOf(submission)
  const point = pointOf(session?.knowledgeNodeId) ?? pointOf(knowledgePointIds[0])
  const written = topic ? ownRequirementOf(question)?.id : undefined
  const booked = reqId ?? written ?? session?.scope?.reqId ?? point?.reqId ?? ''
  const node = pointFor(booked)
  const requirement = findRequirement(booked)
  const modeId = question.modeId ?? (requirement && openModeOf(submission.studentId, requirement))
  // The point that stands for a requirement may be narrower: not every question about cuboids is about painted cubes.
  const named = node && knowledgePointIds.includes(node.id) ? node.name : (topic ?? node?.name)
  return { reqId: booked, topic: named ?? session?.topic ?? '', nodeId: node?.id, modeId }
}

/** Whether the next question of its session can be one for the requirement, too. */
function practises(pupil: Pupil, submission: Submission, requirement: Requirement): boolean {
  const { knowledgeNodeId, scope } = sessionOf(submission) ?? {}
  return scope
    ? Boolean(requirementsIn(pupil, scope)?.includes(requirement))
    : pointOf(knowledgeNodeId)?.reqId === requirement.id
}

/** The share that mistakes have in what the topic's last thirty days would say if right answers without reasons counted. */
function mistakeWeightOf(studentId: string, reqId: string, day: string): number {
  const lately = attemptsOf(studentId, { from: addDaysToKey(day, -29), to: day }).filter((past) => past.reqId === reqId)
  const heldBack = countOf(lately, ({ result }) => result.isCorrect && result.evidenceStatus === 'pending')
  const mistakes = 1 + countOf(lately, (past) => isWrong(past) && past.result.evidenceStatus === 'applied')
  return mistakes / (mistakes + heldBack)
}

const FOCUS_SECONDS = 180

/** How many more times three minutes the day's undistracted answers fill with the latest; hasty ones don't count. */
function undistractedWith(
  latest: Pick<Attempt, 'questionId' | 'submission' | 'seconds' | 'distractionCount'>,
  today: Attempt[],
): number {
  if (latest.distractionCount > 0 || isHasty(latest)) return 0
  const run = today.slice(today.findLastIndex(({ distractionCount }) => distractionCount > 0) + 1)
  const before = sumOf(run, (attempt) => (isHasty(attempt) ? 0 : attempt.seconds))
  return Math.floor((before + latest.seconds) / FOCUS_SECONDS) - Math.floor(before / FOCUS_SECONDS)
}

const masteryScoreOf = (studentId: string, reqId: string) => masteryOf(studentId, reqId)?.score ?? FIRST_MASTERY

export function answerBeans(
  { evidenceStatus, isCorrect, isPerfect, promotionResult }: Attempt['result'],
  difficulty = 1,
) {
  if (evidenceStatus === 'skipped' || !isCorrect) return 0
  const base = beansFor('answer.correct', Math.ceil(difficulty / 2))
  const perfect = isPerfect ? beansFor('answer.perfect', difficulty) : 0
  return base + perfect + (promotionResult?.passed ? beansFor('answer.promotion') : 0)
}

/** What is answered rightly again on the same day pays no more. */
const isPaid = (question: Question, today: Attempt[]) =>
  today.some(
    ({ questionId, result: { isCorrect, evidenceStatus } }) =>
      isCorrect && evidenceStatus !== 'skipped' && exactly(findQuestion(questionId)) === exactly(question),
  )

/** The first answer of a day may complete a week or a month without a gap. */
function payStreak(studentId: string): void {
  const answersOn = (daysAgo: number) => answersOf(studentId, onDay(dayAgo(daysAgo))).length
  if (answersOn(0) > 1) return
  let days = 1
  while (answersOn(days)) days++
  if (findRewardSlot(`streak.${days}`)) earnBeans(studentId, beansFor(`streak.${days}`), 'streak')
}

afterAnswer(payStreak)

/** What an answer that counts does to the skills; the first one brings a pet. */
function growSkills(attempt: Attempt): void {
  const events = raiseSkill(attempt)
  if (!events) return
  attempt.result.skillEvents = events
  if (events.gained?.length) welcomeFirstPet(attempt.studentId)
}

/** Judges an answer and books it with its study time, beans, credits and skills. Seeds call this, and give the time. */
export function recordAttempt(submission: Submission, at?: string): Attempt {
  const { studentId, questionId } = submission
  // A device whose clock was set anew may send anything.
  const durationMs = clamp(submission.durationMs ?? 0, 0, DAY_MS)
  const question = findQuestion(questionId)
  const { subject, stage, examMode } = question
  const topic = topicOf(question, submission)
  const when = dated(at)
  const until = Date.parse(when.createdAt)
  const stays = at ? [{ from: until - durationMs, until }] : staysAt(studentId, durationMs, questionId)
  // Who comes back from a distraction begins a new stay.
  const distractionCount = countOf(
    stretchesOf(studentId, onDay(when.day)),
    ({ kind, end }) =>
      kind === 'distraction' && stays.some((stay) => stay.from <= Date.parse(end) && Date.parse(end) <= stay.until),
  )
  const mastery = masteryScoreOf(studentId, topic.reqId)
  const pupil = findPupil(studentId)
  const sawFigure = usedFigure(studentId, question)
  const mistakeWeight = mistakeWeightOf(studentId, topic.reqId, when.day)
  const about = { subject, topic: topic.topic }
  const seconds = bookStays(studentId, stays, about)
  const today = attemptsOf(studentId, onDay(when.day))
  const undistracted = undistractedWith({ questionId, submission, seconds, distractionCount }, today) || undefined
  const known = { distractionCount, undistracted, mastery, writesLittle: writesLittle(pupil), sawFigure, mistakeWeight }
  const result = verdictOf({ ...topic, question, submission, ...known })
  const requirement = findRequirement(topic.reqId)
  if (requirement && question.questionKind === PROMOTION_EXAM_KIND) {
    result.promotionResult = sitExam(studentId, requirement, result, when.createdAt)
  }

  const answerPay = isPaid(question, today) && !result.promotionResult ? 0 : answerBeans(result, question.difficulty)
  const beans = answerPay + (today.length ? 0 : beansFor('answer.firstOfDay'))
  result.candyReward = earnBeans(studentId, beans, 'answer', { refId: result.attemptId, at })
  result.creditCost = question.isRepeat ? undefined : chargeWork(pupil, 'answer_analysis', { questionId, at })

  const attempt: Attempt = fileByTime(allAttempts(), {
    id: result.attemptId,
    studentId,
    subject,
    questionId,
    seconds,
    distractionCount,
    undistracted,
    ...topic,
    ...when,
    curriculum: {
      reqId: topic.reqId,
      shortName: requirement?.name ?? topic.topic,
      domain: pointOf(topic.nodeId)?.module,
      stage: entryOf(SCHOOL_STAGE_LABELS, stage),
      element: examMode?.elementText,
      modeId: topic.modeId,
    },
    submission,
    result,
  })
  result.promotionReady = Boolean(
    requirement && practises(pupil, submission, requirement) && isExamDue(studentId, requirement),
  )
  growSkills(attempt)
  return attempt
}

/** An answer that is given now. */
export function bookAttempt(submission: Submission): Attempt {
  requireInForce(findQuestion(submission.questionId))
  const attempt = recordAttempt(submission)
  tellOfAnswer(attempt.studentId)
  for (const listener of listeners) listener(attempt)
  return attempt
}

/** Lets the evidence of an answer count that was held back, once a follow-up has shown what the pupil masters. */
export function confirmAttempt({ id, studentId }: Attempt): void {
  // The follow-up took its time, and another may have been quicker.
  const attempt = findAttempt(studentId, id)
  const { reqId, result } = attempt
  if (result.evidenceStatus !== 'pending') return
  const question = findQuestion(attempt.questionId)
  const mastery = masteryScoreOf(studentId, reqId)
  const verdict = verdictOf({ ...attempt, question, mastery, isConfirmed: true })
  const { isCorrect, correctnessScore, reasoningLevel, reasoningScore, evidenceStatus, evidenceScore } = verdict
  const { masteryDelta, newMasteryScore, requirementMastery, capabilityDeltas } = verdict
  // Only now is it known to be right.
  const isNews = result.isCorrect === null && !isPaid(question, attemptsOf(studentId, onDay(attempt.day)))
  const beans = isNews ? answerBeans(verdict, question.difficulty) : 0
  const candyReward = (result.candyReward ?? 0) + earnBeans(studentId, beans, 'answer', { refId: id })
  const judged = { isCorrect, correctnessScore, reasoningLevel, reasoningScore }
  const counted = { evidenceStatus, evidenceScore, candyReward }
  const moved = { masteryDelta, newMasteryScore, requirementMastery, capabilityDeltas }
  const confirmed = changeAttempt(attempt, { result: Object.assign({ ...result }, judged, counted, moved) })
  growSkills(confirmed)
  tellOfConfirmation(confirmed)
}
