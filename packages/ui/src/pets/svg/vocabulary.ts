// What a designer's drawing may be made of, and the ids by which it tells its geometry. Names are compared exactly.

const names = (text: string): ReadonlySet<string> => new Set(text.split(/\s+/))

export const PET_SVG_ALLOWED_TAGS = names(
  `svg g defs path circle ellipse rect line polyline polygon text tspan title desc linearGradient radialGradient stop
   clipPath mask`,
)

export const PET_SVG_ALLOWED_ATTRIBUTES = names(
  `d cx cy r rx ry x y x1 y1 x2 y2 width height points fill stroke stroke-width stroke-linecap stroke-linejoin
   stroke-dasharray opacity fill-opacity stroke-opacity transform id class clip-path mask stop-color stop-opacity offset
   font-size font-family text-anchor dominant-baseline viewBox preserveAspectRatio xmlns`,
)

/** Refused with a message of their own, in any spelling. */
export const PET_SVG_FORBIDDEN_TAGS = names(
  'script foreignobject style image iframe a use set animate animatetransform animatemotion',
)

export const isAllowedSvgTag = (name: string) => PET_SVG_ALLOWED_TAGS.has(name)
export const isAllowedSvgAttribute = (name: string) => PET_SVG_ALLOWED_ATTRIBUTES.has(name)

/** Shapes that tell where gear sits; never drawn. */
export const ANCHOR_PREFIX = 'q-anchor-'
/** Shapes that tell the point about which a part turns; never drawn. */
export const RIG_PIVOT_PREFIX = 'q-pivot-'
/** Groups that move by themselves. */
export const RIG_PART_PREFIX = 'q-part-'
