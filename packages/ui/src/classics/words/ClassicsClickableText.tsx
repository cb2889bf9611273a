import { memo, type ReactNode } from 'react'
import { normalizeLookupWord } from '#domain/books.ts'
import { normalizeWord, tokenizeEnglishWords } from '#domain/words.ts'
import { isValidRootMark, MorphemeWord, RootMarkedWord, type TextMorphemeMarks } from '#english/MorphemeText.tsx'
import { classes } from '#kit/controls/classes.ts'
import './words.css'

interface ClickableTextProps extends TextMorphemeMarks {
  text: string
  lookedUp?: ReadonlySet<string>
  onRootClick?: (rootKey: string) => void
  /** Running text, in which the words are no stops for the keyboard. */
  dense?: boolean
  highlightKey?: string
}

/** The words have no click handlers: the element around the sentence takes the clicks of all of them. */
export const ClassicsClickableText = memo(function ClassicsClickableText(props: ClickableTextProps) {
  const { text, lookedUp, morphemes, roots, onRootClick, dense = false, highlightKey } = props
  const marked = (word: string) => {
    const root = roots?.get(normalizeWord(word))
    if (isValidRootMark(word, root)) return <RootMarkedWord word={word} mark={root} onRootClick={onRootClick} />
    const segments = morphemes?.get(normalizeWord(word))
    return segments?.length ? <MorphemeWord word={word} segments={segments} /> : word
  }

  const pieces: ReactNode[] = []
  let drawn = 0
  for (const { word, start, end } of tokenizeEnglishWords(text)) {
    const key = normalizeLookupWord(word)
    if (!key) continue
    const className = classes('cl-w', lookedUp?.has(key) && 'is-in', key === highlightKey && 'is-hi')
    const hooks = { className, 'data-clw': key, children: marked(word) }
    const gap = text.slice(drawn, start)
    if (dense) {
      pieces.push(gap, <span key={start} {...hooks} />)
      drawn = end
      continue
    }
    // A line may break on either side of a button, which would part a word from its quotation mark or full stop.
    const opening = gap.match(/["“(]*$/)![0]
    const closing = text.slice(end).match(/^[,.;:!?"”)]*/)![0]
    pieces.push(
      gap.slice(0, gap.length - opening.length),
      <span key={start} className="cl-w-line">
        {opening}
        <button type="button" {...hooks} />
        {closing}
      </span>,
    )
    drawn = end + closing.length
  }
  pieces.push(text.slice(drawn))
  return pieces
})
