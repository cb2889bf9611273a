/*
 * Builds the report page for one pupil over a range of days. The range comes from the link until
 * the user picks a date; from it follow the summary request and the shared props of the analysis
 * cards. Those cards are drawn inside Loaded, from the point where the summary is there, and fetch
 * their own data separately. Date fields hold unfinished input to themselves, so half-typed dates
 * don't trigger requests.
 */
import { ChevronRight } from 'lucide'
import { useState } from 'react'
import { useSearchParams } from 'react-router'
import { ButtonLink } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { Input } from '#kit/controls/Field.tsx'
import { Icon } from '#kit/controls/Icon.tsx'
import { PageHead } from '#kit/controls/PageHead.tsx'
import { Stat } from '#kit/controls/Stat.tsx'
import { Loaded } from '#kit/data/Loaded.tsx'
import { LoadErrorState } from '#kit/data/StateBoxes.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { useToday } from '#kit/data/useToday.ts'
import { formatOneDecimal } from '#kit/format.ts'
import { type ReportSummary, reportsApi } from '#service/api/reportsApi.ts'
import { useAuth } from '#service/session.tsx'
import { openTreeAtDimensions, treePathFor } from '../MoreLink.tsx'
import { ErrorTimelineCard } from '../timeline/ErrorTimelineCard.tsx'
import { ErrorCauseProfileCard } from './ErrorCauseProfileCard.tsx'
import { ReasoningStructureCard } from './ReasoningStructureCard.tsx'
import styles from './ReportPage.module.css'
import {
  analysisWindowNote,
  daysInRange,
  isPlausibleDay,
  MINUTES_PER_QUESTION,
  overviewOf,
  type Range,
  rangeOfLink,
  rangeWith,
  reportConclusion,
  reportRangeDays,
} from './reportRules.ts'
import { SemanticSearchCard } from './SemanticSearchCard.tsx'
import { WrongTopicFocusCard } from './WrongTopicFocusCard.tsx'

/** What happened in a range of days: the signed-in pupil's report, or that of the pupil named. */
export function ReportPage({ studentId }: { studentId?: string }) {
  const auth = useAuth()
  // A pupil named by the caller wins over the one in the session. With neither, the page stops
  // here, so the inner component can rely on having an id.
  const pupilId = studentId ?? auth.studentId
  if (!pupilId) return <LoadErrorState message="请先关联学生档案" />
  return <Report studentId={pupilId} isParent={auth.isParent} />
}

function Report({ studentId, isParent }: { studentId: string; isParent: boolean }) {
  const today = useToday()
  const [query] = useSearchParams()
  // Null until a date is chosen. Till then a changed link moves the range; afterwards the choice
  // wins and the query is no longer looked at.
  const [chosen, setRange] = useState<Range | null>(null)
  const range = chosen ?? rangeOfLink(query)
  const { from, to } = range
  // Pupil, start and end are the dependencies, so changing one of them loads the summary anew.
  const summary = useAsyncData(() => reportsApi.summary(studentId, from, to), [studentId, from, to])
  // One object for the three analysis cards, so that they work with the same pupil, the same
  // number of days and the same note. The services behind them take a count of days rather than
  // two dates, which is why the note may have to say that the window differs.
  const analysis = {
    studentId,
    days: reportRangeDays(from, to),
    windowNote: analysisWindowNote(range, today),
  }
  return (
    <div className="page">
      <PageHead title="学习报告" badge={<Chip tone="on">统计区间报告</Chip>}>
        <div className={styles.range}>
          <DayInput label="起始日期" day={from} onChoose={(day) => setRange(rangeWith(range, 'from', day))} />
          至
          <DayInput label="结束日期" day={to} onChoose={(day) => setRange(rangeWith(range, 'to', day))} />
        </div>
      </PageHead>
      <Loaded of={summary} blank>
        {(data) => (
          <>
            <Overview summary={data} range={range} />
            <WrongTopicFocusCard {...analysis} />
            <ErrorCauseProfileCard {...analysis} isParent={isParent} />
            <ErrorTimelineCard studentId={studentId} isParent={isParent} />
            <ReasoningStructureCard {...analysis} />
            <Card title="能力维度快照在「能力维度视图」">
              <p className="muted">
                {
                  '各能力维度的掌握度、雷达分布、最需关注维度与「贡献考点」下钻,统一在「知识与能力 › 能力维度视图」查看 —— 本报告只讲这一段区间里发生了什么,能力快照不再重复展示。'
                }
              </p>
              <div>
                <ButtonLink small to={treePathFor(isParent)} onClick={openTreeAtDimensions}>
                  前往能力维度视图 <Icon of={ChevronRight} size={14} />
                </ButtonLink>
              </div>
            </Card>
            <SemanticSearchCard />
          </>
        )}
      </Loaded>
    </div>
  )
}

/** A date that is half typed stays in the field and is not chosen; leaving the field brings the chosen one back. */
function DayInput({ label, day, onChoose }: { label: string; day: string; onChoose: (day: string) => void }) {
  // Null means that the field shows the chosen day. An emptied field is an empty string, so `??`
  // is needed: with `||` the old date would jump back while the user is still typing.
  const [typed, setTyped] = useState<string | null>(null)
  return (
    <Input
      type="date"
      aria-label={label}
      max="2099-12-31"
      value={typed ?? day}
      onChange={({ target: { value } }) => {
        // A plausible day clears the draft and goes up to the page, whose new range then comes
        // back as `day`. Anything else stays in the draft, and `range` remains as it was.
        setTyped(isPlausibleDay(value) ? null : value)
        if (isPlausibleDay(value)) onChoose(value)
      }}
      onBlur={() => setTyped(null)}
    />
  )
}

function Overview({ summary, range }: { summary: ReportSummary; range: Range }) {
  // The numbers on the tiles and the sentence below come from the same overview, so they can't
  // disagree. A null rate shows a dash, which keeps it apart from a real 0%. The plus sign and the
  // colour are for raises above 0.
  const overview = overviewOf(summary)
  const { attempts, rate, raises } = overview
  return (
    <Card>
      <div className={styles.overview}>
        <Stat label="完成题数" value={attempts} hint="区间内作答" />
        <Stat label="正确率" value={rate === null ? '—' : `${rate}%`} hint="区间内作答" />
        <Stat
          label="掌握度变更"
          value={raises > 0 ? <span className={styles.positive}>+{raises}</span> : raises}
          hint="能力提升次数"
        />
        <Stat
          label="学习时长"
          value={`${formatOneDecimal((MINUTES_PER_QUESTION * attempts) / 60)}h`}
          hint={`估算 · 按每题 ${MINUTES_PER_QUESTION} 分钟`}
        />
      </div>
      <p className={styles.conclusion}>{reportConclusion(overview)}</p>
      <p className="small">
        {`统计区间 ${range.from} ~ ${range.to}(共 ${daysInRange(range)} 天)。学习时长无计时埋点,按每题 ${MINUTES_PER_QUESTION} 分钟折算, 仅作趋势参考。`}
      </p>
    </Card>
  )
}
