// @vitest-environment jsdom
import { act, fireEvent, render, screen } from '@testing-library/react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import type { PetHouseState } from '#service/api/petApi.ts'
import { PetHouseView } from './PetHouseView.tsx'
import { setSpeciesCatalog } from './petCatalog.ts'
import { clearPetContent } from './petContent.ts'
import { PET_SHOP_PRESETS } from './petGoods.ts'
import { setPetHouseCatalog } from './petHouseCatalog.ts'
import { speakPetThrottled } from './petVoice.ts'

vi.mock('./petVoice.ts', () => ({ speakPetThrottled: vi.fn() }))

beforeEach(() => {
  vi.useFakeTimers()
  vi.mocked(speakPetThrottled).mockClear()
  vi.spyOn(HTMLCanvasElement.prototype, 'getContext').mockReturnValue(null)
  vi.spyOn(Element.prototype, 'getBoundingClientRect').mockReturnValue(new DOMRect(0, 0, 200, 160))
})
afterEach(() => {
  vi.useRealTimers()
  vi.restoreAllMocks()
  vi.unstubAllGlobals()
  act(clearPetContent)
})

const ITEMS = new Map(PET_SHOP_PRESETS.map((item) => [item.itemId, item]))
const PET = { speciesId: 'sp_dodo', ear: 'round' as const, mood: 'calm' as const, name: '豆包', accessories: [] }

const show = (house: PetHouseState = { furniture: ['i_furn_sofa'] }) =>
  render(<PetHouseView house={house} itemById={ITEMS} petState={PET} size={200} />)
const part = (name: string) => document.querySelector<HTMLElement>(`.pet-room-${name}`)!
const pet = () => screen.getByRole('img', { name: '宠物 豆包' })
const tapFloor = (clientX: number, clientY: number) => fireEvent.click(part('floor'), { clientX, clientY })
const wait = (ms: number) => act(() => vi.advanceTimersByTime(ms))
const said = () => vi.mocked(speakPetThrottled).mock.calls.map(([behaviour]) => behaviour)
const endTransition = (target: Element, propertyName = 'transform') =>
  fireEvent(target, Object.assign(new Event('transitionend', { bubbles: true }), { propertyName }))

test('the house shows its theme, its own colours and the furniture that is owned and known', () => {
  show({ themeId: 'h_night', floor: '#010203', furniture: ['i_furn_desk', 'i_sold', 'i_petacc_hat', 'i_furn_desk'] })
  expect([part('wall').style.backgroundColor, part('floor').style.backgroundColor]).toEqual([
    'rgb(35, 48, 87)',
    'rgb(1, 2, 3)',
  ])
  expect(part('tint').className).toContain('is-night')
  expect(screen.getByRole('group').textContent).toBe('📚📚')

  const themes = [null, { themeId: 'h_night', wallpaper: '#000000' }]
  act(() =>
    setPetHouseCatalog({ version: '2', themes, furniture: [{ furnitureId: 'f_desk', emoji: '🎹', x: 1, y: 1 }] }),
  )
  expect([part('wall').style.backgroundColor, screen.getByRole('group').textContent]).toEqual(['rgb(0, 0, 0)', '🎹🎹'])
})

test('a pet without moving parts stands in the still house', () => {
  setSpeciesCatalog({ version: '1', species: [{ speciesId: 'sp_dodo', svgSource: '<svg viewBox="0 0 120 120"/>' }] })
  show({ themeId: 'h_missing' })
  expect(pet().closest('.pet-house-svg')?.querySelector('rect')?.getAttribute('fill')).toBe('#fff3e6')
  expect(pet().dataset.petAction).toBe('idle-calm')
})

test('the pet walks to a tap, and only the end of its own walk stops it', () => {
  show()
  tapFloor(103, 138)
  expect([pet().dataset.rigState, said()]).toEqual(['idle', []])
  tapFloor(0, 999)
  expect(part('pet').style.transform).toBe('translate(20px, 150px) scale(1.1)')
  expect(part('pet').dataset.facing).toBe('left')
  endTransition(pet())
  endTransition(part('pet'), 'opacity')
  fireEvent.click(pet())
  expect([pet().dataset.rigState, said()]).toEqual(['walk', ['walk']])
  endTransition(part('pet'))
  expect(pet().dataset.rigState).toBe('idle')

  fireEvent.click(pet(), { clientX: 150, clientY: 130 })
  expect([pet().dataset.rigState, pet().dataset.rigOnce, said()]).toEqual(['play', 'praise', ['walk', 'praise']])
})

test('it plays at its furniture although no transition tells of the arrival, unless it is called away', () => {
  show()
  fireEvent.click(part('furn'))
  tapFloor(100, 138)
  wait(1400)
  expect([pet().dataset.rigState, said()]).toEqual(['idle', ['walk']])
  fireEvent.click(part('furn'))
  wait(1400)
  expect([pet().dataset.rigState, said()]).toEqual(['play', ['walk', 'play']])
  wait(1200)
  expect(pet().dataset.rigState).toBe('idle')
})

test.each([false, true])('left alone it wanders, unless less motion is wanted (%s)', (matches) => {
  vi.stubGlobal('matchMedia', () => ({ matches }))
  vi.spyOn(Math, 'random').mockReturnValue(0)
  const { unmount } = show()
  wait(5200)
  expect(pet().dataset.rigState).toBe(matches ? 'idle' : 'walk')
  unmount()
  expect(vi.getTimerCount()).toBe(0)
})
