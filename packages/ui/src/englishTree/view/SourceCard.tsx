import { entryOf } from '#domain/lookup.ts'
import { Button } from '#kit/controls/Button.tsx'
import type { TreeNode } from '#service/api/englishTreeApi.ts'
import { TREE_KIND_LABELS, TREE_STAGE_LABELS } from '../model/kinds.ts'

interface Props {
  node: TreeNode
  /** What is lit: the segment with all that grows from it, and their leaves. */
  segments: number
  leaves: number
  onClose: () => void
}

/** Where in the curriculum the selected segment comes from. */
export function SourceCard({ node, segments, leaves, onClose }: Props) {
  const { label, kind, ref, leafs } = node
  const stage = node.stage ?? 'all'
  return (
    <div className="etree-src" data-etree-nodrag>
      <header>
        <b>{label}</b>
        <span className="small">
          {entryOf(TREE_KIND_LABELS, kind) ?? kind} · {entryOf(TREE_STAGE_LABELS, stage) ?? stage}
        </span>
        <Button small tone="quiet" aria-label="取消选中并关闭出处" onClick={onClose}>
          ×
        </Button>
      </header>
      {ref ? (
        <p>
          出处 <code>{ref}</code>
        </p>
      ) : (
        <p>本段无教学出处（地下根系＝几何装饰层）</p>
      )}
      {typeof leafs === 'number' && (
        <p>
          {leafs > 0 ? `本枝挂 ${leafs} 片叶，可直接点叶练习` : '芽：本点暂无词可承载（二期例句槽的挂点，只标不删）'}
        </p>
      )}
      <p className="small">
        已高亮本枝及以下 {Math.max(0, segments - 1)} 根枝 · {leaves} 片叶
      </p>
    </div>
  )
}
