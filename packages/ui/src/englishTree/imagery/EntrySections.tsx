/*
 * Lays out one entry in a fixed order: the lead, the core image with its etymology, then five
 * numbered sections. Section gives each of these the same frame, while Family and Contrasts fill
 * the fourth from the same entry. No state is held here; the etymology and the senses keep their
 * own, and the quiz answers fold through the browser's details element. A different entry
 * therefore needs a fresh mount to start folded, which ImageryCard brings about with its key.
 */
import type { ReactNode } from 'react'
import { Etymology } from './Etymology.tsx'
import type { ImageryEntry } from './imageryEntry.ts'
import { SenseList } from './SenseList.tsx'

/** An entry from top to bottom. Rows are keyed by position, since chips and periods may repeat. */
export function EntrySections({ entry }: { entry: ImageryEntry }) {
  // Section numbers are fixed texts and no list is tested for being empty, so an entry without
  // history still shows heading 03 over an empty timeline and the numbering doesn't shift. Counted
  // texts come from the data instead: six senses give '6 种用法', and the quiz item at position 0 is
  // Q1. Because of the position keys, an opened answer belongs to its place in the list, not to
  // its question.
  return (
    <>
      <div className="etwi-lead">
        <p className="etwi-kicker">可操作的不变量</p>
        <p className="etwi-invariant">{entry.invariant}</p>
        <p className="etwi-lead-sub">{entry.leadSub}</p>
      </div>

      <div className="etwi-core">
        <p className="etwi-core-label">core image · 核心意象</p>
        <p className="etwi-core-text">{entry.core}</p>
        <Etymology text={entry.etym} />
      </div>

      <Section number="01" title={`${entry.senses.length} 种用法 · 同一条动作`} hint="点开看例句与词源">
        <SenseList senses={entry.senses} />
      </Section>

      <Section number="02" title={entry.chainTitle}>
        <ol className="etwi-chain">
          {entry.chain.map(({ n, t, d }, at) => (
            <li key={at}>
              <span className="etwi-step-number">{n}</span>
              <div>
                <b>{t}</b>
                <p>{d}</p>
              </div>
            </li>
          ))}
        </ol>
        <p className="etwi-note">{entry.chainNote}</p>
      </Section>

      <Section number="03" title={entry.historyTitle}>
        <ol className="etwi-timeline">
          {entry.history.map(({ period, title, desc }, at) => (
            <li key={at}>
              <span className="etwi-period">{period}</span>
              <b>{title}</b>
              <p>{desc}</p>
            </li>
          ))}
        </ol>
        <div className="etwi-corrections">
          <b>史实订正</b>
          <ul>
            {entry.corrections.map((correction, at) => (
              <li key={at}>{correction}</li>
            ))}
          </ul>
        </div>
      </Section>

      <Section number="04" title="词族与易混词">
        <Family entry={entry} />
        <Contrasts entry={entry} />
      </Section>

      <Section number="05" title="自测 · 点击展开答案">
        {entry.quiz.map(({ q, a }, at) => (
          <details key={at} className="etwi-quiz">
            <summary>{`Q${at + 1} · ${q}`}</summary>
            <p>{a}</p>
          </details>
        ))}
      </Section>
    </>
  )
}

/**
 * An absent or empty hint leaves out its element altogether, so no empty span takes part in the
 * head's layout.
 */
function Section(props: { number: string; title: string; hint?: string; children: ReactNode }) {
  return (
    <section className="etwi-section">
      <div className="etwi-section-head">
        <span className="etwi-section-number">{props.number}</span>
        <h3>{props.title}</h3>
        {props.hint && <span className="etwi-hint">{props.hint}</span>}
      </div>
      {props.children}
    </section>
  )
}

/**
 * The blank between word and gloss survives because both elements stand on one line; JSX drops
 * white space that contains a line break, and the two would then touch.
 */
function Family({ entry }: { entry: ImageryEntry }) {
  return (
    <div className="etwi-panel">
      <h4>{entry.familyTitle}</h4>
      <ul className="etwi-chips">
        {entry.family.map(({ w, cn }, at) => (
          <li key={at}>
            <b>{w}</b> <small>{cn}</small>
          </li>
        ))}
      </ul>
    </div>
  )
}

/**
 * Rows are tuples read by position, so their order in the data matters. A row of two leaves
 * `example` undefined and shows no third line.
 */
function Contrasts({ entry }: { entry: ImageryEntry }) {
  return (
    <div className="etwi-panel">
      <h4>{entry.contrastTitle}</h4>
      {entry.contrast.map(([word, difference, example], at) => (
        <div key={at} className="etwi-contrast">
          <b>{word}</b>
          <p>{difference}</p>
          {example && (
            <p className="etwi-contrast-example" lang="en">
              {example}
            </p>
          )}
        </div>
      ))}
    </div>
  )
}
