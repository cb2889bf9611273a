import { useEffect, useState } from 'react'
import { SKILL_SLOTS_DEFAULT } from '#domain/skills.ts'
import { EQUIPPED_SKILLS_CHANGED_EVENT } from '#kit/data/events.ts'
import { useAction } from '#kit/data/useAction.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { type Skill, type StudentSkillItem, skillsApi } from '#service/api/skillsApi.ts'
import { equippedOf, withEquipped } from './skillViews.ts'

export type ToggleEquip = (item: StudentSkillItem, equipped: boolean) => void

const announceChange = () => window.dispatchEvent(new Event(EQUIPPED_SKILLS_CHANGED_EVENT))

function doneText({ name, attributeCodes }: Skill, equipped: boolean): string {
  if (!equipped) return `已卸下「${name}」`
  return attributeCodes?.length ? `已装备「${name}」 · 下一笔糖豆就带上增益` : `已装备「${name}」`
}

/** The pupil's skills, with the one equip change that is under way already shown. */
export function useSkillList(studentId: string) {
  const list = useAsyncData(() => skillsApi.studentSkills(studentId), [studentId])
  const action = useAction(studentId)
  const [change, setChange] = useState<{ id: string; equipped: boolean } | null>(null)
  const answered = list.data?.items ?? []
  const items = change ? withEquipped(answered, change.id, change.equipped) : answered
  const equippedItems = equippedOf(items)
  const slots = list.data?.slots ?? SKILL_SLOTS_DEFAULT
  const trimmed = list.data?.slotsTrimmed ?? 0
  const { tell } = action

  useEffect(() => {
    if (trimmed <= 0) return
    const text = `装备栏已按新规则调整为 ${slots} 格，此前多装的 ${trimmed} 个技能已自动卸下（对应糖豆增益同步停止），可重新挑一个装上`
    tell(text, 'info', 8000)
    announceChange()
  }, [slots, trimmed, tell])

  const toggleEquip: ToggleEquip = ({ skill }, equipped) => {
    if (action.busy()) return
    if (equipped && equippedItems.length >= slots) {
      const text = slots <= 1 ? '装备栏只有 1 格，先卸下当前技能再装备' : `装备栏 ${slots} 格已满，先卸下一个再装备`
      return tell(text, 'warn', 3000)
    }
    setChange({ id: skill.id, equipped })
    action.run(() => skillsApi.equip(studentId, skill.id, equipped), {
      done: doneText(skill, equipped),
      doneMs: 2200,
      fallback: '操作失败，请重试',
      failedMs: 3000,
      onDone: () => {
        // Written into the list, the choice holds just until the next answer replaces it.
        list.setData((data) => ({ ...data, items: withEquipped(data.items, skill.id, equipped) }))
        announceChange()
      },
      onSettled: () => {
        setChange(null)
        list.reload()
      },
    })
  }

  return { list, action, items, equippedItems, slots, busyId: change?.id ?? null, toggleEquip }
}
