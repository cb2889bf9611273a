/*
 * Draws the controls a pupil answers with: choice buttons, a single text field, or one field a
 * slot. The text itself lives in the `Blank` objects handed in, so these components only read it,
 * pass typing back and build the answer group for `submit`. A click on a choice and the Enter key
 * send through `quietly`, which swallows a failed request, while the submit buttons give the
 * promise itself to `ResultButton`. Once `result` is set, inputs lock and the send row disappears.
 */
import { useState } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { classes } from '#kit/controls/classes.ts'
import { Input } from '#kit/controls/Field.tsx'
import { firstClick } from '#kit/controls/firstClick.ts'
import { isEnter, UNAIDED } from '#kit/forms/keyboard.ts'
import { ResultButton } from '#kit/widgets/ResultButton.tsx'
import type { WordformAnswerGroup, WordformAnswerResult, WordformItem } from '#service/api/wordformApi.ts'
import styles from './play.module.css'
import type { Blank } from './useBlanks.ts'

/**
 * `result` stays null until the item has been judged. `submit` may resolve to false as well as
 * reject, so a caller has to cope with both.
 */
export interface Answering {
  result: WordformAnswerResult | null
  busy: boolean
  submit: (group: WordformAnswerGroup) => Promise<boolean>
}

/** After a failure the item simply stands as it was, to be answered again. */
const quietly = (sending: Promise<boolean>) => void sending.catch(() => false)

/**
 * Spaces alone don't count as an answer, which matches the trimming done before sending.
 */
const isFilled = ({ text }: Blank) => text.trim() !== ''

interface ChoicesProps extends Answering {
  options: readonly string[]
  labels?: Partial<Record<string, string>>
}

/**
 * Options double as React keys and as the value sent, so they must be distinct. `labels` changes
 * only what is shown: an option without a label appears as itself.
 */
export function Choices({ options, labels, result, busy, submit }: ChoicesProps) {
  const [chosen, setChosen] = useState<string | null>(null)
  // The choice is remembered before sending so that the judging style lands on the right button.
  // If the request fails, `result` is still null and, once `busy` ends, the buttons can be pressed
  // again.
  const choose = (choice: string) => {
    setChosen(choice)
    quietly(submit({ choice }))
  }
  /** The chosen one shows that it is being judged, and then how it was. */
  const state = result ? (result.result ? styles.right : styles.wrong) : busy && styles.judging
  return (
    <div className={styles.choices}>
      {options.map((option) => (
        <button
          key={option}
          type="button"
          className={classes('option', option === chosen && state)}
          disabled={busy || result !== null}
          onClick={firstClick(() => choose(option))}
        >
          {labels?.[option] ?? option}
        </button>
      ))}
    </div>
  )
}

interface BlankFieldProps {
  blank: Blank
  label: string
  locked: boolean
  /**
   * Left undefined while there is no verdict to colour; false would already paint the field as
   * wrong.
   */
  isRight?: boolean
  onEnter: () => void
}

/**
 * A given-up field is disabled by itself, even while the rest of the item is open, because it
 * shows the answer and no longer what was typed.
 */
function BlankField({ blank, label, locked, isRight, onEnter }: BlankFieldProps) {
  return (
    <Input
      ref={blank.attach}
      className={classes(
        styles.blank,
        blank.gaveUp && styles.givenUp,
        isRight !== undefined && (isRight ? styles.right : styles.wrong),
      )}
      aria-label={label}
      placeholder={blank.gaveUp ? '不会（答案已显示）' : label}
      value={blank.text}
      disabled={locked || blank.gaveUp}
      onChange={({ target }) => blank.type(target.value)}
      onKeyDown={(event) => {
        // Other keys keep their normal effect; Enter is held back from the browser and left to the
        // parent, which sends or moves on.
        if (!isEnter(event)) return
        event.preventDefault()
        onEnter()
      }}
      {...UNAIDED}
    />
  )
}

