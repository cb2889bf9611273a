import { type Store, useStore } from '#service/store.ts'
import { type CandySupply, countCandies } from './targets.ts'
import type { DrawStats } from './useTreeCanvas.ts'

interface Props {
  stage: string
  treeVersion: string
  lod: number
  stats: Store<DrawStats>
  leafButtons: number
  supply: CandySupply | null
}

/** The toolbar's small print. */
export function DrawingFigures({ stage, treeVersion, lod, stats, leafButtons, supply }: Props) {
  const { primitives, labels, fps, particles, frameMs } = useStore(stats)
  const candies = supply && countCandies(supply)
  return (
    <div className="etree-figures">
      <p>
        <span>{`${stage} · ${treeVersion}`}</span>
        <span>{`LOD L${lod} · ${primitives} 图元 · 枝干文字 ${labels} · 矢量直绘（无瓦片）`}</span>
      </p>
      <p>
        <span>{`${fps} fps · 粒子 ${particles} · 单帧 ${primitives} 图元 · 直绘 ${frameMs}ms`}</span>
        <span>{`${leafButtons} 叶可点（DOM ≤ 40）`}</span>
        {candies && (
          <span className={candies.ripe > 0 ? 'etree-ripe' : undefined}>
            {`枝末糖豆 ${candies.ripe} 颗可收 · 共 ${candies.twigs} 枝`}
          </span>
        )}
      </p>
    </div>
  )
}
