/*
 * Draws the controls for editing one registry entry, plus a static legend of the provider kinds.
 * The editor holds no state: each control shows a value from `form` and hands back an edit as a
 * partial entry, which the parent has to merge for the change to appear. The chosen provider
 * steers the layout, as a decision model gets a notice in place of the token limit and the
 * streaming, safety and OCR switches. Cleaning of the texts is left to `entryToSave`, so what is
 * typed here goes up untrimmed.
 */
import { AI_PROVIDER_LABELS } from '#domain/limits.ts'
import { optionsOf } from '#kit/controls/ChoiceSelect.tsx'
import { Checkbox, Field } from '#kit/controls/Field.tsx'
import { Notice } from '#kit/controls/Notice.tsx'
import { NumberInput } from '#kit/controls/NumberInput.tsx'
import { FormGrid, SelectField, TextField } from '../../shared/EditForm.tsx'
import { isDecisionEntry, type ModelProviderEntry } from '../registry.ts'
import { ADDRESS_EXAMPLES, maxTokensOf } from './providerForm.ts'
import styles from './providers.module.css'

/**
 * Serves as the title of a span around the checkbox, so it appears on hover and takes no room in
 * the form.
 */
const SAFETY_HINT =
  "勾选后该条模型的每次文本生成都带 safety_check:{level:'high'}：官方同时审输入与输出，被拦时响应以 refusal 结束，业务按降级处理。代价 = 出完正文后多等几秒 + 审核 token 按输出计费。面向公众服务应开启（官方合规要求）"

const OCR_ENGINE_HINT =
  '勾选后该条目可作为识别方式「DeepSeek OCR」的引擎。OCR 走独立端点 /v1/tools/ocr，不改变该条目的对话行为。提供商为 deepseek 且地址留空或位于 DeepSeek 官方域名的条目本来就算这种引擎，此项用于其他类型的透传条目（自建代理、OpenAI 兼容网关）'

interface ProviderFieldsProps {
  /**
   * The current draft. Optional fields may be missing, and each control supplies its own fallback
   * for that.
   */
  form: ModelProviderEntry
  /**
   * Receives the changed keys alone. A key that is present with the value undefined clears the
   * setting, so the merge must let undefined overwrite the old value.
   */
  onChange: (fields: Partial<ModelProviderEntry>) => void
  /** The name is the entry's key, so that of a stored entry can't be changed. */
  isStored: boolean
  /**
   * Disables the fieldset, and through it the browser disables every control inside.
   */
  locked: boolean
}

