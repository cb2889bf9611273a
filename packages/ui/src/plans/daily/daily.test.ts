import { expect, test } from 'vitest'
import type { CapabilityNode, SubjectTree } from '#service/api/capabilityApi.ts'
import type { PlanPick, PlanTask } from '#service/api/plansApi.ts'
import { dayRows, minutesText, startTarget, topicParts } from './dayRows.ts'
import { planTaskNodeFacts } from './nodeFacts.ts'
import { explainPick, factStrip, relativeDay } from './whyToday.ts'

const task = (fields: Partial<PlanTask> = {}): PlanTask => ({
  kind: 'knowledge',
  subject: '数学',
  content: '练习「因式分解」',
  durationMinutes: 30,
  knowledgeNodeId: 'p2',
  ...fields,
})

test.each([
  ['the first that is not over', '20:00', true, ['overdue', 'next']],
  ['the last that has begun', '23:00', true, ['overdue', 'next']],
  ['nothing is overdue on another day', '20:00', false, ['todo', 'next']],
  ['the first in the morning', '06:00', true, ['next', 'todo']],
])('next is %s', (_rule, time, isToday, states) => {
  const clocks = [
    { start: '', end: '', startMin: 19 * 60, endMin: 19 * 60 + 30 },
    { start: '', end: '', startMin: 20 * 60, endMin: 21 * 60 },
  ]
  const [hours, minutes] = time.split(':').map(Number)
  const rows = dayRows([task(), task({ subject: '语文' })], clocks, [], { now: hours * 60 + minutes, isToday })
  expect(rows.map(({ state }) => state)).toEqual(states)
})

test.each([
  [{ kind: 'reading' }, '/reading'],
  [{ kind: 'training', trainingKey: 'unknown' }, '/training'],
  [{}, '/session?node=p2&name=%E6%95%B0%E5%AD%A6'],
  [{ knowledgeNodeId: undefined }, '/session'],
])('a task %j starts at %s', (fields, target) => expect(startTarget(task(fields))).toBe(target))

test('a requirement is practised in its scope', () => {
  const target = startTarget(task({ kind: 'requirement', reqId: '数学|a&b', content: '练习课标要求「a&b」' }))
  const query = new URLSearchParams(target.split('?')[1])
  expect(JSON.parse(query.get('rscope')!)).toEqual({ scopeType: 'req', reqId: '数学|a&b', subject: '数学' })
  expect(query.get('name')).toBe('练习课标要求「a&b」')
})

test('texts of a row', () => {
  expect([45, 95, 120].map(minutesText)).toEqual(['45min', '1h35min', '2h'])
  expect(topicParts('练习课标要求「压强」')).toEqual(['练习课标要求', '「压强」'])
  expect(topicParts('练习课标要求')).toEqual(['', '练习课标要求'])
})

const point = (
  id: string,
  order: number | null,
  score?: number,
  more: Partial<CapabilityNode> = {},
): CapabilityNode => ({
  id,
  name: `考点${id}`,
  nodeType: 'knowledge_point',
  parentId: 'm',
  subject: '数学',
  order,
  gradeRange: [7, 9],
  ...(score !== undefined && { mastery: { score, assessed: true, confidence: 0.4, evidenceCount: 3 } }),
  ...more,
})

const treeOf = (points: CapabilityNode[], grade = 8): SubjectTree => ({
  grade,
  nodes: [
    { id: 's', name: '数学', nodeType: 'subject' },
    { id: 'g', name: '初中段', nodeType: 'stage', stage: 'junior', parentId: 's' },
    { id: 'm', name: '数与式', nodeType: 'module', parentId: 'g' },
    ...points,
  ],
})

const explained = (fields: Partial<PlanTask>, tree: SubjectTree | null = null): string => {
  const picked = task(fields)
  const pieces = explainPick(picked, planTaskNodeFacts(tree, picked.knowledgeNodeId))
  return pieces.map((piece) => (typeof piece === 'string' ? piece : piece.text)).join('')
}

