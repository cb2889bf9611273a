import { Bar } from '#kit/controls/Bar.tsx'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { ChipButton } from '#kit/controls/Chip.tsx'
import { inPlainWords } from '#kit/data/errorText.ts'
import { formatPercent, formatRatio } from '#kit/format.ts'
import type { EnglishTreeGrowth } from '#service/api/englishTreeApi.ts'
import { clampGrowth, GROWTH_MIN } from '../model/growthCut.ts'
import { GROWTH_PRESETS } from './growthOverride.ts'
import type { GrownTree } from './useGrownTree.ts'

interface Props {
  tree: GrownTree
  hasPupil: boolean
  isDebugOpen: boolean
  onToggleDebug: () => void
}

function whyNoGrowth({ loading, error }: GrownTree['growthLoad'], hasPupil: boolean): string {
  if (loading) return '正在按学习数据计算生长值…'
  if (!hasPupil) return '未关联学生档案：显示全量树。'
  return error ? `生长值接口不可用（${inPlainWords(error)}），显示全量树。` : '树开关未启用：显示全量树。'
}

/** What the growth value is made of, and the means to try another. */
export function GrowthPanel({ tree, hasPupil, isDebugOpen, onToggleDebug }: Props) {
  const { earned, override } = tree
  return (
    <Card className="etree-growth-panel">
      {earned ? <Powers of={earned} /> : <p>{whyNoGrowth(tree.growthLoad, hasPupil)}</p>}
      <div>
        <Button small tone="quiet" aria-expanded={isDebugOpen} onClick={onToggleDebug}>
          🛠 调试{override !== null && `（当前覆盖 ${formatRatio(override)}）`}
        </Button>
      </div>
      {isDebugOpen && <Override tree={tree} />}
    </Card>
  )
}

function Powers({ of: { root, leaf, coupling } }: { of: EnglishTreeGrowth }) {
  return (
    <>
      <p className="etree-growth-sum">
        <span>{`根 ${formatPercent(root.power)}（掌握 ${root.mastered} / ${root.words} 词，已碰 ${root.touched}）`}</span>
        <span>
          {`叶 ${formatPercent(leaf.power)}（语法点成熟 ${leaf.reqMature} / ${leaf.reqIds}，要素叶达标 ${leaf.leavesCovered} / ${leaf.leaves}）`}
        </span>
        <span>协同 ×{formatRatio(coupling)}</span>
      </p>
      <div className="etree-growth-bars">
        <span>根</span>
        <Bar label="根" value={root.power} max={1} className="etree-growth-root" />
        <span>{formatPercent(root.power)}</span>
        <span>叶</span>
        <Bar label="叶" value={leaf.power} max={1} tone="ok" />
        <span>{formatPercent(leaf.power)}</span>
      </div>
      <div className="small">
        <p>
          {
            '根词：等级（L1—L4 档位）＋ 通过量（证据条数）＋ 掌握分，按教材难度加权（d5 权重 1.6 倍）； 叶：每个语法点下全部要素叶达标才算「成熟」。'
          }
        </p>
        <p>
          <em>根叶相辅相成</em>
          {'：一侧拉满、另一侧为零时， 生长值最多约 47%（不是 100%）—— 只刷单词或只刷语法都长不成大树。'}
        </p>
        <p>果：叶成熟才结果；同段根词掌握 ≥40% 才由青果转红果。</p>
      </div>
    </>
  )
}

function Override({ tree: { growth, override, setOverride } }: { tree: GrownTree }) {
  return (
    <>
      <div className="row">
        <input
          type="range"
          aria-label="手动调试生长值"
          min={GROWTH_MIN}
          max={1}
          step={0.01}
          value={growth}
          onChange={(event) => setOverride(clampGrowth(event.target.value))}
        />
        <b>{formatRatio(growth)}</b>
        <ChipButton on={override === null} onClick={() => setOverride(null)}>
          回自动
        </ChipButton>
        <div className="etree-growth-quick">
          {GROWTH_PRESETS.map(({ label, value }) => (
            <ChipButton key={label} on={Math.abs(growth - value) < 0.005} onClick={() => setOverride(value)}>
              {label} {formatPercent(value)}
            </ChipButton>
          ))}
        </div>
      </div>
      <p className="small">
        调试值只在本机记住（<code>growth.v2</code>
        {'），不影响别人、不写后端； 切回「回自动」即跟随学习数据。枝与根从附着点一点点伸展，枝越多也越长、越粗。'}
        <em>1.00 = 当前全量</em>
        {'（D62 口径 80% 内容丰度）；骨架（4 个语法域 + 8 条主根）在任何档位都保留。'}
        <br />
        枝末糖豆的「每答对一题 +N」= 该枝现在有几片叶：叶还没长出来的枝上不结果实。
      </p>
    </>
  )
}
