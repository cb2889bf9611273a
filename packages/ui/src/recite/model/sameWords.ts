/** Words that may take each other's place in any sentence. */
const SAME_WORDS = new Map(
  `kid child kids children movie film movies films telephone phone telephones phones television tv bicycle bike bicycles bikes
  everybody everyone somebody someone anybody anyone start begin starts begins started began begun began starting beginning
  one 1 two 2 three 3 four 4 five 5 six 6 seven 7 eight 8 nine 9 ten 10 eleven 11 twelve 12 thirteen 13 fourteen 14
  fifteen 15 sixteen 16 seventeen 17 eighteen 18 nineteen 19 twenty 20 thirty 30 forty 40 fifty 50 sixty 60`
    .match(/\S+\s+\S+/g)!
    .map((pair) => pair.split(/\s+/) as [string, string]),
)

/** A lower-case sentence in which all such words are the same, and "8:00" and "eight o'clock" are "8". */
export const inSameWords = (sentence: string): string =>
  sentence
    .replace(/[a-z]+/g, (word) => SAME_WORDS.get(word) ?? word)
    .replace(/\b(\d+)(?: 00| o'clock)\b/g, '$1')
    .replace(/\b(?:very|so) much(?=$| for\b)/g, 'a lot')
    .replace(/\blots of\b/g, 'a lot of')
    .replace(/(?<=\b(?:our|your|their) )lives\b/g, 'life')
