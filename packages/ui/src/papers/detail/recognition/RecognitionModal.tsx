import { useContext } from 'react'
import { classes } from '#kit/controls/classes.ts'
import { Notice } from '#kit/controls/Notice.tsx'
import { grouped } from '#kit/format.ts'
import { useAuthedImageUrl } from '#kit/images/authedImage.ts'
import type { ExamPaper, PaperPage, PaperQuestionRow, QuestionSegment } from '#service/api/examPapersApi.ts'
import { usePageImagePath } from '../../pageImages.ts'
import { isSegmentLocked, LockedQuestions } from '../answerLock.ts'
import { Fold, RawText } from '../pieces.tsx'
import { questionTitle } from '../questions/questionState.ts'
import { locateStemBlock, ocrPlainText } from './pageText.ts'
import { BoxedImage, placeOf, SegmentCrop, SegmentVerdict } from './pictures.tsx'
import { QuestionModal, Section } from './QuestionModal.tsx'
import { AnswerSection, OutcomeSection, PositionSection, percent, StemSection } from './RecognitionSections.tsx'
import styles from './recognition.module.css'
import { usableBoxOf } from './recognitionLabels.ts'
import {
  baseQuestionNo,
  type Figure,
  figuresOf,
  matchQuestionSegment,
  pageSpanOf,
  type SegmentMatch,
} from './segmentMatch.ts'
import { usePageMarkdown, useSegmentArchive } from './useRecognition.ts'

interface RecognitionModalProps {
  studentId: string
  paper: ExamPaper
  q: PaperQuestionRow
  onClose: () => void
}

const pageOf = (paper: ExamPaper, index: number) => paper.pages?.find(({ pageIndex }) => pageIndex === index)

function whereabouts(q: PaperQuestionRow, page: PaperPage | undefined, figureCount: number): string {
  const recognised = page?.status === 'done' ? '该页已识别' : '该页未识别完成，坐标不可信'
  return [
    `第 ${q.pageIndex + 1} 页 · 本题在该页是第 ${q.index + 1} 题`,
    figureCount > 1 && `跨 ${figureCount} 页（左栏按页序列出）`,
    page ? recognised : '该页不在本卷页表里',
    typeof page?.ocrChars === 'number' && `这页 OCR ${grouped(page.ocrChars)} 字`,
  ]
    .filter(Boolean)
    .join(' · ')
}

function figureHint(figures: Figure[]): string {
  const [{ kind, rect }] = figures
  if (figures.length > 1)
    return `这道题跨 ${figures.length} 页，上面按页序列出每一张；红框是该页里这道题（或它所在大题）的范围。`
  if (kind === 'segment')
    return '红框＝这道题所在大题的段级框（整道大题在这一页的范围，0–1000 归一化）—— 本题自己的精确框不可用。'
  return rect
    ? '红框＝这道题在卷面上的位置（模型给的坐标，0–1 归一化）。'
    : '这道题没有可画的框，所以图上不标位置 —— 原因见右侧「定位」。'
}

/** How one question was recognised. It only reads. */
export function RecognitionModal({ studentId, paper, q, onClose }: RecognitionModalProps) {
  const locked = useContext(LockedQuestions)
  /** The pupil has yet to practise a similar question: verdicts and reference answers are left out. */
  const answersLocked = locked.some(({ id }) => id === q.id)
  const page = pageOf(paper, q.pageIndex)
  const archive = useSegmentArchive(studentId, paper.questionSegments ? paper.id : undefined, '取大题分割档案失败')
  const match = matchQuestionSegment(archive.segments, { ...q, positionUsable: Boolean(usableBoxOf(q)) })
  const segment = match ? archive.segments[match.index] : undefined
  const figures = figuresOf(q, segment)

  function segmentReview() {
    if (!paper.questionSegments)
      return <p className="muted">这份卷没有大题分割档案（三档通道／分割失败／历史卷），所以没有整题裁图和段级复核。</p>
    if (archive.error) return <Notice tone="warn">分割档案取不到：{archive.error}</Notice>
    if (archive.loading) return <p className="muted">正在取分割档案…</p>
    if (match && segment)
      return (
        <MatchedSegment
          studentId={studentId}
          q={q}
          match={match}
          segment={segment}
          // The segment may hold another question, which is locked.
          answersLocked={answersLocked || isSegmentLocked(archive.segments, match.index, locked)}
        />
      )
    return (
      <p className="muted">
        这道题对不上任何分段：题框不可用（见上面「定位」）、题号在本卷分段里缺失或重复、
        或者分割时漏了这一段。下面这些内容一律不给，免得把<b>别的题</b>的裁图当成这道题的。
      </p>
    )
  }

  return (
    <QuestionModal
      label="这道题的识别信息"
      title={`识别信息 · ${questionTitle(q)}`}
      note={whereabouts(q, page, figures.length)}
      width={1040}
      escapes={false}
      onClose={onClose}
    >
      <div className={styles.columns}>
        <div className={classes(styles.column, styles.pictures, figures.length > 1 && 'is-multi')}>
          {figures.map((figure) => (
            <RecognitionPageFigure
              key={figure.pageIndex}
              studentId={studentId}
              paper={paper}
              {...figure}
              total={figures.length}
              isOwnPage={figure.pageIndex === q.pageIndex}
            />
          ))}
          <p className="small">{figureHint(figures)}</p>
        </div>
        <div className={styles.column}>
          <StemSection q={q} />
          <AnswerSection q={q} />
          <PositionSection q={q} />
          {!answersLocked && <OutcomeSection q={q} paper={paper} />}
          <Section title="这一页的 OCR 原文">
            {typeof page?.ocrChars === 'number' ? (
              <PageText key={page.ocrChars} studentId={studentId} pageId={page.pageId} stem={q.stem} />
            ) : (
              <p className="muted">这一页不是 DeepSeek OCR 识别的（或识别于该通道上线之前），没有逐页原文可看。</p>
            )}
          </Section>
          <Section title="这道题所在的大题（段级复核）">{segmentReview()}</Section>
        </div>
      </div>
      <p className="small">
        全部为<b>只读</b>：不改判定、不重新识别、不调用模型（两次请求都是读已落库的档案）。
        要改结论用行上的「重新分析这一题」／「改判」；要让识别重来，用原图卡上的「重新做所有处理」。
      </p>
    </QuestionModal>
  )
}

