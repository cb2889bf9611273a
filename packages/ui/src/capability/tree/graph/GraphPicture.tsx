/*
 * Lays out the graph area: the canvas with the painting, an SVG over it for the selection, and the
 * zoom buttons, legend and tooltip. `useGraphStage` supplies the refs and the view state, while
 * the selected id belongs to the parent and changes through `onSelect`. A selection thus only
 * redraws the overlay's marks, in the pixel coordinates of the painting.
 */
import type { CSSProperties, ReactNode } from 'react'
import { NODE_TYPE_COLORS, NODE_TYPE_LABELS, type Point } from './board.ts'
import styles from './KnowledgeGraphCanvas.module.css'
import type { KnowledgeGraphLayout } from './layoutKnowledgeGraph.ts'
import { SelectionMarks } from './SelectionMarks.tsx'
import { useGraphStage, ZOOM_IN, ZOOM_OUT } from './useGraphStage.ts'
import { GRAPH_MAX_ZOOM, type Size } from './viewBox.ts'

/**
 * `Object.keys` is typed as plain strings, hence the cast that lets the entries index the colour
 * and label tables.
 */
const LEGEND = (Object.keys(NODE_TYPE_COLORS) as (keyof typeof NODE_TYPE_COLORS)[]).filter(
  (type) => type !== 'misconception',
)

/**
 * The tooltip's position goes in as ordinary styles and the room around it as custom properties,
 * which the stylesheet can read. React's style type does not know custom properties, hence the
 * cast.
 */
const placeOf = ({ x, y, room }: Point & { room: Size }) =>
  ({ left: x, top: y, '--room-x': `${room.width}px`, '--room-y': `${room.height}px` }) as CSSProperties

interface GraphPictureProps {
  layout: KnowledgeGraphLayout
  selectedId: string | null
  onSelect: (id: string | null) => void
  /** Stands after the zoom buttons. */
  children?: ReactNode
}

export function GraphPicture({ layout, selectedId, onSelect, children }: GraphPictureProps) {
  // As long as `backing` is unset, the veil is shown and the overlay has neither a view box nor
  // marks.
  const { area, canvas, overlay, backing, percent, tooltip, zoom, showAll } = useGraphStage(layout, onSelect)
  // An id that is not in the layout gives undefined, so no marks are drawn and nothing fails.
  const selected = selectedId === null ? undefined : layout.pts.get(selectedId)
  // Going back to the full view also drops the selection.
  const reset = () => {
    showAll()
    onSelect(null)
  }

  return (
    <div className={styles.graph}>
      <div ref={area} className={styles.area}>
        <canvas ref={canvas} role="img" aria-label="知识图谱" />
        <svg
          ref={overlay}
          viewBox={backing ? `0 0 ${backing.width} ${backing.height}` : undefined}
          preserveAspectRatio="none"
          aria-hidden="true"
        >
          {backing && selected && <SelectionMarks layout={layout} node={selected} backing={backing} />}
        </svg>
        {!backing && <p className={styles.veil}>正在绘制整幅图谱…</p>}
        <div className={styles.tools}>
          <button type="button" title="缩小" aria-label="缩小" onClick={() => zoom(ZOOM_OUT)}>
            −
          </button>
          <span className={styles.percent}>{percent}%</span>
          <button type="button" title="放大" aria-label="放大" onClick={() => zoom(ZOOM_IN)}>
            +
          </button>
          <button type="button" title="回到全图" onClick={reset}>
            重置
          </button>
          {children}
        </div>
        <p className={styles.legend}>
          {LEGEND.map((type) => (
            <span key={type}>
              <i style={{ background: NODE_TYPE_COLORS[type] }} />
              {NODE_TYPE_LABELS[type]}
            </span>
          ))}
          <span>
            <i className={styles.dashes} />
            AI语义关联
          </span>
        </p>
        {tooltip && (
          <p className={styles.tooltip} style={placeOf(tooltip)} role="tooltip">
            {tooltip.text}
          </p>
        )}
      </div>
      <p className="small">
        滚轮缩放(≤{GRAPH_MAX_ZOOM}×) · 拖拽平移 · 悬停查看全名与连接数 · 一次性绘制整幅图,拖动缩放永不重绘 · 共{' '}
        {layout.total} 个节点 / {layout.edges.length} 条关联
      </p>
    </div>
  )
}
