import { useLayoutEffect, useRef, useState } from 'react'

/** Rounding alone can make a text a pixel or two taller than its box. */
const SLACK = 2

/** Four lines of the etymology, and a button for the rest where there is one. */
export function Etymology({ text }: { text: string }) {
  const box = useRef<HTMLParagraphElement>(null)
  const [expanded, setExpanded] = useState(false)
  const [overflows, setOverflows] = useState(false)

  useLayoutEffect(() => {
    const element = box.current
    // Expanded, nothing overflows; the last answer stands so that the button outlives folding and keeps the focus.
    if (!element || expanded) return
    const measure = () => setOverflows(element.scrollHeight - element.clientHeight > SLACK)
    measure()
    const observer = new ResizeObserver(measure)
    observer.observe(element)
    return () => observer.disconnect()
  }, [text, expanded])

  return (
    <>
      <p ref={box} className={`etwi-etym ${expanded ? 'is-open' : 'is-clamped'}`} data-etym-clamped={expanded ? 0 : 1}>
        {text}
      </p>
      {(overflows || expanded) && (
        <button
          type="button"
          className="etwi-etym-toggle"
          aria-expanded={expanded}
          onClick={() => setExpanded(!expanded)}
        >
          {expanded ? '收起词源原文' : '展开词源原文'}
        </button>
      )}
    </>
  )
}
