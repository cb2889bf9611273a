/*
 * Drives two operator pages through the browser. The first test follows a drawn picture through
 * scaling, cropping and the forms of recognition, then checks that outlines and rows answer each
 * other without a new request. Its steps build on one another: the earlier runs fill the list that
 * is looked back at, and the result of the parallel run supplies the outlines. The second test
 * holds back the rebuild request, so that it can use another tab while the rebuild is certainly
 * unfinished.
 */
import type { Locator, Page, Route } from 'playwright-core'
import { expect, test } from 'vitest'
import { press, startWorld } from './support.ts'

const world = await startWorld()

const isInView = (part: Locator) =>
  part.evaluate((element) => {
    // The part must lie in the window with its full height; a partly visible one does not count.
    const { top, bottom } = element.getBoundingClientRect()
    return top >= 0 && bottom <= innerHeight
  })

/** A PNG that is transparent but for a blue left half. */
async function pickPicture(page: Page, width: number, height: number) {
  const base64 = await page.evaluate(
    (size) => {
      const canvas = Object.assign(document.createElement('canvas'), size)
      const context = canvas.getContext('2d')!
      context.fillStyle = '#00f'
      context.fillRect(0, 0, size.width / 2, size.height)
      return canvas.toDataURL().split(',')[1]
    },
    { width, height },
  )
  // The wait starts before the click, otherwise the event could pass unheard.
  const [chooser] = await Promise.all([
    page.waitForEvent('filechooser'),
    page.getByText(/点击选择图片|点击可换图/).click(),
  ])
  await chooser.setFiles({ name: 'page.png', mimeType: 'image/png', buffer: Buffer.from(base64, 'base64') })
}

/** The kind of the image that will be sent, and how red it is at its left and right edge. */
const prepared = (page: Page) =>
  page.getByAltText('待识别图片').evaluate(async (image: HTMLImageElement) => {
    await image.decode()
    // Squeezed to ten pixels of four bytes each: byte 0 is the red of the first pixel, byte 36
    // that of the tenth.
    const context = new OffscreenCanvas(10, 1).getContext('2d')!
    context.drawImage(image, 0, 0, 10, 1)
    const { data } = context.getImageData(0, 0, 10, 1)
    return [image.src.split(';')[0], Math.round(data[0] / 255), Math.round(data[36] / 255)]
  })

