import { expect, test } from 'vitest'
import { entryOf } from '#domain/lookup.ts'
import { ERROR_CAUSES } from '#domain/subjects.ts'
import { dimensionsShownBy } from '#model/practice/dimensions.ts'
import type { Question } from '#model/practice/questions.ts'
import { ownRequirementOf } from '#model/practice/requirementQuestions.ts'
import { formsOf, QUESTIONS, sampleOf, TOPIC_QUESTIONS } from '#seed/questionBank.ts'
import { fingerprintOf, patternWith } from '#seed/questions/pattern.ts'
import { totalOf } from './figureAnswers.ts'
import { GIVEN_ANSWERS } from './judge.answers.fixture.ts'
import { coverageOf, judgeAnswer, usualMistakeOf } from './judge.ts'
import { judgeReasoning } from './reasoning.ts'
import { judgeMark } from './reviewMarks.ts'
import { matches } from './shortAnswers.ts'
import { plainAnalysisOf } from './wording.ts'

const ALL = [...QUESTIONS, ...TOPIC_QUESTIONS]
const question = (id: string) => ALL.find(({ _id }) => _id === id)!

test('the standard answer of every question is judged right, and an empty one wrong', () => {
  for (const each of ALL) {
    expect(judgeAnswer(each, each.answer).score, each._id).toBe(1)
    expect(judgeAnswer(each, '').score, each._id).toBe(0)
  }
})

test("each question's usual mistake is judged a mistake, for a cause of its subject", () => {
  for (const each of ALL) {
    expect(each.slips, each._id).not.toHaveLength(0)
    for (const [answer, cause] of each.slips!) {
      expect(judgeAnswer(each, answer).score, each._id).toBeLessThan(1)
      expect(entryOf(ERROR_CAUSES, each.subject), each._id).toContain(cause)
    }
  }
})

test.each([
  ['吃了 3 个', '吃掉就少了', 'full'],
  ['盘子里有 9 个草莓', '从这里减', 'partial'],
  ['盘子里', '放在盘子里', 'none'],
])('"%s" marked with "%s" covers the key information: %s', (text, note, coverage) => {
  const candies = question('q-first-candies')
  const startOffset = candies.content.indexOf(text)
  const mark = { selectionText: text, startOffset, endOffset: startOffset + text.length, text: note }
  expect(judgeMark(candies, mark).coverage).toBe(coverage)
})

test('the usual mistake is known with a unit too', () => {
  const scale = question('q-geography-scale')
  expect(['300', '300千米', '30'].map((answer) => usualMistakeOf(scale, answer)?.[0])).toEqual([
    '300',
    '300',
    undefined,
  ])
})

