// @vitest-environment jsdom
import { act, renderHook } from '@testing-library/react'
import { afterEach, expect, test, vi } from 'vitest'
import { leafMenuLabelTilt, placeLeafMenu, ringSectorPath } from '../menu/leafMenu.ts'
import { screenToWorld } from '../model/viewport.ts'
import { leaf, word } from '../scene.fixture.ts'
import { LevelCap } from './levelCap.ts'
import { leafTargets, rootWordAtPoint } from './targets.ts'
import { useTreeViewport, type ViewportInputs } from './useTreeViewport.ts'

const KEY = 'vellora:treeview:english:junior'
const size = { vw: 1000, vh: 1000 }
const subject = { stage: 'junior', treeVersion: 'v1', bboxVersion: 'h1' }
const FITTED = { cx: 500, cy: 500, scale: 0.95 }
const SEEN = { cx: 3, cy: 4, scale: 500 }

afterEach(() => {
  localStorage.clear()
  vi.useRealTimers()
  vi.unstubAllGlobals()
})

function showView(more: Partial<ViewportInputs> = {}) {
  const onInvalidated = vi.fn()
  const inputs = { ...subject, size, box: { minX: 0, minY: 0, maxX: 1000, maxY: 1000 }, onInvalidated }
  const hook = renderHook((own) => useTreeViewport({ ...inputs, ...own }), { initialProps: more })
  return { ...hook, onInvalidated }
}

test.each([
  [{}, 'v1', SEEN, 0],
  [{ bboxVersion: 'h0' }, 'v1', FITTED, 1],
  [{ scale: 0 }, 'v1', FITTED, 1],
  [{ v: 2 }, 'v1', FITTED, 1],
  [{}, '', FITTED, 0],
])('a stored view with %o, for tree version "%s"', (change, treeVersion, vp, notices) => {
  localStorage.setItem(KEY, JSON.stringify({ v: 1, ...subject, ...SEEN, ...change }))
  const { result, onInvalidated } = showView({ treeVersion })
  expect([result.current.vp, onInvalidated.mock.calls.length]).toEqual([vp, notices])
})

test('a view that is restored as the stage is measured is exact; a later resize keeps the relative zoom', () => {
  localStorage.setItem(KEY, JSON.stringify({ v: 1, ...subject, ...SEEN, scale: 4 }))
  const { result, rerender } = showView({ treeVersion: '', size: { vw: 960, vh: 600 } })
  rerender({})
  expect(result.current.vp.scale).toBe(4)
  rerender({ size: { vw: 500, vh: 500 } })
  expect(result.current.vp).toEqual({ ...SEEN, scale: 2 })
})

test('a zoom keeps the point under the pointer, stops at its limit and is stored when the wheel rests', () => {
  vi.useFakeTimers()
  const { result } = showView()
  const at = { x: 100, y: 200 }
  act(() => result.current.zoomAt(1000, at.x, at.y))
  expect(result.current.vp.scale).toBe(76)
  const { x, y } = screenToWorld(at, FITTED, size)
  expect(screenToWorld(at, result.current.vp, size)).toEqual({ x: expect.closeTo(x), y: expect.closeTo(y) })
  expect(localStorage.getItem(KEY)).toBeNull()
  vi.advanceTimersByTime(300)
  expect(JSON.parse(localStorage.getItem(KEY)!)).toMatchObject({ v: 1, ...subject, scale: 76 })
})

test('with a shell the view lives in its file, and an answer for earlier content is dropped', async () => {
  const answers: ((record: object) => void)[] = []
  const treeViewStateSet = vi.fn(async () => true)
  vi.stubGlobal('vellora', { treeViewStateSet, treeViewStateGet: () => new Promise((end) => answers.push(end)) })
  const { result, rerender } = showView({ treeVersion: 'v0' })
  rerender({})
  await act(async () => answers[1]({ v: 1, ...subject, ...SEEN }))
  await act(async () => answers[0]({}))
  expect(result.current.vp).toEqual(SEEN)
  act(() => result.current.fit())
  expect(treeViewStateSet).toHaveBeenCalledWith('junior', expect.objectContaining(FITTED))
  expect(localStorage.getItem(KEY)).toBeNull()
})

test('the level cap follows the median frame rate, and a crowded picture does not flip', () => {
  const governor = new LevelCap()
  const after = (...rates: number[]) => rates.map((fps) => governor.sampled(fps)).at(-1)
  const smooth = Array<number>(6).fill(60)
  expect([after(5, 5, 5, 40, 60, 60), after(5, 5, 5, 29, 60, 60), after(...smooth)]).toEqual([3, 2, 3])
  const still = {}
  expect([governor.drew(3800, still), governor.drew(2900, still), after(...smooth)]).toEqual([2, 2, 2])
  governor.drew(3100, {})
  expect(after(...smooth)).toBe(2)
  governor.drew(2900, {})
  expect(after(...smooth)).toBe(3)
})

test('forty leaves get buttons: those with words first, then the nearest; far out no element leaf does', () => {
  const vp = { cx: 0, cy: 0, scale: 1 }
  const elements = Array.from({ length: 45 }, (_, k) => leaf(`e${k}`, 't', [440 - 10 * k, 0]))
  const leaves = [
    ...elements,
    leaf('word', 't', [510, 0], { kind: 'word' }),
    leaf('out', 't', [521, 0], { kind: 'word' }),
  ]
  const keysAt = (lod: number) => leafTargets(leaves, vp, size, lod).map((target) => target.leaf.leafKey)
  expect(keysAt(1)).toEqual([...elements.slice(6).map(({ leafKey }) => leafKey), 'word'])
  expect(keysAt(0)).toEqual(['word'])
  const words = [word('', [0, 0]), word('first', [18, 0]), word('second', [-18, 0])]
  expect([500, 537].map((x) => rootWordAtPoint(words, { x, y: 500 }, vp, size)?.w)).toEqual(['first', undefined])
})

test('the ring menu stays inside the window, and its labels stay readable', () => {
  expect([1280, 700, 200].map((width) => placeLeafMenu({ x: 20, y: 400 }, width, 800).cx)).toEqual([142, 114, 114])
  expect(ringSectorPath(132, 68, 0, 120)).toBe('M132,0A132,132 0 0 1 -66,114.32L-34,58.89A68,68 0 0 0 68,0Z')
  expect([-90, 90, -60, -30, 30, 0].map(leafMenuLabelTilt)).toEqual([0, 0, 30, 34, -34, 34])
})
