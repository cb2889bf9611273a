import { Path, param } from './path.ts'

type Value = string | number | boolean | null | undefined

export type Filters = Record<string, Value>

type Part = Path | URLSearchParams | '' | 0 | false | null | undefined

const joined = (parts: Part[]) =>
  parts
    .map((part) => String(part || ''))
    .filter(Boolean)
    .join('&')

/** Parts written with `param` behind `?`; parts that are empty, 0 or false are left out. */
export const joinQuery = (...parts: Part[]): Path => new Path(() => joined(parts) && `?${joined(parts)}`)

/**
 * The entries that are set, in the form style of query strings (a blank becomes `+`).
 * A 0 that has to go out is passed through `given`.
 */
export const listParams = (entries: Filters): URLSearchParams =>
  new URLSearchParams(Object.entries(entries).flatMap(([key, value]) => (value ? [[key, String(value)]] : [])))

export const listQuery = (entries: Filters): Path => joinQuery(listParams(entries))

/** Text of a number whose 0 counts as an answer; nothing when it is missing. */
export const given = (value: number | null | undefined): string | undefined => value?.toString()

/** What a filter object holds: everything but missing values and empty texts. Some backend lists want to see a null. */
const held = (filters: Filters, nulls: 'drop' | 'send') =>
  Object.entries(filters)
    .filter(([, value]) => value !== undefined && value !== '' && (value !== null || nulls === 'send'))
    .map(([key, value]) => [key, String(value)] as [string, string])

/** Every entry of a filter object, in form style. */
export const filterParams = (filters: Filters, nulls: 'drop' | 'send'): URLSearchParams =>
  new URLSearchParams(held(filters, nulls))

/** Every entry of a filter object, percent-encoded (a blank becomes `%20`). */
export const filterQuery = (filters: Filters): Path =>
  joinQuery(...held(filters, 'drop').map(([key, value]) => param`${key}=${value}`))

/** As `filterQuery`, but keys stay as they are and a null goes out as the text null. */
export const plainKeyParams = (filters: Filters): Path =>
  new Path(() => joined(held(filters, 'send').map(([key, value]) => param`${new Path(() => key)}=${value}`)))
