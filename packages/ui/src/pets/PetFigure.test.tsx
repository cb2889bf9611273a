// @vitest-environment jsdom
import { act, fireEvent, render, screen } from '@testing-library/react'
import { Profiler, type ReactElement } from 'react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { type PetAppearance, PetFigure } from './PetFigure.tsx'
import { PetRig } from './PetRig.tsx'
import { PetSvg } from './PetSvg.tsx'
import { ParticleField } from './particles/particleField.ts'
import { clearPetActionCatalog, setPetActionCatalog } from './petActionCatalog.ts'
import { setSpeciesCatalog } from './petCatalog.ts'
import { emitPetEvent } from './petNews.ts'
import { speakPetThrottled } from './petVoice.ts'

vi.mock('./petVoice.ts', () => ({ speakPetThrottled: vi.fn() }))

let bursts: string[] = []
beforeEach(() => {
  vi.useFakeTimers()
  vi.mocked(speakPetThrottled).mockClear()
  bursts = []
  vi.spyOn(HTMLCanvasElement.prototype, 'getContext').mockReturnValue({} as never)
  vi.spyOn(ParticleField.prototype, 'burst').mockImplementation((kind, options) =>
    bursts.push(`${options?.count} ${kind}`),
  )
  vi.spyOn(Element.prototype, 'getBoundingClientRect').mockReturnValue(new DOMRect(0, 0, 100, 100))
})
afterEach(() => {
  vi.useRealTimers()
  vi.restoreAllMocks()
  vi.unstubAllGlobals()
  act(clearPetActionCatalog)
})

const pet = () => screen.getByRole('img')
const emit = (name: string) => act(() => emitPetEvent(name))
const wait = (ms: number) => act(() => vi.advanceTimersByTime(ms))
const at = (clientX: number) => ({ clientX, clientY: 50, pointerId: 1 })
// React listens for the prefixed name where there is no AnimationEvent.
const endAnimation = (element: Element = pet()) => {
  for (const name of ['animationend', 'webkitAnimationEnd']) fireEvent(element, new Event(name, { bubbles: true }))
}

test.each([
  ['none', undefined, undefined],
  ['idle', 'sleep', undefined],
  ['full', 'sleep', 'praise'],
] as const)('a figure with motion %s', (motion, state, answer) => {
  const record = {
    speciesId: 'sp_maimai',
    ear: 'long' as const,
    mood: 'sleepy' as const,
    name: '豆包',
    accessories: [],
  }
  render(<PetFigure state={record} itemById={new Map()} motion={motion} />)
  emit('correct')
  wait(100)
  expect([pet().dataset.rigState, pet().dataset.rigOnce]).toEqual([state, answer])
  wait(2200)
  expect(bursts).toEqual(answer ? ['1 zzz', '10 star', '1 zzz'] : [])
})

test("a picture plays an event's action once, even a looping one, and each time from the start", () => {
  const frames = [{ at: 0 }, { at: 50, y: -5 }]
  setPetActionCatalog([{ actionKey: 'whirl', bindings: ['tap'], loop: 'infinite', frames }], '1')
  render(<PetSvg mood="angry" motion="full" />)
  fireEvent.click(pet())
  expect(pet().style.animation).toBe('vl-pet-a-whirl 3200ms ease-in-out 1 both')
  const first = pet()
  emit('whirl')
  expect(pet()).not.toBe(first)
  endAnimation()
  expect(pet().dataset.petAction).toBe('idle-calm')
})

