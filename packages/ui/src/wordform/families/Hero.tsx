/*
 * Tells the pupil how many pairs are due and links to the kinds of round. The number due steers
 * nearly everything: the headline, the line on the next round, the label of the main link and
 * whether a round of due pairs alone is offered. It comes from the statistics when they are there
 * and otherwise from the families passed in. `MasterySplit` needs the statistics themselves and
 * stays away without them.
 */
import { ArrowRight } from 'lucide'
import { ButtonLink } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { Icon } from '#kit/controls/Icon.tsx'
import type { WordformFamilySummary, WordformStats } from '#service/api/wordformApi.ts'
import { playPath } from '../paths.ts'
import styles from './families.module.css'
import { ROUND_LENGTH, roundLine, sumOver } from './familyRules.ts'

/** What is due and the ways into a round. Until the statistics are known, the listed families tell what they can. */
export function Hero({ stats, dueFamilies }: { stats: WordformStats | null; dueFamilies: WordformFamilySummary[] }) {
  // The fallback covers only the families passed in, so the number may change once the statistics
  // arrive.
  const due = stats ? stats.pairs.due : sumOver(dueFamilies, 'duePairs')
  // Pairs due are announced from either source. A zero is believed only with statistics, since a
  // sum of 0 may just mean that nothing has loaded; in that case the headline says it is still
  // reading, `below` stays undefined and a dash replaces the number.
  const [headline, below] =
    due > 0
      ? ['组该复习', `分布在 ${stats?.families?.due ?? dueFamilies.length} 个词族`]
      : stats
        ? ['暂无到期', '今天到期已清空，可以往后练新词']
        : ['正在读取']
  return (
    <div className={styles.hero}>
      <Card>
        <div className={styles.dueLine}>
          <strong>{due > 0 || stats ? due : '—'}</strong>
          <div>
            <h2>{headline}</h2>
            {below && <p className="muted">{below}</p>}
          </div>
        </div>
        <div>
          <p>{roundLine(due)}</p>
          <p className="small">题型混合：认词性 → 拼词形 → 中文写词，按每组掌握进度逐步解锁。</p>
        </div>
        <div className="row">
          <ButtonLink tone="primary" to={playPath('mix')}>
            {due > 0 ? '开始混合练习' : `练 ${ROUND_LENGTH} 题新词`}
            <Icon of={ArrowRight} size={17} />
          </ButtonLink>
          <ButtonLink to={playPath('zh')}>练中文写词（给中文写英文）</ButtonLink>
          {due > 0 && <ButtonLink to={playPath('review')}>{`只练到期（${due} 组）`}</ButtonLink>}
          <span className="small">约 6 分钟</span>
        </div>
      </Card>
      {stats && stats.pairs.total > 0 && <MasterySplit {...stats.pairs} />}
    </div>
  )
}

function MasterySplit({ total, learned, due, untouched }: WordformStats['pairs']) {
  // Due pairs are taken off the learned ones so that the parts do not overlap: 10 learned with 4
  // due leaves 6. The floor of 0 matters because the count becomes a `flexGrow`, which must not be
  // negative.
  const parts = [
    { tone: 'touched', label: '练过 · 还没到期', count: Math.max(0, learned - due) },
    { tone: 'due', label: '今天到期', count: due },
    { tone: 'fresh', label: '还没碰', count: untouched },
  ]
  // The bar leaves out empty parts, whereas the legend still lists them with a 0. Only the due
  // entry disappears from both when nothing is due.
  return (
    <Card title="掌握分布" aria-label="掌握分布" actions={<span className="small">{`${total} 组转换对`}</span>}>
      <div className={styles.split}>
        {parts.map(
          ({ tone, label, count }) =>
            count > 0 && (
              <i key={tone} className={styles[tone]} style={{ flexGrow: count }} title={`${label} ${count} 组`} />
            ),
        )}
      </div>
      <ul className={styles.legend}>
        {parts.map(
          ({ tone, label, count }) =>
            (tone !== 'due' || count > 0) && (
              <li key={tone} className={styles[tone]}>
                <i className={styles.dot} />
                {label} <b>{`${count} 组`}</b>
              </li>
            ),
        )}
      </ul>
    </Card>
  )
}
