import { useRef, useState } from 'react'
import { ButtonLink } from '#kit/controls/Button.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { useOutsidePress } from '#kit/dialogs/useOutsidePress.ts'
import { relativeDayTime } from '#kit/localTime.ts'
import { useAuth } from '#service/session.tsx'
import { ChildPanel, KidAvatar, shortGradeText } from './ChildPanel.tsx'
import { useActiveChildSummary } from './useActiveChildSummary.ts'
import './children.css'
import './pop.css'

/** The active child above a parent's page, for windows without the sidebar. */
export function ParentKidBox() {
  return useAuth().isParent && <KidBox />
}

function KidBox() {
  const { list, activeKid, loading, error, setKidId, todayText, latestAt } = useActiveChildSummary()
  const [isOpen, setOpen] = useState(false)
  const box = useRef<HTMLDivElement>(null)
  const close = () => setOpen(false)
  useOutsidePress(box, close, isOpen)

  if (!activeKid) {
    if (loading || error) return null
    return (
      <div className="akb-bar is-muted">
        <span className="akb-avatar" data-avatar aria-hidden>
          ?
        </span>
        <span className="name-lines">还没有绑定孩子</span>
        <ButtonLink to="/parent/children" small tone="soft">
          去创建孩子账号
        </ButtonLink>
      </div>
    )
  }
  return (
    <div ref={box} className="akb-bar">
      <KidAvatar kid={activeKid} className="akb-avatar" />
      <span className="name-lines">
        <span className="row">
          <b>{activeKid.name}</b>
          <Chip>{shortGradeText(activeKid)}</Chip>
        </span>
        <small>
          {todayText}
          {latestAt && (
            <>
              {' · '}
              <span className="akb-latest">最近答题 {relativeDayTime(latestAt)}</span>
            </>
          )}
        </small>
      </span>
      {list.length > 1 && (
        <span className="akb-switch">
          <small>切换孩子</small>
          <button
            type="button"
            className="chip"
            data-open={isOpen || undefined}
            aria-haspopup="listbox"
            aria-expanded={isOpen}
            onClick={() => setOpen(!isOpen)}
          >
            <span>{activeKid.name}</span> ▾
          </button>
        </span>
      )}
      {isOpen && <ChildPanel list={list} activeKid={activeKid} onChoose={setKidId} onClose={close} />}
    </div>
  )
}
