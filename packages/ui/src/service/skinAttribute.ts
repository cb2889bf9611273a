import { SKIN_KEY, signInStorage } from './signInStorage.ts'

export const SKIN_IDS = [
  'default',
  'ocean',
  'forest',
  'candy',
  'dino',
  'sketch',
  'ink',
  'bubble',
  'galaxy',
  'tech',
  'berry',
  'aurora',
  'starry',
  'prism',
  'arcade',
  'notebook',
  'frost',
  'editorial',
  'glass',
  'glass-mint',
  'glass-rose',
  'glass-violet',
] as const

export type SkinId = (typeof SKIN_IDS)[number]

export const normalizeSkinId = (value: unknown): SkinId => SKIN_IDS.find((id) => id === value) ?? 'default'

export const readStoredSkin = (): SkinId => normalizeSkinId(signInStorage.get(SKIN_KEY))

export function storeSkin(id: string): void {
  signInStorage.set(SKIN_KEY, id)
}

/** The look of the whole page hangs on this one attribute. */
export function applySkinAttribute(id: string): void {
  globalThis.document?.documentElement.setAttribute('data-skin', id)
}
