// What the service tells a family of its own accord.
import { SCORE_LEVELS } from '#domain/dimensions.ts'
import { groupBy } from '#domain/lists.ts'
import { addDaysToKey, periodRange } from '#domain/periods.ts'
import { linkToChild, type Message, messagesOf, sendMessage, withdrawMessages } from '#model/family/messages.ts'
import { accountOf, findPupil, parentsOf } from '#model/family/pupils.ts'
import { penaltiesOf } from '#model/family/studyTime.ts'
import { afterAnswer, answersOf } from '#model/practice/answers.ts'
import { attemptsAt, attemptsOf, isHasty, isWrong, tally } from '#model/practice/attempts.ts'
import { masteryOf } from '#model/practice/mastery.ts'
import { secondsAway } from '#model/practice/presence.ts'
import { planTierOfDate, subjectMinutesForTier } from '#page/plans/subjectPlan.ts'
import { dayOf, lastDays, now, onDay, type Span, today, within } from '#server/days.ts'
import { perPupil } from '#server/store.ts'
import { countOf, shareOf } from '#server/sums.ts'
import { afterAttempt } from '../answers/answering.ts'

type Sent = Partial<Pick<Message, 'status'>> & { at?: string }

/** Once for each day that has a plan, in place of the day before. */
export function tellOfPlan(studentId: string, { at = now(), status }: Sent = {}): void {
  const reader = accountOf(studentId)?.userId
  const day = dayOf(at)
  const isTold = (message: Message) => message.type === 'plan_ready' && message.day === day
  if (!reader || messagesOf(reader).some(isTold)) return
  const minutes = subjectMinutesForTier(findPupil(studentId), planTierOfDate(day))
  if (!Object.values(minutes).some((each) => each > 0)) return
  withdrawMessages(({ userId, type }) => userId === reader && type === 'plan_ready')
  const content = '从第一项开始，做完一项歇一歇。'
  sendMessage(reader, { type: 'plan_ready', title: '今天的学习计划排好了', content, link: '/plans', at, status })
}

/** The mastery of a point that went wrong three times in these days, unless most of its answers are right or it is good. */
function weaknessIn(studentId: string, reqId: string | undefined, days: Span): number | undefined {
  const given = attemptsAt(studentId, reqId).filter(({ day }) => within(days, day))
  const mistakes = countOf(given, isWrong)
  const { score = 100 } = masteryOf(studentId, reqId) ?? {}
  return mistakes >= 3 && 3 * mistakes >= given.length && score < SCORE_LEVELS.GOOD.min ? score : undefined
}

const quoted = (names: string[]): string => `「${names.join('」「')}」`
const scoreLine = (name: string, score: number): string => `「${name}」的掌握度是 ${Math.round(score)} 分`
const WORTH_PRACTISING = '，值得再练几道。'

/** Pupils hear of each point once a week; further points of a day join its message. */
export function tellOfWeakPoint(studentId: string, name: string, score: number): void {
  const reader = accountOf(studentId)?.userId
  if (!reader) return
  const lately = messagesOf(reader).filter(({ type, day }) => type === 'weak_point_alert' && within(lastDays(7), day))
  if (lately.some(({ content }) => content.includes(`「${name}」`))) return
  const ofToday = lately.find(({ day }) => day === today())
  withdrawMessages((message) => message === ofToday)
  const points = [...(ofToday ? [ofToday.content.replace(WORTH_PRACTISING, '')] : []), scoreLine(name, score)].join(
    '，',
  )
  const title = `值得再练：${quoted([...points.matchAll(/「(.+?)」/g)].map(([, each]) => each))}`
  sendMessage(reader, { type: 'weak_point_alert', title, content: points + WORTH_PRACTISING })
}

const WEAKEST = 3

function weakestIn(studentId: string, week: Span): { name: string; score: number }[] {
  const byPoint = groupBy(attemptsOf(studentId, week), ({ reqId }) => reqId)
  return [...byPoint]
    .flatMap(([reqId, attempts]) => {
      const score = weaknessIn(studentId, reqId, week)
      return score === undefined ? [] : { name: attempts.at(-1)!.topic, score }
    })
    .sort((one, other) => one.score - other.score)
    .slice(0, WEAKEST)
}