test.each([
  ['20 V', '20', true],
  ['taller', 'more taller', false],
  ['water', 'more water', null],
  ['①③', '①、③', true],
  ['长江、黄河', '长江和黄河', true],
  ['长江、黄河', '长江和淮河', false],
  ['所以传道受业解惑也', '所以传道、受业、解惑也！', true],
  ['所以传道受业解惑也', '答：所以传道受业解惑也。', true],
  ['天涯若比邻', '天涯若比邻（王勃）', true],
  ['天涯若比邻', '天涯若比邻——王勃', true],
  ['答谢中书书', '《答谢中书书》', true],
  ['天涯若比邻', '天涯若比邻（不对）', null],
  ['√', '对', true],
  ["doesn't", 'does not', true],
  ['cannot', "can't", true],
  ['x > 3', 'x < 3', null],
  ['x ≠ 3', 'x不等于3', true],
  ['x ≠ 3', 'x=3', false],
  ['x ≠ 3', '除3以外', null],
  ['x ≥ 1 且 x ≠ 2', 'x≠2，x>=1', true],
  ['x ≥ 1 且 x ≠ 2', 'x≥1', false],
  ['x ≥ 1 且 x ≠ 2', '[1,2)∪(2,+∞)', null],
  ['x ≠ ±2', 'x≠2', false],
  ['x ≠ ±2', 'x≠2和-2', null],
  ['温度升高', '湿度升高', false],
  ['和平', '平', false],
  ['zhù', 'Zhù', true],
  ['zhù', 'zhǔ', false],
  ['zhǔ', 'zhŭ', true],
  ['x = 1 或 x = 2', '2和1', true],
  ['x = 1 或 x = 2', 'x = −1 或 x = 2', false],
  ['x = 3, y = 2', 'y=2，x=3', true],
  ['x = 3, y = 2', 'x=2，y=3', false],
  ['x = 3, y = 2', '3，2', true],
  ['x = 3, y = 2', '\\begin{cases}x=3\\\\y=2\\end{cases}', true],
  ['28/27', '1 1/27', true],
  ['x > 3', 'x >= 3', null],
  ['7……3', '7余3', true],
  ['2½', '二又二分之一', true],
  ['6π', '6', false],
  ['3 × 10⁸ m/s', '3×10^5 km/s', true],
  ['(1, 2)', '12', false],
  ['y = 3x', 'y = x/3', null],
  ['1、2、3、4、6、12', '12, 6, 4, 3, 2, 1', true],
  ['0.5', '5 × 10^-100', false],
  ['0.001 mol/L', '10⁻³ mol/L', true],
  ['0.001 mol/L', '10⁻² mol/L', false],
  ['−3/7', 'k = −3/7', true],
])('with the standard "%s" that operators gave, "%s" is found %s', (standard, answer, finding) => {
  expect(matches('', standard, answer)).toBe(finding)
})

test('a sentence without its end is judged at once, however often it is repeated', () => {
  const sentence = 'I was going to return it to the'
  const given = [`${sentence} `.repeat(50), `${sentence} old library`]
  expect(given.map((answer) => matches('', `${sentence} library`, answer))).toEqual([false, null])
})

test.each(['不是', '1', '1+1=', ' ', '√'])('100 kB of "%s" are judged in no time', (piece) => {
  const answer = `1，${piece.repeat(100_000 / piece.length)}吗x`
  const before = process.cpuUsage().user
  for (const id of ['q-good-founding', 'q-chemistry-balance']) judgeAnswer(question(id), answer)
  judgeReasoning(question('q-good-founding'), answer)
  expect(process.cpuUsage().user - before).toBeLessThan(4_000_000)
})

test.each([
  ['c(Ag⁺) 是多少 mol/L？', '1.8×10⁻⁸', ['1.8x10-8', '1.8E-8', '1.8乘10的负8次方'], ['1.8x10-9', '1.8×108', '1.8']],
  ['每毫升约有多少万个？', '10000', ['10000万', '10000 万个', '1亿个', '10⁸个'], ['1000万', '500', '10⁷个']],
  ['吃进 1320 kJ，排出 330 kJ，呼出 792 kJ，留下多少 kJ？', '198', ['1320 − 330 − 792 = 198'], ['1320-330-792=189']],
])('%s "%s" is found however it is written', (stem, standard, right, wrong) => {
  expect(right.map((answer) => matches(stem, standard, answer))).toEqual(right.map(() => true))
  expect(wrong.map((answer) => matches(stem, standard, answer))).toEqual(wrong.map(() => false))
})

test('what is counted in words may be given as a figure', () => {
  const given = ['六边形', '6边形', '6', '四边形'].map((answer) => matches('它是几边形？', '六边形', answer))
  expect(given).toEqual([true, true, true, false])
})

test.each([
  ['谁发明了麻沸散？', '华佗', ['东汉的华佗', '神医华佗', '华佗发明的'], ['张仲景华佗', '华佗的徒弟', '不是华佗']],
  ['和会由哪座城市主办？', '巴黎', ['法国的巴黎', '法国巴黎'], ['伦敦巴黎', '巴黎以外']],
  ['谁最先到达？', '英国', ['是英国'], ['法国英国']],
])('%s "%s" may be told with who or where it is', (stem, name, right, doubtful) => {
  expect(right.map((answer) => matches(stem, name, answer))).toEqual(right.map(() => true))
  for (const answer of doubtful) expect(matches(stem, name, answer), answer).not.toBe(true)
})

