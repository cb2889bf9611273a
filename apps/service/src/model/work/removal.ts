import { randomUUID } from 'node:crypto'
import { allCreditLines } from '#model/family/credits.ts'
import type { Family } from '#model/family/families.ts'
import { partnerBooks, partnerOf, referrals } from '#model/family/partners.ts'
import { accountOf, type Pupil } from '#model/family/pupils.ts'
import { allPenalties, allStretches } from '#model/family/studyTime.ts'
import { allAttempts } from '#model/practice/attempts.ts'
import { allBeanLines } from '#model/purse/beans.ts'
import { allSlices, deleteForGood } from '#server/store.ts'
import { dropUnusedPhotos } from './papers/unusedPhotos.ts'

/** Without what is called by the name, and without the records that have it in one of their fields. */
function without(value: unknown, name: RegExp): unknown {
  if (!value || typeof value !== 'object') return value
  const hasName = (text: unknown) => typeof text === 'string' && name.test(text)
  const isNamed = (entry: unknown) =>
    entry && typeof entry === 'object' && !Array.isArray(entry) ? Object.values(entry).some(hasName) : hasName(entry)
  const entries = Object.entries(value)
  const kept = entries
    .filter(([key, entry]) => !hasName(key) && !isNamed(entry))
    .map(([key, entry]) => [key, without(entry, name)] as const)
  if (kept.length === entries.length && kept.every(([, entry], at) => entry === entries[at][1])) return value
  return Array.isArray(value) ? kept.map(([, entry]) => entry) : Object.fromEntries(kept)
}

/**
 * Deletes a pupil with all that is stored under the ids of profile and account, in every slice there is. What belongs to
 * others has to lose the id before: the family's charges stay, or its balance would rise by them.
 */
export function removePupil({ _id: studentId }: Pupil): void {
  removeAll([studentId, accountOf(studentId)?.userId ?? studentId])
}

/** Deletes whom a family consists of. What its pupils answered, and the hours and beans of it, stay as nobody's. */
export function removeFamily({ tenantId, members, profiles }: Family): void {
  for (const { _id: studentId } of profiles) {
    const nobody = `s-gone-${randomUUID()}`
    for (const records of [allAttempts(), allStretches(), allPenalties(), allBeanLines()])
      disown(records, studentId, nobody)
  }
  removeAll([...profiles.map(({ _id }) => _id), ...members.map(({ userId }) => userId)])
  // Whoever invited it keeps the reward; a partner's papers stay only where money has to be accounted for.
  for (const referral of referrals()) if (referral.refereeTenantId === tenantId) referral.refereeName = '已注销的家庭'
  const { earnings, withdrawals } = partnerOf(tenantId)
  const books = partnerBooks()
  if (!earnings.length && !withdrawals.length)
    books.profiles = books.profiles.filter((profile) => profile.tenantId !== tenantId)
}

/** Stored records are frozen, so a copy takes the place of each. */
function disown(records: { studentId: string }[], studentId: string, nobody: string): void {
  for (const [place, record] of records.entries()) {
    if (record.studentId === studentId)
      records[place] = JSON.parse(JSON.stringify(record).replaceAll(`"${studentId}"`, `"${nobody}"`))
  }
}

function removeAll(ids: string[]): void {
  // A model may be at work for the child.
  deleteForGood(() => removeTraces(ids))
}

function removeTraces(ids: string[]): void {
  const name = new RegExp(`(?<![\\w-])(${ids.join('|')})(?![\\w-])`)
  const lines = allCreditLines()
  for (const [place, line] of lines.entries()) {
    if (line.studentId && ids.includes(line.studentId))
      lines[place] = { ...line, studentId: undefined, questionId: undefined, meta: undefined }
  }
  for (const slice of Object.values(allSlices())) {
    const rest = without(slice, name)
    if (rest === slice) continue
    for (const key of Object.keys(slice)) delete slice[key as keyof typeof slice]
    if (Array.isArray(slice)) slice.length = 0
    Object.assign(slice, rest)
  }
  dropUnusedPhotos()
}
