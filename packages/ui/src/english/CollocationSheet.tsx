import { useState } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { classes } from '#kit/controls/classes.ts'
import { ConfirmModal } from '#kit/dialogs/ConfirmModal.tsx'
import { Drawer } from '#kit/dialogs/Drawer.tsx'
import { grouped } from '#kit/format.ts'
import type { CollocationHit } from './collocationScanner.ts'
import styles from './words/CollocationSheet.module.css'

type Collect = (phrase: string, options: { viewed: boolean }) => unknown

interface ControllerOptions {
  /** The phrase that is being collected. */
  collecting?: string | null
  onCollect: Collect
  /** Why the last phrase could not be collected. */
  msg?: string | null
  /** Looking at an explanation collects the phrase; ask first. */
  confirmBeforeView?: boolean
}

/** What a click on a marked collocation opens: `open` goes to the marked text, `sheet` somewhere on the page. */
export function useCollocationSheet(
  hits: readonly CollocationHit[],
  { collecting, onCollect, msg, confirmBeforeView }: ControllerOptions,
) {
  const [shown, setShown] = useState<string | null>(null)
  const [asked, setAsked] = useState<string | null>(null)
  const view = (phrase: string, collected = false) => {
    setAsked(null)
    setShown(phrase)
    if (!collected) onCollect(phrase, { viewed: true })
  }
  const open = (phrase: string) => {
    const hit = hits.find((entry) => entry.phrase.trim() === phrase.trim())
    if (!hit) return
    if (confirmBeforeView && !hit.collected) setAsked(hit.phrase)
    else view(hit.phrase, hit.collected)
  }

  const sheet = (
    <>
      <ConfirmModal
        open={asked !== null}
        title="查看这条搭配的解释？"
        confirmText="查看解释"
        cancelText="先不看"
        onConfirm={() => view(asked ?? '')}
        onCancel={() => setAsked(null)}
      >
        「{asked}」会收进你的搭配本，之后可以随时复习。
      </ConfirmModal>
      <CollocationDetailSheet
        hit={hits.find(({ phrase }) => phrase === shown)}
        collecting={collecting}
        msg={msg}
        onClose={() => setShown(null)}
        onCollect={onCollect}
      />
    </>
  )
  return { open, sheet }
}

/** A further name; the linter knows the hook by its own. */
export { useCollocationSheet as CollocationSheetController }

const SLOTS: ReadonlySet<string> = new Set(['sth', 'sb', 'somebody', 'something'])
const isSlot = (token: string) => SLOTS.has(token.toLowerCase())

interface CollocationDetailSheetProps extends Pick<ControllerOptions, 'collecting' | 'msg' | 'onCollect'> {
  hit?: CollocationHit | null
  onClose: () => void
}

/** What a collocation is made of, means, and how much it is used. */
export function CollocationDetailSheet({ hit, collecting, msg, onClose, onCollect }: CollocationDetailSheetProps) {
  if (!hit) return null
  const { phrase, n, head, freq = 0, pmi, collected } = hit
  const tokens = hit.tokens ?? []
  const senses = hit.senses ?? []
  const about = [n && `${n} 个词`, head && `中心词 ${head}`, hit.examLevels?.join(' / ')]
  const busy = collecting === phrase
  return (
    <Drawer open title={phrase} subtitle={about.filter(Boolean).join(' · ')} width={460} onClose={onClose}>
      <div className={styles.skeleton}>
        {tokens.map((token, index) => (
          <span key={index} className={classes(styles.token, isSlot(token) && 'is-slot')}>
            {token}
          </span>
        ))}
      </div>
      {tokens.some(isSlot) && <p className="small">画了框的位置可以换成别的词，用法不变。</p>}
      <section>
        <h3>意思</h3>
        {senses.length > 0 ? (
          <ul className={styles.senses}>
            {senses.map((sense, index) => (
              <li key={index}>{sense}</li>
            ))}
          </ul>
        ) : (
          <p className="muted">库里还没收中文释义（这条来自语料里的高频组合）。</p>
        )}
      </section>
      <section>
        <h3>使用情况</h3>
        <p className="muted">
          {freq > 0 ? `语料出现 ${grouped(freq)} 次` : '语料频次未知'}
          {typeof pmi === 'number' && ` · 组合紧密度 PMI ${pmi}`}
        </p>
      </section>
      <footer className={styles.action}>
        {collected ? (
          <Chip tone="ok">已收进搭配本</Chip>
        ) : (
          <Button tone="primary" busy={busy} onClick={() => onCollect(phrase, { viewed: true })}>
            {busy ? '收录中…' : '收进搭配本'}
          </Button>
        )}
        {msg && !collected && (
          <span className={styles.message} role="status">
            {msg}
          </span>
        )}
      </footer>
    </Drawer>
  )
}