test.each([
  ['7 加几等于 10？', '3', ['7+3=10', '7加3等于10', '10-7=3'], ['7+4=11', '17']],
  ['5□ + 8 = 65，□ 里是几？', '7', ['57+8=65'], ['53+8=65', '57']],
  ['看一看：5、6、7、□、9。□ 里填几？', '8', ['5、6、7、8、9'], ['5、6、7、7、9']],
  ['火车原来每小时行多少千米？', '110', ['110千米/时', '110km/h', '每小时110千米'], ['220千米/时']],
  ['求 BC 边上的高（厘米）。', '3', ['3cm', '0.3分米'], ['3米']],
  ['x 取什么值时，分式的值是 0？', 'x = 9', ['x=9（x=-9舍去）', 'x₁=9，x₂=-9（舍）'], ['x=9舍去，x=-9', '无解']],
  ['一次能节约多少升水？', '200', ['200升'], ['220']],
  ['分子直径是多少？（以 10⁻⁸ cm 为单位，只写前面的数）', '7', ['7', '7×10^-8cm'], ['7×10^-8m']],
  ['它的对称轴是哪条直线？', 'x = 4', ['x=4'], ['y=4']],
  ['向右平移后是哪个函数的图象？写出表达式。', 'y = 2x − 11', ['y=2(x-6)+1'], ['y=2(x+6)+1']],
  ['计算：(4x + 2)(x − 5)', '4x² − 18x − 10', ['4x^{2}-18x-10'], ['4x²-20x+2x-10']],
  ['用科学记数法表示 45000。', '4.5×10⁴', ['4.5*10^4', '4.5x10的4次方'], ['45000', '45×10³', '4.5×10³']],
  ['求函数的最大值。', '29', ['x=3时，y最大=29', '当x=3时最大值是29'], ['x=29时，最大值是3']],
])(
  'of "%s" "%s" is also written as its sum, with its unit or with what it excludes',
  (stem, standard, right, wrong) => {
    expect(right.filter((answer) => matches(stem, standard, answer) !== true)).toEqual([])
    expect(wrong.filter((answer) => matches(stem, standard, answer) !== false)).toEqual([])
  },
)

