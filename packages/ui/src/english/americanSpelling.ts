/** British endings of the words that pupils meet, with the American ones. */
const ENDINGS: [RegExp, string][] = [
  [/\b((?:dis)?(?:col|fav|neighb|hum|hon|behavi|lab|flav|harb|rum|vap|arm))our/g, '$1or'],
  [/\b((?:kilo|centi|milli)?(?:cent|theat|met|lit|fib))re(?=s?\b)/g, '$1er'],
  [
    /\b((?:re|dis)?(?:organ|real|recogn|apolog|memor|summar|civil|modern|symbol|critic|special|util|popular|fertil|emphas))is(?=e|ing|ation)/g,
    '$1iz',
  ],
  [/\banalys(?=ed?\b|ing\b)/g, 'analyz'],
  [/\b(travel|cancel|model|label|signal|quarrel|fuel)l(?=ed|ing|er)/g, '$1'],
]

const WORDS = new Map(
  `grey gray programme program programmes programs mum mom mums moms mummy mommy maths math pyjamas pajamas aeroplane airplane
  aeroplanes airplanes licence license defence defense moustache mustache dialogue dialog catalogue catalog jewellery jewelry
  skilful skillful fulfil fulfill towards toward learnt learned dreamt dreamed spelt spelled judgement judgment cosy cozy
  okay ok`
    .match(/\S+\s+\S+/g)!
    .map((pair) => pair.split(/\s+/) as [string, string]),
)

/** Lower-case English in American spelling, so that both count as the same: "neighbour" is "neighbor". */
export const inAmerican = (text: string): string =>
  ENDINGS.reduce((spelt, [british, american]) => spelt.replace(british, american), text).replace(
    /[a-z]+/g,
    (word) => WORDS.get(word) ?? word,
  )
