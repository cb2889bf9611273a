// @vitest-environment jsdom
import { act, fireEvent, render } from '@testing-library/react'
import { useState } from 'react'
import { Link, MemoryRouter, type NavigateFunction, useNavigate } from 'react-router'
import { beforeEach, expect, test, vi } from 'vitest'
import { playSound } from './playSound.ts'
import { UiSounds } from './UiSounds.tsx'

vi.mock('./playSound.ts', () => ({ playSound: vi.fn() }))
vi.useFakeTimers()

const heard = () => vi.mocked(playSound).mock.calls.flat()
let navigate: NavigateFunction

beforeEach(() => {
  vi.advanceTimersByTime(1000)
  vi.mocked(playSound).mockClear()
})

function Switch() {
  const [on, setOn] = useState(false)
  return (
    <button type="button" role="switch" aria-checked={on} onClick={() => setOn(!on)} data-click>
      <span data-click="inner" />
    </button>
  )
}

function Screen() {
  navigate = useNavigate()
  return (
    <>
      <UiSounds />
      <Switch />
      <Link to="/next">下一页</Link>
    </>
  )
}

const show = (start = '/') =>
  render(
    <MemoryRouter initialEntries={[start]}>
      <Screen />
    </MemoryRouter>,
  )

const click = (element: Element | null, options = {}) => {
  fireEvent.click(element as Element, options)
  vi.advanceTimersByTime(1)
}

test.each([
  ['<button data-click>好</button>', 'tap'],
  ['<button class="btn btn-primary"><i><i><svg data-click></svg></i></i></button>', 'tapPrimary'],
  ['<button data-click data-sfx=" coin ">买</button>', 'coin'],
  ['<button data-click data-sfx="constructor">买</button>', 'tap'],
  ['<div data-sfx="none"><button data-click>静</button></div>', null],
  [
    '<div data-sfx="none" style="cursor: pointer"><p><i><i><i><i><i><i><i data-click style="cursor: pointer"></i></i></i></i></i></i></i></p></div>',
    null,
  ],
  ['<button data-click disabled>好</button>', null],
  ['<a data-click aria-disabled="true">好</a>', null],
  ['<div role="tab" data-click>一</div>', 'tab'],
  ['<div aria-selected="false"><button data-click>一</button></div>', 'tab'],
  ['<input type="checkbox" data-click>', 'toggleOn'],
  ['<input type="checkbox" checked data-click>', 'toggleOff'],
  ['<label data-click>同意<input type="checkbox"></label>', 'toggleOn'],
  ['<button aria-pressed="false" data-click>赞</button>', 'toggleOff'],
  ['<button class="st-sw is-on"><i data-click></i></button>', 'toggleOn'],
  ['<label data-click>名字<input></label>', 'tap'],
  ['<button><input data-click></button>', null],
  ['<div><p data-click>文字</p></div>', null],
  ['<div><p data-click style="cursor: pointer">卡片</p></div>', 'tap'],
])('clicking %s', (html, sound) => {
  const { container } = show()
  const box = container.appendChild(document.createElement('div'))
  box.innerHTML = html
  click(box.querySelector('[data-click]'))
  expect(heard()).toEqual(sound ? [sound] : [])
})

test('a switch sounds as the state that it has after the click', () => {
  const { container } = show()
  click(container.querySelector('[role="switch"]'))
  click(container.querySelector('[data-click="inner"]'))
  expect(heard()).toEqual(['toggleOn', 'toggleOff'])
})

test('only plain clicks sound', () => {
  const { getByRole } = show()
  click(getByRole('switch'), { ctrlKey: true })
  click(getByRole('switch'), { button: 1 })
  expect(heard()).toEqual([])
})

test('a click that navigates sounds once, navigating by code sounds as a page', () => {
  const { getByText } = show()
  click(getByText('下一页'))
  expect(heard()).toEqual(['tap'])
  vi.advanceTimersByTime(420)
  act(() => void navigate('/other'))
  expect(heard()).toEqual(['tap', 'page'])
})

test('the console is silent', () => {
  const { getByRole, container } = show('/admin/shop')
  click(getByRole('switch'))
  fireEvent.change(container.appendChild(document.createElement('select')))
  act(() => void navigate('/'))
  expect(heard()).toEqual([])
  fireEvent.change(container.appendChild(document.createElement('select')))
  expect(heard()).toEqual(['select'])
})
