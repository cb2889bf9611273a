/** Words that may take each other's place in any sentence. */
const SAME_WORDS = new Map(
  `kid child kids children movie film movies films telephone phone telephones phones television tv bicycle bike bicycles bikes
  tortoise turtle tortoises turtles soccer football everybody everyone somebody someone anybody anyone
  start begin starts begins started began begun began starting beginning
  one 1 two 2 three 3 four 4 five 5 six 6 seven 7 eight 8 nine 9 ten 10 eleven 11 twelve 12 thirteen 13 fourteen 14
  fifteen 15 sixteen 16 seventeen 17 eighteen 18 nineteen 19 twenty 20 thirty 30 forty 40 fifty 50 sixty 60`
    .match(/\S+\s+\S+/g)!
    .map((pair) => pair.split(/\s+/) as [string, string]),
)

/** "I hope that you…", but not "I know that boy". */
const OPTIONAL_THAT =
  /(?<=\b(?:think|thinks|thought|hope|hopes|know|knows|knew|say|says|said|believe|wish|sure|afraid|glad|sorry)) that(?= (?:i|you|he|she|it|we|they|there|the|my|your|his|her|our|their)\b)/g

/** A lower-case sentence in which all such words are the same, and "8:00" and "eight o'clock" are "8". */
export const inSameWords = (sentence: string): string =>
  sentence
    .replace(/[a-z]+/g, (word) => SAME_WORDS.get(word) ?? word)
    .replace(/\b(\d+)(?: 00| o'clock)\b/g, '$1')
    .replace(/\b(?:very|so) much(?=$| for\b)/g, 'a lot')
    .replace(/\blots of\b/g, 'a lot of')
    .replace(/ as well$/, ' too')
    .replace(/\bthis evening\b/g, 'tonight')
    .replace(/\bround (?=the\b)/g, 'around ')
    .replace(/\bmoon (?=cakes?\b)/g, 'moon')
    .replace(/(?<!\ba )\b(help(?:s|ed)?(?: (?:me|us|you|him|her|them|people))?) to\b/g, '$1')
    .replace(OPTIONAL_THAT, '')
    .replace(/\beach (?=(?:day|week|month|year|night|morning|afternoon|evening)\b)/g, 'every ')
    .replace(/(?<=\b(?:our|your|their) )lives\b/g, 'life')

/** What may stand in an answer's place, but not the other way round: "I very like it" and "many water" are wrong. */
const ALSO_SAID: [RegExp, string][] = [
  [/\bvery\b/g, '(?:very|really)'],
  [/(?<!\b(?:how|so|too|as|not) )\bmany\b(?! (?:more|of)\b)/g, '(?:many|a lot of)'],
  [/(?<=^(?:i|you|we|they) )must\b(?! (?:not|be|have)\b)/g, '(?:must|have to)'],
  [/(?<!s) is /g, "(?: is |'s )"],
]

/** The pattern of all that says the same as a lower-case sentence, with a "please" or without. */
export function patternOf(sentence: string): RegExp {
  const words = sentence.replace(/[^\w ]/g, '\\$&')
  return new RegExp(`^(?:please )?${ALSO_SAID.reduce((said, [word, also]) => said.replace(word, also), words)}$`)
}

const CLAUSE = '(?:if|when|before|after|because|although|though|unless|until|while|as soon as|once) [^,]+'
const WEEKDAY = '(?:mon|tues|wednes|thurs|fri|satur|sun)days?'
const SPAN = 'day|week|weekend|month|year|night|morning|afternoon|evening|spring|summer|autumn|winter'
const TIME = [
  `(?:every|each|last|next|this) (?:${SPAN}|${WEEKDAY})|on ${WEEKDAY}|at (?:night|noon)`,
  'in (?:the (?:morning|afternoon|evening|past|future)|spring|summer|autumn|winter)',
  'yesterday|today|tomorrow|tonight|now',
].join('|')
const FIRST = new RegExp(`^(${CLAUSE}(?=,)|${TIME}),? (?!(?:is|was) )(.+)$`, 'i')
const LAST = new RegExp(`^(.+) (${CLAUSE}|${TIME})$`, 'i')

/** A sentence, and those that name its time or condition at the other end: "If it rains, we stay" and "We stay if it rains". */
export function inEachOrder(sentence: string): string[] {
  const text = sentence.replace(/[.?!]+$/, '')
  return [text, text.replace(FIRST, '$2 $1'), text.replace(LAST, '$2 $1')]
}
