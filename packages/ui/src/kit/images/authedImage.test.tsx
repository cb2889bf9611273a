// @vitest-environment jsdom
import { act, render, screen, waitFor } from '@testing-library/react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { API_BASE, setAccessToken, setRefreshToken } from '#service/identity.ts'
import { fetchAuthedImage, useAuthedImageUrl } from './authedImage.ts'
import { FramedAvatar } from './FramedAvatar.tsx'

/**
 * Filled by the fetch stub in call order, token refreshes included, so a test can check how many
 * requests went out and what headers they carried.
 */
const requests: { url: string; headers: Headers }[] = []
/**
 * Object URLs that were revoked; an address found here no longer shows anything.
 */
const released = new Set<string>()
/**
 * A function rather than one shared response, because a response body can be read only once. Tests
 * replace it midway to change what the service says.
 */
let answer = (_url: string): Response => new Response('image')

beforeEach(() => {
  requests.length = 0
  released.clear()
  answer = () => new Response('image')
  localStorage.clear()
  setAccessToken('token-1')
  vi.stubGlobal('fetch', async (url: string, init?: RequestInit) => {
    requests.push({ url, headers: new Headers(init?.headers) })
    return answer(url)
  })
  let urls = 0
  // The counter restarts with each test while the cached URLs live on. The random part keeps an
  // old address from equaling a new one, which would make its release look like that of the new
  // image.
  URL.createObjectURL = () => `blob:${Math.random()}-${++urls}`
  URL.revokeObjectURL = (url) => released.add(url)
})
afterEach(() => vi.unstubAllGlobals())

// Every test uses references of its own: the cache lives as long as the page.
let next = 0
const fresh = (count: number) => Array.from({ length: count }, () => `/pictures/${next++}`)

test('the token goes to our service and nowhere else', async () => {
  await fetchAuthedImage('/avatars/1')
  await fetchAuthedImage(`${API_BASE}/avatars/2`)
  // The capitals check that the scheme is recognised in either case; otherwise the address would
  // be appended to API_BASE.
  await fetchAuthedImage('HTTPS://elsewhere.example/a.png')
  expect(requests.map(({ url, headers }) => [url, headers.get('authorization'), headers.has('x-client-type')])).toEqual(
    [
      [`${API_BASE}/avatars/1`, 'Bearer token-1', true],
      [`${API_BASE}/avatars/2`, 'Bearer token-1', true],
      ['HTTPS://elsewhere.example/a.png', null, false],
    ],
  )
})

test('one request a reference; a failure is told and tried anew', async () => {
  const [reference = ''] = fresh(1)
  answer = () => new Response(null, { status: 500 })
  // Both calls start before either settles, so the second receives the promise that is already
  // loading. Its failure is not cached, which lets the next call send a new request.
  await expect(Promise.all([fetchAuthedImage(reference), fetchAuthedImage(reference)])).rejects.toThrow('HTTP 500')
  expect(requests).toHaveLength(1)
  answer = () => new Response('image')
  const url = await fetchAuthedImage(reference)
  expect(await fetchAuthedImage(reference)).toBe(url)
  expect(requests).toHaveLength(2)
})

test('an expired token is refreshed once and only for our service', async () => {
  setRefreshToken('refresh-1')
  answer = (url) =>
    url.endsWith('/auth/refresh')
      ? Response.json({ accessToken: 'token-2', refreshToken: 'refresh-2' })
      : new Response(null, { status: 401 })
  await expect(fetchAuthedImage(fresh(1)[0])).rejects.toThrow('HTTP 401')
  // The image is asked for with the old token, the refresh goes out without one, and the image is
  // tried again with the new token. The second 401 is final.
  expect(requests.map(({ headers }) => headers.get('authorization'))).toEqual([
    'Bearer token-1',
    null,
    'Bearer token-2',
  ])
  requests.length = 0
  await expect(fetchAuthedImage('https://elsewhere.example/401')).rejects.toThrow('HTTP 401')
  expect(requests).toHaveLength(1)
})

