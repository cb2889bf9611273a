import { useState } from 'react'
import { EXAM_PAPER_MAX_PAGES, EXAM_PAPER_NOTE_MAX, EXAM_PAPER_TITLE_MAX } from '#domain/examPapers.ts'
import { SUBJECTS } from '#domain/subjects.ts'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { Field, Input, Select, TextArea } from '#kit/controls/Field.tsx'
import { Notice } from '#kit/controls/Notice.tsx'
import { reveal } from '#kit/controls/reveal.ts'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { useHabitNote } from '#kit/forms/useHabitNote.ts'
import { Stressed } from '#kit/text/Stressed.tsx'
import { useUnsaved } from '#kit/unsaved/unsaved.ts'
import { examPapersApi } from '#service/api/examPapersApi.ts'
import { InsertChips } from '../PaperPieces.tsx'
import { PAPER_KIND_TEXTS } from '../paperKinds.ts'
import { FoldedList } from '../photos/FoldedList.tsx'
import { FormSection } from '../photos/FormSection.tsx'
import { PhotoShootPanel } from '../photos/PhotoShootPanel.tsx'
import { PickedPhotoStrip } from '../photos/PickedPhotoStrip.tsx'
import { forceablePageIndices } from '../photos/pageVerdicts.ts'
import { PHOTO_BUDGET_LABEL } from '../photos/pickedPhotos.ts'
import { UploadBudgetBar } from '../photos/UploadBudgetBar.tsx'
import { PAPER_NOTE_CHIPS, PAPER_NOTE_PROMPTS, unsentQuestion } from '../uploadTexts.ts'
import { HabitSection } from './HabitSection.tsx'
import styles from './PaperUploadCard.module.css'
import { duplicateLine } from './uploadRules.ts'
import { type UploadHost, usePaperUpload } from './usePaperUpload.ts'

const HOMEWORK_WORDS = {
  closed: '作业判卷暂未开通（管理端还没有配置识别模型），请联系管理员。',
  example: '例如：数学第三单元练习，共 2 页；第 5、7 题没做完。老师只打了勾、没写正确答案。最近在学一元一次方程。',
  duration: '判卷要逐页识别、再逐题求解标准答案，约 1–3 分钟，中途请勿关闭页面',
}

const OTHER_WORDS = {
  closed: '手写题分析暂未开通（管理端还没有配置识别模型），请联系管理员。',
  example:
    '例如：数学期中考试，满分 120，我考了 98。老师只批了客观题，解答题只标了得分；最后一道大题没做完。最近在学一元一次方程。',
  duration: '识别需逐页调用视觉模型，约 1–3 分钟，中途请勿关闭页面',
}

interface PaperUploadCardProps extends UploadHost {
  role: 'student' | 'parent'
  onCancel: () => void
}

