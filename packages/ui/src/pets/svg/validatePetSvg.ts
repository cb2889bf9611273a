import { type SvgAttribute, type SvgTag, svgTokens } from './svgTokens.ts'
import { isAllowedSvgAttribute, isAllowedSvgTag, PET_SVG_FORBIDDEN_TAGS } from './vocabulary.ts'

export type SvgCheckResult =
  { ok: true; svg: string } | { ok: false; reason: string; at?: { line: number; col: number } }

/** Line and column of an offset, both counted from 1. */
export function sourceLineCol(text: string, offset: number) {
  let line = 1
  let lineStart = 0
  const end = Math.min(offset, text.length)
  for (let feed = text.indexOf('\n'); feed >= 0 && feed < end; feed = text.indexOf('\n', lineStart)) {
    line += 1
    lineStart = feed + 1
  }
  return { line, col: end - lineStart + 1 }
}

export const codePointText = (code: number) => (code >= 0 && code <= 0x10ffff ? String.fromCodePoint(code) : '')

const NAMED_REFERENCES: Record<string, string> = {
  colon: ':',
  tab: '\t',
  newline: '\n',
  sol: '/',
  lpar: '(',
  rpar: ')',
}

/** The text with its character references resolved, as far as they could hide an address. */
export const decodeCharacterReferences = (text: string) =>
  text
    .replace(/&#x([0-9a-f]+);?/gi, (_, digits: string) => codePointText(Number.parseInt(digits, 16)))
    .replace(/&#(\d+);?/g, (_, digits: string) => codePointText(Number(digits)))
    .replace(/&(colon|tab|newline|sol|lpar|rpar);/gi, (_, name: string) => NAMED_REFERENCES[name.toLowerCase()]!)

/** What the designers' editors show of a result. */
export function formatSvgCheckResult(result: SvgCheckResult) {
  if (result.ok) return ''
  return result.at ? `${result.reason}(第 ${result.at.line} 行,第 ${result.at.col} 列)` : result.reason
}

const NO_ELEMENT = '未找到任何元素(根节点必须是 <svg>)'
const OUTSIDE_REFERENCE = '禁止外链 url(...) 引用(仅允许 url(#localId))'
const UNCLOSED = { '<!--': '注释未闭合', '<?': 'XML 声明未闭合', '<!': '声明未闭合' }

function declarationFault(text: string) {
  const opening = text.toUpperCase()
  if (opening.startsWith('<!DOCTYPE')) return '禁止 DOCTYPE 声明'
  return opening.startsWith('<!ENTITY') ? '禁止实体声明(ENTITY)' : '禁止 <!...> 文档声明'
}

/** Browsers read most attributes as style values, in which any letter may be written as an escape. */
const decodeStyleEscapes = (value: string) =>
  value.includes('\\')
    ? value.replace(/\\(?:([0-9a-f]{1,6})\s?|([\s\S]))/gi, (_, digits?: string, character?: string) =>
        digits ? codePointText(Number.parseInt(digits, 16)) : character!,
      )
    : value

const OUTSIDE_ADDRESS = /url\s*\((?!\s*(?:['"]\s*)?#)/i

function refersOutside(name: string, value: string) {
  if (!/[(\\]/.test(value)) return false
  for (const read of new Set([value, decodeStyleEscapes(value)])) {
    // a comment could hide what follows it from this reading, but not from the browser's
    if (read.includes('/*') || OUTSIDE_ADDRESS.test(read)) return true
    // a mask may be a picture, and picture sets name their files in plain quotes
    if (name === 'mask' && /['"]/.test(read.replace(/url\(\s*(?:(['"])\s*#[^()'"]*\1\s*|#[^()'"]*)\)/gi, '')))
      return true
  }
  return false
}

function attributeFault({ name, value }: SvgAttribute) {
  const lowerName = name.toLowerCase()
  const readings = value.includes('&') ? [value, decodeCharacterReferences(value)] : [value]
  if (lowerName.startsWith('on')) return `禁止事件属性 ${name}`
  if (readings.some((text) => /javascript\s*:/i.test(text))) return '禁止 javascript: 协议'
  if (lowerName === 'style' && /(url|expression)\s*\(/i.test(value)) return '禁止 style 属性含 url()/expression()'
  if (lowerName === 'href' || name === 'xlink:href') {
    return value.trim().startsWith('#') ? '不允许的属性 href(库 SVG 不支持引用)' : '禁止外链 href(仅允许本地 #id 引用)'
  }
  if (refersOutside(name, value)) return OUTSIDE_REFERENCE
  if (readings.some((text) => /data\s*:/i.test(text))) return '禁止 data: 外部引用'
  return isAllowedSvgAttribute(name) ? null : `不允许的属性 ${name}`
}

function nameFault({ name, closing }: SvgTag) {
  const lowerName = name.toLowerCase()
  if (!closing && PET_SVG_FORBIDDEN_TAGS.has(lowerName)) {
    return lowerName.startsWith('animate') ? '禁止动画元素 <animate*>' : `禁止 <${name}>`
  }
  return isAllowedSvgTag(name) ? null : `不允许的元素 <${closing ? '/' : ''}${name}>`
}

interface Fault {
  reason: string
  at: number
}

function tagFault(tag: SvgTag): Fault | null {
  const reason = nameFault(tag)
  if (reason) return { reason, at: tag.at }
  for (const attribute of tag.attrs) {
    const problem = attributeFault(attribute)
    if (problem) return { reason: problem, at: attribute.at }
  }
  return null
}

function sourceText(source: unknown) {
  try {
    return String(source ?? '')
  } catch {
    return ''
  }
}

/**
 * Stands before every drawing that designers publish: it lets through a small set of elements and attributes, none of
 * which can run or load anything. The first problem is the answer.
 */
export function validatePetSvg(source: unknown): SvgCheckResult {
  const svg = sourceText(source)
  const fail = (reason: string, offset?: number): SvgCheckResult =>
    offset === undefined ? { ok: false, reason } : { ok: false, reason, at: sourceLineCol(svg, offset) }
  if (!svg.trim()) return fail('SVG 源码为空')

  let declaredAt = -1
  let root: SvgTag | null = null
  let fault: Fault | null = null
  for (const token of svgTokens(svg)) {
    if (token.kind === 'aside') {
      if (!token.closed) return fail(UNCLOSED[token.opening], token.at)
      if (token.opening === '<!' && declaredAt < 0) declaredAt = token.at
    } else if (token.kind === 'tag') {
      if (token.unclosed) return fail('属性值引号未闭合', token.unclosed.at)
      if (!token.closing) root ??= token
      fault ??= tagFault(token)
    }
  }
  if (declaredAt >= 0) return fail(declarationFault(svg.slice(declaredAt, declaredAt + 16)), declaredAt)
  if (!root) return fail(NO_ELEMENT)
  if (root.name !== 'svg') return fail(`根节点必须是 <svg>(实际为 <${root.name}>)`, root.at)
  if (!root.attrs.some(({ name, value }) => name === 'viewBox' && value.trim())) {
    return fail('根 <svg> 必须带非空 viewBox', root.at)
  }
  return fault ? fail(fault.reason, fault.at) : { ok: true, svg }
}
