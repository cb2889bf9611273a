import { X } from 'lucide'
import {
  aggregateSkillEffects,
  levelProbability,
  RARITY_LABELS,
  rarityOfFactor,
  skillEffectDefsOf,
} from '#domain/skills.ts'
import { Button } from '#kit/controls/Button.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { classes } from '#kit/controls/classes.ts'
import { firstClick } from '#kit/controls/firstClick.ts'
import { Icon } from '#kit/controls/Icon.tsx'
import { Modal } from '#kit/dialogs/Modal.tsx'
import { formatOneDecimal, formatPercentPrecise } from '#kit/format.ts'
import { formatLocalTime } from '#kit/localTime.ts'
import type { StudentSkillItem } from '#service/api/skillsApi.ts'
import styles from './SkillDetailModal.module.css'
import { SkillIcon } from './SkillIcon.tsx'
import { skillBonusText } from './skillBonus.ts'
import { SKILL_RARITY_GRADIENTS, skillLevelGradient } from './skillLooks.ts'

interface SkillDetailModalProps {
  item: StudentSkillItem
  onClose: () => void
  /** Without it the skill is only shown. */
  onToggleEquip?: (item: StudentSkillItem, equipped: boolean) => void
  equipBusy?: boolean
  equipSlots?: number
}

/** Everything about one skill and how far the pupil is with it. */
export function SkillDetailModal({
  item,
  onClose,
  onToggleEquip,
  equipBusy = false,
  equipSlots,
}: SkillDetailModalProps) {
  const { skill, owned, gate, effective, nextRequiredAvg } = item
  const rarity = rarityOfFactor(skill.difficulty)
  const effects = skillEffectDefsOf(skill.attributeCodes)
  return (
    <Modal label={`技能详情：${skill.name}`} width={560} onMask={onClose} onEscape={onClose}>
      <header className={styles.head}>
        <SkillIcon
          iconUrl={skill.iconUrl}
          name={skill.name}
          domain={skill.domain}
          size={64}
          style={owned ? undefined : { filter: 'grayscale(1) brightness(0.8)', opacity: 0.75 }}
        />
        <div>
          <h2>
            {skill.name} <StatusChip item={item} />
          </h2>
          <p className="small">
            <span className={styles.chip} style={{ background: SKILL_RARITY_GRADIENTS[rarity] }}>
              {RARITY_LABELS[rarity]}
            </span>{' '}
            {skill.domain} · {item.stageLabel}
            {owned && dayOf(item.obtainedAt) && ` · 获得于 ${dayOf(item.obtainedAt)}`}
          </p>
          <p>{skill.description}</p>
        </div>
        <button type="button" className="btn btn-quiet btn-icon" aria-label="关闭" onClick={onClose}>
          <Icon of={X} />
        </button>
      </header>
      <div className="modal-body">
        <dl className={styles.figures}>
          <div>
            <dt>技能有效分</dt>
            <dd>{formatOneDecimal(effective)}</dd>
          </div>
          <div>
            <dt>金线</dt>
            <dd>{gate}</dd>
          </div>
          <div>
            <dt>{owned ? '下一级需求' : '获得需求'}</dt>
            <dd>
              {typeof nextRequiredAvg === 'number' ? (
                <>
                  {formatOneDecimal(nextRequiredAvg)}{' '}
                  <small>还差 {formatOneDecimal(Math.max(0, nextRequiredAvg - effective))}</small>
                </>
              ) : (
                '已满级'
              )}
            </dd>
          </div>
        </dl>
        {effects.length > 0 && <Effects item={item} />}
        {owned ? <Growth item={item} /> : <Conditions item={item} />}
        <Composition item={item} />
        <Ladder item={item} />
      </div>
      {owned && onToggleEquip && (
        <footer className={styles.equip}>
          <Button
            tone={item.equipped ? 'soft' : 'primary'}
            disabled={equipBusy}
            onClick={firstClick(() => onToggleEquip(item, !item.equipped))}
          >
            {item.equipped ? '卸下装备' : effects.length > 0 ? '装备 · 立即生效' : '装备'}
          </Button>
          <p className="small">
            {equipSlots !== undefined && `装备栏 ${equipSlots} 格 · `}
            {effects.length > 0
              ? '装备后糖豆增益立即计入每一笔，同时显示在技能页顶部与侧栏名字旁'
              : '本技能没有糖豆增益，装备后只做收藏展示（技能页顶部与侧栏名字旁）'}
          </p>
        </footer>
      )}
    </Modal>
  )
}

const levelText = ({ skill, level }: StudentSkillItem) =>
  skill.levels?.find((entry) => entry.level === level)?.description

function StatusChip({ item }: { item: StudentSkillItem }) {
  if (item.owned) {
    const title = levelText(item)?.split('「')[0]?.trim()
    return (
      <span className={styles.chip} style={{ background: skillLevelGradient(item.level) }}>
        L{item.level}
        {title && ` · ${title}`}
      </span>
    )
  }
  if (item.unevaluable) return <Chip>本学年暂不可评估</Chip>
  return item.gateBlocked ? <Chip tone="bad">未达标</Chip> : <Chip tone="ok">待获得</Chip>
}

