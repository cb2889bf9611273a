import { expect, test } from 'vitest'
import { matches } from './shortAnswers.ts'

const TRIP = '汽车每小时行 80 千米，3 小时行多少千米？'
const BOX = '长方体的长是 7 厘米，宽是 5 厘米，高是 6 厘米。体积是多少立方厘米？'
const CANDIES = '盘子里有 9 个草莓，吃了 3 个。还剩几个？'
const DIFFERENCE = '甲数比乙数大 240，乙数是多少？'
const COPIES = '1 个用 ¹⁵N 标记的 DNA 分子复制 3 次，含有 ¹⁵N 的有几个？'
const LESSONS = '每个周期有 2 个音乐课，3 个周期一共有多少个音乐课？'
const ANGLE = '一个角是 70°，它的补角是多少度？'
const SHIFT = '一次函数的图象与 x 轴交于哪个点？'
const VERTEX = '求抛物线 y = 2x² − 16x + 27 的顶点坐标。'
const TRAIN = '火车 1:35 从甲地开出，12 小时以后到达。它几点几分到达？'
const SCALE = '把 4.4 米∶33 分米化成最简单的整数比。'
const SHOW = '今天是 9 月 23 日，明天举行展览。展览在几月几日举行？'
const BALANCE = '配平：Al + HCl → AlCl₃ + H₂。请依次写出各物质的化学计量数。'
const SQUARE = '方程 x² = 49 的正数解是多少？'
const GAS = '反应前共重 51 克，气体放完后共重 49.7 克。放出了多少克二氧化碳？'
const PAGES = '一本书有 333 页，小方已经看了全书的 4/9。她看了多少页？'
const BOLTS = '1 个螺栓配 2 个螺母。12 名工人中，应安排多少人做螺栓？'
const SPORTS = '喜欢球类的有 30 人，占 25%，喜欢跑步的占 40%。其余的同学都喜欢游泳，有多少人？'
const DECAYS = '它经过几次 α 衰变和 β 衰变。其中有几次 β 衰变？'
const WALK = '小华从家出发，向南走了 90 m，又返回走了 60 m。他的位移大小是多少米？'
const MOLECULES = '2.7 g 水中约有 n × 10²³ 个分子，n 是多少？'
const BOATS = '13 个小朋友去划船，每条船最多坐 4 人。至少要租几条船？'
const TERM = '化简：5a − (2a − 3)'
const NINE = 'I is nine.（我九岁。）这句英语里有一个词错了。把这个词改对，写出来。'
const HELP = '— Can you help me? — Yes, I do.（你能帮我吗？）这句英语里有一个词错了。把这个词改对，写出来。'
const PRAISE = '“老师表杨了小红。”里有一个错别字。请写出改正以后的字。'

test('who lists what was to be counted is asked again', () => {
  expect(matches('73 有多少个因数？', '2', '1和73')).toBe(null)
})

