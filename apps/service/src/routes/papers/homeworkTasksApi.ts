import type {
  homeworkTasksApi as api,
  HomeworkAutoCheck,
  HomeworkTask,
  HomeworkTaskBatch,
} from '#api/homeworkTasksApi.ts'
import { HOMEWORK_TASK_TEXT_MAX } from '#domain/examPapers.ts'
import { ocrEngine, requireOcr } from '#model/family/aiModels.ts'
import { requireCredits } from '#model/family/credits.ts'
import { modelFails } from '#model/family/modelFailures.ts'
import { hasHistory } from '#model/family/pupils.ts'
import { plain } from '#model/judge/wording.ts'
import { tasksInList } from '#model/work/papers/homeworkLists.ts'
import { isSubjectGuessed } from '#model/work/papers/paperMarking.ts'
import { newRecordId } from '#model/work/papers/paperPages.ts'
import { type PaperRecord, papersOf } from '#model/work/papers/papers.ts'
import { isConfirmed, isDoneByAi, tickedByHand } from '#page/papers/homeworkTasks/taskDay.ts'
import { seedHomeworkTasks } from '#seed/homeworkTasks.ts'
import { answer, control } from '#server/answer.ts'
import { checkedDay, dayOf, onDay, within } from '#server/days.ts'
import { badRequest, notFound } from '#server/errors.ts'
import { memory, perPupil } from '#server/store.ts'
import { countOf, sumOf } from '#server/sums.ts'

const TASKS = '/students/:id/homework-tasks'

/** `isByHand`: a parent has ticked or unticked it, so the automatic check leaves it alone. */
type Task = HomeworkTask & { isByHand?: boolean }
type Batch = HomeworkTaskBatch & { dateKey: string; text?: string; startedAt: number }
type Fields = Partial<Pick<Task, 'dateKey' | 'subject' | 'content' | 'detail' | 'done'>>

const homeworkOf = perPupil('homeworkTasks', 1, (id) => ({
  tasks: (hasHistory(id) ? seedHomeworkTasks() : []) as Task[],
  batches: [] as Batch[],
  checkStartedAt: {} as Partial<Record<string, number>>,
}))

/** How long an import or a check takes. */
const pace = memory(() => ({ ms: 5000 }))

const isOver = (startedAt = 0) => Date.now() - startedAt >= pace().ms

/** No timer runs: an import whose time is up ends when somebody next looks. */
function endImports(studentId: string): void {
  const { tasks, batches } = homeworkOf(studentId)
  for (const batch of batches.filter(({ status, startedAt }) => status === 'parsing' && isOver(startedAt))) {
    const { text, dateKey } = batch
    const listed = !text || modelFails('homework_tasks') ? [] : tasksInList(text)
    // Both parents may send the same list, or one of them again after a lost reply.
    const keyOf = ({ subject, content }: Pick<Task, 'subject' | 'content'>) => `${subject} ${plain(content)}`
    const known = new Set(tasks.filter((task) => task.dateKey === dateKey).map(keyOf))
    for (const task of listed) {
      if (!known.has(keyOf(task))) tasks.push({ id: newRecordId(), dateKey, ...task, done: false })
      known.add(keyOf(task))
    }
    if (text && listed.length === 0) batch.error = '没能从这段文字里整理出作业，请换个写法再试。'
    batch.status = batch.error || listed.length === 0 ? 'failed' : 'done'
  }
}

/** What leaves something to photograph; the only titles left are those of workbooks. */
const WRITTEN =
  /[抄填]|(?<!背.*听)写|[口笔计]算(?!器)|竖式|(?<![讲读])题(?!.*讲给)|卷|练习册|作业本|校本|课课练|预习单|学案|(?:阅读|听力|配套|同步|课后)练习|阅读理解|订正|(?<!口头)作文|习作|导图|[日周]记|笔记|读后感|小报|练[笔字]|描红|注音|组词|造句|(?<!动)画|标出|实验报告|(?<!(?:[读背听看]|Re(?:ad|cite)|Listen).*)P\d|《/

