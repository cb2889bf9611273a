import { useParams, useSearchParams } from 'react-router'
import {
  CLASSICS_MODES,
  type ClassicsBook,
  type ClassicsMode,
  classicsBookRoute,
  findClassicsBook,
  normalizeClassicsMode,
} from '#domain/books.ts'
import { CLASSICS_ROUTE } from '#domain/trainings.ts'
import { useOpenWork } from '#kit/attention/openWork.ts'
import { Button, ButtonLink } from '#kit/controls/Button.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { Tabs } from '#kit/controls/Tabs.tsx'
import { useCurrentStudentId } from '#kit/data/pupil.ts'
import { EmptyState, LoadErrorState, LoadingState } from '#kit/data/StateBoxes.tsx'
import { withNoCopy } from '#kit/text/noCopy.tsx'
import type { ClassicsChapter } from '#service/api/classicsApi.ts'
import { useStore } from '#service/store.ts'
import { Crumbs } from '../Crumbs.tsx'
import { accentStyle } from '../look.ts'
import { ClassicsReviewCard } from '../review/ClassicsReviewCard.tsx'
import { ClassicsSentenceReviewDialog } from '../review/ClassicsSentenceReviewDialog.tsx'
import { ClassicsTranslatedList } from '../review/ClassicsTranslatedList.tsx'
import { percentOf } from '../shelf/figures.ts'
import { ClassicsWordBookPanel } from '../words/ClassicsWordBookPanel.tsx'
import { ClassicsWordDialog } from '../words/ClassicsWordDialog.tsx'
import { useWordLookup } from '../words/useWordLookup.ts'
import { ClassicsOriginalText } from './ClassicsOriginalText.tsx'
import { ClassicsSentencePane } from './ClassicsSentencePane.tsx'
import { resumeSentence } from './position.ts'
import { type ChapterVisit, useChapterVisit } from './useChapterVisit.ts'
import './reader.css'

export function ClassicsReaderPage() {
  const params = useParams()
  const book = findClassicsBook(params.bookId)
  const chapterIndex = Number(params.chapterIndex)
  const studentId = useCurrentStudentId()

  if (!book) return <DeadEnd title="没有这本书" way="回书架" to={CLASSICS_ROUTE} />
  if (!studentId) return <DeadEnd title="请先选择学生" way="回首页" to="/" />
  if (!Number.isInteger(chapterIndex) || chapterIndex < 1) {
    return <DeadEnd title="章号不对" way="回目录" to={classicsBookRoute(book.id)} />
  }
  const key = [studentId, book.id, chapterIndex].join(' ')
  return <Reader key={key} studentId={studentId} book={book} chapterIndex={chapterIndex} />
}

function DeadEnd({ title, way, to }: { title: string; way: string; to: string }) {
  const exit = (
    <ButtonLink to={to} data-scene-exit="1">
      {way}
    </ButtonLink>
  )
  return <EmptyState title={title} action={exit} />
}

