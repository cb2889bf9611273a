/** A main root, its name, and the words of its lateral roots, from the easiest to the hardest. */
interface WordField {
  /**
   * A short English handle in lower case, such as 'people' or 'school'. The eight keys in the list
   * below all differ, but nothing enforces that: the array would accept a second field with the
   * same key without complaint.
   */
  key: string
  /**
   * The Chinese label of the whole field, '家庭' for 'people'. Only fields have such a label. A
   * theme carries nothing but its key and its words, so a screen that has to show a theme in
   * Chinese must get that text from somewhere else.
   */
  name: string
  /**
   * The themes stand in an array, so their order is part of the data, and so is the order inside
   * `words`: a word's position is the only record of how hard it is. The family theme, for
   * example, opens with "mother father baby" and closes with "spouse toddler fellow". Sorting a
   * list by the alphabet would lose that ranking, and no other field could restore it.
   */
  themes: { key: string; words: string[] }[]
}

/**
 * Builds one field from a record of theme key to a block of words. Object.entries gives text keys
 * in the order they were written, so the themes keep that order; a key that looks like a whole
 * number, such as '1', would jump to the front. Splitting on any run of white space lets a block
 * wrap over several indented lines: "uncle aunt", a line break and "parent" come out as three
 * words. The trim comes first because white space at either end would otherwise add an empty word.
 * A blank block still gives a list holding one empty string, not an empty list. Nothing here drops
 * repeats.
 */
const field = (key: string, name: string, themes: Record<string, string>): WordField => ({
  key,
  name,
  themes: Object.entries(themes).map(([theme, words]) => ({ key: theme, words: words.trim().split(/\s+/) })),
})

/**
 * Eight fields of three themes each, built once when the module loads. Everyone who imports the
 * list shares the same arrays, so code that wants to sort, shuffle or cut them should copy them
 * first. A new word belongs at the place in its block that fits its difficulty, not simply at the
 * end, where the hardest ones stand; where the lines break has no effect. Each entry is a single
 * word, since a phrase with a space would fall apart into two. Names are in lower case too
 * ("monday", "english", "january"), so a search that minds capitals will not find "Monday".
 */
