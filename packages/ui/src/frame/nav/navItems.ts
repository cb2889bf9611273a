/*
 * Holds the navigation tables for pupils, parents and designers, and answers two questions about
 * them: where an additional entry goes, and what the page at an address is called. The tables are
 * shared and read-only; `withNavItem` returns a new array when it adds something. Their order
 * carries meaning, because neighbours with the same `group` are shown under one title.
 * `pageTitleFor` reads the same tables through `longestNavMatch`, so renaming an entry also
 * renames its page and those below it.
 */
import { entryOf } from '#domain/lookup.ts'
import { ENGLISH_TREE_ROUTE } from '#domain/trainings.ts'
import type { NavIconName } from './navIcons.ts'
import { isShellRootPath, longestNavMatch } from './navMatch.ts'

export interface NavItem {
  label: string
  /**
   * Also the identity of an entry: `withNavItem` recognises a page by it, and the badge counts use
   * `/messages`, `/quests` and `/mistake-book` as keys. A path changed here alone loses its badge.
   */
  path: string
  /** Neighbours of the same group stand under one title. */
  group: string
  /**
   * Has to be unique within one navigation, where a rail shows only the icon.
   */
  icon: NavIconName
  /** What the page is for; the mega menu shows it. */
  desc?: string
}

/**
 * Shared constants, since groups are told apart by their exact text; `ENGLISH_TREE_NAV_ITEM` finds
 * its place through `training`.
 */
const learning = '我的学习'
const training = '训练积累'
const records = '学习档案'
const growing = '成长乐园'

/**
 * Entries of one group must stay together, or its title appears twice. `ACCOUNT_NAV_ITEMS` isn't
 * part of this table, so `pageTitleFor` takes the titles of those pages from `PAGE_TITLES`.
 */
export const STUDENT_NAV_ITEMS: readonly NavItem[] = [
  { label: '我的画像', path: '/', group: learning, icon: 'home', desc: '一眼看见自己的能力和积累' },
  { label: '学习看板', path: '/dashboard', group: learning, icon: 'layoutDashboard', desc: '今天学了什么，还剩什么' },
  { label: '开始学习', path: '/session', group: learning, icon: 'play', desc: '一题一题练，练完就有讲解' },
  { label: '学习计划', path: '/plans', group: learning, icon: 'calendar', desc: '每天的任务和时间安排' },
  { label: '知识与能力', path: '/capability-tree', group: learning, icon: 'network', desc: '每个考点掌握到哪一步' },
  { label: '能力评估', path: '/assessment', group: learning, icon: 'target', desc: '学到哪评到哪，了解怎么评' },
  { label: '专项训练', path: '/training', group: training, icon: 'rocket', desc: '精读、写作、语法、定理逐项练' },
  { label: '单词积累', path: '/vocab', group: training, icon: 'bookTree', desc: '学过的英语单词和复习进度' },
  { label: '搭配积累', path: '/collocations', group: training, icon: 'layers', desc: '收进本子的英语固定搭配' },
  { label: '词语积累', path: '/cn-phrases', group: training, icon: 'languages', desc: '语文词语和成语' },
  { label: '学习报告', path: '/report', group: records, icon: 'chart', desc: '一段时间里的变化' },
  { label: '答题记录', path: '/history', group: records, icon: 'clipboardList', desc: '每天做过的每一道题' },
  {
    label: '错题本',
    path: '/mistake-book',
    group: records,
    icon: 'alertCircle',
    desc: '做错的题都在这里，错因和正解随时回看',
  },
  { label: '我的手写题', path: '/exam-papers', group: records, icon: 'fileStack', desc: '试卷和作业拍下来，逐题批改' },
  { label: '拍照错题', path: '/photo-analysis', group: records, icon: 'scanLine', desc: '拍一道错题，看看错在哪' },
  { label: '任务', path: '/quests', group: growing, icon: 'gift', desc: '完成每日和每周任务，领取奖励' },
  { label: '商城', path: '/shop', group: growing, icon: 'shoppingBag', desc: '用赚来的糖豆换喜欢的东西' },
  { label: '我的背包', path: '/inventory', group: growing, icon: 'backpack', desc: '已经拥有的物品' },
  { label: '我的成长', path: '/growth', group: growing, icon: 'trophy', desc: '成就墙和存钱罐' },
  { label: '我的技能', path: '/skills', group: growing, icon: 'lightbulb', desc: '答题练出来的生活技能' },
  { label: '排行榜', path: '/leaderboard', group: growing, icon: 'ranking', desc: '和家里的兄弟姐妹比一比' },
]

/** Only for pupils who planted the tree. */
export const ENGLISH_TREE_NAV_ITEM: NavItem = {
  label: '英语树',
  path: ENGLISH_TREE_ROUTE,
  group: training,
  icon: 'tree',
  desc: '用单词养大的一棵树',
}

/** Further entries of the pupil's drawer, which has no account menu. */
export const ACCOUNT_NAV_ITEMS: readonly NavItem[] = [
  { label: '消息', path: '/messages', group: '账户', icon: 'bell' },
  { label: '我的皮肤', path: '/appearance', group: '账户', icon: 'palette' },
  { label: '设置', path: '/settings', group: '账户', icon: 'settings' },
]

/**
 * The last two entries lead to pages shared with pupils and therefore lie outside `/parent`. The
 * others carry the prefix, even where a pupil's page has the same name.
 */
