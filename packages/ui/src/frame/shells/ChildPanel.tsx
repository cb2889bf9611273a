import type { ReactNode } from 'react'
import { Link } from 'react-router'
import { SCHOOL_STAGE_LABELS } from '#domain/school.ts'
import { useLayer } from '#kit/dialogs/layers.ts'
import { FramedAvatar } from '#kit/images/FramedAvatar.tsx'
import { hasUnsaved, settleUnsaved } from '#kit/unsaved/unsaved.ts'
import type { StudentProfile } from '#service/api/studentsApi.ts'
import { moveThroughChoices } from './moveThroughChoices.ts'

/** The school year; children without one, as at university, show their stage. */
export function shortGradeText({ stage, grade }: StudentProfile): string | undefined {
  return stage !== 'university' && grade ? `${grade} 年级` : SCHOOL_STAGE_LABELS[stage]
}

export const KidAvatar = ({ kid, className }: { kid: StudentProfile; className: string }) => (
  <FramedAvatar className={className} avatar={kid.avatar} frame={kid.avatarFrame} name={kid.name} fallback="学" />
)

interface ChildPanelProps {
  list: readonly StudentProfile[]
  activeKid: StudentProfile
  /** A small line under the title. */
  note?: ReactNode
  onChoose: (id: string, kid: StudentProfile) => void
  onClose: () => void
}

/** All children of a parent, to choose the one to work on. */
export function ChildPanel({ list, activeKid, note, onChoose, onClose }: ChildPanelProps) {
  const panel = useLayer<HTMLDivElement>(onClose)
  const choose = async (kid: StudentProfile) => {
    onClose()
    // What is unsaved belongs to the child shown so far.
    if (kid._id === activeKid._id || !hasUnsaved() || (await settleUnsaved())) onChoose(kid._id, kid)
  }
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: the keys come from the options inside
    <div ref={panel} className="shell-pop akb-panel" tabIndex={-1} onKeyDown={moveThroughChoices}>
      <div className="akb-panel-head">
        <b>切换孩子</b>
        {note && <small>{note}</small>}
      </div>
      <div role="listbox" aria-label="切换孩子">
        {list.map((kid) => (
          <button
            key={kid._id}
            type="button"
            role="option"
            aria-selected={kid._id === activeKid._id}
            className="pop-item akb-option"
            onClick={() => choose(kid)}
          >
            <KidAvatar kid={kid} className="akb-panel-avatar" />
            <b>{kid.name}</b>
            <small>{shortGradeText(kid)}</small>
            <span className="akb-check" aria-hidden>
              {kid._id === activeKid._id && '✓'}
            </span>
          </button>
        ))}
      </div>
      <Link to="/parent/children" className="pop-item akb-add" onClick={onClose}>
        ＋ 去孩子管理添加
      </Link>
    </div>
  )
}
