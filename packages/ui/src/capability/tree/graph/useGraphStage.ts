/*
 * Connects a finished layout to the page: paints it on a canvas, then pans and zooms by moving
 * that canvas and the overlay with a CSS transform. One effect paints and repeats this on resize,
 * the other feeds pointer, wheel and double-click events to the gestures. Both end in the same
 * function, which stores the view in a ref and writes the transform, so a pan needs no render.
 * State holds only what React has to draw: the painting's size, the zoom percentage and the
 * tooltip.
 */
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { entryOf } from '#domain/lookup.ts'
import { GRAPH_BOARD_SIZE, NODE_TYPE_LABELS, type Point } from './board.ts'
import { drawKnowledgeGraph } from './drawKnowledgeGraph.ts'
import { graphGestures } from './graphGestures.ts'
import type { KnowledgeGraphLayout } from './layoutKnowledgeGraph.ts'
import {
  GRAPH_MAX_ZOOM,
  initialView,
  moveView,
  nodeAt,
  type Size,
  type ViewBox,
  viewTransform,
  WHOLE_BOARD,
  zoomPercent,
} from './viewBox.ts'

/**
 * Factors for the width of the view, so below 1 zooms in.
 */
export const ZOOM_IN = 0.85
export const ZOOM_OUT = 1.18
const DOUBLE_CLICK_ZOOM = 0.7

/**
 * Uses closest because the event may come from an icon inside the button.
 */
const isOnButton = ({ target }: Event) => target instanceof Element && target.closest('button') !== null

