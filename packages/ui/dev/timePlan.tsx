// The time plan of the seeded pupil, as a parent edits it and as the pupil sees it.
import { useState } from 'react'
import { Card } from '#kit/controls/Card.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { SubjectPlanPanel } from '#plans/SubjectPlanPanel.tsx'
import { authApi } from '#service/api/authApi.ts'
import { studentsApi } from '#service/api/studentsApi.ts'
import { setAccessToken } from '#service/identity.ts'

const signIn = authApi.login('parent', 'parent123').then(({ accessToken }) => setAccessToken(accessToken))

export default function TimePlan() {
  const [isOpen, setOpen] = useState(true)
  const children = useAsyncData(() => signIn.then(studentsApi.bound))
  const profile = children.data?.[0]
  if (!profile) return null
  return (
    <div className="page" style={{ maxWidth: 760 }}>
      {isOpen && (
        <Card title={`「${profile.name}」的学科与时间`}>
          <SubjectPlanPanel profile={profile} onSaved={children.reload} onClose={() => setOpen(false)} />
        </Card>
      )}
      <Card title="学科与时间">
        <SubjectPlanPanel profile={profile} readOnly />
      </Card>
    </div>
  )
}
