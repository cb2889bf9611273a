// Question texts stay in the program: from the moment this module is loaded, nothing outside text fields can be selected,
// copied or dragged out, save what is marked selectable. The console lifts the guard while it is open.
import './noCopy.css'

const NO_SELECT = 'vl-noselect'
const SELECT_ALL = 'vl-select-all'
const NO_COPY = 'vl-nocopy'
/** An element of this class is exempt, with all that is in it. */
export const SELECTABLE_CLASS = 'vl-selectable'

const EXEMPT = [
  'input',
  'textarea',
  'select',
  '[contenteditable=""]',
  '[contenteditable="true" i]',
  '[contenteditable="plaintext-only" i]',
  `.${SELECTABLE_CLASS}`,
].join(', ')

/** Adds the class that forbids copying to an element's own. */
export const withNoCopy = (className?: string): string => (className ? `${className} ${NO_COPY}` : NO_COPY)

export function setSelectAllMode(on: boolean): void {
  const { classList } = document.documentElement
  classList.toggle(NO_SELECT, !on)
  classList.toggle(SELECT_ALL, on)
}

const rootHas = (className: string) => document.documentElement.classList.contains(className)

function isInside(target: EventTarget | null, selector: string): boolean {
  const element = target instanceof Element ? target : target instanceof Node ? target.parentElement : null
  return Boolean(element?.closest(selector))
}

function selectionTouchesNoCopy(): boolean {
  const selection = document.getSelection()
  if (!selection || selection.isCollapsed || selection.rangeCount === 0) return false
  if (isInside(selection.anchorNode, `.${NO_COPY}`) || isInside(selection.focusNode, `.${NO_COPY}`)) return true
  const range = selection.getRangeAt(0)
  return [...document.getElementsByClassName(NO_COPY)].some((element) => range.intersectsNode(element))
}

function block(event: Event) {
  event.preventDefault()
  event.stopPropagation()
}

function onCopy(event: Event) {
  if (rootHas(SELECT_ALL) || isInside(event.target, EXEMPT)) return
  if (rootHas(NO_SELECT) || isInside(event.target, `.${NO_COPY}`) || selectionTouchesNoCopy()) block(event)
}

function onContextMenu(event: Event) {
  if (rootHas(SELECT_ALL) || isInside(event.target, EXEMPT)) return
  if (rootHas(NO_SELECT) || isInside(event.target, `.${NO_COPY}`)) block(event)
}

function onDragStart(event: Event) {
  if (rootHas(SELECT_ALL) || isInside(event.target, '[data-vl-stem-drag]')) return
  if (isInside(event.target, `.${NO_COPY}`)) block(event)
}

function onSelectStart(event: Event) {
  if (rootHas(NO_SELECT) && !rootHas(SELECT_ALL) && !isInside(event.target, EXEMPT)) event.preventDefault()
}

function installGuard(host: Window & { __vlNoCopyGuard?: boolean }) {
  if (host.__vlNoCopyGuard) return
  host.__vlNoCopyGuard = true
  document.documentElement.classList.add(NO_SELECT)
  document.addEventListener('copy', onCopy, true)
  document.addEventListener('cut', onCopy, true)
  document.addEventListener('contextmenu', onContextMenu, true)
  document.addEventListener('dragstart', onDragStart, true)
  document.addEventListener('selectstart', onSelectStart, true)
}

if (typeof window !== 'undefined') installGuard(window)
