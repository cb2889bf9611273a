import { useEffect, useMemo, useRef } from 'react'
import { withNoCopy } from './noCopy.tsx'
import { purifyRichHtml } from './purifyRichHtml.ts'
import { sanitizeRichHtml } from './sanitizeRichHtml.ts'
import { showTeachingImages } from './teachingImages.ts'
import './richText.css'

interface RichHtmlProps {
  html: string | null | undefined
  className?: string
  /** The text must not be copied out of the page. */
  noSelect?: boolean
}

/** Shows markup from outside: sanitised twice, with the service's images loaded under the user's sign-in. */
export function RichHtml({ html, className = 'rich-text', noSelect = false }: RichHtmlProps) {
  const block = useRef<HTMLDivElement>(null)
  // One object per text: with a new one React would write the same markup again and drop the loaded images.
  const markup = useMemo(() => ({ __html: purifyRichHtml(sanitizeRichHtml(html)) }), [html])
  useEffect(() => (block.current ? showTeachingImages(block.current) : undefined), [markup])
  if (!html) return null
  return (
    <div
      ref={block}
      className={noSelect ? withNoCopy(className) : className}
      data-rich
      dangerouslySetInnerHTML={markup}
    />
  )
}
