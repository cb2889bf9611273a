/*
 * The operator's page for publishing reading passages, singly or in bulk. The filters drive the
 * list request, and the counts, the publishable ids and the entries are derived from its answer at
 * each render. Selection and the open entry are kept as ids, so they survive a fresh list. Changes
 * run through one action, under the passage's id or the bulk id, and afterwards the list is read
 * again.
 */
import { useState } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { Segmented } from '#kit/controls/Segmented.tsx'
import { EmptyState } from '#kit/data/StateBoxes.tsx'
import { useAction } from '#kit/data/useAction.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { usePersistentState } from '#kit/forms/persistentState.ts'
import { useHandler } from '#kit/useHandler.ts'
import { type PassageStatus, type ReadingPassageEntry, readingAdminApi } from '#service/api/readingAdminApi.ts'
import { ConsoleFrame, SkeletonBox } from '../shared/ConsoleFrame.tsx'
import entries from '../shared/entries.module.css'
import { FilterBar, FilterInput } from '../shared/FilterBar.tsx'
import { useFailureNotice } from '../shared/useFailureNotice.ts'
import { PassageDetail, PassageEntry } from './PassageEntry.tsx'
import { CHANGE_NOTICES, isPublishable, isPublished, publishInTurn } from './passages.ts'

/**
 * The empty value stands for no filter; the others are the statuses sent to the server.
 */
const STATUSES = [
  { value: '', label: '全部' },
  { value: 'pending_review', label: '待上架' },
  { value: 'active', label: '已上架' },
  { value: 'disabled', label: '已停用' },
]
const SUBJECTS = ['', '英语', '语文'].map((value) => ({ value, label: value || '全学科' }))
/**
 * The bulk run's key in the action, kept apart from passage ids so that its button and those of
 * the entries show busy separately.
 */
const BULK = 'bulk'

export function ReadingPassagesAdminPage() {
  const [status, setStatus] = usePersistentState('admin.readingPassages.status', '')
  const [subject, setSubject] = usePersistentState('admin.readingPassages.subject', '')
  // Not persisted, unlike the two filters above: a remembered search would hide passages on the
  // next visit.
  const [keyword, setKeyword] = useState('')
  const list = useAsyncData(
    () => readingAdminApi.list({ status, subject, keyword: keyword.trim() }),
    [status, subject, keyword],
  )
  // May hold ids that the current filter no longer lists. The bulk button counts them, but
  // publishSelectedPassages leaves them out.
  const [selected, setSelected] = useState<string[]>([])
  const [openId, setOpenId] = useState<string | null>(null)
  // With no entry open this resolves to null without a request. Only one detail is held, so
  // opening another entry replaces it.
  const detail = useAsyncData(async () => (openId ? readingAdminApi.detail(openId) : null), [openId])
  const action = useAction()
  useFailureNotice(list, action)
  useFailureNotice(detail, action, '详情加载失败: ')

  // Serves the refresh button and is the fallback of readAnew, which turns to it when a load is
  // already running or the refresh in place doesn't succeed.
  const loadPassages = list.reload
  /** After a change: the rows stay meanwhile, so that the operator's place in them isn't lost. */
  const readAnew = useHandler(async () => (!list.loading && (await list.refresh())) || loadPassages())
  const passages = list.data?.items ?? []
  const published = passages.filter(isPublished).length
  const publishable = passages.filter(isPublishable).map(({ id }) => id)

  // Appends without looking for duplicates, since a checkbox turns on only an id that isn't
  // selected. Removing an absent id changes nothing, which the status change below relies on.
  const select = (id: string, on: boolean) =>
    setSelected((ids) => (on ? [...ids, id] : ids.filter((other) => other !== id)))
  // Toggling the open entry closes it; toggling another moves the detail there.
  const togglePassageDetail = (id: string) => setOpenId(id === openId ? null : id)

  const changePassageStatus = ({ id, title }: ReadingPassageEntry, target: PassageStatus) =>
    action.run(() => readingAdminApi.setStatus(id, target), {
      id,
      done: `「${title}」${CHANGE_NOTICES[target]}`,
      failed: '操作失败: ',
      onDone: () => {
        // A passage just published can no longer be ticked off by hand, as its checkbox is
        // disabled, so its id is taken out here.
        select(id, false)
        readAnew()
      },
      // It may have been changed all the same, or by somebody else.
      onFailed: list.refresh,
    })

  function publishSelectedPassages() {
    // Taken from the list, so the run follows the order on screen and not that of ticking.
    // Passages published in the meantime are skipped.
    const targets = passages.filter((passage) => selected.includes(passage.id) && !isPublished(passage))
    if (!targets.length) return
    action.run(() => publishInTurn(targets), {
      id: BULK,
      // Also reached when some passages were refused: publishInTurn catches those and reports them
      // in its text and tone. The selection is emptied either way, so the refused ones have to be
      // ticked again.
      onDone: ({ text, tone }) => {
        action.tell(text, tone)
        setSelected([])
        readAnew()
      },
    })
  }

  // The counts cover the listed passages only, and the third is whatever isn't published, disabled
  // ones included. Select-all replaces the selection instead of adding to it. The empty state
  // waits for list.loaded, because passages is also an empty array when there is no data at all.
  return (
    <ConsoleFrame
      title="精读选文库"
      badge={`共 ${passages.length} 篇 · 已上架 ${published} · 待上架 ${passages.length - published} · 其中可上架 ${publishable.length}`}
      notices={action}
    >
      <Card>
        <FilterBar>
          <Segmented label="状态" options={STATUSES} value={status} onChange={setStatus} />
          <Segmented label="学科" options={SUBJECTS} value={subject} onChange={setSubject} />
          <FilterInput placeholder="按标题/来源搜索" value={keyword} onChange={setKeyword} />
          <Button onClick={loadPassages}>刷新</Button>
        </FilterBar>
        <FilterBar>
          <Button
            disabled={!publishable.length}
            title={`本页有 ${publishable.length} 篇逐句题已齐、尚未上架`}
            onClick={() => setSelected(publishable)}
          >
            全选可上架的({publishable.length})
          </Button>
          <Button tone="primary" busy={action.busy(BULK)} disabled={!selected.length} onClick={publishSelectedPassages}>
            {action.busy(BULK) ? '批量上架中...' : `批量上架所选(${selected.length})`}
          </Button>
          <span className="small">上架闸门 = 每句恰有一题(与学生开练同一口径);不齐的篇目按钮置灰</span>
        </FilterBar>
        {list.loading ? (
          <SkeletonBox />
        ) : passages.length === 0 ? (
          list.loaded && <EmptyState title="没有符合条件的选文" />
        ) : (
          <ul className={entries.list}>
            {passages.map((passage) => (
              <PassageEntry
                key={passage.id}
                passage={passage}
                selected={selected.includes(passage.id)}
                busy={action.busy(passage.id)}
                detail={passage.id === openId && <PassageDetail of={detail} />}
                onSelect={(on) => select(passage.id, on)}
                onToggle={() => togglePassageDetail(passage.id)}
                onChange={(target) => changePassageStatus(passage, target)}
              />
            ))}
          </ul>
        )}
      </Card>
    </ConsoleFrame>
  )
}
