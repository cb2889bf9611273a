/*
 * Shows a finished grade: the total with its band, the score per dimension, the reader's response,
 * the comment, strengths, weaknesses, suggestions and the text itself. `GradeReport` decides how
 * openly the marks appear, and `Marks` lays out the cards from one grade and article. Wording that
 * depends on the feedback scheme comes from `feedbackWording`, and the maxima of older grades
 * survive through `dimensionRows`. Apart from the folding of the full text, the report keeps no
 * state in React.
 */
import { useState } from 'react'
import { Bar } from '#kit/controls/Bar.tsx'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { Notice } from '#kit/controls/Notice.tsx'
import { AiGeneratedBadge } from '#kit/widgets/AiGeneratedBadge.tsx'
import type { WritingGrade, WritingParagraph } from '#service/api/writingApi.ts'
import { localTime } from '../cards.ts'
import { CURRENT_GRADING_SCHEME, GRADE_MAX_TOTAL, shownBand } from '../grades.ts'
import styles from './grade.module.css'
import { dimensionRows, feedbackWording } from './gradeView.ts'

type ReportProps = { grade: WritingGrade; article: WritingParagraph[] }

/**
 * With `readerFirst` set, the reader's words stand alone on top and the marks sit in a details
 * element that starts closed. The marks are rendered even while folded, so the same words occur a
 * second time inside, in the card for the reader's response.
 */
export function GradeReport(props: ReportProps) {
  const { reader, readerFirst } = props.grade
  if (!readerFirst) return <Marks {...props} />
  return (
    <>
      <Card>
        <p className={styles.prose}>{reader}</p>
      </Card>
      <details className={styles.later}>
        <summary>看这次的分数</summary>
        <div>
          <Marks {...props} />
        </div>
      </details>
    </>
  )
}

/**
 * A grade whose `gradingScheme` is missing gets the older wording below, like one of another
 * scheme. The lists may be missing too, hence the empty arrays passed to `EvidenceList`, which
 * reads `rows.length`.
 */
function Marks({ grade, article }: ReportProps) {
  const wording = feedbackWording(grade)
  return (
    <>
      <Hero grade={grade} article={article} />
      {grade.stale && (
        <Notice tone="warn">
          评分之后稿子又改过 —— 下面是<b>改动之前那一版</b>的分数与评语。想按现在的稿子算，点右上角「重新评价」。
        </Notice>
      )}
      <div>
        {grade.gradingScheme === CURRENT_GRADING_SCHEME ? (
          <p className="small">
            {
              '这是按 2019 年上海市初中语文课程终结性评价指南的作文评分标准（中心与材料 25 ＋ 语言 25 ＋ 思路与结构 10）给出的'
            }
            <b>参考估分</b>，不是官方阅卷结论。
          </p>
        ) : (
          <p className="small">
            这份是旧口径（内容 20 ＋ 语言 20 ＋ 结构 20）的<b>参考估分</b>，与现在的分数不可比，也不是官方阅卷结论。
          </p>
        )}
        <AiGeneratedBadge variant="note" />
      </div>
      <div className={styles.pair}>
        <Words
          title="读后感"
          text={grade.reader}
          note="不是评语 —— 是一个刚读完这篇的普通读者，读的时候心里发生的事。"
          empty="这一版评分没有留下读后感。点右上角「重新评价」可以让它按现在这篇重新读一遍、写一段读后感 （会用掉 1 次批改次数）。"
        />
        <Words
          title="评语"
          text={grade.comment}
          note="阅卷老师的话 —— 对整篇说的，不是逐句挑错。"
          empty="这一版评分没有留下评语。点右上角「重新评价」可以让它按现在这篇再写一段评语 （会用掉 1 次批改次数）。"
        />
      </div>
      <Card title="写得好的地方">
        <EvidenceList rows={grade.strengths ?? []} tone="good" />
      </Card>
      <Card {...wording.weaknesses}>
        <EvidenceList rows={grade.weaknesses ?? []} tone="bad" empty={wording.noWeaknesses} />
      </Card>
      <Card {...wording.suggestions}>
        {grade.suggestions?.length ? (
          <ol className={styles.suggestions}>
            {grade.suggestions.map((suggestion, at) => (
              <li key={at}>{suggestion}</li>
            ))}
          </ol>
        ) : (
          <p className="muted">这条评分没给改进意见。</p>
        )}
      </Card>
      <FullText article={article} />
    </>
  )
}

