// The words that the detectors know, in lower case and with contractions written out, as the word splitter yields them.
import { verbForms } from '#english/verbForms.ts'

export type WordList = ReadonlySet<string>

export const words = (list: string): WordList => new Set(list.trim().split(/\s+/))

export const PAST_BE_FORMS = words('was were')
export const PRESENT_BE_FORMS = words('am is are')
export const PASSIVE_BE_FORMS = words('am is are was were being been be')
export const PERFECT_HAVE_FORMS = words('have has')
export const PERFECT_PROGRESSIVE_AUXILIARIES = words('have has had')
export const MODAL_VERBS = words('can could may might must shall should will would need dare')

/** Adverbs that stand between an auxiliary and its verb, besides those in -ly. */
export const MID_ADVERBS = words(`
  not never ever always often sometimes usually seldom hardly already just also still only both all even soon now then
  once first almost nearly quite really yet again`)

export const NON_ADVERB_LY_WORDS = words(`
  family fly butterfly july italy emily lily sally molly kelly billy reply supply apply rely multiply belly jelly bully
  assembly lovely friendly lonely ugly silly lively likely unlikely elderly holy curly smelly chilly hilly woolly
  deadly costly orderly cowardly`)

export const NON_VERB_ING_WORDS = words(`
  morning evening something anything nothing everything during spring string king ring wing thing ceiling sibling
  pudding wedding beijing chongqing nanjing interesting exciting amazing boring`)

/** Verbs that pupils use, to tell "to play" from "to school" and "she enjoys" from "two boys". */
export const COMMON_VERBS = words(`
  be have do say go get make know think take see come find give tell feel become leave mean keep begin hear run hold
  bring write sit stand lose pay meet lead understand speak spend grow win buy send build fall sell break drive eat
  forget choose catch teach fight stick hang draw throw fly ride rise wear sleep swim sing drink hide lend steal dig feed
  wake read put cut hit set let shut cost hurt dance cook clean wash visit help carry finish watch study play learn work
  want need like love hate enjoy talk walk jump listen look wait ask answer try stop start open close live move travel
  use call show turn stay rest relax laugh cry smile seem happen arrive rain snow hope remember thank invite join prepare
  practise practice improve solve save protect pass plant paint pick pull push share shop ski skate climb check change
  celebrate collect borrow return worry believe decide agree explain follow reach receive score shout smell taste touch
  cross count complete compete communicate discuss discover describe create contain connect`)
export const THIRD_PERSON_FORMS: WordList = new Set(Array.from(COMMON_VERBS, (verb) => verbForms(verb).s3))
export const NEGATION_WORDS = words(
  'not never no neither nor nobody nothing none nowhere hardly seldom rarely scarcely',
)

export const PAST_TIME_WORDS = words('yesterday ago last earlier previously formerly')
export const PRESENT_TIME_WORDS = words(
  'now nowadays every always usually often sometimes seldom daily weekly currently',
)
export const TIME_WORDS = words(`
  today tonight tomorrow yesterday now nowadays then soon later ago already yet recently lately early earlier late
  always usually often sometimes seldom never ever daily weekly monthly yearly immediately finally currently suddenly
  forever once twice when whenever while until till during again o'clock
  afterwards meanwhile overnight someday sometime everyday frequently rarely occasionally eventually previously`)

/** Spans and points of time: an adverbial only with "in", "every", "last" and the like before them. */
export const TIME_SPANS = words(`
  morning mornings noon afternoon afternoons evening evenings night nights midnight moment second seconds
  minute minutes hour hours day days week weeks weekday weekdays weekend weekends month months year years century
  monday tuesday wednesday thursday friday saturday sunday
  mondays tuesdays wednesdays thursdays fridays saturdays sundays
  january february march april june july august september october november december
  spring summer summers autumn winter winters time times dawn dusk sunrise sunset`)

/** The same, and what the time is named after. */
export const TIME_NOUNS: WordList = new Set([
  ...TIME_SPANS,
  ...words(`
    holiday holidays vacation birthday christmas halloween thanksgiving easter festival eve breakfast lunch dinner supper
    lunchtime bedtime term past future age ages childhood dynasty`),
])

export const IRREGULAR_PLURALS = words(`
  children men women people feet teeth mice geese oxen sheep deer cattle police
  policemen policewomen firemen postmen fishermen businessmen gentlemen snowmen grandchildren wives menus taxis
  cds tvs pcs`)

