import { memo, type ReactNode, useLayoutEffect, useRef, useState } from 'react'
import { labelIn } from '#domain/lookup.ts'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { Notice } from '#kit/controls/Notice.tsx'
import { EmptyState } from '#kit/data/StateBoxes.tsx'
import { ActionNotice } from '#kit/data/useAction.tsx'
import { usePoll } from '#kit/data/usePoll.ts'
import type { HomeworkPhotoItem, HomeworkPhotoTaskDetail } from '#service/api/homeworkPhotosApi.ts'
import { CorrectItemCard, type ItemCardProps } from '../item/CorrectItemCard.tsx'
import type { CardHandlers } from '../item/cardHandlers.ts'
import { PhotoItemPanel, type PhotoItemPanelProps } from '../item/PhotoItemPanel.tsx'
import styles from '../PhotoAnalysis.module.css'
import { draftsOf } from '../proofreading.ts'
import { retriedAt } from '../retryTime.ts'
import { markOf, recognitionOf } from '../taskFigures.ts'
import type { PageIds } from '../useOpenTask.ts'
import { effectiveOutcome, HW_TASK_STATUS_LABELS } from '../vocabulary.ts'
import { Rail } from './Rail.tsx'
import { JobLamps, obstacleOf, Statistics, UndoBar } from './TaskHead.tsx'
import { useBlockEdits } from './useBlockEdits.ts'
import { useCardScroll } from './useCardScroll.ts'
import { useItemActions } from './useItemActions.ts'

interface PhotoTaskViewProps {
  role: 'student' | 'parent'
  studentId: string
  detail: HomeworkPhotoTaskDetail
  pageIds: PageIds
  /** The page runs an action. */
  busy: string | boolean | null
  onRetry: () => void
  /** Loads the task again; false says that this failed. */
  onRefresh: () => Promise<unknown>
  onClose: () => void
}

type ItemPanelProps = ItemCardProps & Pick<PhotoItemPanelProps, 'studentId' | 'canSkip' | 'busy' | 'discarding'>

/** Binds the panel to its item here and not in the list, so that typing draws one panel only. */
const ItemPanel = memo(({ item, edits, handlers, ...rest }: ItemPanelProps) => (
  <PhotoItemPanel
    {...rest}
    item={item}
    drafts={draftsOf(item.blocks, edits)}
    onPatch={(blockId, patch) => handlers.onPatch(item.id, blockId, patch)}
    onFocus={() => handlers.onFocus(item)}
    onRefresh={handlers.onRefresh}
    onSaved={() => handlers.onSaved(item.id)}
    onMove={() => handlers.onMove(item, 'toRight')}
    onDiscard={() => handlers.onDiscard(item)}
    itemRef={(card) => handlers.itemRef(item.id, card)}
  />
))

const scrollToStart = (view: HTMLElement | null) => view?.scrollIntoView({ block: 'start' })

