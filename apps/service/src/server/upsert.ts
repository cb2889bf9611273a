/** Puts the item in the place of the same one, or at the end. */
export function upsert<Item>(items: Item[], item: Item, isSame: (other: Item) => boolean): void {
  const at = items.findIndex(isSame)
  items[at < 0 ? items.length : at] = item
}
