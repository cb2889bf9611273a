/*
 * Puts a slider puzzle before the sending of an SMS code. A challenge is loaded, a SliderDrag
 * follows the pointer or the arrow keys, and the released attempt goes to the service; a pass
 * hands its token to `onPassed`, a refusal loads a new puzzle and keeps the reason in view.
 * `phase` decides which input counts, and a pull can start only in 'idle'. The pull lives in a
 * ref, with `offset` as its copy for drawing. Each request takes a mark from `latest()`, so an
 * answer that a newer request has overtaken is dropped.
 */
import { ArrowRight } from 'lucide'
import { type KeyboardEvent, type PointerEvent, useEffect, useEffectEvent, useRef, useState } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { classes } from '#kit/controls/classes.ts'
import { Icon } from '#kit/controls/Icon.tsx'
import { useLatest } from '#kit/data/latest.ts'
import { Dialog } from '#kit/dialogs/Dialog.tsx'
import { requestSliderChallenge, type SmsScene, verifySlider } from '#service/api/smsCodeApi.ts'
import { failureText } from '../failureText.ts'
import styles from './SliderCaptchaDialog.module.css'
import { type Puzzle, puzzleOf, SliderDrag } from './sliderDrag.ts'

interface SliderCaptchaDialogProps {
  phone: string
  scene: SmsScene
  /** Gets the token that one request for an SMS code costs. */
  onPassed: (token: string) => void
  /**
   * The parent has to unmount the component here, since both dialogs below are drawn with `open`
   * fixed.
   */
  onClose: () => void
}

const TITLE = '拖动滑块完成验证'
/**
 * Steps in pixels of the picture, not of the screen. Three presses to the right from 0 give 12; a
 * press to the left at 0 stays at 0, because the drag limits the offset.
 */
const KEY_STEPS: Record<string, number> = { ArrowRight: 4, ArrowUp: 4, ArrowLeft: -4, ArrowDown: -4 }

