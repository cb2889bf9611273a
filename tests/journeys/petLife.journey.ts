/*
 * Shows the pet's own development page inside the program's origin and watches how the pet moves,
 * sounds and is drawn there. The page is bundled once, and `showPetLife` serves it through routes
 * in place of real files. What has to be in force from the first script on, such as replaced
 * timers, audio hooks or stored drawings, is set up before that call. Short-lived states are
 * gathered inside the page and read from outside until the expected history is complete.
 */
import type { Locator, Page } from 'playwright-core'
import { expect, test } from 'vitest'
import type * as PetLife from '../../packages/ui/dev/mountPetLife.ts'
import { bundleDevPage } from './devBundle.ts'
import { accounts, MOVING, settled, signIn, startWorld } from './support.ts'

/**
 * `petLife` comes from the bundle; the two arrays are filled by scripts that tests add before the
 * page loads. `var` is what makes them properties of `globalThis` for the type checker.
 */
declare global {
  var petLife: typeof PetLife
  var heard: string[]
  var firstPaint: string[]
}

const world = await startWorld()

const bundle = await bundleDevPage('dev/mountPetLife.ts', 'petLife')

/** Puts the pet's page in place of the program, under the program's own storage and content policy. */
async function showPetLife(page: Page) {
  // The policy is copied from the page now open, so the program must be showing when this is
  // called. In the new page it stands ahead of the style sheet and the script, and so governs
  // both.
  const policy = await page.locator('meta[http-equiv="Content-Security-Policy"]').evaluate((meta) => meta.outerHTML)
  const body = `<!doctype html><meta charset="utf-8">${policy}<link rel="stylesheet" href="look.css"><div id="root"></div><script src="life.js"></script>`
  await page.route('**/pet-life/', (route) => route.fulfill({ contentType: 'text/html', body }))
  for (const file of bundle!.output) {
    // Any chunk is served as life.js, so the bundle has to consist of a single one. Assets keep
    // their own names.
    const [name, text] = file.type === 'chunk' ? ['life.js', file.code] : [file.fileName, String(file.source)]
    const contentType = file.type === 'chunk' ? 'text/javascript' : 'text/css'
    await page.route(`**/pet-life/${name}`, (route) => route.fulfill({ contentType, body: text }))
  }
  // Resolving against the current address keeps the origin, and with it the same local storage.
  await page.goto(new URL('pet-life/', page.url()).href)
  return page
}

const openPetLife = async () => showPetLife(await world.open('', MOVING))

/** Notes every value of an attribute from now on, however briefly it stands. */
async function valuesOf(target: Locator, attribute: string) {
  // The array lives on in the page and the handle points to it, so each later call reads what has
  // been gathered up to then.
  const seen = await target.evaluateHandle((box, name) => {
    const values: (string | null)[] = []
    const note = () => {
      // The svg is looked up each time, because a redraw may put a new one in its place. Repeats
      // in a row are noted once.
      const value = box.querySelector('svg')!.getAttribute(name)
      if (values.at(-1) !== value) values.push(value)
    }
    note()
    new MutationObserver(note).observe(box, { subtree: true, childList: true, attributeFilter: [name] })
    return values
  }, attribute)
  return async () => (await seen.jsonValue()).join(' ')
}

test('the pet walks to a tapped point, then to its sofa, and plays there', async () => {
  const page = await world.open()
  // Its wandering would get in the way.
  await page.addInitScript(() => {
    const wait = window.setTimeout
    // A timer of 5200 ms or more never fires and gets 0 as its id; one of 5199 ms runs as usual.
    // Init scripts work from the next page load on, so this comes before `showPetLife`.
    Object.assign(window, { setTimeout: (act: () => void, ms = 0) => (ms >= 5200 ? 0 : wait(act, ms)) })
  })
  await showPetLife(page)
  const room = page.locator('.pet-room').first()
  const pet = room.locator('.pet-room-pet')
  // The middle of the pet's lower edge, measured from the room's top left corner and thus
  // comparable with the tapped position.
  const feet = async () => {
    const [box, { x, y }] = [(await pet.boundingBox())!, (await room.boundingBox())!]
    return [box.x + box.width / 2 - x, box.y + box.height - y].map(Math.round)
  }
  const states = await valuesOf(pet, 'data-rig-state')

  await room.click({ position: { x: 98, y: 203 } })
  await expect.poll(states).toBe('idle walk idle')
  await expect.poll(async () => Math.abs((await feet())[0] - 98)).toBeLessThan(2)

  await room.getByText('🛋').click()
  // The whole history is compared, so a detour or a second walk on the way would fail as well.
  await expect.poll(states).toBe('idle walk idle walk play idle')
  expect(await feet()).toEqual([218, 179])
})

