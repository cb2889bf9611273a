/*
 * Draws the result of one paragraph check: the reader's impression, strengths, items by severity
 * with their issues, and the reading as a whole. Issues from items and from the reading end in the
 * same `Issue`, which compares its quote with the given text and with the fixes made so far to
 * choose between done, gone and still open. Nothing is stored here; a click passes the issue and
 * its place up through `onFix`, and the running state comes back in `fixes`.
 */
import { Button } from '#kit/controls/Button.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import type { DraftCheckItem, DraftCheckResult, DraftIssue } from '#service/api/writingApi.ts'
import { WRITING_LIMITS } from '../../limits.ts'
import { HintNote } from '../../pieces.tsx'
import type { IssuePlace } from '../desk.ts'
import type { FixedPassage } from '../sheets.ts'
import styles from './check.module.css'
import { awardLine, CHECK_LEVEL_LABELS, normalizeQuote, penaltyLine, shortItemLabel } from './checkTexts.ts'

/** What the issues of a paragraph need to know of it. */
export interface FixContext {
  /**
   * A quote that isn't found in this text counts as gone, unless it is in `fixed`.
   */
  text: string
  cost: number
  fixing?: IssuePlace
  fixed: readonly FixedPassage[]
  /**
   * Quotes whose fix was paid for but not yet picked; their button shows that instead of the
   * price.
   */
  paidQuotes: readonly string[]
  onFix: (issue: DraftIssue, place: IssuePlace) => void
}

type CardProps = { result: DraftCheckResult; fixes: FixContext }

const LEVEL_TONES = { pass: 'ok', minor: 'warn', major: 'bad' } as const

export function CheckCard({ result, fixes }: CardProps) {
  const items = result.checklist.items ?? []
  const major = items.filter(({ level }) => level === 'major')
  const minor = items.filter(({ level }) => level === 'minor')
  const rows = (list: DraftCheckItem[]) =>
    list.map((item) => <CheckItemRow key={item.id} item={item} issues={result.issues ?? []} fixes={fixes} />)
  return (
    <>
      {result.reader && <Reader {...result.reader} />}
      <Strengths {...result} />
      {major.length > 0 && (
        <section>
          <h3 data-tone="danger">先改这几项（{major.length}）</h3>
          {rows(major)}
        </section>
      )}
      {minor.length > 0 && (
        <section>
          <h3 data-tone="warn">可以更好（{minor.length}）—— 不挡你继续</h3>
          {rows(minor)}
        </section>
      )}
      <div className={styles.chips}>
        {items.map(({ id, index, label, level }) => (
          <Chip key={id} tone={LEVEL_TONES[level]} title={`第 ${index} 项 · ${label} —— ${CHECK_LEVEL_LABELS[level]}`}>
            {index} · {shortItemLabel(label)}
          </Chip>
        ))}
      </div>
      <section className={styles.reading}>
        <Reading result={result} fixes={fixes} hasMajor={major.length > 0} />
      </section>
      <p className="small">
        「可优化」不挡你往下写，想改就顺手改；「需要改」这一轮先处理掉。 亮点、14 项和整段读感是<b>一次查完</b>
        的，改完再点一次就重查一遍（不用等两轮）。
      </p>
    </>
  )
}

function Reader({ summary, moments }: NonNullable<DraftCheckResult['reader']>) {
  return (
    <section>
      <h3 className="row">
        <Chip tone="violet">读者</Chip>一个读者读完这一段，真实感受是
      </h3>
      <p>{summary}</p>
      {!!moments?.length && (
        <ul className="muted">
          {moments.map(({ quote, reaction }, at) => (
            <li key={at}>
              {quote} → {reaction}
            </li>
          ))}
        </ul>
      )}
    </section>
  )
}

function Strengths({ strengths, goodSentences, wordPenalty }: DraftCheckResult) {
  // Without strengths the award and penalty lines go too, as they are part of this section.
  if (!strengths?.length) return null
  // Both sides are normalised before comparing, since the awarded sentence may differ from the
  // quote in punctuation or character width.
  const awarded = (goodSentences?.awarded ?? []).map(normalizeQuote)
  return (
    <section>
      <h3 data-tone="ok">写得好的地方（{strengths.length} 处）</h3>
      <ul>
        {strengths.map(({ quote, note }, at) => (
          <li key={at}>
            <mark className={styles.good}>{quote}</mark>
            {note && ` — ${note}`} {awarded.includes(normalizeQuote(quote)) && <Chip tone="ok">🍬 +3</Chip>}
          </li>
        ))}
      </ul>
      <div className="small">
        <p>这几处不用动，改别的地方时别把它们改掉了。</p>
        {goodSentences && <p>{awardLine(goodSentences)}</p>}
        {!!wordPenalty?.items?.length && <p data-tone="warn">{penaltyLine(wordPenalty)}</p>}
      </div>
    </section>
  )
}

