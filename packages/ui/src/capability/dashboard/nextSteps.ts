import { trainingRoute } from '#domain/trainings.ts'
import { formatClock } from '#kit/format.ts'
import { localDateKey } from '#kit/localTime.ts'
import { buildRequirementSessionUrl } from '#kit/sessionLinks.ts'
import { planTaskDone } from '#plans/planTasks.ts'
import { taskClockTimes } from '#plans/scheduleView.ts'
import type { SubjectTime } from '#service/api/behaviorApi.ts'
import type { ExamPaper } from '#service/api/examPapersApi.ts'
import type { PlanTask } from '#service/api/plansApi.ts'
import type { StudentProfile } from '#service/api/studentsApi.ts'
import type { TextbookSyncView } from '#service/api/textbookSyncApi.ts'
import type { TutorSession } from '#service/api/tutorSessionsApi.ts'

export type UndoneTask = PlanTask & { start: string }

export function undoneTasksOf(
  tasks: readonly PlanTask[],
  times: readonly SubjectTime[],
  profile: StudentProfile | null,
  day: string,
): UndoneTask[] {
  const clocks = taskClockTimes(tasks, profile, day)
  return tasks.flatMap((task, at) => (planTaskDone(task, tasks, times) ? [] : { ...task, start: clocks[at].start }))
}

const sessionRoute = (key: string, value: string, name = '') =>
  `/session?${key}=${encodeURIComponent(value)}&name=${encodeURIComponent(name)}`

export function planTaskRoute({ kind, subject, content, trainingKey, reqId, knowledgeNodeId }: PlanTask): string {
  if (kind === 'reading') return '/reading'
  if (kind === 'training') return trainingRoute(trainingKey)
  if (kind === 'requirement' && reqId) {
    return buildRequirementSessionUrl({ scope: { scopeType: 'req', reqId, subject }, label: content }) ?? '/session'
  }
  return knowledgeNodeId ? sessionRoute('node', knowledgeNodeId, subject) : '/session'
}

export const sessionResumeRoute = ({ scope, knowledgeNodeId = '', nodeName }: TutorSession): string =>
  scope ? sessionRoute('rscope', JSON.stringify(scope), nodeName) : sessionRoute('node', knowledgeNodeId, nodeName)

export function formatSessionStart(time: string | undefined): string {
  const date = new Date(time ?? Number.NaN)
  if (Number.isNaN(date.getTime())) return ''
  return `${date.getFullYear()}/${date.getMonth() + 1}/${date.getDate()} ${formatClock(date)}`
}

export const textbookPercentOf = ({ cursor, total }: TextbookSyncView): number | null =>
  typeof cursor === 'number' && total > 0 ? Math.round((cursor / total) * 100) : null

/** What the stage card proposes. */
export interface Stage {
  chip: string
  title: string
  description: string
  button: string
  to: string
}

const wrongIn = (papers: readonly ExamPaper[]) => papers.reduce((sum, { summary }) => sum + (summary?.wrong ?? 0), 0)

function wrongAnswersStage(papers: readonly ExamPaper[], today: string): Stage | undefined {
  const wrong = papers.filter((paper) => wrongIn([paper]) > 0)
  if (wrong.length === 0) return undefined
  const subjects = new Set(wrong.map(({ subject }) => subject))
  const ofToday = wrongIn(wrong.filter(({ createdAt }) => createdAt && localDateKey(createdAt) === today))
  return {
    chip: '来自 · 你之前拍的手写题',
    title: `${(subjects.size === 1 && wrong[0].subject) || '手写题'} · ${wrongIn(wrong)} 道错题已归并成一组`,
    description: `${papers.length} 份材料${ofToday > 0 ? ` · 其中 ${ofToday} 道是今天拍的` : ''}`,
    button: '查看这组错题',
    to: '/exam-papers',
  }
}

const sessionStage = (session: TutorSession): Stage => ({
  chip: '来自 · 上次没学完',
  title: session.nodeName ?? '',
  description: `${formatSessionStart(session.startTime)} 开始 · 已对话 ${session.messageCount ?? 0} 条`,
  button: '继续学习',
  to: sessionResumeRoute(session),
})

const taskStage = (task: UndoneTask): Stage => ({
  chip: '来自 · 今天的计划',
  title: task.content,
  description: `${task.subject} · ${task.start} 开始 · ${task.durationMinutes} 分钟`,
  button: '开始',
  to: planTaskRoute(task),
})

function textbookStage(view: TextbookSyncView): Stage | undefined {
  const step = view.steps?.[view.cursor ?? -1]
  if (!step) return undefined
  const percent = textbookPercentOf(view)
  return {
    chip: '来自 · 教材同步',
    title: step.unitName ?? step.volumeName,
    description: `${view.subject ?? ''} · ${step.volumeName}${percent === null ? '' : ` · 已学到 ${percent}%`}`,
    button: '看教材进度',
    to: '/capability-tree',
  }
}

interface StageSources {
  papers: readonly ExamPaper[]
  sessions: readonly TutorSession[]
  undone: readonly UndoneTask[]
  textbook: TextbookSyncView | null
  today: string
}

/** Mistakes come first, then what was begun, then the plan, then the textbook. */
export function nextStageOf({ papers, sessions, undone, textbook, today }: StageSources): Stage | undefined {
  const session = sessions.find(({ scope, knowledgeNodeId }) => scope || knowledgeNodeId)
  return (
    wrongAnswersStage(papers, today) ??
    (session && sessionStage(session)) ??
    (undone[0] && taskStage(undone[0])) ??
    (textbook ? textbookStage(textbook) : undefined)
  )
}

export interface MaterialAlert {
  tone: 'warn' | 'info'
  title: string
  sub: string
  action: string
}

const isSubjectUnsure = ({ materialForm }: ExamPaper) => {
  const confidence = materialForm?.formConfidence ?? 0
  return confidence > 0 && confidence < 0.6
}
const isKindUnsure = ({ kindSource, kindConfidence }: ExamPaper) =>
  kindSource === 'auto' && (kindConfidence ?? 1) < 0.75
const hasFailed = ({ status }: ExamPaper) => status === 'failed' || status === 'partial_failed'
const isStale = ({ status, analysisStale }: ExamPaper) => analysisStale === true && status === 'done'

export function materialAlertsOf(papers: readonly ExamPaper[]): MaterialAlert[] {
  const alert = (holds: typeof isStale, tone: MaterialAlert['tone'], title: string, sub: string, action: string) => {
    const count = papers.filter(holds).length
    return count > 0 ? { tone, title: `${count} ${title}`, sub, action } : null
  }
  return [
    alert(isSubjectUnsure, 'warn', '份材料没认出是哪一科', '识别把握度不足，需要你确认一下', '去确认') ??
      alert(isKindUnsure, 'warn', '份材料类别待确认', '系统按卷面猜的，需要你确认一下', '去确认'),
    alert(hasFailed, 'info', '份材料识别没完成', '可以重新做一遍所有处理（会整卷重新识别）', '重新处理'),
    alert(isStale, 'info', '份材料的结论已过时', '材料改过，结论还没重算', '重新分析'),
  ]
    .filter((each) => each !== null)
    .slice(0, 2)
}
