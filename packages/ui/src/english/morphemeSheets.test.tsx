// @vitest-environment jsdom
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react'
import { beforeEach, expect, test, vi } from 'vitest'
import { type MorphemeDef, type RootTree, vocabularyApi } from '#service/api/vocabularyApi.ts'
import { MorphemePool, WordMorphemeCards } from './MorphemeCard.tsx'
import type { MarkHit } from './MorphemeText.tsx'
import { useRootTreeSheet } from './RootTreeSheet.tsx'

vi.mock('#kit/sound/playSound.ts', () => ({ playSound: vi.fn() }))

const def = (key: string, more: Partial<MorphemeDef> = {}): MorphemeDef => ({
  key,
  morpheme: key,
  type: 'prefix',
  meanings: [`${key} 的意思`],
  ...more,
})
const rootTree = (rootKey: string, words: [word: string, depth: number, parts?: string][]): RootTree => ({
  rootKey,
  treeSize: words.length + 1,
  variants: [rootKey, 'x'],
  nodes: [
    { word: rootKey, depth: 1, isRoot: true, childCount: words.length },
    ...words.map(([word, depth]) => ({ word, depth, meaning: '意思' })),
  ],
  splits: Object.fromEntries(
    words.flatMap(([word, , parts]) =>
      parts ? [[word, { rootSeg: 1, segments: parts.split(' ').map((text) => ({ text, type: 'root' })) }]] : [],
    ),
  ),
})

const load = vi.spyOn(vocabularyApi, 'rootTreeOfRoot')
const loadDefs = vi.spyOn(vocabularyApi, 'morphemeDefs')
beforeEach(() => {
  vi.clearAllMocks()
  loadDefs.mockImplementation(async (_student, keys) => keys.map((key) => def(key)))
})

function Page({ hit }: { hit: MarkHit }) {
  const { onHit, sheet } = useRootTreeSheet('s1')
  return (
    <>
      <button type="button" onClick={() => onHit(hit)}>
        open
      </button>
      {sheet}
    </>
  )
}
const open = async (hit: MarkHit) => {
  const { unmount } = render(<Page hit={hit} />)
  await act(async () => fireEvent.click(screen.getByText('open')))
  const text = screen.getByRole('dialog').textContent ?? ''
  return { text, unmount }
}
const morpheme = (key: string, role: 'prefix' | 'suffix' = 'prefix'): MarkHit => ({
  kind: 'morpheme',
  key,
  role,
  word: 'w',
})

test('a root shows its family three steps deep, then all of it', async () => {
  load.mockResolvedValue(
    rootTree('port', [
      ['import', 2, 'im port'],
      ['airport', 2],
      ['unsupportive', 4, 'un sup port ive'],
    ]),
  )
  const { text } = await open({ kind: 'root', rootKey: 'port', word: 'Import' })
  expect(text).toContain('词根 port')
  expect(text).toContain('同族 4 词 · 变体 x · 从 Import 点入')
  expect(text).toContain('3 词 · 1 有拆法')
  expect(text).not.toContain('unsupportive')
  fireEvent.click(screen.getByText('再看 1 个更深的同族词'))
  expect(screen.getByRole('dialog').textContent).toContain('unsupportive')
})

test('a tree that could not be loaded is asked for again; one that doesn’t exist is not', async () => {
  const hit: MarkHit = { kind: 'root', rootKey: 'lost', word: 'lost' }
  const empty = '这棵树没有数据(词根可能已下线或数据未导入)'
  load.mockRejectedValueOnce(new Error('offline')).mockResolvedValue(null)
  for (const requests of [1, 2, 2]) {
    const { text, unmount } = await open(hit)
    expect(text).toContain(empty)
    expect(load).toHaveBeenCalledTimes(requests)
    unmount()
  }
})

test('a morpheme opens as a root when words grew from it, else as its card', async () => {
  load.mockImplementation(async (_student, key) => rootTree(key, key === 'form' ? [['inform', 2, 'in form']] : []))
  const root = await open(morpheme('form'))
  expect(root.text).toContain('词根 form')
  root.unmount()
  const card = await open(morpheme('un'))
  expect(card.text).toContain('un 的意思')
  card.unmount()

  load.mockClear()
  loadDefs.mockResolvedValue([])
  expect((await open(morpheme('-zzz', 'suffix'))).text).toContain('词素库里没有「-zzz」的解释')
  expect(load).not.toHaveBeenCalled()
})

test('the cards of a word and the pool', async () => {
  const segment = (text: string, start: number) => ({ text, start, end: start + text.length, role: 'root' as const })
  vi.spyOn(vocabularyApi, 'morphemeCards').mockResolvedValue({ segments: [segment('bon', 0), segment('bon', 3)] })
  const cards = render(<WordMorphemeCards word="bonbon" studentId="s1" />)
  await screen.findByText('共 2 个词素')
  cards.unmount()

  const examples = Array.from({ length: 12 }, (_, index) => ({ word: `word${index}` }))
  const bare = { ...def('dis'), meanings: null, examples: null } as unknown as MorphemeDef
  const core = [def('ex', { meanings: [...'一二三四五六七八九'], examples }), bare]
  vi.spyOn(vocabularyApi, 'morphemeDefsCore').mockResolvedValue(core)
  vi.spyOn(vocabularyApi, 'morphemeFamily').mockResolvedValue({ members: [{ word: 'exit' }], memberTotal: 40 })
  render(<MorphemePool studentId="s1" />)
  expect(document.body.textContent).toBe('')
  await waitFor(() => screen.getByText('一 / 二 / 三 / 四 / 五 / 六'))
  expect(document.body.textContent).toMatch(/word7等 12 个/)
  fireEvent.click(screen.getByText('查看同族词'))
  await screen.findByText('（词库 40 个，显示前 1）')
  fireEvent.click(screen.getByRole('button', { name: 'dis' }))
  expect(screen.getByText('查看同族词')).toBeTruthy()
})
