/*
 * Shows the whole word list with its filters, the progress meter and the dialog for one word.
 * Progress comes from the visit of the current pupil; the statistics, the next word to practise
 * and the filtered list are all derived from it and today's key. The cells and the practise button
 * lead to openClassicalWord, whose dialog state is spread into WordDialog. Once the day's time is
 * up the button is disabled and a tapped cell opens an explanation instead.
 */
import { useMemo, useState } from 'react'
import { todayKey } from '#domain/dateKeys.ts'
import { Bar } from '#kit/controls/Bar.tsx'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { Input } from '#kit/controls/Field.tsx'
import { Notice } from '#kit/controls/Notice.tsx'
import { PageHead } from '#kit/controls/PageHead.tsx'
import { Segmented } from '#kit/controls/Segmented.tsx'
import { useProgressVisit } from '#kit/data/progressVisit.ts'
import { useCurrentStudentId } from '#kit/data/pupil.ts'
import { EmptyState } from '#kit/data/StateBoxes.tsx'
import { TIME_IS_UP } from '#kit/data/useTimeIsUp.ts'
import { InfoModal } from '#kit/dialogs/InfoModal.tsx'
import { withNoCopy } from '#kit/text/noCopy.tsx'
import { Folded } from '#kit/widgets/Folded.tsx'
import styles from './ClassicalWordsPage.module.css'
import { type ClassicalWord, USAGE_COUNT, WORD_COUNT } from './catalogue.ts'
import cells from './cells.module.css'
import { WordDialog } from './dialog/WordDialog.tsx'
import { filterWords, STAGE_FILTERS, STATUS_FILTERS, type WordFilter } from './filters.ts'
import { litRewardBeans } from './recording.ts'
import { CLASSICAL_KEEPING, type ClassicalSyncState, syncCaption } from './storage.ts'
import { useWordDialog } from './useWordDialog.ts'
import { WordCell } from './WordCell.tsx'
import { classicalProgressStats, isLockedToday, isReviewDue, nextWordToPractise } from './wordState.ts'

