import { entryOf } from '#domain/lookup.ts'
import { CREDIT_NODE_LABELS, CREDIT_SCENE_LABELS } from '#service/api/creditScenes.ts'
import type { LedgerDisplaySettings } from '#service/api/creditsApi.ts'

export type LedgerDisplayConfig = Required<LedgerDisplaySettings>

export const completeConfig = (stored: LedgerDisplaySettings | null): LedgerDisplayConfig => ({
  hiddenScenes: stored?.hiddenScenes ?? [],
  sceneLabels: stored?.sceneLabels ?? {},
  subLabels: stored?.subLabels ?? {},
})

export const defaultLabel = (key: string): string => entryOf(CREDIT_NODE_LABELS, key) ?? key

export const ledgerSceneLabel = (scene: string, sceneLabels: Record<string, string>): string =>
  entryOf(sceneLabels, scene)?.trim() || defaultLabel(scene)

/** The backend's scenes in its order, and each known one that it lacks behind its predecessor. */
export function sceneRows(registered: readonly string[], known = Object.keys(CREDIT_SCENE_LABELS)): string[] {
  const rows = [...registered]
  known.forEach((scene, place) => {
    if (!rows.includes(scene)) rows.splice(place === 0 ? rows.length : rows.indexOf(known[place - 1]) + 1, 0, scene)
  })
  return rows
}

/** An empty label is no label. */
export function withLabel(labels: Record<string, string>, key: string, text: string): Record<string, string> {
  const { [key]: _, ...others } = labels
  return text.trim() ? { ...others, [key]: text.trim() } : others
}

export const SCENE_DESCRIPTIONS: Readonly<Partial<Record<string, string>>> = {
  question_generate: 'AI 为学生新出一道题，连同它的六层解析',
  question_verify: '新题交给学生之前，核对题面和答案',
  question_reuse: '从题库取用现成的题，按复用比例计费',
  review_key_points: '从题面里提取审题时该注意的要点',
  answer_analysis: '提交作答后的判分、掌握度、能力评估和辅导',
  answer_adjudicate: '作答与参考答案对不上时，再判一次对错',
  answer_synonym_check: '核对写法不同的答案是不是同一个意思',
  answer_reward: '学生答对后额外发给家庭的积分',
  review_judge: '评判学生写下的审题是否抓住要点',
  defect_probe: '答错后接着追问，找出真正没懂的地方',
  chat: '学生就题目向 AI 老师提问',
  image_generate: '为讲解生成教学图片',
  embedding: '把文本转成向量，用于检索相近的题目和知识点',
  reading_feedback: '逐句精读时，对每一句作答的点评',
  reading_chat: '逐句精读时，就句子向 AI 追问',
  classics_review: '批改名著精读里学生写的译文',
  pet_chat: '学生向宠物提问',
  cn_phrase_review: '批改语文词语复习的作答',
  classical_recall: '批改学生对文言文的复述',
  theorem_practice: '定理专项里的出题与批改',
  feedback_submit: '提交题目报错或意见反馈时记的一笔',
  feedback_reward: '报错或反馈核实后发放的奖励',
  share_reward: '邀请的家庭充值后，给分享者的奖励',
  credit_pack: '学生使用背包里的积分包，积分进家庭账户',
  homework_photo: '识别并分析拍照上传的错题',
  exam_paper: '识别、判分和分析上传的手写题，按步骤计费',
  contribution_derive: '从上传的题目反推考查内容，沉淀进题库',
  register_bonus: '新家庭注册时赠送的积分',
  check_in: '家长每天签到领到的积分',
  recharge: '家庭充值到账的积分',
  adjust: '运营人员手工增减的积分',
}
