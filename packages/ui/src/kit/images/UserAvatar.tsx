import { type CSSProperties, useState } from 'react'
import { textOf } from '#domain/values.ts'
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
  const text = textOf(avatar).trim()
  const isImage = isImageAvatar(text)
  const loaded = useAuthedImageUrl(isImage ? text : null).url
  // An address may answer with something that is no picture.
  const [broken, setBroken] = useState<string | null>(null)
  const url = loaded === broken ? null : loaded
  const emoji = isImage ? '' : text
  return (
    <span
      className={classes(className, url && 'user-avatar--img', emoji && 'user-avatar--emoji')}
      style={style}
      data-avatar
      aria-hidden
    >
      {url ? (
        <img src={url} alt="" draggable={false} onError={() => setBroken(url)} />
      ) : (
        emoji || [...textOf(name).trim()][0] || fallback
      )}
    </span>
  )
}
