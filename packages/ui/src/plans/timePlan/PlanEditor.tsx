import { Sparkles } from 'lucide'
import { todayKey } from '#domain/dateKeys.ts'
import { Button } from '#kit/controls/Button.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { Notice } from '#kit/controls/Notice.tsx'
import { Tabs } from '#kit/controls/Tabs.tsx'
import { ActionNotice } from '#kit/data/useAction.tsx'
import { useUnsavedForm } from '#kit/unsaved/unsaved.ts'
import type { StudentProfile } from '#service/api/studentsApi.ts'
import {
  breakMinutesOf,
  buildTaskSchedule,
  MAX_BREAK_MINUTES,
  PLAN_TIER_LABELS,
  PLAN_TIERS,
  type PlanTier,
  planTierOfDate,
} from '../subjectPlan.ts'
import { MinutesField } from './MinutesField.tsx'
import { otherTier, subjectsOf } from './planForm.ts'
import styles from './SubjectPlanPanel.module.css'
import { TierBox } from './TierBox.tsx'
import { usePlanForm } from './usePlanForm.ts'

const BREAK_STEP = 5

interface PlanEditorProps {
  profile: StudentProfile
  onSaved?: () => void
  onClose?: () => void
}

export function PlanEditor({ profile, onSaved, onClose }: PlanEditorProps) {
  const plan = usePlanForm(profile, onSaved)
  const { form, change, tier, action, isDirty } = plan
  const busy = action.busy()
  const label = PLAN_TIER_LABELS[tier]
  const today = planTierOfDate(todayKey())
  const setBreak = (breakMinutes: number) => change({ ...form, breakMinutes: breakMinutesOf(breakMinutes) })
  const mayClose = useUnsavedForm({ dirty: isDirty, draft: form }, '还有未保存的改动,确定关闭吗?', {
    record: `time-plan.${profile._id}`,
    restore: change,
  })
  const close = async () => {
    if (await mayClose()) onClose?.()
  }

  return (
    <div className={styles.panel}>
      <Notice>拖动某一科只改这一科;改下面的「每天总时长」时,各科才按当前比例同比缩放。</Notice>
      {subjectsOf(form).length === 0 && <Notice tone="warn">当前没有启用任何科目,该档案不会生成学习计划。</Notice>}
      {plan.suggestedOver && (
        <Notice tone="ok">
          AI 建议已生效:{label}档已按能力树薄弱分布重排(能力树为空时平均分配、 总时长不变),可继续手动微调。
        </Notice>
      )}

      <div className="row spread">
        <Tabs
          label="配置档位"
          tabs={PLAN_TIERS.map((value) => ({ value, label: <TierLabel tier={value} isToday={value === today} /> }))}
          value={tier}
          onChange={plan.setTier}
        />
        <Button small disabled={busy} onClick={plan.copyTier}>
          把本档复制到{PLAN_TIER_LABELS[otherTier(tier)]}
        </Button>
      </div>
      <TierBox form={form} tier={tier} suggestedOver={plan.suggestedOver} busy={busy} onChange={change} />

      <div className="row spread">
        <div>
          <h3>每段完成后休息</h3>
          <p className="small">工作日与节假日通用</p>
        </div>
        <MinutesField
          label="每个计划完成后的休息时间(分钟)"
          what="休息时间"
          value={form.breakMinutes}
          max={MAX_BREAK_MINUTES}
          step={BREAK_STEP}
          busy={busy}
          onStep={(by) => setBreak(form.breakMinutes + by)}
          onType={setBreak}
        />
      </div>
      <Rhythm tierLabel={label} start={form.starts[tier]} breakMinutes={form.breakMinutes} />

      <ActionNotice of={action} />
      {isDirty && !action.notice && <p className={styles.unsaved}>有未保存的改动,离开前请先保存</p>}
      <p className="small">
        「AI 评估」按能力树薄弱分布重排**当前档**的科目时间(总时长不变),可再手动微调;
        「保存设置」同时写入两档,并自动重排当天计划。
      </p>

      <footer className="row spread">
        <span className="row">
          <Button icon={Sparkles} disabled={busy} onClick={plan.evaluate}>
            AI 评估
          </Button>
          <Button disabled={busy} onClick={plan.splitEvenly}>
            平均分配
          </Button>
        </span>
        <span className={`row ${styles.finish}`}>
          {onClose && (
            <Button disabled={busy} onClick={close}>
              关闭
            </Button>
          )}
          <Button tone="primary" busy={busy} onClick={plan.save}>
            {busy ? '处理中…' : '保存设置'}
          </Button>
        </span>
      </footer>
    </div>
  )
}

export function TierLabel({ tier, isToday }: { tier: PlanTier; isToday: boolean }) {
  return (
    <span className="row">
      {PLAN_TIER_LABELS[tier]}
      {isToday && <Chip tone="on">今天</Chip>}
    </span>
  )
}

/** Shows with two tasks what start and break amount to. */
function Rhythm({ tierLabel, start, breakMinutes }: { tierLabel: string; start: string; breakMinutes: number }) {
  const [first, second] = buildTaskSchedule([30, 30], start, breakMinutes)
  const opening = `以 30 分钟的任务为例(${tierLabel},从 ${start} 起):`
  return (
    <p className={styles.rhythm}>
      {breakMinutes > 0 ? (
        <>
          {opening}
          <b>{first.start}</b> 开始,<b>{first.end}</b> 结束后休息 {breakMinutes} 分钟,下一个任务 <b>{second.start}</b>{' '}
          开始。
        </>
      ) : (
        <>
          {opening}第一个 <b>{first.start}</b> 开始、<b>{first.end}</b> 结束后紧接下一个(当前休息时间为 0)。
        </>
      )}
    </p>
  )
}
