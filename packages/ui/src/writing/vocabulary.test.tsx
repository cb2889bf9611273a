// @vitest-environment jsdom
import { render } from '@testing-library/react'
import { expect, test } from 'vitest'
import { stepStateBadge } from './badges.ts'
import { workspaceDisplayTitle, writingWorkshopPath } from './cards.ts'
import { nextNodeId } from './chain.ts'
import { findGenre, findLiveGenre, genreStages } from './genres.ts'
import { shownBand } from './grades.ts'
import { countHanzi, hasConcreteThing, isCliche, visibleLength } from './measures.ts'
import { CharCountBadge, GuideLines } from './pieces.tsx'

test('the two measures count different things, and nothing of what is no text', () => {
  expect(['我们。ab 12', '', 42, null].map(countHanzi)).toEqual([2, 0, 0, 0])
  expect(['a b\u3000c\n', null].map(visibleLength)).toEqual([3, 0])
})

test('clichés and concrete things', () => {
  expect(['我要好好学习', '啊啊啊啊啊啊', '啊啊啊啊啊', '啊啊啊啊啊啊呀'].map(isCliche)).toEqual([
    true,
    true,
    false,
    false,
  ])
  expect(['我', '非常感动'].map(hasConcreteThing)).toEqual([true, false])
})

test('lookups take loose input', () => {
  expect([' narrative ', 42, ''].map((id) => findGenre(id)?.id)).toEqual(['narrative', undefined, undefined])
  expect(findLiveGenre('expository')).toBeNull()
  expect(genreStages({ ...findGenre('expository')!, stages: ['senior', 'junior'] })).toEqual(['junior', 'senior'])
  expect(stepStateBadge('constructor').label).toBe('没开始')
  expect([' second ', 'sixth'].map((band) => shownBand({ band, bandLabel: '别的' }))).toEqual(['二类文', '别的'])
  expect([[], ['n2', 'n10', 'x77']].map((ids) => nextNodeId(ids.map((id) => ({ id }))))).toEqual(['n1', 'n11'])
})

test("a card's title and address", () => {
  const prompts = [' 《雨》 ', '《 题 》', '《雪', '《背影》读后感', '我读《背影》', '《》', undefined]
  const titles = prompts.map((prompt) => workspaceDisplayTitle({ prompt }).text)
  const shown = ['《雨》', '《 题 》', '《雪》', '《背影》读后感', '我读《背影》', '还没写题目', '还没写题目']
  expect(titles).toEqual(shown)
  const card = { workspaceId: 'a/b', genreId: 'narrative' }
  expect(writingWorkshopPath({ ...card, lastStepKey: 'theme' })).toBe('/training/writing/a%2Fb?step=theme')
  expect(writingWorkshopPath({ ...card, lastStepKey: 'gone' })).toBe('/training/writing/a%2Fb')
})

test.each([
  [5, 60, '5 字 · 还差 3'],
  [60, 60, '60 字（8–60）'],
  [61, 60, '61 字 · 超 1'],
  [8, undefined, '8 字'],
])('%i Hanzi against 8 and %s read %s', (count, max, text) => {
  expect(render(<CharCountBadge text={'字'.repeat(count)} min={8} max={max} />).container.textContent).toBe(text)
})

test('guide lines: a lead, examples in two parts, the rest folded', () => {
  const { container } = render(<GuideLines lines={['**先**<i>', '反例：甲 正例：乙', '三', '四', '五', '六']} />)
  expect(container.querySelector('.is-lead span')?.innerHTML).toBe('<b>先</b>&lt;i&gt;')
  expect([...container.querySelectorAll('.is-example')].map((line) => line.textContent)).toEqual([
    '反例：甲',
    '正例：乙',
  ])
  expect(container.querySelector('details')?.textContent).toBe('还有 2 条提示五六')
})