test.each(
  // biome-ignore format: a table
  [
    ['a comma behind a sum ends it', TRIP, '240', ['80×3=240，240千米', '80×3=240, 240'], ['80×3=240，480千米']],
    ['a comma behind a sum ends it', BOX, '210', ['7×5×6，210', '7×5=35，35×6=210'], ['7×5×6，35']],
    ['a comma in a figure groups it', '写出这个数。', '8272200', ['8,272,200', '8，272，200', '827 2200'], ['8,272,201']],
    ['a full stop is a point or an end', '笔记本多少元？', '3.5', ['3。5元', '3.5。3.5元'], ['3。6元', '3，5']],
    ['a full stop is a point or an end', '科普书有多少本？', '12', ['12。12本', '12。12×9=108'], ['12。13本']],
    ['a full stop is a point or an end', '是哪一年成立的？', '1949', ['1949。1949年10月1日成立的'], ['1950。10月1日成立的']],

    ['a point is one value', SHIFT, '(6, 0)', ['x=6，交点是(6,0)', '不是(0, 0)，是(6,0)', 'x=6，y=0'], ['(0,6)', '不是(6, 0)']],
    ['a point is one value', VERTEX, '(4, −5)', ['配方得y=2(x-4)²-5，顶点是(4,-5)', '(4,-5)，1+4=5'], ['(-4,-5)', '(5,-4)']],
    ['a time is one value', TRAIN, '13:35', ['13:35，1+12=13', '13点35分', '下午1:35'], ['1:35，1+12=13', '13:53']],
    ['a ratio is one value', SCALE, '4∶3', ['4.4米=44分米，4∶3', '44:33=4:3', '4比3'], ['4.4米=44分米，3∶4', '44∶33']],
    ['a date is one value', SHOW, '9 月 24 日', ['23+1=24，9月24日', '9月24号'], ['23+1=24，9月25日']],
    ['a date may be told with its hour', SHOW, '9 月 24 日', ['9月24日14:00', '九月二十四日下午两点', '9.24下午两点'], ['9月25日14:00', '9月24日14:00或9月25日']],
    ['a row is one value', BALANCE, '2,6,2,3', ['不是1,3,1,1，是2,6,2,3', '2 6 2 3，两边都有6个Cl'], ['1,3,1,1，不是2,6,2,3', '2,6,2']],

    ['a check behind the result', DIFFERENCE, '480', ['480，480+240=720', '480；480+240=720，对'], ['720，720-240=480不对']],
    ['a figure of the question', CANDIES, '6', ['6。3个吃掉了', '3个吃掉了，6个', '有9个草莓，9-3=6'], ['3。6个吃掉了', '吃掉了6个']],
    ['words of the question', COPIES, '2', ['含有 ¹⁵N 的有2个', '有2个，含有 ¹⁵N'], ['含有 ¹⁵N 的有8个']],
    ['a step on the way', LESSONS, '6', ['每个周期有 2 个：2 × 3 = 6，得6个'], ['每个周期有 6 个：6 × 3 = 18，得18个']],
    ['what leads in', BOATS, '4', ['因为每船坐4人，要4条', '由于还剩1人，3+1=4'], ['因为每船坐4人，要3条']],
    ['what leads in', TRIP, '240', ['列式：80×3=240千米', '我是这样算的：80×3=240'], ['列式：80+3=83千米']],

    ['one figure in own words', GAS, '1.3', ['少了1.3克', '1点3克', '它轻了1.3g'], ['少了1.3千克']],
    ['one figure in own words', WALK, '30', ['向南30米', '离家30m', '在家南边30米处'], ['走了90米']],
    ['figures with their names', PAGES, '148', ['一份37页，4份148页', '每份37页，看了148页'], ['37页，148页', '每份148页']],
    ['the thing asked for in front', SPORTS, '42', ['一共120人，游泳有42人', '游泳42人'], ['跑步42人']],
    ['a figure of something else', BOLTS, '7', ['7人做螺栓，5人做螺母'], ['7人做螺母，5人做螺栓']],
    ['a figure of something else', DECAYS, '4', ['β衰变4次', '有4次'], ['α衰变4次']],
    ['a rhyme is a sum', '每行 3 棵，4 行有几棵？', '12', ['三四十二', '三四一十二，12棵'], ['三五十五', '三四得七']],
    ['a power of ten', MOLECULES, '0.903', ['0.903×10²³个', '0.15mol，0.903×10²³个'], ['9.03×10²³个']],

    ['two results', ANGLE, '110°', ['70+110=180，110度'], ['110和70', '70°和110°', '110或70', '70，110']],
    ['two results', '刻在龟甲上的文字叫什么？', '甲骨文', ['我觉得还是甲骨文'], ['甲骨文还是金文', '我觉得还是金文', '甲骨文，我觉得还是金文']],
    ['two results', BOATS, '4', ['不是3条，是4条'], ['不是3条就是4条', '不是4就是3']],
    ['two results', SQUARE, '7', ['x₁=−7（舍去），x₂=7'], ['x₁=−7，x₂=7', 'x=±7', '7或-7']],
    ['two results', '点 (1, m) 在直线上，求 m 的值。', 'm = 1', ['m-1=0，m=1'], ['m=7或m=1', 'm=1或m=7']],
    ['two results', TERM, '3a+3', ['5a-2a+3=3a+3', '3a+3，不是3a-3'], ['3a-3或3a+3', '3a+3或3a-3']],
    ['a long figure', '写出这个数。', '8272200591', ['8,272,200,591'], ['8272200599', '8272200590']],

    ['a mended word', NINE, 'am', ['把is改成am', 'is→am', 'I am nine.', '应该是am，不是is'], ['把am改成is', 'am→is', 'I is nine.']],
    ['a mended word', HELP, 'can', ['把do改成can', 'Yes, I can.'], ['— Can you help me? — Yes, I do.', '把can改成do']],
    ['a mended word', PRAISE, '扬', ['杨改成扬', '老师表扬了小红'], ['扬改成杨', '老师表杨了小红']],
  ],
)('%s: %s %s', (_, stem, standard, right, wrong) => {
  expect(right.filter((answer) => matches(stem, standard, answer) !== true)).toEqual([])
  expect(wrong.filter((answer) => matches(stem, standard, answer) === true)).toEqual([])
})
