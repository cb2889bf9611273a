// Words that the trainings teach and that have no place on the English tree.
import type { VocabLevel } from '#api/vocabularyApi.ts'
import { glosses } from './classics/dictionary.ts'
import { WORD_FAMILIES } from './wordFamilies.ts'
import { VOCAB_LEVELS, WORD_LIST, type Word } from './wordList.ts'

/** Of the novel, in the sense that it uses. */
const NOVEL_WORDS: Record<VocabLevel, string> = {
  primary: `bed bell city cow day dress evening floor hat home house key man night people place road room table tail thing
    time vegetable water woman word world answer begin carry catch close cut fall find grow hear jump like listen live look
    love make play say see sleep speak tell thank turn wait want wear afraid big black blue clean funny good green new old
    pink small tall tired white yellow young here now there very`,
  junior: `air balloon boot branch brick bush cloth corner country east feather fence field fool freedom front grain hole
    ladder land lip magic meal mile mistake moment noise north nut pair piece roof secret side silver south sunshine surprise
    west wonder celebrate change count disappear drop feel fill happen hurt keep kill leave lift lock lose miss move nod
    notice pass reach rise shake shine show smile spend stay wake welcome alone asleep bright clear dark far free great hard
    last loud near ordinary ready rich round same soft strange terrible thin true wonderful worried bravely easily nearby
    nearly perhaps politely slowly suddenly`,
  senior: `brook cellar cyclone dome emerald forehead heel lumber midst pail prairie rug sack scarecrow sheet sight slate
    stove straw trap wagon witch wizard balance bark bow crack crawl curl fade greet hang howl pave scream sniff stretch stuff
    wink mistaken silky sudden unhappy wicked anxiously calmly gently`,
}

/**
 * Splitting on any run of white space lets the lists above wrap over lines. The difficulty follows
 * the level's place in VOCAB_LEVELS: 1 for the first, 3 for the second, 5 for the third.
 */
const novelWords = VOCAB_LEVELS.flatMap((level, step) =>
  NOVEL_WORDS[level].split(/\s+/).flatMap((name) => {
    // Only the first gloss of a word is used. A word without one is left out silently, so adding a
    // name above is not enough: it needs an entry in the dictionary too.
    const gloss = glosses.find(({ word }) => word === name)
    return gloss ? [{ ...gloss, level, difficulty: 2 * step + 1 }] : []
  }),
)

/**
 * A base word and its direct derivatives get 3, anything further away 4: care and careful 3,
 * carefully 4.
 */
const familyWords = WORD_FAMILIES.flatMap(({ forms }) =>
  forms.map(({ word, pos, zh, depth }) => ({
    word,
    pos,
    meaning: zh,
    level: 'junior' as const,
    difficulty: depth > 1 ? 4 : 3,
  })),
)

/**
 * Holds words and meanings together, starting with those of WORD_LIST, so that a training word
 * repeats neither. The step below goes on filling it.
 */
const taken = new Set(WORD_LIST.flatMap(({ word, meaning }) => [word, meaning]))

/** A card asks for the word by its meaning, so that of two words with one meaning only the first is taught. */
export const TRAINING_WORDS = [...familyWords, ...novelWords].flatMap((entry): Word[] => {
  // Meanings are compared as whole strings: decide and decision are both 决定, so they are never
  // both taught, whereas 行动 and 行动；表演 count as different. Family words come first and so win over
  // novel words.
  if (taken.has(entry.word) || taken.has(entry.meaning)) return []
  taken.add(entry.word).add(entry.meaning)
  return [{ vocabId: `v-${entry.word}`, ...entry }]
})
