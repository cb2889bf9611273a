import { PET_REPLY_TAGS } from '../../petChatTexts.ts'

export const PET_REPLY_TAG_SET: ReadonlySet<string> = new Set(PET_REPLY_TAGS)
export const REPLY_BLOCK_TAG_PATTERN = 'p|ul|ol|li'

const BARE_TAG = /&lt;(\/?)([a-z][a-z0-9]*)\s*(\/?)&gt;/gi
const BREAKS_AFTER = new RegExp(`(</(?:${REPLY_BLOCK_TAG_PATTERN})>|<br(?: /)?>)\\n+`, 'g')
const BREAKS_BEFORE = new RegExp(`\\n+(?=<(?:${REPLY_BLOCK_TAG_PATTERN}|br)(?: /)?>)`, 'g')

/** Everything is escaped by now, so whatever isn't written anew here stays text. */
function restoreTags(escaped: string): string {
  const open: string[] = []
  return escaped.replace(BARE_TAG, (text, closes: string, written: string, standsAlone: string) => {
    const name = written.toLowerCase()
    if (!PET_REPLY_TAG_SET.has(name)) return text
    if (standsAlone) return closes ? text : `<${name} />`
    if (!closes) {
      open.push(name)
      return `<${name}>`
    }
    const at = open.lastIndexOf(name)
    if (at < 0) return text
    open.splice(at, 1)
    return `</${name}>`
  })
}

/** A model's reply as HTML of a few bare tags. While it is `typing`, a tag that has only begun is held back. */
export function cleanPetReplyHtml(text: string | null | undefined, { typing = false } = {}): string {
  const unfenced = (text ?? '').replace(/^\s*```(?:html)?[ \t]*(?:\r?\n)?/i, '').replace(/(?:\r?\n)?```\s*$/, '')
  const arrived = typing ? unfenced.replace(/<(?:[a-z/][^>]*)?$/i, '') : unfenced
  return restoreTags(arrived.replaceAll('&', '&amp;').replaceAll('<', '&lt;').replaceAll('>', '&gt;'))
    .replace(/\r\n?/g, '\n')
    .replace(/\n{3,}/g, '\n\n')
    .replace(BREAKS_AFTER, '$1')
    .replace(BREAKS_BEFORE, '')
    .trim()
}
