import { useRef } from 'react'
import { createPortal } from 'react-dom'
import { useLayer } from '#kit/dialogs/layers.ts'
import { useUnsaved } from '#kit/unsaved/unsaved.ts'
import { CameraFailurePanel } from './camera/CameraFailurePanel.tsx'
import './camera/cameraShoot.css'
import { GuideFrame, PaperOutline, placeAt } from './camera/PaperOverlay.tsx'
import { ShootBar, ShotStrip } from './camera/ShootBar.tsx'
import { StraighteningPreview } from './camera/StraighteningPreview.tsx'
import { noteText, tipText } from './camera/shootTexts.ts'
import { useCamera } from './camera/useCamera.ts'
import { useOutline } from './camera/useOutline.ts'
import { useShots } from './camera/useShots.ts'
import { useShutter } from './camera/useShutter.ts'
import { useStageLayout } from './camera/useStageLayout.ts'
import { unsentQuestion } from './uploadTexts.ts'

interface CameraShootProps {
  /** The most photos that this opening may hand over. */
  remaining: number
  /** The sheet's title. */
  hint?: string
  /** The pupil left without handing over photos. */
  onClose: () => void
  /** Gets the photos in the order they were taken or picked; the caller closes the sheet. */
  onShoot: (photos: File[]) => void
}

/** A full-screen sheet that photographs pages, finds the paper in the picture and pulls it straight. */
export function CameraShoot({ remaining, hint = '拍照', onClose, onShoot }: CameraShootProps) {
  const video = useRef<HTMLVideoElement>(null)
  const lock = useRef(false)
  const camera = useCamera(video)
  const isLive = camera.status === 'live'
  const layout = useStageLayout(video, isLive)
  const { outline, tracker } = useOutline(video, lock, { isLive, ...layout })
  const { shots, kept, add, remove } = useShots()
  const hasRoom = () => kept.current.length < remaining
  const shutter = useShutter({ video, lock, layout, tracker, hasRoom, onPhoto: add })
  useUnsaved({
    record: null,
    dirty: shots.length > 0,
    draft: shots.map(({ address }) => address),
    question: unsentQuestion(shots.length),
  })
  const { turns, picture, guide } = layout
  const { isFiring, flashes, preview } = shutter
  // A key pressed by mistake mustn't throw photos away.
  const sheet = useLayer<HTMLDivElement>(() => shots.length === 0 && !isFiring && onClose())

  const isFront = camera.isFront ?? false
  const hand = (photos: File[]) => onShoot(photos.slice(0, remaining))
  const note = isLive && noteText({ isFront, turns, outline, hasGuide: !!guide })

  return createPortal(
    // biome-ignore lint/a11y/useKeyWithClickEvents: nothing happens on a click but that it stays in the sheet
    <div
      ref={sheet}
      className="cam-shoot"
      role="dialog"
      aria-modal
      aria-label="拍照"
      tabIndex={-1}
      onClick={(event) => event.stopPropagation()}
    >
      <div ref={layout.stage} className="cam-shoot-stage">
        <video
          ref={video}
          playsInline
          muted
          style={{
            width: turns % 2 ? layout.stageSize.h : undefined,
            height: turns % 2 ? layout.stageSize.w : undefined,
            transform: `translate(-50%, -50%) scaleX(${isFront ? -1 : 1}) rotate(${turns * 90}deg)`,
            visibility: (preview && !preview.isLeaving) || !isLive ? 'hidden' : undefined,
          }}
        />
        {isLive && picture && (outline || preview) && (
          // Mirrored like the picture, so that the outline lies on the paper.
          <div className="cam-shoot-picture" style={{ ...placeAt(picture), scale: isFront ? '-1 1' : undefined }}>
            {preview ? (
              <StraighteningPreview scene={preview} onEnd={shutter.onPreviewEnd} />
            ) : (
              outline && <PaperOutline outline={outline} />
            )}
          </div>
        )}
        {isLive && guide && !outline && !preview && <GuideFrame frame={guide} />}
        {camera.status === 'starting' && <p className="cam-shoot-starting">正在打开摄像头…</p>}
        {camera.failure && <CameraFailurePanel failure={camera.failure} onRetry={camera.retry} onPick={hand} />}
        {flashes > 0 && <div key={flashes} className="cam-shoot-flash" />}

        <header ref={layout.bar} className="cam-shoot-top">
          <button type="button" aria-label="关闭拍照" onClick={onClose}>
            ✕
          </button>
          <h2>{hint}</h2>
          <button
            type="button"
            title="画面方向不对？每点一次转 90°（存下来的照片会跟着转）"
            aria-label="旋转画面 90 度"
            onClick={layout.rotate}
          >
            ⟳
          </button>
          <button
            type="button"
            title="切换前后摄像头"
            onClick={() => {
              layout.resetRotation()
              camera.switchFacing()
            }}
          >
            切换
          </button>
        </header>
      </div>

      <footer className="cam-shoot-bottom">
        <p className="cam-shoot-note">{note}</p>
        <ShotStrip shots={shots} onRemove={remove} />
        <p className="cam-shoot-tip" data-warp={preview ? '1' : undefined} aria-live="polite">
          {tipText({ isWarping: !!preview, isFiring, taken: shots.length, remaining, outline })}
        </p>
        <ShootBar
          taken={shots.length}
          canFire={isLive && !isFiring && shots.length < remaining}
          isFiring={isFiring}
          onCancel={onClose}
          onFire={shutter.press}
          onDone={() => hand(shots.map(({ file }) => file))}
        />
      </footer>
    </div>,
    document.body,
  )
}
