/*
 * Fixes how lenient the marking of answers is, and how passes, failures and peeks become a
 * schedule. The first half feeds written answers to the model in `recite.ts`. The second half
 * drives `reciteSchedule.ts` with made-up moments instead of the real clock, so that each due time
 * and each lock can be worked out by hand.
 */
import { expect, test } from 'vitest'
import {
  isRightAnswer,
  metaOf,
  normalizeAnswer,
  noteWordOf,
  passKeyOf,
  type ReciteItem,
  usesTypingSlots,
  writeHit,
} from './recite.ts'
import {
  formatLock,
  migratePassed,
  peekLockLeft,
  type RecitePassRecord,
  reviewQueueOf,
  reviewRowsOf,
  settleCard,
  tallyOf,
  withRenewedKeys,
} from './reciteSchedule.ts'

/**
 * Times are in milliseconds. `HOUR / 6` in the tests below is ten minutes.
 */
const HOUR = 3_600_000
const DAY = 24 * HOUR
/**
 * The Chinese defaults to the English, which is why keys further down read `word|late|late`.
 */
const word = (en: string, cn = en): ReciteItem => ({ kind: 'word', cn, en })

// The count shown comes from the first answer, so "colour | color" has 6 letters although the 5 of
// "color" are right too. Slots ignore case, spaces, hyphens and apostrophes.
test.each([
  ['ice-cream', '8 个字母', 'icecream', true],
  ['look after', '2 个词 · 9 个字母', 'lookafter', true],
  ["it's", '3 个字母', 'ITS', true],
  ['colour | color', '6 个字母', 'color', true],
  // There is no slot for a digit, so that the letters alone could never be right.
  ['in the 1990s', '3 个词 · 6 个字母', 'inthes', false],
  ['', '0 个字母', '', false],
])('the spelling of %j', (en, meta, typed, spellable) => {
  expect(metaOf(word(en))).toBe(meta)
  expect(usesTypingSlots(word(en))).toBe(spellable)
  // One flag serves both checks: where there are no slots, even the full run of letters must not
  // be a hit.
  expect(writeHit(word(en), typed)).toBe(spellable)
})

test('a typed answer is compared without case, curly quotes and the closing marks', () => {
  expect(normalizeAnswer('  It’s   a  “dog”...?  ')).toBe('it\'s a "dog"')
  expect(isRightAnswer(word('give sb. a hand with sth.'), 'give sb a hand with sth')).toBe(true)
  // The dot behind "sb" may be left out, but those inside "p.m." may not.
  expect(isRightAnswer(word('at 6 p.m. on Monday'), 'at 6 pm on Monday')).toBe(false)
  expect(noteWordOf(word(' Watch '))).toBe('Watch')
  // Only the kind differs from a word that would give a note, so the kind alone rules it out.
  expect(noteWordOf({ ...word('watch'), kind: 'phrase' })).toBeNull()
})