/** One photographed homework. The caller gives it the task's id as its key. */
export function PhotoTaskView(props: PhotoTaskViewProps) {
  const { role, studentId, detail, pageIds, onRetry, onRefresh, onClose } = props
  const busy = Boolean(props.busy)
  const { task, items } = detail
  const { edits, patch, markSaved } = useBlockEdits(task.id, items)
  const actions = useItemActions(studentId, onRefresh)
  const { moving, discardingId, undoSlot } = actions
  const [activeId, setActiveId] = useState<string | null>(null)
  const [cropNotice, setCropNotice] = useState<string | null>(null)
  const { rail, register, scrollTo, scrollAgain } = useCardScroll()

  const recognition = recognitionOf(detail, retriedAt(task.id))
  const { isAnalysing, isBackgroundBusy } = recognition
  // A retry lasts minutes, and only a task loaded anew tells that its pages are being read again.
  usePoll(onRefresh, isAnalysing || isBackgroundBusy || busy ? 5000 : null)

  const latest = useRef({ actions, onRefresh })
  useLayoutEffect(() => {
    latest.current = { actions, onRefresh }
  })
  const [handlers] = useState<CardHandlers>({
    onPatch: patch,
    onSaved: markSaved,
    onFocus: ({ id }) => setActiveId(id),
    onReveal: ({ id }) => {
      setActiveId(id)
      scrollTo(id)
    },
    onMove: (item, direction) => latest.current.actions.move(item, direction),
    onDiscard: (item) => latest.current.actions.discard(item),
    onRefresh: () => latest.current.onRefresh(),
    itemRef: register,
  })

  const active = items.find(({ id }) => id === activeId) ?? items.at(0)
  const hasRail = active !== undefined && active.pageIndex in pageIds
  const obstacle = obstacleOf(detail, recognition)
  const correct = items.filter((item) => markOf(item) === 'is-ok')
  const rest = items.filter((item) => markOf(item) !== 'is-ok')
  const retry = () => {
    setCropNotice(null)
    onRetry()
  }
  const cardProps = (item: HomeworkPhotoItem) => ({
    item,
    handlers,
    edits: edits[item.id],
    active: item === active,
    moving: moving?.id === item.id ? moving.direction : null,
    justMoved: actions.arrivedId === item.id,
  })

  return (
    <div ref={scrollToStart} className={styles.view}>
      {hasRail && (
        <Rail
          ref={rail}
          studentId={studentId}
          pageIds={pageIds}
          items={items}
          active={active}
          drafts={draftsOf(active.blocks, edits[active.id])}
          cropNotice={cropNotice}
          onCropNotice={setCropNotice}
          onFocus={handlers.onFocus}
          onReveal={handlers.onReveal}
          onPictureLoaded={() => scrollAgain(active.id)}
          onRefresh={onRefresh}
          onClose={onClose}
        />
      )}
      <Card
        title={
          <>
            <Chip tone="on">步骤 2 · 3</Chip> 识别与判定 <Chip>{labelIn(HW_TASK_STATUS_LABELS, task.status)}</Chip>
          </>
        }
        actions={
          <>
            {(task.status === 'partial_failed' || task.status === 'failed') && (
              <Button tone="soft" small disabled={busy} onClick={retry}>
                重试失败页
              </Button>
            )}
            {task.bg && <JobLamps jobs={task.bg} />}
            {!hasRail && (
              <Button tone="quiet" small onClick={onClose}>
                收起
              </Button>
            )}
          </>
        }
      >
        {task.failedPages?.length > 0 && (
          <Notice tone="warn">
            第 {task.failedPages.map((page) => page + 1).join('、')} 页识别失败（不影响其余页）。
          </Notice>
        )}
        {/* Cropping the only page takes the rail away, together with the items. */}
        {!hasRail && cropNotice && <Notice tone="warn">{cropNotice}</Notice>}
        <ActionNotice of={actions.action} />
        {undoSlot && (
          <UndoBar
            slot={undoSlot}
            disabled={discardingId !== null}
            onUndo={() => actions.restore(undoSlot.id)}
            onClose={actions.closeUndo}
          />
        )}
        {!isAnalysing && <Statistics detail={detail} />}
        {obstacle ? (
          <EmptyState
            title={obstacle.title}
            description={obstacle.text}
            action={
              obstacle.canRetry && (
                <Button tone="soft" disabled={busy} onClick={retry}>
                  重试识别
                </Button>
              )
            }
          />
        ) : (
          <div className={styles.columns}>
            <Column title="错题 · 待核对" items={rest}>
              {rest.map((item) => (
                <ItemPanel
                  key={item.id}
                  {...cardProps(item)}
                  studentId={studentId}
                  canSkip={role === 'parent' && task.createdByRole === 'parent'}
                  busy={busy}
                  discarding={discardingId === item.id}
                />
              ))}
              {rest.length === 0 && (
                <EmptyState
                  title="本次未发现错题"
                  description={`${items.length} 道题全都归在「做对」里，都列在右侧「做对的题」里 —— 若此时还有题没判定，右栏里那几道是初步判断（按卷面批改痕迹给的），判定跑完会自动校正；若觉得哪道其实是错的，点它上面的「移到错题」即可。`}
                />
              )}
            </Column>
            <Column title="做对的题" items={correct}>
              {correct.map((item) => (
                <CorrectItemCard
                  key={item.id}
                  {...cardProps(item)}
                  canMove={!moving && !discardingId}
                  canDiscard={!discardingId}
                />
              ))}
              {correct.length === 0 && (
                <p className="small">还没有判定为「做对」的题。把左边某题点「移到做对的题」，它就会到这里。</p>
              )}
            </Column>
          </div>
        )}
      </Card>
      {actions.confirmation}
    </div>
  )
}

function Column({ title, items, children }: { title: string; items: HomeworkPhotoItem[]; children: ReactNode }) {
  const preliminary = items.filter((item) => effectiveOutcome(item).preliminary).length
  return (
    <section className={styles.column} aria-label={title}>
      <header className="row">
        <h3>{title}</h3>
        <span className="small">
          {items.length} 道{preliminary > 0 && `（其中 ${preliminary} 道还是初步判断）`}
        </span>
      </header>
      {children}
    </section>
  )
}