test('a weak point is placed among its siblings', () => {
  const tree = treeOf([point('p1', 1, 40), point('p2', 2, 55), point('p3', 3, 70), point('p4', null, 90)])
  const pick: PlanPick = { reason: 'weak' }
  expect(explained({ pick }, tree)).toBe(
    '今日「数学」计划选中「因式分解」(位于 数学 · 初中 · 数与式,匹配你当前 8 年级)是因为:\n当前 掌握度 55 分(待提升),在「数与式」已测的 4 个考点中排倒数第 2,属于「数学」需要优先巩固的薄弱考点,因此排进今天的计划。',
  )
  expect(explained({ pick, knowledgeNodeId: 'p1' }, tree)).toContain('在「数与式」已测考点中它目前是最低分')
  expect(explained({ pick: { ...pick, masteryScore: 41.25 }, knowledgeNodeId: 'gone' }, tree)).toContain(
    '(位于 数学)是因为:\n当前 掌握度 41.3 分 (待提升),',
  )
})

test('an unassessed point is explained by what follows it in the textbook', () => {
  const tree = treeOf(
    [point('p4', null), point('p3', 3), point('p2', 2), point('p1', 1, 80), point('p5', 5), point('p6', 6)],
    5,
  )
  const text = explained({ pick: { reason: 'unassessed' } }, tree)
  expect(text).toContain('7-9 年级内容(超出当前 5 年级)')
  expect(text).toContain('的 6 个考点按由浅入深编排, 它排第 2;在它之后紧跟着「考点p3」「考点p5」 等 3 个考点——')
  expect(text).toContain(
    '该学科目前共 5 个考点未评估;按「教材靠前的先学」顺序,它是其中第 1 个(是所有未评估里教材序最靠前的一个)。',
  )
  expect(text).toContain('\n⚠ 「数学」在你当前 5 年级尚未配置本学年考点')
  // Practised since it was picked.
  expect(explained({ pick: { reason: 'unassessed' }, knowledgeNodeId: 'p1' }, tree)).not.toContain('考点未评估')
})

test.each<[string, Partial<PlanTask>, string]>([
  ['the builder has a note', { aiNote: ' 明天要考。 ', reqId: 'r' }, '」是因为:\n明天要考。'],
  ['a requirement', { reqId: 'r' }, '它是你**教材进度**里'],
  ['a plan without reasons', {}, '(薄弱优先、先修铺垫)旧计划\n提示:'],
  ["the parent's order", { pick: { kind: 'parent_order' } }, '该考点排到今天,且尚未掌握(已掌握的会自动跳过),'],
  ['preparing another point', { pick: { kind: 'prereq', prereqFor: '分式' } }, '薄弱考点「分式」的先修/关联知识。先把'],
  ['nothing better was left', { pick: { kind: 'fallback' } }, ', 从知识树中选了它先练。'],
  ['an unsure result', { pick: { reason: 'low_confidence', confidence: 0.25 } }, '置信度偏低(0.25)'],
  ['too few answers', { pick: { reason: 'low_confidence', confidence: 0.3 } }, '置信度偏低(证据不足)'],
  ['its turn', { pick: {} }, '按掌握度排序轮到了它,保持练习节奏。'],
])('without a tree: %s', (_reason, fields, part) => expect(explained(fields)).toContain(part))

test('figures are those of now, or else those of the pick', () => {
  const pick = { reason: 'weak', masteryScore: 41, confidence: 0.2 }
  expect(factStrip(task({ pick }), planTaskNodeFacts(treeOf([point('p2', 2, 55)]), 'p2'))).toEqual([
    '掌握度 55 分(实时)',
    '置信度 0.40',
    '作答证据 3 条',
    '在「数与式」1 个考点中按教材编排排第 1',
  ])
  expect(factStrip(task({ pick }), null)).toEqual(['掌握度 41 分', '置信度 0.20'])
  expect(factStrip(task({ pick: { ...pick, kind: 'parent_order' } }), null)).toEqual([])
})

test('how long ago', () => {
  const now = Date.parse('2026-03-10T12:00:00Z')
  const ago = (days: number) => relativeDay(new Date(now - days * 86_400_000).toISOString(), now)
  expect([-1, 0.9, 1.5, 29, 40].map(ago)).toEqual(['今天', '今天', '昨天', '29 天前', '2026/1/29'])
  expect([relativeDay('x', now), relativeDay(null, now)]).toEqual(['', ''])
})
