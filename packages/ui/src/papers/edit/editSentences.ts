import type { examPapersApi } from '#service/api/examPapersApi.ts'

type Api = typeof examPapersApi
type Answer<Name extends 'update' | 'appendPages' | 'removePage' | 'reorderPages' | 'cropPage'> = Awaited<
  ReturnType<Api[Name]>
>

const joined = (pieces: (string | number | false | undefined)[], between = '') => pieces.filter(Boolean).join(between)

/** `chosenSubject` is given when the subject was changed here. */
export function savedSentence({ changed, titleSource, subject }: Answer<'update'>, chosenSubject?: string): string {
  const has = (field: string) => (changed ?? []).includes(field)
  const pieces = [
    has('title') && (titleSource === 'user' ? '标题已保存' : '标题已交回自动命名（下次分析会重起）'),
    has('note') && '补充信息已保存',
    has('subject') &&
      chosenSubject &&
      `学科已改为「${subject || chosenSubject}」，点「保存并重新分析」才会按新学科重算`,
  ]
  return `${joined(pieces, '；') || '没有变化'}。`
}

export const appendedSentence = ({
  addedPages,
  pageCount,
  duplicatePhotos,
  nearDuplicatePhotos,
}: Answer<'appendPages'>) =>
  joined([
    `已加 ${addedPages} 页（现在是 ${pageCount} 页）`,
    duplicatePhotos && `，跳过 ${duplicatePhotos} 张与已有照片相同的图`,
    nearDuplicatePhotos && `，跳过 ${nearDuplicatePhotos} 张同一页的重拍`,
    '。新页还没识别。',
  ])

export const removedSentence = (
  number: number,
  { removedQuestions, promotedDuplicates, pageCount }: Answer<'removePage'>,
) =>
  joined([
    `已删除第 ${number} 页`,
    removedQuestions && `，连带删掉这页的 ${removedQuestions} 道题`,
    promotedDuplicates && `，另有 ${promotedDuplicates} 道原本合并进这页的题已恢复计数`,
    `。现在共 ${pageCount} 页。`,
  ])

export const reorderedSentence = (
  lead: string,
  { dedupeChanged, duplicates = 0, revisedExcluded }: Answer<'reorderPages'>,
) =>
  joined([
    lead,
    dedupeChanged && `重新核对了重复题，现在有 ${duplicates} 道重复题不计分。`,
    revisedExcluded &&
      `注意：有 ${revisedExcluded} 条你手动改过的判定落在了重复题上，已不计入统计（改判记录仍在，可点「重新分析」恢复）。`,
  ])

export const croppedSentence = (number: number, { width, height }: Answer<'cropPage'>) =>
  `第 ${number} 页已裁剪（现在是 ${width}×${height} 像素）。点「重新分析」才会按收紧后的画面重新识别 —— 旧结论仍在，已标为「结论已过时」。`