// Accepted variants stand near misses that must fail. "She's" may be "she has" before "been" or
// "lived", but not before "long hair". "Must" may become "have to", except before "not". A missing
// apostrophe is wrong here, though the slots ignore it. Phrases may gain a plural or a fitting
// article: "an exam" is right and "a exam" wrong, while "good luck" takes neither "a" nor an "s".
// "One's" stands for "my" as well, but a written "their" can't become "our".
test.each<[ReciteItem['kind'], en: string, typed: string, isRight: boolean]>([
  ['sentence', "There's no salt.", 'there is no salt', true],
  ['sentence', 'No, thanks.', 'No，thanks。', true],
  ['sentence', 'You cannot miss it.', "You can't miss it", true],
  ['sentence', 'She has long hair.', "She's long hair", false],
  ['sentence', 'He has been away.', "He's been away", true],
  ['sentence', "It's your turn.", 'Its your turn', false],
  ['sentence', 'The cat is under the table.', "The cat's under the table", true],
  ['sentence', "Tom's bag is red.", 'Tom is bag is red', false],
  ['sentence', 'Open the door.', 'Open the door, please.', true],
  ['sentence', 'Please sit down.', 'Sit down, please!', true],
  ['sentence', 'Please sit down.', 'Sit down.', false],
  ['sentence', 'The children saw a film at eight.', 'The kids saw a movie at 8:00', true],
  ['sentence', 'She has lived alone for years.', "She's lived alone for years", true],
  ['sentence', 'She has lived alone for years.', 'She is lived alone for years', false],
  ['sentence', 'If it rains, we will stay at home.', "We'll stay at home if it rains.", true],
  ['sentence', 'Ask your parents before you pay.', 'Before you pay, ask your parents.', true],
  ['sentence', 'It was cold last night.', 'Last night it was cold', true],
  ['sentence', 'Today is cloudy.', 'Is cloudy today.', false],
  ['sentence', 'I will call you tonight.', "I'll call you this evening", true],
  ['sentence', 'The moon is round.', 'The moon is around.', false],
  ['sentence', 'We must protect them.', 'We have to protect them.', true],
  ['sentence', 'You must not park here.', 'You have to not park here.', false],
  ['sentence', 'Many birds live here.', 'A lot of birds live here.', true],
  ['sentence', 'There is a lot of water.', 'There is many water.', false],
  ['sentence', 'I hope you will come.', 'I hope that you will come.', true],
  ['sentence', 'I know that boy.', 'I know boy.', false],
  ['sentence', 'I really like it.', 'I very like it.', false],
  ['sentence', 'You had better see a dentist.', "You'd better see a dentist.", true],
  ['sentence', 'Could you help me?', 'Could you please help me?', true],
  ['sentence', "You can't please everyone.", "You can't everyone please.", false],
  ['sentence', 'Trees help us to stay cool too.', 'Trees help us stay cool as well.', true],
  ['sentence', 'He is a help to me.', 'He is a help me.', false],
  ['phrase', 'look after', 'ｌｏｏｋ　ａｆｔｅｒ', true],
  ['phrase', 'do sb. a favour', 'do sb. a favor', true],
  ['phrase', 'not ... until', 'not…until', true],
  ['phrase', 'green roof', 'green roofs', true],
  ['phrase', 'only child', 'only childs', false],
  ['phrase', 'good luck', 'good lucks', false],
  ['phrase', 'three times a day', 'three times a days', false],
  ['phrase', 'post office', 'the post office', true],
  ['phrase', 'exam', 'an exam', true],
  ['phrase', 'exchange student', 'an exchange student', true],
  ['phrase', 'exam', 'a exam', false],
  ['phrase', 'good luck', 'a good luck', false],
  ['phrase', 'sharp teeth', 'a sharp teeth', false],
  ['phrase', 'last night', 'the last night', false],
  ['phrase', "New Year's Day", "the New Year's Day", false],
  ['phrase', 'a few', 'few', false],
  ['phrase', 'make friends', 'the make friends', false],
  ['phrase', 'work harder', 'the work harder', false],
  ['phrase', 'get together|meet', 'the meet', false],
  ['phrase', 'good manners|have good manners', 'the good manners', true],
  ['phrase', 'the Great Wall', 'the the Great Wall', false],
  ['phrase', 'on time', 'a on time', false],
  ['phrase', "wash one's face", 'wash my face', true],
  ['phrase', 'enjoy oneself', 'enjoy yourself', true],
  ['phrase', 'their children', 'our children', false],
])('the %s "%s" written as "%s": %s', (kind, en, typed, isRight) => {
  expect(isRightAnswer({ kind, cn: '', en }, typed)).toBe(isRight)
})

// For "adv. & n." the noun comes second, and that isn't enough to let the article in.
test('an article stands only before a noun', () => {
  const withArticle = (pos: string) => isRightAnswer({ ...word('little'), pos }, 'a little')
  expect(['adj.', 'adv. & n.', 'n.'].map(withArticle)).toEqual([false, false, true])
})

test('passes climb the ladder when they lie six hours apart; a failure starts it anew', () => {
  // Each step gives the result and the time since the step before. The returned `dueIn` is
  // measured from the last step, so the starting day has no effect on it.
  const settle = (...steps: [know: boolean, after: number][]) => {
    let now = DAY
    let record: RecitePassRecord | undefined
    for (const [know, after] of steps) {
      now += after
      record = settleCard(record, know, now)
    }
    return { ok: record?.ok, stage: record?.stage, dueIn: (record?.due ?? 0) - now }
  }
  expect(settle([true, 0])).toEqual({ ok: true, stage: 0, dueIn: DAY })
  // Five hours are too few for a new stage, but the due time still moves: it is a full day from
  // the second pass, not the 19 hours left from the first.
  expect(settle([true, 0], [true, 5 * HOUR])).toEqual({ ok: true, stage: 0, dueIn: DAY })
  expect(settle([true, 0], [true, 7 * HOUR])).toEqual({ ok: true, stage: 1, dueIn: 3 * DAY })
  // With a day between them all eight passes count, and the wait has come to 30 days.
  expect(settle(...Array.from({ length: 8 }, () => [true, DAY] as [boolean, number])).dueIn).toBe(30 * DAY)
  // A failure puts the stage at -1 and the next review ten minutes ahead, yet `ok` stays true: the
  // item has been passed once.
  expect(settle([true, 0], [true, DAY], [false, DAY])).toEqual({ ok: true, stage: -1, dueIn: HOUR / 6 })
  // The six hours don't hold after a failure: a pass one hour later is already back on stage 0.
  expect(settle([true, 0], [false, DAY], [true, HOUR]).stage).toBe(0)
  expect(settle([false, 0]).ok).toBe(false)
})