test('an action that designers made moves the whole of a pet with moving parts', () => {
  const frames = [{ at: 0 }, { at: 50, y: -5 }]
  setPetActionCatalog([{ actionKey: 'whirl', bindings: ['feed'], loop: 'once', frames }], '1')
  render(<PetRig speciesId="sp_maimai" subscribeActions />)
  const whole = pet().parentElement!
  emit('feed')
  expect([whole.dataset.petAction, pet().dataset.rigOnce]).toEqual(['whirl', 'feed'])
  expect(whole.style.animation).toBe('vl-pet-a-whirl 600ms ease-in-out 1 both')
  endAnimation()
  expect(whole.dataset.petAction).toBe('whirl')
  endAnimation(whole)
  expect([whole.dataset.petAction, whole.style.animation]).toEqual([undefined, ''])
  emit('clean')
  expect([whole.dataset.petAction, pet().dataset.rigOnce]).toEqual([undefined, 'clean'])
})

test('a species has the fur that designers gave it wherever it is shown, else that of its painter', async () => {
  const record: PetAppearance = { speciesId: 'sp_naitang', ear: 'point', mood: 'calm', name: '豆包', accessories: [] }
  const drawn = (picture: ReactElement) => {
    const { container, unmount } = render(picture)
    const colours = [...new Set(container.innerHTML.match(/#[0-9a-f]{6}/gi))]
    unmount()
    return colours
  }
  const figure = (defaultColor?: string) =>
    drawn(<PetFigure state={{ ...record, defaultColor }} itemById={new Map()} motion="idle" />)
  const small = (color?: string) => drawn(<PetSvg speciesId="naitang" color={color} />)
  const [own, ownSmall] = [figure(), small()]
  expect([figure('#efdcc8'), small('#efdcc8')]).toEqual([own, ownSmall])
  for (const colours of [figure('#12ab34'), small('#12ab34')]) expect(colours).toContain('#12ab34')
  setSpeciesCatalog({ version: '1', species: [{ speciesId: 'sp_naitang', defaultColor: '#12ab34' }] })
  expect(small()).toContain('#12ab34')
  // After a restart it is there before any answer.
  vi.resetModules()
  expect((await import('./petCatalog.ts')).furOf('naitang')).toBe('#12ab34')
  setSpeciesCatalog(null)
})

test.each([
  [4, 'idle', 1],
  [5, 'walk', 1],
  [7, 'walk', 0],
])('a press that moves %i pixels', (distance, state, taps) => {
  const onTap = vi.fn()
  render(<PetRig speciesId="sp_maimai" interactive particles onTap={onTap} />)
  fireEvent.pointerDown(pet(), at(50))
  fireEvent.pointerMove(pet(), at(50 + distance))
  fireEvent.pointerMove(pet(), at(50))
  expect(pet().dataset.rigState).toBe(state)
  fireEvent.pointerUp(pet(), at(50))
  fireEvent.click(pet())
  expect(onTap).toHaveBeenCalledTimes(taps)
  expect([pet().dataset.rigState, bursts]).toEqual(['idle', taps ? ['7 heart'] : []])
})

test('stroking is answered now and then, and the eyes follow without a render', () => {
  const onRender = vi.fn()
  render(
    <Profiler id="pet" onRender={onRender}>
      <PetRig speciesId="sp_maimai" interactive particles />
    </Profiler>,
  )
  onRender.mockClear()
  for (let x = 1; x <= 100; x++) {
    fireEvent.pointerMove(pet(), at(x))
    wait(10)
  }
  wait(20)
  const eyes = pet().querySelector<SVGGElement>('[data-part="eyes"]')!
  expect(eyes.style.transform).toBe('translate(1.70px, 0.00px)')
  expect(vi.mocked(speakPetThrottled).mock.calls).toEqual([
    ['pet', 'maimai'],
    ['pet', 'maimai'],
  ])
  expect(onRender).not.toHaveBeenCalled()
  fireEvent.pointerLeave(pet())
  expect(eyes.style.transform).toBe('')
})

test('with less motion the pointer is ignored and nothing flies', () => {
  vi.stubGlobal('matchMedia', () => ({ matches: true }))
  render(<PetRig mood="happy" interactive particles />)
  fireEvent.pointerDown(pet(), at(50))
  fireEvent.pointerUp(pet(), at(50))
  expect([pet().dataset.rigOnce, bursts]).toEqual([undefined, []])
})
