import { useMemo, useState } from 'react'
import { useNavigate } from 'react-router'
import { Button } from '#kit/controls/Button.tsx'
import { Notice } from '#kit/controls/Notice.tsx'
import { inPlainWords } from '#kit/data/errorText.ts'
import type { TreeSnapshot } from '#service/api/englishTreeApi.ts'
import { useAuth } from '#service/session.tsx'
import { LeafRadialMenu } from '../menu/LeafRadialMenu.tsx'
import type { ScreenPoint } from '../model/viewport.ts'
import { RootWordSearchPanel } from '../search/RootWordSearchPanel.tsx'
import { useRootWordSearch } from '../search/useRootWordSearch.ts'
import { ElementLeafCard } from '../study/ElementLeafCard.tsx'
import { WordLeafDrill } from '../study/WordLeafDrill.tsx'
import { WordStudyCard } from '../study/WordStudyCard.tsx'
import { EnglishTreeView } from '../view/EnglishTreeView.tsx'
import { EnglishTreeWordImagery, imageryOfWord } from '../wordImagery.ts'
import { leafPracticeUrl, wordPracticeUrl } from './practiceLinks.ts'
import { TreeHeader } from './TreeHeader.tsx'
import { useCandies } from './useCandies.ts'
import { useGrownTree } from './useGrownTree.ts'
import './page.css'

export { WORD_STUDY_SESSION_LABEL } from './practiceLinks.ts'

const STAGE = 'junior'

function summaryOf({ leaves, counts, sourceHash }: TreeSnapshot): string {
  const { slots, primitives } = counts ?? {}
  const more = [slots && `${slots} 槽`, primitives && `${primitives} 图元`, sourceHash && `sourceHash ${sourceHash}`]
  return [`${leaves?.length ?? 0} 片词槽叶`, ...more].filter(Boolean).join(' · ')
}

export function EnglishTreePage() {
  const { studentId } = useAuth()
  const navigate = useNavigate()
  const tree = useGrownTree(studentId, STAGE)
  const sweets = useCandies(tree)
  const { snapshot, scene, sceneLoad, leafStages } = tree
  const grown = tree.cut.data
  const search = useRootWordSearch(grown?.rootWords, sceneLoad.data?.data?.rootWords)

  const [activeSunId, setActiveSunId] = useState<string | null>(null)
  const [selectedKey, setSelectedKey] = useState<string | null>(null)
  const [leafMenu, setLeafMenu] = useState<{ leafKey: string; anchor: ScreenPoint } | null>(null)
  const [wordMenu, setWordMenu] = useState<{ word: string; anchor: ScreenPoint } | null>(null)
  const [imageryWord, setImageryWord] = useState<string | null>(null)
  const [studyWord, setStudyWord] = useState<string | null>(null)

  const lowEnd = document.documentElement.hasAttribute('data-low-end')
  const isDrawn = Boolean(scene?.enabled && grown) && !lowEnd
  const imageryWords = useMemo(
    () => new Set(isDrawn ? grown?.rootWords?.map(({ w }) => w).filter((word) => imageryOfWord(word)) : []),
    [isDrawn, grown],
  )

  const leafOf = (key?: string | null) => grown?.leaves.find(({ leafKey }) => leafKey === key)
  const selected = leafOf(selectedKey)
  const pressed = leafOf(leafMenu?.leafKey)
  const hasEntry = wordMenu !== null && imageryOfWord(wordMenu.word) !== null
  const practise = (url: string | null) => url && navigate(url)
  const unselect = () => setSelectedKey(null)

  return (
    <div className="etree-page-host">
      <div className="etree-page">
        <TreeHeader
          tree={tree}
          hasPupil={Boolean(studentId)}
          candyLeafCounts={sweets.leafCounts}
          imageryWords={imageryWords.size}
          isSearching={search.isOpen}
          onSearch={search.open}
        />
        <div className="etree-page-stages">
          <span>一棵树，从下往上长：小学 → 初中 → 高中（同一语法点的低学段叶先出现）</span>
          {sceneLoad.loading && <span>加载场景…</span>}
          {sceneLoad.error && (
            <>
              <strong>场景接口不可用：{inPlainWords(sceneLoad.error)}</strong>
              <Button small onClick={sceneLoad.reload}>
                重试
              </Button>
            </>
          )}
          {!studentId && <strong>未关联学生档案，练习不可用</strong>}
        </div>
        <div className="etree-page-notice">
          {sweets.notice && <Notice tone={sweets.notice.tone}>{sweets.notice.text}</Notice>}
        </div>
        <EnglishTreeView
          fill
          snapshot={snapshot}
          scene={scene}
          stage={STAGE}
          leafStages={leafStages}
          activeSunId={activeSunId}
          lowEnd={lowEnd}
          imageryWords={imageryWords}
          isLoading={sceneLoad.loading}
          fruits={tree.earned?.fruits}
          candies={sweets.candies}
          candyThreshold={sweets.threshold}
          candyLeafCounts={sweets.leafCounts}
          claimingCandy={sweets.claiming}
          highlightWords={search.highlightWords}
          focusWord={search.focusWord}
          onSelectLeaf={setSelectedKey}
          onToggleSun={(id) => setActiveSunId(id === activeSunId ? null : id)}
          onClaimCandy={sweets.claim}
          onLongPressLeaf={(leafKey, anchor) => setLeafMenu({ leafKey, anchor })}
          onLongPressRootWord={(word, anchor) => {
            setWordMenu({ word, anchor })
            setLeafMenu(null)
          }}
        />
        {snapshot.enabled && <p className="etree-page-summary">{summaryOf(snapshot)}</p>}
      </div>

      {selected?.kind === 'element' && <ElementLeafCard leaf={selected} onClose={unselect} />}
      {selected && selected.kind !== 'element' && studentId && (
        <WordLeafDrill
          studentId={studentId}
          leaf={selected}
          leafStage={leafStages[selected.leafKey] ?? 0}
          onPatch={tree.patchLeaf}
          onClose={unselect}
        />
      )}
      {leafMenu && pressed && (
        <LeafRadialMenu
          anchor={leafMenu.anchor}
          leafLabel={pressed.label ?? ''}
          pointLabel={pressed.shortName}
          onPractice={() => practise(leafPracticeUrl(pressed))}
          onClose={() => setLeafMenu(null)}
        />
      )}
      {wordMenu && (
        <LeafRadialMenu
          anchor={wordMenu.anchor}
          leafLabel={wordMenu.word}
          pointLabel={hasEntry ? '根茎词点 · 可练' : '根茎词点'}
          learnEnabled
          practiceLocked={!hasEntry}
          viewEnabled={hasEntry}
          onPractice={() => practise(wordPracticeUrl(wordMenu.word))}
          onLearn={() => setImageryWord(wordMenu.word)}
          onView={() => setStudyWord(wordMenu.word)}
          onClose={() => setWordMenu(null)}
        />
      )}
      {imageryWord && <EnglishTreeWordImagery word={imageryWord} onClose={() => setImageryWord(null)} />}
      {studyWord && studentId && (
        <WordStudyCard studentId={studentId} word={studyWord} onClose={() => setStudyWord(null)} />
      )}
      {search.isOpen && <RootWordSearchPanel {...search.panel} canHighlight={isDrawn} />}
    </div>
  )
}
