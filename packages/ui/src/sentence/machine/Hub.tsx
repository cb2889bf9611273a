/*
 * Fills the middle of the board to suit the machine's state: the writing panel while a sentence is
 * written or judged or the outer ring spins, an idle text otherwise, and the main button below
 * either. The button neither starts nor submits by itself; it stores the action in confirmation,
 * and the dialog opened by that carries it on. Typing goes straight into the machine's sentence,
 * and the check made from it comes back as warning colours, ticks and the hint line.
 */
import { useEffect, useRef } from 'react'
import { givenWordHint } from '#english/givenWord.ts'
import { Button } from '#kit/controls/Button.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { classes } from '#kit/controls/classes.ts'
import { TextArea } from '#kit/controls/Field.tsx'
import { UNAIDED } from '#kit/forms/keyboard.ts'
import type { SentencePreCheck } from '../checks/preCheck.ts'
import { isWriting, isWritingView, mainAction, mainActionLabel } from './machineState.ts'
import type { SentenceMachine } from './useSentenceMachine.ts'

interface HubProps {
  machine: SentenceMachine
  check: SentencePreCheck | null
}

/** The middle of the board: what happens next, the sentence, and the one button. */
export function Hub({ machine, check }: HubProps) {
  // In a step without requirements blank text leaves no action, so the button is off; with
  // requirements the action is 'submit' even for an empty field.
  const action = mainAction(machine)
  return (
    <>
      {isWritingView(machine) ? (
        <WritingPanel machine={machine} check={check} />
      ) : (
        <div className="sqm-idle">{idlePanel(machine)}</div>
      )}
      <Button
        tone="primary"
        className="sqm-main"
        disabled={!action || machine.busy}
        onClick={() => machine.change({ confirmation: action })}
      >
        {mainActionLabel(machine)}
      </Button>
    </>
  )
}

/**
 * A spinning inner ring is asked for before the phase, so its text wins whatever the phase says.
 * What is neither spinning nor loading gets the invitation to start.
 */
function idlePanel({ phase, stage }: SentenceMachine) {
  if (stage === 'verb') {
    return (
      <>
        <p className="sqm-lead">内圈跑灯中…</p>
        <p className="muted">停在哪一格算哪一格，不能重转</p>
      </>
    )
  }
  if (phase === 'loading') return <p className="sqm-lead">正在准备盘面…</p>
  return (
    <>
      <p className="sqm-lead">
        第一步：转出<b>谓语</b>
      </p>
      <p>点「开始」，只转内圈</p>
      <p className="small">这一步没有语法要求 —— 外圈从第 2 步起才用得上</p>
    </>
  )
}

/**
 * A null check counts as no complaint. As a type guard it also lets the hint read check.verb
 * without a null test of its own.
 */
const lacksVerb = (check: SentencePreCheck | null): check is SentencePreCheck =>
  check?.blocks.includes('no-verb') ?? false

function WritingPanel({ machine, check }: HubProps) {
  const { phase, round, sentence, confirmation, settlement, notice } = machine
  const warn = lacksVerb(check) && 'warn'
  // Read-only instead of disabled: the text cannot change while it is judged or the ring spins,
  // yet it stays readable and can be selected.
  const readOnly = phase === 'judging' || phase === 'spinning'

  // The button that had the focus is disabled or gone by the time there is something to write.
  const field = useRef<HTMLTextAreaElement>(null)
  // An open dialog makes this false, so the field does not pull the focus out of it. When the last
  // dialog closes or the spin ends it turns true, and the effect runs on that change, not on
  // keystrokes.
  const awaitsWords = !readOnly && !confirmation && !settlement && !notice
  useEffect(() => {
    if (awaitsWords) field.current?.focus()
  }, [awaitsWords])

  return (
    <>
      {round && (
        <p className={classes('sqm-pin', warn)}>
          <b lang="en">{round.verb}</b>
          <span>🔒 不能换</span>
        </p>
      )}
      <TextArea
        ref={field}
        className={classes('sqm-text', warn)}
        aria-label="你的句子"
        placeholder="用它写一句完整的话（主语自己写）"
        value={sentence}
        readOnly={readOnly}
        onChange={({ target }) => machine.change({ sentence: target.value })}
        {...UNAIDED}
      />
      <div className="sqm-chips">
        <Chip tone="on">✎ 主语：自己写</Chip>
        <RequirementChips machine={machine} check={check} />
      </div>
      <p className={classes('sqm-hint', warn)}>{writingHint(machine, check)}</p>
    </>
  )
}

/**
 * The spin is tested first, so no requirement is named before the ring stops, even if the round
 * already holds it. A tick needs an entry with the same k and the state 'done'; a null check or
 * another state leaves the open circle.
 */
function RequirementChips({ machine: { stage, round }, check }: HubProps) {
  if (stage === 'req') return <Chip tone="warn">外圈跑马灯中 · 正在转出这一步的要求</Chip>
  if (!round?.requirements.length) return <Chip>这一步没有语法要求 · 只判谓语 ＋ 主语 ＋ 通顺</Chip>
  return round.requirements.map(({ k, label, full = label }) => {
    const isDone = check?.reqs.some((each) => each.k === k && each.state === 'done')
    return (
      <Chip key={k} tone={isDone ? 'ok' : 'warn'} title={full}>
        {`${isDone ? '✓' : '○'} ${full}`}
      </Chip>
    )
  })
}

/**
 * The first match wins. Blank text is answered before the verb is looked for, so nobody is told of
 * a missing verb before writing, and a missing verb in turn hides the count of requirements and
 * the beans.
 */
function writingHint(machine: SentenceMachine, check: SentencePreCheck | null) {
  const { phase, stage, round, run } = machine
  if (stage === 'req') {
    return (
      <>
        跑灯中…（<b>只转外圈</b>，又多一条要求）
      </>
    )
  }
  if (phase === 'judging') return '正在判…（模型回话一般 3—8 秒，最长等 45 秒）'
  if (!round || !isWriting(machine)) return '还没写句子'
  if (lacksVerb(check)) return givenWordHint(check.verb, round.verb)
  const count = round.requirements.length
  return (
    <>
      谓语 <b>{round.verb}</b> 锁着
      {count > 0 ? ` · 要同时做到 ${count} 条要求` : ' · 写成一句完整的话就能交'}
      {run && ` · 账上 ${run.banked} 颗（押着）`}
    </>
  )
}
