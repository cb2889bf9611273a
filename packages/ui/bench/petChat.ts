// The pet's chat: reading a large screen, and a reply whose tokens come faster than they can be shown.
import { createElement, Profiler } from 'react'
import { createRoot } from 'react-dom/client'
import { MemoryRouter } from 'react-router'
import { within } from './shared/measuring.ts'

const TOKENS = 2000

const pause = (ms = 0) => new Promise((resolve) => setTimeout(resolve, ms))

// Loaded late, so that the catalogues' start is still there to be measured.
export const run = async () => [await screenReading(), ...(await fastReply())]

async function screenReading() {
  const { readScreenText } = await import('#pets/companion/chat/screenText.ts')
  const screen = document.body.appendChild(document.createElement('main'))
  screen.dataset.petScreen = ''
  // Each paragraph counts as two nodes, the element and its text, so 5,000 nodes are 2,500
  // paragraphs. The fastest of 30 reads is returned, since disturbances can only add time.
  const timeOf = (nodes: number) => {
    screen.innerHTML = Array.from({ length: nodes / 2 }, (_, at) => `<p>这是第 ${at} 行</p>`).join('')
    const times = Array.from({ length: 30 }, () => {
      const start = performance.now()
      readScreenText()
      return performance.now() - start
    })
    return Math.min(...times)
  }
  // A first run whose result is dropped, so that the code is warm before the two runs that are
  // compared.
  timeOf(5000)
  // Four times the nodes may cost at most 1.3 times as much, so a read must depend very little on
  // the size of the screen.
  const growth = timeOf(20_000) / timeOf(5000)
  screen.remove()
  return within('pet reads 20,000 nodes against 5,000', growth, 1.3, '×')
}

async function fastReply() {
  const { PetChatPanel } = await import('#pets/companion/chat/PetChatPanel.tsx')
  const { PET } = await import('#pets/companion/pet.fixture.ts')
  const { petApi } = await import('#service/api/petApi.ts')
  // A copy of the real functions, since the stubs below are written into the shared object; it is
  // put back once the panel is gone.
  const real = { ...petApi }
  const seen = { isOver: false, scriptMs: 0, withLayoutMs: 0, renders: 0, most: 0 }
  petApi.chatHistory = async () => []
  petApi.chatStream = async (_, __, { onToken } = {}) => {
    // 400 turns of five tokens. The pause in each gives the browser a chance to draw in between,
    // and the tags come as tokens apart from the text they enclose.
    for (let sent = 0; sent < TOKENS; sent += 5) {
      await pause()
      const start = performance.now()
      for (const token of ['先看', '<b>', '条件', '</b>', '。']) onToken?.(token)
      // Covers what the panel does while it takes the tokens; `onRender` adds the time of the
      // renders to the same sum.
      seen.scriptMs += performance.now() - start
    }
    seen.isOver = true
    return { reply: '', rejected: false, wordCards: [] }
  }
  const place = document.body.appendChild(document.createElement('div'))
  const root = createRoot(place)
  const nothing = () => {}
  const panel = createElement(PetChatPanel, {
    studentId: 's',
    pet: PET,
    open: true,
    originRect: null,
    onClose: nothing,
    onCare: nothing,
  })
  // `own` is the time spent rendering. The span from `startedAt` to now also takes in commit and
  // layout, so it is kept apart and shown just in the row's name.
  const onRender = (_id: string, _phase: string, own: number, _base: number, startedAt: number) => {
    seen.renders += 1
    seen.scriptMs += own
    seen.withLayoutMs += performance.now() - startedAt
  }
  root.render(createElement(MemoryRouter, null, createElement(Profiler, { id: 'chat', onRender }, panel)))
  // Leaves the panel time to open; the sums are then cleared, so they hold the reply alone.
  await pause(600)
  seen.scriptMs = seen.withLayoutMs = 0
  // This click has to lead to `chatStream`: the loop below ends when the stub has sent its last
  // token.
  place.querySelector<HTMLElement>('.petc-openers button')!.click()
  await pause()
  while (!seen.isOver) {
    seen.renders = 0
    await new Promise(requestAnimationFrame)
    // The stretch in which the reply ends is left out, because the finished answer may bring a
    // render of its own.
    if (!seen.isOver) seen.most = Math.max(seen.most, seen.renders)
  }
  root.unmount()
  place.remove()
  Object.assign(petApi, real)
  const withLayout = Math.round(seen.withLayoutMs)
  return [
    within('pet reply: most renders in a frame', seen.most, 1, '×'),
    within(`pet reply of 2,000 tokens (${withLayout} ms with commit and layout)`, seen.scriptMs, 250, 'ms'),
  ]
}
