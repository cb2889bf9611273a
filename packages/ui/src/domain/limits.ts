import type { Table } from './lookup.ts'

export const PRODUCT_NAME = 'Vellora'
export const PRODUCT_NAME_ZH = '青禾问学'
export const PRIVACY_POLICY_VERSION = '1.5'
export const PARTNER_AGREEMENT_VERSION = '1.4'

/** The operator's own contact address, set when the page is built. */
export const SUPPORT_EMAIL: string = import.meta.env?.VITE_SUPPORT_EMAIL || 'support@vellora.example'

/** The form for feedback and complaints. */
export const FEEDBACK_ISSUE_ROUTE = '/feedback-issue'

// Codes of the backend's failures that pages tell apart.
/** Questions now start from the textbook-synchronised view only. */
export const GEN_ANCHOR_REQUIRED = 'GEN_ANCHOR_REQUIRED'
/** The paper was uploaded today, or its variant was practised today already. */
export const REMEDIATION_DAY_LOCKED = 'REMEDIATION_DAY_LOCKED'
/** The failure's details carry `rowId`, `paperId` and `questionId` for the next step. */
export const REMEDIATION_ALREADY_PRACTICED = 'REMEDIATION_ALREADY_PRACTICED'
/** Operators found the question faulty while it was being answered: there is no verdict, and nothing was charged. */
export const QUESTION_WITHDRAWN = 'QUESTION_WITHDRAWN'
/** The day's study time has reached what a parent allows: no new question today. */
export const STUDY_TIME_LIMIT = 'STUDY_TIME_LIMIT'

export function creditsNegativeMessage(balance: number): string {
  return `积分余额为负(${balance}),已暂停发起新的 AI 任务。请家长在「家长端-积分」页充值后即可继续学习。`
}

/** Credits charged for a report, and the range of its reward once it is verified. */
export const FEEDBACK_POLICY_DEFAULTS = { submitCost: 0, rewardMin: 10, rewardMax: 1000 } as const
export const FEEDBACK_SUBMIT_COST_MAX = 1000

/** The share of a question's lost points that a self-analysis can win back at most. */
export const SCORE_RECOVERY_MAX_RATIO = 0.5
export const SELF_REVIEW_MIN_LENGTH = 20
export const SELF_REVIEW_MAX_LENGTH = 300

export const QUESTION_DIFFICULTY_LEVELS = 10
/** With this many valid reports a template is itself under suspicion. */
export const TEMPLATE_REPORT_ALERT_THRESHOLD = 3
/** The `questionKind` of a promotion-exam question. */
export const PROMOTION_EXAM_KIND = 'promotion_exam'
export const TIP_MAX_LENGTH = 120
export const TIP_ROTATE_MIN_INTERVAL_MS = 2000

export const AI_PROVIDER_LABELS: Readonly<Partial<Record<string, string>>> = {
  deepseek: 'DeepSeek 官方',
  openai_compatible: 'OpenAI 兼容',
  sensenova: '日日新',
  bailian_decision: '百炼决策模型',
}

/** Used where the configuration names none. */
export const REASONING_EFFORT_DEFAULT = 'high'

/** The AI scenes that may run on the fast decision channel. */
export const DECISION_CHANNEL_SCENES = ['exam_paper.four_level', 'analysis.judge', 'analysis.capability'] as const

type DecisionChannelScene = (typeof DECISION_CHANNEL_SCENES)[number]

export const DECISION_CHANNEL_SCENE_LABELS: Table<DecisionChannelScene, string> = {
  'exam_paper.four_level': '手写题 · 课标四级判定（L1–L4）',
  'analysis.judge': '答题分析 · 判分（降级模式）',
  'analysis.capability': '答题分析 · 过程维度增减分',
}

export const DECISION_CHANNEL_SCENE_NOTES: Table<DecisionChannelScene, string> = {
  'exam_paper.four_level':
    '文本通道约 25 秒/8 题；决策通道约 0.4 秒。两条通道产出的 L1–L4 形状相同，可随时切回来对比。',
  'analysis.judge':
    '文本通道约 5.1 秒/题（答题反馈的关键路径）；决策通道约 0.6 秒。⚠️ 决策通道只出「对错/分值/思路等级/验算等级/主错因」，不出「给分理由 / 参考要点 / 独立解出的答案」。',
  'analysis.capability': '文本通道约 3.7 秒/题；决策通道约 0.5 秒。失去每个维度的一句「依据」（增减分本身不变）。',
}