test.each(
  // biome-ignore format: a table
  [
    ['计算：3 − 5', '−2', ['答 -2', '结果-2', '应该－2', '负二'], ['答 2', '5-3=2']],
    ['科普书有多少本？', '12', ['The answer is 12', '12😊'], ['答 -12', '120-12', '12多', '12是错误答案', '12、120', '12 120', '12 or 120']],
    ['彩带长多少米？', '0.5 米', ['0. 5', '0。5 米', '0·5', '０．５'], ['5', '0.05']],
    ['应该找回多少钱？', '2 元 8 角', ['2元和8角', '两块八'], ['8元2角', '7 元 2 角、2 元 8 角']],
    ['今天的出勤率是百分之几？', '95%', ['95！', '38÷40=95', '95（%）'], ['38，不是95', '9.5%']],
    ['∠A 是多少度？', '64°', ['64', '64度'], ['64′', '64 分', '26° 64°']],
    ['一个角是 53°54′，求它的余角。', '36°6′', ["36°6'", '36度6分', '36.1°'], ['36.6°', '36°']],
    ['人的体细胞中有 46 条染色体。人的精子中有多少条染色体？', '23 条', ['46÷2=23（条）'], ['23 条 46 条', '23 条/46 条']],
    ['小丽折了 9 只纸鹤，送给同学 4 只。她还有几只？', '5', ['小丽还有5只纸鹤'], ['5→4', '5（4）', '小丽送了5只']],
    ['12 颗糖平均分给 3 个小朋友，每人分到几颗？', '4', ['一共12颗，每人4颗'], ['一共4颗']],
    ['15 m/s 等于多少 km/h？', '54', ['15m/s=54km/h', '每小时54千米'], ['54m/s']],
    ['占地多少公顷？', '1', ['100×100=10000（平方米）=1（公顷）', '10000米²'], ['10000']],
    ['铝的密度是多少 g/cm³？', '2.7', ['2.7克/厘米³', '2700千克/米³'], ['2.7千克/米³', '2700克/厘米³', '2.7千克/厘米³']],
    ['一盒彩笔有 24 支，3 盒一共有多少支？', '72', ['24的3倍是72'], ['24的3倍']],
    ['x、y 满足两个方程，求它们的值。', 'x = 3，y = 2', ['x=3且y=2', 'x和y分别是3和2'], ['x=3或y=2']],
    ['解方程：m + 4 = 7', 'm = 3', ['m+4=7，m=3'], ['m²=3', 'm^2=3']],
    ['解方程：x² = 9', 'x₁ = −3，x₂ = 3', ['x=±3', '正负3'], ['3', 'x=3']],
    ['这批种子的发芽率是多少？', '90%', ['90（%）', '90\\%', '九成', '十分之九'], ['九', '9（%）', '36/40']],
    ['省略万位后面的尾数，约是多少？', '9 万', ['9（万）'], ['9', '9（亿）']],
    ['每段长多少米？', '5/3 米', ['1 2/3', '1 2/3 米'], ['1，2/3', '1 3/2']],
    ['解方程：3x = 5', 'x = 5/3', ['x=1 2/3'], ['x=-1 2/3']],
    ['化简：5a − (2a − 3)', '3a+3', ['3a+3（检查过了）', '3+3a', '5a-2a+3，3a+3'], ['3a-3;3a+3', '3a+3 3a-3', '3a+3=6a']],
    ['8 千克 300 克 = （　）克', '8300', ['8300克', '8千3百', '八千三百'], ['8300千克']],
    ['352 × 33 等于多少？', '11616', ['一万一千六百一十六'], ['352×33']],
    ['已知 x = 3 是方程 4x + m = 14 的解，求 m 的值。', '2', ['m=2', 'x=3，m=2'], ['x=2']],
    ['长方形的长是 19 分米，宽是多少分米？', '8', ['宽8分米'], ['长8分米']],
    ['气体的内能增加了多少焦？', '−5', ['-5J', 'ΔU=-5J'], ['-(-5)', '减少-5J']],
    ['至少要租几条船？', '4', ['最少4条'], ['最多4条']],
    ['两队合修，修完这条路要几天？', '12', ['两队合修要12天'], ['合修要1/12天']],
    ['排在中间的有几个？', '3', ['4、5、6共3个'], ['4、5、6']],
    ['配平。请依次写出各物质的化学计量数。', '2,1,2', ['2:1:2'], ['2+1+2']],
    ['解方程：12x = −96', 'x = −8', ['x=-96/12=-8'], ['x=-96/12']],
    ['某地区的城镇化率是多少？', '36%', ['126/350=36%'], ['126/350']],
    ['写成乘积。', '(x+3)²', ['(x+3)^2', '(x+3)(x+3)'], ['x²+6x+9', '(x-3)²']],
    ['一个圆的面积是多少平方厘米？', '9π', ['9π平方厘米', '9派', '9兀'], ['9']],
    ['My dog can swiming.这句英语里有一个词错了。', 'swim', ['Swim。', 'My dog can swim.'], ['swim swiming', 'swiming swim', 'swim or swiming']],
    ['He have a dog.这句英语里有一个词错了。', 'has', ['have改has', 'have-has', '三单用has'], ['has-have']],
    ['“我的坐位在窗边。”里有一个错别字。', '座', ['坐→座', '写成座', '座位的座'], ['座→坐', '坐、座']],
    ['____ a sunny day.', "It's", ['It’s', 'It is'], ['Its']],
    ['x 的取值范围是什么？', 'x ≥ −2', ['x>=-2', 'x大于或等于-2'], ['x>-2', 'x≤-2']],
    ['小军付了 10 元，应该找回多少元？', '7', ['7块', '￥7'], ['7本', '7角']],
    ['电压是多少伏？', '20 V', ['20', '20伏', 'U=20V'], ['20 A', '200']],
    ['现在是几时？', '3 时', ['3点', '三点整', '3:00'], ['3分', '4点']],
    ['乘车时间有多长？', '5 小时 50 分钟', ['5小时又50分', '5h50min'], ['5.5小时']],
    ['求 sin A 的值。', '3/5', ['sinA=3/5', 'BC/AB=3/5'], ['sinB=3/5', 'cosA=3/5']],
    ['已知 x + 4y = 40。求 xy 的最大值。', '100', ['xy≤100', 'x=20，y=5时最大，是100'], ['xy≥100', '最小值100']],
    ['求 x 和 y 的值。', 'x = 3，y = 8', ['(3,8)', 'x=3 y=8', 'x=6/2=3，y是8'], ['(8,3)', '3']],
    ['气温升高了多少摄氏度？', '13', ['升高13℃', '8-(-5)=13'], ['下降13℃', '8-(-5)']],
    ['求菱形的周长。', '132', ['边长33，周长132'], ['面积132']],
    ['求线段 AB 的长。', '4', ['AB=4，BC=10'], ['AB=10']],
    ['生成多少克？', '1.92', ['0.03mol，1.92g'], ['1.92mol', '0.03mol']],
    ['女生比男生多 175 人。女生有多少人？', '210', ['女生210，男生35'], ['男生210人']],
    ['树上有 4 只鸟，又飞来 5 只。现在有几只？', '9', ['树上有9只鸟', '4加5等于9'], ['第9只', '不到9只']],
    ['每段长多少米？用分数表示。', '3/5', ['五分之三', '3÷5=3/5'], ['0.6']],
    ['把 9、3、6 从小到大排列。', '3、6、9', ['3，6，9', '3<6<9'], ['9、6、3']],
    ['写出所有可能的答案。', '30° 或 120°', ['①30° ②120°', '120°和30°'], ['30°']],
    ['科普书 27 人，漫画书 30 人。最受欢迎的是哪一种？', '漫画书', ['漫画', '是漫画书'], ['漫', '科普']],
    ['“悬梁刺骨”里有一个错别字。请写出改正以后的字。', '股', ['骨改股', '屁股的股'], ['股改骨']],
    ['每张桌子坐 2 个小朋友，5 张桌子一共坐多少个小朋友？', '10', ['五张桌子坐10个人'], ['10张桌子坐五个人']],
    ['她最早能坐上几点几分的车？', '15:05', ['下午三点零五分', '下午3:05'], ['上午三点零五分', '3:05', '4:05']],
    ['12 一共有几个因数？', '6', ['6个，1,2,3,4,6,12', '6个：1、2、3、4、6、12'], ['5个，2,3,4,6,12']],
    ['18 和 24 的最大公因数是多少？', '6', ['(18,24)=6'], ['(18,24)=3', '(6,24)=18']],
    ['用含有 x 的式子表示一共有多少本书。', '2x + 8', ['x+x+8', 'x×2+8'], ['x+8', '2(x+8)']],
    ['用含 n 的式子表示，并化简。', '4n + 12', ['12+4n'], ['4(n+3)']],
    ['路上用了多长时间？', '2 小时 15 分钟', ['2小时一刻钟', '两小时一刻'], ['两小时三刻']],
    ['5 再加上几是 12？', '7', ['5+7=12', '再加7'], ['5+12=17']],
    ['钟面上是几时几分？', '3:45', ['三点三刻', '3点三刻'], ['三点一刻']],
    ['人的体细胞有多少条染色体？', '46', ['46条', '46对吗'], ['46对']],
    ['碳酸钠的相对分子质量是多少？', '106', ['106'], ['106g', '106克']],
    ['x 取什么值时，分式的值是 0？', 'x = 2', ['x²-4=0，x=±2，x≠-2所以x=2'], ['x≠2所以x=-2']],
    ['两直线平行，求 m 的值。', 'm = 15', ['5/m=1/3，m=15'], ['m=30/2']],
    ['若 AD = xAB + yAC，求 x 的值。', '1/6', ['x=1/6，y=5/6'], ['x=5/6，y=1/6', 'y=1/6']],
    ['甲数是乙数的 3 倍，和是 40。甲数是多少？', '30', ['乙10，甲30'], ['甲10，乙30']],
    ['求 m 和 n 的值。', 'm = −5，n = −2', ['-5和-2'], ['-2和-5']],
    ['计算：2⁻³。结果写成分数。', '1/8', ['八分之一'], ['0.125']],
    ['“不亦说乎”的“说”同今天的哪个字？', '悦', ['悦，愉快'], ['悦，乐', '说，愉快']],
  ],
)('at %s "%s" is also typed on Chinese keyboards, and nothing beside it passes', (stem, standard, right, wrong) => {
  expect(right.filter((answer) => matches(stem, standard, answer) !== true)).toEqual([])
  expect(wrong.filter((answer) => matches(stem, standard, answer) === true)).toEqual([])
})

