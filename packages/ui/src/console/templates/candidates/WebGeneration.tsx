/*
 * Lets the user pick a chat site and start window generation for the chosen point, with a dialog
 * in between. The site and the open dialog are local state, while the running state comes from the
 * desk, so it survives this component being mounted anew. Without a chosen point both controls are
 * disabled.
 */
import { useState } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { ChoiceSelect } from '#kit/controls/ChoiceSelect.tsx'
import { ConfirmModal } from '#kit/dialogs/ConfirmModal.tsx'
import { CHAT_SITE_URLS } from '#service/config.ts'
import { useStore } from '#service/store.ts'
import { offeredName, type PointChoice } from '../nodeWalks.ts'
import styles from '../templates.module.css'
import { lastChatSite, runChatWindowGeneration } from './chatWindows.ts'
import type { Desk } from './desk.ts'

/** The choice of the chat site, and the button that opens its windows. */
export function WebGeneration({ desk, choice }: { desk: Desk; choice: PointChoice }) {
  // lastChatSite is passed uncalled, so storage is read on the first render and not on later ones.
  const [url, setUrl] = useState(lastChatSite)
  const [isAsking, setAsking] = useState(false)
  const isRunning = useStore(desk).web === 'running'
  // The dialog closes first, and the run is not awaited: it sets the desk to 'running' before its
  // first wait, which locks the controls at once.
  const start = () => {
    setAsking(false)
    runChatWindowGeneration(desk, choice, url)
  }
  return (
    <>
      <ChoiceSelect
        aria-label="网页生成地址"
        title="网页生成地址(记忆上次选择)"
        className={styles.site}
        disabled={!choice.pointId || isRunning}
        options={CHAT_SITE_URLS}
        value={url}
        onChange={setUrl}
      />
      <Button tone="soft" busy={isRunning} disabled={!choice.pointId} onClick={() => setAsking(true)}>
        {isRunning ? '网页生成中...' : '网页生成'}
      </Button>
      <ConfirmModal
        open={isAsking}
        title="网页生成"
        confirmText="确认打开并发送"
        onConfirm={start}
        onCancel={() => setAsking(false)}
      >
        <p>
          {'将打开 '}
          <b>{url}</b>
          (复用该站点已登录会话),考点「<b>{offeredName(choice) ?? '未知考点'}</b>」的模板生成提示词会
          <b>自动复制到剪贴板</b>。
          <br />
          {'请在弹出的窗口按 '}
          <b>Ctrl+V</b>
          {' 粘贴并点击「发送」,系统会自动轮询读取回复并校验,确认无误后入库。确认继续?'}
        </p>
      </ConfirmModal>
    </>
  )
}
