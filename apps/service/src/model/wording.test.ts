import { expect, test } from 'vitest'
import { likeness } from './wording.ts'

test.each([
  ['房子转了两三圈，慢慢升到了空中。', '屋子旋转了两三次，缓缓地升上天空', true],
  ['尽管声音很吵，她还是很快就睡熟了。', '虽然有噪音，她不久就睡着了', true],
  ['从门口望出去，多萝西只能看见灰色的草原。', '从门口多萝西除了灰色的草原什么也看不见', true],
  ['托托一点也不喜欢这样。', '托托非常喜欢这样', false],
  ['最后，一只小老鼠也来帮忙，萝卜终于拔出来了。', '最后，一只小老鼠也来帮忙', false],
  ['我从来没有见过这么美的景色。', '今天天气很好，我去公园玩', false],
])('“%s” translated as “%s” is close: %s', (reference, mine, isClose) => {
  expect(likeness(mine, reference) > 0.7).toBe(isClose)
})
