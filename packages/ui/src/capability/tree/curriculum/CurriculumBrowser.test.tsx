// @vitest-environment jsdom
import { act, fireEvent, screen } from '@testing-library/react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { button, flush, renderPage } from '#kit/testing/renderPage.fixture.tsx'
import { CURRICULUM_SOURCES } from '../../curriculumSources.ts'
import type { CurriculumStandard } from '../../curriculumStandard.ts'
import { CurriculumBrowser, type SearchSeed } from './CurriculumBrowser.tsx'

const item = (code: string, name: string) => ({ code, name, verbs: ['了解'], text: `认识${name}和函数。` })
const standardOf = (...items: ReturnType<typeof item>[]): CurriculumStandard => ({
  themes: [{ title: '主题', pre: '主题的引言', groups: [{ name: '小组', items }] }],
  lecture: { '1.1': { points: ['= a**2**', '! 单位**必须**统一'], fig: 'gone' } },
  figs: {},
})
const [MATH, PHYSICS, THIRD, FOURTH] = CURRICULUM_SOURCES

let loads: string[]
let modules: Record<string, () => CurriculumStandard | Promise<CurriculumStandard>>

beforeEach(() => {
  vi.useFakeTimers()
  loads = []
  modules = {
    [MATH.id]: () => standardOf(item('1.1', '方程'), item('G1', '导数')),
    [PHYSICS.id]: () => standardOf(item('G1.2', '动量')),
  }
  for (const source of CURRICULUM_SOURCES) {
    vi.spyOn(source, 'load').mockImplementation(async () => {
      loads.push(source.id)
      return modules[source.id]?.() ?? standardOf()
    })
  }
})
afterEach(() => {
  vi.useRealTimers()
  vi.restoreAllMocks()
})

const open = (seed?: SearchSeed) => renderPage(<CurriculumBrowser stage="junior" seed={seed} />)
const type = (value: string) => fireEvent.change(screen.getByRole('textbox'), { target: { value } })
const click = (name: RegExp) => act(async () => fireEvent.click(button(name)))
const wait = (ms: number) => act(() => vi.advanceTimersByTimeAsync(ms))
const stage = () => screen.getByRole('button', { pressed: true }).textContent

test('a theme has its preamble, which stays over a group without one; a card opens with its lecture', async () => {
  const { container } = await open()
  await click(/^主题/)
  screen.getByText('主题的引言')
  await click(/^小组/)
  screen.getByText('主题的引言')
  await click(/方程/)
  expect(container.textContent).toContain('知识讲解a**2**易错 · 单位必须统一')
  expect([...container.querySelectorAll('article b')].map((bold) => bold.textContent)).toEqual([
    '方程',
    '函数',
    '易错',
    '必须',
  ])
  expect(loads).toEqual([MATH.id])
})

test('a search handed over loads only its subject, whose lack of junior items widens the filter', async () => {
  await open({ n: 1, q: '动量', subject: PHYSICS.subject })
  await wait(1000)
  button(/G1\.2/)
  expect(stage()).toBe('全部 1')
  expect(loads).toEqual([PHYSICS.id])
})

test('what only the other stage has is not said to be missing', async () => {
  const [algebra, calculus] = [item('1.1', '方程'), item('G1', '导数')].flatMap((one) => standardOf(one).themes)
  modules[MATH.id] = () => ({ ...standardOf(), themes: [algebra!, { ...calculus!, title: '选修' }] })
  await open()
  await click(/^主题/)
  type('导数')
  await wait(1000)
  screen.getByText(/部分有 1 条含「导数」/)
  screen.getByText(/^其余 \d 个学科都没有含「导数」的条目。$/)
  await click(/^看高中/)
  button(/G1/)
  type('')
  button(/G1/)
})

test('without a hit the other subjects are searched after a pause, and a hit opens there', async () => {
  modules[THIRD.id] = () => Promise.reject(new Error('gone'))
  await open()
  type('动')
  await wait(200)
  type('动量')
  await wait(200)
  expect(loads).toEqual([MATH.id])
  await wait(50)
  expect(loads).toEqual(CURRICULUM_SOURCES.map(({ id }) => id))
  screen.getByText(/^其他学科命中 1 条/)
  await click(/G1\.2/)
  screen.getByRole('button', { name: /G1\.2/, expanded: true })
  screen.getByDisplayValue('动量')
  expect(stage()).toBe('高中 1')
})

test('with hits of its own it waits to be asked, and stops at forty', async () => {
  modules[THIRD.id] = () => standardOf(...Array.from({ length: 50 }, (_, at) => item(`2.${at}`, '细胞')))
  await open()
  type('函数')
  await wait(1000)
  await click(/^只搜了/)
  await wait(250)
  screen.getByText(`其他学科命中 40+ 条：${THIRD.subject} 39 · ${PHYSICS.subject} 1`)
  expect(loads).not.toContain(FOURTH.id)
  await click(/展开看看/)
  expect(screen.getAllByRole('button', { name: /细胞|动量/ })).toHaveLength(8)
})

test('a search that is overtaken falls silent, and starts anew when its words come back', async () => {
  const arrivals: (() => void)[] = []
  const physics = modules[PHYSICS.id]
  modules[PHYSICS.id] = () => new Promise<void>((arrive) => arrivals.push(arrive)).then(physics)
  await open()
  type('动量')
  await wait(250)
  type('动量守')
  type('动量')
  await act(async () => arrivals[0]())
  expect(loads).toEqual([MATH.id, PHYSICS.id])
  await wait(250)
  await act(async () => arrivals[1]())
  screen.getByText(/^其他学科命中 1 条/)
})

test('a module that fails says so, and is tried again when its subject is chosen again', async () => {
  const math = modules[MATH.id]
  modules[MATH.id] = () => Promise.reject(new Error('文件损坏'))
  await open()
  screen.getByText('讲解数据加载失败:文件损坏')
  modules[MATH.id] = math
  for (const { id } of [PHYSICS, MATH]) {
    fireEvent.change(screen.getByRole('combobox'), { target: { value: id } })
    await flush()
  }
  button(/方程/)
})
