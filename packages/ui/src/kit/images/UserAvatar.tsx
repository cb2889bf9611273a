import type { CSSProperties } from 'react'
import { classes } from '../controls/classes.ts'
import { isImageAvatar, useAuthedImageUrl } from './authedImage.ts'
import './avatars.css'

export interface UserAvatarProps {
  /** The address of a picture, or an emoji. */
  avatar?: string | null
  name?: string | null
  className?: string
  fallback?: string
  style?: CSSProperties
}

/** A person's picture or emoji, or the first character of the name while there is none. */
export function UserAvatar({ avatar, name, className = 'user-avatar-sm', fallback = '?', style }: UserAvatarProps) {
  const text = avatar?.trim() ?? ''
  const isImage = isImageAvatar(text)
  const { url } = useAuthedImageUrl(isImage ? text : null)
  const emoji = isImage ? '' : text
  return (
    <span
      className={classes(className, url && 'user-avatar--img', emoji && 'user-avatar--emoji')}
      style={style}
      data-avatar
      aria-hidden
    >
      {url ? <img src={url} alt="" draggable={false} /> : emoji || [...(name?.trim() ?? '')][0] || fallback}
    </span>
  )
}
