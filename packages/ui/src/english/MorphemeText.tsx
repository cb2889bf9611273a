import type { KeyboardEvent, MouseEvent, ReactNode } from 'react'
import { AFFIX_KIND_LABELS, AFFIX_KINDS, type AffixKind, normalizeWord, tokenizeEnglishWords } from '#domain/words.ts'
import { classes } from '#kit/controls/classes.ts'
import type { MorphemeSegment, WordRoot } from '#service/api/vocabularyApi.ts'
import './words/morphemes.css'

export type { MorphemeSegment } from '#service/api/vocabularyApi.ts'

/** The root of a word: where it stands in the word, and the family of words that share it. */
export type RootMark = Pick<WordRoot, 'rootKey' | 'variant' | 'start' | 'end' | 'meaning' | 'treeSize'> & {
  /** The ways the root is written. */
  variants: readonly string[]
}

export interface CollocationMark {
  id: string
  phrase: string
  /** Offsets in the text that is drawn. */
  start: number
  end: number
}

/** What is known of the words of a text, by normalised word. */
export interface TextMorphemeMarks {
  morphemes?: ReadonlyMap<string, readonly MorphemeSegment[]>
  roots?: ReadonlyMap<string, RootMark>
}

/** A click on a marked word, as the root-tree sheet takes it. */
export type MarkHit =
  { kind: 'root'; rootKey: string; word: string } | { kind: 'morpheme'; key: string; role: AffixKind; word: string }

export function isValidRootMark(word: string, mark: RootMark | null | undefined): mark is RootMark {
  if (!mark) return false
  const { start, end } = mark
  return Number.isInteger(start) && Number.isInteger(end) && start >= 0 && end > start && end <= word.length
}

/** Whether the segments make up the whole word, one after the other. */
function tilesWord(word: string, segments: readonly MorphemeSegment[]): boolean {
  return (
    segments.length > 0 &&
    segments.at(-1)!.end === word.length &&
    segments.every(({ start }, index) => start === (segments[index - 1]?.end ?? 0)) &&
    segments
      .map(({ text }) => text)
      .join('')
      .toLowerCase() === word.toLowerCase()
  )
}

/** What a click does here; it goes no further. Without an action the click goes on to what lies around. */
const clicks = (action: (() => void) | undefined) =>
  action && {
    onClick: (event: MouseEvent) => {
      event.stopPropagation()
      action()
    },
  }

/** A part of a text that is pressed like a button; a real one would not break over the lines. */
const pressable = (action: (() => void) | undefined) => ({
  role: 'button',
  tabIndex: 0,
  onKeyDown: (event: KeyboardEvent<HTMLElement>) => {
    if (event.key !== 'Enter' && event.key !== ' ') return
    event.preventDefault()
    event.stopPropagation()
    event.currentTarget.click()
  },
  ...clicks(action),
})

interface CollocationProps {
  /** The collocation that the word is part of. */
  cz?: CollocationMark | null
  onCzClick?: (mark: CollocationMark) => void
}

const collocationAction = ({ cz, onCzClick }: CollocationProps) => (cz && onCzClick ? () => onCzClick(cz) : undefined)
const collocationTip = ({ phrase }: CollocationMark) => `固定搭配 ${phrase}`
const openTip = (mark: CollocationMark) => `${collocationTip(mark)} · 点开解释并收进搭配本`

/** A word around its segments or its root. */
function MarkedWord({
  className,
  cz,
  onCzClick,
  children,
}: CollocationProps & { className?: string; children: ReactNode }) {
  return (
    <span
      className={classes('mz-word', className, cz && 'mz-cz')}
      data-cz={cz?.id}
      title={cz ? openTip(cz) : undefined}
      {...clicks(collocationAction({ cz, onCzClick }))}
    >
      {children}
    </span>
  )
}

interface CollocationWordProps extends CollocationProps {
  word: string
  className?: string
  cz: CollocationMark
  tip: string
}

