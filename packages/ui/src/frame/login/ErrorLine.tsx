/*
 * Shows an error text with an icon, as an alert that screen readers announce.
 */
import { CircleAlert } from 'lucide'
import { LoginIcon } from './icons.tsx'

export function ErrorLine({ children }: { children: string }) {
  return (
    <p className="notice bad" role="alert">
      <LoginIcon of={CircleAlert} />
      <span className="notice-text">{children}</span>
    </p>
  )
}
