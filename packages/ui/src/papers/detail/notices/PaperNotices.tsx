import { examPaperChangeNote } from '#domain/examPapers.ts'
import { Button } from '#kit/controls/Button.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { Folded } from '#kit/widgets/Folded.tsx'
import type { ExamPaper } from '#service/api/examPapersApi.ts'
import { isJudged, PAPER_KIND_TEXTS, paperKindOf } from '../../paperKinds.ts'
import { Callout } from '../pieces.tsx'
import type { PaperActions } from '../usePaperActions.ts'
import styles from './notices.module.css'
import { groupPages, groupSize, judgeCoverageLine, pageNumbers } from './noticeTexts.ts'

interface NoticeProps {
  paper: ExamPaper
  actions: PaperActions
  onEdit: () => void
}

/** What is missing or out of date in a paper, each with its way out. */
export function PaperNotices(props: NoticeProps) {
  const { paper, onEdit } = props
  const lacksSubject = paper.subjectSource === 'pending' || !paper.subject?.trim()
  return (
    <>
      {/* The analysis looks for the subject by itself: only when it found none is there something to choose for. */}
      {lacksSubject && paper.status !== 'analyzing' && isJudged(paper) && (
        <Callout title="还没确认这份卷子是哪一科" actions={<Button onClick={onEdit}>去选学科</Button>}>
          <p>
            学科决定错因分类与课标对照，所以要先选好才能出结论。照片和已识别出来的题目都保留着，
            选完不会重新做所有处理、也不重复扣费。
          </p>
        </Callout>
      )}
      {paper.judgeCoverage?.complete === false && (
        <Callout title="这份卷子的逐题复核没跑全">
          <p>
            <Folded about="说明">{judgeCoverageLine(paper.judgeCoverage)}</Folded>
          </p>
        </Callout>
      )}
      {paper.analysisStale && <StaleBar {...props} />}
      {paper.subjectGroups?.multiple && <MultiSubjectBlock {...props} />}
      {(paper.status === 'pending' || paper.status === 'failed') && <StartCallout {...props} />}
      <FailedPagesCallout {...props} />
      <ReviewNotesCallout paper={paper} />
      <ExcludedPagesCallout paper={paper} />
    </>
  )
}

function StaleBar({ paper, actions: { busy, startPaperAnalysis } }: NoticeProps) {
  const restart = (
    <>
      {!busy && <span className="small">约 2–3 分钟</span>}
      <Button tone="primary" disabled={busy} onClick={() => startPaperAnalysis({ leaveAfterStart: true })}>
        {busy ? '提交中…' : '重新分析'}
      </Button>
    </>
  )
  return (
    <Callout title={busy ? '正在提交…' : '这份卷子的输入改过了，下面仍是改动前的结论'} actions={restart}>
      <p>
        {paper.staleHint || examPaperChangeNote(paper.staleReasons)}
        重算后错因与课标对照才会更新；旧结论不会消失，随时能回看。
      </p>
    </Callout>
  )
}

function MultiSubjectBlock({ paper, actions: { busy, splitOtherSubjects }, onEdit }: NoticeProps) {
  const { main, unlabeled } = paper.subjectGroups ?? {}
  const groups = paper.subjectGroups?.groups ?? []
  const others = paper.subjectGroups?.others ?? []
  const noun = paperKindOf(paper) === 'homework' ? '作业' : '手写题'
  const subjects = others.map(({ subject }) => subject).join('、')
  const pages = others.reduce((sum, { pageCount }) => sum + pageCount, 0)
  const ways = (
    <>
      <Button onClick={onEdit}>去删传错的图</Button>
      <Button disabled={busy || pages === 0} onClick={splitOtherSubjects}>
        {busy ? '处理中…' : `把${subjects} ${pages} 页拆成新的${noun}`}
      </Button>
    </>
  )
  return (
    <Callout title={`这次上传里有 ${groups.length} 个学科`} actions={ways}>
      <p>
        按每一页的识别结果：{groups.map(groupSize).join(' · ')}
        {unlabeled ? `（另有 ${unlabeled} 页没认出学科）` : ''}
      </p>
      <ul className={styles.list}>
        {groups.map(({ subject, pageIndexes }) => (
          <li key={subject} className="row">
            <b>{subject}</b>
            <span>{groupPages(pageIndexes ?? [])}</span>
            <Chip tone={subject === main ? 'on' : 'plain'}>{subject === main ? '留在这一项' : '可以拆出去'}</Chip>
          </li>
        ))}
      </ul>
      <p>
        {`其中几张如果是传错的，可以在「编辑${noun}」里删掉； 如果确实还上传了${subjects}的内容，可以把它拆成一份新的${noun} —— 照片和已经识别出来的题目都会原样带过去，`}
        <b>不会重新识别、不重复扣识别费</b>； 两份都会自动重算一遍结论（现在这一份的正确率是把两科混在一起算的）。
      </p>
    </Callout>
  )
}

