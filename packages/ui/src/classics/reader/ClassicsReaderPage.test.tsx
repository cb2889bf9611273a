// @vitest-environment jsdom
import { fireEvent, screen, within } from '@testing-library/react'
import { describe, expect, test } from 'vitest'
import { hasOpenWork } from '#kit/attention/openWork.ts'
import { answer, answerLater, button, flush, loseReply, refuse, renderPage } from '#kit/testing/renderPage.fixture.tsx'
import { unsavedQuestion } from '#kit/unsaved/unsaved.ts'
import { classicsApi } from '#service/api/classicsApi.ts'
import { userSettingsApi } from '#service/api/userSettingsApi.ts'
import { vocabularyApi } from '#service/api/vocabularyApi.ts'
import { BOOK, chapterWith, editor, reconnect, reviewOf, shownSentence } from '../classics.fixture.ts'
import { ClassicsReaderPage } from './ClassicsReaderPage.tsx'

const write = (value: string) => fireEvent.change(editor(), { target: { value } })
const press = async (name: string | RegExp) => {
  fireEvent.click(button(name))
  await flush()
}
const translate = (text: string) => {
  write(text)
  return press(/^写完/)
}
const card = () => document.querySelector('.cl-rv')?.textContent

async function open(chapter = chapterWith(), rest = '1') {
  answer(userSettingsApi, 'getMorphemeMarking', { enabled: false })
  answer(classicsApi, 'chapter', chapter)
  answer(classicsApi, 'words', { due: 0, words: [] })
  const saves = answer(classicsApi, 'saveDraft', undefined)
  const bookmarks = answer(classicsApi, 'saveProgress', undefined)
  const reviews = answerLater(classicsApi, 'reviewSentence')
  const route = '/training/classics/:bookId/:chapterIndex'
  const page = await renderPage(<ClassicsReaderPage />, { at: `/training/classics/${BOOK.id}/${rest}`, route })
  const leave = async () => {
    page.unmount()
    await flush()
  }
  return {
    ...page,
    saves,
    bookmarks,
    reviews,
    leave,
    reviewed: () => reviews.calls.map((call) => call.slice(3).join(':')),
  }
}

test.each(['0', '1.5'])('chapter %s is no chapter, and the way back costs nothing', async (chapter) => {
  await open(chapterWith(), chapter)
  screen.getByText('章号不对')
  expect(screen.getByRole('link', { name: '回目录' }).dataset.sceneExit).toBe('1')
})

test('a chapter is done with its last sentence', async () => {
  const sentences = chapterWith().paragraphs!.flat()
  await open()
  for (const { index } of sentences) {
    expect(hasOpenWork()).toBe(true)
    await translate(`第 ${index} 句`)
  }
  expect(hasOpenWork()).toBe(false)
})

describe('nothing typed is lost', () => {
  test('leaving saves the last words and the bookmark; merely arriving saves nothing', async () => {
    const glance = await open()
    await glance.leave()
    expect([...glance.saves.calls, ...glance.bookmarks.calls]).toEqual([])

    const { saves, bookmarks, leave } = await open()
    await translate('叫')
    write('快跑')
    await leave()
    expect(saves.calls.map((call) => call.slice(3))).toEqual([
      [1, '叫'],
      [2, '快跑'],
    ])
    expect(bookmarks.calls.map((call) => call[2])).toEqual([{ chapterIndex: 1, sentenceIndex: 2 }])
  })

  test('an unsaved text outlasts an outage, a failed reload and the older draft of the service', async () => {
    const { leave } = await open()
    answer(classicsApi, 'saveDraft', loseReply)
    write('托托叫了')
    fireEvent.blur(editor())
    await screen.findByText('保存失败')
    answer(classicsApi, 'chapter', () => refuse('稍等'))
    await reconnect()

    const saves = answer(classicsApi, 'saveDraft', undefined)
    answer(classicsApi, 'chapter', chapterWith({ 1: { draft: '托' } }))
    await press('重试')
    expect([shownSentence(), editor().value]).toEqual([1, '托托叫了'])
    expect(saves.calls.map((call) => call.slice(3))).toEqual([[1, '托托叫了']])
    await leave()
  })

  test('a text that could not be saved on leaving is there at the next visit', async () => {
    const first = await open()
    answer(classicsApi, 'saveDraft', loseReply)
    write('托托叫了')
    await first.leave()
    const { saves, leave } = await open()
    button(/托托叫了/)
    expect(saves.calls.map((call) => call.slice(3))).toEqual([[1, '托托叫了']])
    await leave()
  })

  test('a text that could not be saved outlasts a reload', async () => {
    const { leave } = await open()
    answer(classicsApi, 'saveDraft', loseReply)
    write('托托叫了')
    fireEvent(window, new Event('pagehide'))
    const [key] = Object.keys(localStorage).filter((name) => name.includes('.classics.'))
    const copy = localStorage.getItem(key)!
    answer(classicsApi, 'saveDraft', undefined)
    await leave()
    expect(localStorage.getItem(key)).toBeNull()

    localStorage.setItem(key, copy)
    const next = await open()
    expect(editor().value).toBe('托托叫了')
    await next.leave()

    // The last save may have arrived, though the window had gone.
    localStorage.setItem(key, copy)
    const arrived = await open(chapterWith({ 1: { draft: '托托叫了' }, 2: { draft: '快跑' } }))
    expect([unsavedQuestion.get(), localStorage.getItem(key)]).toEqual([null, null])
    await arrived.leave()

    // What was translated on another device since isn't covered unasked.
    localStorage.setItem(key, copy)
    const later = await open(chapterWith({ 1: { draft: '托托汪汪叫' } }))
    expect(later.saves.calls).toEqual([])
    await press('不要了')
    expect(localStorage.getItem(key)).toBeNull()
    await later.leave()
  })

  test('the other mode keeps sentence and text, and asks nothing about a save that ends meanwhile', async () => {
    const { user, address } = await open(chapterWith(), '1?at=3')
    const saves = answerLater(classicsApi, 'saveDraft')
    await user.type(editor(), '风')
    await user.click(screen.getByRole('tab', { name: '原文通读' }))
    expect([screen.queryByRole('textbox'), address().split('?')[1]]).toEqual([null, 'at=3&mode=original'])
    await saves.reply(undefined)
    await user.click(screen.getByRole('tab', { name: '逐句翻译' }))
    expect([shownSentence(), editor().value, unsavedQuestion.get()]).toEqual([3, '风', null])
  })
})

