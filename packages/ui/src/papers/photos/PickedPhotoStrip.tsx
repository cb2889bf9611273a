/*
 * Renders the photos of one upload as tiles that can be enlarged, turned, cropped, reset and
 * removed. The photos belong to the parent: edits leave through callbacks and come back as a new
 * `picked`, while the component itself keeps only which photo is enlarged and which is being
 * cropped. A crop takes two steps: the pending turn is drawn into a new image, then the chosen
 * rectangle is cut from that image and handed up as the photo's new content.
 */
import { useState } from 'react'
import { EXAM_PHOTO_MIN_SHORT_EDGE } from '#domain/examPapers.ts'
import { Button } from '#kit/controls/Button.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { classes } from '#kit/controls/classes.ts'
import { firstClick } from '#kit/controls/firstClick.ts'
import { useAction } from '#kit/data/useAction.tsx'
import { type CropRect, cropImageDataUrl } from '#kit/images/cropImage.ts'
import { PhotoLightbox } from '../PhotoLightbox.tsx'
import type { TurnDirection } from '../pageImages.ts'
import { CropStep } from './CropStep.tsx'
import type { PageVerdict } from './pageVerdicts.ts'
import styles from './photos.module.css'
import { type PickedPhoto, stepOf, turnedDataUrl } from './pickedPhotos.ts'
import { TurnButtons } from './TurnButtons.tsx'

interface PickedPhotoStripProps {
  picked: readonly PickedPhoto[]
  busy: boolean
  labelOf: (index: number) => string
  onRotate: (id: string, direction: TurnDirection) => void
  onReset: (id: string) => void
  onRemove: (id: string) => void
  onPatch: (id: string, changes: Partial<PickedPhoto>) => void
  onWarn: (message: string) => void
  verdictOf: (index: number) => PageVerdict | undefined
}

interface Cropping {
  /**
   * The photo as it was when cropping began; `cut` takes its id and compression step from here,
   * not from the current `picked`.
   */
  photo: PickedPhoto
  caption: string
  /** The photo, turned as its thumbnail is. */
  src: string
}

export function PickedPhotoStrip(props: PickedPhotoStripProps) {
  const { picked, busy, labelOf, onRotate, onReset, onRemove, onPatch, onWarn, verdictOf } = props
  // A position in `picked`, not an id; null keeps the lightbox closed.
  const [zoomed, setZoomed] = useState<number | null>(null)
  const [cropping, setCropping] = useState<Cropping | null>(null)
  // One action serves the whole strip, so while one photo is being turned, no tile offers its crop
  // button.
  const turning = useAction()

  // The dialog opens only once the turn has succeeded, because the rectangle has to be drawn on
  // the very picture that `cut` works on. A failure warns and opens nothing.
  const beginCrop = (photo: PickedPhoto, caption: string) =>
    turning.run(() => turnedDataUrl(photo), {
      onDone: (src) => setCropping({ photo, caption, src }),
      onFailed: () => onWarn('这张图转正失败，暂时裁不了 —— 可以点「复位」后重试'),
    })

  const cut = async ({ photo, src }: Cropping, rect: CropRect) => {
    const part = await cropImageDataUrl(src, rect, stepOf(photo))
    const side = Math.min(part.width, part.height)
    // Checked before `onPatch`, so a crop that is too narrow leaves the photo untouched. With a
    // minimum of 720, a part of 1600 × 700 is refused for its 700.
    if (side < EXAM_PHOTO_MIN_SHORT_EDGE) {
      throw new Error(`裁完最短边只有 ${side} 像素（识别要 ≥ ${EXAM_PHOTO_MIN_SHORT_EDGE}），别再往里裁了`)
    }
    // The turn is already in the pixels of `src`; keeping a rotation of 90 here would turn the
    // photo a second time at the upload.
    onPatch(photo.id, { ...part, rotation: 0 })
  }

  return (
    <>
      <ol className={styles.strip}>
        {picked.map((photo, index) => {
          const { id, rotation, dataUrl } = photo
          const caption = labelOf(index)
          const verdict = verdictOf(index)
          // Falsy without a verdict or with a good one, which hides badge and hint alike.
          // Otherwise it names both the chip's tone and the tile's style class.
          const tone = verdict && !verdict.ok && (verdict.canForce ? 'warn' : 'bad')
          return (
            <li key={id} className={classes(styles.tile, tone && styles[tone])}>
              <span className={styles.caption}>
                {caption}
                {rotation !== 0 && ` · 已转 ${rotation}°`}
              </span>
              <button type="button" className={styles.thumb} title="点击放大查看" onClick={() => setZoomed(index)}>
                <img
                  src={dataUrl}
                  alt={caption}
                  className={classes(rotation % 180 > 0 && styles.sideways)}
                  style={{ rotate: `${rotation}deg` }}
                />
                <span className={styles.enlarge}>放大</span>
                {tone && (
                  <Chip tone={tone} className={styles.badge}>
                    {tone === 'warn' ? '能勉强用' : '要换掉'}
                  </Chip>
                )}
              </button>
              {tone && <p className={styles.verdict}>{verdict.hint}</p>}
              <div className={styles.tools}>
                <TurnButtons disabled={busy} onTurn={(direction) => onRotate(id, direction)} />
                <Button
                  small
                  title="裁掉多余的桌面、手指、白边（不影响识别口径，只是把画面收紧）"
                  disabled={busy || turning.busy()}
                  onClick={() => beginCrop(photo, caption)}
                >
                  裁剪
                </Button>
                <Button small disabled={busy || rotation === 0} onClick={() => onReset(id)}>
                  复位
                </Button>
                <Button small disabled={busy} onClick={firstClick(() => onRemove(id))}>
                  移除
                </Button>
              </div>
            </li>
          )
        })}
      </ol>
      <PhotoLightbox
        open={zoomed !== null}
        items={picked.map(({ id, dataUrl, rotation }, index) => ({
          key: id,
          dataUrl,
          rotation,
          label: labelOf(index),
        }))}
        index={zoomed}
        onIndexChange={setZoomed}
        onClose={() => setZoomed(null)}
      />
      {cropping && (
        <CropStep
          src={cropping.src}
          title={`裁剪${cropping.caption}`}
          hint="拖四个角或四条边，把桌面、手指、多余的白边裁掉 —— 只留卷面"
          crop={(rect) => cut(cropping, rect)}
          onFailed={onWarn}
          onClose={() => setCropping(null)}
        />
      )}
    </>
  )
}