/**
 * The bars take a percentage of the grade's own maximum, so 15 of 20 fills 75 and 15 of 25 fills
 * 60.
 */
function Hero({ grade, article }: ReportProps) {
  // A count of 0 or none is replaced by the sum of the paragraphs' lengths, spaces and punctuation
  // included: texts of 3 and 4 characters give 7.
  const chars = grade.chars || article.reduce((sum, { text }) => sum + text.length, 0)
  return (
    <Card className={styles.hero}>
      <div className={styles.total}>
        <p>
          <b>{grade.total}</b> / {GRADE_MAX_TOTAL}
        </p>
        <Chip tone="on">{shownBand(grade)}</Chip>
      </div>
      <div className={styles.verdict}>
        {grade.summary && <p className={styles.prose}>{grade.summary}</p>}
        {dimensionRows(grade).map(({ name, score, max }) => (
          <div key={name} className={styles.dimension}>
            <span>{name}</span>
            <Bar label={name} value={Math.round((100 * score) / max)} />
            <b>
              {score}/{max}
            </b>
          </div>
        ))}
        <p className="small">
          全文 {chars} 字{grade.createdAt && ` · 评于 ${localTime(grade.createdAt)}`}
        </p>
      </div>
    </Card>
  )
}

function Words({ title, text, note, empty }: { title: string; text?: string; note: string; empty: string }) {
  // Text of spaces alone counts as absent: the card then shows `empty` in muted style and drops
  // the note, which would describe words that aren't there.
  const words = text?.trim()
  return (
    <Card title={title} note={words && note}>
      <p className={words ? styles.prose : 'muted'}>{words || empty}</p>
    </Card>
  )
}

const NO_EVIDENCE = { good: '这一版没挑出特别突出的地方。', bad: '没挑出明显硬伤 —— 这一项的问题都在上面的建议里。' }

interface EvidenceListProps {
  /**
   * Weaknesses have the same row shape, so the type of strengths serves for both.
   */
  rows: WritingGrade['strengths']
  tone: 'good' | 'bad'
  empty?: string
}

/**
 * The default for `empty` reads `tone`, which must therefore stand before it in the pattern. It
 * also applies when undefined is passed, as happens with the one-tier wording for weaknesses.
 */
export function EvidenceList({ rows, tone, empty = NO_EVIDENCE[tone] }: EvidenceListProps) {
  if (rows.length === 0) return <p className="muted">{empty}</p>
  return (
    <ul className={styles.evidence} data-tone={tone}>
      {rows.map(({ note, quote }, at) => (
        <li key={at}>
          <p>{note}</p>
          {quote && <blockquote>{quote}</blockquote>}
        </li>
      ))}
    </ul>
  )
}

function FullText({ article }: Pick<ReportProps, 'article'>) {
  // Starts folded, and the paragraphs are in the page only while it is open; the count on the
  // button tells how much is hidden.
  const [isOpen, setOpen] = useState(false)
  const toggle = (
    <Button small aria-expanded={isOpen} onClick={() => setOpen(!isOpen)}>
      {isOpen ? '收起全文' : `展开全文（${article.length} 段）`}
    </Button>
  )
  return (
    <Card title="评分时的原文" actions={toggle}>
      {isOpen &&
        article.map(({ id, text }, at) => (
          <div key={id}>
            <p className="small">第 {at + 1} 段</p>
            <p className={styles.prose}>{text.trim()}</p>
          </div>
        ))}
    </Card>
  )
}
