/*
 * Turns one activity record into a title and a detail line. The record's type picks a branch, and
 * each branch hands its title and candidate detail parts to `told`, where the parts without a fact
 * drop out, so a sparse payload still gives a readable line. Types without a branch of their own
 * take their title from the label table, or failing that show the raw type.
 */
import { entryOf } from '#domain/lookup.ts'
import { isNumber, textOf } from '#domain/values.ts'
import { formatPercent } from '#kit/format.ts'
import { relativeDayTime } from '#kit/localTime.ts'
import type { ActivityRecord } from '#service/api/activitiesApi.ts'

export const ACTIVITY_TYPE_LABELS = {
  task_completed: '完成学习任务',
  test_attempted: '完成答题',
  mastery_changed: '能力树更新',
  plan_regenerated: '学习计划重排',
  report_generated: '生成学习报告',
  session_ended: '结束学习会话',
  auth_changed: '账号变更',
}

const PLAN_TITLES = { parent_pin: '家长指定考点已排入计划', created: '已生成每日学习计划' }

/**
 * Empty strings and `false` both drop out, so callers can write `condition && text`. With no part
 * left the detail is ''.
 */
const told = (title: string, ...parts: (string | false)[]) => ({ title, detail: parts.filter(Boolean).join(' · ') })

export function describeActivity({ type, payload, count }: ActivityRecord): { title: string; detail: string } {
  const facts = payload ?? {}
  const [node, subject, date] = [facts.nodeName, facts.subject, facts.date].map(textOf)
  // The first number wins: the payload's own figure, then the record's count, then 1. A test
  // without `total` but with a count of 3 reads 共 3 题.
  const timesOf = (given: unknown) => [given, count].find(isNumber) ?? 1
  switch (type) {
    case 'test_attempted':
      return told(
        node ? `完成「${node}」练习` : `完成${subject}答题`,
        timesOf(facts.total) > 0 && `共 ${timesOf(facts.total)} 题`,
        isNumber(facts.correct) && `答对 ${facts.correct} 题`,
        isNumber(facts.correctRate) && `正确率 ${formatPercent(facts.correctRate)}`,
      )
    case 'task_completed':
      return told(node ? `完成计划任务「${node}」` : '完成当日计划任务', subject, '来自每日学习计划')
    case 'mastery_changed':
      return told(
        node ? `能力评估更新 · ${node}` : `${subject}能力评估更新`,
        `${timesOf(facts.times)} 次调整`,
        isNumber(facts.masteryDelta) && `最近 ${facts.masteryDelta > 0 ? '+' : ''}${facts.masteryDelta}`,
        isNumber(facts.newMasteryScore) && `当前掌握度 ${facts.newMasteryScore}`,
      )
    case 'plan_regenerated':
      return told(
        entryOf(PLAN_TITLES, facts.kind) ?? '学习计划已重新生成',
        node,
        date && `${date} 的计划`,
        isNumber(facts.taskCount) && `共 ${facts.taskCount} 个任务`,
      )
    case 'session_ended':
      return told(
        node ? `结束「${node}」AI 学习会话` : '结束 AI 学习会话',
        isNumber(facts.minutes) && `${facts.minutes} 分钟`,
        isNumber(facts.messageCount) && `对话 ${facts.messageCount} 条`,
      )
    case 'auth_changed':
      return told('账号安全变更', facts.reason === 'password_reset' ? '已通过短信验证码重置密码' : '账号信息发生变更')
    default:
      // Plain indexing would find inherited members for a type such as 'constructor'; through
      // `entryOf` that type comes out as its own title.
      return told(entryOf(ACTIVITY_TYPE_LABELS, type) ?? type, subject, node)
  }
}

export const formatFeedTime = relativeDayTime
