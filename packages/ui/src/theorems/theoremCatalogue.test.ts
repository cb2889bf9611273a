import { expect, test } from 'vitest'
import { listTheorems, NO_FILTER, theoremIdInAddress } from './page/listing.ts'
import { findTheorem, moduleOfTheorem, THEOREMS } from './theoremCatalogue.ts'

const FIELDS = {
  A: 'conclusion conditions counterexample drills example pitfalls proof',
  B: 'conclusion conditions drills pitfalls',
  C: 'note',
}

test('every theorem has the fields of its level and an id of its own that survives the address', () => {
  expect(THEOREMS.length).toBeGreaterThanOrEqual(80)
  for (const theorem of THEOREMS) {
    const { id, name, level, stage, triggers, ...fields } = theorem
    expect(Object.keys(fields).sort().join(' '), id).toBe(FIELDS[level])
    expect([fields.proof?.length, fields.drills?.length], id).toEqual(
      { A: [3, 2], B: [undefined, 1], C: [undefined, undefined] }[level],
    )
    expect(findTheorem(theoremIdInAddress({ search: '', hash: `#/training/theorems?id=${id}` }))).toBe(theorem)
  }
})

test.each([
  ['?id=ceva', '#/x?id=vieta', 'ceva'],
  ['', '#/x?id=%20vieta%20', 'vieta'],
  ['', '#/x?id=Vieta', undefined],
])('the address %s%s opens %s', (search, hash, id) =>
  expect(findTheorem(theoremIdInAddress({ search, hash }))?.id).toBe(id),
)

test.each([
  [{ stage: '初中' }, ['cosine-rule', 'heron']],
  [{ stage: '高中', level: 'A' }, ['cosine-rule', 'sine-rule']],
  [{ search: '２Ｒ　' }, ['sine-rule']],
  [{ dueOnly: true }, ['heron']],
])('the filter %o', (filter, ids) => {
  const progress = { heron: { steps: [], updatedAt: '', reviews: 1, reviewAt: '2025-03-01' } }
  const listed = listTheorems(moduleOfTheorem('heron')!, { ...NO_FILTER, ...filter }, progress, '2025-03-01')
  expect(listed.map(({ id }) => id)).toEqual(ids)
})
