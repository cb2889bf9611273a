/*
 * Takes answers to the feedback page and checks the verdict, the analysis and what may follow from
 * them. The tests share one signed-in page, so each begins where the last one stopped; `answer`
 * therefore leaves any open feedback before it enters a new session. Whether analysis is streamed
 * is a setting of the shared world that lasts until changed, so each test sets it first. Counts of
 * attempts are compared with an earlier count, since attempts pile up across tests.
 */
import type { Page } from 'playwright-core'
import { beforeAll, expect, test } from 'vitest'
import { accounts, letSkillsCome, MOVING, signIn, startWorld } from './support.ts'

const world = await startWorld()

const streamed = (stream: boolean) => world.control('PUT /attempts', { stream })
const attempts = async () => (await world.control<{ list: object[] }>('GET /attempts')).list.length

let page: Page

beforeAll(async () => {
  page = await world.open()
  await signIn(page, accounts.pupil)
})

const leave = async () => {
  await page.evaluate(() => location.assign('#/capability-tree'))
  // Until the old heading is gone, a later wait for the same heading could be satisfied by the
  // previous answer's page.
  await page.getByRole('heading', { name: '答题反馈' }).waitFor({ state: 'detached' })
}

/** Answers the one question of a knowledge point, up to the feedback page. */
async function answer(given: string, reasoning: string, node = 'node-geography-scale'): Promise<void> {
  await leave()
  await page.evaluate((hash) => location.assign(hash), `#/session?node=${node}`)
  await page.getByRole('textbox', { name: '答题思路' }).fill(reasoning)
  await page.getByRole('textbox', { name: '答案' }).fill(given)
  await page.getByRole('button', { name: '提交正式作答' }).click()
  await page.getByRole('heading', { name: '答题反馈' }).waitFor()
}

/**
 * One centimetre stands for 5 kilometres, and times 6 that makes 30: the right answer used below,
 * where 300 is wrong.
 */
const clear = '图上 1 厘米代表实地 5 千米，再乘 6。'

test.each([
  ['in one request', false],
  ['as a stream', true],
])('right, partly right and wrong answers get their verdict %s', async (_, stream) => {
  await streamed(stream)
  await answer('30', '先看比例尺')
  await page.getByRole('heading', { name: '本题答对' }).waitFor()
  await answer('300', '直接相乘')
  await page.getByRole('heading', { name: '本题答错' }).waitFor()
  await answer('只改变有没有光', '要放在一起比较', 'node-science-seeds')
  await page.getByRole('heading', { name: '部分正确' }).waitFor()
  await page.getByText('已命中 1 / 2 个关键点。').waitFor()
})

test('a wrong answer is analysed before the eyes, explained, corrected and partly won back', async () => {
  await streamed(true)
  await answer('300', '直接相乘')
  await page.getByText('AI 正在并行分析你的答题').waitFor()
  await page.getByText('✓ 完成').first().waitFor()
  await page.getByRole('heading', { name: '本题答错' }).waitFor()

  await page.getByRole('button', { name: '归因不准?点此更正' }).click()
  await page.getByRole('button', { name: '答题要素遗漏' }).click()
  await page.getByRole('button', { name: '确认更正' }).click()
  await page.getByText('✓ 已更正(原判:概念混淆)').waitFor()

  await page.getByRole('button', { name: '我要追回得分' }).click()
  // Typed without naming a field, so the text arrives only if opening the dialog has put the focus
  // in its input.
  await page.keyboard.type('单位是千米，算出厘米之后还要换算，我换算时少去了一个零。')
  await page.getByRole('button', { name: '提交并评估' }).click()
  await page.getByRole('heading', { name: '回补明细' }).waitFor()
  await page.keyboard.press('Escape')
  // Takes the percentage after the arrow, so "→ 62.5%" gives "62.5%"; the session's header must
  // then show the same figure.
  const [, mastery] = /→ ([\d.]+%)/.exec(await page.getByText('已追回:掌握度').innerText()) ?? []
  await page.evaluate(() => location.assign('#/session?node=node-geography-scale'))
  await page.locator('header').getByText(mastery!, { exact: true }).waitFor()
})

