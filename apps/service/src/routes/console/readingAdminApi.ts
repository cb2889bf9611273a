import type { PassageStatus, ReadingPassageEntry, readingAdminApi } from '#api/readingAdminApi.ts'
import { SCHOOL_STAGE_LABELS } from '#domain/school.ts'
import { inLedger } from '#model/practice/bankRecords.ts'
import { allPassages, passageView, requirePassage } from '#model/practice/readingPassages.ts'
import type { Passage } from '#seed/reading/shape.ts'
import { answer } from '#server/answer.ts'
import { badRequest } from '#server/errors.ts'

const PATH = '/admin/reading/passages'
const STATUSES: PassageStatus[] = ['active', 'pending_review', 'disabled']

const missingOf = ({ sentences, questions }: Passage): number[] =>
  sentences.map(({ index }) => index).filter((index) => !questions.some(({ sentenceIndex }) => sentenceIndex === index))

function entryOf(passage: Passage): ReadingPassageEntry {
  const { id, title, status, subject, stage, gradeRange, sourceRef, copyright, sentences, questions } = passage
  const missing = missingOf(passage)
  const dupCount = questions.length - (sentences.length - missing.length)
  return {
    id,
    title,
    status,
    subject,
    gradeRange,
    sourceRef,
    copyright,
    dupCount,
    stage: SCHOOL_STAGE_LABELS[stage],
    charCount: passageView(passage).charCount,
    readyToPublish: !missing.length && !dupCount,
    questionCount: questions.length,
    sentenceCount: sentences.length,
    missingIndices: missing.slice(0, 30),
    missingTotal: missing.length,
  }
}

answer<typeof readingAdminApi.list>(`GET ${PATH}`, ({ query }) => ({
  items: allPassages()
    .filter((passage) =>
      (['status', 'subject', 'stage'] as const).every((key) => !query[key] || passage[key] === query[key]),
    )
    .filter(({ title, sourceRef }) =>
      `${title}\n${sourceRef}`.toLowerCase().includes(query.keyword?.toLowerCase() ?? ''),
    )
    .map(entryOf),
}))

answer<typeof readingAdminApi.detail>(`GET ${PATH}/:id`, ({ params }) => {
  const passage = requirePassage(params.id)
  return {
    id: passage.id,
    coverage: { missingIndices: missingOf(passage) },
    sentences: passage.sentences,
    questions: passage.questions.map(({ sentenceIndex, keyPoints, reference }) => ({
      sentenceIndex,
      refKeyPoints: keyPoints.map(({ text }) => text),
      refTranslation: reference,
    })),
  }
})

answer<typeof readingAdminApi.setStatus, { status: PassageStatus }>(
  `PATCH ${PATH}/:id/status`,
  ({ params, body: { status }, person }) => {
    const passage = requirePassage(params.id)
    if (!STATUSES.includes(status)) throw badRequest('没有这种状态')
    if (status === 'active' && !entryOf(passage).readyToPublish) throw badRequest('逐句题未齐，不能上架')
    const why =
      status === 'active'
        ? { act: 'restore', by: person.name, note: `选文《${passage.title}》上架` }
        : { act: 'pool-disable', by: person.name, note: `选文《${passage.title}》下架` }
    inLedger('status', why, () => {
      passage.status = status
    })
  },
)
