import { useEffect, useRef, useState } from 'react'
import { HOMEWORK_TASK_PHOTOS_MAX, HOMEWORK_TASK_TEXT_MAX } from '#domain/examPapers.ts'
import { Button } from '#kit/controls/Button.tsx'
import { Field, Input, TextArea } from '#kit/controls/Field.tsx'
import { failureMessage } from '#kit/data/errorText.ts'
import { ActionNotice, useAction } from '#kit/data/useAction.tsx'
import { Drawer } from '#kit/dialogs/Drawer.tsx'
import { useHabitNote } from '#kit/forms/useHabitNote.ts'
import { type CropRect, cropImageDataUrl } from '#kit/images/cropImage.ts'
import { useUnsaved } from '#kit/unsaved/unsaved.ts'
import { homeworkTasksApi } from '#service/api/homeworkTasksApi.ts'
import { InsertChips } from '../PaperPieces.tsx'
import { sheetPhotoToJpeg } from '../photoPreparation.ts'
import { CropStep } from '../photos/CropStep.tsx'
import { AddThumbnail, PhotoChooser, Thumbnail, Thumbnails } from '../photos/Thumbnails.tsx'
import { TASK_LIST_HABIT_CHIPS, unsentQuestion } from '../uploadTexts.ts'
import styles from './HomeworkTasks.module.css'
import { habitStatusText } from './taskDay.ts'

type SheetPhoto = Awaited<ReturnType<typeof sheetPhotoToJpeg>>

interface ImportProps {
  open: boolean
  studentId: string
  dateKey: string
  onClose: () => void
  onDone: () => void
  /** The import may have begun all the same. */
  onFailed?: () => void
}

