export const RICH_SVG_TAGS: ReadonlySet<string> = new Set(
  'svg g path circle rect line polyline polygon ellipse text tspan defs lineargradient radialgradient stop marker'.split(
    ' ',
  ),
)
export const RICH_TAGS: ReadonlySet<string> = new Set([
  ...'h3 p b strong i em u ul ol li table thead tbody tr th td code pre br div span img'.split(' '),
  // Without them 2³ would read 23.
  'sup',
  'sub',
  ...RICH_SVG_TAGS,
])
export const RICH_HTML_ATTRS: ReadonlySet<string> = new Set(['colspan', 'rowspan', 'align'])
export const RICH_SVG_ATTRS: ReadonlySet<string> = new Set(
  [
    'viewbox width height xmlns fill stroke stroke-width stroke-linecap stroke-linejoin stroke-dasharray',
    'stroke-dashoffset fill-opacity stroke-opacity fill-rule d cx cy r x y x1 y1 x2 y2 points rx ry transform opacity',
    'font-size font-weight text-anchor id gradientunits offset stop-color stop-opacity refx refy markerwidth',
    'markerheight orient markerunits vector-effect',
  ]
    .join(' ')
    .split(' '),
)
export const DROPPED_ATTRS: ReadonlySet<string> = new Set(['srcdoc', 'formaction', 'href', 'xlink:href'])
export const DROPPED_ATTR_PREFIXES: readonly string[] = ['on', 'style']

/** Where the service keeps the pictures of its questions; images from anywhere else are not shown. */
export const TEACHING_IMAGES = '/api/v1/teaching-images/'

const PAINTS: ReadonlySet<string> = new Set(['fill', 'stroke', 'stop-color'])

/** Browsers fetch a paint's address, however it is quoted or escaped: only the figure's own parts may be named. */
const isSafePaint = (value: string): boolean => {
  const plain = value.replace(/&quot;|&#3[49];|["']/g, '')
  return !/[&\\]|javascript:|url\(\s*[^\s#]/i.test(plain)
}

/** Whether an attribute stays on a tag, both in the markup as text and on the elements made of it. Names in lower case. */
export function keepsAttribute(tag: string, name: string, value = ''): boolean {
  if (DROPPED_ATTRS.has(name) || DROPPED_ATTR_PREFIXES.some((prefix) => name.startsWith(prefix))) return false
  if (tag === 'img') return name === 'src' || name === 'alt'
  if (!RICH_SVG_TAGS.has(tag)) return RICH_HTML_ATTRS.has(name)
  return RICH_SVG_ATTRS.has(name) && (!PAINTS.has(name) || isSafePaint(value))
}
