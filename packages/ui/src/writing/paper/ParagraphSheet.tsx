import { Fragment, type KeyboardEvent, useEffect, useEffectEvent, useLayoutEffect, useRef } from 'react'
import { type Mark, placeMarks } from './highlights.ts'
import { PaperSheet } from './PaperSheet.tsx'
import styles from './paper.module.css'
import { DEFAULT_PAPER_STYLE, PAPER_STYLES, type PaperStyleId } from './paperStyles.ts'
import { PARAGRAPH_INDENT } from './paragraphs.ts'

interface ParagraphSheetProps {
  label?: string
  value: string
  onChange: (text: string) => void
  onSplit?: (caret: number) => void
  disabled?: boolean
  placeholder?: string
  minRows?: number
  /** A new value asks for the focus, with the caret at `caret`. */
  focusToken?: number
  caret?: number
  marks?: readonly Mark[]
  paper?: PaperStyleId
}

/** The text area's padding above and below together: room for glyphs that are taller than their line. */
const BLEED = 12

function fitHeight(area: HTMLTextAreaElement, line: number, minRows: number): void {
  // The sheet keeps its height meanwhile, or the page would shrink and lose its scroll position.
  const sheet = area.parentElement!.style
  sheet.minHeight = area.style.height
  area.style.height = '0'
  area.style.height = `${Math.max(minRows, Math.round((area.scrollHeight - BLEED) / line)) * line}px`
  sheet.minHeight = ''
}

export function ParagraphSheet(props: ParagraphSheetProps) {
  const { label, value, onChange, onSplit, disabled, placeholder, focusToken, caret, marks = [] } = props
  const { minRows = 6, paper = DEFAULT_PAPER_STYLE } = props
  const area = useRef<HTMLTextAreaElement>(null)

  const fit = useEffectEvent(() => area.current && fitHeight(area.current, PAPER_STYLES[paper].line, minRows))
  useLayoutEffect(() => void fit(), [value, minRows, paper])
  useEffect(() => {
    let width = area.current!.clientWidth
    let frame = 0
    const observer = new ResizeObserver(([entry]) => {
      if (entry!.target.clientWidth === width) return
      width = entry!.target.clientWidth
      // Changing the size of what is observed from inside the callback is reported as an error.
      frame = requestAnimationFrame(() => fit())
    })
    observer.observe(area.current!)
    return () => {
      observer.disconnect()
      cancelAnimationFrame(frame)
    }
  }, [])

  const takeFocus = useEffectEvent(() => {
    const at = Math.min(caret ?? value.length, value.length)
    area.current?.focus()
    area.current?.setSelectionRange(at, at)
  })
  useLayoutEffect(() => {
    if (focusToken) takeFocus()
  }, [focusToken])

  const splitOnEnter = (event: KeyboardEvent<HTMLTextAreaElement>) => {
    if (!onSplit || event.key !== 'Enter' || event.nativeEvent.isComposing || event.keyCode === 229) return
    event.preventDefault()
    onSplit(event.currentTarget.selectionStart ?? value.length)
  }

  const ranges = placeMarks(value, marks)
  return (
    <PaperSheet paper={paper}>
      {ranges.length > 0 && (
        <div className={styles.highlights} aria-hidden>
          {ranges.map(({ start, end, kind }, at) => (
            <Fragment key={at}>
              {value.slice(ranges[at - 1]?.end ?? 0, start)}
              <mark data-kind={kind}>{value.slice(start, end)}</mark>
            </Fragment>
          ))}
          {value.slice(ranges.at(-1)!.end)}
        </div>
      )}
      {/* To the browser a paragraph that holds only its indent isn't empty. */}
      {value === PARAGRAPH_INDENT && <div className={styles.invitation} data-text={placeholder} aria-hidden />}
      <textarea
        ref={area}
        className={styles.text}
        aria-label={label}
        value={value}
        placeholder={placeholder}
        disabled={disabled}
        spellCheck={false}
        onChange={(event) => onChange(event.target.value)}
        onKeyDown={splitOnEnter}
      />
    </PaperSheet>
  )
}
