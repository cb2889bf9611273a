import { Lock } from 'lucide'
import { SKILL_SLOTS_MAX } from '#domain/skills.ts'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { firstClick } from '#kit/controls/firstClick.ts'
import { Icon } from '#kit/controls/Icon.tsx'
import type { StudentSkillItem } from '#service/api/skillsApi.ts'
import { SkillIcon } from '../SkillIcon.tsx'
import styles from './SkillsPage.module.css'
import { unlockedCellsOf } from './skillViews.ts'
import type { ToggleEquip } from './useSkillList.ts'

interface ShowcaseProps {
  /** The equipped skills, in the order of the cells. */
  items: readonly StudentSkillItem[]
  slots: number
  busyId: string | null
  onOpen: (item: StudentSkillItem) => void
  onToggleEquip: ToggleEquip
}

export function Showcase({ items, slots, busyId, onOpen, onToggleEquip }: ShowcaseProps) {
  const unlocked = unlockedCellsOf(slots, items.length)

  function cellAt(index: number) {
    const item = items.at(index)
    if (index >= unlocked) {
      return (
        <li key={index} data-cell="locked" title={`第 ${index + 1} 格已上锁：装备栏上限 3 格，解锁后可用`}>
          <Icon of={Lock} size={16} />
          未解锁
        </li>
      )
    }
    if (!item) {
      return (
        <li key={index} data-cell="empty">
          <span aria-hidden>＋</span>空位
        </li>
      )
    }
    const { id, name, iconUrl, domain } = item.skill
    return (
      <li key={id} data-cell="filled">
        <button type="button" className={styles.worn} title={`${name} · L${item.level}`} onClick={() => onOpen(item)}>
          <SkillIcon iconUrl={iconUrl} name={name} domain={domain} size={40} />
          <b>{name}</b>L{item.level}
        </button>
        <Button
          tone="quiet"
          small
          aria-label={`卸下${name}的装备`}
          disabled={busyId === id}
          onClick={firstClick(() => onToggleEquip(item, false))}
        >
          ✕
        </Button>
      </li>
    )
  }

  return (
    <Card
      title={`我的装备 ${items.length}/${unlocked}`}
      note={`装备即生效：糖豆增益立刻计入每一笔 · 已解锁 ${unlocked}/3 格，第一格同步到侧栏名字旁`}
    >
      <ul className={styles.cells}>{Array.from({ length: SKILL_SLOTS_MAX }, (_, index) => cellAt(index))}</ul>
    </Card>
  )
}