test('the lock after a peek', () => {
  const now = 10 * DAY
  const minutes = (peekedAt: unknown) => peekLockLeft(peekedAt, now) / 60_000
  // The lock lasts 30 minutes, so a peek ten minutes ago leaves 20. A moment in the future, as
  // after a clock was set back, is held to the full 30 instead of locking for a day. Zero and text
  // count as no peek.
  expect([now - HOUR / 6, now - HOUR, now + DAY, 0, 'x'].map(minutes)).toEqual([20, 0, 30, 0, 0])
  // Seconds are rounded up: 61,001 ms read 1:02, and the last millisecond still reads 0:01, so
  // 0:00 appears only when the lock is over.
  expect([1_800_000, 61_001, 1, 0, -5].map(formatLock)).toEqual(['30:00', '1:02', '0:01', '0:00', '0:00'])
})

test('a unit’s queue, weak items and tally', () => {
  const [early, late, failed, peeked, fresh] = ['early', 'late', 'failed', 'peeked', 'fresh'].map((en) => word(en))
  // `late` stands before `early`, so that the queue's order must come from the due times and not
  // from the list.
  const items = [late!, early!, failed!, peeked!, fresh!]
  const unit = {
    id: 'u1',
    label: 'U1',
    volume: '6a',
    name: 'Hello',
    sets: [
      { id: 'p1', name: 'Period 1', items: items.slice(0, 3) },
      { id: 'words', name: 'Unit 1', items },
    ],
  }
  const now = 10 * DAY
  // `early` is due on day 3 and `late` on day 4, both past by day 10. `failed` was passed before
  // it was failed, `peeked` was never passed, and `fresh` has no record.
  const records = {
    [passKeyOf('u1', early!)]: settleCard(null, true, 2 * DAY),
    [passKeyOf('u1', late!)]: settleCard(null, true, 3 * DAY),
    [passKeyOf('u1', failed!)]: settleCard(settleCard(null, true, DAY), false, 4 * DAY),
    [passKeyOf('u1', peeked!)]: settleCard(null, false, 4 * DAY, 'peek'),
  }
  expect(reviewQueueOf(unit, records, now).map(({ it }) => it.en)).toEqual(['early', 'late'])
  // The two sets hold eight entries but five different items. `failed` counts as passed and as
  // failed, yet not as due, though its time has come.
  expect(tallyOf(unit, records, now)).toEqual({ total: 5, passed: 3, failed: 2, due: 2 })
  // Peeks are keyed without the unit. `late` has 29 minutes left and `fresh` 28, so `fresh` leads
  // the rows; a running lock lists `late` in spite of its pass.
  const peeks = { 'word|late|late': now - 60_000, 'word|fresh|fresh': now - 120_000 }
  expect(reviewRowsOf('u1', items, records, peeks, now).map(({ it, state }) => `${it.en} ${state}`)).toEqual([
    'fresh cooling',
    'late cooling',
    'failed forgot',
    'peeked peeked',
  ])
})

test('only moments become passes of the new kind', () => {
  // The old form held a bare moment for each pass. It becomes a first pass at that moment, due a
  // day later; zero, negative and text values are dropped.
  expect(migratePassed({ a: DAY, b: 0, c: -1, d: 'x' })).toEqual({
    a: { ok: true, stage: 0, at: DAY, due: 2 * DAY, by: 'know' },
  })
})

test('an item that gains an answer keeps its record, and a newer one holds', () => {
  const items = [word('film|movie', '电影'), word('cat', '猫')]
  const units = [{ id: 'u1', label: 'U1', volume: '6a', name: '', sets: [{ id: 'p1', name: '', items }] }]
  const [before, since] = [settleCard(null, true, DAY), settleCard(null, false, 2 * DAY)]
  // The answers are part of the key, so adding "movie" changes it, and the record must be carried
  // over from the old one.
  const [old, now] = ['u1#word|电影|film', 'u1#word|电影|film|movie']
  // The key of `u2` stays as it is, because that unit isn't among those given.
  expect(withRenewedKeys({ [old]: before, 'u2#word|猫|cats': before }, units)).toEqual({
    [now]: before,
    'u2#word|猫|cats': before,
  })
  // The later record already stands under the new key, so the old one is dropped and doesn't
  // overwrite it, although it comes second.
  expect(withRenewedKeys({ [now]: since, [old]: before }, units)).toEqual({ [now]: since })
})
