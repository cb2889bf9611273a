import type { SkillRarity } from '#domain/skills.ts'

/** One colour a domain of life skills, the same in every skin. */
export const SKILL_DOMAIN_COLOURS: Readonly<Record<string, string>> = {
  学习: '#4a90d9',
  沟通: '#37b24d',
  职场: '#f08c00',
  生活: '#e8590c',
  创意: '#be4bdb',
  思维: '#7048e8',
}
export const OTHER_DOMAIN_COLOUR = '#2a2e3a'

const gradient = (from: string, to: string) => `linear-gradient(135deg, ${from}, ${to})`

/** The same in every skin: pupils know a rarity and a level by their colours. */
export const SKILL_RARITY_GRADIENTS: Readonly<Record<SkillRarity, string>> = {
  common: gradient('#868e96', '#5f5e5a'),
  uncommon: gradient('#4a90d9', '#185fa5'),
  rare: gradient('#7b5bd6', '#534ab7'),
  legendary: gradient('#f08c00', '#e8590c'),
}

export function skillLevelGradient(level: number): string {
  if (level >= 7) return gradient('#f08c00', '#e8590c')
  return level >= 4 ? gradient('#7b5bd6', '#9a5bd6') : gradient('#4a90d9', '#5f7ad9')
}
