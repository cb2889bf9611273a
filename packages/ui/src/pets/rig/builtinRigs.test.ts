import { expect, test } from 'vitest'
import { SPECIES_PART_ORDERS } from '../data/partOrders.ts'
import type { PetSpeciesKey } from '../data/species.ts'
import { BUILTIN_PET_RIGS, juziPoint } from './builtinRigs.ts'

const species = Object.keys(SPECIES_PART_ORDERS) as PetSpeciesKey[]

test.each(species)('the moving parts of %s are those of its picture, in the same order', (key) => {
  const { parts, build, rootPivot } = BUILTIN_PET_RIGS[key]
  expect(parts).toEqual(SPECIES_PART_ORDERS[key])
  const painted = build({ k: 'p', mood: 'clingy', outfit: 'star', accessories: [{ slot: 'hat', key: 'crown' }] })
  expect(parts.filter((part) => !painted.parts[part])).toEqual([])
  expect(Object.keys(painted.parts).filter((part) => !parts.some((name) => name === part))).toEqual([])
  expect(painted.defs).toContain("id='p_")
  expect(rootPivot[1]).toBeGreaterThan(90)
})

test('the orange moves where it is shown', () => {
  expect(juziPoint(60, 102.8)).toEqual([57.5, 104.25])
  const { nodes, rootPivot, build } = BUILTIN_PET_RIGS.juzi
  expect([rootPivot, nodes.find(({ part }) => part === 'armR')?.pivot]).toEqual([
    [57.5, 102.11],
    [83.9, 71.02],
  ])
  expect(build({ k: 'p' }).parts.body).toMatch(/^<g transform='translate\(-22\.9 -33\.5\) scale\(1\.34\)'>/)
})
