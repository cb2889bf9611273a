/*
 * Shows the card that accompanies placing, with a button to give up and one to settle. It moves
 * nothing itself and only calls its parent's callbacks; the portal puts it into document.body,
 * outside the markup around the pet's button.
 */
import { createPortal } from 'react-dom'
import { Button } from '#kit/controls/Button.tsx'
import { useLayer } from '#kit/dialogs/layers.ts'

interface PlacementHintProps {
  petName: string
  onCancel: () => void
  onCommit: () => void
}

export function PlacementHint({ petName, onCancel, onCommit }: PlacementHintProps) {
  const layer = useLayer<HTMLDivElement>()
  return createPortal(
    <div className="pet-place">
      <div ref={layer} className="pet-place-card" role="dialog" aria-label="调整宠物位置" tabIndex={-1}>
        <div>
          <b>把{petName}放到你想待的地方</b>
          <p className="small">移动就跟着走 · 点一下放下</p>
        </div>
        <Button small onClick={onCancel}>
          取消
        </Button>
        <Button small tone="primary" onClick={onCommit}>
          就这儿
        </Button>
      </div>
    </div>,
    document.body,
  )
}
