// Writes the reserved ids of parts and pivots into a drawing, so that no designer has to remember them.
import type { PetPartName } from '../../data/partOrders.ts'
import { type Point, RIG_DEFAULT_ROOT_PIVOT, RIG_UNROOTED_PARTS, type RigTarget } from '../../rig/parts.ts'
import { hasRig, RIG_VIEWBOX } from '../../svg/rigSvg.ts'
import { type SvgTag, svgTokens } from '../../svg/svgTokens.ts'
import { RIG_PART_PREFIX, RIG_PIVOT_PREFIX } from '../../svg/vocabulary.ts'
import { readSvg } from '../kit/readSvg.ts'

/** In the order of the skeleton, which is the painting order. */
const RIG_DEFAULT_PIVOTS: Partial<Record<RigTarget, Point>> = {
  shadow: [60, 106],
  tail: [86, 86],
  armL: [34, 78],
  armR: [86, 78],
  legL: [50, 98],
  legR: [70, 98],
  body: [60, 96],
  head: [60, 44],
  earL: [44, 28],
  earR: [76, 28],
  eyes: [60, 42],
  mouth: [60, 53],
}

const RIG_TEMPLATE_PARTS = Object.keys(RIG_DEFAULT_PIVOTS) as PetPartName[]

const rigDefaultPivot = (part: RigTarget) => RIG_DEFAULT_PIVOTS[part] ?? RIG_DEFAULT_ROOT_PIVOT

function pivotMarker(part: RigTarget) {
  const [x, y] = rigDefaultPivot(part)
  return `<circle id="${RIG_PIVOT_PREFIX}${part}" cx="${x}" cy="${y}" r="0"/>`
}

export const partOpeningTag = (part: PetPartName) => `<g id="${RIG_PART_PREFIX}${part}">`

export const rigPartGroupTemplate = (part: PetPartName) =>
  `${partOpeningTag(part)}${RIG_UNROOTED_PARTS.includes(part) ? '' : pivotMarker(part)}</g>`

export const skeletonSvgTemplate = () =>
  [
    `<svg viewBox="${RIG_VIEWBOX}">`,
    `  ${pivotMarker('root')}`,
    ...RIG_TEMPLATE_PARTS.map((part) => `  ${rigPartGroupTemplate(part)}`),
    '</svg>',
  ].join('\n')

/** Read as the check reads them: what stands in a comment or a quoted value is no tag. */
const tagsOf = (text: string) => [...svgTokens(text)].filter((token) => token.kind === 'tag')

const lastSvgClosing = (tags: SvgTag[]) => tags.findLast(({ closing, name }) => closing && /^svg$/i.test(name))

export function insertPartFragment(draft: string, part: PetPartName) {
  const fragment = rigPartGroupTemplate(part)
  const at = lastSvgClosing(tagsOf(draft))?.at
  if (at !== undefined) return `${draft.slice(0, at)}  ${fragment}\n${draft.slice(at)}`
  return draft.trim() ? `${draft}\n${fragment}` : fragment
}

export const PART_WRAP_REASONS = {
  empty: '草稿是空的 —— 先用「插入骨架模板」起手，或粘贴 / 上传已画好的 SVG。',
  sanitize: '草稿没通过消毒 —— 先按上面的红字把源码改到通过，再包部件。',
  'already-parts': '草稿里已经有 `q-part-*` 声明了，不再自动包一层（否则会把已有部件树整个塞进 body）。',
  'not-svg': '找不到根 `<svg>` 开标签 —— 这里要的是**完整**的 `<svg>…</svg>`。',
  malformed: '源码结构不完整（找不到配对的 `</svg>`）—— 先补全再试。',
  viewbox: '根 `<svg>` 的 viewBox 须恰好是 `0 0 120 120`（与内置同坐标系；部件树要求）—— 先改 viewBox。',
}

type WrapResult = { ok: true; svg: string } | { ok: false; reason: keyof typeof PART_WRAP_REASONS }

/** Takes the outermost `defs` blocks out of a drawing's inside. A self-closed one opens no block. */
function splitDefs(inner: string) {
  const defs: string[] = []
  let rest = ''
  let taken = 0
  let start = 0
  let depth = 0
  for (const { name, closing, selfClosing, at, end } of tagsOf(inner)) {
    if (name !== 'defs' || (selfClosing && !closing)) continue
    if (!closing) {
      if (depth++ === 0) start = at
    } else if (depth > 0 && --depth === 0) {
      rest += inner.slice(taken, start)
      defs.push(inner.slice(start, end))
      taken = end
    }
  }
  return { defs, rest: rest + inner.slice(taken) }
}

/** Makes a whole drawing one body part. */
export function checkSvgForPartWrap(source: unknown): WrapResult {
  const text = typeof source === 'string' ? source : ''
  if (!text.trim()) return { ok: false, reason: 'empty' }
  if (text.includes(RIG_PART_PREFIX)) return { ok: false, reason: 'already-parts' }
  const tags = tagsOf(text)
  const root = tags.find(({ closing, name, end }) => !closing && /^svg\b/i.test(name) && text[end - 1] === '>')
  if (!root) return { ok: false, reason: 'not-svg' }
  const closing = lastSvgClosing(tags)
  if (!closing || closing.at < root.end) return { ok: false, reason: 'malformed' }
  const { check, viewBox } = readSvg(text)
  if (!check?.ok) return { ok: false, reason: 'sanitize' }
  if (viewBox !== RIG_VIEWBOX) return { ok: false, reason: 'viewbox' }

  const { defs, rest } = splitDefs(text.slice(root.end, closing.at))
  const svg = [
    text.slice(root.at, root.end),
    ...defs.map((block) => `  ${block}`),
    `  ${pivotMarker('root')}`,
    `  ${partOpeningTag('body')}`,
    `    ${pivotMarker('body')}`,
    rest,
    '  </g>',
    '</svg>\n',
  ].join('\n')
  return hasRig(svg) ? { ok: true, svg } : { ok: false, reason: 'malformed' }
}
