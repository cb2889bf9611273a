/*
 * Joins the machine to the board, the hub and the dialogs. The layout measured by useStage goes
 * into the machine and the rings, the machine's state goes down to the parts, and their buttons
 * call back into the machine. The check of the sentence is made here once, so hub and rings mark
 * the same requirements as done. The page also tells useUnsaved what leaving would lose, and a
 * draft that comes back from there goes to startRun. A failed start replaces the board until a
 * retry.
 */
import { useMemo, useState } from 'react'
import { classes } from '#kit/controls/classes.ts'
import { PageHead } from '#kit/controls/PageHead.tsx'
import { useCurrentStudentId } from '#kit/data/pupil.ts'
import { LoadErrorState } from '#kit/data/StateBoxes.tsx'
import { useSkillBonus } from '#kit/data/useSkillBonus.ts'
import { InfoModal } from '#kit/dialogs/InfoModal.tsx'
import { useUnsaved } from '#kit/unsaved/unsaved.ts'
import { RequirementRingCards, VerbRingCells } from '../board/Rings.tsx'
import {
  previewRequirementRing,
  previewVerbRing,
  verbCellWindow,
  visibleRequirementCards,
} from '../board/ringEntries.ts'
import type { RingLayout } from '../board/ringLayout.ts'
import { useStage } from '../board/useStage.ts'
import { type SentencePreCheck, sentencePreCheck } from '../checks/preCheck.ts'
import { Confirmation } from './Confirmation.tsx'
import { Hub } from './Hub.tsx'
import { isWriting, statusLine } from './machineState.ts'
import { ResultDialog } from './ResultDialog.tsx'
import { type SentenceMachine, useSentenceMachine } from './useSentenceMachine.ts'
import './sentenceMachine.css'

export function SentenceMachinePage() {
  const studentId = useCurrentStudentId()
  const { doubleChance } = useSkillBonus(studentId)
  const { measure, layout, hub } = useStage()
  const machine = useSentenceMachine(studentId, layout)
  const { phase, stage, round, run, sentence, failedStart, kept, settlement, notice } = machine

  // The array keeps its identity while the round stays the same. A new one on each render would
  // undo the memos below and in the rings that depend on it.
  const keys = useMemo(() => round?.requirements.map(({ k }) => k) ?? [], [round])
  // Null until there is a round; after that it is made anew whenever the sentence changes.
  const check = useMemo(() => round && sentencePreCheck(sentence, round.verb, keys), [sentence, round, keys])
  // A run with 0 finished steps, or no run yet, is the warm-up; from the first finished step on
  // the board is frozen.
  const frozen = (run?.steps ?? 0) >= 1
  // Text that is written but not yet sent. isWriting also holds during judging, so that phase has
  // to be taken out here.
  const isOpen = isWriting(machine) && phase !== 'judging'
  const banked = run?.banked ?? 0
  // Decides what becomes of banked beans on leaving: after a pass, 3 beans are paid with the next
  // start; once a new requirement was drawn, the same 3 are lost. The draft of a passed sentence
  // also carries no roundNo.
  const isPassed = settlement?.verdict === 'pass'
  // Either is enough: after a pass nothing is being written, yet the beans still wait.
  const dirty = isOpen || banked > 0
  // Whoever leaves ends the run. Its beans are paid with the next start, unless a further requirement was drawn. A visit
  // that was cut off, by an expired sign-in say, goes on where it was, and what is kept of it waits until it does.
  useUnsaved({
    record: studentId && `sentence.${studentId}`,
    dirty: dirty || kept !== null,
    draft: kept ?? { sentence, banked, roundNo: isPassed ? undefined : round?.roundNo },
    // Without a roundNo there is no round to go back to, so the result is false and nothing
    // starts. Otherwise the run is resumed, and the draft goes along to bring its sentence back.
    restore: (draft) => draft.roundNo !== undefined && machine.startRun(true, draft),
    question:
      kept || !dirty
        ? undefined
        : banked === 0
          ? '这个句子还没有提交，离开后会丢失。确定离开吗?'
          : isPassed
            ? `账上的 ${banked} 颗糖豆还没有收下，下次开始新的一串时会自动到账。确定离开吗?`
            : `新的要求已经抽出来了，账上的 ${banked} 颗糖豆离开后就没有了。确定离开吗?`,
  })

  return (
    <div className="page">
      {failedStart ? (
        <LoadErrorState
          message={failedStart.message || '出错了'}
          onRetry={() => machine.startRun(failedStart.resume, kept)}
        />
      ) : (
        <>
          <PageHead title="句子补全" />
          <div
            className={classes(
              'sqm card',
              isWriting(machine) && 'is-writing',
              frozen ? 'is-frozen' : 'is-warmup',
              !hub && 'is-below',
            )}
            data-phase={phase}
            data-stage={stage ?? ''}
          >
            <p className="vl-sr-only sr-only" role="status" aria-live="polite" aria-atomic>
              {statusLine(machine)}
            </p>
            <div ref={measure} className="sqm-stage">
              {layout && <Rings machine={machine} layout={layout} keys={keys} check={check} frozen={frozen} />}
            </div>
            <div
              className={classes('sqm-hub', !hub && 'sqm-hub-below')}
              style={hub ? { width: hub.w, height: hub.h } : undefined}
            >
              <Hub machine={machine} check={check} />
            </div>
          </div>
        </>
      )}
      {machine.confirmation && <Confirmation machine={machine} />}
      {settlement && <ResultDialog machine={machine} settlement={settlement} doubleChance={doubleChance} />}
      {notice && (
        <InfoModal open title={notice.title} onClose={() => machine.change({ notice: null })}>
          {notice.body}
        </InfoModal>
      )}
    </div>
  )
}

