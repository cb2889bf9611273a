// @vitest-environment jsdom
import { render } from '@testing-library/react'
import { afterEach, expect, test, vi } from 'vitest'
import { node } from '../scene.fixture.ts'
import { recorder } from './recorder.fixture.ts'
import { TreeFlowParticles } from './TreeFlowParticles.tsx'

afterEach(() => {
  vi.restoreAllMocks()
  vi.unstubAllGlobals()
})

test('nothing moves for those who asked for less motion', () => {
  const { ctx, of } = recorder()
  const frame = vi.spyOn(window, 'requestAnimationFrame')
  vi.spyOn(HTMLCanvasElement.prototype, 'getContext').mockReturnValue(ctx as never)
  vi.stubGlobal('matchMedia', () => ({ matches: true, addEventListener() {}, removeEventListener() {} }))
  const onCount = vi.fn()
  const scene = { size: { vw: 300, vh: 200 }, vp: { cx: 0, cy: 0, scale: 1 }, words: [] }
  render(<TreeFlowParticles {...scene} nodes={[node('a', 'trunk', [0, 0], [0, 90])]} onCount={onCount} />)
  expect(of('fillRect').map(({ args }) => args)).toEqual([[0, 0, 300, 200]])
  expect(onCount.mock.calls).toEqual([[0]])
  expect(frame).not.toHaveBeenCalled()
})
