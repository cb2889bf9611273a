import type { PetRecord } from '#service/api/petApi.ts'
import type { InventoryRow } from '#service/api/walletApi.ts'
import { PET_SHOP_PRESETS } from '../petGoods.ts'

export const PET: PetRecord = {
  name: '豆包',
  speciesId: 'sp_xuezi',
  speciesName: '学仔',
  ear: 'round',
  defaultColor: '#7c9cff',
  stage: 'juvenile',
  level: 4,
  exp: 85,
  mood: 'happy',
  moodEmoji: '😊',
  moodLabel: '开心',
  moodHint: '状态很好',
  satiety: 70,
  cleanliness: 70,
  intimacy: 80,
  attributes: {},
  cooldowns: { feedLeftSec: 0, cleanLeftSec: 0, playLeftSec: 0 },
  playToday: 0,
  playCapPerDay: 10,
  accessories: [],
}

export const owning = (...itemIds: string[]): InventoryRow[] =>
  itemIds.map((itemId) => ({
    itemId,
    qty: 1,
    equipped: false,
    item: PET_SHOP_PRESETS.find((item) => item.itemId === itemId),
  }))
