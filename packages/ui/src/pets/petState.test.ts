// @vitest-environment jsdom
import { expect, test } from 'vitest'
import { anchorFromViewportPoint, PET_ANCHOR_KEY, readPetAnchor, setPetAnchor } from './petAnchor.ts'
import { gearFromShopItem } from './petGear.ts'
import { PET_SHOP_PRESETS } from './petGoods.ts'
import { derivePetPerkEffects, groupPetInventory, hasPerkStock, petLevelState } from './petState.ts'

test.each<[attributes: object, effects: object]>([
  [{}, { tone: 'baseline', autoFeed: false, autoClean: false, intimacyScale: 1, expChanceAdd: 0 }],
  [
    { express: 40, vitality: 40, practice: 39, inspire: 33 },
    { tone: 'lively', autoFeed: true, autoClean: false, intimacyScale: 1.0825 },
  ],
  [
    { express: 70, inspire: 250, wisdom: 100 },
    { tone: 'chatty', intimacyScale: 1.25, expChanceAdd: 0.15 },
  ],
  [
    { inspire: -5, wisdom: 'much' },
    { intimacyScale: 1, expChanceAdd: 0 },
  ],
])('the perks of %j', (attributes, effects) => {
  expect(derivePetPerkEffects(attributes)).toMatchObject(effects)
})

test('what the backend says of the level holds over the curve', () => {
  const levels = [{ level: 1 }, { level: 1, pendingLevels: 0 }, { level: 100, pendingLevels: 1 }]
  expect(levels.map((pet) => petLevelState({ exp: 60, ...pet }).canLevelUp)).toEqual([true, false, false])
})

test('the built-in goods fall into their groups, and each accessory is the style it names', () => {
  const rows = PET_SHOP_PRESETS.map((item) => ({ itemId: item.itemId, qty: 1, equipped: false, item }))
  const groups = groupPetInventory(rows)
  expect(new Set(rows.map(({ itemId }) => itemId)).size).toBe(43)
  expect(Object.values(groups).map(({ length }) => length)).toEqual([3, 1, 1, 1, 3, 12, 3, 6])
  for (const { item } of groups.accessories) expect(gearFromShopItem(item)?.key).toBe(item.payload?.gearKey)
  expect(hasPerkStock('vitality', groups)).toBe(true)

  const apple = rows[0]
  const poor = groupPetInventory([
    { ...apple, qty: 0 },
    { ...apple, item: null },
    { ...apple, item: { ...apple.item, payload: {} } },
  ])
  expect(poor.food).toHaveLength(1)
  expect((['vitality', 'practice', 'wisdom'] as const).map((key) => hasPerkStock(key, poor))).toEqual([
    false,
    false,
    true,
  ])
})

test("the floating pet's place is kept within the window", () => {
  const read = (stored: string) => {
    localStorage.setItem(PET_ANCHOR_KEY, stored)
    return readPetAnchor()
  }
  expect(['{"x":2,"y":-1}', '{"x":"0.5","y":0}', '{'].map(read)).toEqual([{ x: 1, y: 0 }, null, null])
  expect(anchorFromViewportPoint(500, 40.5, { w: 1000, h: 50 }, 64)).toEqual({ x: 0.5, y: 0.5 })

  const { dataset, style } = document.documentElement
  setPetAnchor({ x: 0.5, y: 3 })
  expect([dataset.petAnchor, style.cssText]).toEqual(['free', '--pet-x: 0.5000; --pet-y: 1.0000;'])
  setPetAnchor(null)
  expect([dataset.petAnchor, style.cssText]).toEqual([undefined, ''])
})
