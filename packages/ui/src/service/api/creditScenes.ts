import { EXAM_PAPER_OCR_STEPS } from '#domain/examPapers.ts'

/** What a change of the family's credits was for. */
export const CREDIT_SCENE_LABELS: Readonly<Partial<Record<string, string>>> = {
  question_generate: '出题',
  question_verify: '出题校验',
  question_reuse: '题库复用出题',
  review_key_points: '审题要点提取',
  answer_analysis: '答题分析',
  answer_adjudicate: '答案判别',
  answer_synonym_check: '答案同义核对',
  answer_reward: '答对额外奖励',
  review_judge: '审题评判',
  defect_probe: '缺陷挖掘追问',
  chat: 'AI 对话',
  image_generate: '教学图片生成',
  embedding: '向量化(Embedding)',
  reading_feedback: '逐句精读反馈',
  reading_chat: '逐句精读对话',
  classics_review: '名著精读批改',
  pet_chat: '宠物对话',
  cn_phrase_review: '词语复习批改',
  classical_recall: '文言复述批改',
  theorem_practice: '定理专项练习',
  feedback_submit: '报错/反馈提交',
  feedback_reward: '报错/反馈核实奖励',
  share_reward: '分享奖励',
  credit_pack: '使用积分包',
  homework_photo: '拍照错题分析',
  exam_paper: '我的手写题',
  contribution_derive: '题目沉淀反推',
  register_bonus: '新用户注册赠送',
  check_in: '每日签到',
  recharge: '充值',
  adjust: '调账',
}

/** Scenes and the steps inside them, as ledgers name them. */
export const CREDIT_NODE_LABELS: Readonly<Partial<Record<string, string>>> = {
  ...CREDIT_SCENE_LABELS,
  embedding: '智能分析',
  'answer_analysis.judge': '答题分析·判分',
  'answer_analysis.domain': '答题分析·内容要求项掌握度',
  'answer_analysis.capability': '答题分析·能力评估',
  'answer_analysis.teach': '答题分析·教学辅导',
  'question_generate.six_layer_prefix': '六层解析',
  'question_generate.six_layer.statement': '题面',
  'question_generate.six_layer.intent': '出题意图',
  'question_generate.six_layer.knowledgePoint': '考察点',
  'question_generate.six_layer.knowledge': '涉及知识',
  'question_generate.six_layer.approach': '解题思路',
  'question_generate.six_layer.mechanism': '运转原理',
  question_generate_figure_judge: '出题',
  ...Object.fromEntries(EXAM_PAPER_OCR_STEPS.map(({ sub, node }) => [`exam_paper.${sub}`, node])),
}

/** The steps of the scenes whose cost splits up. */
export const CREDIT_SCENE_NODES: Readonly<Partial<Record<string, readonly { key: string; label: string }[]>>> = {
  answer_analysis: [
    { key: 'answer_analysis.judge', label: '判分' },
    { key: 'answer_analysis.domain', label: '内容要求项掌握度' },
    { key: 'answer_analysis.capability', label: '能力评估' },
    { key: 'answer_analysis.teach', label: '教学辅导' },
  ],
  question_generate: [
    { key: 'question_generate_figure_judge', label: '配图判定' },
    { key: 'question_generate.six_layer_prefix', label: '六层解析(前缀)' },
    { key: 'question_generate.six_layer.statement', label: '六层·题面' },
    { key: 'question_generate.six_layer.intent', label: '六层·出题意图' },
    { key: 'question_generate.six_layer.knowledgePoint', label: '六层·考察点' },
    { key: 'question_generate.six_layer.knowledge', label: '六层·涉及知识' },
    { key: 'question_generate.six_layer.approach', label: '六层·解题思路' },
    { key: 'question_generate.six_layer.mechanism', label: '六层·运转原理' },
  ],
  exam_paper: EXAM_PAPER_OCR_STEPS.map(({ sub, label }) => ({ key: `exam_paper.${sub}`, label })),
}
