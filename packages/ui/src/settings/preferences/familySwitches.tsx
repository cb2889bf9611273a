// What a parent switches for the whole family. The cards show what the backend answered, not what was asked for.
import { MorphemeLegend } from '#english/MorphemeText.tsx'
import { setMorphemeMarkingEnabled } from '#english/morphemeStore.ts'
import { Card } from '#kit/controls/Card.tsx'
import { Select } from '#kit/controls/Field.tsx'
import { useAction } from '#kit/data/useAction.tsx'
import { type AsyncData, useAsyncData } from '#kit/data/useAsyncData.ts'
import { formatAmount } from '#kit/format.ts'
import { creditsApi } from '#service/api/creditsApi.ts'
import { REASONING_EFFORT_LABELS, REASONING_EFFORTS } from '#service/api/reasoningEfforts.ts'
import { type TeachingImageSetting, userSettingsApi } from '#service/api/userSettingsApi.ts'
import { SettingRow, SettingsSwitch, StatusLine } from '../pieces.tsx'

/**
 * Used in two ways: as the key under which the price is looked up, and as the single option of the
 * model list when neither the available models nor a chosen one is known.
 */
const USUAL_MODEL = 'qwen-image-2.0-pro-2026-06-22'
/** What a picture of that model costs unless operators have set another price. */
const USUAL_PRICE = 0.5
const FAILED = '设置失败: '

/**
 * Goes by the start of the id. The answer decides the label, the message after a change of model
 * and whether the reasoning depth is offered.
 */
const drawsVectors = (model: string) => model.startsWith('deepseek')

/**
 * Labels a family of models rather than one model: each id that starts with `qwen` reads the same.
 * An id of another family is shown as it is, and an empty one reads as not set.
 */
export function teachingImageModelLabel(model: string): string {
  if (drawsVectors(model)) return 'DeepSeek（矢量示意图）'
  return model.startsWith('qwen') ? 'qwen-image（阿里云）' : model || '未设置'
}

/**
 * Fills a missing or partial answer so that the card can rely on each field. Only a literal `true`
 * counts as on, and the model falls back to the default model and then to an empty string. Called
 * without an argument it gives the switched-off state.
 */
const teachingOf = (setting?: TeachingImageSetting | null) => ({
  enabled: setting?.enabled === true,
  model: setting?.model ?? setting?.defaultModel ?? '',
  available: setting?.available ?? [],
  depth: setting?.depth ?? 'high',
})

/** A failed read counts as `fallback`, unless the setting is known already: a paid switch must not look off while on. */
function useFamilySetting<T>(read: () => Promise<T>, fallback: T): AsyncData<T> {
  // The handler names the constant that this line is still declaring. That works because a
  // rejection is handled in a later microtask, after the assignment. As the rejection is caught
  // here, the hook receives a value instead of an error.
  const setting: AsyncData<T> = useAsyncData(() => read().catch(() => setting.data ?? fallback))
  return setting
}

