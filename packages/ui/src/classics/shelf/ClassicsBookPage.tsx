/*
 * Shows one volume: a heading with the button for going on, the coverage of the reference
 * translation, and the list of chapters. The outer component takes the id from the route, finds
 * the entry in the app's own list and loads the pupil's detail for it. It deals with the states
 * that have nothing to show, so the inner component can count on both an entry and a loaded
 * detail. The totals are computed from the chapters, and the main button and the chapter rows
 * navigate through one shared function.
 */
import { ChevronRight } from 'lucide'
import { useNavigate, useParams } from 'react-router'
import { type ClassicsBook, findClassicsBook } from '#domain/books.ts'
import { twoDigits } from '#domain/numbers.ts'
import { CLASSICS_ROUTE } from '#domain/trainings.ts'
import { Bar } from '#kit/controls/Bar.tsx'
import { Button, ButtonLink } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { classes } from '#kit/controls/classes.ts'
import { Icon } from '#kit/controls/Icon.tsx'
import { Notice } from '#kit/controls/Notice.tsx'
import { Stat } from '#kit/controls/Stat.tsx'
import { useCurrentStudentId } from '#kit/data/pupil.ts'
import { EmptyState, LoadErrorState, LoadingState } from '#kit/data/StateBoxes.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { grouped } from '#kit/format.ts'
import { withNoCopy } from '#kit/text/noCopy.tsx'
import { type ClassicsBookDetail, type ClassicsChapterInfo, classicsApi } from '#service/api/classicsApi.ts'
import { Crumbs } from '../Crumbs.tsx'
import { accentStyle } from '../look.ts'
import { bookFigures, chapterAddress, percentOf } from './figures.ts'
import './shelf.css'

export function ClassicsBookPage() {
  const { bookId = '' } = useParams()
  const entry = findClassicsBook(bookId)
  const studentId = useCurrentStudentId()
  // This hook has to run on every render, before the early returns below, or the order of hooks
  // would change. That is why a missing pupil is handled inside the loader, which then gives null.
  const detail = useAsyncData(async () => (studentId ? classicsApi.book(studentId, bookId) : null), [studentId, bookId])

  // Shared by the two dead ends that lead back to the shelf: an unknown id and a volume that is
  // not open.
  const shelf = <ButtonLink to={CLASSICS_ROUTE}>回书架</ButtonLink>
  if (!entry) return <EmptyState title="没有这本书" description={`书目里找不到「${bookId}」。`} action={shelf} />
  // Has to come before the check for an empty detail: without a pupil the loader gives null too,
  // and the page would say that the volume is not open.
  if (!studentId) return <EmptyState title="请先选择学生" action={<ButtonLink to="/">回首页</ButtonLink>} />
  // The loading box appears only while there is nothing to show, so a reload that still has its
  // data leaves the page standing.
  if (detail.loading && !detail.current) return <LoadingState label="正在打开这一册..." />
  // An error goes before the data, so it takes the place of the page even if a detail is present.
  if (detail.error) return <LoadErrorState message={detail.error} onRetry={detail.reload} />
  // With a pupil chosen and neither loading nor an error left, an empty answer is read as a volume
  // that is not open yet.
  if (!detail.current) {
    const description = '正文与参考译文正在校订，开放后会直接出现在书架上。'
    return <EmptyState title="这一册还没开放" description={description} action={shelf} />
  }
  return <Book entry={entry} detail={detail.current} />
}

/**
 * The entry supplies the accent colour, the year, the title in the crumbs and the id for links;
 * the loaded detail supplies the volume number, the titles in the heading and the pupil's
 * progress.
 */
