/*
 * Renders the console page for the SMS verification code service: a settings form, a test message
 * card and a filtered list of code records. The stored settings pass through smsConfigToForm into
 * a draft, which the config cards edit; saving turns the draft back with smsFormToConfig and sends
 * it. Settings and records load separately, so a failed settings load replaces the whole page,
 * while a failed record load is handed to the notice line and leaves the form usable. Saving,
 * testing and record failures share one action, whose notices appear in the page frame.
 */
import { useState } from 'react'
import { isMobileNumber, PHONE_REFUSED, SAMPLE_PHONE } from '#domain/phone.ts'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { optionsOf } from '#kit/controls/ChoiceSelect.tsx'
import { firstClick } from '#kit/controls/firstClick.ts'
import { LoadErrorState, LoadingState } from '#kit/data/StateBoxes.tsx'
import type { Action } from '#kit/data/useAction.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { usePersistentState } from '#kit/forms/persistentState.ts'
import { useDraft } from '#kit/forms/useDraft.ts'
import { SMS_CODE_STATUS_LABELS, type SmsCodeRecord, smsAdminApi } from '#service/api/smsAdminApi.ts'
import { SMS_SCENE_LABELS } from '#service/api/smsCodeApi.ts'
import { ConsoleFrame, SkeletonBox } from '../shared/ConsoleFrame.tsx'
import { EditForm } from '../shared/EditForm.tsx'
import { FilterBar, FilterInput, FilterSelect } from '../shared/FilterBar.tsx'
import { useFailureNotice } from '../shared/useFailureNotice.ts'
import { useTimedAction } from '../shared/useTimedAction.ts'
import { saveEdits, sendable } from '../shared/withEdits.ts'
import { SmsConfigCards } from './SmsConfigCards.tsx'
import styles from './sms.module.css'
import { codeDetails, smsConfigToForm, smsFormToConfig } from './smsForm.ts'

/**
 * Widened to any string key, so that looking up a scene without a label is typed as possibly
 * undefined and CodeEntry has to fall back to the raw scene.
 */
const SCENE_LABELS: Partial<Record<string, string>> = SMS_SCENE_LABELS

