// Reads icons.txt: a line a drawing, its key, a blank and its shapes.

export type Drawing = [shape: string, attributes: Record<string, string>][]

/**
 * The upper limit is inclusive: eleven shapes pass, twelve are reported.
 */
const MOST_SHAPES = 11
/** Outlines only: colour and stroke come from the page. */
const ATTRIBUTES: Record<string, string[] | undefined> = {
  path: ['d'],
  circle: ['cx', 'cy', 'r'],
  ellipse: ['cx', 'cy', 'rx', 'ry'],
  rect: ['x', 'y', 'width', 'height', 'rx'],
}
/**
 * Values may hold only digits, separators and path letters, so fill="none" keeps the whole tag
 * from matching and shapeFault finds it left over. The global flag is needed by matchAll, and
 * neither that nor replace carries a position over to the next call.
 */
const SHAPE = /<(path|circle|ellipse|rect)((?: [a-z]+="[\d\s.,MLHVCSQTAZmlhvcsqtaz-]+")+) ?\/>/g

export interface Drawings {
  byKey: Map<string, Drawing>
  problems: string[]
}

/**
 * Collects the problems of all lines instead of stopping at the first. A faulty drawing still goes
 * into the map, so callers have to look at `problems` too.
 */
export function readDrawings(source: string): Drawings {
  const byKey = new Map<string, Drawing>()
  const keyOfPicture = new Map<string, string>()
  const problems: string[] = []
  source.split(/\r?\n/).forEach((line, at) => {
    if (!line.trim() || line.startsWith('#')) return
    const [key = ''] = line.split(' ')
    const markup = line.slice(key.length)
    const drawing = parseShapes(markup)
    // Sorting makes two drawings equal when only the order of their shapes differs. The order of
    // attributes within a shape still counts.
    const picture = drawing
      .map((shape) => JSON.stringify(shape))
      .sort()
      .join()
    const twin = keyOfPicture.get(picture)
    // Only the first fault of a line is reported, and shape faults come first.
    const fault =
      shapeFault(markup, drawing) ?? (byKey.has(key) ? 'is drawn twice' : twin && `has the same drawing as ${twin}`)
    if (fault) problems.push(`icons.txt:${at + 1}: ${key} ${fault}`)
    byKey.set(key, drawing)
    keyOfPicture.set(picture, key)
  })
  return { byKey, problems }
}

const parseShapes = (markup: string): Drawing =>
  [...markup.matchAll(SHAPE)].map(([, shape = '', attributes = '']) => [
    shape,
    Object.fromEntries([...attributes.matchAll(/([a-z]+)="([^"]*)"/g)].map(([, name, value]) => [name, value])),
  ])

function shapeFault(markup: string, drawing: Drawing): string | undefined {
  const rest = markup.replace(SHAPE, '').trim()
  if (rest) return `holds what is no outline shape: ${rest}`
  if (!drawing.length || drawing.length > MOST_SHAPES) return `has ${drawing.length} shapes, not 1 to ${MOST_SHAPES}`
  for (const [shape, attributes] of drawing) {
    const stray = Object.keys(attributes).find((name) => !ATTRIBUTES[shape]?.includes(name))
    if (stray) return `gives a ${shape} the attribute ${stray}`
  }
}
