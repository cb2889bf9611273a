import { Bar } from '#kit/controls/Bar.tsx'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { classes } from '#kit/controls/classes.ts'
import { elapsedLabel, type Progress, phaseLabel, progressPercent } from './analysisRun.ts'
import styles from './PaperDetail.module.css'
import { Callout } from './pieces.tsx'

interface FallbackProps {
  text: string
  busy: boolean
  onDecide: (decision: 'per_page' | 'abort') => void
}

export function FallbackCard({ text, busy, onDecide }: FallbackProps) {
  const actions = (
    <>
      <Button tone="primary" disabled={busy} onClick={() => onDecide('per_page')}>
        {busy ? '处理中…' : '改用逐页识别'}
      </Button>
      <Button disabled={busy} onClick={() => onDecide('abort')}>
        放弃这次识别
      </Button>
    </>
  )
  return (
    <Callout title="整卷识别没有成功" actions={actions}>
      <p>{text}</p>
      <p>
        可以改用<b>逐页识别</b>：每页单独送模型，输出量小、不容易被截断。 代价是<b>更慢</b>（实测每页约 6
        分钟），而且同一份图会<b>再花一次识别费</b>； 跨页的阅读材料、跨页续写的答案也可能拿不到。
      </p>
    </Callout>
  )
}

export function ProgressCard({ progress }: { progress: Progress }) {
  const { phase, pagesDone, pagesTotal, elapsedMs, reExtract } = progress
  const isCounting = phase === 'extract'
  return (
    <Card aria-live="polite">
      <div className="row spread">
        <div className="row">
          <span className={classes('spinner', styles.spinner)} aria-hidden />
          <b>{phaseLabel(phase)}</b>
          {isCounting && pagesTotal > 0 && <span className="muted">{`${pagesDone} / ${pagesTotal} 页`}</span>}
        </div>
        <span className="small">已用 {elapsedLabel(elapsedMs)}</span>
      </div>
      <Bar
        label={phaseLabel(phase)}
        value={progressPercent(progress)}
        className={classes(styles.progress, !isCounting && styles.guessed)}
      />
      <p className="small">
        {reExtract && '会把全部照片重新送识别（会再花一次识别费），然后重新判分。 '}
        {/* While photos are read for the first time there is nothing to use again. */}
        {!reExtract && !isCounting && '复用已识别的结果，只重算判分与结论。 '}
        可以离开这一页，回来还能接着看进度 —— 任务在服务端跑，不会因为关掉页面白费。
      </p>
    </Card>
  )
}