export function SingleField({ blank, result, busy, submit }: Answering & { blank: Blank }) {
  const { text, gaveUp } = blank
  // ' user ' goes out as `{ input: 'user' }`. The `giveUp` key is added only for a word given up,
  // where `text` is the revealed answer.
  const send = () => submit({ input: text.trim(), ...(gaveUp && { giveUp: true }) })
  return (
    <>
      <BlankField
        blank={blank}
        label="写出英文单词"
        locked={busy || result !== null}
        isRight={gaveUp ? undefined : result?.result}
        onEnter={() => isFilled(blank) && quietly(send())}
      />
      {!result && (
        <div className={styles.sendRow}>
          <span className="small">
            <kbd>Enter</kbd> 快速提交
          </span>
          <ResultButton disabled={busy || !isFilled(blank)} onRun={send}>
            提交
          </ResultButton>
        </div>
      )}
      {!result && blank.canGiveUp && (
        <Button
          tone="quiet"
          small
          className={styles.giveUpLink}
          title={
            gaveUp
              ? '误点了？再点一次撤销，作答原样还给你（本题还没提交，撤销按正常作答算）'
              : '点这里会直接显示答案，这道题按错记（也能拿到保底糖豆）'
          }
          disabled={busy}
          onClick={gaveUp ? firstClick(blank.undo) : blank.giveUp}
        >
          {gaveUp ? '已显示答案 · 点此撤销' : '不会，直接显示答案（本题按错记）'}
        </Button>
      )}
    </>
  )
}

interface SlotFieldsProps extends Answering {
  slots: NonNullable<WordformItem['slots']>
  blanks: Blank[]
}

/**
 * `slots` and `blanks` are matched by index, so both must have the same order and length.
 */
export function SlotFields({ slots, blanks, result, busy, submit }: SlotFieldsProps) {
  const isComplete = blanks.every(isFilled)
  // Given-up slots are sent by index beside the full list of texts: with the first of three given
  // up, `inputs` has three words and `giveUpSlots` is `[0]`.
  const send = () =>
    submit({
      inputs: blanks.map(({ text }) => text.trim()),
      giveUpSlots: blanks.flatMap(({ gaveUp }, at) => (gaveUp ? [at] : [])),
    })
  // Enter moves to the next open slot even if this one is blank. After the last open slot it
  // sends, provided no slot is blank; otherwise nothing happens.
  const leave = (at: number) => {
    // A slot that was given up is disabled and can't take the focus.
    const next = blanks.slice(at + 1).find(({ gaveUp }) => !gaveUp)
    if (next) next.focus()
    else if (isComplete) quietly(send())
  }
  return (
    <>
      <div className={styles.slots}>
        {slots.map(({ posLabel }, at) => {
          const isRight = result?.slotResults?.[at]?.correct
          return (
            <div key={at}>
              <span className="muted">{posLabel}</span>
              <BlankField
                blank={blanks[at]}
                label={`${posLabel}的英文`}
                locked={busy || result !== null}
                isRight={isRight}
                onEnter={() => leave(at)}
              />
              {result ? (
                <SlotVerdict blank={blanks[at]} isRight={isRight} />
              ) : (
                <SlotGiveUp blank={blanks[at]} busy={busy} />
              )}
            </div>
          )
        })}
      </div>
      {!result && (
        <div className={styles.sendRow}>
          <ResultButton disabled={busy || !isComplete} onRun={send}>
            提交
          </ResultButton>
        </div>
      )}
    </>
  )
}

/**
 * Giving up comes before the verdict, so such a slot gets neither tick nor cross.
 */
function SlotVerdict({ blank, isRight }: { blank: Blank; isRight?: boolean }) {
  if (blank.gaveUp) return <b className={styles.amber}>不会</b>
  return isRight !== undefined && <Tick isRight={isRight} />
}

export const Tick = ({ isRight }: { isRight: boolean }) => (
  <b className={isRight ? styles.green : styles.red}>{isRight ? '✓' : '✗'}</b>
)

/**
 * Absent where the family has no single form for the slot, since there would be no one answer to
 * reveal. The same button gives up and undoes, depending on `gaveUp`.
 */
function SlotGiveUp({ blank: { canGiveUp, gaveUp, giveUp, undo }, busy }: { blank: Blank; busy: boolean }) {
  if (!canGiveUp) return null
  const title = gaveUp
    ? '误点了？再点一次撤销，这一格原来写的还给你'
    : '点「不会」会直接显示这一格的答案，这道题按错记（也能拿到保底糖豆）'
  return (
    <Button tone="quiet" small title={title} disabled={busy} onClick={gaveUp ? firstClick(undo) : giveUp}>
      {gaveUp ? '撤销' : '不会'}
    </Button>
  )
}
