import { type RefObject, useEffect, useState } from 'react'
import { loadSharedDocAligner } from './find/docAligner.ts'
import { DocumentTracker, type Frame } from './find/documentTracker.ts'
import type { QuadDetection } from './find/quad.ts'
import { turnedSize } from './stageLayout.ts'
import type { Size } from './straighten/straighten.ts'
import { drawVideoRotated, readPixels } from './straighten/warp.ts'

const WORK_EDGE = 240

interface Connection {
  saveData?: boolean
  effectiveType?: string
}

/** The corner model is a few megabytes: not for those who pay for each of them. */
function isConnectionSparse(): boolean {
  const { connection } = navigator as Navigator & { connection?: Connection }
  return !!connection?.saveData || /2g$/.test(connection?.effectiveType ?? '')
}

/** Follows the sheet of paper in the live picture. */
export function useOutline(
  video: RefObject<HTMLVideoElement | null>,
  isCapturing: RefObject<boolean>,
  { isLive, videoSize, turns }: { isLive: boolean; videoSize: Size; turns: number },
) {
  const [outline, setOutline] = useState<QuadDetection | null>(null)
  const [tracker] = useState(
    () => new DocumentTracker({ isCapturing: () => isCapturing.current, onChange: setOutline }),
  )

  useEffect(() => {
    if (!isLive || isConnectionSparse()) return
    let isOver = false
    const timer = setTimeout(async () => {
      const aligner = await loadSharedDocAligner()
      if (!isOver) tracker.setAligner(aligner)
    }, 1200)
    return () => {
      isOver = true
      clearTimeout(timer)
    }
  }, [tracker, isLive])

  useEffect(() => {
    const element = video.current
    if (!isLive || !element || !videoSize.w) return
    const reader = frameReader(element, turns)
    tracker.start(reader.read)
    return () => {
      tracker.stop()
      reader.release()
    }
  }, [tracker, video, isLive, videoSize.w, videoSize.h, turns])

  return { outline, tracker }
}

/** Reads the video's picture upright and small, always on the same surface. */
function frameReader(video: HTMLVideoElement, turns: number) {
  const canvas = document.createElement('canvas')
  return {
    read(): Frame | null {
      if (!video.videoWidth || video.readyState < HTMLMediaElement.HAVE_CURRENT_DATA) return null
      const { w, h } = turnedSize({ w: video.videoWidth, h: video.videoHeight }, turns)
      const scale = WORK_EDGE / Math.max(w, h)
      const size = { w: Math.max(1, Math.round(w * scale)), h: Math.max(1, Math.round(h * scale)) }
      if (canvas.width !== size.w) canvas.width = size.w
      if (canvas.height !== size.h) canvas.height = size.h
      const context = canvas.getContext('2d', { willReadFrequently: true })
      if (!context) return null
      drawVideoRotated(context, size, video, turns * 90)
      return readPixels(canvas)
    },
    release() {
      canvas.width = 0
    },
  }
}
