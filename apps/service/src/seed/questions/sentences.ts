import { patternsFor } from './pattern.ts'
import type { Term } from './written.ts'

interface Sentences {
  id: string
  topic: string
  since?: [Term, Term, Term]
  /**
   * A line for each question: clue | sentence | meaning | right | wrong ones | why. The easiest stand first.
   * A gap with a word in brackets is filled in, every other one is chosen for; without a sentence the meaning is to be said
   * in English. Wrong ones are parted by " / ", each with its reason ("childs: 复数不是加 s。") unless `forms` has it; a star
   * marks a misspelled one.
   */
  rows: string
  /** What a form means or stands with, in small letters: said to whoever takes it where it is wrong. */
  forms?: Partial<Record<string, string>>
  /** Why the clue matters. A row that is an exception has its own behind the clue: "Does: 前面已经有 Does，……". */
  notice: string
  cause?: string
  practises: string
  points: string
  rule: string
  deeper: string
}

/** A row's clue, and what to think of there. */
const clueIn = (cell: string, notice: string): [clue: string, hint: string] => {
  const [clue, own = notice] = cell.split(': ')
  return [clue, own]
}

/** A way to write English sentences in which one form is right. */
export const sentencesFor =
  (stage: 'primary' | 'junior' | 'senior') =>
  ({
    id,
    topic,
    since,
    rows,
    forms = {},
    notice,
    cause = '规则误用',
    practises,
    points,
    rule,
    deeper,
  }: Sentences): void =>
    patternsFor('英语', stage).listed({
      id,
      topic,
      since,
      rows,
      ask: (cell, sentence, meaning, right, wrong, why) => {
        const [clue, hint] = clueIn(cell, notice)
        const word = /____ \((.+?)\)/.exec(sentence)?.[1]
        const task = word
          ? /^[a-z]/i.test(word)
            ? `用 ${word} 的正确形式填空。`
            : `把“${word}”写成英文。`
          : '横线上填哪一项？'
        const parts = right.split('，')
        const whole = sentence ? sentence.replace(/____(?: \(.+?\))?/g, () => parts.shift() ?? '') : right
        const slips = wrong.split(' / ').map((form): [string, string, string] => {
          const [given, reason] = form.replace('*', '').split(': ')
          return [given, form.startsWith('*') ? '拼写/发音错误' : cause, reason ?? String(forms[given.toLowerCase()])]
        })
        return {
          content: sentence ? `${sentence}（${meaning}）${task}` : `“${meaning}”用英语怎么说？`,
          options: word ? undefined : [right, ...slips.map(([given]) => given)],
          answer: right,
          ways: word ? [right.toUpperCase(), whole] : [],
          keys: [[clue, hint]],
          analysis: `<p>${why}</p><p><b>${whole.replace(/ ?不填/, '')}</b></p>`,
          slips,
          layers: [
            sentence
              ? `给出了“${meaning.replace(/[。！？]$/, '')}”的英语，要补上空缺的部分。`
              : `要用英语说“${meaning.replace(/[。！？]$/, '')}”。`,
            practises,
            points,
            rule,
            `1. 看“${clue}”：${hint}\n2. ${why}\n3. ${word ? '填' : '选'} **${right}**${/[.?!]$/.test(right) ? '' : '。'}`,
            deeper,
          ],
        }
      },
    })

interface Kinds extends Omit<Sentences, 'forms' | 'since'> {
  /** What is asked for: "成分". */
  of: string
  /** All that can be chosen, each with what it is. */
  kinds: Record<string, string>
}

/** Pieces of English to be named. A line: piece (empty for the whole sentence) | sentence | meaning | kind | why. */
export const kindsFor =
  (stage: 'primary' | 'junior' | 'senior') =>
  ({ id, topic, rows, of, kinds, notice, cause = '规则误用', practises, points, rule, deeper }: Kinds): void =>
    patternsFor('英语', stage).listed({
      id,
      topic,
      rows,
      ask: (piece, sentence, meaning, right, why) => ({
        content: `${sentence}（${meaning}）${piece ? `句中的 ${piece} 是什么${of}？` : `这是哪一种${of}？`}`,
        options: Object.keys(kinds),
        answer: right,
        keys: [[piece || sentence, notice]],
        analysis: `<p>${why}</p><p>所以选 <b>${right}</b>。</p>`,
        slips: Object.entries(kinds).flatMap(([kind, what]): [string, string, string][] =>
          kind === right ? [] : [[kind, cause, `${kind}${what}`]],
        ),
        layers: [
          `给出“${sentence}”，要认出${piece ? `其中 ${piece} 的` : '它的'}${of}。`,
          practises,
          points,
          rule,
          `1. ${notice}\n2. ${why}\n3. 选 **${right}**。`,
          deeper,
        ],
      }),
    })

type Mending = Pick<Sentences, 'id' | 'topic' | 'rows' | 'notice' | 'cause' | 'points' | 'rule' | 'deeper'>

/**
 * Sentences with one wrong word, to be found and mended. A line for each, the wrong word in square brackets:
 * clue | sentence | meaning | right word | another mistake: its reason | why. Other right words follow the first one behind " / ".
 */
export const mendingFor =
  (stage: 'primary' | 'junior' | 'senior') =>
  ({ id, topic, rows, notice, cause = '规则误用', points, rule, deeper }: Mending): void =>
    patternsFor('英语', stage).listed({
      id,
      topic,
      rows,
      ask: (cell, marked, meaning, words, mistake, why) => {
        const [clue, hint] = clueIn(cell, notice)
        const [right = '', ...others] = words.split(' / ')
        const mended = [right, ...others].map((word) => marked.replace(/\[.+\]/, word))
        const [, odd] = /\[(.+)\]/.exec(marked) ?? []
        const [given, reason] = mistake.split(': ')
        return {
          content: `${marked.replace(/[[\]]/g, '')}（${meaning}）这句英语里有一个词错了。把这个词改对，写出来。`,
          answer: right,
          ...(others.length > 0 && { answers: others }),
          ways: [right.toUpperCase(), `${odd}改成${right}`, ...others, ...mended],
          keys: [[clue, hint]],
          analysis: `<p>错的词是 ${odd}。${why}</p><p><b>${mended[0]}</b></p>`,
          slips: [
            [odd, cause, `${odd} 正是错的那个词，还要把它改对。`],
            [given, cause, reason],
          ],
          layers: [
            `这句英语想说“${meaning.replace(/[。！？]$/, '')}”，可是有一个词错了。`,
            '练习检查自己写的句子。',
            points,
            rule,
            `1. 看“${clue}”：${hint}\n2. 错的词是 ${odd}。${why}\n3. 写 **${right}**。`,
            deeper,
          ],
        }
      },
    })
