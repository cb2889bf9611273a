/*
 * Draws a list of words, gathers a yes or no for each, and sends the answers in one go.
 * `SelfCheckPanel` owns the check: while it is null, the start view or the earlier baseline shows,
 * and once words are drawn `WordList` takes over and hands back changed copies. An accepted
 * submission at first only sets a flag. A timer in `WordList` then ends the check, which clears
 * the list before the parent hears of it through `onDone`.
 */
import { useEffect, useEffectEvent, useState } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { Chip, ChipButton } from '#kit/controls/Chip.tsx'
import { ActionNotice, useAction } from '#kit/data/useAction.tsx'
import { formatPercent } from '#kit/format.ts'
import { useUnsavedForm } from '#kit/unsaved/unsaved.ts'
import { ResultButton } from '#kit/widgets/ResultButton.tsx'
import { RESULT_BURST_MS } from '#kit/widgets/useResultRun.ts'
import {
  type SelfCheckBaseline,
  type SelfCheckItem,
  type VocabLevel,
  vocabularyApi,
} from '#service/api/vocabularyApi.ts'
import { VOCAB_LEVEL_LABELS } from '../levels.ts'
import { SELF_CHECK_SIZE } from './probeRules.ts'
import styles from './probes.module.css'

export interface SelfCheckPanelProps {
  studentId: string
  level: VocabLevel
  /**
   * Null and absent mean the same: the start view shows instead of the figures.
   */
  baseline?: SelfCheckBaseline | null
  onDone: () => void
}

interface Check {
  items: SelfCheckItem[]
  /** By place in the list. */
  known: Record<number, boolean>
  /**
   * Set once the answers are accepted. From then on there is nothing unsaved, and the list shows
   * only until its timer runs out.
   */
  isAccepted?: boolean
}

/** A quick baseline: the pupil says of each word of a list whether it is known. */
export function SelfCheckPanel({ studentId, level, baseline, onDone }: SelfCheckPanelProps) {
  const [check, setCheck] = useState<Check | null>(null)
  const action = useAction()
  const title = `自陈体检 · ${VOCAB_LEVEL_LABELS[level]}`
  // A freshly drawn list can be left without a question. It counts as unsaved from the first
  // answer until the submission is accepted.
  const isOpen = check !== null && Object.keys(check.known).length > 0 && !check.isAccepted
  // The draft is the whole check, words included, because `known` refers to places in that very
  // list and would mean nothing beside a newly drawn one. Pupil and level are part of the record
  // name, which keeps their drafts apart.
  useUnsavedForm({ dirty: isOpen, draft: check }, '这次自陈体检还没有提交，已经选好的会丢失。确定离开吗?', {
    record: `self-check.${studentId}.${level}`,
    restore: setCheck,
  })

  // Serves both the first check and a repeat. The state changes only in `onDone`, so the present
  // view stays until the words have arrived.
  const draw = () =>
    action.run(() => vocabularyApi.selfCheckItems(studentId, level, SELF_CHECK_SIZE), {
      reads: true,
      fallback: '取题失败',
      onDone: (drawn) => setCheck({ items: drawn.items ?? [], known: {} }),
    })

  if (check) {
    const close = () => setCheck(null)
    const finish = () => {
      close()
      onDone()
    }
    return (
      <WordList
        studentId={studentId}
        level={level}
        title={title}
        check={check}
        onChange={setCheck}
        onCancel={close}
        onDone={finish}
      />
    )
  }
  return (
    <section className={styles.panel} aria-label={title}>
      <h3>{title}</h3>
      {baseline ? (
        <>
          <Baseline {...baseline} />
          <Button small onClick={draw}>
            重测
          </Button>
        </>
      ) : (
        <>
          <p className="muted">用 3~5 分钟快速给出词汇量基线:只需判断是否认识,无需回忆释义。</p>
          <ActionNotice of={action} />
          <Button tone="soft" busy={action.busy()} onClick={draw}>
            {action.busy() ? '取题中...' : '开始自陈体检'}
          </Button>
        </>
      )}
    </section>
  )
}

