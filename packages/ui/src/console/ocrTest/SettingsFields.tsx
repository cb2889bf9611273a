import { Button } from '#kit/controls/Button.tsx'
import { ChipButton } from '#kit/controls/Chip.tsx'
import { Field } from '#kit/controls/Field.tsx'
import { Notice } from '#kit/controls/Notice.tsx'
import type { OcrTestModel } from '#service/api/ocrTestApi.ts'
import { NumberField, SelectField } from '../shared/EditForm.tsx'
import styles from './ocrTest.module.css'
import {
  ALL_PARALLEL_FORMS,
  budgetOf,
  type HintedChoice,
  modelLabel,
  OCR_DOC_KINDS,
  OCR_FORMS,
  OCR_PARALLEL_DEFAULT_FORMS,
  OCR_PARALLEL_FORMS,
  OCR_RUN_MODES,
  OCR_SEND_SIZES,
  type OcrSettings,
} from './settings.ts'

interface SettingsFieldsProps {
  settings: OcrSettings
  onChange: (changes: Partial<OcrSettings>) => void
  /** Null while they load. */
  models: OcrTestModel[] | null
  disabled: boolean
}

export function SettingsFields({ settings, onChange, models, disabled }: SettingsFieldsProps) {
  const modelOptions = models?.length
    ? models.map((entry) => ({ value: entry.model, label: modelLabel(entry) }))
    : [{ value: '', label: models ? '暂无模型' : '加载中…' }]
  return (
    <fieldset className={styles.settings} disabled={disabled}>
      <OneOf
        label="识别模式"
        marker="data-ocr-mode"
        choices={OCR_RUN_MODES}
        value={settings.mode}
        onChange={(mode) => onChange({ mode })}
      />
      <OneOf
        label="文档类型（决定提示词口径）"
        marker="data-ocr-doc"
        choices={OCR_DOC_KINDS}
        value={settings.docKind}
        onChange={(docKind) => onChange({ docKind })}
      />
      <div className={styles.fields}>
        <SelectField
          label="模型（来自「AI 模型提供商」注册表）"
          disabled={!models}
          options={modelOptions}
          value={settings.model}
          onChange={(model) => onChange({ model })}
        />
        <SelectField
          label="发送尺寸"
          options={OCR_SEND_SIZES}
          value={settings.longEdge}
          onChange={(longEdge) => onChange({ longEdge })}
        />
        <NumberField
          label="单次上限 max_tokens"
          min={256}
          max={32000}
          step={256}
          value={settings.maxTokens}
          onChange={(typed) => onChange({ maxTokens: budgetOf(typed) })}
        />
      </div>
      {settings.mode === 'single' && (
        <OneOf label="识别形式" choices={OCR_FORMS} value={settings.form} onChange={(form) => onChange({ form })} />
      )}
      {settings.mode === 'parallel' && (
        <ParallelForms picked={settings.picked} onChange={(picked) => onChange({ picked })} />
      )}
      {settings.mode === 'whole' && (
        <Notice>
          整卷识别＝<b>一次调用</b>
          {
            '读完所有分项（原路径，保留）。五类结果共用一份输出预算： 区块要坐标、题干要原文、红笔要颜色、黑笔要字迹 —— 容易互相挤。 想验证「拆开是否更准」，就对同一张图分别跑一次整卷和分项并行，别换图。'
          }
        </Notice>
      )}
    </fieldset>
  )
}

interface OneOfProps<Key> {
  label: string
  /** The attribute in which each button carries its key. */
  marker?: string
  choices: HintedChoice<Key>[]
  value: Key
  onChange: (key: Key) => void
}

function OneOf<Key extends string>({ label, marker, choices, value, onChange }: OneOfProps<Key>) {
  return (
    <Field group label={label}>
      <div className="row">
        {choices.map(({ key, label, hint }) => (
          <ChipButton
            key={key}
            on={key === value}
            title={hint}
            onClick={() => onChange(key)}
            {...(marker && { [marker]: key })}
          >
            {label}
          </ChipButton>
        ))}
        <span className="small">{choices.find(({ key }) => key === value)?.hint}</span>
      </div>
    </Field>
  )
}

function ParallelForms({ picked, onChange }: { picked: string[]; onChange: (picked: string[]) => void }) {
  const n = picked.length
  return (
    <Field group label="并行分项（每项一次独立调用，同图并发）" error={n === 0 && '至少要勾一个分项'}>
      <div className="row">
        <span className="small">{`已选 ${n} 项 · 将发起 ${n} 次调用，图片要重发 ${n} 次， 输入 token ≈ ${n} 倍`}</span>
        <Button small tone="quiet" onClick={() => onChange(OCR_PARALLEL_DEFAULT_FORMS)}>
          恢复默认 5 项
        </Button>
        <Button small tone="quiet" onClick={() => onChange(ALL_PARALLEL_FORMS)}>
          全选 6 项
        </Button>
      </div>
      <div className="row">
        {OCR_PARALLEL_FORMS.map(({ key, label, hint }) => {
          const isPicked = picked.includes(key)
          return (
            <ChipButton
              key={key}
              on={isPicked}
              title={hint}
              data-ocr-pick={key}
              onClick={() => onChange(isPicked ? picked.filter((other) => other !== key) : [...picked, key])}
            >
              {isPicked ? `✓ ${label}` : label}
            </ChipButton>
          )
        })}
      </div>
    </Field>
  )
}
