/*
 * Puts together the admin page for pets: switches, chat prompt, numeric settings, species, gifts
 * and restocking. The page calls the hooks that load and hold the data, then hands each card its
 * part, and one shared action runs the requests and feeds the notices of the frame. The settings
 * are loaded once into a form of strings, edited by two cards, checked, and turned back into a
 * config when saved. Later reloads refresh the loaded data but do not refill that form.
 */
import { useState } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { Checkbox } from '#kit/controls/Field.tsx'
import { LoadErrorState, LoadingState } from '#kit/data/StateBoxes.tsx'
import type { Action } from '#kit/data/useAction.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { useDraft } from '#kit/forms/useDraft.ts'
import { PET_SHOP_PRESETS } from '#pets/petGoods.ts'
import { PET_GIFT_THRESHOLD_DEFAULT } from '#pets/petState.ts'
import { petAdminApi } from '#service/api/petAdminApi.ts'
import { ConsoleFrame } from '../shared/ConsoleFrame.tsx'
import { EditForm, FormGrid, TextField } from '../shared/EditForm.tsx'
import { useTimedAction } from '../shared/useTimedAction.ts'
import { saveEdits } from '../shared/withEdits.ts'
import { GiftEditorDrawer } from './GiftEditorDrawer.tsx'
import { GiftPoolCard } from './GiftPoolCard.tsx'
import { PromptCard, usePetPrompt } from './PromptCard.tsx'
import {
  DEFAULT_FORM,
  PET_NUMERIC_FIELDS,
  PET_SWITCHES,
  type PetConfigForm,
  petConfigToForm,
  petFormProblem,
  petFormToConfig,
} from './petConfigForm.ts'
import styles from './pets.module.css'
import { SpeciesCard } from './SpeciesCard.tsx'
import { useGiftPool } from './useGiftPool.ts'
import { useSpeciesLibrary } from './useSpeciesLibrary.ts'

/** All that is typed is kept here and not in the cards, which an error box may replace. */
export function PetAdminPage() {
  // Shared by the hooks and cards below. Each request carries its own id, such as 'config' or
  // 'restock', so that a button can ask about its own request only.
  const action = useTimedAction(4000)
  const config = useAsyncData(() => petAdminApi.getConfig(), [])
  const species = useSpeciesLibrary(action)
  const pool = useGiftPool(action)
  const prompt = usePetPrompt(action)
  // The form is filled from the first answer only.
  const [filling, fill] = useState<PetConfigForm | null>(null)
  // Setting state while rendering makes React render again at once. The test for filling ends that
  // after one round and also keeps a later reload from overwriting what has been typed.
  if (!filling && config.data) fill(petConfigToForm(config.data))
  // Before the first answer the draft rests on DEFAULT_FORM. Those values are not shown as
  // settings, because the page returns early while filling is null.
  const form = useDraft(filling ?? DEFAULT_FORM)

  // The returns must stay below all hooks, which React needs to be called in the same order on
  // every render. The prompt is not waited for, as its card has a loading text of its own.
  if (config.initialLoading || species.list.initialLoading || pool.list.initialLoading) return <LoadingState />
  // An error of the gift list is left out on purpose of this test: the gift card reports it
  // itself, and the other cards stay usable.
  if (config.error || species.list.error || !filling) {
    // Reads both again, since either may have failed and the box shows only one message, that of
    // the config first.
    const retry = () => {
      config.reload()
      species.list.reload()
    }
    return <LoadErrorState message={config.error ?? species.list.error ?? '加载失败'} onRetry={retry} />
  }

  // One pair of props for both cards that edit the settings. A path is used as a single flat key
  // of the form, and every value is text, switches included.
  const fields = { form: form.draft, onChange: (path: string, text: string) => form.patch({ [path]: text }) }
  // Saves the whole settings form, switches and numbers together. A problem found in the draft is
  // told to the operator and ends the save before any request is made.
  const save = () => {
    const problem = petFormProblem(form.draft)
    if (problem) return action.tell(problem, 'bad')
    // Read from the service at the time of saving and brought into the form's shape, so that it
    // can be compared with the draft field by field.
    const stored = async () => petConfigToForm(await petAdminApi.getConfig())
    const send = async (values: typeof form.draft) => {
      await petAdminApi.patchConfig(petFormToConfig(values))
      // Hands back form values and not the service's answer, so both functions given to saveEdits
      // work in the same shape.
      return values
    }
    action.run(() => saveEdits(form, stored, send), {
      id: 'config',
      done: '已保存(即时生效;关闭总闸只冻结不删数据)',
      onDone: (values) => {
        form.markSaved(form.draft, values)
        // Brings config.data up to date, from which the gift card takes its threshold. The fields
        // are not refilled by it, as filling is already set.
        config.reload()
      },
    })
  }
  // The threshold uses ||, so a stored 0 is shown as the default too. The gift drawer is mounted
  // only while the pool has an editor open.
  return (
    <ConsoleFrame
      title="宠物养成"
      badge={
        <>
          M53 宠物系统运营配置。三级闸:<b>本页总闸 ∧ 家长开关 ∧ 前端按接口 enabled 渲染</b>
          {'。 任一层关闭 = 隐藏 + '}
          <b>冻结</b>(不继续饥饿/变脏、写操作 403),<b>不删任何资产</b>。
        </>
      }
      notices={action}
    >
      <SwitchesCard {...fields} />
      <PromptCard {...prompt} />
      <NumbersCard {...fields} saving={action.busy('config')} onSave={save} />
      <SpeciesCard library={species} />
      <GiftPoolCard pool={pool} threshold={config.data?.gift?.threshold || PET_GIFT_THRESHOLD_DEFAULT} />
      <RestockCard action={action} onRestocked={pool.reloadShop} />
      {pool.editor && <GiftEditorDrawer {...pool.editor} />}
    </ConsoleFrame>
  )
}

