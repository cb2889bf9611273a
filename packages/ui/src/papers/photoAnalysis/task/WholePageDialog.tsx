import { useEffect, useRef } from 'react'
import { classes } from '#kit/controls/classes.ts'
import { Dialog } from '#kit/dialogs/Dialog.tsx'
import { itemFocusFrame, placeInFrame } from '../taskFigures.ts'
import { effectiveOutcome, HW_FULL_FRAME, itemLabel, outcomeLabel, pageLabel } from '../vocabulary.ts'
import { type ItemChoice, markClasses, NumberStrip } from './NumberStrip.tsx'
import { type PagePicture, PhotoPageImage } from './PhotoPageImage.tsx'
import styles from './Rail.module.css'

type WholePageProps = ItemChoice & { picture: PagePicture; onClose: () => void }

export function WholePageDialog({ picture, onClose, ...choice }: WholePageProps) {
  const { items, active, onReveal } = choice
  const activeRegion = useRef<HTMLButtonElement>(null)
  const isDrawn = picture.natural !== null

  useEffect(() => {
    if (!isDrawn) return
    const timer = setTimeout(() => activeRegion.current?.scrollIntoView({ block: 'center' }), 60)
    return () => clearTimeout(timer)
  }, [active.id, isDrawn])

  return (
    <Dialog
      open
      width={860}
      className={styles.whole}
      title="整页核对"
      note={`${pageLabel(active)} · 共 ${items.length} 题 · 当前${itemLabel(active)}`}
      onClose={onClose}
    >
      <p className="small">
        点题框或题号即刻切换（暗红＝做错 · 暗绿＝做对 · 灰＝未判定；虚线＝还没判定，是按卷面痕迹的初步判断）
      </p>
      <NumberStrip {...choice} />
      <div className={styles.sheet}>
        <PhotoPageImage {...picture} frame={HW_FULL_FRAME} alt="作业原图（整页）">
          {items.map((item) => {
            const frame = item.pageIndex === active.pageIndex && itemFocusFrame(item.blocks)
            if (!frame) return null
            const { outcome, preliminary } = effectiveOutcome(item)
            const label = `${itemLabel(item)} · ${outcomeLabel(outcome)}`
            return (
              <button
                key={item.id}
                ref={item === active ? activeRegion : undefined}
                type="button"
                className={classes(markClasses(item), styles.region)}
                style={placeInFrame(frame, HW_FULL_FRAME)}
                aria-pressed={item === active}
                title={`${label}${preliminary ? '（初步）' : ''}（点一下切到这一题）`}
                onClick={() => onReveal(item)}
              >
                <span>{preliminary ? `${label} · 初步` : label}</span>
              </button>
            )
          })}
        </PhotoPageImage>
      </div>
      <p className="small">
        框的位置来自识别出的区块坐标（无坐标的老记录会自动回落焦点视图）；<b>框的颜色＝对错结论</b>
        ：暗红＝做错（含部分对）、暗绿＝做对、灰＝未判定 —— 当前题用实线加粗标出；<b>点线框</b>
        表示这一题还没判定，颜色来自初步分类，判定后会自动更新。
      </p>
    </Dialog>
  )
}
