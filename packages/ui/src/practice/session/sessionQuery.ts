import { SYNC_SCOPE_LEVELS } from '#capability/syncScope.ts'
import { normalizeSessionFrom, type SessionFrom } from '#kit/sessionLinks.ts'
import type { RequirementScope } from '#service/api/practiceApi.ts'

/** What the questions of a visit are made for. */
export type SessionAnchor =
  | { kind: 'theorem'; theoremId: string; stepKey: string | null }
  | { kind: 'remediation'; rowId: string }
  | { kind: 'scope'; scope: RequirementScope }
  | { kind: 'node'; nodeId: string }

export interface SessionQuery {
  anchor: SessionAnchor | null
  /** May stand beside another anchor; study time is then still counted for the node's subject. */
  nodeId: string | null
  name: string
  from: SessionFrom | null
}

const ROW_ID = /^[0-9a-f]{24}$/i
const THEOREM_ID = /^[a-z0-9][a-z0-9-]{1,39}$/i
const STEP_KEY = /^[a-z][a-z0-9_]{0,23}$/

/** Reads the address of the practice page; a value that doesn't have its form counts as absent. */
export function readSessionQuery(search: string): SessionQuery {
  const query = new URLSearchParams(search)
  const text = (key: string) => (query.get(key) ?? '').trim()
  const matching = (key: string, form: RegExp) => (form.test(text(key)) ? text(key) : null)

  const nodeId = ['', 'null', 'undefined'].includes(text('node')) ? null : text('node')
  const theoremId = matching('thm', THEOREM_ID)
  const rowId = matching('remedy', ROW_ID)
  const scope = readScope(query.get('rscope'))
  return {
    anchor: theoremId
      ? { kind: 'theorem', theoremId, stepKey: matching('k', STEP_KEY) }
      : rowId
        ? { kind: 'remediation', rowId }
        : scope
          ? { kind: 'scope', scope }
          : nodeId
            ? { kind: 'node', nodeId }
            : null,
    nodeId,
    name: query.get('name') ?? '',
    from: normalizeSessionFrom(query.get('from')),
  }
}

function readScope(json: string | null): RequirementScope | null {
  try {
    const scope: unknown = JSON.parse(json ?? '')
    const level = String((scope as RequirementScope | null)?.scopeType)
    return SYNC_SCOPE_LEVELS.some((known) => known === level) ? (scope as RequirementScope) : null
  } catch {
    return null
  }
}
