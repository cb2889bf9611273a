import { useEffect, useState } from 'react'
import { Card } from '#kit/controls/Card.tsx'
import { Notice } from '#kit/controls/Notice.tsx'
import { LoadingState } from '#kit/data/StateBoxes.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { useDraft } from '#kit/forms/useDraft.ts'
import { useHandler } from '#kit/useHandler.ts'
import { creditsApi } from '#service/api/creditsApi.ts'
import { ConsoleFrame, ReadError } from '../shared/ConsoleFrame.tsx'
import { useTimedAction } from '../shared/useTimedAction.ts'
import { saveEdits } from '../shared/withEdits.ts'
import { createAutosave } from './autosave.ts'
import styles from './ledgerDisplay.module.css'
import { completeConfig, type LedgerDisplayConfig, ledgerSceneLabel, sceneRows } from './ledgerScenes.ts'
import { SceneBlock } from './SceneBlock.tsx'

const SAVE_PAUSE_MS = 600

async function load() {
  const [listed, stored] = await Promise.all([creditsApi.ledgerScenes().catch(() => null), creditsApi.ledgerDisplay()])
  return { registered: listed?.scenes ?? [], config: completeConfig(stored) }
}

export function LedgerDisplayAdminPage() {
  const display = useAsyncData(load, [])
  // Nothing else tells that what is shown isn't stored; the next save that goes well takes the notice away.
  const action = useTimedAction(3000, Number.POSITIVE_INFINITY)
  const { data } = display
  const form = useDraft(data?.config ?? completeConfig(null))
  const save = useHandler((config: LedgerDisplayConfig) => {
    const stored = async () => completeConfig(await creditsApi.ledgerDisplay())
    const send = async (wanted: LedgerDisplayConfig) => {
      await creditsApi.setLedgerDisplay(wanted)
      form.markSaved(config, wanted)
    }
    return action.run(() => saveEdits({ base: form.base, draft: config }, stored, send), {
      keepsNotice: true,
      failed: '保存失败: ',
      onDone: () => action.tell(null),
    })
  })
  const [autosave] = useState(() => createAutosave(save, SAVE_PAUSE_MS))
  useEffect(() => autosave.flush, [autosave])

  const change = (config: LedgerDisplayConfig) => {
    form.set(config)
    autosave.change(config)
  }
  return (
    <ConsoleFrame
      title="积分流水显示开关"
      badge="控制学生/家长端「积分」页流水列表的展示:整类开关 + 展示文案可改(留空回退默认)"
      notices={action}
    >
      {!data && <ReadError of={display} />}
      <Card>
        <p className="small">
          {
            '关闭某一类后,该类流水不再出现在学生/家长端「积分」页的流水列表(流水照常记录与扣费,历史保留,仅不展示)。 「展示文案」决定该类流水在两端显示的文本,留空即使用默认文案;子类目可单独改(如六层解析、答题分析各分路)。 保存自动生效。'
          }
        </p>
        {display.initialLoading && <LoadingState />}
        {data && <Scenes registered={data.registered} config={form.draft} onChange={change} onSwitched={action.tell} />}
      </Card>
    </ConsoleFrame>
  )
}

interface ScenesProps {
  registered: string[]
  config: LedgerDisplayConfig
  onChange: (config: LedgerDisplayConfig) => void
  onSwitched: (notice: string) => void
}

function Scenes({ registered, config, onChange, onSwitched }: ScenesProps) {
  const rows = sceneRows(registered)
  const lacking = registered.length > 0 ? rows.filter((scene) => !registered.includes(scene)) : []
  return (
    <>
      {lacking.length > 0 && (
        <Notice tone="warn">
          ⚠️ 当前后端还没登记 {lacking.length} 个计费场景：
          {lacking.map((scene) => `${ledgerSceneLabel(scene, config.sceneLabels)}（${scene}）`).join('、')}
          。它们已在下方按业务顺序列出：文案可以先配、也会保存，但<b>开关不可用</b>
          {' —— 当前后端不会为这些场景记账，升级后端后才会生效。'}
        </Notice>
      )}
      <ul className={styles.scenes}>
        {rows.map((scene) => (
          <SceneBlock
            key={scene}
            scene={scene}
            isRegistered={!lacking.includes(scene)}
            config={config}
            onChange={(part) => onChange({ ...config, ...part })}
            onSwitched={onSwitched}
          />
        ))}
      </ul>
      <p className="small">
        共 {rows.length} 类{lacking.length > 0 && `（其中 ${lacking.length} 类当前后端未支持，需升级后端后才能配置）`}
        {
          '。新增计费场景需同步后端 LEDGER_SCENES;新增子类目文案映射需在本页与 CREDIT_LEDGER_LABEL_NODES / CREDIT_LEDGER_SUB_SCOPES 同步扩展。'
        }
      </p>
    </>
  )
}
