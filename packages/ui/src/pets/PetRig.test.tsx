// @vitest-environment jsdom
import { act, render, screen } from '@testing-library/react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { PetRig, type PetRigProps } from './PetRig.tsx'
import { setGearCatalog } from './petCatalog.ts'
import { RIG_ONESHOT_ACTIONS } from './rig/bindings.ts'
import { blipsFor, oneShotDuration } from './rig/useRigMotion.ts'

beforeEach(() => vi.useFakeTimers())
afterEach(() => {
  vi.useRealTimers()
  setGearCatalog(null)
})

const pet = () => screen.getByRole('img')
const show = (props: PetRigProps) => {
  const { rerender } = render(<PetRig {...props} />)
  return (changed: PetRigProps) => rerender(<PetRig {...props} {...changed} />)
}
const wait = (ms: number) => act(() => vi.advanceTimersByTime(ms))
const partsOf = (selector: string) =>
  [...pet().querySelectorAll(selector)].map((part) => part.getAttribute('data-part'))

const EYES = '<g id="q-part-eyes"><circle id="q-pivot-eyes" cx="60" cy="50"/><circle r="3"/></g>'
const drawing = (content: string) => `<svg viewBox="0 0 120 120" fill="none">${content}</svg>`

test('the mood decides what a pet does, unless it is told', () => {
  const change = show({ speciesId: 'maimai', mood: 'sleepy' })
  expect(pet().dataset.rigState).toBe('sleep')
  change({ mood: 'clingy' })
  expect(pet().dataset.rigState).toBe('idle')
  change({ state: 'walk' })
  expect(pet().dataset.rigState).toBe('walk')
})

test('the ground shadow stays behind, ears and hat go with the head', () => {
  show({
    speciesId: 'maimai',
    accessories: [
      { slot: 'hat', key: 'crown' },
      { slot: 'scarf', key: 'fluff' },
    ],
  })
  expect(partsOf('svg > .vl-part')).toEqual(['shadow'])
  expect(partsOf('[data-part="head"] .vl-part').filter((part) => !['blush', 'eyes', 'mouth'].includes(part!))).toEqual([
    'earL',
    'earR',
    'acc',
  ])
  expect(partsOf('[data-part="body"] .vl-part')).toEqual(['acc'])
})

test('an answer lasts until the last of its parts rests, and can be given again', () => {
  const change = show({ speciesId: 'maimai', once: { name: 'levelup', seq: 1 } })
  wait(800)
  expect(pet().dataset.rigOnce).toBe('levelup')
  change({ once: { name: 'tap', seq: 2 } })
  wait(600)
  expect(pet().dataset.rigOnce).toBe('tap')
  wait(1000)
  expect(pet().dataset.rigOnce).toBeUndefined()

  const calm = { amplitude: 1, tempo: 1, lag: 0 }
  expect(oneShotDuration('levelup', ['earL', 'eyes'], calm)).toBe(1500)
  expect(oneShotDuration('tap', ['fx'], { ...calm, tempo: 2 })).toBe(1640)
  expect(Object.keys(RIG_ONESHOT_ACTIONS)).toContain('praise')
})

test('an idle pet stirs now and then', () => {
  const change = show({ speciesId: 'paopao' })
  wait(3900)
  expect(pet().dataset.rigBlip).toBeUndefined()
  wait(200)
  expect(blipsFor(['body', 'tail', 'eyes', 'legL'])).toContain(pet().dataset.rigBlip)
  wait(2000)
  expect(pet().dataset.rigBlip).toBeUndefined()
  wait(18_000)
  change({ mood: 'happy' })
  expect(pet().dataset.rigBlip).toBeUndefined()
  expect(blipsFor(['eyes', 'head'])).toEqual(['look', 'head', 'sway', 'hop'])
})

test('a designer drawing moves by its own parts, dressed like every pet', () => {
  const styles = [{ slot: 'hat', key: 'tophat', svgSource: drawing('<path class="tophat"/>') }]
  setGearCatalog({ version: '2', styles })
  const anchor = '<circle id="q-anchor-body" cy="70" r="30"/>'
  const svgSource = drawing(`${anchor}<g id="q-part-head" stroke="red">${EYES}<path/></g><rect/>`)
  show({ svgSource, accessories: [{ slot: 'hat', key: 'tophat' }] })
  const eyes = pet().querySelector<SVGGElement>('[data-part="eyes"]')!
  expect(eyes.style.getPropertyValue('--po')).toBe('60px 50px')
  // inner parts look as they did in the still drawing
  expect(eyes.closest('[stroke="red"]')?.closest('[fill="none"]')).not.toBeNull()
  expect(pet().querySelector('.tophat')?.closest('[data-part="head"]')).not.toBeNull()
  expect(pet().querySelector('[id^="q-"]')).toBeNull()
})

test('a drawing without moving parts is shown as a still picture', () => {
  show({ speciesId: 'maimai', svgSource: drawing('<path/>') })
  expect(pet().hasAttribute('data-pet-rig')).toBe(false)
  expect(pet().querySelectorAll('path')).toHaveLength(1)
})
