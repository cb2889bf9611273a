import { Plus } from 'lucide'
import { type ReactNode, useRef } from 'react'
import { Chip, ChipButton } from '#kit/controls/Chip.tsx'
import { Input } from '#kit/controls/Field.tsx'
import { Icon } from '#kit/controls/Icon.tsx'
import { clampSubjectMinutes, PLAN_TIER_LABELS, type PlanTier, TOTAL_MINUTES_STEP } from '../subjectPlan.ts'
import { MinutesField } from './MinutesField.tsx'
import { largestTotalOf, type PlanForm, subjectsOf, totalOf, withMinutes, withSubject, withTotal } from './planForm.ts'
import styles from './SubjectPlanPanel.module.css'
import { SubjectRow } from './SubjectRow.tsx'

interface TierBoxProps {
  form: PlanForm
  tier: PlanTier
  suggestedOver: Record<string, number> | null
  busy: boolean
  onChange: (form: PlanForm) => void
}

/** What is set for weekdays and holidays apart. */
export function TierBox({ form, tier, suggestedOver, busy, onChange }: TierBoxProps) {
  const label = PLAN_TIER_LABELS[tier]
  const minutes = form.minutes[tier]
  const subjects = subjectsOf(form)
  const others = subjectsOf(form, false)
  const total = totalOf(form, tier)
  // Typed digit by digit a total passes through small ones, in which the ratio of the subjects would get lost.
  const ratio = useRef<Record<string, number> | null>(null)

  return (
    <div className={styles.tier}>
      <p className="row">
        <Chip tone="on">{label}档</Chip>
        <span className="small">以下配置只作用于{label}</span>
      </p>

      <Section title="要学的科目" hint={`${subjects.length} / ${Object.keys(form.enabled).length} 门启用`}>
        {subjects.length === 0 ? (
          <p className="muted">还没有启用任何科目,可从下方「未启用的科目」中点选加入</p>
        ) : (
          <ul className={styles.subjects}>
            {subjects.map((subject, index) => {
              const before = suggestedOver?.[subject] ?? 0
              return (
                <SubjectRow
                  key={subject}
                  subject={subject}
                  index={index}
                  tierLabel={label}
                  minutes={minutes[subject] ?? 0}
                  before={suggestedOver && before !== minutes[subject] ? before : null}
                  busy={busy}
                  onChange={(value) => onChange(withMinutes(form, tier, { [subject]: clampSubjectMinutes(value) }))}
                  onDisable={() => onChange(withSubject(form, subject, false))}
                />
              )
            })}
          </ul>
        )}
        <p className="small">实际排课时,今天没有考点的科目会把时间让给其他科;单科超过 45 分钟会拆成多段。</p>
      </Section>

      {others.length > 0 && (
        <Section title="未启用的科目" hint="点按加入学习计划">
          <div className="row">
            {others.map((subject) => (
              <ChipButton
                key={subject}
                on={false}
                aria-label={`启用${subject}`}
                disabled={busy}
                onClick={() => onChange(withSubject(form, subject, true))}
              >
                <Icon of={Plus} size={13} />
                {subject}
              </ChipButton>
            ))}
          </div>
        </Section>
      )}

      <Section title={`每天总时长（${label}）`} hint="各科之和">
        <MinutesField
          label={`${label}每天总时长(分钟)`}
          what={`${label}总时长`}
          value={total}
          max={largestTotalOf(form)}
          step={TOTAL_MINUTES_STEP}
          busy={busy}
          onStep={(by) => onChange(withTotal(form, tier, total + by, minutes))}
          onType={(value) => onChange(withTotal(form, tier, value, ratio.current ?? minutes))}
          onFocusChange={(focused) => {
            ratio.current = focused ? minutes : null
          }}
        />
        <p className="small">等于上方各科之和;改动这里时,各科按当前比例同比缩放。</p>
      </Section>

      <Section title={`开始学习时间（${label}）`} hint="计划里的任务从该时刻依次排布">
        <Input
          type="time"
          required
          className={styles.start}
          aria-label={`${label}的开始学习时间`}
          disabled={busy}
          value={form.starts[tier]}
          onChange={({ target: { value } }) => {
            if (value) onChange({ ...form, starts: { ...form.starts, [tier]: value } })
          }}
        />
      </Section>
    </div>
  )
}

function Section({ title, hint, children }: { title: string; hint: string; children: ReactNode }) {
  return (
    <section className={styles.section}>
      <header className="row">
        <h3>{title}</h3>
        <span className="small">{hint}</span>
      </header>
      {children}
    </section>
  )
}
