/*
 * Shows the signed-in user's name, avatar, role, ids and password form on one card. The name and
 * emoji being edited live in useChoice, which compares them with the stored user, so the Save
 * button and its message follow from that comparison. Saving sends the trimmed name and a changed
 * emoji in one request. Photos take a separate path: AvatarPhotoRow uploads them at once, then has
 * the chosen emoji cleared here. The facts and the password form keep their own state.
 */
import { ChevronDown, ChevronUp } from 'lucide'
import { useState } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { classes } from '#kit/controls/classes.ts'
import { Input } from '#kit/controls/Field.tsx'
import { Tabs } from '#kit/controls/Tabs.tsx'
import { useAction } from '#kit/data/useAction.tsx'
import { usePersistentState } from '#kit/forms/persistentState.ts'
import { isImageAvatar } from '#kit/images/authedImage.ts'
import { AVATAR_EMOJI_GROUPS } from '#kit/images/emojiAvatars.ts'
import { UserAvatar } from '#kit/images/UserAvatar.tsx'
import { useAuth } from '#service/session.tsx'
import { rolesText, shortenId } from '../labels.ts'
import { CopyButton, StatusLine } from '../pieces.tsx'
import styles from './AccountCard.module.css'
import { AvatarPhotoRow } from './AvatarPhotoRow.tsx'
import { PasswordSection } from './PasswordSection.tsx'

/**
 * Limits both the input and the check in save; the visible "/20" and the error text spell the
 * number out, so they have to change along with it.
 */
const NAME_MAX = 20

export function AccountCard() {
  return (
    <Card title="账号" note="这些信息仅你自己可见">
      <NameAndAvatar />
      <AccountFacts />
      <PasswordSection />
    </Card>
  )
}

/** The name and the emoji as they are being chosen; a newer stored user only fills in what is empty. */
function useChoice(displayName: string, avatar: string) {
  // A stored photo counts as no emoji. Saving just the name then leaves the photo alone, because
  // '' equals '' and no avatar is sent.
  const savedEmoji = isImageAvatar(avatar) ? '' : avatar
  const [name, setName] = useState(displayName)
  const [emoji, setEmoji] = useState(savedEmoji)
  const [seen, setSeen] = useState({ displayName, avatar })
  // State is set during render, so React renders again with the new values before showing
  // anything. Storing the seen pair first makes the condition false on that second pass; without
  // it the render would loop.
  if (seen.displayName !== displayName || seen.avatar !== avatar) {
    setSeen({ displayName, avatar })
    // When the user arrives late, '' becomes the stored name, while a name already typed is kept.
    setName(name || displayName)
    // A photo that became the avatar drops any chosen emoji; otherwise a chosen emoji outlives the
    // update.
    setEmoji(isImageAvatar(avatar) ? '' : emoji || avatar)
  }
  const isEmojiChanged = emoji !== savedEmoji
  // The name is compared trimmed, as it is sent, so a space added at the end doesn't enable Save.
  return { name, setName, emoji, setEmoji, isEmojiChanged, isUnsaved: isEmojiChanged || name.trim() !== displayName }
}

