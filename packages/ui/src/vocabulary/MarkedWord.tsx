import {
  isValidRootMark,
  type MorphemeSegment,
  MorphemeWord,
  type RootMark,
  RootMarkedWord,
} from '#english/MorphemeText.tsx'

export interface WordMarks {
  segments?: readonly MorphemeSegment[] | null
  rootMark?: RootMark | null
  onRootClick: (rootKey: string) => void
}

/** A word with its root boxed, else in its morphemes, else as it is. */
export function MarkedWord({ word, segments, rootMark, onRootClick }: WordMarks & { word: string }) {
  if (isValidRootMark(word, rootMark)) return <RootMarkedWord word={word} mark={rootMark} onRootClick={onRootClick} />
  return segments?.length ? <MorphemeWord word={word} segments={segments} /> : word
}
