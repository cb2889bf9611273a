import type { PetSpeciesKey } from './species.ts'

/**
 * A part's name tells where a piece moves, not what it shows: the dragon's wings are its arms. A pet can be shown as
 * one picture or with every part moving by itself.
 */
export type PetPartName =
  | 'shadow'
  | 'tuft'
  | 'tail'
  | 'earL'
  | 'earR'
  | 'body'
  | 'outfit'
  | 'footL'
  | 'footR'
  | 'hair'
  | 'blush'
  | 'eyes'
  | 'mouth'
  | 'fx'
  | 'acc'
  | 'teeth'
  | 'muzzle'
  | 'armL'
  | 'armR'
  | 'claw'
  | 'legL'
  | 'legR'
  | 'head'

/** The order in which each species' parts are drawn, back to front. */
// biome-ignore format: a table
export const SPECIES_PART_ORDERS: Record<PetSpeciesKey, readonly PetPartName[]> = {
  xuezi: ['shadow', 'tuft', 'tail', 'earL', 'earR', 'body', 'outfit', 'footL', 'footR', 'hair', 'blush', 'eyes', 'mouth', 'fx', 'acc'],
  tuantu: ['shadow', 'earL', 'earR', 'tail', 'body', 'outfit', 'footL', 'footR', 'blush', 'eyes', 'mouth', 'fx', 'teeth', 'acc'],
  xingmi: ['shadow', 'earL', 'earR', 'tail', 'body', 'outfit', 'footL', 'footR', 'blush', 'eyes', 'mouth', 'fx', 'acc'],
  chaizi: ['shadow', 'earL', 'earR', 'body', 'tail', 'muzzle', 'outfit', 'footL', 'footR', 'teeth', 'blush', 'eyes', 'mouth', 'fx', 'acc'],
  longlong: ['shadow', 'armL', 'armR', 'tail', 'earL', 'earR', 'body', 'outfit', 'footL', 'footR', 'claw', 'blush', 'eyes', 'mouth', 'fx', 'muzzle', 'acc'],
  xiaoxiao: ['shadow', 'tail', 'earL', 'earR', 'hair', 'body', 'outfit', 'footL', 'footR', 'claw', 'blush', 'eyes', 'mouth', 'fx', 'muzzle', 'acc'],
  maimai: ['shadow', 'tail', 'earL', 'earR', 'body', 'legL', 'legR', 'footL', 'footR', 'outfit', 'armL', 'armR', 'head', 'blush', 'eyes', 'mouth', 'fx', 'acc'],
  xueqiu: ['shadow', 'tail', 'armR', 'earL', 'earR', 'muzzle', 'body', 'legL', 'legR', 'footL', 'footR', 'outfit', 'head', 'blush', 'eyes', 'mouth', 'fx', 'acc'],
  naitang: ['shadow', 'tail', 'earL', 'earR', 'muzzle', 'body', 'claw', 'legL', 'legR', 'footL', 'footR', 'outfit', 'head', 'blush', 'eyes', 'mouth', 'fx', 'acc'],
  banban: ['shadow', 'armL', 'armR', 'earL', 'earR', 'body', 'outfit', 'legL', 'legR', 'footL', 'footR', 'head', 'blush', 'eyes', 'mouth', 'fx', 'acc'],
  dodo: ['shadow', 'tail', 'earL', 'earR', 'body', 'outfit', 'legL', 'legR', 'footL', 'footR', 'head', 'eyes', 'blush', 'muzzle', 'mouth', 'acc'],
  juzi: ['shadow', 'body', 'tail', 'hair', 'armL', 'armR', 'outfit', 'footL', 'footR', 'blush', 'eyes', 'mouth', 'fx', 'acc'],
  paopao: ['shadow', 'armL', 'legL', 'tail', 'legR', 'armR', 'body', 'outfit', 'blush', 'eyes', 'mouth', 'fx', 'acc'],
  linlin: ['shadow', 'tail', 'legL', 'legR', 'body', 'outfit', 'head', 'earL', 'earR', 'muzzle', 'armL', 'armR', 'blush', 'eyes', 'mouth', 'fx', 'acc'],
  penguin: ['shadow', 'legL', 'legR', 'armL', 'armR', 'body', 'hair', 'outfit', 'muzzle', 'blush', 'eyes', 'mouth', 'fx', 'acc'],
}

export const PET_PART_ORDER = SPECIES_PART_ORDERS.xuezi
