// The commonest mistakes in pupils' English sentences. Only what can't be right is named; everything else passes.
import { INVARIANT_VERBS, IRREGULAR_FORMS_BY_BASE, verbForms } from '#page/english/verbForms.ts'
import { readSentence } from '#page/sentence/checks/reading.ts'
import { allForms } from '#page/sentence/checks/wordKinds.ts'
import * as lists from '#page/sentence/checks/wordLists.ts'
import { TRAINING_WORDS } from '#seed/trainingWords.ts'
import { WORD_LIST } from '#seed/wordList.ts'

const words = (list: string) => list.trim().split(/\s+/)
const oneOf = (list: Iterable<string>) => `(?:${[...list].join('|')})`

/** Their other forms are words of their own: "I saw wood", "to found a school", "work that lay ahead". */
const DOUBLE = words('see find fall lie feel grind')
const VERBS = [...lists.COMMON_VERBS].filter((verb) => verb !== 'be' && !DOUBLE.includes(verb))
const CHANGING = VERBS.filter((verb) => !INVARIANT_VERBS.has(verb))
const NOUNS = lists.NOUNS_LIKE_VERB_FORMS

const THIRD_PERSONS = [...VERBS.map((verb) => verbForms(verb).s3), 'sees', 'finds', 'feels']

const ANY_BASE = oneOf(VERBS)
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
  words(
    'eat go buy write learn know give bring teach forget choose see hear keep meet sing speak throw wear carry build',
  ),
)
const DAY = '(?:monday|tuesday|wednesday|thursday|friday|saturday|sunday)s?'
/** "Go" is also a game that one can like or be good at. */
const ONLY_VERBS_AFTER = `(?!go\\b)(?:${ONLY_VERBS}|swim|come|invite)`
const PAST_TIME = `(?:yesterday|\\b\\w+ ago|last (?:night|week|month|year|weekend|summer|winter|${DAY}))`
/** Of these the time may belong to the object: "I remember the rain last night". */
const MINDING = words(
  'think know hear want need love like hate enjoy remember thank talk tell say speak write hope worry laugh dream learn forget',
)
const DOING = oneOf(CHANGING.filter((verb) => !MINDING.includes(verb)).flatMap((verb) => [verb, verbForms(verb).s3]))
/** "Photos of our trip last summer" has the time of the trip. */
const EVENT_BEFORE = `\\b(?:of|about|after|from|for the|for my|for our) (?:\\w+ ){0,4}${oneOf(
  words(`trip journey visit holiday vacation party match game race lesson class concert show film movie storm rain snow flood
    earthquake accident fire exam test talk meeting picnic birthday festival wedding operation competition contest`),
)} `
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
const ANYBODY = `(?:${SUBJECT}|my|his|her|our|their|the|there|every\\w+|people|${NAMES})`

const COUNTABLE = [
  ...[...lists.OBJECT_NOUNS].filter(
    (noun) => lists.OBJECT_NOUNS.has(`${noun}s`) && !words('orange new parent glass').includes(noun),
  ),
  ...words(`
    day week month year hour minute boy girl teacher student doctor nurse driver farmer worker singer neighbour brother sister
    son daughter uncle aunt cousin photo ticket pencil pen ruler desk map card eraser dictionary library school classroom
    hospital restaurant factory village city country museum park zoo shop river lake mountain hill island bridge street road
    door wall bed sofa key cup bowl spoon fork bottle basket plate umbrella sweater shirt skirt coat hat shoe sock star cloud
    tiger lion panda monkey rabbit elephant pig cow duck hen bee butterfly banana carrot sandwich hamburger cookie dumpling
    song poem computer phone camera piano guitar kite toy doll robot idea reason hobby festival holiday birthday sentence`),
]
const SINGULAR = oneOf([...COUNTABLE, ...words('child man woman tomato potato leaf knife')])
const pluralOf = (noun: string) =>
  noun
    .replace(/([^aeiou])y$/, '$1ie')
    .replace(/(?<=[sx]|[cs]h)$/, 'e')
    .concat('s')
const PLURAL = oneOf([...COUNTABLE.map(pluralOf), ...words('children men women tomatoes potatoes leaves knives')])
/** What ends the phrase of a noun: "two apple trees" goes on. */
const NO_NOUN = `(?= (?:,|${oneOf(lists.PREPOSITIONS)}|${oneOf(
  words(`and but or so is are was were do does did have can yesterday today this every last because when then very late early
    together again here there`),
)})\\b|$)`
const COUNT = '(?:two|three|four|five|six|seven|eight|nine|ten|many|several|a few)'

/** Written with a vowel, but spoken with the sound of "you" or "one"; and words after which "a" is a mark: "I got A and B". */
const NO_VOWEL =
  '(?:eu|ewe|one|once|u(?:n\\b|nes|ni(?!n|m)|s[aeub]|k|fo|r[ailu]|t[eio]|y|i)|(?:and|or|is|in|on|at|as|of|if|it|us|up|are|also|after|again)\\b)'
