/*
 * Draws the sections for the general and OCR models, photo analysis and pet chat, and a folding
 * list of rules. The selects are bound to fields of the shared draft, and a warning appears when a
 * model chosen there meets a flag of exactly false in the saved record. The photo switch stands
 * apart: its state and handler come from the page, and a click takes effect without the save
 * button.
 */
import { useState } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { firstClick } from '#kit/controls/firstClick.ts'
import { Notice } from '#kit/controls/Notice.tsx'
import { bind } from '../../shared/EditForm.tsx'
import styles from './config.module.css'
import { inParentheses, lacksVision, ocrModelOptions, textModelOptions } from './modelConfig.ts'
import { generalNote, MODEL_RULES, OCR_NOTE, PHOTO_ANALYSIS_NOTE, petChatNote } from './notes.ts'
import { DepthSelect, type Editing, ModelSelect, Note, Section, SettingRow } from './pieces.tsx'

/**
 * Shared by the photo analysis and pet chat selects, so a change to this text shows in both.
 */
const FALLS_BACK = '未设置(回落家庭通用模型 → 通用链路 → 系统默认)'

/**
 * The depth select is optional here, unlike in the other sections: a general model stored without
 * a depth is sent with a null one. The OCR model gets at most one of its two notices, since the
 * warning needs a usable flag of false and the hint about vision needs anything else.
 */
export function GeneralSection({ record, form, locked }: Editing) {
  // Empty strings when unset, which also keeps the warnings about unusable models from showing.
  const { generalModel, ocrModel } = form.draft
  // Comes with its own parentheses, so it can follow a word directly: with deepseek-v4-flash the
  // unset choice reads 未设置(系统默认(deepseek-v4-flash)).
  const systemDefault = inParentheses(record.defaultModel)
  return (
    <Section
      anchor="aim-general"
      title="通用链路 · 全站默认模型"
      chip={generalModel || '未设置 · 系统默认'}
      isSet={generalModel !== ''}
    >
      <Note lines={generalNote(systemDefault)} />
      <SettingRow title="默认模型" subtitle="未点名模型的功能都走它" locked={locked}>
        <ModelSelect
          label="默认模型"
          unset={`未设置(系统默认${systemDefault})`}
          options={textModelOptions(record)}
          {...bind(form, 'generalModel')}
        />
        <DepthSelect optional model={generalModel} title="通用链路推理深度" {...bind(form, 'generalDepth')} />
      </SettingRow>
      {generalModel && record.generalModelUsable === false && (
        <Notice tone="warn">
          {`⚠️ 已选模型「${generalModel}」当前不可用(可能已被删除或停用)。 未单独指定模型的功能会自动回退到系统默认${systemDefault},功能不受影响;建议重选或清空。`}
        </Notice>
      )}
      <SettingRow title="OCR 模型" subtitle="全局识别引擎:拍照错题 / 手写题 / 作业任务" locked={locked}>
        <ModelSelect
          label="OCR 模型"
          unset="未开通(识别入口置灰)"
          options={ocrModelOptions(record)}
          {...bind(form, 'ocrModel')}
        />
      </SettingRow>
      <Note lines={OCR_NOTE} />
      {ocrModel && record.ocrModelUsable === false && (
        <Notice tone="bad">
          {`⚠️ 已选模型「${ocrModel}」当前不可用(可能已被删除或停用) —— 拍照分析 / 手写题入口已置灰,请重新选择。`}
        </Notice>
      )}
      {record.ocrModelUsable !== false && lacksVision(record, ocrModel) && (
        <Notice>
          {`ℹ️ 所选模型「${ocrModel}」未标注视觉能力。若识别失败(报错 / 输出空),请改选一个支持图片输入的多模态模型。`}
        </Notice>
      )}
    </Section>
  )
}

/**
 * Held by the page and not by the draft, so a reset of the form leaves it as it is.
 */
interface PhotoSwitch {
  isOn: boolean
  /**
   * True while the switch's own call runs; a save of the form doesn't set it.
   */
  isBusy: boolean
  toggle: () => void
}

