import type { KeyboardEvent } from 'react'
import { Card } from '#kit/controls/Card.tsx'
import { Checkbox, Field } from '#kit/controls/Field.tsx'
import { useAction } from '#kit/data/useAction.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { useDraft } from '#kit/forms/useDraft.ts'
import { leavingQuestion, useUnsaved } from '#kit/unsaved/unsaved.ts'
import { notificationsAdminApi, type SentMessageEntry } from '#service/api/notificationsAdminApi.ts'
import { ConsoleFrame, NoticeLine } from '../shared/ConsoleFrame.tsx'
import { bind, EditForm, TextAreaField, TextField } from '../shared/EditForm.tsx'
import { useFailureNotice } from '../shared/useFailureNotice.ts'
import { useSendOnce } from '../shared/useSendOnce.ts'
import { ProfileChoice, UserChoice } from './Audiences.tsx'
import styles from './broadcast.module.css'
import { AUDIENCES, type Audience, FIRST_DRAFT, NO_MESSAGE, sendLabel, sendRefusal } from './broadcastRules.ts'
import { SentMessages } from './SentMessages.tsx'

/** Only the button sends: Enter in a field would send a half-written message to everybody. */
const keepEnter = (event: KeyboardEvent) =>
  event.key === 'Enter' && event.target instanceof HTMLInputElement && event.preventDefault()

const required = (label: string) => (
  <>
    {label}
    <span className={styles.star}>*</span>
  </>
)

const GONE_OUT = '发送成功:没有收到服务器的答复,但发送历史里已有这条消息'

export function MessageBroadcastAdminPage() {
  const users = useAsyncData(() => notificationsAdminApi.users(), [])
  const sent = useAsyncData(() => notificationsAdminApi.sent(30), [])
  const form = useDraft(FIRST_DRAFT)
  const { draft } = form
  useUnsaved({
    record: 'console.broadcast',
    dirty: (draft.title + draft.content + draft.link).trim() !== '',
    draft,
    restore: form.set,
    question: leavingQuestion('消息'),
  })
  const action = useAction()
  useFailureNotice(users, action, '用户列表加载失败: ')

  const sendOnce = useSendOnce(
    () => notificationsAdminApi.sent(30),
    ({ _id }) => _id,
  )

  const chooseAudience = (scope: Audience) => {
    action.tell(null)
    form.patch({ scope, hits: [] })
  }

  const send = () => {
    const refusal = sendRefusal(draft)
    if (refusal) return action.tell(refusal, 'bad')
    const message = { title: draft.title.trim(), content: draft.content.trim(), link: draft.link.trim() || undefined }
    const isIn = (scope: SentMessageEntry['scope']) => (entry: SentMessageEntry) =>
      entry.scope === scope && entry.title === message.title && entry.content === message.content
    const sending = { id: 'send', failed: '发送失败: ', onLost: sent.refresh }
    if (draft.scope === 'profile') {
      const audience = { text: draft.description.trim(), limit: draft.limit }
      const request = { ...message, ...audience }
      return action.run(() => sendOnce(request, notificationsAdminApi.sendByProfile, isIn('single')), {
        ...sending,
        onDone(answer) {
          if (!answer) action.tell(GONE_OUT)
          else if (answer.matched) action.tell(`发送成功:命中 ${answer.matched} 名学生,已送达 ${answer.sent} 个账号`)
          else action.tell('未命中学生(请检查画像描述/确认画像已回填)', 'bad')
          // A message that went to nobody stays, to be sent under another description.
          form.patch({ hits: [], ...(answer?.matched !== 0 && NO_MESSAGE) })
          sent.reload()
        },
      })
    }
    const all = draft.scope === 'all'
    const request = { ...message, all, userIds: all ? undefined : draft.userIds }
    action.run(() => sendOnce(request, notificationsAdminApi.send, isIn(all ? 'broadcast' : 'single')), {
      ...sending,
      done: (answer) =>
        answer ? `发送成功:已送达 ${answer.sent} 位用户${all ? '(全部学生/家长账号)' : ''}` : GONE_OUT,
      onDone() {
        form.patch({ userIds: [], ...NO_MESSAGE })
        sent.reload()
      },
    })
  }

  return (
    <ConsoleFrame narrow title="消息发送" badge="向指定用户发消息或全员群发,消息进入用户「消息中心」(M29/ADR-041)">
      <p className="small">
        要送<b>物品</b>
        (皮肤/头像/头像框/道具)给指定学生，请用「货币与商城 › 奖品发放」——
        那边发的是带附件的消息，学生在消息里点「领取」才收进背包，发错还能撤回。
      </p>
      <NoticeLine of={action} />
      <Card title="发送消息" onKeyDown={keepEnter}>
        <EditForm onSave={send} saving={action.busy('send')} saveText={sendLabel(draft)} savingText="发送中...">
          <Field label="发送范围" group>
            <div className={styles.audiences}>
              {(Object.keys(AUDIENCES) as Audience[]).map((scope) => (
                <Checkbox
                  key={scope}
                  type="radio"
                  name="audience"
                  checked={draft.scope === scope}
                  onChange={() => chooseAudience(scope)}
                >
                  {AUDIENCES[scope]}
                </Checkbox>
              ))}
            </div>
          </Field>
          <TextField label={required('标题 ')} placeholder="如:系统维护通知 / 新增功能上线" {...bind(form, 'title')} />
          <TextAreaField
            label={required('内容 ')}
            rows={4}
            placeholder="消息正文,将展示在用户的消息中心"
            {...bind(form, 'content')}
          />
          <TextField label="跳转链接(选填)" placeholder="如 /plans(消息点击后跳转的页面路由)" {...bind(form, 'link')} />
          {draft.scope === 'users' && <UserChoice form={form} users={users} />}
          {draft.scope === 'profile' && <ProfileChoice form={form} action={action} />}
        </EditForm>
      </Card>
      <SentMessages sent={sent} />
    </ConsoleFrame>
  )
}
