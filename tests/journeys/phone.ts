import type { Page } from 'playwright-core'
import type { World } from '../world.ts'

/** Asks for a code and drags the puzzle's piece into its gap; answers the code that the page is told. */
export async function proveThePhone(world: World, page: Page, scope = page.locator('main form')): Promise<string> {
  const asked = page.waitForResponse((answer) => answer.url().endsWith('/captcha/slider/challenge') && answer.ok())
  await scope.getByRole('button', { name: '发送验证码' }).click()
  const { challengeId } = await (await asked).json()
  const { gap } = await world.control<{ gap: number }>(`GET /slider/${challengeId}`)
  const handle = page.getByRole('slider')
  // The piece is drawn over the picture once both are there.
  await page.getByText('拖动下方滑块完成拼图').waitFor()
  // Hovering waits until the dialog has come to rest.
  await handle.hover()
  const box = (await handle.boundingBox())!
  const track = (await handle.locator('..').boundingBox())!
  const [x, y] = [box.x + box.width / 2, box.y + box.height / 2]
  await page.mouse.move(x, y)
  await page.mouse.down()
  for (let step = 1; step <= 12; step++) {
    await page.mouse.move(x + (gap * track.width * step) / 12 / 320, y)
    // At the pace of a hand.
    await page.waitForTimeout(20)
  }
  const sent = page.waitForResponse((answer) => answer.url().endsWith('/sms/codes') && answer.ok())
  await page.mouse.up()
  return (await (await sent).json()).debugCode
}