export const WORD_FIELDS: WordField[] = [
  field('people', '家庭', {
    family: `mother father baby boy girl man woman child son daughter sister brother uncle aunt cousin friend
      parent grandma grandpa grandson family name kid twin old born husband wife adult female person neighbour
      guest host visitor partner member stranger teenager couple gentleman lady marriage wedding birth relative
      generation ancestor childhood youth bride niece nephew orphan widow guardian household companion
      acquaintance descendant inheritance adolescent sibling infant spouse toddler fellow`,
    body: `eye ear nose mouth hand foot head hair face arm leg tooth neck finger knee toe back skin heart bone
      blood brain stomach throat shoulder tongue lip muscle chest breath voice tear smile beard ankle elbow
      wrist chin cheek forehead lung liver nerve vein spine skull thumb waist palm heel height weight posture
      sight hearing appetite pulse organ tissue limb gesture complexion`,
    jobs: `teacher doctor nurse driver farmer worker cook player singer writer dancer actor waiter cleaner soldier
      policeman pilot artist scientist reporter engineer dentist lawyer manager boss clerk secretary musician
      painter director tailor barber butcher baker guard judge captain sailor astronaut inventor editor
      translator librarian mechanic carpenter electrician architect photographer designer programmer
      accountant surgeon detective diplomat ambassador psychologist entrepreneur career employee employer
      applicant colleague`,
  }),
  field('school', '学校', {
    classroom: `book pen pencil ruler bag desk chair board chalk map class lesson test paper page school teach learn
      read write spell eraser notebook dictionary classmate monitor homework exam mark grade term subject
      uniform library lab playground corridor blackboard textbook handwriting timetable headmaster principal
      scholarship certificate diploma degree campus lecture essay discipline attendance curriculum graduate
      tutor pupil kindergarten seminar assignment semester academic enrol exercise`,
    subjects: `maths music art history science geography physics chemistry biology politics language english
      chinese sport number mass shape line circle triangle square formula theory experiment result energy gas
      liquid solid metal magnet electricity plug machine computer internet website robot software keyboard screen
      program technology research discovery invention laboratory microscope telescope atom molecule cell gene
      calculation equation geometry algebra hypothesis evidence statistics philosophy literature linguistics
      astronomy`,
    hobbies: `ball game toy kite song dance draw paint sing film story swim run jump football basketball tennis
      volleyball badminton chess piano guitar violin drum camera photo stamp model puzzle cartoon comic
      magazine newspaper novel poem concert theatre museum festival party match race team coach medal prize
      champion competition stadium athlete gymnastics marathon skating skiing sculpture orchestra exhibition
      performance audience rehearsal collection leisure`,
  }),
  field('nature', '自然', {
    animals: `cat dog bird fish pig cow duck hen horse sheep rabbit mouse monkey tiger lion bear panda elephant
      giraffe zebra fox wolf snake frog bee ant butterfly spider whale shark dolphin penguin kangaroo camel
      goat goose turtle eagle owl parrot deer squirrel bat crab shrimp insect mosquito dinosaur crocodile
      leopard cheetah hedgehog ostrich peacock swan seal octopus species mammal reptile predator prey wildlife
      creature`,
    plants: `tree flower grass leaf root seed fruit rose forest wood garden branch bamboo pine lily sunflower tulip
      bush field soil stem bud petal trunk bark vine moss weed crop wheat rice corn cotton harvest orchard
      greenhouse jungle meadow rainforest desert island mountain hill river lake sea ocean beach valley
      waterfall cave cliff volcano glacier canyon peninsula continent landscape scenery vegetation ecosystem
      habitat`,
    weather: `sun rain snow wind cloud hot cold warm cool sky star moon earth sunny rainy windy cloudy snowy storm fog
      ice thunder lightning rainbow temperature season spring summer autumn winter climate air water fire heat
      dry wet freeze melt flood drought earthquake typhoon hurricane tornado avalanche disaster pollution
      environment atmosphere humidity moisture breeze frost drizzle blizzard forecast carbon oxygen ozone
      planet galaxy universe horizon`,
  }),
  field('food', '饮食', {
    meals: `egg milk bread cake meat noodle soup tea juice apple banana orange pear grape lemon peach melon
      strawberry tomato potato carrot onion cabbage bean pea salad sandwich hamburger pizza chocolate candy
      cookie biscuit cheese butter cream yogurt coffee sugar salt pepper vinegar sauce oil honey jam beef pork
      chicken mutton sausage dumpling porridge mushroom pumpkin cucumber eggplant spinach garlic ginger
      dessert beverage ingredient recipe nutrition`,
    kitchen: `cup glass plate bowl spoon fork knife pot pan bottle box table fridge oven stove kettle chopsticks
      napkin tray jar lid basket dish menu bill breakfast lunch dinner supper snack taste smell sweet sour
      bitter salty spicy fresh delicious hungry thirsty full boil fry bake steam roast mix cut peel pour stir
      chop slice grill serve chew swallow digest flavour portion refrigerator microwave`,
    health: `ill sick fever cough headache toothache pain hurt tired healthy strong weak medicine pill hospital
      clinic ambulance rest sleep diet fat thin flu virus disease cancer operation treatment cure recover
      injury wound bandage vaccine injection symptom allergy infection bacteria emergency therapy patient
      physician pharmacy prescription surgery examination checkup vitamin protein calorie obesity fitness
      immune epidemic disability addiction mental wellbeing hygiene prevention`,
  }),
  field('city', '城市', {
    places: `home house room door window wall floor roof at pipe shop park zoo bank street road main bridge
      station airport hotel restaurant cinema market supermarket bookshop post office factory farm village town
      city country kitchen bedroom bathroom toilet garage balcony yard stairs lift gate corner tower castle palace
      temple church mosque embassy suburb neighbourhood downtown apartment skyscraper monument fountain harbour
      district province capital border region territory`,
    transport: `bus car bike train plane ship boat taxi truck subway ticket stop sign turn left right straight
      passenger traffic light wheel engine seat belt helmet motorcycle ferry tram rail helicopter rocket balloon
      luggage suitcase passport visa journey trip travel tour tourist guide flight platform highway tunnel
      crossing pavement pedestrian petrol vehicle speed brake accident delay departure arrival destination route
      compass itinerary commute navigation congestion`,
    shopping: `buy sell money price new own cheap expensive dollar yuan pound shirt skirt dress coat hat shoe sock
      trousers jacket sweater scarf glove tie pocket button jeans boots slippers sandals umbrella watch ring
      necklace purse wallet size colour red blue green yellow white black brown pink purple grey silk wool leather
      fashion brand discount receipt refund customer cashier counter bargain credit advertisement purchase retail
      consumer merchandise warranty`,
  }),
  field('time', '时间', {
    calendar: `day week month year today tomorrow yesterday morning afternoon evening night hour minute second
      clock early late now soon again once before after monday tuesday wednesday thursday friday saturday sunday
      january february march april june july august september october november december weekend holiday birthday
      date noon midnight century decade moment period past present future recently nowadays temporary permanent
      annual anniversary calendar schedule deadline meanwhile eventually`,
    amounts: `one two three four five six seven eight nine ten zero not only of first third half many much few
      little some any all none both each every pair dozen hundred thousand million billion amount quantity total
      sum average percent quarter double triple single several enough extra equal more less most least majority
      minority ratio proportion fraction maximum minimum approximate numerous countless abundant sufficient
      shortage surplus multiple`,
    measures: `big small long short tall high low wide narrow deep heavy thick large huge tiny metre kilometre
      centimetre kilogram gram litre inch mile ton length width depth distance near far fast slow quick round
      flat sharp smooth rough soft hard empty hollow loose tight steep shallow slight enormous massive
      gigantic microscopic capacity volume density dimension scale measurement gauge acre surface boundary
      diameter radius`,
  }),
  field('action', '行动', {
    moving: `go come to up into off away walk sit stand open close give take put bring carry push pull throw catch
      kick hit climb fall fly ride drive start move leave arrive return enter follow lead chase escape hide hang
      hold drop raise lay roll slide shake wave bend stretch crawl wander rush hurry float sink dive leap skip
      stumble hesitate pursue approach withdraw accelerate`,
    making: `make do use find keep help work play clean wash build fix break fold plan try finish begin continue
      change grow plant feed repair create design invent produce develop improve collect choose prepare organise
      arrange complete achieve succeed fail practise control operate manage provide supply replace reduce increase
      expand construct manufacture transform establish accomplish generate assemble modify contribute cooperate
      implement innovate sustain`,
    speaking: `say tell speak talk ask how answer call shout thank wow ha hm ow sh greet invite reply repeat
      explain describe discuss argue agree refuse promise suggest advise warn complain praise blame apologise joke
      whisper scream chat report announce introduce mention express translate interview question conversation
      speech message letter email phone telephone signal communicate persuade convince declare claim deny admit
      emphasise negotiate interpret summarise clarify pronounce comment broadcast debate dialogue`,
  }),
  field('mind', '感受', {
    feelings: `happy sad angry afraid love like hate cry laugh worry enjoy glad sorry surprised excited bored lonely
      nervous proud shy calm upset pleased scared jealous grateful ashamed anxious confident curious hopeful
      disappointed embarrassed frightened amazed confused delighted depressed satisfied thrilled joy fear
      anger sorrow pity pride pleasure stress emotion passion sympathy anxiety enthusiasm despair gratitude
      frustration astonishment nostalgia affection contentment melancholy compassion indifference`,
    thoughts: `think know want need hope wish remember forget understand believe guess idea dream mind mean decide
      wonder imagine expect notice realise recognise consider compare doubt suppose prefer reason opinion
      memory knowledge wisdom thought attention interest purpose goal choice decision attitude belief concept
      logic imagination creativity inspiration assumption conclusion perspective insight awareness intuition
      analysis evaluate reflect predict concentrate distinguish perceive speculate`,
    character: `good bad nice kind clever brave honest lazy busy quiet polite rude friendly careful careless funny
      serious helpful active smart wise foolish stupid generous selfish modest humorous gentle strict stubborn
      independent responsible reliable loyal creative ambitious considerate determined diligent energetic
      outgoing optimistic pessimistic sincere tolerant mature sensitive thoughtful trustworthy courageous
      talented gifted dignity courage honesty integrity personality virtue perseverance`,
  }),
]
