/*
 * Shows the pupil's shelf: the counts of what is open, one volume set out as a large card, and the
 * remaining ones as rows. The outer component loads the shelf for the chosen pupil and handles the
 * missing pupil, the error and the wait. The inner one has shelfFigures divide the books, so that
 * the volume on the card does not turn up again among the rows. Card and rows both lead to the
 * page of the volume, and rows of volumes that are not readable lead nowhere.
 */
import { useNavigate } from 'react-router'
import { classicsBookRoute } from '#domain/books.ts'
import { twoDigits } from '#domain/numbers.ts'
import { Bar } from '#kit/controls/Bar.tsx'
import { Button, ButtonLink } from '#kit/controls/Button.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { Stat } from '#kit/controls/Stat.tsx'
import { useCurrentStudentId } from '#kit/data/pupil.ts'
import { EmptyState, LoadErrorState, LoadingState } from '#kit/data/StateBoxes.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { grouped } from '#kit/format.ts'
import { withNoCopy } from '#kit/text/noCopy.tsx'
import { type ClassicsShelf, type ClassicsShelfBook, classicsApi } from '#service/api/classicsApi.ts'
import { Crumbs } from '../Crumbs.tsx'
import { accentStyle } from '../look.ts'
import { shelfFigures, volumeLine, volumePercent } from './figures.ts'
import './shelf.css'

export function ClassicsLibraryPage() {
  const studentId = useCurrentStudentId()
  // The pupil is the only dependency, so choosing another one loads that pupil's shelf.
  const shelf = useAsyncData(async () => (studentId ? classicsApi.shelf(studentId) : null), [studentId])

  // Has to stand before the last line of this component: without a pupil the loader gives null,
  // which would be shown there as a wait that never ends.
  if (!studentId) {
    const home = <ButtonLink to="/">回首页</ButtonLink>
    return <EmptyState title="请先选择学生" description="名著翻译的进度与译文按学生保存。" action={home} />
  }
  // Checked before the data, because a failed first load leaves no shelf and would otherwise look
  // as if it were still loading.
  if (shelf.error) return <LoadErrorState message={shelf.error} onRetry={shelf.reload} />
  return shelf.current ? <Shelf shelf={shelf.current} /> : <LoadingState label="正在打开书架..." />
}

function Shelf({ shelf: { series, books } }: { shelf: ClassicsShelf }) {
  // A shelf without a list of books is treated as empty: no card, no section of rows, and 0 for
  // each count.
  const all = books ?? []
  const { open, primary, others, chapters, sentences } = shelfFigures(all)
  // The heading of the rows speaks of the remaining volumes only when there is a card above them;
  // if no volume is open, it speaks of all. The paragraph on rights appears as soon as one open
  // volume has its rights pending, and volumes that are not open do not bring it up.
  return (
    <div className={withNoCopy('page cl-page')}>
      <Crumbs steps={[{ label: '专项训练', to: '/training' }, { label: '英语' }]} />
      <header className="cl-hero">
        <div>
          <h1 className="cl-title">
            {series.titleZh} <span className="cl-en">{series.titleEn}</span>
          </h1>
          <p className="muted">
            整本英文名著，一句一句译成中文，写完就能对照参考译文。<b>只译不考</b>
            ：不计入答对率，译完一句就能看看译得准不准。
          </p>
        </div>
        <div className="cl-hero-counts">
          <Stat label="已开放" value={open.length} unit={`/ ${all.length} 册`} />
          <Stat label="章" value={chapters} />
          <Stat label="句" value={grouped(sentences)} />
        </div>
      </header>
      {primary && <ClassicsPrimaryBookCard book={primary} />}
      {others.length > 0 && (
        <section className="card">
          <header className="card-head">
            <h2>{primary ? `其余 ${others.length} 册` : `全部 ${others.length} 册`}</h2>
            <p className="small">按出版顺序 · 「校订中」的册正文还在校对，暂不可进</p>
          </header>
          <ul className="cl-list">
            {others.map((book) => (
              <li key={book.id}>
                <ClassicsVolumeRow book={book} />
              </li>
            ))}
          </ul>
        </section>
      )}
      <footer className="cl-foot small">
        <p>「校订中」的册已经排进书架，但正文与参考译文还在校对；开放后这里会直接出现「继续翻译」。</p>
        {open.some((book) => book.rights === 'pending') && (
          <p>
            {series.titleZh}
            英文原著的著作权归作者与出版方所有。本功能目前仅用于家庭内部教学试用，
            对外发布前需先取得授权（取得后此行自动消失）。
          </p>
        )}
      </footer>
      <div>
        <ButtonLink to="/training">回专项训练</ButtonLink>
      </div>
    </div>
  )
}

