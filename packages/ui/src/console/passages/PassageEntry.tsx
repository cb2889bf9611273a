/*
 * Shows one reading passage in the admin list, and the sentence-by-sentence check that unfolds
 * below it. The entry holds no state: selection, busy flag and detail come from the page, and
 * clicks go back through the callbacks. Whether a passage is published and whether its questions
 * are complete decide together which chips and buttons appear. PassageDetail turns the loaded
 * detail into a list that sets each sentence beside its question.
 */
import type { ReactNode } from 'react'
import { entryOf } from '#domain/lookup.ts'
import { Button } from '#kit/controls/Button.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { classes } from '#kit/controls/classes.ts'
import { Checkbox } from '#kit/controls/Field.tsx'
import { firstClick } from '#kit/controls/firstClick.ts'
import type { AsyncData } from '#kit/data/useAsyncData.ts'
import type { PassageStatus, ReadingPassageDetail, ReadingPassageEntry } from '#service/api/readingAdminApi.ts'
import entries from '../shared/entries.module.css'
import styles from './passages.module.css'
import {
  factsLine,
  isPublishable,
  isPublished,
  missingHint,
  missingLine,
  PASSAGE_STATUS_LABELS,
  sourceLine,
} from './passages.ts'

export function PassageStatusBadge({ status }: { status: string }) {
  const known = entryOf(PASSAGE_STATUS_LABELS, status)
  // An unknown status is shown by its raw value, without a tone.
  return <Chip tone={known?.tone}>{known?.label ?? status}</Chip>
}

interface PassageEntryProps {
  passage: ReadingPassageEntry
  selected: boolean
  /**
   * Meant for this passage alone: it blocks the status buttons, while selecting and unfolding stay
   * possible.
   */
  busy: boolean
  /** False while the entry is closed. */
  detail: ReactNode
  onSelect: (on: boolean) => void
  /**
   * Asks to open or close. The entry learns the result only through detail, which also sets the
   * button's text and aria-expanded.
   */
  onToggle: () => void
  onChange: (status: PassageStatus) => void
}

export function PassageEntry({ passage, selected, busy, detail, onSelect, onToggle, onChange }: PassageEntryProps) {
  const { title, readyToPublish: ready, dupCount } = passage
  // Gives a click handler, not a change: the call during rendering only prepares it.
  const changeTo = (status: PassageStatus) => firstClick(() => onChange(status))
  // An unpublished passage gets one of two chips, publishable or incomplete; with 2 questions for
  // 5 sentences the latter ends in (2/5). A published one gets neither, and its checkbox is
  // disabled. Its buttons send 'pending_review' or 'disabled', and from both states the publish
  // button leads back, provided the questions are complete. The duplicate chip is independent of
  // all this and needs a count above 0.
  return (
    <li className={entries.entry}>
      <div className="row">
        <Checkbox
          checked={selected}
          disabled={!isPublishable(passage)}
          title={ready ? '选择(逐句题已齐)' : '不可上架:逐句题未齐'}
          onChange={({ target }) => onSelect(target.checked)}
        >
          <b className={styles.title}>{title}</b>
        </Checkbox>
        <PassageStatusBadge status={passage.status} />
        {isPublishable(passage) && <Chip tone="ok">✅ 可上架</Chip>}
        {!isPublished(passage) && !ready && (
          <Chip tone="warn" title={missingHint(passage)}>
            题未齐({passage.questionCount}/{passage.sentenceCount})
          </Chip>
        )}
        {(dupCount ?? 0) > 0 && <Chip tone="bad">重复题 {dupCount}</Chip>}
        <span className={classes('small', entries.end)}>{factsLine(passage)}</span>
      </div>
      <div className="row">
        <span className={classes('small', styles.source)}>{sourceLine(passage)}</span>
        <span className={classes('row', entries.end)}>
          <Button small tone="quiet" aria-expanded={Boolean(detail)} onClick={onToggle}>
            {detail ? '收起详情' : '展开核对'}
          </Button>
          {isPublished(passage) ? (
            <>
              <Button
                small
                disabled={busy}
                title="下架后学生立即看不到本篇;已产生的作答记录保留"
                onClick={changeTo('pending_review')}
              >
                下架
              </Button>
              <Button small disabled={busy} onClick={changeTo('disabled')}>
                停用
              </Button>
            </>
          ) : (
            <Button
              small
              tone="primary"
              busy={busy}
              disabled={!ready}
              title={ready ? '上架给学生可见(每句恰一题已满足)' : '逐句题未齐,先生产完再上架'}
              onClick={changeTo('active')}
            >
              {busy ? '上架中...' : '上架'}
            </Button>
          )}
        </span>
      </div>
      {detail && <div className={entries.inset}>{detail}</div>}
    </li>
  )
}

export function PassageDetail({ of: { loading, current } }: { of: AsyncData<ReadingPassageDetail | null> }) {
  // Loading is tested first, so an earlier passage's detail isn't shown while another is being
  // fetched. Without data afterwards, as when the load failed, the entry says there is none.
  if (loading || !current) return <p className="muted">{loading ? '加载中...' : '无详情'}</p>
  // Coverage may be absent; then no warning is shown, though the marks below still tell which
  // sentences lack a question.
  const missing = current.coverage?.missingIndices ?? []
  return (
    <>
      {missing.length > 0 && <p className={entries.doubtful}>{missingLine(missing)}</p>}
      {/* biome-ignore lint/a11y/noNoninteractiveTabindex: the keyboard has to be able to scroll it */}
      <ol className={styles.sentences} tabIndex={0} aria-label="逐句核对">
        {(current.sentences ?? []).map(({ index, text }) => {
          // Matched by sentence index, not by position, so gaps don't shift the later ones: with
          // questions for 1 and 3, sentence 2 gets the cross and 3 its own question. If several
          // share an index, the first is shown.
          const question = current.questions?.find(({ sentenceIndex }) => sentenceIndex === index)
          return (
            <li key={index}>
              <b className={question ? entries.good : entries.doubtful}>{`${question ? '✓' : '✗'}${index}`}</b>
              <div>
                {text}
                {question && (
                  <p className="small">
                    {question.refKeyPoints?.length ? `要点: ${question.refKeyPoints.join(' / ')} · ` : ''}
                    {question.refTranslation && `译文: ${question.refTranslation}`}
                  </p>
                )}
              </div>
            </li>
          )
        })}
      </ol>
    </>
  )
}
