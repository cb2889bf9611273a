import { expect, test } from 'vitest'
import type { SentenceCashResult, SentenceRound, SentenceStats, SentenceSubmitResult } from '#api/sentenceApi.ts'
import type { Wallet } from '#api/walletApi.ts'
import type { WordformAnswerResult, WordformRoundStart, WordformStats } from '#api/wordformApi.ts'
import { commonMistakes } from '#model/judge/sentenceMistakes.ts'
import { inDays } from '#model/work/english/reviews.ts'
import { scheduleWord } from '#model/work/english/vocabulary.ts'
import { judge } from '#model/work/english/wordformItems.ts'
import { verbForms } from '#page/english/verbForms.ts'
import { RECITE_UNITS } from '#page/recite/content/reciteUnits.ts'
import { answersOf } from '#page/recite/model/recite.ts'
import { PUPIL_SENTENCES } from '#page/sentence/checks/pupilSentences.fixture.ts'
import { NOVEL_CHAPTERS } from '#seed/classics/chapters.ts'
import { CONVERSION_PAIRS } from '#seed/wordFamilies.ts'
import { serviceForTests } from '#server/testing.ts'

const as = await serviceForTests()
const AT = '/students/s-xiaohe'
const balance = async () => (await as.pupil.get<Wallet>(`${AT}/wallet`)).balance
const start = () => as.pupil.post<SentenceRound>(`${AT}/sentence/start`, {})
const submit = ({ roundNo }: SentenceRound, text: string) =>
  as.pupil.post<SentenceSubmitResult>(`${AT}/sentence/submit`, { roundNo, text })
const next = (token?: string) => as.pupil.post<SentenceRound>(`${AT}/sentence/next`, { token })

/** Meets whatever a run can draw. */
function sentenceFor({ verb, requirements }: SentenceRound) {
  const { base, past, pp, ing } = verbForms(verb)
  const predicates: Record<string, string> = { past, prog: `are ${ing}`, perf: `have ${pp}` }
  const predicate = predicates[requirements[0]?.k] ?? `will not ${base}`
  return `If you ask, my two sisters and Tom's friends ${predicate} at home today because they like it.`
}

test('a run doubles with every pass and pays by itself at the top', async () => {
  const before = await balance()
  let round = await start()
  await as.pupil.put('/_control/model-failures', { work: 'sentence_judge' })
  expect(await submit(round, 'The phone has a timeout.')).toMatchObject({ verdict: 'unjudged' })
  for (const banked of [1, 2, 4, 8]) {
    const { settle, nextToken } = await submit(round, sentenceFor(round))
    expect(settle).toMatchObject({ banked, autoCash: false })
    round = await next(nextToken)
  }
  const { settle } = await submit(round, sentenceFor(round))
  expect(settle).toMatchObject({ banked: 16, autoCash: true, paid: (await balance()) - before })
  expect(await as.parent.get<SentenceStats>(`${AT}/sentence/stats`)).toMatchObject({ total: 9, unjudged: 1, pass: 7 })
})

test('a failed sentence loses the stake, and a repeated request pays once', async () => {
  const first = await start()
  const second = await next((await submit(first, sentenceFor(first))).nextToken)
  expect(await submit(second, 'Is very nice.')).toMatchObject({ verdict: 'fail', settle: { delta: -1, banked: 0 } })

  const before = await balance()
  const round = await start()
  expect(await submit(round, sentenceFor(round))).toEqual(await submit(round, sentenceFor(round)))
  const cash = () => as.pupil.post<SentenceCashResult>(`${AT}/sentence/cash`, {})
  await cash()
  expect(await cash()).toEqual({ amount: 1, paid: (await balance()) - before })
})

test('a misspelt verb is told once, not as a missing tense too', async () => {
  const first = await start()
  const second = await next((await submit(first, sentenceFor(first))).nextToken)
  const misspelt = `${verbForms(second.verb).past}ed`
  const { reasons = [] } = await submit(second, `My two sisters have ${misspelt} at home today.`)
  expect(reasons[0]).toContain(`你写的是 ${misspelt}`)
  expect(reasons.join()).not.toContain('没有做到')
})

test('beans that were won are paid with the next start, but not once a further requirement was drawn', async () => {
  const before = await balance()
  const first = await start()
  const { nextToken } = await submit(first, sentenceFor(first))
  await start()
  expect(await balance()).toBe(before + 1)

  const second = await start()
  await next((await submit(second, sentenceFor(second))).nextToken)
  await start()
  expect([await balance(), nextToken]).toEqual([before + 1, expect.any(String)])
})

