/*
 * Draws one paper as a list row: cover, name, status chips, remarks, practice chips, a hint,
 * figures and the buttons that act on it. The practice figures are worked out once per render by
 * loopProgressOf and handed to the open button, LoopChips and RowFigures, so that the three can't
 * disagree. The row's own state is just whether its name is being edited. Everything else comes in
 * as props, and each change goes back up through a callback.
 */
import { FileText, Hourglass, Pencil, Trash2 } from 'lucide'
import { type CSSProperties, useRef, useState } from 'react'
import { type ExamPaperKind, examPaperChangeNote, subjectOrPending } from '#domain/examPapers.ts'
import { entryOf } from '#domain/lookup.ts'
import { Button } from '#kit/controls/Button.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { classes } from '#kit/controls/classes.ts'
import { Icon } from '#kit/controls/Icon.tsx'
import { subjectToneVar } from '#plans/subjectTone.ts'
import type { ExamPaper } from '#service/api/examPapersApi.ts'
import { AutoKindBadge } from '../detail/AutoKindBadge.tsx'
import { ScenarioFlagRow } from '../PaperPieces.tsx'
import { paperDayKey } from '../paperDates.ts'
import { isPaperRunning, paperKindOf, paperStatusLabel } from '../paperKinds.ts'
import { CAUSE_FAMILY_LABELS } from '../resultLabels.ts'
import styles from './PaperListItem.module.css'
import {
  type LoopProgress,
  loopProgressOf,
  openButtonOf,
  scoreTextOf,
  shownNameOf,
  statusToneOf,
} from './paperFigures.ts'
import { RenameForm } from './RenameForm.tsx'
import { RowFigures } from './RowFigures.tsx'

interface PaperListItemProps {
  paper: ExamPaper
  role: 'student' | 'parent'
  onOpen: () => void
  /**
   * The promise lets RenameForm stay busy until the new name has been dealt with.
   */
  onRename: (title: string) => Promise<unknown>
  onDelete: () => void
  onChangeKind: (kind: ExamPaperKind) => void
}

/**
 * Keyed by what statusToneOf returns, so a tone added there needs an entry here too. The raw tone
 * also goes into the `is-…` class names, which is why the two vocabularies are kept apart.
 */
const CHIP_TONES = { ok: 'ok', warn: 'warn', run: 'on', bad: 'bad', idle: 'plain' } as const

export function PaperListItem({ paper, role, onOpen, onRename, onDelete, onChangeKind }: PaperListItemProps) {
  // The empty default is for RenameForm, whose field needs a string even when the paper has no
  // title.
  const { title = '', subject, status } = paper
  const [renaming, setRenaming] = useState(false)
  // The pencil button stays mounted while the form is open, so this ref is still set when the form
  // closes.
  const renameButton = useRef<HTMLButtonElement>(null)
  const tone = statusToneOf(status)
  const progress = loopProgressOf(paper)
  // The label follows the status first and the pending count second. With 4 items left on a
  // finished paper it reads 继续练（4）, and the same count turns the button soft further down.
  const opening = openButtonOf(status, progress)
  const score = scoreTextOf(paper)
  // Handed to the form as its one way out, for saving as well as cancelling. Closing removes the
  // focused input from the page, so focus goes back to the pencil button; otherwise a keyboard
  // user would lose their place in the list.
  const endRenaming = () => {
    setRenaming(false)
    renameButton.current?.focus()
  }

  // The cast is needed because CSSProperties doesn't know custom properties such as --tone. A
  // paper without a subject gets no style at all, which leaves the colour to the style sheet. The
  // form takes the place of the heading alone, so the chips beside it stay visible during a
  // rename.
  return (
    <li className={classes('card exam-item', `is-${tone}`, styles.item)}>
      <div
        className={styles.cover}
        style={subject ? ({ '--tone': subjectToneVar(subject) } as CSSProperties) : undefined}
      >
        <Icon of={FileText} size={24} />
      </div>
      <div className={styles.about}>
        <div className={styles.titleRow}>
          {renaming ? (
            <RenameForm title={title} onRename={onRename} onClose={endRenaming} />
          ) : (
            <h2 title={title}>{shownNameOf(paper)}</h2>
          )}
          <Chip className={classes(!subject && 'is-pending')}>
            {subjectOrPending(subject)}
            {paper.subjectSource === 'auto' && ' · 自动识别'}
          </Chip>
          <Button
            ref={renameButton}
            tone="quiet"
            small
            icon={Pencil}
            className="btn-icon"
            title="改个名字"
            aria-label="修改手写题名称"
            onClick={() => setRenaming(true)}
          />
          <Chip tone={CHIP_TONES[tone]} className={`is-${tone}`}>
            {paperStatusLabel(status, paperKindOf(paper))}
          </Chip>
          <AutoKindBadge paper={paper} onPick={onChangeKind} />
          {paper.analysisStale && (
            <Chip tone="warn" title={examPaperChangeNote(paper.staleReasons ?? [])}>
              待重新分析
            </Chip>
          )}
        </div>
        <p className="small">
          {`${paperDayKey(paper.createdAt)} 上传 · ${paper.pageCount ?? 0} 页`}
          {score && (
            <>
              {' · 得分 '}
              <b>{score}</b>
            </>
          )}
        </p>
        <Remarks paper={paper} role={role} onOpen={onOpen} />
        <LoopChips {...progress} />
        <Hint paper={paper} />
      </div>
      <RowFigures paper={paper} progress={progress} />
      <div className={styles.actions}>
        <Button tone={progress.pending > 0 ? 'soft' : 'plain'} title={opening.title} onClick={onOpen}>
          {opening.label}
        </Button>
        <Button
          tone="quiet"
          icon={Trash2}
          className="btn-icon"
          title="删除这份手写题"
          aria-label="删除这份手写题"
          onClick={onDelete}
        />
      </div>
    </li>
  )
}

