import type { Announcement, announcementAdminApi } from '#api/announcementAdminApi.ts'
import { escapeHtml } from '#domain/texts.ts'
import { answer, type Bytes, html } from '#server/answer.ts'
import { now, timeAgo, timeInWords } from '#server/days.ts'
import { slice } from '#server/store.ts'

const announcement = slice(
  'announcement',
  1,
  (): Announcement => ({
    title: '系统公告',
    html: '<p>青禾问学正在维护，预计半小时内恢复。</p><p>已经提交的作答和学习记录都已保存，恢复后可以接着学。</p>',
    updatedAt: timeInWords(timeAgo(1, '16:00')),
  }),
)

answer<typeof announcementAdminApi.get>('GET /admin/announcement', announcement)

answer<typeof announcementAdminApi.save, Partial<Announcement>>(
  'PUT /admin/announcement',
  { title: 'text', html: 'text' },
  ({ body: { title = '', html = '' } }) =>
    Object.assign(announcement(), { title, html, updatedAt: timeInWords(now()) }),
)

/** What the page shows in a frame while the backend is away. */
answer.open<Bytes>('GET /announcement', () =>
  html(`<!doctype html>
<html lang="zh-CN">
  <meta charset="utf-8" />
  <meta name="viewport" content="width=device-width" />
  <title>系统公告</title>
  <style>
    body { margin: 0; padding: 32px; font: 16px/1.8 system-ui, "Microsoft YaHei UI", sans-serif; color: #1f2733; overflow-wrap: anywhere }
    h1 { font-size: 22px }
    img { max-width: 100% }
  </style>
  <h1>${escapeHtml(announcement().title) || '系统公告'}</h1>
  ${announcement().html.trim() || '<p>暂无公告内容</p>'}
</html>`),
)
