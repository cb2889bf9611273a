import { type MouseEvent, useState } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { classes } from '#kit/controls/classes.ts'
import { Checkbox } from '#kit/controls/Field.tsx'
import { firstClick } from '#kit/controls/firstClick.ts'
import { ActionNotice, useAction } from '#kit/data/useAction.tsx'
import { type HomeworkPhotoBlock, type HomeworkPhotoItem, homeworkPhotosApi } from '#service/api/homeworkPhotosApi.ts'
import { type BlockPatch, blocksToSave, listItemIssues } from '../proofreading.ts'
import type { Direction } from '../task/useItemActions.ts'
import {
  HW_BLOCK_TYPE_LABELS,
  isAutoConfirmed,
  isGatedBlockType,
  itemLabel,
  itemSnippet,
  pageLabel,
} from '../vocabulary.ts'
import { BlockRow } from './BlockRow.tsx'
import styles from './Item.module.css'
import { Findings, StateBadges, VerdictSection } from './ItemFindings.tsx'

export interface PhotoItemPanelProps {
  studentId: string
  /** A parent, on a task that a parent created. */
  canSkip: boolean
  item: HomeworkPhotoItem
  /** The item's blocks as the user has changed them. */
  drafts: readonly HomeworkPhotoBlock[]
  onPatch: (blockId: string, patch: BlockPatch) => void
  active: boolean
  onFocus: () => void
  /** The page runs an action. */
  busy: string | boolean | null
  /** Loads the task again; false says that this failed. */
  onRefresh: () => Promise<unknown>
  /** The stored blocks now hold what was typed. */
  onSaved?: () => void
  moving: Direction | null
  justMoved: boolean
  onMove: () => void
  onDiscard: () => void
  discarding: boolean
  itemRef: (card: HTMLElement | null) => void
}

