// The commonest mistakes in pupils' English sentences. Only what can't be right is named; everything else passes.
import { pluralOf } from '#page/english/pluralOf.ts'
import { INVARIANT_VERBS, IRREGULAR_FORMS_BY_BASE, regularPast, verbForms } from '#page/english/verbForms.ts'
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

/** Stands behind a word, and refuses it after these. */
const notAfter = (before: string) => `(?<!\\b${before} \\w+)`

/** Their other forms are words of their own: "I saw wood", "to found a school", "work that lay ahead". */
const DOUBLE = words('see find fall lie feel grind')
const VERBS = [...lists.COMMON_VERBS].filter((verb) => verb !== 'be' && !DOUBLE.includes(verb))
const CHANGING = VERBS.filter((verb) => !INVARIANT_VERBS.has(verb))
const THIRD_PERSONS = [...VERBS.map((verb) => verbForms(verb).s3), 'sees', 'finds', 'feels']

const ANY_BASE = oneOf(VERBS)
const BASE = oneOf(CHANGING)
/** Neither noun nor adjective, so that "have lunch", "it is play time" and "we are close" stay right. */
const ONLY_VERBS = words(`
  eat go buy write learn know give bring teach forget choose see hear keep meet sing speak throw wear carry build find take
  make get think tell leave sit swim send sell spend grow lose understand finish visit catch invite prepare protect improve believe
  decide agree explain follow receive describe collect celebrate borrow enjoy listen wash arrive`)
const ONLY_VERB = oneOf(ONLY_VERBS)
/** "The car wash" and "our museum visit" are things. */
const VERB_AFTER_NOUN = oneOf(
  ONLY_VERBS.filter((verb) => !words('wash visit swim catch find invite finish get buy sell').includes(verb)).concat(
    'want',
  ),
)
const ANY_THIRD = oneOf(THIRD_PERSONS)
const THIRD = oneOf(THIRD_PERSONS.filter((form) => !lists.NOUNS_LIKE_VERB_FORMS.has(form)))
const PAST = oneOf([...CHANGING.flatMap((verb) => verbForms(verb).pastList), 'saw', 'felt', 'fell'])
const ING = oneOf(VERBS.flatMap((verb) => verbForms(verb).ingList))
/** "went" and "ate", which never follow "have" or "is". */
const ONLY_PAST = oneOf(
  [...IRREGULAR_FORMS_BY_BASE.keys()].flatMap((verb) => {
    const { pastList, ppList } = verbForms(verb)
    return pastList.filter((form) => !ppList.includes(form) && !['got', 'struck', verb].includes(form))
  }),
)
const DONE = oneOf(CHANGING.flatMap((verb) => verbForms(verb).ppList).concat('been', 'seen', 'died'))
/** "goed" and "putted", but not "a seed" and "hanged". */
const NEVER_PAST = oneOf(
  [...lists.COMMON_VERBS]
    .filter(
      (verb) => (IRREGULAR_FORMS_BY_BASE.has(verb) || INVARIANT_VERBS.has(verb)) && !['see', 'hang'].includes(verb),
    )
    .map(regularPast),
)

const SUBJECT = '(?:i|you|he|she|it|we|they)'
/** Where a clause begins. After "and" the subject may have two parts. */
const START = '(?:^|(?<=, )|because |when |so |but (?<!^all .*|(?:one|body) but )|that |think |if )'
/** "You" may also be an object: "nobody but you knows". */
const YOU = '(?:^|(?<=, )|because |when |so |if )you'
const ADVERBS = '(?:(?:never|often|always|usually|sometimes|also|really|still|just|already|ever) )*'
/** A subject behind an auxiliary stands in a question. */
const notAsked = (others = '') => notAfter(oneOf([...lists.AUXILIARIES, ...words(others)]))

/** "Are you and he so tall?" and "Is swimming good for you?" have their verb at the front. */
const NO_BE_QUESTION = '(?<!^(?:how |why )?(?:is|are|was|were) .*)'

const PERSONS =
  words(`brother sister mother father mum mom dad friend teacher grandma grandpa grandmother grandfather uncle aunt cousin son
  daughter classmate boss neighbour`)