export function ClassicalWordsPage() {
  // The visit is handed on to useWordDialog, so the dialog works on the same progress that the
  // page draws. A restored count above zero brings up the notice about the cloud copy.
  const { visit, progress, meta, sync, restored } = useProgressVisit(CLASSICAL_KEEPING, useCurrentStudentId())
  // Read on every render and passed down as a value, so the locks, the due words and the dialog of
  // one render are judged by the same day.
  const today = todayKey()
  // The dialog is falsy while no word is open. Its props go to WordDialog keyed by word id, so
  // another word gets a fresh dialog without the local state of the last one.
  const { dialog, isTimeUp, openClassicalWord } = useWordDialog(visit, progress, today)
  const [filter, setFilter] = useState<WordFilter>({ query: '', status: 'all', stage: 'all' })
  /** Tapped after the day's time was up. */
  const [refused, setRefused] = useState<ClassicalWord | null>(null)
  // Changes only the given part: choosing a status, for example, keeps the query and the stage as
  // they are.
  const narrow = (part: Partial<WordFilter>) => setFilter({ ...filter, ...part })

  // These numbers cover the full progress and ignore the filter, so the meter does not change
  // while the pupil searches.
  const stats = useMemo(() => classicalProgressStats(progress, today), [progress, today])
  // Also independent of the filter, so the button may offer a word that the grid does not show.
  // With no target left, a disabled button says that today's practice is done.
  const target = useMemo(() => nextWordToPractise(progress, today), [progress, today])
  // The day is a dependency because a word's status can change overnight without any change to its
  // entry.
  const words = useMemo(() => filterWords(filter, progress, today), [filter, progress, today])
  const purple = stats.purple > 0 ? ` · 已有 ${stats.purple} 个字能说出全部意思` : ''
  // The meta record still counts words but no entry could be read. A pupil who has not started has
  // no count, or a count of zero, and gets no warning.
  const isLost = Boolean(meta?.count) && Object.keys(progress).length === 0

  return (
    <div className={withNoCopy('page')}>
      <PageHead
        title="文言实词"
        note={`${WORD_COUNT} 个字 · ${USAGE_COUNT} 个用法 · 每个用法都答对，这个字就点亮${purple}`}
      />
      <Card className={styles.summary}>
        <Folded about="规则">
          <Rules />
        </Folded>
        <Meter stats={stats} sync={sync} lastSaved={meta?.lastSaved} />
      </Card>
      {isTimeUp && <Notice tone="warn">{TIME_IS_UP}</Notice>}
      {restored > 0 && <Notice tone="ok">已从云端恢复 {restored} 个字的进度（这台设备以前没存过）。</Notice>}
      {stats.due > 0 && (
        <Notice>
          有 <b>{stats.due}</b>
          {' 个字到了复习时间（灰的）—— 以前的记录都还在，把这个字的全部用法重新答一遍就重新点亮。'}
        </Notice>
      )}
      {isLost && (
        <Notice tone="warn">
          {'上次的进度记录还在，但这次读不到任何字 —— 如果是刚清过浏览器数据，只能重新练（云端有备份时会自动恢复）。'}
        </Notice>
      )}
      <Card>
        <div className={`row ${styles.toolbar}`}>
          <Input
            type="search"
            aria-label="搜索实词"
            placeholder="找字、找释义、找出处（如「核舟记」）"
            value={filter.query}
            onChange={(event) => narrow({ query: event.target.value })}
          />
          <Segmented
            label="学习状态"
            options={STATUS_FILTERS}
            value={filter.status}
            onChange={(status) => narrow({ status })}
          />
          <Segmented
            label="学段"
            options={STAGE_FILTERS}
            value={filter.stage}
            onChange={(stage) => narrow({ stage })}
          />
          {target ? (
            <Button tone="primary" disabled={isTimeUp} onClick={() => openClassicalWord(target)}>
              {isReviewDue(target, progress[target.id], today) ? `复习：${target.word}` : `继续练：${target.word}`}
            </Button>
          ) : (
            <Button disabled>今天全部练完了</Button>
          )}
        </div>
        {words.length === 0 ? (
          <EmptyState title="这一屏没有字" description="换个筛选条件，或把搜索框清空。" />
        ) : (
          <div className={cells.grid}>
            {words.map((word) => (
              <WordCell
                key={word.id}
                word={word}
                entry={progress[word.id]}
                day={today}
                active={word === dialog?.word}
                locked={isLockedToday(progress[word.id], today)}
                onSelect={isTimeUp ? setRefused : openClassicalWord}
              />
            ))}
          </div>
        )}
      </Card>
      {dialog && <WordDialog key={dialog.word.id} {...dialog} />}
      <InfoModal open={refused !== null} title="今天先到这里" onClose={() => setRefused(null)}>
        <p>{TIME_IS_UP}</p>
      </InfoModal>
    </div>
  )
}

/**
 * The bean amounts are worked out by litRewardBeans, so they follow the reward rule. The review
 * steps and the once-a-day rule are plain text and must be changed by hand if those rules change.
 */
function Rules() {
  return (
    <div className={styles.rules}>
      <p>{`点亮奖励 = ${litRewardBeans(1)} 颗 × 方向数（3 个方向的字点亮就是 ${litRewardBeans(3)} 颗），每个字只发一次`}</p>
      <p>
        {
          '每个字每天只测一次 —— 选择题、复述都算一次；测过这个字今天就不再出题，明天自动解锁 （同一个字的几个用法也会一起锁）。'
        }
      </p>
      <p>
        {
          '答错过的字会按遗忘周期变灰：1 → 2 → 4 → 7 → 15 天。到期要把这个字的全部用法重新答一遍才重新点亮， 以前的记录不会清零。'
        }
      </p>
    </div>
  )
}

/**
 * The stats type is taken from the function that makes them, so a renamed or dropped count shows
 * up here as a type error.
 */
interface MeterProps {
  stats: ReturnType<typeof classicalProgressStats>
  sync: ClassicalSyncState
  lastSaved?: string
}

/**
 * Lit words are measured against all words, passed usages against their own total. The started,
 * due and locked counts are left out at zero.
 */
function Meter({ stats: { lit, passed, total, started, due, locked }, sync, lastSaved }: MeterProps) {
  return (
    <div className={styles.meter}>
      <p>
        <b>{lit}</b> / {WORD_COUNT} 已点亮
      </p>
      <Bar label="已点亮" tone="ok" value={lit} max={WORD_COUNT} />
      <div className="row spread small">
        <span>
          方向 {passed} / {total}
          {started > 0 && ` · 已开始 ${started} 个字`}
          {due > 0 && ` · 待复习 ${due} 个`}
          {locked > 0 && ` · 今天已测 ${locked} 个`}
        </span>
        <span>{syncCaption(sync, lastSaved)}</span>
      </div>
    </div>
  )
}
