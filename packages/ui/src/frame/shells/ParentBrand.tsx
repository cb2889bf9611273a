import { useEffect, useRef, useState } from 'react'
import { Link, useLocation } from 'react-router'
import { useOutsidePress } from '#kit/dialogs/useOutsidePress.ts'
import { ChildPanel, KidAvatar } from './ChildPanel.tsx'
import { useActiveChildSummary } from './useActiveChildSummary.ts'
import './children.css'
import './pop.css'

/** The active child at the top of a parent's navigation; opens the choice of children. */
export function ParentBrand() {
  const { list, activeKid, loading, error, setKidId, todayText } = useActiveChildSummary()
  const { pathname } = useLocation()
  const [isOpen, setOpen] = useState(false)
  const box = useRef<HTMLDivElement>(null)
  const close = () => setOpen(false)
  useOutsidePress(box, close, isOpen)
  useEffect(close, [pathname])

  if (activeKid) {
    return (
      <div ref={box} className="akb-box">
        <button
          type="button"
          className="akb-brand"
          title={`青禾问学 家长端 · 当前学生 ${activeKid.name}`}
          aria-haspopup="listbox"
          aria-expanded={isOpen}
          onClick={() => setOpen(!isOpen)}
        >
          <KidAvatar kid={activeKid} className="akb-brand-avatar" />
          <span className="name-lines">
            <b>{activeKid.name}</b>
            <small>
              的学习情况
              <br />
              （点击切换）
            </small>
          </span>
          <span className="akb-caret" aria-hidden>
            ▾
          </span>
        </button>
        {isOpen && (
          <ChildPanel list={list} activeKid={activeKid} note={todayText} onChoose={setKidId} onClose={close} />
        )}
      </div>
    )
  }
  if (loading || error) return <div className="akb-brand" aria-hidden />
  return (
    <Link to="/parent/children" className="akb-brand">
      <span className="akb-brand-avatar" data-avatar aria-hidden>
        ?
      </span>
      <span className="name-lines">
        <b>还没有绑定孩子</b>
        <small>家长端</small>
      </span>
    </Link>
  )
}