function Book({ entry, detail }: { entry: ClassicsBook; detail: ClassicsBookDetail }) {
  const navigate = useNavigate()
  const { book } = detail
  const { progress } = book
  // A detail may come without chapters. The figures are then all 0, the list is empty, and the
  // main button falls back to chapter 1.
  const chapters = detail.chapters ?? []
  const { references, sentences, mine, coverage, myShare, lacking, covered } = bookFigures(chapters)
  // The main button passes the saved sentence, so progress at chapter 3, sentence 12 gives an
  // address ending in "at=12&mode=translate". The rows pass none, which leaves the sentence out of
  // the address.
  const open = (chapter: number, sentence?: number) => navigate(chapterAddress(entry.id, chapter, sentence))

  // The own share is printed only from 1 percent on: 3 of 1000 sentences round to 0, so just the
  // count is shown. The notice above the chapters stays as long as a single sentence lacks its
  // reference translation.
  return (
    <div className={withNoCopy('page cl-page')} style={accentStyle(entry.accent)}>
      <Crumbs
        steps={[
          { label: '专项训练', to: '/training' },
          { label: '名著翻译', to: CLASSICS_ROUTE },
          { label: entry.titleZh },
        ]}
      />
      <header className="card cl-book">
        <div className="cl-spine">第 {book.volume} 册</div>
        <div className="cl-book-text">
          <h1>{book.titleZh}</h1>
          <p className="cl-en">{book.titleEn}</p>
          <p className="small">
            {entry.year} · {chapters.length} 章 · {grouped(sentences)} 句{mine > 0 && ` · 我已译 ${grouped(mine)} 句`}
          </p>
          <div className="row cl-book-progress">
            <Button
              tone="primary"
              onClick={() => open(progress?.chapterIndex ?? chapters[0]?.index ?? 1, progress?.sentenceIndex)}
            >
              {progress ? `继续翻译 · 第 ${progress.chapterIndex} 章第 ${progress.sentenceIndex} 句` : '从第 1 章开始'}
            </Button>
            <ButtonLink to={CLASSICS_ROUTE}>换一册</ButtonLink>
          </div>
        </div>
        <Stat
          className="cl-coverage"
          label="参考译文覆盖"
          value={grouped(references)}
          unit={`/ ${grouped(sentences)} 句`}
        >
          <Bar label="参考译文覆盖" value={coverage} />
          <span className="small">
            {lacking > 0 ? `${lacking} 章还在整理，未配的句子只显示原文` : '全部章节已配好，逐句对照'}
          </span>
          {mine > 0 && (
            <span className="small">
              我已译 {grouped(mine)} 句{myShare >= 1 && ` · ${myShare}%`}
            </span>
          )}
        </Stat>
      </header>
      <Card title="章节目录" note="每章按句推进 · 参考译文是逐句对照的，未配的句子只显示原文">
        {references < sentences && (
          <Notice>
            {`参考译文按章陆续补全：目前 ${covered} 章已配好， 其余各章可以先用「逐句翻译」写自己的译文（不判分、不催进度）。`}
          </Notice>
        )}
        <ul className="cl-list">
          {chapters.map((chapter) => (
            <li key={chapter.index}>
              <ClassicsChapterRow
                chapter={chapter}
                isCurrent={chapter.index === progress?.chapterIndex}
                onOpen={() => open(chapter.index)}
              />
            </li>
          ))}
        </ul>
      </Card>
    </div>
  )
}

interface ChapterRowProps {
  chapter: ClassicsChapterInfo
  isCurrent: boolean
  onOpen: () => void
}

/**
 * The whole row is one button. The English title moves into the main place when there is no
 * Chinese one, and is then not repeated beside it. The wording depends on the count and not on the
 * rounded percentage, so 1 of 300 reads as 0% and not as still in preparation. For other rows
 * aria-current is undefined, since React would write out false as an attribute value.
 */
function ClassicsChapterRow({ chapter, isCurrent, onOpen }: ChapterRowProps) {
  const { index, titleZh, titleEn, sentenceCount, translatedCount, myTranslationCount } = chapter
  return (
    <button
      type="button"
      className={classes('cl-row', isCurrent && 'is-current')}
      aria-current={isCurrent || undefined}
      onClick={onOpen}
    >
      <span className="cl-row-no">{twoDigits(index)}</span>
      <span className="cl-row-title">
        <b>{titleZh || titleEn}</b>
        {titleZh && <span className="cl-en">{titleEn}</span>}
      </span>
      <span className="cl-row-line small">
        {sentenceCount} 句
        {translatedCount > 0 ? ` · 参考译文 ${percentOf(translatedCount, sentenceCount)}%` : ' · 参考译文整理中'}
        {myTranslationCount ? ` · 我已译 ${myTranslationCount} 句` : ''}
      </span>
      <Icon of={ChevronRight} className="muted" />
    </button>
  )
}
