/*
 * Measures the stage before the browser paints, writes the sizes to it as custom properties and
 * keeps the geometry in state, from which the tiles are then placed. Later changes in size lead to
 * a new measurement, at most one per frame. The style sheet picks the layout: if the dial is not
 * positioned absolutely, the page flows and no tiles are placed.
 */
import { type RefObject, useLayoutEffect, useMemo, useRef, useState } from 'react'
import { arrangeTiles, type StageFit } from './arrangeTiles.ts'
import { availableStageHeight } from './availableStageHeight.ts'
import { fitStage, type StageFitConfig, type StageGeometry } from './stageFit.ts'

/**
 * Matched by index with `sizes` in `measure`, so both lists must keep the same order.
 */
const SIZES = ['--pt-w', '--pt-h', '--pt-card-w', '--pt-card-h', '--pt-dial-d', '--pt-cx', '--pt-cy'] as const

const SCROLL_BAR_MAX = 20

/** An open dialog takes the page's scroll bar away; what lies behind it stays where it is. */
const isHeldByDialog = () => getComputedStyle(document.body).overflowY === 'hidden'

interface StageFitting {
  stageRef: RefObject<HTMLDivElement | null>
  dialRef: RefObject<HTMLDivElement | null>
  probeRef: RefObject<HTMLDivElement | null>
  /** Unknown until the stage was measured. */
  geom: StageGeometry | null
  /** None in the flowing layout. */
  fit: StageFit | null
}

/** Fits dial and tiles to the window: measures the stage, tells the style sheet the sizes, and places the tiles. */
export function useStageFit(tileCount: number, ready: boolean, config: StageFitConfig): StageFitting {
  const stageRef = useRef<HTMLDivElement>(null)
  const dialRef = useRef<HTMLDivElement>(null)
  const probeRef = useRef<HTMLDivElement>(null)
  const [geom, setGeom] = useState<StageGeometry | null>(null)

  useLayoutEffect(() => {
    const stage = stageRef.current
    const dial = dialRef.current
    if (!ready || !stage || !dial) return
    // Returning the last object skips a render and also keeps the memoised tile placement.
    const take = (next: StageGeometry) => setGeom((last) => (last && isSame(last, next) ? last : next))
    // An infinite difference in width keeps the first measurement from being taken for a mere
    // scroll bar change.
    let measured = { width: Number.NEGATIVE_INFINITY, windowHeight: 0 }
    const measure = () => {
      if (getComputedStyle(dial).position !== 'absolute') {
        // Removed before measuring, so that the stage shows its flowing size and not the last
        // fitted one.
        for (const size of SIZES) stage.style.removeProperty(size)
        const { width: w, height: h } = stage.getBoundingClientRect()
        take({ w, h, cx: 0, cy: 0, r: 0, cardW: 0, cardH: 0, topBound: 0, flow: true })
        return
      }
      const { width } = stage.getBoundingClientRect()
      // A change from 1200 to 1215 pixels at the same window height could be just the scroll bar;
      // it is ignored only while a dialog holds the page.
      const isScrollBarOnly = Math.abs(width - measured.width) < SCROLL_BAR_MAX && innerHeight === measured.windowHeight
      if (width < 2 || (isScrollBarOnly && isHeldByDialog())) return
      measured = { width, windowHeight: innerHeight }
      const { fit, dial: diameter, geometry } = fitStage(width, availableStageHeight(stage), config)
      const sizes = [geometry.w, geometry.h, geometry.cardW, geometry.cardH, diameter, geometry.cx, geometry.cy]
      for (const [index, name] of SIZES.entries()) write(stage, name, `${sizes[index].toFixed(1)}px`)
      write(stage, '--pt-fit', fit === 1 ? '1' : fit.toFixed(4))
      take(geometry)
    }

    let frame = 0
    const measureSoon = () => {
      // A pending frame's id is not 0, so further events add no second one. It is cleared before
      // measuring so that the next event can ask for a new frame.
      frame ||= requestAnimationFrame(() => {
        frame = 0
        measure()
      })
    }
    measure()
    window.addEventListener('resize', measureSoon)
    // Without `ResizeObserver` only the window's resize event leads to a new measurement.
    const observer = globalThis.ResizeObserver && new ResizeObserver(measureSoon)
    for (const element of [stage, dial, probeRef.current]) if (element) observer?.observe(element)
    return () => {
      // Keeps a frame already asked for from measuring after the clean-up.
      cancelAnimationFrame(frame)
      window.removeEventListener('resize', measureSoon)
      observer?.disconnect()
    }
  }, [ready, config])

  const fit = useMemo(
    () => (geom && !geom.flow && tileCount > 0 ? arrangeTiles(geom, tileCount) : null),
    [geom, tileCount],
  )
  return { stageRef, dialRef, probeRef, geom, fit }
}

/** Less than half a pixel of change is none: it would only draw the page again. */
const isSame = (last: StageGeometry, next: StageGeometry) =>
  last.flow === next.flow &&
  (Object.keys(next) as (keyof StageGeometry)[]).every((key) => Math.abs(Number(last[key]) - Number(next[key])) < 0.5)

/**
 * Values that are already set are not written again, so a repeated measurement leaves the inline
 * style untouched.
 */
function write(stage: HTMLElement, name: string, value: string): void {
  if (stage.style.getPropertyValue(name) !== value) stage.style.setProperty(name, value)
}
