/*
 * Shows one item of a list in a modal, fitted to the window or at a fixed zoom, with buttons and
 * arrow keys for moving on. The caller owns the index: each step only reports the wanted one
 * through onIndexChange, and the new picture appears when that prop comes back. The picture's
 * address comes from the service or from a local data URL that is turned first. Zoom and natural
 * size live here and are tied to the picture by a string, so another item or rotation resets them.
 */
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { clamp } from '#domain/numbers.ts'
import { Button } from '#kit/controls/Button.tsx'
import { classes } from '#kit/controls/classes.ts'
import { useAction } from '#kit/data/useAction.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { Modal } from '#kit/dialogs/Modal.tsx'
import { useAuthedImageUrl } from '#kit/images/authedImage.ts'
import styles from './PhotoLightbox.module.css'
import type { TurnDirection } from './pageImages.ts'
import { rotateDataUrl } from './photoPreparation.ts'
import { TurnButtons } from './photos/TurnButtons.tsx'
import { usePan } from './photos/usePan.ts'

interface LightboxItem {
  key: string
  /** A path of the service, fetched with the user's sign-in. */
  src?: string
  /** A photo on this machine, shown turned by `rotation`. */
  dataUrl?: string
  /**
   * Turns only a dataUrl. For an item with a src alone the pixels stay as fetched, but a new value
   * still resets the zoom and remounts the img.
   */
  rotation?: number
  label: string
  hint?: string
}

interface PhotoLightboxProps {
  open: boolean
  items: readonly LightboxItem[]
  /**
   * Null keeps the lightbox closed even while `open` is true.
   */
  index: number | null
  onIndexChange: (index: number) => void
  onClose: () => void
  /** Adds the buttons that turn the item shown. */
  onRotate?: (direction: TurnDirection) => Promise<unknown>
  /**
   * Disables the turn buttons from outside; a turn started here disables them by itself until it
   * ends.
   */
  busy?: boolean
}

/**
 * Zero means that no width is set, so it must not be used as a scale. The other factors multiply
 * the natural width: a picture 1200 pixels wide is laid out 2400 wide at factor 2.
 */
const FIT = 0
const ZOOMS = [
  { factor: FIT, label: '适应屏幕', title: '整页放进屏幕' },
  { factor: 1, label: '100%', title: '按原图像素 1:1 显示' },
  { factor: 2, label: '200%', title: '原图像素 ×2' },
]

/** One photo of several across the whole window, to be zoomed and dragged. */
export function PhotoLightbox({ open, index, ...rest }: PhotoLightboxProps) {
  // With nothing to show the inner component is unmounted, which drops its zoom and its key
  // listener. The check for an empty list also guarantees that `items[index]` exists below.
  if (!open || index === null || rest.items.length === 0) return null
  // The list may shrink while the lightbox is open: index 5 of 3 items becomes 2.
  return <OpenLightbox {...rest} index={clamp(index, 0, rest.items.length - 1)} />
}

