import { textOf } from '#domain/values.ts'
import { isEmojiAvatar } from '#kit/images/emojiAvatars.ts'
import { useAuth } from '#service/session.tsx'

/** The colour of an avatar that has no picture: the same for the same user every time. */
export function avatarHue(userId = '0'): number {
  let hue = 0
  for (let at = 0; at < userId.length; at++) hue = (31 * hue + userId.charCodeAt(at)) % 360
  return hue
}

/** The signed-in user as the shell shows them. The way out must not depend on what a name or a picture turned out to be. */
export function useSelf() {
  const { user, studentProfile, isParent } = useAuth()
  const name = textOf(user?.displayName).trim() || textOf(user?.name) || '我'
  const emoji = isEmojiAvatar(user?.avatar) ? user?.avatar : undefined
  const avatar = isParent ? emoji : textOf(studentProfile?.avatar).trim() || emoji
  return {
    name,
    roleText: isParent ? '家长端' : '学生端',
    /** Ready for `FramedAvatar`. */
    picture: {
      avatar,
      frame: isParent ? undefined : studentProfile?.avatarFrame,
      name,
      fallback: [...name.trim()][0] ?? 'U',
      style: avatar
        ? undefined
        : { background: `hsl(${avatarHue(user?.userId)}, 60%, 55%)`, color: 'var(--on-primary)' },
    },
  }
}
