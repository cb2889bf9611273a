/*
 * Shows what is known of a paragraph's check under a head that folds it: a failure, the last
 * result, or both at once. A failed recheck leaves the earlier result in the entry, so the notice
 * and the card are independent of each other, and the notice introduces the card as older. The
 * folded state belongs to the entry; a click only reports the wanted one through `onCollapse`.
 */
import { Button } from '#kit/controls/Button.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { Notice } from '#kit/controls/Notice.tsx'
import type { DraftOutline } from '#service/api/writingApi.ts'
import { type OutlineAnchor, outlineNoteLines } from '../outline.ts'
import { CheckCard, type FixContext } from './CheckCard.tsx'
import styles from './check.module.css'
import { checkSummaryParts, formatCheckedAt, type ParagraphCheckEntry } from './checkTexts.ts'

interface CheckHeadProps {
  entry: ParagraphCheckEntry
  onCollapse: (collapsed: boolean) => void
}

interface CheckPanelProps extends CheckHeadProps {
  anchors: readonly OutlineAnchor[]
  fixes: FixContext
  /**
   * Only changes the label of the retry button; `isBusy` is what disables it.
   */
  isChecking: boolean
  /** A check or a fix runs, here or in another paragraph. */
  isBusy: boolean
  onRetry: () => void
}

export function CheckPanel({ entry, onCollapse, anchors, fixes, isChecking, isBusy, onRetry }: CheckPanelProps) {
  // `at` is the time of the result: a recheck that fails leaves it alone, so the notice can date
  // the older findings.
  const { result, error, stale, collapsed, at } = entry
  return (
    <div className={styles.panel}>
      <CheckHead entry={entry} onCollapse={onCollapse} />
      {!collapsed && (
        <div className={styles.body}>
          {error && (
            <Notice tone="warn">
              <p>
                <b>这一段这次没查成。</b>
                {error.message}
              </p>
              {result && (
                <p>
                  下面还是<b>上一次查到的结论</b>（{formatCheckedAt(at)}），照样可以按它改。
                </p>
              )}
              <div className={`row ${styles.retry}`}>
                {error.retryable ? (
                  <Button small disabled={isBusy} onClick={onRetry}>
                    {isChecking ? '正在重查…' : '再查一次'}
                  </Button>
                ) : (
                  <span className="muted">这不是你操作的问题，先接着往下写，不用在这条上反复点。</span>
                )}
                {error.code && <span className="small">诊断码 {error.code}</span>}
              </div>
            </Notice>
          )}
          {result && stale && (
            <p data-tone="warn">
              这段在检查之后又改过 —— 下面是<b>改动之前</b>
              {'那一轮的结论。已改掉的会标 ✓； 原文里已经找不到的会标出来；其余几条照样可以点「AI 改这一处」。'}
            </p>
          )}
          {result?.outline && <OutlineNote outline={result.outline} anchors={anchors} stale={stale} />}
          {result && <CheckCard result={result} fixes={fixes} />}
        </div>
      )}
    </div>
  )
}

export function CheckHead({ entry, onCollapse }: CheckHeadProps) {
  // The same parts make the visible summary and the label for screen readers. Their texts serve as
  // React keys, so no two parts of an entry may read the same.
  const parts = checkSummaryParts(entry)
  const verb = entry.collapsed ? '展开' : '收起'
  return (
    <button
      type="button"
      className={styles.head}
      aria-expanded={!entry.collapsed}
      aria-label={`检查结果：${parts.map(({ text }) => text).join('')}。点一下${verb}`}
      title={entry.collapsed ? '展开这一段的检查结果' : '收起这一段的检查结果'}
      onClick={() => onCollapse(!entry.collapsed)}
    >
      <b>{entry.collapsed ? '▸' : '▾'} 检查结果</b>
      <span className={styles.summary}>
        {parts.map(({ text, tone }) => (
          <span key={text} data-tone={tone}>
            {text}
          </span>
        ))}
      </span>
      <span className="small">查于 {formatCheckedAt(entry.at)}</span>
      <span className={styles.verb}>{verb}</span>
    </button>
  )
}

export function OutlineNote({
  outline,
  anchors,
  stale,
}: {
  outline: DraftOutline
  anchors: readonly OutlineAnchor[]
  /**
   * The position was judged on the text that was checked, so a later change adds a caution and
   * leaves the note standing.
   */
  stale: boolean
}) {
  // Lines are keyed by their text and have to differ from each other.
  return (
    <div className={styles.outline}>
      <Chip tone="on">{outline.scope === 'overall' ? '整篇进度' : '构思位置'}</Chip>
      <div>
        {outlineNoteLines(outline, anchors).map((line) => (
          <p key={line}>{line}</p>
        ))}
        {outline.note && <p className="muted">{outline.note}</p>}
        {stale && <p className="small">（这一段改过，位置按改动之前的内容判的）</p>}
      </div>
    </div>
  )
}
