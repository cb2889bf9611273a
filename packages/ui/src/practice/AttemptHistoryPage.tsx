import { useState } from 'react'
import { daysInMonth, monthKeyOf } from '#domain/dateKeys.ts'
import { PageHead } from '#kit/controls/PageHead.tsx'
import { useActiveKid } from '#kit/data/pupil.ts'
import { EmptyState, LoadErrorState, LoadingState } from '#kit/data/StateBoxes.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { useChosenDay } from '#kit/data/useToday.ts'
import { DayPicker } from '#kit/widgets/DayPicker.tsx'
import type { AdminStudentEntry } from '#service/api/studentsAdminApi.ts'
import { useAuth } from '#service/session.tsx'
import { ATTEMPT_SOURCES, type HistoryMode } from './history/attemptSources.ts'
import { DayRecords } from './history/DayRecords.tsx'
import styles from './history/history.module.css'

interface AttemptHistoryPageProps {
  /** Operators only read, and see the attempts alone. */
  mode?: HistoryMode
  adminStudent?: Pick<AdminStudentEntry, '_id' | 'name' | 'familyName' | 'grade'> | null
  /** It stands inside another page. */
  embedded?: boolean
}

export function AttemptHistoryPage({ mode = 'user', adminStudent = null, embedded = false }: AttemptHistoryPageProps) {
  const auth = useAuth()
  const kids = useActiveKid()
  const isAdmin = mode === 'admin'
  const studentId = isAdmin ? adminStudent?._id : auth.isParent ? kids.kid?._id : auth.studentId
  const [day, setDay] = useChosenDay()
  const [month, setMonth] = useState(() => monthKeyOf(day))
  const [monthIsOf, setMonthIsOf] = useState(day)
  if (monthIsOf !== day) {
    setMonthIsOf(day)
    setMonth(monthKeyOf(day))
  }
  const activeDays = useAsyncData(async () => {
    if (!studentId) return []
    return ATTEMPT_SOURCES[mode].attemptActiveDays(studentId, `${month}-01`, `${month}-${daysInMonth(month)}`)
  }, [mode, studentId, month])

  if (kids.loading) return <LoadingState label="加载孩子列表..." />
  if (kids.error) return <LoadErrorState message={kids.error} onRetry={kids.reload} />
  if (!studentId) {
    return isAdmin ? (
      <EmptyState
        title="请先选择学生"
        description="在上方搜索并选择一个学生,即可查看其答题记录与完整做题过程(与家长端同一口径)。"
      />
    ) : (
      <EmptyState title="暂无学生" description="请先在「孩子管理」中绑定学生档案。" />
    )
  }

  const note = (
    <>
      {isAdmin && adminStudent && (
        <>
          管理端查看 · <b>{adminStudent.name}</b>
          {adminStudent.familyName && ` · ${adminStudent.familyName}`}
          {adminStudent.grade ? ` · ${adminStudent.grade} 年级` : null}
          <br />
        </>
      )}
      {day} · 当日全部作答均可追溯做题过程 · 点击任意题目展开
    </>
  )

  return (
    <div className={embedded ? styles.embedded : 'page'}>
      <PageHead title="答题记录" note={note}>
        <DayPicker
          value={day}
          onChange={setDay}
          month={month}
          onMonth={setMonth}
          activeDays={new Map(activeDays.current?.map(({ date, count }) => [date, count]))}
          loading={activeDays.loading}
          dotLabel="有圆点的日期表示有答题记录"
        />
      </PageHead>
      {/* One pupil's records never stand under another's name, not even while loading. */}
      <DayRecords key={studentId} mode={mode} studentId={studentId} day={day} />
    </div>
  )
}
