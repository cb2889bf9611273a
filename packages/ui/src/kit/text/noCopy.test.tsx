// @vitest-environment jsdom
import { afterEach, expect, test, vi } from 'vitest'
import { setSelectAllMode, withNoCopy } from './noCopy.tsx'
import { endStemDrag, hasStemDrag, STEM_DRAG_MIME, startStemDrag, stemDragJustEnded, takeStemDrop } from './stemDrag.ts'

// The body is set up once for all tests. `inner` has a parent with both the selectable and the
// no-copy class, so its results show which of the two wins for each event; `clause` lies inside
// `marked` but also carries the drag attribute.
document.body.innerHTML = `
  <p id="plain">text</p>
  <p id="marked" class="${withNoCopy('stem')}"><img id="picture"><i id="clause" data-vl-stem-drag="1">x</i><textarea id="field"></textarea></p>
  <div id="free" class="vl-selectable vl-nocopy"><b id="inner">x</b></div>
  <div id="editable" contenteditable="plaintext-only">x</div>`
// The guard's mode lives in classes on the root element and would leak from one test to the next.
// Turning select-all off also puts back the no-select class that a test below removes.
afterEach(() => setSelectAllMode(false))

/** Whether the guard lets the event through. */
function passes(type: string, id: string): boolean {
  const target = document.getElementById(id)!
  // Events start at the first child if there is one, so for `plain` the target is a text node and
  // the guard has to climb to its parent element. `dispatchEvent` returns false only because the
  // event is cancelable and a handler prevented it.
  return (target.firstChild ?? target).dispatchEvent(new Event(type, { bubbles: true, cancelable: true }))
}

// Dragging follows other rules than copying: `plain` may be dragged, as that handler ignores the
// no-select mode, while `inner` is refused, as it ignores the selectable class too. `clause` may
// be dragged but not copied.
test.each([
  ['copy', ['field', 'inner', 'editable'], ['plain', 'marked', 'clause']],
  ['cut', ['field'], ['plain', 'marked']],
  ['selectstart', ['field', 'inner'], ['plain', 'marked']],
  ['contextmenu', ['field', 'inner'], ['plain', 'marked']],
  ['dragstart', ['plain', 'clause', 'editable'], ['picture', 'marked', 'inner']],
])('%s passes in %j and is refused in %j', (type, open, shut) => {
  for (const id of open) expect(passes(type, id), id).toBe(true)
  for (const id of shut) expect(passes(type, id), id).toBe(false)
  // Each handler looks at select-all mode before refusing, so now even the shut elements let the
  // event through.
  setSelectAllMode(true)
  for (const id of [...open, ...shut]) expect(passes(type, id), id).toBe(true)
})

test('without the no-select mode only marked text is kept, wherever the selection began', () => {
  document.documentElement.classList.remove('vl-noselect')
  expect(passes('copy', 'plain')).toBe(true)
  expect(passes('contextmenu', 'plain')).toBe(true)
  expect(passes('copy', 'marked')).toBe(false)
  // This selection begins and ends in the body itself, outside the marked paragraph, so only the
  // check of the range against each marked element can refuse the copy.
  document.getSelection()!.selectAllChildren(document.body)
  expect(passes('copy', 'plain')).toBe(false)
})

test('a second load of the module installs nothing', async () => {
  // The import below runs the module's code again, but the flag on `window` outlives the module
  // registry and stops the second installation.
  vi.resetModules()
  const add = vi.spyOn(document, 'addEventListener')
  await import('./noCopy.tsx')
  expect(add).not.toHaveBeenCalled()
})

/** What the browser hands from the drag to the drop. */
function dragData() {
  const data = new Map<string, string>()
  return {
    data,
    effectAllowed: 'all',
    get types() {
      return [...data.keys()]
    },
    clearData: () => data.clear(),
    setData: (type: string, value: string) => data.set(type, value),
    getData: (type: string) => data.get(type) ?? '',
  }
}
const asTransfer = (data: object) => data as unknown as DataTransfer

test('a clause travels as a token and arrives once', () => {
  const drag = dragData()
  drag.setData('text/plain', '题干')
  startStemDrag(asTransfer(drag), ' 每小时 60 千米 ')
  expect(hasStemDrag(asTransfer(drag))).toBe(true)
  // Joined, a single entry reads as type, comma, token. The pattern spans the whole string, so the
  // earlier plain text must be gone and the clause's words must not show.
  expect([...drag.data.entries()].flat().join()).toMatch(
    /^application\/x-vellora-stem-clause,vlstem-[\da-z]+-[\da-z]+$/,
  )
  expect(takeStemDrop(asTransfer(drag))).toBe('每小时 60 千米')
  expect(takeStemDrop(asTransfer(drag))).toBeNull()
})

test('a drop from elsewhere brings nothing; one whose data can not be read brings the clause', () => {
  const drag = dragData()
  startStemDrag(asTransfer(drag), 'a')
  const foreign = dragData()
  expect(takeStemDrop(asTransfer(foreign))).toBeNull()
  foreign.setData(STEM_DRAG_MIME, 'vlstem-other-1')
  expect(takeStemDrop(asTransfer(foreign))).toBeNull()
  // An empty string under the right type stands for data that can't be read. The clause still
  // arrives, which also shows that the two refused drops above did not use it up.
  foreign.setData(STEM_DRAG_MIME, '')
  expect(takeStemDrop(asTransfer(foreign))).toBe('a')
  startStemDrag(asTransfer(drag), '  ')
  expect(takeStemDrop(asTransfer(drag))).toBeNull()
})

test('the click that follows a drag is told from a later one', () => {
  vi.useFakeTimers()
  endStemDrag()
  vi.advanceTimersByTime(100)
  expect(stemDragJustEnded()).toBe(true)
  // 400 ms have now passed since the drag ended, against 100 ms at the first check.
  vi.advanceTimersByTime(300)
  expect(stemDragJustEnded()).toBe(false)
  vi.useRealTimers()
})
