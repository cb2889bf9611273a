import { expect, test } from 'vitest'
import { PET_MOODS } from './data/moods.ts'
import { PAINTER_SPECIES } from './data/species.ts'
import { PET_SPECIES_PAINTERS, renderPetSvgString, resolvePetSpecies } from './petSpecies.ts'
import { paintDodo } from './species/dodo.ts'
import { paintXiaoxiao } from './species/xiaoxiao.ts'

const SPECIES = Object.keys(PET_SPECIES_PAINTERS)
const EVERYTHING = {
  acc: [
    { slot: 'hat', key: 'grad' },
    { slot: 'scarf', key: 'stripe' },
    { slot: 'collar', key: 'tag' },
    { slot: 'glasses', key: 'star' },
  ],
  outfit: 'scholar',
}

/** Opened elements that are never closed, or closed ones that never opened. */
function unbalanced(markup: string) {
  const open: string[] = []
  for (const [, closing, tag, selfClosing] of markup.matchAll(/<(\/?)(\w+)[^>]*?(\/?)>/g)) {
    if (closing && open.pop() !== tag) return tag
    if (!closing && !selfClosing) open.push(tag!)
  }
  return open[0]
}

test.each(SPECIES)('%s is drawn in every mood, undressed and dressed', (species) => {
  const pictures = PET_MOODS.flatMap((mood) =>
    [{}, EVERYTHING].map((gear) => renderPetSvgString(species, 'p1', mood, gear)),
  )
  for (const picture of pictures) {
    expect(picture).not.toMatch(/NaN|undefined|null|"/)
    expect(unbalanced(picture)).toBeUndefined()
    const ids = [...picture.matchAll(/ id='([^']*)'/g)].map(([, id]) => id!)
    expect(new Set(ids).size).toBe(ids.length)
    expect(ids.filter((id) => !id.startsWith('p1_'))).toEqual([])
    const references = [...picture.matchAll(/url\(#([^)]*)\)/g)].map(([, id]) => id!)
    expect(references.filter((id) => !ids.includes(id))).toEqual([])
  }
})

test('a mood changes the face and nothing else', () => {
  const look = { K: 'k_', color: '#9B6BF2' }
  const calm = paintXiaoxiao(look).parts
  const happy = paintXiaoxiao({ ...look, mood: 'happy' }).parts
  const changed = Object.keys(calm).filter((name) => calm[name as 'eyes'] !== happy[name as 'eyes'])
  expect(changed).toEqual(['blush', 'eyes', 'mouth', 'fx'])
  expect([calm.outfit, calm.acc]).toEqual(['', ''])
  // The piglet smiles through everything.
  expect(paintDodo({ ...look, mood: 'sick' })).toEqual(paintDodo(look))
})

test.each(SPECIES)('only colours of a pet and its outfit reach the drawing of %s', (species) => {
  const attack = "red'/><script>alert(1)</script><g a='"
  const attacked = renderPetSvgString(species, 'p', 'calm', { color: attack, outfit: 'star', tone: attack })
  expect(attacked).toBe(renderPetSvgString(species, 'p', 'calm', { outfit: 'star' }))
  expect(renderPetSvgString(species, 'p', 'calm', { outfit: 'star', tone: 'url(#p_b)' })).toBe(attacked)
  expect(renderPetSvgString(species, 'p', 'calm', { outfit: 'star', tone: '#3fa88a' })).toContain("fill='#3fa88a'")
})

test('published gear takes the place of the built-in style, for every species', () => {
  const published = () => "<path d='M0 0'/>"
  for (const species of SPECIES) {
    const gear = { acc: [{ slot: 'hat', key: 'tophat', published }], outfit: 'cape', publishedOutfit: published }
    const dressed = renderPetSvgString(species, 'p', 'calm', gear)
    expect(dressed.replaceAll(published(), '').replace("<g data-slot='hat'></g>", '')).toBe(
      renderPetSvgString(species, 'p', 'calm'),
    )
  }
})

test('a key without a painter is refused', () => {
  expect(() => renderPetSvgString('unicorn', 'p', 'calm')).toThrow('unknown beast: unicorn')
  expect(() => renderPetSvgString('toString', 'p', 'calm')).toThrow('unknown beast: toString')
})

test.each([
  ['sp_tuantu', undefined, 'tuantu'],
  ['tuantu', 'horn', 'tuantu'],
  ['sp_yeti', 'long', 'tuantu'],
  ['sp_yeti', 'wings', 'xuezi'],
  [' tuantu', 'point', 'xingmi'],
  ['', 'horn', 'longlong'],
  ['sp_penguin', undefined, 'xuezi'],
])('species %j with ears %j is painted as %s', (id, ear, species) => {
  expect(resolvePetSpecies(id, ear)).toBe(species)
  expect(PAINTER_SPECIES).toContain(species)
})
