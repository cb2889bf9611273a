// @vitest-environment jsdom
import { screen } from '@testing-library/react'
import { expect, test } from 'vitest'
import { answer, answerLater, button, loseReply, renderPage } from '#kit/testing/renderPage.fixture.tsx'
import {
  type CatalogNode,
  type TextbookCatalog,
  textbookCatalogsApi,
  type VolumeSchedule,
} from '#service/api/textbookCatalogsApi.ts'
import { editingOf, withCatalogEdits } from './catalogEditing.ts'
import { firstUnnamedNode, nextNodeId } from './catalogTree.ts'
import { TextbookCatalogAdminPage } from './TextbookCatalogAdminPage.tsx'
import { scheduleOptionValue, setVolumeSchedule } from './volumeSchedules.ts'

/**
 * The gaps at v2 and u2 and the blanks around "u1" are there for the tests of new ids.
 */
const NODES: CatalogNode[] = [
  {
    id: 'v1',
    name: '上册',
    children: [
      { id: ' u1 ', name: '甲' },
      { id: 'u3', name: '乙' },
    ],
  },
  { id: 'v3', name: '下册' },
]
const entry = (volumeId: string, system: VolumeSchedule['system'], grade: number): VolumeSchedule => ({
  volumeId,
  system,
  grade,
  term: 'up',
  source: 'parsed',
})
/**
 * The first volume has an entry for each of two systems, the second one entry without a system.
 */
const SCHEDULES = [entry('v1', 'five_four', 6), entry('v1', 'six_three', 7), entry('v3', null, 10)]
const catalog = (id: string): TextbookCatalog => ({
  id,
  version: 'renjiao',
  subject: id,
  nodes: NODES,
  schedules: SCHEDULES,
})
const summary = (id: string) => ({
  id,
  version: 'renjiao',
  subject: id,
  volumeCount: 2,
  unitCount: 2,
  lessonCount: 0,
  scheduledVolumeCount: 2,
})

test('a new id is the smallest free one of its level', () => {
  // v2 and u2 fill the gaps, l1 is the first lesson, and depth 5 falls back on the common letter
  // for deep nodes.
  expect([0, 1, 2, 5].map((depth) => nextNodeId(NODES, depth))).toEqual(['v2', 'u2', 'l1', 'n1'])
})

test('a blank name is told by its whole way, children before siblings', () => {
  const volume = { id: 'v', name: '下册', children: [{ id: 'u', name: '甲', children: [{ id: 'l', name: ' ' }] }] }
  // The third volume is blank too, but the lesson inside the second one comes first.
  expect(firstUnnamedNode([NODES[0], volume, { id: 'w', name: '' }])).toBe(
    '第 2 个册次「下册」的第 1 个单元「甲」的第 1 个课时',
  )
})

// The first volume shows its five_four entry. An empty choice removes just that; a six_three
// choice replaces both, as one system may not stand twice. The stage has no system, yet the entry
// of the other volume, which has none either, stays.
test.each([
  ['', ['six_three|7|up', 'none|10|up']],
  ['five_four|5|down', ['six_three|7|up', 'five_four|5|down', 'none|10|up']],
  ['six_three|8|down', ['six_three|8|down', 'none|10|up']],
  ['stage|senior|', ['six_three|7|up', 'stage|senior|', 'none|10|up']],
])('choosing "%s" for the first volume leaves %j', (option, left) => {
  expect(setVolumeSchedule(SCHEDULES, NODES, 'v1', option).map(scheduleOptionValue)).toEqual(left)
})

test('a save keeps what another operator has done to the catalogue meanwhile', () => {
  const read = editingOf(catalog('数学'))
  // The other operator set the edition, turned the volumes round, added a unit and a volume, and
  // moved v3 from grade 10 to 11.
  const theirs = {
    ...read,
    edition: '2024',
    nodes: [{ ...NODES[1], children: [{ id: 'u2', name: '他的单元' }] }, NODES[0], { id: 'v2', name: '他的选修' }],
    schedules: [SCHEDULES[0], SCHEDULES[1], entry('v3', null, 11), entry('v2', null, 12)],
  }
  // Here a unit was renamed, another removed, and a unit and a volume added under ids that the
  // other operator has used too. The grade of v1 went from 6 to 5.
  const mine = {
    ...read,
    note: '已核对',
    nodes: [
      {
        ...NODES[0],
        children: [
          { id: ' u1 ', name: '甲一' },
          { id: 'u2', name: '我的单元' },
        ],
      },
      NODES[1],
      { id: 'v2', name: '我的选修' },
    ],
    schedules: [entry('v1', 'five_four', 5), SCHEDULES[1], SCHEDULES[2], entry('v2', null, 10)],
  }
  // Order and edition come from the other side, the note from this one. The new u2 and v2 from
  // here become u4 and v4, the lowest numbers free in both trees, and the schedule of the new
  // volume moves to v4 with it. Schedules follow the order of the volumes.
  expect(withCatalogEdits(read, mine, theirs)).toEqual({
    edition: '2024',
    note: '已核对',
    nodes: [
      theirs.nodes[0],
      {
        ...NODES[0],
        children: [
          { id: ' u1 ', name: '甲一' },
          { id: 'u4', name: '我的单元' },
        ],
      },
      theirs.nodes[2],
      { id: 'v4', name: '我的选修' },
    ],
    schedules: [
      entry('v3', null, 11),
      entry('v1', 'five_four', 5),
      SCHEDULES[1],
      entry('v2', null, 12),
      entry('v4', null, 10),
    ],
  })
})

