import { expect, test } from 'vitest'
import { PASSAGES } from '#seed/reading/library.ts'
import { explain } from './sentenceExplanations.ts'

const QUESTIONS = PASSAGES.filter(({ genre }) => genre === '现代文').flatMap(({ questions }) => questions)

test('every reference is right, and none with a denial in front', () => {
  const passing = (wording: (reference: string) => string) =>
    QUESTIONS.filter((question) => explain(wording(question.reference), question).score >= 0.8)
  expect(passing((reference) => reference)).toHaveLength(QUESTIONS.length)
  expect(passing((reference) => `不是${reference}`)).toEqual([])
})

test.each([
  ['小洞是谁咬出来的？', ['不是小鸟，虫子咬的', '不是小鸟咬的，是小虫'], ['不是小虫咬的，小鸟吃的']],
  ['“我”为什么每天给小虫一片菜叶？', ['不是因为小虫想和我一起玩耍，它要吃菜叶才能长大'], []],
  ['太阳出来了，蜗牛为什么要缩进壳里？', ['不是害怕，它怕太阳晒'], ['不是怕太阳晒干身体']],
  ['鸭子们为什么停在路边？', ['不是鸭子累了，车太多'], ['不是因为车太多，过不去', '不是因为汽车太多，它们过不去']],
  ['米粒自己会走吗？它是怎么动起来的？', ['不是米粒，蚂蚁搬的', '不是米粒自己走，蚂蚁们一起搬的'], []],
  ['这些花其实是什么？', ['不是水，冰', '不是水，是冰'], ['不是冰']],
  ['“小太阳”说的是什么？', ['不是真的太阳，黄扣子'], ['不是说的是那颗黄扣子']],
  ['“多半”可以去掉吗？为什么？', ['不可以，不是每次都这样'], ['可以，每次都这样']],
  ['写多花了钱，是在责怪工人们吗？', ['不是责怪，写出了他们爱护生命', '不是，他们爱护燕子'], []],
  ['他们为什么要围住土坡？', ['怕把燕子吓跑'], ['想把燕子吓跑']],
  ['信上没有字，外公为什么说“写得真清楚”？', ['外公一看就知道'], ['字写得好看']],
  ['这时候“我”的心情怎样？', ['没有橡皮，很着急'], ['没有着急']],
  ['“稳稳地”说明了什么？', ['椅子没有摇晃，修好了'], ['椅子没有修好']],
  ['“我”为什么每天给小虫一片菜叶？', ['因为小虫没有吃的'], ['小虫没有吃菜叶']],
  ['影子为什么不见了？', ['没有阳光了', '树下没有阳光'], ['大树没有挡']],
  ['“小门”说的是什么？', ['没有牙齿的地方'], []],
  ['中午光脚走在海边，沙滩和海水哪个更烫？', ['海水没有沙滩热'], []],
  ['“我”的门牙怎么了？', ['快要掉了'], ['门牙没有掉']],
  ['“我”由此会猜想到什么？', ['小满不想读了'], ['不是小满读到这里放弃了']],
])('%s', (asked, right, wrong) => {
  const question = QUESTIONS.find((each) => each.question === asked)!
  const passing = [...right, ...wrong].filter((answer) => explain(answer, question).hits.every(Boolean))
  expect(passing).toEqual(right)
})

test('whoever says one of two things in plain words is half right', () => {
  const question = QUESTIONS.find(({ question }) => question.startsWith('“它的孩子”指什么？'))!
  expect(explain('是小种子', question).score).toBeGreaterThanOrEqual(0.5)
  expect(explain('是蒲公英的花', question).score).toBeLessThan(0.5)
})
