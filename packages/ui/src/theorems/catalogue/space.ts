import { drills, proof, sound, type TheoremModule } from './written.ts'

export const SPACE: TheoremModule = {
  id: 'space',
  name: '解析与立体几何',
  brief: '圆锥曲线、格点和空间图形',
  theorems: [
    {
      id: 'midpoint-chord',
      name: '椭圆的中点弦定理',
      level: 'A',
      stage: '高中',
      conditions: [
        'A、B 是椭圆 x²/a² + y²/b² = 1 上不同的两点，M 是 AB 的中点',
        'M 不是原点 O，直线 AB、OM 的斜率都存在',
      ],
      conclusion: '直线 AB 与 OM 的斜率之积等于 −b²/a²。',
      proof: proof(
        ['把 A、B 的坐标代入方程，两式相减', '两点都在椭圆上，坐标满足方程'],
        ['分解成 (x₁ + x₂)(x₁ − x₂)/a² + (y₁ + y₂)(y₁ − y₂)/b² = 0', '平方差公式'],
        ['除以 (x₁ + x₂)(x₁ − x₂)，整理成斜率之积', '两个斜率都存在，这两个因式都不为 0'],
      ),
      triggers: ['弦的中点', '点差法', '曲线上两点关于直线对称'],
      pitfalls: ['没有检验中点在椭圆内部', 'a² 指 x² 的分母，不一定是较大的那个', '换成双曲线时符号不同'],
      example: '椭圆 x²/16 + y²/4 = 1 中，以 (2, 1) 为中点的弦满足 k × 1/2 = −1/4，斜率 k = −1/2。',
      counterexample: '点 (4, 2) 在椭圆 x²/16 + y²/4 = 1 外，虽然也能算出一个斜率，以它为中点的弦却不存在。',
      drills: drills(
        sound(
          '椭圆 x²/9 + y²/4 = 1 的弦 AB 以 (1, 1) 为中点，由中点弦定理可以求出 AB 的斜率。',
          '先看中点在哪里。',
          '中点在椭圆内，不是原点，OM 的斜率是 1，求得 −4/9',
        ),
        sound(
          '椭圆 x²/4 + y²/3 = 1 中，以 (1, 1) 为中点的弦的斜率是 −3/4。',
          '先确认点在椭圆内。',
          '1/4 + 1/3 < 1，OM 的斜率是 1，所以弦的斜率是 −3/4',
        ),
      ),
    },
    {
      id: 'apollonius-circle',
      name: '阿波罗尼斯圆',
      level: 'B',
      stage: '初高中',
      conditions: ['A、B 是平面上两个不同的定点', '动点 P 满足 PA/PB = k，k > 0 且 k ≠ 1'],
      conclusion: 'P 的轨迹是一个圆，按比 k 内分、外分 AB 的两个点是它一条直径的端点。',
      triggers: ['到两定点的距离之比为定值', '圆上动点的 PA + k·PB 最小值'],
      pitfalls: ['k = 1 时轨迹是垂直平分线', '圆心在直线 AB 上，但不是 AB 的中点'],
      drills: drills(
        sound(
          'A(0, 0)，B(3, 0)，满足 PA = 2PB 的点 P 组成半径为 2 的圆。',
          '先在 x 轴上找两个这样的点。',
          '(2, 0) 与 (6, 0) 是直径的两端',
        ),
      ),
    },
    {
      id: 'focal-triangle',
      name: '椭圆焦点三角形面积公式',
      level: 'B',
      stage: '高中',
      conditions: ['P 在椭圆上，且不是长轴的端点', 'F₁、F₂ 是焦点，∠F₁PF₂ = θ，短半轴长为 b'],
      conclusion: '△PF₁F₂ 的面积等于 b²·tan(θ/2)。',
      triggers: ['椭圆上一点与两个焦点', '对两焦点的张角'],
      pitfalls: ['用的是半角的正切', '双曲线的公式是 b²/tan(θ/2)', '张角在短轴端点处最大，更大的角取不到'],
      drills: drills(
        sound(
          'P 在椭圆 x²/25 + y²/9 = 1 上，∠F₁PF₂ = 90°，则 △PF₁F₂ 的面积是 9。',
          'b² = 9。',
          'c = 4 > b，直角取得到；面积是 9 × tan 45° = 9',
        ),
      ),
    },
    {
      id: 'three-perpendiculars',
      name: '三垂线定理',
      level: 'B',
      stage: '高中',
      conditions: ['PO 垂直平面 α 于 O，PA 是斜线，A 是斜足', '直线 l 在平面 α 内'],
      conclusion: 'l 垂直于射影 OA，当且仅当 l 垂直于斜线 PA。',
      triggers: ['证明异面直线垂直', '作二面角的平面角', '斜线与它的射影'],
      pitfalls: ['l 不在平面内时不能直接用', '没有先找到平面的垂线就认定射影'],
      drills: drills(
        sound(
          '正方体 ABCD-A₁B₁C₁D₁ 中，A₁C 与 BD 垂直。',
          '找 A₁C 在底面上的射影。',
          '射影是 AC，而底面内的 BD 垂直于 AC',
        ),
      ),
    },
    {
      id: 'pick',
      name: '皮克定理',
      level: 'C',
      stage: '初中',
      note: '顶点都在单位方格的格点上、不自交也没有洞的多边形，面积 = 内部格点数 + 边界格点数 ÷ 2 − 1。在方格纸上数点就能求面积，例如内部 4 个点、边界 6 个点，面积是 6。',
      triggers: ['方格纸上的多边形面积', '数图形内部的格点'],
    },
    {
      id: 'euler-polyhedron',
      name: '多面体欧拉公式',
      level: 'C',
      stage: '初高中',
      note: '凸多面体的顶点数 V、棱数 E、面数 F 满足 V − E + F = 2；带有贯穿孔洞的立体不适用。知道两个量就能求第三个，例如足球形多面体有 32 个面、90 条棱，所以有 60 个顶点。',
      triggers: ['顶点数、棱数与面数', '正多面体只有五种'],
    },
    {
      id: 'zu-geng',
      name: '祖暅原理',
      level: 'C',
      stage: '高中',
      note: '夹在两个平行平面之间的两个立体，如果被每一个与它们平行的平面截得的面积都相等，体积就相等。它把陌生的立体换成熟悉的，例如用挖去圆锥的圆柱推出半球的体积。',
      triggers: ['等高处的截面积相等', '不规则旋转体的体积'],
    },
  ],
}