function Reading({
  result: { articleIssues, issuesDropped, articleSkipped },
  fixes,
  hasMajor,
}: CardProps & { hasMajor: boolean }) {
  // A missing list means the reading gave nothing, and an empty one that it found nothing. Only
  // the first can be explained by `articleSkipped`; with neither, the section stays blank.
  if (!articleIssues) {
    if (!articleSkipped) return null
    return (
      <HintNote>
        {articleSkipped === 'missing'
          ? '整段读感这一块这次没拿到（模型只回了 14 项）—— 这不等于「没问题」，再点一次「检查这一段」。'
          : '整段读感这次没查（这份构思卡的批改次数用完了）。14 项的结果照旧有效，可以先往下写。'}
      </HintNote>
    )
  }
  // Has to come before the test for an empty list: dropped issues can leave the list empty, and
  // the card would then claim that nothing was found.
  if (issuesDropped)
    return <HintNote>整段读感给了意见，但指的位置在原文里找不到，所以没法标出来 —— 这不等于「没问题」。</HintNote>
  if (articleIssues.length === 0)
    return <p>{hasMajor ? '整段读下来没有别的卡住的地方。' : '整段读下来也没发现明显卡住的地方。'}</p>
  return (
    <>
      <p>
        {hasMajor
          ? '另外，整段读感上还有这几处（先把上面「需要改」的处理掉）：'
          : '14 项没有需要改的，下面这几处还能再打磨：'}
      </p>
      <IssueList list={null} issues={articleIssues} fixes={fixes} />
    </>
  )
}

type IssuesProps = { issues: readonly DraftIssue[]; fixes: FixContext }

export function CheckItemRow({
  item: { id, index, label, level },
  issues,
  fixes,
}: IssuesProps & { item: DraftCheckItem }) {
  // An item can be marked without an issue that points into the text; the row then says so instead
  // of showing an empty list.
  const own = issues.filter(({ itemId }) => itemId === id)
  return (
    <div className={styles.item}>
      <p>
        <Chip tone={LEVEL_TONES[level]}>{CHECK_LEVEL_LABELS[level]}</Chip>{' '}
        <b>
          第 {index} 项 · {label}
        </b>
      </p>
      {own.length > 0 ? (
        <IssueList list={id} issues={own} fixes={fixes} />
      ) : (
        <p className="small">
          {`这一项标了「${CHECK_LEVEL_LABELS[level]}」，但模型指的位置在原文里找不到，没法标出来。 按「${shortItemLabel(label)}」这一项自己再通读一遍这一段，或者再点一次检查。`}
        </p>
      )}
    </div>
  )
}

/**
 * `list` is the item id, or null for the reading. Positions count within the list shown: of issues
 * for the items a, b, b, the last one has position 1 under b, not 2.
 */
function IssueList({ list, issues, fixes }: IssuesProps & { list: string | null }) {
  return (
    <ul className={styles.issues}>
      {issues.map((issue, position) => (
        <Issue key={position} issue={issue} place={{ list, position }} fixes={fixes} />
      ))}
    </ul>
  )
}

function Issue({ issue, place, fixes }: { issue: DraftIssue; place: IssuePlace; fixes: FixContext }) {
  const { quote, problem, direction } = issue
  // Matches by quote, so the same passage named in two lists is shown as done in both.
  const fixed = fixes.fixed.find((passage) => passage.quote === quote)
  // A fix usually takes the quote out of the text, so `fixed` is asked first; otherwise the AI's
  // own change would be reported as a lost sentence. With the text 甲乙, the quote 丙 is gone and 甲
  // can still be fixed.
  const isGone = !fixed && !fixes.text.includes(quote)
  const isPaid = fixes.paidQuotes.includes(quote)
  // With no fix running the left side is undefined, which isn't equal to the null of the reading,
  // so no button there looks busy by mistake.
  const isRunning = fixes.fixing?.list === place.list && fixes.fixing.position === place.position
  return (
    <li className={isGone ? styles.gone : undefined} tabIndex={-1}>
      <p>
        <mark className={styles.must}>{quote}</mark> — {problem}
      </p>
      {direction && <p className="muted">往这个方向改：{direction}</p>}
      {fixed && (
        <p data-tone="ok">
          ✓ 这一处已经由 AI 改好：<s>{quote}</s> → <b>{fixed.replacement}</b>
        </p>
      )}
      {isGone && (
        <p>
          原文里已经没有这句了（你可能自己改掉，或改动了它附近的字），这条先不管。
          其余几条改完，点「检查这一段」拿新结论。
        </p>
      )}
      {!fixed && !isGone && (
        <Button
          tone="soft"
          small
          busy={isRunning}
          title={
            isPaid
              ? '这一处的糖豆已经付过，只是还没选改法 —— 再点不会再扣'
              : `一次最多给 ${WRITING_LIMITS.fixIssueOptionCount} 个改法，你挑一个写进去；AI 改不出来不扣糖豆`
          }
          onClick={({ currentTarget }) => {
            // A pick takes the button away; the focus needs a place to come back to.
            currentTarget.closest('li')?.focus({ preventScroll: true })
            // The place goes along because the quote alone can't tell which of two buttons was
            // pressed.
            fixes.onFix(issue, place)
          }}
        >
          {isRunning ? 'AI 正在想…' : isPaid ? '选一个方案 · 已付费' : `AI 改这一处 · ${fixes.cost} 糖豆`}
        </Button>
      )}
    </li>
  )
}
