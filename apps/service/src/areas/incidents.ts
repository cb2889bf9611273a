/*
 * Serves the announcement, the settings for screen protection and feedback, the reports and the
 * list of releases. The stored slices are fetched once at setup and then read or changed in place,
 * so new settings must be merged into the same object and not put in its stead. A changed feedback
 * policy thus decides the charge of the next report.
 */
import { randomUUID } from 'node:crypto'
import { badRequest } from '../errors.ts'
import { installerUrl } from '../installers.ts'
import type { Area } from '../service.ts'

interface Feedback {
  _id: string
  createdAt: string
  status: 'open' | 'handled'
  category: string
  content: string
  userId: string
  userName: string
  roles: string[]
  submitCharge: number
}

/** How reports begin that the page sends by itself; nobody pays for those. */
const AUTOMATIC = '[自动上报'

const seedAnnouncement = () => ({
  title: '系统公告',
  html: '<p>青禾问学正在维护，预计半小时内恢复。</p><p>已经提交的作答和学习记录都已保存，恢复后可以接着学。</p>',
  updatedAt: '2026-03-01T08:00:00.000Z',
})

const RELEASES = [
  { version: '1.2.60', inPool: true, releasedAt: '2026-02-20', releaseNotes: '练习页打开更快；修复个别公式显示不全' },
  { version: '1.2.58', inPool: true, releasedAt: '2026-01-15', releaseNotes: '新增单词卡片；优化低配电脑上的动画' },
  { version: '1.2.51', inPool: false, releasedAt: '2025-11-28', releaseNotes: '能力树支持按教材查看' },
]

/** What the page needs when things go wrong: reports, announcement, protection of the screen, older versions. */
const incidents: Area = ({ app, store, person }) => {
  const announcement = store.slice('announcement', seedAnnouncement)
  const guard = store.slice('captureGuard', () => ({ protect: false, watermark: false }))
  const policy = store.slice('feedbackPolicy', () => ({ submitCost: 5, rewardMin: 10, rewardMax: 1000 }))
  const { records } = store.slice('feedback', (): { records: Feedback[] } => ({ records: [] }))

  app.get('/announcement', async (_request, reply) => {
    // Taken from the slice at each request and not at setup, so a changed announcement shows at
    // the next load.
    const { title, html } = announcement
    return reply.type('text/html; charset=utf-8').send(`<!doctype html>
<html lang="zh-CN">
  <meta charset="utf-8" />
  <title>系统公告</title>
  <style>
    body { margin: 0; padding: 32px; font: 16px/1.8 system-ui, "Microsoft YaHei UI", sans-serif; color: #1f2733 }
    h1 { font-size: 22px }
  </style>
  <h1>${title.replace(/</g, '&lt;')}</h1>
  ${html}
</html>`)
  })

  // Both paths share one pair of handlers. `settings` is the slice object itself, and a PUT merges
  // into it: a body with only submitCost leaves the two reward bounds as they were.
  for (const [path, settings] of Object.entries({
    '/settings/capture-guard': guard,
    '/credits/feedback-policy': policy,
  })) {
    app.get(path, async (request) => {
      person(request)
      return settings
    })
    app.put(path, async (request) => {
      person(request)
      Object.assign(settings, request.body)
      store.touch()
      return settings
    })
  }

  app.post('/feedback', async (request) => {
    const { userId, name: userName, roles } = person(request)
    const given = request.body as Pick<Feedback, 'category' | 'content'>
    // Text of blanks alone is refused, but the length is taken untrimmed, so blanks at the ends
    // count towards the 1000.
    if (!given.content?.trim() || given.content.length > 1000) throw badRequest('内容需为 1 到 1000 字')
    // The charge is fixed now and kept in the record; a later change of submitCost does not alter
    // older reports. No balance is touched here.
    const submitCharge = given.content.startsWith(AUTOMATIC) ? 0 : policy.submitCost
    const createdAt = new Date().toISOString()
    // `given` is spread first, so the fields after it win over the same names in the body. Putting
    // records in front keeps the newest first for the admin list.
    records.unshift({ ...given, _id: randomUUID(), createdAt, status: 'open', userId, userName, roles, submitCharge })
    store.touch()
    return { submitCharge }
  })

  app.get('/admin/feedback', async (request) => {
    const { status } = request.query as { status?: string }
    return records.filter((record) => !status || record.status === status)
  })

  app.get('/app/releases', async (request) => {
    const { env = 'prod', inPool, app: program = 'android' } = request.query as Record<string, string | undefined>
    // Only the text 'true' narrows the list to releases in the pool; any other value gives them
    // all. For harmony the download URL is undefined and drops out of the reply.
    return RELEASES.filter((release) => inPool !== 'true' || release.inPool).map((release) => ({
      ...release,
      env,
      app: program,
      downloadUrl: program === 'harmony' ? undefined : installerUrl(program, env, release.version),
    }))
  })
}

export default incidents
