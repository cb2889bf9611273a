import { CalendarCheck, ChartColumn, PhoneOff, ShieldCheck } from 'lucide'
import { useEffect, useState } from 'react'
import { todayKey } from '#domain/dateKeys.ts'
import { Button } from '#kit/controls/Button.tsx'
import { Icon } from '#kit/controls/Icon.tsx'
import { Modal } from '#kit/dialogs/Modal.tsx'
import { usePersistentState } from '#kit/forms/persistentState.ts'
import { webStorage } from '#service/store.ts'
import { PARENT_NOTICE_FAQ, PARENT_NOTICE_ITEMS } from './noticeTexts.ts'
import styles from './ParentNotice.module.css'

export const PARENT_NOTICE_SEEN_KEY = 'vellora_parent_notice_seen'

/** Open on the first visit of a day. The day is noted at once, whatever the parent clicks. */
export function useDailyNotice(userId: string | undefined) {
  const [isOpen, setOpen] = useState(false)
  useEffect(() => {
    const key = `${PARENT_NOTICE_SEEN_KEY}:${userId}`
    if (!userId || webStorage.get(key) === todayKey()) return
    webStorage.set(key, todayKey())
    setOpen(true)
  }, [userId])
  return { isOpen, close: () => setOpen(false) }
}

export function ParentNoticeDialog({ isOpen, close }: ReturnType<typeof useDailyNotice>) {
  const [view, setView] = usePersistentState('parent.home.noticeView', 'notice')
  if (!isOpen) return null
  const isFaq = view === 'faq'
  const confirm = () => {
    setView('notice')
    close()
  }
  return (
    <Modal key={view} label={isFaq ? '进一步了解' : '家长须知'} width={isFaq ? 720 : 500}>
      {isFaq ? (
        <Questions onBack={() => setView('notice')} onConfirm={confirm} />
      ) : (
        <ParentNoticeView onConfirm={confirm} onLearnMore={() => setView('faq')} />
      )}
    </Modal>
  )
}

const ITEM_ICONS = { env: PhoneOff, duty: CalendarCheck, data: ChartColumn }

function NoticeItemIcon({ tone }: { tone: keyof typeof ITEM_ICONS }) {
  return (
    <span className={styles.badge} data-tone={tone}>
      <Icon of={ITEM_ICONS[tone]} size={20} />
    </span>
  )
}

export function ParentNoticeView({ onConfirm, onLearnMore }: { onConfirm: () => void; onLearnMore: () => void }) {
  return (
    <>
      <header className={styles.head}>
        <span className={styles.badge}>
          <Icon of={ShieldCheck} size={22} />
        </span>
        <h2>家长须知</h2>
      </header>
      <div className="modal-body">
        <p className="muted">尊敬的家长，为确保孩子获得高效、专注的学习体验，请您配合落实以下三项关键事项：</p>
        {PARENT_NOTICE_ITEMS.map(({ tone, title, text }) => (
          <div key={tone} className={styles.item}>
            <NoticeItemIcon tone={tone} />
            <div>
              <h3>{title}</h3>
              <p className="muted">{text}</p>
            </div>
          </div>
        ))}
      </div>
      <footer className="modal-foot">
        <Button onClick={onLearnMore}>我想进一步了解</Button>
        <Button tone="primary" onClick={onConfirm}>
          我已了解
        </Button>
      </footer>
    </>
  )
}

function Questions({ onBack, onConfirm }: { onBack: () => void; onConfirm: () => void }) {
  const [chosen, setChosen] = useState(PARENT_NOTICE_FAQ[0])
  return (
    <>
      <h2>进一步了解</h2>
      <div className="modal-body">
        <p className="muted">
          以下常见问题可帮助您更好地理解与使用家长中心，点击<span className={styles.wideOnly}>左侧</span>问题查看详情。
        </p>
        <div className={styles.faq}>
          <div className={styles.questions}>
            {PARENT_NOTICE_FAQ.map((entry) => (
              <div key={entry.question}>
                <button type="button" aria-expanded={entry === chosen} onClick={() => setChosen(entry)}>
                  {entry.question}
                </button>
                {entry === chosen && <p className={styles.narrowOnly}>{entry.answer}</p>}
              </div>
            ))}
          </div>
          <div className={`${styles.detail} ${styles.wideOnly}`} aria-live="polite">
            <h3>{chosen.question}</h3>
            <p>{chosen.answer}</p>
          </div>
        </div>
      </div>
      <footer className="modal-foot">
        <Button onClick={onBack}>返回须知</Button>
        <Button tone="primary" onClick={onConfirm}>
          我已了解
        </Button>
      </footer>
    </>
  )
}
