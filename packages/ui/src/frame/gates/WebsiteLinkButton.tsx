/*
 * A link styled as a button that opens the public site in a new tab.
 */
import { PUBLIC_SITE } from '#service/config.ts'

export function WebsiteLinkButton({ label }: { label: string }) {
  return (
    <a className="btn" href={PUBLIC_SITE} target="_blank" rel="noopener noreferrer">
      {label}
    </a>
  )
}