/**
 * The switch's row gets no lock, so the feature can be turned off even while a save is running.
 * The chip and the mark tell of the switch and not of the model: with no model chosen and the
 * switch on, the section still counts as set.
 */
export function PhotoSection({ record, form, locked, photos }: Editing & { photos: PhotoSwitch }) {
  const { hwAnalysisModel } = form.draft
  return (
    <Section
      anchor="aim-hw"
      title="拍照错题分析 · 分析模型 / 功能开关"
      chip={photos.isOn ? '已开通' : '已关闭'}
      isSet={photos.isOn}
    >
      <Note lines={PHOTO_ANALYSIS_NOTE} />
      <SettingRow title="错题分析通用模型" subtitle="认完字之后的分析:判定 / 校对 / 归因" locked={locked}>
        <ModelSelect
          label="错题分析通用模型"
          unset={FALLS_BACK}
          options={textModelOptions(record)}
          {...bind(form, 'hwAnalysisModel')}
        />
        <DepthSelect model={hwAnalysisModel} title="分析模型推理深度" {...bind(form, 'hwAnalysisDepth')} />
      </SettingRow>
      <SettingRow title="功能总开关" subtitle="应急止血:关闭后入口置灰">
        <Button tone={photos.isOn ? 'plain' : 'primary'} busy={photos.isBusy} onClick={firstClick(photos.toggle)}>
          {photos.isOn ? '已开通 · 点击关闭' : '已关闭 · 点击开通'}
        </Button>
      </SettingRow>
      {hwAnalysisModel && record.hwAnalysisModelUsable === false && (
        <Notice tone="warn">
          {`⚠️ 已选分析模型「${hwAnalysisModel}」当前不可用(可能已被删除或停用)。 判定 / 校对 / 归因会自动回落到「家庭通用模型」,功能不受影响;建议重选或清空。`}
        </Notice>
      )}
    </Section>
  )
}

/**
 * The flag describes the stored model, but the warning names the one in the draft. Clearing the
 * select hides it at once; picking another model leaves it up, under the new name, until a saved
 * record brings a new flag.
 */
export function PetSection({ record, form, locked }: Editing) {
  const { petChatModel } = form.draft
  return (
    <Section
      anchor="aim-pet"
      title="宠物对话 · 对话模型"
      chip={petChatModel || '未设置 · 回落通用链路'}
      isSet={petChatModel !== ''}
    >
      <Note lines={petChatNote(inParentheses(record.defaultModel))} />
      <SettingRow title="宠物对话模型" subtitle="挂件陪聊:高频、单次短" locked={locked}>
        <ModelSelect
          label="宠物对话模型"
          unset={FALLS_BACK}
          options={textModelOptions(record)}
          {...bind(form, 'petChatModel')}
        />
        <DepthSelect model={petChatModel} title="宠物对话推理深度" {...bind(form, 'petChatDepth')} />
      </SettingRow>
      {petChatModel && record.petChatModelUsable === false && (
        <Notice tone="warn">
          {`⚠️ 已选模型「${petChatModel}」当前不可用(可能已被删除或停用)。 宠物对话会自动回落到「家庭通用模型 → 通用链路」,挂件照常可用;建议重选或清空。`}
        </Notice>
      )}
    </Section>
  )
}

/**
 * Needs nothing from the record or the draft. The rules are in the page only while the section is
 * open, and the number in the folded label is taken from the list itself. The text of a rule is
 * its key, so no two may be equal.
 */
export function HelpSection() {
  const [isOpen, setOpen] = useState(false)
  return (
    <Card id="aim-help" className={styles.section}>
      <h2>
        <button
          type="button"
          className={styles.opener}
          aria-expanded={isOpen}
          onClick={firstClick(() => setOpen(!isOpen))}
        >
          说明
          <span className="small">{isOpen ? '收起' : `优先级 / 边界 / 回落,共 ${MODEL_RULES.length} 条`}</span>
          <i aria-hidden>›</i>
        </button>
      </h2>
      {isOpen && (
        <ol className={styles.rules}>
          {MODEL_RULES.map((rule) => (
            <li key={rule}>{rule}</li>
          ))}
        </ol>
      )}
    </Card>
  )
}
