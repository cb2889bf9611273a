// @vitest-environment jsdom
import { screen } from '@testing-library/react'
import { expect, test } from 'vitest'
import { answer, answerLater, button, refuse, renderPage } from '#kit/testing/renderPage.fixture.tsx'
import { type WritingWorkspaceSummary as Summary, writingApi } from '#service/api/writingApi.ts'
import { workspace } from '../conception.fixture.ts'
import { WritingHomePage } from './WritingHomePage.tsx'

/**
 * An ordinary grade without readerFirst, so its total may be shown.
 */
const GRADE = { total: 47, band: 'second', bandLabel: '', dims: [], strengths: [], weaknesses: [], suggestions: [] }

/**
 * A card on its third step of ten, with no text yet. Its time, 23:10 UTC on 1 March, is 07:10 on 2
 * March in Beijing, which is why the tests look for 2026-03-02.
 */
const card = (fields: Partial<Summary> = {}): Summary => ({
  workspaceId: 'w1',
  genreId: 'narrative',
  genreName: '记叙文',
  stage: 'junior',
  status: 'draft',
  lastStepKey: 'materials',
  prompt: '伞',
  chars: 0,
  endingMarked: false,
  updatedAt: '2026-03-01T23:10:00Z',
  ...fields,
})

/**
 * The list has to be answered before rendering, because the page asks for it as soon as it is
 * mounted.
 */
function open(items: Summary[], genre = 'narrative') {
  answer(writingApi, 'list', { items })
  return renderPage(<WritingHomePage />, { at: `/training/writing?genre=${genre}` })
}

// The address names a genre that isn't live, so the page falls back to the choice, where five
// genres carry the chip.
test('a genre in preparation leads to the choice', async () => {
  await open([], 'expository')
  expect(screen.getAllByText('筹备中')).toHaveLength(5)
})

// The rows cover the fallbacks: an unknown step counts as 0 done and an unknown status is shown as
// it is; a reviewed card is complete whatever its last step; a card of an unknown genre is
// measured by the ten steps of the page's genre.
test.each<[Partial<Summary>, string, string, string]>([
  [{}, '构思中', '3 / 10 步', 'w1?step=materials'],
  [{ lastStepKey: 'gone', status: 'odd' }, 'odd', '0 / 10 步', 'w1'],
  [{ status: 'reviewed', chars: 90 }, '已出评价', '10 / 10 步 · 正文 90 字', 'w1/write'],
  [{ genreId: 'poem', grade: GRADE }, '已评分', '3 / 10 步', 'w1/grade'],
])(
  'a card shows where it stands, and its title goes on from there, case %#',
  async (fields, badge, progress, target) => {
    const { user, address } = await open([card(fields)])
    for (const text of [badge, progress, '更新于 2026-03-02']) screen.getByText(text)
    await user.click(button('《伞》'))
    expect(address()).toBe(`/training/writing/${target}`)
  },
)

test('a finished article is graded from the list', async () => {
  const { user } = await open([card({ chars: 600, endingMarked: true })])
  // Holds the reply back, so that the busy label can be seen before the grade arrives.
  const grading = answerLater(writingApi, 'gradeArticle')
  await user.click(button('评分'))
  button('评分中…')
  answer(writingApi, 'list', { items: [card({ grade: GRADE })] })
  await grading.reply(GRADE)
  screen.getByText(/评完了：47 \/ 60（二类文）/)
  screen.getByRole('link', { name: '看评价' })
})

test('who writes of danger is shown no mark in the list', async () => {
  const { user } = await open([card({ chars: 600, endingMarked: true })])
  const grade = { ...GRADE, reader: '我很担心你。', readerFirst: true }
  answer(writingApi, 'gradeArticle', grade)
  answer(writingApi, 'list', { items: [card({ grade })] })
  await user.click(button('评分'))
  screen.getByText('我很担心你。')
  // The deletion dialog describes the card as well, so it is opened to prove that it leaves the
  // mark out too.
  await user.click(button('删除'))
  screen.getByText(/要删的是/)
  expect(document.body.textContent).not.toContain('47')
})

test('a grade whose reply was lost is found in the list', async () => {
  const { user } = await open([card({ chars: 600, endingMarked: true })])
  const grading = answerLater(writingApi, 'gradeArticle')
  await user.click(button('评分'))
  // Put in place before the reply is lost. With no grade in a reply, the link to the evaluation
  // can come only from a list that was fetched again.
  answer(writingApi, 'list', { items: [card({ grade: GRADE })] })
  await grading.lose()
  screen.getByRole('link', { name: '看评价' })
})

test('a card that was made without an answer is found in the list', async () => {
  const { user } = await open([])
  const creation = answerLater(writingApi, 'create')
  await user.click(button('开始新的构思'))
  // The card is known from this second list alone, since the lost reply would have carried its id.
  answer(writingApi, 'list', { items: [card()] })
  await creation.lose()
  button('《伞》')
})

test('an article that was to be imported waits for the next opening', async () => {
  const { user } = await open([])
  await user.click(button('上传我的文章'))
  await user.type(screen.getByRole('textbox'), '雨')
  // Cancelling unmounts the dialog together with its state; the text returns from the draft kept
  // for this pupil.
  await user.click(button('取消'))
  await user.click(button('上传我的文章'))
  expect(screen.getByRole<HTMLTextAreaElement>('textbox').value).toBe('雨')
})

test('a failed deletion keeps the question open; afterwards no filter hides the last card', async () => {
  const other = card({ workspaceId: 'w2', prompt: '雨' })
  const { user } = await open([card({ grade: GRADE }), other])
  const removal = answerLater(writingApi, 'remove')
  // Filters the list to graded cards, which hides the other card until the deletion is through.
  await user.click(button('已评分'))
  await user.click(button('删除'))
  await user.click(button('删除这篇'))
  await removal.refuse('太忙')
  screen.getByText('没删成：太忙。这篇还在，可以重试。')

  // The second try works, but its reply is lost: the third finds nothing.
  answer(writingApi, 'list', { items: [other] })
  await user.click(button('删除这篇'))
  await removal.lose()
  await user.click(button('删除这篇'))
  // After a lost reply a 404 means that the earlier try worked, so this refusal ends in the
  // message of success.
  await removal.refuse('没有这张构思卡', { status: 404 })
  screen.getByText(/^已删除 《伞》。/)
  button('《雨》')
})

test('the viewer retries, and counts only paragraphs with text', async () => {
  const { user } = await open([card({ chars: 2 })])
  answer(writingApi, 'detail', () => refuse('读不到'))
  await user.click(button('查看完整文章'))
  // The middle paragraph holds only a no-break space and a byte order mark. Both count as blank,
  // which leaves 2 of the 3 paragraphs.
  const article = ['\u3000\u3000雨', '\u00a0\ufeff', '晴'].map((text, at) => ({ id: `p${at}`, text }))
  answer(writingApi, 'detail', workspace({ article }))
  await user.click(button('重试'))
  screen.getByText('记叙文 · 正文 2 字 · 2 段 · 更新于 2026-03-02')
})
