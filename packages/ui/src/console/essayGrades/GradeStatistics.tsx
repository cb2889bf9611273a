import type { ReactNode } from 'react'
import { entryOf } from '#domain/lookup.ts'
import { Bar } from '#kit/controls/Bar.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { classes } from '#kit/controls/classes.ts'
import { type Column, Table } from '#kit/controls/Table.tsx'
import type { WritingGradeStats } from '#service/api/writingAdminApi.ts'
import entries from '../shared/entries.module.css'
import { Tiles } from '../shared/Tiles.tsx'
import styles from './essayGrades.module.css'
import {
  formatBandShare,
  formatStatNumber,
  GRADE_FLAG_TONES,
  histogramBars,
  isBunched,
  isTopHeavy,
} from './gradeStats.ts'

interface GradeStatTileProps {
  label: string
  value: ReactNode
  hint?: string
  tone?: 'bad' | 'doubtful' | false
}

export const GradeStatTile = ({ label, value, hint, tone }: GradeStatTileProps) => (
  <div className={classes('card', styles.tile)}>
    <span className="small">{label}</span>
    <b className={classes(styles.figure, tone && entries[tone])}>{value}</b>
    {hint && <span className="small">{hint}</span>}
  </div>
)

export const GradeStatSection = ({ title, hint, children }: { title: string; hint?: string; children: ReactNode }) => (
  <Card title={title} note={hint}>
    {children}
  </Card>
)

const BAND_COLUMNS: Column<WritingGradeStats['bands'][number]>[] = [
  { title: '档位', nowrap: true, cell: ({ grade, label }) => `${grade} · ${label}` },
  { title: '区间', nowrap: true, cell: ({ min, max }) => `${min}—${max}` },
  { title: '条数', right: true, cell: ({ n }) => n },
  { title: '占比', right: true, cell: ({ pct }) => formatBandShare(pct) },
  { title: '均 baseTotal', right: true, cell: ({ avgBase }) => formatStatNumber(avgBase) },
  { title: '均总分', right: true, cell: ({ avgTotal }) => formatStatNumber(avgTotal) },
  {
    title: '\u3000',
    width: '33%',
    cell: ({ grade, label, pct }) => <Bar label={label} value={pct} max={1} tone={grade === 'A' ? 'bad' : 'primary'} />,
  },
]

const VERSION_COLUMNS: Column<WritingGradeStats['versions'][number]>[] = [
  { title: '版本', cell: ({ promptVersion }) => promptVersion },
  { title: '条数', right: true, cell: ({ n }) => n },
  { title: '均总分', right: true, cell: ({ avgTotal }) => formatStatNumber(avgTotal) },
  {
    title: 'A 等占比',
    right: true,
    cell: ({ aPct }) => <span className={isTopHeavy(aPct) ? entries.bad : undefined}>{formatBandShare(aPct)}</span>,
  },
]

export function GradeStatistics({ stats }: { stats: WritingGradeStats }) {
  const { totals, flags, bands, resolution, tops, dims, versions } = stats
  const { mode, modePct, stdDev, distinct, min, max } = resolution
  const shareOfA = bands.find(({ grade }) => grade === 'A')?.pct ?? 0
  return (
    <>
      {flags?.map(({ id, level, label, detail }) => {
        const { background, bar, ink } = entryOf(GRADE_FLAG_TONES, level) ?? GRADE_FLAG_TONES.info
        return (
          <p key={id} className={styles.flag} style={{ background, borderColor: bar }}>
            <b style={{ color: ink }}>{label}</b> {detail}
          </p>
        )
      })}
      <Tiles>
        <GradeStatTile
          label="评分记录"
          value={totals.scored}
          hint={totals.legacy > 0 ? `另有 ${totals.legacy} 条 v1 存量（无等第）` : '有等第的记录'}
        />
        <GradeStatTile
          label="一类文占比"
          value={formatBandShare(shareOfA)}
          hint="外部锚 5%—8%"
          tone={isTopHeavy(shareOfA) && 'bad'}
        />
        <GradeStatTile
          label="最高频分数"
          value={mode === null ? '—' : `${mode} 分`}
          hint={`占 ${formatBandShare(modePct)}`}
          tone={isBunched(resolution) && 'doubtful'}
        />
        <GradeStatTile
          label="分数标准差"
          value={stdDev.toFixed(1)}
          hint={`${distinct} 个不同取值\u3000${formatStatNumber(min)}—${formatStatNumber(max)} 分`}
        />
      </Tiles>
      <GradeStatSection title="分档占比" hint="按官方 A—E 五档；分母只算有等第的记录">
        <Table columns={BAND_COLUMNS} rows={bands} rowKey={({ grade }) => grade} />
      </GradeStatSection>
      <GradeStatSection title="分数直方图" hint="0—60 分。众数那一柱标成琥珀色 —— 它越长，说明分数越不携带信息">
        <div>
          <div className={styles.histogram} role="img" aria-label="分数直方图">
            {histogramBars(stats).map(({ score, n, height, kind }) => (
              <i key={score} data-kind={kind} title={`${score} 分 · ${n} 条`} style={{ height: `${height}%` }} />
            ))}
          </div>
          <div className="row spread small" aria-hidden>
            {[0, 15, 30, 45, 60].map((score) => (
              <span key={score}>{score}</span>
            ))}
          </div>
        </div>
        {tops.length > 0 && (
          <p className="small">
            出现最多的分：
            {tops.map(({ score, n, pct }) => `${score} 分 × ${n}（${formatBandShare(pct)}）`).join('\u3000·\u3000')}
          </p>
        )}
      </GradeStatSection>
      <GradeStatSection title="分项均值" hint="中心与材料 25 / 语言 25 / 思路与结构 10">
        <Tiles>
          {dims.map(({ key, name, avg, max }) => (
            <div key={key}>
              <p className="small">{name}</p>
              <b className={styles.figure}>{formatStatNumber(avg)}</b>
              <span className="small"> / {max}</span>
            </div>
          ))}
          <div>
            <p className="small">三项完全同分</p>
            <b className={styles.figure}>{formatBandShare(stats.threeSamePct)}</b>
          </div>
        </Tiles>
        <p className="small">三项长期贴着档内中间值 ⇒ 分项分只是「等第的复印件」，没有再定位一次。</p>
      </GradeStatSection>
      <GradeStatSection title="按模板版本" hint="bump version 后新记录单独成行 —— 改口径有没有效果，看这里">
        <Table columns={VERSION_COLUMNS} rows={versions} rowKey={({ promptVersion }) => promptVersion} />
      </GradeStatSection>
      <p className="small">
        {
          '外部锚：上海阅卷公开口径 —— 53 分以上一类卷历年占比约 5%—8%，绝大多数落在 47—49， 均分约 46。这里是全站视图（管理口拿不到 JWT 用户，不做租户过滤）。 v1 存量记录没有等第，已排除在分档统计之外。'
        }
      </p>
    </>
  )
}