function OpenLightbox(props: Omit<PhotoLightboxProps, 'open'> & { index: number }) {
  const { items, index, onIndexChange, onClose, onRotate, busy = false } = props
  const item = items[index]
  const { url, failed } = useItemImage(item)
  const [{ zoom, size }, change] = useView(`${item.key}:${item.rotation ?? 0}:${item.src ?? ''}`)
  const stage = useRef<HTMLDivElement>(null)
  const pan = usePan(zoom !== FIT)
  const turning = useAction()
  const several = items.length > 1

  // Adding the length before the remainder keeps a step back from going negative: of 3 items,
  // index 0 with -1 gives (0 - 1 + 3) % 3 = 2, the last one.
  const step = (delta: number) => several && onIndexChange((index + delta + items.length) % items.length)
  // An effect event sees the index and items of the latest render, so the listener below can be
  // registered once and still step from the current item. With a single item it returns before
  // preventDefault, which leaves the arrow keys their usual scrolling.
  const onKey = useEffectEvent((event: KeyboardEvent) => {
    if (!several || (event.key !== 'ArrowLeft' && event.key !== 'ArrowRight')) return
    event.preventDefault()
    step(event.key === 'ArrowLeft' ? -1 : 1)
  })
  // On the document: a turn button that becomes disabled drops the focus out of the dialog.
  useEffect(() => {
    const listener = (event: KeyboardEvent) => onKey(event)
    document.addEventListener('keydown', listener)
    return () => document.removeEventListener('keydown', listener)
  }, [])

  // Scrolls back to the top left corner, as the old scroll position belongs to a picture of
  // another size.
  const zoomTo = (factor: number) => {
    change({ zoom: factor })
    stage.current?.scrollTo(0, 0)
  }

  return (
    <Modal label="放大查看照片" className={styles.lightbox} onEscape={onClose} onMask={onClose}>
      <div className={styles.bar}>
        <div className={styles.about}>
          {several && (
            <Button small title="上一页（←）" onClick={() => step(-1)}>
              ←
            </Button>
          )}
          <b>{item.label}</b>
          {several && <span>{`${index + 1} / ${items.length}`}</span>}
          {item.hint && <span>· {item.hint}</span>}
          {turning.notice && (
            <span className={styles.error} role="alert">
              · {turning.notice.text}
            </span>
          )}
        </div>
        <div className="row">
          {ZOOMS.map(({ factor, label, title }) => (
            <Button key={factor} small title={title} aria-pressed={zoom === factor} onClick={() => zoomTo(factor)}>
              {label}
            </Button>
          ))}
          {onRotate && (
            <TurnButtons
              disabled={busy || turning.busy()}
              remark="（会保存；题框要重新做所有处理才更新）"
              onTurn={(direction) => turning.run(() => onRotate(direction), { fallback: '摆正失败' })}
            />
          )}
          {several && (
            <Button small title="下一页（→）" onClick={() => step(1)}>
              →
            </Button>
          )}
          <Button small title="关闭（Esc）" onClick={onClose}>
            关闭
          </Button>
        </div>
      </div>
      <div ref={stage} className={classes(styles.view, zoom !== FIT && styles.zoomed)} {...pan}>
        {/* biome-ignore lint/a11y/useKeyWithClickEvents lint/a11y/noStaticElementInteractions: the keyboard has Escape */}
        <div className={styles.stage} onClick={(event) => event.target === event.currentTarget && onClose()}>
          {url ? (
            <img
              key={`${item.key}:${item.rotation ?? 0}`}
              src={url}
              alt={item.label}
              draggable={false}
              style={zoom !== FIT && size ? { width: size.width * zoom } : undefined}
              onLoad={({ currentTarget: image }) =>
                change({ size: { width: image.naturalWidth, height: image.naturalHeight } })
              }
            />
          ) : (
            <p>{failed ? '图片不可用或已过期' : '加载中…'}</p>
          )}
        </div>
      </div>
      <p className={styles.tip}>
        {zoom !== FIT && '按住拖动可平移 · '}← / → 翻页 · Esc 或点空白处关闭
        {size && ` · 原图 ${size.width}×${size.height}`}
      </p>
    </Modal>
  )
}

/**
 * A dataUrl takes precedence over src. Until a turned copy exists, or when the rotation is a
 * multiple of 360, the dataUrl is shown as it is.
 */
function useItemImage({ key, src, dataUrl, rotation = 0 }: LightboxItem) {
  const fetched = useAuthedImageUrl(dataUrl ? null : src)
  const turned = useAsyncData(
    async () => (dataUrl && rotation % 360 !== 0 ? rotateDataUrl(dataUrl, rotation) : null),
    [key, dataUrl, rotation],
  )
  return { url: turned.current ?? dataUrl ?? fetched.url, failed: fetched.error }
}

interface View {
  zoom: number
  size: { width: number; height: number } | null
}

/** Zoom and natural size begin anew with every other picture. */
function useView(picture: string) {
  const fresh = { picture, zoom: FIT, size: null }
  const [view, setView] = useState<View & { picture: string }>(fresh)
  // Setting state while rendering makes React render again at once, before the children see the
  // old zoom. The fresh view carries the new string, so the condition is false the second time and
  // the loop ends.
  if (view.picture !== picture) setView(fresh)
  // Merging into the latest state lets a zoom click and the image's load event each change their
  // own part without undoing the other.
  return [view, (part: Partial<View>) => setView((now) => ({ ...now, ...part }))] as const
}
