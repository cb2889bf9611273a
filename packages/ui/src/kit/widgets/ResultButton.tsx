/*
 * Renders a button whose click starts the run kept by `useResultRun`, and turns the stage which
 * that hook returns into class names, inline sizes and effect elements. While a run has a measured
 * size, the wrapper holds the resting width and height, so that the button inside can narrow to a
 * circle without moving its surroundings. The effects are mounted for just as long.
 */
import { type ComponentProps, type CSSProperties, type ReactNode, type Ref, useImperativeHandle, useRef } from 'react'
import { classes } from '../controls/classes.ts'
import { RESULT_BURST } from './resultBurst.ts'
import './ResultButton.css'
import { type ResultActions, useResultRun } from './useResultRun.ts'

export interface ResultButtonProps extends ResultActions {
  className?: string
  children?: ReactNode
  disabled?: boolean
  type?: ComponentProps<'button'>['type']
  title?: string
  style?: CSSProperties
  innerRef?: Ref<HTMLButtonElement>
}

/**
 * A button that runs an action and answers with motion and sound: spinner, then a check mark with confetti, or a cross.
 *
 *     <ResultButton onRun={submit} onDone={showNext} onWrong={showHint} onError={report}>提交答案</ResultButton>
 */
export function ResultButton({
  onRun,
  onDone,
  onWrong,
  onError,
  className = 'btn btn-primary',
  children,
  disabled = false,
  type = 'button',
  title,
  style,
  innerRef,
}: ResultButtonProps) {
  const button = useRef<HTMLButtonElement>(null)
  // The hook needs a ref of its own to measure the button, so the caller's ref is handed the same
  // element.
  useImperativeHandle(innerRef, () => button.current!, [])
  const { status, size, circle, returning, run } = useResultRun({ onRun, onDone, onWrong, onError }, button)

  // A button of 96 by 36 becomes 36 by 36 with a radius of 36 while `circle` is set. At rest
  // `size` is null, and spreading null adds no style.
  const shape = size && {
    width: circle ? size.height : size.width,
    height: size.height,
    ...(circle && { borderRadius: size.height }),
  }
  return (
    <span
      className={classes(
        'tk-wrap',
        size && !returning && 'is-run',
        returning && 'is-back',
        status === 'ok' && 'is-ok',
        status === 'fail' && 'is-fail',
      )}
      style={size ? ({ ...size, '--tk-d': `${Math.round(size.height)}px` } as CSSProperties) : undefined}
    >
      <button
        ref={button}
        type={type}
        title={title}
        className={classes('tk', className)}
        style={{ ...style, ...shape }}
        disabled={disabled && !size}
        aria-busy={size ? true : undefined}
        onClick={() => {
          // During a run the element isn't natively disabled, even if the caller disables it
          // meanwhile, so the press is stopped here. Presses during a busy run are dropped by
          // `run` itself.
          if (!disabled) void run()
        }}
      >
        <span className="tk-label">{children}</span>
      </button>
      {size && <Effects />}
    </span>
  )
}

/**
 * Holds the marks of every outcome at once; the classes on the wrapper tell which one applies.
 */
function Effects() {
  return (
    <span className="tk-fx" aria-hidden>
      <span className="tk-spin" />
      <svg className="tk-check" viewBox="0 0 24 24">
        <path d="M6 12.5l4 4 8-9" pathLength={1} />
      </svg>
      <span className="tk-ring" />
      <svg className="tk-x" viewBox="0 0 24 24">
        <path d="M7.5 7.5l9 9M16.5 7.5l-9 9" />
      </svg>
      <span className="tk-burst">
        {RESULT_BURST.map(({ star, style }, index) => (
          <span key={index} className={star ? 'tk-p is-star' : 'tk-p'} style={style} />
        ))}
      </span>
    </span>
  )
}
