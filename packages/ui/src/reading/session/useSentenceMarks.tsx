/*
 * Turns plain sentence text into text with clickable marks and supplies the sheets that the clicks
 * open. Morphemes are looked up once for the whole passage, collocations for the current sentence
 * as it changes. The render functions returned combine these two sources, and the caller must also
 * render the sheets, or a click shows nothing.
 */
import { useMemo, useState } from 'react'
import { useCollocationSheet } from '#english/CollocationSheet.tsx'
import { resolveCollocationMarks, useCollocationScanner } from '#english/collocationScanner.ts'
import { type CollocationMark, renderMarkedText } from '#english/MorphemeText.tsx'
import { useMorphemeMarking, useTextMorphemes } from '#english/morphemeStore.ts'
import { useRootTreeSheet } from '#english/RootTreeSheet.tsx'
import { useFlash } from '#kit/data/useFlash.ts'
import type { ReadingSentenceItem, ReadingSession } from '#service/api/readingApi.ts'

export type SentenceMarks = ReturnType<typeof useSentenceMarks>

/** Morphemes throughout the passage, collocations in the current sentence, and the sheets that they open. */
export function useSentenceMarks(studentId: string, session: ReadingSession, current: ReadingSentenceItem | undefined) {
  const { passage, passageId } = session
  const canShow = useMorphemeMarking()
  const [isOn, setOn] = useState(true)
  const areShown = canShow && isOn
  const whole = useMemo(() => (passage.sentences ?? []).map(({ text }) => text).join(' '), [passage.sentences])
  // Hooks cannot be skipped, so switching the marks off changes the input instead of leaving out
  // the call.
  const known = useTextMorphemes(areShown ? whole : '', studentId)
  const roots = useRootTreeSheet(studentId)

  // Collocations are scanned just for passages whose subject is 英语, and the scan does not depend
  // on the switch for the marks.
  const scanned = passage.subject === '英语' ? current?.sentenceText : null
  const { hits, collect, collecting } = useCollocationScanner(scanned, studentId, {
    sourceKind: 'reader',
    sourceRef: `${passageId}#${current?.sentenceIndex}`,
  })
  const [msg, flash] = useFlash(2600)
  const phrases = useCollocationSheet(hits, {
    collecting,
    msg,
    confirmBeforeView: true,
    // When collect gives a falsy result, the flash puts a message into the phrase sheet by way of
    // msg.
    onCollect: async (phrase, options) => (await collect(phrase, options)) || flash('没能收进本子，稍后再试'),
  })
  const openPhrase = ({ phrase }: CollocationMark) => phrases.open(phrase)

  return {
    canShow,
    areShown,
    toggle: () => setOn(!isOn),
    morphemes: known.morphemes,
    withMorphemes: (text: string) => renderMarkedText(text, known, roots.onHit),
    withPhrases: (text: string) =>
      renderMarkedText(text, null, undefined, resolveCollocationMarks(text, hits), openPhrase),
    // Phrases are located in the text handed in, but the hits come from the current sentence, so
    // this suits that sentence rather than any other.
    withBoth: (text: string) =>
      renderMarkedText(text, known, roots.onHit, resolveCollocationMarks(text, hits), openPhrase),
    sheets: (
      <>
        {roots.sheet}
        {phrases.sheet}
      </>
    ),
  }
}
