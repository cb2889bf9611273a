/*
 * Runs a picture through a chosen recognition model on the admin test bench and describes what
 * comes back. `models` supplies the choices and `run` sends the picture inside the JSON body as
 * base64. A single run answers with one result, a parallel one with a list of them. Almost every
 * part of a result is optional, because what is filled depends on the run.
 */
import { getList, post } from './http.ts'
import { path } from './path.ts'

export type OcrTestModel = {
  model: string
  label?: string
  provider: string
  remoteModel?: string
  enabled: boolean
}

export type OcrDocKind = 'exam' | 'homework'

export type OcrTestRequest = {
  model: string
  mode: 'single' | 'parallel' | 'whole'
  docKind: OcrDocKind
  form: string
  forms?: string[]
  imageBase64: string
  mime: string
  /** Pixels of the picture sent. */
  width: number
  height: number
  maxTokens: number
}

/**
 * `bbox` and `bboxRaw` may differ in unit and in shape; draw from `bbox`, and keep the raw one for
 * comparison.
 */
export type OcrBlock = {
  type: string
  readingOrder: number
  text: string
  /** Left, top, width and height as fractions. */
  bbox?: number[]
  /** As the model wrote it. */
  bboxRaw?: number[]
}

/**
 * Describes the reading of the raw boxes. For example, the raw box [100, 200, 300, 400] in
 * `permille` and `xyxy` corresponds to left 0.1, top 0.2, width 0.2 and height 0.2.
 */
export type OcrBoxMeta = {
  unit: 'norm' | 'percent' | 'permille' | 'pixel'
  shape?: 'xywh' | 'xyxy'
  decidedBy?: string
  matched?: number
  total?: number
  ambiguous?: boolean
}

export type OcrQuestion = {
  questionNo: string
  questionType?: string
  maxScore?: number
  passageIndex?: number
  stem?: string
  subQuestions?: { no: string; stem: string; maxScore?: number }[]
  options?: string[]
}

export type OcrPassage = { text: string; questionNos: string[]; pageIndex?: number; endPageIndex?: number }

export type OcrGradeMark = {
  questionNo: string
  mark: string
  markRaw: string
  outcome: string
  earnedScore?: number
  maxScore?: number
  note?: string
}

export type OcrHandwrite = { questionNo: string; answer: string; blank: boolean; legibility: string }

export type OcrReading = {
  index: number
  kind: string
  title?: string
  text: string
  chars: number
  questionNos: string[]
  questions: {
    questionNo: string
    questionType?: string
    stem: string
    options?: string[]
    optionsComplete?: boolean
  }[]
  truncation: string
  /** Null: no verdict. */
  complete?: boolean | null
  headClip: boolean
  tailClip: boolean
  confidence: string
  evidence: string[]
}

export type OcrPageEdge = { top: string; bottom: string }

/**
 * A count may be missing or null, and neither means zero.
 */
export type OcrCounts = Partial<
  Record<
    | 'questions'
    | 'blocks'
    | 'optionCount'
    | 'correct'
    | 'wrong'
    | 'partial'
    | 'marked'
    | 'blank'
    | 'unsure'
    | 'passages'
    | 'incomplete'
    | 'headCut'
    | 'tailCut'
    | 'undetermined'
    | 'chars',
    number | null
  >
>

/**
 * Shared by single and parallel answers. Check `ok` even when the request itself succeeded, since
 * a failed recognition resolves like any other.
 */
type OcrRun = {
  docKind: OcrDocKind
  /** A recognition that failed is still an answer. */
  ok: boolean
  error?: string
  durationMs?: number
  usage?: { promptTokens: number; completionTokens: number }
  model: string
  remoteModel?: string
  warnings?: string[]
}

export type OcrTestResult = OcrRun & {
  form: string
  counts?: OcrCounts
  text?: string
  raw?: string
  imageWidth?: number
  imageHeight?: number
  blocks?: OcrBlock[]
  bboxMeta?: OcrBoxMeta
  questions?: OcrQuestion[]
  passages?: OcrPassage[]
  gradeMarks?: OcrGradeMark[]
  handwrites?: OcrHandwrite[]
  readings?: OcrReading[]
  pageEdge?: OcrPageEdge
}

/**
 * `form` in `OcrTestResult` is a plain string, so comparing it with `parallel` doesn't rule that
 * type out for the compiler; testing for `items` does.
 */
export type OcrParallelResult = OcrRun & {
  form: 'parallel'
  items: OcrTestResult[]
  timings?: { wallMs: number; sumMs: number; speedup: number }
}

export const ocrTestApi = {
  models: () => getList<OcrTestModel>(path`/admin/ocr-test/models`),
  run: (request: OcrTestRequest) => post<OcrTestResult | OcrParallelResult>(path`/admin/ocr-test/run`, request),
}
