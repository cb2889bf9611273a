import type { ReactNode } from 'react'
import { inPlainWords } from '#kit/data/errorText.ts'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { ConfirmModal } from '#kit/dialogs/ConfirmModal.tsx'
import { formatDuration, formatPercent, roundTo6 } from '#kit/format.ts'
import { behaviorApi, type DailyStudySummary } from '#service/api/behaviorApi.ts'
import styles from './PlansPage.module.css'

interface ResultsDialogProps {
  studentId: string
  date: string
  subject: string
  onClose: () => void
}

export function ResultsDialog({ studentId, date, subject, onClose }: ResultsDialogProps) {
  const summary = useAsyncData(() => behaviorApi.dailySummary(studentId, date, subject), [studentId, date, subject])
  return (
    <ConfirmModal
      open
      title={`今日${subject}学习成果(${date})`}
      confirmText="关闭"
      cancelText="关闭"
      onConfirm={onClose}
      onCancel={onClose}
    >
      {summary.initialLoading ? (
        <p>加载中...</p>
      ) : summary.error ? (
        <p className={styles.poor}>加载失败: {inPlainWords(summary.error)}</p>
      ) : (
        <Results summary={summary.data} />
      )}
    </ConfirmModal>
  )
}

/** A change with its sign; binary fractions lose their noise. */
const signed = (value: number): string => `${value >= 0 ? '+' : ''}${roundTo6(value)}`

function Results({ summary }: { summary: DailyStudySummary }) {
  const { avgDimensionDelta, distractionPenaltyCount, focusRewardBonus } = summary
  const subjectSeconds = summary.subjectSeconds ?? []
  return (
    <div className={styles.results}>
      <Box title="今日答题">
        <p>
          共 {summary.questionCount} 题 · 正确 <b className={styles.good}>{summary.correctCount}</b> / 错误{' '}
          <b className={styles.poor}>{summary.wrongCount}</b>
        </p>
        <p className="small">
          正确率 {formatPercent(summary.correctRate)} · 完美回答 {summary.perfectCount} 次 · 审题标注{' '}
          {summary.reviewCount} 条
        </p>
      </Box>
      <Box title="能力变化">
        <p>
          总得分 +{roundTo6(summary.scoreGain)} / 总扣分 -{roundTo6(summary.scoreLoss)}
        </p>
        <p className="small">
          掌握度净提升 {signed(summary.masteryDelta)} · 综合能力提升 {signed(summary.dimensionDelta)}
          {avgDimensionDelta !== null && `(每维度均值 ${signed(avgDimensionDelta)})`}
        </p>
      </Box>
      <Box title="学习时长">
        <p>真实学习 {formatDuration(summary.studySeconds)}</p>
        {subjectSeconds.length > 0 && (
          <p className="small">
            {subjectSeconds.map((entry) => `${entry.subject} ${formatDuration(entry.activeStudySeconds)}`).join(' · ')}
          </p>
        )}
      </Box>
      <Box title="专注情况">
        <p>
          <span className={distractionPenaltyCount > 0 ? styles.poor : styles.good}>
            失焦扣分 {distractionPenaltyCount} 次
          </span>{' '}
          · <span className={focusRewardBonus > 0 ? styles.good : 'muted'}>专注力奖励 +{focusRewardBonus}</span>
        </p>
      </Box>
    </div>
  )
}

function Box({ title, children }: { title: string; children: ReactNode }) {
  return (
    <section>
      <h3>{title}</h3>
      {children}
    </section>
  )
}
