/** What a generator made of its source. */
export interface Generated {
  /** File names in `packages/ui/data/generated`, with their whole text. */
  files: Record<string, string>
  /** Amounts, a line each, for `npm run data -- --report`. */
  report: string[]
}

/** What is wrong with a source, a line a problem, each beginning with its place (`math.txt:12: …`). */
export class SourceError extends Error {
  constructor(readonly problems: string[]) {
    super(problems.join('\n'))
  }
}

export const SOURCE_FOLDER = new URL('../../packages/ui/data/source/', import.meta.url)
export const GENERATED_FOLDER = new URL('../../packages/ui/data/generated/', import.meta.url)
