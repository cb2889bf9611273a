import type { ReactNode } from 'react'
import type { StudentProfile } from '#service/api/studentsApi.ts'
import { Card } from '../controls/Card.tsx'
import { useActiveKid } from './pupil.ts'
import { LoadErrorState, LoadingState } from './StateBoxes.tsx'

interface ChildViewProps {
  /** What a parent without children is told to do. */
  hint?: string
  children: (kid: StudentProfile) => ReactNode
}

/** A parent's page about the chosen child. A view that holds something of one child takes `key={kid._id}`. */
export function ChildView({ hint = '请先在「孩子管理」中绑定学生档案。', children }: ChildViewProps) {
  const { kid, loading, error, reload } = useActiveKid()
  // The view stays through a reload of the children, with what was typed in it.
  if (kid) return children(kid)
  if (loading) return <LoadingState />
  if (error) return <LoadErrorState message={error} onRetry={reload} />
  return (
    <div className="page" style={{ maxWidth: 520 }}>
      <Card style={{ textAlign: 'center' }}>
        <h1>暂无可查看的孩子</h1>
        <p className="muted">{hint}</p>
      </Card>
    </div>
  )
}