/** Makes one new paper out of photos and starts its analysis. What was picked and written goes along to another kind. */
export function PaperUploadCard({ role, onCancel, ...host }: PaperUploadCardProps) {
  const { studentId } = host
  const [kind, setKind] = useState(host.kind)
  const isHomework = kind === 'homework'
  const texts = { ...PAPER_KIND_TEXTS[kind], ...(isHomework ? HOMEWORK_WORDS : OTHER_WORDS) }
  const { current: availability, refresh: countAgain } = useAsyncData(
    () => examPapersApi.availability(studentId),
    [studentId],
  )
  const pageLimit = availability?.maxPages ?? EXAM_PAPER_MAX_PAGES
  const noteMax = availability?.noteMax ?? EXAM_PAPER_NOTE_MAX
  const [subject, setSubject] = useState('')
  const [title, setTitle] = useState('')
  const [note, setNote] = useState('')
  const habit = useHabitNote(studentId, isHomework)
  const onDone = (paperId: string) => {
    settled()
    return host.onDone(paperId)
  }
  // The photos have arrived, even where their analysis couldn't begin.
  const onCreated = (paperId?: string) => {
    if (paperId) settled()
    countAgain()
    return host.onCreated(paperId)
  }
  const upload = usePaperUpload(
    { ...host, kind, onCreated, onDone },
    { subject, title, note, pageLimit, flushHabit: habit.flush },
  )
  const { photos, busy, error, duplicate, submitPaperUpload } = upload
  const count = photos.picked.length
  // What is being sent keeps the kind that it was sent as.
  if (host.kind !== kind && !busy) setKind(host.kind)
  const settled = useUnsaved({
    record: null,
    dirty: count > 0 || photos.preparing || note.trim() !== '',
    draft: [note, ...photos.picked.map(({ id }) => id)],
    question: count > 0 ? unsentQuestion(count) : '写好的补充信息还没上传，现在离开就没有了。确定不要了吗？',
  })

  return (
    <Card
      className={styles.card}
      title={texts.upload}
      actions={availability?.enabled && <Chip>{`今日还可新建 ${availability.remaining} 份`}</Chip>}
    >
      {availability && !availability.enabled && <Notice tone="warn">{texts.closed}</Notice>}

      {/* The day's homework may have pushed the card out of the window. */}
      <div ref={reveal} className={styles.names}>
        <Field label={subject ? '学科' : '学科（自动识别）'}>
          <Select
            title={subject ? '按你选的学科算' : '从卷面判断学科；识别后可在这份手写题的「编辑」里改'}
            value={subject}
            disabled={busy}
            onChange={(event) => setSubject(event.target.value)}
          >
            <option value="">自动识别（推荐）</option>
            {SUBJECTS.map((name) => (
              <option key={name}>{name}</option>
            ))}
          </Select>
        </Field>
        <Field label="标题（可不填）">
          <Input
            maxLength={EXAM_PAPER_TITLE_MAX}
            placeholder="不填也行 —— 识别完会按卷面和补充信息自动起名"
            value={title}
            disabled={busy}
            onChange={(event) => setTitle(event.target.value)}
          />
        </Field>
      </div>

      <FormSection
        title={
          <>
            {texts.photoTitle} <Chip tone="on">必填</Chip>
          </>
        }
        caption={`一页一张 · 单次最多 ${pageLimit} 张 / 合计 ${PHOTO_BUDGET_LABEL}（超额自动压缩）`}
      >
        <PhotoShootPanel
          variant="hero"
          count={count}
          roomLeft={pageLimit - count}
          disabled={busy}
          preparing={photos.preparing}
          onPick={photos.pick}
        />
        {count > 0 && (
          <>
            <p className="small">
              按页序排的；页与页之间有重复题目没关系，系统会自动合并。拍歪了点缩略图下的 ↺ / ↻ 转正。
            </p>
            <PickedPhotoStrip {...photos.strip} busy={busy} labelOf={(index) => `第 ${index + 1} 页`} />
            <UploadBudgetBar picked={photos.picked} />
          </>
        )}
      </FormSection>

      <FormSection
        title="补充信息"
        caption="可选 —— 写一点，归因和课标对应会准很多"
        counter={`${note.length} / ${noteMax}`}
      >
        <InsertChips
          lead="点一下插入："
          chips={PAPER_NOTE_CHIPS}
          value={note}
          max={noteMax}
          disabled={busy}
          onChange={setNote}
        />
        <TextArea
          rows={3}
          aria-label="补充信息"
          placeholder={texts.example}
          value={note}
          disabled={busy}
          onChange={(event) => setNote(event.target.value.slice(0, noteMax))}
        />
        <FoldedList
          title={`写这些最有用（${PAPER_NOTE_PROMPTS.length} 条，不写也能分析）`}
          items={PAPER_NOTE_PROMPTS}
        />
      </FormSection>

      {isHomework && <HabitSection of={habit} role={role} busy={busy} />}

      {error && (
        <Notice key={error} tone="bad" reveal>
          <Stressed text={error} />
        </Notice>
      )}
      {upload.forceAllowed && !busy && (
        <div>
          <Button
            tone="soft"
            disabled={photos.preparing}
            onClick={() => submitPaperUpload(true, forceablePageIndices(photos.verdicts))}
          >
            仍然分析（可能识别不准）
          </Button>
        </div>
      )}
      {duplicate && !busy && (
        <div ref={reveal} className={styles.duplicate} role="dialog" aria-label="这批照片已经传过一份">
          <h3>这批照片已经传过一份</h3>
          <p>{duplicateLine(duplicate)}</p>
          <p className={styles.why}>多半是上次上传还没跑完连接就断了 —— 照片其实已经传上去，不用再传一遍。</p>
          <div className="row">
            <Button tone="primary" onClick={upload.reuseUploadedPaper}>
              接着用那一份
            </Button>
            <Button disabled={photos.preparing} onClick={() => submitPaperUpload(false, undefined, duplicate.paperId)}>
              重新分析并替换它
            </Button>
            <Button onClick={upload.dismissDuplicate}>取消</Button>
          </div>
        </div>
      )}

      <div className={styles.foot}>
        <p className="small" aria-live="polite">
          {upload.progress || (count > 0 ? texts.duration : '先选好照片才能开始')}
        </p>
        <div className="row">
          <Button disabled={busy} onClick={onCancel}>
            取消
          </Button>
          <Button
            tone="primary"
            busy={busy || photos.preparing}
            disabled={count === 0}
            onClick={() => submitPaperUpload()}
          >
            {busy ? texts.submitting : texts.submit}
          </Button>
        </div>
      </div>
    </Card>
  )
}
