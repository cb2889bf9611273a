import { fieldsOf, isPlainObject, isRecord } from '#domain/values.ts'
import { errorText, isReplyLost, NotSentError } from '#kit/data/errorText.ts'
import type { Draft } from '#kit/forms/useDraft.ts'

/** The entries of a list are known by their ids, or by themselves. */
const keyOf = (entry: unknown) => (isPlainObject(entry) ? (entry.id ?? JSON.stringify(entry)) : entry)

const entriesOf = (value: unknown): Map<unknown, unknown> =>
  new Map(Array.isArray(value) ? value.map((entry) => [keyOf(entry), entry]) : Object.entries(fieldsOf(value)))

/** Whether more was done than to take entries away and to add some at the end. */
function isMoved(before: Map<unknown, unknown>, after: Map<unknown, unknown>): boolean {
  const unmoved = new Set([...before.keys(), ...after.keys()].filter((key) => after.has(key)))
  const places = [...after.keys()]
  return [...unmoved].some((key, at) => key !== places[at])
}

/** What is stored by now, with those fields and entries put in that were edited since `read`. */
export function withEdits<T>(read: T, edited: T, stored: T): T {
  if (!isRecord(edited) || !isRecord(stored)) return JSON.stringify(edited) === JSON.stringify(read) ? stored : edited
  const [before, mine, theirs] = [read, edited, stored].map(entriesOf)
  const inOrder = isMoved(before, theirs) && !isMoved(before, mine) ? [theirs, mine] : [mine, theirs]
  const merged = [...new Set(inOrder.flatMap((entries) => [...entries.keys()]))]
    .map((key) => [key, withEdits(before.get(key), mine.get(key), theirs.get(key))] as const)
    .filter(([, value]) => value !== undefined)
  return (Array.isArray(edited) ? merged.map(([, value]) => value) : Object.fromEntries(merged)) as T
}

/** The same where each field is one value: chances in their order, shares that make up a whole. */
export function withEditedFields<T extends object>(read: T, edited: T, stored: T): T {
  const isEdited = (key: string) => JSON.stringify(fieldsOf(edited)[key]) !== JSON.stringify(fieldsOf(read)[key])
  return { ...stored, ...Object.fromEntries(Object.entries(edited).filter(([key]) => isEdited(key))) }
}

/** For what is read before a save: nothing was sent yet, and the notice says so. */
export const beforeSending = <T>(load: () => Promise<T>): Promise<T> =>
  load().catch((failure) => {
    throw new NotSentError(`${errorText(failure)}(没能读到现有内容,所以什么都没有改动)`)
  })

/** What forms have sent without getting a reply, the latest first, by the value that each was filled with: it may be stored. */
const unansweredOf = new WeakMap<object, unknown[]>()

/**
 * Saves a form of what other operators may have changed since it was filled: what is stored is read anew, and only what was
 * edited here is put into it. A record that is gone is sent as the form holds it.
 *
 *     action.run(() => saveEdits(form, pricesApi.get, pricesApi.set), …)
 */
export async function saveEdits<T extends object, Answer>(
  { base, draft }: Pick<Draft<T>, 'base' | 'draft'>,
  load: () => Promise<T | undefined>,
  send: (wanted: T) => Promise<Answer>,
  merge: (read: T, edited: T, stored: T) => T = withEdits,
): Promise<Answer> {
  const stored = await beforeSending(load)
  const unanswered = (unansweredOf.get(base) ?? []) as T[]
  const [latest = base, ...older] = [...unanswered, base]
  // Where an older value of this form still stands, the latest hasn't arrived. Any other value is somebody else's.
  const settled = stored && older.reduce((now, read) => merge(read, now, latest), stored)
  try {
    return await send(settled ? merge(latest, draft, settled) : draft)
  } catch (failure) {
    if (isReplyLost(failure)) unansweredOf.set(base, [draft, ...unanswered])
    throw failure
  }
}

/** Whether another value than this one was sent without a reply: it may be stored, and this one is then an edit. */
export function isSentOtherwise<T extends object>({ base, draft }: Pick<Draft<T>, 'base' | 'draft'>): boolean {
  const [latest = draft] = unansweredOf.get(base) ?? []
  return JSON.stringify(latest) !== JSON.stringify(draft)
}

/** For a checked form inside `saveEdits`: a reason not to save it can only lie in what others have changed meanwhile. */
export function sendable<T>(wanted: T | string): T {
  if (typeof wanted === 'string') throw new NotSentError(`${wanted}(设置刚被别人改过,请重新打开本页再改)`)
  return wanted
}