/** Verb forms that are plural nouns as well. */
export const NOUNS_LIKE_VERB_FORMS = words(`
  plays drinks works walks talks dances cooks rides visits shows smiles looks jumps flies draws finds runs catches cries
  answers calls changes plants paints races stops starts matches watches shops skates snows rains needs loves hopes uses
  checks turns rests cuts hits sets feeds builds lives scores tastes smells`)

/** Adverbs, pronouns, uncountable nouns and names. */
export const NON_PLURAL_S_WORDS = words(`
  always sometimes perhaps besides towards afterwards backwards forwards upstairs downstairs indoors outdoors nowadays
  overseas whereas hers ours yours theirs thanks news maths mathematics physics politics economics gymnastics
  series species lens christmas canvas james thomas charles
  does goes says yes`)

export const OBJECT_NOUNS = words(`
  apple apples banana bananas orange oranges pear pears grapes strawberries fruit vegetables carrots tomatoes potatoes
  bread rice noodles dumplings meat beef pork chicken fish egg eggs cake cakes cookies candy chocolate pizza soup food
  breakfast lunch dinner supper water milk tea coffee juice
  book books story stories poem poems novel novels newspaper newspapers magazine magazines letter letters email emails
  diary notes words word sentences homework housework work exercises lessons questions answers
  english chinese maths math history science physics music art song songs picture pictures photos maps
  tv television film films movie movies cartoons video videos game games news
  football basketball tennis ball balls kite kites toy toys gift gifts presents flower flowers tree trees plants
  clothes shoes socks glasses hats jeans dishes plates cups bottles bag bags boxes keys money tickets pens pencils
  car cars bus buses bike bikes bicycles train trains plane planes boats horse horses
  dog dogs cat cats bird birds animals pets house houses rooms windows bridges roads
  friend friends people children students classmates teachers parents grandparents mum mom dad grandma grandpa
  hamburgers sandwiches salad porridge cheese snacks sweets nuts peaches watermelons mangoes corn cola medicine
  dresses skirts shirts coats caps gloves scarves sweaters sunglasses uniforms umbrellas
  stars clouds pandas monkeys rabbits elephants tigers lions butterflies insects mice
  diaries cards maps plans mistakes dances drums tables chairs stones snowballs rubbish litter paper
  photographs puzzles robots sandcastles towers uncles aunts cousins neighbours visitors
  mr mrs miss tom jack mike peter john jim lily lucy mary amy kate`)

export const OBJECT_OPENERS = words(`
  some any many much more most few little several all both each every another other others no enough lots plenty
  you something anything nothing everything someone anyone everyone somebody anybody everybody nobody
  myself yourself himself herself itself ourselves yourselves themselves what`)

export const OBJECT_PRONOUNS = words('it them him her us me this that these those')
export const OBJECT_SKIP_WORDS = words('in on at to for with by because and but or when if')
export const ARTICLES = words('a an the')
export const POSSESSIVE_WORDS = words('my your his her its our their mine yours hers ours theirs')

export const NUMBER_WORDS = words(`
  zero one two three four five six seven eight nine ten eleven twelve thirteen fourteen fifteen sixteen seventeen
  eighteen nineteen twenty thirty forty fifty sixty seventy eighty ninety hundred hundreds thousand thousands
  million millions billion dozen first second third fourth fifth sixth seventh eighth ninth tenth eleventh twelfth
  twentieth half quarter`)

export const PLURAL_DETERMINERS = words(
  'these those many few several both some two three four five six seven eight nine ten',
)
export const isPluralDeterminer = (word: string) => PLURAL_DETERMINERS.has(word)

export const PLACE_PREPOSITIONS = words(`
  in on at to into onto from near by beside behind under above below inside outside around across along through
  between among opposite against`)

/** These belong to many verbs: "took off his shoes". Only a place that is known counts. */
export const LOOSE_PLACE_PREPOSITIONS = words('off up down past towards toward over')

/** Whatever stands after these is a place, but for times and numbers. */
export const SURE_PLACE_PREPOSITIONS = words(
  'into onto near beside behind under above below inside outside across along between among opposite',
)

export const PLACE_ADVERBS = words(`
  here there home upstairs downstairs abroad everywhere somewhere anywhere nowhere indoors outdoors outside inside nearby
  overseas`)

