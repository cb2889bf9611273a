// The commonest mistakes in pupils' English sentences. Only what can't be right is named; everything else passes.
import { pluralOf } from '#page/english/pluralOf.ts'
import { INVARIANT_VERBS, IRREGULAR_FORMS_BY_BASE, verbForms } from '#page/english/verbForms.ts'
import { readSentence } from '#page/sentence/checks/reading.ts'
import { allForms } from '#page/sentence/checks/wordKinds.ts'
import * as lists from '#page/sentence/checks/wordLists.ts'
import { TRAINING_WORDS } from '#seed/trainingWords.ts'
import { WORD_LIST } from '#seed/wordList.ts'

const words = (list: string) => list.split(/\s+/).filter(Boolean)

/** The lists that a word stands in, each by a letter that English lacks. */
const MARKS = new Map<string, string>()
const MARK = '[\u0370-\u04ff]'
let lastMark = 'α'.charCodeAt(0) - 1
/** A word of a list. Sentences carry the marks behind their words, for patterns that hold whole lists take long to compile. */
function oneOf(list: Iterable<string>): string {
  const mark = String.fromCharCode(++lastMark)
  for (const word of new Set(list)) MARKS.set(word, (MARKS.get(word) ?? '') + mark)
  return `(?:\\w+(?=${MARK}*${mark}))`
}

/** Their other forms are words of their own: "I saw wood", "to found a school", "work that lay ahead". */
const DOUBLE = words('see find fall lie feel grind')
const VERBS = [...lists.COMMON_VERBS].filter((verb) => verb !== 'be' && !DOUBLE.includes(verb))
const CHANGING = VERBS.filter((verb) => !INVARIANT_VERBS.has(verb))
const NOUNS = lists.NOUNS_LIKE_VERB_FORMS

const THIRD_PERSONS = [...VERBS.map((verb) => verbForms(verb).s3), 'sees', 'finds', 'feels']

