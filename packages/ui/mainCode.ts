import { gzipSync } from 'node:zlib'
import type { Plugin } from 'vite'

/** What may be loaded before the sign-in screen, packed. */
export const MAIN_CODE_LIMIT = 200_000

const pageModule = /\/src\/(?!frame\/)\w+\/.*Page\.tsx$/
/** The list of the pages that belong to it. */
const smallPages = /\/frame\/routes\/smallPages\.ts$/

/** Fails the build when the main code outgrows its limit or a page slips into it. */
export function guardMainCode(): Plugin {
  return {
    name: 'guard-main-code',
    generateBundle(_options, bundle) {
      const seen = new Set<string>()
      let packed = 0
      const visit = (file: string) => {
        const chunk = bundle[file]
        if (seen.has(file) || chunk?.type !== 'chunk') return
        seen.add(file)
        packed += gzipSync(chunk.code).length
        const isSmall = (id: string) => this.getModuleInfo(id)?.importers.some((by) => smallPages.test(by))
        const strays = Object.keys(chunk.modules).filter((id) => pageModule.test(id) && !isSmall(id))
        if (strays.length) this.error(`These pages slipped into the main code: ${strays.join(', ')}`)
        const data = Object.keys(chunk.modules).filter((id) => id.includes('/data/generated/examModes.'))
        if (data.length) this.error(`Exam-mode data slipped into the main code: ${data.join(', ')}`)
        for (const next of chunk.imports) visit(next)
      }
      for (const [file, chunk] of Object.entries(bundle)) {
        if (chunk.type === 'chunk' && chunk.isEntry) visit(file)
      }
      this.info(`main code ${Math.round(packed / 1000)} kB packed, limit ${MAIN_CODE_LIMIT / 1000} kB`)
      if (packed > MAIN_CODE_LIMIT)
        this.error(`The main code has ${packed} bytes packed; ${MAIN_CODE_LIMIT} are allowed`)
    },
  }
}
