/*
 * Compares what each live genre refers to with the ids that really exist, and throws one error
 * naming the gaps of all incomplete genres. Genres that aren't live are skipped, so they may stay
 * incomplete.
 */
import { isLiveGenre, type WritingGenre } from '../genres.ts'

/** A list that is left out accepts everything. */
type KnownIds = Partial<Record<'canvasIds' | 'validatorIds' | 'guideKeys' | 'promptIds', string[]>>

/**
 * Leaving known out reports nothing, whereas an empty array reports every id. A gap reads kind:id,
 * such as canvas:timeline.
 */
const unknown = (kind: string, ids: string[], known?: string[]) =>
  ids.filter((id) => known && !known.includes(id)).map((id) => `${kind}:${id}`)

function gapsOf({ canvas, steps, prompts }: WritingGenre, known: KnownIds): string[] {
  const { paragraph, mirror, evaluate, grade } = prompts
  const gaps = [
    ...unknown('canvas', [canvas], known.canvasIds),
    ...steps.flatMap((step) => [
      ...unknown('validator', step.validators, known.validatorIds),
      ...unknown('guide', step.guideKeys, known.guideKeys),
    ]),
    ...unknown('prompt', [paragraph, mirror, evaluate, ...(grade ? [grade] : [])], known.promptIds),
  ]
  // Steps may share a validator or guide key, so the same gap can turn up more than once.
  return [...new Set(gaps)]
}

/** Throws when a live genre names a canvas, rule, guide line or prompt that doesn't exist. */
export function checkGenreContracts(genres: WritingGenre[], known: KnownIds): void {
  // Gathers everything before throwing, so one run shows the gaps of every live genre.
  const report = genres
    .filter(isLiveGenre)
    .map((genre) => ({ id: genre.id, gaps: gapsOf(genre, known) }))
    .filter(({ gaps }) => gaps.length > 0)
    .map(({ id, gaps }) => `${id} 缺：${gaps.join('、')}`)
    .join('；')
  if (!report) return
  throw new Error(
    `写作文体契约不完整（live 必须齐全）：${report}。新增一种文体不只是加一行 —— 还要画布组件、校验器、提示词模板（见 ADR-146 §3.7）。`,
  )
}