test('what is longer than any sentence is refused before anything is judged or taken', async () => {
  const round = await start()
  expect(await submit(round, `I ${round.verb} `.repeat(20_000))).toEqual({ blocked: true, message: expect.any(String) })
  expect(await submit(round, sentenceFor(round))).toMatchObject({ verdict: 'pass' })
})

test('common mistakes are named, with their place', () => {
  const wrong = `I no study in the morning.|He have finished.|I saw three childs.|They goes home.|She didn't went.|I can swims.
    I want to went home.|I have ate it.|He is go to school.|You must to do it.|I have two apple.|I go to school yesterday.
    I can swimming.|I want go home.|Does he drinks milk?|There is many people here.|I seen a bird.|He is more taller than me.
    Because it was cold, so I ran.|Because I like music so I sing.|Although he is old, but he runs.|Though it rained but we swam.
    I put on a old coat.|He waited for a hour.|She is an doctor.|We swim in Sunday.|I clean my room at Friday afternoon.
    He went to home.|Can you makes a kite?|What did your brother bought?|I took two photo of it.|How many pencil do you have?
    These flower are red.|I have much friends.|My mother cooks fish yesterday.|I goed home.|I listen music.|Let me to help you.
    She enjoys to read.|Do he like tea?|I am study English.|Thank you for come.|He is tall than me.|There are a cat under it.
    He can plays football.|She does not drinks tea.|I want to eating it.|I have see the film.|There are two school here.
    We discussed about the plan.|She married with a doctor.|He entered into the classroom.|We visited to the museum.
    Please answer to my question.|He asked to me a question.|I'm waiting you at the gate.|I arrived Beijing at six.
    She looked the picture carefully.|The news are good.|My hair are long.|The homework were hard.|People is friendly here.
    My trousers is too short.|He gave me an advice.|I have a lot of moneys.|I like play basketball.|I going to school now.
    I born in Shanghai.|Is your mother cook dinner?|I have finished my homework yesterday.|She runs more fast than me.
    I get up on six o'clock.|I will visit him on next Sunday.|We go to swimming after school.|She made me to cry.|I enjoy swim.
    I spent two hours to do my homework.|I'm interesting in music.|I help he with his maths.|Him is my brother.|This is me book.
    Where you are going?|What you like?|I don't know where does he live.|Every student have a book.|You had better to sleep.
    One of my friends are ill.|The boy who live next door is nice.|He not can swim.|He runs fast than me.|I hope go there.
    He suggested me to go home.|My birthday is in May 5th.|The film was very bored.|My mother and I was at home.
    I don't can swim.|Can you borrow me a pen?|Its name is Lala and it's tail is long.|I have lived here since three years.
    What a beautiful flowers!|Yesterday I am late.|I am ill, my mother cook dinner.|The man which lives here is old.
    I'm boring.|She felt boring at home.|We were exciting to go there.|The lesson was so bored.|How a nice day!|How lovely flowers they are!
    What nice day it is!|What beautiful the sea is!|I was born at 2012.|We swim on summer.|I read in evening.|Owls fly in night.
    I have a party in my birthday.|I am ten year old.|This are my books.|In my family have four people.|My hobby is play chess.
    I am going visit my aunt.|It is as bigger as my hand.|I will to help you.|Please to open the door.|Let's going home.
    My bike was stole.|I am used to get up early.|He is enough old to drive.|I prefer tea than coffee.|He made me laughed.|I saw him to cross the road.
    Would you mind to wait?|Why don't you going home?|How about go to the park?|There will have a match tomorrow.|She is a five-years-old girl.
    It is one of the biggest city in China.|He arrived to school late.|She is the girl which helped me.|If I am a bird, I would fly.
    I drink a lot because I thirsty.|My mother very busy.|The house was build in 1990.|I need buy a pen.|We are going to visited him.
    He is run in the park.|Let me goes.|My brother name is Tom.|I read book every day.|My family has five person.
    My parents not watch TV.|He gave she a pen.|An old man are sitting there.|I forgot bring my book.|He draws good.
    I forgot close the door.|I want play football.|They agreed help us.|Tom not go to school.|He started learn English.
    I want something eat.|It is time go to bed.|It is easy learn English.|Nice meet you.|I went to Beijing visit my uncle.
    Before go to bed, I read.|We will can go.|I every day play football.|The book is belong to me.|It was rain yesterday.
    I am born in 2010.|I used to playing football.|He plays football good.|We played very happy.|He studies hardly.
    My English is very well.|It tastes well.|I want him help me.|I spent two hours do my homework.|I have few money.
    On last Sunday I went home.|I have a little friends.|I'm sorry for late.|I did my homework careful.
    I don't happy.|Do you happy?|She doesn't a teacher.|I not a teacher.|Yesterday I very happy.|I am ill yesterday.|She is very beauty.
    He is very taller.|She is the most tall girl.|I at home do my homework.|Dogs is cute.|He has a lot of friend.|I like dog.
    I am live in Beijing.|He did good in the test.|I go to school with bus.|Thanks your help.|Let he go.|She is more beautiful then her.`
  expect(wrong.split(/\s*[|\n]\s*/).filter((text) => commonMistakes(text).length === 0)).toEqual([])
  expect(commonMistakes('My brother like apples.')).toEqual(['“my brother like”：主语是单数，动词要跟着变。'])
})

