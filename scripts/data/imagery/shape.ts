// Describes what a JSON file must hold, once, for both the type checker and the person who mistypes a key.

export interface Shape<T> {
  /** What is wrong with the value found at `place`. */
  faults: (value: unknown, place: string) => string[]
  /**
   * Set by optional() and read by the types alone, where it turns the key of a record into one
   * that may be left out.
   */
  optional?: boolean
  /** Carries the type only. */
  type?: T
}

/**
 * Gets the TypeScript type back out of a description, so that no second declaration has to be kept
 * in step with it.
 */
export type Of<S> = S extends Shape<infer T> ? T : never

/**
 * The wording "must be" right after the place is more than style: either() looks for it to tell a
 * wrong kind of value from a value that is wrong inside.
 */
const simple = <T>(wanted: string, fits: (value: unknown) => boolean): Shape<T> => ({
  faults: (value, place) =>
    fits(value) ? [] : [`${place} ${value === undefined ? 'is missing' : `must be ${wanted}`}`],
})

/**
 * Looks for HTML tags, entities and Markdown's bold, code and link marks. A lone "<" before a
 * space or a digit passes.
 */
const MARKUP = /<\/?[a-z!]|&#?\w+;|\*\*|`|\]\(/i

export const text: Shape<string> = {
  faults(value, place) {
    if (typeof value !== 'string') return [`${place} ${value === undefined ? 'is missing' : 'must be a text'}`]
    if (!value.trim()) return [`${place} is empty`]
    if (/[\n\r\u2028\u2029]/.test(value)) return [`${place} holds a line break`]
    return MARKUP.test(value) ? [`${place} holds markup`] : []
  },
}

/**
 * Number.isFinite converts nothing, so the text "5" is refused along with NaN.
 */
export const number = simple<number>('a number', Number.isFinite)
export const flag = simple<boolean>('true or false', (value) => typeof value === 'boolean')
export const nothing = simple<null>('null', (value) => value === null)

/**
 * Patterns should come without the g flag, with which test() would resume after the last match and
 * give changing answers. They also need their own anchors to cover the whole value.
 */
export const matching = (pattern: RegExp) =>
  simple<string>(`like ${pattern}`, (value) => typeof value === 'string' && pattern.test(value))

/**
 * The const type parameter keeps the choices as literal types, so oneOf(1, 2) yields 1 | 2 and not
 * number.
 */
export const oneOf = <const T extends string | number>(...choices: T[]) =>
  simple<T>(`one of ${choices.join(', ')}`, (value) => choices.includes(value as T))

/**
 * Only undefined counts as left out; null goes to the inner shape and is refused unless that
 * accepts it.
 */
export const optional = <T>({ faults }: Shape<T>): Shape<T> & { optional: true } => ({
  optional: true,
  faults: (value, place) => (value === undefined ? [] : faults(value, place)),
})

export const either = <A, B>(first: Shape<A>, second: Shape<B>): Shape<A | B> => ({
  faults(value, place) {
    const [ofFirst, ofSecond] = [first.faults(value, place), second.faults(value, place)]
    // For a text or a pair, ["a"] fails the text with "must be a text", so the pair's complaint
    // about one item is reported. An empty text gets as far as "is empty", and that fault is kept.
    if (!ofFirst.length || !ofSecond.length) return []
    // The shape that got further into the value is the one that was meant.
    return ofFirst[0]?.startsWith(`${place} must be`) ? ofSecond : ofFirst
  },
})

function listFaults(value: unknown, place: string, least: number, most: number, item: (at: number) => Shape<unknown>) {
  if (!Array.isArray(value)) return [`${place} ${value === undefined ? 'is missing' : 'must be a list'}`]
  // A wrong length ends the check, so the items of such a list are not looked at until it is
  // mended.
  if (value.length < least || value.length > most) {
    return [`${place} has ${value.length} items, not ${least === most ? least : `${least} to ${most}`}`]
  }
  // Places count from 1, so the first sense is reported as senses[1].
  return value.flatMap((found, at) => item(at).faults(found, `${place}[${at + 1}]`))
}

export const list = <T>(item: Shape<T>, least: number, most = least): Shape<T[]> => ({
  faults: (value, place) => listFaults(value, place, least, most, () => item),
})

/** A short list of texts, each with a meaning of its own; those after the first `least` may be left out. */
export const row = <T extends (string | undefined)[]>(least: number, most = least) =>
  list(text, least, most) as unknown as Shape<T>

type Fields = Record<string, Shape<unknown>>
/**
 * Maps each optional key to its own name and the others to never, which vanishes from the union
 * when it is indexed.
 */
type OptionalKeys<F> = { [K in keyof F]: F[K] extends { optional: true } ? K : never }[keyof F]
type RecordOf<F> = { [K in Exclude<keyof F, OptionalKeys<F>>]: Of<F[K]> } & { [K in OptionalKeys<F>]?: Of<F[K]> }

export const record = <F extends Fields>(fields: F): Shape<RecordOf<F>> => ({
  faults(value, place) {
    // Arrays and null need their own tests because typeof calls both "object". An empty place
    // means the whole file.
    if (typeof value !== 'object' || !value || Array.isArray(value)) {
      return [`${place || 'the file'} ${value === undefined ? 'is missing' : 'must be an object'}`]
    }
    const found: Record<string, unknown> = { ...value }
    const inside = (key: string) => (place ? `${place}.${key}` : key)
    // Unknown keys come before the faults of known ones, so a mistyped key is listed ahead of the
    // "is missing" it causes. Object.hasOwn keeps inherited names such as "toString" from counting
    // as known.
    return [
      ...Object.keys(found).flatMap((key) => (Object.hasOwn(fields, key) ? [] : [`${inside(key)} is not known`])),
      ...Object.entries(fields).flatMap(([key, shape]) => shape.faults(found[key], inside(key))),
    ]
  },
})
