import type { Plugin } from 'vite'

const shardModule = /\/data\/generated\/examModes\.shard-\d+\.js$/

/** Ships the exam-mode shards without source maps, which would outweigh the data and tell nothing. */
export function shardsWithoutMaps(): Plugin {
  return {
    name: 'shards-without-maps',
    transform: { filter: { id: shardModule }, handler: (code) => ({ code, map: { mappings: '' } }) },
    generateBundle(_options, bundle) {
      for (const chunk of Object.values(bundle)) {
        if (chunk.type !== 'chunk' || !shardModule.test(chunk.facadeModuleId ?? '')) continue
        chunk.code = chunk.code.replace(/\n\/\/# sourceMappingURL=.*\s*$/, '')
        delete bundle[`${chunk.fileName}.map`]
      }
    },
  }
}
