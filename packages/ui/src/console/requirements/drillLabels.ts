/*
 * Holds the wording for questions in the drill-down, and judges whether a question's figure
 * matches what it asks for. The labels are plain lookup tables; the judgement returns a short
 * text, a tone and a longer explanation for display.
 */
import type { QuestionType } from '#domain/questionType.ts'
import type { DrillQuestion } from '#service/api/requirementsAdminApi.ts'

/**
 * Typed by `QuestionType`, so a type added there without a label here fails to compile.
 */
export const DRILL_QUESTION_TYPE_LABELS: Record<QuestionType, string> = {
  choice: '选择题',
  fill: '填空题',
  essay: '问答题',
  match: '连线题',
}

export const DRILL_QUESTION_STATUS_LABELS = {
  cached: '已入库',
  answered: '已作答',
  reused: '已复用',
  backup: '已备份',
  pending_backup: '待备份',
  expired: '已过期',
  disabled: '已停用',
}

export const DRILL_VIA_LABELS = { tested: '题目自报命中', mode: '题锚 modeId 命中' }
export const FIGURE_REQUIREMENT_LABELS = { required: '必图', optional: '可选图', none: '无需图' }

/**
 * The declared tone keeps the result a union of four words, where a bare object would widen it to
 * string.
 */
const tag = (text: string, tone: 'ok' | 'warn' | 'odd' | 'unknown', title: string) => ({ text, tone, title })

/** What a question needs of a figure, against whether it has one. */
export function figureTagOf({
  figureRequirement: need,
  hasFigure,
}: Pick<DrillQuestion, 'figureRequirement' | 'hasFigure'>) {
  const { required, optional, none } = FIGURE_REQUIREMENT_LABELS
  const fact = hasFigure ? '有图' : '无图'
  // A missing figure is a warning just where one is required, and a figure where none is needed is
  // odd.
  switch (need) {
    case 'required':
      return hasFigure
        ? tag(`${required} · 已配图`, 'ok', '必图题,且已有配图(figureImageId 存在)')
        : tag(
            `${required} · 缺图`,
            'warn',
            '必图题但没有配图 —— 题目审查 H7 缺陷。学生作答时会被问「允许本题生成图片」,等于把缺图成本转给用户',
          )
    case 'none':
      return hasFigure
        ? tag(`${none} · 却有图`, 'odd', '标为无需图但已有配图 —— 标注与事实不一致(多半是改标注时没清图)')
        : tag(none, 'ok', '纯文字题,不需要配图')
    case 'optional':
      return hasFigure
        ? tag(`${optional} · 已配图`, 'ok', '有图更好、无图也能作答;本题已配图')
        : tag(`${optional} · 无图`, 'ok', '有图更好、无图也能作答;本题未配图(正常)')
    // A value outside the three known ones is shown as it came: `maybe` without a figure gives 图形
    // maybe · 无图. A blank or missing value is a different case and gets the unknown tone.
    default:
      return need
        ? tag(
            `图形 ${need} · ${fact}`,
            'odd',
            `figure_requirement 是脏值「${need}」(枚举只允许 none / optional / required)—— 原样回显,需回库修正`,
          )
        : tag(
            `图形需求未标注 · ${fact}`,
            'unknown',
            '这道题落库时还没有 figure_requirement 这一列(老题/真题直导)⇒ 不知道该不该配图,不等于「无需图」',
          )
  }
}
