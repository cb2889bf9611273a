/*
 * Walks one pupil through the steps of planning a composition, from choosing a card to the
 * evaluation, then changes an early step and follows what that does to the later ones. The single
 * test is one long path in which the steps build on each other: the events entered in the story
 * line are what the opening and the material refer to afterwards. Small helpers find controls by
 * their accessible names inside the main area, unless a narrower place is passed. A step counts as
 * reached when its heading is shown.
 */
import { expect, test } from 'vitest'
import { startWorld } from './support.ts'

const world = await startWorld()

const EVENTS = ['放学时下起大雨，妈妈来接我', '我埋怨她来得晚，她没有作声', '到家才看见她半边肩膀全湿了']

test('from a new card through every step to its evaluation, and back to an early step', async () => {
  const page = await world.openAs('pupil', '#/training/writing')
  const main = page.getByRole('main')
  const rail = main.getByRole('navigation', { name: '构思十步' })
  // Exact matching holds for names given as strings. A pattern still matches part of a name, which
  // the calls on the rail use.
  const click = (name: string | RegExp, within = main) => within.getByRole('button', { name, exact: true }).click()
  const fill = (name: string, text: string, within = main) => within.getByRole('textbox', { name }).fill(text)
  const choose = (name: string, value: string, within = main) =>
    within.getByRole('combobox', { name }).selectOption(value)
  const see = (text: string | RegExp) => main.getByText(text).first().waitFor()
  // Waiting for the heading ties each move to a save that went through, so the fields filled next
  // belong to the new step.
  const next = async (step: string) => {
    await click(`下一步 · ${step} →`)
    await main.getByRole('heading', { name: step, exact: true }).waitFor()
  }

  await click('选它')
  await click('开始新的构思')
  await fill('题目 / 要求', '以「那把伞」为题写一件事')
  await next('立意')

  // A save that fails keeps every word, and the step.
  const sentence = '看见妈妈湿透的肩膀，我才知道伞是斜的'
  world.expectTrouble(/steps\/theme/, /status of 500/)
  await world.control('POST /fault', { kind: 'error', match: '/steps/theme' })
  await fill('主题句', sentence)
  // This is a plain click and not next, because the step must not change here: next would wait for
  // a heading that is not to appear. The same move succeeds at the second attempt, without the
  // fault being lifted by hand.
  await click('下一步 · 选材 →')
  await main.getByRole('alert').waitFor()
  expect(await main.getByRole('textbox', { name: '主题句' }).inputValue()).toBe(sentence)
  await next('选材')

  await click('＋ 加第一个素材')
  await fill('素材本身', '她湿透的半边肩膀')
  await fill('为什么用它', '说明她一路都把伞让给了我')
  await click('去理叙事线 →')
  for (const [at, event] of EVENTS.entries()) {
    await click('＋ 加一步')
    // The steps added so far have fields of the same name, so the new one is taken by its
    // position: 0, 1 and then 2.
    await main.getByRole('textbox', { name: '发生了什么' }).nth(at).fill(event)
  }
  const node = (name: string) => main.getByRole('listitem', { name })
  await click('标为转折', node('第 2 步'))
  await click('详写', node('第 2 步'))
  await click('标为高潮', node('第 3 步'))
  await next('情感线')

  await click('让 AI 给这一步三个方向，50 糖豆一次')
  await page.getByRole('button', { name: '用 50 糖豆' }).click()
  await page.getByRole('button', { name: '用这个方向' }).first().click()
  await see('全部满足')
  await next('细节')
  await next('开头')

  await click('场景切入')
  await fill('开头草稿', '雨砸在校门口，我踮着脚找那把红伞。')
  await fill('这个开头起什么作用', '先让读者看见雨和那把伞')
  await choose('呼应后面哪一步', 'n3')
  await next('结尾')
  await click('细节收束')
  await fill('结尾草稿', '又是一个下雨天。我接过伞柄，趁她看路的时候，悄悄往她那边推了推。')
  await click('开头')
  await next('整体校验')

  // The material was noted before there was a chain. Placing it makes everything after it stale.
  await click('去改「选材」')
  await choose('放在哪一步', 'n3')
  await click('保存并校验')
  await see('已保存 · 通过')
  // Four steps are stale, the same four that the loop goes through. 细节 lies between them in the
  // order of work but is not expected to need another look.
  expect(await rail.getByText('需重看', { exact: true }).count()).toBe(4)
  for (const step of ['叙事线', '情感线', '开头', '结尾']) {
    await click(new RegExp(step), rail)
    await main.getByRole('heading', { name: step, exact: true }).waitFor()
    // A stale step has to name the step that caused it, and it passes again by being confirmed,
    // without any change to its content.
    await see('因为你在「选材」改过内容')
    await click('重新确认')
    await see('已保存 · 通过')
  }

  await click('生成构思评价')
  await see('10 步全部通过')
  await click(/构思评价/, rail)
  await see('标了详写，却还没有细节撑着')
  await see('AI 调用 2 / 40')

  // Leaving for the list of cards and choosing again shows that the evaluation is kept with the
  // card and not just on the open page.
  await click('我的构思卡')
  await click('选它')
  await main.getByRole('listitem').filter({ hasText: '《那把伞》' }).getByText('已出评价').waitFor()
})
