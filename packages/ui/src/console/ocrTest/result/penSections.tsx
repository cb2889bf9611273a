import { Chip } from '#kit/controls/Chip.tsx'
import { classes } from '#kit/controls/classes.ts'
import { formatPercent } from '#kit/format.ts'
import type { OcrGradeMark, OcrHandwrite } from '#service/api/ocrTestApi.ts'
import {
  GRADE_FILTERS,
  gradeTable,
  HANDWRITE_FILTERS,
  handwriteTable,
  hasRedPen,
  legibilityOf,
  outcomeOf,
  scoreText,
} from './findings.ts'
import { ColourTile, Nothing, Scroller, Section, type SectionProps, useRowFilter } from './pieces.tsx'
import styles from './result.module.css'

const GOOD_COVERAGE = 0.6

export function GradeSection({ result: { gradeMarks, counts }, copy }: SectionProps) {
  const marks = gradeMarks ?? []
  const [shown, filterButtons] = useRowFilter(marks, GRADE_FILTERS)
  const marked = marks.filter(hasRedPen).length
  const coverage = marked / marks.length
  return (
    <Section
      copyText="复制判题表"
      onCopy={() => copy(gradeTable(marks))}
      note="逐题核对两件事：红叉的题有没有被判成「判对」；题号能不能和卷面逐题对上"
    >
      {marks.length > 0 && (
        <div className={styles.tiles}>
          <ColourTile label="判对" value={counts?.correct ?? 0} colour="green" />
          <ColourTile label="判错" value={counts?.wrong ?? 0} colour="red" />
          <ColourTile label="半对" value={counts?.partial ?? 0} colour="orange" />
          <ColourTile label="无判改" value={marks.length - marked} colour="grey" />
          <ColourTile
            label="判改覆盖"
            value={formatPercent(coverage)}
            colour={coverage >= GOOD_COVERAGE ? 'green' : 'grey'}
          />
        </div>
      )}
      {filterButtons}
      {shown.length === 0 ? (
        <Nothing>没有解析出判题结果</Nothing>
      ) : (
        <Scroller label="红笔判题" height={520} className={styles.framed}>
          <table className="table">
            <thead>
              <tr>
                {['题号', '卷面红笔', '判定', '得分', '批语'].map((title) => (
                  <th key={title}>{title}</th>
                ))}
              </tr>
            </thead>
            <tbody>
              {shown.map((mark, at) => (
                <GradeRow key={at} mark={mark} />
              ))}
            </tbody>
          </table>
        </Scroller>
      )}
    </Section>
  )
}

function GradeRow({ mark }: { mark: OcrGradeMark }) {
  const { label, tone, colour } = outcomeOf(mark)
  return (
    <tr
      className={classes(styles.gradeRow, !hasRedPen(mark) && 'dimmed')}
      data-colour={colour}
      data-ocr-grade={mark.questionNo}
      data-ocr-outcome={mark.outcome}
      data-ocr-mark={mark.mark}
    >
      <td>
        <b className="mono">{mark.questionNo}</b>
      </td>
      <td>{mark.markRaw || '—'}</td>
      <td>
        <Chip tone={tone}>{label}</Chip>
      </td>
      <td>{scoreText(mark) || '—'}</td>
      <td>{mark.note || '—'}</td>
    </tr>
  )
}

export function HandwriteSection({ result, copy }: SectionProps) {
  const answers = result.handwrites ?? []
  const [shown, filterButtons] = useRowFilter(answers, HANDWRITE_FILTERS)
  return (
    <Section
      copyText="复制作答表"
      onCopy={() => copy(handwriteTable(answers))}
      note="「未作答」是卷面确实空白；「字迹难辨」是写了但没认全 —— 两者不要混读"
    >
      {filterButtons}
      {shown.length === 0 ? (
        <Nothing>没有解析出作答</Nothing>
      ) : (
        <Scroller label="黑笔作答" height={560} className={styles.list}>
          {shown.map((written, at) => (
            <HandwriteEntry key={at} written={written} />
          ))}
        </Scroller>
      )}
    </Section>
  )
}

function HandwriteEntry({ written }: { written: OcrHandwrite }) {
  const { questionNo, answer, blank, legibility } = written
  const { label, tone, colour } = legibilityOf(written)
  return (
    <div
      className={classes(styles.entry, styles.edged)}
      data-colour={blank ? 'grey' : colour}
      data-ocr-hw={questionNo}
      data-ocr-blank={blank ? 1 : 0}
      data-ocr-legibility={legibility}
    >
      <div className="row">
        <Chip tone="on">{questionNo}</Chip>
        {blank ? <Chip>未作答</Chip> : <Chip tone={tone}>{label}</Chip>}
      </div>
      {blank ? <p className="muted">（卷面空白）</p> : <p className={styles.asWritten}>{answer}</p>}
    </div>
  )
}
