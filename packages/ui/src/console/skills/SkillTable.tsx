import { ArrowDown, ArrowUp, ArrowUpDown, Ellipsis } from 'lucide'
import { type ReactNode, useRef } from 'react'
import { SkillIcon } from '#capability/SkillIcon.tsx'
import { hasLevelledProbabilities, levelProbability, SKILL_LEVEL_COUNT, skillEffectDefsOf } from '#domain/skills.ts'
import { Button } from '#kit/controls/Button.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { classes } from '#kit/controls/classes.ts'
import { Icon } from '#kit/controls/Icon.tsx'
import { type Column, Table } from '#kit/controls/Table.tsx'
import { useEscape } from '#kit/dialogs/layers.ts'
import { useOutsidePress } from '#kit/dialogs/useOutsidePress.ts'
import { formatPercentPrecise, formatRatio } from '#kit/format.ts'
import type { Skill } from '#service/api/skillsApi.ts'
import type { Selection } from '../shared/useSelection.ts'
import { type DifficultySort, isActive } from './skillList.ts'
import styles from './skills.module.css'

export type SkillCommand = 'levels' | 'edit' | 'copy' | 'switch' | 'delete'

interface SkillTableProps {
  rows: Skill[]
  selection: Selection
  sort: DifficultySort
  onSort: () => void
  /** The skill whose menu is open. */
  menuId: string | null
  onMenu: (id: string | null) => void
  onCommand: (command: SkillCommand, skill: Skill) => void
  empty: ReactNode
}

const SORT_MARKS = { none: ArrowUpDown, ascending: ArrowUp, descending: ArrowDown }

export function SkillTable({ rows, selection, sort, onSort, menuId, onMenu, onCommand, empty }: SkillTableProps) {
  const ids = rows.map(({ id }) => id)
  const hasAll = selection.hasAll(ids)
  const columns: Column<Skill>[] = [
    {
      title: (
        <input
          type="checkbox"
          aria-label="全选本页"
          ref={(box) => {
            if (box) box.indeterminate = !hasAll && ids.some(selection.has)
          }}
          checked={hasAll}
          onChange={() => selection.setAll(!hasAll, ids)}
        />
      ),
      width: 32,
      cell: ({ id, name }) => (
        <input
          type="checkbox"
          aria-label={`选择 ${name}`}
          checked={selection.has(id)}
          onChange={() => selection.toggle(id)}
        />
      ),
    },
    { title: '技能', cell: nameCell },
    { title: '适用学科', nowrap: true, cell: subjectsCell },
    {
      title: (
        <button type="button" className={styles.sort} title="按难度排序(升 → 降 → 恢复原序)" onClick={onSort}>
          难度
          <Icon of={SORT_MARKS[sort]} size={13} />
        </button>
      ),
      cell: difficultyCell,
    },
    { title: '获得率', nowrap: true, cell: chanceCell },
    { title: '增益', cell: effectsCell },
    { title: '等级上限', cell: ({ levels }) => `${levels?.length ?? 0} 级` },
    {
      title: '状态',
      nowrap: true,
      cell: (skill) => (
        <span className={classes(styles.status, isActive(skill) && styles.lit)}>
          {isActive(skill) ? '启用' : '停用'}
        </span>
      ),
    },
    {
      title: '操作',
      right: true,
      nowrap: true,
      cell: (skill, place) => (
        <>
          <Button small onClick={() => onCommand('edit', skill)}>
            编辑
          </Button>
          <RowMenu
            skill={skill}
            isOpen={menuId === skill.id}
            upward={place >= rows.length - 2}
            onMenu={onMenu}
            onCommand={onCommand}
          />
        </>
      ),
    },
  ]
  return (
    <div className={styles.table}>
      <Table
        columns={columns}
        rows={rows}
        rowKey={({ id }) => id}
        rowClass={(skill) => classes(selection.has(skill.id) && styles.selected, !isActive(skill) && 'dimmed')}
      />
      {rows.length === 0 && empty}
    </div>
  )
}

