import { hasOptions } from '#domain/questionType.ts'
import { Chip } from '#kit/controls/Chip.tsx'
import { classes } from '#kit/controls/classes.ts'
import { formatOneDecimal } from '#kit/format.ts'
import { RichHtml } from '#kit/text/RichHtml.tsx'
import type { AttemptCurriculum, AttemptDetail } from '#service/api/attemptsApi.ts'
import { QuestionText } from '../../QuestionText.tsx'
import { TeachingImage } from '../../TeachingImage.tsx'
import { curriculumLabel, curriculumSource, curriculumText, questionTypeLabel, subjectOf } from '../attemptTexts.ts'
import { Block } from '../RecordRow.tsx'
import { chosenOptions, expectedAnswerOf, readableAnswer } from './chosenOptions.ts'
import styles from './detail.module.css'

export type QuestionSnapshot = NonNullable<AttemptDetail['question']>

export function QuestionAsServed({ attempt, question }: { attempt: AttemptDetail; question: QuestionSnapshot }) {
  const { type, content, difficulty = 0, figureImageId } = question
  const options = hasOptions(question) ? question.options : []
  const { right, mine } = chosenOptions(attempt)
  // A stem without markup has nothing but its line breaks to tell its paragraphs apart.
  const isPlain = !content?.includes('</')
  return (
    <Block
      title={questionTypeLabel(type)}
      aside={
        <>
          {difficulty > 0 && <span className="small">难度 {formatOneDecimal(difficulty)}</span>}
          <Chip tone="on">{subjectOf(question)}</Chip>
        </>
      }
    >
      {figureImageId && <TeachingImage imageId={figureImageId} label="题目图片" widthPercent={50} />}
      <QuestionText html={content} className={classes(styles.stem, isPlain && 'keep-lines')} />
      {options.length > 0 && (
        <ul className={styles.options}>
          {options.map((text, index) => {
            const letter = String.fromCharCode(65 + index)
            const mark = letter === right ? 'right' : letter === mine ? 'mine' : undefined
            return (
              <li key={letter} data-mark={mark}>
                <b>{letter}.</b>
                <QuestionText html={text} className={styles.option} />
                {mark && <small>{mark === 'right' ? '✓ 正确答案' : '✗ 你的选择'}</small>}
              </li>
            )
          })}
        </ul>
      )}
    </Block>
  )
}

export function CurriculumBlock({ curriculum }: { curriculum: AttemptCurriculum }) {
  const [direction, element] = [curriculum.direction, curriculum.element].map(curriculumText)
  const source = curriculumSource(curriculum)
  return (
    <Block title="课标归属">
      <p className={styles.facts}>
        <span>
          课标条目 <b>{curriculumLabel(curriculum)}</b>
        </span>
        {direction && <span>考查分支 {direction}</span>}
        {element && <span>考查要素 {element}</span>}
        {source && <span>出处:{source}</span>}
      </p>
      {curriculum.modeId && (
        <p className={classes('small', styles.modeId)} title="考查方式 id(排查用)">
          考查方式 {curriculum.modeId}
        </p>
      )}
    </Block>
  )
}

export function Answers({ attempt }: { attempt: AttemptDetail }) {
  const { answer, reasoning, verification, question, aiAnalysis } = attempt
  const expected = !(question && hasOptions(question)) && expectedAnswerOf(attempt)
  const how = aiAnalysis?.verificationEval?.how
  return (
    <>
      <Block title="学生答案">
        <p className={styles.written}>{readableAnswer(attempt, answer) || '(未填写)'}</p>
        {expected && (
          <p className={styles.expected}>
            正确答案: <b>{expected}</b>
          </p>
        )}
      </Block>
      <Block title={`答题思路 (${reasoning.length} 字)`}>
        <p className={styles.written}>{reasoning.trim() || '(未填写)'}</p>
      </Block>
      {(verification.trim() || how) && (
        <Block title={`验算思路 (${verification.length} 字)`}>
          <p className={styles.written}>{verification.trim() || '(未填写验算)'}</p>
          {how && <p className="muted">应当这样验算：{how}</p>}
        </Block>
      )}
    </>
  )
}

export function StandardAnalysis({ question: { analysis, copyright } }: { question: QuestionSnapshot }) {
  if (!analysis) return null
  return (
    <Block title={copyright?.analysisTruncated ? '题目解析(受限内容节选)' : '题目解析'}>
      <RichHtml html={analysis} noSelect={copyright?.copyProtected} />
      {copyright?.analysisTruncated && <p className="small">该题来源为受限分级内容,暂不支持展开完整解析。</p>}
    </Block>
  )
}
