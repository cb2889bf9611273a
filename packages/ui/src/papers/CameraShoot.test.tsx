// @vitest-environment jsdom
import { act, fireEvent, screen, waitFor } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { button, renderPage } from '#kit/testing/renderPage.fixture.tsx'
import { CameraShoot } from './CameraShoot.tsx'

beforeEach(() => {
  vi.spyOn(HTMLMediaElement.prototype, 'play').mockResolvedValue()
})
afterEach(() => {
  vi.unstubAllGlobals()
  vi.restoreAllMocks()
  Reflect.deleteProperty(navigator, 'mediaDevices')
})

function plugIn(getUserMedia: () => Promise<unknown>) {
  Object.defineProperty(navigator, 'mediaDevices', { configurable: true, value: { getUserMedia } })
}
const told = { onClose: vi.fn(), onShoot: vi.fn() }

test('without a camera, pictures from the album are handed over at once, as many as there is room for', async () => {
  await renderPage(<CameraShoot remaining={2} {...told} />)
  expect(screen.getByRole('alert').textContent).toContain('navigator.mediaDevices 不可用')
  const album = document.querySelector<HTMLInputElement>('input[multiple]')!
  const files = ['1.jpg', '2.jpg', '3.jpg'].map((name) => new File(['x'], name, { type: 'image/jpeg' }))
  await userEvent.upload(album, files)
  expect(told.onShoot).toHaveBeenCalledExactlyOnceWith(files.slice(0, 2))
})

test('a refused permission can be asked for again', async () => {
  const ask = vi.fn().mockRejectedValue(new DOMException('Permission denied', 'NotAllowedError'))
  plugIn(ask)
  await renderPage(<CameraShoot remaining={1} {...told} />)
  expect((await screen.findByRole('alert')).textContent).toMatch(/没有拿到摄像头权限.*Permission denied/)
  fireEvent.click(button('再试一次'))
  expect(ask).toHaveBeenCalledTimes(2)
  expect(screen.queryByRole('alert')).toBeNull()
  await screen.findByRole('alert')
})

test('a photo that fails leaves the shutter ready for the next one', async () => {
  const track = { stop: vi.fn(), getSettings: () => ({}) }
  plugIn(async () => ({ getTracks: () => [track], getVideoTracks: () => [track] }))
  vi.spyOn(HTMLVideoElement.prototype, 'videoWidth', 'get').mockReturnValue(640)
  vi.spyOn(HTMLMediaElement.prototype, 'readyState', 'get').mockReturnValue(4)
  const failure = new Error('out of memory')
  const getContext = vi.spyOn(HTMLCanvasElement.prototype, 'getContext').mockReturnValue(null)
  const report = vi.fn()
  vi.stubGlobal('reportError', report)

  await renderPage(<CameraShoot remaining={1} {...told} />)
  const shutter = () => button('拍这一张')
  await waitFor(() => expect(shutter().disabled).toBe(false))
  getContext.mockImplementation(() => {
    throw failure
  })
  for (const times of [1, 2]) {
    fireEvent.click(shutter())
    await waitFor(() => expect(report).toHaveBeenCalledTimes(times))
    await waitFor(() => expect(shutter().disabled).toBe(false))
  }
  expect(report).toHaveBeenCalledWith(failure)
})

test('a camera that comes on after the sheet was closed goes off again', async () => {
  let comeOn: (stream: unknown) => void = () => {}
  plugIn(() => new Promise((resolve) => (comeOn = resolve)))
  const { unmount } = await renderPage(<CameraShoot remaining={1} {...told} />)
  unmount()
  const track = { stop: vi.fn(), getSettings: () => ({}) }
  await act(async () => comeOn({ getTracks: () => [track], getVideoTracks: () => [track] }))
  expect(track.stop).toHaveBeenCalled()
})
