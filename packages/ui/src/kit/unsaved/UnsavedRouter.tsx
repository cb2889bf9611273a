import type { ReactNode } from 'react'
import { useState } from 'react'
import { unstable_HistoryRouter as HistoryRouter, parsePath, type To, UNSAFE_createHashHistory } from 'react-router'
import { useStore } from '#service/store.ts'
import { Button } from '../controls/Button.tsx'
import { createLatest } from '../data/latest.ts'
import { Modal } from '../dialogs/Modal.tsx'
import { hasUnsaved, settleUnsaved, unsavedQuestion } from './unsaved.ts'

/** The program's router. No link, button or history step leaves a page before its unsaved work is settled. */
export function UnsavedRouter({ children }: { children: ReactNode }) {
  const [history] = useState(createCarefulHistory)
  return (
    <HistoryRouter history={history}>
      {children}
      <UnsavedQuestion />
    </HistoryRouter>
  )
}

function createCarefulHistory() {
  const history = UNSAFE_createHashHistory({ v5Compat: true })
  const { push, replace, listen } = history
  const latest = createLatest()
  const shown = { path: history.location.pathname, place: window.history.state.idx }
  /** Called when the browser is back at the page that is still shown. */
  let onReturn = () => {}

  /** The last way chosen counts, when several are tried during a slow save. */
  async function leave(go: () => void) {
    const isLatest = latest()
    if ((await settleUnsaved()) && isLatest()) go()
  }
  const staysHere = (to: To) => (typeof to === 'string' ? parsePath(to) : to).pathname === shown.path
  const careful =
    (go: typeof push): typeof push =>
    (to, state) =>
      hasUnsaved() && !staysHere(to) ? void leave(() => go(to, state)) : go(to, state)

  return Object.assign(history, {
    push: careful(push),
    replace: careful(replace),
    listen: (listener: Parameters<typeof listen>[0]) =>
      listen((update) => {
        // An address that wasn't opened through the router has no number yet.
        const state = { idx: shown.place + 1, ...window.history.state }
        if (!window.history.state) window.history.replaceState(state, '')
        const at = state.idx
        const steps = at - shown.place
        const isElsewhere = update.location.pathname !== shown.path
        if (update.action === 'POP' && !isElsewhere && steps === 0) return onReturn()
        if (update.action === 'POP' && isElsewhere && steps !== 0 && hasUnsaved()) {
          // The browser has gone already: it comes back, and goes again once it may.
          const returned = new Promise<void>((resolve) => {
            onReturn = resolve
          })
          window.history.go(-steps)
          return void leave(async () => {
            await returned
            window.history.go(steps)
          })
        }
        shown.path = update.location.pathname
        shown.place = at
        listener(update)
      }),
  })
}

/** Only its buttons answer: a press beside it must not decide about somebody's work. */
function UnsavedQuestion() {
  const asked = useStore(unsavedQuestion)
  if (!asked) return null
  const { title = '请确认', body, confirmText = '确认', cancelText = '取消', answer } = asked
  return (
    <Modal label={title}>
      <h2>{title}</h2>
      <div className="modal-body">
        <p className="keep-lines">{body}</p>
      </div>
      <footer className="modal-foot">
        <Button onClick={() => answer(false)}>{cancelText}</Button>
        <Button tone="primary" onClick={() => answer(true)}>
          {confirmText}
        </Button>
      </footer>
    </Modal>
  )
}