/**
 * Gets only readable volumes, since shelfFigures picks the primary one among those; that is why
 * the chip can be fixed. The bar counts finished chapters while the text beside it names the
 * current place, so a pupil at chapter 1, sentence 5 sees an empty bar next to that position.
 */
function ClassicsPrimaryBookCard({ book }: { book: ClassicsShelfBook }) {
  const navigate = useNavigate()
  const { progress } = book
  // The button goes to the address of the volume, which carries neither chapter nor sentence;
  // progress only changes its label.
  return (
    <section className="card cl-book" style={accentStyle(book.accent)}>
      <div className="cl-spine">
        <b>{twoDigits(book.volume)}</b>册
      </div>
      <div className="cl-book-text">
        <h2 className="row">
          {book.titleZh} <Chip tone="ok">可翻译</Chip>
        </h2>
        <p className="cl-en">{book.titleEn}</p>
        <p>{book.tagline}</p>
        <p className="small">
          {volumeLine(book)}
          {book.translatedCount > 0 && ` · 参考译文 ${grouped(book.translatedCount)} 句`}
        </p>
        <div className="cl-book-progress">
          <Bar label="这一册的进度" value={volumePercent(book)} />
          <span className="small">
            {progress ? `读到第 ${progress.chapterIndex} 章 · 第 ${progress.sentenceIndex} 句` : '还没开始这一册'}
          </span>
        </div>
      </div>
      <div className="cl-book-actions">
        <Button tone="primary" onClick={() => navigate(classicsBookRoute(book.id))}>
          {progress ? `继续翻译 · 第 ${progress.chapterIndex} 章第 ${progress.sentenceIndex} 句` : '从第 1 章开始'}
        </Button>
      </div>
    </section>
  )
}

/**
 * Draws a volume in one of two forms, a plain block or a button, depending on whether it is
 * readable.
 */
function ClassicsVolumeRow({ book }: { book: ClassicsShelfBook }) {
  const navigate = useNavigate()
  // Both forms take their contents from here, so their columns stay alike and only the word in the
  // chip is passed in. The look of the chip follows readable, not that word.
  const content = (state: string) => (
    <>
      <span className="cl-row-no">{twoDigits(book.volume)}</span>
      <span className="cl-row-title">
        <b>{book.titleZh}</b>
        <span className="cl-en">{book.titleEn}</span>
      </span>
      <span className="cl-row-line small">{volumeLine(book)}</span>
      <Chip tone={book.readable ? 'on' : 'plain'} className={book.readable ? 'is-go' : undefined}>
        {state}
      </Chip>
    </>
  )
  // A div instead of a disabled button: the row keeps its place and its accent colour, but takes
  // neither clicks nor keyboard focus.
  if (!book.readable) {
    return (
      <div className="cl-row is-locked" style={accentStyle(book.accent)}>
        {content('校订中')}
      </div>
    )
  }
  // The aria-label replaces the row's text as the name of the button, so a change to the visible
  // text does not reach screen readers by itself.
  return (
    <button
      type="button"
      className="cl-row"
      style={accentStyle(book.accent)}
      aria-label={`${book.titleZh}（第 ${book.volume} 册）进入`}
      onClick={() => navigate(classicsBookRoute(book.id))}
    >
      {content(book.progress ? '继续' : '开始')}
    </button>
  )
}
