import { Link } from 'react-router'
import { textOf } from '#domain/values.ts'
import { FramedAvatar } from '#kit/images/FramedAvatar.tsx'
import { useAuth } from '#service/session.tsx'
import './children.css'
import './pop.css'

/** The pupil at the top of the navigation; leads to the account's settings. */
export function StudentBrand() {
  const { user, studentProfile } = useAuth()
  const name = textOf(user?.displayName).trim() || textOf(studentProfile?.name).trim() || textOf(user?.name) || '我'
  return (
    <Link to="/settings" className="akb-brand" title={`青禾问学 学生端 · ${name}(去个人信息)`}>
      <FramedAvatar
        className="akb-brand-avatar"
        avatar={textOf(studentProfile?.avatar).trim() || textOf(user?.avatar).trim()}
        frame={studentProfile?.avatarFrame}
        name={name}
        fallback="学"
      />
      <span className="name-lines">
        <b>{name}</b>
        <small>学生端</small>
      </span>
      <span className="akb-caret" aria-hidden>
        ›
      </span>
    </Link>
  )
}