interface RingsProps {
  machine: SentenceMachine
  layout: RingLayout
  keys: string[]
  check: SentencePreCheck | null
  frozen: boolean
}

/**
 * One shared empty list, so that the cards get the same prop on each render while there is no
 * check.
 */
const NO_STATES: SentencePreCheck['reqs'] = []

/**
 * Before the first round a preview fills both rings. Round and preview replace each other as a
 * whole, so verbIdx always belongs to the ring it is used with.
 */
function Rings({ machine: { round, phase, stage, lit }, layout, keys, check, frozen }: RingsProps) {
  // The state initialiser builds the preview once per mount, so the rings do not change under the
  // reader from render to render. The index -1 means that no verb is chosen yet.
  const [preview] = useState(() => ({ verbRing: previewVerbRing(), reqRing: previewRequirementRing(), verbIdx: -1 }))
  const { verbRing, reqRing, verbIdx } = round ?? preview
  // Cards and cells are picked again when ring, layout or choice changes. The moving light is not
  // among the dependencies, so a spin does not repeat this work at each place.
  const cards = useMemo(() => visibleRequirementCards(reqRing, layout.K, keys), [reqRing, layout, keys])
  const indices = useMemo(() => verbCellWindow(verbRing.length, layout.N, verbIdx), [verbRing, layout, verbIdx])
  // Both rings share one lit place, so it goes only to the ring that spins. With stage 'req' and
  // lit 4 the outer ring gets 4, and the inner one gets -1 and stands still.
  const spinOf = (ring: typeof stage) => ({ layout, spinning: stage === ring, lit: stage === ring ? lit : -1 })
  return (
    <>
      <RequirementRingCards {...spinOf('req')} cards={cards} requiredKeys={keys} states={check?.reqs ?? NO_STATES} />
      <VerbRingCells
        {...spinOf('verb')}
        indices={indices}
        verbRing={verbRing}
        verbIdx={verbIdx}
        phase={phase}
        frozen={frozen}
      />
    </>
  )
}
