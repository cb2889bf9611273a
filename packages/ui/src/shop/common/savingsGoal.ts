import type { SavingsGoal, ShopItem } from '#service/api/walletApi.ts'
import { shopItemName } from '../shopItem.ts'

export type NamedGoal = SavingsGoal & { item?: ShopItem; name: string }

/** The goal with its item, as long as that is on the shelf. */
export function namedGoal(goal: SavingsGoal | null | undefined, shelf: readonly ShopItem[] | null): NamedGoal | null {
  if (!goal) return null
  const item = shelf?.find(({ itemId }) => itemId === goal.targetItemId)
  return { ...goal, item, name: item ? shopItemName(item) : goal.targetItemId }
}
