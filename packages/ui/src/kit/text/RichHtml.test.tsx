// @vitest-environment jsdom
import { render, waitFor } from '@testing-library/react'
import { beforeEach, expect, test, vi } from 'vitest'
import { fetchAuthedImage } from '../images/authedImage.ts'
import { RichHtml } from './RichHtml.tsx'

vi.mock('../images/authedImage.ts', () => ({ fetchAuthedImage: vi.fn(), holdImage: () => () => {} }))
const load = vi.mocked(fetchAuthedImage)
beforeEach(() => {
  load.mockReset()
  load.mockImplementation(async (reference) => `blob:${reference}`)
})

const show = (html: string) => render(<RichHtml html={html} />).container

test('shows clean markup in a block of the given class, and nothing for an empty text', () => {
  const { container, rerender } = render(<RichHtml html="<p onclick=x>a <b>b</b></p>" className="stem" noSelect />)
  expect(container.firstElementChild?.className).toBe('stem vl-nocopy')
  expect(container.firstElementChild?.innerHTML).toBe('<p>a <b>b</b></p>')
  rerender(<RichHtml html="" />)
  expect(container.innerHTML).toBe('')
})

test('pictures of the service are loaded under the sign-in and stay when the page draws again', async () => {
  const html = '<img src="/api/v1/teaching-images/7?v=1" alt="图">'
  const { container, rerender } = render(<RichHtml html={html} />)
  const image = container.querySelector('img')
  await waitFor(() => expect(image?.src).toBe('blob:/teaching-images/7?v=1'))
  rerender(<RichHtml html={html} className="other" />)
  expect(container.querySelector('img')).toBe(image)
  expect(load).toHaveBeenCalledTimes(1)
})

test('a picture that does not come says so in its place', async () => {
  load.mockRejectedValue(new Error('HTTP 404'))
  const block = show('<img src="/api/v1/teaching-images/7" alt="电路图">')
  await waitFor(() => expect(block.textContent).toBe('电路图：教学图片加载失败,请参考文字内容。'))
})

test('no address leads out of the picture store', () => {
  const block = show('<img src="/api/v1/teaching-images/../wallet"><img src="/api/v1/teaching-images/%2e%2e/wallet">')
  expect(block.querySelectorAll('img')).toHaveLength(2)
  expect(load).not.toHaveBeenCalled()
})

test.each([
  'url(&#104;ttps://elsewhere/x)',
  "url('https://elsewhere/x')",
  'url(//elsewhere/x)',
  '\\75rl(https://elsewhere/x)',
])('a paint can fetch nothing: %s', (paint) => {
  expect(show(`<svg><path fill="${paint}" stroke="url(#g)"/></svg>`).querySelector('path')?.outerHTML).toBe(
    '<path stroke="url(#g)"></path>',
  )
})