test('a volume whose save had no answer is not added twice', async () => {
  answer(textbookCatalogsApi, 'get', catalog)
  const saves = answer(textbookCatalogsApi, 'save', () => loseReply())
  const { user } = await open()
  await user.click(button('+ 新增册次'))
  await user.type(screen.getAllByLabelText('册次名称')[2], '选修')
  await user.click(button('保存'))
  // The first save did reach the server although its answer was lost: reads now give what that
  // call sent.
  answer(textbookCatalogsApi, 'get', { ...catalog('数学'), ...saves.calls[0][1] })
  await user.type(screen.getAllByLabelText('册次名称')[2], '一')
  await user.click(button('保存'))
  // This one has not arrived.
  await user.click(button('保存'))
  // There is still one new volume, under its first id and with the later name. An added v4 here
  // would mean that the page took its own volume for someone else's.
  const nodes = [...NODES, { id: 'v2', name: '选修一' }]
  expect(saves.calls.slice(1)).toMatchObject([
    ['数学', { nodes }],
    ['数学', { nodes }],
  ])
})

/**
 * The page reads the first catalogue as soon as the list is there, so a test sets the answer of
 * "get" before it calls this.
 */
function open() {
  answer(textbookCatalogsApi, 'list', [summary('数学'), summary('语文')])
  return renderPage(<TextbookCatalogAdminPage />, { as: 'operator' })
}

test('a change taken back is none, and leaving a real one asks first', async () => {
  const reads = answer(textbookCatalogsApi, 'get', catalog)
  const { user } = await open()
  await user.type(screen.getAllByLabelText('单元备注')[0], '注')
  expect(button('保存').disabled).toBe(false)
  // The note is now an empty string, where the stored unit has none at all.
  await user.keyboard('{Backspace}')
  // Down and up again gives new arrays with the same order, which count as the same tree.
  await user.click(screen.getAllByTitle('下移')[1])
  await user.click(screen.getAllByTitle('上移')[2])
  expect(button('保存').disabled).toBe(true)

  await user.click(button('+ 新增册次'))
  await user.click(button('保存'))
  screen.getByText('还有没填名称的节点:第 3 个册次 —— 请先给它起名,或把它删掉')
  // The new volume is unsaved, so a question comes up. After "取消" the other catalogue must not
  // have been read, and the last line checks this.
  await user.click(button(/^人教版 · 语文/))
  await user.click(button('取消'))
  expect(reads.calls).toEqual([['数学']])
})

test('a long book shows its new volume, and is saved whole', async () => {
  // Nine volumes make the next id v10, which shows that the number is counted on past one digit.
  const nodes = Array.from({ length: 9 }, (_, at) => ({ id: `v${at + 1}`, name: `第${at + 1}册` }))
  answer(textbookCatalogsApi, 'get', { ...catalog('数学'), nodes })
  const saves = answerLater(textbookCatalogsApi, 'save')
  const { user } = await open()
  await user.click(button('+ 新增册次'))
  await user.type(screen.getAllByLabelText('册次名称')[9], '选修')
  await user.click(button('保存'))
  expect(saves.calls[0][1].nodes).toEqual([...nodes, { id: 'v10', name: '选修' }])
})

test('a late answer for another catalogue is dropped, and the fields are locked while saving', async () => {
  const reads = answerLater(textbookCatalogsApi, 'get')
  const saves = answerLater(textbookCatalogsApi, 'save')
  const { user } = await open()
  await user.click(button(/^人教版 · 语文/))
  // The answers arrive in reverse: the catalogue chosen last comes first, and the late one must
  // not take its place.
  await reads.call(1).reply(catalog('语文'))
  await reads.call(0).reply(catalog('数学'))
  // Removing v1 takes both of its schedules along, so one volume and one entry are left to send.
  await user.click(screen.getAllByTitle('删除这个册次')[0])
  await user.type(screen.getByLabelText('版次'), '2024 ')
  await user.click(button('保存'))
  // This third read is the one a save makes to learn what is stored by then. The save is sent
  // after it.
  await reads.call(2).reply(catalog('语文'))
  const sent = { nodes: [NODES[1]], schedules: [SCHEDULES[2]], edition: '2024 ', note: '' }
  expect(saves.calls).toEqual([['语文', sent]])
  expect(screen.getByLabelText('册次名称').matches(':disabled')).toBe(true)
  // The answer comes back without the blank that was sent after the edition. The page has to take
  // it as saved, so the button is off again.
  await saves.reply({ ...catalog('语文'), ...sent, edition: '2024' })
  screen.getByText('已保存:1 册次 / 0 单元 / 0 课时 · 已标学年 1 册')
  expect(button('保存').disabled).toBe(true)
})

test('after a delete the first of the new list is read, and the deleted one never again', async () => {
  const reads = answer(textbookCatalogsApi, 'get', catalog)
  answer(textbookCatalogsApi, 'remove', undefined)
  const { user } = await open()
  // Set after the page has opened, so that the reload after the delete stays unanswered for a
  // while and the old list is still there.
  const lists = answerLater(textbookCatalogsApi, 'list')
  await user.click(button('删除目录'))
  await user.click(button('确认'))
  screen.getByText('未选择目录')
  await lists.reply([summary('语文')])
  // While the old list was shown, its first entry was the deleted catalogue. A second "数学" here
  // would mean that it was chosen again.
  expect(reads.calls).toEqual([['数学'], ['语文']])
})
