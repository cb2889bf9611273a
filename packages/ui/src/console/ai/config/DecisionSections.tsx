/*
 * Draws three groups of settings over one shared draft: the default decision model, the channel of
 * each decision scene, and how uploaded exams and homework are read. Values, chips and marks
 * follow the draft, and changes go back to it through bind or form.patch. Whether something can be
 * used comes from flags in the saved record, so choosing another model changes no such flag until
 * a save brings a new record.
 */
import { EXAM_EXTRACT_MODE_LABELS, EXAM_EXTRACT_MODE_NOTES, EXAM_EXTRACT_MODES } from '#domain/examPapers.ts'
import { DECISION_CHANNEL_SCENE_LABELS, DECISION_CHANNEL_SCENE_NOTES, DECISION_CHANNEL_SCENES } from '#domain/limits.ts'
import { ChoiceSelect } from '#kit/controls/ChoiceSelect.tsx'
import { Notice } from '#kit/controls/Notice.tsx'
import { bind } from '../../shared/EditForm.tsx'
import { WithCode } from '../WithCode.tsx'
import { decisionModelOptions, needsDeepseekOcr } from './modelConfig.ts'
import { DECISION_CHANNEL_NOTE, DECISION_MODEL_NOTE, EXTRACT_POLICY_NOTE } from './notes.ts'
import { type Editing, ModelSelect, Note, Section, SettingRow } from './pieces.tsx'

/**
 * The warning about an unusable model needs a choice in the draft and a flag of exactly false; a
 * record without the flag raises none. Having no options at all gets a notice of its own, whatever
 * is chosen.
 */
export function DecisionModelSection({ record, form, locked }: Editing) {
  // An empty string stands for no model, and the chip and the section's mark both go by it.
  const model = form.draft.decisionDefaultModel
  const options = decisionModelOptions(record)
  return (
    <Section
      anchor="aim-decision-model"
      title="决策通道 · 默认决策模型"
      chip={model || '未设置 · 须点名'}
      isSet={model !== ''}
    >
      <Note lines={DECISION_MODEL_NOTE} />
      <SettingRow title="默认决策模型" subtitle="仅决策通道,不参与文本生成" locked={locked}>
        <ModelSelect
          label="默认决策模型"
          unset="未设置(调用时须点名模型)"
          options={options}
          {...bind(form, 'decisionDefaultModel')}
        />
      </SettingRow>
      {options.length === 0 && (
        <Notice>
          {
            'ℹ️ 尚无已启用的决策型登记。请先到「AI 模型提供商」新增一条、提供商选百炼决策模型, 填业务空间网关地址与 API Key 后再回来选。'
          }
        </Notice>
      )}
      {model && record.decisionDefaultModelUsable === false && (
        <Notice tone="bad">
          {`⚠️ 已选模型「${model}」当前不可用(被删除/停用,或缺网关地址、API Key)。 决策通道此时不会回退到任何文本模型,请重新选择或清空。`}
        </Notice>
      )}
    </Section>
  )
}

/**
 * A scene without an entry in the draft is shown as 'text', so that value must stay among these.
 */
const CHANNELS = [
  { value: 'text', label: '文本通道（默认）' },
  { value: 'decision', label: '决策通道' },
] as const

export function DecisionChannelSection({ record, form, locked }: Editing) {
  // A change passes on a copy of all channels with one replaced, so the other scenes keep theirs,
  // and so do keys that aren't listed as scenes.
  const channels = form.draft.decisionChannels
  // Counts listed scenes only, while the warning further down looks at all values: { 'some.other':
  // 'decision' } counts 0 and can still warn. The 3 in the chip is fixed text and doesn't follow
  // the length of the list.
  const count = DECISION_CHANNEL_SCENES.filter((scene) => channels[scene] === 'decision').length
  return (
    <Section
      anchor="aim-decision-channel"
      title="决策通道 · 通道选择"
      chip={count > 0 ? `${count}/3 走决策通道` : '全部走文本通道'}
      isSet={count > 0}
    >
      <Note lines={DECISION_CHANNEL_NOTE} />
      {DECISION_CHANNEL_SCENES.map((scene) => (
        <SettingRow
          key={scene}
          title={DECISION_CHANNEL_SCENE_LABELS[scene]}
          subtitle={scene}
          remark={DECISION_CHANNEL_SCENE_NOTES[scene]}
          highlighted={channels[scene] === 'decision'}
          locked={locked}
        >
          <ChoiceSelect
            aria-label={DECISION_CHANNEL_SCENE_LABELS[scene]}
            data-decision-channel={scene}
            options={CHANNELS}
            value={channels[scene] ?? 'text'}
            onChange={(channel) => form.patch({ decisionChannels: { ...channels, [scene]: channel } })}
          />
        </SettingRow>
      ))}
      {Object.values(channels).includes('decision') && record.decisionChannelUsable === false && (
        <Notice tone="bad">
          {
            '⚠️ 已选决策通道，但当前没有可用的默认决策模型（见上一条「决策通道 · 默认决策模型」）。 所有走决策通道的判定点此时都会回落文本通道，等于没加速。'
          }
        </Notice>
      )}
      <Notice>
        {'ℹ️ 保存后立即生效（无需重启）：下一次分析 / 下一张卷子就按新通道跑， 已经在跑的那一次不受影响。'}
      </Notice>
    </Section>
  )
}

