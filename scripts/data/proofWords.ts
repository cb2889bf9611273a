// Writes what the check for miswritten characters knows: words, how usual they are and which follow each other, and how
// characters are read. It is made anew only when wanted, from packages that `npm run data` doesn't need:
//   apt-get download sunpinyin-data sunpinyin-utils && npm pack nodejieba pinyin-pro     these unpacked in a folder
//   npx tsx scripts/data/proofWords.ts <folder>
import { spawn } from 'node:child_process'
import { readdirSync, readFileSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { createInterface } from 'node:readline'
import { isWord } from '../../apps/service/src/model/judge/wordKinds.ts'
import { EVERYDAY_WORDS } from '../../apps/service/src/seed/proof/everydayWords.ts'
import { IDIOMS } from '../../apps/service/src/seed/proof/idioms.ts'
import { LONG_WORDS } from '../../apps/service/src/seed/proof/longWords.ts'
import { MISSPELLINGS, MISWRITTEN_IDIOMS, withoutContext } from '../../apps/service/src/seed/proof/misspellings.ts'
import { SURNAMES } from '../../apps/service/src/seed/proof/surnames.ts'
import { groupBy } from '../../packages/ui/src/domain/lists.ts'

const MODEL_HEAD = `# Written by scripts/data/proofWords.ts from open-gram's language model (package sunpinyin-data), and shared like it under
# the Creative Commons licence Attribution-ShareAlike 3.0 (https://creativecommons.org/licenses/by-sa/3.0/).
# Copyright (c) 1997-2010 MDBG, (c) 2010 Kov Chai, virus huo, Tinyfool; by Kefu Chai, Yong Sun, Wei Xue and Mike Qin.
# Rare words and pairs were left out. First the words, the usual ones first, a line for each cost; then for each word a
# line with those that often follow it.`
const WORDS_HEAD = `# Written by scripts/data/proofWords.ts. Words that wordModel.txt lacks: cppjieba (MIT, Copyright (c) 2013).`
const SOUNDS_HEAD = `# Written by scripts/data/proofWords.ts. Readings: pinyin-pro (MIT, Copyright (c) 2022-present zh-lx).`

const [folder = '.'] = process.argv.slice(2)
const unpacked = readdirSync(folder, { recursive: true, encoding: 'utf8' })
const pathOf = (name: string) => {
  const file = unpacked.find((file) => file.endsWith(name))
  if (!file) throw new Error(`There is no ${name}`)
  return join(folder, file)
}
const readUnpacked = (name: string) => readFileSync(pathOf(name), 'utf8')

const LONGEST = 4
const PAIRS = 400_000
/** The comma stands for whatever ends a clause. */
const EDGE = '，'
/** No pupil is offered these as what was meant. */
const UNFIT =
  /[淫嫖妓婊尻肏娼屄睾屌肛奸裸]|[做性]爱|性[交欲感]|乳[头沟罩房]|胸罩|阴[道茎唇蒂部毛户囊门]|[口]交$|自慰|春药|色情|情色|一夜情|三级片|[毛黄]片$|射精|精液|打炮|避孕|鸡巴|妈的|他妈|你妈|傻逼|混蛋|王八|狗日|贱[人货]|去死|自杀|吸毒|法轮|六四|台独|共党|同性恋|巨乳|强暴|卖淫|成人电影/
/** Many write 己经, and it is wrong. */
const MISWRITTEN = new Set(
  [...MISSPELLINGS, ...MISWRITTEN_IDIOMS]
    .flatMap(([, ...wrongs]) => wrongs)
    .filter((wrong) => new RegExp(`^${wrong}$`).test(withoutContext(wrong)))
    .map(withoutContext),
)
const isFit = (word: string) =>
  /^[\u4e00-\u9fa5]+$/.test(word) &&
  word.length <= LONGEST &&
  !UNFIT.test(word) &&
  !MISWRITTEN.has(word) &&
  !isPerson(word)
/** Rarer ones are names, or no words of today. */
const RAREST = 17

const entries = readUnpacked('dict/jieba.dict.utf8')
  .trim()
  .split('\n')
  .map((line) => line.split(' ') as [word: string, count: string, kind: string])
const kinds = new Map(entries.map(([word, , kind]) => [word, kind]))
/** Words of school and home that dictionaries lack. */
const OWN = new Set([...IDIOMS, ...LONG_WORDS, ...EVERYDAY_WORDS])
/** 陈可馨 is a pupil, and no 陈可辛. Dictionaries take 毛毛虫 for a name, and lack those of our days. */
const isPerson = (word: string) =>
  word.length === 3 &&
  SURNAMES.includes(word[0]!) &&
  /^(?:nr|$)/.test(kinds.get(word) ?? '') &&
  !OWN.has(word) &&
  !isWord(word)

interface Pair {
  first: number
  next: number
  cost: number
}

/** Costs are logarithms of how rare something is. */
async function readModel() {
  const dictionary = readFileSync(pathOf('pydict_sc.bin'))
  const texts = new TextDecoder('utf-16le').decode(
    // UTF-32, in which these characters have two empty bytes behind them.
    dictionary.subarray(dictionary.readUInt32LE(8)).filter((_, at) => at % 4 < 2),
  )
  const words = texts.split('\0')
  const printer = spawn(pathOf('bin/tslminfo'), ['-v', pathOf('lm_sc.t3g')])
  const costs = new Map<number, number>()
  const pairs: Pair[] = []
  let size = 0
  for await (const line of createInterface({ input: printer.stdout })) {
    const level = /^\\(\d)-gram/.exec(line)
    if (level) size = Number(level[1])
    else if (size === 3) break
    else {
      const [first, second, third] = line.trim().split(/\s+/).map(Number)
      if (size === 1 && second! < RAREST && (words[first] === EDGE || isFit(words[first]!))) costs.set(first!, second!)
      if (size === 2 && costs.has(first!) && costs.has(second!))
        pairs.push({ first: first!, next: second!, cost: third! })
    }
  }
  printer.kill()
  return { words, costs, pairs }
}

/** Of all pairs those without which the model would err most. */
function chosen({ words, costs, pairs }: Awaited<ReturnType<typeof readModel>>): Pair[] {
  const share = (cost: number) => Math.exp(-cost)
  const [seen, expected] = [new Map<number, number>(), new Map<number, number>()]
  for (const { first, next, cost } of pairs) {
    seen.set(first, (seen.get(first) ?? 0) + share(cost))
    expected.set(first, (expected.get(first) ?? 0) + share(costs.get(next)!))
  }
  const loss = ({ first, next, cost }: Pair) => {
    const rest = Math.log(1 - expected.get(first)!) - Math.log(1 - seen.get(first)!)
    return share(costs.get(first)! + cost) * (costs.get(next)! + rest - cost)
  }
  // Which of 的, 地 and 得 belongs somewhere is told by them.
  const [belongs, manner, result] = Array.from('的地得', (particle) => words.indexOf(particle))
  const driven = new Set(pairs.filter(({ next }) => next === manner || next === result).map(({ first }) => first))
  const isParticle = ({ first, next }: Pair) =>
    next === manner || next === result || (next === belongs && driven.has(first))
  return pairs
    .map((pair) => ({ pair, loss: isParticle(pair) ? 1 : loss(pair) }))
    .sort((one, other) => other.loss - one.loss)
    .slice(0, PAIRS)
    .map(({ pair }) => pair)
}

const sign = (figure: number) => String.fromCharCode(48 + figure)
const signOf = (cost: number) => sign(Math.max(0, Math.min(78, Math.round(cost * 4))))
/** A number in signs of five bits, the last of which has no sixth. */
const inSigns = (number: number): string =>
  number < 32 ? sign(number) : sign(32 + (number % 32)) + inSigns(number >> 5)

const model = await readModel()
const { words, costs } = model
const usual = [...costs].sort((one, other) => one[1] - other[1]).map(([id]) => id)
/** Whoever writes nearly one of them means it. */
const PHRASES = new Set([
  ...IDIOMS,
  ...LONG_WORDS,
  ...entries.filter(([, , kind]) => /^[il]/.test(kind)).map(([word]) => word),
])
const marked = (word: string) => (word.length === 4 && PHRASES.has(word) ? `${word}!` : word)

/** A line for each cost; phrases end in an exclamation mark. */
const wordLines = (words: [word: string, cost: number][]) =>
  [...groupBy(words, ([, cost]) => signOf(cost))]
    .map(([cost, those]) => `${cost}${those.map(([word]) => marked(word)).join(' ')}`)
    .join('\n')
const placeOf = new Map(usual.map((id, place) => [id, place]))
const followers = usual.map((): [place: number, cost: number][] => [])
for (const { first, next, cost } of chosen(model)) followers[placeOf.get(first)!]!.push([placeOf.get(next)!, cost])
const pairLines = followers.map((those) => {
  let last = -1
  return those
    .sort(([one], [other]) => one - other)
    .map(([place, cost]) => {
      const step = inSigns(place - last - 1)
      last = place
      return step + signOf(cost)
    })
    .join('')
})
const modelWords = usual.map((id): [string, number] => [words[id]!, costs.get(id)!])
const text = `${MODEL_HEAD}\n\n${wordLines(modelWords)}\n\n${pairLines.join('\n').trimEnd()}\n`
writeFileSync('apps/service/src/seed/proof/wordModel.txt', text)

const all = entries.reduce((sum, [, count]) => sum + Number(count), 0)
const known = new Set(modelWords.map(([word]) => word))
const printed = entries
  .map(([word, count, kind]) => ({ word, count: Number(count), isName: word.length > 2 && kind.startsWith('nr') }))
  .filter(({ word, count, isName }) => word.length > 1 && count > 4 && !isName && isFit(word))
  .map(({ word, count }): [string, number] => [word, Math.log(all / count)])
const OWN_COST = 13
const own = [...OWN].filter(isFit).map((word): [string, number] => [word, OWN_COST])
const others = [...new Map([...printed, ...own])]
  .filter(([word]) => !known.has(word))
  .sort((one, other) => one[1] - other[1])
writeFileSync('apps/service/src/seed/proof/words.txt', `${WORDS_HEAD}\n\n${wordLines(others)}\n`)

/** Of all other characters only the first reading is one that pupils know. */
const READ_TWICE =
  '的了和都还着没得地长便行约曾哪强种系转重传数差朝单合率落调角乐弹参臭薄藏降给血模尽扎露埋划吐盛剥削校圈折背发恶宿似什仇拓铺'
const table = /const map = (\{[\s\S]*?\n\});/.exec(readUnpacked('esm/data/dict1.mjs'))![1]!
const readings = new Map<string, string>()
for (const [, sounds, chars] of table.matchAll(/'?([^\s':,[\]]+(?: [^\s':,[\]]+)*)'?: \[([^\]]*)\]/g)) {
  for (const [char] of chars!.matchAll(/[\u4e00-\u9fa5]/g)) readings.set(char, sounds!)
}
const bySound = new Map<string, string>()
for (const char of new Set([...modelWords, ...others].map(([word]) => word).join(''))) {
  const sounds = readings
    .get(char)
    ?.split(' ')
    .slice(0, READ_TWICE.includes(char) ? 2 : 1)
    .join(' ')
  if (sounds) bySound.set(sounds, (bySound.get(sounds) ?? '') + char)
}
const soundLines = [...bySound].map(([sounds, chars]) => `${sounds} ${chars}`)
writeFileSync('apps/service/src/seed/proof/sounds.txt', `${SOUNDS_HEAD}\n\n${soundLines.join('\n')}\n`)
console.log(`${usual.length} + ${others.length} words, ${readings.size} readings, ${Buffer.byteLength(text)} bytes`)
