export const PET_MOODS = ['sick', 'hungry', 'dirty', 'sleepy', 'bored', 'clingy', 'happy', 'calm'] as const
export type PetMood = (typeof PET_MOODS)[number]

/** Any word that is no mood counts as calm. */
export const petMoodOf = (word: unknown): PetMood => PET_MOODS.find((mood) => mood === word) ?? 'calm'
