import { memo, useMemo } from 'react'
import { gradeLabel, SCHOOL_SYSTEM_LABELS } from '#domain/school.ts'
import { Button } from '#kit/controls/Button.tsx'
import { classes } from '#kit/controls/classes.ts'
import { Input, Select } from '#kit/controls/Field.tsx'
import { firstClick } from '#kit/controls/firstClick.ts'
import { reveal } from '#kit/controls/reveal.ts'
import {
  CATALOG_SOURCE_LABELS,
  SCHOOL_STAGES,
  STAGE_LABELS,
  VOLUME_TERM_LABELS,
  VOLUME_TERMS,
  volumeGradeTermLabel,
} from '#plans/volumeLabels.ts'
import type { CatalogNode, VolumeSchedule } from '#service/api/textbookCatalogsApi.ts'
import type { TreeEdits } from './catalogEditing.ts'
import { hasChildLevel, levelLabel, type NodePath } from './catalogTree.ts'
import styles from './textbooks.module.css'
import { SCHEDULE_SYSTEM_GROUPS, scheduleOptionValue } from './volumeSchedules.ts'

const SCHEDULE_OPTIONS = (
  <>
    <option value="">(未标注)</option>
    <optgroup label="只到学段（官方目录未标学期）">
      {SCHOOL_STAGES.map((stage) => (
        <option key={stage} value={scheduleOptionValue({ system: null, grade: null, term: null, stage })}>
          {STAGE_LABELS[stage]}
        </option>
      ))}
    </optgroup>
    {SCHEDULE_SYSTEM_GROUPS.map(({ system, grades }) => (
      <optgroup key={system ?? 'none'} label={system ? SCHOOL_SYSTEM_LABELS[system] : '不分学制(高中)'}>
        {grades.flatMap((grade) =>
          VOLUME_TERMS.map((term) => (
            <option key={grade + term} value={scheduleOptionValue({ system, grade, term })}>
              {gradeLabel(system ?? 'six_three', grade) + VOLUME_TERM_LABELS[term]}
            </option>
          )),
        )}
      </optgroup>
    ))}
  </>
)

interface VolumeScheduleSelectProps {
  volumeName: string
  entry: VolumeSchedule | undefined
  onChange: (option: string) => void
}

function VolumeScheduleSelect({ volumeName, entry, onChange }: VolumeScheduleSelectProps) {
  const source = entry && (CATALOG_SOURCE_LABELS[entry.source] ?? entry.source)
  return (
    <Select
      className={classes(styles.schedule, !entry && styles.unscheduled)}
      aria-label={`${volumeName || '册次'}的学年学期`}
      title={entry ? `进度:${volumeGradeTermLabel(entry) ?? '—'}(${source})` : '未标注进度'}
      value={scheduleOptionValue(entry)}
      onChange={({ target }) => onChange(target.value)}
    >
      {SCHEDULE_OPTIONS}
    </Select>
  )
}

interface CatalogNodeRowProps {
  node: CatalogNode
  parent: NodePath
  index: number
  isLast: boolean
  /** Of a volume: its first entry. */
  schedule?: VolumeSchedule
  edits: TreeEdits
}

/** An edit leaves other nodes the same objects, so a keystroke redraws only the rows on its path. */
export const CatalogNodeRow = memo(function Row({ node, parent, index, isLast, schedule, edits }: CatalogNodeRowProps) {
  const path = useMemo(() => [...parent, index], [parent, index])
  const depth = parent.length
  const [level, childLevel] = [levelLabel(depth), levelLabel(depth + 1)]
  const children = hasChildLevel(depth) ? (node.children ?? []) : []
  return (
    <li className={styles.node} data-depth={depth}>
      {/* A new volume stands at the end of a tree that scrolls, far from the button that adds it. */}
      <div className={styles.line} ref={depth === 0 && !node.name ? reveal : undefined}>
        <span className={styles.number}>{index + 1}</span>
        <Input
          className={styles.name}
          placeholder={`${level}名称`}
          aria-label={`${level}名称`}
          value={node.name}
          onChange={({ target }) => edits.write(path, { name: target.value })}
        />
        <Input
          className={styles.note}
          placeholder="备注(可选)"
          aria-label={`${level}备注`}
          value={node.note ?? ''}
          onChange={({ target }) => edits.write(path, { note: target.value })}
        />
        {depth === 0 && (
          <VolumeScheduleSelect
            volumeName={node.name}
            entry={schedule}
            onChange={(option) => edits.schedule(node.id, option)}
          />
        )}
        <span className={styles.buttons}>
          <Button small tone="quiet" title="上移" disabled={index === 0} onClick={() => edits.move(path, -1)}>
            ↑
          </Button>
          <Button small tone="quiet" title="下移" disabled={isLast} onClick={() => edits.move(path, 1)}>
            ↓
          </Button>
          {hasChildLevel(depth) && (
            <Button
              small
              tone="quiet"
              title={`在这个${level}下新增一个${childLevel}`}
              onClick={() => edits.append(path)}
            >
              + {childLevel}
            </Button>
          )}
          <Button small tone="quiet" title={`删除这个${level}`} onClick={firstClick(() => edits.remove(path))}>
            删除
          </Button>
        </span>
      </div>
      {children.length > 0 && (
        <ol className={styles.children}>
          {children.map((child, at) => (
            <CatalogNodeRow
              key={child.id}
              node={child}
              parent={path}
              index={at}
              isLast={at === children.length - 1}
              edits={edits}
            />
          ))}
        </ol>
      )}
    </li>
  )
})
