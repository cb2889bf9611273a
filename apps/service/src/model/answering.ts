import { DAY_MS } from '#domain/dateKeys.ts'
import { PROMOTION_EXAM_KIND } from '#domain/limits.ts'
import { entryOf } from '#domain/lookup.ts'
import { clamp } from '#domain/numbers.ts'
import { SCHOOL_STAGE_LABELS } from '#domain/school.ts'
import {
  type Attempt,
  allAttempts,
  attemptsOf,
  changeAttempt,
  findAttempt,
  type Submission,
  type Topic,
} from './attempts.ts'
import { earnBeans } from './beans.ts'
import { chargeWork } from './charges.ts'
import { pointFor, pointOf } from './contentNodes.ts'
import { dated, dayAgo, fileByTime, onDay } from './days.ts'
import { FIRST_MASTERY, masteryOf } from './mastery.ts'
import { welcomeFirstPet } from './pets.ts'
import { secondsPresent } from './presence.ts'
import { requirementsIn } from './pupilBook.ts'
import { findPupil, type Pupil } from './pupils.ts'
import { findQuestion, type Question, usedFigure } from './questions.ts'
import { isExamDue, ownRequirementOf } from './requirementQuestions.ts'
import { beansFor, findRewardSlot } from './rewards.ts'
import { sessions } from './sessions.ts'
import { raiseSkill } from './skills.ts'
import { openModeOf, sitExam } from './standing.ts'
import { bookStudy, stretchesOf } from './studyTime.ts'
import { countOf } from './sums.ts'
import { findRequirement, type Requirement } from './syllabus.ts'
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
  return { reqId: booked, topic: node?.name ?? topic ?? session?.topic ?? '', nodeId: node?.id, modeId }
}

/** Whether the next question of its session can be one for the requirement, too. */
function practises(pupil: Pupil, submission: Submission, requirement: Requirement): boolean {
  const { knowledgeNodeId, scope } = sessionOf(submission) ?? {}
  return scope
    ? Boolean(requirementsIn(pupil, scope)?.includes(requirement))
    : pointOf(knowledgeNodeId)?.reqId === requirement.id
}

const masteryScoreOf = (studentId: string, reqId: string) => masteryOf(studentId, reqId)?.score ?? FIRST_MASTERY

function answerBeans({ evidenceStatus, isCorrect, isPerfect, promotionResult }: Attempt['result'], difficulty = 1) {
  if (evidenceStatus === 'skipped' || !isCorrect) return 0
  const base = beansFor('answer.correct', Math.ceil(difficulty / 2))
  const perfect = isPerfect ? beansFor('answer.perfect', difficulty) : 0
  return base + perfect + (promotionResult?.passed ? beansFor('answer.promotion') : 0)
}

/** The first answer of a day may complete a week or a month without a gap. */
function payStreak({ studentId }: Attempt): void {
  const answersOn = (daysAgo: number) => attemptsOf(studentId, onDay(dayAgo(daysAgo))).length
  if (answersOn(0) > 1) return
  let days = 1
  while (answersOn(days)) days++
  if (findRewardSlot(`streak.${days}`)) earnBeans(studentId, beansFor(`streak.${days}`), 'streak')
}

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
  const seconds = Math.round(durationMs / 1000)
  const begun = new Date(Date.parse(when.createdAt) - durationMs).toISOString()
  const distractionCount = countOf(
    stretchesOf(studentId, onDay(when.day)),
    ({ kind, end }) => kind === 'distraction' && end > begun,
  )
  const mastery = masteryScoreOf(studentId, topic.reqId)
  const pupil = findPupil(studentId)
  const writesLittle = pupil.stage === 'primary' && pupil.grade <= 2
  const sawFigure = usedFigure(studentId, question)
  const result = verdictOf({ ...topic, question, submission, distractionCount, mastery, writesLittle, sawFigure })
  const requirement = findRequirement(topic.reqId)
  if (requirement && question.questionKind === PROMOTION_EXAM_KIND) {
    result.promotionResult = sitExam(studentId, requirement, result, when.createdAt)
  }

  const isFirstOfDay = attemptsOf(studentId, onDay(when.day)).length === 0
  const beans = answerBeans(result, question.difficulty) + (isFirstOfDay ? beansFor('answer.firstOfDay') : 0)
  result.candyReward = earnBeans(studentId, beans, 'answer', { refId: result.attemptId, at })
  result.creditCost = chargeWork(pupil, 'answer_analysis', { questionId, at })
  bookStudy(studentId, at ? seconds : secondsPresent(studentId, seconds), { subject, topic: topic.topic, at })

  const attempt: Attempt = fileByTime(allAttempts(), {
    id: result.attemptId,
    studentId,
    subject,
    questionId,
    seconds,
    distractionCount,
    ...topic,
    ...when,
    curriculum: {
      reqId: topic.reqId,
      shortName: topic.topic,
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
  const attempt = recordAttempt(submission)
  payStreak(attempt)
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
  const { isCorrect, correctnessScore, evidenceStatus, evidenceScore } = verdict
  const { masteryDelta, newMasteryScore, requirementMastery, capabilityDeltas } = verdict
  // Only now is it known to be right.
  const beans = result.isCorrect === null ? answerBeans(verdict, question.difficulty) : 0
  const candyReward = (result.candyReward ?? 0) + earnBeans(studentId, beans, 'answer', { refId: id })
  const judged = { isCorrect, correctnessScore, evidenceStatus, evidenceScore, candyReward }
  const moved = { masteryDelta, newMasteryScore, requirementMastery, capabilityDeltas }
  const confirmed = changeAttempt(attempt, { result: Object.assign({ ...result }, judged, moved) })
  growSkills(confirmed)
  for (const listener of confirmationListeners) listener(confirmed)
}
