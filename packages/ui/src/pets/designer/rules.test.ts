import { createElement, type ReactNode } from 'react'
import { renderToStaticMarkup } from 'react-dom/server'
import { expect, test } from 'vitest'
import { painterMarkupToElements } from '../paint/painterSvg.ts'
import { clearPetCatalogs, setGearCatalog, setSpeciesCatalog } from '../petCatalog.ts'
import { renderPetSvgString } from '../petSpecies.ts'
import { withPublishedGear } from '../svg/designerPet.ts'
import { parseRigSvg } from '../svg/rigSvg.ts'
import { checkAction, NEW_ACTION, withAddedFrame } from './actions/actionDraft.ts'
import { wornOn } from './gear/GearStylePreview.tsx'
import { gearBody, newGearDraft } from './gear/gearDraft.ts'
import { NEW_THEME, themeErrors } from './house/houseDrafts.ts'
import { ID_TAKEN } from './kit/checks.ts'
import { checkSvgForPartWrap, insertPartFragment, skeletonSvgTemplate } from './shape/rigText.ts'
import { itemBody, itemErrors, NEW_ITEM } from './shop/itemDraft.ts'
import { ruleSevenBreach, tokenError } from './skin/skinRules.ts'
import { withThreshold } from './species/speciesDraft.ts'

const ROOT = '<svg viewBox="0,0,120,120">'

test('the skeleton is a rig, and takes further parts', () => {
  expect(parseRigSvg(skeletonSvgTemplate())?.parts).toHaveLength(12)
  expect(parseRigSvg(insertPartFragment(skeletonSvgTemplate(), 'claw'))?.parts.at(-1)).toBe('claw')
})

test.each([
  [' ', 'empty'],
  [skeletonSvgTemplate(), 'already-parts'],
  ['<!-- <svg> --><g/>', 'not-svg'],
  [ROOT, 'malformed'],
  [`${ROOT}<script/></svg>`, 'sanitize'],
  ['<svg viewBox="0 0 240 240"></svg>', 'viewbox'],
])('%s is not wrapped', (text, reason) => expect(checkSvgForPartWrap(text)).toEqual({ ok: false, reason }))

test('wrapping is misled neither by a comment nor by an empty defs', () => {
  const result = checkSvgForPartWrap(`<!-- <svg x> -->${ROOT}<defs/><circle r="9"/><defs><g id="a"/></defs></svg>`)
  const lines = result.ok ? result.svg.split('\n') : []
  expect([lines[0], lines[1], lines[5]]).toEqual([ROOT, '  <defs><g id="a"/></defs>', '<defs/><circle r="9"/>'])
})

test('a new record may not take an id in use, but an action may take the key of an unsaved preset', () => {
  expect(themeErrors({ ...NEW_THEME, themeId: 'h_a' }, [{ themeId: 'h_a' }]).id).toBe(ID_TAKEN)
  expect(itemErrors({ ...NEW_ITEM, itemId: 'i_a' }, [{ itemId: 'i_a' }]).id).toBe(ID_TAKEN)
  const tap = { ...NEW_ACTION, actionKey: 'tap' }
  expect([true, false].map((hasDoc) => checkAction(tap, [{ ...tap, hasDoc }]).errors.key)).toEqual([ID_TAKEN, null])
})

test('an action is checked against its triggers and played about its pivot', () => {
  const draft = { ...NEW_ACTION, actionKey: 'hop', name: '跳', pivot: 'top' as const }
  expect(checkAction(draft, [])).toMatchObject({ errors: { bindings: null }, normalized: { origin: 'top' } })
  expect(checkAction({ ...draft, loop: 'infinite' }, []).errors.bindings).toContain('只能绑')
  expect(checkAction({ ...draft, bindings: ['idle:calm'] }, []).errors.bindings).toContain('不能绑')
  expect(withAddedFrame(draft.frames).map(({ at }) => at)).toEqual([0, 50, 60, 100])
})

test('typed numbers and payloads are read when they are sent', () => {
  const style = gearBody({ ...newGearDraft('hat'), ax: '-4', ay: 'x', scale: '0' })
  expect(style).toMatchObject({ anchor: { x: -4, y: 0 }, scale: 1 })
  expect(itemBody({ ...NEW_ITEM, price: 'x', payload: '' })).toMatchObject({ price: 0, payload: {} })
  expect(itemBody({ ...NEW_ITEM, payload: ' ' })).toBeNull()
  const entry = { stage: 'adult' as const, cond: { minLevel: 5 } }
  expect([-3, null].map((value) => withThreshold(entry, 'minLevel', value))).toEqual([entry, { stage: 'adult' }])
})

test('a style is tried on where pupils will see it', () => {
  const places = (drawing: ReactNode) =>
    renderToStaticMarkup(createElement('svg', null, drawing)).match(/translate\(60 [^"]*/g)
  for (const slot of ['glasses', 'hat', 'collar']) {
    const style = { slot, key: 'new', svgSource: '<svg viewBox="0 0 120 120"><path/></svg>', scale: 1, fit: 'host' }
    setGearCatalog({ styles: [style] })
    for (const host of ['juzi', 'linlin', 'xuezi'] as const) {
      const { gear, pieces } = withPublishedGear({ acc: [style] }, 'p')
      const seen = places(painterMarkupToElements(renderPetSvgString(host, 'p', 'calm', gear), 'n', pieces))
      expect(seen).toEqual(expect.arrayContaining(places(wornOn(host, style)) ?? ['nothing']))
    }
  }
  // on a published drawing it follows the drawing's own body
  const svgSource = '<svg viewBox="0 0 120 120"><circle id="q-anchor-body" cy="50" r="20"/></svg>'
  setSpeciesCatalog({ species: [{ speciesId: 'sp_xuezi', svgSource }] })
  expect(places(wornOn('xuezi', { slot: 'hat', key: 'new', svgSource }))?.[0]).toMatch(/^translate\(60 36\.0\)/)
  clearPetCatalogs()
})

test.each([
  [{ primary: '#3cb44f' }, 'primary #3cb44f 与 --ok(对/通过) #37b24d 同色系(hue 差 1° / ΔE 6)'],
  [{ primarySoft: '#d63030' }, '--danger'],
  [{ primary: '#1e7a30' }, 'holds'],
  [{ primary: 'green' }, 'holds'],
])('rule seven for %o', (delta, text) => expect(ruleSevenBreach(delta) ?? 'holds').toContain(text))

test('a skin token is one value', () => {
  const values = ['0; color: red', '0 } body {', 'url("data:image/png;base64,AA")']
  expect(values.map((value) => tokenError(value) === null)).toEqual([false, false, true])
})