const nameCell = ({ iconUrl, name, domain, description }: Skill) => (
  <div className={styles.skill} title={description}>
    <SkillIcon key={iconUrl} iconUrl={iconUrl} name={name} domain={domain} size={34} />
    <div>
      <b>{name}</b> <Chip>{domain}</Chip>
      <p className="small">{description || '—'}</p>
    </div>
  </div>
)

function subjectsCell({ subjects }: Skill) {
  if (!subjects?.length) {
    return (
      <span className="muted" title="不关联任何学科:学生做题不会获得/升级该技能,仅展示">
        不关联学科
      </span>
    )
  }
  return (
    <span title={`关联学科(共 ${subjects.length} 科):${subjects.join('、')}`}>
      {subjects.slice(0, 3).join(' · ')}
      {subjects.length > 3 && ` +${subjects.length - 3}`}
    </span>
  )
}

function difficultyCell({ difficulty }: Skill) {
  const text = formatRatio(difficulty)
  const title =
    typeof difficulty === 'number'
      ? `难度系数 ${text}(1-3.34):只抬金线,越高门槛越高`
      : '难度系数缺失(历史数据),建议进「编辑技能配置」补一个'
  return <span title={title}>{text}</span>
}

function chanceCell({ levelProbabilities, acquisitionProbability }: Skill) {
  if (!hasLevelledProbabilities(levelProbabilities)) {
    return (
      <span title="获得概率:能力需求满足时,先选出该技能再以此概率判定(未分级 = 10 级同一概率)">
        {formatPercentPrecise(acquisitionProbability)}
      </span>
    )
  }
  const [first, last] = [1, SKILL_LEVEL_COUNT].map((level) =>
    formatPercentPrecise(levelProbability(levelProbabilities, acquisitionProbability, level)),
  )
  return <span title={`已分级:L1 ${first} → L10 ${last}(升到第 L 级按该级概率)`}>{`${first} → ${last}`}</span>
}

function effectsCell({ attributeCodes }: Skill) {
  const effects = skillEffectDefsOf(attributeCodes).map(({ description }) => description)
  return (
    <Chip
      tone={effects.length ? 'violet' : 'plain'}
      title={effects.join('\n') || '未挂属性:学生装备后只有收藏展示,没有糖豆增益'}
    >
      {effects.length}
    </Chip>
  )
}

type RowMenuProps = Pick<SkillTableProps, 'onMenu' | 'onCommand'> & { skill: Skill; isOpen: boolean; upward: boolean }

function RowMenu({ skill, isOpen, upward, onMenu, onCommand }: RowMenuProps) {
  const area = useRef<HTMLDivElement>(null)
  useOutsidePress(area, () => onMenu(null), isOpen)
  /** The entry that has the focus is about to go; a dialog gives it back to whatever had it. */
  const close = () => {
    area.current?.querySelector('button')?.focus()
    onMenu(null)
  }
  useEscape(close, isOpen)
  const entry = (command: SkillCommand, label: string, className?: string) => (
    <button
      type="button"
      className={className}
      onClick={() => {
        close()
        onCommand(command, skill)
      }}
    >
      {label}
    </button>
  )
  return (
    <div ref={area} className={styles.more}>
      <Button
        tone="quiet"
        small
        icon={Ellipsis}
        aria-label={`${skill.name} 更多操作`}
        aria-expanded={isOpen}
        onClick={() => onMenu(isOpen ? null : skill.id)}
      />
      {isOpen && (
        <div className={styles.menu} data-upward={upward || undefined}>
          {entry('levels', '等级描述与文案')}
          {entry('edit', '编辑技能配置')}
          {entry('copy', '复制为新技能')}
          {entry('switch', isActive(skill) ? '停用技能' : '启用技能')}
          <hr />
          {entry('delete', '删除技能', styles.danger)}
        </div>
      )}
    </div>
  )
}
