/*
 * Small display pieces for the writing pages: counters, labelled rows, a text area that grows,
 * guide lines and notices. They take what they show as props and store nothing; the text area
 * alone touches the DOM, to measure itself after a change. Counting and the look of a step's state
 * are left to `countHanzi` and `stepStateBadge`.
 */
import { type ComponentProps, type ReactNode, useLayoutEffect, useRef } from 'react'
import { classes } from '#kit/controls/classes.ts'
import { TextArea } from '#kit/controls/Field.tsx'
import { boldMarkdownToHtml } from '#kit/text/markdown.ts'
import { stepStateBadge } from './badges.ts'
import { countHanzi } from './measures.ts'
import styles from './pieces.module.css'

/**
 * With bounds 10 and 60, 4 Hanzi read `4 字 · 还差 6`, 65 read `65 字 · 超 5`, and 30 read `30
 * 字（10–60）`. Without `max` nothing is ever over, and no bounds are shown.
 */
export function CharCountBadge({ text, min, max }: { text: string | undefined; min: number; max?: number }) {
  const count = countHanzi(text)
  const over = max === undefined ? 0 : count - max
  const breach = over > 0 ? ` · 超 ${over}` : count < min ? ` · 还差 ${min - count}` : ''
  const bounds = max === undefined ? '' : `（${min}–${max}）`
  return <span className={classes(styles.count, breach && styles.off)}>{`${count} 字${breach || bounds}`}</span>
}

interface FieldLabelRowProps {
  label: string
  hint?: string
  extra?: ReactNode
  count?: ReactNode
}

export function FieldLabelRow({ label, hint, extra, count }: FieldLabelRowProps) {
  return (
    <div className={styles.labelRow}>
      <b>{label}</b>
      {hint && <span className="small">{hint}</span>}
      {extra}
      {count && <span className={styles.end}>{count}</span>}
    </div>
  )
}

/**
 * `ref` is left out because the component needs its own to measure the box.
 */
type AutoSizeProps = Omit<ComponentProps<'textarea'>, 'ref'> & { value: string; minHeight?: number }

export function AutoSizeTextarea({ value, minHeight = 76, style, className, ...rest }: AutoSizeProps) {
  const ref = useRef<HTMLTextAreaElement>(null)
  // A layout effect runs before the browser paints, so the old height is never seen with the new
  // text.
  useLayoutEffect(() => {
    const box = ref.current
    if (!box) return
    const parent = box.parentElement!
    const fit = () => {
      // What is around keeps its height meanwhile, or a page scrolled to its end would jump with every key.
      parent.style.minHeight = `${parent.offsetHeight}px`
      // `scrollHeight` is never less than the box's own height, so without this reset the box
      // could grow but not shrink.
      box.style.height = '0'
      // `scrollHeight` leaves out the borders, and offset minus client height adds them back:
      // content of 100 with two 1px borders gives 102. Content of 60 ends at the default minimum
      // of 76.
      box.style.height = `${Math.max(minHeight, box.scrollHeight + box.offsetHeight - box.clientHeight)}px`
      parent.style.minHeight = ''
    }
    fit()
    // A narrower window wraps the text into more lines although the value stays the same.
    window.addEventListener('resize', fit)
    return () => window.removeEventListener('resize', fit)
  }, [value, minHeight])
  return (
    <TextArea
      ref={ref}
      rows={1}
      value={value}
      className={classes(styles.autoSize, className)}
      style={{ minHeight, ...style }}
      {...rest}
    />
  )
}

export function HintNote({ children }: { children: ReactNode }) {
  return <p className={styles.hint}>{children}</p>
}

export function BoldText({ text }: { text: string }) {
  return <span dangerouslySetInnerHTML={{ __html: boldMarkdownToHtml(text) }} />
}

function GuideLine({ line, isLead }: { line: string; isLead?: boolean }) {
  // Lines without an example may carry bold marks; those with one are shown as plain text below.
  if (!/反例|正例/.test(line)) {
    return (
      <p className={classes(isLead && 'is-lead')}>
        <BoldText text={line} />
      </p>
    )
  }
  // The lookahead splits before the marker without consuming it: `反例：甲 正例：乙` becomes `反例：甲` and
  // `正例：乙`.
  return line
    .split(/(?=正例[:：])/)
    .map((part) => part.trim())
    .filter(Boolean)
    .map((part) => (
      <p key={part} className="is-example">
        {part}
      </p>
    ))
}

/**
 * With the default `max`, six lines show four and fold two away. Lines serve as React keys, so
 * they should differ from one another.
 */
export function GuideLines({ lines, max = 4 }: { lines: string[]; max?: number }) {
  const folded = lines.slice(max)
  return (
    <div className={styles.guide}>
      {lines.slice(0, max).map((line, at) => (
        <GuideLine key={line} line={line} isLead={at === 0} />
      ))}
      {folded.length > 0 && (
        <details>
          <summary>还有 {folded.length} 条提示</summary>
          {folded.map((line) => (
            <GuideLine key={line} line={line} />
          ))}
        </details>
      )}
    </div>
  )
}

interface MissingItemsProps {
  failures: { message: string }[]
  title?: string
}

/**
 * An empty list renders nothing, so callers needn't check first.
 */
export function MissingItemsBox({ failures, title = '还差这些（补齐就会变绿）' }: MissingItemsProps) {
  if (failures.length === 0) return null
  return (
    <div className={styles.missing}>
      <b>{title}</b>
      <ul>
        {failures.map(({ message }, at) => (
          <li key={at}>{message}</li>
        ))}
      </ul>
    </div>
  )
}

/** Tells that a judgement was made before a change, and no longer counts. */
export function StaleBox({ title, children }: { title: string; children: ReactNode }) {
  return (
    <div className={styles.stale}>
      <b>{title}</b>
      {children}
    </div>
  )
}

/**
 * `override` replaces the label alone; the colours and the tooltip still follow `state`.
 */
export function StepStateBadge({ state, override, size }: { state?: string; override?: string; size?: 'sm' }) {
  const { label, hint, background, color } = stepStateBadge(state)
  return (
    <span
      className={classes('ww-state', size === 'sm' && 'ww-state-sm', styles.state)}
      style={{ background, color }}
      title={hint}
    >
      {override ?? label}
    </span>
  )
}