test('the pet looks at the pointer, can be pulled, springs back, and celebrates', async () => {
  const page = await openPetLife()
  const figure = page.locator('#figures .pet-rig-wrap')
  const { x, y } = (await figure.boundingBox())!
  const transformOf = (selector: string) => () => figure.locator(selector).evaluate((part) => part.style.transform)

  await page.mouse.move(x + 120, y + 80)
  await expect.poll(transformOf('[data-part="eyes"]')).toMatch(/^translate\(0\.8\d?px/)
  await page.mouse.down()
  await page.mouse.move(x + 500, y + 80, { steps: 4 })
  // A pull of 380 px to the right shifts the picture by no more than 54.4 px and tilts it by 9
  // degrees. The height did not change, so the second number stays 0.
  await expect.poll(transformOf('svg')).toBe('translate(54.4px, 0px) rotate(9deg)')
  expect(await figure.locator('svg').getAttribute('data-rig-state')).toBe('walk')
  await page.mouse.up()
  await expect.poll(transformOf('svg')).toBe('translate(0px, 0px) rotate(0deg)')

  const answers = await valuesOf(figure, 'data-rig-once')
  await page.locator('#events').getByRole('button', { name: 'levelup', exact: true }).click()
  // A missing attribute joins as an empty string: absent, levelup, absent gives the name with a
  // space on either side.
  await expect.poll(answers).toBe(' levelup ')
  // The still picture has played its action too, which only ends if its keyframes are in the page.
  await expect.poll(() => page.locator('#figures .pet-svg').getAttribute('data-pet-action')).toBe('idle-calm')
})

test('a grown pet babbles until its clips are there, and then says every line', async () => {
  const page = await world.open()
  await page.addInitScript(() => {
    globalThis.heard = []
    speechSynthesis.getVoices = () => []
    const { start } = OscillatorNode.prototype
    OscillatorNode.prototype.start = function (at) {
      // One call may start several oscillators; they are noted as one entry.
      if (heard.at(-1) !== 'call') heard.push('call')
      start.call(this, at)
    }
    const { play } = HTMLMediaElement.prototype
    HTMLMediaElement.prototype.play = async function () {
      await play.call(this)
      // Noted after `play` has resolved, so a clip that is refused leaves no trace. An odd length
      // is written out and shows up in the failed comparison.
      heard.push(this.duration > 0.5 && this.duration < 3 ? 'clip' : `a clip of ${this.duration} s`)
    }
  })
  await showPetLife(page)
  const buttons = await page.locator('#voices button').all()
  const expected = ['call']
  await page.getByLabel('阶段').selectOption('rare')
  await buttons[0].click()
  // Read straight after the first click, before a clip has had time to arrive.
  expect(await page.evaluate(() => heard)).toEqual(expected)
  for (const stage of ['rare', 'adult']) {
    await page.getByLabel('阶段').selectOption(stage)
    for (const button of buttons) {
      // The event is sent directly, without the checks and the scrolling of a real click.
      await button.dispatchEvent('click')
      expected.push('clip')
      await expect.poll(() => page.evaluate(() => heard), { interval: 10 }).toEqual(expected)
    }
  }
  // One babble and two stages of 17 lines: 1 + 2 × 17 = 35. This also catches a page that lost its
  // buttons, where the loops would pass without doing anything.
  expect(expected).toHaveLength(35)
})

test('every call is audible and none is loud; fourteen voices differ', async () => {
  const page = await openPetLife()
  const { peaks, closest } = await page.evaluate(async () => {
    const species = Object.keys(petLife.SPECIES_VOICES)
    const peaks: number[] = []
    for (const stage of ['egg', 'juvenile', 'adult', 'rare']) {
      for (const [i, behaviour] of Object.keys(petLife.BEHAVIOR_VOICES).entries()) {
        // Not every pairing is rendered: each behaviour sounds at each stage, while the species
        // take turns and start over when they run out.
        const samples = await petLife.renderCall(species[i % species.length], behaviour, stage)
        peaks.push(samples.reduce((peak, sample) => Math.max(peak, Math.abs(sample)), 0))
      }
    }
    /** How strongly each pitch sounds in each 40 ms, as a vector of length 1. */
    const printOf = (samples: Float32Array) => {
      // Fourteen slices of 40 ms by 80 pitches. Cell 85 is pitch 5 of slice 1, since 85 = 1 × 80 +
      // 5.
      const values = Array.from({ length: 14 * 80 }, (_, cell) => {
        // Pitches climb from 130 Hz in sixteenths of an octave: index 16 is 260 Hz, and index 79
        // is about 3983 Hz. The result is the angle per sample at 44,100 samples a second, where
        // 1764 samples make 40 ms.
        const step = (2 * Math.PI * 130 * 2 ** ((cell % 80) / 16)) / 44_100
        let [real, imaginary] = [0, 0]
        for (const [i, sample] of samples
          .subarray(Math.floor(cell / 80) * 1764)
          .subarray(0, 1764)
          .entries()) {
          real += sample * Math.cos(step * i)
          imaginary += sample * Math.sin(step * i)
        }
        // The length of the pair does not depend on where in its swing a tone begins, so equal
        // sounds with shifted phases still match.
        return Math.hypot(real, imaginary)
      })
      // Scaling to length 1 takes loudness out of the comparison. A silent call would divide 0 by
      // 0, and the NaN would fail the test.
      const size = Math.hypot(...values)
      return values.map((value) => value / size)
    }
    const prints: number[][] = []
    for (const key of species) prints.push(printOf(await petLife.renderCall(key, 'tap', 'juvenile')))
    // Each pair is compared once. With vectors of length 1 and no negative values, the sum runs
    // from 0, nothing in common, to 1, the same print.
    const likeness = prints.flatMap((one, i) =>
      prints.slice(i + 1).map((other) => one.reduce((sum, value, at) => sum + value * other[at], 0)),
    )
    return { peaks, closest: Math.max(...likeness) }
  })
  expect(Math.min(...peaks)).toBeGreaterThan(0.01)
  expect(Math.max(...peaks)).toBeLessThan(0.5)
  expect(closest).toBeLessThan(0.8)
})

test('published drawings as large as the page leave the page in reach', async () => {
  const page = await world.open()
  await page.evaluate(() => {
    const huge = '<rect x="-3000" y="-3000" width="6000" height="6000"/>'
    const species = [
      { speciesId: 'sp_maimai', svgSource: `<svg viewBox="0 0 120 120"></svg>${huge}` },
      { speciesId: 'sp_tuantu', svgSource: `<svg viewBox="0 0 120 120"><g id="q-part-body">${huge}</g></svg>` },
    ]
    const styles = [{ slot: 'scarf', key: 'stripe', svgSource: `<svg viewBox="0 0 9 9">${huge}</svg>` }]
    localStorage.setItem('vellora_pet_species_content', JSON.stringify({ version: 'huge', species }))
    localStorage.setItem('vellora_pet_gear_content', JSON.stringify({ version: 'huge', styles }))
  })
  await showPetLife(page)
  // the third has the painters' own figure, and the scarf
  for (const speciesId of ['sp_maimai', 'sp_tuantu', 'sp_juzi']) {
    await page.getByLabel('品种').selectOption(speciesId)
    await page.locator('#figures rect[width="6000"]').first().waitFor({ state: 'attached' })
    // Playwright clicks only if the button itself would receive the click, so a drawing lying over
    // it runs into the timeout.
    for (const place of ['#events', '#voices']) await page.locator(`${place} button`).last().click({ timeout: 5000 })
  }
})

test('without answers from the backend, what the last visit kept is there in the first paint', async () => {
  const page = await world.openAs('pupil')
  const kept = () =>
    page.evaluate(() => Object.keys(localStorage).filter((key) => /_content$|_tokens$/.test(key)).length)
  // Storage fills as the answers arrive. They all have to be in before one is replaced and the
  // backend is cut off.
  await expect.poll(kept).toBe(5)
  await page.evaluate(() => {
    const svgSource = '<svg viewBox="0 0 120 120"><circle class="kept" cx="60" cy="60" r="40"/></svg>'
    const species = [{ speciesId: 'sp_maimai', svgSource }]
    localStorage.setItem('vellora_pet_species_content', JSON.stringify({ version: 'kept', species }))
  })
  await page.route(`${world.service.pupils}/content/*`, (route) => route.abort())
  await page.addInitScript(() => {
    new MutationObserver((_, observer) => {
      // The observer starts before the root exists and acts on the first content put into it. It
      // runs ahead of the next paint, so the parts found then are those the first paint shows.
      if (!document.querySelector('#root > *')) return
      observer.disconnect()
      globalThis.firstPaint = ['#vellora-skin-deltas', '#figures .kept', '.pet-house-svg .kept'].filter((part) =>
        document.querySelector(part),
      )
    }).observe(document, { subtree: true, childList: true })
  })
  const firstPaint = () => page.evaluate(() => globalThis.firstPaint)

  await page.reload()
  await expect.poll(firstPaint).toEqual(['#vellora-skin-deltas'])
  await signIn(page, accounts.pupil)
  await settled(page)
  await showPetLife(page)
  // The script runs anew on every load, so this list belongs to the pet's page and not to the
  // reload above.
  await expect.poll(firstPaint).toEqual(['#figures .kept', '.pet-house-svg .kept'])
})
