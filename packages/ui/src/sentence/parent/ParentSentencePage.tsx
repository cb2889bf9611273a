import { grammarFeatureName } from '#english/grammarFeatures.ts'
import { Card } from '#kit/controls/Card.tsx'
import { PageHead } from '#kit/controls/PageHead.tsx'
import { Stat } from '#kit/controls/Stat.tsx'
import { ChildView } from '#kit/data/ChildView.tsx'
import { Loaded } from '#kit/data/Loaded.tsx'
import { LoadErrorState } from '#kit/data/StateBoxes.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { type SentenceStats, sentenceApi } from '#service/api/sentenceApi.ts'
import type { StudentProfile } from '#service/api/studentsApi.ts'
import styles from './ParentSentencePage.module.css'
import { chainOf, judgedOf, rateTiles, verdictOf } from './sentenceFigures.ts'

export function ParentSentencePage() {
  return <ChildView>{(kid) => <ChildSentences key={kid._id} kid={kid} />}</ChildView>
}

function ChildSentences({ kid: { _id: studentId, name } }: { kid: StudentProfile }) {
  const loaded = useAsyncData(() => sentenceApi.stats(studentId), [studentId])
  return (
    <div className="page">
      <Loaded of={loaded} label="正在统计句子补全...">
        {(stats) =>
          stats ? <Report name={name} stats={stats} /> : <LoadErrorState message="暂无数据" onRetry={loaded.reload} />
        }
      </Loaded>
    </div>
  )
}

function Report({ name, stats }: { name?: string; stats: SentenceStats }) {
  const unjudged = stats.unjudged ?? 0
  return (
    <>
      <PageHead title="句子补全" note={`${name || '孩子'} · 英语 · 给定一个谓语，自己写一句完整的话`} />
      {unjudged > 0 && (
        <Card className={styles.amberEdge}>
          <p>
            <b>{`有 ${unjudged} 轮当时没判成。`}</b>判题服务那几次没回结果（通常是超时），这些轮次
            <b>既不算对也不算错</b>，已经从下面的「通过率」里排除了 ——<b>这不代表孩子不会</b>。没判成的轮次也
            <b>不影响这一串</b>（不加步、也不清零）。
          </p>
        </Card>
      )}
      <Chains stats={stats} />
      <Totals stats={stats} />
      <Card>
        <div className={styles.tiles}>
          {rateTiles(stats).map((tile) => (
            <Stat key={tile.label} {...tile} />
          ))}
        </div>
      </Card>
      <Recent rounds={stats.recent ?? []} />
      <Card title="这一项不算掌握分">
        <p>
          句子补全的作答<b>不进</b>
          {'能力分与掌握度计算，只记在英语专项自己的账上。 所以这里的数字不会影响孩子在其他专项里的档位。'}
        </p>
        <p className="small">本页只读：孩子的作答都在他自己的设备上完成。</p>
      </Card>
    </>
  )
}

function Chains({ stats }: { stats: SentenceStats }) {
  const chain = chainOf(stats)
  return (
    <Card title="糖豆是「一串一串」发的" className={styles.blueEdge}>
      <p>
        每过一句，这一串账上的糖豆<b>翻倍</b>，但孩子<b>还拿不到</b>
        {'。 他随时可以点「收下」把钱落袋；'}
        <b>只要有一句没过，这一串的钱就全没了</b>
        {'。 这是刻意设计的：练的是「见好就收，还是再赌一把」。'}
      </p>
      <div className={styles.tiles}>
        <Stat
          label="这一串押着"
          className={chain ? styles.staked : undefined}
          value={chain ? `${chain.banked} 颗` : '—'}
          hint={chain ? `已过 ${chain.steps} 步 · 下一步 +${chain.stepValue}` : '现在没有在跑的串'}
        />
        <Stat label="累计到手" value={`${stats.paidTotal} 颗`} hint="点「收下」真的进钱包的" />
      </div>
      <p className="small">
        「累计到手」只算<b>收下成功</b>的串。它比「练了多少轮」少是正常的 ——
        中间那些没过的那一步，把那一串的钱全带走了。
      </p>
    </Card>
  )
}

function Totals({ stats }: { stats: SentenceStats }) {
  const { total, scored, pass } = stats
  const judged = judgedOf(stats)
  const chain = chainOf(stats)
  return (
    <Card>
      <p>
        一共写了 <b>{total}</b> 轮，其中 <b>{scored}</b> 轮在<b>加练</b>（带着外圈的语法要求写），
        <b>{total - scored}</b> 轮是热身的。{' '}
        {judged > 0 ? (
          <>
            已经判过 <b>{judged}</b> 轮，通过 <b>{pass}</b> 轮。
          </>
        ) : (
          '还没有判过的轮次。'
        )}
        {chain && ` 当前这一串走到第 ${chain.steps} 步。`}
      </p>
      <p className="small">
        这一项练的是「给定一个动词，自己写出一句通顺的完整句子」。<b>热身轮</b>是一串的<b>第 1 步</b>
        {'：只判「谓语用上了 ＋ 主语自己写 ＋ 句子通顺」， 通过之后每一轮都会'}
        <b>再多加一条</b>
        {'语法要求（时态、被动、加地点状语……）， 句子要同时满足'}
        <b>累积的全部要求</b>才算过。
      </p>
    </Card>
  )
}

function Recent({ rounds }: { rounds: SentenceStats['recent'] }) {
  return (
    <Card title="最近写过的句子">
      {rounds.length === 0 ? (
        <p className="muted">还没有记录。</p>
      ) : (
        <>
          <table className={styles.rounds}>
            <tbody>
              {rounds.map((round, at) => {
                const names = (round.requirements ?? []).map(grammarFeatureName).filter(Boolean).join(' · ')
                const verdict = verdictOf(round)
                return (
                  <tr key={at}>
                    <td className="small">{round.roundNo}</td>
                    <td>{round.verb ? <code>{round.verb}</code> : '—'}</td>
                    <td className={styles.sentence}>
                      {round.text || '—'}
                      {names && <p className="small">{names}</p>}
                    </td>
                    <td className={styles[verdict.tone]}>{verdict.text}</td>
                  </tr>
                )
              })}
            </tbody>
          </table>
          <p className="small">
            {'标「热身」的行是一串的第 1 步，只判「谓语用上了 ＋ 主语自己写 ＋ 句子通顺」。 句子下面列出的是'}
            <b>这一轮要同时满足的全部要求</b>
            {'（越往后越多）。 标「没判成」的行是判题服务当时没返回，'}
            <b>既不算对也不算错</b>，孩子可以重交一次。
          </p>
        </>
      )}
    </Card>
  )
}