test('a lucky answer is asked about three times before it counts', async () => {
  await streamed(false)
  await answer('30', '猜的')
  await page.getByRole('heading', { name: '本题答对' }).waitFor()
  for (const round of [1, 2, 3]) {
    await page.getByText(`第 ${round}/3 轮`).waitFor()
    await page.getByRole('textbox', { name: '你的回答' }).fill(clear)
    await page.getByRole('button', { name: '提交回答' }).click()
    // The reply must be dealt with before the next round, or the end, is looked for.
    await page.locator('[aria-busy="true"]').waitFor({ state: 'detached' })
  }
  await page.getByRole('heading', { name: '缺陷挖掘完成(已确认掌握)' }).waitFor()
})

test('a perfect answer is celebrated once, and its experience flies to the pet', async () => {
  await page.emulateMedia(MOVING)
  letSkillsCome(world, ['地理'])
  await streamed(false)
  // The pet has to be on the page before the answer, as the experience flies to it.
  await page.locator('[data-pet-fab]').waitFor()
  await answer('30', clear)
  const burst = page.getByRole('dialog', { name: '完美回答' })
  await burst.waitFor()
  await page.locator('[data-phase="landed"]').waitFor()
  await burst.waitFor({ state: 'detached' })
  await page.getByRole('dialog', { name: '技能成长' }).getByRole('button', { name: '关闭' }).click()

  await page.getByRole('link', { name: '查看知识与能力' }).click()
  await page.goBack()
  await page.getByRole('heading', { name: '本题答对' }).waitFor()
  // The heading has already appeared by now, so a count of zero means that returning did not
  // repeat the celebration.
  expect(await page.getByRole('dialog').count()).toBe(0)
})

test('an answer is sent once, however often its page is opened', async () => {
  await streamed(true)
  const before = await attempts()
  await answer('300', '直接相乘')
  await page.getByText('AI 正在并行分析你的答题').waitFor()
  // Leaves while the analysis is still running; coming back must show its verdict without sending
  // the answer again.
  await leave()
  await page.goBack()
  await page.getByRole('heading', { name: '本题答错' }).waitFor()
  await leave()
  await page.goBack()
  await page.getByRole('heading', { name: '本题答错' }).waitFor()
  expect(await attempts()).toBe(before + 1)
})

test.each([
  ['stream-error', '分析失败: AI 服务繁忙，请稍后再试'],
  ['stream-end', '分析失败: 未收到分析结果'],
])('an analysis that breaks off says so and is not begun again: %s', async (kind, message) => {
  await streamed(true)
  const before = await attempts()
  // Set after counting and before answering, so that it strikes this answer's stream.
  await world.control('POST /fault', { kind, match: '/attempts/stream' })
  await answer('300', '直接相乘')
  await page.getByText(message).waitFor()
  await page.getByRole('link', { name: '返回学习' }).click()
  await page.getByRole('heading', { name: '答题反馈' }).waitFor({ state: 'detached' })
  await page.goBack()
  await page.getByText(message).waitFor()
  // The broken analysis still counts as one attempt, and going back to its page adds none.
  expect(await attempts()).toBe(before + 1)
})

test('whoever reads the explanation goes on reading when the verdict comes', async () => {
  await streamed(true)
  await answer('300', '直接相乘')
  const layer = page.locator('.vl-sixlayer-body h3', { hasText: '涉及知识' })
  // Puts the heading 200 pixels below the window's top: one standing at 950 is scrolled by 750.
  await layer.evaluate((heading) => scrollBy(0, heading.getBoundingClientRect().top - 200))
  const place = () => layer.evaluate((heading) => Math.round(heading.getBoundingClientRect().top))
  expect(await place()).toBe(200)
  await page.getByRole('button', { name: '本题答错' }).waitFor()
  // Less than three pixels of drift is allowed when the verdict arrives.
  expect(Math.abs((await place()) - 200)).toBeLessThan(3)
  await page.getByRole('button', { name: '本题答错' }).click()
  await page.getByRole('button', { name: '本题答错' }).waitFor({ state: 'detached' })

  const chip = page.getByRole('button', { name: '04 涉及知识' })
  await chip.click()
  await page.evaluate(async () => {
    // Waits until two readings 200 milliseconds apart agree, meaning the scrolling has ended.
    // Starting at -1 forces at least one pause.
    for (let last = -1; last !== scrollY; await new Promise((rest) => setTimeout(rest, 200))) last = scrollY
  })
  expect(await chip.getAttribute('aria-pressed')).toBe('true')
})
