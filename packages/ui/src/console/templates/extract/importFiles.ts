// What the chosen files are, told by their shape, and how questions are cut into requests.

import { fieldsOf, listOf } from '#domain/values.ts'
import { failureMessage } from '#kit/data/errorText.ts'

/**
 * The values stay unknown because they are taken from the parsed file without a check of their
 * types.
 */
export type ImportMeta = Partial<
  Record<'source_book' | 'subject' | 'stage' | 'knowledge_point' | 'format_version' | 'review_status', unknown>
>

export interface ImportSource {
  name: string
  meta: ImportMeta
  items: unknown[]
}

/**
 * The blacklist numbers may repeat. The blacklist and template file entries are labels with
 * counts, meant for display, whereas unknownFiles holds bare names.
 */
export interface ImportClassification {
  sources: ImportSource[]
  blacklistSourceNos: string[]
  blacklistFiles: string[]
  templateMap: { sourceNo: string; templateId: string }[]
  templateFiles: string[]
  unknownFiles: string[]
  parseErrors: { file: string; msg: string }[]
}

const textOf = (value: unknown) => (typeof value === 'string' ? value : undefined)

/**
 * Accepts a bare string or an object with either spelling of the field. The text is trimmed, and a
 * blank or non-string value gives undefined.
 */
export function sourceNoOf(value: unknown): string | undefined {
  const { sourceNo, source_no } = fieldsOf(value)
  return (textOf(value) ?? textOf(sourceNo ?? source_no))?.trim() || undefined
}

/**
 * Returns one pair or none, ready for flatMap. The no column is a fallback only here, so an entry
 * with nothing but no can be bound to a template yet never blacklisted.
 */
function bindingOf(entry: unknown): [sourceNo: string, templateId: string][] {
  const { no, template_id, template_ids } = fieldsOf(entry)
  const sourceNo = sourceNoOf(entry) ?? textOf(no)
  const templateId = textOf(template_id) ?? textOf(listOf(template_ids)[0])
  // Sheets also put notes and file references into this column.
  return sourceNo && templateId && !/[#\s]|\.json/.test(templateId) ? [[sourceNo, templateId]] : []
}

export async function classifyImportFiles(files: Pick<File, 'name' | 'text'>[]): Promise<ImportClassification> {
  const found: ImportClassification = {
    sources: [],
    blacklistSourceNos: [],
    blacklistFiles: [],
    templateMap: [],
    templateFiles: [],
    unknownFiles: [],
    parseErrors: [],
  }
  // Shared by all files, so a later binding of the same question replaces the earlier one.
  const bindings = new Map<string, string>()

  const blacklist = (label: string, entries: unknown): boolean => {
    // The empty array makes flatMap skip entries without a usable number.
    const numbers = listOf(entries).flatMap((entry) => sourceNoOf(entry) ?? [])
    found.blacklistSourceNos = found.blacklistSourceNos.concat(numbers)
    if (numbers.length > 0) found.blacklistFiles.push(`${label}(${numbers.length}条)`)
    return numbers.length > 0
  }
  /** False when the file gave nothing. */
  const take = (name: string, content: unknown): boolean => {
    if (Array.isArray(content)) return blacklist(name, content)
    const { meta, items, dirty_skipped, records } = fieldsOf(content)
    // This has to precede the sheet case, since both have an items array and meta is what sets a
    // source apart. Nothing else in a source file is read, its dirty_skipped included.
    if (meta && Array.isArray(items)) {
      found.sources.push({ name, meta, items })
      return true
    }
    if (!Array.isArray(items) && !Array.isArray(dirty_skipped)) return blacklist(name, records)
    const pairs = listOf(items).flatMap(bindingOf)
    for (const pair of pairs) bindings.set(...pair)
    if (pairs.length > 0) found.templateFiles.push(`${name}(${pairs.length}条绑定)`)
    // The blacklist call stands first because || would skip it once pairs were found, and the
    // sheet's dirty entries would be lost.
    return blacklist(`${name}·脏题`, dirty_skipped) || pairs.length > 0
  }

  for (const file of files) {
    try {
      // Files are read one after another, so "later" means later in the chosen order. Catching
      // inside the loop lets the rest go on after a file that fails to parse.
      if (!take(file.name, JSON.parse(await file.text()))) found.unknownFiles.push(file.name)
    } catch (failure) {
      found.parseErrors.push({ file: file.name, msg: failureMessage(failure, String(failure)) })
    }
  }
  return { ...found, templateMap: [...bindings].map(([sourceNo, templateId]) => ({ sourceNo, templateId })) }
}

/** Characters of item JSON in one request; a longer item goes alone. */
const BATCH_LENGTH = 2_400_000

export function splitImportBatches<Item>(items: readonly Item[]): Item[][] {
  const batches: Item[][] = []
  // Starting at infinity makes the first item open a batch, while an empty list gives no batches.
  let length = Number.POSITIVE_INFINITY
  for (const item of items) {
    const own = JSON.stringify(item).length
    // With 2,000,000 characters in the batch, an item of 500,000 would exceed the limit and opens
    // the next one. The order of the items is kept.
    if (length + own > BATCH_LENGTH) {
      batches.push([])
      length = 0
    }
    batches[batches.length - 1].push(item)
    length += own
  }
  return batches
}
