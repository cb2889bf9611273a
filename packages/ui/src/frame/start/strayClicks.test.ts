// @vitest-environment jsdom
import { expect, test } from 'vitest'
import { ignoreStrayClicks } from './strayClicks.ts'

test('the second half of a double click only reaches what the first half was aimed at', () => {
  ignoreStrayClicks()
  document.body.innerHTML = '<button id="buy">买<i>1</i></button><button id="confirm">确认</button>'
  const got: string[] = []
  for (const button of document.querySelectorAll('button')) button.onclick = () => got.push(button.id)
  const click = (selector: string, detail: number) => {
    for (const type of ['mousedown', 'mouseup', 'click'])
      document.querySelector(selector)!.dispatchEvent(new MouseEvent(type, { bubbles: true, cancelable: true, detail }))
    return got.splice(0)
  }
  expect(click('#buy', 1)).toEqual(['buy'])
  expect(click('#buy i', 2)).toEqual(['buy'])
  expect(click('#confirm', 3)).toEqual([])
  // Whoever goes on clicking means it.
  expect(click('#confirm', 4)).toEqual(['confirm'])

  document.querySelector('#confirm')!.ariaExpanded = 'false'
  expect([...click('#confirm', 1), ...click('#confirm', 2)]).toEqual(['confirm'])

  expect(click('#buy', 1)).toEqual(['buy'])
  location.hash = '#/shop'
  expect(click('#buy', 2)).toEqual([])

  // Some browsers call every tap the first.
  document.querySelector('#buy')!.ariaExpanded = 'false'
  const touch = (clientX: number) =>
    window.dispatchEvent(new PointerEvent('pointerdown', { pointerType: 'touch', clientX }))
  const tap = (clientX: number) => {
    touch(clientX)
    return click('#buy', 1)
  }
  expect([tap(10), tap(14), tap(90)]).toEqual([['buy'], [], ['buy']])
  // A touch that became a scroll is no tap.
  touch(90)
  window.dispatchEvent(new PointerEvent('pointercancel', { pointerType: 'touch' }))
  expect(tap(90)).toEqual(['buy'])
  window.dispatchEvent(new PointerEvent('pointerdown', { pointerType: 'mouse' }))

  // A first half that reached nothing, since the page was being drawn, leaves the click to the second.
  document.querySelector('#buy')!.dispatchEvent(new MouseEvent('mousedown', { bubbles: true, detail: 1 }))
  expect(click('#confirm', 2)).toEqual(['confirm'])
})