test('a photo is scaled, cropped from its full size, and read in every form', async () => {
  const page = await world.openAs('operator', '#/admin/ocr-test')
  await pickPicture(page, 900, 600)
  await page.getByText('发送尺寸 900×600').waitFor()
  // Blue has no red, hence 0 on the left. The right half was transparent and JPEG knows no
  // transparency; 1 shows that it became light, not black.
  expect(await prepared(page)).toEqual(['data:image/jpeg', 0, 1])
  await pickPicture(page, 4000, 3000)
  // The longer side is brought to 1600, a factor of 0.4; the picture of 900×600 above kept its
  // size.
  await page.getByText('发送尺寸 1600×1200').waitFor()

  await press(page, '裁剪')
  // Measured after the hover, which waits until the image has loaded and the dialog stands still.
  await page.getByLabel('左边', { exact: true }).hover()
  const frame = (await page.getByRole('dialog').locator('img').boundingBox())!
  await page.mouse.down()
  // Moves the left edge to 60% of the width, beyond the blue half that ends at 50%.
  await page.mouse.move(frame.x + 0.6 * frame.width, frame.y + frame.height / 2, { steps: 4 })
  await page.mouse.up()
  await press(page, '确定')
  await page.getByText('page-crop.jpg').waitFor()
  await page.getByLabel(/^发送尺寸/).selectOption('0')
  // 40% of 4000 leaves about 1600 at the full height of 3000. A crop from the scaled picture would
  // give only about 640×1200. The pattern allows for a few pixels of drag.
  await page.getByText(/^发送尺寸 1[56]\d\d×3000/).waitFor()
  // Light at both edges now: the blue half was cut away.
  expect(await prepared(page)).toEqual(['data:image/jpeg', 1, 1])
  await page.getByLabel(/^发送尺寸/).selectOption('1024')
  await page.getByText(/^发送尺寸 \d+×1024/).waitFor()

  await press(page, '单项识别')
  // Each form with a text that its result has to show.
  for (const [form, found] of [
    ['识别文字', '综合练习'],
    ['识别区块', '判定 全页投票'],
    ['识别题干', '共用文章 1 篇'],
    ['识别选项', 'B. x² − 4'],
    ['红笔判题', '80%'],
    ['黑笔作答', '（卷面空白）'],
    ['阅读理解', '↑ 上文在此处被截断'],
  ]) {
    await press(page, form)
    await press(page, '开始识别')
    await page.getByText(found).waitFor()
  }
  await press(page, '整卷识别')
  await press(page, '开始整卷识别')
  for (const part of ['复制原始输出', '复制判题表', '复制作答表', '复制结果表']) await page.getByText(part).waitFor()
  await press(page, '分项并行')
  await press(page, '并行识别 5 项')
  await page.getByText('5 项全部成功').waitFor()
  // Nine runs have been started: seven single forms, the whole paper and the parallel one. Eight
  // of them are offered for a look back.
  expect(await page.getByText('点击回看').count()).toBe(8)
  await page.getByText('点击回看').nth(1).click()
  await expect.poll(() => isInView(page.getByRole('heading', { name: '识别结果' }))).toBe(true)
  await page.getByText('点击回看').first().click()

  // Recorded from here on, to show that another reading of the coordinates is worked out from the
  // result at hand.
  const requests: string[] = []
  page.on('request', (request) => requests.push(request.url()))
  // Decimals are dropped, so 12.34% and 12.31% both count as 12% and rounding makes no difference.
  const outlines = () =>
    page.locator('[data-ocr-box]').evaluateAll((all) => all.map((box) => box.style.cssText.replace(/\.\d+/g, '')))
  // Taken before a reading is chosen by hand, as the measure for the eight combinations below.
  const decided = await outlines()
  const read: Record<string, string[]> = {}
  for (const unit of ['norm', 'percent', 'pixel', 'permille'])
    for (const shape of ['xywh', 'xyxy']) {
      await page.getByLabel('坐标读法').selectOption(`${unit}-${shape}`)
      read[`${unit}-${shape}`] = await outlines()
    }
  // Exactly one combination may draw what the page drew by itself; two would mean that the sample
  // cannot tell them apart.
  expect(Object.keys(read).filter((reading) => String(read[reading]) === String(decided))).toEqual(['permille-xyxy'])
  expect(read['norm-xywh']).toEqual([])
  expect(requests.filter((url) => url.includes('ocr-test'))).toEqual([])

  const rows = page.getByRole('region', { name: '区块', exact: true })
  await page.locator('[data-ocr-type=figure]').hover()
  await rows.locator('[data-hovered]', { hasText: '（无文字）' }).waitFor()
  await rows.getByText('综合练习').hover()
  await page.locator('[data-ocr-type=title][data-hovered]').waitFor()
  // The outline and its row, and nothing else: the pair marked before has been released.
  expect(await page.locator('[data-hovered]').count()).toBe(2)

  await page.getByLabel(/max_tokens/).fill('256')
  await press(page, '并行识别 5 项')
  // Between one and four failures: the small limit must break some parts while others still
  // succeed.
  await page.getByText(/^[1-4]\/5 项失败/).waitFor()
})

test('a rebuild is still running after a search on another tab, and then renews the counts', async () => {
  const page = await world.openAs('operator', '#/admin/vector')
  const held: Route[] = []
  // Neither answered nor passed on, so the rebuild stays pending until the test continues it.
  await page.route('**/admin/vector/rebuild', (route) => void held.push(route))
  // The starting count, against which the renewed one is told apart at the end.
  await page.getByText('student_emb 0 条').waitFor()
  await page.getByRole('tab', { name: '重建向量库' }).click()
  await press(page, '重建向量库')
  await press(page, '确认')

  await page.getByRole('tab', { name: /^语义搜索/ }).click()
  await page.getByPlaceholder(/^自然语言查询/).fill('等腰三角形')
  await page.keyboard.press('Enter')
  await page.getByRole('button', { name: '查看', exact: true }).first().click()
  await page.getByText(/^答案: /).waitFor()

  await page.getByRole('tab', { name: '重建向量库' }).click()
  for (const name of ['重建中(耗时较长)...', '仅重嵌入题目'])
    expect(await page.getByRole('button', { name }).isDisabled()).toBe(true)
  // One request in all, so returning to the tab did not start a second rebuild. It also makes sure
  // that there is one to continue.
  await expect.poll(() => held.length).toBe(1)
  await held[0].continue()
  await page.getByText('重建完成').waitFor()
  // A count above 0 has to appear without a reload.
  await page.getByText(/student_emb [1-9]\d* 条/).waitFor()
})