interface FieldsProps {
  form: PetConfigForm
  onChange: (path: string, text: string) => void
}

/**
 * A switch is stored as text: ticking it calls onChange with 'true', and any value other than
 * 'true' shows as unticked. The card has no save button; its changes go out with the one on the
 * numbers card, since both edit the same draft.
 */
function SwitchesCard({ form, onChange }: FieldsProps) {
  return (
    <Card title="开关">
      {PET_SWITCHES.map(({ path, label, help }) => (
        <div key={path} className={styles.switch}>
          <Checkbox checked={form[path] === 'true'} onChange={({ target }) => onChange(path, String(target.checked))}>
            <b>{label}</b>
          </Checkbox>
          <p className="small">{help}</p>
        </div>
      ))}
    </Card>
  )
}

/**
 * The rest parameter gathers saving and onSave and passes them on to EditForm unchanged. Fields
 * and their defaults are both looked up by path, so each path in the list needs an entry in
 * DEFAULT_FORM.
 */
function NumbersCard({ form, onChange, ...saving }: FieldsProps & { saving: boolean; onSave: () => void }) {
  return (
    <Card
      title="数值口径"
      note={
        <>
          「默认」列为代码内置值(shared <code>PET_CONFIG_DEFAULTS</code>);留空即回落默认。
        </>
      }
    >
      <EditForm
        {...saving}
        saveText="保存配置"
        beside={<span className="small">保存即时生效,只影响之后的结算,不回溯已冻结的历史</span>}
      >
        <FormGrid>
          {PET_NUMERIC_FIELDS.map(({ path, label, unit, step, hint }) => (
            <TextField
              key={path}
              label={`${label}(${unit})· 默认 ${DEFAULT_FORM[path]}`}
              type="number"
              min={0}
              step={step}
              title={hint}
              value={form[path]}
              onChange={(text) => onChange(path, text)}
            />
          ))}
        </FormGrid>
      </EditForm>
    </Card>
  )
}

/**
 * Asks the service to add the preset goods to the shop. The total comes from the preset list in
 * this program, the number added from the answer.
 */
function RestockCard({ action, onRestocked }: { action: Action; onRestocked: () => void }) {
  const presets = PET_SHOP_PRESETS.length
  const restock = () =>
    action.run(petAdminApi.seed, {
      id: 'restock',
      // If 3 goods were added, the text names 3 and the total; if 0, it says that nothing was new.
      // onRestocked is passed for both outcomes.
      done: ({ created }) =>
        created > 0
          ? `已补货 ${created} 件商品(共 ${presets} 件预设,已存在的不覆盖)`
          : `无新增:预设 ${presets} 件均已在货架`,
      onDone: onRestocked,
    })
  return (
    <Card
      title="宠物商品一键补货"
      note={
        <>
          按 shared 预设表({presets} 件:粮/用品/服装/配饰)向商城补货。<b>itemId 已存在则跳过</b>
          {
            ' —— 管理端改过的价格与上下架状态不会被覆盖。服装/配饰每件限购 1(ownedOnly)。 商品改价/下架仍在「货币与商城」页操作。'
          }
        </>
      }
    >
      <div>
        <Button busy={action.busy('restock')} onClick={restock}>
          {action.busy('restock') ? '补货中...' : '一键补货'}
        </Button>
      </div>
    </Card>
  )
}
