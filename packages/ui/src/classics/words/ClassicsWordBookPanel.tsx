/*
 * Lists the first few words that the pupil has looked up, with the place of each, the total and
 * the number due for review.
 */
import { Card } from '#kit/controls/Card.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import type { ClassicsWordBook } from '#service/api/classicsApi.ts'

/**
 * The line below the list spells this number out in its text, so the two have to change together.
 */
const LISTED = 8

export function ClassicsWordBookPanel({ book, failed }: { book: ClassicsWordBook | null; failed: boolean }) {
  // The failure is shown only when there is no book; one that is present stays visible. With
  // neither, nothing is drawn.
  if (!book) {
    return failed && <Card title="阅读查词" note="暂时读不到查词记录（网络或服务不通），刷新一下再试。" />
  }
  const { words, due } = book
  const counts = (
    <>
      <span className="small">{words.length} 词</span>
      {due > 0 && <Chip tone="warn">{due} 个待复习</Chip>}
    </>
  )
  // The words are taken in the order they arrive, without sorting: of 11, the first 8 are listed
  // and 3 are counted as left.
  return (
    <Card title="阅读查词" actions={counts} className="cl-wb">
      {words.length === 0 ? (
        <p className="small">点文章里的任意单词查看解释；词库里查得到释义的词会直接进词汇积累，并从明天起排进复习。</p>
      ) : (
        <ul className="cl-list cl-wb-words">
          {words.slice(0, LISTED).map(({ key, display, chapterIndex, sentenceIndex }) => (
            <li key={key} className="row spread">
              <span lang="en">{display}</span>
              <span className="small">
                第 {chapterIndex} 章 · 第 {sentenceIndex} 句
              </span>
            </li>
          ))}
        </ul>
      )}
      {words.length > LISTED && <p className="small">只列最近 8 个，还有 {words.length - LISTED} 个</p>}
    </Card>
  )
}
