import { digest } from '@vellora/curriculum/modeIds.ts'
import { itemsOf, SUBJECT_PREFIXES } from '@vellora/curriculum/modeRecords.ts'
import { readModeSource } from '@vellora/curriculum/modeSource.ts'
import { describe, expect, test } from 'vitest'
import { SourceError } from '../generator.ts'
import { generate } from './build-mode-index.ts'
import { placeInShards } from './modeShards.ts'

const RULES = `B | ${Array(10).fill('选择题/识记再现').join(' | ')}
A2 | 甲题/识记再现 | 书面表达（记叙/议论）/书面表达
A2 | 乙题/识记再现 | 计算题/运算求解
A2 | 丙题/识记再现 | 计算题/运算求解
情境 | 日常生活
核心素养 | 应用意识`

const PAIR = '日常生活/应用意识'
const OUTLINE = `# 第三学段 | 数与代数 | 数量关系 | pair=${PAIR} | mix=1,2 | opens=19
- 等式 | 理解等式。 | cap=2 | start=2 | level=理解 | digits=bd723136 | order=0.1,1.0
  能一二三四五六七八九十一二三。 | ${PAIR} | c | a | d
  能一二三四五六七八九十一二三四。 | ${PAIR} | b
    + b | extra=1 | 计算题/运算求解 | 同加 | 同减
- 字母 | 用字母表示数。 | cap=2 | level=理解 | digits=799b0a86 | pinned
  会用字母表示数。 | ${PAIR} | Δ>0 | Δ<0 | Δ=0
    + Δ<0 | ladder=0`

const sourceOf = (outline: string, rules = RULES) =>
  readModeSource(SUBJECT_PREFIXES, (name) => ({ 'math.rules.txt': rules, 'math.compulsory.txt': outline })[name])

const oneItem = (name: string, options = '') =>
  `- ${name} | ${name}。 | cap=2 | level=理解 ${options}\n  能${name}。 | ${PAIR} | 要素`

test('a digest ignores how a text was typed, but for the tilde', () => {
  expect(digest('完成理解与表达')).toBe('00f470a4')
  expect(digest('甲、乙（a 与　b）')).toBe(digest('甲,乙(a与b)'))
  expect(digest('1～2')).not.toBe(digest('1~2'))
})

