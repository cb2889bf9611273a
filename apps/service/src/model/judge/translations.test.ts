import { expect, test } from 'vitest'
import { isTranslated } from '#model/practice/readingPassages.ts'
import { NOVEL_CHAPTERS } from '#seed/classics/chapters.ts'
import { inPlainWords } from '#seed/plainWords.ts'
import { PASSAGES } from '#seed/reading/library.ts'
import { compareTranslation } from './translations.ts'

const SENTENCES = [
  ...NOVEL_CHAPTERS.flatMap(({ sentences }) =>
    sentences.flatMap(({ en, zh, points }) => (zh ? { text: en, zh, points } : [])),
  ),
  ...PASSAGES.filter(isTranslated).flatMap(({ sentences, questions }) =>
    questions.map(({ sentenceIndex, reference, keyPoints }) => ({
      text: sentences[sentenceIndex - 1].text,
      zh: reference,
      points: keyPoints.map(({ words }) => words),
    })),
  ),
]

const judge = (start: string, mine: string) => {
  const { zh, points } = SENTENCES.find(({ text }) => text.startsWith(start))!
  const { score } = compareTranslation(mine, zh, points)
  return score >= 0.9 ? 'right' : score >= 0.6 ? 'in part' : 'wrong'
}

test('every reference says all that its sentence asks for, and nothing says it', () => {
  expect(SENTENCES.filter(({ zh, points }) => compareTranslation(zh, zh, points).score < 1)).toEqual([])
  const wordings = SENTENCES.flatMap(({ points }) => points.flat())
  // Words that plain Chinese leaves out would match anything.
  expect(wordings.filter((wording) => new RegExp(inPlainWords(wording)).test(''))).toEqual([])
})

test.each([
  ['One spring', '有一年春天，老爷爷在园子里栽下一棵萝卜。'],
  ['The Wind blew', '北风尽其所能地吹。'],
  ['Their house was small', '他们家的房子不大，因为盖房用的木头要用马车从好多里外运过来。'],
  ['At first Dorothy', '起先，多萝西还以为自己失去它了。'],
  ['Then the Sun', '随后太阳露出脸来，暖洋洋地洒在路上。'],
  ['From the door', '从门口望去，多萝西除了灰蒙蒙的草原什么都看不到。'],
  ['It was Toto', '是托托逗笑了多萝西。'],
  ['His small eyes', '在他那滑稽的鼻子两旁，一双小眼睛快乐地闪烁着。'],
  ['The house turned', '屋子旋转了两三次，缓缓地升上天空'],
  ['In spite of', '虽然很吵，但她很快就睡着了。'],
  ['Hour after hour', '几个小时过去了，多萝西慢慢克服了恐惧。'],
  ['因释其耒', '于是他丢掉锄头守着树桩，盼望再捡到兔子。'],
  ['It took her ten', '她花10分钟打一个单词，而且拒绝让我帮她。'],
  ['群儿戏于庭', '有一群小孩在做游戏，有个孩子登上水缸，一不小心掉进水里淹没了。'],
  ['众皆弃去', '别的孩子都扔下他逃走了，司马光搬起一块石头打破水缸，'],
  ['谈笑有鸿儒', '和我谈笑的都是有学问的人，来往的没有不识字的人。'],
])('“%s” may be translated as “%s”', (start, mine) => {
  expect(judge(start, mine)).toBe('right')
})

test.each([
  ['Their house was small', '他们的房子很大，因为盖房子的木料得用马车从很远的地方运来。'],
  ['It grew bigger', '它越来越小。'],
  ['Their house was small', '他们的房子不小，因为盖房子的木料得用马车从很远的地方运来。'],
  ['It had only one room', '房子只有一个房间，里面有一个炉子、一张桌子和三张床。'],
  ['"My aunt and uncle', '多萝西说：“我担心我的叔叔和婶婶。”'],
  ['"Can you help me', '“我能帮你找到回家的路吗？”'],
  ['The Witch of the North picked', '多萝西把鞋捡起来，递给了北方女巫。'],
  ['Aunt Em opened', '爱姆婶婶打开地板上的活门，顺着梯子爬了上去。'],
  ['Toto did not like', '托托非常喜欢这样。'],
  ['The three men', '三个男人穿着白衣服，那个女人穿着蓝衣服。'],
  ['At last a little mouse', '最后，一只小老鼠也来帮忙'],
  ['She had never seen', '今天天气很好，我去公园玩'],
  ['When children in Beijing', '伦敦的孩子吃午饭时，北京的孩子还在睡觉。'],
  ['怀民亦未寝', '怀民已经睡了，我一个人在院子里散步。'],
  ['She pulled him', '她把他拉回屋外，关上了门。'],
  ['Uncle Henry sat', '亨利叔叔坐在门口的台阶下，焦急地望着天空。'],
])('“%s” doesn’t say “%s”', (start, mine) => {
  expect(judge(start, mine)).not.toBe('right')
})
