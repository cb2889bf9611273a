import { ChartColumn, ClipboardList, Coins, Layers, LibraryBig, Send, Sparkles, Store, Users } from 'lucide'
import { countEach } from '#domain/lists.ts'
import type { CreditsPricing } from '#service/api/creditsApi.ts'
import type { Skill } from '#service/api/skillsApi.ts'

type SkillEntry = Pick<Skill, 'status' | 'domain'>

/** The figures are null or absent where their load has not come through. */
export const homeTiles = (skills: SkillEntry[], templateTotal: number | undefined, pricing: CreditsPricing | null) => [
  {
    to: '/admin/skills',
    icon: Sparkles,
    title: '技能库管理',
    description: '增删改查技能定义、难度系数、获得概率与 1-10 级等级描述(M25/ADR-037)',
    stat: `${skills.length} 项技能(启用 ${skills.filter(({ status }) => status === 'active').length})`,
  },
  {
    to: '/admin/messages',
    icon: Send,
    title: '消息发送',
    description: '向指定用户发送消息或全员群发,消息进入用户「消息中心」(M29/ADR-041)',
    stat: '单发 / 群发',
  },
  {
    to: '/admin/templates',
    icon: LibraryBig,
    title: '模板库与易错点',
    description: '题目模板库浏览/反推/批量生成/审查下线,易错点生成(M11/M18,ADR-019/020/028)',
    stat: templateTotal ? `模板 ${templateTotal} 个` : '模板库',
  },
  {
    to: '/admin/credits-pricing',
    icon: Coins,
    title: '积分计费配置',
    description: 'AI 百万 token 输入/输出单价与系数,决定学生答题积分消耗(M14/ADR-012)',
    stat: pricing
      ? `输入 ¥${pricing.inputPricePerMillion ?? '—'} / 输出 ¥${pricing.outputPricePerMillion ?? '—'} / 系数 ×${pricing.coefficient ?? '—'}`
      : '当前单价',
  },
  {
    to: '/admin/currency',
    icon: Store,
    title: '货币与商城',
    description: '学生激励货币(糖豆)设置、商城商品上下架与定价、经济仪表盘(M45/ADR-061)',
    stat: '糖豆 / 商城 / 仪表盘',
  },
  {
    to: '/admin/version-pool',
    icon: Layers,
    title: '云端版本池',
    description: '多版本服务端并存总览:池配置/槽位状态/发布登记/客户端最新版本与功能口径(ADR-057)',
    stat: '配套发布/回滚在「环境发布」页',
  },
  {
    to: '/admin/families',
    icon: Users,
    title: '家庭管理',
    description: '家庭列表与注销:注销家庭后家庭下所有学生账户同时注销(软停用/硬删除,不可恢复)',
    stat: '注销不可恢复',
  },
  {
    to: '/admin/student-attempts',
    icon: ClipboardList,
    title: '学生答题记录',
    description:
      '按姓名 / 家长 / 手机号 / 家庭名搜出任意学生,查看其当日全部作答与完整做题过程(与家长端「答题记录」同一口径,只读)',
    stat: '跨家庭查任意学生',
  },
  {
    to: '/admin/family-usage',
    icon: ChartColumn,
    title: '家庭使用统计',
    description: '按日/周/月/年看各家庭使用情况:活跃家庭与学生、答题与正确率、学习时长与专注、积分消耗与糖豆发放(M54)',
    stat: '日 / 周 / 月 / 年四档',
  },
]

/** In the order in which the domains first appear. */
export function countByDomain(skills: SkillEntry[]): [string, number][] {
  return [...countEach(skills.map(({ domain }) => domain))]
}
