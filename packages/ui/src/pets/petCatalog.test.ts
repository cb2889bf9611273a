import { expect, test, vi } from 'vitest'
import {
  gearStyleFor,
  petCatalogVersion,
  setGearCatalog,
  setSpeciesCatalog,
  speciesSvgSource,
  subscribePetCatalog,
} from './petCatalog.ts'
import { petRenderMode } from './rig/petRenderMode.ts'

test('published drawings are found by their species, blank ones are left out', () => {
  const species = [
    { speciesId: 'sp_yeti', svgSource: '<svg/>' },
    { speciesId: 'sp_tuantu', svgSource: ' \n' },
    { speciesId: 'sp_yeti', svgSource: '<svg viewBox="0 0 1 1"/>' },
    { svgSource: '<svg/>' },
    null,
  ]
  const listener = vi.fn()
  const leave = subscribePetCatalog(listener)
  setSpeciesCatalog({ species, version: 'v7' })
  leave()
  expect(listener).toHaveBeenCalledOnce()
  expect(petCatalogVersion()).toBe('v7|0')
  expect(['yeti', ' sp_yeti ', 'tuantu', '', null].map(speciesSvgSource)).toEqual([
    '<svg viewBox="0 0 1 1"/>',
    '<svg viewBox="0 0 1 1"/>',
    '',
    '',
    '',
  ])
  // a published drawing without moving parts is shown still, whatever the built-in species could do
  expect([petRenderMode('yeti'), petRenderMode('tuantu'), petRenderMode('tuantu', null, 'none')]).toEqual([
    'figure',
    'rig',
    'figure',
  ])
  setSpeciesCatalog('nonsense')
  expect(speciesSvgSource('yeti')).toBe('')
})

test('gear styles are read with care', () => {
  const hat = { slot: 'hat', key: 'tophat', svgSource: '<svg/>' }
  setGearCatalog({
    styles: [{ ...hat, scale: 2 }, { ...hat, scale: -1, anchor: { x: '7', y: 'x' }, fit: 'tight' }, { slot: 'hat' }],
  })
  expect(gearStyleFor('hat', 'tophat')).toEqual({
    kind: 'library',
    style: { ...hat, name: '', scale: 1, anchor: { x: 7, y: 0 }, fit: 'host' },
  })
  expect(gearStyleFor('scarf', 'tophat')).toEqual({ kind: 'constant' })
  setGearCatalog(null)
})
