import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { EmptyState, LoadErrorState, LoadingState } from '#kit/data/StateBoxes.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { grouped } from '#kit/format.ts'
import { type CollocationBankStats, collocationsAdminApi } from '#service/api/collocationsAdminApi.ts'
import { ADMIN_TARGET } from '#service/identity.ts'
import { KpiTile, Tiles } from '../../shared/Tiles.tsx'
import { formatLocalDateTime } from '../../shared/times.ts'
import type { BoardProps } from '../BankFrame.tsx'
import styles from '../banks.module.css'
import { DayColumns, Empty } from '../pieces.tsx'
import { Rankings, Spreads } from './boardCards.tsx'
import type { CollocationBankQuery } from './collocationQuery.ts'

const NO_BANK = {
  cloud: '云端生产库应有 97,980 条 —— 0 条说明集合被清空或目标连错了库。',
  local:
    '本地库通常没有这份数据（建库脚本只灌云端）。把 d:\\固定搭配\\merged\\en_collocations_v3.ndjson 导入本地库即可在这里看到，或把顶部「接口目标」切到云端。',
}

const wholePercent = (part: number, total: number) => Math.round((part / total) * 100)

export function CollocationStatsBoard({ goTo }: BoardProps<CollocationBankQuery>) {
  const { data: stats, error, initialLoading, reload } = useAsyncData(() => collocationsAdminApi.stats(), [])
  if (error) return <LoadErrorState message={error} onRetry={reload} />
  if (initialLoading) return <LoadingState label="正在统计词库…" />
  if (!stats?.library || !stats.usage) return <EmptyState title="没有数据" />
  const { library, usage } = stats
  const { total } = library
  if (total === 0) return <EmptyState title="当前目标库里没有 en_collocations" description={NO_BANK[ADMIN_TARGET]} />

  const senseShare = wholePercent(library.sensesFilled, total)
  const unheard = total - library.freqKnown
  return (
    <>
      <Conclusion {...stats} senseShare={senseShare} />
      <Tiles>
        <KpiTile label="词库总量" value={total} onClick={() => goTo({})} />
        <KpiTile label="有中文释义" value={library.sensesFilled} hint={`${senseShare}% · 即标注池`} />
        <KpiTile label="无频次证据" value={unheard} hint={`${wholePercent(unheard, total)}% · 纯词表来的`} />
        <KpiTile label="全站收录行" value={usage.rows} hint={`${grouped(usage.students)} 名学生`} />
        <KpiTile label="到期待复习" value={usage.due} hint="全站合计" />
        <KpiTile
          label="已掌握（≥70）"
          value={usage.mastered}
          hint={`待强化 ${grouped(usage.weak)} · 未评估 ${grouped(usage.unassessed)}`}
        />
      </Tiles>
      <Card title="数据缺口（点卡片看清单）">
        <Tiles>
          <GapTile
            label="无中文释义"
            value={library.sensesEmpty}
            hint={`占 ${100 - senseShare}%；收进本子后复习卡无中文`}
            onClick={() => goTo({ missing: 'senses' })}
          />
          <GapTile
            label="无学段档"
            value={total - library.levelTagged}
            hint="按学段筛不到这批"
            onClick={() => goTo({ missing: 'level' })}
          />
          <GapTile
            label="无 PMI"
            value={total - library.pmiKnown}
            hint="无语料证据（词典独有条目居多）"
            onClick={() => goTo({ missing: 'pmi' })}
          />
          <GapTile
            warn
            label="收了但没中文"
            value={usage.noSenseRows}
            hint="学生端复习卡只剩首词提示"
            onClick={() => goTo({ hasSenses: false })}
          />
        </Tiles>
      </Card>
      <Spreads {...stats} goTo={goTo} />
      <Rankings {...stats} goTo={goTo} />
      <Card title="近 14 天收录趋势（全站）">
        {usage.recentDays?.length ? (
          <CollocationTrendChart rows={usage.recentDays} />
        ) : (
          <Empty>近两周没有新的收录。</Empty>
        )}
      </Card>
      <footer className="small">
        统计生成时间 {formatLocalDateTime(stats.generatedAt)} ·{' '}
        <Button small onClick={reload}>
          重新统计
        </Button>
        <p>
          「标注池」= 与 <code>@vellora/shared</code> 的 <code>isCollocationWorthCollecting</code> 同一口径（
          <b>必须有中文释义</b>
          {'；2026-11-05 起不再放行只有 PMI/频次的条目，因此'}
          <b>标注池条数恒等于「有中文释义」</b>
          {'， KPI 里不再单列那一格）；扫描与手动搜词库都只列这一批。'}
        </p>
      </footer>
    </>
  )
}

export const GapTile: typeof KpiTile = (props) => <KpiTile {...props} title="点击查看这批条目" />

export const CollocationTrendChart = ({ rows }: { rows: CollocationBankStats['usage']['recentDays'] }) => (
  <DayColumns days={rows.map(({ date, count }) => ({ date, count, title: `${date}：收录 ${grouped(count)} 行` }))} />
)

const Count = ({ of, tone }: { of: number; tone?: 'warn' | 'bad' }) => (
  <b className={tone && of > 0 ? styles[tone] : undefined}>{grouped(of)}</b>
)

function Conclusion({ library, usage, senseShare }: CollocationBankStats & { senseShare: number }) {
  return (
    <Card className={styles.conclusion}>
      <p>
        <b>结论：</b>共 <Count of={library.total} /> 条，其中 <Count of={library.sensesFilled} /> 条有中文释义（
        {senseShare}%）—— 这也就是全部能进标注池的条数。
        {library.sensesEmpty > 0 && (
          <>
            {' 剩下 '}
            <Count of={library.sensesEmpty} tone="warn" /> 条没有释义，<b>扫不到也收不进</b>
            {'（2026-11-05 起准入收紧为「必须有中文释义」，不再放行只有 PMI／频次的条目）。'}
          </>
        )}
        <br />
        全站 <Count of={usage.students} /> 名学生共收录 <Count of={usage.rows} /> 行（
        <Count of={usage.distinctPhrases} /> 种搭配），其中 <Count of={usage.neverReviewed} tone="warn" />{' '}
        行收了却一次没复习，
        <Count of={usage.noSenseRows} tone="bad" /> 行没有中文可依。
      </p>
    </Card>
  )
}
