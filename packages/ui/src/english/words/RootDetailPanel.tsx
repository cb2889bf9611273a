import { entryOf } from '#domain/lookup.ts'
import { affixKindOfMorphemeType, isCoreMorpheme, MORPHEME_TYPE_LABELS, normalizeAffix } from '#domain/words.ts'
import { Chip } from '#kit/controls/Chip.tsx'
import type { RootTree } from '#service/api/vocabularyApi.ts'
import { useMorphemeDefs } from '../morphemeStore.ts'
import { MorphemeChip, MorphemeExamples, MorphemeFact } from './MorphemeFacts.tsx'
import { chineseGlossOf } from './rootTree.ts'

/** What the morpheme library, or else the root's own tree, says of the root. */
export function RootDetailPanel({ tree, studentId }: { tree: RootTree; studentId?: string | null }) {
  const keys = [tree.rootKey, ...(tree.variants ?? [])].map(normalizeAffix)
  const defs = useMorphemeDefs(keys, studentId)
  const [def] = defs.values()

  const kind = (def && affixKindOfMorphemeType(def.type)) ?? 'root'
  const meaning = (def?.meanings ?? []).filter((text) => text.trim()).join(' / ') || chineseGlossOf(tree.meaning)
  const variants = def?.variants?.spellings?.length ? def.variants.spellings : (tree.variants ?? [])
  const sound = def?.phonetics || def?.variants?.phonetics
  const isWorthShowing =
    meaning || variants.length > 1 || sound || def?.position || def?.examples?.length || kind !== 'root'
  if (!isWorthShowing) return null

  return (
    <section className="mzd">
      <header className="mzd-head">
        <MorphemeChip type={kind}>{def?.morpheme || tree.rootName || tree.rootKey}</MorphemeChip>
        {def?.etymology && <Chip className="mzd-tag">{def.etymology}</Chip>}
        {def && isCoreMorpheme(def) && (
          <Chip tone="ok" className="mzd-core">
            初中高频
          </Chip>
        )}
        <Chip className="mzd-tag">{def ? 'MARL 词素库' : 'sorlo 词族库'}</Chip>
      </header>
      <MorphemeFact name="含义">{meaning}</MorphemeFact>
      <MorphemeFact name="变体">{variants.length > 1 && variants.join(' / ')}</MorphemeFact>
      <MorphemeFact name="发音">{sound}</MorphemeFact>
      <MorphemeFact name="位置">{def?.position}</MorphemeFact>
      <MorphemeExamples examples={def?.examples} />
      {def && kind !== 'root' && (
        <p className="small">
          MARL 词素库把它记为「{entryOf(MORPHEME_TYPE_LABELS, def.type) ?? def.type}」，本页按 sorlo 的词族根展开 ——
          两边视角不同（构词法 vs 词族）， 不是数据错误。
        </p>
      )}
    </section>
  )
}
