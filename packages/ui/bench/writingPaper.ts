// Typing into the longest article there can be, with a check open, and the preview of the longest import.
import { createElement } from 'react'
import { flushSync } from 'react-dom'
import { createRoot } from 'react-dom/client'
import { MemoryRouter } from 'react-router'
import { cardWith, checkFinding } from '#writing/article/article.fixture.ts'
import { WritingDesk } from '#writing/article/WritingDesk.tsx'
import { findGenre } from '#writing/genres.ts'
import { parseImportedArticle } from '#writing/import/parseArticle.ts'

const SENTENCE = '那天放学，雨下得很大，他把伞推到我这边。'

async function median(work: () => void): Promise<number> {
  const times: number[] = []
  for (let turn = 0; turn < 41; turn++) {
    await new Promise((resolve) => requestAnimationFrame(resolve))
    const start = performance.now()
    work()
    times.push(performance.now() - start)
  }
  return times.sort((one, other) => one - other)[20]
}

export async function run() {
  const articleChecks = { p1: { result: checkFinding('那天放学', '雨下得很大', '他把伞'), stale: false, at: '' } }
  const loaded = { askedAt: 0, card: cardWith(Array(30).fill(SENTENCE.repeat(60)), { articleChecks }) }
  const desk = createElement(WritingDesk, {
    studentId: 's',
    workspaceId: 'bench',
    genre: findGenre('narrative')!,
    loaded,
    reload: () => {},
  })
  const place = document.body.appendChild(document.createElement('div'))
  const root = createRoot(place)
  flushSync(() => root.render(createElement(MemoryRouter, null, desk)))
  flushSync(() => place.querySelector<HTMLElement>('[title="展开这一段的检查结果"]')?.click())

  const sheet = place.querySelector('textarea')!
  const key = await median(() => {
    sheet.setRangeText('字')
    flushSync(() => sheet.dispatchEvent(new Event('input', { bubbles: true })))
  })
  const wasTyped = !!place.querySelector('mark[data-kind]')?.parentElement?.textContent.includes('字字')
  root.unmount()
  place.remove()
  const preview = await median(() => parseImportedArticle(`${SENTENCE}\n`.repeat(470)))
  return [
    {
      name: 'a key in an article of 30 long paragraphs',
      measured: `${key.toFixed(1)} ms`,
      budget: '≤ 16 ms',
      ok: wasTyped && key <= 16,
    },
    {
      name: 'import preview of 8,000 characters',
      measured: `${preview.toFixed(1)} ms`,
      budget: '≤ 20 ms',
      ok: preview <= 20,
    },
  ]
}
