import { type CSSProperties, useState } from 'react'
import { entryOf } from '#domain/lookup.ts'
import { skillsApi } from '#service/api/skillsApi.ts'
import styles from './SkillIcon.module.css'
import { SKILL_DOMAIN_FRAMES } from './skillFrames.ts'
import { OTHER_DOMAIN_COLOUR, SKILL_DOMAIN_COLOURS } from './skillLooks.ts'

interface SkillIconProps {
  iconUrl?: string
  /** A picture that isn't stored yet, in place of `iconUrl`. */
  picture?: string
  name: string
  domain?: string
  /** Edge length in pixels. */
  size: number
  style?: CSSProperties
}

/** The picture of a life skill, or its first character where there is none, in the frame of its domain. */
export function SkillIcon({ iconUrl, picture, name, domain, size, style }: SkillIconProps) {
  const [hasFailed, setFailed] = useState(false)
  const address = picture ?? skillsApi.iconUrl(iconUrl)
  const colour = entryOf(SKILL_DOMAIN_COLOURS, domain) ?? OTHER_DOMAIN_COLOUR
  const frame = entryOf(SKILL_DOMAIN_FRAMES, domain)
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
      {frame && <img className={styles.frame} src={frame} alt="" aria-hidden />}
    </span>
  )
}
