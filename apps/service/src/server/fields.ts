import { isPlainObject } from '#domain/values.ts'
import { isDay } from './days.ts'
import { badRequest } from './errors.ts'

type Kind = 'text' | 'day' | 'number' | 'flag'
export type Fields = Kind | readonly [Fields] | { readonly [name: string]: Fields }

/**
 * Names those fields of a body that have to be of their type when they are given: `{ amount: 'number', notes: ['text'] }`.
 * `'amount!'` has to be given, `'amount?'` may also be null, and `*` stands for each of a record.
 */
export type FieldsOf<T> = unknown extends T
  ? Fields
  : [T] extends [string]
    ? 'text' | 'day'
    : [T] extends [number]
      ? 'number'
      : [T] extends [boolean]
        ? 'flag'
        : [T] extends [readonly (infer Item)[]]
          ? readonly [FieldsOf<Item>]
          : { readonly [Name in keyof T & string as Named<Name, T[Name]>]?: FieldsOf<NonNullable<T[Name]>> }

type Named<Name extends string, T> = unknown extends T
  ? Name | `${Name}${'!' | '?'}`
  : null extends T
    ? `${Name}?`
    : Name | `${Name}!`

const IS: { [K in Kind]: (value: unknown) => boolean } = {
  text: (value) => typeof value === 'string',
  day: isDay,
  number: Number.isFinite,
  flag: (value) => typeof value === 'boolean',
}

const isList = (fields: Fields): fields is readonly [Fields] => Array.isArray(fields)

/** Refuses a value that isn't what the route reads. */
export function checkFields(value: unknown, fields: Fields, name = '内容'): void {
  const isRight =
    typeof fields === 'string' ? IS[fields](value) : isList(fields) ? Array.isArray(value) : isPlainObject(value)
  if (!isRight) throw badRequest(`请求的${name}格式不对`)
  if (typeof fields === 'string') return
  if (isList(fields)) {
    for (const item of value as unknown[]) checkFields(item, fields[0], name)
    return
  }
  const record = value as Record<string, unknown>
  for (const [key, inner] of Object.entries(fields)) {
    for (const each of key === '*' ? Object.keys(record) : [key.replace(/[!?]$/, '')]) {
      const isLeftOut = record[each] === null ? key.endsWith('?') : record[each] === undefined && !key.endsWith('!')
      if (!isLeftOut) checkFields(record[each], inner, ` ${each} `)
    }
  }
}
