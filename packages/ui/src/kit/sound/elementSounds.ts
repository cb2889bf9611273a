import { isSoundName, type SoundName } from './recipes.ts'

const CHECKABLE = 'input[type="checkbox"], input[type="radio"]'
const SWITCH = '[role="switch"], .st-sw'
const TOGGLE = `${CHECKABLE}, ${SWITCH}, [role="checkbox"], [aria-pressed]`
const FIELD = 'input, textarea, select, option'
const CONTROL = [
  ...['button', 'a', 'summary', 'label'],
  ...['button', 'tab', 'menuitem', 'menuitemradio', 'switch', 'checkbox', 'radio', 'option', 'link'].map(
    (role) => `[role="${role}"]`,
  ),
  ...['btn', 'st-btn', 'chip', 'pill', 'tab', 'nav-item', 'nk', 'pet-tab', 'card-link'].map((name) => `.${name}`),
].join(', ')
const TAB = '[role="tab"], [aria-selected="true"], [aria-selected="false"]'

/** The operators' console stays silent. */
export function isAdminPath(path: string): boolean {
  return path === '/admin' || path.startsWith('/admin/')
}

/** How far above the click a control may lie. */
const REACH = 7

/** The control that a click belongs to; null when the click makes no sound. */
export function soundingElement(target: Element): Element | null {
  const found = controlAt(target)
  if (!found || isDisabled(found)) return null
  // The click that a label passes on to its checkbox makes the sound.
  if (found instanceof HTMLLabelElement && !found.matches('[data-sfx]') && found.control?.matches(CHECKABLE))
    return null
  return found
}

function controlAt(target: Element): Element | null {
  let element: Element | null = target
  for (let step = 0; element && step < REACH; step++) {
    if (element.matches(`[data-sfx], ${CHECKABLE}`)) return element
    if (element.matches(FIELD) || (element as HTMLElement).isContentEditable) return null
    if (element.matches(CONTROL)) return element
    element = element.parentElement
  }
  if (getComputedStyle(target).cursor !== 'pointer' || target.closest('[data-sfx="none"]')) return null
  return target.parentElement ?? target
}

function isDisabled(element: Element): boolean {
  return (element as Partial<HTMLButtonElement>).disabled === true || element.getAttribute('aria-disabled') === 'true'
}

/** The sound of a control that was just used, by what it is and by the state it now has. */
export function soundForElement(element: Element): SoundName | null {
  const wish = element.closest('[data-sfx]')?.getAttribute('data-sfx')?.trim()
  if (wish === 'none' || wish === 'off') return null
  if (isSoundName(wish)) return wish
  const toggle = element.matches(TOGGLE) ? element : element.closest(SWITCH)
  if (toggle) return isOn(toggle) ? 'toggleOn' : 'toggleOff'
  if (element.closest(TAB)) return 'tab'
  return element.closest('.btn-primary') ? 'tapPrimary' : 'tap'
}

function isOn(toggle: Element): boolean {
  if (toggle instanceof HTMLInputElement) return toggle.checked
  const state = toggle.getAttribute('aria-pressed') ?? toggle.getAttribute('aria-checked')
  return state === null ? toggle.matches('.st-sw--on, .is-on') : state === 'true'
}
