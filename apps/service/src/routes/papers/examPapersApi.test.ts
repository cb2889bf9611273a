import { expect, test } from 'vitest'
import type { CreditsAccount } from '#api/creditsApi.ts'
import type { ExamPaper, ExamPaperCreated, PaperPage } from '#api/examPapersApi.ts'
import type { MistakeFeed } from '#api/mistakeFeedApi.ts'
import type { NotificationPage } from '#api/notificationsApi.ts'
import { allCreditLines, bookCredits, creditBalanceOf } from '#model/family/credits.ts'
import { findPupil } from '#model/family/pupils.ts'
import { writtenOf } from '#model/work/papers/paperMarking.ts'
import { photos } from '#model/work/papers/pictures.ts'
import { serviceForTests } from '#server/testing.ts'

const as = await serviceForTests()
const PAPERS = '/students/s-xiaohe/exam-papers'

/** As much of a JPEG as the service reads: a frame header of 1000 by 800 pixels, and some weight. */
const photo = (filling: number) =>
  `data:image/jpeg;base64,${Buffer.concat([Buffer.from('ffd8ffc0001108032003e8', 'hex'), Buffer.alloc(20_000, filling)]).toString('base64')}`

const send = (clientRequestId: string, more: object) =>
  as.pupil.post<ExamPaperCreated>(PAPERS, { clientRequestId, pages: [photo(1), photo(2), photo(1)], ...more })

const analysed = async (paperId: string, papers = PAPERS) => {
  await as.nobody.put('/_control/papers/pace', { msPerStep: 1 })
  await as.parent.post(`${papers}/${paperId}/analyze-async`, {})
  await expect.poll(async () => (await as.parent.get<ExamPaper>(`${papers}/${paperId}`)).status).toBe('done')
  return as.parent.get<ExamPaper>(`${papers}/${paperId}`)
}

test('the same request is one paper, the same photos are asked about, and a replaced paper leaves the list', async () => {
  const { paperId, duplicatePhotos } = await send('one', { duplicatePolicy: 'ask' })
  expect(duplicatePhotos).toBe(1)
  expect(await send('one', { duplicatePolicy: 'ask' })).toEqual({ paperId, reused: true })
  await expect(send('two', { duplicatePolicy: 'ask' })).rejects.toThrow('409 EXAM_DUPLICATE_MATERIAL')
  const replacement = await send('two', { replacePaperId: paperId })
  const listed = (await as.pupil.get<ExamPaper[]>(PAPERS)).map(({ id }) => id)
  expect([listed.includes(paperId), listed.includes(replacement.paperId)]).toEqual([false, true])
})

test('a replacement keeps what came of the same photos, a deleted paper its place in the day and no message', async () => {
  const remaining = async () => (await as.pupil.get<{ remaining: number }>(`${PAPERS}/availability`)).remaining
  const links = async () => {
    const { items } = await as.parent.get<NotificationPage>('/notifications')
    return items.flatMap(({ link }) => link?.match(/paper=(\w{24})$/)?.[1] ?? [])
  }
  const sent = { pages: [photo(5), photo(6), photo(7)], subject: '数学', note: '期中考试，老师讲过了' }
  const { paperId } = await send('five', sent)
  const { title, questions = [], excludedPages = [] } = await analysed(paperId)
  expect(title).toBe('数学试卷：期中考试')
  expect(excludedPages.map(({ pageIndex }) => pageIndex)).toEqual([2])
  const { id } = questions.find(({ outcome }) => outcome === 'wrong')!
  await as.pupil.post(`${PAPERS}/questions/${id}/appeal`, {})

  const newer = await send('six', { ...sent, replacePaperId: paperId })
  expect(await links()).toEqual([newer.paperId])
  expect((await analysed(newer.paperId)).pendingAppeals).toBe(1)
  const before = await remaining()
  await as.pupil.del(`${PAPERS}/${newer.paperId}`)
  expect([await remaining(), await links()]).toEqual([before, []])
})

test('a photo is kept as long as one paper shows it', async () => {
  const kept = () => as.service.inWorld(() => Object.values(photos()).filter(Boolean))
  const pages = [photo(3)]
  const others = kept()
  const [one, other] = await Promise.all([send('three', { pages }), send('four', { pages })])
  expect(kept()).toEqual([...others, ...pages])
  await as.pupil.del(`${PAPERS}/${one.paperId}`)
  const [{ pageId }] = await as.pupil.get<PaperPage[]>(`${PAPERS}/${other.paperId}/pages`)
  const image = await as.pupil.send('GET', `${PAPERS}/pages/${pageId}/image`)
  expect(await image.text()).toContain(pages[0])
  await as.pupil.del(`${PAPERS}/${other.paperId}`)
  expect(kept()).toEqual(others)
})