/** A word of a collocation of which nothing else is known. */
function CollocationWord({ word, className, cz, onCzClick, tip }: CollocationWordProps) {
  const open = collocationAction({ cz, onCzClick })
  return (
    <span className={classes(className, 'mz-word mz-cz')} data-cz={cz.id} title={tip} {...(open && pressable(open))}>
      {word}
    </span>
  )
}

interface MorphemeWordProps extends CollocationProps {
  word: string
  segments: readonly MorphemeSegment[]
  className?: string
  onSegmentClick?: (segment: MorphemeSegment) => void
}

/** A word in its segments, coloured by role. */
export function MorphemeWord({ word, segments, className, onSegmentClick, cz, onCzClick }: MorphemeWordProps) {
  const openCollocation = collocationAction({ cz, onCzClick })
  if (!tilesWord(word, segments)) {
    if (!cz) return <span className={className}>{word}</span>
    return <CollocationWord word={word} className={className} cz={cz} onCzClick={onCzClick} tip={openTip(cz)} />
  }

  const isHit = Boolean(onSegmentClick || openCollocation)
  const actionOf = (segment: MorphemeSegment) => {
    if (openCollocation && segment.role !== 'root') return openCollocation
    return onSegmentClick && (() => onSegmentClick(segment))
  }
  return (
    <MarkedWord className={className} cz={cz} onCzClick={onCzClick}>
      {segments.map((segment, index) => (
        <span
          key={segment.start}
          className={classes(
            segmentClass(segment.role),
            segments[index - 1]?.role === segment.role && 'mz-seam',
            isHit && 'mz-hit',
          )}
          title={segmentNote(segment)}
          {...(isHit && pressable(actionOf(segment)))}
        >
          {word.slice(segment.start, segment.end)}
        </span>
      ))}
    </MarkedWord>
  )
}

const segmentClass = (role: AffixKind) => `mz-seg mz-${role}`
const segmentNote = ({ role, gloss }: MorphemeSegment) => [AFFIX_KIND_LABELS[role], gloss].filter(Boolean).join(' · ')

interface RootMarkedWordProps extends CollocationProps {
  word: string
  mark?: RootMark | null
  className?: string
  onRootClick?: (rootKey: string) => void
}

/** A word with its root boxed. */
export function RootMarkedWord({ word, mark, className, onRootClick, cz, onCzClick }: RootMarkedWordProps) {
  if (!isValidRootMark(word, mark)) return <span className={className}>{word}</span>
  const { rootKey, start, end, meaning, variants } = mark
  const about = [
    `${rootKey} 词根`,
    meaning,
    variants.length > 1 && `变体 ${variants.join(' / ')}`,
    onRootClick && '点开派生树',
  ]
  return (
    <MarkedWord className={className} cz={cz} onCzClick={onCzClick}>
      {word.slice(0, start)}
      <span
        className={classes('mz-seg mz-root mz-sorlo', onRootClick && 'mz-hit')}
        title={about.filter(Boolean).join(' · ')}
        {...(onRootClick && pressable(() => onRootClick(rootKey)))}
      >
        {word.slice(start, end)}
      </span>
      {word.slice(end)}
    </MarkedWord>
  )
}

