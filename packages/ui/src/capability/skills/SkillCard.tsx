import type { CSSProperties } from 'react'
import {
  aggregateSkillEffects,
  levelProbability,
  RARITY_LABELS,
  rarityOfFactor,
  skillLevelForAbility,
} from '#domain/skills.ts'
import { Button } from '#kit/controls/Button.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { firstClick } from '#kit/controls/firstClick.ts'
import { formatOneDecimal, formatPercentPrecise } from '#kit/format.ts'
import type { StudentSkillItem } from '#service/api/skillsApi.ts'
import { SkillIcon } from '../SkillIcon.tsx'
import { skillBonusShortText, skillBonusText } from '../skillBonus.ts'
import { SKILL_RARITY_GRADIENTS, skillLevelGradient } from '../skillLooks.ts'
import styles from './SkillCard.module.css'
import {
  dimensionsText,
  firstRequirementOf,
  levelEntryOf,
  type SkillState,
  skillProgressOf,
  skillStateOf,
} from './skillViews.ts'
import type { ToggleEquip } from './useSkillList.ts'

interface SkillCardProps {
  item: StudentSkillItem
  equipped: boolean
  busy: boolean
  onOpen: (item: StudentSkillItem) => void
  onToggleEquip: ToggleEquip
}

type Standing = { item: StudentSkillItem; state: SkillState }

const SILHOUETTE = { filter: 'grayscale(1) brightness(0.8)', opacity: 0.7 }

export function SkillCard({ item, equipped, busy, onOpen, onToggleEquip }: SkillCardProps) {
  const { skill, owned, level, effective, gate } = item
  const state = skillStateOf(item)
  const rarity = rarityOfFactor(skill.difficulty)
  const bonus = aggregateSkillEffects([{ ...skill, codes: skill.attributeCodes, level: owned ? level : 1 }])
  const effect = skillBonusShortText(bonus)
  const score = formatOneDecimal(effective)
  const waived = state === 'unevaluable' ? [] : (item.waivedDimensions ?? [])
  return (
    // biome-ignore lint/a11y/useKeyWithClickEvents: the click of the name's button arrives here too
    <article
      className={`card ${styles.card}`}
      data-state={state}
      style={owned ? ({ '--paint': skillLevelGradient(level) } as CSSProperties) : undefined}
      onClick={() => onOpen(item)}
    >
      <header className={styles.head}>
        <SkillIcon
          iconUrl={skill.iconUrl}
          name={skill.name}
          domain={skill.domain}
          size={48}
          style={owned ? undefined : SILHOUETTE}
        />
        <div>
          <p className="row spread">
            <button type="button" className={styles.name} title={`查看「${skill.name}」详情`}>
              {skill.name}
            </button>
            <StateBadge item={item} state={state} />
          </p>
          <p className="row small">
            <span className={styles.badge} style={{ background: SKILL_RARITY_GRADIENTS[rarity] }}>
              {RARITY_LABELS[rarity]}
            </span>
            {skill.domain} · {item.stageLabel}
            {effect && (
              <Chip
                tone="warn"
                className={styles.effect}
                title={`装备效果(${owned ? `当前 L${level}` : '获得后 L1'}):${skillBonusText(bonus)}。强度跟等级走,装备本技能后立即生效`}
              >
                {effect}
              </Chip>
            )}
          </p>
        </div>
      </header>
      <p>{skill.description}</p>
      <div className={`bar ${styles.track}`}>
        <i style={{ width: state === 'blocked' ? 6 : `${skillProgressOf(item)}%` }} />
      </div>
      <p className="row spread small">
        <span
          title={`技能有效分 ${score}(等效 ${formatOneDecimal(skillLevelForAbility(effective, skill.difficulty))} 级)`}
        >
          有效分 {score}
        </span>
        <span className={styles.goal}>{goalText({ item, state })}</span>
      </p>
      <p className={styles.note}>
        <Note item={item} state={state} />
      </p>
      {waived.length > 0 && (
        <p className="small">
          辅助能力待补强：{dimensionsText(waived)} 未达金线 {gate} 分，已按权重扣减有效分，<b>不影响获得与升级</b>。
        </p>
      )}
      {owned && (
        <Button
          tone={equipped ? 'soft' : 'plain'}
          className={styles.equip}
          aria-pressed={equipped}
          disabled={busy}
          onClick={(event) => {
            event.stopPropagation()
            firstClick(() => onToggleEquip(item, !equipped))(event)
          }}
        >
          {equipped ? '装备中 · 卸下' : effect ? '装备 · 立即生效' : '装备'}
        </Button>
      )}
    </article>
  )
}

function StateBadge({ item, state }: Standing) {
  if (state === 'unevaluable') {
    return <Chip title="该技能涉及的维度在本学年没有对应考点,无法评估(不是能力不足)">本学年暂不可评估</Chip>
  }
  if (state === 'blocked') return <Chip tone="bad">未达标</Chip>
  if (state === 'unlockable') return <Chip tone="ok">待获得</Chip>
  if (state === 'locked') return <Chip>未解锁</Chip>
  const title = levelEntryOf(item)?.description?.split('「')[0].trim()
  return (
    <span className={styles.badge} title="技能等级全局 1-10:首次获得=L1,升级+1,满级=L10">
      L{item.level}
      {title && ` · ${title}`}
    </span>
  )
}

function goalText({ item, state }: Standing): string {
  if (state === 'unevaluable') return '本学年无相关考点'
  if (state === 'blocked') return `金线 ${item.gate} 分`
  if (state !== 'owned') return `获得需 ${formatOneDecimal(firstRequirementOf(item))} 分`
  if (typeof item.nextRequiredAvg !== 'number') return '已满级 L10'
  return `下一级 L${item.level + 1} 需 ${formatOneDecimal(item.nextRequiredAvg)} 分`
}

function Note({ item, state }: Standing) {
  const { skill, gate, effective } = item
  switch (state) {
    case 'owned':
      return levelEntryOf(item)?.description || '已获得该技能'
    case 'unevaluable':
      return `该技能涉及的「${(item.excludedDimensions ?? []).join('、')}」在本学年还没有对应考点，暂时无法评估。等这类考点出现后再练就能解锁。`
    case 'blocked':
      return (
        <>
          核心能力未达标：{dimensionsText(item.blockedDimensions ?? [])}，低于金线 {gate} 分。技能需<b>主导能力</b>与
          <b>权重 ≥ 25% 的能力</b>全部过线才具备调用资格。
        </>
      )
    case 'unlockable': {
      const chance = formatPercentPrecise(levelProbability(skill.levelProbabilities, skill.acquisitionProbability, 1))
      return `能力已达标：每做一道正式题，以 ${chance} 概率获得「${skill.name}」；升到更高等级按该级概率判定。`
    }
    case 'locked':
      return `能力达标后可获得：有效分还需 ${Math.ceil(firstRequirementOf(item) - effective)} 分，多做相关维度练习即可提升。`
  }
}
