// @vitest-environment jsdom
import { act, fireEvent, render, renderHook, screen, waitFor } from '@testing-library/react'
import { beforeEach, expect, test, vi } from 'vitest'
import { type CollocationHit, collocationsApi } from '#service/api/collocationsApi.ts'
import { useCollocationSheet } from './CollocationSheet.tsx'
import { clipMarksToRange, resolveCollocationMarks, useCollocationScanner } from './collocationScanner.ts'

vi.mock('#kit/sound/playSound.ts', () => ({ playSound: vi.fn() }))

const hit = (phrase: string, start?: number): CollocationHit => ({
  phrase,
  start,
  end: start === undefined ? undefined : start + phrase.length,
  examLevels: [],
  senses: [],
  collected: false,
})
const scan = vi.spyOn(collocationsApi, 'scan')
const save = vi.spyOn(collocationsApi, 'collect')
const scanned = (text: string, student = 's1') => renderHook(() => useCollocationScanner(text, student)).result

beforeEach(() => {
  vi.clearAllMocks()
  scan.mockImplementation(async (_student, text) => [hit('give up', text.indexOf('give up'))])
  save.mockResolvedValue({ phrase: '', duplicate: false })
})

test('where the hits of a text show', () => {
  const text = 'They take care of it, give up, retake care'
  const places = (...hits: CollocationHit[]) =>
    resolveCollocationMarks(text, hits).map(({ id, start, end }) => `${id} ${text.slice(start, end)}`)
  expect(places(hit('give up', 22), hit('take care of', 5))).toEqual(['cz-1 take care of', 'cz-0 give up'])
  expect(places(hit('GIVE UP', 3), hit('give sth', 3), hit('etake'))).toEqual(['cz-0 give up'])
  expect(places(hit('care of it'), hit('take care of'))).toEqual(['cz-1 take care of'])

  const [mark] = resolveCollocationMarks(text, [hit('take care of')])
  expect(clipMarksToRange([mark!], 10, 30)).toEqual([{ ...mark, start: 0, end: 7 }])
})

test('a text is scanned once; the same words with other blanks take no places from it', async () => {
  const first = scanned('Never give up now')
  await waitFor(() => expect(first.current.hits).toHaveLength(1))
  expect(scanned('Never give up now').current.hits[0]?.start).toBe(6)

  const spaced = 'Never   give up now'
  expect(resolveCollocationMarks(spaced, scanned(spaced).current.hits)).toMatchObject([{ start: 8, end: 15 }])
  scanned('Hello')
  expect(scan).toHaveBeenCalledTimes(1)
})

test('a phrase is collected for this pupil alone, at once, and taken back when it could not be saved', async () => {
  const texts = ['We give up today', 'They give up again']
  const [here, elsewhere] = texts.map((text) => scanned(text))
  const sibling = scanned(texts[0], 's2')
  const collected = () => [here!, elsewhere!, sibling].map(({ current }) => current.hits[0]?.collected)
  await waitFor(() => expect(collected()).toEqual([false, false, false]))

  let refuse = (_error: Error) => {}
  save.mockReturnValueOnce(
    new Promise((_resolve, reject) => {
      refuse = reject
    }),
  )
  let saved: Promise<boolean> | undefined
  act(() => {
    saved = here!.current.collect('give up', { viewed: true })
  })
  expect(collected()).toEqual([true, true, false])
  expect(here!.current.collecting).toBe('give up')
  await act(async () => refuse(new Error('offline')))
  expect(await saved).toBe(false)
  expect(collected()).toEqual([false, false, false])

  await act(async () => expect(await here!.current.collect('give up')).toBe(true))
  expect(collected()).toEqual([true, true, false])
  expect(await here!.current.collect('give up')).toBe(true)
  expect(save).toHaveBeenCalledTimes(2)
})

const onCollect = vi.fn()

function Page({ confirm, collected }: { confirm: boolean; collected: boolean }) {
  const hits = [{ ...hit('look after sb'), tokens: ['look', 'after', 'sb'], n: 3, collected }]
  const { open, sheet } = useCollocationSheet(hits, { onCollect, confirmBeforeView: confirm, msg: '没收进去' })
  return (
    <>
      <button type="button" onClick={() => open('look after sb')}>
        open
      </button>
      {sheet}
    </>
  )
}

test.each([
  { confirm: true, collected: false },
  { confirm: true, collected: true },
  { confirm: false, collected: false },
])('looking at an explanation collects the phrase: %j', ({ confirm, collected }) => {
  render(<Page confirm={confirm} collected={collected} />)
  fireEvent.click(screen.getByText('open'))
  if (confirm && !collected) {
    expect(screen.queryByText('意思')).toBeNull()
    expect(onCollect).not.toHaveBeenCalled()
    fireEvent.click(screen.getByText('查看解释'))
  }
  expect(screen.getByRole('dialog', { name: 'look after sb' })).toBeTruthy()
  expect(onCollect.mock.calls).toEqual(collected ? [] : [['look after sb', { viewed: true }]])
  expect(screen.queryByText('没收进去') === null).toBe(collected)
})
