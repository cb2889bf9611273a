import { labelIn } from '#domain/lookup.ts'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { LoadErrorState, LoadingState } from '#kit/data/StateBoxes.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { grouped } from '#kit/format.ts'
import { type VocabBankStats, vocabularyAdminApi } from '#service/api/vocabularyAdminApi.ts'
import { KpiTile, Tiles } from '../../shared/Tiles.tsx'
import { formatMinuteTime as formatStatTime } from '../../shared/times.ts'
import type { BoardProps } from '../BankFrame.tsx'
import styles from '../banks.module.css'
import { DayColumns, Empty, Meter } from '../pieces.tsx'
import { DistributionRows } from './DistributionRows.tsx'
import { MasteryCard } from './MasteryCard.tsx'
import { formatShare, percentOf, stageLabel, VOCAB_POS_LABELS, VOCAB_SOURCE_LABELS } from './wordBank.ts'
import type { VocabBankQuery } from './wordQuery.ts'

type Props = BoardProps<VocabBankQuery> & { stats: VocabBankStats }

export function VocabStatsBoard({ goTo }: BoardProps<VocabBankQuery>) {
  const { data: stats, error, reload } = useAsyncData(() => vocabularyAdminApi.stats(), [])
  const wordbooks = useAsyncData(() => vocabularyAdminApi.wordbooks(), [])
  if (error) return <LoadErrorState message={error} onRetry={reload} />
  if (!stats) return <LoadingState />

  const days = (stats.recent.byDay ?? []).map(({ date, total, dynamic }) => ({
    date,
    count: total,
    title: `${date}：共 ${grouped(total)} 条，其中运行时登记 ${grouped(dynamic)} 条`,
  }))
  const books = (wordbooks.data ?? []).slice(0, 20)
  return (
    <>
      <div className="row spread">
        <p className="small">统计时间 {formatStatTime(stats.generatedAt)} · 词库为全局注册表（不分租户）</p>
        <Button small onClick={reload}>
          刷新
        </Button>
      </div>
      <KeyFigures stats={stats} goTo={goTo} />
      <Distributions stats={stats} goTo={goTo} />
      <Quality stats={stats} goTo={goTo} />
      <Card title="近 14 天入库">
        {days.length > 0 ? <DayColumns days={days} /> : <Empty>近 14 天没有新增词条。</Empty>}
      </Card>
      <Card title="词书（教材归属）TOP 20">
        {wordbooks.initialLoading && <Empty>加载中…</Empty>}
        {wordbooks.loaded && books.length === 0 && <Empty>没有词书归属数据（导入时未带教材来源）。</Empty>}
        {books.length > 0 && (
          <>
            <div className="row">
              {books.map(({ name, total }) => (
                <Button key={name} small onClick={() => goTo({ wordbook: name })}>
                  {name} · {grouped(total)}
                </Button>
              ))}
            </div>
            <p className="small">点任一教材名 → 查询页只看这本教材收录的词。</p>
          </>
        )}
      </Card>
      <MasteryCard mastery={stats.mastery} onWord={(q) => goTo({ q })} />
    </>
  )
}

function KeyFigures({ stats: { totals, quality, recent }, goTo }: Props) {
  const share = (count: number) => formatShare(count, totals.total || 1)
  const { morphTagged, morphExact, morphRule, morphManual, withKp } = quality
  return (
    <Tiles>
      <KpiTile
        label="词条总数"
        value={totals.total}
        hint={`启用 ${grouped(totals.active)} · 停用 ${grouped(totals.disabled)}`}
      />
      <KpiTile label="去重词元" value={totals.lemmaKeys} hint="按 lemma 归并后的词数" />
      <KpiTile
        label="有词素标注"
        value={morphTagged}
        hint={`${share(morphTagged)} · exact ${grouped(morphExact)} / rule ${grouped(morphRule)} / 人工 ${grouped(morphManual)}`}
        onClick={() => goTo({ hasMorphemes: true })}
      />
      <KpiTile
        label="已挂考点"
        value={withKp}
        hint={`${share(withKp)} · 能被题目命中`}
        onClick={() => goTo({ hasKp: true })}
      />
      <KpiTile
        warn
        label="缺音标"
        value={totals.total - quality.withPhonetic}
        hint="点开看清单"
        onClick={() => goTo({ missing: 'phonetic' })}
      />
      <KpiTile label="近 7 天新增" value={recent.days7} hint={`近 30 天 ${grouped(recent.days30)}`} />
    </Tiles>
  )
}

