import type { PressPhase } from '../menu/LongPressRing.tsx'
import type { ScreenPoint, TreeViewport } from '../model/viewport.ts'
import type { PinchStart } from './viewMoves.ts'

export const LONG_PRESS_MS = 500
const TAP_SLOP_PX = 3
const HOLD_SLOP_PX = 8
const WHEEL_STEP = 1.12
/** The platform follows a gesture with clicks and menus of its own; for so long they are no new wish of the user. */
const QUIET_MS = { gesture: 350, menu: 400, longPress: 700, platformMenu: 800 }

/** A pointer, on the stage and in the window. */
export interface Spot {
  at: ScreenPoint
  client: ScreenPoint
}

/** A leaf or a root word that has a menu. */
export interface MenuTarget {
  key: string
  open?: (client: ScreenPoint) => void
}

export interface PressState extends ScreenPoint {
  key: string
  phase: PressPhase
  seq: number
}

interface Drag {
  move: (dx: number, dy: number) => void
  end: () => void
}

/** What the gestures ask of the stage, and do to it. */
export interface Stage {
  view: {
    current: () => TreeViewport
    panBy: (dx: number, dy: number) => void
    zoomAt: (factor: number, px: number, py: number) => void
    pinchAt: (start: PinchStart, dist: number, midX: number, midY: number) => void
    saveNow: () => void
  }
  /** In edit mode only. */
  editor: { grab: (at: ScreenPoint) => Drag | null; hover: (at: ScreenPoint) => void } | null
  menuTargetAt: (spot: Spot, element: EventTarget | null) => MenuTarget | null
  /** True when a button took the tap. */
  tap: (spot: Spot) => boolean
  showPress: (press: PressState) => void
  /** Runs what was gathered during a frame, so that it is drawn within that frame. */
  inFrame: (update: () => void) => void
}

const distance = (a: ScreenPoint, b: ScreenPoint) => Math.hypot(a.x - b.x, a.y - b.y)

/** Tells tap, long press, pan, pinch, edit drag and secondary click apart, and moves the view once a frame. */
export class StageGestures {
  private readonly pointers = new Map<number, ScreenPoint>()
  /** The press of a lone pointer, for as long as it may pan or become a tap. */
  private press: { spot: Spot; last: ScreenPoint; moved: boolean } | null = null
  private hold: { state: PressState; timer: ReturnType<typeof setTimeout> } | null = null
  private pinch: PinchStart | null = null
  private edit: { id: number; from: ScreenPoint; drag: Drag } | null = null
  private heldAt = Number.NEGATIVE_INFINITY
  private quietUntil = 0
  private seq = 0
  private frame = 0
  private batch: { dx: number; dy: number; zoom: number; zoomAt?: ScreenPoint; instead?: () => void } | null = null

  constructor(private readonly stage: () => Stage) {}

  /** Whether a click on one of the stage's buttons counts: by when it was made, which a slow frame doesn't change. */
  takesClick(madeAt: number): boolean {
    return madeAt >= this.quietUntil
  }

  down(id: number, spot: Spot, isPrimary: boolean, element: EventTarget | null): void {
    const { editor, view, menuTargetAt } = this.stage()
    this.endHold('cancel')
    this.pointers.set(id, spot.at)
    if (this.pointers.size > 1) {
      this.press = null
      this.flush()
      if (this.pointers.size === 2) this.pinch = { ...this.fingers(), ...view.current() }
      return
    }
    const drag = isPrimary && editor?.grab(spot.at)
    if (drag) this.edit = { id, from: spot.client, drag }
    else this.press = { spot, last: spot.client, moved: false }
    const target = isPrimary && !editor && menuTargetAt(spot, element)
    if (target) this.charge(target, spot.client)
  }

