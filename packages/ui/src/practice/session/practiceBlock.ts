import { GEN_ANCHOR_REQUIRED, REMEDIATION_ALREADY_PRACTICED, REMEDIATION_DAY_LOCKED } from '#domain/limits.ts'
import { errorText } from '#kit/data/errorText.ts'
import { type ApiError, creditsGateInfo } from '#service/apiError.ts'

/** Why no question can be given now. */
export interface PracticeBlock {
  kind: 'balance' | 'study_time' | 'spend' | 'anchor_required' | 'remediation_locked' | 'remediation_done'
  title: string
  text: string
  /** What another variant would be made of. */
  next?: { rowId: string; paperId: string; questionId: string }
}

export const NO_ANCHOR: PracticeBlock = {
  kind: 'anchor_required',
  title: '尚未绑定知识点',
  text: '请从「学习计划」或「知识与能力」进入学习会话后再出题。',
}

type QuestionFailure =
  | { block: PracticeBlock }
  /** The node is not for the pupil's grade. */
  | { otherGrade: string }
  | { reason: string }

/** What a failed question request means for the visit; `known` fills in what the failure doesn't tell. */
export function classifyQuestionFailure(
  error: unknown,
  known: { rowId?: string | null; paperId?: string | null } = {},
): QuestionFailure {
  const text = errorText(error, '')
  const { code, details } = (error ?? {}) as Partial<ApiError>
  const credits = creditsGateInfo(error)
  if (credits) return { block: { kind: 'balance', title: '积分不足,已暂停出题', text: credits.message } }
  if (text.includes('每日学习时长已达上限')) {
    return { block: { kind: 'study_time', title: '今日学习时长已达上限', text } }
  }
  if (text.includes('今日学习消费已达上限')) return { block: { kind: 'spend', title: '今日学习消费已达上限', text } }
  if (code === GEN_ANCHOR_REQUIRED) {
    return { block: { kind: 'anchor_required', title: '出题方式已升级:请从「教材同步视图」开始', text } }
  }
  if (text.includes('年级')) return { otherGrade: text }
  if (code === REMEDIATION_DAY_LOCKED) {
    return {
      block: {
        kind: 'remediation_locked',
        title: '今天先不练这道题',
        text: text || '这张卷是今天上传的，或者这道题今天已经练过一次了 —— 明天再来练。',
      },
    }
  }
  if (code === REMEDIATION_ALREADY_PRACTICED) {
    const next = {
      rowId: String(details?.rowId || known.rowId || ''),
      paperId: String(details?.paperId || known.paperId || ''),
      questionId: String(details?.questionId || ''),
    }
    return { block: { kind: 'remediation_done', title: '这道变式题已经练过了', text, next } }
  }
  return { reason: text }
}