function Distributions({ stats, goTo }: Props) {
  const share = (label: string, value: number, patch: Partial<VocabBankQuery>) => ({
    label,
    value,
    onClick: () => goTo(patch),
  })
  const levels = stats.byLevel?.map(({ level, total, active }) => ({
    ...share(stageLabel(level), total, { level }),
    note: `启用 ${grouped(active)}`,
  }))
  const kinds = stats.byPos?.map(({ pos, total }) => share(labelIn(VOCAB_POS_LABELS, pos), total, { pos }))
  const bands = stats.byFrequency?.map(({ frequency, total }) =>
    share(`档 ${frequency}`, total, { frequencyMax: frequency }),
  )
  const steps = stats.byDifficulty?.map(({ difficulty, total }) =>
    share(`难度 ${difficulty}`, total, { difficultyMax: difficulty }),
  )
  const sources = stats.bySource?.map(({ source, total }) =>
    share(labelIn(VOCAB_SOURCE_LABELS, source), total, { source }),
  )
  const lengths = stats.byLength?.map(({ length, total }) => ({ label: `${length} 字母`, value: total }))
  return (
    <div className={styles.cards}>
      <Card title="学段分布">
        <DistributionRows shares={levels} />
      </Card>
      <Card title="词性分布">
        <DistributionRows shares={kinds} most={10} />
      </Card>
      <Card
        title={
          <>
            词频档分布<span className="small">（1 最常见）</span>
          </>
        }
      >
        <DistributionRows shares={bands} />
      </Card>
      <Card title="难度分布">
        <DistributionRows shares={steps} />
      </Card>
      <Card title="来源分布">
        <DistributionRows shares={sources} />
        <p className="small">
          「运行时登记」是答题/查词时按需补进词库的词；「假词」只用于自陈校正，**不会**出现在词卡与报告里。
        </p>
      </Card>
      <Card
        title={
          <>
            词长分布<span className="small">（字母数）</span>
          </>
        }
      >
        <DistributionRows shares={lengths} most={14} />
      </Card>
    </div>
  )
}

interface QualityBarProps {
  label: string
  count: number
  total: number
  hint?: string
  bad?: boolean
  onClick?: () => void
}

export function QualityBar({ count, total, bad, ...rest }: QualityBarProps) {
  const percent = percentOf(count, total)
  const tone = bad ? 'danger' : percent >= 80 ? 'ok' : percent >= 40 ? 'primary' : 'warn'
  return (
    <Meter
      {...rest}
      percent={percent}
      colour={`var(--${tone})`}
      title={rest.hint ?? (rest.onClick && '点击查看清单')}
      figure={<b style={{ color: `var(--${tone}-ink)` }}>{`${grouped(count)} · ${percent}%`}</b>}
    />
  )
}

function Quality({ stats: { totals, quality }, goTo }: Props) {
  const { total } = totals
  const samples = quality.crossLevelDupSamples ?? []
  return (
    <Card title="数据质量与可用面">
      <div className="grid">
        <QualityBar label="有音标" count={quality.withPhonetic} total={total} />
        <QualityBar label="有变形表" count={quality.withForms} total={total} hint="影响题干命中的词形归约" />
        <QualityBar label="有词书归属" count={quality.withWordbooks} total={total} />
        <QualityBar
          label="有词素标注"
          count={quality.morphTagged}
          total={total}
          onClick={() => goTo({ hasMorphemes: true })}
        />
        <QualityBar label="已挂考点" count={quality.withKp} total={total} onClick={() => goTo({ hasKp: true })} />
        <QualityBar
          bad
          label="缺释义"
          count={quality.noMeaning}
          total={total}
          onClick={() => goTo({ missing: 'meaning' })}
        />
        <QualityBar
          label="跨学段重复词"
          count={quality.crossLevelDupGroups}
          total={totals.lemmaKeys || total}
          hint="同拼写在不同学段各一条，属设计允许（不同学段不同义/难度）"
        />
      </div>
      {samples.length > 0 && (
        <p className="row small">
          跨学段重复抽样：{samples.map(({ word, levels }) => `${word}(${levels.map(stageLabel).join('/')})`).join('、')}
          <Button small onClick={() => goTo({ q: samples[0].word })}>
            查这个词
          </Button>
        </p>
      )}
    </Card>
  )
}
