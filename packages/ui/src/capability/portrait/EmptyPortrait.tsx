import { useNavigate } from 'react-router'
import { Button } from '#kit/controls/Button.tsx'
import { firstClick } from '#kit/controls/firstClick.ts'
import { PupilAvatar, usePupilName } from './CoreCard.tsx'

/** For a pupil who has only just begun: what will be here, and the first step. */
export function EmptyPortrait({ dimensionCount }: { dimensionCount: number }) {
  const navigate = useNavigate()
  return (
    <section className="pt-empty">
      <PupilAvatar />
      <div>
        <b>{usePupilName()}</b>
        <div role="status">
          <p>你的画像还没开始成形</p>
          <small>做完一次练习、或上传一份手写作业，这里就会按 {dimensionCount} 个能力维度一格一格填上颜色。</small>
        </div>
      </div>
      <Button tone="primary" onClick={firstClick(() => navigate('/training'))}>
        去练一次
      </Button>
    </section>
  )
}