/** Parents hear of the seven days that end with that day. */
export function tellOfWeek(studentId: string, to: string, sent: Sent = {}): void {
  const week = { from: addDaysToKey(to, -6), to }
  const { name } = findPupil(studentId)
  const { count, correct } = tally(answersOf(studentId, week))
  if (count === 0) return
  const away = penaltiesOf(studentId, week).length
  const when = `${week.from} 至 ${to}`
  const weakest = weakestIn(studentId, week)
  const report = linkToChild('/parent/report', studentId, week)
  const [tree, monitor] = [linkToChild('/parent/tree', studentId), linkToChild('/parent/behavior', studentId)]
  for (const { userId } of parentsOf(studentId)) {
    const content = `${when}，${name}做了 ${count} 题，正确率 ${shareOf(correct, count)}%。`
    sendMessage(userId, { type: 'report_ready', title: '学习周报已生成', content, link: report, ...sent })
    if (weakest.length) {
      const title = `值得再练：${quoted(weakest.map((point) => point.name))}`
      const scores = weakest.map((point) => scoreLine(point.name, point.score)).join('，')
      const content = `${when}，${name}在这里错得比较多：${scores}。`
      sendMessage(userId, { type: 'weak_point_alert', title, content, link: tree, ...sent })
    }
    if (away < 3) continue
    const alert = `${when}，${name}学习中途离开了 ${away} 次。`
    sendMessage(userId, { type: 'behavior_alert', title: '专注提醒', content: alert, link: monitor, ...sent })
  }
}

const mondayOf = (day: string) => periodRange('week', day)!.from

/** The Monday of the first week that parents haven't heard of yet. */
const untoldWeekOf = perPupil('untoldWeek', 1, () => ({ from: mondayOf(today()) }))

/** Parents hear of each week that has ended: with the next answer, or with whatever the family asks for next. */
export function tellOfEndedWeeks(studentId: string): void {
  const untold = untoldWeekOf(studentId)
  for (const monday = mondayOf(today()); untold.from < monday; untold.from = addDaysToKey(untold.from, 7)) {
    tellOfWeek(studentId, addDaysToKey(untold.from, 6))
  }
}

const CAREFUL = '学习状态提醒'

/** At most once a day for each child; tells whether this was the time. */
function tellOfHaste(studentId: string, content: string): boolean {
  const link = linkToChild('/parent/behavior', studentId)
  const isTold = (message: Message) => message.title === CAREFUL && message.link === link && message.day === today()
  const readers = parentsOf(studentId).filter(({ userId }) => !messagesOf(userId).some(isTold))
  for (const { userId } of readers) sendMessage(userId, { type: 'behavior_alert', title: CAREFUL, content, link })
  return readers.length > 0
}

const LONG_AWAY_MINUTES = 10

/** Of a child who has left an open question for long. */
export const tellOfAbsence = (studentId: string): boolean =>
  secondsAway(studentId) >= LONG_AWAY_MINUTES * 60 &&
  tellOfHaste(studentId, `${findPupil(studentId).name}有一道题没做完，离开已经超过 ${LONG_AWAY_MINUTES} 分钟。`)

const HASTY_ANSWERS = 5

afterAttempt(({ studentId }) => {
  const latest = attemptsOf(studentId, onDay()).slice(-HASTY_ANSWERS)
  if (latest.length < HASTY_ANSWERS || !latest.every(isHasty)) return
  const { name } = findPupil(studentId)
  tellOfHaste(studentId, `${name}连续 ${HASTY_ANSWERS} 道题都答得太快，来不及读完题目。`)
})

afterAttempt((attempt) => {
  const { studentId, reqId, topic } = attempt
  const score = isWrong(attempt) ? weaknessIn(studentId, reqId, lastDays(7)) : undefined
  if (score !== undefined) tellOfWeakPoint(studentId, topic, score)
})

afterAnswer(tellOfEndedWeeks)