  move(id: number, { at, client }: Spot): void {
    if (this.pointers.size === 0) this.stage().editor?.hover(at)
    if (!this.pointers.has(id)) return
    this.pointers.set(id, at)
    if (this.hold && distance(client, this.hold.state) > HOLD_SLOP_PX) this.endHold('cancel')
    const { edit, pinch, press } = this
    if (edit) {
      if (id === edit.id) this.gather().instead = () => edit.drag.move(client.x - edit.from.x, client.y - edit.from.y)
    } else if (pinch) {
      const { dist, midX, midY } = this.fingers()
      this.gather().instead = () => this.stage().view.pinchAt(pinch, dist, midX, midY)
    } else if (press) {
      press.moved ||= distance(client, press.spot.client) > TAP_SLOP_PX
      const batch = this.gather()
      batch.dx += client.x - press.last.x
      batch.dy += client.y - press.last.y
      press.last = client
    }
  }

  /** A pointer that the platform took away (`isCancelled`) ends its gesture too, but has tapped nothing. */
  up(id: number, isCancelled = false): void {
    if (!this.pointers.delete(id)) return
    this.endHold('cancel')
    this.flush()
    if (this.edit?.id === id) {
      this.edit.drag.end()
      this.edit = null
      this.keepQuiet(QUIET_MS.gesture)
    }
    // Of three fingers, the two that stay pinch on from where they are.
    this.pinch = this.pointers.size < 2 ? null : { ...this.fingers(), ...this.stage().view.current() }
    if (this.pointers.size > 0) return
    const { press } = this
    this.press = null
    if (press && (press.moved || (!isCancelled && this.stage().tap(press.spot)))) this.keepQuiet(QUIET_MS.gesture)
    this.stage().view.saveNow()
  }

  wheel(deltaY: number, at: ScreenPoint): void {
    const batch = this.gather()
    batch.zoom *= deltaY < 0 ? WHEEL_STEP : 1 / WHEEL_STEP
    batch.zoomAt = at
  }

  /** True when the platform's own menu has to stay away. */
  secondaryClick(spot: Spot, element: EventTarget | null): boolean {
    if (performance.now() - this.heldAt < QUIET_MS.platformMenu) return true
    const open = this.stage().menuTargetAt(spot, element)?.open
    if (!open) return false
    this.keepQuiet(QUIET_MS.menu)
    open(spot.client)
    return true
  }

  stop(): void {
    clearTimeout(this.hold?.timer)
    cancelAnimationFrame(this.frame)
    this.batch = null
  }

  private keepQuiet(ms: number): void {
    this.quietUntil = performance.now() + ms
  }

  private fingers() {
    const [a, b] = [...this.pointers.values()] as [ScreenPoint, ScreenPoint]
    return { dist: distance(a, b) || 1, midX: (a.x + b.x) / 2, midY: (a.y + b.y) / 2 }
  }

  private charge({ key, open }: MenuTarget, client: ScreenPoint): void {
    const timer = setTimeout(() => {
      this.heldAt = performance.now()
      this.keepQuiet(QUIET_MS.longPress)
      this.press = null
      this.endHold('done')
      open?.(client)
    }, LONG_PRESS_MS)
    this.hold = { timer, state: { key, ...client, phase: 'charge', seq: ++this.seq } }
    this.stage().showPress(this.hold.state)
  }

  private endHold(phase: PressPhase): void {
    if (!this.hold) return
    clearTimeout(this.hold.timer)
    this.stage().showPress({ ...this.hold.state, phase })
    this.hold = null
  }

  private gather() {
    if (!this.batch) this.frame = requestAnimationFrame(() => this.stage().inFrame(() => this.flush()))
    this.batch ??= { dx: 0, dy: 0, zoom: 1 }
    return this.batch
  }

  private flush(): void {
    if (!this.batch) return
    const { dx, dy, zoom, zoomAt, instead } = this.batch
    this.batch = null
    cancelAnimationFrame(this.frame)
    const { view } = this.stage()
    if (instead) instead()
    else {
      if (dx || dy) view.panBy(dx, dy)
      if (zoomAt && zoom !== 1) view.zoomAt(zoom, zoomAt.x, zoomAt.y)
    }
  }
}
