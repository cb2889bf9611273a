// What an operator may choose for a run, and the request that is made of it.
import type { OcrDocKind, OcrTestModel, OcrTestRequest } from '#service/api/ocrTestApi.ts'
import type { PreparedOcrImage } from './prepareOcrImage.ts'
import { remoteSuffix } from './result/labels.ts'

/**
 * Taken from the request type, so the choices below can't name a mode that the service doesn't
 * accept.
 */
type OcrMode = OcrTestRequest['mode']

export interface HintedChoice<Key = string> {
  key: Key
  label: string
  hint: string
}

export const OCR_RUN_MODES: HintedChoice<OcrMode>[] = [
  { key: 'single', label: '单项识别', hint: '一次调用只跑一种形式，用于单点验证' },
  { key: 'parallel', label: '分项并行', hint: '每项一次独立调用、同图并发，各干各的活' },
  { key: 'whole', label: '整卷识别', hint: '一次调用读完所有分项（原路径），可与并行做同图对比' },
]

export const OCR_DOC_KINDS: HintedChoice<OcrDocKind>[] = [
  { key: 'exam', label: '试卷', hint: '考试卷/单元卷：题号连续、可能有答题卡与作文纸、留白少' },
  { key: 'homework', label: '作业', hint: '练习册/作业本：题量少、常有老师批改与签字、大段留白正常' },
]

export const OCR_FORMS: HintedChoice[] = [
  { key: 'text', label: '识别文字', hint: '整页逐字转写，看幻觉/漏字' },
  { key: 'block', label: '识别区块', hint: '版面切块 + 归一化 bbox' },
  { key: 'stem', label: '识别题干', hint: '只抽题干与共用文章' },
  { key: 'option', label: '识别选项', hint: '只抽选择题选项' },
  { key: 'grade', label: '红笔判题', hint: '只读红笔勾叉，按题号给出对错/得分' },
  { key: 'handwrite', label: '黑笔作答', hint: '只读黑蓝笔手写内容，按题号转写' },
  { key: 'reading', label: '阅读理解', hint: '文章+文后小题配对，并判上文/下文是否被截断' },
]

export const OCR_PARALLEL_FORMS: HintedChoice[] = [
  { key: 'block', label: '区块划分', hint: '版面切块 + 归一化 bbox' },
  { key: 'stem', label: '印刷体题干', hint: '只抽题干与共用文章，不碰作答与批改' },
  { key: 'option', label: '选项', hint: '只抽选择题选项（默认不勾：题干/阅读已覆盖大半）' },
  { key: 'grade', label: '红笔判题', hint: '只读红笔勾叉，按题号给出对错/得分' },
  { key: 'handwrite', label: '黑笔作答', hint: '只读黑蓝笔手写，按题号转写' },
  { key: 'reading', label: '阅读理解', hint: '文章+文后小题配对，判上文/下文是否被截断' },
]

/**
 * The order of this list is also the order in which `planRun` sends the forms.
 */
export const ALL_PARALLEL_FORMS = OCR_PARALLEL_FORMS.map(({ key }) => key)
/**
 * Leaves out `option`, whose hint says that stem and reading already cover most of it.
 */
export const OCR_PARALLEL_DEFAULT_FORMS = ['block', 'stem', 'grade', 'handwrite', 'reading']

export const OCR_SEND_SIZES = [
  { value: 1600, label: '长边 1600（生产口径）' },
  { value: 2048, label: '长边 2048' },
  { value: 1024, label: '长边 1024' },
  { value: 0, label: '原图不缩放' },
]

export interface OcrSettings {
  /** Empty until the operator chooses one. */
  model: string
  mode: OcrMode
  docKind: OcrDocKind
  /** Of single mode. */
  form: string
  /** Of parallel mode, in the order of clicking. */
  picked: string[]
  /**
   * One of the values of `OCR_SEND_SIZES`, where 0 means that the image is not scaled.
   */
  longEdge: number
  maxTokens: number
}

/**
 * `picked` is the very array of `OCR_PARALLEL_DEFAULT_FORMS`, not a copy, so a change of the
 * selection has to build a new array instead of pushing into this one.
 */
export const DEFAULT_SETTINGS: OcrSettings = {
  model: '',
  mode: 'parallel',
  docKind: 'exam',
  form: 'text',
  picked: OCR_PARALLEL_DEFAULT_FORMS,
  longEdge: 1600,
  maxTokens: 8192,
}

/**
 * An emptied field (null), NaN, infinity and anything below 1 fall back to the default; the rest
 * loses its fraction. So 2048.9 gives 2048, while 0.5 gives 8192 and not 0.
 */
export const budgetOf = (typed: number | null): number =>
  typed !== null && Number.isFinite(typed) && typed >= 1 ? Math.trunc(typed) : DEFAULT_SETTINGS.maxTokens

/**
 * A model found by name wins even if it is disabled. Otherwise the first enabled one is taken,
 * then the first of the list; the result is undefined only when the list is empty.
 */
export const chosenModel = (models: OcrTestModel[], name: string): OcrTestModel | undefined =>
  models.find(({ model }) => model === name) ?? models.find(({ enabled }) => enabled) ?? models[0]

export const modelLabel = (entry: OcrTestModel): string =>
  (entry.label || entry.model) + (entry.enabled ? '' : '（已停用）') + remoteSuffix(entry)

export const modelFacts = (entry: OcrTestModel): string =>
  entry.provider + (entry.enabled ? '' : ' · 已停用') + remoteSuffix(entry, ' · 实际发送 ')

/**
 * Only the parallel text depends on the selection: with the default forms it counts 5.
 */
export const runLabel = ({ mode, picked }: OcrSettings): string =>
  ({ single: '开始识别', parallel: `并行识别 ${picked.length} 项`, whole: '开始整卷识别' })[mode]

/** The request of a run, or what it still lacks. */
export function planRun(
  { model, mode, docKind, form, picked, maxTokens }: OcrSettings,
  image: PreparedOcrImage | null,
): { request: OcrTestRequest; imageDataUrl: string } | { lacking: string } {
  // The checks run in this order and stop at the first gap, so the operator is told one thing at a
  // time.
  if (!image) return { lacking: '请先选择图片' }
  if (!model) return { lacking: '请先选择模型' }
  if (mode === 'parallel' && picked.length === 0) return { lacking: '并行模式至少要勾一个分项' }
  // Outside single mode the chosen form is replaced by `block`. `forms` exists in parallel mode
  // only, because spreading `false` adds no key. Filtering the full list puts the clicks into its
  // order: picked `reading`, then `block`, is sent as `block`, `reading`.
  const request = {
    model,
    mode,
    docKind,
    form: mode === 'single' ? form : 'block',
    ...(mode === 'parallel' && { forms: ALL_PARALLEL_FORMS.filter((key) => picked.includes(key)) }),
    imageBase64: image.b64,
    mime: image.mime,
    width: image.width,
    height: image.height,
    maxTokens,
  }
  // The data URL travels beside the request and comes from the same prepared image, so the two
  // belong together even if another image is picked later.
  return { request, imageDataUrl: image.dataUrl }
}
