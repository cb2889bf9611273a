import { type CSSProperties, useState } from 'react'
import { entryOf } from '#domain/lookup.ts'
import { skillsApi } from '#service/api/skillsApi.ts'
import styles from './SkillIcon.module.css'

/** One colour a domain of life skills, the same in every skin. */
const SKILL_DOMAIN_COLOURS: Readonly<Record<string, string>> = {
  学习: '#4a90d9',
  沟通: '#37b24d',
  职场: '#f08c00',
  生活: '#e8590c',
  创意: '#be4bdb',
  思维: '#7048e8',
}
const OTHER_COLOUR = '#2a2e3a'

interface SkillIconProps {
  iconUrl?: string
  name: string
  domain?: string
  /** Edge length in pixels. */
  size: number
  style?: CSSProperties
}

/** The picture of a life skill, or its first character where there is none. */
export function SkillIcon({ iconUrl, name, domain, size, style }: SkillIconProps) {
  const [hasFailed, setFailed] = useState(false)
  const address = skillsApi.iconUrl(iconUrl)
  const colour = entryOf(SKILL_DOMAIN_COLOURS, domain) ?? OTHER_COLOUR
  return (
    <span
      className={styles.icon}
      style={
        {
          '--skill': colour,
          width: size,
          height: size,
          fontSize: size * 0.42,
          borderRadius: size * 0.18,
          ...style,
        } as CSSProperties
      }
    >
      {address && !hasFailed ? (
        <img src={address} alt={name} loading="lazy" onError={() => setFailed(true)} />
      ) : (
        <span className={styles.initial}>{[...name][0]}</span>
      )}
    </span>
  )
}
