/*
 * Fetches the drawing of the English tree and one pupil's learning state on it. `snapshot` and
 * `scene` bring the geometry without naming a pupil, while the calls built on `tree` bring
 * progress, growth, drills and candies. `leafKey` ties the two together: it names a leaf in the
 * geometry, asks for a drill and comes back in the patch after an answer. A drill is fetched
 * first, since submitting needs its `questionId` and an option's id. Several answers carry
 * `enabled`, to be tested before the rest is used.
 */
import { get, post } from './http.ts'
import { path } from './path.ts'

export type Point = [number, number]

/** One segment of the tree, from its start to its end; x to the right, y upwards, the ground at 0. */
export type TreeNode = {
  id: string
  kind: string
  x: number
  y: number
  /** Degrees. */
  angle: number
  length: number
  end?: Point
  ctrl?: Point[]
  r0: number
  r1?: number
  /** Left, bottom, right and top. */
  box: number[]
  label?: string
  bud?: boolean
  stage: string
  ref?: string
  leafs?: number
  /** Only in snapshots. */
  parent?: string | null
}

/**
 * One type serves all three kinds, and nothing ties the optional fields to `kind`. Testing `kind`
 * alone does not make `words` or `elementText` present for the compiler, so each needs its own
 * check.
 */
export type TreeLeaf = {
  leafKey: string
  leafId: string
  kind: 'word' | 'element' | 'sentence'
  x: number
  y: number
  base?: Point
  dx: number
  dy: number
  angle: number
  stem?: number
  label: string
  elementText?: string
  words?: { vocabId: string; word: string; pos?: string; carrierProof?: string[] }[]
  isTemplate?: boolean
  sunIds?: string[]
  shortName?: string
  reqId?: string
  directionIndex?: number
  elementIndex?: number
  canDoText?: string
}

/**
 * Joins the leaf with this `leafKey` to the sun with this id. Both end points are included, so a
 * ray can be drawn without looking up either of them.
 */
export type TreeRay = { leafKey: string; sunId: string; from: Point; ctrl?: Point; to: Point }

export type TreeSun = { id: string; name: string; x: number; y: number; r: number }

/** `c`, `s` and `b` name the root that the word sits on, `u` the place along it, `d` difficulty, `l` stage, `f` weight. */
export type RootWord = {
  w: string
  x: number
  y: number
  c: string
  s: string
  b?: number
  u?: number
  d?: number
  l?: string
  f?: number
}

export type TreeSceneData = {
  nodes: TreeNode[]
  leaves: TreeLeaf[]
  rays: TreeRay[]
  suns: TreeSun[]
  rootWords?: RootWord[]
  /** Grid cell "column:row" to the ids of the nodes that touch it. */
  cells: Record<string, string[]>
  treeVersion?: string
}

/**
 * The corners suffice to get the size of the box where the optional measures are absent: with
 * `minX` -40 and `maxX` 60 it is 100 wide.
 */
export type SceneBounds = {
  stage: string
  minX: number
  minY: number
  maxX: number
  maxY: number
  widthWorld?: number
  heightWorld?: number
}

/**
 * There are several ways of having nothing to draw: the answer itself may be null, `enabled` may
 * be false, or `data` may be null or absent. Rule out all of them before reading nodes.
 */
export type TreeScene = {
  enabled: boolean
  data?: TreeSceneData | null
  cell?: number
  bbox?: { stages: SceneBounds[] }
  sceneHash?: string
  treeVersion?: string
  /**
   * The layout names a tree version of its own, which can be compared with that of the scene
   * before the edits are applied to it.
   */
  defaultLayout?: { layoutId: string; treeVersion?: string; edits: unknown } | null
}

/**
 * Holds the nodes by stage but the leaves of all its trees in one list, whereas a scene is
 * requested for a single stage and keeps both in `data`.
 */
export type TreeSnapshot = {
  enabled: boolean
  reason?: string
  trees: { stage: string; nodes: TreeNode[] }[]
  leaves: TreeLeaf[]
  counts?: { slots?: number; primitives?: number }
  sourceHash?: string
  bbox?: { stages: SceneBounds[] }
}

export type EnglishTreeProgress = {
  enabled: boolean
  /** 0 not started to 4 grown. */
  leafStages: Record<string, number>
}

export type EnglishTreeGrowth = {
  enabled: boolean
  growth: number
  root: { power: number; mastered: number; words: number; touched: number }
  leaf: { power: number; reqMature: number; reqIds: number; leavesCovered: number; leaves: number }
  coupling: number
  fruitCounts: { green: number; red: number }
  /** Segment to the colour of its fruit. */
  fruits?: Record<string, string>
}

