import { EXAM_PAPER_MAX_PAGES, EXAM_PAPER_NOTE_MAX, EXAM_PAPER_TITLE_MAX } from '#domain/examPapers.ts'
import { isOneOf } from '#domain/lookup.ts'
import { SUBJECTS } from '#domain/subjects.ts'
import { Button } from '#kit/controls/Button.tsx'
import { Input, Select, TextArea } from '#kit/controls/Field.tsx'
import { Notice } from '#kit/controls/Notice.tsx'
import { Drawer } from '#kit/dialogs/Drawer.tsx'
import { Callout } from '../detail/pieces.tsx'
import { InsertChips } from '../PaperPieces.tsx'
import { paperKindOf } from '../paperKinds.ts'
import { FoldedList } from '../photos/FoldedList.tsx'
import { FormSection } from '../photos/FormSection.tsx'
import { PhotoShootPanel } from '../photos/PhotoShootPanel.tsx'
import { PickedPhotoStrip } from '../photos/PickedPhotoStrip.tsx'
import { forceablePageIndices } from '../photos/pageVerdicts.ts'
import { UploadBudgetBar } from '../photos/UploadBudgetBar.tsx'
import { PAPER_NOTE_CHIPS, PAPER_NOTE_PROMPTS } from '../uploadTexts.ts'
import styles from './edit.module.css'
import { PageListEditor } from './PageListEditor.tsx'
import { type PaperEditHost, usePaperEdits } from './usePaperEdits.ts'

const HOMEWORK_WORDS = {
  title: '编辑这份作业',
  subtitle: '改完点「保存并重新判卷」才会进结论；只改标题不用重算，改学科必须重算。',
  running: '判卷中…',
  upload: (count: number) => `上传 ${count} 张并判卷`,
  redo: '保存并重新判卷',
}

const OTHER_WORDS = {
  title: '编辑这份手写题',
  subtitle: '改完点「保存并重新分析」才会进结论；只改标题不用重算，改学科必须重算。',
  running: '分析中…',
  upload: (count: number) => `上传 ${count} 张并分析`,
  redo: '保存并重新分析',
}

function subjectAside(source: string | undefined): string {
  if (source === 'auto') return '系统按卷面识别，可改 · 改完要重新分析'
  return source === 'pending' ? '还没识别出来，请选一个' : '你指定的 · 改完要重新分析'
}

interface PaperEditDrawerProps extends PaperEditHost {
  open: boolean
  /** Asked for by what a closed drawer tells of; left out, it tells nothing. */
  onOpen?: () => void
  onClose: () => void
  /** An analysis runs: nothing can be changed. */
  analyzing: boolean
  /** What went wrong with it; the drawer covers where the page tells. */
  analysisError?: string
}