test.each([
  ['盟友至少要有多少席，才能过半？', '41 席', '不能少于41席'],
  ['它有多少个氢原子？', '4', 'C₃H₄'],
  ['谁制成了地动仪？', '张衡', '張衡'],
  ["She doesn't likes fish.这句英语里有一个词错了。", 'like', '去掉s'],
  ['秦朝是哪一年建立的？', '公元前 221 年', '221BC'],
  ['合唱比赛在几月几日举行？', '11 月 10 日', '11月8日的后天是11月10日'],
  ['我国最长的两条河是哪两条？', '长江、黄河', '黄河和长江'],
  ['西安事变是由谁发动的？', '张学良和杨虎城', '张学良、杨虎城'],
  ['物体的内能怎样变化？', '增大', '变大'],
])('%s "%s" may be meant by "%s"', (stem, standard, answer) => {
  expect(matches(stem, standard, answer)).toBe(null)
})

test('a word may be given with its neighbours in the sentence', () => {
  const nine = {
    type: 'fill',
    content: 'I is nine.这句英语里有一个词错了。',
    answer: 'am',
    analysis: '<b>I am nine.</b>',
  }
  const scoreOf = (answer: string) => judgeAnswer(nine as Question, answer).score
  expect(['I am', "I'm", 'am nine'].map(scoreOf)).toEqual([1, 1, 1])
  expect(['is am', 'I is', 'nine'].map(scoreOf)).not.toContain(1)
})