/** What leaves nothing. Whatever else stands beside something written only says how: "每个3遍", "家长签字", "拍照上传". */
const UNWRITTEN = /[背读诵听说唱讲看带洗帮跳玩]|复述|[预复]习|整理|准备/

/** A title tells nothing, unless it is that of a workbook. */
const TITLE = /《(?![^》]*(?:作业|练|习题|卷|册》))[^》]*》/g

/** Not when only a part of it is, as in "朗读课文，抄写生字". */
function isWritten(content: string): boolean {
  const parts = content.replace(TITLE, '').split(/[，,；;+并]/)
  const written = parts.filter((part) => WRITTEN.test(part) && !/带|签字/.test(part))
  return written.length > 0 && parts.every((part) => written.includes(part) || !UNWRITTEN.test(part))
}

/**
 * A task counts as written when homework of its subject was handed in on its day, and for as long as that is there. Which of
 * several it is nobody can read here, so there has to be a page for each.
 */
function checkDay(studentId: string, day: string): HomeworkAutoCheck | null {
  const homework = homeworkOf(studentId)
  const tasks = homework.tasks.filter(({ dateKey }) => dateKey === day)
  const papers = papersOf(studentId).filter(
    (paper) => paper.kind === 'homework' && !paper.isSuperseded && (paper.examDate ?? dayOf(paper.createdAt)) === day,
  )
  const isBasis = (paper: PaperRecord, { donePaperId, subject }: Task) =>
    paper.id === donePaperId && paper.subject === subject
  for (const task of tasks.filter((each) => isDoneByAi(each) && !papers.some((paper) => isBasis(paper, each)))) {
    Object.assign(task, { done: false, doneBy: undefined, doneReason: undefined, donePaperId: undefined })
  }
  if (tasks.length === 0 || papers.length === 0) return null
  if (!isOver(homework.checkStartedAt[day])) return { status: 'running' }
  const analysed = papers.filter(({ status }) => status === 'done' || status === 'failed')
  const read = analysed.filter(({ status, questions }) => status === 'done' && questions?.length)
  if (read.length === 0) {
    const isOverForAll = analysed.length === papers.length
    return isOverForAll ? { status: 'failed', reason: '这一天交上来的作业没有识别成功，没法核对。' } : null
  }
  const known = read.filter((paper) => !isSubjectGuessed(paper))
  // What a parent has unticked isn't there.
  const written = tasks.filter(({ done, isByHand, content }) => (done || !isByHand) && isWritten(content))
  for (const task of written.filter(({ done }) => !done)) {
    const { subject } = task
    const handedIn = known.filter((paper) => paper.subject === subject)
    const pageCount = sumOf(handedIn, ({ pages }) => pages.length)
    if (pageCount === 0 || pageCount < countOf(written, (other) => other.subject === subject)) continue
    const doneReason = `当天交上来的${subject}作业（${pageCount} 页）`
    Object.assign(task, { done: true, doneBy: 'ai', doneReason, donePaperId: handedIn[0].id })
  }
  if (tasks.some(isDoneByAi)) return { status: 'done' }
  return {
    status: 'done',
    reason:
      known.length > 0
        ? '核对过交上来的材料，没有新的任务可以标成做完。'
        : '上传时没有选学科，本地服务看不出是哪一科；打开那份作业选好学科，就能核对。',
  }
}

function taskOf(studentId: string, taskId: string): Task {
  const task = homeworkOf(studentId).tasks.find(({ id }) => id === taskId)
  if (!task) throw notFound('这条作业')
  return task
}

function checked({ dateKey, subject = '', content = '', detail = '' }: Fields) {
  if (!content.trim()) throw badRequest('作业内容不能为空')
  return { dateKey: checkedDay(dateKey), subject, content, detail }
}

answer<typeof api.availability>(`GET ${TASKS}/availability`, () => ({ enabled: Boolean(ocrEngine()) }))

