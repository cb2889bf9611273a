// Tells designers what the pupils' side will make of a drawing.
import { memo } from 'react'
import { readBodyAnchors } from '../../svg/anchors.ts'
import { fillPicture } from '../../svg/designerPet.ts'
import { parseRigSvg } from '../../svg/rigSvg.ts'
import { parseSvgTree, svgTreeToElements } from '../../svg/svgTree.ts'
import { validatePetSvg } from '../../svg/validatePetSvg.ts'
import styles from './designer.module.css'
import { DesignerHint } from './panel.tsx'
import { unknownPartIds } from './readSvg.ts'

type Props = { source: string }

export const SvgSourcePreview = memo(({ source, size = 120 }: Props & { size?: number }) => {
  const elements = validatePetSvg(source).ok ? svgTreeToElements(parseSvgTree(source).map(fillPicture), 'pv') : []
  if (elements.length === 0) {
    return (
      <div className={styles.placeholder} style={{ width: size, height: size }}>
        {source.trim() ? '无法预览' : '无预览'}
      </div>
    )
  }
  return (
    <svg width={size} height={size} viewBox="0 0 120 120" role="img" aria-label="款式预览">
      {elements}
    </svg>
  )
})

const OPTIONAL_ANCHORS = ['head', 'neck', 'chest', 'torso'] as const
const NO_BODY_ANCHOR =
  "未发现 `#q-anchor-body` 锚点 —— 学生端将**只渲染本体、不叠加服装/配饰**(不会报错)。 如需换装,请在库 SVG 里加一个 `<ellipse id='q-anchor-body' …>` 声明身体椭圆。"

export const BodyAnchorHint = memo(({ source }: Props) => {
  if (!source.trim()) return null
  const anchors = readBodyAnchors(source)
  if (!anchors) return <DesignerHint tone="warn">{NO_BODY_ANCHOR}</DesignerHint>
  const optional = OPTIONAL_ANCHORS.filter((name) => anchors[name]).join(' / ')
  return (
    <DesignerHint tone="ok">
      已声明锚点 `#q-anchor-body`{optional && `(可选锚点:${optional})`} · 支持换装叠加
    </DesignerHint>
  )
})

const HOW_TO_RIG =
  '想让它**跟随鼠标 / 独立摆耳眨眼**？用 `<g id="q-part-<部件名>">…</g>` 标注部件 即可获得骨骼动作(部件名:body / head / earL / earR / eyes / mouth / tail / hair / armL / armR / legL / legR / footL / footR / shadow …)。不标注也能正常显示,只是**整只一起动**。'
const NO_RIG = '检测到 `q-part-*` 部件声明,但**未启用骨骼**'
const BECAUSE_OF_NAMES = ' —— 原因是**部件名不在允许清单**里(下面已点名)。'
const USUAL_CAUSES = ' —— 常见原因:根 `<svg>` 的 `viewBox` 不是 `0 0 120 120`(需与内置同坐标系),或消毒未通过。'
const UNKNOWN_NAMES =
  ' —— 合法名字见上(形如 `q-part-body` / `q-part-headL` 之类**不在**清单里的 都会被当成普通图形渲染,**不参与任何动作**(且不报错)。'
const RIGGED = ' · 学生端走**骨骼通道**(跟随鼠标、独立摆耳眨眼、状态动作、粒子)'
const IGNORED = '以下声明被**忽略**(部件名不在允许清单,会当普通图形渲染、不参与动作):'
const NO_PIVOT =
  ' —— 旋转/缩放支点将取默认 `(60,60)`,看起来会「绕着身体转」。 建议在该部件组内加一个 `<circle id="q-pivot-<部件名>" cx="…" cy="…" r="0"/>` (整只的支点用 `id="q-pivot-root"`)。'

export const RigPartsHint = memo(({ source }: Props) => {
  if (!source.trim()) return null
  if (!/id\s*=\s*["']q-part-/.test(source)) return <DesignerHint>{HOW_TO_RIG}</DesignerHint>
  const unknown = validatePetSvg(source).ok ? [...unknownPartIds(parseSvgTree(source))].join(' / ') : ''
  const rig = parseRigSvg(source)
  if (!rig) {
    return (
      <>
        <DesignerHint tone="warn">
          {NO_RIG + (unknown ? BECAUSE_OF_NAMES : USUAL_CAUSES)}修正后该品种会自动走骨骼通道。
        </DesignerHint>
        {unknown && <DesignerHint>部件名不认识:{unknown + UNKNOWN_NAMES}</DesignerHint>}
      </>
    )
  }
  const pivotless = rig.nodes.flatMap(({ part, pivot }) => (pivot ? [] : [part])).join(' / ')
  return (
    <>
      <DesignerHint tone="ok">
        已声明部件({rig.parts.length}):{rig.parts.join(' / ') + RIGGED}
      </DesignerHint>
      {unknown && <DesignerHint tone="warn">{IGNORED + unknown}</DesignerHint>}
      {pivotless && <DesignerHint>未声明关节锚点:{pivotless + NO_PIVOT}</DesignerHint>}
    </>
  )
})