export const PARENT_NAV_ITEMS: readonly NavItem[] = [
  { label: '家长中心', path: '/parent', group: '孩子学习', icon: 'home' },
  { label: '知识与能力', path: '/parent/tree', group: '孩子学习', icon: 'network' },
  { label: '专项训练计划', path: '/parent/reading', group: '孩子学习', icon: 'bookOpen' },
  { label: '学习顺序', path: '/parent/knowledge-order', group: '孩子学习', icon: 'listOrdered' },
  { label: '报告', path: '/parent/report', group: '学习档案', icon: 'chart' },
  { label: '答题记录', path: '/parent/history', group: '学习档案', icon: 'clipboardList' },
  { label: '错题本', path: '/parent/mistake-book', group: '学习档案', icon: 'alertCircle' },
  { label: '我的手写题', path: '/parent/exam-papers', group: '学习档案', icon: 'fileStack' },
  { label: '单词积累', path: '/parent/vocab', group: '学习档案', icon: 'bookTree' },
  { label: '搭配积累', path: '/parent/collocations', group: '学习档案', icon: 'layers' },
  { label: '词语积累', path: '/parent/cn-phrases', group: '学习档案', icon: 'languages' },
  { label: '词性转换', path: '/parent/wordform', group: '学习档案', icon: 'refresh' },
  { label: '句子补全', path: '/parent/sentence', group: '学习档案', icon: 'messageSquare' },
  { label: '语文写作', path: '/parent/writing', group: '学习档案', icon: 'fileText' },
  { label: '行为监控', path: '/parent/behavior', group: '学习档案', icon: 'eye' },
  { label: '拍照错题', path: '/parent/photo-analysis', group: '学习档案', icon: 'scanLine' },
  { label: '孩子管理', path: '/parent/children', group: '家长账户', icon: 'users' },
  { label: '积分', path: '/parent/credits', group: '家长账户', icon: 'coins' },
  { label: '优惠活动', path: '/parent/promo', group: '家长账户', icon: 'tag' },
  { label: '消息', path: '/messages', group: '家长账户', icon: 'bell' },
  { label: '设置', path: '/settings', group: '家长账户', icon: 'settings' },
]

/**
 * The tests compare this list with the designer's routes in order, so both have to be changed
 * together.
 */
export const DESIGNER_NAV_ITEMS: readonly NavItem[] = [
  { label: '宠物编辑器', path: '/designer/pet', group: '编辑器', icon: 'paw' },
  { label: '宠物房屋编辑器', path: '/designer/pet-house', group: '编辑器', icon: 'home' },
  { label: '皮肤编辑器', path: '/designer/skin', group: '编辑器', icon: 'palette' },
]

/** A tab of the bar at the bottom of a phone. */
interface NavTab {
  /**
   * May be shorter than the label in the drawer, as with `/plans`; page titles don't come from
   * here.
   */
  label: string
  path: string
}

/**
 * A selection from the pupil's pages, written out on its own: a path that changes in the tables
 * above has to be changed here too.
 */
export const STUDENT_TABS: readonly NavTab[] = [
  { label: '我的画像', path: '/' },
  { label: '学习看板', path: '/dashboard' },
  { label: '知识与能力', path: '/capability-tree' },
  { label: '计划', path: '/plans' },
  { label: '设置', path: '/settings' },
]

export const PARENT_TABS: readonly NavTab[] = [
  { label: '家长中心', path: '/parent' },
  { label: '报告', path: '/parent/report' },
  { label: '行为监控', path: '/parent/behavior' },
  { label: '设置', path: '/settings' },
]

/** Titles of pages that no table names for every role. */
export const PAGE_TITLES: Readonly<Record<string, string>> = {
  '/settings': '设置',
  '/messages': '消息',
  '/appearance': '我的皮肤',
  [ENGLISH_TREE_ROUTE]: '英语树',
}

/** Puts an entry behind the last one of its group, unless the table has its page already. */
export function withNavItem(items: readonly NavItem[], item: NavItem): readonly NavItem[] {
  // Returning the same array makes a second call harmless and lets callers compare by identity.
  if (items.some(({ path }) => path === item.path)) return items
  // Gives -1 when the table has no entry of this group.
  const last = items.findLastIndex(({ group }) => group === item.group)
  // In the pupil's table the training group ends at index 9, so the English tree goes in at index
  // 10, ahead of the first entry of the records. `toSpliced` copies, which leaves the shared table
  // as it is.
  return last < 0 ? [...items, item] : items.toSpliced(last + 1, 0, item)
}

/** The title of a page for its address, which may carry a query or a place on the page. */
export function pageTitleFor(address: string, isParent: boolean): string {
  // Cuts at the first `?` or `#`, so `/shop?type=skin` becomes `/shop`. An address with neither
  // stays whole.
  const path = address.split(/[?#]/, 1)[0]
  const items = isParent ? PARENT_NAV_ITEMS : STUDENT_NAV_ITEMS
  // The longest matching path wins, so a page below an entry takes that entry's title:
  // `/training/wordform/play` is titled like `/training`. Home pages are excepted through
  // `isShellRootPath`; otherwise `/parent` would claim all the parent's pages that have no entry.
  const match = longestNavMatch(
    items.map((item) => item.path),
    path,
    isShellRootPath,
  )
  // An exact title goes first, because `/training/english-tree` would otherwise be named after
  // `/training`. Then comes the matched entry, and last a general title for the role. Without a
  // match no entry has the path, `find` gives undefined and the last step applies.
  return (
    entryOf(PAGE_TITLES, path) ?? items.find((item) => item.path === match)?.label ?? (isParent ? '家长中心' : '学习')
  )
}
