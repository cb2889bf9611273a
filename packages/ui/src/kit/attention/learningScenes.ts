export type SceneKind = 'session' | 'training'

const SESSION_SCENE = /^\/session(\/|$)/

/** The pages on which a pupil works at a special training: a text read sentence by sentence, a chapter of a classic. */
export const TRAINING_SCENE_PATTERNS: readonly RegExp[] = [
  /^\/reading\/session\/[^/]+$/,
  /^\/training\/classics\/[^/]+\/[^/]+$/,
]

/** The learning scene that a path belongs to, or null outside of them. */
export function sceneOf(path: string): SceneKind | null {
  if (SESSION_SCENE.test(path)) return 'session'
  return TRAINING_SCENE_PATTERNS.some((pattern) => pattern.test(path)) ? 'training' : null
}

/** The bare path of an address within the program: neither the hash sign nor the query. */
export const pathOfAddress = (address: string): string => address.replace(/^#/, '').replace(/\?.*$/s, '')

export const currentPath = (): string => pathOfAddress(location.hash) || location.pathname
