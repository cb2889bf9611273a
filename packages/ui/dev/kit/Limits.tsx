import { useState } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { Checkbox, Field } from '#kit/controls/Field.tsx'
import { NumberInput } from '#kit/controls/NumberInput.tsx'
import { Segmented } from '#kit/controls/Segmented.tsx'
import { Switch } from '#kit/controls/Switch.tsx'
import { Loaded } from '#kit/data/Loaded.tsx'
import { ActionNotice, useAction } from '#kit/data/useAction.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { usePoll } from '#kit/data/usePoll.ts'
import { useConfirm } from '#kit/dialogs/useConfirm.tsx'
import { useDebounced } from '#kit/forms/useDebounced.ts'
import { useDraft } from '#kit/forms/useDraft.ts'
import { pause } from '#kit/pause.ts'

type Limit = { minutes: number | null; isOn: boolean }
const storedLimits: Record<string, Limit> = { 小禾: { minutes: 90, isOn: true }, 小苗: { minutes: 30, isOn: false } }
const CHILDREN = Object.keys(storedLimits).map((name) => ({ value: name, label: name }))
const line = { isCut: false }

async function slowly<T>(work: () => T): Promise<T> {
  await pause(900)
  if (line.isCut) throw new TypeError('Failed to fetch')
  return work()
}

/** A whole page in small: loading, editing, acting and polling over a slow line that can be cut. */
export function Limits() {
  const [child, setChild] = useState('小禾')
  const limit = useAsyncData(() => slowly(() => storedLimits[child]), [child])
  const { draft, patch, dirty, reset, markSaved } = useDraft(limit.current ?? { minutes: null, isOn: false }, child)
  const settledMinutes = useDebounced(draft.minutes, 400)
  const action = useAction(child)
  const [confirm, confirmation] = useConfirm(child)
  usePoll(limit.refresh, 5000)

  const save = () =>
    action.run(() => slowly(() => Object.assign(storedLimits, { [child]: draft })), {
      done: '已保存',
      doneMs: 3000,
      failed: '保存失败: ',
      onDone: () => {
        markSaved(draft)
        limit.reload()
      },
    })

  return (
    <Card title="每日时长" actions={<Segmented label="孩子" options={CHILDREN} value={child} onChange={setChild} />}>
      <Loaded of={limit} label="加载设置...">
        {() => (
          <div className="grid">
            <Field label="每天最多(分钟)" hint={`每周 ${7 * (settledMinutes ?? 0)} 分钟`}>
              <NumberInput min={0} value={draft.minutes} onChange={(minutes) => patch({ minutes })} />
            </Field>
            <Switch checked={draft.isOn} onChange={(isOn) => patch({ isOn })}>
              到时提醒
            </Switch>
          </div>
        )}
      </Loaded>
      <ActionNotice of={action} />
      <div className="row">
        <Button tone="primary" busy={action.busy()} disabled={!dirty} onClick={save}>
          保存
        </Button>
        <Button disabled={!dirty} onClick={async () => (await confirm('放弃未保存的改动?')) && reset()}>
          放弃改动
        </Button>
        <Button onClick={limit.reload}>重新加载</Button>
        <Checkbox onChange={({ target }) => Object.assign(line, { isCut: target.checked })}>断开网络</Checkbox>
      </div>
      {confirmation}
    </Card>
  )
}