/**
 * The figures are shown as they come and nothing is worked out again here. `asked` gathers what is
 * left of the baseline, of which the two word counts are used.
 */
function Baseline({ estimateNhat, reliable, rawRate, falseAlarmRate, correctedRate, ...asked }: SelfCheckBaseline) {
  return (
    <>
      <p className="row muted">
        <b className={styles.large}>{estimateNhat}</b>/ 基线估测词数
        <Chip tone={reliable ? 'ok' : 'bad'}>{reliable ? '可信' : '不可信'}</Chip>
      </p>
      <p className="small">
        自陈命中 {formatPercent(rawRate)} · 假词虚报 {formatPercent(falseAlarmRate)} · 校正后{' '}
        {formatPercent(correctedRate)}
        <br />
        真词 {asked.askedReal} 条 / 假词 {asked.askedPseudo} 条
        {!reliable && ' · 假词误报过高,本次基线不参与合成,建议重测'}
      </p>
    </>
  )
}

interface WordListProps extends SelfCheckPanelProps {
  title: string
  check: Check
  onChange: (check: Check) => void
  onCancel: () => void
}

function WordList({ studentId, level, title, check, onChange, onCancel, onDone }: WordListProps) {
  const { items, known, isAccepted = false } = check
  const action = useAction()
  // A place gets a key with its first answer, a "no" included, and changing that answer overwrites
  // the key. Answers at places 0 and 3 therefore count as 2, however often they are changed.
  const answered = Object.keys(known).length
  // Acceptance keeps the buttons locked after the request has ended, so the list can be neither
  // sent again nor cancelled while the burst plays.
  const isBusy = action.busy() || isAccepted

  // The list stays until the button has played its burst.
  const finish = useEffectEvent(onDone)
  // Depends on the flag alone: a new `onDone` from the parent does not restart the timer, yet the
  // latest one is called. The cleanup stops the timer if the list goes away first.
  useEffect(() => {
    if (!isAccepted) return
    const timer = setTimeout(() => finish(), RESULT_BURST_MS)
    return () => clearTimeout(timer)
  }, [isAccepted])

  async function submit() {
    // Answers are matched by place, not by `vocabId`. `known[at]` is set for each item because the
    // button stays disabled until the number answered reaches the length of the list.
    const answers = items.map(({ vocabId, pseudo }, at) => ({ vocabId, known: known[at], pseudo }))
    const isSent = await action.run(() => vocabularyApi.selfCheckSubmit(studentId, { level, items: answers }), {
      fallback: '提交失败',
      onDone: () => onChange({ ...check, isAccepted: true }),
    })
    // Without the throw this promise would resolve after a failed send just as after a good one,
    // and the button that runs it could not tell them apart.
    if (!isSent) throw new Error('提交失败')
  }

  return (
    <section className={styles.panel} aria-label={title}>
      <header className="row spread">
        <h3>{title}</h3>
        <span className="small">
          已作答 {answered} / {items.length}
        </span>
      </header>
      <p className="small">
        只需判断「是否认识」,不必回忆释义。清单里混有少量不存在的词,用来校验自评是否夸大 —— 请如实作答。
      </p>
      <div className={styles.list}>
        {items.map(({ word }, at) => (
          <fieldset key={at} aria-label={word}>
            <span lang="en">{word}</span>
            {[true, false].map((choice) => (
              <ChipButton
                key={`${choice}`}
                on={known[at] === choice}
                onClick={() => onChange({ ...check, known: { ...known, [at]: choice } })}
              >
                {choice ? '认识' : '不认识'}
              </ChipButton>
            ))}
          </fieldset>
        ))}
      </div>
      <ActionNotice of={action} />
      <div className="row">
        <ResultButton disabled={isBusy || answered < items.length} onRun={submit}>
          提交({answered}/{items.length})
        </ResultButton>
        <Button disabled={isBusy} onClick={onCancel}>
          取消
        </Button>
      </div>
    </section>
  )
}
