export const PHOTO_TIPS: readonly string[] = [
  '一页一张：两页摊在一起拍，两页的字会挤在一张图里（暂时不会自动切开）',
  '四个角都拍进来，四角离画面边缘留一点空隙：边框被切掉，题号可能跟着丢',
  '正对纸面拍：斜得太多（超过 15°）字会糊，只能重拍',
  '让光从你身后照到纸面上：别背光、别开闪光灯，反光和半页发暗都会读不准',
  '纸下面别垫带字的纸（双面卷的背面也算）：薄纸会透出背面的字，被当成题目',
]

export const PHOTO_TIPS_SHORT = '一页一张 · 四角拍全 · 正对着拍 · 纸下别垫带字的纸'

export const DROP_ZONE_HINT = '拍下这一页，或把照片拖进来'

/** Before picked photos are given up. */
export const unsentQuestion = (count: number): string => `${count} 张照片还没上传，现在离开就没有了。确定不要了吗？`

export const PAPER_NOTE_PROMPTS: readonly string[] = [
  '考试名称与时间：单元测 / 月考 / 期中 / 期末，大概哪天',
  '满分与本人得分（用来算得分率，也帮系统判断卷面批改方式）',
  '老师批改了哪些部分、有没有在卷上写正确答案',
  '哪些题没做完 / 空着（系统会把「不会」和「做错」分开归因）',
  '考试时长、时间分配、当时状态（太赶 / 走神 / 身体不舒服）',
  '最近在学的章节或知识点（课标对应会更准）',
  '你自己觉得最容易错的地方',
]

/** Shows its label and inserts its text. */
export interface TextChip {
  label: string
  text: string
}

export const PAPER_NOTE_CHIPS: readonly TextChip[] = [
  { label: '满分与得分', text: '满分 __，我考了 __。' },
  { label: '哪几题没做完', text: '第 __ 题没做完。' },
  { label: '最近在学什么', text: '最近在学第 __ 单元 / __。' },
  { label: '当时状态', text: '考试时__（太赶 / 走神 / 身体不舒服）。' },
]

export const GRADING_HABIT_CHIPS: readonly TextChip[] = [
  { label: '老师只打勾', text: '老师批改只打勾或写「阅」，不给标准答案。' },
  { label: '错题要重做', text: '错题要用蓝笔在旁边重做一遍。' },
  { label: '不写「答」不扣分', text: '解答题不写「答：」不扣分。' },
  { label: '涂改以最后为准', text: '涂改的答案以最后写的那个为准。' },
]

export const TASK_LIST_HABIT_CHIPS: readonly TextChip[] = [
  { label: '按学科顺序', text: '同一天的作业请按语文、数学、英语的顺序排。' },
  { label: '写清页码题号', text: '练习册类的作业，content 要写清页码和题号，不要只写「做练习册」。' },
  { label: '口头作业也记', text: '口头作业（背诵、听读、朗读）也要单独记一条，不要漏。' },
  { label: '签字要求进备注', text: '家长签字、带学具、订正试卷这类要求，请写进 detail，不要并进作业内容。' },
]

/** The field's text with a chip's text on a line of its own, cut to the field's limit. */
export function withChipText(field: string, text: string, max: number): string {
  const before = field.trimEnd()
  return (before ? `${before}\n${text}` : text).slice(0, max)
}
