/*
 * Supplies the building blocks from which the guides are put together: sections, notes, lists,
 * tables, cards and fill-in sentences. Running text passes through `bold`, which turns double
 * asterisks into emphasis, while quotations, table cells and headings are shown literally. Larger
 * blocks are made of smaller ones, so a template card is an `Article` holding a `FillIn`, a
 * `Quote` and two notes. The blocks are stateless, and their lists use the text or name of an
 * entry as React key, so entries must not repeat within a list.
 */
import type { ReactNode } from 'react'
import { classes } from '#kit/controls/classes.ts'
import { InlineMarkdown } from '#kit/text/markdown.ts'
import type { Formula, KeyValue, NamedText, TemplateCard, TextRows } from './content/shapes.ts'

/**
 * Calls `InlineMarkdown` as a function, so the result can be placed inside whatever element the
 * caller chooses.
 */
export const bold = (text: string): ReactNode => InlineMarkdown(text, 'part')

export const Lead = ({ text }: { text: string }) => <p className="wa-guide-lead">{bold(text)}</p>

export const Para = ({ text }: { text: string }) => <p>{bold(text)}</p>

export const Quote = ({ text }: { text: string }) => <blockquote className="wa-guide-quote">{text}</blockquote>

const Badge = ({ no }: { no: number | string }) => <span className="wa-guide-no">{no}</span>

export function GuideSection({ no, title, children }: { no: number | string; title: string; children: ReactNode }) {
  return (
    <section className="wa-guide-section">
      <h3>
        <Badge no={no} />
        {title}
      </h3>
      {children}
    </section>
  )
}

/**
 * `children` is typed as a string because `bold` parses text. An element or an embedded expression
 * among the words would not fit.
 */
export function GuideNote({ k, children }: { k: string; children: string }) {
  return (
    <p className="wa-guide-note">
      <span className="wa-guide-note-key">{k}</span>
      <span>{bold(children)}</span>
    </p>
  )
}

export function GuideOneLine({ k, children }: { k: string; children: string }) {
  return (
    <div className="wa-guide-oneline">
      <b>{k}</b>
      <p>{bold(children)}</p>
    </div>
  )
}

export function GuideSteps({ items }: { items: readonly string[] }) {
  return (
    <ol className="wa-guide-steps">
      {items.map((item, at) => (
        <li key={item}>
          <Badge no={at + 1} />
          <span>{bold(item)}</span>
        </li>
      ))}
    </ol>
  )
}

export function Bullets({ items }: { items: readonly string[] }) {
  return (
    <ul className="wa-guide-list">
      {items.map((item) => (
        <li key={item}>{bold(item)}</li>
      ))}
    </ul>
  )
}

export function KeyValues({ rows }: { rows: readonly KeyValue[] }) {
  return (
    <dl className="wa-guide-kv">
      {rows.map(({ k, v }) => (
        <div key={k}>
          <dt>{k}</dt>
          <dd>{bold(v)}</dd>
        </div>
      ))}
    </dl>
  )
}

/**
 * A row must not be longer than `head`: the heading at the same position serves as the cell's key
 * and as its `data-label`, where a stylesheet can reach it. The first cell is the row's key and so
 * must be unique in the table. Four or more columns add `is-stackable`, so a table of three
 * columns does not get it.
 */
export function GuideTable({ head, rows, wide }: { head: readonly string[]; rows: TextRows; wide?: boolean }) {
  return (
    <table className={classes('wa-guide-table', wide && 'is-wide', head.length >= 4 && 'is-stackable')}>
      <thead>
        <tr>
          {head.map((title) => (
            <th key={title}>{title}</th>
          ))}
        </tr>
      </thead>
      <tbody>
        {rows.map((row) => (
          <tr key={row[0]}>
            {row.map((cell, at) => (
              <td key={head[at]} data-label={head[at]}>
                {cell}
              </td>
            ))}
          </tr>
        ))}
      </tbody>
    </table>
  )
}

export const Grid = ({ children }: { children: ReactNode }) => <div className="wa-guide-grid">{children}</div>

/** A framed piece, in a `Grid` or one below the other. */
export function Article({ no, name, children }: { no?: number | string; name: string; children: ReactNode }) {
  // Without `no` there is no badge. Numbers should start at 1, since React would print a 0 here as
  // bare text.
  return (
    <article className="wa-guide-card">
      <h4>
        {no && <Badge no={no} />}
        {name}
      </h4>
      {children}
    </article>
  )
}

/**
 * Returns the cards without a wrapper, which leaves it to the caller to put them in a `Grid` or to
 * stack them.
 */
export function NamedTexts({ items, numbered }: { items: readonly NamedText[]; numbered?: boolean }) {
  return items.map(({ name, body }, at) => (
    <Article key={name} no={numbered ? at + 1 : undefined} name={name}>
      <Para text={body} />
    </Article>
  ))
}

/** Every run of underscores becomes a box to fill, holding the hint in brackets that follows it. */
export function BlankedText({ text }: { text: string }) {
  // Splitting on a pattern with one capture group puts the captured hints at the odd positions.
  // `a_b___（人）c__d` gives `a_b`, 人, `c`, `undefined`, `d`: the single underscore stays as text,
  // and the blank without a hint gets a non-breaking space so that its box is not empty. The
  // brackets must be full-width and follow the underscores directly. A text that starts with a
  // blank yields an empty first part, so the parity still holds.
  return text.split(/_{2,}(?:（([^）]*)）)?/).map((part, at) =>
    at % 2 ? (
      <span key={at} className="wa-guide-blank">
        {part || '\u00a0'}
      </span>
    ) : (
      part
    ),
  )
}

export const FillIn = ({ text }: { text: string }) => (
  <p className="wa-guide-fill">
    <BlankedText text={text} />
  </p>
)

/**
 * Asterisks have no effect in `tpl`, which is only searched for blanks.
 */
export function Formulas({ items }: { items: readonly Formula[] }) {
  return items.map(({ name, tpl }) => (
    <Article key={name} name={name}>
      <FillIn text={tpl} />
    </Article>
  ))
}

export function GuideTemplateCard({ no, name, tpl, sample, fit, tip }: TemplateCard & { no: number }) {
  return (
    <Article no={no} name={name}>
      <FillIn text={tpl} />
      <Quote text={sample} />
      <GuideNote k="适用">{fit}</GuideNote>
      <GuideNote k="提醒">{tip}</GuideNote>
    </Article>
  )
}
