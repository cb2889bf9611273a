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
  attend reply promise create communicate rhyme consist store prevent share congratulate seal wish click log step dig`.split(
    /\s+/,
  ),
])

/** There is "the homework", but no "a homework". */
const UNCOUNTABLE = new Set(
  `advice agriculture air attention badminton baggage bamboo basketball beef blood bread bronze butter calligraphy carbon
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

const PLURAL = /(?:[^su]s|people|children|teeth|police|cattle)$/
const VOWEL_SOUND = /^(?!one|eu|uni|us[eu])(?:[aeiou]|hour|hono|hones)/

/** Names have no article, and "last week" isn't "the last week". */
const WITHOUT = /^(?:[A-Z][a-z]|(?:last|next|this|most|yesterday|tomorrow)\b)/

/** Whether a noun phrase that is written without an article may have this one: "the post office", "an exam". */
export function takesArticle(phrase: string, article: string): boolean {
  const [first = '', ...others] = phrase.split(' ')
  if (WITHOUT.test(phrase) || (others.length > 0 && NOT_BEFORE_NOUNS.has(first))) return false
  if (article === 'the') return true
  const [head = ''] = phrase.split(' of ')
  const isOne = !PLURAL.test(head) && !UNCOUNTABLE.has(phrase.split(' ').at(-1)!)
  return isOne && article === (VOWEL_SOUND.test(phrase) ? 'an' : 'a')
}
