import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { goTo, letSkillsCome, startWorld } from './support.ts'

const world = await startWorld()

const button = (page: Page, name: string | RegExp) => page.locator('main, [role=dialog]').getByRole('button', { name })

test('a classical word is learned, reviewed on its days, and merged on a second device', async () => {
  const page = await world.openAs('newcomer', '#/training/classical-words')
  const second = await world.openAs('newcomer', '#/training')
  const pick = async (device: Page, word: string, gloss: string, note: string | RegExp) => {
    await device.getByLabel(new RegExp(`^${word}，`)).click()
    await device.getByRole('radio', { name: new RegExp(`^[A-D] ?${gloss}$`) }).click()
    const saved = device.waitForResponse(
      (reply) => reply.request().method() === 'PUT' && reply.url().includes('classical'),
    )
    await button(device, '提交').click()
    await device.getByRole('dialog').getByText(note).waitFor()
    await saved
    await device.keyboard.press('Escape')
  }
  // Counted from tomorrow's noon in Beijing, so that the real midnight can't fall into a day of the test.
  const noon = Math.ceil(Date.now() / 86_400_000) * 86_400_000 + 28 * 3_600_000
  const onDay = async (day: number) => {
    await page.clock.setFixedTime(noon + day * 86_400_000)
    await page.getByLabel('搜索实词').fill(day % 2 ? '去' : 'qu')
  }

  await onDay(0)
  await pick(page, '去', '距离', '不对 —— 这个字今天先到这里。')
  await page.getByLabel('去，2 个用法，已通过 0 个，今天已经测过，明天再来').waitFor()
  await onDay(1)
  await pick(page, '去', '离开', '还剩 1 个用法没考')
  await onDay(2)
  await pick(page, '去', '距离', '这个字点亮了，奖励 20 颗糖豆')
  await onDay(3)
  await button(page, '复习：去').waitFor()
  await pick(page, '去', '离开', '这一轮还剩 1 个用法没复习')
  await onDay(4)
  await pick(page, '去', '距离', '重新点亮，下次复习2 天后')

  // The second device can't reach the cloud's copy at first.
  await second.route('**/classical-word-progress', (route) => route.fulfill({ status: 503, json: {} }))
  await goTo(second, '#/training/classical-words')
  await second.getByText('进度记在本机（还没保存过）').waitFor()
  await second.unrouteAll()
  await pick(second, '走', '跑', '这个字点亮了')
  await second.getByText('已从云端恢复 1 个字的进度').waitFor()
  await second.getByLabel(/^去，2 个用法，已通过 2 个，已点亮/).waitFor()
})

test('a theorem’s step is passed through the practice page', async () => {
  letSkillsCome(world, ['数学'])
  const page = await world.openAs('pupil', '#/training/theorems')
  await page.getByText('已从云端恢复 3 条进度').waitFor()
  await button(page, /^A\s*韦达定理/).click()
  await button(page, '练第 3 步 →').click()
  await page
    .getByRole('textbox', { name: '答题思路' })
    .fill('用乘法分配律把括号展开，再合并同类项，两根的和与积就出现在系数里。')
  await page.getByRole('radio', { name: '乘法分配律，再合并同类项' }).click()
  await button(page, '提交正式作答').click()
  await page.waitForFunction(() => Object.values(localStorage).some((text) => text.includes('"perfect":true')))
  await page.getByRole('dialog', { name: '技能成长' }).getByRole('button', { name: '关闭' }).click()
  await button(page, '继续学习').click()
  // No question is made ahead for a theorem, so the page asks whether to go on already.
  await page.getByRole('dialog', { name: '做题太快了' }).getByRole('button', { name: '继续学习' }).click()
  await page.getByText('第 3 步「证明拆解」满分通过 —— 已记为完成。').waitFor()
  await button(page, '← 代数与复数').click()
  await button(page, /^A\s*韦达定理.*3\/6 步/).waitFor()
})

test('idioms are reviewed, and the parent sees it', async () => {
  const page = await world.openAs('pupil', '#/cn-phrases')
  const explain = async (phrase: string, text: string) => {
    await page.getByRole('heading', { name: phrase }).waitFor()
    await page.locator('main').getByRole('textbox').fill(text)
    await button(page, '提交我的理解').click()
  }
  await button(page, '去复习 3 条').click()
  await explain('锲而不舍', '做事有恒心，一直坚持，不放弃')
  await page.getByText('掌握度 +10 ·').waitFor()
  await button(page, '下一张').click()
  await explain('络绎不绝', '绳子很结实')
  await button(page, '下一张').click()
  await world.control('PUT /model-failures', { work: 'cn_phrase_review' })
  await explain('巧妙绝伦', '非常高明')
  await button(page, '记得').click()
  await page.getByText('共 3 张词卡,合格 2 张, 未达标 1 张。').waitFor()
  await button(page, '返回词语积累').click()
  const legend = (device: Page) => device.getByText(/^已掌握 \d+ · 已测得未掌握/).textContent()

  const parent = await world.openAs('parent', '#/parent/cn-phrases')
  await parent.getByText('暂无到期复习', { exact: true }).waitFor()
  expect(await legend(parent)).toBe(await legend(page))
})