test('no right sentence has a mistake', () => {
  const right = `Does it make you happy?|Tom and he play football.|I'll do all I can to help you.|Nobody but you knows it.
    There are two apple trees.|I suggest that he go home.|I saw him go out.|The dog show was great.|I have got a cold.
    We no longer eat meat.|I feel better than yesterday.|I read it last week.|I have two orange bags and a sports bag.
    Have you seen my cat?|How many letters has he written?|She can sing.|We could go fishing.|He drinks more water than me.
    I often think of our trip to Beijing last summer.|I thank you for your help yesterday.|I watch the video of the game last night.
    He runs faster than a year ago.|Because she said so, I believed her.|Because it was late, he ran, so he forgot his keys.
    Because he works so hard, he is tired.|Although nobody but Tom came, we had fun.|It was an honour to meet a European.
    We saw a UNESCO site.|Plan A always works.|He got an A in maths.|I drink water every 2 hours.|In Monday's lesson we sang.
    He went to home games.|Do your friend a favour.|At seven school was over.|She is like her mother.|I am good at go.
    The people I love give me presents.|We are open the whole day.|Does your parents' house have a garden?
    About seven school is over.|I know the girl you are waiting for.|He gave me the answer to my question.|We are broke.
    This was my first visit to the museum.|The story was told to me by my grandfather.|He is married with two children.
    This is the house we lived in last year.|Come in this afternoon.|When we arrived the museum was closed.|The children's swing broke.
    When I need help he is always there.|The picture I looked at was very old.|The police station is near.|That's her!
    The number of people is growing.|Most of us like change a lot.|I have read the book you gave me last week.
    I have been ill since yesterday.|He was standing by the bus.|We walked home by the river.|In last week's lesson we read a poem.
    The cake my mum made to give her friend was good.|I have a brother and a sister who help me.|What she said is true, right?
    Do you know what is in the box?|What he eats is his own business?|The book is interesting in many ways.
    Please hand it in tomorrow.|I put my new coat on yesterday.|He's come a long way.|I suggest that he go.|I live on the 5th floor.
    I borrowed them from the library.|Those who don't are lucky.|What a good children's book!|Since I was three years old I have lived here.
    He is boring because he talks too much.|I'm surprising my mum tonight.|She is interesting to talk to.|How beautiful flowers are in spring!
    What good books have you read?|How a plane flies is hard to explain.|The lake lies at 2012 metres.|We met on the morning of May 5th.
    In the evening sun the lake was red.|On summer days we swim.|I am 1 year old.|What is in my school bag?|I love love stories.
    The cake he made me went in the bin.|Pens are used to write letters.|He is too busy to eat.|I prefer to walk rather than run.|We have enough big boxes.
    I think it difficult to learn French.|We warm up before the match.|I was read a story by my mum.|It is the most read book in China.
    Although everyone but me was there, it was fun.|He was not in yesterday.|I want to get back to fishing.|I read book after book.
    I need help with my maths.|He started work the next day.|We went to the school play.|I came to help build a house.|Before work he runs.
    After work my dad sleeps.|She cooks good and cheap food.|The dog smells well.|He can hardly walk.|I told him help was on its way.
    I am very like my mother.|When you go to the shop buy some milk.|Is your homework good?|I have a little brother.
    We do not warm up.|Did you see a dog?|I find them very nice.|Is he very tall?|He in the end went home.|Cats is a musical.
    A lot of book shops are here.|I love dog shows.|Thank you, your help was great.|She was more beautiful then.|Why am I not a bird?`
  const others = [
    ...PUPIL_SENTENCES.filter(({ isMet }) => isMet).map(({ text }) => text),
    ...RECITE_UNITS.flatMap(({ sets }) => sets.flatMap(({ items }) => items))
      .filter(({ kind }) => kind === 'sentence')
      .flatMap(answersOf),
    ...NOVEL_CHAPTERS.flatMap(({ sentences }) => sentences.map(({ en }) => en)),
  ]
  const all = [...right.split(/\s*[|\n]\s*/), ...others]
  expect(all.filter((text) => commonMistakes(text).length > 0)).toEqual([])
})

