import { Button } from '#kit/controls/Button.tsx'
import { firstClick } from '#kit/controls/firstClick.ts'
import { PageHead } from '#kit/controls/PageHead.tsx'
import { useBackNavigation } from '#kit/useBackNavigation.ts'

export function FeedbackHead() {
  const goBack = useBackNavigation('/session')
  return (
    <PageHead title="答题反馈">
      <Button small tone="quiet" onClick={firstClick(goBack)}>
        关闭 ✕
      </Button>
    </PageHead>
  )
}
