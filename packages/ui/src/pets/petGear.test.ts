import { expect, test } from 'vitest'
import { setGearCatalog } from './petCatalog.ts'
import { gearFromInventory, gearFromShopItem, outfitFromShopItem } from './petGear.ts'

test.each([
  [
    { itemId: 'i_petacc_glasses', payload: {} },
    { slot: 'glasses', key: 'round' },
  ],
  [{ payload: { slot: 'hat', gearKey: 'tophat' } }, { slot: 'hat', key: 'beanie' }],
  [{ payload: { slot: 'collar' } }, { slot: 'collar', key: 'bell' }],
  [{ payload: { slot: 'tail', gearKey: 'bell' } }, null],
  [{ itemId: 'constructor' }, null],
  [undefined, null],
])('the gear of %j', (item, gear) => expect(gearFromShopItem(item)).toEqual(gear))

test('a style that designers published is worn under its own key', () => {
  const tophat = { payload: { slot: 'hat', gearKey: 'tophat' } }
  setGearCatalog({ styles: [{ slot: 'hat', key: 'tophat', svgSource: '<svg/>' }] })
  expect(gearFromShopItem(tophat)).toEqual({ slot: 'hat', key: 'tophat' })
  setGearCatalog(null)
})

test.each([
  [{ payload: { outfitKey: 'star' } }, 'star'],
  [{ payload: { outfitKey: 'cape' } }, null],
  [{ itemId: 'i_petoutfit_explorer' }, 'explorer'],
])('the outfit of %j', (item, outfit) => expect(outfitFromShopItem(item)).toBe(outfit))

test('what a pet wears comes from its equipped items', () => {
  const items = new Map([
    ['i_petacc_hat', { itemId: 'i_petacc_hat' }],
    ['robe', { itemId: 'robe', payload: { outfitKey: 'scholar' } }],
  ])
  expect(gearFromInventory({ accessories: ['gone', 'i_petacc_hat'], outfit: 'robe' }, items)).toEqual({
    accessories: [{ slot: 'hat', key: 'beanie' }],
    outfit: 'scholar',
    tone: '#5b6cff',
  })
  expect(gearFromInventory({}, items)).toEqual({ accessories: [], outfit: null, tone: null })
})
