// What the service tells a family of its own accord.
import { SCORE_LEVELS } from '#domain/dimensions.ts'
import { addDaysToKey, periodRange } from '#domain/periods.ts'
import { linkToChild, type Message, messagesOf, sendMessage, withdrawMessages } from '#model/family/messages.ts'
import { accountOf, findPupil, parentsOf } from '#model/family/pupils.ts'
import { penaltiesOf } from '#model/family/studyTime.ts'
import { afterAnswer, answersOf } from '#model/practice/answers.ts'
import { attemptsOf, isHasty, isWrong, tally } from '#model/practice/attempts.ts'
import { masteryOf } from '#model/practice/mastery.ts'
import { secondsAway } from '#model/practice/presence.ts'
import { planTierOfDate, subjectMinutesForTier } from '#page/plans/subjectPlan.ts'
import { dayOf, lastDays, now, onDay, today, within } from '#server/days.ts'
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

const WORTH_PRACTISING = '，值得再练几道。'

const mondayOf = (day: string) => periodRange('week', day)!.from

/** Once a week for each point; further points of a day join its message, for parents those of the whole week. */
export function tellOfWeakPoint(studentId: string, name: string, score: number): void {
  const point = `「${name}」的掌握度是 ${Math.round(score)} 分`
  const tell = (reader: string, about = '', link?: string) => {
    const lately = messagesOf(reader).filter(
      (message) => message.type === 'weak_point_alert' && message.link === link && within(lastDays(7), message.day),
    )
    if (lately.some(({ content }) => content.includes(`「${name}」`))) return
    const since = link ? mondayOf(today()) : today()
    const former = lately.find(({ day }) => day >= since)
    withdrawMessages((message) => message === former)
    const points = former ? `${former.content.replace(WORTH_PRACTISING, '')}，${point}` : about + point
    const title = `值得再练：${[...points.matchAll(/「(.+?)」/g)].map(([, each]) => each).join('、')}`
    sendMessage(reader, { type: 'weak_point_alert', title, content: points + WORTH_PRACTISING, link })
  }
  const account = accountOf(studentId)
  if (account) tell(account.userId)
  for (const { userId } of parentsOf(studentId))
    tell(userId, `${findPupil(studentId).name}：`, linkToChild('/parent/tree', studentId))
}

/** Parents hear of the seven days that end with that day. */
export function tellOfWeek(studentId: string, to: string, sent: Sent = {}): void {
  const week = { from: addDaysToKey(to, -6), to }
  const { name } = findPupil(studentId)
  const { count, correct } = tally(answersOf(studentId, week))
  if (count === 0) return
  const away = penaltiesOf(studentId, week).length
  const when = `${week.from} 至 ${to}`
  const [report, monitor] = [linkToChild('/parent/report', studentId, week), linkToChild('/parent/behavior', studentId)]
  for (const { userId } of parentsOf(studentId)) {
    const content = `${when}，${name}做了 ${count} 题，正确率 ${shareOf(correct, count)}%。`
    sendMessage(userId, { type: 'report_ready', title: '学习周报已生成', content, link: report, ...sent })
    if (away < 3) continue
    const alert = `${when}，${name}学习中途离开了 ${away} 次。`
    sendMessage(userId, { type: 'behavior_alert', title: '专注提醒', content: alert, link: monitor, ...sent })
  }
}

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

/** The third mistake within a week makes a point a weak one, unless most of its answers are right or its mastery is good. */
afterAttempt((attempt) => {
  const { studentId, reqId, topic } = attempt
  const ofWeek = attemptsOf(studentId, lastDays(7)).filter((other) => other.reqId === reqId)
  const mistakes = countOf(ofWeek, isWrong)
  const mastery = masteryOf(studentId, reqId)
  if (!mastery || mastery.score >= SCORE_LEVELS.GOOD.min) return
  if (!isWrong(attempt) || mistakes < 3 || 3 * mistakes < ofWeek.length) return
  tellOfWeakPoint(studentId, topic, mastery.score)
})

afterAnswer(tellOfEndedWeeks)
