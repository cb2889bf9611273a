import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { EmptyState, LoadErrorState, LoadingState } from '#kit/data/StateBoxes.tsx'

export function States() {
  return (
    <div className="grid">
      <Card>
        <LoadingState label="加载商品..." />
      </Card>
      <Card>
        <EmptyState
          title="还没有错题"
          description="答错的题会自动收进来，方便之后再练。"
          action={<Button tone="soft">去练习</Button>}
        />
      </Card>
      <Card>
        <LoadErrorState message="服务暂时无法处理（500）" onRetry={() => {}} />
      </Card>
    </div>
  )
}