/** Stays mounted while closed, so that photos and text wait until an import succeeds. */
export function AssignmentSheetImportDrawer({ open, studentId, dateKey, onClose, onDone, onFailed }: ImportProps) {
  const [photos, setPhotos] = useState<SheetPhoto[]>([])
  const [text, setText] = useState('')
  const [day, setDay] = useState(dateKey)
  const [cropped, setCropped] = useState<SheetPhoto | null>(null)
  const chooser = useRef<HTMLInputElement>(null)
  const habit = useHabitNote(studentId, open)
  const action = useAction(studentId)
  const { tell } = action
  useUnsaved({
    record: null,
    dirty: photos.length > 0 || text.trim() !== '',
    draft: [text, ...photos.map(({ id }) => id)],
    question:
      photos.length > 0 ? unsentQuestion(photos.length) : '粘贴的作业文字还没提交，现在离开就没有了。确定不要了吗？',
  })
  const isSubmitting = action.busy('submit')

  useEffect(() => {
    if (!open) return
    setDay(dateKey)
    tell(null)
  }, [open, dateKey, tell])

  const addPhotos = (files: File[]) => {
    const room = HOMEWORK_TASK_PHOTOS_MAX - photos.length
    if (room <= 0) return tell('一次最多 6 张', 'bad')
    const convert = async () => {
      for (const file of files.slice(0, room)) {
        await sheetPhotoToJpeg(file).then(
          (photo) => setPhotos((before) => [...before, photo]),
          (failure) => tell(failureMessage(failure, '这张图读不出来'), 'bad'),
        )
      }
    }
    action.run(convert, { id: 'pick' })
  }

  const crop = async (photo: SheetPhoto, rect: CropRect) => {
    tell(null)
    const { dataUrl, bytes } = await cropImageDataUrl(photo.dataUrl, rect, { maxEdge: 1600, quality: 0.86 })
    setPhotos((before) => before.map((one) => (one === photo ? { ...one, dataUrl, bytes } : one)))
  }

  const submit = () => {
    const images = photos.map(({ dataUrl }) => dataUrl)
    const pasted = text.trim()
    if (images.length === 0 && !pasted) return tell('拍一张作业单，或者把老师发的作业文字粘进来', 'bad')
    const batch = { ...(images.length > 0 && { images }), ...(pasted && { text: pasted }), dateKey: day || dateKey }
    action.run(() => habit.flush().then(() => homeworkTasksApi.createBatch(studentId, batch)), {
      id: 'submit',
      fallback: '没能提交，请重试',
      onDone: () => {
        setPhotos([])
        setText('')
        onDone()
      },
      onFailed,
    })
  }

  return (
    <Drawer
      open={open}
      width={520}
      title="上传作业单"
      subtitle="拍老师写在黑板上的作业，或把群里发的作业文字粘进来 —— 会自动按学科整理成任务项。"
      footer={
        <>
          <Button onClick={onClose}>取消</Button>
          <Button tone="primary" busy={isSubmitting} disabled={action.busy()} onClick={submit}>
            {isSubmitting ? '提交中…' : '开始整理'}
          </Button>
        </>
      }
      onClose={onClose}
    >
      <Field label="记到哪一天">
        <Input type="date" value={day} onChange={({ target }) => setDay(target.value)} />
      </Field>
      <Field group label="作业单照片（最多 6 张）">
        <Thumbnails>
          {photos.map((photo, at) => (
            <Thumbnail
              key={photo.id}
              src={photo.dataUrl}
              alt={`第 ${at + 1} 张作业单`}
              crop={{ text: '裁', title: '裁掉多余的桌面、白边' }}
              removeLabel="移除这张"
              disabled={isSubmitting}
              onCrop={() => setCropped(photo)}
              onRemove={() => setPhotos(photos.filter((one) => one !== photo))}
            />
          ))}
          {photos.length < HOMEWORK_TASK_PHOTOS_MAX && (
            <AddThumbnail sign="+" disabled={action.busy()} onClick={() => chooser.current?.click()}>
              拍照 / 选图
            </AddThumbnail>
          )}
        </Thumbnails>
        <PhotoChooser ref={chooser} onFiles={addPhotos} />
      </Field>
      <Field
        label="或者粘贴作业文字"
        hint="图和文字可以一起给：图里有的、文字里补的，会整理到同一份清单里。整理大约需要十几秒，可以离开这一页。"
      >
        <TextArea
          rows={5}
          maxLength={HOMEWORK_TASK_TEXT_MAX}
          placeholder="例：语文 背诵第9课，家长签字；数学 练习册P32-33；英语 听读Unit3"
          value={text}
          onChange={({ target }) => setText(target.value)}
        />
      </Field>
      <section className={styles.habit}>
        <h3>我的习惯（可选，写一次就记住）</h3>
        <InsertChips
          lead="和「上传新作业」判卷用的是同一份 —— 在这里写，判卷那次也会跟着用。"
          chips={TASK_LIST_HABIT_CHIPS}
          value={habit.habit}
          max={habit.max}
          disabled={isSubmitting || habit.phase === 'loading'}
          onChange={habit.onChange}
        />
        <TextArea
          rows={2}
          aria-label="我的习惯（长期，整理清单和判卷都会带上）"
          placeholder="例如：同一天作业按语文、数学、英语排；练习册要写清页码题号；口头作业也记一条。"
          disabled={isSubmitting}
          value={habit.habit}
          onChange={({ target }) => habit.onChange(target.value)}
        />
        <p className={habit.phase === 'error' ? 'field-error' : 'small'} aria-live="polite">
          {habitStatusText(habit)}
        </p>
      </section>
      <ActionNotice of={action} />
      {cropped && (
        <CropStep
          src={cropped.dataUrl}
          title={`裁剪第 ${photos.findIndex(({ id }) => id === cropped.id) + 1} 张作业单`}
          hint="拖四个角或四条边，只留老师写的那块 —— 桌面、手指、多余的白边都可以裁掉"
          crop={(rect) => crop(cropped, rect)}
          onFailed={(reason) => tell(reason, 'bad')}
          onClose={() => setCropped(null)}
        />
      )}
    </Drawer>
  )
}
