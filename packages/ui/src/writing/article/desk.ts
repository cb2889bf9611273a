import type { Action, RunOptions } from '#kit/data/useAction.tsx'
import {
  type ConceptionContent,
  type WritingParagraph,
  type WritingWorkspace,
  writingApi,
} from '#service/api/writingApi.ts'
import { createStore } from '#service/store.ts'
import { WRITING_LIMITS } from '../limits.ts'
import { draftFromConception, newParagraphId, PARAGRAPH_INDENT, splitText } from '../paper/paragraphs.ts'
import { readCheckCollapsed, writeCheckCollapsed } from './check/collapseMemory.ts'
import {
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

/** The paper of one visit. Its state lies outside React, so that every answer meets the text as it is by then. */
export function createDesk(studentId: string, workspaceId: string, first: WritingWorkspace, runAction: Action['run']) {
  const folded = () => readCheckCollapsed(workspaceId)
  const store = createStore<DeskState>(loadSheets(first, folded()))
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

  async function saveArticleDraft(list = get().sheets): Promise<WritingParagraph[]> {
    const paragraphs = list.map(({ paragraph }) => indented(paragraph))
    const answer = await writingApi.saveArticle(studentId, workspaceId, { paragraphs })
    const kept = answer?.paragraphs?.length ? answer.paragraphs : paragraphs
    const { sheets, isSaved } = afterSave(get().sheets, list, kept)
    lastSaveEnd = performance.now()
    // Saves may overlap: when the older one ends last, the backend may hold its words, and the paper is unsaved again.
    setPanels(sheets, isSaved ? { dirty: false, savedAt: new Date().toISOString() } : { dirty: true })
    return kept
  }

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
    takeCard({ card, askedAt }: LoadedCard) {
      const { sheets, dirty } = get()
      if (dirty || askedAt < lastSaveEnd) set({ sheets: takeChecks(sheets, card, folded()) })
      else set({ ...loadSheets(card, folded(), sheets), picker: undefined })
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
      return run(mark, { id: 'ending', onDone })
    },

    leave: (id: 'workshop' | 'home', go: () => void) =>
      run(saveIfDirty, { id, onDone: go }, '稿子还没存上，先留在这页别走：'),
  }
}
