// Fills a day with tasks: the parent's subjects and minutes, in the parent's order, with room for open training goals.
import type { KnowledgeOrder, PlanTask } from '#api/plansApi.ts'
import { findTrainingItem, TRAINING_GOAL_PERIODS, TRAINING_SESSION_MINUTES } from '#domain/trainings.ts'
import { planTierOfDate, subjectMinutesForTier } from '#page/plans/subjectPlan.ts'
import { perPupil } from '#server/store.ts'
import { attemptsOf } from './attempts.ts'
import { daysOf, today } from './days.ts'
import { POINTS, pointOf } from './knowledge.ts'
import { masteryOf } from './mastery.ts'
import { hasHistory, type Pupil } from './pupils.ts'
import { findRequirement, type Requirement, requirementsOf } from './syllabus.ts'
import { volumesOf } from './textbook.ts'
import { goalPlanOf } from './trainingGoals.ts'

const TASK_MINUTES = 15
/** From this score on the parent's order moves on to its next item. */
const MASTERED = 90

/** By subject. The practised pupil's holds an item that has left the library, and an older order by nodes. */
export const knowledgeOrdersOf = perPupil(
  'knowledgeOrders',
  1,
  (studentId): Partial<Record<string, KnowledgeOrder>> => {
    if (!hasHistory(studentId)) return {}
    const orderedNodeIds = ['node-math-extremum', 'node-math-factor', 'node-math-isosceles']
    return {
      数学: { orderedNodeIds, orderedReqIds: [...orderedNodeIds.map((id) => pointOf(id)!.reqId), 'req-retired'] },
    }
  },
)

/** The requirements of the pupil's school year: those never practised, then those longest ago. */
function dueRequirements({ _id, stage, grade }: Pupil, subject: string): Requirement[] {
  const ofYear = volumesOf(subject)
    .filter((volume) => stage !== 'university' && volume.grade === grade)
    .flatMap(({ units }) => units.flatMap(({ lessons }) => lessons.map(({ requirement }) => requirement)))
  const lastAt = new Map(attemptsOf(_id).map(({ reqId, createdAt }) => [reqId, createdAt]))
  const practisedAt = ({ id }: Requirement) => lastAt.get(id) ?? ''
  return (ofYear.length ? ofYear : requirementsOf(subject)).sort((a, b) => practisedAt(a).localeCompare(practisedAt(b)))
}

function practiceOf(subject: string, { id, name }: Requirement) {
  const point = POINTS.find(({ reqId }) => reqId === id)
  return point
    ? { kind: 'knowledge', subject, content: `练习「${point.name}」`, knowledgeNodeId: point.id }
    : { kind: 'requirement', subject, content: `练习课标要求「${name}」`, reqId: id }
}

function openTrainings(studentId: string, subject: string, date: string) {
  const rows = TRAINING_GOAL_PERIODS.flatMap((period) => goalPlanOf(studentId, period, date).rows)
  const open = new Set(rows.flatMap(({ key, done, value }) => (done < value && findTrainingItem(key)) || []))
  return [...open].filter((item) => item.subject === subject)
}

const turned = <T>(list: T[], by: number): T[] => [...list.slice(by % list.length), ...list.slice(0, by % list.length)]

/** Later days, and each new planning of one, go further down what is due. `pinned` tasks come on top of the minutes. */
export function plannedTasks(pupil: Pupil, date: string, revision: number, pinned: PlanTask[]): PlanTask[] {
  const turn = revision + daysOf({ from: today(), to: date }).slice(1).length
  return Object.entries(subjectMinutesForTier(pupil, planTierOfDate(date))).flatMap(
    ([subject, allowed]): PlanTask[] => {
      if (allowed === 0) return []
      const [training] = turned(openTrainings(pupil._id, subject, date), turn)
      const trainingMinutes = training ? Math.min(TRAINING_SESSION_MINUTES, Math.floor(allowed / 2)) : 0
      const minutes = allowed - trainingMinutes
      const count = Math.max(1, Math.floor(minutes / TASK_MINUTES))

      const arranged = (knowledgeOrdersOf(pupil._id)[subject]?.orderedReqIds ?? [])
        .flatMap((reqId) => findRequirement(reqId) ?? [])
        .filter(({ id }) => (masteryOf(pupil._id, id)?.score ?? 0) < MASTERED)
      const picked = [...new Set([...arranged, ...turned(dueRequirements(pupil, subject), turn * count)])]
        .filter(({ id }) => !pinned.some(({ reqId }) => reqId === id))
        .slice(0, count)
      const tasks: PlanTask[] = picked.map((requirement, at) => ({
        ...practiceOf(subject, requirement),
        durationMinutes: Math.floor((minutes + at) / picked.length),
        ...(arranged.includes(requirement) && { pick: { kind: 'parent_order' } }),
      }))
      if (trainingMinutes === 0) return tasks
      const { key: trainingKey, name } = training
      return [
        ...tasks,
        { kind: 'training', subject, content: `专项训练「${name}」`, durationMinutes: trainingMinutes, trainingKey },
      ]
    },
  )
}

export function briefOf(tasks: PlanTask[]): string | undefined {
  const subjects = [...new Set(tasks.map(({ subject }) => subject))]
  const order = tasks.some(({ pick }) => pick?.kind === 'parent_order') ? '家长排好的学习项在前，其余' : ''
  return subjects.length ? `这一天学${subjects.join('、')}：${order}先补没练过的，再练久没练的。` : undefined
}
