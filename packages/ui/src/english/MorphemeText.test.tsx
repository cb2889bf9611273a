// @vitest-environment jsdom
import { fireEvent, render, screen } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import { renderInlineRichText } from './inlineRichText.tsx'
import {
  type CollocationMark,
  listMarkedWords,
  MorphemeBreakdown,
  type MorphemeSegment,
  MorphemeWord,
  type RootMark,
  renderMarkedText,
} from './MorphemeText.tsx'

/** "un:prefix happy:root" as segments that stand one after the other. */
function segments(parts: string): MorphemeSegment[] {
  let start = 0
  return parts.split(' ').map((part) => {
    const [text = '', role] = part.split(':')
    start += text.length
    return { text, role: role as MorphemeSegment['role'], start: start - text.length, end: start }
  })
}
const port: RootMark = { rootKey: 'port', start: 2, end: 6, treeSize: 9, variants: ['port'] }
const marks = {
  morphemes: new Map([
    ['unhappy', segments('un:prefix happy:root')],
    ['import', segments('im:prefix port:root')],
    ['carefully', segments('care:root ful:suffix ly:suffix')],
  ]),
  roots: new Map([['import', port]]),
}
const phrase = (text: string, written: string): CollocationMark => {
  const start = text.indexOf(written)
  return { id: 'cz-0', phrase: written, start, end: start + written.length }
}

test('a word shows its segments in its own case, and whole when they don’t make it up', () => {
  const { container } = render(
    <>
      <MorphemeWord word="Unhappy" segments={segments('un:prefix happy:root')} />
      <MorphemeWord word="Unhappy" segments={segments('un:prefix happi:root')} />
      <MorphemeWord word="Unhappy" segments={segments('un:prefix')} />
      <MorphemeWord word="Carefully" segments={segments('care:root ful:suffix ly:suffix')} />
    </>,
  )
  expect(Array.from(container.querySelectorAll('.mz-seg'), (segment) => segment.textContent)).toEqual(
    'Un happy Care ful ly'.split(' '),
  )
  expect(container.textContent).toBe('UnhappyUnhappyUnhappyCarefully')
  expect(screen.getByText('ly').className).toContain('mz-seam')
  expect(screen.getByText('ful').className).not.toContain('mz-seam')
})

test('every click on a marked word reaches exactly one handler', () => {
  const text = 'She was unhappy to import it carefully.'
  const told = vi.fn()
  render(
    // biome-ignore lint/a11y/useKeyWithClickEvents: only clicks are counted
    <p onClick={() => told('around')}>
      {renderMarkedText(
        text,
        marks,
        (hit) => told(hit.kind, hit.kind === 'root' ? hit.rootKey : hit.key, hit.word),
        [phrase(text, 'import it carefully')],
        (mark) => told('phrase', mark.phrase),
      )}
    </p>,
  )
  const heard = (part: string | RegExp) => {
    told.mockClear()
    fireEvent.click(screen.getByText(part))
    return told.mock.calls
  }
  expect(heard('un')).toEqual([['morpheme', 'un', 'unhappy']])
  expect(heard('port')).toEqual([['root', 'port', 'import']])
  expect(heard('care')).toEqual([['morpheme', 'care', 'carefully']])
  expect(heard('ful')).toEqual([['phrase', 'import it carefully']])
  expect(heard('it')).toEqual([['phrase', 'import it carefully']])
  expect(heard(/^She was/)).toEqual([['around']])

  told.mockClear()
  fireEvent.keyDown(screen.getByText('port'), { key: 'Enter' })
  expect(told.mock.calls).toEqual([['root', 'port', 'import']])
})

test('the blanks inside a collocation belong to it, those around it and a comma don’t', () => {
  const gaps = (text: string, written: string) => {
    const { container, unmount } = render(<p>{renderMarkedText(text, null, undefined, [phrase(text, written)])}</p>)
    const found = container.querySelectorAll('.mz-cz-gap').length
    expect(container.textContent).toBe(text)
    unmount()
    return found
  }
  expect(gaps('I take care of it', 'take care of')).toBe(2)
  expect(gaps('Well, done', 'Well, done')).toBe(0)
})

test('a text without anything to mark stays one piece', () => {
  expect(renderMarkedText('', marks)).toEqual([])
  expect(renderMarkedText('一共 3 个', marks)).toEqual(['一共 3 个'])
  expect(renderMarkedText('Nothing here', marks)).toEqual(['Nothing here'])
  // A root outside the word counts as none: the word falls back to its segments.
  const roots = new Map([['import', { ...port, end: 9 }]])
  const { container } = render(<p>{renderMarkedText('import', { ...marks, roots })}</p>)
  expect(container.querySelectorAll('.mz-seg')).toHaveLength(2)
})

test('the marked words of a text, each once', () => {
  expect(listMarkedWords('Carefully, carefully import him', marks.morphemes)).toEqual([
    { word: 'Carefully', role: 'root' },
    { word: 'import', role: 'root' },
  ])
  render(<MorphemeBreakdown word="unhappy" segments={segments('un:prefix happy:root')} />)
  expect(document.body.textContent).toContain('unhappy=un前缀+happy词根')
})

test.each([
  ['<b>A</b> &amp;lt; <a href="x>y">link</a>', '<b>A</b> &amp;lt; link'],
  ['a<br/>b</i> <EM>c', 'a<br>b <em>c</em>'],
  ['3 < 5 and x<y', '3 &lt; 5 and x&lt;y'],
  ['<h4>t</h4><hr>', 't'],
  ['<p>a</p><ul><li>b</li></ul>', null],
  ['</b>', null],
])('the line of markup %j', (html, drawn) => {
  const line = renderInlineRichText(html)
  if (drawn === null) return expect(line).toBeNull()
  expect(render(<div>{line}</div>).container.innerHTML).toBe(`<div>${drawn}</div>`)
})
