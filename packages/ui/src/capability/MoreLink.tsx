import { ChevronRight } from 'lucide'
import type { ReactNode } from 'react'
import { Link } from 'react-router'
import { Icon } from '#kit/controls/Icon.tsx'
import styles from './MoreLink.module.css'

/** Where parents and pupils find the capability tree. */
export const treePathFor = (isParent: boolean): string => (isParent ? '/parent/tree' : '/capability-tree')

/** Leads from a summary to the page that tells more. */
export function MoreLink({ to, children }: { to: string; children: ReactNode }) {
  return (
    <Link to={to} className={styles.link}>
      {children}
      <Icon of={ChevronRight} size={14} />
    </Link>
  )
}
