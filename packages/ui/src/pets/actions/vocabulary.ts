// An action moves a pet's whole picture: in a loop while it idles in a mood, or once when something happens.
import { isOneOf } from '#domain/lookup.ts'
import { roundTo } from '#domain/numbers.ts'

export const PET_ACTION_TRIGGER_LABELS = {
  'idle:calm': '待机 · 平静',
  'idle:happy': '待机 · 开心',
  'idle:clingy': '待机 · 撒娇',
  'idle:sleepy': '待机 · 困倦',
  'idle:bored': '待机 · 无聊',
  'idle:hungry': '待机 · 饥饿',
  'idle:dirty': '待机 · 脏了',
  'idle:sick': '待机 · 生病',
  tap: '点击形象',
  feed: '喂食',
  clean: '清洁',
  play: '陪伴',
  levelup: '等级提升',
  correct: '答题成长',
} as const

export type PetActionTrigger = keyof typeof PET_ACTION_TRIGGER_LABELS
export const PET_ACTION_TRIGGERS = Object.keys(PET_ACTION_TRIGGER_LABELS) as readonly PetActionTrigger[]

export const PET_ACTION_EASINGS = ['linear', 'ease', 'ease-in', 'ease-out', 'ease-in-out'] as const
export const PET_ACTION_ORIGINS = ['feet', 'center', 'top'] as const
export const ACTION_ORIGIN_TRANSFORMS = { feet: '50% 90%', center: '50% 50%', top: '50% 10%' } as const

export const PET_ACTION_KEY_PATTERN = /^[a-z][a-z0-9_-]{1,31}$/

/** Ranges are the least and the most. */
export const PET_ACTION_LIMITS = {
  frames: [2, 12],
  durationMs: [200, 10_000],
  defaultDurationMs: { infinite: 3200, once: 600 },
  amplitude: [0.2, 3],
  move: { '%': [-40, 40], px: [-60, 60] },
  scale: [0.5, 1.6],
  rotate: [-45, 45],
  opacity: [0, 1],
  nameLength: 16,
  descLength: 60,
} as const

/** A value that changes nothing is left out. */
export interface ActionFrame {
  /** the place in the cycle, in percent */
  at: number
  x?: number
  y?: number
  scale?: number
  /** degrees, clockwise */
  rotate?: number
  opacity?: number
}

export interface PetAction {
  actionKey: string
  name: string
  desc: string
  bindings: PetActionTrigger[]
  frames: ActionFrame[]
  durationMs: number
  easing: (typeof PET_ACTION_EASINGS)[number]
  loop: 'infinite' | 'once'
  /** multiplies every change of every frame */
  amplitude: number
  moveUnit: '%' | 'px'
  origin: (typeof PET_ACTION_ORIGINS)[number]
  status: 'active' | 'disabled'
  /** the lower wins */
  sortOrder: number
}

export const neutralFrame = (at: number): ActionFrame => ({ at })

export const normalizeTrigger = (value: unknown) => (isOneOf(PET_ACTION_TRIGGERS, value) ? value : null)
export const isIdleTrigger = (value: unknown) => normalizeTrigger(value)?.startsWith('idle:') ?? false
export const normalizeEasing = (value: unknown) => (isOneOf(PET_ACTION_EASINGS, value) ? value : 'ease-in-out')
export const normalizeOrigin = (value: unknown) => (isOneOf(PET_ACTION_ORIGINS, value) ? value : 'feet')

/** Numbers may come as text; null stands for one that is absent or unreadable. */
export function parseActionNumber(value: unknown): number | null {
  if (value === undefined || value === null || value === '') return null
  const number = Number(value)
  return Number.isFinite(number) ? number : null
}

export const roundTo4 = (value: number) => roundTo(value, 4)
