import { entryOf } from '#domain/lookup.ts'
import { Button } from '#kit/controls/Button.tsx'
import { Modal } from '#kit/dialogs/Modal.tsx'
import { DIMENSION_INFO } from './dimensionInfo.ts'

/** Tells what one capability is. */
export function DimensionInfoModal({ name, onClose }: { name: string; onClose: () => void }) {
  const info = entryOf(DIMENSION_INFO, name)
  if (!info) return null
  return (
    <Modal label={`${name}能力解释`} width={400} onMask={onClose} onEscape={onClose} level={1}>
      <h2>{name}</h2>
      <div className="modal-body">
        <p>{info.definition}</p>
        <p className="small">评估来源：{info.assessedVia}</p>
      </div>
      <Button tone="primary" onClick={onClose}>
        我知道了
      </Button>
    </Modal>
  )
}
