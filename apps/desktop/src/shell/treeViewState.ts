import { join } from 'node:path'
import type { Handlers } from '../host/host.ts'
import { isObject, readObject, replaceObject } from './stateFiles.ts'

/** Objects that the page keeps under keys of its own, in `tree-view-state.json`. */
export function treeViewHandlers(folder: string) {
  const file = join(folder, 'tree-view-state.json')
  const text = (key: unknown): string => (key === undefined || key === null ? '' : String(key))
  return {
    'vellora:tree-view-get': (_sender, key) => {
      const map = readObject(file)
      const value = text(key) && Object.hasOwn(map, text(key)) ? map[text(key)] : null
      return isObject(value) ? value : null
    },
    'vellora:tree-view-set': (_sender, key, value) => {
      if (!text(key) || !isObject(value)) return false
      replaceObject(file, { ...readObject(file), [text(key)]: value })
      return true
    },
  } satisfies Partial<Handlers>
}
