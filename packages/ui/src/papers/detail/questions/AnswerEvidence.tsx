// What stands behind the verdict of a drawing or an essay.
import { ESSAY_BAND_CRITERIA, ESSAY_BAND_LABELS, ESSAY_POINT_COVERAGE_LABELS } from '#domain/examPapers.ts'
import { entryOf } from '#domain/lookup.ts'
import { Chip } from '#kit/controls/Chip.tsx'
import { classes } from '#kit/controls/classes.ts'
import type { DrawingCheck, EssayGrade } from '#service/api/examPapersApi.ts'
import { Fold, Ink } from '../pieces.tsx'
import styles from './AnswerEvidence.module.css'

const UNCLEAR = <Ink tone="muted">看不清</Ink>
const ATTEMPTS = { drawn: <Ink tone="ok">已作答（有手画痕迹）</Ink>, empty: <Ink tone="bad">作答区域为空</Ink> }
const ELEMENT_STATES = { present: <Ink tone="ok">有</Ink>, absent: <Ink tone="bad">没有</Ink> }
const ELEMENT_VERDICTS = {
  correct: <Ink tone="ok">按要素判：正确</Ink>,
  partial: <Ink tone="warn">按要素判：部分正确</Ink>,
  blank: <Ink tone="bad">按要素判：未作答</Ink>,
}

export function DrawingCheckReview({ block, outcome }: { block?: DrawingCheck | null; outcome: string }) {
  if (!block) {
    return (
      <p className={classes(styles.box, 'muted')}>
        这道作图题还没有做复核。两种情况都长这样：① 这份卷子是旧版本分析的； ②
        这次复核服务没返回结果。点「重新分析这一题」会再试一次。
      </p>
    )
  }
  return (
    <div className={styles.box}>
      <p className={styles.head}>
        <b>作图题复核</b>
        {entryOf(ATTEMPTS, block.attempt) ?? UNCLEAR}
        {entryOf(ELEMENT_VERDICTS, outcome)}
        <span className="small">只看关键要素在不在，不评图形式样</span>
      </p>
      {block.regionSource === 'page' && <Ink tone="warn">没定位到这道题的作答区（用的是整页图），结论只能当参考。</Ink>}
      {block.elements?.length ? (
        <ul>
          {block.elements.map(({ name, state, note }) => (
            <li key={name}>
              {name} · {entryOf(ELEMENT_STATES, state) ?? UNCLEAR}
              {note && `（${note}）`}
            </li>
          ))}
        </ul>
      ) : null}
    </div>
  )
}

export function EssayGradingView({ block }: { block?: EssayGrade | null }) {
  if (!block) {
    return (
      <p className={classes(styles.box, 'muted')}>
        这篇作文还没有按写作标准评过分。两种情况都长这样：① 这份卷子是旧版本分析的（那时作文还没走评分标准）； ②
        这次评分服务没返回结果。点「重新分析」会再评一次 —— 不会重传照片，这一题的「对/错」也不受影响。
      </p>
    )
  }
  const { band, score, maxScore, words, minWords, blank, modelEssay } = block
  const hasMinimum = typeof minWords === 'number'
  return (
    <div className={styles.box}>
      <p className={styles.head}>
        <b>作文评分</b>
        <span>
          <b className={styles.score}>{score}</b>/{maxScore}
        </span>
        <Chip tone="on" title={entryOf(ESSAY_BAND_CRITERIA, band)}>
          {entryOf(ESSAY_BAND_LABELS, band) ?? band}
        </Chip>
        {!blank && (
          <span className={hasMinimum && words < minWords ? 'is-short' : undefined}>
            写了 {words} 词{hasMinimum && `（要求不少于 ${minWords} 词）`}
          </span>
        )}
        <span className="small">英语写作评分标准</span>
      </p>
      {block.maxScoreGuessed && (
        <p className="small">{`卷面没读到这道题的满分，按 ${maxScore} 分计（如与卷面不符，可在补充信息里写明题号与满分后重新分析）。`}</p>
      )}
      {blank ? (
        <p>
          这道作文<b>没写</b>（卷面空白）。按英语写作评分标准，未作答计 0 分、第一档；
          没有内容可评，所以下面不给「不足与建议」。
        </p>
      ) : (
        <EssayFindings block={block} />
      )}
      {modelEssay && (
        <Fold summary={blank ? '看这道题的范文（题目标准答案）' : '看范文'}>
          <p className="keep-lines">{modelEssay}</p>
        </Fold>
      )}
    </div>
  )
}

const POINT_MARKS = { full: <Ink tone="ok">✓</Ink>, partial: <Ink tone="warn">◐</Ink> }
const LEVELS = [1, 2, 3, 4, 5]

function EssayFindings({ block: { comment, points, dimensions, issues } }: { block: EssayGrade }) {
  return (
    <>
      {comment && <p>{comment}</p>}
      {points?.length ? (
        <div className={styles.part}>
          <h3>内容要点（题目要求 vs 你写的）</h3>
          {points.map(({ text, covered, evidence }) => (
            <p key={text} className={classes(styles.entry, `is-${covered}`)}>
              {entryOf(POINT_MARKS, covered) ?? <Ink tone="bad">✗</Ink>}
              <span>{text}</span>
              <Chip>{entryOf(ESSAY_POINT_COVERAGE_LABELS, covered) ?? covered}</Chip>
              {evidence && <span className="muted">“{evidence}”</span>}
            </p>
          ))}
        </div>
      ) : null}
      {dimensions?.length ? (
        <div className={styles.part}>
          <h3>四个维度（5 分制）</h3>
          {dimensions.map(({ key, label, level, comment: remark }) => (
            <p key={key} className={styles.entry}>
              <span className={styles.dimension}>{label}</span>
              <span className={styles.cells} role="img" aria-label={`${label} ${level} 分`}>
                {LEVELS.map((cell) => (
                  <i key={cell} data-on={cell <= level || undefined} />
                ))}
              </span>
              {remark && <span className="muted">{remark}</span>}
            </p>
          ))}
        </div>
      ) : null}
      {issues?.length ? (
        <div className={styles.part}>
          <h3>可以改的地方</h3>
          {issues.map(({ quote, problem, better }) => (
            <p key={quote + problem} className={styles.entry}>
              {quote && <code>{quote}</code>}
              <span>{problem}</span>
              {better && <Ink tone="ok">可以这样写：{better}</Ink>}
            </p>
          ))}
        </div>
      ) : null}
    </>
  )
}
