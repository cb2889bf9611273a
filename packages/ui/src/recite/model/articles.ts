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
  if (WITHOUT.test(phrase)) return false
  if (article === 'the') return true
  const [head = ''] = phrase.split(' of ')
  const isOne = !PLURAL.test(head) && !UNCOUNTABLE.has(phrase.split(' ').at(-1)!)
  return isOne && article === (VOWEL_SOUND.test(phrase) ? 'an' : 'a')
}
