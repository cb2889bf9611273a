/** One form each, and all accepted forms by kind. */
export interface VerbFormSet {
  base: string
  past: string
  /** Past participle. */
  pp: string
  ing: string
  /** Third person singular. */
  s3: string
  baseList: string[]
  pastList: string[]
  ppList: string[]
  ingList: string[]
  s3List: string[]
}

/** `y` counts as a consonant in the spelling rules. */
export const VOWELS = 'aeiou'

const words = (list: string): ReadonlySet<string> => new Set(list.split(' '))

/** Past and participle equal the base. */
export const INVARIANT_VERBS = words(
  'read put cut hit set let shut cost hurt spread bet quit split burst cast shed rid upset broadcast',
)

export const BASE_AS_PARTICIPLE_VERBS = words('run come become overcome')

/** Longer verbs that double their last consonant all the same. */
export const DOUBLING_VERBS = words(
  'begin forget prefer refer occur admit commit permit regret control patrol travel cancel label model level',
)

/** Past and participle forms by base. Their order tells which is which where no rule does. */
const IRREGULAR_FORMS = {
  say: 'said',
  go: 'went gone',
  get: 'got gotten',
  make: 'made',
  know: 'knew known',
  think: 'thought',
  take: 'took taken',
  see: 'saw seen',
  come: 'came',
  find: 'found',
  give: 'gave given',
  tell: 'told',
  feel: 'felt',
  become: 'became',
  leave: 'left',
  mean: 'meant',
  keep: 'kept',
  begin: 'began begun',
  hear: 'heard',
  run: 'ran',
  hold: 'held',
  bring: 'brought',
  write: 'wrote written',
  sit: 'sat',
  stand: 'stood',
  lose: 'lost',
  pay: 'paid',
  meet: 'met',
  lead: 'led',
  understand: 'understood',
  speak: 'spoke spoken',
  spend: 'spent',
  grow: 'grew grown',
  win: 'won',
  buy: 'bought',
  send: 'sent',
  build: 'built',
  fall: 'fell fallen',
  sell: 'sold',
  break: 'broke broken',
  drive: 'drove driven',
  eat: 'ate eaten',
  forget: 'forgot forgotten',
  choose: 'chose chosen',
  catch: 'caught',
  teach: 'taught',
  fight: 'fought',
  seek: 'sought',
  stick: 'stuck',
  hang: 'hung',
  draw: 'drew drawn',
  throw: 'threw thrown',
  fly: 'flew flown',
  ride: 'rode ridden',
  rise: 'rose risen',
  wear: 'wore worn',
  deal: 'dealt',
  sleep: 'slept',
  swim: 'swam swum',
  sing: 'sang sung',
  drink: 'drank drunk',
  ring: 'rang rung',
  sink: 'sank sunk',
  beat: 'beaten',
  bite: 'bit bitten',
  hide: 'hid hidden',
  lend: 'lent',
  bend: 'bent',
  blow: 'blew blown',
  steal: 'stole stolen',
  shoot: 'shot',
  slide: 'slid',
  dig: 'dug',
  feed: 'fed',
  flee: 'fled',
  freeze: 'froze frozen',
  shake: 'shook shaken',
  wake: 'woke woken',
  prove: 'proven',
  light: 'lit',
  arise: 'arose arisen',
  awake: 'awoke',
  breed: 'bred',
  creep: 'crept',
  dwell: 'dwelt',
  forbid: 'forbade forbidden',
  forgive: 'forgave forgiven',
  kneel: 'knelt',
  mislead: 'misled',
  mistake: 'mistook mistaken',
  overcome: 'overcame',
  overtake: 'overtook overtaken',
  rebuild: 'rebuilt',
  retell: 'retold',
  rewrite: 'rewrote rewritten',
  speed: 'sped',
  spell: 'spelt',
  spill: 'spilt',
  spoil: 'spoilt',
  spring: 'sprang sprung',
  stink: 'stank',
  strike: 'struck stricken',
  swear: 'swore sworn',
  sweep: 'swept',
  tear: 'tore torn',
  undertake: 'undertook undertaken',
  withdraw: 'withdrew withdrawn',
  withhold: 'withheld',
  withstand: 'withstood',
}

export const IRREGULAR_FORMS_BY_BASE: ReadonlyMap<string, readonly string[]> = new Map(
  Object.entries(IRREGULAR_FORMS).map(([base, forms]) => [base, forms.split(' ')]),
)

export const IRREGULAR_VERB_BASES: ReadonlyMap<string, string> = new Map(
  Array.from(IRREGULAR_FORMS_BY_BASE).flatMap(([base, forms]) => forms.map((form) => [form, base])),
)

const isVowel = (letter: string | undefined) => letter !== undefined && VOWELS.includes(letter)
const endsInConsonantY = (verb: string) => verb.length >= 2 && verb.endsWith('y') && !isVowel(verb.at(-2))

/** Whether the last letter is doubled before -ed and -ing, as in stopped. */
export function doublesFinalConsonant(verb: string): boolean {
  if (DOUBLING_VERBS.has(verb)) return true
  const syllables = verb.match(/[aeiou]+/g)?.length ?? 0
  return syllables <= 1 && /[^aeiou][aeiou][^aeiouwxy]$/.test(verb)
}

export function regularPast(verb: string): string {
  if (verb.endsWith('e')) return `${verb}d`
  if (endsInConsonantY(verb)) return `${verb.slice(0, -1)}ied`
  return `${doublesFinalConsonant(verb) ? verb + verb.at(-1) : verb}ed`
}

export function verbForms(verb: string | null | undefined): VerbFormSet {
  const base = (verb ?? '').trim().toLowerCase()
  const [pastList, ppList] = pastAndParticiple(base)
  const ing = ingForm(base)
  const s3 = thirdPerson(base)
  return {
    base,
    past: pastList[0] ?? base,
    pp: ppList[0] ?? base,
    ing,
    s3,
    baseList: [base],
    pastList,
    ppList,
    ingList: [ing],
    s3List: [s3],
  }
}

function pastAndParticiple(base: string): [past: string[], participle: string[]] {
  if (INVARIANT_VERBS.has(base)) return [[base], [base]]
  const forms = IRREGULAR_FORMS_BY_BASE.get(base)
  if (!forms) return [[regularPast(base)], [regularPast(base)]]
  if (forms.length === 1) return [[...forms], BASE_AS_PARTICIPLE_VERBS.has(base) ? [...forms, base] : [...forms]]

  const enForm = forms.find((form) => form.endsWith('en'))
  if (enForm) return [forms.filter((form) => form !== enForm), [enForm]]
  // began, begun
  const aForm = forms.find((form) => form.includes('a'))
  const uForm = forms.find((form) => form.includes('u'))
  if (aForm && uForm && aForm !== uForm && aForm.length === uForm.length) return [[aForm], [uForm]]
  const byLength = [...forms].sort((a, b) => a.length - b.length)
  return [[byLength[0]], [byLength.at(-1)!]]
}

function ingForm(base: string): string {
  if (base.endsWith('ie')) return `${base.slice(0, -2)}ying`
  if (base.endsWith('e') && !base.endsWith('ee') && base.length > 2) return `${base.slice(0, -1)}ing`
  return `${doublesFinalConsonant(base) ? base + base.at(-1) : base}ing`
}

function thirdPerson(base: string): string {
  if (base === 'be') return 'is'
  if (base === 'have') return 'has'
  if (/(?:[sxzo]|ch|sh)$/.test(base)) return `${base}es`
  return endsInConsonantY(base) ? `${base.slice(0, -1)}ies` : `${base}s`
}
