// What every designer's page is laid out with.
import { type ReactNode, useEffect, useRef } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { Notice } from '#kit/controls/Notice.tsx'
import { PageHead } from '#kit/controls/PageHead.tsx'
import { reveal } from '#kit/controls/reveal.ts'
import { Tabs } from '#kit/controls/Tabs.tsx'
import { inPlainWords } from '#kit/data/errorText.ts'
import styles from './designer.module.css'

/** The look of the panel's cards, for what can't bear their class. */
export const DESIGNER_CARD_STYLE = { background: 'var(--card-bg)', border: '1px solid var(--border)', borderRadius: 10 }

type Tone = 'error' | 'ok' | 'warn' | 'muted'
type Holder = { children: ReactNode }

export function DesignerPanel({
  title,
  subtitle,
  sidebar,
  children,
}: Holder & { title: string; subtitle: string; sidebar: ReactNode }) {
  return (
    <div className={`page ${styles.panel}`}>
      <PageHead title={title} note={subtitle} />
      <div className={styles.columns}>
        <section className={`card ${styles.sidebar}`}>{sidebar}</section>
        <section className={`card ${styles.content}`}>{children}</section>
      </div>
    </div>
  )
}

interface TabsProps<Key> {
  tabs: readonly { key: Key; label: string }[]
  active: Key
  onChange: (key: Key) => void
}

export const DesignerTabs = <Key extends string>({ tabs, active, onChange }: TabsProps<Key>) => (
  <Tabs
    label="编辑内容"
    tabs={tabs.map(({ key, label }) => ({ value: key, label }))}
    value={active}
    onChange={onChange}
  />
)

export const DesignerSectionLabel = ({ children }: Holder) => <h2 className={styles.caption}>{children}</h2>

export const DesignerNotice = ({ tone, children }: Holder & { tone?: Tone }) => (
  <Notice tone={tone === 'error' ? 'bad' : tone === 'ok' ? 'ok' : 'info'}>{children}</Notice>
)

export const DesignerHint = ({ tone = 'muted', children }: Holder & { tone?: Tone }) => (
  <p className={styles.hint} data-tone={tone} role={tone === 'error' ? 'alert' : undefined}>
    {children}
  </p>
)

export const DesignerStatusChip = ({ status }: { status?: string }) =>
  status === 'disabled' ? <Chip tone="bad">停用</Chip> : <Chip>启用</Chip>

const CONTENT_ORIGIN_LABELS = new Map([
  ['library', { text: '库中覆盖', tooltip: '库中有该内容的覆盖 doc(保存即落库)' }],
  ['constant', { text: '常量兜底', tooltip: '仅 shared 常量兜底,尚未落库' }],
  ['preset', { text: '库(预设)', tooltip: '库中有 doc,且命中 shared 预设表' }],
  ['custom', { text: '库(自建)', tooltip: '库中有 doc,shared 预设表没有' }],
])

export function ContentOriginBadge({ origin = '' }: { origin?: string }) {
  const { text, tooltip } = CONTENT_ORIGIN_LABELS.get(origin) ?? CONTENT_ORIGIN_LABELS.get('constant')!
  return <Chip title={tooltip}>{text}</Chip>
}

/** The chips at the end of a record's row. */
export const RecordChips = ({ of }: { of: { status?: string; origin?: string } }) => (
  <>
    {of.status === 'disabled' && <DesignerStatusChip status={of.status} />}
    <ContentOriginBadge origin={of.origin} />
  </>
)

interface ListItemProps extends Holder {
  active: boolean
  onClick: () => void
  title?: string
  icon?: string
  /** Stands at the right; the name gives way to it. */
  end?: ReactNode
}

export function DesignerListItem({ active, icon, end, children, ...rest }: ListItemProps) {
  return (
    <button type="button" className={styles.item} aria-current={active} {...rest}>
      {icon && <span aria-hidden>{icon}</span>}
      <span className={styles.name}>{children}</span>
      {end}
    </button>
  )
}

export const DesignerList = ({ children }: Holder) => <div className={styles.list}>{children}</div>

interface ListStateProps {
  of: { loading: boolean; error: string | null; items: readonly unknown[] }
  failed?: string
}

/** What stands above a list while it loads, or when it could not be loaded. */
export function DesignerListState({ of: { loading, error, items }, failed = '列表加载失败:' }: ListStateProps) {
  if (error) return <DesignerNotice tone="error">{failed + inPlainWords(error)}</DesignerNotice>
  return loading && items.length === 0 && <p className="muted">加载中…</p>
}

interface FormProps extends Holder {
  /** Disables every control inside. */
  locked: boolean
  /** For a form below its list: it comes into view whenever this count of opened records changes. */
  opened?: number
}

export function DesignerForm({ locked, opened, children }: FormProps) {
  const form = useRef<HTMLFieldSetElement>(null)
  useEffect(() => {
    if (opened) reveal(form.current)
  }, [opened])
  return (
    <fieldset ref={form} className={styles.stack} data-apart={opened ? '' : undefined} disabled={locked}>
      {children}
    </fieldset>
  )
}

export const DesignerButtons = ({ children }: Holder) => <div className={`row ${styles.buttons}`}>{children}</div>

interface SaveProps {
  busy: boolean
  enabled: boolean
  onClick: () => void
  children?: string
}

export const SaveButton = ({ busy, enabled, onClick, children = '保存' }: SaveProps) => (
  <Button tone="primary" busy={busy} disabled={!enabled} onClick={onClick}>
    {busy ? '保存中…' : children}
  </Button>
)

export const DesignerStage = ({ children }: Holder) => <div className={styles.stage}>{children}</div>
