import { type ReactNode, useState } from 'react'
import { ChoiceSelect } from '#kit/controls/ChoiceSelect.tsx'
import { type Action, ActionNotice } from '#kit/data/useAction.tsx'
import { ConfirmModal } from '#kit/dialogs/ConfirmModal.tsx'
import { useDraft } from '#kit/forms/useDraft.ts'
import { bind, SelectField, TextField } from '../shared/EditForm.tsx'
import { editFormOf, fullName, type PlacedNode, type PointForm } from './knowledgePoints.ts'

interface Common {
  point: PlacedNode
  action: Action
  onCancel: () => void
}

type AskProps = Omit<Common, 'point'> & {
  title: string
  confirmText: string
  onConfirm: () => void
  children: ReactNode
}

/** The page's notice stands in the dialog for as long as that covers the page. */
const Ask = ({ action, children, ...modal }: AskProps) => (
  <ConfirmModal open busy={action.busy()} {...modal}>
    {children}
    <ActionNotice of={action} />
  </ConfirmModal>
)

const STATES = [
  { value: 'active', label: '启用(进下拉/能力树/选点)' },
  { value: 'offline', label: '停用(仅保留历史引用可解析)' },
] as const

type EditProps = Common & { modules: PlacedNode[]; onSave: (form: PointForm) => void }

export function EditPointDialog({ point: { node }, modules, onSave, ...ask }: EditProps) {
  const form = useDraft(editFormOf(node))
  const parents = modules.map((module) => ({ value: module.node._id, label: fullName(module) }))
  return (
    <Ask title={`编辑考点:${node.name}`} confirmText="保存" onConfirm={() => onSave(form.draft)} {...ask}>
      <TextField label="名称" {...bind(form, 'name')} />
      <SelectField label="父模块" options={parents} {...bind(form, 'parentId')} />
      <TextField
        label="适用年级(grade_range,逗号分隔;留空 = 任意年级)"
        placeholder="如 4,4"
        {...bind(form, 'grades')}
      />
      <TextField label="教材位次(order;留空 = 不参与排序)" placeholder="如 120" {...bind(form, 'order')} />
      <SelectField label="状态" options={STATES} {...bind(form, 'status')} />
      <p className="small">
        {'💡 本页不提供删除。停用后考点立刻从所有下拉与能力树消失,历史题目/作答/掌握度仍能解析出考点名。'}
      </p>
    </Ask>
  )
}

type MoveProps = Common & { targets: PlacedNode[]; onMove: (target: PlacedNode) => void }

export function MoveTemplatesDialog({ point, targets, onMove, ...ask }: MoveProps) {
  const [targetId, setTargetId] = useState('')
  const target = targets.find(({ node }) => node._id === targetId)
  const options = [
    { value: '', label: '选择目标考点(仅列出同科目启用考点)' },
    ...targets.map((other) => ({ value: other.node._id, label: `${fullName(other)}(现有 ${other.templates})` })),
  ]
  return (
    <Ask
      title={`迁移模板:「${point.node.name}」`}
      confirmText="确认迁移"
      onConfirm={() => target && onMove(target)}
      {...ask}
    >
      <p>
        {'把该考点下的 '}
        <b>{point.templates}</b>
        {' 个 active 模板改挂到目标考点。 模板 id、指纹与历史题目/作答引用'}
        <b>都不会变</b>;迁移后两侧的「已去重」快照会自动重算。
      </p>
      <ChoiceSelect aria-label="目标考点" value={targetId} options={options} onChange={setTargetId} />
    </Ask>
  )
}

export function ArchiveTemplatesDialog({ point, onArchive, ...ask }: Common & { onArchive: () => void }) {
  return (
    <Ask title={`归档模板:「${point.node.name}」`} confirmText="确认归档(不删除)" onConfirm={onArchive} {...ask}>
      <p>
        {'将把该考点下 '}
        <b>{point.templates}</b>
        {' 个 active 模板置为 '}
        <b>offline</b>。 这是<b>可逆</b>
        {'操作:不删除任何记录,改回 active 即可恢复。与「按考点删除」不同 —— 后者会物理删除未被引用的模板。'}
      </p>
    </Ask>
  )
}
