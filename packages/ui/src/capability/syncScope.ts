import type { RequirementScope } from '#service/api/practiceApi.ts'

/** Parts of the curriculum that can be practised as a whole, from the narrowest to the widest. */
export const SYNC_SCOPE_LEVELS = ['req', 'lesson', 'unit', 'volume', 'grade', 'subject'] as const

/** Two scopes are the same when their keys are equal; a missing one has an empty key. */
export function syncScopeKey(scope: RequirementScope | null | undefined): string {
  if (!scope || typeof scope !== 'object') return ''
  const { scopeType, subject, version, word, reqId, lessonId, unitId, volumeId, grade } = scope
  const asked = word === undefined || word === null ? word : String(word).trim().toLowerCase()
  return [scopeType, subject, version, asked, reqId, lessonId, unitId, volumeId, grade].join('|')
}

/** Lists of requirements may hold single words among the ids, written as "w|" and the word. */
export function isWordScopeKey(key: unknown): boolean {
  return /^w\|\s*\S/.test(String(key ?? ''))
}

/** Volume ids repeat between editions, so a volume is known by both. */
export const volumeKey = ({ version, volumeId }: { version?: string | null; volumeId: string }): string =>
  version ? `${version}:${volumeId}` : volumeId
