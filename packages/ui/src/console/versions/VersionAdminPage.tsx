import { useState } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { ChipButton } from '#kit/controls/Chip.tsx'
import { ActionNotice, useAction } from '#kit/data/useAction.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { usePersistentState } from '#kit/forms/persistentState.ts'
import { useDraft } from '#kit/forms/useDraft.ts'
import { leavingQuestion, useUnsavedForm } from '#kit/unsaved/unsaved.ts'
import { appVersionApi } from '#service/api/appVersionApi.ts'
import { ConsoleFrame, SkeletonBox } from '../shared/ConsoleFrame.tsx'
import { bind, EditForm, FormGrid, TextAreaField, TextField } from '../shared/EditForm.tsx'
import { useFailureNotice } from '../shared/useFailureNotice.ts'
import { saveEdits } from '../shared/withEdits.ts'
import { CLIENT_APPS, versionToForm, versionToSend } from './versionForm.ts'
import styles from './versions.module.css'

export function VersionAdminPage() {
  const [chosen, setChosen] = usePersistentState('admin.version.app', 'android')
  const { value: app, download } = CLIENT_APPS.find(({ value }) => value === chosen) ?? CLIENT_APPS[0]
  /** Counts the loads that the operator asked for: each that succeeds fills the form anew. */
  const [round, setRound] = useState(0)
  const stored = useAsyncData(
    async () => ({ app, round, record: await appVersionApi.get('prod', {}, app) }),
    [app, round],
  )
  const form = useDraft(versionToForm(stored.data?.record), stored.data?.round)
  const mayLeave = useUnsavedForm(form, leavingQuestion('配置'))
  const action = useAction()
  useFailureNotice(stored, action)

  // After a failed load the form still holds the texts of the app before, which must not become this app's.
  const isOwnRecord = stored.data?.app === app

  const choose = async (other: string) => {
    if (other === app || !(await mayLeave())) return
    setChosen(other)
    setRound(round + 1)
  }
  const save = () => {
    if (!versionToSend(form.draft).latestVersion) return action.tell('最新版本必填', 'bad')
    const read = async () => versionToForm(await appVersionApi.get('prod', {}, app))
    const send = async (values: typeof form.draft) => {
      await appVersionApi.update({ ...versionToSend(values), env: 'prod', app })
      return values
    }
    action.run(() => saveEdits(form, read, send), {
      done: '已保存,App 下次检查更新即生效。',
      failed: '保存失败: ',
      onDone: (values) => form.markSaved(form.draft, values),
    })
  }

  if (stored.loading) return <SkeletonBox />
  return (
    <ConsoleFrame
      narrow
      title="客户端版本管理"
      badge="M24 · 强制更新:本地版本低于「强制最低版本」时 App 启动自动下载安装"
    >
      <div className="row">
        {CLIENT_APPS.map(({ value, label }) => (
          <ChipButton key={value} on={value === app} onClick={() => choose(value)}>
            {label}
          </ChipButton>
        ))}
      </div>
      <ActionNotice of={action} />
      <Card>
        <EditForm
          saveText="保存版本配置"
          saving={action.busy()}
          disabled={!isOwnRecord}
          onSave={save}
          beside={
            <>
              <Button disabled={action.busy()} onClick={() => setRound(round + 1)}>
                重新加载
              </Button>
              {!isOwnRecord && <span className="small">还没有读到这一端的配置,重新加载成功后才能保存</span>}
            </>
          }
        >
          <FormGrid columns={2}>
            <TextField
              label={
                <>
                  最新版本(latestVersion) <span className={styles.required}>*</span>
                </>
              }
              placeholder="如 1.0.2"
              required
              {...bind(form, 'latestVersion')}
            />
            <TextField
              label="当前线上版本(currentVersion)"
              placeholder="如 1.0.1(仅展示)"
              {...bind(form, 'currentVersion')}
            />
            <TextField
              wide
              label="强制更新最低版本(forceMinVersion)"
              hint="留空 = 不强制;设置后低于该版本的 App 启动时自动下载并安装最新版"
              placeholder="如 1.0.1(低于此版本将强制更新)"
              {...bind(form, 'forceMinVersion')}
            />
            <TextField wide {...download} {...bind(form, 'downloadUrl')} />
            <TextAreaField
              wide
              label="更新说明(releaseNotes)"
              rows={3}
              placeholder="本次更新的内容说明"
              {...bind(form, 'releaseNotes')}
            />
          </FormGrid>
        </EditForm>
      </Card>
    </ConsoleFrame>
  )
}
