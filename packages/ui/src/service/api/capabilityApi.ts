/*
 * Reads a pupil's abilities, either as a tree of subject nodes or as a set of dimensions, and the
 * weak points and details belonging to them. Both views come from one address, and the overloads
 * of `tree` match the requested view with its answer type. The only request here that writes is
 * the manual correction of a node's score.
 */
import { get, getList, post } from './http.ts'
import { path } from './path.ts'
import { listQuery } from './query.ts'

/**
 * Nodes arrive as one flat list. The tree comes about through `parentId`, so whoever draws it has
 * to group them by parent first.
 */
export type CapabilityNode = {
  id: string
  name: string
  parentId?: string | null
  nodeType: 'subject' | 'stage' | 'module' | 'knowledge_point' | 'concept' | 'theorem_formula' | 'misconception'
  subject?: string
  stage?: string
  /** Place among its siblings; unordered ones come last. */
  order?: number | null
  gradeRange?: number[]
  /** Absent as long as the node was never practised. */
  mastery?: {
    score: number
    /**
     * To be read before `score`: a record can exist, with a number in it, without counting as
     * assessed.
     */
    assessed: boolean
    confidence: number
    evidenceCount: number
    lastEvidenceAt?: string
  }
}

export type CapabilityDimension = {
  dimensionId: string
  name: string
  /** Null: not assessed in this school year. */
  gradeScore: number | null
  assessed: boolean
  confidence: number
  gradePoolKnown: boolean
  gradeTotalCount: number
  gradeCoveredCount: number
  gradeEvidenceCount: number
  /** Net behaviour evidence of the two process dimensions. */
  deltaAccum?: number
}

export type SubjectTree = {
  nodes: CapabilityNode[]
  grade?: number | null
  stage?: string | null
  academicSystem?: string
}

export type DimensionTree = { dimensions: CapabilityDimension[] }

export type RequirementWeakPoint = {
  reqId: string
  subject: string
  shortName: string
  text: string
  /** Nothing has to be made up for there: it is only what comes next. */
  isSound?: boolean
}

export type DimensionInsight = {
  dimensionId: string
  description: string
  windows: { key: 'today' | 'd7' | 'month'; start: string; delta: number; count: number; up: number; down: number }[]
  origins: { reqId: string; name: string; reason: string; count: number; delta: number }[]
  recent: {
    at: string
    delta: number
    basis?: string
    reason?: string
    reqId?: string
    reqName?: string
    difficulty?: number
  }[]
}

/**
 * `exclude` is sent as one text joined by commas, with empty ids dropped: `['a', '', 'b']` becomes
 * `a,b`. An id must therefore not contain a comma.
 */
type WeakPointFilters = { limit?: number; subject?: string; exclude?: string[] }

function tree(studentId: string, view?: 'subject'): Promise<SubjectTree>
function tree(studentId: string, view: 'dimension'): Promise<DimensionTree>
/**
 * Callers see only the two overloads above, not this signature. A new view needs its own overload,
 * or it can't be requested.
 */
function tree(studentId: string, view = 'subject'): Promise<SubjectTree | DimensionTree> {
  return get(path`/students/${studentId}/capability/tree?view=${view}`)
}

export const capabilityApi = {
  tree,
  weakPoints: (studentId: string, top = 10) =>
    get<unknown>(path`/students/${studentId}/capability/weak-points?top=${top}`),
  /** Weakest first. */
  requirementWeakPoints: (studentId: string, { limit, subject, exclude = [] }: WeakPointFilters = {}) =>
    getList<RequirementWeakPoint>(
      path`/students/${studentId}/capability/requirement-weak-points${listQuery({
        limit,
        subject,
        exclude: exclude.filter(Boolean).join(','),
      })}`,
    ),
  // Takes the new score itself, not a difference to the present one.
  manualAdjust: (studentId: string, nodeId: string, newScore: number, reason: string) =>
    post(path`/students/${studentId}/capability/nodes/${nodeId}/manual`, { newScore, reason }),
  dimensionInsight: (studentId: string, dimensionId: string) =>
    get<DimensionInsight>(path`/students/${studentId}/capability/dimensions/${dimensionId}/insight`),
}
