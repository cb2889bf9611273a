import type { Action, RunOptions } from '#kit/data/useAction.tsx'
import {
  type ConceptionContent,
  type WritingParagraph,
  type WritingWorkspace,
  writingApi,
} from '#service/api/writingApi.ts'
import { createStore } from '#service/store.ts'
import { inTurn } from '../inTurn.ts'
import { WRITING_LIMITS } from '../limits.ts'
import { draftFromConception, newParagraphId, PARAGRAPH_INDENT, splitText } from '../paper/paragraphs.ts'
import { readCheckCollapsed, writeCheckCollapsed } from './check/collapseMemory.ts'
import { readPaidFixes, writePaidFixes } from './check/paidFixes.ts'
import {
  addForeignWords,
  afterSave,
  indented,
  loadSheets,
  newSheet,
  type PaidFix,
  type Sheet,
  takeChecks,
  withCollapsed,
  withText,
} from './sheets.ts'

/** An issue by its checklist item (none for those of the whole paragraph) and its position there. */
export type IssuePlace = { list: string | null; position: number }

export interface DeskState {
  sheets: Sheet[]
  dirty: boolean
  savedAt?: string
  error?: string
  success?: string
  /** The sheet that was just begun, and takes the focus. */
  begun?: number
  menu?: number
  confirming?: 'delete'
  isReplacing?: boolean
  checking?: { key: number; phase: 'save' | 'check' }
  fixing?: IssuePlace & { key: number }
  picker?: PaidFix & { key: number; problem: string; cost: number }
}

/** A card, and when it was asked for by `performance.now()`. */
export type LoadedCard = { card: WritingWorkspace; askedAt: number }

export type Desk = ReturnType<typeof createDesk>

const { articleMaxParagraphs } = WRITING_LIMITS

/** A paper that couldn't be saved, and all that its page had known to be stored. */
type KeptPaper = { paragraphs: WritingParagraph[]; known: string[] }

/**
 * The paper of one visit. Its state lies outside React, so that every answer meets the text as it is by then.
 * `askToMerge` asks whether words stored by another window may join the paper.
 */
