import { memo } from 'react'
import { renderInlineRichText } from '#english/inlineRichText.tsx'
import { RichHtml } from '#kit/text/RichHtml.tsx'
import { renderMathText } from '#kit/text/renderTex.ts'
import { sanitizeRichHtml } from '#kit/text/sanitizeRichHtml.ts'

interface QuestionTextProps {
  html: string | null | undefined
  className?: string
}

/** A stem or an option. Its formulas are drawn, unless it holds blocks or pictures. */
export const QuestionText = memo(function QuestionText({ html, className }: QuestionTextProps) {
  if (!html) return null
  const line = renderInlineRichText(sanitizeRichHtml(html))
  const drawn = line?.map((piece) => (typeof piece === 'string' ? renderMathText(piece) : piece))
  return drawn ? <div className={className}>{drawn}</div> : <RichHtml html={html} className={className} />
})
