import { renderMarkedText } from '#english/MorphemeText.tsx'
import { morphemeMarkingEnabled, textMorphemes } from '#english/morphemeStore.ts'
import { RootTreeSheetController } from '#english/RootTreeSheet.tsx'

/** Draws any of the words with its roots and morphemes marked; `sheet` is what a click on a mark opens. */
export function useMarkedWords(words: readonly string[], studentId: string | null) {
  const isOn = morphemeMarkingEnabled()
  const marks = textMorphemes(isOn ? [...new Set(words)].join(' ') : null, studentId)
  const { onHit, sheet } = RootTreeSheetController(studentId)
  return { marked: (word = '') => renderMarkedText(word, marks, onHit), sheet }
}
