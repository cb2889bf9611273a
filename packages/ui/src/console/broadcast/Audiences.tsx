import { toggled } from '#domain/lists.ts'
import { Button } from '#kit/controls/Button.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { classes } from '#kit/controls/classes.ts'
import { Checkbox, Field, Input } from '#kit/controls/Field.tsx'
import { errorText } from '#kit/data/errorText.ts'
import { type Action, useAction } from '#kit/data/useAction.tsx'
import type { AsyncData } from '#kit/data/useAsyncData.ts'
import { formatPercent } from '#kit/format.ts'
import type { Draft } from '#kit/forms/useDraft.ts'
import { UserAvatar } from '#kit/images/UserAvatar.tsx'
import { type BroadcastUserEntry, notificationsAdminApi } from '#service/api/notificationsAdminApi.ts'
import { NumberField, TextAreaField } from '../shared/EditForm.tsx'
import { useRowsAsScrolled } from '../shared/useRowsAsScrolled.ts'
import styles from './broadcast.module.css'
import {
  type BroadcastDraft,
  DESCRIPTION_MISSING,
  filterUsers,
  hitLimitOf,
  roleLabel,
  schoolingLabel,
} from './broadcastRules.ts'

export function UserChoice({
  form,
  users,
}: {
  form: Draft<BroadcastDraft>
  users: AsyncData<BroadcastUserEntry[] | null>
}) {
  const { userIds, userFilter } = form.draft
  const shown = filterUsers(users.data ?? [], userFilter)
  const toggle = (id: string) => form.patch({ userIds: toggled(userIds, id) })
  return (
    <>
      <Field label={`选择接收用户(已选 ${userIds.length} 人)`}>
        <Input
          placeholder="按姓名/手机号搜索"
          value={userFilter}
          onChange={({ target }) => form.patch({ userFilter: target.value })}
        />
      </Field>
      <div className={styles.people}>
        {users.loading ? (
          <p className="small">加载用户中...</p>
        ) : users.error ? (
          <p className="row small">
            用户列表加载失败,请确认后端已部署(管理端口 3001 接口可用)。
            <Button small onClick={users.reload}>
              重试
            </Button>
          </p>
        ) : shown.length === 0 ? (
          <p className="small">无匹配用户</p>
        ) : (
          <People key={userFilter} users={shown} userIds={userIds} onToggle={toggle} />
        )}
      </div>
    </>
  )
}

interface PeopleProps {
  users: BroadcastUserEntry[]
  userIds: string[]
  onToggle: (id: string) => void
}

/** Every account of the service may be listed, and the message is typed above them. */
function People({ users, userIds, onToggle }: PeopleProps) {
  const { drawn, endRef } = useRowsAsScrolled(users, 20)
  return (
    <>
      {drawn.map(({ _id, name, displayName, avatar, roles, phone }) => (
        <Checkbox key={_id} checked={userIds.includes(_id)} onChange={() => onToggle(_id)}>
          <span className="row">
            <UserAvatar avatar={avatar} name={displayName || name} className={styles.avatar} />
            {displayName || name || '(未命名)'}
            <Chip>{roleLabel(roles ?? [])}</Chip>
            {phone && <span className="small">{phone}</span>}
          </span>
        </Checkbox>
      ))}
      {endRef && <div ref={endRef} />}
    </>
  )
}

export function ProfileChoice({ form, action }: { form: Draft<BroadcastDraft>; action: Action }) {
  const { description, limit, hits } = form.draft
  // The message goes to whoever fits the description as it reads then, so nobody found for another one may stay listed.
  const search = useAction(`${limit} ${description}`)
  const searching = search.busy()
  const change = (fields: Partial<BroadcastDraft>) => {
    if (hits.length > 0) action.tell(null)
    form.patch({ ...fields, hits: [] })
  }
  const preview = () => {
    if (!description.trim()) return action.tell(DESCRIPTION_MISSING, 'bad')
    action.tell(null)
    search.run(async () => (await notificationsAdminApi.searchByProfile(description.trim(), limit)) ?? [], {
      failed: () => null,
      onFailed(failure) {
        form.patch({ hits: [] })
        action.tell(`画像检索失败: ${errorText(failure)}`, 'bad')
      },
      onDone(found) {
        form.patch({ hits: found })
        if (found.length > 0) action.tell(`画像检索命中 ${found.length} 名学生(按相似度排序)`)
        else action.tell('未命中学生:请检查画像描述,或确认学生画像已回填(向量库可用)。', 'bad')
      },
    })
  }
  return (
    <>
      <TextAreaField
        label="目标群体描述(自然语言,经学生画像向量检索命中相似学生)"
        rows={2}
        placeholder="如:三角函数薄弱、计算能力弱的高中生"
        value={description}
        onChange={(typed) => change({ description: typed })}
      />
      <div className={classes('row', styles.limit)}>
        <NumberField
          label="命中上限"
          min={1}
          max={200}
          value={limit}
          onChange={(typed) => change({ limit: hitLimitOf(typed) })}
        />
        <Button tone="soft" busy={searching} onClick={preview}>
          {searching ? '检索中...' : '预览命中'}
        </Button>
      </div>
      {hits.length > 0 && (
        <div className={styles.people}>
          {hits.map((hit) => (
            <p key={hit.studentId} className="row">
              {hit.name || '(未命名学生)'}
              <Chip>{schoolingLabel(hit)}</Chip>
              <span className={classes('small', styles.end)}>相似度 {formatPercent(hit.distance)}</span>
            </p>
          ))}
        </div>
      )}
    </>
  )
}