/** A wrong or undecided item: one line, which unfolds to proofread and judge it. */
export function PhotoItemPanel(props: PhotoItemPanelProps) {
  const { studentId, item, drafts, canSkip, active, moving, justMoved, discarding } = props
  const { onPatch, onFocus, onRefresh, onSaved, onMove, onDiscard, itemRef } = props
  const { taskId, pageIndex, index, verdict } = item
  const action = useAction()
  const [isUnfolded, setUnfolded] = useState(false)
  const [isUnlocked, setUnlocked] = useState(false)
  const [showsAll, setShowsAll] = useState(false)
  const [skips, setSkips] = useState(false)

  const isAuto = isAutoConfirmed(item.textConfirmedBy)
  const isConfirmed = isAuto || item.textConfirmedBy === 'user'
  const isLocked = isAuto && !isUnlocked
  const maySkip = canSkip && !isConfirmed
  const disabled = Boolean(props.busy) || action.busy()
  const issues = listItemIssues(item.blocks)
  const others = drafts.filter(({ type }) => !isGatedBlockType(type))
  const otherTypes = [...new Set(others.map(({ type }) => HW_BLOCK_TYPE_LABELS[type]))].join(' / ')
  const stillToRead = issues.length > 0 ? `仍需人看：${issues.map(({ text }) => text).join('；')}` : ''

  const toggle = () => {
    if (!isUnfolded) onFocus()
    setUnfolded(!isUnfolded)
  }
  const unfoldByLine = ({ target }: MouseEvent) => {
    if (!isUnfolded && !(target as Element).closest('button, a, select, input, textarea, label')) toggle()
  }

  /** Until the stored text has arrived, the typed one stays on the screen. */
  const refresh = async () => {
    if ((await onRefresh()) !== false) onSaved?.()
  }
  const sendBlocks = () => {
    const body = { blocks: blocksToSave(drafts), ...(maySkip && skips && { skipGate2: true as const }) }
    return homeworkPhotosApi.saveBlocks(studentId, taskId, pageIndex, index, body)
  }
  const saveItemProofread = () => {
    const save = async () => {
      const answer = await sendBlocks()
      await refresh()
      return answer.textConfirmedBy === 'user' ? '已确认识别文本,可以判定了' : '已跳过校对(结果可能不准)'
    }
    action.run(save, { id: 'save', fallback: '保存失败', done: (message) => message, onLost: onRefresh })
  }
  const judge = (rejudge: boolean) => {
    const ask = async () => {
      // The verdict is to be on what the boxes show.
      if (JSON.stringify(blocksToSave(drafts)) !== JSON.stringify(blocksToSave(item.blocks))) await sendBlocks()
      const { frozen } = await homeworkPhotosApi.judge(studentId, taskId, pageIndex, index, rejudge)
      await refresh()
      return frozen ? '本题已有判定结果(不重复计算)' : '判定完成,已存入错题本'
    }
    // After a failure too: the verdict may be there all the same.
    action.run(ask, { id: 'judge', fallback: '判定失败', done: (message) => message, onFailed: onRefresh })
  }

  return (
    <article
      ref={itemRef}
      aria-label={`${pageLabel(item)} ${itemLabel(item)}`}
      className={classes(
        styles.item,
        active && styles.active,
        moving === 'toRight' && styles.leaving,
        justMoved && styles.arriving,
      )}
      onFocus={onFocus}
    >
      {/* biome-ignore lint/a11y/useKeyWithClickEvents lint/a11y/noStaticElementInteractions: the keyboard has the title button */}
      <div
        className={classes(styles.head, !isUnfolded && styles.folded)}
        title={isUnfolded ? undefined : `点一下展开这一题的全部信息（识别文本、校对、判定结果）。${stillToRead}`}
        onClick={unfoldByLine}
      >
        <button
          type="button"
          className={styles.title}
          aria-expanded={isUnfolded}
          title={isUnfolded ? '收起这一题（只留一行）' : '展开这一题的全部信息（识别文本、校对、判定结果）'}
          onClick={toggle}
        >
          {itemLabel(item)}
        </button>
        <span className="small">{pageLabel(item)}</span>
        <StateBadges item={item} />
        {!isUnfolded && <span className={styles.snippet}>{itemSnippet(drafts, 40)}</span>}
        <div className={styles.buttons}>
          {!isAuto && (
            <Button
              tone="quiet"
              small
              disabled={disabled || moving !== null}
              title="把这一题移到右侧「做对的题」；原判定保留在历史里，不会被改写，只是人工归类。"
              onClick={firstClick(onMove)}
            >
              移到做对的题
            </Button>
          )}
          <Button
            tone="quiet"
            small
            disabled={disabled || discarding}
            title="删掉这一题（只用于「识别得实在不能看、又不打算重新输入」）。删错了顶部可以撤销。"
            onClick={onDiscard}
          >
            删除
          </Button>
          <Button tone="quiet" small disabled={disabled} onClick={toggle}>
            {isUnfolded ? '收起' : '展开'}
          </Button>
        </div>
      </div>
      {isUnfolded && (
        <>
          <Findings item={item} />
          {drafts
            .filter(({ type }) => showsAll || isGatedBlockType(type))
            .map((block) => (
              <BlockRow
                key={block.blockId}
                itemName={itemLabel(item)}
                block={block}
                issue={issues[0]}
                disabled={disabled || isLocked}
                onPatch={(patch) => onPatch(block.blockId, patch)}
              />
            ))}
          {others.length > 0 && (
            <div className="row">
              <span className="small">{`另有 ${others.length} 块（${otherTypes}）不在校对中显示 —— 它们不参与判定。`}</span>
              <Button tone="quiet" small disabled={disabled} onClick={() => setShowsAll(!showsAll)}>
                {showsAll ? '收起' : '显示'}
              </Button>
            </div>
          )}
          <div className="row">
            {!isLocked && (
              <Button tone="soft" disabled={disabled} busy={action.busy('save')} onClick={saveItemProofread}>
                {action.busy('save') ? '保存中…' : '保存校对'}
              </Button>
            )}
            {maySkip && (
              <Checkbox checked={skips} onChange={({ target }) => setSkips(target.checked)}>
                跳过校对直接判定（结果可能不准）
              </Checkbox>
            )}
            <Button
              tone="primary"
              disabled={disabled || !isConfirmed}
              busy={action.busy('judge')}
              title={isConfirmed ? undefined : '请先校对并保存识别文本'}
              onClick={() => judge(false)}
            >
              {action.busy('judge') ? '判定中…' : '开始判定'}
            </Button>
            {verdict && (
              <Button disabled={disabled} onClick={() => judge(true)}>
                重新判定
              </Button>
            )}
            {isLocked && (
              <span className="row">
                <span className="small">识别清晰，已自动确认；要改就点右边</span>
                <Button small disabled={disabled} onClick={() => setUnlocked(true)}>
                  改一下
                </Button>
              </span>
            )}
            {!isConfirmed && <span className="small">校对并保存之后才能判定</span>}
          </div>
          {verdict && <VerdictSection item={item} verdict={verdict} />}
        </>
      )}
      <ActionNotice of={action} />
    </article>
  )
}