/**
 * Here field is the draft's key that the select is bound to, and as const keeps it a literal type
 * that can index the draft. An added entry also needs the 2 in the section's chip changed, which
 * is fixed text.
 */
const UPLOADS = [
  { kind: 'exam', field: 'examExtractPolicy', title: '试卷', subtitle: '整卷 / 考试卷' },
  { kind: 'homework', field: 'homeworkExtractPolicy', title: '作业', subtitle: '零散作业、老师已批改' },
] as const

/**
 * WithCode looks for its pieces in this text one after the other and stops at the first it can't
 * find. So '/v1/tools/ocr' must stay before '/files', both spelled as in the list given to it.
 */
const ENGINE_MISSING =
  '⚠️ 当前已选「DeepSeek OCR」或「文档解析」，但OCR 模型不是 DeepSeek 引擎（见上方「OCR 模型」）。 这两个档位都依附同一条 DeepSeek 官方条目（前者走 /v1/tools/ocr，后者走/files ＋ 文档解析）。此时识别不会自动换通道，而是失败后停在 「是否改用逐页识别」问用户 —— 请先把 OCR 模型换成 DeepSeek 官方条目 （或在「模型提供商」里给当前条目勾选「作为 DeepSeek OCR 引擎」），或改回其他档位。'

/**
 * A method that needs DeepSeek's OCR is barred unless the record says outright that it is
 * available; a missing flag bars it too. A barred method that was already chosen stays selected as
 * a disabled option and brings up the warning, so the stored value is neither lost nor silently
 * replaced.
 */
export function ExtractPolicySection({ record, form, locked }: Editing) {
  // An unset policy is an empty string and is filtered out: '' and 'file_parse' leave one, and the
  // chip reads 1/2.
  const chosen = UPLOADS.map(({ field }) => form.draft[field]).filter(Boolean)
  // By the saved OCR model: one that is only chosen frees nothing yet.
  const isBarred = (method: string) => record.deepseekOcrAvailable !== true && needsDeepseekOcr(method)
  // The unset choice is put in front of these when the select is drawn and is never disabled, so
  // there is a way back from a barred method.
  const methods = EXAM_EXTRACT_MODES.map((value) => ({
    value,
    label: EXAM_EXTRACT_MODE_LABELS[value] + (isBarred(value) ? '（需先把上方 OCR 模型换成 DeepSeek 条目）' : ''),
    disabled: isBarred(value),
  }))
  return (
    <Section
      anchor="aim-policy"
      title="手写题 · 识别方式"
      chip={chosen.length > 0 ? `${chosen.length}/2 已指定` : '默认整卷识别'}
      isSet={chosen.length > 0}
    >
      <Note lines={EXTRACT_POLICY_NOTE} />
      {chosen.some(isBarred) && (
        <Notice tone="bad">
          <WithCode text={ENGINE_MISSING} code={['/v1/tools/ocr', '/files']} />
        </Notice>
      )}
      {UPLOADS.map(({ kind, field, title, subtitle }) => (
        <SettingRow
          key={kind}
          title={title}
          subtitle={subtitle}
          remark={EXAM_EXTRACT_MODE_NOTES[form.draft[field]]}
          highlighted={form.draft[field] !== ''}
          locked={locked}
        >
          <ChoiceSelect<string>
            aria-label={title}
            data-policy={kind}
            options={[{ value: '', label: '未设置（默认整卷识别）' }, ...methods]}
            {...bind(form, field)}
          />
        </SettingRow>
      ))}
      <Notice>
        <p>
          {
            'ℹ️ 只对之后新上传或点了「重新识别」的卷生效；已经识别好的卷不会被自动重跑 （重跑一次就是一次识别费，得由用户自己点）。'
          }
        </p>
        <p>🔴 用户在某张卷上点了「改用逐页识别」时，以他的选择为准 —— 这里的配置不会覆盖它。</p>
      </Notice>
    </Section>
  )
}
