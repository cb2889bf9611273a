import { expect, test } from 'vitest'
import { startWorld } from './support.ts'

const world = await startWorld()

test('the page opens and the service answers it', async () => {
  const page = await world.open()
  expect(await page.title()).toBe('Vellora')
  const health = await page.evaluate(async (base) => (await fetch(`${base}/health`)).json(), world.service.pupils)
  expect(health).toEqual({ status: 'ok' })
})
