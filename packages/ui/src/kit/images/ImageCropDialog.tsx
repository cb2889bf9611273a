/*
 * Shows an image under an adjustable crop frame and hands the chosen part to the caller, who does
 * the cutting. The image's load event sets the first selection, dragging replaces it, and
 * confirming passes on the fractions derived from the latest one. While there is no selection,
 * confirming is disabled.
 */
import { type SyntheticEvent, useState } from 'react'
import { centerCrop, makeAspectCrop, type PercentCrop, ReactCrop } from 'react-image-crop'
import 'react-image-crop/dist/ReactCrop.css'
import { Button } from '../controls/Button.tsx'
import { Notice } from '../controls/Notice.tsx'
import { Dialog } from '../dialogs/Dialog.tsx'
import { type CropRect, isFullCropRect } from './cropImage.ts'
import styles from './ImageCropDialog.module.css'

interface ImageCropDialogProps {
  src: string
  title: string
  hint?: string
  /** Width by height of the frame; free when not given. */
  aspectRatio?: number
  /** The chosen part is being cut out: the buttons wait. */
  busy?: boolean
  error?: string | null
  onCancel: () => void
  /** Receives the chosen part in fractions of the image. */
  onConfirm: (rect: CropRect) => void
}

const WHOLE: PercentCrop = { unit: '%', x: 0, y: 0, width: 100, height: 100 }

const HANDLES = {
  cropArea: '裁剪框，用方向键移动',
  nwDragHandle: '左上角',
  nDragHandle: '上边',
  neDragHandle: '右上角',
  eDragHandle: '右边',
  seDragHandle: '右下角',
  sDragHandle: '下边',
  swDragHandle: '左下角',
  wDragHandle: '左边',
}

/** Lets the user frame the part of an image to keep. Shown for as long as it is rendered. */
export function ImageCropDialog(props: ImageCropDialogProps) {
  const { src, title, hint, aspectRatio, busy = false, error, onCancel, onConfirm } = props
  const [whole, setWhole] = useState(WHOLE)
  const [crop, setCrop] = useState<PercentCrop | null>(null)
  const [broken, setBroken] = useState(false)

  const begin = ({ currentTarget: image }: SyntheticEvent<HTMLImageElement>) => {
    // The size as displayed is enough: only its proportions count, because the selection is kept
    // in percent.
    const { width, height } = image
    // With a ratio, the start is the largest centred frame of that shape. An image shown at 400 by
    // 200 with ratio 1 gives width 50, height 100, x 25 and y 0, all in percent.
    const largest = aspectRatio
      ? centerCrop(makeAspectCrop({ unit: '%', width: 100, height: 100 }, aspectRatio, width, height), width, height)
      : WHOLE
    // A picture that loads after a failed one must clear the earlier failure, or its message would
    // stay and hide the caller's error.
    setBroken(false)
    setWhole(largest)
    setCrop(largest)
  }
  // Percent become fractions: x 25 and width 50 give x 0.25 and w 0.5.
  const rect = crop && { x: crop.x / 100, y: crop.y / 100, w: crop.width / 100, h: crop.height / 100 }
  // A picture that cannot be decoded takes precedence over the error passed in.
  const message = broken ? '图片无法解析，请换一张 JPG / PNG' : error

  return (
    <Dialog
      open
      firm
      title={title}
      note={hint}
      width={720}
      onClose={() => !busy && onCancel()}
      footer={
        <>
          {crop && !aspectRatio && !(rect && isFullCropRect(rect)) && (
            <Button tone="quiet" disabled={busy} onClick={() => setCrop(whole)}>
              选整张
            </Button>
          )}
          <Button disabled={busy} onClick={onCancel}>
            取消
          </Button>
          <Button tone="primary" busy={busy} disabled={!rect} onClick={() => rect && onConfirm(rect)}>
            {busy ? '裁剪中…' : '确定'}
          </Button>
        </>
      }
    >
      <div className={styles.stage}>
        <ReactCrop
          className={styles.frame}
          crop={crop ?? undefined}
          aspect={aspectRatio}
          minWidth={16}
          minHeight={16}
          keepSelection
          ruleOfThirds
          disabled={busy}
          ariaLabels={HANDLES}
          onChange={(_pixels, percent) => setCrop(percent)}
        >
          <img src={src} alt="" draggable={false} onLoad={begin} onError={() => setBroken(true)} />
        </ReactCrop>
      </div>
      {message && <Notice tone="bad">{message}</Notice>}
    </Dialog>
  )
}
