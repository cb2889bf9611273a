import { Bar } from '#kit/controls/Bar.tsx'
import { Button } from '#kit/controls/Button.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { classes } from '#kit/controls/classes.ts'
import { Dialog } from '#kit/dialogs/Dialog.tsx'
import { formatPercent } from '#kit/format.ts'
import { withNoCopy } from '#kit/text/noCopy.tsx'
import type { ReadingPassage, ReadingProgress } from '#service/api/readingApi.ts'
import styles from './library.module.css'
import { gradeRangeText, lengthText, passageStatus, READING_REWARD_TEXT, sliceRangeText } from './library.ts'
import type { PassageActions } from './usePassageActions.ts'

interface PassageProps {
  passage: ReadingPassage
  progress?: ReadingProgress
  actions: PassageActions
}

function Title({ passage: { title, author } }: { passage: ReadingPassage }) {
  return (
    <h2>
      {title} {author && <span className={styles.author}>／ {author}</span>}
    </h2>
  )
}

export function ContinueCard({ passage, progress, actions }: Required<PassageProps>) {
  const { resumeFrom, sliceFrom, sliceTo, sliceAnswered, answered, total } = progress
  const slice = sliceRangeText(sliceFrom, sliceTo)
  const share = total > 0 ? answered / total : 0
  const isEntering = actions.isEntering(passage.id)
  return (
    <section className={classes('card', styles.passage, styles.resume)}>
      <div className={styles.about}>
        <div className="row">
          <Chip tone="on">继续上次</Chip>
          <Title passage={passage} />
        </div>
        <p className="muted">
          本次接着第 {resumeFrom} 句继续{slice && ` · 本分片 ${slice} 句，已答 ${sliceAnswered ?? 0} 句`}
        </p>
        <div className="row">
          <Bar label="全篇进度" value={share} max={1} className={styles.longBar} />
          <b>{formatPercent(share)}</b>
          <span className="small">
            全篇 {total} 句 · 已读 {answered} 句
          </span>
        </div>
      </div>
      <Button tone="primary" busy={isEntering} onClick={() => actions.enter(passage.id)}>
        {isEntering ? '进入中…' : '继续训练'}
      </Button>
    </section>
  )
}

export function PassageCard({ passage, progress, actions }: PassageProps) {
  const { id, genre } = passage
  const status = passageStatus(progress)
  const isEntering = actions.isEntering(id)
  const isPinning = actions.isPinning(id)
  const isPinned = actions.pinned.has(id)
  return (
    <li className={classes('card', styles.passage)}>
      <div className={styles.about}>
        <Title passage={passage} />
        <p className="row small">
          {genre && <Chip>{genre}</Chip>}
          <span>{lengthText(passage)}</span>
          <span>{gradeRangeText(passage.gradeRange)}</span>
        </p>
      </div>
      <div className="row">
        {status === 'doing' && progress && (
          <span className="row small">
            <Bar label="全篇进度" value={progress.answered} max={progress.total} className={styles.shortBar} />
            已答 {progress.answered}/{progress.total}
          </span>
        )}
        {status === 'done' && <Chip tone="ok">已完成</Chip>}
        <div className="row">
          <Button tone="quiet" disabled={actions.isPreviewLoading} onClick={() => actions.openPreview(id)}>
            预览全文
          </Button>
          <Button tone="quiet" disabled={isPinned || isPinning} onClick={() => actions.pin(id)}>
            {isPinned ? '已排入计划' : isPinning ? '排入中…' : '排入计划'}
          </Button>
          {status === 'done' ? (
            <Button disabled className={styles.enter} title="逐句精读每篇只做一遍；想重读原文请点「预览全文」">
              已读完
            </Button>
          ) : (
            <Button tone="soft" className={styles.enter} busy={isEntering} onClick={() => actions.enter(id)}>
              {isEntering ? '进入中…' : status === 'doing' ? '继续训练' : '开始训练'}
            </Button>
          )}
        </div>
      </div>
    </li>
  )
}

function previewNotes(count: number, progress: ReadingProgress | undefined): [string, string] {
  if (progress?.finished) return [`全篇 ${count} 句 · 已读完`, '逐句精读每篇只做一遍，这里只回看原文']
  if (!progress?.resumeFrom) return [`全篇 ${count} 句`, '按句推进，随时可退出，下次接着做']
  const slice = sliceRangeText(progress.sliceFrom, progress.sliceTo)
  return [`将从第 ${progress.resumeFrom} 句继续`, `${slice && `本分片 ${slice} 句 · `}全篇 ${count} 句，无需从头做`]
}

export function PreviewDialog({ passage, progress, actions }: PassageProps & { passage: { paragraphs: string[] } }) {
  const { id, title, author, genre } = passage
  const [lead, hint] = previewNotes(passage.sentenceCount, progress)
  const enter = () => {
    actions.closePreview()
    actions.enter(id)
  }
  const footer = (
    <>
      <div className={styles.previewNotes}>
        <p className="small">🫘 {READING_REWARD_TEXT}</p>
        <p>
          <b>{lead}</b> <span className="small">{hint}</span>
        </p>
      </div>
      <div className="row">
        <Button onClick={actions.closePreview}>关闭</Button>
        {!progress?.finished && (
          <Button tone="primary" disabled={actions.isEntering(id)} onClick={enter}>
            {progress?.resumeFrom ? '继续训练' : '开始训练'}
          </Button>
        )}
      </div>
    </>
  )
  return (
    <Dialog
      open
      title={title}
      note={[author, genre, lengthText(passage), gradeRangeText(passage.gradeRange)].filter(Boolean).join(' · ')}
      width={720}
      escapes={false}
      className={withNoCopy()}
      footer={footer}
      onClose={actions.closePreview}
    >
      {(passage.paragraphs ?? []).map((paragraph, at) => (
        <p key={at} className={styles.paragraph}>
          {paragraph}
        </p>
      ))}
    </Dialog>
  )
}
