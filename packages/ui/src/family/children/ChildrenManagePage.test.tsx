// @vitest-environment jsdom
import { act, screen, within } from '@testing-library/react'
import { useState } from 'react'
import { expect, test } from 'vitest'
import { useActiveKid } from '#kit/data/pupil.ts'
import {
  answer,
  answerLater,
  button,
  flush,
  loseReply,
  PUPIL,
  refuse,
  renderPage,
  SIBLING,
} from '#kit/testing/renderPage.fixture.tsx'
import { petApi } from '#service/api/petApi.ts'
import { type StudentProfile, studentsApi } from '#service/api/studentsApi.ts'
import { textbookSyncApi } from '#service/api/textbookSyncApi.ts'
import * as remembered from '#service/rememberedLogin.ts'
import { ChildrenManagePage } from './ChildrenManagePage.tsx'

const inDialog = () => within(screen.getByRole('dialog'))

function Sidebar() {
  return <p>侧栏：{useActiveKid().kid?.name}</p>
}

let leave: () => void

function Leavable() {
  const [isLeft, setLeft] = useState(false)
  leave = () => setLeft(true)
  return isLeft ? null : <ChildrenManagePage />
}

async function open(task?: string, pupil: Partial<StudentProfile> = {}) {
  const page = await renderPage(
    <>
      <Sidebar />
      <Leavable />
    </>,
    { as: 'parent', pupil },
  )
  if (task) await page.user.click(screen.getAllByRole('button', { name: task })[0])
  return page
}

test('a child is created only with consent; a refusal keeps the form', async () => {
  const create = answerLater(studentsApi, 'createChildAccount')
  const { user } = await open()
  await user.type(screen.getByLabelText('姓名(登录名)'), '小麦')
  await user.type(screen.getByLabelText('登录密码(至少 8 位)'), 'abcd1234')
  await user.type(screen.getByLabelText('确认密码'), 'abcd1234')
  await user.selectOptions(screen.getByLabelText('学制'), 'university')
  await user.selectOptions(screen.getByLabelText('省份'), '__custom__')
  await user.click(button('创建孩子账号'))
  screen.getByText(/请先阅读并同意/)
  await user.click(screen.getByRole('checkbox'))
  await user.click(button('创建孩子账号'))
  await create.refuse('重名')
  screen.getByText('创建失败: 重名')
  const schooling = { stage: 'university', grade: 1, province: '', textbookMode: 'custom' }
  const usual = { weekdayMinutes: 30, holidayMinutes: 60, guardianAgreement: true }
  expect(create.calls).toEqual([[{ name: '小麦', password: 'abcd1234', ...schooling, ...usual }]])
  screen.getByDisplayValue('小麦')

  // The sidebar learns of the child even when the page is left before the answer.
  await user.click(button('创建孩子账号'))
  act(leave)
  const profile = { ...PUPIL, _id: 's9', name: '小麦' }
  answer(studentsApi, 'bound', [profile])
  await create.reply({ profile, account: { name: '小麦', roles: ['student'] } })
  await screen.findByText('侧栏：小麦')
})

test('a sixth child cannot be created', async () => {
  answer(
    studentsApi,
    'bound',
    [...'12345'].map((at) => ({ ...PUPIL, _id: `s${at}` })),
  )
  await open()
  expect(button('已达孩子数量上限').disabled).toBe(true)
})

test('the grade comes back after a look at university', async () => {
  const update = answer(studentsApi, 'update', PUPIL)
  const { user } = await open('学制', { stage: 'primary', grade: 6 })
  await user.selectOptions(inDialog().getByLabelText('学制'), 'university')
  inDialog().getByDisplayValue('大一')
  await user.selectOptions(inDialog().getByLabelText('学制'), 'five_four')
  inDialog().getByText('初中 · 预备班')
  await user.click(button('保存'))
  expect(update.calls).toEqual([['s1', { academicSystem: 'five_four', stage: 'junior', grade: 6 }]])
})

test('a dialog waits for the newest list, so that an old grade is never saved back', async () => {
  const { user } = await open(undefined, { stage: 'junior', grade: 8 })
  answer(studentsApi, 'bound', () => refuse('忙'))
  await user.click(screen.getAllByRole('button', { name: '学制' })[0])
  await screen.findByText(/^刷新失败/)
  answer(studentsApi, 'bound', [{ ...PUPIL, stage: 'junior', grade: 9 }])
  // By now the parent does something else.
  await user.click(button('重试'))
  expect(screen.queryByRole('dialog')).toBeNull()
  await user.click(screen.getAllByRole('button', { name: '学制' })[0])
  within(await screen.findByRole('dialog')).getByText('初中 · 初三')
})

test('a dialog that comes late does not open over a form that is being filled in', async () => {
  const { user } = await open()
  const list = answerLater(studentsApi, 'bound')
  await user.click(screen.getAllByRole('button', { name: '使用限制' })[0])
  await user.type(screen.getByLabelText('姓名(登录名)'), '小麦')
  await list.reply([PUPIL])
  expect(screen.queryByRole('dialog')).toBeNull()
  await user.click(screen.getAllByRole('button', { name: '使用限制' })[0])
  await list.reply([PUPIL])
  screen.getByRole('dialog')
})

