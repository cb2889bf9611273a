// The living pet: a start from full caches, idle pets, pointer moves, particles and the size of the clips.
import { createElement, Profiler, type ReactNode } from 'react'
import { flushSync } from 'react-dom'
import { createRoot } from 'react-dom/client'
import { pause } from '#kit/pause.ts'
import { within } from './shared/measuring.ts'

const nextFrame = () => new Promise(requestAnimationFrame)
/**
 * Calls `make` with 0 to count - 1.
 */
const many = <T>(count: number, make: (i: number) => T) => Array.from({ length: count }, (_, i) => make(i))

export async function run() {
  // First: the catalogues read their caches once, as they load.
  const start = await restore()
  const { PET_CLIPS } = await import('#pets/voice/audio-data.ts')
  // The parts run strictly one after another. Each replaces the timer functions on `window` and
  // puts them back, so two at once would count each other's work.
  return [
    start,
    within('pet clips', JSON.stringify(PET_CLIPS).length / 1000, 500, 'kB'),
    ...(await idlePets()),
    ...(await pointerMoves()),
    ...(await particles()),
  ]
}

/** Script time is taken from the first read of a cache to the end of the task in which the modules run. */
async function restore() {
  // One path is 21 characters, so 480 of them make about 10 kB, and 30 such drawings about 300 kB
  // for a cache.
  const svgSource = `<svg viewBox="0 0 120 120">${'<path d="M0 0h9v9Z"/>'.repeat(480)}</svg>`
  const frames = many(12, (i) => ({ at: i * 9, x: i, y: -i, scale: 1.1, rotate: i }))
  const caches = {
    species: { species: many(30, (i) => ({ speciesId: `sp_${i}`, svgSource })) },
    gear: { styles: many(30, (i) => ({ slot: 'hat', key: `k${i}`, svgSource })) },
    house: { furniture: many(4500, (i) => ({ furnitureId: `f_${i}`, name: '书桌', emoji: '📚', x: 40, y: 122 })) },
    action: { actions: many(480, (i) => ({ actionKey: `a${i}`, bindings: ['tap'], frames })) },
  }
  // All four caches must be stored before the import below, because they are read while the
  // modules load.
  for (const [kind, cache] of Object.entries(caches))
    localStorage.setItem(`vellora_pet_${kind}_content`, JSON.stringify(cache))
  const { getItem } = Storage.prototype
  let begun = 0
  // Replaced on the prototype, where `localStorage` finds its `getItem`. `||=` keeps the time of
  // the first read with the prefix and ignores later ones, and the real method still answers with
  // the right `this`.
  Storage.prototype.getItem = function (key) {
    if (key.startsWith('vellora_pet_')) begun ||= performance.now()
    return getItem.call(this, key)
  }
  const { clearPetContent } = await import('#pets/petContent.ts')
  // Taken before the clean-up, which isn't part of a start. Had no cache been read, `begun` would
  // still be 0 and the figure would be the whole age of the page, far over the budget.
  const taken = performance.now() - begun
  Storage.prototype.getItem = getItem
  clearPetContent()
  // Over budget, at 58 to 83 ms. The keyframes can't come later: whoever can name an action has to find them in the page.
  return within('four pet caches of 300 kB restored, action sheet written', taken, 30, 'ms')
}

/** Counts the frames that are asked for, and the time spent in timers, frames and renders. */
function watchScript() {
  const spent = { ms: 0, frames: 0, renders: 0 }
  // Kept both for the wrappers to call and for `end` to restore.
  const real = { setTimeout, setInterval, requestAnimationFrame }
  const timed = (work: (time: number) => void) => (time: number) => {
    const begun = performance.now()
    work(time)
    spent.ms += performance.now() - begun
  }
  const wrapped = Object.entries(real).map(([name, schedule]) => [
    name,
    (work: () => void, ms?: number) => {
      if (name === 'requestAnimationFrame') spent.frames++
      // The browser's functions need `window` as their `this`. The handle is returned as it is, so
      // cancelling still works.
      return Reflect.apply(schedule, window, [timed(work), ms])
    },
  ])
  Object.assign(window, Object.fromEntries(wrapped))
  const box = document.body.insertBefore(document.createElement('div'), document.body.firstChild)
  const root = createRoot(box)
  const onRender = (_id: string, _phase: string, ms: number) => {
    spent.renders++
    spent.ms += ms
  }
  return {
    spent,
    box,
    // `flushSync` has the content in the page on return, so callers can query it at once.
    show: (content: ReactNode) =>
      flushSync(() => root.render(createElement(Profiler, { id: 'pets', onRender }, content))),
    // Changes the object in place, because callers hold on to the same `spent`. A number they have
    // already copied out of it stays as it was.
    reset: () => Object.assign(spent, { ms: 0, frames: 0, renders: 0 }),
    // The root goes first, while the wrappers are still there, then the real functions return.
    // Without this the next part would wrap the wrappers.
    end() {
      root.unmount()
      box.remove()
      Object.assign(window, real)
    },
  }
}