test.each([
  ['往来无白丁', 0.5],
  ['谈笑有鸿需往来无白丁', 0.5],
  ['往来无白丁，谈笑有鸿儒', 0],
])('of two lines that are to be written down, "%s" scores %d', (answer, score) => {
  const lines = { type: 'fill', content: '默写：写客人的两句是什么？', answer: '谈笑有鸿儒，往来无白丁' }
  expect(judgeAnswer(lines as Question, answer).score).toBe(score)
})

test.each([
  ['____年，____就任临时大总统。', '1912；孙中山', '1912，袁世凯', 0.5],
  ['____年，____就任临时大总统。', '1912；孙中山', '1912袁世凯', null],
  ['谁在哪一年就任临时大总统？', '1912；孙中山', '1911，袁世凯', 0],
  ['水由____和____组成。', '氢；氧', '氧，氢', null],
  ['温度____，内能____。', '不变；增大', '增大，不变', 0],
  ['x²−9=(____)(____)', 'x+3；x-3', 'x-3，x+3', null],
  ['面积约____万平方千米，居世界第____位。', '960；三', '960，3', null],
  ['绳子长多少分米____。铁丝长多少厘米____。', '5；64', '5分米，64', 1],
  ['(1)一共有多少元？____ (2)找回多少角？____', '5；5', '5元；5角', 1],
  ['用科学记数法表示：45000=____，0.0032=____。', '4.5×10⁴；3.2×10⁻³', '4.5×10⁴；0.0032', 0.5],
  ['x²−9=（ ）（ ）', 'x+3；x-3', 'x-3，x+3', null],
  ['这个数写作____，读作____。', '305；三百零五', '305；305', 0.5],
  ['新中国成立于____，首都是____。', '1949年10月1日；北京', '1949.10.1，北京', 1],
  ['新中国成立于____，首都是____。', '1949年10月1日；北京', '1949年5月4日，北京', 0.5],
  ['他是____，绰号____。', '鲁智深；花和尚', '鲁智深花和尚', 1],
  ['k=____，图象在第____象限。', '-6；二、四', '-6 二、四', 1],
  ['侧面积是____cm²，全面积是____cm²。', '15π；24π', '15πcm²，24πcm²', 1],
  ['最大公因数是____，最小公倍数是____。', '12；72', '72和12', 0],
  ['He ____ to the shop ____ a pen.', 'went；to buy', '(1)went(2)to buy', 1],
  ['两面旗帜是什么？', '民主；科学', '科学和民主', null],
])('at %s "%s" each blank counts for itself: "%s" scores %s', (content, standard, answer, score) => {
  expect(judgeAnswer({ type: 'fill', content, answer: standard } as Question, answer).score).toBe(score)
})

