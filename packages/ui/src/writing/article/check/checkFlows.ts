/*
 * Runs the work behind the check panel: checking a paragraph, asking for fixes to one issue, and
 * writing the chosen fix into the sheet. The two requests work from a snapshot of the sheets and
 * go through `desk.run`; their outcome is applied to the sheet found by key, since the writer may
 * have typed meanwhile. A fix takes two steps: `requestIssueFix` stores the paid options and opens
 * the picker, and `applyFixOption` reads that picker, so it does nothing without one.
 */
import { type DraftCheckResult, type DraftIssue, type FixOption, writingApi } from '#service/api/writingApi.ts'
import { indentParagraph } from '../../paper/paragraphs.ts'
import type { Desk, IssuePlace } from '../desk.ts'
import { joinTexts, type Sheet, textWithFix, withCollapsed, withText } from '../sheets.ts'
import { type CheckFailure, classifyCheckFailure } from './checkTexts.ts'

export const setCheckCollapsed = (desk: Desk, key: number, collapsed: boolean): void =>
  desk.setPanels(desk.changed(key, (sheet) => withCollapsed(sheet, collapsed)))

/** Changes a sheet, and leaves its panel the only open one. */
const focusCheckPanel = (desk: Desk, key: number, change: (sheet: Sheet) => Sheet): void =>
  desk.setPanels(desk.changed(key, change).map((sheet) => withCollapsed(sheet, sheet.key !== key)))

export function runParagraphCheck(desk: Desk, key: number): void {
  const { sheets, dirty, checking } = desk.store.get()
  const position = sheets.findIndex((sheet) => sheet.key === key)
  const sheet = sheets[position]
  if (!sheet || checking) return
  let { id: paraId, text } = sheet.paragraph
  // Only fixes still present are sent; words the writer has since changed drop out, and so does an
  // empty replacement, which would be found in every text.
  const fixed = sheet.fixed.map(({ replacement }) => replacement).filter((words) => words && text.includes(words))

  const check = async () => {
    if (dirty) {
      desk.set({ checking: { key, phase: 'save' } })
      const kept = await desk.saveArticleDraft(sheets)
      // The saved text is used only if the count is unchanged: with more or fewer paragraphs
      // `position` could point at another one.
      if (kept.length === sheets.length) text = kept[position].text
      paraId = desk.sheetOf(key)?.paragraph.id ?? paraId
    }
    desk.set({ checking: { key, phase: 'check' } })
    const before = joinTexts(sheets.slice(0, position))
    const isLast = position === sheets.length - 1
    return writingApi.checkDraft(desk.studentId, desk.workspaceId, { text, before, fixed, paraId, isLast })
  }

  const onDone = (result: DraftCheckResult) =>
    focusCheckPanel(desk, key, (now) => {
      // Both sides get the same indent before comparing, so that the indent alone doesn't count as
      // a change. Typing during the check makes the result stale on arrival.
      const stale = indentParagraph(now.paragraph.text) !== indentParagraph(text)
      return { ...now, fixed: [], entry: { result, stale, collapsed: false, at: new Date().toISOString() } }
    })

  const failed = (reason: string, failure: unknown) => {
    // The phase tells which request failed, so `checking` must still be set when this runs;
    // `onSettled` clears it.
    const error: CheckFailure =
      desk.store.get().checking?.phase === 'save'
        ? { message: `这一份没先保存成功，所以没查：${reason}`, code: 'SAVE_FAILED', retryable: true }
        : classifyCheckFailure(failure)
    // The defaults serve a first check that failed; an existing entry overrides them and keeps its
    // result and time.
    focusCheckPanel(desk, key, (now) => ({
      ...now,
      entry: { result: null, stale: false, collapsed: false, ...now.entry, error },
    }))
    return null
  }

  desk.run(check, { id: 'check', onDone, failed, onSettled: () => desk.set({ checking: undefined }) })
}

export function requestIssueFix(
  desk: Desk,
  key: number,
  { quote, problem, direction }: DraftIssue,
  place: IssuePlace,
): void {
  const { sheets } = desk.store.get()
  const position = sheets.findIndex((sheet) => sheet.key === key)
  const sheet = sheets[position]
  if (!sheet) return
  desk.set({ error: undefined, success: undefined })
  const paidBefore = sheet.paid.find((fix) => fix.quote === quote)
  if (paidBefore) {
    desk.set({ picker: { ...paidBefore, key, problem, cost: 0 } })
    return
  }

  const { text } = sheet.paragraph
  const ask = () => {
    desk.set({ fixing: { key, ...place } })
    const around = { before: joinTexts(sheets.slice(0, position)), after: joinTexts(sheets.slice(position + 1)) }
    return writingApi.fixIssue(desk.studentId, desk.workspaceId, { text, quote, problem, direction, ...around })
  }
  desk.run(ask, {
    // One passage is paid for once, even when two lists name it.
    id: `fix|${key}|${quote}`,
    onDone: ({ options, cost, balance }) => {
      // `sentText` keeps the text the options were made for, as the sheet may have changed by the
      // time of the pick.
      const paid = { quote, options: options ?? [], balance, sentText: text }
      desk.setPaid(key, (before) => [...before, paid], { picker: { ...paid, key, problem, cost } })
    },
    onSettled: () => desk.set({ fixing: undefined }),
  })
}

export function applyFixOption(desk: Desk, option: FixOption): void {
  const { picker } = desk.store.get()
  if (!picker) return
  const { key, quote, cost, balance } = picker
  // A sheet that is gone counts as empty text. On null nothing is written, and the paid options
  // stay for another try.
  const text = textWithFix(desk.sheetOf(key)?.paragraph.text ?? '', picker, option)
  if (text === null) {
    desk.set({ picker: undefined, error: '原文里已经没有这句了，改法没写进去 —— 稿子没动，付过的方案还留着。' })
    return
  }
  focusCheckPanel(desk, key, (sheet) => ({
    ...withText(sheet, text),
    fixed: [...sheet.fixed, { quote, replacement: option.replacement }],
  }))
  // The options are given up only after the text was changed. From here on the same quote would
  // need a new request.
  desk.setPaid(key, (paid) => paid.filter((fix) => fix.quote !== quote))
  const success =
    cost > 0
      ? `已用 ${cost} 个糖豆，按你选的方案改好了这一处（剩 ${balance} 个）。其余几条没动过，可以接着点；都改完再点「检查这一段」看新结论。`
      : `这一处之前已经付过糖豆，这次没重复扣（剩 ${balance} 个）。`
  desk.set({ picker: undefined, dirty: true, success })
}
