// What a stem holds by itself, and what it only points to.

/** A paper's question that lacks nothing but a figure still offers a similar one to practise. */
export const FIGURE_GAP_PRACTICE_ENABLED: boolean = true

const withoutBlanks = (text: string | null | undefined): string => (text ?? '').replace(/\s+/g, '')

/** Whether a supplement adds nothing to the stem, judged by its beginning. */
export function stemContainsText(stem?: string | null, text?: string | null): boolean {
  return withoutBlanks(stem).includes(withoutBlanks(text).slice(0, 60))
}

/** How much of a text the stem quotes: nothing to speak of, a line, or a passage. */
function quotationLevel(stem: string): 0 | 1 | 2 {
  if (stem.length >= 200) return 2
  const longest = Math.max(0, ...[...stem.matchAll(/[“「"]([^”」"]{8,})[”」"]/g)].map(([, inner]) => inner.length))
  return longest >= 40 ? 2 : longest >= 12 ? 1 : 0
}

const UNDERLINED = /画线|划线|波浪线|加点的?词/
const NUMBERED = /第\s*[①-⑳0-9０-９一二三四五六七八九十]{1,3}\s*(?:自然段|小节|[段节则句行首])/
const SURROUNDING =
  /文中|[上下选原本]文|这首诗|这[篇则]|阅读材料|[这本该那]段(?:文字|话|材料|内容|文章|选文|课文|语段)|结合(?:语境|材料|全文)|根据(?:材料|上文|选文|这首|这篇)/
const TABLE = /表格|表中|[图下上如]表|统计表|数据表/
const FIGURE = /[如下上左右]图|图中|漫画|(?:示意|电路|柱状|折线|扇形|统计|几何)图/

const hasOwnTable = (stem: string) => /[|\t]/.test(stem) || (stem.match(/\d+(?:\.\d+)?/g)?.length ?? 0) >= 2
const describesGrid = (stem: string) => /[纵横](?:轴|坐标)/.test(stem) && /标度|刻度|每格|网格|坐标格/.test(stem)

const hasOwnOptions = (stem: string) =>
  /^[^\S\n]*[A-DＡ-Ｄ]\s*[．.、)）]/m.test(stem) || /[A-DＡ-Ｄ]\s*[．.、]\s*\S/.test(stem)

const lacksOptions = (stem: string) =>
  /下列|以下/.test(stem) && /的是\s*[。？?.]?$/.test(stem) && !stem.includes('__') && !hasOwnOptions(stem)

/** Whether the stem refers to a text, table, figure or options that a reader of the stem alone doesn't have. */
export function missingMaterialCheck(questionText?: string | null): boolean {
  const stem = questionText?.trim() ?? ''
  const level = quotationLevel(stem)
  return (
    (level === 0 && (UNDERLINED.test(stem) || SURROUNDING.test(stem) || (TABLE.test(stem) && !hasOwnTable(stem)))) ||
    (level < 2 && NUMBERED.test(stem)) ||
    (FIGURE.test(stem) && !describesGrid(stem)) ||
    lacksOptions(stem)
  )
}
