import { Chip } from '#kit/controls/Chip.tsx'
import { classes } from '#kit/controls/classes.ts'
import type { OcrReading } from '#service/api/ocrTestApi.ts'
import { kindLabel, READING_FILTERS, readingTable, truncationOf } from './findings.ts'
import { type Colour, joinedNumbers } from './labels.ts'
import { ColourTile, Nothing, Scroller, Section, type SectionProps, useRowFilter } from './pieces.tsx'
import styles from './result.module.css'

const EDGE_STATES: Record<string, string> = { clean: '完整', cut: '有内容被切' }

const TILES: [label: string, colour: Colour, counts: (reading: OcrReading) => boolean][] = [
  ['篇数', 'blue', () => true],
  ['完整', 'green', ({ complete, truncation }) => complete === true && truncation === 'none'],
  ['上文缺', 'red', READING_FILTERS.上文缺],
  ['下文缺', 'orange', READING_FILTERS.下文缺],
  ['判不了', 'grey', READING_FILTERS.判不了],
]

export function ReadingSection({ result, copy }: SectionProps) {
  const { pageEdge } = result
  const readings = result.readings ?? []
  const [shown, filterButtons] = useRowFilter(readings, READING_FILTERS)
  return (
    <Section
      copyText="复制结果表"
      onCopy={() => copy(readingTable(readings))}
      note="看三件事：文章与文后题配错没有 ／ 缺的是开头还是结尾 ／ 依据是不是图上真看得见"
    >
      {pageEdge && (pageEdge.top !== 'unknown' || pageEdge.bottom !== 'unknown') && (
        <div className="row small">
          <b>整页边缘</b>
          <EdgeChip name="上边缘" state={pageEdge.top} />
          <EdgeChip name="下边缘" state={pageEdge.bottom} />
          <span>边缘被切不等于文章被截断（可能是页脚被裁），只作参考</span>
        </div>
      )}
      <div className={styles.tiles}>
        {TILES.map(([label, colour, counts]) => (
          <ColourTile key={label} label={label} colour={colour} value={readings.filter(counts).length} />
        ))}
      </div>
      {filterButtons}
      {shown.length === 0 ? (
        <Nothing>没有解析出阅读理解</Nothing>
      ) : (
        <Scroller label="阅读理解" height={640} className={styles.list}>
          {shown.map((reading, at) => (
            <OcrReadingCard key={at} reading={reading} />
          ))}
        </Scroller>
      )}
    </Section>
  )
}

function EdgeChip({ name, state }: { name: string; state: string }) {
  return <Chip tone={state === 'cut' ? 'bad' : 'plain'}>{name + (EDGE_STATES[state] ?? '判不了')}</Chip>
}

export function OcrReadingCard({ reading }: { reading: OcrReading }) {
  const { index, title, chars, questionNos, questions, truncation, complete, headClip, tailClip, evidence } = reading
  const { label, tone, colour, hint } = truncationOf(reading)
  const text = reading.text?.trim()
  return (
    <article
      className={classes(styles.entry, styles.edged)}
      data-colour={colour}
      data-ocr-reading={index}
      data-ocr-truncation={truncation}
      data-ocr-complete={complete === undefined ? undefined : String(complete)}
      data-ocr-head-clip={headClip ? 1 : 0}
      data-ocr-tail-clip={tailClip ? 1 : 0}
    >
      <div className="row small">
        <Chip tone="on">P{index + 1}</Chip>
        <Chip>{kindLabel(reading)}</Chip>
        <Chip tone={tone} style={{ color: 'var(--ink)' }}>
          {label}
        </Chip>
        {reading.confidence === 'low' && <Chip tone="warn">低置信</Chip>}
        {complete === null && <Chip>未下结论</Chip>}
        <span>{chars} 字</span>
        <span>{`题 ${joinedNumbers(questionNos)}（${questions?.length ?? 0} 道）`}</span>
        {title && <b title={title}>{title.slice(0, 24)}</b>}
      </div>
      {truncation !== 'none' && <p className={styles.ink}>{hint}</p>}
      {evidence?.length > 0 && <p className={styles.evidence}>判定依据 {evidence.join('；')}</p>}
      {headClip && (
        <p className={styles.cut} data-colour="red">
          ↑ 上文在此处被截断（文章开头不在图内）
        </p>
      )}
      {text ? (
        <Scroller label={`P${index + 1}`} height={260} className={styles.textBox}>
          {text}
        </Scroller>
      ) : (
        <p className="muted">（这篇文章的正文不在图内）</p>
      )}
      {tailClip && (
        <p className={styles.cut} data-colour="orange">
          ↓ 下文在此处被截断（文章结尾不在图内）
        </p>
      )}
      {questions?.map((question, at) => (
        <ReadingQuestion key={at} question={question} />
      ))}
    </article>
  )
}

function ReadingQuestion({ question }: { question: OcrReading['questions'][number] }) {
  const { questionNo, questionType, stem, options, optionsComplete } = question
  return (
    <div>
      <p>
        <Chip>{questionNo}</Chip> {questionType && <span className="small">{questionType}</span>} {stem}
      </p>
      <p className={classes('muted', styles.asWritten, styles.indented)}>
        {options?.join('  ')}
        {optionsComplete === false && (
          <span className={styles.ink} data-colour="orange">
            （选项不全）
          </span>
        )}
      </p>
    </div>
  )
}