interface PageFigureProps extends Figure {
  studentId: string
  paper: ExamPaper
  total: number
  isOwnPage: boolean
}

export function RecognitionPageFigure({ studentId, paper, pageIndex, rect, kind, total, isOwnPage }: PageFigureProps) {
  const page = pageOf(paper, pageIndex)
  const pathOf = usePageImagePath(studentId)
  const { url, error } = useAuthedImageUrl(page && pathOf(page))
  const name = `第 ${pageIndex + 1} 页`
  const hint =
    rect && kind === 'question'
      ? `[${[rect.x, rect.y, rect.w, rect.h].map(percent).join(', ')}]（0–1 归一化）`
      : '这道题所在大题的段级框（整段范围，不是本题精确框）'
  return (
    <figure className={styles.figure}>
      {total > 1 && (
        <figcaption className="small">{`${name}${isOwnPage ? '（本题所在页）' : ''} · 共 ${total} 张`}</figcaption>
      )}
      {url ? (
        <BoxedImage url={url} alt={`${name}原图`}>
          {rect && <span className={styles.box} data-kind={kind} style={placeOf(rect)} title={hint} />}
        </BoxedImage>
      ) : (
        <p className="muted">
          {error || !page ? `${name}原图取不到（可能已过期或被删）。下面的识别结果照常可看。` : `正在取${name}原图…`}
        </p>
      )}
    </figure>
  )
}

function PageText({ studentId, pageId, stem }: { studentId: string; pageId: string; stem?: string }) {
  const { markdown, error } = usePageMarkdown(studentId, pageId, '取这一页 OCR 原文失败')
  if (error) return <Notice tone="warn">原文取不到：{error}</Notice>
  if (markdown === null) return <p className="muted">正在取原文…</p>
  const block = locateStemBlock(markdown, stem)
  return (
    <>
      {block ? (
        <>
          <p className="small">
            用题干在这页原文里定位到的<b>这一题所在版面块</b>（逐字抄、未改写，OCR 错字也在里面）：
          </p>
          <RawText>{block}</RawText>
        </>
      ) : (
        <p className="small">
          这页原文里<b>没定位到这道题的题干</b> —— 题干可能被切成了两段，或者是被模型改写过的。
          下面是整页原文，自己扫一眼更快。
        </p>
      )}
      <Fold summary={`整页 OCR 原文（${grouped(markdown.length)} 字）`}>
        <RawText>{ocrPlainText(markdown)}</RawText>
      </Fold>
    </>
  )
}

interface MatchedSegmentProps {
  studentId: string
  q: PaperQuestionRow
  match: SegmentMatch
  segment: QuestionSegment
  answersLocked: boolean
}

function MatchedSegment({ studentId, q, match, segment, answersLocked }: MatchedSegmentProps) {
  const [way, why] = {
    position: ['位置', ''],
    questionNo: ['题号', '（这道题没有可用坐标，改按题号对上 —— 题号在本卷分段里唯一且同页才认）'],
    sectionNo: [
      '大题号',
      `（这道题没有可用坐标；本卷分段按大题编号、题目按小题编号，已归到第 ${baseQuestionNo(q.questionNo)} 题那道大题）`,
    ],
  }[match.by]
  const about = [segment.questionNo || '无编号', segment.title, pageSpanOf(segment)].filter(Boolean).join(' · ')
  return (
    <>
      <p className="small">
        按<b>{way}</b>
        {`匹配到第 ${match.index + 1} 段${why} · ${about}`}
      </p>
      {segment.located ? (
        <SegmentCrop
          studentId={studentId}
          segment={segment}
          alt="这一大题在卷面上的整题裁图"
          failure="整题图取不到（原图可能已过期或被删）。下面的文本仍可核对。"
        />
      ) : (
        <p className="muted">这一段没有定位（块编号没对上版面框），所以不出整题图。</p>
      )}
      {!answersLocked && <SegmentVerdict segment={segment} lead="：" />}
      <RawText>{segment.text || '（这一段没有可识别的文字）'}</RawText>
      {!answersLocked && (
        <p className="small">
          这一段是<b>整道大题</b>（含它下面所有小题）的复核结论。其中属于这道题的那一条， 已按决策 ㉙
          写进上面的「作答」与「判定」，并会进错题清单／课标归因； 与它无关的小题不受影响。
        </p>
      )}
    </>
  )
}
