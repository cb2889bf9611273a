// @vitest-environment jsdom
import { render, screen, within } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { expect, test, vi } from 'vitest'
import { AgreementConsent } from './AgreementConsent.tsx'

test('a document opens without touching the tick; the words around the links tick', async () => {
  const onChange = vi.fn()
  render(<AgreementConsent agreed={false} onChange={onChange} />)
  await userEvent.click(screen.getByRole('button', { name: '《隐私政策》' }))
  const dialog = within(screen.getByRole('dialog', { name: '《隐私政策》 v1.5' }))
  // The text arrives through a dynamic import, so the test has to wait for it.
  expect(await dialog.findByText('五、我们如何共享、转让、公开披露信息')).toBeTruthy()
  expect(onChange).not.toHaveBeenCalled()
  await userEvent.click(dialog.getByRole('button', { name: '关闭' }))

  await userEvent.click(screen.getByText(/我已阅读并同意/))
  // The box is controlled and `agreed` stays false here, so a click on the label's words reports
  // true.
  expect(onChange).toHaveBeenCalledExactlyOnceWith(true)
})
