import type { ComponentType, ReactNode } from 'react'
import { Bar } from '#kit/controls/Bar.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { Notice } from '#kit/controls/Notice.tsx'
import { LoadErrorState, LoadingState } from '#kit/data/StateBoxes.tsx'
import type { Action } from '#kit/data/useAction.tsx'
import type { AsyncData } from '#kit/data/useAsyncData.ts'
import type { ShopItem, Wallet } from '#service/api/walletApi.ts'
import { useAuth } from '#service/session.tsx'
import { itemTypeLabel, shopItemName } from '../shopItem.ts'
import styles from './pieces.module.css'

export interface OfPupil {
  studentId: string
}

/** The column of a page that belongs to the signed-in pupil. */
export function PupilColumn({ content: Content }: { content: ComponentType<OfPupil> }) {
  const { studentId } = useAuth()
  return (
    <div className={`page ${styles.column}`}>
      {studentId ? <Content key={studentId} studentId={studentId} /> : <LoadErrorState message="未登录" />}
    </div>
  )
}

type Load<T> = Pick<AsyncData<T>, 'data' | 'loading' | 'loaded' | 'error' | 'reload'>

interface GateProps<Data extends unknown[]> {
  of: [...{ [Place in keyof Data]: Load<Data[Place]> }]
  label: string
  children: (data: NoInfer<Data>) => ReactNode
}

/**
 * The state boxes of several loads. During a reload the content keeps its place under the loading box, out of reach:
 * nothing is done by an old balance, and the page doesn't lose its scroll position.
 */
export function Gate<Data extends unknown[]>({ of, label, children }: GateProps<Data>) {
  const loads: Load<unknown>[] = of
  const isLoading = loads.some(({ loading }) => loading)
  const failed = loads.find(({ error }) => error)
  if (failed?.error && !isLoading) return <LoadErrorState message={failed.error} onRetry={failed.reload} />
  if (!loads.every(({ loaded }) => loaded)) return <LoadingState label={label} />
  return (
    <div className={styles.gate}>
      <div className={styles.column} inert={isLoading}>
        {children(loads.map(({ data }) => data) as Data)}
      </div>
      {isLoading && (
        <div className={styles.waiting}>
          <LoadingState label={label} />
        </div>
      )}
    </div>
  )
}

/** How the last action ended. It follows the pupil down a long page instead of scrolling the page back. */
export function MessageLine({ of: { notice } }: { of: Action }) {
  return (
    notice && (
      <Notice key={notice.text} tone={notice.tone} className={styles.message}>
        {notice.text}
      </Notice>
    )
  )
}

export function WalletPill({ wallet }: { wallet: Wallet | null }) {
  return (
    wallet && (
      <span className={styles.wallet}>
        {wallet.currencyIcon} <b>{wallet.balance}</b> {wallet.currencyName}
      </span>
    )
  )
}

export function ItemName({ item, children }: { item: ShopItem; children?: ReactNode }) {
  return (
    <span className={styles.name}>
      <Chip>{itemTypeLabel(item)}</Chip>
      <b>{shopItemName(item)}</b>
      {children}
    </span>
  )
}

export function Progress({ label, value, target }: { label: string; value: number; target: number }) {
  return (
    <div className={styles.progress}>
      <Bar label={label} value={target > 0 ? Math.round((value / target) * 100) : 0} />
      <span className="small">
        {value} / {target}
      </span>
    </div>
  )
}
