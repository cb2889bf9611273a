import { dice } from '#server/random.ts'
import { growCrown } from './crown.ts'
import { growRoots } from './rootSystem.ts'

/** The whole tree, the same at every start; `rootlets` are the fine roots without words. */
export function growTree({ rootlets = 260 } = {}) {
  const between = dice(11).between
  const crown = growCrown(between)
  const roots = growRoots(between, crown.trunk, rootlets)
  const { leaves, suns, rays } = crown
  return { nodes: [...crown.nodes, ...roots.nodes], leaves, suns, rays, rootWords: roots.rootWords }
}