test('the result of a printed solution is asked about, also where the question has its figure, and refused without its sign', () => {
  const sum = { type: 'essay', content: '计算：6 − 12', answer: '解：原式=6−12=−6' } as Question
  expect(['-6', '原式=-6', '6', '12'].map((answer) => judgeAnswer(sum, answer).score)).toEqual([null, null, 0, 0])
  const force = {
    type: 'essay',
    content: '质量 2 kg，合力 10 N，求加速度。',
    answer: '解：a=F/m=10/2=5 m/s²',
  } as Question
  expect(['5 m/s²', '2'].map((answer) => judgeAnswer(force, answer).score)).toEqual([null, 0])
})

test('a sum goes on behind its brackets', () => {
  expect(['(2+3)×4', '2×(1+1)-3', '-(1+2)^2'].map(totalOf)).toEqual([20, 1, -9])
})

test('a number of things is no weight', () => {
  expect(matches('质量合格的大约有多少个？', '598', '598克')).not.toBe(true)
})

test('the key information of every question stands in its stem', () => {
  const astray = ALL.filter(({ content, keyPoints }) => keyPoints.some(({ text }) => !content.includes(text)))
  expect(astray.map(({ _id }) => _id)).toEqual([])
})

test('questions that name a requirement belong to one of their stage', () => {
  const astray = TOPIC_QUESTIONS.filter((question) => !ownRequirementOf(question))
  expect(astray.map(({ _id }) => _id)).toEqual([])
})

test('answers that are filled in or written out are judged as a teacher would', () => {
  const verdictOf = (id: string, answer: string) => {
    const { score } = judgeAnswer(question(id), answer)
    return score === null ? 'unsure' : score === 1 ? 'right' : score ? 'partly' : 'wrong'
  }
  const astray = Object.entries(GIVEN_ANSWERS).flatMap(([id, given]) =>
    Object.entries(given).flatMap(([expected, answers]: [string, string[]]) =>
      answers.flatMap((answer) => {
        const verdict = verdictOf(id, answer)
        return verdict === expected ? [] : [`${id}: "${answer}" is ${expected}, judged ${verdict}`]
      }),
    ),
  )
  expect(astray).toEqual([])
})

test.each([
  ['q-math-extremum', 'A', 0],
  ['q-math-absolute', '|−5|→5|−|3|→8', 0.25],
])('%s answered with "%s" gets %d', (id, answer, score) => {
  expect(judgeAnswer(question(id), answer).score).toBe(score)
})

test.each([
  ['心如死灰', null],
  ['他不是没有难过', 1],
  ['他不伤心', 0],
  ['他很高兴', 0],
  ['不知道', 0],
  ['看不懂题目', 0],
])('"%s" for "很难过" scores %s', (answer, score) => {
  const feeling = {
    type: 'essay',
    content: '他的心情怎样？',
    answer: '很难过',
    points: [['难过', '难过|伤心']],
    slips: [['很高兴']],
  }
  expect(judgeAnswer(feeling as unknown as Question, answer).score).toBe(score)
})