/** Paints once for each size of the window. From then on the view lives outside React and only sets a transform. */
export function useGraphStage(layout: KnowledgeGraphLayout, onSelect: (id: string | null) => void) {
  const area = useRef<HTMLDivElement>(null)
  const canvas = useRef<HTMLCanvasElement>(null)
  const overlay = useRef<SVGSVGElement>(null)
  const view = useRef(WHOLE_BOARD)
  /** The size of the painting; null while there is none for this window. */
  const [backing, setBacking] = useState<Size | null>(null)
  const [percent, setPercent] = useState(100)
  /** With the room that the area leaves to the right of the point and below it. */
  const [tooltip, setTooltip] = useState<(Point & { text: string; room: Size }) | null>(null)

  // Falls back to the board's size while the area is missing or has no extent, so that scales
  // never divide by zero.
  const areaSize = (): Size => ({
    width: area.current?.clientWidth || GRAPH_BOARD_SIZE,
    height: area.current?.clientHeight || GRAPH_BOARD_SIZE,
  })
  function show(next: ViewBox) {
    // Compares with the old view, so this must precede the assignment. Panning keeps the width and
    // sets no state.
    if (next.w !== view.current.w) setPercent(zoomPercent(next))
    view.current = next
    const transform = viewTransform(next, areaSize())
    for (const layer of [canvas.current, overlay.current]) layer?.style.setProperty('transform', transform)
  }
  function zoom(factor: number, at?: Point) {
    const size = areaSize()
    const point = at ?? { x: size.width / 2, y: size.height / 2 }
    // The same point as start and end keeps what is under it in place; without a point that is the
    // middle.
    show(moveView(view.current, size, point, point, factor))
  }

  const showInitialView = useEffectEvent(() => show(initialView(areaSize())))
  useEffect(() => {
    const sheet = canvas.current
    if (!sheet) return
    let frame = 0
    const paint = () => {
      // With no layout yet there is nothing to paint on, so it tries again in the next frame.
      if (sheet.clientWidth < 2 || sheet.clientHeight < 2) return paintSoon()
      const size = { width: sheet.clientWidth * GRAPH_MAX_ZOOM, height: sheet.clientHeight * GRAPH_MAX_ZOOM }
      // Setting the size also clears the canvas. An area of 800 by 500 gets a painting of 2400 by
      // 1500.
      const ctx = Object.assign(sheet, size).getContext('2d')
      if (!ctx) return
      drawKnowledgeGraph(ctx, size, layout)
      // A resize therefore also discards the user's pan and zoom.
      showInitialView()
      setBacking(size)
    }
    const paintSoon = () => {
      setBacking(null)
      // Keeps one frame pending at most, so a burst of resize events paints once.
      cancelAnimationFrame(frame)
      frame = requestAnimationFrame(paint)
    }
    paintSoon()
    window.addEventListener('resize', paintSoon)
    return () => {
      cancelAnimationFrame(frame)
      window.removeEventListener('resize', paintSoon)
      // Gives back the painting's tens of megabytes at once.
      Object.assign(sheet, { width: 0, height: 0 })
    }
  }, [layout])

  const hit = (at: Point) => nodeAt(layout.pts.values(), view.current, areaSize(), at)
  const onShow = useEffectEvent(show)
  const onZoom = useEffectEvent(zoom)
  // A tap that hits no node selects null.
  const onTap = useEffectEvent((at: Point) => onSelect(hit(at)?.id ?? null))
  const onHover = useEffectEvent((at: Point) => {
    const node = hit(at)
    if (node) {
      const text = `${node.name}（${entryOf(NODE_TYPE_LABELS, node.type) ?? node.type}）连接 ${node.deg} 条`
      const [x, y] = [at.x + 12, at.y + 14]
      const { width, height } = areaSize()
      setTooltip({ x, y, text, room: { width: width - x, height: height - y } })
    } else if (tooltip) setTooltip(null)
  })
  const onLeave = useEffectEvent(() => setTooltip(null))
  const sizeNow = useEffectEvent(areaSize)
  // Listens once for the life of the component. The effect events see the latest layout and
  // callback, so neither has to be a dependency.
  useEffect(() => {
    const element = area.current
    if (!element) return
    const gestures = graphGestures({
      view: () => view.current,
      area: () => sizeNow(),
      show: (next) => onShow(next),
      hover: (at) => onHover(at),
      tap: (at) => onTap(at),
    })
    const listening = new AbortController()
    const on = <Name extends `pointer${'down' | 'move' | 'up' | 'leave' | 'cancel'}` | 'wheel' | 'dblclick'>(
      name: Name,
      handle: (event: HTMLElementEventMap[Name], at: Point) => void,
    ) => {
      const listener = (event: HTMLElementEventMap[Name]) => {
        // Measured at each event, since scrolling moves the area without a resize.
        const { left, top } = element.getBoundingClientRect()
        handle(event, { x: event.clientX - left, y: event.clientY - top })
      }
      // The wheel handler calls preventDefault, which a passive listener would ignore.
      element.addEventListener(name, listener, { signal: listening.signal, passive: false })
    }
    on('pointerdown', ({ pointerId }, at) => gestures.press(pointerId, at))
    on('pointermove', ({ pointerId }, at) => gestures.move(pointerId, at))
    // Leaving the area ends a press too, or the pointer would stay in the map and turn the next
    // press into a pinch.
    for (const name of ['pointerup', 'pointerleave', 'pointercancel'] as const) {
      on(name, (event, at) => gestures.release(event.pointerId, at, isOnButton(event)))
    }
    on('pointerleave', () => onLeave())
    on('wheel', (event, at) => {
      event.preventDefault()
      onZoom(event.deltaY < 0 ? ZOOM_IN : ZOOM_OUT, at)
    })
    // Two quick clicks on "−" are two steps out, not a step in.
    on('dblclick', (event, at) => isOnButton(event) || onZoom(DOUBLE_CLICK_ZOOM, at))
    // Removes all the listeners above through their shared signal.
    return () => listening.abort()
  }, [])

  // Shows the whole board even where a small area started closer in.
  return { area, canvas, overlay, backing, percent, tooltip, zoom, showAll: () => show(WHOLE_BOARD) }
}