/** Corrects an uploaded paper: its texts, its stored pages, and further photos. While closed it tells what waits in it. */
export function PaperEditDrawer({ open, onOpen, onClose, analyzing, analysisError, ...host }: PaperEditDrawerProps) {
  const { studentId, paper } = host
  const edits = usePaperEdits(host)
  const { subject, title, note, photos, pageCount, room, busy, stale, error, message } = edits
  const words = paperKindOf(paper) === 'homework' ? HOMEWORK_WORDS : OTHER_WORDS
  const newCount = photos.picked.length
  const off = busy || analyzing
  const textState = edits.textsChanged ? '有未保存的改动' : '已保存'
  const photoState = `${newCount} 张新照片还没上传`
  const waiting = [newCount > 0 && photoState, edits.textsChanged && textState].filter(Boolean)

  if (!open) {
    return (
      onOpen &&
      waiting.length > 0 && (
        <Callout
          className={styles.waiting}
          title={`「编辑」里：${waiting.join('，')}`}
          actions={
            <Button small onClick={onOpen}>
              接着编辑
            </Button>
          }
        />
      )
    )
  }

  const footer = (
    <>
      {/* Above the buttons, where they stay in view however far the pages scroll. */}
      <div className={styles.outcome}>
        {(error || analysisError) && <Notice tone="bad">{error || analysisError}</Notice>}
        {edits.forceAllowed && newCount > 0 && !busy && (
          <Button tone="soft" onClick={() => edits.appendPickedPages(true, forceablePageIndices(photos.verdicts))}>
            仍然添加（可能识别不准）
          </Button>
        )}
        {message && <Notice tone="ok">{message}</Notice>}
      </div>
      <p className={styles.state}>
        <b>{busy ? '处理中…' : newCount > 0 ? photoState : textState}</b>
        <span className="small">{stale ? '结论还是改动前的' : paper.analysis && '结论已是最新'}</span>
      </p>
      <Button disabled={off} onClick={edits.saveOnly}>
        只保存
      </Button>
      <Button tone="primary" disabled={off} busy={photos.preparing} onClick={edits.saveAndReanalyze}>
        {analyzing ? words.running : newCount > 0 ? words.upload(newCount) : words.redo}
      </Button>
    </>
  )

  return (
    <Drawer open title={words.title} subtitle={words.subtitle} width={480} footer={footer} onClose={onClose}>
      <div className={styles.sections}>
        <FormSection title="学科" caption={subjectAside(paper.subjectSource)}>
          <Select
            aria-label="学科"
            value={subject.draft}
            disabled={off}
            onChange={(event) => subject.set(event.target.value)}
          >
            {!isOneOf(SUBJECTS, subject.draft) && (
              <option value={subject.draft} disabled>
                {subject.draft || '请选择学科'}
              </option>
            )}
            {SUBJECTS.map((name) => (
              <option key={name}>{name}</option>
            ))}
          </Select>
        </FormSection>

        <FormSection title="标题" caption="名字而已，不影响任何判断">
          <Input
            aria-label="标题"
            placeholder="留空 ＝ 交给系统自动命名"
            value={title.draft}
            disabled={off}
            onChange={(event) => title.set(event.target.value.slice(0, EXAM_PAPER_TITLE_MAX))}
          />
        </FormSection>

        <FormSection title="补充信息" counter={`${note.draft.length} / ${EXAM_PAPER_NOTE_MAX}`}>
          <TextArea
            rows={4}
            aria-label="补充信息"
            placeholder="例如：这次是期中，满分 120 我考了 98；最后一道大题没做完，前面花太久。"
            value={note.draft}
            disabled={off}
            onChange={(event) => note.set(event.target.value.slice(0, EXAM_PAPER_NOTE_MAX))}
          />
          <InsertChips
            lead="点一下插入："
            chips={PAPER_NOTE_CHIPS}
            value={note.draft}
            max={EXAM_PAPER_NOTE_MAX}
            disabled={off}
            onChange={note.set}
          />
          <FoldedList title={`写这些最有用（${PAPER_NOTE_PROMPTS.length} 条）`} items={PAPER_NOTE_PROMPTS} />
        </FormSection>

        <FormSection title={`照片 · ${pageCount} 页`} caption="歪了点 ↺ / ↻，顺序 ← / →，传错可删">
          <PageListEditor
            studentId={studentId}
            paperId={paper.id}
            pages={paper.pages ?? []}
            disabled={off}
            onDone={edits.afterPageChange}
            onError={edits.pageChangeFailed}
          />
        </FormSection>

        <FormSection
          title="追加照片"
          caption={
            room > 0
              ? `当前 ${pageCount} 页，还能加 ${room} 页（补拍漏页 / 拍糊重拍）`
              : `已达 ${EXAM_PAPER_MAX_PAGES} 页上限`
          }
        >
          <PhotoShootPanel
            count={newCount}
            roomLeft={Math.max(0, room - newCount)}
            existingPages={pageCount}
            disabled={off}
            preparing={photos.preparing}
            onPick={edits.pick}
          />
          {newCount > 0 && (
            <>
              <PickedPhotoStrip {...photos.strip} busy={off} labelOf={(index) => `新增第 ${index + 1} 张`} />
              <UploadBudgetBar picked={photos.picked} />
              <div className="row">
                <Button tone="soft" disabled={off || photos.preparing} onClick={() => edits.appendPickedPages()}>
                  {busy ? '上传中…' : `上传这 ${newCount} 张`}
                </Button>
                <Button tone="quiet" disabled={off} onClick={photos.clear}>
                  取消
                </Button>
              </div>
            </>
          )}
          <p className="small">
            追加的照片排最后几页；与已有照片完全相同的图会自动跳过。只点「只保存」不会上传这些照片 ——
            右下那颗主按钮会一并上传并识别。
          </p>
        </FormSection>

        {stale && <Notice tone="warn">改动还没反映到结论里 —— 点底部「保存并重新分析」重算，旧结论不会消失。</Notice>}
      </div>
    </Drawer>
  )
}
