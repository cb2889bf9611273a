/*
 * Draws one numbered clause as a list item, styled by its mastery tier and marked when it
 * continues an earlier clause or was found through its contract alone. The text is cut into
 * sentences, and each sentence into plain pieces and example references, with the search words
 * highlighted in both. Only the last clause of a requirement shows the buttons and the contract,
 * so a requirement spread over several rows offers them once. The row keeps no state: clicks go up
 * through onExplain and onPractise.
 */
import { Fragment, type ReactNode } from 'react'
import { levelTone } from '#domain/dimensions.ts'
import { Button } from '#kit/controls/Button.tsx'
import { classes } from '#kit/controls/classes.ts'
import type { RequirementMastery } from '#service/api/textbookSyncApi.ts'
import { highlightKeyword } from '../../highlightKeyword.tsx'
import { type Clause, EXAMPLE_REF_PATTERN, masteryTone, splitSentences } from './clauses.ts'
import type { ExplainedMastery } from './MasteryExplanation.tsx'
import styles from './requirements.module.css'

interface ClauseRowProps {
  clause: Clause
  /**
   * Counted from 1 among the rows on show, so it shifts with the search, unlike clause.id.
   */
  number: number
  mastery: RequirementMastery | undefined
  words: string
  contract: ReactNode
  onExplain: (mastery: ExplainedMastery) => void
  /**
   * Without it the study button is left out.
   */
  onPractise?: (label: string) => void
}

/**
 * A missing score shows as a dash, and the gate part appears only when there is a gate: a null
 * score with 2 of 5 gives "掌握度 —/100 · 档内已完美 2/5".
 */
function masteryTip(mastery: RequirementMastery | undefined): string {
  if (!mastery) return '未开始'
  const { score, gate } = mastery
  return `掌握度 ${score ?? '—'}/100${gate ? ` · 档内已完美 ${gate.n}/${gate.N}` : ''}`
}

export function ClauseRow({ clause, number, mastery, words, contract, onExplain, onPractise }: ClauseRowProps) {
  const { text, shortName, isTail, isContinuation, isContractHit } = clause
  const tier = levelTone(mastery?.baseLevel)
  const tip = masteryTip(mastery)
  // Names the requirement in the explanation and in the practice question; without a short name
  // the first 12 characters of this clause stand in.
  const label = shortName || text.slice(0, 12)
  // A const keeps its narrowed number type inside the click handler. The check below is on the
  // type, so a score of 0 still gets its button.
  const score = mastery?.score

  return (
    <li
      className={classes(
        styles.clause,
        tier?.tone,
        tier?.edge && styles.edge,
        isContinuation && styles.continuation,
        isContractHit && styles.contractHit,
      )}
      title={tip}
    >
      <span className={styles.number}>{number}.</span>
      <p className={styles.wording}>
        {typeof mastery?.baseLevel === 'number' && (
          <span className={styles.tier}>
            {mastery.baseLevel}/{mastery.levelCap ?? '?'}
          </span>
        )}
        {isTail && shortName && <b>{highlightKeyword(shortName, words)}</b>}
        {splitSentences(text).map((sentence, at) => (
          <span key={at} className={styles.sentence}>
            <Sentence text={sentence} words={words} />
          </span>
        ))}
      </p>
      {isTail && (
        <>
          <div className={styles.actions}>
            {typeof score === 'number' && (
              <Button
                tone="quiet"
                small
                title={tip}
                onClick={() => onExplain({ label, score, detail: mastery?.masteryDetail })}
              >
                掌握度 <b className={styles[masteryTone(mastery?.level)]}>{score}%</b>
              </Button>
            )}
            {onPractise && (
              <Button tone="soft" small aria-label={`专项练习：${label}`} onClick={() => onPractise(label)}>
                学习
              </Button>
            )}
          </div>
          {contract}
        </>
      )}
    </li>
  )
}

function Sentence({ text, words }: { text: string; words: string }) {
  // Splitting by a pattern with one capture group keeps the matches, which land at the odd places:
  // "见(例3)和" gives "见", "(例3)", "和". A second capture group in the pattern would upset this count.
  return text
    .split(EXAMPLE_REF_PATTERN)
    .map((piece, at) => (
      <Fragment key={at}>
        {at % 2 ? <span className="small">{highlightKeyword(piece, words)}</span> : highlightKeyword(piece, words)}
      </Fragment>
    ))
}
