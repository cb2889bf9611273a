/*
 * Draws an avatar inside a span styled with the ring, glow and optional moving layer of its
 * frame's entry, or the bare avatar when there is no such entry.
 */
import type { CSSProperties } from 'react'
import { entryOf } from '#domain/lookup.ts'
import { AVATAR_FRAMES_BY_ID } from '#domain/shopItems.ts'
import { UserAvatar, type UserAvatarProps } from './UserAvatar.tsx'

/** An avatar in the frame that its owner wears. */
export function FramedAvatar({ frame, ...avatar }: UserAvatarProps & { frame?: string | null }) {
  const look = entryOf(AVATAR_FRAMES_BY_ID, frame)
  // No wrapper is added here, so the root element is then the avatar's own span.
  if (!look) return <UserAvatar {...avatar} />
  const { ring, glow, anim } = look
  return (
    <span
      className={anim ? 'aframe aframe--anim' : 'aframe'}
      data-aframe-anim={anim}
      style={{ background: ring, ...(glow && { '--aframe-glow': glow }) } as CSSProperties}
      aria-hidden
    >
      {anim && <span className={`aframe-anim aframe-anim--${anim}`} style={{ background: ring }} />}
      <UserAvatar {...avatar} />
    </span>
  )
}