/** A puzzle that a person solves in a second; the service judges the way as well as the place. */
export function SliderCaptchaDialog({ phone, scene, onPassed, onClose }: SliderCaptchaDialogProps) {
  // Only a pointer pull enters 'dragging'. A pull by keys stays in 'idle' from the first arrow to
  // Enter.
  const [phase, setPhase] = useState<'loading' | 'idle' | 'dragging' | 'verifying' | 'failed'>('loading')
  // The old picture stays in view while the next one loads; only a failed load clears it.
  const [puzzle, setPuzzle] = useState<Puzzle | null>(null)
  const [offset, setOffset] = useState(0)
  const [error, setError] = useState('')
  // A ref, because the drag changes in place and the next event must see it without waiting for a
  // render.
  const drag = useRef<SliderDrag | null>(null)
  const latest = useLatest()

  // `keptError` carries the reason for a refusal across the reload, which would otherwise wipe it.
  // It then stays until the next pull begins or the load itself fails.
  const load = async (keptError = '') => {
    const isLatest = latest()
    setPhase('loading')
    setError(keptError)
    setOffset(0)
    drag.current = null
    try {
      const challenge = await requestSliderChallenge(phone, scene)
      if (!isLatest()) return
      setPuzzle(puzzleOf(challenge))
      setPhase('idle')
    } catch (failure) {
      if (!isLatest()) return
      setPuzzle(null)
      setPhase('failed')
      setError(failureText(failure, '获取验证失败,请稍后重试'))
    }
  }
  // As an effect event it reads current values without being a dependency, so the effect loads
  // again for a new phone or scene but not after every render.
  const loadFirst = useEffectEvent(load)
  useEffect(() => void loadFirst(), [phone, scene])

  // Takes the drag out of the ref before anything else, so a second release, or Enter without a
  // pull, finds none and sends nothing. A press without movement does count as an attempt, with x
  // at 0.
  const verify = async () => {
    const attempt = drag.current?.release(performance.now())
    drag.current = null
    if (!attempt) return
    const isLatest = latest()
    setPhase('verifying')
    let refusal = '验证失败,请重试'
    try {
      const { passed, token, message } = await verifySlider(attempt)
      if (!isLatest()) return
      // A pass without a token is treated as a refusal, as there is nothing to hand on. After a
      // real pass the phase stays 'verifying', which blocks further pulls until the parent removes
      // the dialog.
      if (passed && token) return onPassed(token)
      refusal = message || refusal
    } catch (failure) {
      if (!isLatest()) return
      refusal = failureText(failure, refusal)
    }
    void load(refusal)
  }

  // Gives null while there is no puzzle. The keys pass 0 as the pointer position because they use
  // `moveTo`, which never reads it.
  const begin = (pointerX: number) => {
    if (!puzzle) return null
    setError('')
    drag.current = new SliderDrag(puzzle, pointerX, performance.now())
    return drag.current
  }
  const onPointerDown = (event: PointerEvent<HTMLElement>) => {
    // `begin` must come last: it clears the error and replaces the drag, which a wrong button or
    // phase must not do.
    if (phase !== 'idle' || event.button !== 0 || !begin(event.clientX)) return
    // With the pointer captured, moves and the release reach the track even when they happen
    // outside it.
    event.currentTarget.setPointerCapture(event.pointerId)
    // Needed when the pointer takes over from a pull begun with the keys, which had already moved
    // the piece.
    setOffset(0)
    setPhase('dragging')
  }
  const onPointerMove = (event: PointerEvent<HTMLElement>) => {
    if (phase !== 'dragging' || !drag.current) return
    // The track is measured at each move, so the scale stays right if the layout changes during a
    // pull.
    drag.current.follow(event.clientX, event.currentTarget.clientWidth, performance.now())
    setOffset(drag.current.offset)
  }
  // Serves a cancelled pointer too: a pull that the browser breaks off is judged like one let go.
  const onPointerEnd = () => {
    if (phase === 'dragging') void verify()
  }
  /** The arrow keys move the handle, Enter lets go of it. */
  const onKeyDown = (event: KeyboardEvent) => {
    if (phase !== 'idle') return
    const step = KEY_STEPS[event.key]
    if (step) {
      // Later presses go on with the same drag, so one trail and one clock cover them all up to
      // Enter.
      const pull = drag.current ?? begin(0)
      pull?.moveTo(pull.offset + step, performance.now())
      setOffset(pull?.offset ?? 0)
    } else if (event.key === 'Enter' || event.key === ' ') void verify()
    else return
    // Reached only for handled keys, which could otherwise scroll the page; Tab and the rest keep
    // their effect.
    event.preventDefault()
  }

  // Only a failed load comes here. A refused attempt stays in the main dialog, with its reason on
  // the track.
  if (phase === 'failed') {
    return (
      <Dialog open title={TITLE} width={360} onClose={onClose}>
        <p role="alert">{error || '获取验证失败'}</p>
        <div className="modal-foot">
          <Button onClick={onClose}>取消</Button>
          <Button tone="primary" onClick={() => load()}>
            重试
          </Button>
        </div>
      </Dialog>
    )
  }

  // Percentages keep piece, handle and bar aligned at whatever size the picture is shown: 80 of
  // 320 pixels is 25%.
  const share = (pixels: number) => `${(pixels / (puzzle?.bgWidth ?? 320)) * 100}%`
  // 'failed' has returned above, so four phases are left. A value of false draws no flag, and the
  // hint goes as soon as the piece has moved.
  const flag = {
    loading: '正在生成验证…',
    verifying: '正在核对…',
    idle: offset === 0 && '拖动下方滑块完成拼图',
    dragging: false,
  }[phase]
  // The filled bar ends at the middle of the handle: at offset 80 with a piece of 48 it is 104
  // pixels long, or 32.5% of 320. At offset 0 it has no width at all.
  return (
    <Dialog
      open
      title={TITLE}
      note="为防止机器人刷短信,发送验证码前需要确认是本人操作。"
      width={360}
      className={classes(styles.captcha, phase === 'dragging' && styles.dragging)}
      onClose={onClose}
    >
      <div className={styles.picture} aria-busy={phase === 'loading'}>
        {puzzle ? (
          <>
            <img className={styles.background} src={puzzle.bg} alt="" draggable={false} />
            <img
              className={styles.piece}
              src={puzzle.piece}
              alt=""
              draggable={false}
              style={{
                left: share(offset),
                top: `${(puzzle.pieceY / puzzle.bgHeight) * 100}%`,
                width: share(puzzle.pieceSize),
              }}
            />
          </>
        ) : (
          <div className={classes('skeleton', styles.background)} />
        )}
        {flag && <span className={styles.flag}>{flag}</span>}
      </div>
      <div
        className={classes(styles.track, error && styles.wrong)}
        onPointerDown={onPointerDown}
        onPointerMove={onPointerMove}
        onPointerUp={onPointerEnd}
        onPointerCancel={onPointerEnd}
      >
        <span className={styles.filled} style={{ width: share(offset + (offset && (puzzle?.pieceSize ?? 48) / 2)) }} />
        <span className={styles.label} role={error ? 'alert' : undefined}>
          {error || TITLE}
        </span>
        <span
          className={styles.handle}
          role="slider"
          tabIndex={0}
          aria-label={`${TITLE}，方向键移动，回车确认`}
          aria-valuemin={0}
          aria-valuemax={puzzle ? puzzle.bgWidth - puzzle.pieceSize : 272}
          aria-valuenow={Math.round(offset)}
          aria-disabled={phase === 'loading' || phase === 'verifying'}
          style={{ left: share(offset), width: share(puzzle?.pieceSize ?? 48) }}
          onKeyDown={onKeyDown}
        >
          <Icon of={ArrowRight} size={20} />
        </span>
      </div>
      <p className="small">验证通过后才会真正发送短信;失败会换一张新图,但不会消耗短信条数。</p>
    </Dialog>
  )
}
