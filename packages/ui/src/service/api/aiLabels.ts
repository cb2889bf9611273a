type Labels = Readonly<Partial<Record<string, string>>>

const failureKinds = {
  timeout: '请求超时',
  rate_limited: '限流(临时)',
  quota_exhausted: '配额/额度用尽',
  auth_failed: '鉴权失败',
  bad_request: '参数错误',
  server_error: '服务端错误',
  network: '网络错误',
  unavailable: 'AI 不可用(未发起请求)',
  empty_content: '返回空内容',
  invalid_json: '非法 JSON',
  content_refused: '内容安全拒答',
  unknown: '未知',
}

/** Why a call of a model failed. */
export const AI_FAILURE_KIND_LABELS: Labels = failureKinds

export const AI_FAILURE_KIND_OPTIONS = Object.entries(failureKinds).map(([value, label]) => ({ value, label }))

/** Where a failure arose: on the way to the model, or in the work around it. */
export const AI_FAILURE_SOURCE_LABELS: Labels = {
  llm: '传输层',
  biz: '业务链路',
}

export const AI_FAILURE_CATEGORY_LABELS: Labels = {
  content_consistency: '三件套一致性',
  independent_solve: '独立重解不一致',
  essay_review: '解答题审核',
  essay_missing_question: '解答题缺设问',
  topic_deviation: '内容偏离知识点',
  ...failureKinds,
  ai_error: 'AI 调用失败',
}

/** What a model is called for. */
export const AI_SCENE_LABELS: Labels = {
  __none__: '出题链路(无场景)',
  question_generate: '出题',
  question_verify: '出题审题',
  question_six_layer: '六层解析',
  template_dedup_group: '模板去重',
  review_key_points: '要点审题',
  review_judge: '审题判定',
  analysis: '答题分析',
  'answer_analysis.judge': '判分链·判题',
  'answer_analysis.capability': '判分链·能力',
  'answer_analysis.domain': '判分链·领域',
  'answer_analysis.teach': '判分链·讲评',
  homework_photo: '拍照识别',
  homework_photo_layout: '拍照版面',
  exam_paper: '手写题分析',
  reading_feedback: '逐句反馈',
  teaching_image: '教学图生成',
  vector_embedding: '向量化(embedding)',
}
