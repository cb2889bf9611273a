import { useRef, useState } from 'react'
import { AI_PROVIDER_LABELS } from '#domain/limits.ts'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { useAction } from '#kit/data/useAction.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { useConfirm } from '#kit/dialogs/useConfirm.tsx'
import { useDraft } from '#kit/forms/useDraft.ts'
import { leavingQuestion, useUnsavedForm } from '#kit/unsaved/unsaved.ts'
import { aiModelProvidersApi } from '#service/api/aiModelProvidersApi.ts'
import { ConsoleFrame, SkeletonBox } from '../../shared/ConsoleFrame.tsx'
import { EditForm } from '../../shared/EditForm.tsx'
import { useFailureNotice } from '../../shared/useFailureNotice.ts'
import { saveEdits, withEditedFields } from '../../shared/withEdits.ts'
import shared from '../ai.module.css'
import type { ModelProviderEntry } from '../registry.ts'
import { ProviderEntryCard } from './ProviderEntryCard.tsx'
import { ProviderFields, ProviderKinds } from './ProviderFields.tsx'
import { entryToSave, formResultText, formToCopy, formToEdit, PROVIDER_FORM_DEFAULTS } from './providerForm.ts'
import styles from './providers.module.css'
import { useProviderTests } from './useProviderTests.ts'

export function AiModelProvidersAdminPage() {
  const list = useAsyncData(() => aiModelProvidersApi.list(), [])
  const action = useAction()
  const tests = useProviderTests(() => action.tell(null))
  const [confirm, confirmation] = useConfirm()
  const { base, draft: form, set: setForm, dirty, markSaved } = useDraft(PROVIDER_FORM_DEFAULTS)
  const mayRefill = useUnsavedForm({ dirty, draft: form }, leavingQuestion('模型接入'))
  const [edited, setEdited] = useState<ModelProviderEntry | null>(null)
  const formCard = useRef<HTMLElement>(null)
  useFailureNotice(list, action)

  const showList = (entries: ModelProviderEntry[]) => (list.loaded ? list.setData(entries) : list.reload())
  const refill = (fields: ModelProviderEntry) => {
    setForm(fields)
    markSaved(fields)
  }
  const fillForm = async (fields: ModelProviderEntry, entry: ModelProviderEntry | null = null) => {
    if (!(await mayRefill())) return false
    refill(fields)
    setEdited(entry)
    tests.clear()
    formCard.current?.scrollIntoView({ block: 'nearest' })
    return true
  }
  const copy = async (entry: ModelProviderEntry) => {
    if (!(await fillForm(formToCopy(entry)))) return
    action.tell(`已复制「${entry.model}」的接入信息,请填写新模型名后新增`)
  }
  const cancelEditing = async () => {
    if (await fillForm(PROVIDER_FORM_DEFAULTS)) action.tell(null)
  }

  const saveProviderEntry = () => {
    const entry = entryToSave(form)
    if (!entry.model) return action.tell('请填写模型名', 'bad')
    // A save goes to the name: a new entry would take the place of the one that has it.
    const isTaken = !edited && list.data?.some(({ model, builtin }) => model === entry.model && !builtin)
    if (isTaken) return action.tell(`模型「${entry.model}」已登记,请在列表里编辑它,或换一个模型名`, 'bad')
    const read = async () => {
      const stored = (await aiModelProvidersApi.list())?.find(({ model }) => model === entry.model)
      return stored && formToEdit(stored)
    }
    const upsert = (wanted: typeof form) => aiModelProvidersApi.upsert(entryToSave(wanted))
    const send = () => (edited ? saveEdits({ base, draft: form }, read, upsert, withEditedFields) : upsert(form))
    action.run(send, {
      id: 'save',
      done: `已保存「${entry.model}」→ ${AI_PROVIDER_LABELS[entry.provider] ?? entry.provider}`,
      failed: '保存失败: ',
      onDone: (entries) => {
        showList(entries)
        refill(PROVIDER_FORM_DEFAULTS)
        setEdited(null)
      },
      onLost: list.refresh,
    })
  }

  const remove = async ({ model }: ModelProviderEntry) => {
    if (!(await confirm(`确定删除模型「${model}」的提供商登记吗?\n删除后该模型回退内置/env 默认接入。`))) return
    action.run(() => aiModelProvidersApi.remove(model), {
      id: `remove ${model}`,
      done: `已删除「${model}」(回退默认接入)`,
      failed: '删除失败: ',
      onDone: showList,
      onLost: list.refresh,
    })
  }

  const entries = list.data ?? []
  const result = tests.resultOf(form)
  return (
    <ConsoleFrame
      title="模型提供商注册表"
      badge="为每个模型指定提供商 · 使用该模型时按 provider 走对应协议访问"
      notices={action}
    >
      <Card
        ref={formCard}
        className={styles.formCard}
        title={edited ? `编辑「${edited.model}」` : '新增模型接入'}
        note={edited?.builtin && '内置默认 · 保存后生成本地登记并覆盖默认接入,删除该登记可回退默认'}
      >
        <EditForm
          saving={action.busy('save')}
          saveText={edited ? '保存修改' : '新增'}
          onSave={saveProviderEntry}
          beside={
            <>
              <Button busy={tests.runsFor(form)} disabled={tests.isBusy} onClick={() => tests.start(form)}>
                {tests.runsFor(form) ? '测试中...' : '连通性测试'}
              </Button>
              {edited && (
                <Button tone="quiet" onClick={cancelEditing}>
                  取消编辑
                </Button>
              )}
              <span role="status" className={result?.ok ? shared.ok : shared.bad}>
                {result && formResultText(result)}
              </span>
            </>
          }
        >
          <ProviderFields
            form={form}
            onChange={(fields) => setForm((before) => ({ ...before, ...fields }))}
            isStored={edited !== null}
            locked={action.busy('save')}
          />
        </EditForm>
        <ProviderKinds />
      </Card>
      {list.initialLoading && <SkeletonBox />}
      {list.loaded && entries.length === 0 && (
        <Card>
          <p className="state-box">暂无模型接入</p>
        </Card>
      )}
      <ul className={shared.list}>
        {entries.map((entry) => (
          <ProviderEntryCard
            key={entry.model}
            entry={entry}
            tests={tests}
            onCopy={() => copy(entry)}
            onEdit={() => fillForm(formToEdit(entry), entry)}
            onDelete={() => remove(entry)}
          />
        ))}
      </ul>
      {confirmation}
    </ConsoleFrame>
  )
}
