import type { Locator, Page } from 'playwright-core'
import { beforeAll, expect, test } from 'vitest'
import { goTo, operatorsToken, startWorld } from './support.ts'

const world = await startWorld()

let pupil: Page
let operator: Page

beforeAll(async () => {
  pupil = await world.openAs('newcomer', '#/feedback-issue')
  operator = await world.openAs('operator', '#/admin/feedback-policy')
})

const press = (within: Pick<Page, 'getByRole'>, name: string | RegExp) => within.getByRole('button', { name }).click()
const cardOf = (text: string) => operator.locator('section', { hasText: text })

test('a problem with a picture is found, looked at and rewarded within the new range', async () => {
  await operator.getByLabel('提交一条报错/反馈扣除积分').fill('5')
  await operator.getByLabel('奖励上限').fill('60')
  await press(operator, '保存')
  await operator.getByText('已保存,立即对新的提交生效').waitFor()

  const picture = { name: 'screen.jpg', mimeType: 'image/jpeg', buffer: await pupil.screenshot({ type: 'jpeg' }) }
  await pupil.locator('input[type="file"]').setInputFiles(picture)
  await pupil.getByAltText('附件 1').waitFor()
  await pupil.getByLabel(/反馈内容/).fill('这个按钮点不动')
  await press(pupil, '提交反馈')
  await press(pupil, '确认提交')
  await pupil.getByText('(本次提交已扣除 5 积分)').waitFor()

  await goTo(operator, '#/admin/feedback')
  const card = cardOf('这个按钮点不动')
  await card.getByAltText('附件 1').click()
  await operator
    .getByRole('dialog')
    .getByAltText('附件 1')
    .evaluate((image: HTMLImageElement) => image.decode())
  await operator.keyboard.press('Escape')
  await card.getByPlaceholder('10~60').fill('60')
  await press(card, '发放奖励')
  await operator.getByText('已发放 60 积分,该家庭当前余额 555;已通知 1 人(发起人)').waitFor()
  await press(card, '标记已处理')
  await operator.getByRole('radio', { name: '已处理' }).check()
  await card.getByText(/^🎁 已奖励 60 积分/).waitFor()
})

test('a heavy picture is listed as a small copy and viewed whole; one that is no picture is told of', async () => {
  const heavy = await operator.evaluate(() => {
    const canvas = Object.assign(document.createElement('canvas'), { width: 600, height: 400 })
    const noise = Uint8ClampedArray.from({ length: 600 * 400 * 4 }, () => Math.random() * 256)
    canvas.getContext('2d')!.putImageData(new ImageData(noise, 600), 0, 0)
    return canvas.toDataURL()
  })
  const images = [{ data: 'A'.repeat(400_000) }, { data: heavy }]
  const json = [{ _id: 'f1', createdAt: '', status: 'handled', category: 'bug', userId: 'u1', content: '大图', images }]
  await operator.route(/admin\/feedback\?/, (route) => route.fulfill({ json }), { times: 1 })
  await press(operator, '刷新')
  const widthIn = (place: Locator) =>
    place.getByAltText('附件 2').evaluate((image: HTMLImageElement) => image.decode().then(() => image.naturalWidth))
  expect(await widthIn(cardOf('大图'))).toBe(176)
  await press(operator, '附件 2')
  expect(await widthIn(operator.getByRole('dialog'))).toBe(600)
  await operator.keyboard.press('ArrowRight')
  await operator.getByText(/^图片数据无法解析/).waitFor()
  await operator.keyboard.press('Escape')
})

test('a pupil who was right is found right and rewarded, and the history shows it', async () => {
  await world.ask('/api/v1/attempts', {
    method: 'POST',
    headers: { 'x-admin-token': operatorsToken },
    body: JSON.stringify({ studentId: 's-xiaomiao', questionId: 'q-made-7c41e9', answer: '14' }),
  })
  await goTo(pupil, '#/history')
  await pupil.getByText(/量得两个村庄/).click()
  await press(pupil, /题目有问题/)
  await press(pupil, '答案错误')
  await pupil.getByLabel('问题描述(必填)').fill('答案多了一个零')
  await press(pupil, '提交报错')
  await press(pupil, '确认提交')
  await pupil.getByText('已提交报错').waitFor()

  await goTo(operator, '#/admin/question-reports')
  await operator.getByRole('tab', { name: '按模板' }).click()
  await press(cardOf('疑似模板问题'), '查看报错明细')
  const card = cardOf('答案多了一个零')
  await press(card, /^仲裁/)
  await card.getByLabel(/^学生正确/).check()
  await press(card, '确认仲裁')
  await card.getByText('确认答案:14 · 修正作答 1 条').waitFor()
  await card.getByLabel('奖励积分').fill('30')
  await card.getByLabel('糖豆(选填)').fill('8')
  await press(card, '发放奖励')
  await operator.getByText('已发放 30 积分 + 8 糖豆,该家庭当前余额 578.75').waitFor()

  await goTo(operator, '#/admin/student-attempts')
  await operator.getByPlaceholder(/^搜索 学生姓名/).fill('小苗')
  await operator.getByText('命中 1 人').waitFor()
  await press(operator, /苏小苗/)
  await operator.getByText(/量得两个村庄/).click()
  await operator.getByText(/7 厘米代表 7 × 2/).waitFor()
  expect(await operator.getByRole('button', { name: /题目有问题/ }).count()).toBe(0)
})

test('a broadcast arrives in the message centre, beside the rewards', async () => {
  await goTo(operator, '#/admin/messages')
  await operator.getByLabel(/^标题/).fill('周日凌晨维护')
  await operator.getByLabel(/^内容/).fill('两点到三点不能练习。')
  await press(operator, '全员群发')
  await operator.getByText('📢 群发').waitFor()

  await goTo(pupil, '#/messages')
  for (const text of ['两点到三点不能练习', '60 积分已存入家庭账户', '8 糖豆已存入'])
    await pupil.getByText(text).waitFor()
})
