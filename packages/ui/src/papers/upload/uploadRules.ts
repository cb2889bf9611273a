import type { ExamPaperCreated } from '#service/api/examPapersApi.ts'
import { ApiError } from '#service/apiError.ts'
import { shortTimeLabel } from '../paperDates.ts'
import { type PickedPhoto, randomLetters } from '../photos/pickedPhotos.ts'

interface UploadFields {
  kind: string
  subject?: string
  title?: string
  note?: string
}

export interface RememberedRequest {
  signature: string
  id: string
}

/** The service answers a known id with the stored paper, so the id stays only while nothing that is sent has changed. */
export function uploadRequestId(
  last: RememberedRequest | null,
  photos: readonly Pick<PickedPhoto, 'id' | 'revision'>[],
  { kind, subject, title, note }: UploadFields,
): RememberedRequest {
  const signature = JSON.stringify([photos.map(({ id, revision }) => `${id}:${revision}`), kind, subject, title, note])
  if (last?.signature === signature) return last
  return { signature, id: globalThis.crypto?.randomUUID?.() ?? `paper-${Date.now()}-${randomLetters(8)}` }
}

export function progressAfterCreation(created: ExamPaperCreated, isHomework: boolean): string {
  if (created.reused) {
    return isHomework
      ? '刚才那批照片其实已经传好了（没有重复上传），正在接上判卷…'
      : '刚才那批照片其实已经传好了（没有重复上传），正在接上识别…'
  }
  const { duplicatePhotos, nearDuplicatePhotos } = created
  const skipped = [
    duplicatePhotos && `${duplicatePhotos} 张完全相同的`,
    nearDuplicatePhotos && `${nearDuplicatePhotos} 张同一页重拍的（已留最清晰的一张）`,
  ]
    .filter(Boolean)
    .join('、')
  if (skipped)
    return isHomework ? `已跳过 ${skipped}，正在判卷并判断学科…` : `已跳过 ${skipped}，正在识别卷面并判断学科…`
  return isHomework
    ? '正在提交判卷：先逐页识别题目，再由系统独立解题给出标准答案并逐题判分（整卷约 2–5 分钟，可以先离开这一页）…'
    : '正在提交识别：整卷识别并判断学科（整卷约 2–5 分钟，可以先离开这一页）…'
}

/** The paper that holds the same photos already. */
export interface DuplicateMaterialInfo {
  paperId: string
  status: string
  title: string
  pageCount: number
  createdAt: string | null
}

export function duplicateOf(failure: unknown): DuplicateMaterialInfo | null {
  if (!(failure instanceof ApiError) || failure.code !== 'EXAM_DUPLICATE_MATERIAL') return null
  const { existingPaperId, existingStatus, existingTitle, existingPageCount, existingCreatedAt } = failure.details ?? {}
  return {
    paperId: String(existingPaperId ?? ''),
    status: String(existingStatus ?? 'pending'),
    title: String(existingTitle ?? ''),
    pageCount: Number(existingPageCount) || 0,
    createdAt: existingCreatedAt ? String(existingCreatedAt) : null,
  }
}

export function duplicateLine({ title, pageCount, createdAt, status }: DuplicateMaterialInfo): string {
  const state = status === 'pending' ? '还没开始识别' : status === 'analyzing' ? '正在识别中' : '已经识别完'
  return [title || '（未命名）', `${pageCount} 张`, createdAt && `${shortTimeLabel(createdAt)} 传的`, state]
    .filter(Boolean)
    .join(' · ')
}
