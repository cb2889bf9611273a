import { Fragment } from 'react'
import { subjectOrPending } from '#domain/examPapers.ts'
import { entryOf } from '#domain/lookup.ts'
import { Button } from '#kit/controls/Button.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { classes } from '#kit/controls/classes.ts'
import type { ExamPaper } from '#service/api/examPapersApi.ts'
import { monthDayLabel } from '../paperDates.ts'
import { PAPER_KIND_TEXTS, paperKindOf, paperStatusLabel } from '../paperKinds.ts'
import styles from './PaperDetail.module.css'

const TITLE_HINTS = {
  ai: '标题由系统根据卷面信息与补充信息自动命名',
  fallback: '还没能自动命名（识别完成后会再试一次）',
}

const SUBJECT_HINTS = {
  auto: '学科由系统从卷面/题干识别，可在这份手写题的「编辑」里改（改完要重新分析）',
  pending: '还没识别出学科 —— 在「编辑」里选好后再重新分析',
}

function scoreText({ myScore, fullScore }: ExamPaper): string {
  if (typeof myScore !== 'number') return fullScore ? `满分 ${fullScore}` : ''
  return fullScore ? `${myScore} / ${fullScore} 分` : `${myScore} 分`
}

const contactHint = (contact: NonNullable<ExamPaper['vocabContact']>) =>
  `卷面上写出来的英语单词已计入「累计接触」：本次抽到 ${contact.wordCount} 个词，其中 ${contact.linkedCount} 个在词库里、${contact.newCount} 个是这卷第一次见` +
  (contact.skippedCount > 0 ? `，${contact.skippedCount} 个词库未收录（专名/生造词）不计入` : '') +
  (contact.capped ? '；已达单卷上限，只记了前一批' : '') +
  '。只记接触，不改掌握分 —— 要证明「会」，还得做题与复习。'

export function BackButton({ isHomework, onBack }: { isHomework?: boolean; onBack: () => void }) {
  return (
    <Button
      tone="quiet"
      small
      className={styles.back}
      title={isHomework ? '回到作业列表' : '回到试卷列表'}
      onClick={() => onBack()}
    >
      ← 返回
    </Button>
  )
}

interface PaperHeadProps {
  paper: ExamPaper
  busy: boolean
  showsImages: boolean
  onBack: () => void
  onRedo: () => void
  onToggleImages: () => void
  onEdit: () => void
}

export function PaperHead({ paper, busy, showsImages, onBack, onRedo, onToggleImages, onEdit }: PaperHeadProps) {
  const { subject, subjectSource, status, vocabContact } = paper
  const kind = paperKindOf(paper)
  const isHomework = kind === 'homework'
  const hasSubject = Boolean(subject?.trim())
  const facts = [monthDayLabel(paper.examDate || paper.createdAt), scoreText(paper)].filter(Boolean)
  const offersRedo = status === 'done' && !paper.analysisStale && !paper.failedPages?.length
  const redoHint = isHomework
    ? '判卷或识别规则更新过？会把全部照片重新识别一遍（会再花一次识别费），再重新解题、重新判分；人工改判会保留'
    : '识别规则更新过？会把全部照片重新识别一遍（会再花一次识别费），再重新判分；人工改判会保留'

  return (
    <header className={styles.head}>
      <div className={styles.about}>
        <BackButton isHomework={isHomework} onBack={onBack} />
        <h1 title={entryOf(TITLE_HINTS, paper.titleSource) ?? '你自己填的标题'}>{paper.title}</h1>
        <p className={classes('row muted', styles.meta)}>
          <Chip
            tone={hasSubject ? 'on' : 'warn'}
            className={hasSubject ? undefined : 'is-pending'}
            title={entryOf(SUBJECT_HINTS, subjectSource) ?? '你指定的学科'}
          >
            {subjectOrPending(subject)}
            {subjectSource === 'auto' && ' · 自动识别'}
          </Chip>
          <span>{paperStatusLabel(status, kind)}</span>
          {facts.map((fact) => (
            <Fragment key={fact}>
              <span aria-hidden>·</span>
              <span>{fact}</span>
            </Fragment>
          ))}
          {vocabContact && vocabContact.linkedCount > 0 && (
            <Chip tone="violet" title={contactHint(vocabContact)}>{`单词接触 ${vocabContact.linkedCount} 词`}</Chip>
          )}
        </p>
      </div>
      <div className="row">
        {offersRedo && (
          <Button tone="quiet" title={redoHint} disabled={busy} onClick={onRedo}>
            {busy ? PAPER_KIND_TEXTS[kind].submitting : '重新做所有处理'}
          </Button>
        )}
        <Button onClick={onToggleImages}>{showsImages ? '收起原图' : '看原图'}</Button>
        <Button onClick={onEdit}>{isHomework ? '编辑作业' : '编辑手写题'}</Button>
      </div>
    </header>
  )
}
