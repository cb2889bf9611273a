/** The emoji that a user may wear as avatar. */
export const AVATAR_EMOJI_GROUPS = [
  { id: 'animal', label: '动物', emojis: ['🐱', '🐶', '🦊', '🐼', '🐰', '🦁', '🐸', '🐵'] },
  { id: 'face', label: '表情', emojis: ['😀', '😎', '🥰', '😜', '🤩', '😇', '🤔', '😴'] },
  { id: 'food', label: '美食', emojis: ['🍎', '🍉', '🍇', '🍓', '🍑', '🍕', '🍰', '🍭'] },
  { id: 'nature', label: '自然', emojis: ['🌞', '🌙', '⭐', '🌟', '🌈', '🌸', '🌻', '🍀'] },
  { id: 'activity', label: '运动', emojis: ['⚽', '🏀', '🏆', '🎨', '🎵', '📚', '🚴', '🎮'] },
  { id: 'thing', label: '好物', emojis: ['🚀', '🚗', '🚢', '🏠', '🎁', '💎', '🔮', '🧸'] },
]

export const AVATAR_EMOJIS = AVATAR_EMOJI_GROUPS.flatMap(({ emojis }) => emojis)

/** An avatar is one of these emoji, or else the reference of a picture. */
export const isEmojiAvatar = (avatar: string | null | undefined) => Boolean(avatar) && AVATAR_EMOJIS.includes(avatar!)