export function createDesk(
  studentId: string,
  workspaceId: string,
  first: WritingWorkspace,
  runAction: Action['run'],
  askToMerge: () => Promise<boolean>,
) {
  const folded = () => readCheckCollapsed(workspaceId)
  let card = first
  const load = (before?: Sheet[]) => loadSheets(card, folded(), readPaidFixes(workspaceId), before)
  const store = createStore<DeskState>(load())
  /** The paragraphs that this paper has loaded or sent: whatever else is stored comes from another window. */
  const known = new Set<string>()
  const know = (paragraphs: readonly WritingParagraph[]) => {
    for (const { text } of paragraphs) known.add(text.trim())
  }
  know(first.article ?? [])
  const { get } = store
  const set = (change: Partial<DeskState>) => store.set({ ...get(), ...change })
  const sheetOf = (key: number) => get().sheets.find((sheet) => sheet.key === key)
  const changed = (key: number, change: (sheet: Sheet) => Sheet) =>
    get().sheets.map((sheet) => (sheet.key === key ? change(sheet) : sheet))
  let lastSaveEnd = 0

  /** Runs work whose failure goes to the page's error notice. */
  function run<T>(work: () => Promise<T>, options: RunOptions<T>, prefix = '') {
    set({ error: undefined })
    const failed = (reason: string) => {
      set({ error: prefix + reason })
      return null
    }
    return runAction(work, { failed, ...options })
  }

  /** Shows the sheets and remembers, under the ids they have now, how their panels stand. */
  function setPanels(sheets: Sheet[], more?: Partial<DeskState>) {
    const members = sheets.flatMap(({ paragraph, entry }) => (entry ? [[paragraph.id, entry.collapsed]] : []))
    if (members.length > 0) writeCheckCollapsed(workspaceId, Object.fromEntries(members))
    set({ sheets, ...more })
  }

  const collapseAllChecks = (sheets: Sheet[]) => sheets.map((sheet) => withCollapsed(sheet, true))

  function begin(sheets: Sheet[], at: number, text: string) {
    const sheet = newSheet({ id: newParagraphId(), text })
    setPanels(collapseAllChecks(sheets.toSpliced(at, 0, sheet)), { dirty: true, begun: sheet.key })
  }

  /** A save replaces the whole article, so that what another window has written is taken onto the paper first. */
  async function takeForeignWords(list: Sheet[]): Promise<Sheet[]> {
    const stored = (await writingApi.detail(studentId, workspaceId))?.article ?? []
    const merged = addForeignWords(list, stored, known)
    if (merged === list) return list
    if (!(await askToMerge())) throw new Error('这篇在别处也改过，这张稿纸先没有保存。')
    know(stored)
    set({ sheets: merged, dirty: true })
    return merged
  }

  async function sendArticle(sent = get().sheets): Promise<WritingParagraph[]> {
    const list = await takeForeignWords(sent)
    const paragraphs = list.map(({ paragraph }) => indented(paragraph))
    know(paragraphs)
    const answer = await writingApi.saveArticle(studentId, workspaceId, { paragraphs })
    const kept = answer?.paragraphs?.length ? answer.paragraphs : paragraphs
    know(kept)
    const { sheets, isSaved } = afterSave(get().sheets, list, kept)
    lastSaveEnd = performance.now()
    setPanels(sheets, isSaved ? { dirty: false, savedAt: new Date().toISOString() } : { dirty: true })
    return kept
  }

  const saveArticleDraft = (sent?: Sheet[]) => inTurn(`paper.${workspaceId}`, () => sendArticle(sent))

  async function saveIfDirty() {
    if (get().dirty) await saveArticleDraft()
  }

  return {
    studentId,
    workspaceId,
    store,
    set,
    sheetOf,
    changed,
    run,
    setPanels,
    saveArticleDraft,

    /** A card that was asked for before the last save ended may hold older words than a clean paper. */
    takeCard(loaded: LoadedCard) {
      card = loaded.card
      const { sheets, dirty } = get()
      if (dirty || loaded.askedAt < lastSaveEnd) return set({ sheets: takeChecks(sheets, card, folded()) })
      know(card.article ?? [])
      set({ ...load(sheets), picker: undefined })
    },

    keptPaper: (): KeptPaper => ({ paragraphs: get().sheets.map(({ paragraph }) => paragraph), known: [...known] }),

    restore(paper: KeptPaper) {
      known.clear()
      for (const words of paper.known) known.add(words)
      // They may have been sent since.
      know(paper.paragraphs)
      const sheets = loadSheets({ ...card, article: paper.paragraphs }, {}, readPaidFixes(workspaceId)).sheets
      set({ sheets: takeChecks(sheets, card, folded()), dirty: true })
    },

    /** Options paid for and not yet picked. */
    setPaid(key: number, change: (paid: PaidFix[]) => PaidFix[], more?: Partial<DeskState>) {
      const sheets = changed(key, (sheet) => ({ ...sheet, paid: change(sheet.paid) }))
      writePaidFixes(
        workspaceId,
        sheets.flatMap(({ paid }) => paid),
      )
      set({ sheets, ...more })
    },

    type: (key: number, text: string) => set({ sheets: changed(key, (sheet) => withText(sheet, text)), dirty: true }),

    addParagraph: () => begin(get().sheets, get().sheets.length, PARAGRAPH_INDENT),

    splitParagraph(key: number, caret: number) {
      const { sheets } = get()
      const sheet = sheetOf(key)
      if (!sheet) return
      if (sheets.length >= articleMaxParagraphs) {
        return set({ error: `最多 ${articleMaxParagraphs} 段 —— 先把几段合并或删掉再往下写。` })
      }
      const cut = splitText(sheet.paragraph.text, caret)
      if (cut)
        begin(
          changed(key, () => withText(sheet, cut.head)),
          sheets.indexOf(sheet) + 1,
          cut.tail,
        )
    },

    showMenu: (menu?: number) => set({ menu, confirming: undefined }),

    dropConfirmations: () => set({ menu: undefined, confirming: undefined, isReplacing: false }),

    remove: (key: number) =>
      set({
        sheets: get().sheets.filter((sheet) => sheet.key !== key),
        dirty: true,
        menu: undefined,
        confirming: undefined,
      }),

    fill(steps: ConceptionContent) {
      const sheets = draftFromConception(steps).map(newSheet)
      if (sheets.length > 0) set({ sheets, dirty: true, error: undefined, isReplacing: false })
      else set({ error: '构思卡里还没有可搬的草稿（开头/结尾草稿或叙事节点都还是空的）。', isReplacing: false })
    },

    save: () => run(() => saveArticleDraft(), { id: 'save' }),

    setEndingMark(clear: boolean, reload: () => void) {
      const mark = async () => {
        await saveIfDirty()
        await writingApi.markEnding(studentId, workspaceId, clear ? { clear } : {})
      }
      const onDone = () => {
        reload()
        const marked = `已把第 ${get().sheets.length} 段标记为结尾：这篇算写完了，可以去「文章列表」评分。`
        set({ success: clear ? '已取消结尾标记 —— 这篇还能接着写。' : marked })
      }
      return run(mark, { id: 'ending', onDone, onLost: reload })
    },

    leave: (id: 'workshop' | 'home' | 'elsewhere', go?: () => void) =>
      run(saveIfDirty, { id, onDone: go }, '稿子还没存上，先留在这页别走：'),
  }
}