const YOUNG = words('dog cat student boy girl baby')
/** "My dog walk" and "the boy band" are things, too. */
const RELATIVE = oneOf(PERSONS)
const PERSON = oneOf([...PERSONS, ...YOUNG])
const PEOPLE = oneOf([...PERSONS, ...YOUNG].map(pluralOf).concat('parents', 'grandparents', 'children'))
const NAME = `(?:${oneOf(words('tom jack mike peter john jim lily lucy mary amy kate'))}|(?:mr|mrs|ms|miss) (?!and\\b)\\w+)`
const OWNER = "(?:(?:my|your|his|her|our|their)(?: \\w+'s)?|(?:the )?\\w+'s)"
const ONE_PERSON = `(?:${OWNER} ${PERSON}|${NAME})`
const ASKED = `(?:${SUBJECT}|(?:the )?${ONE_PERSON})`
/** Not where a clause ends: "the girl I spoke to knew it", "the things we need come late". "The next day I have went" has none. */
const NO_CLAUSE = `(?<!${START}(?:the|all|most|those|these)(?: (?!\\w*(?:day|time|week|month|year|ning)s?\\b)\\w+){0,3} ${ASKED} (?:\\w+ ){0,2})`
const ANYBODY = `(?:${SUBJECT}|my|his|her|our|their|the|there|every\\w+|people|${NAME})`
const ASKING = '(?:^|(?:what|where|when|why|who|how|how (?:often|long|much)) )'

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
    song poem computer phone camera piano guitar kite toy doll robot eye ear arm leg hand idea reason hobby festival holiday
    birthday sentence language cake`),
]
const SINGULAR = oneOf([...COUNTABLE, ...words('child man woman person tomato potato leaf knife')])
const PLURAL = oneOf([...COUNTABLE.map(pluralOf), ...words('children men women tomatoes potatoes leaves knives')])
/** Never one, never many: "a news", "homeworks". */
const UNCOUNTABLE = words('news homework housework information advice furniture luggage equipment traffic money')
const MASS = oneOf([
  ...UNCOUNTABLE,
  ...words('rice bread meat food maths physics weather hair water milk juice snow music rubbish pollution progress'),
])
const PAIRS = words('clothes trousers pants jeans shorts scissors sunglasses glasses')
/** Never one, though "people" and "police" don't look like many. */
const ALWAYS_MANY = oneOf(['people', 'police', ...PAIRS])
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
const SIZE = '(?:(?:beautiful|lovely|nice|good|great|big|small|little|new|old|dirty|interesting|useful) )?'
const ADJECTIVE = oneOf(
  words(`nice good great bad big small beautiful lovely cute pretty funny interesting exciting boring clever kind tall old new
    fine cold hot happy sad delicious wonderful terrible amazing lucky smart brave useful difficult easy hungry thirsty busy ill
    tired fat sick angry`),
)
const STEMS =
  '(?:fast|bigg|fatt|thinn|tall|small|old|young|high|strong|easi|happi|cheap|long|short|heavi|smart|clever|hott|cold|nic|larg)'

/** Spoken with the sound of "you" or "one", no word for "an" either, or one after which "a" is a mark: "I got A and B". */
const NO_VOWEL =
  '(?:eu|ewe|one|once|advice|information|equipment|u(?:n\\b|nes|nanim|ni(?!n|m)|s[aeub]|k|fo|r[ailu]|t[eio]|y|i)|(?:and|or|is|in|on|at|as|of|if|it|us|up|are|also|after|again)\\b)'
const SILENT_H = '(?:hour|honest|honou?r|heir)'
const CONSONANT = oneOf(
  [...WORD_LIST, ...TRAINING_WORDS]
    .flatMap(({ word }) => (/^[^aeiou]/.test(word) && !word.match(SILENT_H) ? word : []))
    .concat(words('nice little lovely university uniform useful useless used usual user unit european one')),
)

const DAY = '(?:monday|tuesday|wednesday|thursday|friday|saturday|sunday)s?'
const MONTH = oneOf(words('january february march april may june july august september october november december'))
const PAST_TIME = `(?:yesterday(?: (?:morning|afternoon|evening|night))?|\\b\\w+ ago|last (?:night|week|month|year|weekend|summer|winter|${DAY}))`
/** Of these the time may belong to the object: "I remember the rain last night". */
const MINDING = words(
  'think know want need love like hate enjoy remember thank talk tell say speak write hope worry laugh dream learn',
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
const PAST_END = `(?<!\\b(?:than|as|of|from|about|since|like|the|this|before|until|after|for|to|with|forget|remember) (?:(?:an?|x|${COUNT}) )?)${PAST_TIME}$`
const SHOWS_PAST = `(?:${PAST}|(?!(?:tired|fried (?:rice|chicken|eggs?|fish|noodles))\\b)\\w+[^e]ed|(?!(?:be)?come\\b|run\\b)${DONE}|was|were|did|had|could|would|${oneOf(INVARIANT_VERBS)})`
/** "Hand it in tomorrow", "I put my coat on last night", "the house we lived in last year": the little word belongs to the verb. */
const WITH_IN_OR_ON = `(?:${oneOf(
  words(
    `be come go get stay sleep eat move drop log fly carry keep put hand give check turn try have bring let hold live stand sit
    look listen play work study swim ride travel switch fill break`,
  )
    .flatMap(allForms)
    .concat('are', 'was', 'were', 'been', 'part'),
)}(?: (?:not|${SUBJECT}|them|me|him|her|us|${NAME}|some music|(?:the|a|my|your|his|her|our|their) (?:\\w+ )?\\w+))?)`
/** "The hall we danced in last week", "left the light on this morning", "good at", but not "we met on last Friday" and "left on tomorrow". */
const ALSO_WITH_IN_OR_ON = `(?:(?:the|a|this|that) (?:\\w+ ){1,2}${SUBJECT} ${oneOf(
  words('run walk laugh sing dance draw write drive meet cook read').flatMap(allForms),
)}|(?:leave|left) (?:it|the (?:lights?|tv|radio|fan))|good(?= at)|are there(?= in)|\\w*days|weeks)`
const GOING = oneOf(words('go come get return walk run drive ride fly').flatMap(allForms).concat('been', 'back'))

/** Where a noun that looks like the verb is out of the question: "play football", but not "like work a lot". */
const VERB_AND_OBJECT = `(?!(?:like|open|work|help|sleep|travel|love|hate|need|hope|rest|rain|snow|change|use) )${ANY_BASE} (?:(?:a|an|the)(?! (?:lot|bit|little|most|best|same|way|whole|next))|my|his|her|tv|football|basketball|games|books|english|milk|water|breakfast|lunch|dinner)`
/** "Go" is also a game that one can like or be good at. */
const VERB = `(?:(?!go\\b(?! (?:to|out|home|there|shopping|swimming)))${ONLY_VERB}|come|help (?:me|him|us|them)|${VERB_AND_OBJECT})`

/** What never follows "do" and "can". "They didn't found" means find. */
const NO_BASE = `(?:${ANY_THIRD}|${PAST}|found|has|had|is|was)`
const MODAL = '(?:can|could|will|would|should|must|may|might)'
const FEELING = `(?:very |so )?${ADJECTIVE}${NO_MORE}`
/** Nouns, too: "they are dance teachers". */
const MAYBE_VERB = '(?:sleep|run|cook|dance|drink|study|help|play|work|wait|watch|draw|fly|drive|ride|talk|think)'
const SHORT = '(?:fast|tall|small|old|young|high|strong|cheap|long|short|heavy|big)'

/** A mistake, and what to say of it. */
const MISTAKES: [pattern: string, advice: string][] = [
  // he have, my brother's friend like, the tree grow, they goes, we is
  [
    `(?:he|she)${notAsked('and or nor not let make makes made help helps helped')} ${ADVERBS}(?:${BASE}|are|am)`,
    '主语是单数第三人称，动词要跟着变',
  ],
  [
    `${START}(?:${OWNER} ${RELATIVE}|${NAME}|(?:every|each) ${PERSON}) ${ADVERBS}(?:${BASE}|are|am)`,
    '主语是单数，动词要跟着变',
  ],
  // Other verbs may tell everybody what to do: "Everybody stand up!" No order is what happens "often" or "every day".
  [
    `${START}(?:(?:every|some|no)(?:one|body)|no one) ${ADVERBS}(?:are|am|have(?! (?:fun|a (?:good|nice|great|seat|look|rest))\\b)|like(?! (?:me|you|him|her|us|them|that|my|your|his) \\w)|(?:do not )?(?:love|know|want|need|hope|understand|live)|do not (?:like|have|think|care)|(?:go|come) to school|${BASE} (?:tv|football|basketball|milk|breakfast|lunch|dinner)|(?<=\\b(?:often|usually|sometimes|really) )${BASE}|(?!like\\b)${BASE}(?= (?:\\w+ ){0,5}every (?:day|morning|afternoon|evening|night|week|year)\\b))`,
    '主语是单数，动词要跟着变',
  ],
  [
    `${START}(?:the|this|that|an?|my|his|her|our) (?:${PERSON}|${SINGULAR}|${MASS}) ${ADVERBS}(?:${VERB_AFTER_NOUN}|have|are)`,
    '主语是单数，动词要跟着变',
  ],
  [
    `(?<!\\bif )one of (?:my|his|her|our|your|their|the) (?:${PLURAL}|${PEOPLE}) (?:are|were|have)`,
    'one of 说的是其中一个，动词用单数',
  ],
  [`${START}it ${ADVERBS}(?:${BASE}|are)`, '主语是 it，动词要跟着变'],
  [
    `(?:i|we|they|${YOU})${notAfter('(?:and|or|nor|as|are|were)')} ${ADVERBS}(?!has\\b)${ANY_THIRD}`,
    '这个主语后面的动词不加 s',
  ],
  [`(?:i|we|they|${YOU})${notAfter('(?:and|or|nor)')} ${ADVERBS}has`, '这个主语后面用 have'],
  [
    `(?:i|we|they|${YOU})${notAfter('(?:and|or|nor)')} ${ADVERBS}is|i${notAfter('(?:and|or|nor|as|than|but)')} are|(?:we|they|${YOU}) am`,
    'I 后面用 am，you、we、they 后面用 are',
  ],
  [`(?:we|they|${YOU}) was`, '这个主语后面要用 were'],
  [
    `${START}(?!(?<=(?:so|that) )many\\b)(?:(?:the|these|those|many|${OWNER}) (?:two |three )?${PEOPLE} ${ADVERBS}(?:${ANY_THIRD}|has|is|was)|(?:(?:the|these|those|many|${OWNER}) ${PLURAL}|(?:(?:the|many|${OWNER}) )?${ALWAYS_MANY}) (?:${THIRD}|has|is|was)|${COUNT} ${PLURAL} (?!has passed\\b)(?:${THIRD}|has|(?:is|was) ${ING}))`,
    '主语是复数，动词要跟着变',
  ],
  [
    `^(?:${OWNER} \\w+|i|${NAME}) and (?:my \\w+|i|${NAME}) ${ADVERBS}(?:${ANY_THIRD}|has|is|am|was)`,
    '主语是复数，动词要跟着变',
  ],
  ['^(?:this|that) are', '说一个用 this is 或 that is，说几个用 these are 或 those are'],
  [
    `there (?:is|was) ${COUNT} (?!times\\b|\\w+ ${SHORT})(?:\\w+s|people|children|men|women)`,
    '后面是复数，be 动词要跟着变',
  ],
  [`there (?:are|were) an? ${SINGULAR}(?! and| ,)${NO_NOUN}`, '后面是单数，be 动词要跟着变'],
  [
    `(?:there(?<=${START}there)|^in (?:my|our) \\w+(?: there)?) (?:have|has) (?:an?|some|many|lots|no|${COUNT})`,
    '表示“有”用 there is 或 there are',
  ],
  [`^(?:my|our) (?:\\w+ )?${PERSON} (?:he|she) (?:${ANY_THIRD}|is|was|has)`, '主语已经有了，不再加 he 或 she'],
  [`^${SUBJECT} thinks? (?:is|are|was|were)`, '从句里还缺主语'],
  [`^i with my ${PERSON}`, '两个人一起作主语，用 and 连接'],
  // I no study, he not like, I very like
  [
    `(?:i|he|she|we|they|${YOU}) no (?!longer|more|sooner|doubt|one|,)\\w+`,
    '动词的否定要用 don’t、doesn’t 或 didn’t，不用 no',
  ],
  [
    `(?:(?:i|he|she|we|they)${notAsked()}|${START}(?:${ONE_PERSON}|${OWNER} ${PEOPLE})) not (?:${BASE}|${THIRD}|an?|am|is|are|can|will)`,
    'not 前面还缺一个助动词',
  ],
  [
    `${SUBJECT}${notAfter('(?:is|are|was|were)')} very (?:like|love|want|enjoy|hate|hope|need|miss)s?`,
    'very 不能直接修饰动词',
  ],
  // he didn't went, did you went, I can swims, I must to go, you will happy
  [`(?:do|does|did) not ${ADVERBS}(?:${NO_BASE}|can|must|should)`, '助动词 do 后面用动词原形'],
  [`${ASKING}(?:do|does|did) ${ASKED} ${ADVERBS}(?:${NO_BASE}|can|must|am|are)`, '助动词 do 后面用动词原形'],
  [
    `${ASKING}(?:do (?:he|she|${ONE_PERSON}(?! (?:,|a\\b|(?:\\w+ )?(?:and|or)\\b)))|does (?:i|you|we|they|${OWNER} ${PEOPLE}))`,
    'do 和 does 要跟着主语变',
  ],
  [
    `(?:${ASKED} ${MODAL}|${ASKING}${MODAL} ${ASKED}) (?:not )?${ADVERBS}(?:${NO_BASE}|${ING})`,
    '情态动词后面用动词原形',
  ],
  [`${SUBJECT} ${MODAL} (?:not )?${FEELING}`, '形容词前面还缺 be'],
  [
    `(?:${SUBJECT}${notAfter('(?:all|what|everything)')} (?:must|should|will|can not|had better)|^${SUBJECT} can) to`,
    '情态动词后面不加 to',
  ],
  [`${SUBJECT} (?:will|would|should|must|may|might) (?:can|could|must|should)`, '两个情态动词不能连用'],
  // I am go, she is cook dinner, I going, he very tired
  [
    `(?:i am|(?:he|she|the ${PERSON}|${ONE_PERSON}) is|(?:we|you|they|${PEOPLE}) (?:are|were)|(?:i|he|she) was) (?:not )?${ADVERBS}(?!broke\\b|(?:read|run) .*\\bby\\b|makes\\b|does not\\b)(?:${ONLY_VERB}|${VERB_AND_OBJECT}|${ONLY_PAST}|${THIRD}|(?:live in(?! concert\\b)|want|have|like to)\\b|${MAYBE_VERB}${NO_MORE})`,
    'be 动词和另一个动词原形或过去式不能连用',
  ],
  [
    `${ASKING}(?:am|is|are|was|were) ${ASKED} (?:${ONLY_VERB}|${VERB_AND_OBJECT}|do|live(?! on\\b))|^(?:are|is) (?:you|he|she) like (?:to|(?:music|maths|football|basketball|milk|reading|swimming|singing)${NO_MORE})`,
    'be 动词和动词原形不能连用',
  ],
  [
    `(?<!\\b(?:do|does|did) )(?:is|are|was|were|been) (?:not )?(?:(?!broke\\b|was\\b|were\\b)${ONLY_PAST}|${ONLY_VERB} (?:by|in anno))`,
    'be 后面要用过去分词，或者去掉 be',
  ],
  [
    `(?:i|he|she|we|they)${notAsked('been and or nor not like than')} ${ADVERBS}(?:${ING}|born)`,
    '动词前面还缺 be 动词',
  ],
  [
    `(?:(?:i|he|she|we|they)${notAsked()}|${START}(?<!think )${ONE_PERSON})${NO_BE_QUESTION} (?:(?:very|so|too) ${FEELING}|interested in)|${START}(?:i|he|she|we|they) (?:hungry|thirsty|busy|happy|sad|angry|ill|sick)${NO_MORE}`,
    '形容词前面还缺 be 动词',
  ],
  [
    `(?:do|does|did) not (?:an?(?! \\w+ ago\\b)|${FEELING})|^do(?:es)? ${SUBJECT} ${FEELING}`,
    '这里用 be 动词，不用 do',
  ],
  // I have went, have you finish, I seen
  [
    `${NO_CLAUSE}(?:(?:have|has|had)|${ASKING}(?:have|has|had) ${ASKED}) (?:not )?${ADVERBS}(?:${ONLY_PAST}|${ONLY_VERB}|(?!run|come|become)${BASE} (?:my|your|his|our|their|it|them|him))`,
    'have 后面要用过去分词',
  ],
  [`${START}(?:i|he|she|we|they) (?:seen|done|gone|eaten|written|taken|given|known)`, '过去分词前面还缺 have'],
  // I go there yesterday, I have seen him yesterday, last night I watch TV
  [
    `^(?!.*\\b${SHOWS_PAST}\\b)(?!.*${EVENT_BEFORE})(?!it |\\w+ looks? like )${ASKED} ${ADVERBS}(?:${DOING} .*|(?:am|is|are) (?:very |not |so )?(?:${ADJECTIVE}|(?:at|in) (?:the )?\\w+) )${PAST_END}`,
    '说的是过去的事，动词要用过去式',
  ],
  [
    `^(?!.*\\b${SHOWS_PAST}\\b)${PAST_TIME} (?:, )?${SUBJECT} ${ADVERBS}(?:${BASE}|am|is|are)`,
    '说的是过去的事，动词要用过去式',
  ],
  [
    `(?:i|you|he|she|we|they|${ONE_PERSON}) (?:have|has) ${ADVERBS}(?!got\\b|had\\b|forgotten\\b)${DONE} (?!.*(?:\\b${SHOWS_PAST}\\b|,))(?!.*${EVENT_BEFORE}).*${PAST_END}`,
    '句子里有过去的时间，要用一般过去时',
  ],
  [`since (?:x|${COUNT}) (?:year|month|week|day|hour)s?(?! (?:ago|old|before|after|is)\\b)`, '一段时间前面用 for'],
  [
    `(?<!\\b(?:know|knows|wonder|see|sure|ask|asks|asked|tell|told|me|check|say|says) )if it will (?:rain|snow)`,
    '从句里用一般现在时表示将来',
  ],
  [NEVER_PAST, '这个动词的过去式不加 ed'],
  // want go, want to went, enjoy to read, good at swim, made me to cry
  [
    `${NO_CLAUSE}(?:want(?:s|ed)?(?: (?:me|him|her|us|them))?|(?<!^|\\b(?:my|your|his|her|our|their|\\w+'s|good|in) )(?:hope|decide|need|plan|agree)(?:s|d|ed)?|would (?:you )?like|forg[eo]t|start(?:s|ed)?|began|tr(?:y|ies|ied)|it (?:is|was) time) ${VERB}|(?<!\\b(?:if|when) )it (?:is|was) ${ADJECTIVE} ${ONLY_VERB}`,
    '后面的动词前要加 to',
  ],
  [
    `^${ASKED} (?:will |want(?:s|ed)? to )?(?:go|goes|went|come|comes|came) to (?!help\\b)(?:the |my |a )?\\w+ ${VERB}`,
    '说去做什么，动词前面要加 to',
  ],
  [`takes? (?:me|him|her|us|them|you) (?:\\w+ ){1,3}(?:minutes?|hours?|days?) ${VERB}`, '这里的动词前面要加 to'],
  [
    `${NO_CLAUSE}(?:(?:(?:want|like|hope|need|decide|learn)(?:s|d|ed)?|tried|have|has|had|going) to (?:${THIRD}|${PAST}|has|is|was)|(?:want|like|hope|need|have|has)s? to ${ING}|to (?!saw\\b)${ONLY_PAST})`,
    'to 后面用动词原形',
  ],
  [`(?:am|is|are|was|were) going (?:${ONLY_VERB}|${VERB_AND_OBJECT})`, 'going 后面的动词前要加 to'],
  [
    `(?:before|without|how about|good at|thanks for|thank you for|interested in|forward to|afraid of|tired of|instead of|hobby is|(?:enjoy|finish|practise)(?:s|ed|es)?|${START}(?:i|you|he|she|we|they) (?:do not |really )?(?:like|love)s?) (?:run${NO_MORE}|${VERB})`,
    '这里的动词要加 ing',
  ],
  [`(?:enjoy|finish)(?:s|ed|es)? to ${ANY_BASE}`, '这个动词后面的动词加 ing'],
  [`spen[dt]s? (?:\\w+ ){1,3}(?:hours?|minutes?|days?|time) (?:to ${ANY_BASE}|${VERB})`, 'spend 后面的动词加 ing'],
  [`(?:(?:lets?|makes?|made) (?:me|him|her|us)|lets? them) to ${ANY_BASE}`, '这里的动词不加 to'],
  [
    `^(?:${SUBJECT}|(?:the|this|my) \\w+) (?:let|makes?|made|help(?:s|ed)?) (?:me|him|her|us|them) (?:to )?(?:${ONLY_PAST}|${THIRD}|cried|laughed|felt|thought|learned|cleaned)`,
    '这里用动词原形',
  ],
  [`(?:suggest|hope)(?:s|d|ed)? (?:me|him|her|us|them|you) to`, '这个动词后面接从句，不接 somebody to do'],
  [`(?:${SUBJECT}|${PERSON}) sa(?:y|ys|id) (?:me|us|him)`, '告诉某人用 tell'],
  [`${START}(?:i|he|she|we|they) told that ${SUBJECT}`, 'tell 后面先说告诉谁'],
  // because it was cold, so I; although he is old, but he
  [
    `^because (?:[^,]* )?(?:, so ${ANYBODY}|(?<!(?:think|said|told me|hope) )so ${SUBJECT})`,
    '用了 because 就不再用 so',
  ],
  [
    `^(?:although|though|even though) [^,]* (?:, but ${ANYBODY}|(?<!(?:body|one|all|none|nothing) )but ${SUBJECT})`,
    '用了 although 就不再用 but',
  ],
  [`^(?:the|a) (?:man|woman|boy|girl|person|people) which`, '说人用 who，不用 which'],
  [
    `(?:knows?|knew|tell me|wonder|remember|asked (?:me|him|her|us|them)) (?!who did it\\b)(?:(?:what|where|when|why|how|who) (?:(?:do|does|did)|(?:is|are|was|were|can|will)(?! it you)) ${SUBJECT}|where (?:is|are|was|were) (?:the|my|your|his|her)|what is (?:my|your|his|her) name)`,
    '从句里用陈述句的语序：主语在前',
  ],
  // more taller, more fast than me, tall than, taller then me, she sings beautiful
  [`more (?:${STEMS}er|better)(?: than|${NO_MORE})`, '已经是比较级，前面不再加 more'],
  [`most (?!${oneOf(lists.NON_SUPERLATIVE_EST_WORDS)}\\b)\\w{2,}est`, '已经是最高级，前面不再加 most'],
  [`more ${SHORT} than (?:me|him|them|us|${ANYBODY})`, '短的形容词和副词用 er 比较，不用 more'],
  [`${SHORT}(?<!\\b(?:more|less|worse|(?:bett|nic|easi|hard|happi)er)\\b.*) than`, 'than 前面用比较级'],
  [`(?:${STEMS}er|better|more \\w+) then (?:(?:me|him|us|them)${NO_MORE}|her$)`, '比较用 than'],
  [
    `${oneOf(words('sing dance draw drive write speak run swim').flatMap(allForms))}${NO_BE_QUESTION}${notAfter('(?:the|my|your|his|her|our|their|finds?|think)')}(?: english)? (?:very |so )?(?:beautiful|good|careful|bad|quick)${NO_MORE}(?! (?:,|and|but|or|very)(?! (?:(?:and|but|so) )?${SUBJECT}\\b))|(?:cook(?:s|ed)|play(?:s|ed)(?: \\w+ball)?|slept) (?:very |so )?good$`,
    '说明动作怎样用副词',
  ],
  ['fastly', 'fast 本身就是副词'],
  [
    `(?:i${notAfter('(?:thinks?|thought|says?|said|that|if)')} (?:am|was)|(?:i|he|she|we|they) (?:feels?|felt)) (?:very |so )?(?:boring|exciting|interesting in)`,
    '说人的感受用 ed 结尾的词',
  ],
  // a apple, an book, two apple, a books, many homework, childs
  [`a (?:(?!${NO_VOWEL})[aeiou]\\w+|${SILENT_H}\\w*)`, '元音开头的词前面用 an'],
  [`an ${CONSONANT}`, '辅音开头的词前面用 a'],
  [
    `${COUNT}${notAfter('(?:at|past|by|before|after|until|till|since|is|was|grade|class|year|unit|lesson|page|level|number|room)')}(?!(?<=\\b(?:about|around|nearly|almost) \\w+) \\w+ (?:is|was)\\b) ${SIZE}(?:${SINGULAR}|time)${NO_NOUN}`,
    '数量多于一个，名词要用复数',
  ],
  [`(?:am|is|are) (?:${COUNT}|eleven|twelve|thirteen) year old${NO_MORE}`, '数量多于一个，名词要用复数'],
  [`lots? of (?:${PERSON}|book|toy|photo|tree|flower|game|song)${NO_NOUN}`, '数量多于一个，名词要用复数'],
  [`an?${notAfter('(?:once|twice|times)')} ${SIZE}${PLURAL}${NO_NOUN}`, 'a 和 an 后面用单数'],
  [`an? ${SIZE}${oneOf([...UNCOUNTABLE, ...PAIRS])}${NO_NOUN}`, '这个名词前面不加 a'],
  [oneOf(UNCOUNTABLE.map((noun) => `${noun}s`)), '这个名词不可数，没有复数'],
  ['(?:childs|childrens|mans|womans|foots|tooths|mouses|sheeps|teeths|feets)', '这个词的复数不这样写'],
  [
    `much${notAfter('(?:how|so)')} people|much ${PLURAL}(?! are(?! there\\b))${NO_NOUN}`,
    '可以数的东西用 many，不用 much',
  ],
  [`many ${MASS}${NO_NOUN}`, '不能数的东西用 much，不用 many'],
  [
    `(?:every|each)${notAfter('(?:us|them|you)')} (?:days|weeks|months|years|mornings|nights|${PLURAL})`,
    'every 和 each 后面用单数',
  ],
  [`(?:these|those) ${SINGULAR}${NO_NOUN}`, 'these 和 those 后面用复数'],
  [`one of (?:my|his|her|our|your|their|the) (?:${SINGULAR}|${PERSON})${NO_NOUN}`, 'one of 后面的名词要用复数'],
  [
    `${oneOf(
      words('read write sing ride eat buy')
        .flatMap(allForms)
        .filter((form) => !form.endsWith('en')),
    )}${notAfter('(?:most|the|an?|this|my|your|his|her|our|their|new|old|english)')} (?:book|newspaper|letter|song|bike|horse|apple|banana|hamburger|sandwich)(?! (?:and|or|after|by)\\b)${NO_NOUN}`,
    '可以数的东西，单数前面要加 a 或 an，说一类用复数',
  ],
  // I help he, him is, my father book
  [
    `(?:help|helped|(?<!\\blooks? )like|love|thank|visit|teach|with|to|at|about|by) (?:he|she|we|they)${NO_MORE}(?! \\w+ly \\w)|(?:give|gives|gave|tell|told|show|showed|teach|teaches|taught|bought|sent) (?:i|he|she|we|they) (?:an?|the|some|my|his|her|english|maths?)|for (?:he|she|we|they)$|(?:to|for|at|about|from|of|help) i$|${NO_CLAUSE}with i|let (?:i|he|she|we|they)|(?:makes?|made|help(?:s|ed)?) (?:he|she) ${BASE}`,
    '这里用宾格：me、him、her、us、them',
  ],
  [
    `${START}(?:him|them|me|us|her)${notAfter('(?:\\w+one|\\w+body|all|none|nothing) but')} (?:is|are|am|was|were|has|have)|^me (?:and|${BASE})`,
    '主语用主格：I、he、she、we、they',
  ],
  [
    `(?<!\\b(?:do|does|did|can|could|will|would|let) )(?:my|your|his|her|our) ${oneOf(words('brother sister mother father mum dad friend teacher uncle aunt'))} (?:name|book|bag|schoolbag|pen|pencil|room|bike|car|phone)${NO_NOUN}`,
    "说是谁的，在人的后面加 's",
  ],
  // in Sunday, on last week, in evening, go to home, listen music
  [`(?:in|at) (?:the )?${DAY}(?: (?:morning|afternoon|evening|night))?${NO_NOUN}`, '星期几前面用 on'],
  [
    `(?<!\\blook(?:s|ed|ing)? )(?:(?:on|at) ${MONTH}${NO_NOUN}|at anno${NO_NOUN}|(?:on|at) (?:the )?(?:spring|summer|autumn|winter)${NO_NOUN})`,
    '年、月和季节前面用 in',
  ],
  [
    `in(?: ${MONTH}(?= (?:the )?fifth${NO_NOUN})|(?= the fifth of ${MONTH}))|in (?:my|your|his|her) birthday${NO_NOUN}`,
    '具体的一天前面用 on',
  ],
  [`(?:on|in) (?:x|${oneOf(lists.NUMBER_WORDS)}) o'clock`, '几点钟前面用 at'],
  [`(?:(?:in|on|at) |at the )(?:morning|afternoon|evening)s?(?! when\\b)${NO_NOUN}`, '说在上午、下午、晚上，用 in the'],
  [`(?:in|on) (?:night(?! and day\\b)|noon|midnight)${NO_NOUN}`, 'night 和 noon 前面用 at'],
  [`in (?:the )?weekends?${NO_NOUN}`, '周末前面用 at 或 on'],
  [
    `(?:in|on|at)${notAfter(`(?:${WITH_IN_OR_ON}|${ALSO_WITH_IN_OR_ON})`)} (?:yesterday|tomorrow|(?:last|next) (?:week|month|year|weekend|${DAY})|(?:this|every|yesterday|tomorrow) (?:morning|afternoon|evening|week|month|year|${DAY}))${NO_NOUN}`,
    '这样的时间前面不加介词',
  ],
  [`${GOING} to (?:home|here|there|abroad)${NO_NOUN}`, '这个词前面不加 to'],
  [
    `(?:home|to (?:school|work|\\w+ing)) (?:with|on|in|by (?:an?|the|my)) (?:bike|bus|car|train|plane|taxi)${NO_NOUN}`,
    '说乘什么去用 by，后面直接接交通工具',
  ],
  [
    `(?:go|goes|going|gone|went) to (?:shopping|swimming|fishing|skating|skiing|hiking|camping|running)${NO_NOUN}`,
    'go 后面直接接动词的 ing 形式，不加 to',
  ],
  [
    `(?:${SUBJECT} visits?|(?:to|will|can) visit|visit(?:ed|ing)) to (?:the|an?|my|our|his|her|beijing|shanghai)`,
    'visit 后面直接接人或地方，不加 to',
  ],
  ['discuss(?:es|ed|ing)? about', 'discuss 后面直接接讨论的事，不加 about'],
  [`listen(?:s|ed|ing)? (?:music|songs|me|him|them|us|the (?:music|radio|teacher|songs?))`, 'listen 后面要加 to'],
  [`wait(?:s|ed|ing)? (?:me|you|him|her|us|them|the (?:bus|train|taxi))${NO_MORE}`, 'wait 后面要加 for'],
]
const ALL_MARKS = new RegExp(MARK, 'g')
type Pattern = readonly [RegExp, advice: string]
/** Marks may stand behind each word. */
function patternOf([pattern, advice]: [string, string]): Pattern {
  const onMarked = pattern.replaceAll(' ', `${MARK}* `).replaceAll('$', `${MARK}*$`)
  return [new RegExp(`(?<![\\w'])(?:${onMarked})(?![\\w'])`), advice]
}
const PATTERNS = MISTAKES.map(patternOf)
/** Only a question mark makes a mistake of "Where you are going" and "What you like". */
const IN_QUESTIONS = patternOf([
  `^(?!.* ${oneOf(lists.AUXILIARIES)} (?:not )?${ANYBODY}\\b)(?:what|where|when|why|how)(?: (?:time|old|often|(?:many|much) (?!of\\b)\\w+))? ${SUBJECT} (?:${ANY_BASE}|${ANY_THIRD}|${PAST}|am|is|are|was|were|can|will|do|does|did)(?!.* (?:,|is|are|was|were|who) )`,
  '问句里助动词或 be 动词放在主语前面',
])

/** After these a verb stands in its base form whatever the subject, as "need" itself does: "I suggest that he go", "he need not go". */
const WISHES =
  /\b(suggest(?!\w* (?:me|him|her|us|them|you) to\b)|insist|recommend|demand|advise|require|request|propose|necessary|important|essential|rather|wish|need not)/

/** The words with their marks behind them; nothing where any verb form may be right. */
function markedLine(text: string): string | undefined {
  // "2012" is any year, "5th" and "21st" are any day. Else what is no plain word is one thing: "make-up",
  // "every 2 hours", "my parents' car", "plan A", "swim class", "my friend Will".
  const plain = text
    .replaceAll('&', ' and ')
    .replace(/\b(?:1[5-9]|20)\d\d\b/g, 'anno')
    .replace(/\b\d+(?:st|nd|rd|th)\b/g, 'fifth')
    .replace(
      /\b\w+(-\w+)+|\b\d\w*|\b\w+s['’](?= )|\b(?:swim|rose)(?= (?:class|lesson|team|tree|bush|garden))|(?<=\w )(?:A|Will|Rose|Drew)\b|(?<=(?:friend|sister|cousin) )May\b/g,
      'x',
    )
  const { tokens } = readSentence(plain, '')
  return WISHES.test(tokens.join(' ')) ? undefined : tokens.map((word) => word + (MARKS.get(word) ?? '')).join(' ')
}

/** Words as they are joined to the one before. */
const JOINED: Partial<Record<string, string>> = {
  not: "n?['’]?t",
  am: "['’]m",
  is: "['’]s",
  us: "['’]s",
  has: "['’]s",
  are: "['’]re",
  will: "['’]ll",
  have: "['’]ve",
}

/** The place as the pupil wrote it, short forms included. */
function quoted(place: string, text: string): string {
  const written = place.split(/(?: ,)? /).map((word, at) => {
    const given = /^(?:anno|fifth|x)$/.test(word) ? '[\\w-]+' : word.replaceAll("'", "['’]")
    const joined = JOINED[word]
    return at ? `(?:\\W+${given}${joined ? `|${joined}` : ''})` : given
  })
  return new RegExp(`\\b${written.join('')}(?:n['’]t)?\\b`, 'i').exec(text)?.[0] ?? place.replace(/\bi\b/g, 'I')
}

/** One sentence a mistake, with its place. */
export function commonMistakes(text: string): string[] {
  const line = markedLine(text)
  if (line === undefined) return []
  const patterns = /[?？]\W*$/.test(text) ? [...PATTERNS, IN_QUESTIONS] : PATTERNS
  const found = patterns.flatMap(([pattern, advice]) => {
    const place = pattern.exec(line)?.[0]
    return place ? `“${quoted(place.replace(ALL_MARKS, ''), text)}”：${advice}。` : []
  })
  return [...new Set(found)]
}
