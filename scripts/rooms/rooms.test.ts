/*
 * Feeds roomFaults small made-up sources, keyed by path, so no file has to exist. The tables give
 * one import per case, with null where it is allowed and otherwise a piece of the expected
 * message. The last test needs two files at once, because its fault lies in the pair.
 */
import { expect, test } from 'vitest'
import { PAGE_ROOMS, roomFaults, SERVICE_ROOMS } from './rooms.ts'

// A folder missing from PAGE_ROOMS, such as brandNew, takes the place of '*': index 3, above kit
// at 2 and below frame at 4.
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
  const faults = roomFaults({ [file]: `import { x } from '${target}'` }, PAGE_ROOMS)
  // The list must match as a whole, so a second, unexpected fault fails the case too.
  expect(faults).toEqual(fault ? [expect.stringContaining(fault)] : [])
})

test.each([
  ['model/purse/shop.ts', '#model/judge/claims.ts', null],
  ['model/work/papers/papers.ts', '../answers/answering.ts', null],
  ['routes/shop/shopApi.ts', '#api/shopApi.ts', null],
  ['model/judge/judge.ts', '#model/practice/questions.ts', 'model/judge stands below model/practice'],
  ['server/answer.ts', '#seed/people.ts', 'server stands below seed'],
  ['model/judge/judge.ts', '../practice/questions.ts', 'stays in its room'],
  ['routes/shop/shopApi.ts', '../../service.ts', 'stays in its room'],
])('in the service %s imports %s', (file, target, fault) => {
  const faults = roomFaults({ [file]: `import { x } from '${target}'` }, SERVICE_ROOMS)
  expect(faults).toEqual(fault ? [expect.stringContaining(fault)] : [])
})

test('two rooms never import each other, not even on demand', () => {
  // Each import alone would pass; the pair is reported once, from the room whose name sorts first.
  const faults = roomFaults(
    { 'shop/A.tsx': "import '#pets/B.tsx'", 'pets/B.tsx': "await import('#shop/C.tsx')" },
    PAGE_ROOMS,
  )
  expect(faults).toEqual([expect.stringContaining('never import each other')])
})
