/*
 * Looks up word parts, roots and collocations in the English library and keeps a book of the
 * collocations a pupil has collected. The vocabulary routes store nothing. The scan and book
 * routes share one stored list, so a phrase put into the book is marked as collected at the next
 * scan.
 */
import { collocationsIn, definitions, partsOf, rootMarkOf, treeOf, wordsWith } from '../englishLibrary.ts'
import { badRequest } from '../errors.ts'
import type { Area } from '../service.ts'

interface Collected {
  studentId: string
  phrase: string
  sourceKind: string
  sourceRef?: string
  viewed?: boolean
  addedAt: string
}

interface ForStudent {
  Params: { id: string }
}

const englishWords: Area = ({ app, store, person }) => {
  const slice = store.slice('collocationBook', (): { items: Collected[] } => ({ items: [] }))
  // Filters anew at each call and returns a new array; an entry must be pushed to slice.items to
  // be kept.
  const bookOf = (studentId: string) => slice.items.filter((item) => item.studentId === studentId)
  const vocabulary = '/students/:id/vocabulary'

  app.post<ForStudent & { Body: { words?: string[] } }>(`${vocabulary}/morphemes`, async (request) => {
    person(request)
    return (request.body.words ?? []).map((word) => ({ word, segments: partsOf(word), root: rootMarkOf(word) }))
  })

  app.post<ForStudent & { Body: { keys?: string[] } }>(`${vocabulary}/morpheme-defs`, async (request) => {
    person(request)
    // The order is that of the library, not of the keys asked for. Unknown keys are skipped, and a
    // body without `keys` gives an empty list.
    return definitions.filter(({ key }) => request.body.keys?.includes(key))
  })

  app.get<ForStudent & { Querystring: { limit?: string } }>(`${vocabulary}/morpheme-defs/core`, async (request) => {
    person(request)
    return definitions.filter(({ inJuniorSyllabus }) => inJuniorSyllabus).slice(0, Number(request.query.limit ?? 30))
  })

  app.get<ForStudent & { Querystring: { word?: string } }>(`${vocabulary}/morpheme-cards`, async (request) => {
    person(request)
    return { segments: partsOf(request.query.word ?? '') }
  })

  app.get<ForStudent & { Querystring: { word?: string } }>(`${vocabulary}/root-tree`, async (request) => {
    person(request)
    const primary = rootMarkOf(request.query.word ?? '')
    // A word may have no root mark, and a mark may have no tree; in both cases `primary` ends as
    // undefined and drops out of the JSON reply.
    const tree = primary && treeOf(primary.rootKey)
    return { primary: tree ? { ...primary, meaning: tree.meaning, variants: tree.variants } : undefined }
  })

  app.get<{ Params: { id: string; key: string } }>(`${vocabulary}/root-tree/root/:key`, async (request) => {
    person(request)
    return treeOf(request.params.key)
  })

  app.get<ForStudent & { Querystring: { key?: string; limit?: string } }>(
    `${vocabulary}/morpheme-family`,
    async (request) => {
      person(request)
      const { key = '', limit = '24' } = request.query
      // Held in full so that memberTotal counts before the cut: 40 members with the default limit
      // give 24 entries and a total of 40.
      const members = wordsWith(key)
      return {
        def: definitions.find((definition) => definition.key === key),
        members: members.slice(0, Number(limit)),
        memberTotal: members.length,
      }
    },
  )

  app.post<ForStudent & { Body: { text?: string; limit?: number } }>(
    '/students/:id/collocations/scan',
    async (request) => {
      person(request)
      const collected = bookOf(request.params.id)
      // The cut comes before the marking, so `limit` counts the collocations found, collected or
      // not.
      return collocationsIn(request.body.text ?? '')
        .slice(0, request.body.limit ?? 6)
        .map((hit) => ({ ...hit, collected: collected.some(({ phrase }) => phrase === hit.phrase) }))
    },
  )

  app.post<ForStudent & { Body: Partial<Collected> }>('/students/:id/collocations/book', async (request) => {
    person(request)
    const studentId = request.params.id
    const { phrase, sourceKind = 'manual', sourceRef, viewed } = request.body
    if (!phrase) throw badRequest('请填写搭配')
    // Exact text is compared within this pupil's entries, so two pupils can hold the same phrase.
    // A repeat leaves the first entry with its source and time.
    const duplicate = bookOf(studentId).some((item) => item.phrase === phrase)
    if (!duplicate) {
      slice.items.push({ studentId, phrase, sourceKind, sourceRef, viewed, addedAt: new Date().toISOString() })
      store.touch()
    }
    return { phrase, duplicate }
  })
}

export default englishWords
