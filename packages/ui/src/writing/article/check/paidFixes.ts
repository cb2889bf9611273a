import { webStorage } from '#service/store.ts'
import type { PaidFix } from '../sheets.ts'

const keyOf = (workspaceId: string) => `vellora:writing:paid-fixes:v1:${workspaceId}`

/** Options that were paid for and not yet picked outlast the visit. */
export function readPaidFixes(workspaceId: string): PaidFix[] {
  const stored = webStorage.getJson(keyOf(workspaceId))
  return Array.isArray(stored) ? stored : []
}

export function writePaidFixes(workspaceId: string, fixes: readonly PaidFix[]): void {
  if (fixes.length > 0) webStorage.setJson(keyOf(workspaceId), fixes)
  else webStorage.remove(keyOf(workspaceId))
}