test('of two dialogs that are asked for in one go the second opens', async () => {
  const { user } = await open()
  const list = answerLater(studentsApi, 'bound')
  await user.click(screen.getAllByRole('button', { name: '学制' })[0])
  await user.click(screen.getAllByRole('button', { name: '使用限制' })[0])
  await list.reply([PUPIL])
  await list.reply([PUPIL])
  screen.getByRole('dialog', { name: /使用限制/ })
})

test('a year whose answer was lost is told, and no second one offered', async () => {
  answer(studentsApi, 'advanceGrade', loseReply)
  const { user } = await open('升学年', { stage: 'junior', grade: 8 })
  const list = answerLater(studentsApi, 'bound')
  await user.click(button('确认升学年'))
  await list.reply([{ ...PUPIL, stage: 'junior', grade: 8 }])
  await inDialog().findByText(/可能已经生效/)
  expect(button('确认升学年').disabled).toBe(true)
  // The sidebar asks too.
  for (const _ of list.calls.slice(1)) await list.reply([{ ...PUPIL, stage: 'junior', grade: 9 }])
  inDialog().getByText('「林小禾」已经升到初三,不用再升一次。')
  expect(screen.queryByRole('button', { name: '确认升学年' })).toBeNull()
})

test('a year that was added in another window is not added again', async () => {
  const advance = answer(studentsApi, 'advanceGrade', PUPIL)
  const { user } = await open('升学年', { stage: 'junior', grade: 7 })
  answer(studentsApi, 'bound', [{ ...PUPIL, stage: 'junior', grade: 8 }])
  await user.click(button('确认升学年'))
  inDialog().getByText('「林小禾」已经升到初二,不用再升一次。')
  expect(advance.calls).toEqual([])
})

test('a limit that is on needs an amount, and a failure of the pet switch keeps the dialog', async () => {
  const update = answer(studentsApi, 'update', PUPIL)
  answer(petApi, 'setChildEnabled', () => refuse('宠物没回应'))
  const { user } = await open('使用限制', { dailyLimitEnabled: true })
  await user.clear(screen.getByLabelText('每日上限(分钟)'))
  expect(button('保存').disabled).toBe(true)
  await user.click(screen.getByLabelText(/开启每日学习时长限制/))
  answer(studentsApi, 'bound', [{ ...PUPIL, dailyLimitEnabled: true, dailyLimitMinutes: 45 }])
  await user.click(button('保存'))
  await inDialog().findByText('宠物没回应')
  // The rest was stored.
  screen.getByText('45 分钟')
  expect(update.calls[0][1]).toMatchObject({
    dailyLimitEnabled: false,
    dailyLimitMinutes: 0,
    dailySpendLimitCredits: 100,
  })
})

test('the remembered sign-in follows a new password once the reset is accepted', async () => {
  const reset = answerLater(studentsApi, 'resetChildPassword')
  const remember = answer(remembered, 'refreshRememberedPasswordFor', true)
  const { user } = await open('重置密码')
  const typeTwice = async (text: string) => {
    for (const label of ['新密码(至少 8 位)', '确认新密码']) await user.type(screen.getByLabelText(label), text)
  }
  await typeTwice('1234567')
  expect(button('确认重置').disabled).toBe(true)
  await user.type(screen.getByLabelText(/你的登录密码/), 'mine')
  await user.click(button('确认重置'))
  screen.getByText('新密码至少 8 位')
  await typeTwice('8')
  await user.click(button('确认重置'))
  expect([reset.calls, remember.calls]).toEqual([[['s1', { password: '12345678', parentPassword: 'mine' }]], []])
  await reset.reply(undefined)
  button('完成')
  expect(remember.calls).toEqual([['student', ['林小禾'], '12345678']])
})

test('removal needs the exact sentence, and the whole program turns to the child that is left', async () => {
  answer(studentsApi, 'remove', undefined)
  const { user, auth } = await open('删除')
  await user.type(inDialog().getByRole('textbox'), '永久移除林小禾的全部资料且无法恢复 ')
  expect(button('确认永久删除').disabled).toBe(true)
  await user.keyboard('{Backspace}')
  answer(studentsApi, 'bound', [SIBLING])
  await user.click(button('确认永久删除'))
  await screen.findByText('侧栏：林小满')
  expect(auth().kidId).toBe('s2')
})

test('a second click empties an edition row, and closing then asks', async () => {
  answer(textbookSyncApi, 'catalogVersions', [])
  const textbooks = [{ subject: '数学', version: 'renjiao' }]
  const { user } = await open('学科教材', { textbookMode: 'custom', subjects: [{ subject: '数学' }], textbooks })
  await flush()
  await user.click(screen.getByRole('radio', { name: '人教版', checked: true }))
  inDialog().getByText('未选择')
  await user.click(button('关闭'))
  screen.getByText('有未保存的教材改动,确定关闭吗?')
})
