import { Card } from '#kit/controls/Card.tsx'
import { LoadingState } from '#kit/data/StateBoxes.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { useDraft } from '#kit/forms/useDraft.ts'
import { leavingQuestion, useUnsaved } from '#kit/unsaved/unsaved.ts'
import { announcementAdminApi } from '#service/api/announcementAdminApi.ts'
import { announcementPageUrl } from '#service/identity.ts'
import { ConsoleFrame, ReadError } from '../shared/ConsoleFrame.tsx'
import { bind, EditForm, TextAreaField, TextField } from '../shared/EditForm.tsx'
import { formatLocalDateTime } from '../shared/times.ts'
import { useTimedAction } from '../shared/useTimedAction.ts'
import { withStored } from '../shared/withEdits.ts'
import styles from './announcements.module.css'
import { SealedHtml } from './SealedHtml.tsx'

const SAMPLE_BODY = [
  '<p>服务器正在升级维护,预计 30 分钟内恢复。</p>',
  '<ul><li>期间无法答题与查看报告</li><li>给您带来不便敬请谅解</li></ul>',
].join('\n')

export function AnnouncementAdminPage() {
  const stored = useAsyncData(() => announcementAdminApi.get(), [])
  // The first read that succeeds fills the form, also over what was typed after a failed one.
  const form = useDraft({ title: stored.data?.title ?? '', html: stored.data?.html ?? '' }, stored.loaded)
  useUnsaved({
    record: stored.loaded ? 'console.announcement' : null,
    dirty: form.dirty,
    draft: form.draft,
    stored: stored.data && { title: stored.data.title, html: stored.data.html },
    restore: form.set,
    question: leavingQuestion('公告'),
  })
  const action = useTimedAction(3000)
  const { title, html } = form.draft

  const save = () => {
    const read = async () => {
      const { title, html } = await announcementAdminApi.get()
      return { title, html }
    }
    const send = async () => {
      const texts = await withStored(form, read)
      return { ...texts, updatedAt: (await announcementAdminApi.save(texts))?.updatedAt }
    }
    action.run(send, {
      done: '公告已保存,客户端失败页即时生效',
      failed: '保存失败: ',
      onDone: ({ updatedAt, ...texts }) => {
        form.markSaved(form.draft, texts)
        stored.setData({ ...texts, updatedAt: updatedAt || formatLocalDateTime(new Date()) })
      },
    })
  }

  if (stored.loading) {
    return (
      <ConsoleFrame title="公告页">
        <LoadingState />
      </ConsoleFrame>
    )
  }
  return (
    <ConsoleFrame title="公告页" badge="客户端「无法连接服务器」失败页内嵌此公告" notices={action}>
      <ReadError of={stored} />
      <div className={styles.sideBySide}>
        <Card title="公告内容">
          <EditForm
            saveText="保存公告"
            saving={action.busy()}
            // Unread, the empty form would replace the announcement that is live.
            disabled={!stored.loaded}
            onSave={save}
            beside={
              <>
                <a className="btn" href={announcementPageUrl()} target="_blank" rel="noreferrer">
                  预览公告页
                </a>
                {stored.loaded ? (
                  <span className="small">最近更新:{stored.data?.updatedAt || '尚未设置过公告'}</span>
                ) : (
                  <span className="small">还没有读到现有公告,重试成功后才能保存</span>
                )}
              </>
            }
          >
            <TextField label="标题" placeholder="如:系统维护公告" maxLength={100} {...bind(form, 'title')} />
            <TextAreaField
              label="正文(支持 HTML,如 <p><b><ul><li>;留空显示「暂无公告内容」)"
              className="mono"
              rows={12}
              spellCheck={false}
              placeholder={SAMPLE_BODY}
              {...bind(form, 'html')}
            />
          </EditForm>
        </Card>
        <Card title="实时预览">
          <div className={styles.preview}>
            <h3>{title || '系统公告'}</h3>
            {html.trim() ? <SealedHtml title="公告正文预览" html={html} /> : <p className="muted">暂无公告内容</p>}
          </div>
          <p className="small">
            💡 公告页地址:<code>{announcementPageUrl()}</code>
            {' (免登录公开访问;客户端在无法连接服务器时自动展示)。'}
          </p>
        </Card>
      </div>
    </ConsoleFrame>
  )
}
