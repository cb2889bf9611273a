// The page inserts a figure unchanged, so only a small part of SVG passes, in a spelling that has one reading.
const ELEMENTS = new Set(
  'svg g defs marker pattern clipPath use path line polyline polygon rect circle ellipse text tspan title'.split(' '),
)
/**
 * Names are compared with their case, so viewBox passes and viewbox does not. Style, class and
 * event handlers are absent and therefore refused. A name listed here may still be refused for its
 * value, as isAllowedValue decides.
 */
const ATTRIBUTES = new Set(
  `xmlns viewBox role aria-label id href transform opacity clip-path paint-order
  x y dx dy x1 y1 x2 y2 cx cy r rx ry width height d points rotate
  fill fill-opacity fill-rule stroke stroke-width stroke-opacity stroke-dasharray stroke-dashoffset
  stroke-linecap stroke-linejoin font-family font-size font-style font-weight letter-spacing writing-mode
  text-anchor text-decoration dominant-baseline baseline-shift textLength
  marker-start marker-mid marker-end markerWidth markerHeight markerUnits refX refY orient overflow
  patternUnits patternTransform`.split(/\s+/),
)
const PAINTS = new Set(['fill', 'stroke'])
const REFERENCES = new Set(['clip-path', 'marker-start', 'marker-mid', 'marker-end'])
/**
 * The second alternative catches a "<" that starts no complete plain tag, such as a comment or a
 * tag with unquoted values. It leaves the element group undefined, which is how checkFigure tells
 * the two apart.
 */
const TAG_OR_STRAY = /<(\/?)([A-Za-z]+)((?:\s+[A-Za-z][\w-]*="[^"<>]*")*)\s*(\/?)>|</g

/** Names what keeps `markup` from being a harmless figure that scales and takes the skin's colour. */
export function checkFigure(markup: string, complain: (line: number, problem: string) => void): void {
  // The ids are gathered before the walk, so a reference may stand before the element it points
  // to.
  const ids = [...markup.matchAll(/\sid="([\w-]+)"/g)].map((match) => match[1])
  const open: string[] = []
  let roots = 0

  for (const match of markup.matchAll(TAG_OR_STRAY)) {
    const [, closing, element, attributeText = '', selfClosing] = match
    const fail = (problem: string) => complain(markup.slice(0, match.index).split('\n').length, problem)
    if (!element) fail('"<" opens no plain tag (no comments; values in double quotes; "&lt;" in text)')
    else if (closing) {
      // The pop happens even on a mismatch. With a g left open, "</svg>" takes the g off and is
      // named, and the svg that remains open also fails the last check.
      if (open.pop() !== element) fail(`</${element}> closes something else`)
    } else {
      const pairs = [...attributeText.matchAll(/([\w-]+)="([^"]*)"/g)].map(
        ([, name, value]) => [name!, value!] as const,
      )
      if (!ELEMENTS.has(element)) fail(`<${element}> is not allowed in a figure`)
      for (const [name, value] of pairs) {
        if (!ATTRIBUTES.has(name)) fail(`the attribute ${name} is not allowed in a figure`)
        else if (!isAllowedValue(name, value, ids)) fail(`${name}="${value}" is ${wantedOf(name)}`)
      }
      if (!open.length) roots++
      if (!open.length && !scales(new Map(pairs))) fail('the svg needs a viewBox, and no width or height')
      if (!open.length && !new Map(pairs).has('fill')) fail('the svg needs a fill, or its text is black in every skin')
      // Refused elements are pushed too, so that their closing tags still pair up.
      if (!selfClosing) open.push(element)
    }
  }
  // The conditions complement each other. Two svg elements side by side pass the pattern but give
  // two roots, while text after the last tag gives one root but fails the pattern.
  if (roots !== 1 || open.length || !/^<svg\s.*<\/svg>$/s.test(markup.trim())) {
    complain(1, 'a figure is one whole svg element')
  }
}

function isAllowedValue(name: string, value: string, ids: string[]): boolean {
  // The whole value must match, so a fallback colour after url(#a) is refused.
  const pointsInside = ids.some((id) => value === (name === 'href' ? `#${id}` : `url(#${id})`))
  if (name === 'href') return pointsInside
  if (REFERENCES.has(name)) return pointsInside || value === 'none'
  if (PAINTS.has(name)) return pointsInside || value === 'none' || value === 'currentColor'
  return true
}

const wantedOf = (name: string) => (PAINTS.has(name) ? 'neither currentColor nor none' : 'no id of this figure')

/**
 * Applies to the outermost element only; a rect inside may have a width. The box needs four
 * numbers with single blanks between them, as in "0 0 40 20", and an absent one fails as an empty
 * string.
 */
function scales(attributes: Map<string, string>): boolean {
  const box = attributes.get('viewBox') ?? ''
  return /^-?[\d.]+ -?[\d.]+ [\d.]+ [\d.]+$/.test(box) && !attributes.has('width') && !attributes.has('height')
}
