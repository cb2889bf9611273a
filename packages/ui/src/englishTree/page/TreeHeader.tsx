import { useState } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { formatPercent } from '#kit/format.ts'
import type { GrowthCutStats } from '../model/growthCut.ts'
import { ROOT_WORD_DIFFICULTY_RGB } from '../paint/rootWordDots.ts'
import { GrowthPanel } from './GrowthPanel.tsx'
import type { GrownTree } from './useGrownTree.ts'

interface Props {
  tree: GrownTree
  hasPupil: boolean
  candyLeafCounts: Record<string, number>
  imageryWords: number
  isSearching: boolean
  onSearch: () => void
}

function growthSource({ override, earned, growthLoad }: GrownTree): string {
  if (override !== null) return '调试'
  if (earned) return '自动'
  return growthLoad.loading ? '计算中' : '全量'
}

function countsText(stats: GrowthCutStats, candyLeafCounts: number[]): string {
  const { branches, branchesFull, leaves, leavesFull, roots, rootsFull, rootWords, rootWordsFull } = stats
  const bearing = candyLeafCounts.filter((count) => count > 0).length
  const candies = candyLeafCounts.length > 0 ? ` · 糖豆枝 ${bearing} / ${candyLeafCounts.length}` : ''
  return `枝 ${branches} / ${branchesFull} · 叶 ${leaves} / ${leavesFull} · 根 ${roots} / ${rootsFull} · 根词 ${rootWords} / ${rootWordsFull}${candies}`
}

export function TreeHeader({ tree, hasPupil, candyLeafCounts, imageryWords, isSearching, onSearch }: Props) {
  const [isPanelOpen, setPanelOpen] = useState(false)
  const [isDebugOpen, setDebugOpen] = useState(false)
  const { green = 0, red = 0 } = tree.earned?.fruitCounts ?? {}
  return (
    <>
      <header className="etree-page-head">
        <div className="row spread">
          <div className="etree-page-name">
            <h1 className="etree-page-title">英语 · 知识大树</h1>
            <p className="etree-page-sub">v3.18.0 单树单干 · 986 叶（944 要素叶 + 42 词槽叶）· 点叶练习</p>
          </div>
          <div className="row">
            <Button
              tone={isPanelOpen ? 'soft' : 'plain'}
              aria-expanded={isPanelOpen}
              onClick={() => setPanelOpen(!isPanelOpen)}
            >
              <span aria-hidden>🌱</span>
              <b>生长值 {formatPercent(tree.growth)}</b>
              <Chip tone={tree.override === null ? 'ok' : 'warn'}>{growthSource(tree)}</Chip>
              <span className="small">{isPanelOpen ? '收起' : '详情'}</span>
            </Button>
            <Button
              tone={isSearching ? 'soft' : 'plain'}
              aria-label="搜索根部的单词（快捷键 Ctrl+F）"
              aria-expanded={isSearching}
              onClick={onSearch}
            >
              <span aria-hidden>🔍</span>
              查词
              <span className="small">Ctrl+F</span>
            </Button>
          </div>
        </div>
        {/* biome-ignore lint/a11y/noNoninteractiveTabindex: a phone's row scrolls, with the keyboard too */}
        <div className="etree-page-legend" tabIndex={0}>
          <p className="small">{countsText(tree.cut.stats, Object.values(candyLeafCounts))}</p>
          <div className="row">
            <Chip
              role="img"
              className="etree-imagery-chip"
              title="长按带 ◈ 的词点，点「学习」打开该词的学习页"
              aria-label={`有学习页的根词 ${imageryWords} 个`}
            >
              <span>◈</span>
              有学习页 {imageryWords}
            </Chip>
            <Chip
              role="img"
              className="etree-difficulty-chip"
              title="根部每个单词的颜色 = 教材阶梯难度（1 最易 → 5 最难，越难越深越红）"
              aria-label="根部单词难度色阶：1 最易，5 最难"
            >
              {ROOT_WORD_DIFFICULTY_RGB.map((rgb) => (
                <i key={rgb} style={{ background: `rgb(${rgb})` }} />
              ))}
              词难 1→5
            </Chip>
            {(green > 0 || red > 0) && (
              <Chip
                role="img"
                className="etree-fruit-chip"
                title="果实：叶侧成熟（该枝全部要素叶达标）才结果；同段根词掌握 ≥40% 才由青转红"
                aria-label={`果实：青 ${green} 颗，红 ${red} 颗`}
              >
                <i />
                <i />
                {`果 青${green} · 红${red}`}
              </Chip>
            )}
          </div>
        </div>
      </header>
      {isPanelOpen && (
        <GrowthPanel
          tree={tree}
          hasPupil={hasPupil}
          isDebugOpen={isDebugOpen}
          onToggleDebug={() => setDebugOpen(!isDebugOpen)}
        />
      )}
    </>
  )
}
