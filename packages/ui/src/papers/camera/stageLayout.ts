import { fitInside, type Rect, type Size } from './straighten/straighten.ts'

/** How a picture of this size comes to lie after some quarter turns. */
export const turnedSize = ({ w, h }: Size, turns: number): Size => (turns % 2 ? { w: h, h: w } : { w, h })

/** Where the whole camera picture is shown on the stage. */
export const videoRectangle = (video: Size, stage: Size, turns: number): Rect => {
  const { w, h } = turnedSize(video, turns)
  return fitInside({ x: 0, y: 0, ...stage }, w / h)
}

const EDGE = 8

/** The frame that the page is to be held into: nearly the whole picture, clear of the bar above it. */
export function guideFrame(video: Rect, stage: Size, barHeight: number): Rect {
  const topLimit = Math.max(56, barHeight) + EDGE
  const bottomLimit = Math.min(stage.h - EDGE, video.y + video.h)
  let w = video.w * 0.96
  let h = video.h * 0.96
  let y = Math.max(topLimit, video.y + (video.h - h) / 2)
  if (y + h > video.y + video.h) y = Math.max(topLimit, video.y + video.h - h)
  if (y + h > bottomLimit) {
    const fit = (bottomLimit - Math.max(y, topLimit)) / h
    if (fit > 0 && fit < 1) {
      w *= fit
      h *= fit
    }
    y = Math.max(y, topLimit)
  }
  const x = video.x + (video.w - w) / 2
  return { x: Math.round(x), y: Math.round(y), w: Math.round(w), h: Math.round(h) }
}

/** The quarter turns that bring a phone's picture upright, given the angle that its screen is turned by. */
export function uprightTurns(video: Size, stage: Size, screenAngle: number): number {
  if (video.w > video.h === stage.w > stage.h) return 0
  const angle = (((Math.round(screenAngle / 90) * 90) % 360) + 360) % 360
  return angle === 270 ? 3 : 1
}

/** The size at which a photo is taken: as large as is useful, but never too small to read. */
export function captureSize(video: Size, turns: number): Size {
  const scale = Math.min(1, 1920 / Math.max(video.w, video.h))
  const kept = Math.min(video.w, video.h) * scale < 800 ? 1 : scale
  const side = (length: number) => Math.max(1, Math.round(length * kept))
  return turnedSize({ w: side(video.w), h: side(video.h) }, turns)
}
