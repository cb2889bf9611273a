import { Button } from '#kit/controls/Button.tsx'
import { classes } from '#kit/controls/classes.ts'
import { segmentEnd } from '../model/curve.ts'
import { worldToScreen } from '../model/viewport.ts'
import type { EditScene } from './editDrag.ts'
import styles from './edits.module.css'
import type { TreeEditor } from './useTreeEdits.ts'

/** The toolbar's part of the edit mode. */
export function EditControls({ editor }: { editor: TreeEditor }) {
  const { isOn, notice } = editor
  return (
    <>
      <Button small tone={isOn ? 'soft' : 'quiet'} aria-pressed={isOn} data-etree-edit-toggle onClick={editor.toggle}>
        {isOn ? '退出编辑模式' : '编辑模式'}
      </Button>
      <div className={styles.below}>
        {isOn && (
          <div className={styles.tools}>
            <Button small onClick={editor.exportFile}>
              导出布局
            </Button>
            <label className={classes('btn btn-sm', styles.file)}>
              导入布局
              <input
                type="file"
                className="sr-only"
                accept="application/json,.json"
                onChange={({ target }) => {
                  const file = target.files?.[0]
                  if (file) void editor.importFile(file)
                  target.value = ''
                }}
              />
            </label>
            <Button small onClick={editor.restoreDefaults}>
              恢复默认
            </Button>
            <span className={styles.count}>
              已调整 {editor.ownCount} 根 · 拖枝/根须：根部固定、子树跟随；空白处仍可平移画布
            </span>
          </div>
        )}
        {notice && (
          <span role="status" className={styles.notice}>
            {notice}
          </span>
        )}
      </div>
    </>
  )
}

/** Marks both ends of the segment that is dragged or under the pointer. */
export function EditOverlay({ editor, scene }: { editor: TreeEditor; scene: EditScene }) {
  const { isOn, highlighted, slide } = editor
  const node = isOn && scene.data.nodes.find(({ id }) => id === highlighted)
  if (!node) return null
  const start = worldToScreen([node.x, node.y], scene.vp, scene.size)
  const tip = worldToScreen(segmentEnd(node), scene.vp, scene.size)
  const canSlide = scene.parents.has(node.id)
  return (
    <div className={styles.overlay} data-etree-edit-node={node.id} aria-hidden>
      <i
        className={classes(styles.anchor, canSlide && styles.free, slide && styles.sliding)}
        data-etree-edit-anchor
        title={`${node.label ?? ''} · ${canSlide ? '挂点（可拖动，沿父枝滑动）' : '根部固定（主干无可滑父枝）'}`}
        style={{ left: start.x, top: start.y }}
      />
      {slide?.u !== undefined && (
        <span
          className={styles.readout}
          data-etree-edit-anchor-readout
          style={{ left: start.x + 14, top: start.y - 10 }}
        >
          挂点 {slide.u.toFixed(2)}
        </span>
      )}
      <i className={styles.tip} data-etree-edit-tip style={{ left: tip.x, top: tip.y }} />
    </div>
  )
}
