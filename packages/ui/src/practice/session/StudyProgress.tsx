import { useNavigate } from 'react-router'
import { allowNextSceneExit } from '#kit/attention/sceneExit.ts'
import { Bar } from '#kit/controls/Bar.tsx'
import { Button } from '#kit/controls/Button.tsx'
import { firstClick } from '#kit/controls/firstClick.ts'
import { Notice } from '#kit/controls/Notice.tsx'
import styles from './StudyProgress.module.css'
import { isPlanMet, type StudyTime, studyProgressText, studyShare } from './studyTime.ts'

/** How far today's plan for the subject is done. */
export function StudyTimeStrip({ time }: { time: StudyTime }) {
  return (
    <div className={styles.strip}>
      <span>📘 学习会话 · {time.subject}</span>
      <Bar label="今日学习进度" value={studyShare(time)} tone={isPlanMet(time) ? 'ok' : 'primary'} />
      <span>{studyProgressText(time)}</span>
    </div>
  )
}

export function PlanMetBanner({ time }: { time: StudyTime }) {
  const navigate = useNavigate()
  const { subject, studiedSeconds, plannedMinutes } = time
  return (
    <Notice tone="ok" className={styles.met}>
      <div>
        <b>
          🎉 已完成今日「{subject}」学习计划({Math.round(studiedSeconds / 60)}min ≥ 计划 {plannedMinutes}min)!
        </b>
        <p>建议切换学科继续学习,保持多学科均衡。</p>
      </div>
      <Button
        small
        onClick={firstClick(() => {
          allowNextSceneExit()
          navigate('/plans')
        })}
      >
        切换学科 →
      </Button>
    </Notice>
  )
}
