import { DAY_MS } from '#domain/dateKeys.ts'
import { scoreLevel } from '#domain/dimensions.ts'
import { formatOneDecimal, formatRatio } from '#kit/format.ts'
import { scoreLevelLabel } from '#kit/widgets/ScoreWidgets.tsx'
import type { PlanTask } from '#service/api/plansApi.ts'
import type { NodeFacts } from './nodeFacts.ts'

/** A stretch of the explanation; plain text, or text that stands out in some way. */
export type Piece = string | { as: 'bold' | 'badge' | 'hint' | 'danger'; text: string }

type Facts = NodeFacts | null

const MASTERED_SCORE = 60
const UNSURE = 0.3

const bold = (text: string): Piece => ({ as: 'bold', text })
const when = (condition: unknown, text: string): string => (condition ? text : '')

export const isRequirementTask = ({ kind, reqId }: PlanTask): boolean => kind === 'requirement' || Boolean(reqId)

export const topicOf = ({ content, subject }: PlanTask): string => /「([^」]*)」/.exec(content)?.[1] || subject

export function locationOf(task: PlanTask, facts: Facts): string {
  const { subjectName, stageLabel, moduleName } = facts ?? {}
  const parts = [subjectName, stageLabel !== subjectName && stageLabel, moduleName]
  return parts.filter(Boolean).join(' · ') || task.subject
}

const masteryPhrase = ({ masteryScore }: NodeFacts): string =>
  masteryScore === null
    ? '还没有测评记录(未知水平)'
    : `掌握度 ${formatOneDecimal(masteryScore)} 分(${scoreLevelLabel(scoreLevel(masteryScore))})`

function siblingRankPhrase(facts: Facts): string {
  if (!facts?.moduleName || facts.siblingAssessedCount <= 1 || facts.siblingLowerCount === null) return ''
  return facts.siblingLowerCount === 0
    ? `在「${facts.moduleName}」已测考点中它目前是最低分`
    : `在「${facts.moduleName}」已测的 ${facts.siblingAssessedCount} 个考点中排倒数第 ${facts.siblingLowerCount + 1}`
}

export function relativeDay(time: string | null | undefined, now = Date.now()): string {
  const at = new Date(time || Number.NaN)
  if (Number.isNaN(at.getTime())) return ''
  const days = Math.floor((now - at.getTime()) / DAY_MS)
  if (days < 1) return '今天'
  if (days === 1) return '昨天'
  return days < 30 ? `${days} 天前` : at.toLocaleDateString('zh-CN')
}

/** Whether the point belongs to the pupil's school year; a warning when it is meant for later ones. */
function gradeFit(task: PlanTask, facts: NodeFacts): { line: string; warning?: string } {
  const { gradeRange, studentGrade: grade } = facts
  const [low, high = low] = gradeRange
  if (!low) return { line: '学段内通用考点' }
  if (!grade) return { line: `适龄 ${low}-${high} 年级` }
  if (grade > high) return { line: `${low}-${high} 年级内容(复习/拔高)` }
  if (grade >= low) return { line: `匹配你当前 ${grade} 年级` }
  const subject = facts.subjectName ?? task.subject
  return {
    line: `${low}-${high} 年级内容(超出当前 ${grade} 年级)`,
    warning: `「${subject}」在你当前 ${grade} 年级尚未配置本学年考点(系统知识库无 ${grade} 年级的该科考点);本次选点是从最近年级(${low}-${high})中选出的兜底。如需在当前年级学这门科目,可在管理端为该科目补充 ${grade} 年级考点,或由家长临时取消该科目启用。`,
  }
}