describe('finishing a sentence', () => {
  test('nothing stays, one character moves on, two are reviewed', async () => {
    const { reviewed } = await open()
    await translate('  ')
    expect(screen.getByRole('alert').textContent).toContain('译文框还是空的')
    expect(document.activeElement).toBe(editor())
    await translate('叫')
    write(' 快跑')
    fireEvent.keyDown(editor(), { key: 'Enter', ctrlKey: true })
    await flush()
    expect([shownSentence(), reviewed()]).toEqual([3, ['2: 快跑']])
  })

  test('spends no chance while the review runs, on the same text, or once the sentence is done', async () => {
    const { reviews, reviewed } = await open()
    const again = async (text: string) => {
      await press('上一句')
      await translate(text)
    }
    await translate('托托叫')
    await again('托托在叫')
    await reviews.reply(reviewOf(65))
    expect(card()).toContain('再改一次 · 还剩 1 次')
    await again('托托叫 ')
    await again('托托叫了')
    await reviews.reply(reviewOf(70, { attempts: 2, retriesLeft: 0, referenceUnlocked: true, referenceZh: '汪汪' }))
    expect(card()).toMatch(/第 2 次.*参考译文汪汪.*回到第 1 句改/)
    await again('托托汪汪叫')
    expect([shownSentence(), reviewed()]).toEqual([2, ['1:托托叫', '1:托托叫了']])
  })

  test.each([
    ['托托叫', []],
    ['更早的一版', ['1:托托叫']],
  ])('a draft whose review of an earlier visit judged "%s"', async (mine, sent) => {
    answer(classicsApi, 'sentenceReview', { mine })
    const { reviewed } = await open(chapterWith({ 1: { draft: '托托叫', review: { accuracy: 60 } } }))
    await press('上一句')
    await press(/^写完/)
    expect(reviewed()).toEqual(sent)
  })

  test('the last sentence is reviewed once on a double click, and then done', async () => {
    const { user, reviews, reviewed } = await open(chapterWith(), '1?at=4')
    write('她睡了')
    await user.dblClick(button('写完，评这句'))
    await reviews.reply(reviewOf(85))
    expect([reviewed(), button('本章最后一句已评完').disabled]).toEqual([['4:她睡了'], true])
  })
})

