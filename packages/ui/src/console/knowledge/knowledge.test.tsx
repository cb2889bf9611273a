// @vitest-environment jsdom
import { screen, within } from '@testing-library/react'
import { expect, test } from 'vitest'
import { answer, button, loseReply, refuse, renderPage } from '#kit/testing/renderPage.fixture.tsx'
import { type ContentNode, contentNodesApi } from '#service/api/contentNodesApi.ts'
import { copyrightAdminApi } from '#service/api/copyrightAdminApi.ts'
import { type TemplateRecord, templatesAdminApi } from '#service/api/templatesAdminApi.ts'
import { KnowledgeAdminPage } from './KnowledgeAdminPage.tsx'
import { changedFields, editFormOf, placeNodes } from './knowledgePoints.ts'

const point = (_id: string, more: Partial<ContentNode> = {}): ContentNode => ({
  _id,
  name: _id,
  nodeType: 'knowledge_point',
  parentId: 'm',
  ...more,
})
const ANGLE = point('角', { grade_range: [4, 4], order: 12, activeTemplateCount: 2 })
const NODES: ContentNode[] = [
  { _id: 's', name: '数学', nodeType: 'subject' },
  { _id: 't', name: '小学', nodeType: 'stage', parentId: 's' },
  { _id: 'm', name: '图形', nodeType: 'module', parentId: 't' },
  ANGLE,
  point('圆'),
  point('梯形', { status: 'offline', activeTemplateCount: 3 }),
  point('无处可归', { parentId: 'gone' }),
]

function open() {
  answer(contentNodesApi, 'nodesAdmin', NODES)
  const counts = { total: 3, R0: 2, R1: 0, R2: 0, R3: 0, R4: 1, unknown: 0 }
  answer(copyrightAdminApi, 'statsByKp', { byKp: { 角: counts }, generatedAt: '2026-03-05T04:00:00.000Z' })
  return renderPage(<KnowledgeAdminPage />, { as: 'operator' })
}

test.each([
  [{ name: ' 角 ', grades: ' 4,4 ' }, {}],
  [{ grades: '4， 6' }, { grade_range: [4, 6] }],
  [
    { grades: '', order: ' ' },
    { grade_range: [], order: null },
  ],
  [
    { order: '0', status: 'offline' as const, parentId: '' },
    { order: 0, status: 'offline' },
  ],
])('the edit %o sends %o', (edit, sent) => {
  expect(changedFields(ANGLE, { ...editFormOf(ANGLE), ...edit })).toEqual(sent)
})

test.each([{ order: '12o' }, { grades: '4-6' }, { grades: '4,' }])('%o is no number', (edit) => {
  expect(() => changedFields(ANGLE, { ...editFormOf(ANGLE), ...edit })).toThrow('不是数字')
})

test('a circle of parents ends after six levels', () => {
  expect(placeNodes([point('a', { parentId: 'a' })])[0].path).toBe('a > a > a > a > a > a')
})

test('the guide counts the filtered rows, and a stored subject that is gone falls back', async () => {
  localStorage.setItem('vellora:sel:admin.knowledge.subject', '"炼金"')
  const { user, container } = await open()
  expect(container.textContent).toMatch(/空壳考点:2 个.*悬空模板:1 个/)
  screen.getByTitle('共 3 题:R0 自有 2(66.7%) · R4 受保护 1(33.3%)')
  await user.type(screen.getByPlaceholderText('搜索考点名 / 路径'), '小学 > 图')
  await user.selectOptions(screen.getByLabelText('状态'), 'active')
  expect(container.textContent).toMatch(/空壳考点:1 个.*悬空模板:0 个.*考点 2 \/ 共 4/)
  await user.click(screen.getAllByRole('button', { name: '迁移模板' })[0])
  const targets = within(screen.getByRole('dialog')).getAllByRole('option').slice(1)
  expect(targets.map(({ textContent }) => textContent)).toEqual(['数学 > 小学 > 图形 > 圆(现有 0)'])
})

test('the edit dialog stays, with its notice, until something is saved', async () => {
  const updates = answer(contentNodesApi, 'updateNode', () => refuse('位次已被占用'))
  const { user } = await open()
  await user.click(screen.getAllByRole('button', { name: '编辑' })[0])
  const dialog = within(screen.getByRole('dialog'))
  for (const [keys, notice] of [
    ['{End}', '没有改动'],
    ['o', '操作失败: 教材位次「12o」不是数字'],
    ['{Backspace}0', '操作失败: 位次已被占用'],
  ]) {
    await user.type(dialog.getByLabelText(/^教材位次/), keys)
    await user.click(dialog.getByRole('button', { name: '保存' }))
    dialog.getByText(notice)
  }
  expect(updates.calls).toEqual([['角', { order: 120 }]])
  await user.click(dialog.getByRole('button', { name: '取消' }))
  await user.click(screen.getAllByRole('button', { name: '编辑' })[1])
  expect(screen.getByRole('dialog').textContent).not.toContain('位次已被占用')
})

test('a name that is put back after a save without a reply is saved again', async () => {
  const updates = answer(contentNodesApi, 'updateNode', () => loseReply())
  const { user } = await open()
  await user.click(screen.getAllByRole('button', { name: '编辑' })[0])
  const dialog = within(screen.getByRole('dialog'))
  for (const keys of ['度', '{Backspace}']) {
    await user.type(dialog.getByLabelText('名称'), keys)
    await user.click(dialog.getByRole('button', { name: '保存' }))
  }
  expect(updates.calls).toEqual([
    ['角', { name: '角度' }],
    ['角', { name: '角' }],
  ])
})

test('an archive without a reply can be undone when it took effect', async () => {
  const pages = [Array.from({ length: 100 }, (_, n) => ({ _id: `t${n}` })), [{ _id: 'last' }]]
  let isArchived = false
  answer(templatesAdminApi, 'list', (filters) =>
    isArchived ? { items: [], total: 0 } : { items: pages[Number(filters?.page) - 1] as TemplateRecord[], total: 101 },
  )
  answer(templatesAdminApi, 'archiveByKnowledgePoint', () => {
    isArchived = true
    return loseReply()
  })
  const restored = answer(templatesAdminApi, 'restoreTemplates', undefined)
  const { user } = await open()
  await user.click(screen.getAllByRole('button', { name: '归档模板' })[0])
  await user.click(button('确认归档(不删除)'))
  await user.click(await screen.findByRole('button', { name: '撤销归档' }))
  expect(restored.calls.map(([ids]) => [ids.length, ids.at(-1)])).toEqual([[101, 'last']])
})

test('a recount that fails says so', async () => {
  const { user } = await open()
  answer(copyrightAdminApi, 'statsByKp', () => refuse('库忙'))
  await user.click(button('重算分布'))
  expect(screen.getAllByText('版权分布加载失败,刷新页面重试')).toHaveLength(4)
})

test('half a grade range creates nothing', async () => {
  const creations = answer(contentNodesApi, 'createNode', undefined)
  const { user } = await open()
  await user.type(screen.getByPlaceholderText(/^考点名称/), ' 垂直 ')
  await user.selectOptions(screen.getByLabelText('所属模块'), 'm')
  await user.type(screen.getByPlaceholderText('起(年级)'), '4{Enter}')
  screen.getByText(/^操作失败: 适用年级/)
  await user.type(screen.getByPlaceholderText('止(年级)'), '5{Enter}')
  screen.getByText('已新建考点「垂直」')
  expect(creations.calls).toEqual([[{ nodeType: 'knowledge_point', name: '垂直', parentId: 'm', grade_range: [4, 5] }]])
})