function StartCallout({ paper, actions: { busy, startPaperAnalysis } }: NoticeProps) {
  const kind = paperKindOf(paper)
  const isHomework = kind === 'homework'
  const start = (
    <Button tone="primary" disabled={busy} onClick={() => startPaperAnalysis({ leaveAfterStart: true })}>
      {busy ? '提交中…' : PAPER_KIND_TEXTS[kind].submit}
    </Button>
  )
  return (
    <Callout tone="info" title={isHomework ? '这份作业还没有判卷' : '这份手写题还没有分析'} actions={start}>
      <p>
        {isHomework
          ? '照片已保存好。点下面的按钮开始判卷：先逐页提取题目，再由系统独立把每道题解一遍、给出标准答案，然后逐题判分，最后按判分结果归错因、对照课标。'
          : '照片已保存好。点下面的按钮开始识别：会逐页提取题目、自动合并重复题、判对错并做归因。'}
        <br />
        提交后可以先去做别的 —— 列表里这份会转圈，跑完回来看结论。
      </p>
    </Callout>
  )
}

function FailedPagesCallout({ paper: { failedPages }, actions: { busy, startPaperAnalysis } }: NoticeProps) {
  if (!failedPages?.length) return null
  const redo = (
    <Button disabled={busy} onClick={() => startPaperAnalysis({ reExtract: true, leaveAfterStart: true })}>
      重新做所有处理
    </Button>
  )
  return (
    <Callout tone="bad" actions={redo}>
      <p>{`第 ${pageNumbers(failedPages)} 页识别失败（其余页正常）。可以点「重新做所有处理」（会整卷重跑识别，不只这一页）。`}</p>
    </Callout>
  )
}

function ReviewNotesCallout({ paper }: { paper: ExamPaper }) {
  if (!paper.reviewNotes?.length) return null
  return (
    <Callout title={paperKindOf(paper) === 'homework' ? '这份作业可能没收全' : '这份卷子可能没收全'}>
      {paper.reviewNotes.map(({ code, hint }) => (
        <p key={code + hint}>{hint}</p>
      ))}
      <p className="small">上面这条来自识别后的自检（不是照片质量判定）。重拍或换页后重新分析即可。</p>
    </Callout>
  )
}

function ExcludedPagesCallout({ paper }: { paper: ExamPaper }) {
  const excluded = paper.excludedPages ?? []
  const warnings = paper.preprocessWarnings ?? []
  if (excluded.length + warnings.length === 0) return null
  return (
    <Callout title="这些页没算进统计">
      {excluded.map(({ pageIndex, hint, qualityScore }) => (
        <p key={pageIndex}>{`第 ${pageIndex + 1} 页：${hint ?? ''}（质量分 ${Math.round(qualityScore ?? 0)}）`}</p>
      ))}
      {warnings.map(({ code, pageIndexes, hint }) => (
        <p
          key={`${code}:${pageIndexes}`}
          className="muted"
        >{`第 ${pageNumbers(pageIndexes ?? [])} 页：${hint ?? ''}`}</p>
      ))}
      <p className="small">其余页的题目与正确率照常统计；这些页仍可点「看原图」回看。</p>
    </Callout>
  )
}

export function SupersededCallout({ canRevise }: { canRevise: boolean }) {
  return (
    <Callout title="这份已被后来的版本取代">
      <p>
        你后来又传了同一叠材料，那份是新的。这里的结论只作历史留档，不会再更新 ——
        {canRevise ? '要改判或重新分析，请到列表里打开新的那份。' : '要看新的结论，请到列表里打开新的那份。'}
      </p>
    </Callout>
  )
}

export function AppealsCallout({ count, onOpen }: { count: number; onOpen: () => void }) {
  if (count <= 0) return null
  const open = (
    <Button tone="primary" onClick={onOpen}>
      逐题确认
    </Button>
  )
  return (
    <Callout title={`有 ${count} 道题孩子认为做对了，等你确认`} actions={open}>
      <p>同意后才会改成做对，并重算整卷正确率、错题集与知识缺口；不同意则保留原判，孩子会看到你的结论。</p>
    </Callout>
  )
}
