// @vitest-environment jsdom
import { screen } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import { answer, loseReply, refuse, renderPage } from '#kit/testing/renderPage.fixture.tsx'
import { settleUnsaved } from '#kit/unsaved/unsaved.ts'
import { examPapersApi } from '#service/api/examPapersApi.ts'
import { fakePreparation, photoFile, pickFiles } from '../photos/photos.fixture.ts'
import { PaperUploadCard } from './PaperUploadCard.tsx'
import { uploadRequestId } from './uploadRules.ts'

async function openCard(maxPages = 20) {
  fakePreparation()
  answer(examPapersApi, 'availability', { remaining: 3, noteMax: 2000, maxPages, enabled: true })
  const start = answer(examPapersApi, 'startAnalyze', { accepted: true })
  const host = { onCreated: vi.fn(async () => {}), onDone: vi.fn(async () => {}), onCancel: vi.fn() }
  const { user } = await renderPage(<PaperUploadCard studentId="s1" kind="exam" role={'student' as const} {...host} />)
  const press = (name: string, index = 0) => user.click(screen.getAllByRole('button', { name })[index])
  return { ...host, user, press, start }
}

const SUBMIT = '开始识别并分析'

test('after a lost answer the same upload keeps its id, and a changed one gets another', async () => {
  const { user, press, onCreated } = await openCard()
  const create = answer(examPapersApi, 'create', loseReply)
  await pickFiles([photoFile('a')])
  await press(SUBMIT)
  expect(screen.getByRole('alert').textContent).toContain('网络中断，这次上传可能已经成功')
  expect(onCreated).toHaveBeenCalledOnce()
  await press(SUBMIT)
  await user.type(screen.getByRole('textbox', { name: '补充信息' }), '期中')
  await press(SUBMIT)
  await press('↻')
  await press(SUBMIT)
  const ids = create.calls.map(([, { clientRequestId }]) => clientRequestId)
  expect(ids.map((id) => ids.indexOf(id))).toEqual([0, 0, 2, 3])
  expect(create.calls[3][1]).toMatchObject({ pages: ['a 1 1500 turned 90'], note: '期中', title: undefined })
})

test('a crop alone makes another request of it', () => {
  const first = uploadRequestId(null, [{ id: 'a', revision: 0 }], { kind: 'exam' })
  expect(uploadRequestId(first, [{ id: 'a', revision: 1 }], { kind: 'exam' }).id).not.toBe(first.id)
})

test('a rejection marks the photos, and forcing names only those that may be forced', async () => {
  const { press, onCreated, onDone } = await openCard()
  const pages = [
    { index: 0, ok: true, canForce: true },
    { index: 1, ok: false, canForce: true, hint: '有点暗' },
    { index: 2, ok: false, canForce: false, hint: '糊了' },
  ]
  answer(examPapersApi, 'create', () =>
    refuse('有照片不清楚', { code: 'EXAM_PREPROCESS_REJECTED', details: { pages, canForce: true } }),
  )
  await pickFiles(['a', 'b', 'c'].map((name) => photoFile(name)))
  await press(SUBMIT)
  expect(screen.getAllByText(/能勉强用|要换掉/).map((mark) => mark.textContent)).toEqual(['能勉强用', '要换掉'])
  expect(onCreated).not.toHaveBeenCalled()

  const create = answer(examPapersApi, 'create', { paperId: 'p1' })
  await press('仍然分析（可能识别不准）')
  expect(create.calls[0][1]).toMatchObject({ force: true, forcePages: [1] })
  expect(onDone).toHaveBeenCalledWith('p1')
})

test('a duplicate is replaced or used again', async () => {
  const { press, start, onDone } = await openCard()
  const details = { existingPaperId: 'old', existingPageCount: 1 }
  const create = answer(examPapersApi, 'create', () => refuse('重复', { code: 'EXAM_DUPLICATE_MATERIAL', details }))
  await pickFiles([photoFile('a')])
  await press(SUBMIT)
  expect(screen.getByRole('dialog').textContent).toContain('（未命名） · 1 张 · 还没开始识别')
  expect(screen.queryByRole('alert')).toBeNull()
  await press('重新分析并替换它')
  expect(create.calls.map(([, sent]) => [sent.duplicatePolicy, sent.replacePaperId])).toEqual([
    ['ask', undefined],
    [undefined, 'old'],
  ])
  await press('接着用那一份')
  expect(start.calls).toEqual([['s1', 'old', { allowAutoSubject: true }]])
  expect(onDone).toHaveBeenCalledWith('old')
})

test('a start that is refused is told in its own words, and the stored paper is listed', async () => {
  const { press, onCreated, onDone } = await openCard()
  answer(examPapersApi, 'create', { paperId: 'p1' })
  answer(examPapersApi, 'startAnalyze', () => refuse('今天的次数用完了'))
  await pickFiles([photoFile('a')])
  await press(SUBMIT)
  expect(screen.getByRole('alert').textContent).toBe('今天的次数用完了')
  expect([onCreated.mock.calls, onDone.mock.calls]).toEqual([[['p1']], []])
  // Nothing would be lost by leaving now.
  expect(await settleUnsaved()).toBe(true)
})

test('two picks at once share the room that the service allows', async () => {
  await openCard(3)
  await pickFiles([photoFile('a'), photoFile('b')], [photoFile('c'), photoFile('d')])
  expect(screen.getAllByRole('img')).toHaveLength(3)
  expect(screen.getByRole('alert').textContent).toBe('最多还能加 1 张，多出的已忽略')
})
