/*
 * Runs two checks on each curriculum source: its counts match the loaded module, and its hot words
 * stand in a workable order.
 */
import { describe, expect, it } from 'vitest'
import { CURRICULUM_SOURCES } from './curriculumSources.ts'

describe.each(CURRICULUM_SOURCES)('$id', ({ load, stats, hotWords }) => {
  it('loads the module that its counts describe', async () => {
    const { themes, lecture, figs } = await load()
    expect({
      items: themes.flatMap((theme) => theme.groups).flatMap((group) => group.items).length,
      explained: Object.keys(lecture).length,
      figs: Object.keys(figs).length,
    }).toEqual(stats)
  })

  it('has no hot word that an earlier one would cut short', () => {
    // With 元素 before 元素周期, the longer word would land in this list.
    const cut = hotWords.filter((word, index) => hotWords.slice(0, index).some((earlier) => word.startsWith(earlier)))
    expect(cut).toEqual([])
  })
})
