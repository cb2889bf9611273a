import { setTimeout as wait } from 'node:timers/promises'
import type { PageRect } from '#api/examPapersApi.ts'
import type { homeworkPhotosApi as api, ConfirmedBlocks } from '#api/homeworkPhotosApi.ts'
import { ocrEngine, requireOcr } from '#model/family/aiModels.ts'
import { requireCredits } from '#model/family/credits.ts'
import { modelFails } from '#model/family/modelFailures.ts'
import { chargeWork } from '#model/purse/charges.ts'
import {
  allPhotoTasks,
  failedPagesOf,
  itemsOf,
  type PhotoPage,
  photoPace,
  photoSettings,
  recognisePage,
  runJobs,
  statusOf,
} from '#model/work/papers/homeworkPhotos.ts'
import { newRecordId } from '#model/work/papers/paperPages.ts'
import { fileItem, judgeItem, unfileItem } from '#model/work/papers/photoVerdicts.ts'
import { cropped, keepPhotos, pictureBytes, pictureOfPhoto, SAMPLE_NOTE } from '#model/work/papers/pictures.ts'
import { dropUnusedPhotos } from '#model/work/papers/unusedPhotos.ts'
import { markOf } from '#page/papers/photoAnalysis/taskFigures.ts'
import { HW_PHOTOS_MAX } from '#page/papers/photoAnalysis/vocabulary.ts'
import { worksheetsFor } from '#seed/worksheets.ts'
import { answer, type Bytes, type Call, control } from '#server/answer.ts'
import { dayOf, lastDays, now, today, within } from '#server/days.ts'
import { badRequest, forbidden, notFound } from '#server/errors.ts'
import { countOf } from '#server/sums.ts'

const PHOTOS = '/students/:id/homework-photos'
const ITEM = `${PHOTOS}/tasks/:taskId/items/:pageIndex/:index`

type Asked = Pick<Call, 'pupil' | 'params'>

const tasksOf = ({ pupil }: Asked) =>
  allPhotoTasks().filter(({ studentId, isDeleted }) => studentId === pupil._id && !isDeleted)

function found<T>(record: T | undefined, what: string): T {
  if (!record) throw notFound(what)
  return record
}

const taskOf = (call: Asked) =>
  found(
    tasksOf(call).find(({ id }) => id === call.params.taskId),
    '这次拍照分析',
  )

function pageOf(call: Asked) {
  const pages = tasksOf(call).flatMap((task) => task.pages.map((page, pageIndex) => ({ task, page, pageIndex })))
  return found(
    pages.find(({ page }) => page.pageId === call.params.pageId),
    '这一页',
  )
}

function itemOf(call: Asked) {
  const { itemId, pageIndex, index } = call.params
  const item = itemId
    ? tasksOf(call)
        .flatMap(({ items }) => items)
        .find(({ id }) => id === itemId)
    : itemsOf(taskOf(call)).find((one) => one.pageIndex === Number(pageIndex) && one.index === Number(index))
  return found(item, '这一题')
}

function availabilityOf({ pupil }: Asked) {
  const { featureEnabled, dailyQuota } = photoSettings()
  const used = countOf(allPhotoTasks(), (task) => task.studentId === pupil._id && dayOf(task.createdAt) === today())
  const enabled = featureEnabled && Boolean(ocrEngine())
  return { enabled, featureEnabled, dailyQuota, remaining: Math.max(0, dailyQuota - used) }
}

function requireReading({ pupil }: Asked): void {
  requireOcr()
  requireCredits(pupil)
}

answer<typeof api.availability>(`GET ${PHOTOS}/availability`, availabilityOf)

answer<typeof api.listTasks>(`GET ${PHOTOS}/tasks`, (call) =>
  tasksOf(call)
    .filter(({ createdAt }) => within(lastDays(Number(call.query.days) || 30), dayOf(createdAt)))
    .reverse()
    .map((task) => {
      const { id, createdAt, pages } = task
      const items = itemsOf(task)
      const summary = runJobs(task) && {
        itemCount: items.length,
        wrong: countOf(items, (item) => markOf(item) === 'is-bad'),
        correctedOk: countOf(items, ({ verdict }) => verdict?.improvement === 'improved'),
      }
      return {
        id,
        createdAt,
        pageCount: pages.length,
        status: statusOf(task),
        failedPages: failedPagesOf(task),
        summary,
      }
    }),
)

answer<typeof api.createTask, { pages?: string[] }>(`POST ${PHOTOS}/tasks`, { pages: ['text'] }, (call) => {
  const { pupil, person, body } = call
  const { enabled, remaining } = availabilityOf(call)
  if (!enabled) throw forbidden('管理员已关闭该功能。')
  if (remaining <= 0) throw badRequest('今日次数已用完，请明天再试。')
  if (!body.pages?.length || body.pages.length > HW_PHOTOS_MAX) throw badRequest(`请上传 1 到 ${HW_PHOTOS_MAX} 张照片`)
  requireCredits(pupil)
  const sheets = worksheetsFor(pupil)
  const pages = body.pages.map(
    (photo, at): PhotoPage => ({
      pageId: newRecordId(),
      status: 'pending',
      picture: pictureOfPhoto(photo),
      sheet: sheets[at % sheets.length],
    }),
  )
  const id = newRecordId()
  keepPhotos(pages)
  allPhotoTasks().push({ id, studentId: pupil._id, createdAt: now(), createdByRole: person.roles[0], pages, items: [] })
  return { taskId: id, pageCount: pages.length, ocrModel: SAMPLE_NOTE }
})

