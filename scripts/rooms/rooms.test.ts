import { expect, test } from 'vitest'
import { roomFaults } from './rooms.ts'

test.each([
  ['shop/a/A.tsx', '#kit/controls/Button.tsx', null],
  ['shop/a/A.tsx', '../b/B.tsx', null],
  ['shop/a/A.tsx', '#pets/PetSvg.tsx', null],
  ['frame/A.tsx', '#pets/companion/Widget.tsx', null],
  ['shop/a/A.tsx', '#pets/rig/clips.ts', 'only the files directly in pets'],
  ['shop/a/A.tsx', '../../pets/PetSvg.tsx', 'stays in its room'],
  ['brandNew/A.tsx', '#frame/nav/navItems.ts', 'stands below frame'],
  ['kit/A.tsx', '#brandNew/B.tsx', 'stands below brandNew'],
  ['domain/a.ts', '#service/store.ts', 'stands below service'],
])('%s imports %s', (file, target, fault) => {
  expect(roomFaults({ [file]: `import { x } from '${target}'` })).toEqual(fault ? [expect.stringContaining(fault)] : [])
})

test('two rooms never import each other, not even on demand', () => {
  const faults = roomFaults({ 'shop/A.tsx': "import '#pets/B.tsx'", 'pets/B.tsx': "await import('#shop/C.tsx')" })
  expect(faults).toEqual([expect.stringContaining('never import each other')])
})
