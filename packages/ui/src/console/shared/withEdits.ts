import { fieldsOf, isPlainObject, isRecord } from '#domain/values.ts'
import { errorText } from '#kit/data/errorText.ts'
import type { Draft } from '#kit/forms/useDraft.ts'

/** The entries of a list are known by their ids, or by themselves. */
const keyOf = (entry: unknown) => (isPlainObject(entry) && 'id' in entry ? entry.id : entry)

const entriesOf = (value: unknown): Map<unknown, unknown> =>
  new Map(Array.isArray(value) ? value.map((entry) => [keyOf(entry), entry]) : Object.entries(fieldsOf(value)))

/** What is stored by now, with those fields and entries put in that were edited since `read`. */
export function withEdits<T>(read: T, edited: T, stored: T): T {
  if (!isRecord(edited) || !isRecord(stored)) return JSON.stringify(edited) === JSON.stringify(read) ? stored : edited
  const [before, mine, theirs] = [read, edited, stored].map(entriesOf)
  const merged = [...new Set([...mine.keys(), ...theirs.keys()])]
    .map((key) => [key, withEdits(before.get(key), mine.get(key), theirs.get(key))] as const)
    .filter(([, value]) => value !== undefined)
  return (Array.isArray(edited) ? merged.map(([, value]) => value) : Object.fromEntries(merged)) as T
}

/**
 * A form as it is to be saved: other operators may have changed the same settings since it was filled, so they are read
 * anew, and only what was edited here is put into them.
 *
 *     action.run(async () => smsAdminApi.setConfig(await withStored(form, smsAdminApi.config)), …)
 */
export async function withStored<T>(
  { base, draft }: Pick<Draft<T>, 'base' | 'draft'>,
  load: () => Promise<T>,
): Promise<T> {
  const stored = await load().catch((failure) => {
    // Nothing was sent yet, and the notice must not say otherwise.
    throw new Error(errorText(failure))
  })
  return withEdits(base, draft, stored)
}

/** For a checked form after `withStored`: a reason not to save it can only lie in what others have changed meanwhile. */
export function sendable<T>(wanted: T | string): T {
  if (typeof wanted === 'string') throw new Error(`${wanted}(设置刚被别人改过,请重新打开本页再改)`)
  return wanted
}