test('the judge praises and fails only what it can tell', async () => {
  let round: SentenceRound
  do {
    round = await start()
    const { verdict, nextToken } = await submit(round, `Can you ${round.verb}?`)
    expect(verdict).toBe('pass')
    round = await next(nextToken)
  } while (round.requirements[0].k !== 'modal')
  // Taught with the modal verbs, though by its form it is none.
  const { verdict, reasons } = await submit(round, `I have to ${round.verb} now.`)
  expect([verdict, reasons]).toEqual(['pass', [`有主语，也用上了 ${round.verb}。`]])
})

test.each([
  [' Careful.', undefined],
  ['“Ｃａｒｅｆｕｌ”。', undefined],
  ['carefully', 'pos'],
  ['careless', 'sibling'],
  ['carefull', 'spell'],
  ['caresome', 'foreign'],
])('"%s" for careful', (input, errorKind) => {
  const verdict = judge(CONVERSION_PAIRS[0], 'T5', { idx: 0, input })
  expect([verdict.result, verdict.errorKind]).toEqual([!errorKind, errorKind])
})

test('a word that was given up outweighs a misspelt one beside it', () => {
  const happiness = CONVERSION_PAIRS.find(({ to }) => to.word === 'happiness')!
  const mistakeIn = (inputs: string[], giveUpSlots: number[] = []) =>
    judge(happiness, 'T6', { idx: 0, inputs, giveUpSlots }).errorKind
  expect(mistakeIn(['happy', 'happyly', 'happiness'], [2])).toBeUndefined()
  expect(mistakeIn(['happy', 'happyly', 'happily'])).toBe('pos')
  expect(mistakeIn(['happy', 'happyly', 'happiness'])).toBe('spell')
})

test('a missed form is due when the round says, a misspelt one keeps its day', async () => {
  const due = async (input: string) => {
    const { sessionId, nextItem } = await as.pupil.post<WordformRoundStart>(`${AT}/wordform/session/start`, {
      mode: 'zh',
    })
    const pair = CONVERSION_PAIRS.find(({ to }) => to.zh === nextItem?.promptZh)!
    const record = as.service.inWorld(() => scheduleWord('s-xiaohe', pair.to.word))!
    record.nextReviewAt = '2999-01-01'
    const answer = { idx: 0, input: input || `${pair.to.word}e` }
    const path = `${AT}/wordform/session/${sessionId}/answer`
    const { advance } = await as.pupil.post<WordformAnswerResult>(path, answer)
    return [record.nextReviewAt, inDays(advance ?? 0)]
  }
  const [nextReviewAt, expected] = await due('nonsense')
  expect(nextReviewAt).toBe(expected)
  expect(await due('')).toContain('2999-01-01')
})

test('a word-form answer that is sent again counts once, and another one gets its own verdict', async () => {
  const stats = () => as.pupil.get<WordformStats>(`${AT}/wordform/stats`)
  const before = await stats()
  const path = `${AT}/wordform/session`
  const { sessionId } = await as.pupil.post<WordformRoundStart>(`${path}/start`, { mode: 'review' })
  const send = (choice: unknown) =>
    as.pupil.post<WordformAnswerResult>(`${path}/${sessionId}/answer`, { idx: 0, choice })
  await expect(send(7)).rejects.toThrow('格式不对')
  const wrong = await send('nonsense')
  const right = await send(wrong.expected)
  expect(await send('nonsense')).toEqual(wrong)
  expect([wrong.result, right.result, right.errorKind]).toEqual([false, true, undefined])
  expect([right.advance, right.reward, right.nextItem]).toEqual([wrong.advance, wrong.reward, wrong.nextItem])
  const after = await stats()
  expect([after.accuracy30.answered, after.pairs.due]).toEqual([before.accuracy30.answered + 1, before.pairs.due - 1])
})
