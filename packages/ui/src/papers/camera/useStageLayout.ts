import { type RefObject, useEffect, useRef, useState } from 'react'
import { guideFrame, uprightTurns, videoRectangle } from './stageLayout.ts'
import type { Size } from './straighten/straighten.ts'

const NO_SIZE: Size = { w: 0, h: 0 }
const sizeOf = (element: HTMLElement | null): Size =>
  element ? { w: element.clientWidth, h: element.clientHeight } : NO_SIZE
const isSame = (a: Size, b: Size) => a.w === b.w && a.h === b.h

/** Where the camera's picture and the guide frame lie on the stage, and how the picture is turned. */
export function useStageLayout(video: RefObject<HTMLVideoElement | null>, isLive: boolean) {
  const stage = useRef<HTMLDivElement>(null)
  const bar = useRef<HTMLDivElement>(null)
  const [stageSize, setStageSize] = useState(NO_SIZE)
  const [barHeight, setBarHeight] = useState(0)
  const [videoSize, setVideoSize] = useState(NO_SIZE)
  const [ownTurns, setOwnTurns] = useState(0)
  const [manualTurns, setManualTurns] = useState(0)

  useEffect(() => {
    const observer = new ResizeObserver(() => {
      const size = sizeOf(stage.current)
      setStageSize((known) => (isSame(known, size) ? known : size))
      setBarHeight(sizeOf(bar.current).h)
    })
    for (const { current } of [stage, bar]) if (current) observer.observe(current)
    return () => observer.disconnect()
  }, [])

  useEffect(() => {
    const element = video.current
    if (!isLive || !element) return
    const measure = () => {
      const size = { w: element.videoWidth, h: element.videoHeight }
      if (!size.w || !size.h) return
      setVideoSize((known) => (isSame(known, size) ? known : size))
      const shown = sizeOf(stage.current)
      const around = shown.w && shown.h ? shown : { w: window.innerWidth, h: window.innerHeight }
      setOwnTurns(uprightTurns(size, around, window.screen.orientation?.angle ?? 0))
    }
    const ended = new AbortController()
    for (const event of ['loadedmetadata', 'resize']) {
      element.addEventListener(event, measure, { signal: ended.signal })
    }
    for (const event of ['resize', 'orientationchange']) {
      window.addEventListener(event, measure, { signal: ended.signal })
    }
    // Some phones tell their new orientation late.
    const late = setTimeout(measure, 600)
    measure()
    return () => {
      ended.abort()
      clearTimeout(late)
    }
  }, [video, isLive])

  const hasStage = stageSize.w > 0 && stageSize.h > 0
  const turns = hasStage ? (ownTurns + manualTurns) % 4 : 0
  const isKnown = isLive && hasStage && videoSize.w > 0
  const picture = isKnown ? videoRectangle(videoSize, stageSize, turns) : null
  return {
    stage,
    bar,
    stageSize,
    videoSize,
    turns,
    /** The rectangle that holds the whole camera picture. */
    picture,
    guide: picture && guideFrame(picture, stageSize, barHeight),
    rotate: () => setManualTurns((now) => (now + 1) % 4),
    resetRotation: () => setManualTurns(0),
  }
}

export type StageLayout = ReturnType<typeof useStageLayout>