export function SmsAdminPage() {
  const action = useTimedAction(4000)
  /** Counts the loads that the operator asked for: each that succeeds fills the form anew. */
  const [round, setRound] = useState(0)
  // The round travels with the config it produced, so stored.data.round changes when the new
  // answer arrives, not when the operator clicks. Keying the draft on the round state instead
  // would reset the form while the old config is still the one at hand.
  const stored = useAsyncData(async () => ({ round, config: await smsAdminApi.config() }), [round])
  const form = useDraft(smsConfigToForm(stored.data?.config ?? {}), stored.data?.round)
  // Raising the round discards unsaved edits once the load succeeds. Compare stored.reload, used
  // by the error box, which repeats the load under the same round.
  const reload = () => setRound(round + 1)
  // The error box stays through its retry, until a load succeeds.
  const [failure, setFailure] = useState<string | null>(null)
  // Sets state during render, which React allows because the condition turns false as soon as
  // failure equals the error. While a retry is loading, the old message is kept; a successful load
  // brings a null error and clears it.
  if (!stored.loading && stored.error !== failure) setFailure(stored.error)

  const [phone, setPhone] = useState('')
  const [ip, setIp] = useState('')
  // An empty scene stands for all scenes. The choice is kept under this key, whereas the phone and
  // IP filters start empty on each mount.
  const [scene, setScene] = usePersistentState('admin.sms.scene', '')
  const codes = useAsyncData(() => smsAdminApi.codes({ phone, scene, ip, limit: 50 }), [phone, scene, ip])
  useFailureNotice(codes, action, '记录加载失败:')

  // Checks the draft before any request goes out: a string from smsFormToConfig is the reason for
  // refusal and is shown as a bad notice.
  const save = () => {
    const refusal = smsFormToConfig(form.draft)
    if (typeof refusal === 'string') return action.tell(refusal, 'bad')
    const read = async () => smsConfigToForm(await smsAdminApi.config())
    // Converts again, because the form handed over here as wanted need not be the draft that was
    // checked above.
    const send = async (wanted: typeof form.draft) => smsAdminApi.setConfig(sendable(smsFormToConfig(wanted)))
    action.run(() => saveEdits(form, read, send), {
      id: 'save',
      done: '短信配置已保存(立即生效)',
      failed: '保存失败:',
      // form.draft is the draft as it was when save was called, so what the operator typed during
      // the request is not marked as saved.
      onDone: (config) => {
        form.markSaved(form.draft, smsConfigToForm(config))
        // Keeps the current round. The draft's key therefore stays the same and the form is not
        // refilled over newer typing, while isMock and secretsFromEnv follow the saved config.
        stored.setData({ round, config })
      },
    })
  }

  // Comes before the data check, so a failed reload shows the error box even when an earlier
  // config is still held.
  if (failure) return <LoadErrorState message={failure} onRetry={stored.reload} />
  if (!stored.data) return <LoadingState />
  const { config } = stored.data
  const records = codes.data?.items ?? []

  return (
    <ConsoleFrame title="手机验证码" badge="家长注册 / 找回密码 · 阿里云短信(M43/ADR-059)" notices={action}>
      <EditForm
        saveText="保存配置"
        savingText="保存中…"
        saving={action.busy('save')}
        onSave={save}
        beside={<Button onClick={reload}>重新加载</Button>}
      >
        <SmsConfigCards form={form} secretsFromEnv={config.secretsFromEnv} />
      </EditForm>
      <TestMessage action={action} isMock={config.mode !== 'real'} />
      <Card
        title="验证码记录"
        actions={
          <FilterBar>
            <FilterInput placeholder="按手机号筛选" width={150} value={phone} onChange={setPhone} />
            <FilterInput placeholder="按来源 IP 反查" width={150} value={ip} onChange={setIp} />
            <FilterSelect
              bare
              caption="场景"
              options={optionsOf(SCENE_LABELS, '全部场景')}
              value={scene}
              onChange={setScene}
            />
            <Button onClick={codes.reload}>刷新</Button>
          </FilterBar>
        }
      >
        {codes.initialLoading ? (
          <SkeletonBox />
        ) : records.length === 0 ? (
          <p className="state-box">
            {!codes.loaded
              ? '没有读到记录,请点「刷新」重试'
              : phone || ip || scene
                ? '当前筛选条件下暂无记录'
                : '暂无记录'}
          </p>
        ) : (
          <ul className={styles.codes}>
            {records.map((record) => (
              <CodeEntry key={record.id} record={record} />
            ))}
          </ul>
        )}
      </Card>
    </ConsoleFrame>
  )
}

/**
 * Sends just the phone number, so unsaved edits in the form above play no part in the test. isMock
 * likewise comes from the stored config, not from the draft.
 */
function TestMessage({ action, isMock }: { action: Action; isMock: boolean }) {
  const [phone, setPhone] = useState('')
  const isSending = action.busy('test')

  const send = () => {
    if (!isMobileNumber(phone)) return action.tell(PHONE_REFUSED, 'bad')
    action.run(() => smsAdminApi.test(phone.trim()), {
      id: 'test',
      failed: '发送失败:',
      // A request that goes through can still report ok as false, which is shown as a bad notice
      // here; the failed text above covers a request that throws. A missing message adds nothing
      // after the prefix.
      onDone: ({ ok, message }) => action.tell((ok ? '发送成功:' : '发送失败:') + (message ?? ''), ok ? 'ok' : 'bad'),
    })
  }

  return (
    <Card title="发送测试短信">
      <FilterBar>
        <FilterInput type="tel" aria-label="测试手机号" placeholder={SAMPLE_PHONE} value={phone} onChange={setPhone} />
        <Button tone="soft" busy={isSending} onClick={firstClick(send)}>
          {isSending ? '发送中…' : '发送'}
        </Button>
        {isMock && <span className="small">当前为 mock 模式,不会真实下发</span>}
      </FilterBar>
    </Card>
  )
}

/**
 * Shows the plain code only if the record carries debugCode. A status other than used or sent gets
 * the plain tone, and one without a label is printed as it is.
 */
function CodeEntry({ record }: { record: SmsCodeRecord }) {
  const { phone, scene, debugCode, status } = record
  return (
    <li>
      <div>
        <p>
          {`${phone} · ${SCENE_LABELS[scene] ?? scene}`} {debugCode && <b>验证码 {debugCode}</b>}
        </p>
        <p className="small">{codeDetails(record)}</p>
      </div>
      <Chip tone={status === 'used' ? 'ok' : status === 'sent' ? 'on' : 'plain'}>
        {SMS_CODE_STATUS_LABELS[status] ?? status}
      </Chip>
    </li>
  )
}