/** Nouns after "in", "on", "at", "by" and the like that are no place. */
export const NON_PLACE_NOUNS = words(`
  foot way ways voice fact hurry danger trouble love opinion fun first last once least all most total
  english chinese french japanese maths math physics history science art music sports
  tv internet phone computer radio piano guitar violin diet duty sale
  red blue white black green yellow pink purple brown orange surprise silence line pairs groups turn
  mum mom dad mother father parents grandma grandpa grandparents sister brother friend friends teacher teachers
  classmates uncle aunt cousin baby boy girl man woman people children students everyone someone`)

export const PLACE_NOUNS = words(`
  home house flat apartment room bedroom bathroom kitchen garden yard balcony floor roof door window wall corner
  bed sofa chair desk table shelf box bag fridge blackboard
  school class classroom library playground lab office gym canteen hall stage university college
  park zoo aquarium farm field forest grass tree trees hill hills mountain mountains lake river sea ocean beach island pool sky
  street road bridge square city town village country countryside world stairs ladder rock rocks shower corridor
  centre center yangtze
  shop store supermarket market mall bookstore bookshop restaurant cafe hotel hospital bank cinema theatre theater
  museum stadium factory station airport bus train car plane boat
  ground party meeting concert match race picnic camp shade front back middle top bottom left right side
  temple palace tower castle tent cupboard drawer pocket wardrobe schoolbag backpack suitcase basket bin
  bowl plate cup bottle cage nest mat carpet seat bench gate path track seaside coast woods cloud clouds moon space
  hometown hole kindergarten court pond stream valley cave desert jungle air earth
  china beijing shanghai guangzhou shenzhen tianjin chongqing nanjing hangzhou suzhou wuhan chengdu
  qingdao dalian xiamen hainan yunnan sichuan tibet taiwan macao korea singapore thailand germany italy russia
  england london america usa uk canada australia japan france paris`)

export const COMPARATIVE_WORDS = words('more less worse')

export const NON_COMPARATIVE_ER_WORDS = words(`
  after over under never ever other another either neither whether rather together however whatever whenever
  father mother brother sister daughter grandfather grandmother teacher worker farmer driver writer singer dancer
  player reader runner swimmer speaker leader owner partner member officer engineer manager waiter stranger
  water paper letter number dinner supper summer winter weather river flower tiger computer answer corner center
  finger shoulder hamburger butter ruler eraser sweater poster soccer chapter matter order power tower
  september october november december remember enter offer prefer wonder consider discover cover`)

export const NON_SUPERLATIVE_EST_WORDS = words(`
  forest rainforest guest chest interest contest protest request suggest harvest honest dishonest modest earnest
  arrest invest digest quest conquest northwest southwest everest`)

export const NON_POSSESSIVE_S_WORDS = words(
  "he's she's it's let's that's this's there's here's what's who's where's when's why's how's",
)

export const REFLEXIVE_PRONOUNS = words(
  'myself yourself himself herself itself oneself ourselves yourselves themselves',
)

export const INDEFINITE_PRONOUNS = words(`
  something anything nothing everything someone anyone everyone somebody anybody nobody everybody
  some any none all both each either neither another others many much few several`)

export const PREPOSITIONS = words(`
  about above across after against along among around at before behind below beside between beyond by despite during
  except for from in inside into near of off on onto opposite outside over since through throughout to toward towards
  under until upon with within without`)

/** Prepositions that open a clause as well, as in "before he came". */
export const CLAUSE_PREPOSITIONS = words('before after since until')

export const DEGREE_ADVERBS = words(`
  very really quite too so rather pretty fairly almost nearly enough much extremely completely totally absolutely
  entirely fully greatly highly deeply terribly slightly hardly barely perfectly incredibly awfully`)
/** Those that mean something else as well, as in "me too", "so we left" and "a pretty girl". */
export const AMBIGUOUS_DEGREE_ADVERBS = words('too so rather pretty enough much')

export const COORDINATING_CONJUNCTIONS = words('and but or so yet nor')
export const RESULT_WORDS = words('therefore thus hence consequently accordingly')

export const SENTENCE_SUBJECT_WORDS = words('i you he she it we they there who everyone someone nobody people')
export const SENTENCE_DETERMINERS = words(
  'the a an my your his her its our their this that these those some many two three every each',
)
export const AUXILIARIES = words(
  'is are was were am do does did have has had can could will would should must may might shall',
)
