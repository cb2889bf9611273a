import type { KeyboardEvent } from 'react'

/** The code of a key that an input method has taken; some web views end the composition before they send it. */
const TAKEN_BY_INPUT_METHOD = 229

/** Enter, but not the one that confirms a composition. */
export const isEnter = ({ key, nativeEvent }: KeyboardEvent): boolean =>
  key === 'Enter' && !nativeEvent.isComposing && nativeEvent.keyCode !== TAKEN_BY_INPUT_METHOD

/** A key held down presses a button again and again. */
export const ignoreHeldEnter = (event: KeyboardEvent) => event.repeat && event.key === 'Enter' && event.preventDefault()

/** For the button that takes the place of the answer field: it has the focus, but an Enter still held down skips nothing. */
export const TAKES_OVER_FOCUS = {
  ref: (button: HTMLElement | null) => button?.focus({ preventScroll: true }),
  onKeyDown: ignoreHeldEnter,
}

/** No help from the device in a field that asks for a spelling. */
export const UNAIDED = { autoComplete: 'off', autoCapitalize: 'off', autoCorrect: 'off', spellCheck: false }