test('questions follow their pages, and go with a deleted one', async () => {
  const { id } = (await as.pupil.get<ExamPaper[]>(PAPERS)).find(
    ({ status, pageCount = 0 }) => status === 'done' && pageCount > 1,
  )!
  const read = async () => {
    const { pages = [], questions = [] } = await as.pupil.get<ExamPaper>(`${PAPERS}/${id}`)
    const pageOf = Object.fromEntries(questions.map((row) => [row.id, pages[row.pageIndex].pageId]))
    return { order: pages.map(({ pageId }) => pageId), pageOf }
  }
  const before = await read()
  await as.pupil.put(`${PAPERS}/${id}/pages/reorder`, { order: before.order.toReversed() })
  expect(await read()).toEqual({ order: before.order.toReversed(), pageOf: before.pageOf })

  const gone = before.order.at(-1)
  const kept = Object.entries(before.pageOf).filter(([, pageId]) => pageId !== gone)
  await as.pupil.del(`${PAPERS}/pages/${gone}`)
  expect((await read()).pageOf).toEqual(Object.fromEntries(kept))
  expect(kept.length).toBeLessThan(Object.keys(before.pageOf).length)
})

test('a page of a subject that cannot be read costs nothing, and is read once its subject is corrected', async () => {
  const papers = '/students/s-dahe/exam-papers'
  const balance = async () => (await as.parent.get<CreditsAccount>('/credits/account')).balance
  const before = await balance()
  const { paperId } = await as.parent.post<ExamPaperCreated>(papers, { pages: [photo(8)], subject: '科学' })
  expect(await analysed(paperId, papers)).toMatchObject({
    questions: [],
    excludedPages: [{ pageIndex: 0 }],
    analysis: { headline: '本地示例，不读取照片内容：这些照片里没有读出题目。' },
  })
  expect(await balance()).toBe(before)

  for (const subject of ['数学', '物理']) {
    await as.parent.put(`${papers}/${paperId}`, { subject })
    const { questions = [] } = await analysed(paperId, papers)
    expect(new Set(questions.map((row) => writtenOf(row).subject))).toEqual(new Set([subject]))
  }
  const again = { pages: [photo(8)], replacePaperId: paperId }
  const replacement = await as.parent.post<ExamPaperCreated>(papers, again)
  expect(await analysed(replacement.paperId, papers)).toMatchObject({ subject: '物理', subjectSource: 'user' })
  expect(await balance()).toBeLessThan(before)

  const told = await as.parent.post<ExamPaperCreated>(papers, { pages: [photo(9)], note: '化学第一单元测试' })
  expect(await analysed(told.paperId, papers)).toMatchObject({ subject: '化学', title: '化学试卷：第一单元测试' })
})

test('a start that is sent again and a subject that was guessed wrong cost nothing, even in debt; a second thought is paid', async () => {
  const papers = '/students/s-dahe/exam-papers'
  const { tenantId } = as.service.inWorld(() => findPupil('s-dahe'))
  const balance = () => as.service.inWorld(() => creditBalanceOf(tenantId))
  const { paperId } = await as.parent.post<ExamPaperCreated>(papers, { pages: [photo(10)] })
  expect(await analysed(paperId, papers)).toMatchObject({ subject: '数学', subjectSource: 'auto' })
  const paid = balance()
  await analysed(paperId, papers)
  expect(balance()).toBe(paid)

  as.service.inWorld(() => bookCredits({ tenantId, type: 'consume', scene: 'exam_paper', amount: -1 - paid }))
  for (const subject of ['化学', '英语']) await as.parent.put(`${papers}/${paperId}`, { subject })
  const { questions = [] } = await analysed(paperId, papers)
  expect(questions.map((row) => writtenOf(row).subject)).toContain('英语')
  expect(balance()).toBe(-1)

  await as.parent.put(`${papers}/${paperId}`, { subject: '化学' })
  await expect(analysed(paperId, papers)).rejects.toThrow(/^402/)
  as.service.inWorld(() => bookCredits({ tenantId, type: 'recharge', scene: 'recharge', amount: 500 }))
  await analysed(paperId, papers)
  expect(balance()).toBeLessThan(499)
})

