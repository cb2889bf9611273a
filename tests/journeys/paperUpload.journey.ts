/*
 * Sends photos through the upload of loose pages, from file picker and camera to the finished
 * paper and its later editing. A painted photo is written as a film that the browser plays as its
 * camera. The pictures are then checked by their pixels, through size and the place of a red mark,
 * so turning and cropping are proven on the image itself. The other tests cover refused, repeated,
 * too small, too many and too large photos, with the thumbnails showing what was kept.
 */
import { mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import type { Locator, Page } from 'playwright-core'
import { afterAll, expect, test } from 'vitest'
import { paintPhoto, SCENES } from '../../packages/ui/src/papers/camera/find/paintedPhotos.fixture.ts'
import { fakeCamera, writeFilm } from './film.ts'
import { pickPhotos } from './pickPhotos.ts'
import { button, startWorld } from './support.ts'

const folder = mkdtempSync(join(tmpdir(), 'vellora-film-'))
const film = join(folder, 'camera.y4m')
// Runs after the last test, since the browser reads its camera picture from this folder.
afterAll(() => rmSync(folder, { recursive: true }))
// The film has to be on disk before the world starts, because its path is handed over as a browser
// switch.
writeFilm(film, paintPhoto(SCENES.slanted, 1920, 1440))
const world = await startWorld({ switches: fakeCamera(film) })

const thumbnails = (page: Page) => page.getByTitle('点击放大查看')
const told = (page: Page, text: string | RegExp) => page.getByText(text).first().waitFor()

async function openUpload(who: 'pupil' | 'newcomer') {
  const page = await world.openAs(who, '#/exam-papers')
  await page.getByRole('tab', { name: /散页/ }).click()
  await button(page, '上传散页').click()
  return page
}

/** Draws the lower right corner of the frame in, to these shares of width and height. */
async function crop(page: Page, width: number, height: number) {
  const dialog = page.getByRole('dialog', { name: /^裁剪/ })
  // Hovering puts the mouse on the handle, so the press below grabs it. The target is a share of
  // the picture on screen: 0.8 of a picture 500 wide that starts at x 100 is x 500.
  await dialog.getByLabel('右下角').hover()
  const picture = (await dialog.locator('img').boundingBox())!
  await page.mouse.down()
  await page.mouse.move(picture.x + width * picture.width, picture.y + height * picture.height, { steps: 4 })
  await page.mouse.up()
  await button(dialog, '确定').click()
}

/** The size of a picture, and the corner in which it has the red mark that every test page bears at its top left. */
const lookAt = (image: Locator) =>
  image.evaluate(async (element: HTMLImageElement) => {
    // Drawing an image that isn't decoded yet would leave the canvas empty, and no corner could be
    // told from another.
    await element.decode()
    const context = new OffscreenCanvas(100, 100).getContext('2d')!
    context.drawImage(element, 0, 0, 100, 100)
    // The picture is squeezed to 100 by 100, so the same four points work for any size. Red has
    // little green in it while paper has much, so a green value under 100 means the mark. If no
    // corner has it, `mark` is undefined.
    const corners = { topLeft: [2, 2], topRight: [97, 2], bottomRight: [97, 97], bottomLeft: [2, 97] }
    const mark = Object.entries(corners).find(([, [x, y]]) => context.getImageData(x, y, 1, 1).data[1] < 100)?.[0]
    return { width: element.naturalWidth, height: element.naturalHeight, mark }
  })

test('picked and shot pages become one paper although the answer is lost, and can be edited afterwards', {
  timeout: 180_000,
}, async () => {
  await world.control('PUT /papers/pace', { msPerStep: 100 })
  const page = await openUpload('newcomer')
  await pickPhotos(page, [{}, {}, {}])
  await button(page, '拍第 4 页').click()
  // The outline reaches the state "fit" once the page has been found in the camera picture, and
  // the shot waits for that. Finding it takes longer than usual steps, hence the wider limit.
  await page.locator('[data-state="fit"] polygon').waitFor({ timeout: 30_000 })
  await button(page, '拍这一张').click()
  await button(page, '完成（1）').click()
  await told(page, /^4 页 · 合计/)

  await button(page, '↻').first().click()
  await told(page, '第 1 页 · 已转 90°')
  await button(page, '裁剪').nth(1).click()
  await crop(page, 0.8, 0.8)
  await page.getByRole('dialog').waitFor({ state: 'detached' })

  await thumbnails(page).last().click()
  const viewer = page.getByRole('dialog', { name: '放大查看照片' })
  await page.keyboard.press('ArrowRight')
  await told(page, '原图 1600×1200')
  await button(viewer, '200%').click()
  await page.mouse.move(600, 500)
  await page.mouse.down()
  await page.mouse.move(400, 350, { steps: 3 })
  await page.mouse.up()
  // At 200% a picture 1600 wide measures 3200. The drag goes from x 600 to 400, and the left edge
  // must end up at -200.
  expect(await viewer.getByRole('img').boundingBox()).toMatchObject({ x: -200, width: 3200 })
  await page.keyboard.press('Escape')

  // The upload arrives but its reply doesn't, so the page can't know whether a paper was made. The
  // tab must then show one paper, and sending the same pages again must lead to a result and not
  // to a second paper.
  await world.control('POST /fault', { kind: 'lost-reply', match: '/exam-papers', method: 'POST' })
  await button(page, '开始识别并分析').click()
  await told(page, '可能已经成功')
  await page.getByRole('tab', { name: '散页 1' }).waitFor()
  await button(page, '开始识别并分析').click()
  await told(page, /本题组结论|逐题结论/)

  await button(page, '编辑手写题').first().click()
  const drawer = page.getByRole('dialog', { name: '编辑这份手写题' })
  const tile = (number: number) => drawer.getByRole('listitem', { name: `第 ${number} 页` })
  // While a picture is being replaced, decoding may fail. Turning that into null lets the poll try
  // again and not end the test.
  const shown = (number: number) => expect.poll(() => lookAt(tile(number).locator('img')).catch(() => null))
  // The page was 1200 by 1600 with its mark at the top left. A quarter turn to the right makes it
  // 1600 by 1200 and takes the mark to the top right.
  await shown(1).toEqual({ width: 1600, height: 1200, mark: 'topRight' })
  // Cropped to 0.8, a width of 1200 becomes 960. The precision -2 accepts anything less than 50
  // pixels away, since a dragged corner isn't exact.
  await shown(2).toMatchObject({ width: expect.closeTo(960, -2), mark: 'topLeft' })

  await button(tile(3), '↺').click()
  await shown(3).toEqual({ width: 1600, height: 1200, mark: 'bottomLeft' })
  await button(tile(3), '裁剪').click()
  await crop(page, 0.75, 0.75)
  await told(page, /第 3 页已裁剪/)
  // 0.75 of 1600 by 1200 is 1200 by 900. The turn to the left had moved the mark to the bottom
  // left, and the crop cuts the lower quarter away, so no mark is left.
  const cut = { width: expect.closeTo(1200, -2), height: expect.closeTo(900, -2), mark: undefined }
  await shown(3).toEqual(cut)

  await button(tile(3), '←').click()
  await told(page, '已把第 3 页和第 2 页对调。')
  // The cropped picture must have moved with its page, not just the page's number.
  await shown(2).toEqual(cut)
  await button(drawer, '按这个顺序排').click()
  await told(page, '已按建议排好页序。')
  await button(tile(4), '删除').click()
  await button(tile(4), '确认删').click()
  await told(page, /已删除第 4 页.*现在共 3 页。/)

  await button(drawer, '关闭').click()
  await page.getByRole('button', { name: /返回/ }).first().click()
  await told(page, '待重新分析')
  // The newcomer's upload was sent twice and edited since, and there must still be a single paper.
  expect(await page.locator('.exam-item').count()).toBe(1)
})

test('a rejected page and a duplicate leave the photos where they are', async () => {
  const page = await openUpload('pupil')
  const photos = [{}, { fill: 'blank' }] as const
  await pickPhotos(page, photos)
  await told(page, /^2 页 · 合计/)
  await button(page, '开始识别并分析').click()
  await told(page, '能勉强用')
  expect(await thumbnails(page).count()).toBe(2)
  // Analysing in spite of the warning stores this batch. Without that, the second pass would have
  // nothing to be a duplicate of.
  await button(page, '仍然分析（可能识别不准）').click()
  await page.getByRole('button', { name: /返回/ }).first().click()

  await button(page, '上传散页').click()
  await pickPhotos(page, photos)
  await told(page, /^2 页 · 合计/)
  await button(page, '开始识别并分析').click()
  await button(page, '仍然分析（可能识别不准）').click()
  const question = page.getByRole('dialog', { name: '这批照片已经传过一份' })
  await question.getByText(/2 张 · .* 传的/).waitFor()
  await button(question, '取消').click()
  // Cancelling at the duplicate question must keep both photos ready in the upload.
  expect(await thumbnails(page).count()).toBe(2)
})

test('each of the four limits has its own sentence and costs no earlier photo', { timeout: 180_000 }, async () => {
  const page = await openUpload('pupil')
  // 719 is one pixel below the limit, so the second photo is refused and the first stays. The 720
  // used further down is just enough.
  await pickPhotos(page, [{}, { width: 719 }])
  await told(page, '「2.jpg」太小（最短边 < 720 像素），请靠近重拍')

  const small = { width: 720, height: 720, fill: 'blank' } as const
  await pickPhotos(page, Array(20).fill(small))
  // One photo is already there and the limit is 20, so of twenty more 19 fit and one is ignored.
  await told(page, '最多还能加 19 张，多出的已忽略')
  await told(page, /^20 页 · 合计/)
  expect(await button(page, '已到页数上限').isDisabled()).toBe(true)

  await button(page, '收起上传').click()
  await button(page.getByRole('dialog'), '确认').click()
  await button(page, '上传散页').click()
  // Noise hardly compresses, so a few pictures are enough to reach the limit on size, well before
  // the one on page count.
  await pickPhotos(page, Array(3).fill({ width: 2000, height: 2000, fill: 'noise' }))
  await told(page, /^3 页 · 合计/)
  await pickPhotos(page, Array(5).fill({ width: 1200, height: 1200, fill: 'noise' }))
  await told(page, /照片合计超过单次上传上限（10.0MB），最后 \d 张/)
  await told(page, /页已自动压到 1200 长边/)
  const kept = await thumbnails(page).count()
  // The three photos from the first batch must survive, whatever number of the later five was
  // turned away.
  expect(kept).toBeGreaterThanOrEqual(3)

  // Within the budget only a photo that grows in being turned passes the limit of a request.
  await page.evaluate(() => {
    // From here on a canvas encoded this way yields 12,000,000 characters of base64, which stand
    // for 9,000,000 bytes. Turning one page therefore takes the request past 16.0MB, though the
    // photos had been accepted.
    HTMLCanvasElement.prototype.toDataURL = () => `data:image/jpeg;base64,${'A'.repeat(12_000_000)}`
  })
  await button(page, '↻').first().click()
  await button(page, '开始识别并分析').click()
  await told(page, /超过单次上传上限 16.0MB/)
  // The refusal must not cost any photo, so the pupil can still remove one and try again.
  expect(await thumbnails(page).count()).toBe(kept)
})
