/*
 * Joins the pupil picker to the answer history that it reuses in its admin mode. The chosen pupil
 * lives here, above both, so a new or failed search in the picker doesn't take away the history
 * being read.
 */
import { useState } from 'react'
import { AttemptHistoryPage } from '#practice/AttemptHistoryPage.tsx'
import type { AdminStudentEntry } from '#service/api/studentsAdminApi.ts'
import { ConsoleFrame } from '../shared/ConsoleFrame.tsx'
import { StudentPicker } from './StudentPicker.tsx'

const NOTE =
  '口径说明:本页与家长端「答题记录」页共用同一份后端追溯实现(列表 / 活跃日 / 单题详情),区别只在"看谁" —— 因此「未审题」「逐句精读无审题环节」「用时优先取真实作答时长」等判读规则与此前一致。 本页为纯只读视图,不写入任何数据。'

export function StudentAttemptsAdminPage() {
  const [pupil, setPupil] = useState<AdminStudentEntry | null>(null)
  return (
    <ConsoleFrame title="学生答题记录" badge="查看任意学生的当日作答与完整做题过程 · 与家长端同一口径 · 只读">
      <StudentPicker chosenId={pupil?._id} onChoose={setPupil} />
      <AttemptHistoryPage mode="admin" adminStudent={pupil} embedded />
      <p className="small">{NOTE}</p>
    </ConsoleFrame>
  )
}
