/*
 * Frames a guide for reading in a dialog with a heading, optional tabs, a body and a foot with a
 * closing button. The caller owns the state: the open tab comes in through `activeTab` and a click
 * goes out through `onTab`, while the mask, Escape and both buttons lead to the same `onClose`.
 */
import type { ReactNode } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { classes } from '#kit/controls/classes.ts'
import { Modal } from '#kit/dialogs/Modal.tsx'
import { SELECTABLE_CLASS } from '#kit/text/noCopy.tsx'
import { bold } from './blocks.tsx'
import './guides.css'

export interface GuideProps {
  onClose: () => void
}

interface GuideModalProps extends GuideProps {
  title: string
  /** Phrases between double asterisks are bold. */
  sub: string
  ariaLabel?: string
  /**
   * This and the next two props belong together; with one of them missing, the frame shows no
   * tabs.
   */
  tabs?: readonly { key: string; label: string }[]
  /**
   * Also the React key of the body, so a change of tab builds it anew and scrolling starts at the
   * top.
   */
  activeTab?: string
  onTab?: (key: string) => void
  footNote?: string
  selectable?: boolean
  children: ReactNode
}

/**
 * A fixed id that the tabs point to with aria-controls, so two guides open at once would clash.
 */
const PANEL_ID = 'wa-guide-panel'
/**
 * Shared by the tab's id and the panel's aria-labelledby, which must match.
 */
const tabId = (key: string) => `wa-guide-tab-${key}`

/** The frame of a text to read: it changes nothing and judges nothing. */
export function GuideModal(props: GuideModalProps) {
  const { title, sub, ariaLabel = title, tabs, activeTab, onTab, selectable, onClose, children } = props
  const { footNote = '这只是参考 —— 不改你的构思，也不打分。' } = props
  // Also false for an empty list or an empty `activeTab`. As these are constants, TypeScript
  // carries the check over to the uses of `activeTab` and `onTab` below.
  const hasTabs = !!(tabs?.length && activeTab && onTab)
  const panel = hasTabs ? { role: 'tabpanel', 'aria-labelledby': tabId(activeTab) } : {}
  return (
    <Modal
      label={ariaLabel}
      width={880}
      className={classes('wa-guide', hasTabs && 'wa-guide-tabbed', selectable && SELECTABLE_CLASS)}
      onMask={onClose}
      onEscape={onClose}
    >
      <header className="modal-head">
        <div>
          <h2>{title}</h2>
          <p className="wa-guide-sub">{bold(sub)}</p>
        </div>
        <Button tone="quiet" className="btn-icon" aria-label="关闭" onClick={onClose}>
          ✕
        </Button>
      </header>
      {hasTabs && (
        <div className="tabs" role="tablist" aria-label="素材分类">
          {tabs.map(({ key, label }) => (
            <button
              key={key}
              id={tabId(key)}
              type="button"
              role="tab"
              className="tab"
              aria-selected={key === activeTab}
              aria-controls={PANEL_ID}
              onClick={() => onTab(key)}
            >
              {label}
            </button>
          ))}
        </div>
      )}
      {/* biome-ignore lint/a11y/noNoninteractiveTabindex: the keyboard must be able to scroll it */}
      <div key={activeTab} id={PANEL_ID} className="wa-guide-body" tabIndex={0} {...panel}>
        {children}
      </div>
      <footer className="wa-guide-foot">
        <p className="small">{footNote}</p>
        <Button tone="primary" onClick={onClose}>
          知道了
        </Button>
      </footer>
    </Modal>
  )
}
