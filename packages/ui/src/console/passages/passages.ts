/*
 * The rules and texts of the passage list, kept free of rendering, and the bulk publishing run.
 * The two predicates decide what the page counts, selects and offers, so a change to them reaches
 * all of these together. The line builders leave out optional parts that are missing.
 */
import { writeErrorText } from '#kit/data/errorText.ts'
import { type PassageStatus, type ReadingPassageEntry, readingAdminApi } from '#service/api/readingAdminApi.ts'

export const PASSAGE_STATUS_LABELS = {
  active: { label: '已上架', tone: 'ok' },
  pending_review: { label: '待上架', tone: 'warn' },
  disabled: { label: '已停用', tone: 'plain' },
} as const

export const CHANGE_NOTICES: Record<PassageStatus, string> = {
  active: '已上架 ✓ 学生立即可见',
  pending_review: '已下架(回到待上架,逐句题保留)',
  disabled: '已停用',
}

export const isPublished = ({ status }: ReadingPassageEntry): boolean => status === 'active'
/**
 * A disabled passage qualifies too, as long as its questions are complete.
 */
export const isPublishable = (passage: ReadingPassageEntry): boolean => passage.readyToPublish && !isPublished(passage)

/** The list names at most 30 of the sentences without a question. */
export const missingHint = ({ missingIndices, missingTotal }: ReadingPassageEntry): string | undefined =>
  missingIndices?.length ? `缺题句序: ${missingIndices.join(', ')}${(missingTotal ?? 0) > 30 ? ' …' : ''}` : undefined

export const missingLine = (missing: number[]): string =>
  `缺题句序(1-based): ${missing.slice(0, 60).join(', ')}${missing.length > 60 ? ` … 共 ${missing.length} 句` : ''}`

export function factsLine({ subject, stage, gradeRange, sentenceCount, charCount }: ReadingPassageEntry): string {
  // A range of 7 and 9 gives "G7-9"; an empty one adds nothing, not even the separator.
  const grades = gradeRange?.length ? ` · G${gradeRange.join('-')}` : ''
  return `${subject} · ${stage ?? ''}${grades} · ${sentenceCount} 句 / ${charCount ?? 0} 字`
}

export function sourceLine({ sourceRef, copyright, protectedUntil }: ReadingPassageEntry): string {
  const rights = copyright ? ` · ${copyright}${protectedUntil ? `(至${protectedUntil})` : ''}` : ''
  return `来源: ${sourceRef || '—'}${rights}`
}

/** One request at a time; a refusal doesn't stop the others. Gives the notice. */
export async function publishInTurn(passages: ReadingPassageEntry[]) {
  const failures: string[] = []
  // The catch settles each request before the next starts, so a refusal becomes an entry in
  // failures and never leaves the loop.
  for (const { id, title } of passages) {
    await readingAdminApi
      .setStatus(id, 'active')
      .catch((failure) => failures.push(`${title}(${writeErrorText(failure).slice(0, 40)})`))
  }
  // With 8 passages and 5 refusals the notice says 3 published and 5 failed, but names only the
  // first 3, to stay short.
  const done = passages.length - failures.length
  return failures.length
    ? ({ text: `上架 ${done} 篇,失败 ${failures.length} 篇:${failures.slice(0, 3).join(' / ')}`, tone: 'bad' } as const)
    : ({ text: `批量上架完成 ✓ 共上架 ${done} 篇`, tone: 'ok' } as const)
}
