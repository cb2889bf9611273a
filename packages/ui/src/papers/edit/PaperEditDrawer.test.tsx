// @vitest-environment jsdom
import { act, fireEvent, screen } from '@testing-library/react'
import type { ComponentProps } from 'react'
import { expect, onTestFinished, test, vi } from 'vitest'
import * as images from '#kit/images/authedImage.ts'
import { answer, button, loseReply, refuse, renderPage } from '#kit/testing/renderPage.fixture.tsx'
import { type ExamPaper, examPapersApi } from '#service/api/examPapersApi.ts'
import { createStore, type Store, useStore } from '#service/store.ts'
import { cropStoredPage } from '../pageImages.ts'
import { fakePreparation, photoFile, pickFiles } from '../photos/photos.fixture.ts'
import { PaperEditDrawer } from './PaperEditDrawer.tsx'

const pagesOf = (ids: string) => [...ids].map((pageId, pageIndex) => ({ pageId, pageIndex, status: 'done' as const }))
const PAPER: ExamPaper = { id: 'p', kind: 'exam', title: '月考', subject: '数学', pageCount: 3, pages: pagesOf('abc') }

type DetailProps = Pick<ComponentProps<typeof PaperEditDrawer>, 'onSaved' | 'onReanalyze' | 'onOpen' | 'onClose'>

function Detail({ shown, ...host }: DetailProps & { shown: Store<ExamPaper & { open: boolean }> }) {
  const paper = useStore(shown)
  return <PaperEditDrawer studentId="s1" paper={paper} open={paper.open} analyzing={false} {...host} />
}

async function openDrawer() {
  fakePreparation()
  const spy = vi.spyOn(images, 'useAuthedImageUrl').mockImplementation((url) => ({ url: url ?? null, error: false }))
  onTestFinished(() => spy.mockRestore())
  const suggestion = answer(examPapersApi, 'orderSuggestion', {
    changed: true,
    confidence: 'medium',
    hint: '反了',
    order: [...'cba'],
  })
  const shown = createStore({ ...PAPER, open: true })
  const host = {
    onSaved: vi.fn(async () => {}),
    onReanalyze: vi.fn(async () => {}),
    onOpen: () => {},
    onClose: () => {},
  }
  const { user } = await renderPage(<Detail shown={shown} {...host} />)
  return {
    ...host,
    user,
    suggestion,
    press: (name: string, index = 0) => user.click(screen.getAllByRole('button', { name })[index]),
    change: (fields: Partial<ExamPaper & { open: boolean }>) =>
      act(async () => shown.set((now) => ({ ...now, ...fields }))),
  }
}

const field = (name: string) => screen.getByRole<HTMLInputElement>('textbox', { name })

test('a typed note outlives closing and a title given elsewhere, and only it is sent', async () => {
  const { user, press, change } = await openDrawer()
  await user.type(field('补充信息'), '没做完 ')
  await change({ open: false })
  screen.getByText('「编辑」里：有未保存的改动')
  await change({ open: true, title: '期中' })
  expect([field('补充信息').value, field('标题').value]).toEqual(['没做完 ', '期中'])
  const update = answer(examPapersApi, 'update', { changed: ['note'], analysisStale: true })
  await press('只保存')
  expect(update.calls).toEqual([['s1', 'p', { note: '没做完' }]])
  screen.getByText('补充信息已保存。')
  screen.getByText('结论还是改动前的')
  await change({ analysis: { generatedAt: '2026-03-05T08:00:00Z' } })
  screen.getByText('结论已是最新')
  expect(screen.queryByText('补充信息已保存。')).toBeNull()
})

test('an emptied title is handed back, and the field shows the name that comes of it', async () => {
  const { user, press, change } = await openDrawer()
  answer(examPapersApi, 'update', { changed: ['title'], titleSource: 'fallback' })
  await user.clear(field('标题'))
  await press('只保存')
  screen.getByText('标题已交回自动命名（下次分析会重起）。')
  await change({ title: '3月5日的试卷' })
  expect(field('标题').value).toBe('3月5日的试卷')
})

