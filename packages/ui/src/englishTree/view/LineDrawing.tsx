import { memo } from 'react'
import { entryOf } from '#domain/lookup.ts'
import type { Point, TreeNode, TreeSnapshot } from '#service/api/englishTreeApi.ts'
import { nodeCurve } from '../model/curve.ts'
import { ofStage, snapshotNodes } from '../model/family.ts'
import { OTHER_KIND_COLOUR, TREE_KIND_COLOURS } from '../model/kinds.ts'

const LOW_END = '低端机降级：显示 SVG 线稿（矢量），不进直绘'
const NO_SCENE = '场景接口不可用或开关未启用（VELLORA_ENGLISH_TREE_ENABLED 默认 false）⇒ 回退 ⑥-a 线稿，不造兜底树'

const flipped = ([x, y]: Point) => `${x},${-y}`

function pathOf(node: TreeNode): string {
  const { p0, p1, p1b, p2 } = nodeCurve(node)
  return `M${flipped(p0)} ${p1b ? `C${flipped(p1)} ${flipped(p1b)}` : `Q${flipped(p1)}`} ${flipped(p2)}`
}

interface Props {
  snapshot: TreeSnapshot
  stage: string
  lowEnd?: boolean
  isLoading?: boolean
  fill?: boolean
}

/** The bare wood of the tree, for when the canvas can't be used. */
export const LineDrawing = memo(function LineDrawing({ snapshot, stage, lowEnd, isLoading, fill }: Props) {
  const box = ofStage(snapshot.bbox?.stages, stage)
  const viewBox = box
    ? `${box.minX} ${-box.maxY} ${box.widthWorld ?? box.maxX - box.minX} ${box.heightWorld ?? box.maxY - box.minY}`
    : '0 0 4000 7200'
  const isExplained = lowEnd || !isLoading
  return (
    <div className="etree-lines" data-etree-fill={fill ? '1' : undefined}>
      {isExplained && <p className="small">{lowEnd ? LOW_END : NO_SCENE}</p>}
      <svg role="img" aria-label="英语知识大树拓扑线稿" viewBox={viewBox} fill="none" strokeLinecap="round">
        {snapshotNodes(snapshot, stage).map((node) => (
          <path
            key={node.id}
            d={pathOf(node)}
            stroke={entryOf(TREE_KIND_COLOURS, node.kind) ?? OTHER_KIND_COLOUR}
            strokeWidth={Math.max(1, node.r0 / 12)}
          />
        ))}
      </svg>
      {isExplained && <p className="small">完整 920 图元 / 点叶练习需后端部署并将开关置 true（6c-b / 6c-c）。</p>}
    </div>
  )
})
