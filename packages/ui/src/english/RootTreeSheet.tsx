import { useCallback, useState } from 'react'
import { type AffixKind, normalizeAffix } from '#domain/words.ts'
import { Drawer } from '#kit/dialogs/Drawer.tsx'
import type { RootTree } from '#service/api/vocabularyApi.ts'
import { MorphemeDefCard } from './MorphemeCard.tsx'
import type { MarkHit } from './MorphemeText.tsx'
import { useMorphemeDefs } from './morphemeStore.ts'
import { RootDetailPanel } from './words/RootDetailPanel.tsx'
import { isDerivationRoot } from './words/rootTree.ts'
import { useRootTree } from './words/useRootTree.ts'
import { WordSplitTable } from './words/WordSplitTable.tsx'

type SheetTarget = Exclude<MarkHit, { kind: 'root' }> | { kind: 'root'; rootKey: string; word?: string }

/**
 * What a click on a marked word opens: `onHit` goes to the marked text, `onHitRoot` to single root-marked words,
 * and `sheet` stands somewhere on the page.
 */
export function useRootTreeSheet(studentId: string | null | undefined) {
  const [target, setTarget] = useState<SheetTarget | null>(null)
  const onHit = useCallback((hit: MarkHit) => setTarget(hit), [])
  const onHitRoot = useCallback((rootKey: string) => setTarget({ kind: 'root', rootKey }), [])
  const shared = { open: true, studentId, onClose: () => setTarget(null) }

  const sheet =
    target &&
    (target.kind === 'root' ? (
      <RootTreeSheet rootKey={target.rootKey} focusWord={target.word} {...shared} />
    ) : (
      <MorphemeSheet morphemeKey={target.key} role={target.role} word={target.word} {...shared} />
    ))
  return { onHit, onHitRoot, sheet }
}

/** A further name; the linter knows the hook by its own. */
export { useRootTreeSheet as RootTreeSheetController }

interface SheetProps {
  open: boolean
  studentId?: string | null
  onClose: () => void
}

interface RootTreeSheetProps extends SheetProps {
  rootKey?: string | null
  /** The word that was clicked. */
  focusWord?: string
  /** The tree, where it is known already: then nothing is loaded. */
  initialData?: RootTree | null
}

/** The words that grew from one root. */
export function RootTreeSheet({ open, rootKey, ...rest }: RootTreeSheetProps) {
  return open && rootKey ? <OpenRootTree key={rootKey} rootKey={rootKey} {...rest} /> : null
}

type OpenRootTreeProps = Omit<RootTreeSheetProps, 'open'> & { rootKey: string }

function OpenRootTree({ initialData, ...shown }: OpenRootTreeProps) {
  const { data, loading } = useRootTree(initialData ? null : shown.rootKey, shown.studentId)
  return rootTreeDrawer({ ...shown, tree: initialData ?? data, loading })
}

interface RootTreeDrawer extends Omit<RootTreeSheetProps, 'open' | 'initialData'> {
  rootKey: string
  tree: RootTree | null
  loading?: boolean
}

/** A plain function, so that a sheet that is open already stays open when it turns out to show a root. */
function rootTreeDrawer({ rootKey, focusWord, studentId, onClose, tree, loading }: RootTreeDrawer) {
  const differs = (text: string) => text.toLowerCase() !== rootKey.toLowerCase()
  const variants = tree?.variants?.filter(differs) ?? []
  const subtitle = [
    tree && `同族 ${tree.treeSize} 词`,
    variants.length > 0 && `变体 ${variants.join(' / ')}`,
    focusWord && differs(focusWord) && `从 ${focusWord} 点入`,
  ]
  return (
    <Drawer
      open
      title={`词根 ${rootKey}`}
      subtitle={subtitle.filter(Boolean).join(' · ')}
      width={520}
      onClose={onClose}
    >
      {loading && <p className="muted">加载派生树…</p>}
      {tree && (
        <>
          <RootDetailPanel tree={tree} studentId={studentId} />
          <WordSplitTable tree={tree} />
        </>
      )}
      {!tree && !loading && <p className="muted">这棵树没有数据(词根可能已下线或数据未导入)</p>}
    </Drawer>
  )
}

interface MorphemeSheetProps extends SheetProps {
  morphemeKey: string
  role: AffixKind
  word: string
}

/** What a morpheme means; one that words are derived from opens as a root. */
export function MorphemeSheet({ open, ...rest }: MorphemeSheetProps) {
  return open && <OpenMorpheme key={rest.morphemeKey} {...rest} />
}

function OpenMorpheme({ morphemeKey, role, word, studentId, onClose }: Omit<MorphemeSheetProps, 'open'>) {
  const defs = useMorphemeDefs([morphemeKey], studentId)
  const { data: tree, loading } = useRootTree(role === 'suffix' ? null : morphemeKey, studentId)
  if (loading) {
    return (
      <Drawer open title="词素" width={520} onClose={onClose}>
        <p className="muted">加载中…</p>
      </Drawer>
    )
  }
  if (isDerivationRoot(tree, morphemeKey)) {
    return rootTreeDrawer({ rootKey: tree.rootKey, focusWord: word, studentId, onClose, tree })
  }
  const def = defs.get(normalizeAffix(morphemeKey))
  return (
    <Drawer open title="词素" width={420} onClose={onClose}>
      {def ? (
        <MorphemeDefCard def={def} studentId={studentId} />
      ) : (
        <p className="muted">词素库里没有「{morphemeKey}」的解释</p>
      )}
    </Drawer>
  )
}
