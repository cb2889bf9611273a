import { useAction } from '#kit/data/useAction.tsx'
import { type CropRect, isFullCropRect } from '#kit/images/cropImage.ts'
import { ImageCropDialog } from '#kit/images/ImageCropDialog.tsx'

interface CropStepProps {
  src: string
  title: string
  hint: string
  /** Makes the cut; not called when the whole picture was kept. */
  crop: (rect: CropRect) => Promise<unknown>
  /** Gets the text that the dialog shows, which stays open. */
  onFailed: (text: string) => void
  onClose: () => void
}

/** The crop dialog together with the cut that it asks for. */
export function CropStep({ crop, onFailed, onClose, ...dialog }: CropStepProps) {
  const action = useAction()
  const failed = (reason: string) => {
    onFailed(reason)
    return reason
  }
  const confirm = (rect: CropRect) => {
    if (isFullCropRect(rect)) onClose()
    else action.run(() => crop(rect), { fallback: '裁剪失败，请重试', failed, onDone: onClose })
  }
  return (
    <ImageCropDialog
      {...dialog}
      busy={action.busy()}
      error={action.notice?.text}
      onCancel={() => action.busy() || onClose()}
      onConfirm={confirm}
    />
  )
}
