import type {
  HomeworkPhotoBlock,
  HomeworkPhotoItem,
  HomeworkPhotoTask,
  HomeworkPhotoTaskDetail,
} from '#service/api/homeworkPhotosApi.ts'

export const block = (type: HomeworkPhotoBlock['type'], more?: Partial<HomeworkPhotoBlock>): HomeworkPhotoBlock => ({
  blockId: type,
  type,
  text: '识别的字',
  confidence: 0.95,
  legible: true,
  ...more,
})

export const item = (index: number, more?: Partial<HomeworkPhotoItem>): HomeworkPhotoItem => ({
  id: `i${index}`,
  taskId: 't1',
  pageIndex: 0,
  index,
  blocks: [block('question'), block('response')],
  textConfirmedBy: 'auto_unconfirmed',
  ...more,
})

export const detailOf = (items: HomeworkPhotoItem[], task?: Partial<HomeworkPhotoTask>): HomeworkPhotoTaskDetail => ({
  task: { id: 't1', status: 'awaiting_confirm', createdAt: '2026-03-05T12:00:00Z', failedPages: [], ...task },
  pages: [{ status: 'done' }],
  items,
})
