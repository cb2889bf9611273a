// Makes the pets' spoken lines anew: npx tsx scripts/recordPetClips.ts [folder for the MP3 files, to listen to them]
// It needs espeak-ng, sox and lame. The module that it writes is committed, so no other machine does.
import { execFileSync } from 'node:child_process'
import { cpSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { PET_LINES, petClipKey } from '../packages/ui/src/pets/voice/behaviours.ts'

/** As the lines are said, changed and neutral tones included: left to itself the synthesiser misreads 得 and 长. */
const READINGS: Record<string, string> = {
  叫我吗: 'jiao4 wo3 ma5',
  怎么啦: 'zen3 me5 la5',
  再摸摸: 'zai4 mo1 mo5',
  摸摸头吧: 'mo1 mo5 tou2 ba5',
  真好吃呀: 'zhen1 hao3 chi1 ya5',
  吃得下啦: 'chi1 de5 xia4 la5',
  洗干净啦: 'xi3 gan1 jing4 la5',
  洗洗真舒服: 'xi2 xi5 zhen1 shu1 fu5',
  陪我玩嘛: 'pei2 wo3 wan2 ma5',
  出去走走吧: 'chu1 qu4 zou2 zou5 ba5',
  我升级啦: 'wo3 sheng1 ji2 la5',
  又长进了: 'you4 zhang3 jin4 le5',
  谢谢你呀: 'xie4 xie5 ni3 ya5',
  有心了: 'you3 xin1 le5',
  我在这儿: 'wo3 zai4 zhe4 er5',
  我在这儿呢: 'wo3 zai4 zhe4 er5 ne5',
  走走走: 'zou2 zou2 zou3',
  慢慢走: 'man4 man4 zou3',
  我很棒吧: 'wo2 hen3 bang4 ba5',
  还行吧: 'hai2 xing2 ba5',
  今天真开心: 'jin1 tian1 zhen1 kai1 xin1',
  今天不错: 'jin1 tian1 bu2 cuo4',
  陪陪我嘛: 'pei2 pei5 wo3 ma5',
  陪我说说话: 'pei2 wo3 shuo1 shuo5 hua4',
  好无聊啊: 'hao3 wu2 liao2 a5',
  有点闷: 'you2 dian3 men4',
  好困啊: 'hao3 kun4 a5',
  想睡一会儿: 'xiang3 shui4 yi2 hui4 er5',
  好饿啊: 'hao3 e4 a5',
  该吃饭了: 'gai1 chi1 fan4 le5',
  有点脏啦: 'you2 dian3 zang1 la5',
  该洗洗了: 'gai1 xi2 xi5 le5',
  我难受: 'wo3 nan2 shou4',
  身子不太爽利: 'shen1 zi5 bu2 tai4 shuang3 li5',
}

/**
 * Voices of our own: the synthesiser's are rough, and too narrow in pitch for the four tones. `throat` scales the
 * formants, in percent. The child's recording is also played faster, which shrinks it further.
 */
const SPEAKERS = {
  adult: {
    range: '175 305',
    throat: 116,
    flutter: 2,
    wordsPerMinute: 140,
    colour: 'speed 1.12 highpass 160 lowpass 5200',
  },
  rare: {
    range: '120 205',
    throat: 103,
    flutter: 8,
    wordsPerMinute: 142,
    colour: 'highpass 90 bass +3 300 lowpass 4000',
  },
}

/** How much livelier or wearier than usual a behaviour is said. */
const SPIRITS: Record<string, number> = {
  play: 1,
  levelup: 1,
  gift: 0.5,
  praise: 0.5,
  'idle:happy': 1,
  'idle:bored': -0.5,
  'idle:hungry': -0.5,
  'idle:sleepy': -1,
  'idle:sick': -1,
}

/** Takes the edge off the synthesiser: no hiss, a small room, soft ends, and as loud as the young pets' calls. */
const POLISH = [
  'equalizer 3200 1q -4',
  'silence 1 0.005 0.1% pad 0.02 0.3 reverb 18 70 25 reverse silence 1 0.01 0.05% fade h 0.06 reverse fade h 0.015',
  'rate 24000 norm -15',
].join(' ')

const run = (command: string, options: string, input?: Buffer | string) =>
  execFileSync(command, options.split(' '), { input, stdio: 'pipe', cwd: workshop })

// The synthesiser takes voices only from its data folder, so it is given a copy that holds ours.
const workshop = mkdtempSync(join(tmpdir(), 'pet-clips-'))
process.on('exit', () => rmSync(workshop, { recursive: true }))
const data = join(workshop, 'espeak-ng-data')
cpSync(String(run('espeak-ng', '--version')).split('Data at:')[1].trim(), data, { recursive: true })
for (const [stage, { range, throat, flutter }] of Object.entries(SPEAKERS)) {
  const formants = [1, 2, 3, 4, 5].map((formant) => `formant ${formant} ${throat} 90 130`)
  const settings = [
    'language variant',
    `name ${stage}`,
    `pitch ${range}`,
    'roughness 0',
    `flutter ${flutter}`,
    ...formants,
  ]
  writeFileSync(join(data, 'voices/!v', stage), `${settings.join('\n')}\n`)
}

function record(line: string, stage: keyof typeof SPEAKERS, spirit: number) {
  const reading = READINGS[line]
  if (!reading) throw new Error(`Nobody has written down how ${line} is read`)
  const { wordsPerMinute, colour } = SPEAKERS[stage]
  const manner = `-p ${50 + 6 * spirit} -s ${wordsPerMinute + 12 * spirit}`
  const speech = run('espeak-ng', `--path=. -v cmn-latn-pinyin+${stage} ${manner} -a 60 --stdin --stdout`, reading)
  const polished = run('sox', `-R -V1 -t wav - -t raw -e signed -b 16 -L -c 1 - ${colour} ${POLISH}`, speech)
  return run('lame', '--quiet -r -s 24 -m m -b 48 -q 0 -t - -', polished)
}

const [folder] = process.argv.slice(2)
const rows = Object.entries(PET_LINES).flatMap(([behaviour, lines]) =>
  (['adult', 'rare'] as const).map((stage) => {
    const key = petClipKey(behaviour, stage)
    const clip = record(lines[stage], stage, SPIRITS[behaviour] ?? 0)
    if (folder) writeFileSync(join(folder, `${key}.mp3`), clip)
    return `  '${key}':\n    'data:audio/mpeg;base64,${clip.toString('base64')}',\n`
  }),
)
writeFileSync(
  join(import.meta.dirname, '../packages/ui/src/pets/voice/audio-data.ts'),
  `// Written by scripts/recordPetClips.ts.\nexport const PET_CLIPS: Readonly<Record<string, string>> = {\n${rows.sort().join('')}}\n`,
)
