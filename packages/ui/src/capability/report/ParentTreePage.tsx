/*
 * Shows the child's tree read-only; the key remounts it for another child, dropping old state.
 */
import { ChildView } from '#kit/data/ChildView.tsx'
import { CapabilityTreePage } from '../tree/CapabilityTreePage.tsx'

export function ParentTreePage() {
  return (
    <ChildView hint="请先在「孩子管理」中绑定或创建学生档案。">
      {(kid) => <CapabilityTreePage key={kid._id} studentId={kid._id} readonly />}
    </ChildView>
  )
}
