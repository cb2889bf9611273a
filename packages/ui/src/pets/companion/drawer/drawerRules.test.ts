import { expect, test } from 'vitest'
import { setSpeciesCatalog } from '../../petCatalog.ts'
import { derivePetPerkEffects } from '../../petState.ts'
import { dexEntries } from './dexEntries.ts'
import { describeAttributePerk } from './perks.ts'

test.each([
  ['vitality', 45, false, { active: true, tag: '粮食吃完了', supplyHref: '/shop?type=pet_food' }],
  ['vitality', 25, true, { active: false, tag: '还差 15 点解锁' }],
  ['practice', 40, true, { active: true, tag: '在起作用' }],
  ['inspire', 33, true, { now: '喂它、陪它时亲密度多涨 8%' }],
  ['inspire', 2, true, { now: '喂它、陪它时亲密度多涨 1%' }],
  ['wisdom', 33, true, { now: '答对题时更容易涨经验，概率 +5%' }],
  ['wisdom', 3, true, { active: false, tag: '越高越多' }],
  ['express', Number.NaN, true, { tag: '还差 40 点解锁' }],
] as const)('the perk of %s %d', (key, value, stocked, perk) => {
  expect(describeAttributePerk(key, value, derivePetPerkEffects({ [key]: value }), stocked)).toMatchObject(perk)
})

test('a pet of a species that is not built in joins the end of the collection', () => {
  const pet = (speciesId: string) => ({
    speciesId,
    name: '球球',
    speciesName: '某',
    icon: '🐾',
    level: 2,
    isMain: false,
  })
  const entries = dexEntries([pet('sp_owl'), pet('sp_tuantu')])
  expect(entries.flatMap(({ key, owned }, at) => (owned ? `${at} ${key}` : []))).toEqual(['1 tuantu', '14 owl'])
})

test('what designers wrote about a species goes before the built-in words, drawn or not', () => {
  setSpeciesCatalog({ version: '1', species: [{ speciesId: 'sp_tuantu', tag: '耳朵会打结' }] })
  expect(
    dexEntries([])
      .slice(0, 2)
      .map(({ tag }) => tag),
  ).toEqual(['圆耳 · 呆毛 · 圆尾', '耳朵会打结'])
  setSpeciesCatalog(null)
})
