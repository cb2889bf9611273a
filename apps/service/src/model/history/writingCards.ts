// The practised pupil's conceptions and articles.

import { hasHistory, pupils } from '#model/family/pupils.ts'
import { createCard } from '#model/work/writing/writing.ts'
import { evaluateCard, fillConception } from '#model/work/writing/writingAdvice.ts'
import { gradeCard, saveArticle } from '#model/work/writing/writingArticle.ts'
import { notesOf } from '#model/work/writing/writingNotes.ts'
import { indentParagraph } from '#page/writing/paper/paragraphs.ts'
import { FIRST_CLIMAX, MENDED_SHOES_ARTICLE } from '#seed/articles.ts'
import { DROPPED_BATON, FIRST_SOUP, MENDED_SHOES } from '#seed/conceptions.ts'
import { timeAgo } from '#server/days.ts'
import { slice } from '#server/store.ts'

const seededArticles = slice('seededArticles', 1, () => {
  const paragraphs = (texts: string[]) => texts.map((text, at) => ({ id: `p${at + 1}`, text: indentParagraph(text) }))
  for (const { _id } of pupils().filter((pupil) => hasHistory(pupil._id))) {
    const at = (clock: string) => timeAgo(12, clock)
    const card = createCard(
      _id,
      { genreId: 'narrative', stage: 'junior' },
      { workspaceId: 'w-graded', at: at('19:20') },
    )
    fillConception(card, MENDED_SHOES, at('19:45'))
    saveArticle(card, paragraphs(MENDED_SHOES_ARTICLE.with(3, FIRST_CLIMAX)), at('20:13'))
    saveArticle(card, paragraphs(MENDED_SHOES_ARTICLE), at('20:30'))
    card.articleEndingId = card.article.at(-1)!.id
    gradeCard(card, at('20:32'))
    notesOf(card).isShared = true
  }
  return {}
})

slice('seededConceptions', 1, () => {
  seededArticles()
  for (const { _id } of pupils().filter((pupil) => hasHistory(pupil._id))) {
    const begin = (workspaceId: string, at: string) =>
      createCard(_id, { genreId: 'narrative', stage: 'junior' }, { workspaceId, at })
    fillConception(begin('w-begun', timeAgo(1, '20:10')), FIRST_SOUP, timeAgo(1, '20:40'), 'narrative')
    const planned = begin('w-planned', timeAgo(4, '19:30'))
    fillConception(planned, DROPPED_BATON, timeAgo(4, '20:05'))
    evaluateCard(planned, timeAgo(4, '20:06'))
  }
  return {}
})
