import { memo } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { classes } from '#kit/controls/classes.ts'
import entries from '../shared/entries.module.css'
import { KpRightsBar, type KpRightsStats } from './KpRightsBar.tsx'
import styles from './knowledge.module.css'
import { gradeText, isEmptyPoint, type PlacedNode } from './knowledgePoints.ts'

export interface Opened {
  dialog: 'edit' | 'move' | 'archive'
  point: PlacedNode
}

interface PointRowProps {
  point: PlacedNode
  busy: boolean
  byKp: KpRightsStats['byKp'] | undefined
  rightsFailed: boolean
  onOpen: (opened: Opened) => void
}

export const PointRow = memo(function PointRow({ point, busy, byKp, rightsFailed, onOpen }: PointRowProps) {
  const { node, path, active, templates } = point
  return (
    <li className={classes(entries.entry, styles.point, !active && styles.offline)}>
      <div className="row">
        <span>{!active ? '🚫' : isEmptyPoint(point) ? '⚠️' : '✅'}</span>
        <span className={classes('mono muted', styles.path)} title={path}>
          {path}
        </span>
        <b>{node.name}</b>
        <Chip>{gradeText(node)}</Chip>
        <Chip title="该考点下 active 模板数">模板 {templates}</Chip>
        {active ? (
          <Chip tone="ok">启用中</Chip>
        ) : (
          <Chip tone="bad" className={templates > 0 ? styles.dangling : undefined}>
            {templates > 0 ? `停用·有 ${templates} 悬空模板` : '已停用'}
          </Chip>
        )}
      </div>
      <div className={classes('row', styles.buttons)}>
        <Button small onClick={() => onOpen({ dialog: 'edit', point })}>
          编辑
        </Button>
        <Button small tone="quiet" disabled={busy} onClick={() => onOpen({ dialog: 'move', point })}>
          迁移模板
        </Button>
        <Button
          small
          tone="quiet"
          disabled={busy || templates === 0}
          title="仅把模板置为 offline,不删除任何记录"
          onClick={() => onOpen({ dialog: 'archive', point })}
        >
          归档模板
        </Button>
      </div>
      <KpRightsBar byKp={byKp} pointId={node._id} failed={rightsFailed} />
    </li>
  )
})
