import type { RequirementScope } from '#service/api/practiceApi.ts'

/** A scope together with its name on screen. */
export interface RequirementContext {
  scope: RequirementScope
  label?: string
}

/** Pages that a practice session leads back to. */
export const SESSION_RETURN_PATHS = { etree: '/training/english-tree' } as const

export type SessionFrom = keyof typeof SESSION_RETURN_PATHS

export const SESSION_FROM_LABELS: Record<SessionFrom, string> = { etree: '英语树' }

const isReturnKey = (value: unknown): value is SessionFrom =>
  typeof value === 'string' && Object.hasOwn(SESSION_RETURN_PATHS, value)

/** The link that practises a scope, or null when the context names none. */
export function buildRequirementSessionUrl(
  context: RequirementContext | null | undefined,
  options: { from?: string } = {},
): string | null {
  const scope = context?.scope
  if (!scope || typeof scope !== 'object' || !scope.scopeType) return null
  const name = context.label ? `&name=${encodeURIComponent(context.label)}` : ''
  const from = isReturnKey(options.from) ? `&from=${options.from}` : ''
  return `/session?rscope=${encodeURIComponent(JSON.stringify(scope))}${name}${from}`
}

export function normalizeSessionFrom(value: unknown): SessionFrom | null {
  const key = String(value ?? '').trim()
  return isReturnKey(key) ? key : null
}

export function sessionReturnPath(value: unknown, fallback = '/'): string {
  const key = normalizeSessionFrom(value)
  return key ? SESSION_RETURN_PATHS[key] : fallback
}