function NameAndAvatar() {
  const { user, updateProfile, reloadProfile, refreshStudent } = useAuth()
  const { name, setName, emoji, setEmoji, isEmojiChanged, isUnsaved } = useChoice(
    user?.displayName ?? '',
    user?.avatar ?? '',
  )
  const action = useAction()
  const hasPhoto = isImageAvatar(user?.avatar)
  const shownName = name || user?.displayName || user?.name
  const present = hasPhoto ? '上传的照片' : emoji ? `预设头像 ${emoji}` : '默认（名字首字）'

  const save = () => {
    const displayName = name.trim()
    // Counts UTF-16 units after trimming, so many emoji count as two. The input's maxLength limits
    // typing but not a longer name that was already stored.
    if (displayName.length > NAME_MAX) return action.tell('显示名最多 20 字', 'bad')
    // Spreading '' or false adds no key, so an emptied name isn't sent. An avatar of '' is still
    // sent when it changed, since that is how the default avatar is chosen: ' 禾妈 ' with 🐼 reset
    // gives { displayName: '禾妈', avatar: '' }.
    const changes = { ...(displayName && { displayName }), ...(isEmojiChanged && { avatar: emoji }) }
    action.run(() => updateProfile(changes), {
      done: '个人信息已保存',
      failed: '保存失败: ',
      // Left empty, the name stays as it was.
      onDone: () => setName((typed) => (typed.trim() ? typed : (user?.displayName ?? ''))),
      // Without an answer the change may still have been stored. Reading the user again lets
      // useChoice compare with what is really there, and Save turns off if the change went
      // through.
      onLost: () => Promise.all([reloadProfile(), refreshStudent()]),
    })
  }

  return (
    <>
      <div className={styles.identity}>
        <UserAvatar
          className={styles.preview}
          avatar={emoji || (hasPhoto ? user?.avatar : null)}
          name={shownName}
          fallback="U"
        />
        <div className={styles.name}>
          <Caption name="显示名" hint="展示用名称，不等于登录名" />
          <Input
            aria-label="显示名"
            maxLength={NAME_MAX}
            placeholder={user?.name || '未设置'}
            value={name}
            onChange={({ target }) => setName(target.value)}
          />
          <span className="small">{name.length}/20</span>
        </div>
      </div>
      <Caption name="头像" hint={`当前：${present}`} />
      <AvatarPhotoRow hasPhoto={hasPhoto} onUploaded={() => setEmoji('')} />
      <EmojiChoice chosen={emoji} glyph={emoji || [...(shownName || '我').trim()][0] || 'U'} onChoose={setEmoji} />
      <div className="row">
        <Button tone="primary" busy={action.busy()} disabled={!isUnsaved} onClick={save}>
          {action.busy() ? '保存中…' : '保存'}
        </Button>
        {action.notice ? (
          <StatusLine of={action} />
        ) : (
          <p className={classes('st-msg', isUnsaved && 'st-msg--hint')}>{isUnsaved ? '有未保存的改动' : '已保存'}</p>
        )}
      </div>
    </>
  )
}

function Caption({ name, hint }: { name: string; hint: string }) {
  return (
    <p className={`row ${styles.caption}`}>
      <b>{name}</b>
      <span className="small">{hint}</span>
    </p>
  )
}

const GROUP_TABS = AVATAR_EMOJI_GROUPS.map(({ id, label }) => ({ value: id, label }))

/**
 * Reports a choice to the parent and stores nothing but the open tab; the emoji itself waits for
 * Save.
 */
function EmojiChoice({
  chosen,
  glyph,
  onChoose,
}: {
  chosen: string
  glyph: string
  onChoose: (emoji: string) => void
}) {
  const [groupId, setGroupId] = usePersistentState('settings.avatar.category', AVATAR_EMOJI_GROUPS[0].id)
  // The remembered tab may name a group that is no longer in the list; the first group is shown
  // then.
  const group = AVATAR_EMOJI_GROUPS.find(({ id }) => id === groupId) ?? AVATAR_EMOJI_GROUPS[0]
  // The empty emoji stands for the default avatar, so that tile is pressed when nothing is chosen
  // and shows the glyph instead.
  const tile = (emoji: string, title: string, label: string) => (
    <button
      key={emoji}
      type="button"
      title={title}
      aria-label={label}
      aria-pressed={emoji === chosen}
      onClick={() => onChoose(emoji)}
    >
      {emoji || glyph}
    </button>
  )
  return (
    <>
      <Tabs label="头像分类" tabs={GROUP_TABS} value={group.id} onChange={setGroupId} />
      <div className={styles.tiles}>
        {tile('', '默认（名字首字）', '使用默认头像')}
        <i aria-hidden />
        {group.emojis.map((emoji) => tile(emoji, emoji, `头像 ${emoji}`))}
      </div>
    </>
  )
}

function AccountFacts() {
  const { user } = useAuth()
  const [isWhole, setWhole] = useState(false)
  // The copy button gets the full id even while the shortened one is shown. A missing id becomes
  // '' and reads as a dash in both views.
  const idRow = (label: string, id = '') => (
    <div>
      <dt>{label}</dt>
      <dd>
        <code>{isWhole ? id || '—' : shortenId(id)}</code>
        <CopyButton text={id} />
      </dd>
    </div>
  )
  return (
    <section className={styles.section}>
      <header className="row spread">
        <div>
          <h3>账号信息</h3>
          <p className="small">已做缩略，仅联系客服时需提供完整值</p>
        </div>
        <Button small tone="quiet" icon={isWhole ? ChevronUp : ChevronDown} onClick={() => setWhole(!isWhole)}>
          {isWhole ? '收起完整 ID' : '查看完整 ID'}
        </Button>
      </header>
      <dl className={styles.facts}>
        <div>
          <dt>角色</dt>
          <dd>{rolesText(user?.roles)}</dd>
        </div>
        {idRow('家庭 ID', user?.tenantId)}
        {idRow('用户 ID', user?.userId)}
      </dl>
    </section>
  )
}