/**
 * `twigId` is the identifier that a candy carries, and so the value for `candyId` in `claimCandy`.
 * A claim makes sense once `mature` is true and `claimed` is still false.
 */
export type EnglishTreeCandy = {
  twigId: string
  label: string
  progress: number
  mature: boolean
  claimed: boolean
  leafCount?: number
}

export type EnglishTreeCandies = { enabled: boolean; items: EnglishTreeCandy[]; threshold?: number }

/**
 * A refusal is an ordinary answer with `ok` false and a `reason`, not a failed request. Test `ok`
 * before adding `beans` to a displayed balance.
 */
export type CandyClaimResult = {
  ok: boolean
  reason?: 'CAPPED' | 'NOT_MATURE' | (string & {})
  beans?: number
  progress?: number
  mature?: boolean
  claimed?: boolean
}

/**
 * Does not say which option is right. That is learned from the result of `submit`, so the client
 * cannot mark an answer by itself.
 */
export type LeafDrillQuestion = { questionId: string; stem: string; options: { id: string; label: string }[] }

/**
 * Lets a client that has already loaded the progress update one leaf in place: `leafStage` is the
 * new value for `leafKey` in `leafStages`. A result may come without a patch, and then there is
 * nothing to update.
 */
export type LeafPatch = { leafKey: string; leafStage: number; slots: { vocabId: string; correct: boolean }[] }

/** `answer` is the right option's label, after a wrong one. */
export type LeafDrillResult = { correct: boolean; answer?: string; leafPatch?: LeafPatch }

/**
 * Everything besides `enabled` is optional, so each section of a study page has to cope with its
 * data being absent.
 */
export type WordStudyRecord = {
  enabled: boolean
  contract?: { level: string; canDo: string[]; notYet: string[] }
  baseLevel?: number
  levelCap?: number
  bandMax?: number
  band?: { score: number; numerator: number; denominator: number }
  item?: { text: string; shortName: string }
  directions?: { index: number; name: string; gloss?: string; example?: string }[]
  elements?: { text: string; total: number; perfect: number }[]
  modes?: {
    modeId: string
    tier: 'pt' | 'dir'
    elIndex?: number
    /**
     * This name and the next four are keys of the answer itself. Renaming them here alone would
     * make them read as undefined.
     */
    难度: number
    题型: string
    任务功能?: string
    核心素养?: string
    情境?: string
    did?: number
    perfect?: number
  }[]
  bankCount?: number
  attempts?: { stem: string; perfect: boolean; correct: boolean; difficulty?: number; at: string }[]
}

const tree = (studentId: string) => path`/students/${studentId}/english-tree`

export const englishTreeApi = {
  /** The same for every pupil. */
  snapshot: () => get<TreeSnapshot | null>(path`/english-tree/snapshot`),
  scene: (stage: string) => get<TreeScene | null>(path`/english-tree/scene?stage=${stage}`),
  /** Nothing when the leaf has no question left. */
  drill: (studentId: string, leafKey: string) =>
    get<LeafDrillQuestion | null>(path`${tree(studentId)}/word-drill?leafKey=${leafKey}`),
  /** Nothing when the answer was not stored. */
  submit: (studentId: string, answer: { questionId: string; optionId: string; leafKey: string }) =>
    post<LeafDrillResult | null>(path`${tree(studentId)}/word-drill/submit`, answer),
  progress: (studentId: string) => get<EnglishTreeProgress>(path`${tree(studentId)}/progress`),
  growth: (studentId: string) => get<EnglishTreeGrowth>(path`${tree(studentId)}/growth`),
  // Typed `unknown`, like the answer of `sentenceSubmit`, so the caller has to check the shape
  // before using it.
  sentenceDrill: (studentId: string, leafKey: string) =>
    get<unknown>(path`${tree(studentId)}/sentence-drill?leafKey=${leafKey}`),
  candies: (studentId: string) => get<EnglishTreeCandies>(path`${tree(studentId)}/candies`),
  claimCandy: (studentId: string, candyId: string) =>
    post<CandyClaimResult>(path`${tree(studentId)}/candies/${candyId}/claim`),
  sentenceSubmit: (studentId: string, answer: object) =>
    post<unknown>(path`${tree(studentId)}/sentence-drill/submit`, answer),
  wordStudy: (studentId: string, word: string) =>
    get<WordStudyRecord>(path`${tree(studentId)}/word-study?word=${word}`),
}