test('the 49th image pushes out the one loaded first, used a moment ago or not', async () => {
  // Exactly as many as the cache holds, so loading them all also pushes out whatever earlier tests
  // left behind.
  const references = fresh(48)
  const [first = ''] = references
  const url = await fetchAuthedImage(first)
  // The first reference is asked for again here. That hit does not move it back in the map's
  // insertion order, so it remains the next to go.
  for (const reference of references) await fetchAuthedImage(reference)
  expect(released).not.toContain(url)
  await fetchAuthedImage(fresh(1)[0])
  expect(released).toContain(url)
  expect(await fetchAuthedImage(first)).not.toBe(url)
})

/**
 * Renders nothing until there is an address, so counting the img elements counts the loaded
 * images.
 */
function Picture({ reference }: { reference: string }) {
  const { url } = useAuthedImageUrl(reference)
  return url ? <img src={url} alt={reference} /> : null
}

test('a list of more images than the cache holds shows each under a living address', async () => {
  const references = fresh(60)
  const { rerender } = render(references.map((reference) => <Picture key={reference} reference={reference} />))
  await waitFor(() => expect(screen.getAllByRole('img')).toHaveLength(60))
  const urls = screen.getAllByRole<HTMLImageElement>('img').map((image) => image.src)
  // Twelve of the 60 no longer fit in the cache, but their elements still hold them, so their URLs
  // linger instead of being revoked.
  expect(urls.filter((url) => released.has(url))).toEqual([])

  // Drawn again elsewhere, an image that left the cache is still there at once.
  rerender(<Picture key="again" reference={references[0]} />)
  // The old element lets go before the new one takes hold. The release is put off by a timer, and
  // by then the new element has brought the image back into the cache.
  expect(released.has(screen.getByRole<HTMLImageElement>('img').src)).toBe(false)
  expect(requests).toHaveLength(60)
  // Of those no longer shown only what the cache holds is kept.
  await waitFor(() => expect(urls.filter((url) => !released.has(url)).length).toBeLessThanOrEqual(48))
})

test('an answer that comes late does not replace the image wanted now', async () => {
  const [slow = '', quick = ''] = fresh(2)
  let finish = () => {}
  vi.stubGlobal('fetch', (url: string) => {
    if (!url.endsWith(slow)) return Promise.resolve(new Response('image'))
    // Stays pending until the test calls finish, so the second image is sure to arrive first.
    return new Promise<Response>((resolve) => {
      finish = () => resolve(new Response('image'))
    })
  })
  const { rerender } = render(<Picture reference={slow} />)
  // The same component instance gets a new reference, so the effect's cleanup marks the first
  // request as no longer wanted.
  rerender(<Picture reference={quick} />)
  const url = (await screen.findByRole<HTMLImageElement>('img')).src
  await act(async () => finish())
  expect(screen.getByRole<HTMLImageElement>('img').src).toBe(url)
})

// The sign 𠮷 takes two UTF-16 units, so indexing the string would cut it in half; spreading it
// takes the whole character. The frame in that row has no entry, which leaves the avatar as root.
test.each([
  [{ avatar: ' 🐼 ' }, '🐼', 'user-avatar-sm user-avatar--emoji'],
  [{ name: ' 小明' }, '小', 'user-avatar-sm'],
  [{ className: 'big', fallback: '客' }, '客', 'big'],
  [{ frame: 'gold', name: '𠮷田' }, '𠮷', 'user-avatar-sm'],
])('the avatar of %j shows %s', (props, text, className) => {
  const { container } = render(<FramedAvatar {...props} />)
  expect(container.firstElementChild?.textContent).toBe(text)
  expect(container.firstElementChild?.className).toBe(className)
})

test('a frame that moves has a layer of its own; an uploaded picture takes the place of the initial', async () => {
  const { container } = render(<FramedAvatar frame="orbit" avatar={fresh(1)[0]} name="小明" />)
  const frame = container.firstElementChild as HTMLElement
  expect([frame.className, frame.dataset.aframeAnim]).toEqual(['aframe aframe--anim', 'orbit'])
  expect(frame.firstElementChild?.className).toBe('aframe-anim aframe-anim--orbit')
  // Straight after the first render the picture is still loading, so the initial stands in for it.
  expect(frame.textContent).toBe('小')
  await waitFor(() => expect(frame.querySelector('.user-avatar--img img')).not.toBeNull())
})
