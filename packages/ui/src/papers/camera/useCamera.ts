import { type RefObject, useEffect, useState } from 'react'
import {
  type CameraFailureKind,
  cameraFailureKind,
  type Facing,
  missingCameraInterface,
  openCamera,
  stopStream,
} from './openCamera.ts'

export interface CameraFailure {
  kind: CameraFailureKind
  detail: string
}

type CameraState =
  | { status: 'starting'; failure?: undefined; isFront?: undefined }
  | { status: 'live'; isFront: boolean; failure?: undefined }
  | { status: 'failed'; failure: CameraFailure; isFront?: undefined }

/** Plays the camera's picture in the video element for as long as the component stands. */
export function useCamera(video: RefObject<HTMLVideoElement | null>) {
  const [facing, setFacing] = useState<Facing>('environment')
  const [attempt, setAttempt] = useState(0)
  const [state, setState] = useState<CameraState>({ status: 'starting' })

  useEffect(() => {
    const element = video.current
    const missing = missingCameraInterface()
    if (missing) {
      setState({ status: 'failed', failure: { kind: 'unsupported', detail: `${missing} 不可用` } })
      return
    }
    setState({ status: 'starting' })
    let playing: MediaStream | null = null
    let isOver = false
    openCamera(facing).then(
      ({ stream, isFront }) => {
        // The pupil may have left while the system was still asking for the permission.
        if (isOver || !element) return stopStream(stream)
        playing = stream
        element.srcObject = stream
        element.play().catch(() => {})
        setState({ status: 'live', isFront })
      },
      (failure: unknown) => {
        if (isOver) return
        const detail = failure instanceof Error ? failure.message : String(failure)
        setState({ status: 'failed', failure: { kind: cameraFailureKind(failure), detail } })
      },
    )
    return () => {
      isOver = true
      if (playing) stopStream(playing)
      if (element) element.srcObject = null
    }
  }, [video, facing, attempt])

  return {
    ...state,
    retry: () => setAttempt((count) => count + 1),
    switchFacing: () => setFacing((now) => (now === 'user' ? 'environment' : 'user')),
  }
}
