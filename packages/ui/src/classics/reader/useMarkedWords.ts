import type { MouseEvent } from 'react'
import { useMorphemeMarking, useTextMorphemes } from '#english/morphemeStore.ts'
import { useRootTreeSheet } from '#english/RootTreeSheet.tsx'
import type { ClassicsSentence } from '#service/api/classicsApi.ts'
import { type ClassicsWordPick, pickInSentences } from '../words/lookup.ts'

export interface WordsProps {
  studentId: string
  lookedUp: ReadonlySet<string>
  onPick: (pick: ClassicsWordPick) => void
}

/** What a box of sentences needs: the marks for its texts, its one click handler, and the sheet behind the roots. */
export function useMarkedWords(
  text: string,
  sentences: readonly ClassicsSentence[],
  { studentId, lookedUp, onPick }: WordsProps,
) {
  const isMarking = useMorphemeMarking()
  const marks = useTextMorphemes(isMarking ? text : '', studentId)
  const { onHitRoot, sheet } = useRootTreeSheet(studentId)
  const onClick = ({ target }: MouseEvent) => {
    const pick = pickInSentences(target, sentences)
    if (pick) onPick(pick)
  }
  return { textProps: { ...marks, lookedUp, onRootClick: onHitRoot }, boxProps: { lang: 'en', onClick }, sheet }
}
