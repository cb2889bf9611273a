import { Chip } from '#kit/controls/Chip.tsx'
import { classes } from '#kit/controls/classes.ts'
import type { OcrPassage, OcrQuestion } from '#service/api/ocrTestApi.ts'
import { joinedNumbers } from './labels.ts'
import { Nothing, Scroller, Section, type SectionProps } from './pieces.tsx'
import styles from './result.module.css'

const PASSAGE_SHOWN = 600

export function QuestionsSection({ result: { questions, passages, raw }, copy }: SectionProps) {
  return (
    <Section copyText="复制原始输出" onCopy={() => copy(raw ?? '')}>
      {questions?.length ? (
        <Scroller label="题目" height={560} className={styles.list}>
          {questions.map((question, at) => (
            <QuestionEntry key={at} question={question} />
          ))}
        </Scroller>
      ) : (
        <Nothing>没有解析出题目</Nothing>
      )}
      {!!passages?.length && (
        <details className={styles.fold}>
          <summary>共用文章 {passages.length} 篇（点开看是否完整、页码是否反序）</summary>
          <div className={styles.list}>
            {passages.map((passage, at) => (
              <PassageEntry key={at} passage={passage} at={at} />
            ))}
          </div>
        </details>
      )}
    </Section>
  )
}

function QuestionEntry({ question }: { question: OcrQuestion }) {
  const { questionNo, questionType, maxScore, passageIndex, stem, subQuestions, options } = question
  return (
    <div className={styles.entry}>
      <div className="row">
        <Chip tone="on">{questionNo}</Chip>
        {questionType && <Chip>{questionType}</Chip>}
        {maxScore != null && <Chip>{maxScore} 分</Chip>}
        {passageIndex != null && passageIndex >= 0 && <Chip>文章 {passageIndex}</Chip>}
      </div>
      {stem && <p className="keep-lines">{stem}</p>}
      {subQuestions?.map((sub, at) => (
        <p key={at} className={classes('keep-lines', styles.indented)}>
          {sub.no} {sub.stem}
          {sub.maxScore != null && `（${sub.maxScore} 分）`}
        </p>
      ))}
      {options?.map((option, at) => (
        <p key={at} className="muted">
          {option}
        </p>
      ))}
    </div>
  )
}

function PassageEntry({ passage, at }: { passage: OcrPassage; at: number }) {
  const { text, questionNos, pageIndex, endPageIndex } = passage
  return (
    <div className={styles.entry}>
      <div className="row small">
        <Chip tone="on">P{at}</Chip>
        <span>{text.length} 字</span>
        <span>题号 {joinedNumbers(questionNos)}</span>
        <span>{`页 ${pageIndex ?? '—'} → ${endPageIndex ?? '—'}`}</span>
      </div>
      <p className="keep-lines">{text.length > PASSAGE_SHOWN ? `${text.slice(0, PASSAGE_SHOWN)}…` : text}</p>
    </div>
  )
}
