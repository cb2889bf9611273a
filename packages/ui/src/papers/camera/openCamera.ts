export type Facing = 'environment' | 'user'
export type CameraFailureKind = 'unsupported' | 'denied' | 'no-camera' | 'other'

interface OpenedCamera {
  stream: MediaStream
  /** The camera looks at the pupil rather than at the desk. */
  isFront: boolean
}

export const stopStream = (stream: MediaStream) => {
  for (const track of stream.getTracks()) track.stop()
}

const failureName = (failure: unknown) =>
  failure instanceof Error || failure instanceof DOMException ? failure.name : ''

/** What is missing here for using a camera at all, or null. */
export function missingCameraInterface(): string | null {
  if (!navigator.mediaDevices) return 'navigator.mediaDevices'
  return 'getUserMedia' in navigator.mediaDevices ? null : 'navigator.mediaDevices.getUserMedia'
}

export function cameraFailureKind(failure: unknown): CameraFailureKind {
  const name = failureName(failure)
  if (['NotAllowedError', 'SecurityError', 'PermissionDeniedError'].includes(name)) return 'denied'
  return isNoCamera(name) ? 'no-camera' : 'other'
}

const isNoCamera = (name: string) => ['NotFoundError', 'OverconstrainedError', 'DevicesNotFoundError'].includes(name)

const request = (which: MediaTrackConstraints) =>
  navigator.mediaDevices.getUserMedia({
    audio: false,
    video: { ...which, width: { ideal: 1920 }, height: { ideal: 1440 } },
  })

const looksAtPupil = (stream: MediaStream) => stream.getVideoTracks()[0]?.getSettings().facingMode === 'user'

/** Opens the wanted camera, or the nearest thing to it that the device has. */
export async function openCamera(facing: Facing): Promise<OpenedCamera> {
  if (facing === 'user') return { stream: await request({ facingMode: 'user' }), isFront: true }
  try {
    const stream = await request({ facingMode: { exact: 'environment' } })
    return { stream, isFront: looksAtPupil(stream) }
  } catch (failure) {
    if (!isNoCamera(failureName(failure))) throw failure
  }
  const stream = await request({ facingMode: 'environment' })
  if (!looksAtPupil(stream)) return { stream, isFront: false }
  const rear = await openRearByLabel()
  if (!rear) return { stream, isFront: true }
  stopStream(stream)
  return { stream: rear, isFront: false }
}

/** Some devices don't say which way a camera looks, except in its name. */
async function openRearByLabel(): Promise<MediaStream | null> {
  try {
    const devices = await navigator.mediaDevices.enumerateDevices()
    const rear = devices.find(
      ({ kind, label }) => kind === 'videoinput' && /back|rear|environment|后置|背面/i.test(label),
    )
    return rear ? await request({ deviceId: { exact: rear.deviceId } }) : null
  } catch {
    return null
  }
}
