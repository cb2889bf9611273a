/*
 * Supplies the pieces around the skill list: the switch for what pupils see, a note on the
 * formulas and the dialog with a skill's level texts. useShowUnowned holds the switch's state and
 * ScopeBanner draws what it returns. A choice shows at once, is then saved through notices, and
 * goes back if the save is refused. The dialog keeps no state and leaves regenerating, busy and
 * failure to its owner.
 */
import { GalleryVerticalEnd } from 'lucide'
import { type ReactNode, useState } from 'react'
import { skillTopRequirement } from '#domain/skills.ts'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { Icon } from '#kit/controls/Icon.tsx'
import { Segmented } from '#kit/controls/Segmented.tsx'
import type { Action } from '#kit/data/useAction.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { Dialog } from '#kit/dialogs/Dialog.tsx'
import { Stressed } from '#kit/text/Stressed.tsx'
import type { Skill } from '#service/api/skillsApi.ts'
import { userSettingsApi } from '#service/api/userSettingsApi.ts'
import styles from './skills.module.css'

const SCOPES = [
  { value: 'all', label: '显示全部(含未获得)' },
  { value: 'owned', label: '仅显示已获得' },
]

/** Whether pupils see the skills that they don't own. */
export function useShowUnowned(notices: Action) {
  const stored = useAsyncData(() => userSettingsApi.getSkillsShowUnowned(), [])
  // Null means that nothing was chosen here yet, so the stored setting decides.
  const [chosen, setChosen] = useState<boolean | null>(null)
  // The choice made here wins, then the stored setting, then true while nothing has loaded. A
  // chosen false counts as a choice, because ?? skips just null and undefined.
  const isOn = chosen ?? stored.data?.enabled ?? true
  const choose = (enabled: boolean) => {
    // The id carries the target value, so repeating a choice is ignored while it is being saved,
    // but the opposite one can still be sent.
    if (notices.busy(`scope:${enabled}`)) return
    setChosen(enabled)
    notices.run(() => userSettingsApi.setSkillsShowUnowned(enabled), {
      id: `scope:${enabled}`,
      done: enabled ? '已开启:学生端技能页显示全部技能(含未获得)' : '已关闭:学生端技能页只显示已获得技能',
      failed: '操作失败: ',
      // Here chosen is still the value from before this click, so a refused switch gets its former
      // mark back; if that was null, the stored setting shows again.
      onFailed: () => setChosen(chosen),
      // What is stored decides, unless another choice was made meanwhile.
      onLost: async () => (await stored.refresh()) && setChosen((now) => (now === chosen ? null : now)),
    })
  }
  return { isOn, choose }
}

export function ScopeBanner({ isOn, choose }: ReturnType<typeof useShowUnowned>) {
  return (
    <Card
      title={
        <span className="row">
          <Icon of={GalleryVerticalEnd} />
          学生端展示范围
        </span>
      }
      note="关闭后学生技能页只显示已获得的技能,未获得的技能将被隐藏"
      actions={
        <Segmented
          label="学生端展示范围"
          options={SCOPES}
          value={isOn ? 'all' : 'owned'}
          onChange={(scope) => choose(scope === 'all')}
        />
      }
    />
  )
}

/**
 * Fixed text that computes nothing, so a change to the formulas has to be made here by hand too.
 * By the quoted ones, d = 1 gives a gate of 10 and R = 90: L1 needs 5 and L10 needs 90.
 */
export function FormulaNote() {
  return (
    <details className={styles.note}>
      <summary>等级需求分与金线口径(ADR-037)</summary>
      <p className="small">
        <Stressed text="等级需求分公式(2026-09-12 起**全局线性 1-10**、与学段解耦):首次获得 = L1、每次升级 +1、满级 L10," />
        <code>requiredAvg(L, d) = min(R, 5 + (L-1) × (R-5)/9)</code>
        {',R = 100−gate(等级表全局单调,无段间倒挂); 金线 '}
        <code>gate = round(min(45, 10+(d-1)×10.5))</code>
        {',d∈[1,3.34] 只抬金线不降低,金线域 [10,45](2026-09-20 平移); 技能有效分 = Σ(有效超额 × 占比)(超额 = '}
        <b>学年能力分</b>
        {'−金线,偏科超出主导部分按 25% 计入); 金线'}
        <b>准入范围</b> = <b>主导能力</b>与<b>权重 ≥ 25% 的能力</b>
        {' —— 低于金线则不具备调用资格; 权重 < 25% 的辅助维度未达线'}
        <b>只扣分、不否决</b>
        {'(2026-09-20 按权重放宽)。 能力值按学生'}
        <b>当前学年</b>
        {'衡量:升学年后按新学年能力重算等级(可降级、下限 L1)。'}
      </p>
    </details>
  )
}

interface LevelTextsDialogProps {
  skill: Skill
  busy: boolean
  failure: ReactNode
  onRegenerate: () => void
  onClose: () => void
}

export function LevelTextsDialog({ skill, busy, failure, onRegenerate, onClose }: LevelTextsDialogProps) {
  const levels = skill.levels ?? []
  // The gate is what the top requirement leaves of 100, so a requirement of 69 shows as 31. A
  // skill without level texts gets a dash and an empty list.
  const gate = levels.length ? 100 - skillTopRequirement(skill.difficulty) : '-'
  return (
    <Dialog
      open
      label="等级描述"
      title={`${skill.name} · 1-10 级等级描述`}
      note={`难度 ${skill.difficulty ?? '—'} · 金线 ${gate} · 需求分 = min(R, 5+(L-1)×(R-5)/9)(全局线性)`}
      width={720}
      escapes={false}
      onClose={onClose}
      footer={
        <>
          <Button tone="soft" disabled={busy} onClick={onRegenerate}>
            按模板重新生成(覆盖人工定制)
          </Button>
          <Button onClick={onClose}>关闭</Button>
        </>
      }
    >
      <ol className={styles.levels}>
        {levels.map(({ level, requiredAvg, description }) => (
          <li key={level} className="row">
            <b>L{level}</b>
            <Chip>全局线性</Chip>
            <Chip tone="on">需求有效分 {requiredAvg}</Chip>
            <p>{description}</p>
          </li>
        ))}
      </ol>
      {failure}
    </Dialog>
  )
}
