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
import { NoticeLine } from '../shared/ConsoleFrame.tsx'
import { EditForm, FormGrid, NumberField, TextField } from '../shared/EditForm.tsx'
import { withStored } from '../shared/withEdits.ts'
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
    const send = async () => {
      const settings = await withStored(form, async () => settingsOf(await currencyAdminApi.config()))
      await currencyAdminApi.setConfig(settings)
      return settings
    }
    action.run(send, {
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

function CandyCard({ candy }: { candy: AsyncData<{ matureThreshold?: number } | null> }) {
  const stored = candy.data?.matureThreshold
  const field = useDraft(clampCandyMatureValue(numberOr(stored, ENGLISH_TREE_CANDY_MATURE_DEFAULT)))
  const action = useAction()
  const value = clampCandyMatureValue(field.draft)
  const isUnset = candy.loaded && typeof stored !== 'number'
  const save = () =>
    action.run(() => englishTreeCandyConfigApi.set(value), {
      done: `已保存：成熟值 ${value}`,
      failed: '保存失败：',
      onDone: () => {
        field.set(value)
        field.markSaved(value)
        candy.reload()
      },
      onLost: candy.refresh,
    })
  return (
    <Card title="英语知识大树 · 枝末糖豆">
      <p className="small">
        每根小枝末端结一颗糖豆：<b>答对</b>
        {
          '一道属于该枝的英语题，糖豆增长 = 该枝挂叶数（当前 8—12）； 攒满成熟值即成熟，点一下领 1 颗糖豆，领取后扣掉成熟值、余量保留。 整树视角只显示成熟的糖豆，放大到分枝档才显示全部。'
        }
      </p>
      <FormGrid columns={2}>
        <NumberField
          label={`成熟值（默认 ${ENGLISH_TREE_CANDY_MATURE_DEFAULT}，范围 ${ENGLISH_TREE_CANDY_MATURE_MIN}—${ENGLISH_TREE_CANDY_MATURE_MAX}）`}
          min={ENGLISH_TREE_CANDY_MATURE_MIN}
          max={ENGLISH_TREE_CANDY_MATURE_MAX}
          value={field.draft}
          onChange={field.set}
        />
      </FormGrid>
      <div className="row">
        <Button tone="soft" busy={action.busy()} onClick={save}>
          保存成熟值
        </Button>
        <ActionNotice of={action} />
      </div>
      <p className="small">
        当前生效：{value} 点{candy.loading ? '（读取中…）' : isUnset && '（库里未配置，用默认值）'}
      </p>
    </Card>
  )
}
