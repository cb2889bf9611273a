// Small writers of SVG markup. Attribute values stand in single quotes: that is the one form in which the painters'
// markup is read back.

/** A number that the painters compute, with one decimal. */
export const n1 = (value: number) => value.toFixed(1)

export type Colours = { fill?: string; stroke?: string; width?: number; opacity?: number; more?: string }

const look = ({ fill, stroke, width, opacity, more }: Colours) =>
  (fill ? ` fill='${fill}'` : '') +
  (stroke ? ` stroke='${stroke}' stroke-width='${width}'` : '') +
  (opacity === undefined ? '' : ` opacity='${opacity}'`) +
  (more ? ` ${more}` : '')

type Value = number | string

export const ellipse = (cx: Value, cy: Value, rx: Value, ry: Value, colours: Colours) =>
  `<ellipse cx='${cx}' cy='${cy}' rx='${rx}' ry='${ry}'${look(colours)}/>`

export const circle = (cx: Value, cy: Value, r: Value, colours: Colours) =>
  `<circle cx='${cx}' cy='${cy}' r='${r}'${look(colours)}/>`

/** A filled shape; its outline has round joins. */
export const shape = (d: string, colours: Colours) =>
  `<path d='${d}'${look(colours)}${colours.stroke ? " stroke-linejoin='round'" : ''}/>`

/** An open line with round ends. */
export const line = (d: string, stroke: string, width: number, opacity?: number, more?: string) =>
  `<path d='${d}'${look({ fill: 'none', stroke, width, opacity, more })} stroke-linecap='round' stroke-linejoin='round'/>`

/** One open path stroked twice: a limb or tail with an outline. */
export const inkedLine = (d: string, ink: string, inkWidth: number, colour: string, width: number) =>
  line(d, ink, inkWidth) + line(d, colour, width)

export const group = (markup: string, attributes = '') => `<g${attributes && ` ${attributes}`}>${markup}</g>`

/** Mirrors about the middle of the box. */
export const MIRROR = "transform='translate(120 0) scale(-1 1)'"
export const mirrored = (markup: string) => group(markup, MIRROR)

/** Squashed upright by a factor about a point: ground shadows. */
export const flattened = (markup: string, x: number, y: number, factor: number) =>
  group(markup, `transform='translate(${x} ${y}) scale(1 ${factor}) translate(${-x} ${-y})'`)

export const clipped = (markup: string, id: string) => group(markup, `clip-path='url(#${id})'`)

type Stop = readonly [offset: number, colour: string, opacity?: Value]

const stops = (list: readonly Stop[]) =>
  list
    .map(
      ([offset, colour, opacity]) =>
        `<stop offset='${offset}' stop-color='${colour}'${opacity === undefined ? '' : ` stop-opacity='${opacity}'`}/>`,
    )
    .join('')

export const radialGradient = (id: string, cx: Value, cy: Value, r: Value, list: readonly Stop[]) =>
  `<radialGradient id='${id}' gradientUnits='userSpaceOnUse' cx='${cx}' cy='${cy}' r='${r}'>${stops(list)}</radialGradient>`

/** A radial gradient over the box of whatever shape it fills. */
export const boxGradient = (id: string, list: readonly Stop[]) =>
  `<radialGradient id='${id}'>${stops(list)}</radialGradient>`

export const linearGradient = (id: string, x1: Value, y1: Value, x2: Value, y2: Value, list: readonly Stop[]) =>
  `<linearGradient id='${id}' gradientUnits='userSpaceOnUse' x1='${x1}' y1='${y1}' x2='${x2}' y2='${y2}'>${stops(list)}</linearGradient>`

/** An ellipse as path data. */
export const ellipsePath = (cx: number, cy: number, rx: number, ry: number) =>
  `M${cx - rx} ${cy}A${rx} ${ry} 0 1 1 ${cx + rx} ${cy}A${rx} ${ry} 0 1 1 ${cx - rx} ${cy}Z`

export const clipPath = (id: string, content: string, attributes = '') =>
  `<clipPath id='${id}'${attributes && ` ${attributes}`}>${content}</clipPath>`
