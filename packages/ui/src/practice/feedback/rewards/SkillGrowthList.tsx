/*
 * Lists the skills of one answer, gained ones before upgraded ones, each as a row with icon, level
 * pill and description. The whole list sparkles from its mount until SPARKLE_MS has passed; new
 * events in a mounted list do not start that again. The pill's tone follows the new level: 'on' up
 * to 3, 'violet' from 4 to 6, 'warn' above.
 */
import { useEffect, useState } from 'react'
import { SkillIcon } from '#capability/SkillIcon.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { classes } from '#kit/controls/classes.ts'
import type { AttemptResult, SkillEvent } from '#service/api/attemptsApi.ts'
import styles from './SkillGrowthList.module.css'

/**
 * A result may come without events, so callers have to check before they pass them on.
 */
export type SkillEvents = NonNullable<AttemptResult['skillEvents']>

export const SKILL_GROWTH_TITLE = '⚔️ 技能成长'

/** How long new skills sparkle. */
const SPARKLE_MS = 1900

/** The colour of a level's pill. */
export const skillLevelPillStyle = (level: number): 'on' | 'violet' | 'warn' =>
  level <= 3 ? 'on' : level <= 6 ? 'violet' : 'warn'

/** A level's description begins with its title; what explains it follows from the first bracket on. */
function splitDescription(description = ''): [title: string, rest: string] {
  // 'A「B」' becomes 'A' and '「B」'. Without a bracket the whole text is the title, and a missing
  // description gives two empty strings.
  const bracket = description.indexOf('「')
  return bracket < 0 ? [description, ''] : [description.slice(0, bracket), description.slice(bracket)]
}

interface SkillGrowthListProps {
  skillEvents: SkillEvents
  /**
   * SkillBurstModal turns it off, as its own header already carries the title.
   */
  showTitle?: boolean
}

/** The life skills that an answer gained or raised. */
export function SkillGrowthList({
  skillEvents: { gained = [], upgraded = [] },
  showTitle = true,
}: SkillGrowthListProps) {
  const [sparkles, setSparkles] = useState(true)
  useEffect(() => {
    const timer = setTimeout(() => setSparkles(false), SPARKLE_MS)
    return () => clearTimeout(timer)
  }, [])
  // Must stay below the hooks, which have to run on every render.
  if (gained.length + upgraded.length === 0) return null
  return (
    <section className={classes('card', styles.list, sparkles && styles.sparkling)}>
      {showTitle && <h2>{SKILL_GROWTH_TITLE}</h2>}
      {gained.map((skill) => (
        <SkillRow key={skill.skillId} skill={skill} />
      ))}
      {upgraded.map((skill) => (
        <SkillRow key={skill.skillId} skill={skill} isUpgrade />
      ))}
    </section>
  )
}

function SkillRow({ skill, isUpgrade = false }: { skill: SkillEvent; isUpgrade?: boolean }) {
  // fromLevel is read for upgrades only, as in 'L2 → L3'; a gained skill shows its level alone.
  const { name, iconUrl, domain, level, fromLevel, levelDescription } = skill
  const [title, rest] = splitDescription(levelDescription)
  return (
    <div className={styles.skill}>
      <span className={styles.icon}>
        <SkillIcon iconUrl={iconUrl} name={name} domain={domain} size={96} />
        <i aria-hidden>✦</i>
        <i aria-hidden>✦</i>
        <i aria-hidden>✦</i>
        <i aria-hidden>✦</i>
      </span>
      <div>
        <p className="row">
          {isUpgrade ? `技能升级「${name}」` : `获得新技能「${name}」`}
          <Chip tone={skillLevelPillStyle(level)}>
            {isUpgrade ? `L${fromLevel} → L${level}` : `L${level}`} · {title}
          </Chip>
        </p>
        {levelDescription && (
          <p className="muted">
            <b>{title}</b>
            {rest}
          </p>
        )}
      </div>
    </div>
  )
}
