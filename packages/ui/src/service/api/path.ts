/** A path of the backend, or a piece of one, in which every value is encoded. */
export class Path {
  // Written when it is sent, so that a refused value fails the request and not the line that calls the operation.
  constructor(private readonly write: () => string) {}

  toString(): string {
    return this.write()
  }
}

type Value = string | number | Path | URLSearchParams

/** No encoding keeps these from leading to another path. */
const LEADS_ELSEWHERE = ['', '.', '..']

const template =
  (start: 'path' | 'query') =>
  (texts: TemplateStringsArray, ...values: Value[]): Path =>
    new Path(() =>
      texts.reduce((written, text, index) => {
        const value = values[index - 1]
        if (value instanceof Path || value instanceof URLSearchParams) return `${written}${value}${text}`
        const isSegment = start === 'path' && !written.includes('?')
        if (isSegment && LEADS_ELSEWHERE.includes(String(value))) throw new Error('地址中的编号无效')
        return written + encodeURIComponent(value) + text
      }),
    )

/** The one way to write a path: an id from the address or from an answer can't change where a request goes. */
export const path = template('path')

/** One `key=value` of a query, for `joinQuery`. */
export const param = template('query')
