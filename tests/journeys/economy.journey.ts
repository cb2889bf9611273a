/*
 * Checks that what an operator changes in skills, shop, prizes and the ledger's display arrives
 * with pupils and parents. The operator's page is opened once and kept through both tests, so it
 * can hold a view that has become outdated while someone else acts. The first test relies on that:
 * the prize is claimed elsewhere before the operator tries to take it back.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { goTo, press, settled, startWorld } from './support.ts'

const world = await startWorld()
const operator = await world.openAs('operator')

/**
 * Finds rows by any text they contain, in whichever page is passed, and looks up the row again at
 * each use.
 */
const item = (page: Page, text: string) => page.getByRole('main').getByRole('listitem').filter({ hasText: text })

test("the pupil buys a new item, claims a prize, which is then past revoking, and reads a skill's new text", async () => {
  await goTo(operator, '#/admin/skills')
  await operator.getByLabel('搜索技能名或编号').fill('速算达人')
  await press(operator, '速算达人 更多操作')
  await press(operator, '编辑技能配置')
  await operator.getByLabel('技能描述').fill('凑整之后，心里就能算出来')
  await press(operator, '保存')
  await operator.getByText('已保存「速算达人」').waitFor()

  await goTo(operator, '#/admin/currency')
  await operator.getByRole('tab', { name: '商城管理' }).click()
  await operator.getByRole('combobox', { name: '类型', exact: true }).selectOption('头像')
  await operator.getByLabel('名称').fill('幸运书签')
  await operator.getByLabel('价格', { exact: true }).fill('5')
  await press(operator, '创建')
  await operator.getByText('已创建商品').waitFor()
  await operator.getByRole('tab', { name: '奖品发放' }).click()
  await press(operator, /樱花头像框/)
  await operator.getByRole('checkbox', { name: /小禾/ }).check()
  await press(operator, '发放「樱花头像框」给 1 位学生')
  await item(operator, '樱花头像框').getByText('待领取').waitFor()

  const pupil = await world.openAs('pupil', '#/shop')
  await press(item(pupil, '幸运书签'), '购买')
  await press(pupil, '确认购买')
  await pupil.getByText('已购买「幸运书签」').waitFor()
  await goTo(pupil, '#/messages')
  await pupil.getByText('点这条消息领取奖品').first().click()
  await pupil.getByRole('main').getByText('已领取', { exact: true }).waitFor()
  await goTo(pupil, '#/skills')
  await pupil.getByRole('main').getByText('速算达人').first().click()
  await pupil.getByText('凑整之后，心里就能算出来').first().waitFor()

  // The operator's list was drawn before the pupil claimed the prize, so it still offers to revoke
  // it. The refusal must be explained and the row must then show the new state.
  await press(item(operator, '樱花头像框'), '撤回')
  await operator.getByText('学生已经领取，无法撤回').waitFor()
  await item(operator, '樱花头像框').getByText('已领取').waitFor()
})

test("a scene that is hidden on the way out leaves the parent's ledger", async () => {
  const parent = await world.openAs('parent', '#/parent/credits')
  const lines = parent.getByRole('main').getByText('答题分析')
  // There have to be such lines at the start, or finding none at the end would prove nothing.
  await lines.first().waitFor()

  await goTo(operator, '#/admin/ledger-display')
  // The reply is listened for before the click but awaited after the page has been left, so the
  // test fails if leaving drops a save that is under way.
  const saved = operator.waitForResponse((reply) => reply.request().method() === 'PUT')
  await press(item(operator, 'answer_analysis'), '关闭')
  await goTo(operator, '#/admin/pet')
  await saved
  await operator.getByText('亲密礼物池').waitFor()

  // The parent leaves the credits page and returns, so that the ledger is fetched again with the
  // new setting. Counting does not wait, hence the pauses before it.
  await goTo(parent, '#/parent')
  await settled(parent)
  await goTo(parent, '#/parent/credits')
  await parent.getByRole('main').getByText('流水').first().waitFor()
  await settled(parent)
  expect(await lines.count()).toBe(0)
})
