import { expect, test } from 'vitest'
import { GRAMMAR_FEATURES } from '#english/grammarFeatures.ts'
import { requirementStates, SENTENCE_DETECTORS } from './detectors.ts'
import { sentencePreCheck } from './preCheck.ts'
import { PUPIL_SENTENCES } from './pupilSentences.fixture.ts'

/** Key, verb, the sentences that meet it, and those that don't. */
const CASES: [string, string, string, string][] = [
  ['past', 'cook', "Mum cooked fish.|She didn't cook.|I was ill and did not cook.", 'She cooks.|The meal is cooked.'],
  [
    'past',
    'put',
    'I put it here yesterday.|I put it here.|I put it out every day last year.',
    'I put it here every day.',
  ],
  ['prog', 'swim', "He's swimming.|Are your friends swimming?", 'He was swimming.|It is fun and we love swimming.'],
  ['perf', 'eat', "I've never eaten it.|She has eaten.", 'She had eaten.|I have to eat.'],
  ['perf', 'read', 'I have read it.', 'I have to read it.'],
  ['pastprog', 'read', 'We were reading.', 'We are reading.'],
  ['pastperf', 'go', 'The bus had already gone.', 'The bus has gone.|I had lunch.'],
  [
    'future',
    'visit',
    "I won't visit him.|We're going to visit her.|I am going to really visit her.",
    'I was going to visit her.|I am going to the zoo to visit her.|I visit her.',
  ],
  ['cont', 'run', 'He has been running.|They had been slowly running.', 'He has run.|He has been very slowly running.'],
  ['modal', 'sing', "She can't sing.|You needn't sing.|You ought to sing.", 'She sings.|She can dance.'],
  ['passive', 'cook', 'The meal was cooked.|It has been cooked.|It will be cooked.', 'He cooked it.|He is cooking.'],
  ['neg', 'eat', "He doesn't eat meat.|I eat no meat.|I never eat it.", 'I eat meat.|I eat rice but not meat.'],
  ['s3', 'study', 'Tom studies hard.', 'They studies hard.|Tom study hard.'],
  ['pl', 'drink', 'The children drink.|Cats drink milk.', 'He always drinks milk.|This class is on Tom’s bus.'],
  ['obj', 'eat', 'I eat apples.|He ate an egg.|I eat it.', 'I eat.|I eat at|I eat with my dad.|I like apples.'],
  ['time', 'run', 'I run every morning.|I ran yesterday.', 'I run fast.'],
  ['place', 'read', 'I read in the library.|I read at home.', 'I read in the morning.|The library is where I read in'],
  [
    'cause',
    'sleep',
    'I slept because I was tired.|Since it was late, I slept.|I slept, For I was ill.|Thanks to you I slept.',
    'I slept for an hour.|I slept, forgetting it.',
  ],
  ['num', 'run', 'I ran 3 km.|Twenty-one boys ran.', 'Someone ran.'],
  ['cmp', 'run', 'I run faster than Tom.|He runs more slowly than me.', 'I run faster.|I run rather than walk.'],
  ['sup', 'run', 'She runs the fastest.|He is the very best runner.', 'I run in the forest.|She runs fastest.'],
  ['excl', 'make', 'What a big cake!|Wow, how well you make it! ', 'What a big cake.|Whatever you make!'],
  ['poss', 'find', "I found Tom's bag.|I found Lily’s pen.", "Let's find it.|He's found it."],
  ['refl', 'teach', 'She taught herself.', 'She taught her.'],
  ['indef', 'see', 'I saw something.', 'I saw a thing.'],
  ['art', 'buy', 'I bought an egg.', 'I bought eggs and ham.'],
  ['prep', 'go', 'I go with Tom.', 'I go home.'],
  ['adv', 'sing', 'She sings badly.|She sings today.|She sings very well.', 'She sings songs.|Only she sings.'],
  ['manner', 'drive', 'Dad drives slowly.', 'Dad usually drives.|Dad really drives.'],
  ['degree', 'swim', 'I swim quite fast.', 'I swim fast.'],
  ['possess', 'wash', 'I wash my hands.', 'I wash the cups.'],
  ['conj', 'sing', 'I sing and she dances.', 'But I sing.|I sing and'],
  ['ifcl', 'go', 'If it rains, I go home.|I will go, if you ask.|I will go if you ask.', 'As if he knew|If so'],
  [
    'result',
    'run',
    'He ran so fast that he won.|He ran; as a result, he won.|He ran and therefore won.',
    'He ran so fast.|That is so good.',
  ],
]

test.each(CASES)('%s with %s', (key, verb, met, unmet) => {
  const stateOf = (text: string) => requirementStates([key], text, verb)[0].state
  for (const text of met.split('|')) expect(stateOf(text), text).toBe('done')
  for (const text of unmet.split('|')) expect(stateOf(text), text).toBe('pending')
})

test('exactly the features of layers A and B have a detector', () => {
  const keys = GRAMMAR_FEATURES.filter(({ layer }) => layer === 'A' || layer === 'B').map(({ k }) => k)
  expect(Object.keys(SENTENCE_DETECTORS).sort()).toEqual(keys.sort())
})

test('what cannot be told is unverified, and says why', () => {
  expect(requirementStates([' obj ', '', 7, ' ques', 'constructor'], 'I eat quickly', 'Eat ')).toEqual([
    { k: 'obj', state: 'unverified', unverifiedBy: 'object-table' },
    { k: 'ques', state: 'unverified', unverifiedBy: 'detector-missing' },
    { k: 'constructor', state: 'unverified', unverifiedBy: 'detector-missing' },
  ])
})

test.each([
  [' 12 ', ['empty']],
  ['eat', []],
  ['Eats apples', ['no-subject']],
  ['Is eating apples', ['no-subject']],
  ['Eating is fun', []],
  ['Can you eat it?', []],
  ["Doesn't Tom eat fish?", []],
  ['Is eating fruit good for you?', []],
  ['Have an apple and eat it', ['no-subject']],
  ["Don't worry, I'll eat it", []],
  ['Eat up, or you will be hungry', []],
  ['Eat up! Lunch is ready.', []],
  ['Will cook the apples', ['no-verb', 'no-subject']],
  ['Likes the apples', ['no-verb']],
])('the blocks of "%s"', (text, blocks) => {
  expect(sentencePreCheck(text, 'eat', []).blocks).toEqual(blocks)
})

test('no pupil is refused what is right, and nine in ten of the other sentences are caught', () => {
  const judged = PUPIL_SENTENCES.map((sentence) => ({
    ...sentence,
    state: requirementStates([sentence.key], sentence.text, sentence.verb)[0].state,
  }))
  const [met, unmet] = [judged.filter(({ isMet }) => isMet), judged.filter(({ isMet }) => !isMet)]
  expect(met.filter(({ state }) => state === 'pending')).toEqual([])
  expect(unmet.filter(({ state }) => state === 'done')).toEqual([])
  expect(unmet.filter(({ state }) => state === 'pending').length / unmet.length).toBeGreaterThan(0.9)
  // A requirement that is met should be ticked as well, not just let through.
  expect(met.filter(({ state }) => state === 'done').length / met.length).toBeGreaterThan(0.9)
  expect(new Set(judged.map(({ key }) => key))).toEqual(new Set(Object.keys(SENTENCE_DETECTORS)))
})
