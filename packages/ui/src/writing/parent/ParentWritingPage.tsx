/*
 * Shows a parent the writing records of the chosen child. `ChildView` supplies the child,
 * `ChildWriting` loads that child's records, and `WritingRecord` renders one card for each.
 * Missing figures become a dash, and a text appears just where the record carries one.
 */
import { chinaDateKey } from '#domain/dateKeys.ts'
import { Card } from '#kit/controls/Card.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { PageHead } from '#kit/controls/PageHead.tsx'
import { ChildView } from '#kit/data/ChildView.tsx'
import { Loaded } from '#kit/data/Loaded.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import type { StudentProfile } from '#service/api/studentsApi.ts'
import { type WritingStatsItem, writingApi } from '#service/api/writingApi.ts'
import styles from './parent.module.css'

export function ParentWritingPage() {
  return <ChildView>{(kid) => <ChildWriting kid={kid} />}</ChildView>
}

function ChildWriting({ kid }: { kid: StudentProfile }) {
  // An absent answer or list becomes an empty one, which leads to the card for no records. The
  // child's id is the dependency, so choosing another child loads again.
  const stats = useAsyncData(async () => (await writingApi.stats(kid._id))?.items ?? [], [kid._id])
  return (
    <div className="page">
      <Loaded of={stats} label="正在读写作记录...">
        {(items) => (
          <>
            <PageHead title="语文写作" note={`${kid.name || '孩子'} · 记叙文构思训练（不打分、不代写）`} />
            <Card>
              <p>
                {
                  '写作这一项练的是「先想清楚再写」：审题、立意、素材、叙事线、情感线、细节、开头、结尾， 每一步都先想好，再一段一段写、一段一段改。 '
                }
                <b>这里不显示分数和好坏</b> —— 写作的进步不是一条能对比的曲线，硬给会把它变成攀比。
              </p>
            </Card>
            {items.length === 0 && (
              <Card>
                <p className="muted">
                  还没有写作记录。孩子进入「专项训练 → 语文 → 写作」开始第一张构思卡后，这里就会出现。
                </p>
              </Card>
            )}
            {items.map((item, at) => (
              <WritingRecord key={at} {...item} />
            ))}
          </>
        )}
      </Loaded>
    </div>
  )
}

/**
 * A missing value or NaN gives the dash, while 0 is a real figure and is shown.
 */
const figure = (value?: number) => (Number.isFinite(value) ? value : '—')

/**
 * A time that can be parsed is shown as its day in China, whatever the zone of the device. One
 * that can't is cut to its first ten characters, the length of a plain year-month-day date.
 */
const dayOf = (time: string) => (Number.isNaN(Date.parse(time)) ? time.slice(0, 10) : chinaDateKey(Date.parse(time)))

/**
 * An empty `sharedText` counts as not shared and brings up the note instead. Without a number in
 * `minutes` that part of the line is left out, whereas missing segments still show a dash.
 */
function WritingRecord({ genreName, completed, lastAt, segments, minutes, sharedText }: WritingStatsItem) {
  return (
    <Card>
      <header className="row spread">
        <div className="row">
          <h2>{genreName || '写作'}</h2>
          <Chip tone={completed ? 'ok' : 'plain'}>{completed ? '已完成' : '构思中'}</Chip>
        </div>
        {typeof lastAt === 'string' && <span className="small">最近一次 {dayOf(lastAt)}</span>}
      </header>
      <p>
        写了 {figure(segments)} 段{typeof minutes === 'number' && ` · 约 ${figure(minutes)} 分钟`}
      </p>
      {sharedText ? (
        <figure className={styles.shared}>
          <figcaption className="small">孩子共享给你的正文</figcaption>
          <p>{sharedText}</p>
        </figure>
      ) : (
        <p className="small">正文要孩子自己点「给家长看」才会出现在这里 —— 写作是他的草稿本，不是监控画面。</p>
      )}
    </Card>
  )
}