function Effects({ item: { skill, owned, level, equipped } }: { item: StudentSkillItem }) {
  const bonus = aggregateSkillEffects([
    {
      codes: skill.attributeCodes,
      level: owned ? level : 1,
      levelProbabilities: skill.levelProbabilities,
      acquisitionProbability: skill.acquisitionProbability,
    },
  ])
  const state = equipped ? '已装备 · 正在生效' : owned ? '装备后生效' : '获得并装备后生效'
  return (
    <section className={styles.section}>
      <h3>
        装备效果 <Chip tone={equipped ? 'ok' : 'plain'}>{state}</Chip>
      </h3>
      <ul>
        {skillEffectDefsOf(skill.attributeCodes).map(({ code, label, description }) => (
          <li key={code}>
            <b>{label}</b> {description}
          </li>
        ))}
      </ul>
      <p className="small">
        {owned ? `当前 L${level}` : '获得后 L1'}：<b>{skillBonusText(bonus)}</b>
        （双倍概率＝本技能该级的等级概率；加成＝等级 × 5%；同时装备多个技能同类相加，概率封顶 100%、加成封顶
        50%，先加%再翻倍）
      </p>
    </section>
  )
}

function Growth({ item }: { item: StudentSkillItem }) {
  const { skill, obtainedAt } = item
  const upgrades = item.upgrades ?? []
  return (
    <section className={styles.section}>
      <h3>成长履历</h3>
      <ol className={styles.timeline}>
        <li>
          获得「{skill.name}」· L1 <time>{dayOf(obtainedAt) || '—'}</time>
        </li>
        {upgrades.map(({ level, at, reason }, index) => (
          <li key={index} data-remap={reason === 'grade_remap' || undefined}>
            {reason === 'grade_remap' ? '升学年按新能力重算' : '升级'} · L{level} <time>{dayOf(at) || '—'}</time>
          </li>
        ))}
      </ol>
      {upgrades.length === 0 && <p className="small">还没有升级记录 —— 继续做这一类的题，有效分过线就会升级</p>}
    </section>
  )
}

function Conditions({ item }: { item: StudentSkillItem }) {
  const { skill, gate, gateBlocked, unevaluable } = item
  const tint = gateBlocked ? styles.danger : unevaluable ? undefined : styles.ok
  const blocked = item.blockedDimensions?.map(({ dimension, score }) => `${dimension} ${formatOneDecimal(score)} 分`)
  const chance = levelProbability(skill.levelProbabilities, skill.acquisitionProbability, 1)
  return (
    <section className={styles.section}>
      <h3>获得条件</h3>
      <p className={classes(styles.hint, tint)}>
        {unevaluable
          ? `该技能涉及的「${(item.excludedDimensions ?? []).join('、')}」在本学年还没有对应考点，暂时无法评估。等这类考点出现后再练就能解锁。`
          : gateBlocked
            ? `核心能力未达标：${(blocked ?? []).join('、')}，低于金线 ${gate} 分。主导能力与权重 ≥ 25% 的能力都要过线才具备获得资格。`
            : `能力已达标，每做一道对应学科的正式题，有 ${formatPercentPrecise(chance)} 概率点亮它（完美作答必定参与抽选）。`}
      </p>
    </section>
  )
}

const DIMENSION_STATUS_LABELS = {
  ok: '已过线',
  blocked: '未过金线 · 否决',
  waived: '未过金线 · 仅扣分',
  unassessed: '未评估',
} as const

function Composition({ item: { dimensionBreakdown, gate } }: { item: StudentSkillItem }) {
  if (!dimensionBreakdown?.length) return null
  return (
    <section className={styles.section}>
      <h3>
        能力构成 <small>占比已按本学年可用维度归一，与有效分同源</small>
      </h3>
      <ul className={styles.parts}>
        {dimensionBreakdown.map(({ dimension, weight, score, status }) => (
          <li key={dimension} data-status={status}>
            <span>
              {dimension} <small>{Math.round(weight * 100)}%</small>
            </span>
            <span>
              {score === null ? '未评估' : formatOneDecimal(score)}{' '}
              <small className={styles.status}>{DIMENSION_STATUS_LABELS[status]}</small>
            </span>
            <div className={styles.track}>
              <i style={{ width: `${Math.min(100, Math.max(0, score ?? 0))}%` }} />
              <b style={{ left: `${Math.min(100, gate)}%` }} title={`金线 ${gate}`} />
            </div>
          </li>
        ))}
      </ul>
    </section>
  )
}

function Ladder({ item }: { item: StudentSkillItem }) {
  const { skill, owned, level: current } = item
  return (
    <section className={styles.section}>
      <h3>等级阶梯</h3>
      <ol className={styles.ladder}>
        {(skill.levels ?? []).map(({ level, requiredAvg }) => {
          const needed = formatOneDecimal(requiredAvg)
          const chance = formatPercentPrecise(
            levelProbability(skill.levelProbabilities, skill.acquisitionProbability, level),
          )
          return (
            <li
              key={level}
              className={classes(
                owned && level <= current && styles.reached,
                owned && level === current && styles.current,
              )}
              title={`L${level} · 需求有效分 ${needed} · 升到本级概率 ${chance}`}
            >
              <b>L{level}</b>
              <span>{needed}</span>
              <small>{chance}</small>
            </li>
          )
        })}
      </ol>
      {owned && levelText(item) && <p className="small">{levelText(item)}</p>}
    </section>
  )
}

/** The day on this device's calendar, YYYY-MM-DD; nothing for a time that is missing or can't be read. */
const dayOf = (time: string | undefined) => formatLocalTime(time, 'YYYY-MM-DD', { unreadable: '' })