/** Why the plan builder put the task into the day. */
export function explainPick(task: PlanTask, facts: Facts): Piece[] {
  const { subject, pick } = task
  const chosen = [`今日「${subject}」计划选中「`, bold(topicOf(task))]
  const note = task.aiNote?.trim()
  if (note) return [...chosen, `」是因为:\n${note}`]
  if (isRequirementTask(task)) {
    return [
      ...chosen,
      '」:\n它是你**教材进度**里「该学、还没练到位」的一条课标要求 —— 系统按「先补没练过的,再练久没练的」排序,教材编排顺序也在参考之内。',
    ]
  }
  const fit = facts ? `,${gradeFit(task, facts).line}` : ''
  return [
    ...chosen,
    `」(位于 ${locationOf(task, facts)}${fit})是因为:\n`,
    ...(pick ? ofPick(task, facts) : ofOldPlan(facts)),
  ]
}

/** Plans from before the builder recorded its reasons. */
function ofOldPlan(facts: Facts): Piece[] {
  if (facts && !facts.assessed) {
    return [
      '这个考点还没有测评记录,系统不知道你掌握得如何;但它在知识链上处于「先导」位置—— 教材把它排在各考点前面讲,后面的内容都要拿它做基础。把这类还没学过的先行考点先排进来, 边学边评估,后面的知识才有支撑,而不是悬在半空。',
    ]
  }
  const rank = siblingRankPhrase(facts)
  return [
    '你的掌握数据会优先把需要巩固/首次接触的考点排进来(薄弱优先、先修铺垫)',
    facts && facts.masteryScore !== null
      ? `。当前它是 ${masteryPhrase(facts)}${when(rank, `、${rank}`)},符合"先补短板"的排序。`
      : '',
    { as: 'badge', text: '旧计划' },
    '\n',
    { as: 'hint', text: '提示:到「学习计划」页点一次「自动调整」重新生成,每条任务都会显示精确的选点依据。' },
  ]
}

function ofPick(task: PlanTask, facts: Facts): Piece[] {
  const { subject, pick = {} } = task
  const mastery = facts && masteryPhrase(facts)
  if (pick.kind === 'parent_order') {
    const isWeak = facts && facts.masteryScore !== null && facts.masteryScore < MASTERED_SCORE
    return [
      `家长已为「${subject}」指定了学习顺序,系统按该顺序排课;该考点排到今天`,
      mastery
        ? `,当前 ${mastery}${isWeak ? ',尚未达到掌握线,所以安排先学。' : ',仍值得安排巩固。'}`
        : ',且尚未掌握(已掌握的会自动跳过),所以安排先学。',
    ]
  }
  if (pick.kind === 'prereq') {
    return [
      '它是今日计划里薄弱考点「',
      bold(pick.prereqFor || '本学科另一考点'),
      `」的先修/关联知识${when(mastery, `——它当前 ${mastery}`)}。先把这块基础打牢, 后面再攻「${pick.prereqFor || '主考点'}」会更顺利,避免因前置概念缺失而卡壳。`,
    ]
  }
  if (pick.kind === 'fallback') {
    const source = facts?.moduleName ? `「${facts.moduleName}」` : '知识树'
    return [
      `今天「${subject}」里更优先的薄弱考点大多已排过或暂不可用,为保证每天各科均衡学习, 从${source}中选了它先练。`,
    ]
  }
  if (pick.reason === 'unassessed') return ofUnassessed(task, facts)
  if (pick.reason === 'low_confidence') {
    const { confidence } = pick
    const basis = typeof confidence === 'number' && confidence < UNSURE ? formatRatio(confidence) : '证据不足'
    const evidence = facts?.evidenceCount ? `(目前仅 ${facts.evidenceCount} 条有效作答证据)` : ''
    return [`之前测评过,但结果置信度偏低(${basis}),说明作答样本还不够,需要先多练几题校准真实水平${evidence}。`]
  }
  if (pick.reason === 'weak') {
    const rank = siblingRankPhrase(facts)
    const level = mastery
      ? mastery + when(rank, `,${rank}`)
      : `掌握度 ${formatOneDecimal(pick.masteryScore)} 分 (待提升)`
    return [`当前 ${level},属于「${subject}」需要优先巩固的薄弱考点,因此排进今天的计划。`]
  }
  return [
    `「${subject}」里更需要巩固的考点今天已经安排过,按掌握度排序轮到了它${when(mastery, `(当前 ${mastery})`)},保持练习节奏。`,
  ]
}

