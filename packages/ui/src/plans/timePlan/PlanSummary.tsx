import type { CSSProperties } from 'react'
import type { StudentProfile } from '#service/api/studentsApi.ts'
import { scheduleSettingsFor } from '../scheduleView.ts'
import { PLAN_TIER_LABELS, PLAN_TIERS, planTotalMinutes } from '../subjectPlan.ts'
import { subjectToneVar } from '../subjectTone.ts'
import { TierLabel } from './PlanEditor.tsx'
import { planFormOf, subjectsOf } from './planForm.ts'
import styles from './SubjectPlanPanel.module.css'

const toneOf = (subject: string, index: number) => ({ '--tone': subjectToneVar(subject, index) }) as CSSProperties

/** How the parent has set the day up, for the pupil to see. */
export function PlanSummary({ profile }: { profile: StudentProfile }) {
  const { tier, start, breakMin } = scheduleSettingsFor(profile)
  const label = PLAN_TIER_LABELS[tier]
  const form = planFormOf(profile)
  const minutes = form.minutes[tier]
  const subjects = subjectsOf(form)
  const others = subjectsOf(form, false)
  return (
    <div className={styles.panel}>
      <p className="small">未启用的科目不列入学习计划;每天各科学多久、从几点开始,由家长设置。</p>
      {subjects.length === 0 ? (
        <p>家长还没有为你启用任何科目。</p>
      ) : (
        <>
          <div className={styles.shares} role="img" aria-label={`各科目每天时长分配(${label})`}>
            {subjects.map(
              (subject, index) =>
                minutes[subject] > 0 && (
                  <i key={subject} style={{ ...toneOf(subject, index), flexGrow: minutes[subject] }} />
                ),
            )}
          </div>
          <ul className={styles.legend}>
            {subjects.map((subject, index) => (
              <li key={subject} style={toneOf(subject, index)}>
                {subject} <span className="muted">{minutes[subject]} 分钟</span>
              </li>
            ))}
          </ul>
        </>
      )}
      {others.length > 0 && <p className="small">未启用:{others.join(' · ')}</p>}
      <div className="grid">
        {PLAN_TIERS.map((each) => (
          <div key={each} className={styles.total}>
            <TierLabel tier={each} isToday={each === tier} />
            <b>{planTotalMinutes(profile, each)} 分钟</b>
          </div>
        ))}
      </div>
      <p>
        今天({label})的计划从 <b>{start}</b> 开始排, 每完成一个任务休息{' '}
        <b>{breakMin > 0 ? `${breakMin} 分钟` : '不休息'}</b>。
      </p>
    </div>
  )
}
