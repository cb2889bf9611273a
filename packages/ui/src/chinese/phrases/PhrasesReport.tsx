/*
 * Lays out a phrase report for pupils and parents alike: overall figures, a section for each
 * stage, then weak and overdue phrases. The wording and the optional onReview travel from
 * PhrasesReport down to the parts that need them. Where onReview is missing, the parts leave out
 * their buttons. A null report shows just the heading and an empty state.
 */
import type { ReactNode } from 'react'
import { Bar } from '#kit/controls/Bar.tsx'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { PageHead } from '#kit/controls/PageHead.tsx'
import { Stat } from '#kit/controls/Stat.tsx'
import { EmptyState } from '#kit/data/StateBoxes.tsx'
import { formatPercent } from '#kit/format.ts'
import type { CnPhraseLevel, CnPhraseLevelReport, CnPhraseMark, CnPhrasesReport } from '#service/api/cnPhrasesApi.ts'
import { daysOverdue, monthDay, overdueText } from '#vocabulary/dates.ts'
import { MasteryBands, OverdueCard, OverviewCard, WeakCard } from '#vocabulary/reportPieces.tsx'
import { CN_PHRASE_CATEGORY_LABELS, CN_PHRASE_LEVEL_LABELS } from './labels.ts'
import styles from './report.module.css'

/** What is worded differently for the pupil and for a parent. */
export interface ReportWording {
  /**
   * Title of the empty state that stands in for a null report.
   */
  nothingYet: string
  hint: string
  /**
   * Joined directly to the sentence on measured phrases, so it must be a full sentence; it isn't
   * used while nothing is measured.
   */
  goOn: string
  /**
   * Explains an empty list of weak phrases, which can mean good mastery or too little evidence.
   */
  noWeak: string
  /**
   * Applied to the score in each phrase row; percentages are formatted separately.
   */
  formatScore: (score: number) => string
}

interface ReportProps {
  report: CnPhrasesReport
  wording: ReportWording
  /** Without it the report is only read. */
  onReview?: (level?: CnPhraseLevel) => void
}

/**
 * A total of 0 gives 0 rather than a division by zero. With 1 mastered of 8 the share is 0.125,
 * shown as 13%. A stage carries the same two counts, so StageSection uses it too.
 */
const coverageOf = ({ masteredCount, N }: CnPhrasesReport['overall']) => formatPercent(N ? masteredCount / N : 0)

/**
 * Widens the report to allow null and deals with that here, so the parts below can rely on having
 * one.
 */
export function PhrasesReport({ report, ...rest }: Omit<ReportProps, 'report'> & { report: CnPhrasesReport | null }) {
  if (!report) {
    return (
      <>
        <PageHead title="词语积累" note="语文词语 / 成语积累量评估" />
        <Card>
          <EmptyState title={rest.wording.nothingYet} />
        </Card>
      </>
    )
  }
  return (
    <>
      <div>
        <PageHead title="词语积累" note="语文词语 / 成语积累量评估 · 口径:实测已掌握(≥70)" />
        <p className="small">{rest.wording.hint}</p>
      </div>
      <Overview report={report} {...rest} />
      <div className={styles.stages}>
        {(report.levels ?? []).map((stage) => (
          <StageSection key={stage.level} stage={stage} onReview={rest.onReview} />
        ))}
      </div>
      <Panels report={report} {...rest} />
    </>
  )
}

/**
 * The button calls onReview through an arrow function without arguments; handing it over directly
 * would pass the click event as the level.
 */