function ofUnassessed(task: PlanTask, facts: Facts): Piece[] {
  const pieces: Piece[] = [
    '这个考点还没有任何测评记录。选中它,不是因为"轮到它补空",而是因为它在知识链上的 先导位置:',
    positionText(facts),
  ]
  const { subjectUnassessedTotal: total = null, subjectUnassessedRankOfThis: rank = null } = facts ?? {}
  if (total !== null && rank !== null) {
    const before = rank > 1 ? '(比它更靠前的已先学或已安排)' : '(是所有未评估里教材序最靠前的一个)'
    pieces.push(
      total > 1
        ? `\n该学科目前共 ${total} 个考点未评估;按「教材靠前的先学」顺序,它是其中第 ${rank} 个${before}。`
        : '\n它也是该学科当前唯一未评估的考点。',
    )
  }
  const warning = facts && gradeFit(task, facts).warning
  if (warning) pieces.push('\n', { as: 'danger', text: `⚠ ${warning}` })
  return pieces
}

function positionText(facts: Facts): string {
  if (!facts) return '系统按教材先导顺序,把未测评的基础考点优先排进计划(先学的内容是后续的铺垫)。'
  const { moduleName, siblingTotal, curriculumRankInModule: rank, moduleFollowerNames: names } = facts
  if (!moduleName || rank === null) return '它在知识链上属于先出现的基础内容,先学它,后面的学习才有起点。'
  if (names.length === 0) {
    return `「${moduleName}」的 ${siblingTotal} 个考点按由浅入深编排, 它排第 ${rank},是先出现的基础内容;教学上先教的知识要为后面做铺垫, 所以系统优先把它排进来。`
  }
  const more = when(facts.moduleFollowerCount > names.length, ` 等 ${facts.moduleFollowerCount} 个考点`)
  return `教材把「${moduleName}」的 ${siblingTotal} 个考点按由浅入深编排, 它排第 ${rank};在它之后紧跟着「${names.join('」「')}」${more}——先教的知识要为后面的内容做铺垫,把它学透,后续按序学下去才不费劲。`
}

/** The figures behind the explanation: as they are now, or else as they were when the task was picked. */
export function factStrip({ pick }: PlanTask, facts: Facts): string[] {
  const items: (string | false)[] = []
  if (facts) {
    const { masteryScore, lastEvidenceAt, moduleName, siblingTotal, curriculumRankInModule: rank } = facts
    if (masteryScore === null) items.push('尚未评估')
    else items.push(`掌握度 ${formatOneDecimal(masteryScore)} 分(实时)`, `置信度 ${formatRatio(facts.confidence ?? 0)}`)
    items.push(
      facts.evidenceCount > 0 && `作答证据 ${facts.evidenceCount} 条`,
      lastEvidenceAt !== null && `最近测评: ${relativeDay(lastEvidenceAt)}`,
      siblingTotal > 1 && `同模块 ${siblingTotal} 个考点 · 已测 ${facts.siblingAssessedCount} 个`,
      siblingRankPhrase(facts),
      moduleName !== null && rank !== null && `在「${moduleName}」${siblingTotal} 个考点中按教材编排排第 ${rank}`,
    )
  } else if (pick && pick.kind !== 'parent_order') {
    const { masteryScore, reason, confidence, lastAttemptAt } = pick
    items.push(
      typeof masteryScore === 'number' && reason !== 'unassessed' && `掌握度 ${formatOneDecimal(masteryScore)} 分`,
      typeof confidence === 'number' && `置信度 ${formatRatio(confidence)}`,
      Boolean(lastAttemptAt) && `上次作答: ${relativeDay(lastAttemptAt)}`,
    )
  }
  return items.filter((item): item is string => Boolean(item))
}
