import { useCallback, useEffect, useLayoutEffect, useMemo, useState } from 'react'
import { onConsolePage } from '#service/identity.ts'
import { storedUserId } from '#service/session.tsx'
import { hasSignInExpired } from '#service/signedIn.ts'
import { createStore, webStorage } from '#service/store.ts'
import type { Question } from '../dialogs/useConfirm.tsx'
import { pause } from '../pause.ts'

const KEEP_DELAY_MS = 1000
const SAVE_PATIENCE_MS = 8000

export interface UnsavedWork<T> {
  /** Names the record, the child included, under which the draft is kept on this device; null keeps nothing. */
  record: string | null
  dirty: boolean
  /** Plain data. */
  draft: T
  /** What the draft was made from. When something else is stored by now, the draft comes back only if the user says so. */
  stored?: unknown
  /** Puts a draft back that an earlier visit left behind. */
  restore?: (draft: T) => void
  /** Leaving stores the draft. Answers whether that went well. */
  save?: () => Promise<boolean>
  /** Where saving isn't right: asked before the draft is given up. With neither, it waits on this device. */
  question?: string
  /** It is on its way: where nothing can wait on this device, leaving loses nothing either. */
  isSent?: boolean
}

interface Entry extends UnsavedWork<unknown> {
  key: string | null
  /** Only an expired sign-in leaves a copy on this device. */
  isForm?: boolean
  /** The draft that is saved or given up, though the page hasn't drawn that yet. */
  settled?: string
  /** There is a copy on this device. */
  kept?: boolean
}

/** The usual `question`. */
export const leavingQuestion = (what: string): string => `当前${what}有未保存的改动,离开后这些改动会丢失。确定继续吗?`

const entries = new Set<Entry>()
const print = (value: unknown) => JSON.stringify(value ?? null)
const isOpen = (entry: Entry) => entry.dirty && print(entry.draft) !== entry.settled

/** The console belongs to the machine, whoever is signed in beside it. */
const person = () => (onConsolePage() ? 'console' : storedUserId())

const keyOf = (record: string) => `vellora_unsaved.${person()}.${record}`

/** What earlier visits left on this device, of all records whose names begin like this. */
export function keptDrafts<T>(records: string): T[] {
  const keys = webStorage.keys().filter((key) => key.startsWith(keyOf(records)))
  return keys.flatMap((key) => (webStorage.getJson(key) as { draft: T } | null)?.draft ?? [])
}

/** For a send that may end after its page has gone: what has arrived must not be put back and sent again. */
export const forgetDraft = (record: string): void => webStorage.remove(keyOf(record))

/** Changes the copy on this device, where there is one. */
export function changeDraft<T>(record: string, change: (draft: T) => T): void {
  const copy = webStorage.getJson(keyOf(record)) as { draft: T; stored: string } | null
  if (copy) webStorage.setJson(keyOf(record), { ...copy, draft: change(copy.draft) })
}

function keep(entry: Entry): boolean {
  if (!entry.key || (entry.isForm && !hasSignInExpired())) return false
  const isKept = webStorage.setJson(entry.key, { draft: entry.draft, stored: print(entry.stored) })
  // A full storage still holds the copy before.
  entry.kept ||= isKept
  return isKept
}

function forget(entry: Entry) {
  if (entry.key && entry.kept) webStorage.remove(entry.key)
  entry.kept = false
}

/**
 * What a page would lose when it is left. Leaving by any way within the program saves it, or asks; what a reload, a closed
 * window or a lost connection cuts off is kept on this device and put back when the record is opened again. Where nothing
 * can be kept, a reload or a closed window asks first, too.
 *
 *     useUnsaved({ record: `note.${id}`, dirty: note.dirty, draft: note.draft, restore: note.set, save })
 *
 * A page that saves and goes on by itself calls the returned function in between, with the draft that was sent if more may
 * have been typed since.
 */
export function useUnsaved<T>(work: UnsavedWork<T>): (sent?: T) => void {
  const entry = useEntry(work)
  return useCallback(
    (sent) => {
      entry.settled = print(sent ?? entry.draft)
      forget(entry)
    },
    [entry],
  )
}

/**
 * For a form that takes minutes and goes back to what is stored with a reload: leaving the page asks first. The returned
 * function asks too, for whatever else would take the form away; it answers whether that may happen. A form of a few
 * fields asks nothing. With a `record`, whoever has to sign in again finds the draft afterwards.
 *
 *     const mayClose = useUnsavedForm(form, leavingQuestion('礼物'))
 *     useUnsavedForm(form, leavingQuestion('申请'), { record: 'application', restore: form.set })
 */
export function useUnsavedForm<T>(
  form: { dirty: boolean; draft: T },
  question: string,
  kept: Pick<UnsavedWork<T>, 'record' | 'stored' | 'restore'> = { record: null },
): () => Promise<boolean> {
  const { dirty, draft } = form
  const entry = useEntry({ ...kept, dirty, draft, question, isForm: true })
  return useCallback(() => settle([entry]), [entry])
}

