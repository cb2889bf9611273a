/*
 * Edits the single announcement that clients show when they can't reach the server, with a live
 * preview beside the form. The stored texts fill a draft, which `useUnsaved` guards against being
 * lost on leaving. A save first reads the live announcement again and stops if its texts are
 * neither those the draft began from nor ones already accounted for; a second click then replaces
 * them. Saving stays disabled until a read has succeeded.
 */
import { useRef } from 'react'
import { Card } from '#kit/controls/Card.tsx'
import { LoadingState } from '#kit/data/StateBoxes.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { useDraft } from '#kit/forms/useDraft.ts'
import { leavingQuestion, useUnsaved } from '#kit/unsaved/unsaved.ts'
import { type Announcement, announcementAdminApi } from '#service/api/announcementAdminApi.ts'
import { announcementPageUrl } from '#service/identity.ts'
import { ConsoleFrame, ReadError } from '../shared/ConsoleFrame.tsx'
import { bind, EditForm, TextAreaField, TextField } from '../shared/EditForm.tsx'
import { formatLocalDateTime } from '../shared/times.ts'
import { useTimedAction } from '../shared/useTimedAction.ts'
import { beforeSending } from '../shared/withEdits.ts'
import styles from './announcements.module.css'
import { SealedHtml } from './SealedHtml.tsx'

/**
 * Shown as the placeholder of the empty text field only; it is never saved or previewed.
 */
const SAMPLE_BODY = [
  '<p>服务器正在升级维护,预计 30 分钟内恢复。</p>',
  '<ul><li>期间无法答题与查看报告</li><li>给您带来不便敬请谅解</li></ul>',
].join('\n')

const REPLACED_MEANWHILE = '公告刚被别人改过,这次没有保存;再点一次「保存公告」,就换成这里的内容'

/**
 * Reduces an announcement to what is edited, with empty strings for one never set. Leaving out
 * `updatedAt` and fixing the key order lets two results be compared as JSON.
 */
const textsOf = (stored: Announcement | null) => ({ title: stored?.title ?? '', html: stored?.html ?? '' })

export function AnnouncementAdminPage() {
  const stored = useAsyncData(() => announcementAdminApi.get(), [])
  // The first read that succeeds fills the form, also over what was typed after a failed one.
  const form = useDraft(textsOf(stored.data), stored.loaded)
  // Without a record until the first successful read, since there is nothing yet to compare or
  // restore a draft against.
  useUnsaved({
    record: stored.loaded ? 'console.announcement' : null,
    dirty: form.dirty,
    draft: form.draft,
    stored: stored.data && textsOf(stored.data),
    restore: form.set,
    question: leavingQuestion('公告'),
  })
  const action = useTimedAction(3000)
  const { title, html } = form.draft
  /** The live texts that a save was held back for, or that one has sent without hearing of it. */
  const known = useRef<string>(null)

  const save = () => {
    // Captured at the click, so whatever is typed while the save is under way is neither sent nor
    // taken for saved.
    const texts = form.draft
    const send = async () => {
      // Title and text belong together: those of two operators are neither mixed nor replaced unseen.
      const live = JSON.stringify(textsOf(await beforeSending(announcementAdminApi.get)))
      // Say the draft began from A, someone else has stored B, and this form holds C. On the first
      // click B equals neither A nor `known`, so the save is held back and B is remembered. On the
      // second click B equals `known`, and C is sent. Had B become D in between, the save would be
      // held back again.
      const isSeen = live === known.current || live === JSON.stringify(form.base)
      // Set before the request goes out. If the save succeeds but its answer is lost, the next try
      // finds these same texts live and recognises them instead of reporting a stranger's change.
      known.current = isSeen ? JSON.stringify(texts) : live
      // Thrown inside the action, so the notice appears the way a failed request's does and
      // nothing is sent.
      if (!isSeen) throw new Error(REPLACED_MEANWHILE)
      return announcementAdminApi.save(texts)
    }
    // Any failure, a held-back save included, reads the stored announcement again.
    action.run(send, {
      done: '公告已保存,客户端失败页即时生效',
      failed: '保存失败: ',
      onDone: (saved) => {
        // Fields in the server's answer win over the sent texts, and those it leaves out are
        // filled from them.
        const live = { ...texts, ...saved }
        // Passes both what was sent and what is now stored, as the server's version may differ
        // from the typed one.
        form.markSaved(texts, textsOf(live))
        // Updates the page without another read. If the answer has no time of its own, the
        // browser's current time is shown.
        stored.setData({ ...live, updatedAt: live.updatedAt || formatLocalDateTime(new Date()) })
      },
      onFailed: stored.refresh,
    })
  }

  // The form is withheld during loading, so nothing can be typed that the arriving texts would
  // replace.
  if (stored.loading) {
    return (
      <ConsoleFrame title="公告页">
        <LoadingState />
      </ConsoleFrame>
    )
  }
  // The preview follows the draft and not the stored announcement. Text made of spaces alone
  // counts as empty there, and a missing title gets a default that isn't saved.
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
