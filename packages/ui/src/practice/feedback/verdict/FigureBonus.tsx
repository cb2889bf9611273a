import { Notice } from '#kit/controls/Notice.tsx'

/** Praise for a pupil who worked a question out in space without its figure. */
export function FigureBonus() {
  return (
    <Notice tone="ok">
      <h2>空间想象能力已提升!</h2>
      <p>
        本题属于必须配图的题目,但您<b>未使用图片</b>仍凭纯文字完成空间图形推演并给出<b>完美答案</b>,已为您额外提升
        <b>空间想象能力</b>(+0.3)。
      </p>
    </Notice>
  )
}
