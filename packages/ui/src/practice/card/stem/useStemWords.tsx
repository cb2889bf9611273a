import { type ReactNode, useCallback, useMemo } from 'react'
import { useCollocationSheet } from '#english/CollocationSheet.tsx'
import { clipMarksToRange, resolveCollocationMarks, useCollocationScanner } from '#english/collocationScanner.ts'
import { type MarkHit, renderMarkedText, type TextMorphemeMarks } from '#english/MorphemeText.tsx'
import { useFlash } from '#kit/data/useFlash.ts'
import { renderMathText } from '#kit/text/renderTex.ts'
import { useHandler } from '#kit/useHandler.ts'
import type { PracticeQuestion } from '#service/api/practiceApi.ts'

const SCANNED_HITS = 24
const COLLECT_FAILED = '没能收进本子，稍后再试'

interface StemWordsOptions {
  question: PracticeQuestion
  studentId?: string
  marks?: TextMorphemeMarks
  onHit?: (hit: MarkHit) => void
}

/** What opens up in the words of an English stem: morphemes, roots and collocations. In others formulas are drawn. */
export function useStemWords({ question, studentId, marks, onHit }: StemWordsOptions) {
  const { _id, content, subject } = question
  const isEnglish = subject === '英语'
  const { hits, collect, collecting } = useCollocationScanner(isEnglish ? content : null, studentId, {
    sourceKind: 'question',
    sourceRef: `question:${_id}`,
    limit: SCANNED_HITS,
  })
  const collocations = useMemo(() => resolveCollocationMarks(content, hits), [content, hits])

  const [msg, flash] = useFlash(2600)
  const { open, sheet } = useCollocationSheet(hits, {
    collecting,
    msg,
    confirmBeforeView: true,
    onCollect: async (phrase, options) => {
      if (!(await collect(phrase, options))) flash(COLLECT_FAILED)
    },
  })
  const openPhrase = useHandler(open)
  const canHit = onHit !== undefined
  const hitWord = useHandler((hit: MarkHit) => onHit?.(hit))

  const renderText = useCallback(
    (text: string, start: number): ReactNode =>
      isEnglish
        ? renderMarkedText(
            text,
            marks,
            canHit ? hitWord : undefined,
            clipMarksToRange(collocations, start, start + text.length),
            ({ phrase }) => openPhrase(phrase),
          )
        : renderMathText(text),
    [isEnglish, marks, collocations, canHit, hitWord, openPhrase],
  )
  return { renderText, sheet, hasButtons: isEnglish && (Boolean(marks) || collocations.length > 0) }
}