test.each<[id: string, text: string, right: string, wrong: string, score?: 0 | null]>([
  ['cn34-own-words', '不识庐山', '太近了', '太高了'],
  ['cn34-own-words', '断魂', '想念亲人', '不想念亲人'],
  ['cn56-own-words', '公交车', '彬彬有礼', '没有礼貌'],
  ['cn56-own-words', '上台', '怯场', '生气'],
  ['cn79-own-words', '老木匠', '重视', '严厉'],
  ['cn79-own-words', '快活的空气', '看他笑话', '讲笑话'],
  ['cn79-own-words', '快活的空气', '笑话人家', '听笑话'],
  ['cn79-own-words', '快活的空气', '他被人笑话', '讲笑话'],
  ['cn34-own-words', '为谁甜', '老师', '老师说'],
  ['science34-why-sound', '长桌子', '能传声', '声音大'],
  ['science56-why-light', '影子', '不透光', '太热了'],
  // What pupils usually mistake it for has the same words, and is asked about.
  ['science34-why-air', '没有湿', '空气跑不掉', '空气跑掉了', null],
  ['science34-why-air', '鼓起来', '空气占地方', '空气很轻', null],
  ['science34-why-water', '水珠', '瓶子很冷，水蒸气遇冷', '瓶子里的水蒸气跑出来了', null],
  ['science34-why-water', '装满水', '不然瓶子会裂开', '水会变小，瓶子会裂开', null],
  ['science34-why-sound', '月球', '声音不能在真空中传播', '太远了，声音传不到', null],
  ['science34-why-heat', '满满的', '热了会胀', '冷了会胀', null],
  ['science34-why-heat', '小缝', '冬天会缩，夏天会胀', '冬天铁轨会胀', null],
  ['science34-why-heat', '金属盖', '盖子变大了', '瓶子变大了，盖子就松了', null],
  ['science34-why-heat', '金属盖', '玻璃瓶没变，金属变大了', '玻璃比金属胀得快', null],
  ['science56-why-light', '漆黑', '光进不了眼睛', '眼睛不发光', null],
  ['science56-why-light', '漆黑', '眼睛没有光就看不见', '眼睛没发光', null],
  ['science56-why-light', '漆黑', '眼睛里没有光', '眼睛没有发光', null],
  ['science56-why-heat', '两件', '不让中间的空气跑掉', '空气会发热', null],
])('of %s, "%s" a word is enough: "%s", but not "%s"', (id, text, right, wrong, score = 0) => {
  const forms = formsOf(sampleOf(patternWith(fingerprintOf(id))!))
  const asked = forms.find(({ content }) => content.includes(text))!
  expect([right, wrong].map((answer) => judgeAnswer(asked, answer).score)).toEqual([1, score])
})

test.each([
  ['q-matter-states', '理解力'],
  ['q-motion-force', '计算能力'],
  ['q-math-factor', '计算能力'],
  ['q-first-shapes', '理解力'],
])('the answer to %s tells of %s', (id, dimension) => {
  expect(dimensionsShownBy(question(id))[0]).toBe(dimension)
})

test.each([
  ['二次项系数是负数，开口向下，配方后对称轴是 x=3', [true, false]],
  ['我没看到对称轴不在给的范围里，所以最大值在端点上', [false, true]],
  ['我太粗心了，下次一定要认真审题，多检查几遍', [false, false]],
])('the analysis "%s" covers %j', (text, hits) => {
  const statements = question('q-math-extremum-2').keyPoints.map((point) => `${point.text}：${point.expectation}`)
  expect(coverageOf(statements, text).map(({ hit }) => hit)).toEqual(hits)
})

test('a solution without its markup reads as it was meant', () => {
  expect(plainAnalysisOf({ analysis: '<p>解得 <b>m &lt; 1</b>。</p>' })).toBe('解得 m < 1。')
  expect(plainAnalysisOf({ analysis: '因为 a<b，所以 b>a。' })).toBe('因为 a<b，所以 b>a。')
})