function Overview({ report: { overall, atRiskPhrases }, wording, onReview }: ReportProps) {
  // Mastered phrases are part of the measured ones, and those part of N. With 8, 3 and 1 the card
  // gets 1 mastered, 3 - 1 = 2 unmastered and 8 - 3 = 5 unmeasured. Math.max keeps counts that
  // disagree from going below 0.
  const { N, measuredCount: measured, masteredCount: mastered } = overall
  return (
    <OverviewCard
      label="已掌握(≥70)"
      value={mastered}
      unit={`/ ${N} 条`}
      hint={`掌握覆盖率 ${coverageOf(overall)}`}
      mastered={mastered}
      unmastered={Math.max(0, measured - mastered)}
      unmeasured={Math.max(0, N - measured)}
      isOutlined={!onReview}
      conclusion={
        measured > 0
          ? `已积累 ${measured} 条词语/成语证据,其中 ${mastered} 条达到掌握(≥70)。${wording.goOn}`
          : '还没有足够的掌握证据。完成一轮语文词语/成语练习后,这里会给出各学段的分档分布。'
      }
      action={
        onReview && (
          <Button tone="primary" onClick={() => onReview()}>
            {atRiskPhrases?.length ? `去复习 ${atRiskPhrases.length} 条` : '去练习'}
          </Button>
        )
      }
    >
      <Stat label="词条总量" value={N} />
      <Stat label="已测得(有证据)" value={measured} />
      <Stat label="已掌握(≥70)" value={mastered} />
    </OverviewCard>
  )
}

/**
 * Unlike the buttons in the overview and the weak list, this one passes its level, so the review
 * is limited to the stage.
 */
function StageSection({ stage, onReview }: { stage: CnPhraseLevelReport } & Pick<ReportProps, 'onReview'>) {
  const { level, N, masteredCount } = stage
  const name = CN_PHRASE_LEVEL_LABELS[level]
  return (
    <Card
      aria-label={name}
      title={name}
      actions={<Chip tone="on">覆盖 {coverageOf(stage)}</Chip>}
      className={styles.stage}
    >
      <div className={styles.block}>
        <p className="muted">
          <b className={styles.mastered}>{masteredCount}</b> / {N} 条
        </p>
        <Bar label={`${name}覆盖`} value={masteredCount} max={N} />
      </div>
      <MasteryBands of={stage} />
      {onReview && (
        <footer>
          <p className="small">该学段共 {N} 条词语/成语 · 未评估的学段不参与覆盖率口径</p>
          <Button small onClick={() => onReview(level)}>
            复习本学段
          </Button>
        </footer>
      )}
    </Card>
  )
}

function Panels({ report, wording, onReview }: ReportProps) {
  // Either list may be absent from the report and is then treated as empty.
  const weak = report.weakPhrases ?? []
  const atRisk = report.atRiskPhrases ?? []
  // The leading 0 matters for an empty list, where Math.max alone would give -Infinity; it also
  // stops dates still ahead from giving a negative number.
  const mostOverdue = Math.max(0, ...atRisk.map(({ nextReviewAt }) => daysOverdue(nextReviewAt)))
  // Stage and text together form the key, so the same text in two stages stays distinct. Call it
  // through an arrow function inside map, or the index would arrive as `more` and be shown.
  const row = ({ text, category, level, masteryScore }: CnPhraseMark, more?: ReactNode) => (
    <li key={`${level} ${text}`}>
      <b className={styles.entry}>{text}</b>
      <span className="small">
        {CN_PHRASE_CATEGORY_LABELS[category]} · {CN_PHRASE_LEVEL_LABELS[level]}
        {more}
      </span>
      <Chip tone="warn">{wording.formatScore(masteryScore)}</Chip>
    </li>
  )
  // Only overdue rows get this note, because weak phrases are marks without a review date.
  const dueNote = (time: string) => (
    <>
      {' '}
      · 到期 {monthDay(time)} · <em>{overdueText(daysOverdue(time))}</em>
    </>
  )
  return (
    <div className={styles.pair}>
      <WeakCard
        actions={
          onReview && (
            <Button small onClick={() => onReview()}>
              去练习
            </Button>
          )
        }
      >
        {weak.length > 0 ? (
          <ul>{weak.map((mark) => row(mark))}</ul>
        ) : (
          <EmptyState title="暂无薄弱词语" description={wording.noWeak} />
        )}
      </WeakCard>
      <OverdueCard count={atRisk.length} unit="条" mostOverdue={mostOverdue}>
        {atRisk.length > 0 ? (
          <ul>{atRisk.map((mark) => row(mark, dueNote(mark.nextReviewAt)))}</ul>
        ) : (
          <EmptyState title="暂无到期复习" description="当前没有需要紧急复习的已到期词语/成语。" />
        )}
      </OverdueCard>
    </div>
  )
}
