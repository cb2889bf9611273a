import { ChevronRight } from 'lucide'
import type { ReactNode } from 'react'
import { Link } from 'react-router'
import { Icon } from '#kit/controls/Icon.tsx'
import { persistedKey } from '#kit/forms/persistentState.ts'
import { webStorage } from '#service/store.ts'
import styles from './MoreLink.module.css'

/** Where parents and pupils find the capability tree. */
export const treePathFor = (isParent: boolean): string => (isParent ? '/parent/tree' : '/capability-tree')

/** Before the way to the capability tree: it opens in the view that was chosen last. */
const openTreeAt = (view: 'sync' | 'dimension') => () => webStorage.setJson(persistedKey('capTree.view'), view)
export const openTreeAtDimensions = openTreeAt('dimension')
export const openTreeAtTextbook = openTreeAt('sync')

/** Leads from a summary to the page that tells more. */
export function MoreLink({ to, onClick, children }: { to: string; onClick?: () => void; children: ReactNode }) {
  return (
    <Link to={to} className={styles.link} onClick={onClick}>
      {children}
      <Icon of={ChevronRight} size={14} />
    </Link>
  )
}
