/*
 * Runs openCamera against a fake navigator whose cameras fail with the error names that a browser
 * uses. The set returned by plugIn holds the ids of cameras still on, so a test can check both
 * which camera was chosen and that a rejected one was stopped.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { cameraFailureKind, openCamera } from './openCamera.ts'

afterEach(() => void vi.unstubAllGlobals())

interface Camera {
  id: string
  label: string
  facingMode?: string
  isBusy?: boolean
}
interface Asked {
  video: { facingMode?: string | { exact: string }; deviceId?: { exact: string } }
}

/** A device that behaves like a browser with these cameras; the first one is what it prefers. */
function plugIn(cameras: Camera[]) {
  const running = new Set<string>()
  const getUserMedia = async ({ video }: Asked) => {
    const { facingMode, deviceId } = video
    // Holds the facing mode when it was asked for as exact, otherwise false.
    const strict = typeof facingMode === 'object' && facingMode.exact
    // A device id wins over a facing mode, and the first camera steps in only when the facing mode
    // wasn't exact.
    const camera =
      cameras.find(({ id }) => id === deviceId?.exact) ??
      cameras.find((one) => one.facingMode === (strict || facingMode)) ??
      (strict ? undefined : cameras[0])
    // OverconstrainedError makes openCamera ask again less strictly, whereas the NotReadableError
    // below ends its first attempt for good.
    if (!camera) throw new DOMException('', strict ? 'OverconstrainedError' : 'NotFoundError')
    if (camera.isBusy) throw new DOMException('', 'NotReadableError')
    running.add(camera.id)
    const track = { getSettings: () => ({ facingMode: camera.facingMode }), stop: () => running.delete(camera.id) }
    return { getTracks: () => [track], getVideoTracks: () => [track] }
  }
  const enumerateDevices = async () => cameras.map(({ id, label }) => ({ kind: 'videoinput', deviceId: id, label }))
  vi.stubGlobal('navigator', { mediaDevices: { getUserMedia, enumerateDevices } })
  return running
}

const front: Camera = { id: 'front', label: 'camera 1', facingMode: 'user' }
const laptop: Camera = { id: 'laptop', label: 'Integrated Webcam' }
const rear: Camera = { id: 'rear', label: 'camera 0', facingMode: 'environment' }
const named: Camera = { id: 'named', label: 'Camera 2, facing BACK' }

// With front and named, the exact request fails, the looser one yields front, and the label search
// then finds BACK. If that camera is busy, the search gives null and front stays on.
test.each<[string, Camera[], string, boolean]>([
  ['the rear one', [front, rear], 'rear', false],
  ['a laptop’s, which looks nowhere in particular', [laptop], 'laptop', false],
  ['the one that is named after the back', [front, named], 'named', false],
  ['the front one when there is nothing else', [front], 'front', true],
  ['the front one when the other is busy', [front, { ...named, isBusy: true }], 'front', true],
])('the camera for pages is %s', async (_, cameras, id, isFront) => {
  const running = plugIn(cameras)
  expect((await openCamera('environment')).isFront).toBe(isFront)
  // The camera that was tried first doesn't stay on.
  expect([...running]).toEqual([id])
})

// The rear camera matches the exact request here, so its error is passed on and no fallback is
// tried.
test('a busy rear camera is a failure, not a reason to film the pupil', async () => {
  plugIn([front, { ...rear, isBusy: true }])
  await expect(openCamera('environment')).rejects.toThrow()
  expect((await openCamera('user')).isFront).toBe(true)
})

test.each([
  ['NotAllowedError', 'denied'],
  ['SecurityError', 'denied'],
  ['NotFoundError', 'no-camera'],
  ['OverconstrainedError', 'no-camera'],
  ['NotReadableError', 'other'],
])('%s means %s', (name, kind) => {
  expect(cameraFailureKind(new DOMException('', name))).toBe(kind)
})