function Reader({ studentId, book, chapterIndex }: { studentId: string; book: ClassicsBook; chapterIndex: number }) {
  const [query, setQuery] = useSearchParams()
  const mode = normalizeClassicsMode(query.get('mode'))
  const visit = useChapterVisit({ studentId, bookId: book.id, chapterIndex }, query.get('at'))
  const lookup = useWordLookup(studentId, book.id, chapterIndex)
  const { chapter: loaded, keeper, sentences, current } = visit
  const bookRoute = classicsBookRoute(book.id)

  if (loaded.initialLoading) return <LoadingState label="正在打开这一章..." />
  if (loaded.error) return <LoadErrorState message={loaded.error} onRetry={loaded.reload} />
  if (!loaded.data) return <DeadEnd title="这一章还没内容" way="回目录" to={bookRoute} />

  const { chapter, paragraphs } = loaded.data
  const sentence = visit.sentenceAt(current)
  const resume = mode === 'translate' && resumeSentence(loaded.data, sentences.length, current, keeper.textOf)
  const words = { studentId, lookedUp: lookup.lookedUp, onPick: lookup.pickWord }
  const chooseMode = (next: ClassicsMode) => setQuery({ ...Object.fromEntries(query), mode: next }, { replace: true })
  const tabs = CLASSICS_MODES.map(({ key, label, hint }) => ({
    value: key,
    label: (
      <span title={hint} className={key === mode ? 'is-on' : undefined}>
        {label}
      </span>
    ),
  }))

  return (
    <div className={withNoCopy('page cl-page cl-reader')} style={accentStyle(book.accent)}>
      <Crumbs
        steps={[
          { label: '名著翻译', to: CLASSICS_ROUTE },
          { label: book.titleZh, to: bookRoute },
        ]}
      />
      <header className="cl-reader-head">
        <div>
          <h1 className="cl-title">
            第 {chapter.index} 章 {chapter.titleZh || chapter.titleEn} <span className="cl-en">{chapter.titleEn}</span>
          </h1>
          <div className="row">
            <span className="muted">{chapterLine(chapter)}</span>
            {resume && (
              <Button tone="soft" small title={`跳到第 ${resume} 句继续翻译`} onClick={() => visit.moveTo(resume)}>
                上次读到第 {resume} 句
              </Button>
            )}
            {visit.reviews.isUnavailable && (
              <Chip tone="warn" title="后台 AI 配置问题，修好后刷新页面即可恢复">
                评判暂不可用（译文照常保存）
              </Chip>
            )}
          </div>
        </div>
        <Tabs label="展现形态" tabs={tabs} value={mode} onChange={chooseMode} />
      </header>
      {mode === 'original' ? (
        <ClassicsOriginalText paragraphs={paragraphs ?? []} {...words} />
      ) : (
        <div className="cl-columns">
          <div>
            {sentence && <ClassicsSentencePane visit={visit} sentence={sentence} bookRoute={bookRoute} {...words} />}
          </div>
          <aside aria-label="评判与已译">
            <ReviewColumn visit={visit} />
            <ClassicsWordBookPanel book={lookup.book} failed={lookup.failed} />
          </aside>
        </div>
      )}
      <ClassicsWordDialog {...lookup.dialog} />
      <OpenSentences visit={visit} />
    </div>
  )
}

/** A chapter is done once each sentence has a translation or shows the reference; apart, for it follows the typing. */
function OpenSentences({ visit: { sentences, keeper, reviews } }: { visit: ChapterVisit }) {
  const drafts = useStore(keeper.drafts)
  useOpenWork(sentences.some(({ index }) => !reviews.revealed.has(index) && !drafts.get(index)?.trim()))
  return null
}

function chapterLine({ sentenceCount, translatedCount }: ClassicsChapter['chapter']): string {
  if (!translatedCount) return `${sentenceCount} 句 · 参考译文待补`
  const share = translatedCount < sentenceCount ? `（${percentOf(translatedCount, sentenceCount)}%）` : ''
  return `${sentenceCount} 句 · 参考译文 ${translatedCount} 句${share}`
}

function ReviewColumn({ visit }: { visit: ChapterVisit }) {
  const { reviews, keeper } = visit
  const { card, opened, revealed, setDetailOpen, setOpenIndex } = reviews
  const drafts = useStore(keeper.drafts)
  return (
    <>
      {card && (
        <ClassicsReviewCard
          card={card}
          isDetailOpen={reviews.isDetailOpen}
          onOpenDetail={() => setDetailOpen(true)}
          onCloseDetail={() => setDetailOpen(false)}
          onClose={reviews.closeCard}
          onRetry={reviews.reviewClassicsSentence}
          onBack={(index) => {
            reviews.closeCard()
            visit.moveTo(index)
          }}
        />
      )}
      <ClassicsTranslatedList
        sentences={visit.sentences}
        drafts={drafts}
        marks={reviews.marks}
        revealed={revealed}
        current={visit.current}
        onOpen={setOpenIndex}
      />
      <ClassicsSentenceReviewDialog
        {...opened}
        sentence={visit.sentenceAt(opened.index)}
        draft={keeper.textOf(opened.index ?? 0)}
        isRevealed={revealed.has(opened.index ?? 0)}
        onClose={() => setOpenIndex(null)}
        onJump={(index) => {
          setOpenIndex(null)
          visit.moveTo(index)
        }}
      />
    </>
  )
}