async function idlePets() {
  const { PetRig } = await import('#pets/PetRig.tsx')
  const { spent, show, reset, end } = watchScript()
  let rewrites = 0
  const observer = new MutationObserver((changes) => {
    // Counts changes inside the sheet. Adding the style element itself has the head as its target
    // and isn't counted.
    rewrites += changes.filter(({ target }) => (target as Element).id === 'vellora-pet-rig').length
  })
  observer.observe(document.head, { subtree: true, childList: true })
  const pets = (count: number) =>
    many(count, (key) => createElement(PetRig, { key, speciesId: 'maimai', particles: true }))
  show(pets(20))
  // Mutation records arrive after the drawing, and `disconnect` would discard those still waiting.
  await pause(100)
  observer.disconnect()
  // Keys 0 to 9 stay, so ten of the mounted pets live on and the other ten leave. The reset
  // follows, so this change isn't billed to idling.
  show(pets(10))
  reset()
  await pause(10_000)
  // Copied before `end`, whose unmounting could still add to the sums.
  const { ms, frames } = spent
  end()
  // Over 10,000 ms, ms / 100 is the share in per cent. Split over ten pets and ten seconds it is
  // the same number in milliseconds: 250 ms of script are 2.5 % in all, and 2.5 ms for a pet in a
  // second.
  return [
    within('rig sheet written for 20 pets of one species', rewrites, 1, 'times'),
    within('script of ten idle pets', ms / 100, 3, '%'),
    within('script of one idle pet in a second', ms / 100, 1, 'ms'),
    within('frames that idle pets ask for', frames, 0, 'frames'),
  ]
}

async function pointerMoves() {
  const { PetRig } = await import('#pets/PetRig.tsx')
  const { spent, box, show, reset, end } = watchScript()
  show(createElement(PetRig, { speciesId: 'maimai', interactive: true }))
  let writes = 0
  // Attached after the first drawing, so the styles set by mounting are left out and just the
  // later writes to the eyes count.
  new MutationObserver((changes) => {
    writes += changes.length
  }).observe(box.querySelector('[data-part="eyes"]')!, { attributeFilter: ['style'] })
  reset()
  for (let frame = 0; frame < 20; frame++) {
    // Four moves come without a pause between them, with `clientX` going from 0 to 79 over the 20
    // frames, so each has a new position.
    for (let move = 0; move < 4; move++) {
      box
        .querySelector('svg')!
        .dispatchEvent(new PointerEvent('pointermove', { bubbles: true, clientX: 4 * frame + move }))
    }
    // A callback that the moves asked for was queued earlier in the same frame, so it has run by
    // the time this one resolves.
    await nextFrame()
  }
  const { renders } = spent
  end()
  // 20 writes over the 20 frames are one update each: several moves in a frame may share one
  // write.
  return [
    within('renders for 80 pointer moves over a pet', renders, 0, 'renders'),
    within('style updates in a frame of four moves', writes / 20, 1, 'updates'),
  ]
}

/**
 * `gc` is there if the browser was started with it exposed, and `memory` just in Chromium. Without
 * `memory` the result is NaN, which no comparison with a budget can pass.
 */
async function heapKb() {
  const { gc, performance: clock } = globalThis as {
    gc?: () => void
    performance: { memory?: { usedJSHeapSize: number } }
  }
  // Several rounds with a pause, so that what is let go between two collections can be picked up
  // by the next.
  for (let round = 0; round < 3; round++) {
    gc?.()
    await pause(50)
  }
  return (clock.memory?.usedJSHeapSize ?? Number.NaN) / 1000
}

async function particles() {
  const { PetParticleLayer } = await import('#pets/particles/PetParticleLayer.tsx')
  const { spent, show, reset, end } = watchScript()
  const handleRef: Parameters<typeof PetParticleLayer>[0]['handleRef'] = { current: null }
  show(createElement(PetParticleLayer, { size: 160, handleRef }))
  // Ten turns a second with four bursts each: 5 seconds make 200 bursts, 30 seconds 1,200.
  const emit = async (seconds: number) => {
    for (let turn = 0; turn < seconds * 10; turn++) {
      for (const kind of ['heart', 'star', 'sparkle', 'confetti'] as const) handleRef.current?.burst(kind)
      await pause(100)
    }
  }
  // Warms up first, so memory that is taken once and then kept is already in the baseline.
  await emit(5)
  const before = await heapKb()
  // Comes after the heap reading, whose collections and pauses would otherwise count as time and
  // frames of the particles.
  reset()
  await emit(30)
  // All script time, timers and renders included, shared out over the frames asked for. It is read
  // before the second heap reading can add more frames.
  const perFrame = spent.ms / spent.frames
  const growth = (await heapKb()) - before
  // Gives the last particles three seconds to fade. Any frame asked for in the second after that
  // means that the loop goes on with nothing to draw.
  await pause(3000)
  reset()
  await pause(1000)
  const { frames } = spent
  end()
  return [
    within('a frame of 160 particles', perFrame, 2, 'ms'),
    within('heap grown by 30 s of particles', growth, 100, 'kB'),
    within('frames after the last particle', frames, 0, 'frames'),
  ]
}
