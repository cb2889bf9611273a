import { drills, flawed, proof, sound, type TheoremModule } from './written.ts'

export const CALCULUS: TheoremModule = {
  id: 'calculus',
  name: '函数与数列',
  brief: '零点、递推、导数和极限',
  theorems: [
    {
      id: 'zero-existence',
      name: '零点存在定理',
      level: 'A',
      stage: '高中',
      conditions: ['f(x) 在闭区间 [a, b] 上连续', '两端的函数值异号，即 f(a)·f(b) < 0'],
      conclusion: '在 (a, b) 内至少有一个 c，使 f(c) = 0。',
      proof: proof(
        ['取中点；若它不是零点，就留下两端异号的那一半', '中点的函数值必与某一端异号'],
        ['不断二分，这些区间缩向同一个点 c', '区间一个套一个，长度趋于 0，而实数轴没有空隙'],
        ['f(c) 既不大于 0 也不小于 0，只能是 0', '函数连续，两端的函数值都趋于 f(c)'],
      ),
      triggers: ['判断根所在的区间', '证明方程有解', '二分法'],
      pitfalls: ['没有检查函数是否连续', '要说零点唯一，还需单调性等理由', '两端同号不代表没有零点'],
      example: 'f(x) = x³ + x − 1 连续，f(0) = −1，f(1) = 1，所以在 (0, 1) 内有零点。',
      counterexample: 'f(x) = 1/x 在 −1 和 1 处异号，但图象在 0 处断开，没有零点。',
      drills: drills(
        sound(
          'f(x) = x³ − x − 1 满足 f(1) = −1、f(2) = 5，由零点存在定理可知它在 (1, 2) 内有零点。',
          '除了异号，还要核对什么？',
          '多项式函数处处连续，两端的值又异号',
        ),
        flawed(
          '方程 x³ + 2x = 7 唯一的实数根在 (2, 3) 内。',
          '移项后算出区间两端的值。',
          'x³ + 2x − 7 递增，在 1 处是 −4，在 2 处是 5，根在 (1, 2) 内',
        ),
      ),
    },
    {
      id: 'characteristic-roots',
      name: '特征根法',
      level: 'B',
      stage: '高中',
      conditions: ['数列满足 aₙ₊₂ = p·aₙ₊₁ + q·aₙ，p、q 是常数且 q ≠ 0', '方程 x² = px + q 的两根是 α、β'],
      conclusion: 'α ≠ β 时 aₙ = Aαⁿ + Bβⁿ，α = β 时 aₙ = (A + Bn)αⁿ；A、B 由前两项确定。',
      triggers: ['相邻三项的线性递推', '斐波那契型数列'],
      pitfalls: ['重根时漏乘 n', '递推式里另有常数项时要先消去'],
      drills: drills(
        flawed(
          '满足 aₙ₊₂ = 4aₙ₊₁ − 4aₙ 的数列，通项一定形如 A·2ⁿ。',
          '两个特征根相同吗？',
          '2 是重根，通项形如 (A + Bn)·2ⁿ',
        ),
      ),
    },
    {
      id: 'lagrange-mean-value',
      name: '拉格朗日中值定理',
      level: 'B',
      stage: '高中',
      conditions: ['f(x) 在闭区间 [a, b] 上连续', 'f(x) 在开区间 (a, b) 内可导'],
      conclusion: '存在 ξ ∈ (a, b)，使 f′(ξ) = [f(b) − f(a)]/(b − a)。',
      triggers: ['函数值之差与自变量之差的比', '割线的斜率'],
      pitfalls: ['区间内有不可导的点', '每条割线都有平行的切线，反过来却不一定'],
      drills: drills(
        flawed(
          '|x| 在 −1 和 1 处的值相等，所以 (−1, 1) 内有一点的导数为 0。',
          '它处处可导吗？',
          '图象在 0 处是尖角，不可导，其余各点的导数是 1 或 −1',
        ),
      ),
    },
    {
      id: 'lhopital',
      name: '洛必达法则',
      level: 'B',
      stage: '高中',
      conditions: [
        'x 趋于 a 时，f(x)、g(x) 同时趋于 0 或同时趋于无穷',
        '在 a 附近（a 可除外）两者可导，且 g′(x) ≠ 0',
        'f′(x)/g′(x) 的极限存在或为无穷',
      ],
      conclusion: 'f(x)/g(x) 的极限等于 f′(x)/g′(x) 的极限。',
      triggers: ['0/0 型的极限', '分离参数后端点处没有意义'],
      pitfalls: ['不是未定式也去求导', '应当分子、分母各自求导，不是求商的导数'],
      drills: drills(
        sound(
          'x 趋于 0 时，(eˣ − 1)/x 趋于 1。',
          '分子、分母各趋于多少？',
          '是 0/0 型：分子、分母都趋于 0，导数之比 eˣ 趋于 1',
        ),
      ),
    },
    {
      id: 'squeeze',
      name: '夹逼定理',
      level: 'C',
      stage: '高中',
      note: '从某一项起 aₙ ≤ bₙ ≤ cₙ，且两边的数列趋于同一个数，那么 bₙ 也趋于这个数。适合不好直接算却容易放缩的式子，例如 (sin n)/n 夹在 −1/n 与 1/n 之间，极限是 0。',
      triggers: ['两边放缩求极限', '有界的量乘以趋于 0 的量'],
    },
    {
      id: 'taylor',
      name: '泰勒公式',
      level: 'C',
      stage: '高中',
      note: '函数在一点有足够多阶导数时，可以在这一点附近用多项式近似它，离得远了误差可能很大。x 接近 0 时 eˣ ≈ 1 + x + x²/2，ln(1 + x) ≈ x − x²/2，常用来比较几个很接近的数。',
      triggers: ['比较指数、对数的近似值', '用多项式放缩'],
    },
    {
      id: 'stolz',
      name: '施笃兹定理',
      level: 'C',
      stage: '高中',
      note: 'bₙ 严格递增且趋于正无穷时，若 (aₙ₊₁ − aₙ)/(bₙ₊₁ − bₙ) 趋于 L，则 aₙ/bₙ 也趋于 L。分子是前 n 项和时最好用，例如 (1² + 2² + … + n²)/n³ 趋于 1/3。',
      triggers: ['前 n 项和与 n 的幂之比', '数列平均值的极限'],
    },
  ],
}