function useEntry<T>(work: UnsavedWork<T> & Pick<Entry, 'isForm'>): Entry {
  const { record, dirty, draft } = work
  const key = useMemo(() => record && keyOf(record), [record])
  const [entry] = useState(() => ({}) as Entry)

  useLayoutEffect(() => {
    Object.assign(entry, work, { key })
  })
  useLayoutEffect(() => {
    entries.add(entry)
    return () => {
      entries.delete(entry)
      if (isOpen(entry)) keep(entry)
      Object.assign(entry, { kept: false, settled: undefined })
    }
  }, [entry, key])

  useEffect(() => {
    if (!dirty) {
      forget(entry)
      return answerForSave(entry)
    }
    const keepNow = () => isOpen(entry) && keep(entry)
    // The window asks in its own words, and only about what can't wait on this device.
    const holdBack = (event: BeforeUnloadEvent) => {
      if (isOpen(entry) && !keep(entry)) event.preventDefault()
    }
    const timer = setTimeout(keepNow, KEEP_DELAY_MS)
    window.addEventListener('pagehide', keepNow)
    window.addEventListener('beforeunload', holdBack)
    return () => {
      clearTimeout(timer)
      window.removeEventListener('pagehide', keepNow)
      window.removeEventListener('beforeunload', holdBack)
    }
  }, [entry, key, dirty, draft])
  useEffect(() => {
    if (key) void bringBack(entry, key)
    return () => {
      const asked = unsavedQuestion.get()
      if (asked?.of === entry) asked.answer(null)
    }
  }, [entry, key])
  return entry
}

async function bringBack(entry: Entry, key: string) {
  const copy = webStorage.getJson(key) as { draft: unknown; stored: string } | null
  if (!copy) return
  const stored = print(entry.stored)
  const isDone = print(copy.draft) === stored
  // What is saved by hand comes back by hand too.
  const isPlain = copy.stored === stored && !entry.question
  const isWanted = !isDone && (isPlain || (await ask(entry, KEPT_QUESTION)))
  if (isWanted === null || entry.key !== key) return
  entry.kept = true
  if (isWanted) entry.restore?.(copy.draft)
  if (!isWanted || entry.isForm) forget(entry)
}

const KEPT_QUESTION: Question = {
  title: '上次的改动还没保存',
  body: '上次离开时有改动没来得及保存，一直留在这台设备上。\n放回来以后可以接着改，保存时会换掉现在存着的内容。',
  confirmText: '放回来',
  cancelText: '不要了',
}
const failedQuestion = (isKept: boolean): Question => ({
  title: '还没存上',
  body: `这一页的内容还没存上。\n现在离开的话，${isKept ? '它会留在这台设备上，下次打开这一页时放回来' : '没存上的内容会丢失'}。`,
  confirmText: '先离开',
  cancelText: '留在这一页',
})

export interface Asked extends Question {
  of: Entry
  /** Null when the page has gone before anybody answered. */
  answer: (yes: boolean | null) => void
}
/** What the program asks about unsaved work. */
export const unsavedQuestion = createStore<Asked | null>(null)

let lastAnswer: Promise<unknown> = Promise.resolve()

/** One question after the other. */
function ask(of: Entry, question: Question): Promise<boolean | null> {
  const answered = lastAnswer.then(() => {
    if (!entries.has(of)) return null
    return new Promise<boolean | null>((resolve) => {
      const answer = (yes: boolean | null) => {
        unsavedQuestion.set(null)
        resolve(yes)
      }
      unsavedQuestion.set({ ...question, of, answer })
    })
  })
  lastAnswer = answered
  return answered
}

/** Once a slow save has ended well there is nothing to ask before leaving. */
function answerForSave(entry: Entry) {
  const asked = unsavedQuestion.get()
  if (asked?.of === entry && asked.title !== KEPT_QUESTION.title) asked.answer(true)
}

export const hasUnsaved = (): boolean => [...entries].some(isOpen)

let settling: Promise<boolean> | null = null

/**
 * Saves what is unsaved, or asks. Answers whether the page may be left; or, with the beginning of their names, whether
 * the records of a part of it may be.
 */
export function settleUnsaved(records?: string): Promise<boolean> {
  if (records) return settle([...entries].filter(({ record }) => record?.startsWith(records)))
  settling ??= settle([...entries]).finally(() => {
    settling = null
  })
  return settling
}

/** Ends in false. A question that the save itself asks takes the time it takes. */
async function patience(): Promise<false> {
  const dialogs = document.getElementsByClassName('modal-mask')
  const before = dialogs.length
  do await pause(SAVE_PATIENCE_MS)
  while (dialogs.length > before)
  return false
}

async function settle(all: Entry[]): Promise<boolean> {
  /** Two forms of a page may ask the same: one answer is enough. */
  const answered = new Set<string>()
  for (const entry of all) {
    // More may be typed while a save is under way.
    while (isOpen(entry)) {
      const sent = print(entry.draft)
      const isSaved = entry.save && (await Promise.race([entry.save().catch(() => false), patience()]))
      if (isSaved) forget(entry)
      // Whoever has to sign in again comes back for it.
      else if (entry.question && !(entry.key && hasSignInExpired())) {
        if (!answered.has(entry.question) && !(await ask(entry, { body: entry.question }))) return false
        answered.add(entry.question)
        forget(entry)
      } else {
        const isKept = keep(entry)
        const isSure = entry.isSent || (isKept && !entry.save)
        if (!isSure && !(await ask(entry, failedQuestion(isKept)))) return false
      }
      entry.settled = isSaved ? sent : print(entry.draft)
    }
  }
  return true
}

/** For whoever has asked already: the work that would be asked about may go. */
export function giveUpUnsaved(): void {
  for (const entry of entries) {
    if (!entry.question) continue
    entry.settled = print(entry.draft)
    forget(entry)
  }
}
