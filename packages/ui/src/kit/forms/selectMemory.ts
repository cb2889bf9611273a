import { webStorage } from '#service/store.ts'
import { persistedKey } from './persistentState.ts'

/** The console's lists load their options at very different times. */
export const SELECT_MEMORY_RESTORE_DELAYS = [0, 120, 400, 1000, 2000, 3500]
const SETTLE_MS = 60

/** Where a list holds a record's value or an answer to a question, and no choice of view. */
const NEVER_REMEMBERED = '[data-no-remember], dialog, [role="dialog"], .modal, .modal-mask, .drawer, .drawer-mask'

/** The page's part of the key: /admin/ai-failures is `admin.ai-failures`. */
export function adminPageKey(path: string): string {
  const rest = path.replace(/^\/admin(?:\/|$)/, '').replace(/\/+/g, '.')
  return `admin.${rest || 'home'}`
}

/** For a page that changes a list's value itself: what comes back later is then what the screen showed. */
export function rememberAdminSelect(path: string, memKey: string, value: string): void {
  webStorage.setJson(persistedKey(`${adminPageKey(path)}.${memKey}`), value)
}

/** A label as a key: without its remarks in brackets, marks and blanks. */
export function cleanLabel(text: string | null | undefined): string {
  return (text ?? '')
    .replace(/[(（][^)）]*[)）]/g, '')
    .replace(/[*＊:：·、,，\s]/g, '')
    .slice(0, 24)
}

/** What an element says, leaving out the lists inside it, whose options may still change. */
function ownText(element: Element | null | undefined): string {
  if (!element) return ''
  const copy = element.cloneNode(true) as Element
  for (const list of copy.querySelectorAll('select')) list.remove()
  return copy.matches('select') ? '' : cleanLabel(copy.textContent)
}

/** Ids that React made up differ from visit to visit. */
const GENERATED_ID = /^[_:«].*r/

function baseKey(select: HTMLSelectElement): string {
  return (
    select.dataset.memKey?.trim() ||
    select.name.trim() ||
    (GENERATED_ID.test(select.id) ? '' : select.id.trim()) ||
    cleanLabel(select.getAttribute('aria-label')) ||
    ownText(select.labels[0]) ||
    ownText(select.previousElementSibling) ||
    ownText([...(select.parentElement?.children ?? [])].find((child) => child.matches('label'))) ||
    'sel'
  )
}

/** Every list of the area with its key; lists of the same name are numbered in document order. */
export function selectKeys(area: Element): Map<HTMLSelectElement, string> {
  const counts = new Map<string, number>()
  const keys = new Map<HTMLSelectElement, string>()
  for (const select of area.querySelectorAll('select')) {
    const base = baseKey(select)
    const count = (counts.get(base) ?? 0) + 1
    counts.set(base, count)
    keys.set(select, count > 1 ? `${base}#${count}` : base)
  }
  return keys
}

const canRemember = (select: HTMLSelectElement) =>
  !select.disabled && !select.multiple && !select.closest(NEVER_REMEMBERED)

/** Through the element's own setter, past the one React puts over it, or the page wouldn't notice the change. */
function choose(select: HTMLSelectElement, value: string) {
  Object.getOwnPropertyDescriptor(HTMLSelectElement.prototype, 'value')?.set?.call(select, value)
  select.dispatchEvent(new Event('change', { bubbles: true }))
}

/**
 * Remembers every list of the console's content area and puts the last choice back when the page is opened again.
 * A form whose lists edit a stored record carries `data-no-remember`: a remembered value there would be saved over it.
 */
export function attachAdminSelectMemory(path: string): () => void {
  const area = document.querySelector('[data-vl-select-memory="admin"]')
  if (!area) return () => {}
  const page = adminPageKey(path)
  const storageKey = (key: string) => persistedKey(`${page}.${key}`)
  const finished = new WeakSet<HTMLSelectElement>()

  const store = (event: Event) => {
    const select = event.target
    if (!(select instanceof HTMLSelectElement) || select.closest('[data-vl-select-memory]') !== area) return
    const key = canRemember(select) && selectKeys(area).get(select)
    if (key) webStorage.setJson(storageKey(key), select.value)
  }

  const restore = () => {
    for (const [select, key] of selectKeys(area)) {
      if (finished.has(select) || !canRemember(select)) continue
      const value = webStorage.getJson(storageKey(key))
      const settled = typeof value !== 'string' || value === select.value
      // A list with a single option may still be waiting for the others.
      if (!settled && select.options.length <= 1) continue
      finished.add(select)
      if (!settled && [...select.options].some((option) => option.value === value)) choose(select, value)
    }
  }

  const timers = SELECT_MEMORY_RESTORE_DELAYS.map((delay) => setTimeout(restore, delay))
  let pending: ReturnType<typeof setTimeout> | undefined
  const observer = new MutationObserver(() => {
    pending ??= setTimeout(() => {
      pending = undefined
      restore()
    }, SETTLE_MS)
  })
  observer.observe(area, { childList: true, subtree: true })
  document.addEventListener('change', store, true)

  return () => {
    document.removeEventListener('change', store, true)
    observer.disconnect()
    for (const timer of [...timers, pending]) clearTimeout(timer)
  }
}
