import { type ExamPaperKind, normalizeExamPaperKind } from '#domain/examPapers.ts'
import { entryOf, type Table } from '#domain/lookup.ts'
import type { ExamPaper } from '#service/api/examPapersApi.ts'

/** The order of the tabs; the list opens on the first. */
export const PAPER_KIND_ORDER = ['homework', 'exam', 'sheet'] as const satisfies ExamPaperKind[]

export const paperKindOf = (paper: { kind?: unknown }): ExamPaperKind => normalizeExamPaperKind(paper.kind)

type KindText =
  'upload' | 'emptyTitle' | 'photoTitle' | 'submit' | 'submitting' | 'pending' | 'running' | 'lede' | 'emptyBody'

export const PAPER_KIND_TEXTS: Record<ExamPaperKind, Record<KindText, string>> = {
  exam: {
    upload: '上传新试卷',
    emptyTitle: '还没有试卷',
    photoTitle: '试卷照片',
    submit: '开始识别并分析',
    submitting: '处理中…',
    pending: '待识别',
    running: '分析中',
    lede: '拍下整张试卷，系统自动判对错、归错因、对照课标标出没掌握的知识点；支持多张连拍，重复页会自动合并。',
    emptyBody:
      '点右上角「上传新试卷」，拍下这次的考卷试试。第一份分析通常最有用 —— 它会告诉你错题到底集中在哪几类、哪些课标项还没练过。',
  },
  homework: {
    upload: '上传新作业',
    emptyTitle: '还没有作业',
    photoTitle: '作业照片',
    submit: '开始判卷并分析',
    submitting: '判卷中…',
    pending: '待判卷',
    running: '判卷中',
    lede: '作业本上没有答案也没关系：系统会先把每道题独立做一遍、逐题判分，再按判分结果归错因、对照课标；支持多张连拍，重复页会自动合并。',
    emptyBody:
      '点右上角「上传新作业」，拍下这次的作业。系统会先判卷（每题给出标准答案与对错），再分析错在哪、对应哪条课标。',
  },
  sheet: {
    upload: '上传散页',
    emptyTitle: '还没有散页',
    photoTitle: '散页照片',
    submit: '开始识别并分析',
    submitting: '处理中…',
    pending: '待识别',
    running: '分析中',
    lede: '零散的练习页、听写纸、默写纸条也能攒起来：系统只做能做的部分 —— 认题、判对错、把每题挂到课标上；拼不成整卷也没关系。',
    emptyBody:
      '点右上角「上传散页」，一张两张都可以。散页通常没有题号、也没有总分，系统会按时段把它们攒成一组，逐题给结论。',
  },
}

export function paperStatusLabel(status: string | undefined, kind: ExamPaperKind): string {
  const { pending, running } = PAPER_KIND_TEXTS[kind]
  const labels = { pending, analyzing: running, done: '已完成', partial_failed: '部分页失败', failed: '识别失败' }
  return entryOf(labels, status) ?? status ?? ''
}

/** A pending paper waits for somebody to start it, so nothing polls for it. */
export const isPaperRunning = (status: string | undefined): boolean => status === 'analyzing'

/** The paper has results, be it for some of its pages only. */
export const isPaperFinished = (status: string | undefined): boolean => status === 'done' || status === 'partial_failed'

/** Before that a paper has no questions, which doesn't mean that none is wrong. */
export const isJudged = ({ status, questions }: Pick<ExamPaper, 'status' | 'questions'>): boolean =>
  isPaperFinished(status) || Boolean(questions?.length)

/** What is left to practise; -1 for a paper without such figures, which sorts it last. */
export function pendingPracticeCount(paper: Pick<ExamPaper, 'remediationPending' | 'knowledgePending'>): number {
  const counts = [paper.remediationPending, paper.knowledgePending].filter((count) => typeof count === 'number')
  return counts.length ? counts.reduce((sum, count) => sum + count) : -1
}

export const PAGE_KIND_LABELS: Table<'questions' | 'cover' | 'answer_sheet' | 'scratch' | 'blank' | 'other', string> = {
  questions: '题目页',
  cover: '封面',
  answer_sheet: '答题卡',
  scratch: '草稿纸',
  blank: '空白页',
  other: '其他',
}

export const PAGE_OCR_STATUS_LABELS: Table<'pending' | 'done' | 'failed', string> = {
  pending: '待识别',
  done: '已识别',
  failed: '识别失败',
}
