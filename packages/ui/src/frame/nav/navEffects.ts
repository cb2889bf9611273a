/*
 * Tells which kind of navigation a menu effect's id asks for, with `none` for anything else.
 */
import { entryOf, type Table } from '#domain/lookup.ts'
import { isMenuEffectId } from '#domain/shopItems.ts'

type NavEffectKind = 'pill' | 'rail-hover' | 'badge' | 'top-nav' | 'none'

const EFFECT_KINDS: Table<string, NavEffectKind> = {
  'liquid-pill': 'pill',
  'rail-hover': 'rail-hover',
  'status-badge': 'badge',
  'top-mega': 'top-nav',
}

export const isKnownNavEffect = (id: unknown): id is string => isMenuEffectId(id)

/** What the pupil's menu effect does to the navigation. */
export function navEffectKind(id: unknown): NavEffectKind {
  // An id that passes the check but has no row in the table ends as `none` too.
  return (isKnownNavEffect(id) && entryOf(EFFECT_KINDS, id)) || 'none'
}