const ANY_BASE = oneOf(VERBS)
/** "Hand it in tomorrow", "I put my coat on last night", "the house we lived in last year": the little word belongs to the verb. */
const WITH_IN_OR_ON = `(?:${oneOf(
  words(
    `be come go get stay sleep eat move drop log fly carry keep put hand give check turn try have bring let hold live stand sit
    look listen play work study swim ride travel`,
  )
    .flatMap(allForms)
    .concat('was', 'were', 'been'),
)}(?: (?:not|it|them|me|him|her|us|(?:the|a|my|your|his|her|our|their) (?:\\w+ )?\\w+))?)`
const BASE = oneOf(CHANGING)
/** "The dog show was great." */
const BASE_AFTER_NOUN = oneOf(
  CHANGING.filter((verb) => !words('show walk talk play help call change look').includes(verb)),
)
const ANY_THIRD = oneOf(THIRD_PERSONS)
const THIRD = oneOf(THIRD_PERSONS.filter((form) => !NOUNS.has(form)))
const PAST = oneOf([...CHANGING.flatMap((verb) => verbForms(verb).pastList), 'saw', 'felt', 'fell'])
const ING = oneOf(VERBS.flatMap((verb) => verbForms(verb).ingList))
/** "went" and "ate", which never follow "have" or "is". */
const ONLY_PAST = oneOf(
  [...IRREGULAR_FORMS_BY_BASE.keys()].flatMap((verb) => {
    const { pastList, ppList } = verbForms(verb)
    return pastList.filter((form) => !ppList.includes(form) && !['got', 'struck', verb].includes(form))
  }),
)
const DONE = oneOf(CHANGING.flatMap((verb) => verbForms(verb).ppList).concat('been'))
/** No nouns, so that "have lunch" and "it is play time" stay right. */
const ONLY_VERBS = oneOf(
  words(
    'eat go buy write learn know give bring teach forget choose see hear keep meet sing speak throw wear carry build',
  ),
)
const DAY = '(?:monday|tuesday|wednesday|thursday|friday|saturday|sunday)s?'
/** "Go" is also a game that one can like or be good at. */
const ONLY_VERBS_AFTER = `(?!go\\b(?! (?:to|out|home|there|shopping|swimming)))(?:${ONLY_VERBS}|swim|come|invite)`
const PAST_TIME = `(?:yesterday|\\b\\w+ ago|last (?:night|week|month|year|weekend|summer|winter|${DAY}))`
/** Of these the time may belong to the object: "I remember the rain last night". */
const MINDING = words(
  'think know hear want need love like hate enjoy remember thank talk tell say speak write hope worry laugh dream learn forget',
)
const DOING = oneOf(
  [...CHANGING, 'see'].filter((verb) => !MINDING.includes(verb)).flatMap((verb) => [verb, verbForms(verb).s3]),
)
/** "Photos of our trip last summer" has the time of the trip. */
const EVENT_BEFORE = `\\b(?:of|about|after|from|for the|for my|for our) (?:\\w+ ){0,4}${oneOf(
  words(`trip journey visit holiday vacation party match game race lesson class concert show film movie storm rain snow flood
    earthquake accident fire exam test talk meeting picnic birthday festival wedding operation competition contest`),
)} `
/** Where that is when all of it happened: not "since yesterday" and "the news of last week". */
const PAST_END = `(?<!\\b(?:than|as|of|from|about|since|like|the|before|until) (?:(?:a|an|two|three|x) )?)${PAST_TIME}$`
const SHOWS_PAST = `(?:${PAST}|was|were|did|had|could|would|${oneOf(INVARIANT_VERBS)})`
const ADVERBS = '(?:(?:never|often|always|usually|sometimes|also|really|still|just|already|ever) )*'
/** Stands behind a word, and refuses it after these. */
const notAfter = (before: string) => `(?<!\\b${before} \\w+)`
/** A subject behind an auxiliary stands in a question. */
const notAsked = (others = '') => notAfter(oneOf([...lists.AUXILIARIES, ...words(others)]))
/** Where a clause begins. After "and" the subject may have two parts. */
const START = '(?:^|(?<=, )|because |when |so |but |that |think |if )'
/** "You" may also be an object: "nobody but you knows". */
const YOU = '(?:^|(?<=, )|because |when |so |if )you'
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
    song poem computer phone camera piano guitar kite toy doll robot eye ear arm leg hand idea reason hobby festival holiday birthday sentence`),
]
const SINGULAR = oneOf([...COUNTABLE, ...words('child man woman person tomato potato leaf knife')])
const PLURAL = oneOf([...COUNTABLE.map(pluralOf), ...words('children men women tomatoes potatoes leaves knives')])
/** Behind an object: what follows begins something new, and is no verb whose subject it could be. */
const ENDS = [
  ...lists.PREPOSITIONS,
  ...words(`and but or so yesterday today tomorrow tonight now this every last next because when then very late early together
    again here there`),
]
const NO_MORE = `(?= (?:,|${oneOf(ENDS)}|\\w+ly\\b)|$)`
/** What ends the phrase of a noun: "two apple trees" goes on. */
const NO_NOUN = `(?= (?:,|${oneOf([...ENDS, ...words('is are was were do does did have can i he she we they')])})|$)`
const COUNT = '(?:two|three|four|five|six|seven|eight|nine|ten|many|several|a few)'

/** Written with a vowel, but spoken with the sound of "you" or "one"; and words after which "a" is a mark: "I got A and B". */
const NO_VOWEL =
  '(?:eu|ewe|one|once|u(?:n\\b|nes|nanim|ni(?!n|m)|s[aeub]|k|fo|r[ailu]|t[eio]|y|i)|(?:and|or|is|in|on|at|as|of|if|it|us|up|are|also|after|again)\\b)'
const SILENT_H = '(?:hour|honest|honou?r|heir)'
const CONSONANT = oneOf(
  [...WORD_LIST, ...TRAINING_WORDS]
    .flatMap(({ word }) => (/^[^aeiou]/.test(word) && !word.match(SILENT_H) ? word : []))
    .concat(words('nice little lovely university uniform useful useless used usual user unit european one')),
)
const ONE_PERSON = `(?:(?:my|your|his|her|our|their|the) ${SINGULAR_PERSONS}|${NAMES})`
const ASKED = `(?:${SUBJECT}|${ONE_PERSON})`
const ONE_OF_TWO = `(?:i|my \\w+|${NAMES})`
const ASKING = '(?:^|(?:what|where|when|why|who|how|how (?:often|long|much)) )'
const GOING = oneOf(words('go come get return walk run drive ride fly').flatMap(allForms).concat('back'))
const STEMS =
  '(?:fast|bigg|fatt|thinn|tall|small|old|young|high|strong|easi|happi|cheap|long|short|heavi|smart|clever|hott|cold|nic|larg)'

/** Never one, never many: "a news", "homeworks". */
const UNCOUNTABLE = words('news homework housework information advice furniture luggage equipment traffic money')
const MASS = oneOf([
  ...UNCOUNTABLE,
  ...words('rice bread meat maths physics weather hair water milk juice snow music rubbish pollution progress'),
])
/** Never one, though "people" and "police" don't look like many. */
const ALWAYS_MANY = oneOf(words('people police clothes trousers pants jeans shorts scissors sunglasses'))
/** What may stand before such a noun where it is the subject: "my new homework", "Tom's hair". */
const ITS_OWNER =
  "(?:(?:the|this|that|these|those|some|my|your|his|her|our|their|\\w+'s) (?:new |old |school |long |black )?)?"
const ADJECTIVE = oneOf(
  words(`nice good great bad big small beautiful lovely cute pretty funny interesting exciting boring clever kind tall old new
    fine cold hot warm happy sad delicious wonderful terrible amazing lucky smart brave useful difficult easy`),
)
const PART_OF_DAY = '(?:morning|afternoon|evening)s?'
const SEASON = '(?:spring|summer|autumn|winter)'
/** "It is" behind what is exclaimed over, or nothing. */
const EXCLAIMED = `(?= (?:,|(?:it|he|she|they|this|that|the|you|we|i|my|your|${NAMES})\\b)|$)`
/** Hardly ever what a person is, but how something makes them feel. */
const MOVING = '(?:boring|exciting|interesting|surprising|disappointing|frightening|confusing|embarrassing)'
const MONTH = oneOf(words('january february march april may june july august september october november december'))
const HOURS = oneOf(words('one two three four five six seven eight nine ten eleven twelve'))
const NUMBERS = oneOf([...lists.NUMBER_WORDS].filter((word) => word !== 'one'))
const SPORTS = oneOf(words('football basketball volleyball tennis badminton chess cards'))

const PERSONS = `(?:(?:me|him|them|us)|(?:my|your|his|her|our|their|the|a) ${oneOf(
  words(
    'man woman boy girl doctor teacher nurse worker farmer singer actor policeman friend classmate parents friends',
  ),
)})`
const ROOMS = `(?:the |my |our |his |her )?${oneOf(
  words(`room classroom school house library museum park zoo shop supermarket station hospital airport hotel cinema village
    city beijing shanghai`),
)}`
const PICTURES = '(?:the|this|that) (?:pictures?|photos?|blackboard|map|sky|stars|moon|sea)'

/** The preposition that pupils put behind a verb, the one that belongs there, and before what that is certain. */
const PREPOSITIONS: [verb: string, taken: string, wanted: string, before: string][] = [
  ['discuss', 'about', '', `(?!${oneOf(lists.NUMBER_WORDS)}|x)\\w+`],
  ['marry', 'with', '', PERSONS],
  ['enter', '(?:into|to)', '', ROOMS],
  ['reach', '(?:to|at|in)', '', `(?:${ROOMS}|the top of the)`],
  ['visit', 'to', '', `(?:${PERSONS}|${ROOMS})`],
  ['contact', 'with', '', PERSONS],
  ['answer', 'to', '', '(?:the|my|his|her|your|our|this|that) (?:questions?|teacher|letter)'],
  ['ask', 'to', '', PERSONS],
  ['tell', 'to', '', '(?:me|him|her|us|them) (?:a|an|the|that|about|some)'],
  ['listen', '', 'to', '(?:music|songs|me|him|them|us|the (?:music|radio|teacher|song|songs))'],
  ['wait', '', 'for', '(?:me|you|him|her|us|them|the (?:bus|train|taxi|teacher))'],
  ['look', '', 'at', PICTURES],
  ['arrive', '', 'at 或 in', ROOMS],
  ['laugh', '', 'at', '(?:me|him|her|us|them)'],
  ['agree', '', 'with', '(?:me|you|him|her|us|them)'],
  ['belong', '', 'to', '(?:me|you|him|her|us|them|my \\w+)'],
]

/** The forms of a verb where it can't be a noun ("an answer to my question") nor passive ("it was told to me"). */
function asVerb(verb: string): string {
  const { base, s3, past, ing } = verbForms(verb)
  const before = `(?:^|\\b(?:${SUBJECT}|${SINGULAR_PERSONS}|${PLURAL_PERSONS}|to|not|please|can|could|will|would|should|must|may|often|always|usually|never) )`
  return `(?:(?:${base}|${s3})(?<=${before}\\w+)|${past}${notAfter('(?:is|are|was|were|be|been|being)')}|${ing})`
}

/** Where a noun that looks like the verb is out of the question: "play football", but not "like work a lot". */
const VERB_AND_OBJECT = `(?!like |open )${ANY_BASE} (?:(?:a|an|the)(?! (?:lot|bit|little|most|best|same|way))|my|his|her|tv|${SPORTS}|games|breakfast|lunch|dinner)`

const ACTIVITY = `(?:${VERB_AND_OBJECT}|read (?:books|stories|comics)|draw pictures|fly kites|sing songs|play computer)`

/** No verb either: "we warm up". */
const FEELING = `(?:(?!warm\\b)${ADJECTIVE}|hungry|thirsty|busy|ill|late|tired)`

/** "Close the door", "help her" */
const VERB_TO_DO = `(?:${VERB_AND_OBJECT}|open (?:the|my|his|her)|${ANY_BASE} (?:me|him|her|us|them))`

/** A mistake, and what to say of it. */
const MISTAKES: [pattern: string, advice: string][] = [
  // he have, my brother like, they goes, we is
  [`(?:he|she)${notAsked('and or nor not')} ${ADVERBS}(?:${BASE}|are|am)`, '主语是单数第三人称，动词要跟着变'],
  [
    `${START}(?:(?:my|his|her|our|your) ${SINGULAR_PERSONS}|${NAMES}|everyone|everybody|(?:every|each) (?:student|pupil|child|boy|girl|person|teacher)) ${ADVERBS}(?:${BASE}|are|am)`,
    '主语是单数，动词要跟着变',
  ],
  [
    `${START}(?:the|this|that) (?:${SINGULAR_PERSONS}|boy|girl|man|woman|baby) ${ADVERBS}(?:${BASE_AFTER_NOUN}|are)`,
    '主语是单数，动词要跟着变',
  ],
  [
    `(?:${SINGULAR_PERSONS}|boy|girl|man|woman)${notAfter('(?:and|or|of|with)(?: \\w+)?(?: \\w+)?')} who ${BASE}`,
    'who 指一个人，动词要跟着变',
  ],
  [
    `one of (?:my|his|her|our|your|their|the) (?:${PLURAL}|${PLURAL_PERSONS}) (?:are|were|have)`,
    'one of 说的是其中一个，动词用单数',
  ],
  [`${START}it ${ADVERBS}(?:${BASE}|are)`, '主语是 it，动词要跟着变'],
  [`(?:i|we|they)${notAfter('(?:and|or|nor)')} ${ADVERBS}(?:${ANY_THIRD}|has|is)`, '这个主语后面的动词不加 s'],
  [`(?:we|they|${YOU}) was`, '这个主语后面要用 were'],
  [`${YOU} ${ADVERBS}(?:${THIRD}|has|is)`, '主语是 you，动词不加 s'],
  [
    `${START}(?:the|my|his|her|our|your|these|those|many) (?:${PLURAL_PERSONS} ${ADVERBS}(?:${ANY_THIRD}|has|is|was)|${PLURAL} (?:has|is|was))`,
    '主语是复数，动词要跟着变',
  ],
  [`^${ONE_OF_TWO} and ${ONE_OF_TWO} ${ADVERBS}(?:${ANY_THIRD}|has|is|am|was)`, '主语是复数，动词要跟着变'],
  [`${START}${ITS_OWNER}${MASS} ${ADVERBS}(?:are|were|have)`, '这个名词不可数，动词用单数'],
  [`${START}${ITS_OWNER}${ALWAYS_MANY} ${ADVERBS}(?:is|was|has)`, '这个名词是复数，动词要跟着变'],
  [
    `there (?:is|was) (?:${COUNT} (?:\\w+s|people|children|men|women)|(?:a lot of|lots of|some) (?:${PLURAL}|people)${NO_NOUN})`,
    '后面是复数，be 动词要跟着变',
  ],
  [`there (?:are|were) an? ${SINGULAR}(?! and| ,)${NO_NOUN}`, '后面是单数，be 动词要跟着变'],
  [`${START}(?:these|those) (?:is|was)`, 'these 和 those 后面用 are 或 were'],
  [`${START}an? (?:\\w+ )?(?:${SINGULAR}|${SINGULAR_PERSONS}) (?:are|were)`, '主语是单数，动词要跟着变'],
  [`^(?:this|that) (?:are|were)`, 'this 和 that 说的是一个，配 is；几个用 these 和 those'],
  [
    `${START}(?:my|our|his|her) (?:school|room|house|bedroom|bag|hometown|village|city|bike|desk) (?:have|are)`,
    '主语是单数，动词要跟着变',
  ],
  [
    `^(?:on|in|under|near|behind|beside) (?:the|my|our|his|her) (?:\\w+ has|(?:family|class|school|room|bag|house|city|village) have)(?! been)`,
    '表示“有”用 there is 或 there are',
  ],
  [`^there (?:have|has) (?:a|an|some|many|two|three|lots|no)`, '表示“有”用 there is 或 there are'],
  // I no study, he not like, I very like
  [
    `(?:i|he|she|we|they|${YOU}) no (?!longer|more|doubt|one|,)\\w+`,
    '动词的否定要用 don’t、doesn’t 或 didn’t，不用 no',
  ],
  [
    `(?:(?:i|he|she|we|they)${notAsked()}|${START}(?:(?:my|your|his|her|our|their|the) (?:${SINGULAR_PERSONS}|${PLURAL_PERSONS}|parents)|${NAMES})) not (?:${BASE}|${THIRD}|an?|am|is|are|can|will)`,
    'not 前面还缺一个助动词',
  ],
  [`(?:i|he|she|we|they) very (?:like|love|want|enjoy|hate|hope|need|miss)s?`, 'very 不能直接修饰动词'],
  // he didn't went, did you went, I can swims, I want to went, he has went, I am go
  [
    `(?:do|does|did) not ${ADVERBS}(?:${ANY_THIRD}|${PAST}|has|had|is|was)|${SUBJECT} (?:do|does|did) not (?:am|are|can|must|should)`,
    '助动词 do 后面用动词原形',
  ],
  [
    `${ASKING}(?:do|does|did) ${ASKED} ${ADVERBS}(?:${ANY_THIRD}|${PAST}|did|has|had|can|must|am|is|are)`,
    '助动词 do 后面用动词原形',
  ],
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
  [`(?:(?:i|you|he|she|we|they) (?:must|should|will|can not)|^${SUBJECT} can) to`, '情态动词后面不加 to'],
  [`^(?:please|do not) to ${ANY_BASE}`, '叫别人做什么，直接用动词原形'],
  [
    `(?:want|wants|wanted|like|likes|liked|hope|hopes|hoped|need|needs|needed|decide|decided|try|tried|stop|stopped|have|has|had|learn|learned) to (?:${THIRD}|${PAST}|${ING}|has|had|is|was)`,
    'to 后面用动词原形',
  ],
  [
    `(?:want(?:s|ed)?|hope[sd]?|decide[sd]?|forg[eo]t|would like|would you like|^${SUBJECT} need(?:s|ed)?) (?:${ONLY_VERBS}|come(?! what)|be|visit|${VERB_TO_DO})`,
    '这个动词后面接动词要加 to',
  ],
  [
    `(?:${ASKED} (?:plan(?:s|ned)?|agree[sd]?|promise[sd]?|refuse[sd]?|learn(?:s|ed|t)?|tr(?:y|ies|ied))|^(?:please )?remember) (?:${ONLY_VERBS}|swim|${VERB_TO_DO})`,
    '这个动词后面接动词要加 to',
  ],
  [`(?:began|beg[iu]ns?|start(?:s|ed)?) (?:${ONLY_VERBS}|cry)`, '这个动词后面接动词要加 to'],
  [
    `(?:have|has|had|wants?|wanted|needs?) (?:some|any|no)thing (?:${ONLY_VERBS}|tell|drink|do|say)`,
    '这里的动词前面要加 to',
  ],
  [`it is time (?:${ONLY_VERBS_AFTER}|${VERB_AND_OBJECT})`, '这里的动词前面要加 to'],
  [`it (?:is|was) (?:not |very |so )?(?:easy|hard|difficult|fun|nice) ${ONLY_VERBS}`, '这里的动词前面要加 to'],
  [
    `(?:^|am |was )(?:very |so )?(?:nice|glad|happy|pleased|sorry) (?:see|meet|hear) (?:you|him|her|them|that|from)`,
    '这里的动词前面要加 to',
  ],
  [
    `^${ASKED} (?:want(?:s|ed)? to )?(?:go|goes|went|come|comes|came) to (?!help\\b)(?:the |my |a )?\\w+ (?:${ONLY_VERBS}|visit (?:my|his|her|our|the)|play ${SPORTS})`,
    '说去做什么，动词前面要加 to',
  ],
  [
    `^(?:before|after) ${ONLY_VERBS_AFTER}|before (?:eat|go to)|without (?:${ONLY_VERBS_AFTER}|say)`,
    '这里的动词要加 ing',
  ],
  [`${SUBJECT} (?:will|would|should|must|may|might) (?:can|could|must|should)`, '两个情态动词不能连用'],
  [
    `^${SUBJECT} (?:yesterday|tomorrow|every (?:day|week|year|morning|evening)|last (?:night|week|month|year|${DAY})) (?:${ANY_BASE}|${ANY_THIRD}|${PAST}|will)`,
    '时间放在句首或句末',
  ],
  [`had better to ${ANY_BASE}`, 'had better 后面的动词不加 to'],
  [`going to ${PAST}|to (?:went|ate|bought|wrote|swam|sang|took|gave|knew|came|saw)`, 'to 后面用动词原形'],
  [
    `(?:i|he|she|we|they)${notAsked('been and or nor not like than')} ${ADVERBS}(?:${ING}|born)`,
    '动词前面还缺 be 动词',
  ],
  [
    // Not "I think it difficult to…" and "We warm up".
    `(?:^|because |when |if )(?:(?:${SUBJECT}|${ONE_PERSON}) (?:(?:very|so|too|always) )?(?!warm\\b)(?:${ADJECTIVE}|hungry|thirsty|busy|ill|late(?= for\\b))|(?:the|my|his|her|our) \\w+ very ${ADJECTIVE})${NO_MORE}`,
    '形容词前面还缺 be 动词',
  ],
  [`${ASKING}(?:am|is|are|was|were) ${ASKED} (?:${ONLY_VERBS}|do|${VERB_AND_OBJECT})`, 'be 动词和动词原形不能连用'],
  [
    `(?:is|are|was|were) belong to|i am very like (?:it|to)|^it (?:is|was) (?:rain|snow) (?:now|today|yesterday|outside|heavily|hard)`,
    'be 动词和动词原形不能连用',
  ],
  ['sorry for (?:be |i am )?late$', '为迟到道歉说 sorry for being late'],
  ['i am born|(?:he|she) is born in anno', '说出生用 was born'],
  [`^${ASKED} used to ${ING}`, '说过去常常做什么，to 后面用动词原形'],
  [`${START}(?:i|he|she|we|they) (?:seen|done|gone|eaten|written|taken|given|known)`, '过去分词前面还缺 have'],
  [`(?:have|has|had) (?:not )?${ADVERBS}(?:${ONLY_PAST}|${ONLY_VERBS})`, 'have 后面要用过去分词'],
  [
    `(?:i am|(?:he|she|${ONE_PERSON}) is|(?:we|you|they) (?:are|were)|(?:i|he|she) was) (?:not )?${ADVERBS}(?!broke\\b|read .*\\bby\\b)(?:${ONLY_VERBS}|agree|study|swim|listen|have|want|work|talk|wait|get|run|like to|${ONLY_PAST}|${THIRD}|${VERB_AND_OBJECT})`,
    'be 动词和另一个动词原形或过去式不能连用',
  ],
  // I don't happy, he very tall, I am ill yesterday, she is very beauty
  [
    `(?:do|does|did) not (?:an?|(?:very |so )?${FEELING}${NO_MORE})|^(?:do|does|did) ${SUBJECT} (?:an? \\w+|${FEELING})$`,
    '这里用 be 动词，不用 do',
  ],
  [`(?:i|he|she|we|they)${notAsked()} very ${FEELING}${NO_MORE}`, '形容词前面还缺 be 动词'],
  [
    `^${SUBJECT} (?:am|is|are) (?:very |not )?(?:${FEELING}|sick) ${PAST_TIME}$|^yesterday is ${DAY}`,
    '说的是过去的事，动词要用过去式',
  ],
  [
    `(?:am|is|are|was|were|feels?|felt) (?:very|so|really|too) (?:beauty|health|luck|danger|happiness|interest|noise|success)`,
    '这里用形容词，不用名词',
  ],
  [`(?:am|is|are|was|were) very ${STEMS}er`, '比较级前面用 much，不用 very'],
  [
    `the most (?:tall|small|young|strong|easy|cheap|heavy|big) (?:${SINGULAR}|${SINGULAR_PERSONS})`,
    '短的形容词用 est，不用 most',
  ],
  [
    `^${SUBJECT} (?:at|in) (?:home|school|x|${HOURS}|(?:the|my) (?!end\\b)\\w+) (?:${ANY_BASE}|${ANY_THIRD}|${PAST})`,
    '时间和地点放在句末',
  ],
  [
    `^(?:${PLURAL}|${PLURAL_PERSONS}) (?:${THIRD}|has|(?:is|was) (?!an?\\b|the\\b|my\\b)\\w+)`,
    '主语是复数，动词要跟着变',
  ],
  [
    `(?:a lot of|lots of) (?:${SINGULAR_PERSONS}|book|toy|photo|student|tree|flower|car|game|song)${NO_NOUN}`,
    '数量多于一个，名词要用复数',
  ],
  [
    `^${SUBJECT} (?:do not )?(?:like|love)s? (?:dog|cat|apple|banana|panda|rabbit|book|flower|animal|toy)$`,
    '说喜欢一类东西，名词用复数',
  ],
  [
    `^where (?:am|is|are) ${ASKED} (?:live|come|work|study)|(?:(?:i|you|we|they) (?:am|are)|(?:he|she) is) live in(?! concert\\b)`,
    'be 动词和动词原形不能连用',
  ],
  [`(?:to school|to work|home) (?:with|on|in) (?:bus|bike|car|train|taxi)${NO_NOUN}`, '说乘什么去用 by'],
  ['^thanks your|^thank you (?:your|help)', '谢什么，用 for 连接'],
  ['let (?:i|he|she|we|they)', '这里用宾格：me、him、her、us、them'],
  // I go there yesterday, last night I watch TV
  [
    `^(?!.*\\b${SHOWS_PAST}\\b)(?!.*${EVENT_BEFORE})(?!it )${ASKED} ${ADVERBS}${DOING} .*${PAST_END}`,
    '说的是过去的事，动词要用过去式',
  ],
  [
    `^(?!.*\\b${SHOWS_PAST}\\b)${PAST_TIME} (?:, )?${SUBJECT} ${ADVERBS}(?:${BASE}|am|is|are)`,
    '说的是过去的事，动词要用过去式',
  ],
  [
    `(?:i|you|he|she|we|they) (?:have|has) ${ADVERBS}(?!got\\b|had\\b)${DONE} (?!.*(?:\\b${SHOWS_PAST}\\b|,))(?!.*${EVENT_BEFORE}).*${PAST_END}`,
    '句子里有过去的时间，要用一般过去时',
  ],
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
  [
    `more (?:fast|tall|small|old|young|high|strong|easy|cheap|long|short|heavy|big) than (?:me|him|them|us|mine|yours|hers|ours|theirs|${ANYBODY})`,
    '短的形容词和副词用 er 比较，不用 more',
  ],
  [`most (?!${oneOf(lists.NON_SUPERLATIVE_EST_WORDS)}\\b)\\w{2,}est`, '已经是最高级，前面不再加 most'],
  [
    `(?:tall|short|big|small|old|young|fast|heavy|strong|long|high|cheap)${notAfter('(?:more|less)')} than`,
    'than 前面用比较级',
  ],
  [`as (?:${STEMS}er|better) as`, '两个 as 中间用原级'],
  [`(?:${STEMS}er|better|more \\w+) then (?:(?:me|him|us|them)${NO_MORE}|her$)`, '比较用 than'],
  [
    `${oneOf(words('sing dance draw drive write speak run swim').flatMap(allForms))}(?: english)? (?:very |so )?(?:beautiful|good|careful|bad|quick)${NO_MORE}`,
    '说明动作怎样用副词',
  ],
  [
    `(?:plays? (?:the \\w+|${SPORTS})|played (?:the \\w+|${SPORTS})|cook(?:s|ed)?|slept) (?:very |so )?(?:good|bad|careful)(?= (?:in|at|last|yesterday|today)\\b|$)|did (?:very |so )?(?:good|bad)(?= in (?:the|my|his|her) (?:exam|test)\\b)|homework (?:very )?careful$`,
    '说明动作怎样用副词',
  ],
  [
    `(?:played|smiled|laughed|talked) (?:very |so )?happy(?= (?:in|at|on|with|together|yesterday|today)\\b|$)`,
    '说明动作怎样用副词',
  ],
  ['(?:study|studies|studied|works?|worked) (?:very )?hardly$', '“努力”的副词是 hard'],
  [
    `^(?:my|his|her|our|the) (?:english|chinese|maths|homework|school|weather|food|book|film) (?:is|was) (?:very |so |not )?well$`,
    '说事物好用 good',
  ],
  [`(?:rain|snow)(?:s|ed|ing) (?:very |so )?heavy${NO_MORE}`, '说明动作怎样用副词'],
  ['fastly', 'fast 本身就是副词'],
  // How a nice day, How beautiful flowers, What beautiful, What nice day
  [
    `^how (?:very )?(?:an? (?:very )?${ADJECTIVE} \\w+|${ADJECTIVE} (?:${PLURAL}|${MASS}))${EXCLAIMED}(?! \\w+ (?:is|are|was|were) \\w)`,
    '感叹的是名词，用 what 开头',
  ],
  [`^what (?:very )?${ADJECTIVE}(?=$| ,| (?:it|he|she|the|this|that|you|your|my)\\b)`, '感叹的是形容词，用 how 开头'],
  [
    `^what (?:(?:very )?${ADJECTIVE} (?:day|boy|girl|man|woman|child|book|flower|dog|cat|car|house|idea|story|picture|song|room|park|city|game|bird|school|kite|bag|dress)|pity|shame|surprise)${EXCLAIMED}`,
    'what 后面的单数名词前要加 a 或 an',
  ],
  // a apple, an book
  [`a (?:(?!${NO_VOWEL})[aeiou]\\w+|${SILENT_H}\\w*)`, '元音开头的词前面用 an'],
  [`an ${CONSONANT}`, '辅音开头的词前面用 a'],
  // in Sunday, go to home, listen music, enjoy to read
  [`(?:in|at) (?:the )?${DAY}(?: (?:morning|afternoon|evening|night))?${NO_NOUN}`, '星期几前面用 on'],
  [`(?:on|at) ${MONTH}${NO_NOUN}`, '月份前面用 in'],
  [`in(?: ${MONTH}(?= (?:the )?fifth${NO_NOUN})|(?= the fifth of ${MONTH}))`, '具体的一天前面用 on'],
  [`(?:on|in) (?:x|${HOURS}) o'clock`, '几点钟前面用 at'],
  [
    `(?:in|on|at)${notAfter(WITH_IN_OR_ON)} (?:yesterday|tomorrow|(?:last|next) (?:week|month|year|weekend|${DAY})|(?:this|every) (?:morning|afternoon|evening|week|month|year|${DAY}))${NO_NOUN}`,
    '这样的时间前面不加介词',
  ],
  [`at anno${NO_NOUN}|born on anno`, '年份前面用 in'],
  [`(?:on|at) (?:the )?${SEASON}${NO_NOUN}`, '季节前面用 in'],
  [`(?:(?:in|on|at) |at the )${PART_OF_DAY}${NO_NOUN}`, '说在上午、下午、晚上，用 in the'],
  [`(?:in|on) (?:night|noon|midnight)${NO_NOUN}`, 'night 和 noon 前面用 at'],
  [`in (?:the )?weekends?${NO_NOUN}`, '周末前面用 at 或 on'],
  [
    `in (?:(?:my|your|his|her) (?:\\w+ )?birthday|(?:\\w+'s|x|national|christmas) day)${NO_NOUN}`,
    '具体的一天前面用 on',
  ],
  [`(?:${GOING}|been) to (?:home|here|there|abroad)${NO_NOUN}`, '这个词前面不加 to'],
  [
    `(?:go|goes|went|come|comes|came) (?:home|to (?:\\w+ )?\\w+) by (?:a|the|my|his|her|our) (?:bike|bus|car|train|plane|taxi)${NO_NOUN}`,
    'by 后面直接接交通工具',
  ],
  [
    `(?:go|goes|going|gone|went) to (?:shopping|swimming|fishing|skating|skiing|hiking|camping|running)${NO_NOUN}`,
    'go 后面直接接动词的 ing 形式，不加 to',
  ],
  [`play(?:s|ed|ing)? the ${SPORTS}${NO_NOUN}`, '球类和棋类前面不加 the'],
  [`(?:open|close)(?:s|d|ed|ing)? the (?:lights?|tv|radio)${NO_NOUN}`, '开关电器用 turn on 和 turn off'],
  ...PREPOSITIONS.map(([verb, taken, wanted, before]): [string, string] =>
    taken
      ? [`${asVerb(verb)} ${taken} ${before}`, `${verb} 后面直接接人或事物，不加介词`]
      : [`${asVerb(verb)} ${before}${NO_MORE}`, `${verb} 后面要加 ${wanted}`],
  ),
  [`(?:enjoy|finish)(?:s|ed|es)? (?:to ${ANY_BASE}|do|${ONLY_VERBS_AFTER})`, '这个动词后面的动词加 ing'],
  [`hobby is (?:${ONLY_VERBS_AFTER}|${ACTIVITY})`, '说明爱好是什么，动词加 ing'],
  [`(?:am|is|are|was|were) going (?:${ONLY_VERBS}|visit|${VERB_AND_OBJECT})`, 'going 后面的动词前要加 to'],
  [
    `spen[dt]s? (?:(?:more than |about )?\\w+ (?:an |few |whole )?(?:hours?|minutes?|days?)|(?:too )?(?:much|some|a lot of) time) (?:to ${ANY_BASE}|do|${ONLY_VERBS}|${ACTIVITY})`,
    'spend 后面的动词加 ing',
  ],
  [
    `(?:good at|thanks for|thank you for|interested in|forward to|afraid of|tired of|instead of|sorry for) (?:${ONLY_VERBS_AFTER}|help (?:me|us)|${VERB_AND_OBJECT})`,
    '这里的动词要加 ing',
  ],
  // Not "The people I love give me presents".
  [
    `(?:${START}|and )(?:i|you|he|she|we|they) (?:do not |really )?(?:like|love|enjoy)s? (?:${ONLY_VERBS_AFTER}|${ACTIVITY})`,
    '这里的动词要加 ing',
  ],
  [
    `^(?:the|a) (?:man|woman|boy|girl|person|people) which|is (?:the|a) (?:\\w+ )?(?:${SINGULAR_PERSONS}|man|woman|boy|girl) which`,
    '说人用 who，不用 which',
  ],
  [`(?:is|are|was|were|been) (?:not )?(?!broke\\b|was\\b|were\\b)${ONLY_PAST}`, 'be 后面要用过去分词，或者去掉 be'],
  [
    `^(?:english|chinese|it|(?:the|this|that|my|his|her|our) \\w+) (?:is|are|was|were) (?:build|speak|steal|write|eat|give|take|choose|throw)`,
    'be 后面要用过去分词，或者去掉 be',
  ],
  [
    `(?:i am|i was|(?:he|she) (?:is|was)|we (?:are|were)) used to (?:${ONLY_VERBS}|get|live|wake|sleep)`,
    '说习惯于做什么，动词加 ing',
  ],
  [`enough (?:old|tall|big|strong|good|rich|clever|brave)(?= to|$)`, 'enough 放在形容词后面'],
  [`(?:is|are|was|were|gets?|got) (?:much )?more (?:${STEMS}er|better)`, '已经是比较级，前面不再加 more'],
  [`prefers? (?!more\\b|rather\\b)(?:\\w+ )?(?!rather\\b)\\w+ than`, 'prefer 后面用 to 比较'],
  [
    `(?:takes?|took) (?:me|him|her|us|them|you) (?:\\w+ ){1,3}(?:minutes?|hours?|days?) (?:${ONLY_VERBS}|finish|do|get|clean)`,
    '这里的动词前面要加 to',
  ],
  [`^(?:it|he|she|they|this|that) (?:makes?|made) (?:me|him|us|them) ${PAST}${NO_MORE}`, '这里用动词原形'],
  [
    `^${SUBJECT} (?:saw|heard|watched) (?:him|her|them) (?:(?<!watched \\w+ )to (?:${ONLY_VERBS}|cross|play|run|dance|swim)|${ONLY_PAST})`,
    '看见、听见别人做什么，用动词原形或 ing 形式',
  ],
  [`you mind to ${ANY_BASE}`, 'mind 后面的动词加 ing'],
  [`succeed(?:s|ed)? to ${ANY_BASE}`, 'succeed 后面用 in，动词加 ing'],
  [`(?:am|is|are|was|were) busy to ${ANY_BASE}`, 'busy 后面的动词加 ing'],
  [`why (?:do|does|did) not ${SUBJECT} (?:to|${ING}|${ANY_THIRD}|${PAST})`, '助动词 do 后面用动词原形'],
  [`^(?:how|what) about (?:${ONLY_VERBS_AFTER}|${ACTIVITY})`, 'about 后面的动词加 ing'],
  [`there (?:will|(?:is|are) going to) have (?:a|an|some|many|two|three|no)`, '表示“有”用 there be'],
  [`arrive[sd]? to ${ROOMS}${NO_NOUN}`, 'arrive 后面用 at 或 in'],
  [`an? (?:x|${NUMBERS}) years old`, '名词前面用 year-old，year 不加 s'],
  [`one of the (?:\\w+est|most \\w+) ${SINGULAR}${NO_NOUN}`, 'one of 后面的名词要用复数'],
  [`^if i am (?:you|a (?:bird|fish|cat|dog|star|tree))`, '说不可能的事，用 If I were'],
  [`^(?:i|we|they) have ever`, '肯定句里的“曾经”用 once 或 before'],
  [`since (?:x|one|${COUNT}) (?:year|month|week|day|hour)s?(?! (?:ago|old|before|is)\\b)`, '一段时间前面用 for'],
  [`^(?:(?:when|before|after|until) ${SUBJECT} will(?=.* , )|if it will (?:rain|snow))`, '从句里用一般现在时表示将来'],
  [
    `(?:feels?|felt|sounds?|tastes?|smells?) (?:very |so )?(?:happily|sadly|angrily|nicely)${NO_MORE}|^(?:it|this|that|the \\w+) (?:tastes?|sounds?|tasted|sounded) (?:very |so |really )?well${NO_MORE}`,
    '这里用形容词',
  ],
  [`^my ${SINGULAR_PERSONS} (?:he|she) (?:${ANY_THIRD}|is|was|has)`, '主语已经有了，不再加 he 或 she'],
  [
    `^${ASKED} (?:told|asked|wants?|wanted) (?:me|him|her|us|them|you) (?:${ONLY_VERBS}|come|${ACTIVITY}|help (?:me|him|us|them))`,
    '这里的动词前面要加 to',
  ],
  [`suggest(?:s|ed)? (?:me|him|her|us|them|you) to`, 'suggest 后面接从句或动词的 ing 形式'],
  [`${SUBJECT} sa(?:y|ys|id) (?:me|us)`, '告诉某人用 tell'],
  [`${START}(?:i|he|she|we|they) told that ${SUBJECT}`, 'tell 后面先说告诉谁'],
  [`hope[sd]? (?:me|you|him|her|us|them) to`, 'hope 后面接从句，或直接接 to do'],
  [`^(?:i|we|they) think (?:is|are|was|were)`, '从句里还缺主语'],
  [`^(?:i|we|they) with my ${SINGULAR_PERSONS}`, '两个人一起作主语，用 and 连接'],
  [`want(?:s|ed)? that ${SUBJECT}`, 'want 后面不接从句，用 want somebody to do'],
  [`(?:i am|he is|she is|${ONE_PERSON} is) an? (?:good |great )?cooker`, '厨师是 cook，cooker 是炉灶'],
  [`(?:let|makes?|made) (?:me|him|her|us) to ${ANY_BASE}`, '这里的动词不加 to'],
  [
    `(?:let|makes?|made) (?:me|him|us) ${ING}${NO_MORE}|^let us ${ING}|let (?:me|him|us|them) (?:${THIRD}|${PAST})`,
    '这里用动词原形',
  ],
  [`borrow(?:s|ed)? (?:me|him|us|them) (?:an?|my|your|his|some)`, '借给别人用 lend'],
  [
    `(?:i am|he is|she is|we are|they are) (?:very |so |really )?(?:interesting in(?! their)|exciting about)`,
    '说人的感受用 ed 结尾的词',
  ],
  [
    `(?:i (?:am|was)|(?:i|you|he|she|we|${ONE_PERSON}) (?:feel|feels|felt|get|gets|got)) (?:not )?(?:very |so |really |too |a little |a bit )?${MOVING}${NO_MORE}`,
    '说人的感受用 ed 结尾的词',
  ],
  [
    `(?:you|he|she|we|${ONE_PERSON}) (?:am|is|are|was|were) (?:very |so |really )?(?:exciting|surprising) to (?:hear|find|know|learn|get|go)`,
    '说人的感受用 ed 结尾的词',
  ],
  [
    `(?:film|movie|book|story|news|game|match|trip|lesson|homework|holiday|music|song|show|job) (?:is|was) (?:very |so |really )?(?:bored|excited|interested|surprised|relaxed|tired)`,
    '说事物怎样用 ing 结尾的词',
  ],
  // I help he, him is, he name is; I don't know where does he live, where you are going
  [
    `(?:help|helped|like|love|thank|visit|teach|with|to|at|about) (?:he|she|we|they)${NO_MORE}|(?:give|gives|gave|tell|told|show|showed|teach|taught|bought|sent) (?:i|he|she|we|they) (?:an?|the|some|my|his|her)|for (?:he|she|we|they)$|(?:to|with|for|at|about|from|of|help) i$`,
    '这里用宾格：me、him、her、us、them',
  ],
  [
    `${START}(?:him|them|me|us|her)${notAfter('(?:\\w+one|\\w+body|all|none|nothing) but')} (?:is|are|am|was|were|has|have)|^me (?:and|${BASE})`,
    '主语用主格：I、he、she、we、they',
  ],
  [`(?:is|are) (?:my|your|our|their)$`, '后面没有名词时用 mine、yours、ours、theirs'],
  [
    `(?:my|your|his|her|our) ${SINGULAR_PERSONS} (?:name is|(?:bag|schoolbag|pen|pencil)${NO_NOUN})`,
    "说是谁的，在人的后面加 's",
  ],
  [
    `(?:(?:is|are) |${START})(?:me|you|he|she|we|they|mine|yours|hers|ours|theirs) (?:name|book|pen|pencil|bag|schoolbag|room|hobby|phone|bike)${NO_NOUN}`,
    '表示谁的，用 my、your、his、her、our、their',
  ],
  [
    `(?:knows?|knew|tell me|wonder|remember|asked (?:me|him|her|us|them)) (?:(?:what|where|when|why|how|who) (?:(?:do|does|did)|(?:is|are|was|were|can|will)(?! it you)) ${SUBJECT}|where (?:is|are|was|were) (?:the|my|your|his|her)|what is (?:my|your|his|her) name)`,
    '从句里用陈述句的语序：主语在前',
  ],
  [`it is (?:name|colou?r|tail|hair|fur|nose|mouth|head|body|eyes|ears|legs) (?:is|are)`, '表示“它的”用 its，没有撇号'],
  // childs, two apple, a books, every days
  [
    `(?:(?:${SUBJECT} ${ADVERBS}|to |not )reads? (?:book|newspaper|magazine)|(?:eats?|ate|eating) (?:apple|banana|hamburger|sandwich|carrot|dumpling|noodle))(?! (?:and|or|after)\\b)${NO_NOUN}`,
    '可以数的东西，单数前面要加 a 或 an，说一类用复数',
  ],
  ['(?:childs|childrens|mans|womans|foots|tooths|mouses|sheeps|teeths|feets)', '这个词的复数不这样写'],
  [oneOf(UNCOUNTABLE.map((noun) => `${noun}s`)), '这个名词不可数，没有复数'],
  [
    `an? (?:good |bad |great |new |useful |interesting )?(?:${oneOf(UNCOUNTABLE)}|fun|weather|bread|progress)${NO_NOUN}`,
    '这个名词不可数，前面不加 a',
  ],
  [
    '(?:haved|doed|goed|winned|eated|buyed|runned|swimmed|singed|catched|comed|writed|drinked|sleeped|drived|bringed|builded|choosed|thinked|teached|telled|taked|maked|gived|keeped|speaked|drawed|flied|forgetted|sitted|putted|cutted|hurted|feeled|leaved|meeted|sended|losed|breaked|heared|knowed|throwed|weared|rided|readed|finded|getted)',
    '这个动词的过去式不加 ed',
  ],
  [
    `${COUNT}${notAfter('(?:at|past|by|before|after|until|till|since|is|was)')}(?!(?<=\\b(?:about|around|nearly|almost) \\w+) \\w+ (?:is|was)\\b) ${SINGULAR}${NO_NOUN}`,
    '数量多于一个，名词要用复数',
  ],
  [`^${ASKED} (?:am|is|are) (?:x|${NUMBERS}) (?:year old|years$)`, '说年龄用 years old'],
  [`(?:am|is|are|was|were) afraid ${PLURAL}${NO_MORE}`, 'afraid 后面要加 of'],
  [`interested (?:on|about)`, 'interested 后面用 in'],
  [`(?:am|is|are) good in ${SPORTS}`, '擅长什么用 good at'],
  [`look(?:s|ed|ing)? (?:at )?tv`, '看电视用 watch TV'],
  [
    `an? (?:new |old |nice |beautiful )?(?:clothes|trousers|pants|jeans|shorts|scissors|sunglasses)${NO_NOUN}`,
    '这个名词是复数，前面不加 a',
  ],
  [`this ${PLURAL} (?:is|are|was|were)`, 'this 后面用单数'],
  [`(?:these|those) ${SINGULAR}${NO_NOUN}`, 'these 和 those 后面用复数'],
  [`much${notAfter('(?:how|so)')} people|much (?:${PLURAL}|people)${NO_NOUN}`, '可以数的东西用 many，不用 much'],
  [`many (?:time|${MASS})${NO_NOUN}`, '不能数的东西用 much，不用 many'],
  [`few ${MASS}${NO_NOUN}`, '不能数的东西用 little，不用 few'],
  [
    `an?${notAfter('(?:once|twice|times)')} (?:lots of|(?:(?:beautiful|lovely|nice|good|great|big|small|little|new|old) )?${PLURAL}${NO_NOUN})`,
    'a 和 an 后面用单数',
  ],
  [
    `one of (?:my|his|her|our|your|their|the) (?:${SINGULAR}|${SINGULAR_PERSONS})${NO_NOUN}`,
    'one of 后面的名词要用复数',
  ],
  [`(?:every|each) (?:days|weeks|months|years|mornings|nights|${PLURAL})`, 'every 和 each 后面用单数'],
]
const ALL_MARKS = new RegExp(MARK, 'g')
type Pattern = readonly [RegExp, advice: string]
/** Marks may stand behind each word. */
function patternOf([pattern, advice]: [string, string]): Pattern {
  const onMarked = pattern.replaceAll(' ', `${MARK}* `).replaceAll('$', `${MARK}*$`)
  return [new RegExp(`\\b(?:${onMarked})(?![\\w'])`), advice]
}
const PATTERNS = MISTAKES.map(patternOf)
/** Only a question mark makes a mistake of "Where you are going" and "What you like". */
const IN_QUESTIONS = patternOf([
  `^(?!.* ${oneOf(lists.AUXILIARIES)} (?:not )?${ANYBODY}\\b)(?:what|where|when|why|how)(?: (?:time|old|often|many \\w+|much \\w+))? ${SUBJECT} (?:${ANY_BASE}|${ANY_THIRD}|${PAST}|am|is|are|was|were|can|will)(?!.* (?:,|is|are|was|were) )`,
  '问句里助动词或 be 动词放在主语前面',
])

