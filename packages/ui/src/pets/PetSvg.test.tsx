// @vitest-environment jsdom
import { render, screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { expect, test, vi } from 'vitest'
import { PetSvg, type PetSvgProps } from './PetSvg.tsx'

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
