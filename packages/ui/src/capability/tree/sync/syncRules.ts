/*
 * Derives from a view what the tab says about it and what it saves: the reason why no book can be
 * shown, the title over the catalogue, and the place of the line in the backend's terms. The
 * functions change nothing and depend only on their arguments. The checks for a blocked view are
 * ordered, and the first that applies gives the message.
 */
import { clamp } from '#domain/numbers.ts'
import type { SyncProgress, SyncSubjectEntry, TextbookSyncView } from '#service/api/textbookSyncApi.ts'
import { volumeKey } from '../../syncScope.ts'
import { editionLabel, isMultiBook } from './catalogue.ts'

export const subjectEntryOf = (view: TextbookSyncView): SyncSubjectEntry | undefined =>
  view.subjects.find(({ subject }) => subject === view.subject)

/** Why there is no catalogue to show; null when there is one. */
export function syncBlockedState(view: TextbookSyncView): { title: string; description: string } | null {
  const { subject } = view
  if (!subject) return { title: '还没有启用任何学科', description: '请先到「学科与时间」勾选科目。' }
  const entry = subjectEntryOf(view)
  // Covers a subject that is not on the list as well as one listed without an edition; below this
  // `entry` is known to exist.
  if (!entry?.version) {
    return {
      title: `「${subject}」还没配教材版本`,
      description: '请家长到「孩子管理 → 学科教材」里选一本在用教材;选好之后这里会出现对应的教材目录。',
    }
  }
  if (!view.catalog) {
    const { versionLabel = '', versionLabels, versionSource } = entry
    // Empty labels don't count, so the message for several books needs at least two that have a
    // name.
    const labels = (versionLabels ?? []).filter(Boolean)
    if (labels.length > 1) {
      return {
        title: `暂无「${subject}」的教材目录`,
        description: `档案里这一科配了 ${labels.length} 本教材（${labels.join('、')}），但这几本的目录都还没录入（管理端「教材目录」里可录）。`,
      }
    }
    const source = versionSource === 'default' ? '学制默认' : '档案里选的版本'
    return {
      title: `暂无「${versionLabel} · ${subject}」的教材目录`,
      description: `现在按${source}取到的是「${versionLabel}」,但这本书的目录还没录入(管理端「教材目录」里可录)。`,
    }
  }
  if (!view.schedulesEmpty) return null
  return {
    title: '这条目录还没标注学年学期',
    description:
      '册次的先后顺序来自「册次 ↔ 学年/学期」映射;一条都没有时排不出「几年级上/下」。请在管理端「教材目录」里给册次标上学年。',
  }
}

export function axisHead(view: TextbookSyncView, pupilGrade: number | null): { title: string; isHere: boolean } {
  const section = pupilGrade === null ? undefined : view.sections.find(({ grade }) => grade === pupilGrade)
  // Grade 8 with a section labelled 初二 gives "初二 · "; a grade that has no section, say 9, gives "9
  // 年级 · " and no mark.
  const grade = pupilGrade === null ? '' : `${section?.gradeLabel || `${pupilGrade} 年级`} · `
  const editions = isMultiBook(view)
    ? view.books.map(({ version }) => editionLabel(view, version)).join(' ＋ ')
    : (view.catalog?.versionLabel ?? '')
  return { title: grade + editions, isHere: Boolean(section) }
}

/** The line after so many units, as the backend keeps it: by volume. Null when no volume holds that place. */
export function progressAt(view: TextbookSyncView, target: number): SyncProgress | null {
  const learned = clamp(target, 0, view.total)
  // With nothing learned there is no unit above the line, which is why 0 is handled apart below,
  // as the start of the first volume.
  const above = view.steps[learned - 1]
  // A line between two volumes belongs to the upper one: 2 of 4 units is saved as unit 2 of the
  // first volume, not as 0 of the second.
  const volume =
    learned === 0 ? view.volumes[0] : above && view.volumes.find((one) => volumeKey(one) === volumeKey(above))
  if (!volume) return null
  // A volume that names its edition is saved under the catalogue of that book; otherwise the
  // view's own catalogue is used.
  const book = volume.version ? view.books.find(({ version }) => version === volume.version) : undefined
  return {
    subject: view.subject,
    catalogId: book?.catalogId || view.catalog?.id || '',
    volumeId: volume.volumeId,
    unitIndex: learned === 0 ? 0 : learned - volume.start,
  }
}
