import { useState } from 'react'
import { Card } from '#kit/controls/Card.tsx'
import { useAction } from '#kit/data/useAction.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { useConfirm } from '#kit/dialogs/useConfirm.tsx'
import { usePersistentState } from '#kit/forms/persistentState.ts'
import { leavingQuestion, useUnsavedForm } from '#kit/unsaved/unsaved.ts'
import {
  currencyAdminApi,
  type RewardRule,
  type RewardRulesOverview,
  type RewardSlotRow,
} from '#service/api/currencyAdminApi.ts'
import { NoticeLine } from '../../shared/ConsoleFrame.tsx'
import { isSentOtherwise, saveEdits, sendable } from '../../shared/withEdits.ts'
import styles from '../currency.module.css'
import { Reloaded } from '../pieces.tsx'
import { RewardSlot } from './RewardSlot.tsx'
import { checkRewardRule, describeRewardRule, savedText, saveQuestion, withRuleEdits } from './rewardRules.ts'

/** A rule as it was read, and what was made of it here. */
interface EditedRule {
  base: RewardRule
  draft: RewardRule
}

const isChanged = ({ base, draft }: EditedRule) => JSON.stringify(base) !== JSON.stringify(draft)

const GROUPS = ['answer', 'training', 'daily', 'badge']

export function RewardRulesTab() {
  const rewards = useAsyncData(() => currencyAdminApi.rewards(), [])
  const action = useAction()
  const [confirm, confirmation] = useConfirm()
  const [open, setOpen] = usePersistentState<Partial<Record<string, boolean>>>('admin.currency.rewards.open', {})
  const [pending, setPending] = useState<Partial<Record<string, EditedRule>>>({})
  const dirty = Object.values(pending).some((rule) => rule && (isChanged(rule) || isSentOtherwise(rule)))
  useUnsavedForm({ dirty, draft: pending }, leavingQuestion('奖励规则'))
  const setRule = (key: string, rule?: EditedRule) => setPending((before) => ({ ...before, [key]: rule }))
  const afterWrite = (key: string) => () => {
    setRule(key, undefined)
    rewards.reload()
  }

  const save = async (row: RewardSlotRow, edited: EditedRule, overview: RewardRulesOverview) => {
    const rule = edited.draft
    const problem = checkRewardRule(rule, row)
    if (problem) return action.tell(`未保存「${row.label}」：${problem}`, 'bad')
    if (!(await confirm(saveQuestion(row, rule, overview)))) return
    const stored = async () => (await currencyAdminApi.rewards()).rows.find(({ key }) => key === row.key)?.effective
    const send = async (wanted: RewardRule) => {
      const answer = await currencyAdminApi.setRewards({ [row.key]: sendable(checkRewardRule(wanted, row) ?? wanted) })
      return savedText(row.label, wanted, answer?.warnings)
    }
    action.run(() => saveEdits(edited, stored, send, withRuleEdits), {
      done: (text) => text,
      failed: '保存失败：',
      onDone: afterWrite(row.key),
      onLost: rewards.refresh,
    })
  }
  const restore = async ({ key, label, defaultRule }: RewardSlotRow) => {
    if (!(await confirm(`把「${label}」恢复为出厂值（${describeRewardRule(defaultRule)}）？`))) return
    action.run(() => currencyAdminApi.setRewards({ [key]: null }), {
      done: `已恢复默认「${label}」`,
      failed: '恢复失败：',
      onDone: afterWrite(key),
      onLost: rewards.refresh,
    })
  }

  const slotOf = (row: RewardSlotRow, overview: RewardRulesOverview) => {
    const edited = pending[row.key] ?? { base: row.effective, draft: row.effective }
    return (
      <RewardSlot
        key={row.key}
        row={row}
        pending={pending[row.key]?.draft}
        busy={action.busy()}
        onChange={(draft) => setRule(row.key, { ...edited, draft })}
        onSave={() => save(row, edited, overview)}
        onRestore={() => restore(row)}
      />
    )
  }
  const groupCard = (group: string, overview: RewardRulesOverview) => {
    const rows = (overview.rows ?? []).filter((row) => row.group === group)
    if (rows.length === 0) return null
    const isOpen = open?.[group] ?? group === 'answer'
    const changed = rows.filter((row) => row.changed).length
    return (
      <Card key={group}>
        <button
          type="button"
          className={styles.fold}
          aria-expanded={isOpen}
          onClick={() => setOpen({ ...open, [group]: !isOpen })}
        >
          {isOpen ? '▾' : '▸'} {overview.groups?.[group] ?? group}
          <span className="small">{`（${rows.length} 项，已改 ${changed}）`}</span>
        </button>
        {isOpen && <ul className={styles.lines}>{rows.map((row) => slotOf(row, overview))}</ul>}
      </Card>
    )
  }

  return (
    <>
      {confirmation}
      <NoticeLine of={action} />
      <Reloaded of={rewards} label="加载奖励规则...">
        {(overview) => (
          <>
            <HeadCard overview={overview} />
            {GROUPS.map((group) => groupCard(group, overview))}
            {overview.unknown?.length > 0 && (
              <Card title={`未知点位（${overview.unknown.length}）`}>
                <p className="small">
                  这些 key 在库里存在、但代码注册表里没有 —— 大概率是改过点位 id 的遗留。它们<b>不参与发钱</b>
                  ，保留只为「误删后还能恢复」；清不清都不影响金额。
                </p>
                <div className="row">
                  {overview.unknown.map((key) => (
                    <code key={key}>{key}</code>
                  ))}
                </div>
              </Card>
            )}
          </>
        )}
      </Reloaded>
    </>
  )
}

function HeadCard({ overview }: { overview: RewardRulesOverview }) {
  const { totalCount, changedCount, sample, sampleTotal, dailyEarnCap, capUsage, capWarning } = overview
  return (
    <Card
      title={`奖励规则（${totalCount} 个可配点位，已改 ${changedCount}）`}
      note="结构由代码决定（点位/分组/规则型别不可改），这里只改「发多少」；保存即生效，不追溯已发流水。"
    >
      <div className={styles.sample} data-warning={capWarning}>
        <h3>撞顶试算</h3>
        <p>
          {`大档首通 ${sample.answerTier5}＋首完美(d=10) ${sample.firstPerfectD10}＋升级考 ${sample.promotionExam}＋首练 ${sample.dailyFirstPractice} ＝ `}
          <b>{sampleTotal} 颗</b>，占日上限 {dailyEarnCap} 的 <b>{capUsage}%</b>
          {capWarning === 'danger' && '（🔴 会撞顶）'}
          {capWarning === 'warn' && '（⚠️ 接近上限）'}
        </p>
      </div>
    </Card>
  )
}
