import { clickCount } from '#kit/controls/clickCount.ts'

const CONTROLS = 'a, button, label, summary, input, select, textarea, [role], [tabindex]'

interface Aim {
  page: string
  control: Element | null
}

const aimOf = ({ target }: Event): Aim => ({
  page: location.hash.split('?')[0],
  control: target instanceof Element ? target.closest(CONTROLS) : null,
})

/**
 * Children and their grandparents double-click everything. When the first half has opened another page, or put
 * something else under the pointer, the second half was not meant for that and nobody gets it. Nor does what unfolds:
 * it would close again at once.
 */
export function ignoreStrayClicks(): void {
  let pressed: Aim | null = null
  let clicked: Aim | null = null
  const onPress = (event: MouseEvent) => {
    pressed = aimOf(event)
    if (clickCount(event) <= 1) clicked = null
  }
  const onClick = (event: MouseEvent) => {
    const first = clicked
    clicked = pressed
    if (clickCount(event) <= 1 || !first) return
    const isSame = first.page === pressed?.page && first.control === pressed.control
    if (isSame && !first.control?.matches('[aria-expanded], summary')) return
    event.preventDefault()
    event.stopPropagation()
  }
  window.addEventListener('mousedown', onPress, true)
  window.addEventListener('click', onClick, true)
}
