/*
 * Shows a parent how a child is doing with word forms, purely for reading. `ChildView` supplies
 * the child, `WithStats` loads the figures for that child's id, and `Report` lays them out as a
 * summary, tiles, an error table and a note on the word notebook. The sections draw on the one
 * `stats` object, so a figure shown twice, such as the words due today, agrees with itself.
 */
import { Card } from '#kit/controls/Card.tsx'
import { PageHead } from '#kit/controls/PageHead.tsx'
import { ChildView } from '#kit/data/ChildView.tsx'
import type { WordformStats } from '#service/api/wordformApi.ts'
import { rateText } from './figures.ts'
import styles from './stats.module.css'
import { WithStats } from './WithStats.tsx'
import { WordformStatTile } from './WordformStatTile.tsx'

/**
 * The nested callbacks mean that `Report` gets its child and statistics as ready values and needs
 * no loading or error branch of its own.
 */
export function ParentWordformPage() {
  return (
    <ChildView>
      {(kid) => (
        <WithStats studentId={kid._id} label="正在统计词性转换...">
          {(stats) => <Report name={kid.name} stats={stats} />}
        </WithStats>
      )}
    </ChildView>
  )
}

/**
 * A missing or empty name falls back to a general word for the child. Families not yet touched are
 * worked out here: with 40 in total and 12 touched, the tile says 28 are left.
 */
function Report({ name, stats }: { name?: string; stats: WordformStats }) {
  // The four error kinds read from `errors` (`pos`, `sibling`, `spell`, `foreign`) are the same
  // keys that `WORDFORM_ERROR_LABELS` words for the pupil, so a new kind needs a row here as well
  // as a label there.
  const { families, pairs, accuracy30, errorKinds30: errors, notebook } = stats
  return (
    <>
      <PageHead title="词性转换" note={`${name || '孩子'} · 英语 · 一个词在名词/动词/形容词/副词之间怎么变`} />
      <Summary {...stats} />
      <Card>
        <div className={styles.tiles}>
          <WordformStatTile
            label="练过的转换"
            value={pairs.learned}
            sub={`还剩 ${families.total - families.touched} 族没碰`}
          />
          <WordformStatTile label="今天该复习" value={pairs.due} sub="没做会一直挂着" />
          <WordformStatTile label="已稳住" value={pairs.retired} sub="连对 5 次以上" />
          <WordformStatTile
            label="近 30 天正确率"
            value={rateText(stats)}
            sub={`${accuracy30.correct}/${accuracy30.answered} 题`}
          />
        </div>
      </Card>
      <Card title="最近错在哪">
        <table className={styles.errorRows}>
          <tbody>
            <WordformErrorRow label="词性没判断对" hint="不知道这里该填名词还是形容词" count={errors.pos} />
            <WordformErrorRow label="后缀选错" hint="词性对了，-ful / -less / -ion 挑错" count={errors.sibling} />
            <WordformErrorRow label="拼写错" hint="差一两个字母（只看拼写，不说明不会）" count={errors.spell} />
            <WordformErrorRow label="自己造词" hint="写了一个这个词族没有的词形" count={errors.foreign} />
          </tbody>
        </table>
        <p className="small">
          这几项是<b>次数</b>
          {
            '，不是正确率，也不参与掌握分计算。 「自己造词 0 次」不代表没问题 —— 只有拼写题才暴露这一类错误，选择题看不出来。'
          }
        </p>
      </Card>
      <Card title="生词本联动">
        <p>
          答错的目标词形会自动进<b>生词本</b>，目前收进 <b>{notebook.booked}</b>
          {' 个， 其中 '}
          <b>{notebook.spellPending}</b>
          {' 个标着「拼写待纠」。 这些词和单词卡在同一个复习流里排队，不会出现第二个「待复习」数字。'}
        </p>
        <p className="small">本页只读：孩子的作答与复习安排都在他自己的设备上完成。</p>
      </Card>
    </>
  )
}

/**
 * Receives the whole statistics object spread into props and picks three groups from it. Zero due
 * words and zero rounds in the last 30 days get sentences of their own, so the text never reports
 * a bare 0 for them.
 */
function Summary({ families, pairs, rounds }: WordformStats) {
  return (
    <Card>
      <p>
        已经练过 <b>{pairs.learned}</b>
        {` 个转换（共 ${pairs.total} 个）， 碰过 `}
        <b>{families.touched}</b>
        {` 个词族（共 ${families.total} 个）。 `}
        {pairs.due > 0 ? (
          <>
            今天有 <b className={styles.due}>{pairs.due}</b> 个该复习。
          </>
        ) : (
          '今天没有到期的。'
        )}
        {rounds.last30 > 0 ? ` 近 30 天做了 ${rounds.last30} 轮。` : ' 近 30 天还没开始。'}
      </p>
    </Card>
  )
}

/**
 * A count of zero is still shown, only without emphasis, so the table keeps its rows and the kinds
 * that did occur stand out.
 */
function WordformErrorRow({ label, hint, count }: { label: string; hint: string; count: number }) {
  return (
    <tr>
      <th scope="row">{label}</th>
      <td className="muted">{hint}</td>
      <td>{count > 0 ? <b>{count}</b> : count} 次</td>
    </tr>
  )
}