answer<typeof api.list>(`GET ${TASKS}`, ({ pupil, query: { dateKey, from, to } }) => {
  const span = from || to ? { from, to } : onDay(dateKey)
  endImports(pupil._id)
  const { tasks, batches } = homeworkOf(pupil._id)
  const shown = tasks.filter((task) => within(span, task.dateKey))
  const checks = new Map(shown.map((task) => [task.dateKey, checkDay(pupil._id, task.dateKey)]))
  return {
    tasks: shown.sort((one, other) => other.dateKey.localeCompare(one.dateKey)),
    batches: batches
      .filter((batch) => batch.status !== 'done' && within(span, batch.dateKey))
      .map(({ id, status, error }) => ({ id, status, error })),
    autoCheck: checks.get(dateKey ?? '') ?? null,
  }
})

const FIELDS = { subject: 'text', content: 'text', detail: 'text', done: 'flag' } as const

answer.parent<typeof api.create, Fields>(`POST ${TASKS}`, FIELDS, ({ pupil, body }) => {
  const task = { id: newRecordId(), ...checked(body), done: false }
  homeworkOf(pupil._id).tasks.push(task)
  return task
})

answer.parent<typeof api.update, Fields>(`PUT ${TASKS}/:taskId`, FIELDS, ({ pupil, params, body }) => {
  const task = taskOf(pupil._id, params.taskId)
  if (body.done === undefined) return Object.assign(task, checked({ ...task, ...body }), { edited: true })
  return Object.assign(task, tickedByHand(task, body.done), { isByHand: true })
})

answer.parent<typeof api.remove>(`DELETE ${TASKS}/:taskId`, ({ pupil, params }) => {
  const { tasks } = homeworkOf(pupil._id)
  tasks.splice(tasks.indexOf(taskOf(pupil._id, params.taskId)), 1)
})

answer.parent<typeof api.autoCheck, Fields>(`POST ${TASKS}/auto-check`, { dateKey: 'text' }, ({ pupil, body }) => {
  homeworkOf(pupil._id).checkStartedAt[checkedDay(body.dateKey)] = Date.now()
})

answer<typeof api.clearDay>(`DELETE ${TASKS}/day/:day`, ({ pupil, person, params: { day } }) => {
  const homework = homeworkOf(pupil._id)
  const ofDay = homework.tasks.filter(({ dateKey }) => dateKey === day)
  const cleared = person.roles.includes('parent') ? ofDay : ofDay.filter((task) => !isConfirmed(task))
  homework.tasks = homework.tasks.filter((task) => !cleared.includes(task))
  return { cleared: cleared.length, kept: ofDay.length - cleared.length }
})

answer<typeof api.createBatch, Parameters<typeof api.createBatch>[1]>(
  `POST ${TASKS}/batches`,
  { text: 'text', images: ['text'] },
  ({ pupil, body }) => {
    const { dateKey, text, images } = body
    if (!text?.trim() && !images?.length) throw badRequest('请给出作业单的照片或文字')
    if (text && text.length > HOMEWORK_TASK_TEXT_MAX) throw badRequest(`作业文字最多 ${HOMEWORK_TASK_TEXT_MAX} 个字符`)
    requireOcr()
    requireCredits(pupil)
    const unread = text
      ? '文字已经整理过；照片本地服务读不了，只写在照片上的作业请用文字补上。'
      : '本地服务读不了照片，请把作业文字粘进来。'
    const batch = { id: newRecordId(), status: 'parsing', error: images?.length ? unread : undefined }
    homeworkOf(pupil._id).batches.push({ ...batch, dateKey: checkedDay(dateKey), text, startedAt: Date.now() })
    return batch
  },
)

answer<typeof api.ackBatch>(`POST ${TASKS}/batches/:batchId/ack`, ({ pupil, params }) => {
  const homework = homeworkOf(pupil._id)
  homework.batches = homework.batches.filter(({ id, status }) => id !== params.batchId || status !== 'failed')
})

control<{ ms: number }>('PUT /homework-tasks/pace', ({ body }) => Object.assign(pace(), body))
