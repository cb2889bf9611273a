// The commonest mistakes in pupils' English sentences. Only what can't be right is named; everything else passes.
import { INVARIANT_VERBS, IRREGULAR_FORMS_BY_BASE, verbForms } from '#page/english/verbForms.ts'
import { readSentence } from '#page/sentence/checks/reading.ts'
import * as lists from '#page/sentence/checks/wordLists.ts'

const words = (list: string) => list.trim().split(/\s+/)
const oneOf = (list: Iterable<string>) => `(?:${[...list].join('|')})`

/** Their other forms are words of their own: "I saw wood", "to found a school", "work that lay ahead". */
const DOUBLE = words('see find fall lie feel grind')
const VERBS = [...lists.COMMON_VERBS].filter((verb) => verb !== 'be' && !DOUBLE.includes(verb))
const CHANGING = VERBS.filter((verb) => !INVARIANT_VERBS.has(verb))
const NOUNS = lists.NOUNS_LIKE_VERB_FORMS

const THIRD_PERSONS = [...CHANGING.map((verb) => verbForms(verb).s3), 'sees', 'finds', 'feels']

const BASE = oneOf(CHANGING)
/** "The dog show was great." */
const BASE_AFTER_NOUN = oneOf(
  CHANGING.filter((verb) => !words('show walk talk play help call change look').includes(verb)),
)
const ANY_THIRD = oneOf(THIRD_PERSONS)
const THIRD = oneOf(THIRD_PERSONS.filter((form) => !NOUNS.has(form)))
const PAST = oneOf([...CHANGING.flatMap((verb) => verbForms(verb).pastList), 'saw', 'felt', 'fell'])
const ING = oneOf(CHANGING.flatMap((verb) => verbForms(verb).ingList))
/** "went" and "ate", which never follow "have" or "is". */
const ONLY_PAST = oneOf(
  [...IRREGULAR_FORMS_BY_BASE.keys()].flatMap((verb) => {
    const { pastList, ppList } = verbForms(verb)
    return pastList.filter((form) => !ppList.includes(form) && form !== verb && form !== 'got')
  }),
)
/** No nouns, so that "have lunch" and "it is play time" stay right. */
const ONLY_VERBS = oneOf(
  words('eat go buy write learn know give bring teach forget choose hear keep meet sing speak throw wear carry build'),
)
const PAST_TIME = '(?:yesterday|\\w+ ago|last (?:night|week|month|year|weekend|summer|winter|sunday|saturday))'
const SHOWS_PAST = `(?:${PAST}|was|were|did|had|could|would|${oneOf(INVARIANT_VERBS)})`
const ADVERBS = '(?:(?:never|often|always|usually|sometimes|also|really|still|just|already|ever) )*'
/** Where a clause begins. After "and" the subject may have two parts. */
const START = '(?:^|, |because |when |so |but |that |think |if )'
/** "You" may also be an object: "nobody but you knows". */
const YOU = '(?:^|, |because |when |so |if )you'
const SUBJECT = '(?:i|you|he|she|it|we|they)'

const SINGULAR_PERSONS = oneOf(
  words(`brother sister mother father mum mom dad friend teacher grandma grandpa grandmother grandfather uncle aunt cousin son
    daughter classmate dog cat`),
)
const PLURAL_PERSONS = oneOf(
  words(
    'brothers sisters parents friends teachers grandparents cousins classmates students children boys girls dogs cats',
  ),
)
const NAMES = oneOf(words('tom jack mike peter john jim lily lucy mary amy kate'))

const PAIRS = [...lists.OBJECT_NOUNS].filter(
  (noun) => lists.OBJECT_NOUNS.has(`${noun}s`) && !words('orange new parent glass').includes(noun),
)
const SINGULAR = oneOf([...PAIRS, ...words('day week month year boy girl teacher student egg apple child man woman')])
const PLURAL = oneOf([...PAIRS.map((noun) => `${noun}s`), ...words('boys girls children men women')])
/** What ends the phrase of a noun: "two apple trees" goes on. */
const NO_NOUN =
  '(?= (?:,|and|in|on|at|to|for|with|from|by|of|is|are|was|were|yesterday|today|every|last|because|when)\\b|$)'
const COUNT = '(?:two|three|four|five|six|seven|eight|nine|ten|many|several|a few)'

