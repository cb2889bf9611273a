import { ButtonLink } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { PageHead } from '#kit/controls/PageHead.tsx'
import { Stat } from '#kit/controls/Stat.tsx'
import { useCurrentStudentId } from '#kit/data/pupil.ts'
import type { WordformStats } from '#service/api/wordformApi.ts'
import { CentredCard } from '../CentredCard.tsx'
import { WORDFORM_HOME } from '../paths.ts'
import { dayBars, rateText } from './figures.ts'
import styles from './stats.module.css'
import { WithStats } from './WithStats.tsx'
import { WordformStatTile } from './WordformStatTile.tsx'

export function WordformStatsPage() {
  const studentId = useCurrentStudentId()
  if (!studentId) return <CentredCard title="先选择孩子" />
  return (
    <WithStats studentId={studentId} label="正在统计...">
      {(stats) => <Figures stats={stats} />}
    </WithStats>
  )
}

function Figures({ stats }: { stats: WordformStats }) {
  const { families, pairs, rounds, accuracy30, errorKinds30: errors, notebook } = stats
  return (
    <>
      <PageHead
        title="词性转换 · 我的数据"
        note={`${families.touched} / ${families.total} 家碰过 · 近 30 天做了 ${rounds.last30} 轮`}
      >
        <ButtonLink to={WORDFORM_HOME}>返回</ButtonLink>
      </PageHead>
      <Card>
        <div className={styles.tiles}>
          <WordformStatTile label="练过的组" value={pairs.learned} sub={`共 ${pairs.total} 组`} />
          <WordformStatTile
            label="今天该复习"
            value={pairs.due}
            sub="到期未做"
            tone={pairs.due > 0 ? 'warn' : undefined}
          />
          <WordformStatTile label="已稳住" value={pairs.retired} sub="连对 5 次以上" />
          <WordformStatTile label="近 30 天正确率" value={rateText(stats)} sub={`答了 ${accuracy30.answered} 题`} />
        </div>
      </Card>
      <Card title="我错在哪（近 30 天，按次计）">
        <div className={styles.errorKinds}>
          <ErrorKindBox label="词性选错" hint="不知道该填名词还是形容词" count={errors.pos} />
          <ErrorKindBox label="后缀选错" hint="词性对了，-ful / -less 挑错" count={errors.sibling} />
          <ErrorKindBox label="拼写错" hint="就差一两个字母" count={errors.spell} />
          <ErrorKindBox label="不是这一家" hint="自己造了一个词" count={errors.foreign} />
        </div>
        {stats.disclaimer && <p className="small">{stats.disclaimer}</p>}
      </Card>
      <Card title="每天做了多少">
        <Days daily={stats.daily ?? []} />
      </Card>
      <Card>
        <div className={styles.notebook}>
          <Stat label="词性转换收进生词本" value={notebook.booked} hint={`其中拼写待纠 ${notebook.spellPending} 个`} />
          <p className="muted">
            {
              '答错的词会自动进生词本，和单词卡在同一个复习流里排队。 「拼写待纠」只记接触、不重置复习计划 —— 认识这个词、只是手滑写错，不该被当成不会。'
            }
          </p>
        </div>
      </Card>
    </>
  )
}

function ErrorKindBox({ label, hint, count }: { label: string; hint: string; count: number }) {
  return (
    <div>
      <p className="small">{hint}</p>
      <b>{`${count} 次`}</b>
      <p>{label}</p>
    </div>
  )
}

function Days({ daily }: { daily: NonNullable<WordformStats['daily']> }) {
  if (daily.length === 0) return <p className="muted">近 30 天还没有记录。</p>
  return (
    <>
      <div className={styles.days}>
        {dayBars(daily).map(({ label, title, height, colour }) => (
          <div key={title} role="img" aria-label={title} title={title}>
            <i className={styles[colour]} style={{ height }} />
            <span>{label}</span>
          </div>
        ))}
      </div>
      <p className="small">{'绿 ≥80% ／ 黄 ≥50% ／ 红 <50%'}</p>
    </>
  )
}
