/*
 * Lists the pages of the console as one flat table, in the order in which they are shown. Titles
 * come from the `group` field: `navGroups` joins only neighbours with the same title, so the
 * entries of a group have to stand together. Paths are written out in full and have to agree with
 * the console's routes, which the tests compare in both directions. Icons must differ throughout
 * the table, since a collapsed rail shows nothing else.
 */
import type { NavItem } from './navItems.ts'

/**
 * The group titles are constants because `navGroups` compares them as plain text: one differing
 * character would split a group in two. Changing the text here renames the title for all entries
 * of the group at once. The home entry is the only one in its group and writes its title in place.
 */
const ai = 'AI 管理'
/**
 * An entry with this title added at the end of the table, behind the operations entries, would not
 * join the others: it would begin a second group with the same title.
 */
const questions = '题目与题库'
const curriculum = '课程与素材'
const economy = '激励与支付'
const families = '家庭与消息'
/**
 * Its entries close the table, so a new page for operations can simply be appended; a page for
 * another group has to go in beside its neighbours.
 */
const operations = '发布与运维'

/** The console's navigation. The failure log's two older addresses need no entries of their own. */
export const ADMIN_NAV_ITEMS: readonly NavItem[] = [
  { label: '后台管理器', path: '/admin', group: '总览', icon: 'home' },
  { label: 'AI 模型配置', path: '/admin/ai-model-config', group: ai, icon: 'cpu' },
  { label: '模型提供商', path: '/admin/ai-model-providers', group: ai, icon: 'network' },
  { label: 'AI 能力工具台', path: '/admin/ai-toolbox', group: ai, icon: 'flaskConical' },
  { label: 'AI 失败记录', path: '/admin/ai-failures', group: ai, icon: 'alertTriangle' },
  { label: '提示词溯源', path: '/admin/llm-prompt-logs', group: ai, icon: 'fingerprint' },
  { label: 'OCR 模型测试', path: '/admin/ocr-test', group: ai, icon: 'scanLine' },
  { label: '向量检索', path: '/admin/vector', group: ai, icon: 'database' },
  { label: '题目模板库', path: '/admin/templates', group: questions, icon: 'fileStack' },
  { label: '题库版本', path: '/admin/question-bank', group: questions, icon: 'layers' },
  { label: '题目测试', path: '/admin/quest-test', group: questions, icon: 'play' },
  { label: '题目报错', path: '/admin/question-reports', group: questions, icon: 'alertCircle' },
  { label: '版权分级治理', path: '/admin/copyright', group: questions, icon: 'shield' },
  { label: '知识结构', path: '/admin/knowledge', group: curriculum, icon: 'tree' },
  { label: '学习项检索', path: '/admin/requirements', group: curriculum, icon: 'target' },
  { label: '教材目录', path: '/admin/textbook-catalogs', group: curriculum, icon: 'bookTree' },
  { label: '能力维度口径', path: '/admin/capability-decay', group: curriculum, icon: 'sliders' },
  { label: '精读选文库', path: '/admin/reading-passages', group: curriculum, icon: 'bookOpen' },
  { label: '英文单词库', path: '/admin/vocabulary', group: curriculum, icon: 'languages' },
  { label: '英语固定搭配库', path: '/admin/collocations', group: curriculum, icon: 'listOrdered' },
  { label: '作文评分分布', path: '/admin/writing-grades', group: curriculum, icon: 'chart' },
  { label: '货币与商城', path: '/admin/currency', group: economy, icon: 'shoppingBag' },
  { label: '宠物养成', path: '/admin/pet', group: economy, icon: 'paw' },
  { label: '技能库管理', path: '/admin/skills', group: economy, icon: 'lightbulb' },
  { label: '积分计费配置', path: '/admin/credits-pricing', group: economy, icon: 'dollarSign' },
  { label: '积分流水显示', path: '/admin/ledger-display', group: economy, icon: 'eye' },
  { label: '积分购买支付', path: '/admin/payment', group: economy, icon: 'coins' },
  { label: '优惠活动配置', path: '/admin/promo-config', group: economy, icon: 'tag' },
  { label: '推广合伙人', path: '/admin/partner', group: economy, icon: 'handshake' },
  { label: '家庭管理', path: '/admin/families', group: families, icon: 'users' },
  { label: '家庭使用统计', path: '/admin/family-usage', group: families, icon: 'ranking' },
  { label: '学生答题记录', path: '/admin/student-attempts', group: families, icon: 'clipboardList' },
  { label: '消息发送', path: '/admin/messages', group: families, icon: 'send' },
  { label: '问题反馈', path: '/admin/feedback', group: families, icon: 'messageSquare' },
  { label: '反馈激励配置', path: '/admin/feedback-policy', group: families, icon: 'gift' },
  { label: '手机验证码', path: '/admin/sms', group: families, icon: 'bell' },
  { label: '公告页', path: '/admin/announcement', group: families, icon: 'megaphone' },
  { label: '小贴士', path: '/admin/tips', group: families, icon: 'info' },
  { label: '环境发布', path: '/admin/publish', group: operations, icon: 'rocket' },
  { label: '云端版本池', path: '/admin/version-pool', group: operations, icon: 'backpack' },
  { label: '客户端版本', path: '/admin/version', group: operations, icon: 'refresh' },
  { label: '会话与调试开关', path: '/admin/session-switches', group: operations, icon: 'toggle' },
  { label: '错误日志', path: '/admin/error-logs', group: operations, icon: 'bug' },
]