test('the main button stops at a rejected photo, and analyses once that is forced in', async () => {
  const { press, onReanalyze } = await openDrawer()
  const details = { canForce: true, pages: [{ index: 0, ok: false, canForce: true }] }
  answer(examPapersApi, 'appendPages', () => refuse('太暗', { code: 'EXAM_PREPROCESS_REJECTED', details }))
  await pickFiles([photoFile('d')])
  await press('上传 1 张并分析')
  expect(onReanalyze).not.toHaveBeenCalled()

  const append = answer(examPapersApi, 'appendPages', { addedPages: 1, pageCount: 4 })
  await press('仍然添加（可能识别不准）')
  expect(append.calls).toEqual([['s1', 'p', ['d 1 1500'], true, [0]]])
  screen.getByText('已加 1 页（现在是 4 页）。新页还没识别。')
  await press('保存并重新分析')
  screen.getByText('文字没有改动')
  expect(onReanalyze).toHaveBeenCalledOnce()
})

test('pages are swapped and deleted, and the order is judged anew for other pages only', async () => {
  const { press, change, suggestion, onSaved } = await openDrawer()
  screen.getByText('可能 反了')
  const reorder = answer(examPapersApi, 'reorderPages', { dedupeChanged: true, duplicates: 2 })
  await press('→', 1)
  expect(reorder.calls[0][2]).toEqual([...'acb'])
  screen.getByText('已把第 2 页和第 3 页对调。重新核对了重复题，现在有 2 道重复题不计分。')
  await change({ pages: pagesOf('acb') })
  await change({ pages: pagesOf('acb') })
  expect(suggestion.calls).toHaveLength(2)

  answer(examPapersApi, 'removePage', { removedQuestions: 0, promotedDuplicates: 2, pageCount: 2 })
  await press('删除')
  await press('确认删')
  screen.getByText('已删除第 1 页，另有 2 道原本合并进这页的题已恢复计数。现在共 2 页。')

  onSaved.mockRejectedValueOnce(new Error(''))
  await press('按这个顺序排')
  expect(screen.getByRole('alert').textContent).toBe('页序没保存成功')
})

test('a cropped page keeps its new address when the drawer opens again', async () => {
  const { change } = await openDrawer()
  const address = () => screen.getByRole('img', { name: '第 2 页' }).getAttribute('src')
  expect(address()).toMatch(/pages\/b\/image\?r=0&c=0$/)
  answer(examPapersApi, 'cropPage', { width: 800, height: 900 })
  await act(() => cropStoredPage('s1', 'b', { x: 0, y: 0, w: 0.5, h: 1 }))
  await change({ open: false })
  await change({ open: true })
  expect(address()).toMatch(/r=0&c=1$/)
})

test('the second half of a double click on 删除 does not confirm the deletion', async () => {
  const { press } = await openDrawer()
  const remove = answer(examPapersApi, 'removePage', { removedQuestions: 0, promotedDuplicates: 0, pageCount: 2 })
  await press('删除')
  await act(async () => fireEvent.click(button('确认删'), { detail: 2 }))
  expect(remove.calls).toEqual([])
  await press('确认删')
  expect(remove.calls).toEqual([['s1', 'a']])
})

test.each([
  ['a deletion', 'removePage', ['删除', '确认删']],
  ['a title', 'update', ['只保存']],
  ['a photo', 'appendPages', ['上传这 1 张']],
] as const)('%s whose answer is lost has the paper asked for again', async (_what, operation, buttons) => {
  const { user, press, onSaved } = await openDrawer()
  answer(examPapersApi, operation, loseReply)
  await user.type(field('标题'), '二')
  await pickFiles([photoFile('d')])
  for (const name of buttons) await press(name)
  expect(screen.getByRole('alert').textContent).toContain('可能已经生效')
  expect(onSaved).toHaveBeenCalledOnce()
})
