import { webStorage } from '#service/store.ts'

const keyOf = (workspaceId: string) => `vellora:writing:check-collapsed:v1:${workspaceId}`

/** Paragraph id to whether its check panel was left folded. */
export function readCheckCollapsed(workspaceId: string): Record<string, boolean> {
  const stored = webStorage.getJson(keyOf(workspaceId))
  if (typeof stored !== 'object' || stored === null || Array.isArray(stored)) return {}
  return Object.fromEntries(Object.entries(stored).filter(([, flag]) => typeof flag === 'boolean'))
}

export function writeCheckCollapsed(workspaceId: string, members: Record<string, boolean>): void {
  webStorage.setJson(keyOf(workspaceId), { ...readCheckCollapsed(workspaceId), ...members })
}
