import { Notice } from '#kit/controls/Notice.tsx'
import type { TreeLeaf } from '#service/api/englishTreeApi.ts'
import { LeafPanel } from './LeafPanel.tsx'
import styles from './leafPanel.module.css'

const TEMPLATE_NOTE =
  '（「识别与…相关的语言现象」那一类），不是这个语法点独有的内容。 树上先按要素层画出来占位，等 L3 要素补写回灌后重跑构建，文字会自动换成真要素，这一片也会变深。'

const counted = (index: number | undefined, unit: string) =>
  typeof index === 'number' && index >= 0 && `第 ${index + 1} ${unit}`

/** A leaf that stands for one element of a grammar point: it is explained, not drilled. */
export function ElementLeafCard({ leaf, onClose }: { leaf: TreeLeaf; onClose: () => void }) {
  const place = ['考查要素', leaf.shortName, counted(leaf.directionIndex, '个方向'), counted(leaf.elementIndex, '条')]
  return (
    <LeafPanel title={leaf.label || '考查要素'} note={place.filter(Boolean).join(' · ')} onClose={onClose}>
      <div>
        <p className="small">这条要素要考的是</p>
        <p className={styles.stem}>{leaf.elementText || '（要素原文缺失）'}</p>
      </div>
      {leaf.canDoText && (
        <div>
          <p className="small">所属考查方向（点上要求）</p>
          <p>{leaf.canDoText}</p>
        </div>
      )}
      {leaf.isTemplate === true && (
        <Notice tone="warn">
          这条要素当前还是<b>模板骨架</b>
          {TEMPLATE_NOTE}
        </Notice>
      )}
      <p className="small">
        要素叶只读：它没有词槽，不能单独出题。要练这个语法点，点上同一小枝里的<b>词叶</b>
        {'（有词槽的那种）， 或去「英语 · 语法专项」按考查方式练。'}
      </p>
    </LeafPanel>
  )
}
