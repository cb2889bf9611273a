/*
 * Draws a quiet button and the dialog of instructions that it opens. The open flag lives in this
 * component alone, set by the button and cleared by the dialog's close callback, so reading the
 * help leaves the state of the tab untouched. The last item of the list depends on `readonly`: a
 * parent is told that the pupil keeps the progress, anyone else how to move the line and start
 * practice.
 */
import { CircleHelp } from 'lucide'
import { useState } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { InfoModal } from '#kit/dialogs/InfoModal.tsx'
import styles from './TextbookSyncTab.module.css'

export function SyncHelp({ readonly }: { readonly: boolean }) {
  const [isOpen, setOpen] = useState(false)
  return (
    <>
      <Button
        tone="quiet"
        small
        icon={CircleHelp}
        aria-label="查看教材同步视图的使用说明"
        onClick={() => setOpen(true)}
      >
        使用说明
      </Button>
      <InfoModal open={isOpen} title="教材同步视图 · 使用说明" onClose={() => setOpen(false)}>
        <ol className={styles.help}>
          <li>
            进度线<b>以上是已学</b>、<b>以下是未学</b>
            {';线的位置默认按孩子的档案年级和当前月份推算, 推不出来时从'}
            <b>「还没开始学」</b>放起,照常用线上一格一格调。
          </li>
          <li>
            点课时名,可以在<b>右侧</b>看那一课的课程学习要求(课标原文);右侧这块内容<b>常驻</b>
            {', 默认显示'}
            <b>已学线上面那一格</b>的课时(往上找最近的一课),点别的课时就换成那一个。
          </li>
          <li>
            右侧显示的那一课<b>会被记住</b>(按<b>孩子</b>和<b>学科</b>
            {'各记一处):下次进来还在那一课。 若那一课在新教材里已经不存在了,就自动回到已学线上面那一格。'}
          </li>
          <li>
            {readonly
              ? '家长只读 —— 进度由学生本人在自己的账号里维护。'
              : '进度线只能用线上的 − ＋ 一格一格调(拖不动,点目录也不会动);点任一条要求右侧的「学习」即可练这一条,也可以按课时 / 单元 / 本册 / 学年 / 学科整片练 —— 练习由 AI 实时生成、会消耗积分,所以点完会先请你确认一次。'}
          </li>
        </ol>
      </InfoModal>
    </>
  )
}
