import { fieldsOf, isPlainObject, isRecord } from '#domain/values.ts'
import { errorText } from '#kit/data/errorText.ts'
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

/** For what is read before a save: nothing was sent yet, and the notice must not say otherwise. */
export const beforeSending = <T>(load: () => Promise<T>): Promise<T> =>
  load().catch((failure) => {
    throw new Error(errorText(failure))
  })

/** What a form was filled with, and all that it has sent since, the latest first: without an answer, any may be stored. */
const knownOf = new WeakMap<object, unknown[]>()

/**
 * A form as it is to be saved: other operators may have changed the same settings or record since it was filled, so it is
 * read anew, and only what was edited here is put into it. A record that is gone is sent as the form holds it.
 *
 *     action.run(async () => smsAdminApi.setConfig(await withStored(form, smsAdminApi.config)), …)
 */
export async function withStored<T extends object>(
  { base, draft }: Pick<Draft<T>, 'base' | 'draft'>,
  load: () => Promise<T | undefined>,
  merge: (read: T, edited: T, stored: T) => T = withEdits,
): Promise<T> {
  const stored = await beforeSending(load)
  const known = (knownOf.get(base) ?? [base]) as T[]
  knownOf.set(base, [draft, ...known])
  if (!stored) return draft
  const [latest, ...older] = known
  // Where an older value of this form still stands, the latest hasn't arrived. Any other value is somebody else's.
  const settled = older.reduce((now, read) => merge(read, now, latest), stored)
  return merge(latest, draft, settled)
}

/** Whether another value than this one was sent since the form was filled: it may be stored, and this one is then an edit. */
export function isSentOtherwise<T extends object>({ base, draft }: Pick<Draft<T>, 'base' | 'draft'>): boolean {
  const known = knownOf.get(base)
  return known !== undefined && JSON.stringify(known[0]) !== JSON.stringify(draft)
}

/** For a checked form after `withStored`: a reason not to save it can only lie in what others have changed meanwhile. */
export function sendable<T>(wanted: T | string): T {
  if (typeof wanted === 'string') throw new Error(`${wanted}(设置刚被别人改过,请重新打开本页再改)`)
  return wanted
}
