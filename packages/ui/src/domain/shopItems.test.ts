/*
 * Checks the label fallbacks, the separation of the effect catalogues and the two ways to
 * recognise a seed. The name 'constructor' stands for keys that a plain object inherits, which
 * must not pass as entries.
 */
import { expect, test } from 'vitest'
import {
  badgeTierLabel,
  findFilterEffect,
  findMenuEffect,
  isEnglishTreeSeedItem,
  shopItemTypeLabel,
} from './shopItems.ts'

test('unknown types and tiers show as they are', () => {
  expect(['menu_effect', 'gift', 'constructor', null].map(shopItemTypeLabel)).toEqual([
    '菜单特效',
    'gift',
    'constructor',
    '',
  ])
  expect(['legend', 'mythic', undefined].map(badgeTierLabel)).toEqual(['传说', 'mythic', ''])
})

// The id exists among the filter effects, so the menu finder has to miss it.
test('an effect belongs to one catalogue', () => {
  expect([findMenuEffect('water-drop'), findFilterEffect('water-drop')?.name]).toEqual([null, '水滴筛选'])
})

test('a seed is known by its type or its effect', () => {
  expect(isEnglishTreeSeedItem({ type: 'consumable', payload: { effect: 'english_tree_seed' } })).toBe(true)
  expect(isEnglishTreeSeedItem({ type: 'english_tree_seed' })).toBe(true)
  expect([isEnglishTreeSeedItem({ type: 'consumable' }), isEnglishTreeSeedItem(null)]).toEqual([false, false])
})
