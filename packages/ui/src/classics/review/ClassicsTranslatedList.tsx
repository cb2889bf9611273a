import { memo } from 'react'
import { TRANSLATION_GOOD_SCORE } from '#domain/books.ts'
import { Card } from '#kit/controls/Card.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { classes } from '#kit/controls/classes.ts'
import type { ClassicsReviewMark, ClassicsSentence } from '#service/api/classicsApi.ts'
import type { ReviewMarks } from './useReviews.ts'

interface TranslatedListProps {
  sentences: readonly ClassicsSentence[]
  drafts: ReadonlyMap<number, string>
  marks: ReviewMarks
  revealed: ReadonlySet<number>
  current: number | null
  onOpen: (index: number) => void
}

export function ClassicsTranslatedList({ sentences, drafts, marks, revealed, current, onOpen }: TranslatedListProps) {
  const rows = sentences
    .map(({ index, en, draft }) => ({ index, en, text: (drafts.get(index) ?? draft ?? '').trim() }))
    .filter(({ text }) => text)
    .reverse()
  if (rows.length === 0) return null
  const marked = rows.flatMap(({ index }) => marks.get(index) ?? [])
  const beans = marked.reduce((sum, { beansEarned }) => sum + (beansEarned ?? 0), 0)
  const average = Math.round(marked.reduce((sum, { accuracy }) => sum + accuracy, 0) / marked.length)

  const count = (
    <span className="small">
      <b>{rows.length}</b> / {sentences.length} 句
    </span>
  )
  return (
    <Card title="已译句子" actions={count} className="cl-done">
      {marked.length > 0 && (
        <div className="row">
          <Chip>平均 {average} 分</Chip>
          {beans > 0 && (
            <Chip tone="ok" title="本章已到手的糖豆合计（每句 1—2 颗，首次满分 5 颗）">
              共得糖豆 {beans} 颗
            </Chip>
          )}
        </div>
      )}
      <ul className="cl-list">
        {rows.map((row) => (
          <Row
            key={row.index}
            {...row}
            mark={marks.get(row.index)}
            isRevealed={revealed.has(row.index)}
            isCurrent={row.index === current}
            onOpen={onOpen}
          />
        ))}
      </ul>
    </Card>
  )
}

interface RowProps extends Pick<TranslatedListProps, 'onOpen'> {
  index: number
  en: string
  text: string
  mark?: ClassicsReviewMark
  isRevealed: boolean
  isCurrent: boolean
}

const Row = memo(function Row({ index, en, text, mark, isRevealed, isCurrent, onOpen }: RowProps) {
  return (
    <li>
      <button
        type="button"
        className={classes('cl-done-row', isCurrent && 'is-cur', mark?.rewarded && 'is-rewarded')}
        title={`${en}\n${isRevealed ? '看过参考译文，这一句不再评判 —— 点开可以再跳回去' : '点开看这一句的评价'}`}
        onClick={() => onOpen(index)}
      >
        <span className="small">{index}</span>
        <span className="cl-done-text">{text}</span>
        <Tag mark={mark} isRevealed={isRevealed} />
      </button>
    </li>
  )
})

function Tag({ mark, isRevealed }: Pick<RowProps, 'mark' | 'isRevealed'>) {
  if (mark?.referenceUnlocked) {
    return (
      <Chip tone="on" className="is-scored">
        {mark.accuracy} 分
      </Chip>
    )
  }
  if (mark) {
    return (
      <Chip
        tone="warn"
        className="is-scored is-pending"
        title={`还没到 ${TRANSLATION_GOOD_SCORE} 分，还留着一次修改机会`}
      >
        {mark.accuracy} 分 · 可改
      </Chip>
    )
  }
  if (!isRevealed) return <Chip>未评</Chip>
  return (
    <Chip className="is-viewed" title="这句看过参考译文，不再评判">
      已看参考
    </Chip>
  )
}
