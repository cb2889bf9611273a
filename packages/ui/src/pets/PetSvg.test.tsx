// @vitest-environment jsdom
import { act, render, screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { afterEach, expect, test, vi } from 'vitest'
import { PetSvg, type PetSvgProps } from './PetSvg.tsx'
import { setGearCatalog, setSpeciesCatalog } from './petCatalog.ts'

afterEach(() => {
  setGearCatalog(null)
  setSpeciesCatalog(null)
})

/** The drawing without the prefix of its ids. */
const picture = (props: PetSvgProps) => {
  const { container } = render(<PetSvg {...props} />)
  return container.innerHTML.replace(/(id="|#)p[a-z0-9]+_/gi, '$1')
}

test('pictures of a page share no id', () => {
  const { container } = render(
    <>
      <PetSvg speciesId="sp_longlong" />
      <PetSvg speciesId="longlong" />
    </>,
  )
  const ids = [...container.querySelectorAll('[id]')].map(({ id }) => id)
  expect(ids.length).toBeGreaterThan(20)
  expect(new Set(ids).size).toBe(ids.length)
})

test('what is no mood counts as calm, what is no gear is left out', () => {
  const plain = picture({ speciesId: 'xingmi' })
  const odd = picture({
    speciesId: 'xingmi',
    mood: 'angry',
    accessories: [{ slot: 'hat' }, { slot: 'wings', key: 'big' }],
  })
  expect(odd).toBe(plain)
})

test('a picture has a name and can be tapped', async () => {
  const onTap = vi.fn()
  render(<PetSvg speciesId="juzi" size={64} onTap={onTap} />)
  const pet = screen.getByRole('img', { name: '宠物形象' })
  expect(pet.getAttribute('width')).toBe('64')
  await userEvent.click(pet)
  expect(onTap).toHaveBeenCalledOnce()
})

const CLOUD = `<svg viewBox="0 0 240 240" width="512" height="512"><linearGradient id="g"/><path fill="url(#g)" class="cloud"/></svg>`
const ANCHOR = '<ellipse id="q-anchor-body" cx="60" cy="72" rx="34" ry="28"/>'
const TOP_HAT = { slot: 'hat', key: 'tophat', svgSource: '<svg viewBox="0 0 9 9"><text class="tophat">帽</text></svg>' }
const wearsTopHat = { accessories: [{ slot: 'hat', key: 'tophat' }] }

test('a published drawing goes before the painting, as soon as it is published', () => {
  const { container } = render(<PetSvg speciesId="tuantu" />)
  const [drawing, own] = [() => container.querySelector('.cloud'), container.innerHTML]
  expect(drawing()).toBeNull()
  act(() => setSpeciesCatalog({ version: '2', species: [{ speciesId: 'sp_tuantu', svgSource: CLOUD }] }))
  expect(drawing()?.getAttribute('fill')).toBe(`url(#${container.querySelector('linearGradient')?.id})`)
  // it fills the picture and no more, whatever size is written on it
  const frame = drawing()?.closest('svg')
  expect(['width', 'height'].map((side) => frame?.getAttribute(side))).toEqual(['120', '120'])
  act(() => setSpeciesCatalog({ version: '3', species: [{ speciesId: 'sp_tuantu', svgSource: `${CLOUD}<script>` }] }))
  expect(container.innerHTML).toBe(own)
})

test('published gear is worn by every pet whose body is known', () => {
  setGearCatalog({ version: '2', styles: [TOP_HAT] })
  const hats = (props: PetSvgProps) => {
    const { container } = render(<PetSvg {...props} />)
    return [...container.querySelectorAll('.tophat')].map((hat) => hat.textContent)
  }
  for (const speciesId of ['tuantu', 'juzi', 'maimai']) expect(hats({ speciesId, ...wearsTopHat })).toEqual(['帽'])
  expect(hats({ svgSource: CLOUD.replace('<path', `${ANCHOR}<path`), ...wearsTopHat })).toEqual(['帽'])
  expect(hats({ svgSource: CLOUD, ...wearsTopHat })).toEqual([])
  expect(hats({ speciesId: 'tuantu', accessories: [{ slot: 'hat', key: 'crown' }] })).toEqual([])
})
