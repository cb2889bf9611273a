import { pluralOf } from '#english/pluralOf.ts'
import { IRREGULAR_FORMS_BY_BASE } from '#english/verbForms.ts'

/** Phrases that begin with them are no noun phrases: there is no "the make friends" and no "a on time". */
const NOT_BEFORE_NOUNS = new Set([
  ...[...IRREGULAR_FORMS_BY_BASE.keys()].filter((verb) => !/^(?:light|spring|speed|ring)$/.test(verb)),
  ...`a an the all both each every either neither none no some any my our your their one's these those in on at by near beside
  to for as with from of under after over around throughout across along during behind below within without against
  between among through up down out off like how what where why when who that if though because once not too so more than
  just yet be is are was were do have must will may can cannot can't should would could might ought had put cut set hit
  let try ask learn call check play show pick paint need fill clear offer serve face spread look listen talk wait stay
  prepare wash brush turn switch raise join help enjoy thank want use add mix peel chop pack climb produce carry collect
  treat borrow arrive cross deliver hurry cheer drop kick pass touch breathe compete follow obey hope visit plan intend
  admire invite solve inform knock count depend rely compare worry calm laugh apologise apologize argue quarrel move
  receive register complete decide practise practice expect agree save insist protect rub flow lower pull provide suffer
  struggle earn marry perform fetch flush plug press push charge reach succeed connect believe achieve focus concentrate
  develop divide remind burst apply manage donate sort float tie explore remain surf rule die trap care restart print type
  wonder explain pretend introduce cope pluck separate end contribute lock weigh load judge piece devote increase graduate
  attend reply promise create communicate rhyme consist store prevent share congratulate seal wish click log step dig watch
  read live lie lay sow skip deserve submit discuss chase bathe remove absorb influence refuse cancel memorize lack bloom
  excuse according apart judging used lots plenty many much several enough less far easy twice`.split(/\s+/),
])

/** Behind the first word of a phrase they tell that it is no noun: "clean up", "water the flowers", "work harder". */
const AFTER_VERBS =
  /^(?!people )\S+ (?:the|an?|my|your|his|her|its|our|their|one's|oneself|sb|sth|in|on|at|as|to|up|down|out|off|away|back|over|into|from|with|around|between|again|aloud|alone|together|hard|harder|good|nice|terrible|backwards|outdoors|overtime|\w+ly)\b/

/** There is "the homework", but no "a homework". */
const UNCOUNTABLE = new Set(
  `advice agriculture aid air attention badminton baggage bamboo basketball beef blood bread bronze butter calligraphy carbon
  cardboard cash chemistry childhood china clay clothing coal confidence contact cotton courage creativity damage darkness
  data dioxide duty dust electricity energy English equipment evidence eyesight fiction flour food freedom fun furniture
  garbage gas geography gold grammar gratitude gravity gunpowder happiness harm health help heritage homework housework
  humor humour hunger information ink intelligence jade juice knowledge labor labour laughter learning life lightning
  literature litter living logic luck luggage mail math mathematics maths meat media milk money music nature news oil
  oxygen packaging paper patience payment peace poetry pollution pork porridge pressure privacy production progress
  pronunciation protection protein rain rainwater research respect rice rubbish safety salt sand scenery shopping silence
  silk silver smoke snow soap software soil spirit steam stress stuff sugar sunlight sunshine surgery sweat tea teamwork
  technology tennis thinking thunder time traffic training transport transportation trash travel vapor vapour volleyball
  warming warmth waste water wealth weather wildlife wisdom wood wool work`.split(/\s+/),
)

/** What stands in no plain noun phrase: "three times a day", "word by word", "hundreds of". */
const NOT_IN_NOUNS = new Set(
  `a an and or but by after before since in to of for about who if that than ago else later ever even more enough now above it
  one two twelve thirty half times slightly next last second something somewhere everywhere here there otherwise gradually
  slowly never happy glad old clear sound special different best purple percent cent`.split(/\s+/),
)
const NEVER_MANY = new Set(
  `AI,sci-fi,ping-pong,zongzi,curly hair,straight hair,lion dancing,dragon boat racing,illegal hunting,free shipping,
  shadow puppetry,personal space,outer space,body language,climate change,modern art,solar power,medical care,fair play,
  room temperature,ground control,broken glass,human touch,work experience`.split(/,\s*/),
)

/** "Green roofs" of "green roof". Chinese doesn't tell one from many; what can't be many stays as it is. */
export function inPlural(phrase: string): string | null {
  const words = phrase.split(' ')
  if (words.some((word) => NOT_IN_NOUNS.has(word)) || NEVER_MANY.has(phrase) || UNCOUNTABLE.has(words.at(-1)!))
    return null
  if (WITHOUT.test(phrase) || PLURAL.test(phrase)) return null
  if (/(?:child|tooth|foot|man|lf|hero|tato|ife|eaf)$/.test(phrase)) return null
  return pluralOf(phrase)
}

const PLURAL = /(?:[^su]s|people|children|teeth|police|cattle)$/
const VOWEL_SOUND = /^(?!one|eu|uni|us[eu])(?:[aeiou]|hour|hono|hones)/

/** Names have no article, and "last week" isn't "the last week". */
const WITHOUT = /^(?:[A-Z][a-z]|(?:last|next|this|most|yesterday|tomorrow)\b)/

/** Whether a phrase may name a thing, as far as its words tell. */
export const mayBeNoun = (phrase: string): boolean =>
  !NOT_BEFORE_NOUNS.has(phrase.split(' ')[0] ?? '') && !AFTER_VERBS.test(phrase)

/** Whether a noun phrase that is written without an article may have this one: "the post office", "an exam". */
export function takesArticle(phrase: string, article: string): boolean {
  if (WITHOUT.test(phrase)) return false
  if (article === 'the') return true
  const [head = ''] = phrase.split(' of ')
  const isOne = !PLURAL.test(head) && !UNCOUNTABLE.has(phrase.split(' ').at(-1)!)
  return isOne && article === (VOWEL_SOUND.test(phrase) ? 'an' : 'a')
}
