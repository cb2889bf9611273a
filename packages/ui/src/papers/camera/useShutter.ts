import { type RefObject, useEffect, useRef, useState } from 'react'
import { pause } from '#kit/pause.ts'
import type { DocumentTracker } from './find/documentTracker.ts'
import type { PreviewScene } from './StraighteningPreview.tsx'
import { takePhoto } from './takePhoto.ts'
import type { StageLayout } from './useStageLayout.ts'

const FADE_MS = 240

interface ShutterOptions {
  video: RefObject<HTMLVideoElement | null>
  /** Held while a photo is being taken. */
  lock: RefObject<boolean>
  layout: Pick<StageLayout, 'turns' | 'picture' | 'guide'>
  tracker: DocumentTracker
  hasRoom: () => boolean
  onPhoto: (file: File) => void
}

/** Takes a photo at each press and shows meanwhile how the page is pulled straight. */
export function useShutter({ video, lock, layout, tracker, hasRoom, onPhoto }: ShutterOptions) {
  const [isFiring, setFiring] = useState(false)
  const [flashes, setFlashes] = useState(0)
  const [preview, setPreview] = useState<PreviewScene | null>(null)
  const capture = useRef<HTMLCanvasElement | null>(null)
  const endPreview = useRef<(() => void) | null>(null)
  const isClosed = useRef(false)

  useEffect(() => {
    isClosed.current = false
    return () => {
      isClosed.current = true
      endPreview.current?.()
      if (capture.current) capture.current.width = 0
    }
  }, [])

  const shoot = async (element: HTMLVideoElement) => {
    capture.current ??= document.createElement('canvas')
    const frame = capture.current
    let isStraightened = false
    const page = await takePhoto(element, frame, {
      ...layout,
      tracker,
      onPlan(plan) {
        if (isClosed.current || !layout.picture) return Promise.resolve()
        isStraightened = true
        return new Promise<void>((resolve) => {
          endPreview.current = resolve
          setPreview({ plan, box: layout.picture!, frame, isLeaving: false })
        })
      },
    })
    const photo = page && !isClosed.current ? await toJpeg(page) : null
    if (page !== frame && page) page.width = 0
    if (!photo || isClosed.current) return
    onPhoto(new File([photo], `camera-${Date.now()}.jpg`, { type: 'image/jpeg' }))
    if (!isStraightened || page === frame) return
    setPreview((shown) => shown && { ...shown, isLeaving: true })
    await pause(FADE_MS)
  }

  const press = async () => {
    const element = video.current
    const hasPicture = !!element?.videoWidth && element.readyState >= HTMLMediaElement.HAVE_CURRENT_DATA
    if (lock.current || !hasPicture || !hasRoom()) return
    lock.current = true
    setFiring(true)
    setFlashes((count) => count + 1)
    try {
      await shoot(element)
    } catch (failure) {
      reportError(failure)
    } finally {
      lock.current = false
      setFiring(false)
      setPreview(null)
    }
  }

  return { press, isFiring, flashes, preview, onPreviewEnd: () => endPreview.current?.() }
}

const toJpeg = (canvas: HTMLCanvasElement) =>
  new Promise<Blob | null>((resolve) => {
    canvas.toBlob(resolve, 'image/jpeg', 0.92)
  })
