// Reading answers, files and caches, which may hold anything.

export type Fields = Record<string, unknown>

/** A list counts too. */
export const isRecord = (value: unknown): value is Fields => typeof value === 'object' && value !== null
export const isPlainObject = (value: unknown): value is Fields => isRecord(value) && !Array.isArray(value)
/** Neither NaN nor infinite. */
export const isNumber = (value: unknown): value is number => Number.isFinite(value)

export const fieldsOf = (value: unknown): Fields => (isRecord(value) ? value : {})
export const listOf = (value: unknown): unknown[] => (Array.isArray(value) ? value : [])
export const textOf = (value: unknown): string => (typeof value === 'string' ? value : '')
