// The dry run and the commit: one request at a time, file after file and batch after batch.
import { errorText, isReplyLost, writeErrorText } from '#kit/data/errorText.ts'
import {
  type ExtractedImport,
  type ImportCheckResult,
  type ImportCommitRow,
  templatesAdminApi,
} from '#service/api/templatesAdminApi.ts'
import { type ImportMeta, type ImportSource, splitImportBatches } from './importFiles.ts'

/** The row of a failed request carries how many questions were not taken in, and of how many nobody knows. */
export type CommitRow = ImportCommitRow & { unsent?: number; inDoubt?: number }

/**
 * Either `check` or `error` comes out of the dry run, never both; `commitRows` is added later by
 * the commit and stays absent for a file that was not admitted.
 */
export interface FileResult {
  name: string
  meta: ImportMeta
  check?: ImportCheckResult
  error?: string
  commitRows?: CommitRow[]
}

type Options = ExtractedImport['options']
type Publish = (results: FileResult[]) => void
type Counts = Record<string, number>

const SUMS = ['total', 'passed', 'blocked', 'withFigures', 'figureCount'] as const
const DISTRIBUTIONS = ['fieldPresence', 'copyrightTierDist', 'typeDist', 'difficultyDist', 'figureReqDist'] as const

/**
 * Keys of both sides survive, and a missing side counts as empty: {a: 2} and {a: 1, b: 3} give {a:
 * 3, b: 3}.
 */
function added(one: Counts | undefined, other: Counts | undefined): Counts {
  const sums = new Map(Object.entries(one ?? {}))
  for (const [key, count] of Object.entries(other ?? {})) sums.set(key, (sums.get(key) ?? 0) + count)
  return Object.fromEntries(sums)
}

function merged(before: ImportCheckResult, next: ImportCheckResult): ImportCheckResult {
  const stats = { ...before.stats }
  for (const key of SUMS) stats[key] = (stats[key] ?? 0) + (next.stats?.[key] ?? 0)
  for (const key of DISTRIBUTIONS) stats[key] = added(stats[key], next.stats?.[key])
  const earlier = before.verdicts ?? []
  // Each answer numbers its verdicts from its own batch, so they move up by those already held:
  // with 50 earlier verdicts, index 0 becomes 50 and points into the whole file again.
  const later = (next.verdicts ?? []).map((verdict) => ({ ...verdict, index: verdict.index + earlier.length }))
  return { fileErrors: before.fileErrors, stats, verdicts: [...earlier, ...later] }
}

async function checkFile({ name, meta, items }: ImportSource, options: Options): Promise<FileResult> {
  try {
    let check: ImportCheckResult | undefined
    for (const batch of splitImportBatches(items)) {
      const answer = await templatesAdminApi.checkExtractedImport({ meta, items: batch, options })
      check = check ? merged(check, answer) : answer
    }
    return { name, meta, check }
  } catch (failure) {
    // One failed batch turns the whole file into an error. The verdicts gathered so far are
    // dropped, and without a `check` the file can't be committed.
    return { name, meta, error: errorText(failure) }
  }
}

export async function runImportCheck(sources: ImportSource[], options: Options, publish: Publish): Promise<void> {
  let results: FileResult[] = []
  // The empty list goes out first, so results of an earlier run vanish and `mayCommit` stays false
  // until there is a result for each source.
  publish(results)
  for (const source of sources) {
    results = [...results, await checkFile(source, options)]
    publish(results)
  }
}

const isAdmitted = ({ check }: FileResult): boolean => !!check && !check.fileErrors?.length

export const mayCommit = (sources: ImportSource[], results: FileResult[]): boolean =>
  results.length === sources.length && results.some((result) => isAdmitted(result) && !!result.check?.stats.passed)

async function commitFile({ meta, items }: ImportSource, options: Options): Promise<CommitRow[]> {
  let rows: CommitRow[] = []
  let unsent = items.length
  let sent = 0
  try {
    for (const batch of splitImportBatches(items)) {
      // Noted before the request, so that the catch below knows how large the batch under way was;
      // `unsent` falls only once the reply is there.
      sent = batch.length
      rows = rows.concat((await templatesAdminApi.commitExtractedImport({ meta, items: batch, options })).rows ?? [])
      unsent -= sent
    }
    return rows
  } catch (failure) {
    // With 120 questions in batches of 50 and the second reply lost, `unsent` is 70 and `sent` 50:
    // 20 surely never went out and 50 are in doubt. After any other failure all 70 count as
    // unsent.
    const left = isReplyLost(failure) ? { unsent: unsent - sent, inDoubt: sent } : { unsent }
    return [...rows, { sourceNo: '(请求失败)', imported: false, reasons: [writeErrorText(failure)], ...left }]
  }
}

/** The files go out whole once more: the backend trusts no dry run. `checked` is in the order of `sources`. */
export async function runImportCommit(
  sources: ImportSource[],
  checked: FileResult[],
  options: Options,
  publish: Publish,
): Promise<void> {
  let results = checked
  for (const [place, source] of sources.entries()) {
    // `checked` needs an entry for each source, since a missing one would throw here. `commitFile`
    // turns failures into a row, so the files after a failed one still get their turn.
    if (!isAdmitted(results[place])) continue
    results = results.with(place, { ...results[place], commitRows: await commitFile(source, options) })
    publish(results)
  }
}
