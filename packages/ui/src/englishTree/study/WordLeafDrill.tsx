import { useState } from 'react'
import { Bar } from '#kit/controls/Bar.tsx'
import { Button } from '#kit/controls/Button.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { firstClick } from '#kit/controls/firstClick.ts'
import { Notice } from '#kit/controls/Notice.tsx'
import { inPlainWords } from '#kit/data/errorText.ts'
import { ActionNotice, useAction } from '#kit/data/useAction.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { englishTreeApi, type LeafDrillResult, type LeafPatch, type TreeLeaf } from '#service/api/englishTreeApi.ts'
import { LeafPanel } from './LeafPanel.tsx'
import styles from './leafPanel.module.css'

export const LEAF_STAGE_LABELS = ['未开始', '初绿', '转绿', '深绿', '成叶']

interface Props {
  studentId: string
  leaf: TreeLeaf
  leafStage: number
  onClose: () => void
  onPatch: (patch: LeafPatch) => void
}

/** One choice question after the other about a leaf's words. */
export function WordLeafDrill({ studentId, leaf, leafStage, onClose, onPatch }: Props) {
  const { leafKey } = leaf
  const words = leaf.words ?? []
  const subject = `${studentId} ${leafKey}`
  const [round, setRound] = useState(0)
  const [solved, setSolved] = useState<{ subject: string; slots: LeafPatch['slots'] }>()
  const isSolved = (vocabId: string) =>
    solved?.subject === subject && solved.slots.some((slot) => slot.vocabId === vocabId && slot.correct)
  const note = `${words.length} 词槽 · 叶态 ${leafStage}/4 ${LEAF_STAGE_LABELS[leafStage] ?? ''}`

  return (
    <LeafPanel title={leaf.label} note={note} onClose={onClose}>
      <Bar label="叶态" value={leafStage} max={4} tone="ok" />
      <div className={styles.words}>
        {words.map(({ vocabId, word, pos, carrierProof }) => (
          <Chip
            key={vocabId}
            lang="en"
            tone={isSolved(vocabId) ? 'ok' : 'plain'}
            title={carrierProof?.join(' / ') || pos}
          >
            {word}
          </Chip>
        ))}
        {words.length === 0 && <p className="small">稀疏叶：本叶无词槽，不出题、不凑词</p>}
      </div>
      {/* The key leaves behind whatever is still under way for another leaf or pupil. */}
      <DrillQuestion
        key={`${subject} ${round}`}
        studentId={studentId}
        leafKey={leafKey}
        onNext={() => setRound(round + 1)}
        onPatch={(patch) => {
          setSolved({ subject, slots: patch.slots ?? [] })
          onPatch(patch)
        }}
      />
    </LeafPanel>
  )
}

function DrillQuestion(props: Pick<Props, 'studentId' | 'onPatch'> & { leafKey: string; onNext: () => void }) {
  const { studentId, leafKey } = props
  const asked = useAsyncData(() => englishTreeApi.drill(studentId, leafKey), [studentId, leafKey])
  const action = useAction()
  const [choice, setChoice] = useState<{ questionId: string; optionId: string }>()
  const [verdict, setVerdict] = useState<LeafDrillResult>()
  const question = asked.data
  const chosen = choice?.questionId === question?.questionId ? choice : undefined
  const isBusy = asked.loading || action.busy()

  const submit = (answer: NonNullable<typeof choice>) =>
    action.run(() => englishTreeApi.submit(studentId, { ...answer, leafKey }), {
      onDone(result) {
        if (!result) return action.tell('开关未启用，未写库', 'bad')
        setVerdict(result)
        if (result.leafPatch) props.onPatch(result.leafPatch)
      },
    })

  if (verdict) {
    return (
      <>
        <Notice tone={verdict.correct ? 'ok' : 'bad'}>
          {verdict.correct ? '答对了，这片叶又绿一分' : '答错了，记住它，不回退叶态'}
          {verdict.answer && (
            <p>
              {question?.stem} <b>{verdict.answer}</b>
            </p>
          )}
        </Notice>
        <Button autoFocus tone="primary" className={styles.next} onClick={firstClick(props.onNext)}>
          练下一个词
        </Button>
      </>
    )
  }
  return (
    <>
      {isBusy && <p className="muted">加载中…</p>}
      {!isBusy && (asked.error || !question) && (
        <Notice tone="bad">{asked.error ? inPlainWords(asked.error) : '这片叶已练完，或当前开关未启用'}</Notice>
      )}
      <ActionNotice of={action} />
      {question && (
        <>
          <p className={styles.stem}>{question.stem}</p>
          <div className={styles.options}>
            {(question.options ?? []).map(({ id, label }) => (
              <Button
                key={id}
                tone={id === chosen?.optionId ? 'soft' : 'plain'}
                aria-pressed={id === chosen?.optionId}
                onClick={() => setChoice({ questionId: question.questionId, optionId: id })}
              >
                {label}
              </Button>
            ))}
          </div>
          <Button
            tone="primary"
            className={styles.next}
            disabled={!chosen || isBusy}
            onClick={() => chosen && submit(chosen)}
          >
            提交
          </Button>
        </>
      )}
    </>
  )
}
