// @vitest-environment jsdom
import { fireEvent, screen } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import { answer, button, flush, renderPage } from '#kit/testing/renderPage.fixture.tsx'
import { type GrammarCatalog, type GrammarPointDetail, specialTrainingApi } from '#service/api/specialTrainingApi.ts'
import { GrammarTrainingPage } from './GrammarTrainingPage.tsx'

// Any list with 'en|lost' in it is never ready, which plays the missing shard. Were several points
// asked about in one call, that one would hold back the modes of all of them.
vi.mock('#capability/examModes.loader.ts', () => ({
  ensureExamModes: async () => {},
  useExamModesReady: (reqIds: string[]) => !reqIds.includes('en|lost'),
}))
// Every direction and element gets the same two modes, of difficulty 1 and 6, so that the band
// alone decides which of them show.
vi.mock('#capability/examModeIndex.ts', () => ({
  examModeGroupLookup: () => ({ rows: [1, 6].map((难度) => ({ 难度, 题型: '填空', modeId: `m${难度}` })) }),
}))

const point = (name: string, id: string, more = {}) => ({ name, reqId: `en|${id}`, stage: '初中', ...more })
/**
 * Five points in all. Two categories share the name 名词 and have to become one, and 所有格 can be
 * found by "it" through its direction alone.
 */
const branches: GrammarCatalog['branches'] = [
  {
    name: '词法',
    categories: [
      { name: '冠词', points: [point('定冠词', 'the')] },
      { name: '名词', points: [point('复数', 'plural')] },
      { name: '名词', points: [point('所有格', 'lost', { directions: [{ name: 'Its 与所属', text: '' }] })] },
    ],
  },
  { name: '句法', categories: [{ name: 'It 句型', points: [point('形式主语', 'it')] }] },
  { name: '时态', categories: [{ name: '现在', points: [point('一般现在时', 'now')] }] },
]
/**
 * The index and the text of the direction are the same in canDo and in masteryDetail; the score of
 * a direction is shown only when both agree.
 */
const DETAIL: GrammarPointDetail = {
  canDo: ['能写出复数'],
  elements: { directions: [{ i: 0, canDoText: '能写出复数', elements: ['加 -es'] }] },
  mastery: {
    score: 72,
    gate: { n: 1, N: 3 },
    masteryDetail: {
      source: 'band',
      directions: [{ i: 0, canDoText: '能写出复数', score: 50, numerator: 1, denominator: 2 }],
    },
  },
}

function open(band?: GrammarCatalog['band']) {
  answer(specialTrainingApi, 'englishGrammar', { branches, band })
  return renderPage(<GrammarTrainingPage />)
}
/**
 * Matches the start of the name, because a point with directions has their count after its own
 * name in the button.
 */
const toggle = (name: string) => fireEvent.click(screen.getByRole('button', { name: new RegExp(`^${name}`) }))
const textsOf = (elements: Iterable<Element>) => Array.from(elements, ({ textContent }) => textContent)

test('categories are merged and sorted, and searched by name, point and direction', async () => {
  // A stored choice that is no branch of this catalogue: it is reset to '', and the first branch
  // is shown.
  localStorage.setItem('vellora:sel:grammarTraining.sel', '"没有了"')
  const { user } = await open()
  expect(localStorage.getItem('vellora:sel:grammarTraining.sel')).toBe('""')
  expect(textsOf(screen.getAllByRole('heading', { level: 3 }))).toEqual(['名词 2', '冠词 1'])
  await user.type(screen.getByRole('searchbox'), ' IT')
  // ' IT' is trimmed and lowercased to "it". 词法 keeps 所有格 for its direction 'Its 与所属', 句法 keeps
  // its point for the category 'It 句型', and 时态 keeps nothing.
  expect(textsOf(screen.getByRole('navigation').children)).toEqual(['词法 1', '句法 1', '时态 0'])
  screen.getByText('1 类 · 1 项（命中 1 / 全量 5）')
  await user.type(screen.getByRole('searchbox'), 'x')
  expect(document.body.textContent).toContain('没有匹配「ITx」的语法点。')
})

// The columns are the band, the modes shown, the tone of the row and the end of the summary. With
// bands on but no level for the point, level 1 picks the modes while the row has no tone.
test.each([
  [{ enabled: true, levels: { 'en|plural': 6 } }, ['难度 6'], 'k-2', ' · 当前档 6'],
  [{ enabled: true, levels: {} }, ['难度 1'], undefined, ' · 当前档 1'],
  [{ enabled: false, levels: { 'en|plural': 6 } }, ['难度 1', '难度 6'], undefined, ''],
  [null, ['难度 1', '难度 6'], undefined, ''],
])('the modes under the band %j, beside a point whose shard is missing', async (band, modes, tone, level) => {
  answer(specialTrainingApi, 'englishGrammarPoint', DETAIL)
  await open(band)
  toggle('所有格')
  toggle('复数')
  await flush()
  // These all come from 复数. The point whose shard is missing shows no modes, yet its element is
  // still there, which is why '加 -es' is found twice below.
  expect(textsOf(screen.getAllByText(/^难度 \d+$/))).toEqual(modes)
  expect(screen.getAllByText('加 -es')).toHaveLength(2)
  expect(button('复数').parentElement?.dataset.tone).toBe(tone)
  screen.getAllByText(`掌握度 72% · 档内已完美 1/3${level}`)
  screen.getAllByTitle('该方向掌握度 50/100（档内 1/2 条方式完美）')
  expect(screen.queryByText('base_level_enabled') !== null).toBe(band?.enabled === false)
})

test('a failed detail is tried again; a loaded one stays while a fresh one comes', async () => {
  const ask = vi.spyOn(specialTrainingApi, 'englishGrammarPoint')
  // The answers are used up in order: the first opening fails, the retry loads, and the reopening
  // gets a detail without a score.
  ask.mockRejectedValueOnce(new Error('')).mockResolvedValueOnce(DETAIL)
  ask.mockResolvedValueOnce({ ...DETAIL, mastery: { score: null } })
  await open()
  toggle('复数')
  await screen.findByText('判定层没取到（网络错误）。')
  toggle('重试')
  screen.getByText('正在读取这个语法点的考查方向与要素…')
  await flush()
  // Closing and opening again asks a third time. The 72% is looked for before that answer can
  // arrive, so it has to be the detail loaded earlier.
  toggle('复数')
  toggle('复数')
  screen.getByText(/掌握度 72%/)
  await screen.findByText('已练过 · 未评估（本档没有可计分的考查方式）')
})
