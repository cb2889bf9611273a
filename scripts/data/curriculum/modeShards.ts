// Puts all requirement ids in their one order, gives each its shard, and checks what only the whole can show.

import { itemGroups, topicGroups } from '@vellora/curriculum/modeGroups.ts'
import { byCodePoint } from '@vellora/curriculum/modeIds.ts'
import {
  itemsOf,
  type Requirement,
  SUBJECT_PREFIXES,
  type SubjectPrefix,
  type SubjectSource,
  schoolOf,
} from '@vellora/curriculum/modeRecords.ts'
import type { ModeSource } from '@vellora/curriculum/modeSource.ts'
import { type ExamModeGroup, examModeGroupKey } from '../../../packages/ui/src/domain/examModes.ts'

/**
 * Shards are numbered from 0, so the highest that may be opened is 67.
 */
export const SHARD_COUNT = 68
/**
 * A limit that is checked, not a size at which shards are cut.
 */
const IDS_PER_SHARD = 48

export interface Placed extends Requirement {
  prefix: SubjectPrefix
  shard: number
  groups: ExamModeGroup[]
}

export function placeInShards(source: ModeSource): { placed: Placed[]; problems: string[] } {
  const placed = source.subjects.flatMap(placeSubject)
  const problems = [...source.problems, ...doubles(source.subjects, placed), ...misplaced(placed)]
  return { placed, problems }
}

// Shards begin at marked ids and are not cut by count, so that a new item moves no other one.
function placeSubject(source: SubjectSource): Placed[] {
  // An item sorts under the id of its topic, so it stays with that topic, and the record's own id
  // settles ties. Records without groups are dropped before shards are given out and take up no
  // place.
  const sorted = [
    ...source.topics.map((topic) => ({ record: topic, key: topic.id, groups: topicGroups(source, topic) })),
    ...itemsOf(source).map((item) => ({ record: item, key: item.topic, groups: itemGroups(source, item) })),
  ]
    .filter(({ groups }) => groups.length)
    .sort(
      (a, b) =>
        byCodePoint(schoolOf(a.record.stage), schoolOf(b.record.stage)) ||
        byCodePoint(a.key, b.key) ||
        byCodePoint(a.record.id, b.record.id),
    )
  // Records before the first opening belong to the shard before it: if a subject first opens 19,
  // they go to 18. A subject that opens none starts at -1, which misplaced reports.
  let shard = (sorted.find(({ record }) => record.opens !== undefined)?.record.opens ?? 0) - 1
  return sorted.map(({ record, groups }) => {
    shard = record.opens ?? shard
    return { ...record, prefix: source.prefix, shard, groups }
  })
}

function doubles(subjects: SubjectSource[], placed: Placed[]): string[] {
  const problems: string[] = []
  const firstPlaces = new Map<string, string>()
  // Topics, ids, lookup keys and mode ids share one map, so a name must be unique across these
  // kinds too. The first holder keeps the name, and later ones point to it.
  const claim = (what: string, name: string, place: string) => {
    const first = firstPlaces.get(name)
    if (first) problems.push(`${place}: the ${what} ${name} is double (see ${first})`)
    else firstPlaces.set(name, place)
  }
  // A topic that mixes nothing has no id outside its subject, where it may still stand only once.
  for (const { subject, topics } of subjects) {
    for (const topic of topics) if (!topic.mixed) claim('topic', `${subject} ${topic.id}`, topic.place)
  }
  for (const { id, place } of placed) claim('id', id, place)
  // Records with a doubled id would be likely to clash in their keys and mode ids as well, which
  // would bury the cause.
  if (problems.length) return problems

  for (const { place, groups } of placed) {
    for (const { kind, reqId, canDoText, elementText, rows } of groups) {
      claim('lookup key', examModeGroupKey(kind, reqId, canDoText, elementText), place)
      for (const { modeId } of rows) claim('mode id', modeId, place)
    }
  }
  return problems
}

/**
 * Relies on the order that placeSubject made, since it compares each record with the one before
 * it.
 */
function misplaced(placed: Placed[]): string[] {
  const problems: string[] = []
  const sizes = new Map<number, number>()
  let lastOpening: Placed | undefined

  for (const [index, record] of placed.entries()) {
    const { place, shard, opens, pinned, prefix } = record
    const before: Placed | undefined = placed[index - 1]
    const note = (problem: string) => problems.push(`${place}: ${problem}`)

    // Asks for a change of subject so that only the first of a run without a shard is named.
    if (shard < 0 && before?.prefix !== prefix) note('this id has no shard: none of its subject opens one before it')
    if (opens !== undefined) {
      if (opens >= SHARD_COUNT) note(`the last shard is ${SHARD_COUNT - 1}`)
      // Openings must rise strictly, also from one subject to the next, so a second opens=21 is
      // refused.
      if (lastOpening && opens <= lastOpening.shard) {
        note(`opens=${opens} does not rise: it sorts after opens=${lastOpening.shard} (${lastOpening.place})`)
      }
      lastOpening = record
    }

    // The first id of a subject may be pinned to the subject before, which need not have been read.
    const subjectBefore = SUBJECT_PREFIXES[SUBJECT_PREFIXES.indexOf(prefix) - 1]
    // If the subject before was not read, there is no neighbour to judge by and the pin is
    // accepted.
    const neighbour = before?.prefix === prefix || before?.prefix === subjectBefore ? before : undefined
    // Pinned ids must form an unbroken run back to an opening; an ordinary id in between breaks
    // it.
    if (pinned && neighbour && !neighbour.pinned && neighbour.opens === undefined) {
      note(`${neighbour.id} (${neighbour.place}) stands between this pinned id and its neighbour`)
    }

    sizes.set(shard, (sizes.get(shard) ?? 0) + 1)
    // Equality with 49 is met once per shard, so a shard that is far too full still gives one
    // note, which states its full size.
    if (shard >= 0 && sizes.get(shard) === IDS_PER_SHARD + 1) {
      const size = placed.filter((other) => other.shard === shard).length
      note(`shard ${shard} has ${size} ids, more than ${IDS_PER_SHARD}; this is the first too many`)
    }
  }
  return problems
}