describe('reviews', () => {
  const issues = [{ problem: '漏了主语' }]

  test('a late one marks its sentence but leaves the card; the detail opens by itself only once', async () => {
    const { reviews } = await open()
    await translate('托托叫')
    await translate('快跑')
    await reviews.call(1).reply(reviewOf(65, { issues }))
    await press('关闭详情')
    await reviews.call(0).reply(reviewOf(90, { issues }))
    expect(card()).toMatch(/第 2 句.*65%/)
    expect(document.querySelector('.cl-done')?.textContent).toMatch(/平均 78 分.*65 分 · 可改.*90 分$/)

    await press(/再改一次/)
    await translate('她说快跑')
    await reviews.reply(reviewOf(85, { issues }))
    expect(screen.queryByRole('dialog')).toBeNull()
  })

  test('a lost one can be sent again; an unavailable reviewer ends reviewing but not saving', async () => {
    const { reviews, reviewed, saves } = await open()
    await translate('托托叫')
    await reviews.lose()
    await press('再评一次')
    await reviews.reply({ ok: false, reason: 'ai_unavailable', message: '暂停' })
    screen.getByText('评判暂不可用（译文照常保存）')
    expect(screen.queryByText('再评一次')).toBeNull()
    await translate('快跑')
    expect([reviewed(), saves.calls.length]).toEqual([['1:托托叫', '1:托托叫'], 2])
  })

  test('the dialog of a sentence asks once, and again after a new review', async () => {
    const records = answer(classicsApi, 'sentenceReview', { ...reviewOf(60), mine: '旧译' })
    const { user, reviews } = await open(chapterWith({ 1: { draft: '托托叫' } }))
    for (const _ of [1, 2]) {
      await press(/托托叫/)
      within(screen.getByRole('dialog')).getByText(/后来你又改过/)
      await user.keyboard('{Escape}')
    }
    expect(records.calls).toHaveLength(1)
    await press('上一句')
    await press(/^写完/)
    await reviews.reply(reviewOf(90))
    await press(/托托叫/)
    expect(records.calls).toHaveLength(2)
  })

  test('a revealed sentence is not reviewed, now or at a later visit, here or elsewhere', async () => {
    const reveals = answerLater(classicsApi, 'revealSentence')
    const { reviewed, leave } = await open(chapterWith({ 2: { zh: undefined, review: { accuracy: 60 } } }))
    write('托托叫')
    await press('看参考译文')
    await press('就看参考译文')
    await reveals.reply({ referenceZh: '参考1' })
    screen.getByText('参考1')
    await press('看完，下一句')
    await press('看参考译文')
    screen.getByRole('dialog', { name: /修改机会就没了/ })
    await press('就看参考译文')
    screen.getByText('正在取参考译文…')
    await reveals.reply({ referenceZh: '快跑，她说' })
    screen.getByText('快跑，她说')
    expect([reviewed(), reveals.calls.length]).toEqual([[], 2])
    expect(screen.getByText('已评 60 分').title).toBe('这句评过分（没有糖豆）')
    await leave()
    const later = await open()
    screen.getByText(/这一句已关闭，不再评判/)
    await later.leave()
    localStorage.clear()
    await open(chapterWith({ 1: { isRevealed: true } }))
    screen.getByText(/这一句已关闭，不再评判/)
  })
})

describe('looking up a word', () => {
  const entry = { word: 'barked', headword: 'bark', senses: [{ pos: 'verb', meaning: '吠' }] }

  test('of the sentence before: Escape waits for it, and it is recorded where it stood', async () => {
    const details = answerLater(vocabularyApi, 'wordDetail')
    const word = { key: 'barked', display: 'barked', chapterIndex: 1, sentenceIndex: 1 }
    const added = answer(classicsApi, 'addWord', { word, due: 3 })
    const { user } = await open(chapterWith(), '1?at=2')
    expect(document.querySelector('[data-si="2"]')?.textContent).toBe('"Run," she said.')
    await press('barked')
    await press('查看解释')
    await user.keyboard('{Escape}')
    await details.reply(entry)
    expect(screen.getByRole('dialog').textContent).toMatch(/barked 是 bark 的变形.*动词吠.*已记在阅读清单里/)
    expect(added.calls[0][1]).toEqual({ word: 'barked', bookId: BOOK.id, chapterIndex: 1, sentenceIndex: 1 })
    await user.keyboard('{Escape}')
    screen.getByText('3 个待复习')
    await press('barked')
    screen.getByText(/之前查过/)
  })

  test('on a later day names the cost once more', async () => {
    const word = { key: 'barked', display: 'barked', chapterIndex: 1, sentenceIndex: 1, day: '2020-01-01' }
    answer(vocabularyApi, 'wordDetail', entry)
    answer(classicsApi, 'addWord', { word, due: 0 })
    await open()
    await press('barked')
    await press('查看解释')
    await press('知道了')
    await press('barked')
    screen.getByText(/掌握分在当前分数上减 10 分/)
  })

  test.each([
    ['the dictionary is out of reach', loseReply, /没查到/, 0],
    ['it has no senses', () => ({ word: 'barked', senses: [] }), /可能是人名/, 0],
    ['it cannot be recorded', () => entry, /吠解释照给/, 1],
  ])('when %s', async (_, detail, shown, recordings) => {
    answer(vocabularyApi, 'wordDetail', detail)
    const added = answer(classicsApi, 'addWord', loseReply)
    await open()
    await press('barked')
    await press('查看解释')
    expect(screen.getByRole('dialog').textContent).toMatch(shown)
    expect(added.calls).toHaveLength(recordings)
  })
})
