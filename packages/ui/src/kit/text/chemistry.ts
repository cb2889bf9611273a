const PARTS = new RegExp(
  [
    '(?<command>\\\\[A-Za-z]+)',
    '(?<arrow><=>|<->|->|<-|==?)(?:\\[(?<above>[^[\\]]*)\\])?(?:\\[(?<below>[^[\\]]*)\\])?',
    '\\^(?:\\{(?<braced>[^{}]*)\\}|(?<charge>\\d*[+-]?))',
    '(?<falls>\\bv\\b)',
    '(?<letters>[A-Z]?[a-z]+|[A-Z])',
    '(?<count>\\d+(?:\\.\\d+)?)',
    '(?<sign>[+-](?=[\\s)\\]]|$))',
    '.',
  ].join('|'),
  'gsu',
)

const ARROWS: Readonly<Record<string, string>> = {
  '->': '\\xrightarrow',
  '<-': '\\xleftarrow',
  '<=>': '\\xrightleftharpoons',
  '<->': '\\xleftrightarrow',
  '=': '\\xlongequal',
  '==': '\\xlongequal',
}

/** Turns the shorthand of chemical equations, such as `2H2 + O2 ->[点燃] 2H2O`, into TeX. */
export function chemistryToTex(text: string): string {
  let out = ''
  // Right behind an element or a closing bracket a number counts atoms and a sign is a charge.
  let bound = false
  for (const match of text.matchAll(PARTS)) {
    const [part] = match
    const { command, arrow, above = '', below, braced, charge, falls, letters, count, sign } = match.groups ?? {}
    // Shorthand inside shorthand would be written out again and again.
    if (command) out += command === '\\ce' ? '' : `${command} `
    else if (arrow) out += `${ARROWS[arrow]}${below ? `[${condition(below)}]` : ''}{${condition(above)}}`
    else if (braced || charge) out += `^{${braced || charge}}`
    else if (part === '^') out += '\\uparrow{}'
    else if (falls) out += '\\downarrow{}'
    else if (letters) out += `\\mathrm{${letters}}`
    else if (count) out += bound ? `_{${count}}` : `${count}\\,`
    else if (sign && bound) out += `^{${sign}}`
    else out += part
    bound = Boolean(letters) || (bound && Boolean(count)) || part === ')' || part === ']'
  }
  return out
}

/** Words over an arrow stand as they are; anything else is a formula of its own. */
const condition = (text: string): string => (/^[\p{L}\s、，]*$/u.test(text) ? `\\text{${text}}` : chemistryToTex(text))
