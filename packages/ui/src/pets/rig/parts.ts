// The parts of a pet that move by themselves, and how each pet is tuned.
import type { PetPartName } from '../data/partOrders.ts'

/** In the order, and with the names, in which designers are offered them. */
export const RIG_PART_LABELS: Record<PetPartName, string> = {
  shadow: '地面投影',
  tuft: '头顶毛包',
  tail: '尾巴',
  earL: '左耳',
  earR: '右耳',
  hair: '呆毛/头饰发',
  body: '身体',
  outfit: '服装',
  armL: '左臂',
  armR: '右臂',
  legL: '左腿',
  legR: '右腿',
  footL: '左脚',
  footR: '右脚',
  claw: '爪尖/蹄',
  head: '头',
  blush: '腮红',
  eyes: '眼睛',
  mouth: '嘴',
  muzzle: '口鼻/面纹',
  teeth: '门牙',
  fx: '情绪符号',
  acc: '配饰',
}

export const RIG_PART_NAMES = Object.keys(RIG_PART_LABELS) as readonly PetPartName[]
export const RIG_PART_NAME_SET: ReadonlySet<string> = new Set(RIG_PART_NAMES)

/** A part, or the whole figure. */
export type RigTarget = PetPartName | 'root'

/** These stay on the ground when the figure moves. */
export const RIG_UNROOTED_PARTS: readonly PetPartName[] = ['shadow']

export const RIG_ROOT_CLASS = 'vl-rig-root'
export const RIG_STYLE_ID = 'vellora-pet-rig'

export type Point = readonly [x: number, y: number]
export const RIG_DEFAULT_ROOT_PIVOT: Point = [60, 96]

/** How far a pet moves, how long each movement takes, and how far its parts trail behind. */
export const RIG_AMP_VAR = '--vl-amp'
export const RIG_TEMPO_VAR = '--vl-tempo'
export const RIG_LAG_VAR = '--vl-lag'

export const RIG_VARIABLE_FORMATS = {
  [RIG_AMP_VAR]: (amplitude: number) => amplitude.toFixed(3),
  [RIG_TEMPO_VAR]: (tempo: number) => tempo.toFixed(3),
  [RIG_LAG_VAR]: (lag: number) => `${Math.round(lag)}ms`,
}

/** How much each part trails; the others move at once. */
export const RIG_PART_DEPTHS: Partial<Record<RigTarget, number>> = {
  tail: 1,
  earL: 0.72,
  earR: 0.8,
  hair: 1.18,
  head: 0.22,
  armL: 0.2,
  armR: 0.24,
}

export const rigPartDepth = (part: RigTarget) => RIG_PART_DEPTHS[part] ?? 0
