import { slice } from '#server/store.ts'
import { dayAgo } from './days.ts'

/** The published versions of the client, newest first: one newer than this one, one to go back to, one closed. */
export const releases = slice('releases', 1, () => [
  { version: '1.2.62', inPool: true, releasedAt: dayAgo(2), releaseNotes: '拍照上传更快；错题本的筛选更顺手' },
  { version: '1.2.60', inPool: true, releasedAt: dayAgo(21), releaseNotes: '练习页打开更快；修复个别公式显示不全' },
  { version: '1.2.58', inPool: true, releasedAt: dayAgo(56), releaseNotes: '新增单词卡片；优化低配电脑上的动画' },
  { version: '1.2.51', inPool: false, releasedAt: dayAgo(104), releaseNotes: '能力树支持按教材查看' },
])
