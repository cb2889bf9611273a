import { type ReactNode, useState } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { Chip, ChipButton } from '#kit/controls/Chip.tsx'
import { classes } from '#kit/controls/classes.ts'
import { Notice } from '#kit/controls/Notice.tsx'
import type { OcrTestResult } from '#service/api/ocrTestApi.ts'
import { StatTile } from '../../shared/Tiles.tsx'
import type { Filters } from './findings.ts'
import { type Colour, remoteSuffix } from './labels.ts'
import styles from './result.module.css'

export interface SectionProps {
  result: OcrTestResult
  copy: (text: string) => void
}

type Run = Pick<OcrTestResult, 'model' | 'remoteModel' | 'usage' | 'warnings'>

export function ResultHead({ title, run, children }: { title: string; run: Run; children: ReactNode }) {
  return (
    <header className={classes('row', styles.head)}>
      <h2>{title}</h2>
      {children}
      <span className={classes('mono muted', styles.atEnd)}>{run.model + remoteSuffix(run)}</span>
    </header>
  )
}

export function UsageChip({ run: { usage }, prefix = '' }: { run: Run; prefix?: string }) {
  if (usage?.promptTokens == null) return null
  return <Chip>{`${prefix}in ${usage.promptTokens} / out ${usage.completionTokens ?? '—'}`}</Chip>
}

export function OutcomeChip({ ok }: { ok: boolean }) {
  return <Chip tone={ok ? 'ok' : 'bad'}>{ok ? '成功' : '失败'}</Chip>
}

export function Warnings({ run: { warnings } }: { run: Run }) {
  if (!warnings?.length) return null
  return (
    <Notice tone="warn">
      {warnings.map((warning, at) => (
        <p key={at}>· {warning}</p>
      ))}
    </Notice>
  )
}

/** One kind of content, under its copy button and a line on what to check. */
export function Section(props: { copyText: string; onCopy: () => void; note?: string; children: ReactNode }) {
  return (
    <div className={styles.section}>
      <div className="row">
        <Button small onClick={props.onCopy}>
          {props.copyText}
        </Button>
        {props.note && <span className="small">{props.note}</span>}
      </div>
      {props.children}
    </div>
  )
}

/** A box that scrolls from a height on, also by the keyboard. */
export function Scroller(props: { label: string; height: number; className?: string; children: ReactNode }) {
  const { label, height, className, children } = props
  return (
    <section
      // biome-ignore lint/a11y/noNoninteractiveTabindex: the keyboard must reach what scrolls
      tabIndex={0}
      aria-label={label}
      className={classes(styles.scroller, className)}
      style={{ maxHeight: height }}
    >
      {children}
    </section>
  )
}

export function Nothing({ children }: { children: string }) {
  return <p className={styles.nothing}>{children}</p>
}

export function ColourTile({ label, value, colour }: { label: string; value: ReactNode; colour: Colour }) {
  const figure = (
    <span className={styles.ink} data-colour={colour}>
      {value}
    </span>
  )
  return <StatTile label={label} value={figure} />
}

/** The rows that the chosen filter keeps, and the buttons, each of which counts in the whole list. */
export function useRowFilter<Row>(rows: Row[], filters: Filters<Row>): [Row[], ReactNode] {
  const [chosen, setChosen] = useState('全部')
  const all: Filters<Row> = { 全部: () => true, ...filters }
  const buttons = (
    <div className="row">
      {Object.entries(all).map(([label, keeps]) => (
        <ChipButton key={label} on={label === chosen} onClick={() => setChosen(label)}>
          {`${label} ${rows.filter(keeps).length}`}
        </ChipButton>
      ))}
    </div>
  )
  return [rows.filter(all[chosen]), buttons]
}
