/*
 * Shows the requirements of one lesson: their basis, the numbered clauses and the source. It first
 * asks for the exam modes of these requirements and waits, because both the search and the
 * contract links read them while drawing. The requirement is then cut into clauses, the search
 * narrows them, and each one left becomes a row with its own contract block. The open exam mode
 * group and the open mastery explanation are kept here, set from inside the rows and cleared when
 * their dialogs close.
 */
import { useEffect, useMemo, useState } from 'react'
import type { ExamModeGroup } from '#domain/examModes.ts'
import { entryOf } from '#domain/lookup.ts'
import { Button } from '#kit/controls/Button.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import type { RequirementScope } from '#service/api/practiceApi.ts'
import type { LessonRequirement } from '#service/api/textbookSyncApi.ts'
import { ExamModeModal } from '../../ExamModeModal.tsx'
import { examModeRowsMention } from '../../examModeIndex.ts'
import { ensureExamModes, useExamModesReady, useExamModesSettled } from '../../examModes.loader.ts'
import { ClauseRow } from './ClauseRow.tsx'
import { ContractBlock } from './ContractBlock.tsx'
import { clausesOf, examModeIdsOf, filterClauses, REQUIREMENT_BASIS_LABELS, stripBold } from './clauses.ts'
import { type ExplainedMastery, MasteryDialog } from './MasteryExplanation.tsx'
import styles from './requirements.module.css'

export interface LessonSearch {
  /** As typed, and in lower case. */
  text: string
  /**
   * Has to be in lower case, since the filter lowers the texts but not these words: "Sin" would
   * miss "sin x". An empty string means no search.
   */
  words: string
  /** Takes the search to the curriculum browser. */
  handOver?: () => void
}

interface RequirementDocumentProps {
  requirement: LessonRequirement
  search: LessonSearch
  /**
   * The scope says what to practise, the label is what the pupil reads in the question.
   */
  onPractise?: (scope: RequirementScope, label: string) => void
}

/** Waits only while a load is under way: after a failed one the texts stand without their exam modes. */
function useWaitForExamModes(requirement: LessonRequirement): boolean {
  // The effect below depends on this array by identity; a fresh one on each render would ask for
  // the modes every time.
  const reqIds = useMemo(() => examModeIdsOf(requirement), [requirement])
  // An effect may return only a cleanup function, so void drops the promise.
  useEffect(() => void ensureExamModes(reqIds), [reqIds])
  const isReady = useExamModesReady(reqIds)
  const isSettled = useExamModesSettled(reqIds)
  // A failed load is settled without being ready, which ends the wait. When a later load succeeds,
  // the ready hook brings the links in.
  return !isReady && !isSettled
}

export function RequirementDocument({ requirement, search, onPractise }: RequirementDocumentProps) {
  const [group, setGroup] = useState<ExamModeGroup | null>(null)
  const [explained, setExplained] = useState<ExplainedMastery | null>(null)
  // The early return means that no hook may be added below this line, or the hook order would
  // differ between waiting and drawn renders.
  if (useWaitForExamModes(requirement)) return <p className={styles.waiting}>正在读取考查方式…</p>

  const { basis, note, source } = requirement
  const { text, words, handOver } = search
  const clauses = clausesOf(requirement)
  // A requirement stays or goes as a whole: a word found only in its contract keeps all the rows
  // cut from it. The full list is kept as well, for the "3 of 4" count and to tell a lesson
  // without clauses from a search without results.
  const shown = filterClauses(clauses, requirement, words, examModeRowsMention)

  return (
    <>
      <p className="row small">
        <Chip tone={basis === 'lesson' ? 'ok' : basis === 'unit' ? 'on' : 'plain'}>
          {entryOf(REQUIREMENT_BASIS_LABELS, basis) ?? REQUIREMENT_BASIS_LABELS.none}
        </Chip>
        {basis === 'none' && (
          <>
            <Chip tone="warn">说明</Chip>
            {stripBold(note)}
          </>
        )}
      </p>
      {clauses.length === 0 ? (
        <p className="muted">
          义务教育课程标准在这一主题下<b>没有编号条目</b> —— 这里如实留空，不补编。
        </p>
      ) : (
        <section>
          <header className="row">
            <h3>内容要求</h3>
            <span className="small">
              {words ? `筛出 ${shown.length} / 共 ${clauses.length} 条` : `${clauses.length} 条`}
            </span>
          </header>
          <ol className={styles.clauses}>
            {shown.map((clause, at) => (
              <ClauseRow
                key={clause.id}
                clause={clause}
                number={at + 1}
                mastery={requirement.mastery?.[clause.reqId]}
                words={words}
                onExplain={setExplained}
                onPractise={onPractise && ((label) => onPractise({ scopeType: 'req', reqId: clause.reqId }, label))}
                contract={
                  <ContractBlock
                    requirement={requirement}
                    reqId={clause.reqId}
                    startsOpen={Boolean(clause.isContractHit)}
                    words={words}
                    onShowModes={setGroup}
                  />
                }
              />
            ))}
          </ol>
          {shown.length === 0 && (
            <p className="row muted">
              本课的内容要求里没有含「{text}」的行。
              {handOver && (
                <Button tone="soft" small onClick={handOver}>
                  到「学科知识」里搜一搜
                </Button>
              )}
            </p>
          )}
        </section>
      )}
      {source && <p className="small">依据：{stripBold(source)}</p>}
      <ExamModeModal group={group} stats={requirement.modeStats} kw={words} onClose={() => setGroup(null)} />
      {explained && <MasteryDialog {...explained} onClose={() => setExplained(null)} />}
    </>
  )
}