/** After these a verb stands in its base form whatever the subject: "I suggest that he go", "if need be". */
const WISHES =
  /\b(suggest(?!\w* (?:me|him|her|us|them|you) to\b)|insist|recommend|demand|advise|require|request|propose|necessary|important|essential|rather|wish)/

/** One sentence a mistake, with its place. */
export function commonMistakes(text: string): string[] {
  // "2012" is any year, "5th" and "21st" are any day. Else what is no plain word is one thing: "make-up",
  // "every 2 hours", "my parents' car", "plan A".
  const plain = text
    .replace(/\b(?:1[5-9]|20)\d\d\b/g, 'anno')
    .replace(/\b1\b/g, 'one')
    .replace(/-years-old\b/g, ' years old')
    .replace(/\b\d+(?:st|nd|rd|th)\b/g, 'fifth')
    .replace(/\b\w+(-\w+)+|\b\d\w*|\b\w+s['’](?= )|(?<=\w )A\b/g, 'x')
  const { tokens } = readSentence(plain, '')
  if (WISHES.test(tokens.join(' '))) return []
  const line = tokens.map((word) => word + (MARKS.get(word) ?? '')).join(' ')
  const patterns = /[?？]\W*$/.test(text) ? [...PATTERNS, IN_QUESTIONS] : PATTERNS
  return patterns.flatMap(([pattern, advice]) => {
    const place = pattern.exec(line)?.[0]
    return place ? `“${place.replace(ALL_MARKS, '')}”：${advice}。` : []
  })
}