/** A mistake, and what to say of it. */
const MISTAKES: [pattern: string, advice: string][] = [
  // he have, my brother like, they goes, we is
  [
    `(?<!\\b(?:${[...lists.AUXILIARIES].join('|')}|and|or|nor|not) )(?:he|she) ${ADVERBS}(?:${BASE}|are|am)`,
    '主语是单数第三人称，动词要跟着变',
  ],
  [
    `${START}(?:(?:my|his|her|our|your) ${SINGULAR_PERSONS}|${NAMES}|everyone|everybody) ${ADVERBS}(?:${BASE}|are|am)`,
    '主语是单数，动词要跟着变',
  ],
  [
    `${START}(?:the|this|that) (?:${SINGULAR_PERSONS}|boy|girl|man|woman|baby) ${ADVERBS}(?:${BASE_AFTER_NOUN}|are)`,
    '主语是单数，动词要跟着变',
  ],
  [`${START}it ${ADVERBS}(?:${BASE}|are)`, '主语是 it，动词要跟着变'],
  [`(?<!\\b(?:and|or|nor) )(?:i|we|they) ${ADVERBS}(?:${ANY_THIRD}|has|is)`, '这个主语后面的动词不加 s'],
  [`(?:we|they|${YOU}) was`, '这个主语后面要用 were'],
  [`${YOU} ${ADVERBS}(?:${THIRD}|has|is)`, '主语是 you，动词不加 s'],
  [
    `${START}(?:my|his|her|our|your|these|those|many) ${PLURAL_PERSONS} ${ADVERBS}(?:${ANY_THIRD}|has|is|was)`,
    '主语是复数，动词要跟着变',
  ],
  [`there (?:is|was) ${COUNT} (?:\\w+s|people|children|men|women)`, '后面是复数，be 动词要跟着变'],
  [`^there (?:have|has) (?:a|an|some|many|two|three|lots|no)`, '表示“有”用 there is 或 there are'],
  // I no study, he not like, I very like
  [
    `(?:i|he|she|we|they|${YOU}) no (?!longer|more|doubt|one|,)\\w+`,
    '动词的否定要用 don’t、doesn’t 或 didn’t，不用 no',
  ],
  [
    `(?<!\\b(?:${[...lists.AUXILIARIES].join('|')}) )(?:i|he|she|we|they) not (?:${BASE}|${THIRD})`,
    'not 前面还缺一个助动词',
  ],
  [`(?:i|he|she|we|they) very (?:like|love|want|enjoy|hate|hope|need|miss)s?`, 'very 不能直接修饰动词'],
  // he didn't went, did you went, I can swims, I want to went, he has went, I am go
  [`(?:do|does|did) not ${ADVERBS}(?:${THIRD}|${PAST}|has|had|is|was)`, '助动词 do 后面用动词原形'],
  [`^(?:do|does|did) ${SUBJECT} ${ADVERBS}(?:${ANY_THIRD}|${PAST}|has|had)`, '助动词 do 后面用动词原形'],
  [
    `${SUBJECT} (?:can|could|will|would|should|must|may|might) (?:not )?${ADVERBS}(?:${THIRD}|${PAST}|${ING}|has|had|is|was)`,
    '情态动词后面用动词原形',
  ],
  [`(?:(?:i|you|he|she|we|they) (?:must|should)|^${SUBJECT} can) to`, '情态动词后面不加 to'],
  [
    `(?:want|wants|wanted|like|likes|liked|hope|hopes|hoped|need|needs|needed|decide|decided|try|tried|have|has|had|learn|learned) to (?:${THIRD}|${PAST}|has|had|is|was)`,
    'to 后面用动词原形',
  ],
  [`(?:want|wants|wanted) ${ONLY_VERBS}`, 'want 后面接动词要加 to'],
  [`to (?:went|ate|bought|wrote|swam|sang|took|gave|knew|came|saw)`, 'to 后面用动词原形'],
  [`${START}(?:i|he|she|we|they) (?:seen|done|gone|eaten|written|taken|given|known)`, '过去分词前面还缺 have'],
  [`(?:have|has|had) (?:not )?${ADVERBS}(?:${ONLY_PAST}|${ONLY_VERBS})`, 'have 后面要用过去分词'],
  [
    `(?:i am|(?:he|she) is|(?:we|you|they) are) (?:not )?${ADVERBS}(?:${ONLY_VERBS}|agree|${ONLY_PAST}|${THIRD})`,
    'be 动词和另一个动词原形或过去式不能连用',
  ],
  // I go there yesterday, last night I watch TV
  [
    `^(?!.*\\b${SHOWS_PAST}\\b)${SUBJECT} ${ADVERBS}${BASE} .*(?<!\\b(?:than|as|of|from|about|since|like) )${PAST_TIME}$`,
    '说的是过去的事，动词要用过去式',
  ],
  [`^(?!.*\\b${SHOWS_PAST}\\b)${PAST_TIME} (?:, )?${SUBJECT} ${ADVERBS}${BASE}`, '说的是过去的事，动词要用过去式'],
  [
    'more (?:faster|bigger|taller|smaller|older|younger|higher|stronger|easier|happier|cheaper|longer|shorter|better) than',
    '已经是比较级，前面不再加 more',
  ],
  // childs, two apple, a books, every days
  [
    '(?:childs|childrens|mans|womans|foots|tooths|mouses|sheeps|homeworks|informations|advices|furnitures)',
    '这个词的复数不这样写',
  ],
  [`${COUNT} ${SINGULAR}${NO_NOUN}`, '数量多于一个，名词要用复数'],
  [`(?<!\\b(?:once|twice|times) )an? ${PLURAL}${NO_NOUN}`, 'a 和 an 后面用单数'],
  [
    `one of (?:my|his|her|our|your|their|the) (?:${SINGULAR}|${SINGULAR_PERSONS})${NO_NOUN}`,
    'one of 后面的名词要用复数',
  ],
  [`(?:every|each) (?:days|weeks|months|years|mornings|nights|${PLURAL})`, 'every 和 each 后面用单数'],
]
const PATTERNS = MISTAKES.map(([pattern, advice]) => [new RegExp(`\\b(?:${pattern})(?![\\w'])`), advice] as const)

/** After these a verb stands in its base form whatever the subject: "I suggest that he go", "if need be". */
const WISHES =
  /\b(suggest|insist|recommend|demand|advise|require|request|propose|necessary|important|essential|rather|wish)/

/** One sentence a mistake, with its place. */
export function commonMistakes(text: string): string[] {
  // "make-up" and "go-kart" are nouns.
  const { tokens } = readSentence(text.replace(/\b\w+(-\w+)+/g, 'x'), '')
  const line = tokens.join(' ')
  if (WISHES.test(line)) return []
  return PATTERNS.flatMap(([pattern, advice]) => {
    const place = pattern.exec(line)?.[0]
    return place ? `“${place.replace(/^, /, '')}”：${advice}。` : []
  })
}