const SILENT_H = '(?:hour|honest|honou?r|heir)'
const CONSONANT = oneOf(
  [...WORD_LIST, ...TRAINING_WORDS]
    .flatMap(({ word }) => (/^[^aeiou]/.test(word) && !word.match(SILENT_H) ? word : []))
    .concat(words('nice little lovely university uniform useful useless used usual user unit european one')),
)
const ONE_PERSON = `(?:(?:my|your|his|her|our|their|the) ${SINGULAR_PERSONS}|${NAMES})`
const ASKED = `(?:${SUBJECT}|${ONE_PERSON})`
const ASKING = '(?:^|(?:what|where|when|why|who|how|how (?:often|long|much)) )'
const GOING = oneOf(words('go come get return walk run drive ride fly').flatMap(allForms).concat('back'))
const STEMS = oneOf(
  words('fast bigg tall small old young high strong easi happi cheap long short heavi smart clever hott cold nic larg'),
)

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
  [`^the (?:${PLURAL_PERSONS}|people) (?:${THIRD}|is|was|has)`, '主语是复数，动词要跟着变'],
  [`there (?:is|was) ${COUNT} (?:\\w+s|people|children|men|women)`, '后面是复数，be 动词要跟着变'],
  [`there (?:are|were) an? ${SINGULAR}(?! and| ,)${NO_NOUN}`, '后面是单数，be 动词要跟着变'],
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
  [`(?:do|does|did) not ${ADVERBS}(?:${ANY_THIRD}|${PAST}|has|had|is|was)`, '助动词 do 后面用动词原形'],
  [`${ASKING}(?:do|does|did) ${ASKED} ${ADVERBS}(?:${ANY_THIRD}|${PAST}|has|had)`, '助动词 do 后面用动词原形'],
  [
    `${ASKING}(?:do (?:he|she|${ONE_PERSON}(?! (?:and|or|a)\\b))|does (?:i|you|we|they|(?:my|your|his|her|our|their|the) ${PLURAL_PERSONS}))`,
    'do 和 does 要跟着主语变',
  ],
  [
    `${ASKING}(?:can|could|will|would|should|must|may) ${ASKED} ${ADVERBS}(?:${ANY_THIRD}|${PAST}|${ING}|has|had|is|was)`,
    '情态动词后面用动词原形',
  ],
  [
    `${ASKED} (?:can|could|will|would|should|must|may|might) (?:not )?${ADVERBS}(?:${ANY_THIRD}|${PAST}|${ING}|has|had|is|was)`,
    '情态动词后面用动词原形',
  ],
  [`(?:(?:i|you|he|she|we|they) (?:must|should)|^${SUBJECT} can(?: not)?) to`, '情态动词后面不加 to'],
  [
    `(?:want|wants|wanted|like|likes|liked|hope|hopes|hoped|need|needs|needed|decide|decided|try|tried|have|has|had|learn|learned) to (?:${THIRD}|${PAST}|${ING}|has|had|is|was)`,
    'to 后面用动词原形',
  ],
  [`(?:want|wants|wanted) ${ONLY_VERBS}`, 'want 后面接动词要加 to'],
  [`to (?:went|ate|bought|wrote|swam|sang|took|gave|knew|came|saw)`, 'to 后面用动词原形'],
  [`${START}(?:i|he|she|we|they) (?:seen|done|gone|eaten|written|taken|given|known)`, '过去分词前面还缺 have'],
  [`(?:have|has|had) (?:not )?${ADVERBS}(?:${ONLY_PAST}|${ONLY_VERBS})`, 'have 后面要用过去分词'],
  [
    `(?:i am|(?:he|she) is|(?:we|you|they) (?:are|were)|(?:i|he|she) was) (?:not )?${ADVERBS}(?:${ONLY_VERBS}|agree|study|swim|listen|have|want|${ONLY_PAST}|${THIRD}|(?!like |open )${ANY_BASE} (?:a|an|the|my|his|her|tv|football|basketball|games))`,
    'be 动词和另一个动词原形或过去式不能连用',
  ],
  // I go there yesterday, last night I watch TV
  [
    `^(?!.*\\b${SHOWS_PAST}\\b)(?!.*${EVENT_BEFORE})(?!it )${ASKED} ${ADVERBS}${DOING} .*(?<!\\b(?:than|as|of|from|about|since|like|the) (?:(?:a|an|two|three|x) )?)${PAST_TIME}$`,
    '说的是过去的事，动词要用过去式',
  ],
  [`^(?!.*\\b${SHOWS_PAST}\\b)${PAST_TIME} (?:, )?${SUBJECT} ${ADVERBS}${BASE}`, '说的是过去的事，动词要用过去式'],
  // because it was cold, so I; although he is old, but he
  [
    `^because (?:[^,]* )?(?:, so ${ANYBODY}|(?<!(?:think|said|told me|hope) )so ${SUBJECT})`,
    '用了 because 就不再用 so',
  ],
  [
    `^(?:although|though|even though) [^,]* (?:, but ${ANYBODY}|(?<!(?:body|one|all|none|nothing) )but ${SUBJECT})`,
    '用了 although 就不再用 but',
  ],
  [`because of (?:i|he|she|we|they)`, 'because of 后面不接句子，接句子用 because'],
  // more taller, the most tallest, tall than
  [`more (?:${STEMS}er|better) than`, '已经是比较级，前面不再加 more'],
  [`most ${STEMS}est`, '已经是最高级，前面不再加 most'],
  [
    '(?:am|is|are|was|were) (?:tall|short|big|small|old|young|fast|heavy|strong|long|high|cheap) than',
    'than 前面用比较级',
  ],
  // a apple, an book
  [`a (?:(?!${NO_VOWEL})[aeiou]\\w+|${SILENT_H}\\w*)`, '元音开头的词前面用 an'],
  [`an ${CONSONANT}`, '辅音开头的词前面用 a'],
  // in Sunday, go to home, listen music, enjoy to read
  [`(?:in|at) ${DAY}(?: (?:morning|afternoon|evening|night))?${NO_NOUN}`, '星期几前面用 on'],
  [`${GOING} to (?:home|here|there|abroad)${NO_NOUN}`, '这个词前面不加 to'],
  [`listen(?:s|ed|ing)? (?:music|songs|me|him|them|us|the (?:music|radio|teacher|song|songs))`, 'listen 后面要加 to'],
  [`enjoy(?:s|ed)? to ${ANY_BASE}`, 'enjoy 后面的动词加 ing'],
  [
    `(?:good at|thanks for|thank you for|interested in|forward to) (?:${ONLY_VERBS_AFTER}|help (?:me|us))`,
    '这里的动词要加 ing',
  ],
  // Not "The people I love give me presents".
  [
    `(?:^|, |and |but |because )(?:i|you|we|they) (?:do not |really )?(?:like|love) ${ONLY_VERBS_AFTER}`,
    '这里的动词要加 ing',
  ],
  [`^my ${SINGULAR_PERSONS} (?:he|she) (?:${ANY_THIRD}|is|was|has)`, '主语已经有了，不再加 he 或 she'],
  [`^${SUBJECT} (?:told|asked|wants?|wanted) (?:me|him|her|us|them|you) ${ONLY_VERBS}`, '这里的动词前面要加 to'],
  [`let (?:me|him|her|us|them) to ${ANY_BASE}`, 'let 后面的动词不加 to'],
  // childs, two apple, a books, every days
  [
    '(?:childs|childrens|mans|womans|foots|tooths|mouses|sheeps|homeworks|informations|advices|furnitures)',
    '这个词的复数不这样写',
  ],
  [
    '(?:goed|winned|eated|buyed|runned|swimmed|singed|catched|comed|writed|drinked|sleeped|drived|bringed|builded|choosed|thinked|teached|telled|taked|maked|gived|keeped|speaked|drawed|flied|forgetted|sitted|putted|cutted|hurted|feeled|leaved|meeted|sended|losed|breaked|heared|knowed|throwed|weared|rided|readed|finded|getted)',
    '这个动词的过去式不加 ed',
  ],
  [
    `(?<!\\b(?:at|past|by|before|after|until|till|since|is|was) )${COUNT} ${SINGULAR}${NO_NOUN}`,
    '数量多于一个，名词要用复数',
  ],
  [`this ${PLURAL} (?:is|are|was|were)`, 'this 后面用单数'],
  [`(?:these|those) ${SINGULAR}${NO_NOUN}`, 'these 和 those 后面用复数'],
  [`much (?:${PLURAL}|people)${NO_NOUN}`, '可以数的东西用 many，不用 much'],
  [
    `many (?:homework|money|water|milk|rice|bread|meat|information|news|advice|housework|furniture)${NO_NOUN}`,
    '不能数的东西用 much，不用 many',
  ],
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
  // Whatever is no plain word is one thing: "make-up", "every 2 hours", "my parents' car", "plan A".
  const plain = text.replace(/\b\w+(-\w+)+|\b\d\w*|\b\w+s['’](?= )|(?<=\w )A\b/g, 'x')
  const { tokens } = readSentence(plain, '')
  const line = tokens.join(' ')
  if (WISHES.test(line)) return []
  return PATTERNS.flatMap(([pattern, advice]) => {
    const place = pattern.exec(line)?.[0]
    return place ? `“${place.replace(/^, /, '')}”：${advice}。` : []
  })
}
