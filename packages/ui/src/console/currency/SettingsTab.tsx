import {
  clampCandyMatureValue,
  ENGLISH_TREE_CANDY_MATURE_DEFAULT,
  ENGLISH_TREE_CANDY_MATURE_MAX,
  ENGLISH_TREE_CANDY_MATURE_MIN,
} from '#domain/trainings.ts'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { type Action, ActionNotice, useAction } from '#kit/data/useAction.tsx'
import { type AsyncData, useAsyncData } from '#kit/data/useAsyncData.ts'
import { useDraft } from '#kit/forms/useDraft.ts'
import { type CurrencyConfig, currencyAdminApi } from '#service/api/currencyAdminApi.ts'
import { englishTreeCandyConfigApi } from '#service/api/englishTreeCandyConfigApi.ts'
import { NoticeLine, ReadError } from '../shared/ConsoleFrame.tsx'
import { bind, EditForm, FormGrid, NumberField, TextField } from '../shared/EditForm.tsx'
import { saveEdits } from '../shared/withEdits.ts'
import { LEFT_TO_FRAME, Reloaded } from './pieces.tsx'

const numberOr = (value: unknown, fallback: number) => (typeof value === 'number' ? value : fallback)

const settingsOf = ({ name, caps }: CurrencyConfig): CurrencyConfig => ({
  name: name || '',
  caps: {
    ...caps,
    dailyEarnCap: numberOr(caps?.dailyEarnCap, 300),
    dailySpendCap: numberOr(caps?.dailySpendCap, 30),
  },
})

export function SettingsTab() {
  const config = useAsyncData(() => currencyAdminApi.config(), [])
  const candy = useAsyncData(() => englishTreeCandyConfigApi.get(), [])
  const action = useAction()
  return (
    <>
      <NoticeLine of={action} />
      <Reloaded of={config} label="加载配置...">
        {(stored) => (
          <>
            <CurrencyCard stored={stored} action={action} onSaved={config.reload} />
            <CandyCard candy={candy} />
          </>
        )}
      </Reloaded>
    </>
  )
}

function CurrencyCard({ stored, action, onSaved }: { stored: CurrencyConfig; action: Action; onSaved: () => void }) {
  const form = useDraft(settingsOf(stored))
  const { name, caps } = form.draft
  const save = () => {
    const stored = async () => settingsOf(await currencyAdminApi.config())
    const send = async (settings: typeof form.draft) => {
      await currencyAdminApi.setConfig(settings)
      return settings
    }
    action.run(() => saveEdits(form, stored, send), {
      ...LEFT_TO_FRAME,
      done: '已保存',
      onDone: (settings) => {
        form.markSaved(form.draft, settings)
        onSaved()
      },
    })
  }
  const capField = (key: 'dailyEarnCap' | 'dailySpendCap') => ({
    value: caps[key],
    onChange: (beans: number) => form.patch({ caps: { ...caps, [key]: beans } }),
  })
  return (
    <Card>
      <EditForm saving={action.busy()} onSave={save}>
        <FormGrid>
          <TextField label="货币名称" value={name} onChange={(typed) => form.patch({ name: typed || stored.name })} />
          <NumberField label="每日获取上限（默认 300）" {...capField('dailyEarnCap')} />
          <NumberField label="每日消费上限（默认 30，0=不限）" {...capField('dailySpendCap')} />
        </FormGrid>
        <p className="small">
          {
            '答题 1–5 颗（按题目复杂度；答错 0 颗， 定理专项「做类似题」答错 0 颗）。其余金额（首练、连续学习、任务、成就档位、各专项） 统一在「奖励规则」tab 配置。'
          }
        </p>
      </EditForm>
    </Card>
  )
}

type CandyConfig = Awaited<ReturnType<typeof englishTreeCandyConfigApi.get>>

const maturityOf = (stored: CandyConfig) => ({
  value: clampCandyMatureValue(numberOr(stored?.matureThreshold, ENGLISH_TREE_CANDY_MATURE_DEFAULT)),
})

function CandyCard({ candy }: { candy: AsyncData<CandyConfig> }) {
  const form = useDraft(maturityOf(candy.data))
  const action = useAction()
  const value = clampCandyMatureValue(form.draft.value)
  const isUnset = candy.loaded && typeof candy.data?.matureThreshold !== 'number'
  const save = () => {
    const stored = async () => maturityOf(await englishTreeCandyConfigApi.get())
    const send = async (wanted: typeof form.draft) => {
      await englishTreeCandyConfigApi.set(wanted.value)
      return wanted
    }
    action.run(() => saveEdits({ base: form.base, draft: { value } }, stored, send), {
      done: (saved) => `已保存：成熟值 ${saved.value}`,
      failed: '保存失败：',
      onDone: (saved) => {
        form.markSaved(form.draft, saved)
        candy.reload()
      },
      onLost: candy.refresh,
    })
  }
  return (
    <Card title="英语知识大树 · 枝末糖豆">
      <p className="small">
        每根小枝末端结一颗糖豆：<b>答对</b>
        {
          '一道属于该枝的英语题，糖豆增长 = 该枝挂叶数（当前 8—12）； 攒满成熟值即成熟，点一下领 1 颗糖豆，领取后扣掉成熟值、余量保留。 整树视角只显示成熟的糖豆，放大到分枝档才显示全部。'
        }
      </p>
      <ReadError of={candy} />
      <FormGrid columns={2}>
        <NumberField
          label={`成熟值（默认 ${ENGLISH_TREE_CANDY_MATURE_DEFAULT}，范围 ${ENGLISH_TREE_CANDY_MATURE_MIN}—${ENGLISH_TREE_CANDY_MATURE_MAX}）`}
          min={ENGLISH_TREE_CANDY_MATURE_MIN}
          max={ENGLISH_TREE_CANDY_MATURE_MAX}
          {...bind(form, 'value')}
        />
      </FormGrid>
      <div className="row">
        <Button tone="soft" busy={action.busy()} disabled={!candy.loaded} onClick={save}>
          保存成熟值
        </Button>
        <ActionNotice of={action} />
      </div>
      {!candy.error && (
        <p className="small">
          当前生效：{value} 点{candy.loading ? '（读取中…）' : isUnset && '（库里未配置，用默认值）'}
        </p>
      )}
    </Card>
  )
}
