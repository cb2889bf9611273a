import { KeyRound } from 'lucide'
import { useState } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { Input } from '#kit/controls/Field.tsx'
import { Icon } from '#kit/controls/Icon.tsx'
import { Notice } from '#kit/controls/Notice.tsx'
import { useAction } from '#kit/data/useAction.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import {
  clearAdminToken,
  IS_DESKTOP_SHELL,
  loadDesktopAdminToken,
  readAdminToken,
  storeAdminToken,
} from '#service/identity.ts'
import styles from './home.module.css'

/** Every change of the token ends in a reload, so that all that was refused is asked for again. */
export function AdminTokenCard() {
  const fromShell = useAsyncData(() => loadDesktopAdminToken(), [])
  const reread = useAction()
  /** Null while the field is closed. */
  const [entry, setEntry] = useState<string | null>(null)

  // Read at every display: the shell and the browser's prompt store a token after the card has appeared.
  const token = readAdminToken()
  const isReading = IS_DESKTOP_SHELL && (fromShell.loading || reread.busy())
  const isEditing = entry !== null

  const askShellAgain = () =>
    reread.run(() => loadDesktopAdminToken({ force: true }), {
      onDone: (given) => (given ? location.reload() : fromShell.setData(null)),
    })
  const save = () => {
    if (!entry?.trim()) return
    storeAdminToken(entry)
    location.reload()
  }
  const clear = () => {
    clearAdminToken()
    location.reload()
  }

  return (
    <Card aria-label="管理令牌" className={styles.token}>
      <div className="row spread">
        <div className="row">
          <Icon of={KeyRound} />
          <b>管理令牌</b>
          {isReading ? (
            <Chip>读取本机令牌…</Chip>
          ) : token ? (
            <Chip tone="ok">{`已设置 · ${token.length} 位${fromShell.data ? ' · 本机自动注入' : ''}`}</Chip>
          ) : (
            <Chip tone="warn">未设置</Chip>
          )}
        </div>
        <div className="row">
          <Button small onClick={() => setEntry(isEditing ? null : '')}>
            {isEditing ? '取消' : token ? '更换' : '填入令牌'}
          </Button>
          {IS_DESKTOP_SHELL && !isEditing && (
            <Button small disabled={isReading} onClick={askShellAgain}>
              重新读取本机令牌
            </Button>
          )}
          {token && !isEditing && (
            <Button small tone="quiet" onClick={clear}>
              清除
            </Button>
          )}
        </div>
      </div>
      {isEditing && (
        <form
          className={styles.paste}
          onSubmit={(event) => {
            event.preventDefault()
            save()
          }}
        >
          <Input
            type="password"
            autoFocus
            autoComplete="off"
            aria-label="x-admin-token"
            placeholder="粘贴 x-admin-token(即本机 scripts/.admin-token 的内容)"
            value={entry}
            onChange={({ target }) => setEntry(target.value)}
          />
          <Button type="submit" tone="primary">
            保存并刷新
          </Button>
        </form>
      )}
      <p className="small">
        云端管理口(3001)为令牌制,管理请求须带此令牌。令牌只存本机、不进前端产物;管理端窗口会自动读取本机
        scripts/.admin-token 注入,通常无需手填。
        <b>若下方出现「加载失败」且提示 403</b>,说明令牌缺失或已轮换,请在此填入最新值。
      </p>
      {IS_DESKTOP_SHELL && fromShell.loaded && !fromShell.data && !token && (
        <Notice tone="warn">
          本机未提供令牌(管理端窗口需从仓库根启动,才能读到 scripts/.admin-token)。请点「填入令牌」粘贴最新值。
        </Notice>
      )}
    </Card>
  )
}
