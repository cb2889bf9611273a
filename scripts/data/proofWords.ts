// Writes what the check for miswritten characters knows: words and what they cost, which characters meet where two words
// do, and how characters are read. It is made anew only when wanted, from packages that `npm run data` doesn't need:
//   npm pack nodejieba pinyin-pro && apt-get download libgooglepinyin0     unpacked side by side in a folder
//   npx tsx scripts/data/proofWords.ts <folder>
import { readdirSync, readFileSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { EVERYDAY_SENTENCES, EVERYDAY_SLIPS } from '../../apps/service/src/model/judge/everydaySentences.fixture.ts'
import { FAULTY_SENTENCES, RIGHT_SENTENCES } from '../../apps/service/src/model/work/writing/writingChecks.fixture.ts'
import { COMMON_WORDS } from '../../apps/service/src/seed/proof/commonWords.ts'
import { EVERYDAY_WORDS } from '../../apps/service/src/seed/proof/everydayWords.ts'
import { COMPANY, FRAGMENTS } from '../../apps/service/src/seed/proof/fragments.ts'
import { LONG_WORDS } from '../../apps/service/src/seed/proof/longWords.ts'

const HEAD = `# Written by scripts/data/proofWords.ts. Words and frequencies: cppjieba (MIT, Copyright (c) 2013) and the word list of
# the Android Open Source Project's Pinyin input (Apache-2.0, Copyright (c) 2009); readings: pinyin-pro (MIT, Copyright
# (c) 2022-present zh-lx). What meets where two words do was counted in this program's own texts.`

const [folder = '.'] = process.argv.slice(2)
const files = readdirSync(folder, { recursive: true, encoding: 'utf8' })
const found = (name: string) => {
  const file = files.find((file) => file.endsWith(name))
  if (!file) throw new Error(`${folder} holds no ${name}`)
  return join(folder, file)
}

const LONGEST = 4
const HANZI = /[\u4e00-\u9fa5]+/g
/** No pupil is offered these as what was meant. */
const UNFIT =
  /[淫嫖妓婊尻肏娼屄睾屌肛奸裸]|[做性]爱|性[交欲感]|乳[头沟罩房]|胸罩|阴[道茎唇蒂部毛户囊门]|[口]交$|自慰|高潮|春药|色情|情色|一夜情|三级片|[毛黄]片$|射精|精液|打炮|避孕|鸡巴|妈的|他妈|你妈|傻逼|混蛋|王八|狗日|贱[人货]|去死|自杀|吸毒|法轮|六四|台独|共党|同性恋|巨乳|强暴|卖淫|成人电影/
const isHanzi = (word: string) => /^[\u4e00-\u9fa5]+$/.test(word)

/** Of everyday writing: the input method's dictionary, in which a word's score is -800 times the logarithm of its share. */
function typedWords(): Map<string, number> {
  const data = readFileSync(found('dict_pinyin.dat'))
  const number = (at: number) => Number(data.readBigUInt64LE(at))
  const readings = 21 + number(8) * 8
  const singles = number(readings)
  const ends = Array.from({ length: 9 }, (_, length) => number(readings + 8 + length * 8))
  const texts = readings + 8 + 2 * 72 + singles * 4
  const words: string[] = []
  for (let length = 1; length <= 8; length++) {
    for (let at = ends[length - 1]; at < ends[length]; at += length) {
      words.push(data.toString('utf16le', texts + at * 2, texts + (at + length) * 2))
    }
  }
  const scores = data.length - words.length
  const shares = new Map<string, number>()
  words.forEach((word, at) => {
    const score = data.readUInt16LE(scores - 1 - 512 + data[scores + at] * 2)
    if (isHanzi(word)) shares.set(word, Math.max(shares.get(word) ?? 0, Math.exp(-score / 800)))
  })
  return shares
}

/** Of newspapers and books, without the names of people. */
function printedWords(): Map<string, number> {
  const lines = readFileSync(found('dict/jieba.dict.utf8'), 'utf8').trim().split('\n')
  const entries = lines.map((line) => line.split(' ') as [word: string, count: string, kind: string])
  const all = entries.reduce((sum, [, count]) => sum + Number(count), 0)
  const words = entries.filter(([word, , kind]) => isHanzi(word) && !(word.length > 2 && kind.startsWith('nr')))
  return new Map(words.map(([word, count]) => [word, Number(count) / all]))
}

/** What pupils read here, and how they write, clause by clause. */
function ownTexts(): string[] {
  const compositions = [
    ...RIGHT_SENTENCES,
    ...EVERYDAY_SENTENCES,
    ...[...FAULTY_SENTENCES, ...EVERYDAY_SLIPS].map(([, mended]) => mended!),
  ]
  const clauses = new Set(compositions.flatMap((text) => text.match(HANZI) ?? []))
  for (const root of [
    'apps/service/src/seed',
    'apps/service/src/model',
    'packages/ui/src',
    'packages/ui/data/source',
  ]) {
    for (const file of readdirSync(root, { recursive: true, encoding: 'utf8' })) {
      if (!/\.(?:tsx?|json|txt|md)$/.test(file) || /proof|writingChecks|everydaySentences/.test(file)) continue
      const text = readFileSync(join(root, file), 'utf8').replace(/<\/?(?:b|i|em|strong)>/g, '')
      for (const [clause] of text.matchAll(HANZI)) if (clause.length > 3) clauses.add(clause)
    }
  }
  return [...clauses]
}

function cut(clause: string, costs: Map<string, number>): string[] {
  const best = [0]
  const from = [0]
  for (let end = 1; end <= clause.length; end++) {
    best[end] = Number.POSITIVE_INFINITY
    for (let start = Math.max(0, end - LONGEST); start < end; start++) {
      const cost =
        best[start] + (costs.get(clause.slice(start, end)) ?? (end - start === 1 ? 17 : Number.POSITIVE_INFINITY))
      if (cost < best[end]) [best[end], from[end]] = [cost, start]
    }
  }
  const words: string[] = []
  for (let end = clause.length; end > 0; end = from[end]) words.unshift(clause.slice(from[end], end))
  return words
}

const count = (counts: Map<string, number>, key: string) => counts.set(key, (counts.get(key) ?? 0) + 1)

const [typed, printed, clauses] = [typedWords(), printedWords(), ownTexts()]
const shares = new Map<string, number>()
for (const word of new Set([...typed.keys(), ...printed.keys()])) {
  const share = ((typed.get(word) ?? 0) + (printed.get(word) ?? 0)) / 2
  const isRare = word.length === 1 ? share < 8e-5 : !typed.has(word) && share < (word.length < 4 ? 8e-8 : 4e-8)
  if (!isRare && word.length <= LONGEST && !UNFIT.test(word)) shares.set(word, share)
}
const SCHOOL_WORD = 2e-5
for (const word of [...COMMON_WORDS, ...LONG_WORDS]) {
  if (word.length <= LONGEST) shares.set(word, Math.max(SCHOOL_WORD, shares.get(word) ?? 0))
}
const EVERYDAY_WORD = 4e-6
for (const word of EVERYDAY_WORDS) shares.set(word, Math.max(EVERYDAY_WORD, shares.get(word) ?? 0))

// Words of school are rarer in newspapers.
const costOf = (share: number) => -Math.log(share)
const costs = new Map([...shares].map(([word, share]) => [word, costOf(share)]))
const used = new Map<string, number>()
for (const clause of clauses) for (const word of cut(clause, costs)) count(used, word)
const total = [...used.values()].reduce((sum, times) => sum + times, 0)
for (const [word, share] of shares) costs.set(word, costOf(0.7 * share + (0.3 * (used.get(word) ?? 0)) / total))

/** How much likelier two characters meet where two words do than if words stood in any order. */
const EDGE = '。'
const ANY = '　'
const seams = new Map<string, number>()
const ends = new Map<string, number>()
const starts = new Map<string, number>()
let all = 0
function countSeams(words: string[]): void {
  for (let at = 1; at < words.length; at++) {
    const [before, after] = [words[at - 1].at(-1)!, words[at][0]]
    count(seams, before + after)
    count(ends, before)
    count(starts, after)
    all++
  }
}
for (const clause of clauses) countSeams([EDGE, ...cut(clause, costs), EDGE])
for (const piece of [...FRAGMENTS, ...COMPANY].join(' ').match(HANZI)!) countSeams(cut(piece, costs))
// Some characters go with many others, and may meet one that they weren't seen with: 一, 着. Others hardly: 经.
const partners = [new Map<string, number>(), new Map<string, number>()] as const
for (const pair of seams.keys()) for (const side of [0, 1] as const) count(partners[side], pair[side])
const isOpen = (char: string) => partners[0].get(char)! / (ends.get(char)! + partners[0].get(char)!)
const isWelcome = (char: string) => (partners[1].get(char)! / seams.size) * (all / starts.get(char)!)

/** Entries in groups that share what they begin with, each closed by a sign for its figure. */
function grouped(entries: [text: string, figure: number][]): string {
  const groups = new Map<string, string>()
  for (const [text, figure] of entries.sort(([one], [other]) => (one < other ? -1 : 1))) {
    const sign = String.fromCharCode(48 + Math.max(0, Math.min(78, Math.round(figure))))
    groups.set(text[0], (groups.get(text[0]) ?? text[0]) + text.slice(1) + sign)
  }
  return [...groups.values()].join('\n')
}

const wordLines = grouped([...costs].map(([word, cost]) => [word, cost * 4]))
const meetings = [
  ...[...ends.keys()].map((char): [string, number] => [char + ANY, Math.log(isOpen(char))]),
  ...[...starts.keys()].map((char): [string, number] => [ANY + char, Math.log(isWelcome(char))]),
  ...[...seams].flatMap(([pair, times]): [string, number][] => {
    const [first, last] = [pair[0], pair[1]]
    const seen = (times / (ends.get(first)! + partners[0].get(first)!)) * (all / starts.get(last)!)
    const unseen = isOpen(first) * isWelcome(last)
    return Math.log((seen + unseen) / unseen) < 0.75 ? [] : [[pair, Math.log(seen + unseen)]]
  }),
]
const seamLines = grouped(meetings.map(([pair, figure]) => [pair, (figure + 8) * 4]))

/** Of all other characters only the first reading is one that pupils know. */
const READ_TWICE =
  '的了和都还着没得地长便行约曾哪强种系转重传数差朝单合率落调角乐弹参臭薄藏降给血模尽扎露埋划吐盛剥削校圈折背发恶宿似什仇拓铺'
const table = /const map = (\{[\s\S]*?\n\});/.exec(readFileSync(found('esm/data/dict1.mjs'), 'utf8'))![1]
const readings = new Map<string, string>()
for (const [, sounds, chars] of table.matchAll(/'?([^\s':,[\]]+(?: [^\s':,[\]]+)*)'?: \[([^\]]*)\]/g)) {
  for (const [char] of chars!.matchAll(HANZI)) readings.set(char, sounds!)
}
const bySound = new Map<string, string>()
for (const char of new Set([...costs.keys()].join(''))) {
  const sounds = readings
    .get(char)
    ?.split(' ')
    .slice(0, READ_TWICE.includes(char) ? 2 : 1)
    .join(' ')
  if (sounds) bySound.set(sounds, (bySound.get(sounds) ?? '') + char)
}
const soundLines = [...bySound].map(([sounds, chars]) => `${sounds} ${chars}`).join('\n')

const characters = new Set([...costs.keys(), ...seams.keys()].join('')).size
if (characters > 8000 || costs.size > 150_000) throw new Error('The check has no room for so many words')

const text = `${HEAD}\n\n${wordLines}\n\n${seamLines}\n\n${soundLines}\n`
writeFileSync('apps/service/src/seed/proof/words.txt', text)
console.log(`${costs.size} words, ${seams.size} seams, ${readings.size} readings, ${Buffer.byteLength(text)} bytes`)
