// @vitest-environment jsdom
import { fireEvent, render, screen } from '@testing-library/react'
import { expect, test } from 'vitest'
import { SELECTABLE_CLASS } from '#kit/text/noCopy.tsx'
import { BlankedText } from './blocks.tsx'
import { GuideButton } from './GuideButton.tsx'
import { FIELD_GUIDES, STEP_GUIDES, stepGuideFor } from './stepGuides.ts'

// Both records are merged into one, so a key must not occur in both, or the step's guide would
// replace the field's and only one be tested.
test.each(Object.entries({ ...FIELD_GUIDES, ...STEP_GUIDES }))(
  'the guide of %s has whole tables and no raw marks',
  (key, guide) => {
    render(<GuideButton guide={guide} />)
    fireEvent.click(screen.getByText(guide.label))
    const dialog = screen.getByRole('dialog')
    // `rows` covers the head as well as the body, so a single distinct cell count means that each
    // row fits its headings.
    for (const table of dialog.querySelectorAll('table'))
      expect(new Set([...table.rows].map((row) => row.cells.length)).size).toBe(1)
    // Catches asterisks put into a text that is shown literally, such as a table cell.
    expect(dialog.textContent).not.toContain('**')
    // Only the guide on reading the prompt lets its text be selected.
    expect(dialog.classList.contains(SELECTABLE_CLASS)).toBe(key === 'prompt')
    fireEvent.keyDown(document, { key: 'Escape' })
    expect(screen.queryByRole('dialog')).toBeNull()
  },
)

test('the materials are five tabs of fifteen, and their combination', () => {
  render(<FIELD_GUIDES.materials.Component onClose={() => {}} />)
  const counts = screen.getAllByRole('tab').map((tab) => {
    fireEvent.click(tab)
    // The panel is found by its tab's text, which also checks that the two are tied together by
    // name. Categories are counted by list items, the combination by body rows.
    return screen.getByRole('tabpanel', { name: tab.textContent }).querySelectorAll('li, tbody tr').length
  })
  expect(counts).toEqual([15, 15, 15, 15, 15, 5])
})

test('another genre has no guides in its steps', () => expect(stepGuideFor('opening', 'argument')).toBeNull())

test('runs of underscores become boxes', () => {
  const { container } = render(<BlankedText text="a_b___（人）c__d（e）" />)
  // `children` holds elements only, so the plain text between the boxes is left out.
  expect([...container.children].map((box) => box.textContent)).toEqual(['人', '\u00a0'])
  // The single underscore and the brackets that follow ordinary text must survive unchanged.
  expect(container.textContent).toBe('a_b人c\u00a0d（e）')
})