export function ProviderFields({ form, onChange, isStored, locked }: ProviderFieldsProps) {
  // Worked out from the draft on each render, so picking another provider swaps the controls at
  // once, before anything is saved.
  const isDecision = isDecisionEntry(form)
  // Builds the props that the plain text fields share. The computed key turns typing "A" into the
  // label field into `{ label: 'A' }`. A missing value is shown as an empty string, which keeps
  // the input controlled by React.
  const text = (key: 'model' | 'label' | 'baseUrl' | 'apiKey' | 'remoteModel') => ({
    value: form[key] ?? '',
    onChange: (value: string) => onChange({ [key]: value }),
    autoComplete: 'off',
    spellCheck: false,
  })
  // The switches differ in what a missing value means: `enabled` and `stream` count as on unless
  // they are exactly false, while `safetyCheck` is on only when exactly true. Unticking the safety
  // check or the OCR engine gives undefined rather than false, so the setting is left out of what
  // is saved.
  return (
    <fieldset className={styles.fields} disabled={locked}>
      <FormGrid>
        <TextField
          label="模型名(必填)"
          placeholder="如 qwen-plus / glm-4-flash / deepseek-v4-flash"
          disabled={isStored}
          {...text('model')}
        />
        <SelectField
          label="提供商"
          options={optionsOf(AI_PROVIDER_LABELS)}
          value={form.provider}
          onChange={(provider) => onChange({ provider })}
        />
        <TextField label="展示名(可选)" placeholder="缺省用模型名" {...text('label')} />
      </FormGrid>
      <TextField
        label="API 地址 baseUrl(openai_compatible / 百炼决策必填;deepseek 缺省用 env;sensenova 缺省用官方)"
        placeholder={ADDRESS_EXAMPLES[form.provider]}
        {...text('baseUrl')}
      />
      <TextField
        label="API Key(缺省回退 env DEEPSEEK_API_KEY)"
        placeholder="sk-...（显示为掩码 ****；留空或保持掩码 = 不修改原 key）"
        {...text('apiKey')}
      />
      <FormGrid columns={2}>
        <TextField
          label="真实模型名 remoteModel(可选)"
          placeholder={isDecision ? '缺省 = decision-model-preview' : '缺省 = 模型名本身'}
          {...text('remoteModel')}
        />
        {!isDecision && (
          <Field label="单次上限 max_tokens(可选)">
            <NumberInput
              min={1}
              placeholder="缺省:qwen/openai 8000,deepseek/sensenova 100k"
              value={form.maxTokens ?? null}
              onChange={(typed) => onChange({ maxTokens: maxTokensOf(typed) })}
            />
          </Field>
        )}
      </FormGrid>
      {isDecision && (
        <Notice>
          百炼决策模型走 <code>/systemone</code> 独立通道：输入 <code>state + questions</code>、输出{' '}
          <code>answers</code> 概率分布，<b>不生成文本</b>
          {
            '。因此不参与流式 / max_tokens 设置，也不会出现在出题、OCR、通用链路的模型下拉里； 连通性测试自动改为 1 个是非(noul)探针。'
          }
        </Notice>
      )}
      <div className={styles.checks}>
        <Checkbox checked={form.enabled !== false} onChange={({ target }) => onChange({ enabled: target.checked })}>
          启用(关闭后家长端不可选该模型)
        </Checkbox>
        {!isDecision && (
          <>
            <Checkbox checked={form.stream !== false} onChange={({ target }) => onChange({ stream: target.checked })}>
              流式调用(SSE;长输出场景避免单次超时)
            </Checkbox>
            <span title={SAFETY_HINT}>
              <Checkbox
                checked={form.safetyCheck === true}
                onChange={({ target }) => onChange({ safetyCheck: target.checked || undefined })}
              >
                内容安全审查（safety_check）
              </Checkbox>
            </span>
            <span title={OCR_ENGINE_HINT}>
              <Checkbox
                checked={form.ocrEngine === 'deepseek'}
                onChange={({ target }) => onChange({ ocrEngine: target.checked ? 'deepseek' : undefined })}
              >
                作为 DeepSeek OCR 引擎
              </Checkbox>
            </span>
          </>
        )}
      </div>
    </fieldset>
  )
}

/**
 * The keys are printed as they stand, and their order is the order on the page. The object isn't
 * typed against `AI_PROVIDER_LABELS`, so a new provider needs its line added here by hand.
 */
const KINDS = {
  deepseek: 'DeepSeek 官方服务：OpenAI 兼容协议，另带 reasoning_effort 与 v4 的超时、弃用防护。',
  openai_compatible:
    '任何 OpenAI 兼容服务（通义、智谱、Kimi、OpenRouter、硅基流动、自建代理），直接调用 /chat/completions。',
  sensenova: '商汤日日新：OpenAI 兼容协议，另带 reasoning_effort 映射与 v4 超时；地址留空即用官方地址。',
  bailian_decision:
    '阿里云百炼决策模型：POST /systemone，输入 state + questions，输出 answers 概率分布，不生成文本；地址须填业务空间自己的网关，不能用通用端点。',
}

export function ProviderKinds() {
  return (
    <div className={styles.kinds}>
      {Object.entries(KINDS).map(([kind, text]) => (
        <p key={kind}>
          <code>{kind}</code> {text}
        </p>
      ))}
      <p>保存后立即生效（后端热加载，无需重启）。</p>
    </div>
  )
}