/** A running text with what is known of its words: roots, segments and collocations. */
export function renderMarkedText(
  text: string,
  marks: TextMorphemeMarks | null | undefined,
  onHit?: (hit: MarkHit) => void,
  collocations: readonly CollocationMark[] = [],
  onCollocation?: (mark: CollocationMark) => void,
): ReactNode[] {
  if (!text) return []
  if (!marks?.morphemes?.size && !marks?.roots?.size && collocations.length === 0) return [text]

  const pieces: ReactNode[] = []
  let drawn = 0
  let previous: CollocationMark | undefined
  for (const { word, start, end } of tokenizeEnglishWords(text)) {
    const key = normalizeWord(word)
    const segments = marks?.morphemes?.get(key) ?? []
    const root = marks?.roots?.get(key)
    const cz = collocations.find((mark) => start < mark.end && end > mark.start)
    const around = { cz, onCzClick: onCollocation }

    let drawing: ReactNode
    if (isValidRootMark(word, root)) {
      const hitRoot = onHit && ((rootKey: string) => onHit({ kind: 'root', rootKey, word }))
      drawing = <RootMarkedWord key={start} word={word} mark={root} onRootClick={hitRoot} {...around} />
    } else if (segments.length > 0) {
      const hit = onHit && ((segment: MorphemeSegment) => onHit(hitOf(segment, word, root)))
      drawing = <MorphemeWord key={start} word={word} segments={segments} onSegmentClick={hit} {...around} />
    } else if (cz) {
      const tip = onCollocation ? openTip(cz) : collocationTip(cz)
      drawing = <CollocationWord key={start} word={word} tip={tip} cz={cz} onCzClick={onCollocation} />
    } else continue

    const gap = text.slice(drawn, start)
    const isInside = cz !== undefined && cz.id === previous?.id && !gap.trim()
    if (gap) pieces.push(isInside ? <CollocationGap key={drawn} gap={gap} cz={cz} onCzClick={onCollocation} /> : gap)
    pieces.push(drawing)
    previous = cz
    drawn = end
  }
  if (drawn < text.length) pieces.push(text.slice(drawn))
  return pieces
}

const hitOf = ({ role, key, label, text }: MorphemeSegment, word: string, root: RootMark | undefined): MarkHit =>
  role === 'root' && root
    ? { kind: 'root', rootKey: root.rootKey, word }
    : { kind: 'morpheme', key: key || label || text, role, word }

function CollocationGap({ gap, cz, onCzClick }: CollocationProps & { gap: string; cz: CollocationMark }) {
  return (
    <span
      className="mz-cz-gap"
      data-cz={cz.id}
      title={collocationTip(cz)}
      {...clicks(collocationAction({ cz, onCzClick }))}
    >
      {gap}
    </span>
  )
}

/** The segmented words of a text, each once as first written, with the role that says most about them. */
export function listMarkedWords(
  text: string | null | undefined,
  segments: TextMorphemeMarks['morphemes'] | null,
): { word: string; role: AffixKind }[] {
  const listed = new Map<string, { word: string; role: AffixKind }>()
  for (const { word } of tokenizeEnglishWords(text)) {
    const key = normalizeWord(word)
    const [first, ...more] = segments?.get(key) ?? []
    if (!first || listed.has(key)) continue
    listed.set(key, { word, role: more.some(({ role }) => role === 'root') ? 'root' : first.role || 'root' })
  }
  return [...listed.values()]
}

interface MorphemeBreakdownProps {
  word: string
  segments?: readonly MorphemeSegment[] | null
  className?: string
}

/** A word as the sum of its parts: unhappy = un + happy. */
export function MorphemeBreakdown({ word, segments, className }: MorphemeBreakdownProps) {
  if (!segments?.length) return null
  return (
    <span className={classes('mz-breakdown', className)}>
      <b>{word}</b>
      <span className="mz-breakdown-plus" aria-hidden>
        =
      </span>
      {segments.map((segment, index) => (
        <span key={segment.start} className="mz-breakdown-i">
          {index > 0 && (
            <span className="mz-breakdown-plus" aria-hidden>
              +
            </span>
          )}
          <span className={segmentClass(segment.role)}>{segment.label || segment.text}</span>
          <span className="mz-breakdown-note">{segmentNote(segment)}</span>
        </span>
      ))}
    </span>
  )
}

export function MorphemeLegend({ className }: { className?: string }) {
  return (
    <div className={classes('mz-legend', className)}>
      {AFFIX_KINDS.map((role) => (
        <span key={role} className="mz-legend-i">
          <span className={`mz-legend-dot mz-${role}`} aria-hidden />
          {AFFIX_KIND_LABELS[role]}
        </span>
      ))}
    </div>
  )
}
