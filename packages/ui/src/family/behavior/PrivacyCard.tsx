import { useState } from 'react'
import { readFocusConsent, writeFocusConsent } from '#kit/attention/focusConsent.ts'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { firstClick } from '#kit/controls/firstClick.ts'
import { isReplyLost } from '#kit/data/errorText.ts'
import { ActionNotice, useAction } from '#kit/data/useAction.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { behaviorApi } from '#service/api/behaviorApi.ts'
import styles from './BehaviorMonitorPage.module.css'

/** The family's consent, whichever child is shown. A press shows at once and is taken back when it isn't stored. */
export function useFocusConsent() {
  const stored = useAsyncData(() => behaviorApi.focusConsent(), [])
  const [chosen, setChosen] = useState<boolean>()
  const saving = useAction()
  const enabled = chosen ?? stored.data?.enabled ?? readFocusConsent()

  const send = async (next: boolean) => {
    const flagBefore = readFocusConsent()
    writeFocusConsent(next)
    setChosen(next)
    // Not in `onFailed`: the device's flag must go back even when the page has been left.
    try {
      await behaviorApi.setFocusConsent(next)
      writeFocusConsent(next)
    } catch (failure) {
      // Without a reply the change may hold: what is stored now tells.
      const known = isReplyLost(failure) ? await behaviorApi.focusConsent().catch(() => null) : null
      writeFocusConsent(known?.enabled ?? flagBefore)
      setChosen(known?.enabled ?? chosen)
      throw failure
    }
  }

  return { enabled, saving, toggle: () => saving.run(() => send(!enabled), { failed: '设置失败：' }) }
}

export type FocusConsent = ReturnType<typeof useFocusConsent>

export function PrivacyCard({ consent: { enabled, saving, toggle } }: { consent: FocusConsent }) {
  return (
    <Card title="隐私与采集设置">
      <div className={styles.consent}>
        <h3>窗口失焦检测（未成年人保护）</h3>
        <p className="muted">
          桌面 / 移动端 / Web 三端生效；开启后记录离开学习窗口 / 切后台的次数与时长，用于专注评估（ADR-023）。
        </p>
        <Button tone={enabled ? 'primary' : 'plain'} onClick={firstClick(toggle)}>
          {enabled ? '已同意 · 点击关闭' : '同意并启用'}
        </Button>
      </div>
      <ActionNotice of={saving} />
      <p className="small">
        行为数据仅用于家长监控、专注评估与产品优化（脱敏）；不采集按键流。作答时改过的答案与思路草稿会随答题记录保存。
      </p>
    </Card>
  )
}
