import { useState } from 'react'
import { useAction } from '#kit/data/useAction.tsx'
import { ConfirmModal } from '#kit/dialogs/ConfirmModal.tsx'
import { practiceApi } from '#service/api/practiceApi.ts'

interface FigurePromptProps {
  studentId: string
  questionId: string
  onFigure: (imageId: string) => void
}

/** Offers a figure for a question that can hardly be answered without one. */
export function FigurePrompt({ studentId, questionId, onFigure }: FigurePromptProps) {
  const [open, setOpen] = useState(true)
  const action = useAction()
  const busy = action.busy()

  const draw = () =>
    action.run(() => practiceApi.figure(studentId, questionId), {
      onDone: (answer) => answer?.ok && answer.figureImageId && onFigure(answer.figureImageId),
      onSettled: () => setOpen(false),
    })

  return (
    <ConfirmModal
      open={open}
      title="本题需要使用图片"
      confirmText="允许生成图片"
      cancelText="不使用图片"
      busy={busy}
      onConfirm={draw}
      onCancel={() => busy || setOpen(false)}
    >
      <p>
        本题属于<b>必须配图才能更好作答</b>的题目,但图片教学开关未开启。
        <br />
        是否<b>仅为本道题</b>生成一张题目图帮助理解?(只此一题,不改变全局设置)
      </p>
      <p className="small">
        💡 规则提示:若<b>不使用图片</b>仍能<b>完美答对</b>(答案与思路均正确),将额外为您提升<b>空间想象能力</b>
        ——证明您无需看图、纯文字就完成了空间图形推演。
      </p>
    </ConfirmModal>
  )
}
