// Pieces of a question's stem are dragged into answer fields. The drag data carries only a token; the text stays here, so
// it can't be dropped into another window.
export const STEM_DRAG_MIME = 'application/x-vellora-stem-clause'
/** Marks an element whose drag the no-copy guard lets through. */
export const STEM_DRAG_ATTRS = { 'data-vl-stem-drag': '1' } as const

/** The click that follows a drag comes within this time. */
const JUST_ENDED = 300

let current: { token: string; text: string } | null = null
let endedAt = Number.NEGATIVE_INFINITY
let counter = 0

export function startStemDrag(data: DataTransfer | null | undefined, clause: string): void {
  const text = clause.trim()
  if (!text || !data) return
  counter += 1
  const token = `vlstem-${Date.now().toString(36)}-${counter.toString(36)}`
  try {
    data.clearData()
    data.setData(STEM_DRAG_MIME, token)
    data.effectAllowed = 'copy'
  } catch {
    return
  }
  current = { token, text }
}

export function hasStemDrag(data: DataTransfer | null | undefined): boolean {
  try {
    return Boolean(data?.types.includes(STEM_DRAG_MIME))
  } catch {
    return false
  }
}

/** The text of the clause that was dropped, once; null when the drop is none of ours. */
export function takeStemDrop(data: DataTransfer | null | undefined): string | null {
  if (!current || !data) return null
  const { token, text } = current
  const dropped = readToken(data)
  // Some web views name the type but hand out no data.
  if (dropped !== token && (dropped || !hasStemDrag(data))) return null
  endStemDrag()
  return text
}

function readToken(data: DataTransfer): string {
  try {
    return data.getData(STEM_DRAG_MIME)
  } catch {
    return ''
  }
}

export function endStemDrag(): void {
  current = null
  endedAt = Date.now()
}

export const stemDragJustEnded = (): boolean => Date.now() - endedAt <= JUST_ENDED
