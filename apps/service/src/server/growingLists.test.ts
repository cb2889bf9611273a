import { expect, test } from 'vitest'
import { entriesBy, placesIn } from './growingLists.ts'
import { Store } from './store.ts'

test('entries are found by their name, whatever has become of the list since', () => {
  let list = ['1 red', '2 blue', '3 red'].map((text) => ({ text }))
  const read = () => list
  const idOf = ({ text }: { text: string }) => text.slice(0, 1)
  const nameOf = ({ text }: { text: string }) => text.slice(2)
  const [ofName, placeOf] = [entriesBy(read, idOf, nameOf), placesIn(read, nameOf)]
  const found = () => [ofName('red').map(idOf).join(''), placeOf('red'), ofName('green').length]

  new Store().run(() => {
    expect(found()).toEqual(['13', 2, 0])
    list.push({ text: '4 red' })
    expect(found()).toEqual(['134', 3, 0])
    list.splice(1, 0, { text: '5 red' })
    expect(found()).toEqual(['1534', 4, 0])
    const copy = { ...list[0] }
    list[0] = copy
    expect(ofName('red')[0]).toBe(copy)
    list = list.slice(2)
    expect(found()).toEqual(['34', 2, 0])
  })
})