test('a paper that was taken for another subject meanwhile comes back as it was, and costs nothing again', async () => {
  const papers = '/students/s-dahe/exam-papers'
  const { tenantId } = as.service.inWorld(() => findPupil('s-dahe'))
  const balance = () => as.service.inWorld(() => creditBalanceOf(tenantId))
  const mistakes = async () =>
    (await as.parent.get<MistakeFeed>('/mistake-book/students/s-dahe?source=paper')).items?.map(({ id }) => id) ?? []
  const { paperId } = await as.parent.post<ExamPaperCreated>(papers, { pages: [photo(14)], subject: '数学' })
  const { questions: before = [] } = await analysed(paperId, papers)
  const { id } = before.find(({ outcome }) => outcome === 'wrong')!
  await as.parent.post(`${papers}/questions/${id}/appeal`, {})
  expect(await mistakes()).toContain(id)

  await as.parent.put(`${papers}/${paperId}`, { subject: '英语' })
  await analysed(paperId, papers)
  expect(await mistakes()).not.toContain(id)
  const paid = balance()
  await as.parent.put(`${papers}/${paperId}`, { subject: '数学' })
  const { questions: after = [], pendingAppeals } = await analysed(paperId, papers)
  expect([after.map((row) => row.id), pendingAppeals]).toEqual([before.map((row) => row.id), 1])
  expect(balance()).toBe(paid)
})

test('a family in debt gets nothing read by way of what costs nothing', async () => {
  const papers = '/students/s-dahe/exam-papers'
  const { tenantId } = as.service.inWorld(() => findPupil('s-dahe'))
  const { paperId } = await as.parent.post<ExamPaperCreated>(papers, { pages: [photo(15)] })
  await analysed(paperId, papers)
  const amount = -1 - as.service.inWorld(() => creditBalanceOf(tenantId))
  as.service.inWorld(() => bookCredits({ tenantId, type: 'consume', scene: 'exam_paper', amount }))
  await as.nobody.put('/_control/papers/pace', { msPerStep: 60_000 })
  await as.parent.put(`${papers}/${paperId}`, { subject: '英语' })
  await as.parent.post(`${papers}/${paperId}/analyze-async`, {})
  await expect(as.parent.post(`${papers}/${paperId}/pages`, { pages: [photo(16)] })).rejects.toThrow(/^402/)
  as.service.inWorld(() => bookCredits({ tenantId, type: 'recharge', scene: 'recharge', amount: 500 }))
})

test('each page that is read is paid once: added while its paper is judged again, or left out the first time', async () => {
  const pagesPaid = (paperId: string) =>
    as.service.inWorld(() =>
      allCreditLines().flatMap(({ meta }) => (meta?.paperId === paperId && meta.sub === 'ocr' ? [meta] : [])),
    ).length
  const { paperId } = await send('judged-again', { pages: [photo(11)], subject: '数学' })
  await analysed(paperId)
  await as.nobody.put('/_control/papers/pace', { msPerStep: 60_000 })
  await as.parent.post(`${PAPERS}/${paperId}/analyze-async`, {})
  await as.parent.post(`${PAPERS}/${paperId}/pages`, { pages: [photo(12)] })
  await analysed(paperId)
  expect(pagesPaid(paperId)).toBe(2)

  const papers = '/students/s-dahe/exam-papers'
  const unread = await as.parent.post<ExamPaperCreated>(papers, { pages: [photo(13)], subject: '科学' })
  await analysed(unread.paperId, papers)
  await as.parent.put(`${papers}/${unread.paperId}`, { subject: '数学' })
  await analysed(unread.paperId, papers)
  await analysed(unread.paperId, papers)
  expect(pagesPaid(unread.paperId)).toBe(1)
})

test('a slip for want of knowledge is counted as such, whatever it is called', async () => {
  const child = '/students/s-dahe'
  await as.parent.put(child, { stage: 'primary', grade: 1 })
  const papers = `${child}/exam-papers`
  const { paperId } = await as.parent.post<ExamPaperCreated>(papers, { pages: [photo(90)], subject: '数学' })
  const { familyProfile, knowledgeGaps = [] } = await analysed(paperId, papers)
  expect(knowledgeGaps).toHaveLength(1)
  expect(familyProfile).toContainEqual({ family: 'knowledge', count: 1 })
})
