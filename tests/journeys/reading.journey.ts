import { expect, test } from 'vitest'
import { startWorld } from './support.ts'

const world = await startWorld()

/** Holds every grading stream after its start event until `endStreams` is called; the second then breaks off. */
function holdStreams() {
  const realFetch = window.fetch
  const released = new Promise((release) => Object.assign(window, { endStreams: release }))
  let count = 0
  window.fetch = async (address, init) => {
    const response = await realFetch(address, init)
    if (!String(address).endsWith('/submit/stream')) return response
    const breaks = ++count === 2
    const [start, ...rest] = (await response.text()).split(/(?<=\n\n)/)
    const frames = new ReadableStream<string>({
      start(stream) {
        stream.enqueue(start)
        released.then(() => {
          if (breaks) return stream.error(new TypeError('network error'))
          stream.enqueue(rest.join(''))
          stream.close()
        })
      },
    })
    return new Response(frames.pipeThrough(new TextEncoderStream()), response)
  }
}

test('a passage is read to its summary while three streams run, of which one breaks off', async () => {
  const page = await world.openAs('pupil', encodeURI('#/reading?genre=现代文'))
  const main = page.getByRole('main')
  await page.evaluate(holdStreams)
  await main.getByRole('listitem').filter({ hasText: '蒲公英' }).getByRole('button', { name: '开始训练' }).click()

  const submit = async (sentence: RegExp, thought: string) => {
    await main.getByText(sentence).waitFor()
    await main.getByRole('textbox', { name: '我的理解' }).fill(thought)
    await main.getByRole('button', { name: '提交本句' }).click()
  }
  await submit(/^蒲公英不会/, '指种子，让人好奇。')
  await submit(/^黄花谢了/, '写它从黄花变成了白色的绒球。')
  await submit(/^凑近看/, '把细毛比作降落伞。')
  await main.getByText(/^下雨天/).waitFor()
  await page.evaluate('endStreams()')
  await submit(/^下雨天/, '晴天绒毛干，风才吹得动。')
  await submit(/^哪怕/, '它很好看。')

  await main.getByText(/整篇读完！获得 \d+ 颗糖豆/).waitFor()
  expect(await main.locator('[data-count] b').allTextContents()).toEqual(['4', '0', '1', '0'])
  await main.getByRole('button', { name: '查看全部' }).click()
  await page.locator('summary', { hasText: '第 2 句' }).getByText('得分 100%').waitFor()
  await page.keyboard.press('Escape')
  await main.getByRole('link', { name: '回到选文库' }).click()
  await main.getByRole('listitem').filter({ hasText: '蒲公英' }).getByText('已完成').waitFor()
})

test('three sentences of the novel, a word looked up, and half a word that survives the back button', async () => {
  const page = await world.openAs('newcomer', '#/training/classics')
  const main = page.getByRole('main')
  const button = (name: string) => page.getByRole('button', { name, exact: true })
  const editor = main.getByRole('textbox', { name: '我的译文' })
  await button('从第 1 章开始').click()
  await main.getByRole('button', { name: /与芒奇金人会面/ }).click()

  const translate = async (text: string, index: number) => {
    await editor.fill(text)
    await button('写完，下一句').click()
    await main
      .locator('.cl-rv', { hasText: `第 ${index} 句` })
      .locator('.cl-rv-score')
      .waitFor()
  }
  await translate('多萝西被突然的震动惊醒了。', 1)
  await translate('床很软。', 2)
  await button('关闭详情').click()
  await main.getByText(/参考译文先不公布/).waitFor()
  await translate('托托把冰凉的小鼻子贴在她脸上。', 3)

  await button('filled').click()
  await button('查看解释').click()
  await page.getByRole('dialog').getByText('装满').waitFor()
  await main.getByText('第 2 章 · 第 4 句').waitFor()
  await button('知道了').click()

  await editor.pressSequentially('房子不再动了，阳')
  await page.goBack()
  await main.getByRole('button', { name: /与芒奇金人会面/ }).click()
  await button('上一句').click()
  expect(await editor.inputValue()).toBe('房子不再动了，阳')

  const elsewhere = await world.openAs('newcomer', '#/training/classics/oz-1-wonderful-wizard/2')
  await elsewhere.getByRole('button', { name: /房子不再动了，阳/ }).waitFor()
})