answer<typeof api.analyze>(`POST ${PHOTOS}/tasks/:taskId/analyze`, async (call) => {
  const task = taskOf(call)
  requireReading(call)
  const unread = task.pages.filter(({ status, picture }) => status !== 'done' && picture)
  for (const page of unread) page.status = 'analyzing'
  await wait(photoPace().pageMs * unread.length, null, { ref: false })
  // Another request may have read a page meanwhile, or deleted the task.
  for (const page of task.pages.filter(({ status }) => status === 'analyzing')) {
    if (modelFails('homework_photo_layout')) page.status = 'failed'
    else {
      recognisePage(task, page)
      task.recognisedAt = Date.now()
      chargeWork(call.pupil, 'homework_photo')
    }
  }
  return { failedPages: failedPagesOf(task) }
})

answer<typeof api.getTask>(`GET ${PHOTOS}/tasks/:taskId`, (call) => {
  const task = taskOf(call)
  const { id, createdAt, createdByRole, pages } = task
  const bg = runJobs(task)
  const items = itemsOf(task)
  const discardedCount = task.items.length - items.length
  return {
    task: {
      id,
      createdAt,
      createdByRole,
      status: statusOf(task),
      failedPages: failedPagesOf(task),
      discardedCount,
      bg,
    },
    pages: pages.map(({ status }) => ({ status })),
    items,
  }
})

answer<typeof api.removeTask>(`DELETE ${PHOTOS}/tasks/:taskId`, (call) => {
  Object.assign(taskOf(call), { isDeleted: true, pages: [], items: [] })
  dropUnusedPhotos()
})

answer<typeof api.pages>(`GET ${PHOTOS}/tasks/:taskId/pages`, (call) =>
  taskOf(call).pages.map(({ pageId }, pageIndex) => ({ pageId, pageIndex })),
)

answer<Bytes>(`GET ${PHOTOS}/pages/:pageId/image`, (call) => pictureBytes(found(pageOf(call).page.picture, '这张照片')))

answer<typeof api.cropPage, { rect?: PageRect }>(
  `PUT ${PHOTOS}/pages/:pageId/crop`,
  { rect: { x: 'number', y: 'number', w: 'number', h: 'number' } },
  (call) => {
    const { task, page, pageIndex } = pageOf(call)
    // The page has to be read again, or its results would be gone for nothing.
    requireReading(call)
    const picture = cropped(found(page.picture, '这张照片'), call.body.rect)
    page.picture = picture
    // As a failed page it offers the retry; as a pending one it would seem to be in the works.
    page.status = 'failed'
    const cleared = itemsOf(task).filter((item) => item.pageIndex === pageIndex)
    for (const item of cleared) unfileItem(call.pupil._id, item)
    task.items = task.items.filter((item) => item.pageIndex !== pageIndex)
    return { pageIndex, width: picture.width, height: picture.height, clearedItems: cleared.length }
  },
)

answer<typeof api.saveBlocks, Partial<ConfirmedBlocks>>(
  `PUT ${ITEM}/blocks`,
  { blocks: [{ blockId: 'text', textFinal: 'text' }] },
  (call) => {
    const { blocks = [], skipGate2 } = call.body
    const item = itemOf(call)
    const maySkip = call.person.roles.includes('parent') && taskOf(call).createdByRole === 'parent'
    if (skipGate2 && !maySkip) throw forbidden('只有家长可以在自己上传的作业里跳过校对')
    for (const { blockId, type, textFinal, teacherMark, uncertain } of blocks) {
      const block = item.blocks.find((one) => one.blockId === blockId)
      if (block) Object.assign(block, { type, textFinal, teacherMark, uncertain })
    }
    item.textConfirmedBy = skipGate2 ? 'auto_unconfirmed' : 'user'
    if (skipGate2) judgeItem(call.pupil._id, item)
    return { textConfirmedBy: item.textConfirmedBy }
  },
)

answer<typeof api.judge, { rejudge?: boolean }>(`POST ${ITEM}/verdict`, (call) => {
  const item = itemOf(call)
  if (item.verdict && !call.body.rejudge) return { frozen: true }
  if (!item.verdict && item.textConfirmedBy === 'auto_unconfirmed') throw badRequest('请先校对并保存识别文本')
  judgeItem(call.pupil._id, item)
  return { frozen: false }
})

answer<typeof api.arbitrate, { responseCorrect?: string }>(`PUT ${PHOTOS}/items/:itemId/arbitration`, (call) => {
  const outcome = call.body.responseCorrect
  if (outcome !== 'correct' && outcome !== 'wrong') throw badRequest('只能改判为做对或做错')
  fileItem(call.pupil._id, Object.assign(itemOf(call), { outcome, userOutcome: outcome }))
})

answer<typeof api.discardItem>(`DELETE ${PHOTOS}/items/:itemId`, (call) => {
  const item = itemOf(call)
  item.isDiscarded = true
  return { keptMistakeBookEntry: unfileItem(call.pupil._id, item) }
})

answer<typeof api.restoreItem>(`POST ${PHOTOS}/items/:itemId/restore`, (call) => {
  const item = itemOf(call)
  item.isDiscarded = false
  if (item.mistakeBookEntryId) fileItem(call.pupil._id, item)
})

control<Partial<ReturnType<typeof photoPace>>>('PUT /homework-photos/pace', ({ body }) =>
  Object.assign(photoPace(), body),
)
