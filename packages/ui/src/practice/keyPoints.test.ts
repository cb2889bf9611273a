/*
 * Checks which key points `filterKeyPoints` keeps, going through its reasons for dropping one and
 * then through malformed input. Most cases go through `kept`, which builds the points and returns
 * the surviving texts, so the order is compared too.
 */
import { expect, test } from 'vitest'
import { filterKeyPoints, type KeyPointContext } from './keyPoints.ts'

const kept = (points: [text: string, expectation?: string][], context: KeyPointContext = {}) =>
  filterKeyPoints(
    points.map(([text, expectation = '']) => ({ text, expectation })),
    context,
  ).map(({ item }) => item.text)

test('echoes of the options are dropped', () => {
  const options = ['A. 防止冷凝水倒流', '加快反应', '短']
  // Containment counts both ways: the second point contains the unlabelled option, the third is a
  // part of it. 短 is under four characters and could only match a whole point.
  expect(
    kept([['加快反应'], ['为了防止冷凝水倒流而向下倾斜'], ['冷凝水倒流'], ['加热高锰酸钾'], [' ']], { options }),
  ).toEqual(['加热高锰酸钾'])
})

test('echoes of the answer are dropped, numbers as whole numbers', () => {
  const answer = { answer: '12' }
  expect(
    kept(
      [
        ['总数', '一共 120 本'],
        ['份数', '所以是 12 本'],
        ['比例', '得 3.12'],
      ],
      answer,
    ),
  ).toEqual(['总数', '比例'])
  // Five characters are too few for the text itself to count as an echo; the nine of the next case
  // are enough.
  expect(kept([['一览众山小', '这一句']], { answer: '“一览众山小。”' })).toEqual(['一览众山小'])
  expect(kept([['红军长征的历史意义', '要点']], { answer: '红军长征的历史意义' })).toEqual([])
  expect(kept([['甲', '选甲']], { answer: '甲' })).toEqual(['甲'])
})

test('instructions about the blank are dropped', () => {
  const instructions = [
    '在 ____ 上',
    '（ ）',
    '请在下面的横线上',
    '空格中填一个数',
    '写出恰当的词语',
    '答案写在',
    '答：',
  ]
  expect(kept([...instructions.map((text): [string] => [text]), ['三边长相等']])).toEqual(['三边长相等'])
})

test('what has nothing to do with the stem goes, unless that is everything', () => {
  const content = '甲、乙两地相距 60 千米'
  expect(kept([['两地相距60千米'], ['比例尺'], ['地']], { content })).toEqual(['两地相距60千米', '地'])
  expect(kept([['比例尺'], ['单位换算']], { content })).toEqual(['比例尺', '单位换算'])
})

test('positions are those of the list that came in, and nonsense is survived', () => {
  const points = [{ text: 5 }, null, { text: '两地相距' }] as never
  // The first two points have no text to show and go, yet the third keeps its position 2.
  expect(filterKeyPoints(points, { content: '甲乙两地相距很远', answer: '很远' }).map(({ index }) => index)).toEqual([
    2,
  ])
  expect(filterKeyPoints(undefined, {})).toEqual([])
})