export function TeachingImageCard() {
  const setting = useFamilySetting(() => userSettingsApi.getTeachingImage().then(teachingOf), teachingOf())
  const { enabled, model, available, depth } = setting.data ?? teachingOf()
  // Prices are asked for only while the switch is on, and again when it is turned on. A failed
  // request gives null, and the usual price stands in.
  const prices = useAsyncData(async () => (enabled ? creditsApi.imagePricing().catch(() => null) : null), [enabled])
  // This is the price of the usual model whichever one is chosen, since the texts that quote it
  // speak of that family.
  const price = formatAmount(prices.data?.[USUAL_MODEL] ?? USUAL_PRICE)
  const action = useAction()
  // Locked during the first load too: `enabled` is then just the default, and a press would send
  // its opposite without knowing the real state.
  const busy = action.busy() || setting.initialLoading

  // The common path of the three writes below. Each sends only the fields it names, words its own
  // success message and picks with `take` what to keep of the answer.
  const change = (
    fields: Parameters<typeof userSettingsApi.setTeachingImage>[0],
    done: (answer: TeachingImageSetting) => string,
    take: (answer: TeachingImageSetting) => Partial<ReturnType<typeof teachingOf>>,
  ) =>
    action.run(() => userSettingsApi.setTeachingImage(fields), {
      done,
      failed: FAILED,
      // Merged over the earlier state, so that what `take` leaves out, such as the list of
      // available models, stays as it was.
      onDone: (answer) => setting.setData((before) => ({ ...before, ...take(answer) })),
    })
  // Message and state both follow `answer.enabled`. If the backend answers false to a request for
  // true, the switch stays off and the text says so.
  const toggle = () =>
    change(
      { enabled: !enabled },
      (answer) =>
        answer.enabled ? '已开启:解析需要图片时将自动生成教学图片(按所选模型计费)' : '已关闭:解析仅文本/内联示意图',
      (answer) => ({ enabled: answer.enabled, model: answer.model ?? model }),
    )
  // Sends the present depth along with the model. Once an answer with a `deepseek` id is merged,
  // `drawsVectors` holds and the depth row appears.
  const chooseModel = (chosen: string) =>
    change(
      { model: chosen, depth },
      (answer) =>
        drawsVectors(answer.model ?? model)
          ? '已切换:教学图片改用 DeepSeek 生成矢量示意图'
          : `已切换:教学图片改用阿里云 qwen-image 生成(约 ${price} 元/张,计入家庭)`,
      (answer) => ({ model: answer.model ?? '', depth: answer.depth ?? 'high' }),
    )
  // Can be reached only while a vector model is chosen, as its row is rendered just then. An
  // answer without a depth counts as `high`, the same default as in `teachingOf`.
  const chooseDepth = (chosen: string) =>
    change(
      { depth: chosen },
      () => '推理深度已保存:低更快省,极致更慢更充分',
      (answer) => ({ depth: answer.depth ?? 'high' }),
    )

  // Choosing the present model again, or an empty value, sends nothing. Without a list of
  // available models the select still offers the present one, so it has an option to show.
  return (
    <Card title="图片辅助教学" note="按实际生成张数计费，计入家庭账单">
      <SettingRow
        name="解析时自动生成教学配图"
        about="开启后，解析遇到需要图形辅助的知识点会自动生成配图并插入；关闭时仅使用文字与矢量示意图。"
      >
        <SettingsSwitch
          on={enabled}
          label={enabled ? '关闭教学配图' : '开启教学配图'}
          disabled={busy}
          onToggle={toggle}
        />
      </SettingRow>
      {enabled && (
        <SettingRow
          name="图片生成模型"
          about={`qwen-image：写实插图，约 ${price} 元/张；DeepSeek：生成矢量示意图，几何与流程类更清晰。`}
        >
          <Select
            aria-label="图片生成模型"
            title={model}
            value={model}
            disabled={busy}
            onChange={({ target: { value } }) => value && value !== model && chooseModel(value)}
          >
            {(available.length > 0 ? available : [model || USUAL_MODEL]).map((id) => (
              <option key={id} value={id}>
                {teachingImageModelLabel(id)}
              </option>
            ))}
          </Select>
        </SettingRow>
      )}
      {enabled && drawsVectors(model) && (
        <SettingRow name="推理深度" about="仅 DeepSeek 生效：低更快省，极致更慢更充分（复杂几何/示意图）">
          <Select
            aria-label="推理深度"
            value={depth}
            disabled={busy}
            onChange={({ target }) => chooseDepth(target.value)}
          >
            {REASONING_EFFORTS.map((effort) => (
              <option key={effort} value={effort}>
                {REASONING_EFFORT_LABELS[effort]}
              </option>
            ))}
          </Select>
        </SettingRow>
      )}
      <StatusLine of={action} />
    </Card>
  )
}

export function MorphemeMarkingCard() {
  // The default is the reverse of the teaching pictures: just an explicit false is off. A missing
  // answer, a missing field and a first read that fails all count as on.
  const marking = useFamilySetting(async () => (await userSettingsApi.getMorphemeMarking())?.enabled !== false, true)
  const enabled = marking.data === true
  const action = useAction()

  // The device follows only after the backend has accepted the change; a rejected call leaves both
  // as they were. The returned boolean serves twice, as `isOn` for the message and as the new
  // value for `marking.setData`.
  const store = async () => {
    const answer = await userSettingsApi.setMorphemeMarking(!enabled)
    // The pages of this device follow even when this one has been left meanwhile.
    setMorphemeMarkingEnabled(answer.enabled)
    return answer.enabled
  }
  const toggle = () =>
    action.run(store, {
      done: (isOn) =>
        isOn
          ? '已开启：学生答题题干、复习词卡与单词积累里的英文单词将按 前缀/词根/后缀 三色标注。'
          : '已关闭：学生端不再显示词根标记（不影响判分与学习数据）。',
      failed: FAILED,
      onDone: marking.setData,
    })

  return (
    <Card title="词根标记" note="仅影响展示，不计入判分与学习数据">
      <SettingRow
        name="题干与词卡显示词根颜色"
        about="开启后，英文单词会按构词成分标色（如 un-〈前缀〉+ comfort〈词根〉+ -able〈后缀〉），帮助孩子用词根记词、猜生词。"
      >
        <SettingsSwitch
          on={enabled}
          label={enabled ? '关闭词根标记' : '开启词根标记'}
          disabled={action.busy() || marking.initialLoading}
          onToggle={toggle}
        />
      </SettingRow>
      {enabled && <MorphemeLegend className="st-mz-legend" />}
      <StatusLine of={action} />
    </Card>
  )
}
