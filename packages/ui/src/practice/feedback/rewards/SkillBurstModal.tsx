/*
 * Shows gained and raised skills in a modal, with a short burst laid over the page through a
 * portal. The burst removes itself after BURST_MS while the modal stays until it is closed. The
 * line about the pet is loaded separately and appears once its data is there, so the skills never
 * wait for it.
 */
import { X } from 'lucide'
import { type CSSProperties, useEffect, useState } from 'react'
import { createPortal } from 'react-dom'
import { Icon } from '#kit/controls/Icon.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { Modal } from '#kit/dialogs/Modal.tsx'
import { RESULT_BURST_COLOURS } from '#kit/widgets/resultBurst.ts'
import { petApi } from '#service/api/petApi.ts'
import { useAuth } from '#service/session.tsx'
import styles from './SkillBurstModal.module.css'
import { SKILL_GROWTH_TITLE, type SkillEvents, SkillGrowthList } from './SkillGrowthList.tsx'

const BURST_MS = 980
const PALETTE = { '--gold': RESULT_BURST_COLOURS[0] } as CSSProperties

/** What new or higher skills mean for the pupil. */
function skillGrowthLine({ gained = [], upgraded = [] }: SkillEvents): string {
  // 2 gained and 1 upgraded take the first sentence, 2 gained alone the second with its count, 1
  // gained the second with '该'. The last one assumes an upgrade, which holds because the modal
  // returns before this when both lists are empty.
  const [g, u] = [gained.length, upgraded.length]
  if (g > 0 && u > 0) return `点亮 ${g} 项新技能、${u} 项技能升级!答题越多,能力越强,技能等级也会随之提升。`
  if (g > 0) return `能力达标,成功点亮${g > 1 ? ` ${g} 项` : '该'}技能!答题越多,能力越强,技能等级也会随之提升。`
  return `技能等级提升${u > 1 ? ` ${u} 项` : ''}!能力越强,技能等级也会随之提升。`
}

interface SkillBurstModalProps {
  skillEvents: SkillEvents
  onClose: () => void
}

/** Celebrates the life skills that an answer gained or raised. */
export function SkillBurstModal({ skillEvents, onClose }: SkillBurstModalProps) {
  const { gained = [], upgraded = [] } = skillEvents
  // Stands above the early return because hooks must run in the same order on every render.
  const hint = usePetHint()
  if (gained.length + upgraded.length === 0) return null
  return (
    <Modal label="技能成长" width={520} onMask={onClose} onEscape={onClose}>
      {createPortal(<Burst />, document.body)}
      <header className="modal-head">
        <h2>{SKILL_GROWTH_TITLE}</h2>
        <button type="button" className="btn btn-quiet btn-icon" aria-label="关闭" onClick={onClose}>
          <Icon of={X} />
        </button>
      </header>
      <div className="modal-body" style={PALETTE}>
        <SkillGrowthList skillEvents={skillEvents} showTitle={false} />
        <p>{skillGrowthLine(skillEvents)}</p>
        {hint && <p className="muted">{hint}</p>}
      </div>
    </Modal>
  )
}

function usePetHint(): string | null {
  const { studentId } = useAuth()
  const { data } = useAsyncData(async () => (studentId ? petApi.state(studentId) : null), [studentId])
  // Covers data that has not arrived, a missing student and a pet feature that is switched off.
  if (!data?.enabled) return null
  return data.hasPet
    ? `🐾 变强了!你的宠物 ${data.pet?.name ?? ''} 也在同步成长，回主页看看它吧`
    : '🥚 点亮人生技能，就会有小伙伴来到你身边'
}

function Burst() {
  const [isOver, setOver] = useState(false)
  useEffect(() => {
    const timer = setTimeout(() => setOver(true), BURST_MS)
    // The modal can be closed before the burst is over.
    return () => clearTimeout(timer)
  }, [])
  return isOver ? null : <div className={styles.burst} style={PALETTE} aria-hidden />
}
