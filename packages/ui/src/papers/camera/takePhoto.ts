import { pause } from '#kit/pause.ts'
import type { DocumentTracker } from './find/documentTracker.ts'
import { type LocatedDocument, locateDocumentInStill } from './find/locateDocument.ts'
import { cornersAtBorder, type QuadDetection } from './find/quad.ts'
import { captureSize } from './stageLayout.ts'
import { planStraightening, type Rect, type StraighteningPlan } from './straighten/straighten.ts'
import { cropToGuideFrame, drawVideoRotated, readPixels, warpPerspective } from './straighten/warp.ts'

interface PhotoSetting {
  turns: number
  /** Where the camera's picture and the guide frame lie on the stage. */
  picture: Rect | null
  guide: Rect | null
  tracker: DocumentTracker
  /** Shows how the page is pulled straight; the photo waits for it. */
  onPlan: (plan: StraighteningPlan) => Promise<void>
}

/**
 * Takes the video's picture onto the capture surface and answers the page in it, pulled straight where its outline is
 * certain. Without an outline it is cut to the guide frame, which is what the pupil then sees. Null when nothing could be
 * drawn.
 */
export async function takePhoto(
  video: HTMLVideoElement,
  capture: HTMLCanvasElement,
  { turns, picture, guide, tracker, onPlan }: PhotoSetting,
): Promise<HTMLCanvasElement | null> {
  const size = captureSize({ w: video.videoWidth, h: video.videoHeight }, turns)
  capture.width = size.w
  capture.height = size.h
  const context = capture.getContext('2d', { willReadFrequently: true })
  if (!context) return null
  drawVideoRotated(context, size, video, turns * 90)
  const pixels = readPixels(capture)

  // The aligner takes no second call, and its answer on the still is the better one.
  for (let waits = 0; tracker.isAligning && waits < 16; waits++) await pause(20)
  const seed = tracker.shown?.quad
  const located = pixels && (await locateDocumentInStill({ rgba: pixels.data, ...size, seed, model: tracker.aligner }))
  const outline = located ? outlineOf(located) : tracker.shown
  const expansion = !located ? 0.02 : located.anchored >= 2 ? 0.008 : 0.014
  const plan = planStraightening(outline, picture, guide, size, expansion)
  if (plan) await onPlan(plan)
  const page = plan && warpPerspective(capture, plan.canvas, plan.size, pixels)
  return page ?? (outline ? capture : cropToGuideFrame(capture, guide, picture))
}

function outlineOf({ quad, anchored, source }: LocatedDocument): QuadDetection {
  const atBorder = cornersAtBorder(quad)
  const clipped = atBorder > 0 && atBorder < 3
  return { quad, fullFrame: atBorder >= 3, clipped, fromStill: true, anchored, byModel: source === 'model' }
}