describe('an outline', () => {
  const [topic, letters, equation] = placeInShards(sourceOf(OUTLINE)).placed
  const mixes = (index: number) => equation.groups[index].rows.map((row) => row.混合对象)

  test("files a topic's modes under its anchor item", () => {
    expect(topic.groups[0].reqId).toBe('2022.第三学段｜数与代数｜数量关系')
    expect(topic.groups[0].rows[0].modeId).toBe('2022.第三学段|数与代数|数量关系.content.bd723136#topic#-#1809c05e')
  })

  test('sorts elements by text and hands out ladders by place, across directions', () => {
    const ladders = ({ groups }: typeof topic) =>
      groups.filter(({ kind }) => kind === 'pt').map(({ elementText, rows }) => `${elementText} ${rows[0].题型}`)
    expect(ladders(equation)).toEqual(['a 甲题', 'b 丙题', 'c 丙题', 'd 乙题'])
    expect(ladders(letters)).toEqual(['Δ=0 丙题', 'Δ<0 甲题', 'Δ>0 甲题'])
    expect(equation.groups[0].rows[1]).toMatchObject({ 题型: '书面表达（记叙/议论）', 任务功能: '书面表达', 难度: 2 })
  })

  test.each([
    ['计算题 | 第四学段', '', '甲题'],
    ['甲题、乙题 | 第四学段', '', '丙题'],
    ['甲题 | 第二学段 | 数与代数', '', '甲题'],
    ['甲题 | | 图形', '', '乙题'],
    ['书面表达 | | 作文', ' | 要素二', '乙题 丙题'],
    ['乙题 | | 图形', ' | 要素二', '丙题 甲题'],
    ['甲题 | | 图形', ' | 要素二\n    + 要素二 | ladder=0', '乙题 甲题'],
  ])('needs %s%s: begins with the ladder that asks least in vain', (need, more, ladders) => {
    const outline = `# 第三学段 | 数与代数 | 数量关系 | pair=${PAIR}\n${oneItem('甲')}${more}`
    const [{ groups }] = placeInShards(sourceOf(outline, `${RULES}\nneeds | ${need}`)).placed
    const elements = groups.filter(({ kind }) => kind === 'pt')
    expect(elements.map(({ rows }) => rows[0].题型).join(' ')).toBe(ladders)
  })

  test('mixes elements round the ring and the first two directions, cut after 14 characters', () => {
    expect(mixes(1)).toEqual([undefined, undefined, '同加 ＋ 同减'])
    expect(mixes(4).slice(0, 4)).toEqual(['c ＋ a', 'a ＋ d', 'd ＋ c', 'c ＋ a'])
    expect(mixes(5)).toEqual([])
    expect(mixes(6)[9]).toBe('方向①一二三四五六七八九十一二三。 ＋ 方向②一二三四五六七八九十一二三四…')
    expect(letters.groups.at(-1)).toMatchObject({ kind: 'item', rows: [] })
  })

  test('orders ids by code point, and lays those before the first opening into the shard before', () => {
    const { placed, problems } = placeInShards(
      sourceOf(`# 第二学段 |  | 3.1力 | pair=${PAIR} | mix=2,1 | opens=5
${oneItem('甲', '| digits=0000000a | branch=运动')}
${oneItem('乙', '| digits=0000000b | branch=运动 | opens=7')}
# 第三学段 | 运动 | 3.1力 | pair=${PAIR}\n${oneItem('丙', '| digits=0000000c')}
# 第四学段 | 物质 | 1.2水 | pair=${PAIR}\n${oneItem('丁', '| digits=0000000d')}`),
    )
    expect(problems).toEqual([])
    expect(placed.map(({ shard, name }) => `${shard} ${name}`)).toEqual(['4 丁', '5 3.1力', '5 丙', '5 甲', '7 乙'])
    expect(placed[1].groups[0].rows[0].modeId).toMatch(/^2022\.第二学段\|运动\|3\.1力\.content\.0000000b#topic#-#/)
  })

  test('becomes all 68 shards and their index', async () => {
    const { files } = generate(sourceOf(OUTLINE))
    const groupsOf = async (shard: string) =>
      (await import(`data:text/javascript,${encodeURIComponent(files[`examModes.shard-${shard}.js`])}`)).GROUPS
    expect(Object.keys(files)).toHaveLength(69)
    expect(await groupsOf('019')).toEqual([topic, letters, equation].flatMap(({ groups }) => groups))
    expect(await groupsOf('067')).toEqual([])
    expect(files['examModes.shards.ts']).toContain(`"${equation.id}": 19`)
  })
})

describe('a broken source is refused with its place', () => {
  const many = Array.from({ length: 46 }, (_, index) =>
    oneItem(`第${index}项`, `| digits=${'f'.repeat(6)}${index + 10}`),
  )

  test.each([
    ['第三学段', '第五学段', ':1: malformed id'],
    ['数量关系', '数量#关系', ':1: malformed id'],
    ['digits=799b0a86', 'digits=799B0A86', ':6: malformed id'],
    ['digits=799b0a86', 'digits=bd723136', ':6: the id .* is double'],
    ['会用字母表示数。', '用字母表示数。', ':7: a can-do sentence runs'],
    ['会用字母表示数。', '会用字母表示数', ':7: a can-do sentence runs'],
    ['Δ>0', 'a＋b', ':7: an element holds a bar or "＋"'],
    ['理解等式。', '理解|a|。', ':2: "a" is no option'],
    ['| c | a | d', '| c | a | d | b', ':2: this text is double within its item: b'],
    ['| Δ>0', '| Δ ＜ 0', ':6: this text is double'],
    [`${PAIR} | b`, '太空/应用意识 | b', ':4: 太空 is not among'],
    ['1 | 计算题', '1 | 作图题', ':5: 作图题 is not among'],
    ['cap=2 | start', 'cap=9 | start', ':2: cap 9 has no ladders'],
    ['start=2', 'start=3', ':2: start= is at most 2'],
    ['mix=1,2', 'mix=1,3', ':1: the mixed item 3 is missing'],
    ['mix=1,2', 'mix=1,1', ':1: mix= names two different items'],
    ['order=0.1,1.0', 'order=0.0', ':2: the element texts sort as 0.1,1.0,0.0,0.2'],
    ['+ b |', '+ e |', ':5: the direction above has no element'],
    ['extra=1', 'extra=3', ':5: an extra row has a difficulty'],
    ['ladder=0', 'extra=2 | 书面表达（记叙/议论）/书面表达\n  + Δ<0 | ladder=0', ':6: the mode id .* is double'],
    ['| pinned', '| opens=19', ':6: opens=19 does not rise'],
    [' | opens=19', '', ':1: this id has no shard'],
    ['ladder=0', `ladder=0\n${oneItem('插队', '| digits=00000000')}`, ':6: .*00000000 .* stands between'],
    ['ladder=0', `ladder=0\n${many.join('\n')}`, ':99: shard 19 has 49 ids'],
    ['# 第三学段', '  能早到。\n# 第三学段', ':1: a direction must stand under an item'],
  ])('%s → %s', (sound, broken, problem) => {
    const run = () => generate(sourceOf(OUTLINE.replace(sound, broken)))
    expect(run).toThrow(SourceError)
    expect(run).toThrow(new RegExp(`math\\.compulsory\\.txt${problem}`))
  })

  test('in the rules too', () => {
    expect(() => generate(sourceOf(OUTLINE, RULES.replace('A2 | 丙', 'A3 | 丙')))).toThrow(
      'math.rules.txt:4: this ladder',
    )
    expect(() => generate(sourceOf(OUTLINE, `${RULES}\nneeds | 丁题 | 第四学段`))).toThrow(
      'math.rules.txt:7: 丁题 stands',
    )
  })
})

describe('the English grammar points', () => {
  const source = readModeSource(['english'])
  const { placed } = placeInShards(source)
  const points = itemsOf(source.subjects[0])

  test.each([
    ['小学', 72],
    ['初中', 88],
    ['高中', 104],
  ])('of %s have 14 groups and %i rows, in all four branches', (stage, rows) => {
    const shapes = placed
      .filter((point) => point.stage === stage)
      .map(({ groups }) => `${groups.length} ${groups.flatMap((group) => group.rows).length}`)
    expect(new Set(shapes)).toEqual(new Set([`14 ${rows}`]))
    expect(new Set(points.filter((point) => point.stage === stage).map(({ branch }) => branch)).size).toBe(4)
  })

  test('carry the mode ids under which answers are counted', () => {
    const { groups } = placed.find(({ id }) => id === 'LM2026.小学|词法|动词.content.bc717459')!
    const firstMode = (direction: number, element: number) =>
      groups.find(({ dirIndex, elIndex }) => dirIndex === direction && elIndex === element)!.rows[0].modeId
    expect(firstMode(1, 0)).toMatch(/bc717459#pt#e[0-9a-f]{8}#6e33ce33$/)
    expect(firstMode(3, 1)).toContain('#pt#e4a1dbccd#')
    expect(firstMode(4, 1)).toContain('#pt#e00f470a4#')
  })

  test('leave eight places of their first shard to science', () => {
    expect(placed.filter(({ shard }) => shard === 53).length).toBeLessThanOrEqual(40)
  })
})
