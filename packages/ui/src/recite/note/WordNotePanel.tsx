import { useState } from 'react'
import { twoDigits } from '#domain/numbers.ts'
import type { ImageryEntry } from '#englishTree/wordImagery.ts'
import { Button } from '#kit/controls/Button.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { firstClick } from '#kit/controls/firstClick.ts'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { hasStudyPage, normalizeNoteWord } from '../model/studyPages.ts'
import styles from './WordNotePanel.module.css'

/** Asked for once a run, whatever comes of it. */
let imagery: Promise<typeof import('#englishTree/wordImagery.ts')> | undefined

async function entryOf(word: string): Promise<ImageryEntry | null> {
  imagery ??= import('#englishTree/wordImagery.ts')
  return (await imagery).imageryOfWord(word)
}

/** The study page of a word, if it has one. */
export function WordNotePanel({ word }: { word: string | null }) {
  const key = normalizeNoteWord(word)
  return hasStudyPage(key) && <Panel key={key} word={key} />
}

function Panel({ word }: { word: string }) {
  const { data: entry, loading } = useAsyncData(() => entryOf(word), [word])
  const [isExpanded, setExpanded] = useState(false)
  const state = entry ? 'ready' : loading ? 'loading' : 'failed'
  return (
    <section className={styles.panel} aria-label={`${word} 的学习页`} data-rn-note={word} data-rn-state={state}>
      <header className="row">
        <span className={styles.accent} aria-hidden>
          ◈
        </span>
        <b className={styles.word}>{word}</b>
        <span className="small">学习页 · 一个动作贯穿所有用法</span>
      </header>
      {state === 'loading' && <p className="muted">正在取这个词的学习页…</p>}
      {state === 'failed' && <p className="muted">学习页没取到（不影响背默，先把英文写会）。</p>}
      {entry && (
        <>
          <Senses entry={entry} />
          {isExpanded && <Background entry={entry} />}
          <footer className="row spread">
            <Button small aria-expanded={isExpanded} onClick={firstClick(() => setExpanded(!isExpanded))}>
              {isExpanded ? '收起' : '词源演变 · 词族 · 自测'}
            </Button>
            <span className="small">来自英语大树里这个词的学习页</span>
          </footer>
        </>
      )}
    </section>
  )
}

function Senses({ entry }: { entry: ImageryEntry }) {
  return (
    <>
      <p>{entry.invariant}</p>
      <p className="muted">{entry.leadSub}</p>
      <p className="row">
        <Chip tone="on">核心意象</Chip>
        <b>{entry.core}</b>
      </p>
      <div>
        {entry.senses.map((sense, at) => (
          <details key={sense.name} open={at === 0}>
            <summary>
              <span className={styles.accent}>{twoDigits(at + 1)}</span> <b>{sense.name}</b>{' '}
              <span className="small">{sense.when}</span>
            </summary>
            <p>
              {sense.example} <i className="muted">{sense.exampleCn}</i>
            </p>
            <p>{sense.gloss}</p>
            <p className="muted">{sense.why}</p>
          </details>
        ))}
      </div>
    </>
  )
}

function Step({ mark, title, text }: { mark: string; title: string; text: string }) {
  return (
    <p>
      <span className={styles.accent}>{mark}</span> <b>{title}</b> <span className="muted">{text}</span>
    </p>
  )
}

function Background({ entry }: { entry: ImageryEntry }) {
  return (
    <>
      <section>
        <h3>{entry.chainTitle}</h3>
        {entry.chain.map(({ n, t, d }) => (
          <Step key={n} mark={n} title={t} text={d} />
        ))}
        <p className="small">{entry.chainNote}</p>
      </section>
      <section>
        <h3>{entry.historyTitle}</h3>
        {entry.history.map(({ period, title, desc }) => (
          <Step key={period + title} mark={period} title={title} text={desc} />
        ))}
        {entry.corrections.length > 0 && (
          <div>
            <b>史实订正</b>
            <ul>
              {entry.corrections.map((text) => (
                <li key={text}>{text}</li>
              ))}
            </ul>
          </div>
        )}
      </section>
      <div className="grid">
        <section>
          <h3>{entry.familyTitle}</h3>
          <p className="row">
            {entry.family.map(({ w, cn }) => (
              <Chip key={w}>
                {w} <i>{cn}</i>
              </Chip>
            ))}
          </p>
        </section>
        <section>
          <h3>{entry.contrastTitle}</h3>
          {entry.contrast.map(([term, explanation, example]) => (
            <p key={term}>
              <b>{term}</b> {explanation} {example && <i className="muted">{example}</i>}
            </p>
          ))}
        </section>
      </div>
      <section>
        <h3>自测 · 点开看答案</h3>
        <div>
          {entry.quiz.map(({ q, a }, at) => (
            <details key={q}>
              <summary>{`Q${at + 1} · ${q}`}</summary>
              <p className="muted">{a}</p>
            </details>
          ))}
        </div>
      </section>
      <p className="small">来源：{entry.source}</p>
    </>
  )
}
