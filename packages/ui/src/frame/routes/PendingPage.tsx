import { EmptyState } from '#kit/data/StateBoxes.tsx'

export function PendingPage() {
  return (
    <div className="page">
      <EmptyState title="这个页面还在建设中" description="建好后会在这里打开。" />
    </div>
  )
}
