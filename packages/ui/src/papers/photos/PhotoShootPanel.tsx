/*
 * Lets the user add photos with the camera, from the album or, in the large variant, by dropping
 * files. All the ways end in `onPick`, which gets plain arrays of files; the panel itself keeps no
 * photos. What may be added and which texts appear comes from `shootPanelState`, worked out from
 * the counts that the parent passes in. Both variants share the same buttons and camera and differ
 * only in what surrounds them.
 */
import { Camera, Images, ScanLine } from 'lucide'
import { type DragEvent, useRef, useState } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { classes } from '#kit/controls/classes.ts'
import { Icon } from '#kit/controls/Icon.tsx'
import { CameraShoot } from '../CameraShoot.tsx'
import { DROP_ZONE_HINT, PHOTO_TIPS_SHORT } from '../uploadTexts.ts'
import { AdviceList, FoldedList } from './FoldedList.tsx'
import styles from './photos.module.css'
import { type ShootCounts, shootPanelState } from './shootPanelState.ts'

interface PhotoShootPanelProps extends ShootCounts {
  disabled: boolean
  /** Photos picked before are still being made ready. */
  preparing?: boolean
  /** `hero` is a large zone that also takes dropped files. */
  variant?: 'hero' | 'inline'
  onPick: (files: File[]) => void
}

/** The ways to photos: the camera and the album. */
export function PhotoShootPanel(props: PhotoShootPanelProps) {
  const { disabled, preparing, variant = 'inline', onPick, ...counts } = props
  const { canAdd, shootLabel, caption, tips, nextStep } = shootPanelState(counts)
  // Stops every way in, either because the parent disabled the panel or because no more photos may
  // be added.
  const blocked = disabled || !canAdd
  const [shooting, setShooting] = useState(false)
  const [dragging, setDragging] = useState(false)
  // The file input is hidden, and the album button opens it by a click through this ref.
  const chooser = useRef<HTMLInputElement>(null)

  const buttons = (
    <>
      <Button
        tone="primary"
        icon={Camera}
        title="用相机拍一页，拍完回来接着拍下一页"
        disabled={blocked}
        onClick={() => setShooting(true)}
      >
        {shootLabel}
      </Button>
      <Button
        icon={Images}
        className={styles.album}
        busy={preparing}
        disabled={blocked}
        onClick={() => chooser.current?.click()}
      >
        从相册选多张
      </Button>
      <input
        ref={chooser}
        type="file"
        accept="image/png,image/jpeg"
        multiple
        hidden
        disabled={blocked}
        onChange={({ target }) => {
          // Copied into an array before the reset below, which empties the input's own list.
          const files = [...(target.files ?? [])]
          // Without the reset, choosing the same file again would be no change for the browser,
          // and `onPick` wouldn't be called.
          target.value = ''
          if (files.length > 0) onPick(files)
        }}
      />
    </>
  )
  // Mounted only while shooting. The camera is told of room for at least one photo, even if
  // `roomLeft` falls to 0 while it is open.
  const camera = shooting && (
    <CameraShoot
      remaining={Math.max(1, counts.roomLeft)}
      hint={shootLabel}
      onClose={() => setShooting(false)}
      onShoot={(files) => {
        // The camera closes before the photos are handed on, so each visit to it delivers once.
        setShooting(false)
        onPick(files)
      }}
    />
  )

  // Returns before the drag handling, so the inline variant takes no dropped files.
  if (variant === 'inline') {
    return (
      <>
        <div className="row">
          {buttons}
          <span className="small">{caption}</span>
        </div>
        {tips.length > 0 ? (
          <AdviceList items={tips} />
        ) : (
          <p className="small">{canAdd ? PHOTO_TIPS_SHORT : nextStep}</p>
        )}
        {camera}
      </>
    )
  }

  // Also while blocked: the window would otherwise open the dropped file and lose the photos.
  const onDrag = (event: DragEvent) => {
    // Dragged text or links are left to the browser.
    if (!event.dataTransfer.types.includes('Files')) return
    event.preventDefault()
    // One handler serves three events: only `dragover` lights the zone up, so leaving and dropping
    // both turn it off.
    setDragging(!blocked && event.type === 'dragover')
    // While blocked, the pointer shows that nothing can be dropped, and a drop hands nothing on.
    // Otherwise the files go on as they are, without the chooser's `accept` filter, so `onPick`
    // must cope with other types.
    if (blocked) event.dataTransfer.dropEffect = 'none'
    else if (event.type === 'drop') onPick([...event.dataTransfer.files])
  }
  // The order matters: `disabled` wins over a full set, so a running recognition is named first.
  // With no room left, the next step is shown, or the caption if there is none.
  const [main, second] = disabled
    ? ['正在识别，请稍候', '识别完会自动打开这份手写题，不用再点一次']
    : canAdd
      ? [DROP_ZONE_HINT, PHOTO_TIPS_SHORT]
      : [shootLabel, nextStep ?? caption]

  return (
    <>
      {/* biome-ignore lint/a11y/noStaticElementInteractions: the keyboard has the album button */}
      <div
        className={classes(styles.zone, dragging && 'is-dragging', blocked && 'is-blocked')}
        onDragOver={onDrag}
        onDragLeave={onDrag}
        onDrop={onDrag}
      >
        <Icon of={ScanLine} size={32} stroke={1.5} className={styles.zoneIcon} />
        <b>{main}</b>
        <p className="small">{second}</p>
        <div className="row">{buttons}</div>
        {counts.count > 0 && <p className="small">{caption}</p>}
        {tips.length > 0 && <FoldedList title={`拍好照片的 ${tips.length} 个要点`} items={tips} />}
      </div>
      {camera}
    </>
  )
}