/** What asks for somebody's attention. */
function Remarks({ paper, role, onOpen }: Pick<PaperListItemProps, 'paper' | 'role' | 'onOpen'>) {
  // A missing count is treated as 0, and each remark below is left out at 0.
  const appeals = paper.pendingAppeals ?? 0
  const unknown = paper.summary?.unknown ?? 0
  const subjects = paper.summary?.subjectCount ?? 0
  // Both roles see the same number but have different things to do: a parent decides on each
  // question, a student can look or withdraw. The visible text starts with the measure word 道
  // because the bold number is printed right before it.
  const [waiting, waitingTitle] =
    role === 'parent'
      ? ['道题等家长确认', `这份材料里有 ${appeals} 道题孩子认为做对了，等你确认；点进去逐题同意或不同意`]
      : ['道题在等家长确认', `这份材料里有 ${appeals} 道题你标了「这题做对了」，还在等家长确认；点进去可以看状态或撤回`]
  // The two call buttons do the same as the row's open button, since appeals and mixed subjects
  // are both settled inside the paper. The subject remark starts at 2: a paper with one subject,
  // or with no count, has nothing to separate.
  return (
    <>
      {appeals > 0 && (
        <button type="button" className={styles.call} title={waitingTitle} onClick={onOpen}>
          <b>{appeals}</b> {waiting} <span className={styles.go}>去处理 ›</span>
        </button>
      )}
      <ScenarioFlagRow flags={paper.scenarioFlags} />
      {unknown > 0 && (
        <p className="small">
          <b>{`${unknown} 题没判出来`}</b>
          ：题干或手写作答没被完整读到，按「不猜」留在待复核，不算进正确率；点进详情可逐题核对。
        </p>
      )}
      {subjects >= 2 && (
        <button
          type="button"
          className={styles.call}
          title={`这次上传的 ${paper.pageCount ?? 0} 页里混了 ${subjects} 个学科，点进去可以把传错的删掉、或按学科拆成新的手写题`}
          onClick={onOpen}
        >
          <b>多学科</b> {`这次上传里有 ${subjects} 个学科`} <span className={styles.go}>去分开 ›</span>
        </button>
      )}
    </>
  )
}

/**
 * Takes the loops that are null when empty, not the `known` ones, so a chip can't read 0/0.
 */
function LoopChips({ wrong, knowledge }: LoopProgress) {
  // Without this a paper with neither loop would leave an empty row div in the layout.
  if (!wrong && !knowledge) return null
  // The tone goes by the pending count and not by the percentage, which is rounded: 299 of 300
  // shows as 100% although one question is left, and the chip must not look finished then.
  return (
    <div className="row">
      {wrong && (
        <Chip
          tone={wrong.pending === 0 ? 'ok' : 'on'}
          className={classes(wrong.pending === 0 && 'is-clear')}
          title={`错题练习完成度：本卷错题 ${wrong.total} 道，已练到满分 ${wrong.done} 道，还有 ${wrong.pending} 道`}
        >
          <span>
            错题练习 <b>{wrong.percent}</b>% · 练完 <b>{wrong.done}</b>/{wrong.total} 道
          </span>
        </Chip>
      )}
      {knowledge && (
        <Chip
          tone={knowledge.pending === 0 ? 'ok' : 'violet'}
          title={`掌握完成度：本卷暴露 ${knowledge.total} 个没掌握的学习项，已通过升级考 ${knowledge.done} 个，还有 ${knowledge.pending} 个`}
        >
          <span>
            掌握 <b>{knowledge.percent}</b>% · 通过 <b>{knowledge.done}</b>/{knowledge.total} 个
          </span>
        </Chip>
      )}
    </div>
  )
}

function Hint({ paper }: { paper: ExamPaper }) {
  // Comes before the causes, so a paper that is analysed again shows the waiting text and not the
  // causes its summary may still hold.
  if (isPaperRunning(paper.status)) {
    return (
      <p className="small">
        <Icon of={Hourglass} size={13} />{' '}
        {paperKindOf(paper) === 'homework'
          ? '正在判卷，可以先去做别的（通常 1–3 分钟）'
          : '正在分析，可以先去做别的（通常 1–3 分钟）'}
      </p>
    )
  }
  // A family that has no label is shown under its raw key, so a new one still appears in the list
  // with its count.
  const causes = (paper.summary?.topFamilies ?? []).map(
    ({ family, count }) => `${entryOf(CAUSE_FAMILY_LABELS, family) ?? family} ${count} 题`,
  )
  // With no causes this yields false, which React renders as nothing.
  return causes.length > 0 && <p className="small">主要错因：{causes.join('、')}</p>
}
