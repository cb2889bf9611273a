import { renderMarkedText } from '#english/MorphemeText.tsx'
import { useMorphemeMarking, useTextMorphemes } from '#english/morphemeStore.ts'
import { useRootTreeSheet } from '#english/RootTreeSheet.tsx'

/** Draws any of the words with its roots and morphemes marked; `sheet` is what a click on a mark opens. */
export function useMarkedWords(words: readonly string[], studentId: string | null) {
  const isOn = useMorphemeMarking()
  const marks = useTextMorphemes(isOn ? [...new Set(words)].join(' ') : null, studentId)
  const { onHit, sheet } = useRootTreeSheet(studentId)
  return { marked: (word = '') => renderMarkedText(word, marks, onHit), sheet }
}
