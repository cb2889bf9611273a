import { useEffect, useState } from 'react'
import { flushSync } from 'react-dom'
import { useNavigate } from 'react-router'
import { todayKey } from '#domain/dateKeys.ts'
import { THEOREM_LEVEL_META } from '#domain/theorems.ts'
import { Button } from '#kit/controls/Button.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { Notice } from '#kit/controls/Notice.tsx'
import { PageHead } from '#kit/controls/PageHead.tsx'
import { useProgressVisit } from '#kit/data/progressVisit.ts'
import { useCurrentStudentId } from '#kit/data/pupil.ts'
import { usePersistentState } from '#kit/forms/persistentState.ts'
import { withNoCopy } from '#kit/text/noCopy.tsx'
import { applyTheoremPracticeResult } from '../progress/handBack.ts'
import { THEOREM_KEEPING } from '../progress/storage.ts'
import { findTheorem, moduleOfTheorem, THEOREM_MODULES } from '../theoremCatalogue.ts'
import { beginTheoremPractice } from '../theoremPracticeQueue.ts'
import { LevelChip } from './chips.tsx'
import { ListHead } from './ListHead.tsx'
import styles from './list.module.css'
import { type TheoremFilter, theoremIdInAddress } from './listing.ts'
import { TheoremDetail } from './TheoremDetail.tsx'
import { TheoremList, tileId } from './TheoremList.tsx'

export { syncCaption } from '#kit/data/progressCopy.ts'

/** Level and stage are remembered; the search and the switch are not. */
function useTheoremFilter(): [TheoremFilter, (filter: TheoremFilter) => void] {
  const [level, setLevel] = usePersistentState('mathTheorems.level', 'all')
  const [stage, setStage] = usePersistentState('mathTheorems.stage', 'all')
  const [passing, setPassing] = useState({ search: '', dueOnly: false })
  const setFilter = ({ level, stage, ...rest }: TheoremFilter) => {
    setLevel(level)
    setStage(stage)
    setPassing(rest)
  }
  return [{ level, stage, ...passing }, setFilter]
}

/** A theorem is read from its top, however far down its tile lay. */
const showTop = (page: HTMLElement | null) => void page?.scrollIntoView({ block: 'start' })

export function MathTheoremsPage() {
  const navigate = useNavigate()
  const studentId = useCurrentStudentId()
  const { visit, progress, meta, sync } = useProgressVisit(THEOREM_KEEPING, studentId)
  const [moduleId, setModuleId] = usePersistentState('mathTheorems.module', THEOREM_MODULES[0].id)
  const [filter, setFilter] = useTheoremFilter()
  const [selectedId, setSelectedId] = useState(() => theoremIdInAddress(location))
  const [notice, setNotice] = useState<{ text: string; isPassed: boolean } | null>(null)
  useEffect(
    () =>
      applyTheoremPracticeResult(
        visit.studentId,
        setSelectedId,
        (text, isPassed) => setNotice({ text, isPassed }),
        visit,
      ),
    [visit],
  )

  const today = todayKey()
  const module = THEOREM_MODULES.find(({ id }) => id === moduleId) ?? THEOREM_MODULES[0]
  const theorem = findTheorem(selectedId)
  if (!theorem) {
    return (
      <div className={withNoCopy('page')}>
        <ListHead progress={progress} meta={meta} sync={sync} today={today} />
        <TheoremList
          module={module}
          filter={filter}
          progress={progress}
          today={today}
          onModule={setModuleId}
          onFilter={setFilter}
          onOpen={setSelectedId}
        />
      </div>
    )
  }

  const moduleName = (moduleOfTheorem(theorem.id) ?? module).name
  const leave = () => {
    flushSync(() => {
      setSelectedId(null)
      setNotice(null)
    })
    // Back where the theorem was found.
    document.getElementById(tileId(theorem.id))?.focus()
    navigate('/training/theorems', { replace: true })
  }
  const practise = (step: { stepKey: string; stepIndex: number }) => {
    beginTheoremPractice(studentId, { theoremId: theorem.id, ...step })
    navigate(
      `/session?thm=${encodeURIComponent(theorem.id)}${step.stepKey && `&k=${encodeURIComponent(step.stepKey)}`}`,
    )
  }
  return (
    <div key={theorem.id} ref={showTop} className={withNoCopy(`page ${styles.opened}`)}>
      <div className={styles.head}>
        <PageHead
          above={
            <Button tone="quiet" small onClick={leave}>
              ← {moduleName}
            </Button>
          }
          title={theorem.name}
        />
        <div className="row">
          <LevelChip level={theorem.level} label={THEOREM_LEVEL_META[theorem.level].label} />
          <Chip>{theorem.stage}</Chip>
          <Chip>{moduleName}</Chip>
        </div>
      </div>
      {notice && (
        <Notice tone={notice.isPassed ? 'ok' : 'warn'}>
          <span className="row spread">
            <b>{notice.text}</b>
            <Button small onClick={() => setNotice(null)}>
              知道了
            </Button>
          </span>
        </Notice>
      )}
      <TheoremDetail theorem={theorem} entry={progress[theorem.id]} today={today} onPractice={practise} />
    </div>
  )
}
