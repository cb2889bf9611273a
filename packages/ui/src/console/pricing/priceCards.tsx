import { useState } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { Input } from '#kit/controls/Field.tsx'
import type { Action } from '#kit/data/useAction.tsx'
import type { AsyncData } from '#kit/data/useAsyncData.ts'
import { type CreditsPricing, creditsApi, type ImagePricing } from '#service/api/creditsApi.ts'
import { EditForm } from '../shared/EditForm.tsx'
import { imageModelLabel, readImagePricing, readPricing, type TypedPrices } from './prices.ts'
import styles from './pricing.module.css'

/** Both kinds of price are saved under one id, so neither is saved while the other is. */
const SAVE = { id: 'prices', failed: '操作失败: ' }

export function useTypedPrices() {
  const [texts, setTexts] = useState<TypedPrices>(new Map())
  return {
    texts,
    /** After a save: what was typed meanwhile isn't saved yet. */
    clear: () => setTexts((now) => (now === texts ? new Map() : now)),
    field: (key: string) => ({
      type: 'number',
      min: 0,
      step: 0.01,
      value: texts.get(key) ?? '',
      onChange: ({ target }: { target: { value: string } }) => setTexts(new Map(texts).set(key, target.value)),
    }),
  }
}

interface PriceCardProps<Prices> {
  prices: AsyncData<Prices>
  typed: ReturnType<typeof useTypedPrices>
  action: Action
}

export function ImagePricesCard({ prices, typed, action }: PriceCardProps<ImagePricing>) {
  const save = () => {
    const wanted = readImagePricing(typed.texts)
    if (typeof wanted === 'string') return action.tell(wanted, 'bad')
    action.run(() => creditsApi.setImagePricing(wanted), {
      ...SAVE,
      done: '图片生成单价已保存(立即生效,新图片按新价扣费)',
      onDone: () => {
        prices.reload()
        typed.clear()
      },
      onLost: prices.refresh,
    })
  }

  return (
    <Card title="教学图片生成价格(积分/张,按模型)">
      <p className="small">
        家长开启「图片辅助教学」且实际生成一张教学图片时按模型扣家庭积分(题目图/解析图各算一张)。留空表示沿用当前价。
        <b>
          注:deepseek-v4-flash(SVG)按实际 token 计费,此单价对其不生效;此价格仅用于 qwen-image 等不返回 token
          的位图文生图。
        </b>
      </p>
      <ul className={styles.models}>
        {Object.entries(prices.data ?? {}).map(([model, price]) => (
          <li key={model}>
            <span className="row spread">
              {imageModelLabel(model)}
              <Chip>当前 {price ?? '—'}</Chip>
            </span>
            <Input aria-label={`${imageModelLabel(model)} 新单价`} placeholder="新单价" {...typed.field(model)} />
          </li>
        ))}
      </ul>
      <div>
        <Button tone="soft" disabled={action.busy(SAVE.id)} onClick={save}>
          保存图片价格
        </Button>
      </div>
      <p className="small">
        {
          '默认:qwen-image 0.5 积分/张(1 积分 ≈ 1 元口径)。deepseek-v4-flash 2026-08-28 起改为按 token 计费(与普通 AI 请求同一公式),不再按张计价。保存后新生成的图片按新价扣费。'
        }
      </p>
    </Card>
  )
}

const FIELDS: { key: keyof CreditsPricing; lead: string; title?: string }[] = [
  { key: 'inputPricePerMillion', lead: '输入价(当前 ' },
  { key: 'outputPricePerMillion', lead: '输出价(当前 ' },
  { key: 'coefficient', lead: '系数(当前 ' },
  { key: 'tokenDisplayFactor', lead: 'token 显示系数(当前 ' },
  {
    key: 'questionReuseRate',
    lead: '题库复用费率(当前 ',
    title: '出题命中题库复用(未完美题)时按此费率扣积分/次;默认 0(复用零成本,流水仍留痕)',
  },
]

export function PricingCard({
  current,
  prices,
  typed,
  action,
}: PriceCardProps<CreditsPricing> & { current: Required<CreditsPricing> }) {
  const save = () => {
    const wanted = readPricing(typed.texts)
    if (typeof wanted === 'string') return action.tell(wanted, 'bad')
    action.run(() => creditsApi.setPricing(wanted), {
      ...SAVE,
      done: '计费配置已保存(立即生效)',
      onDone: () => {
        prices.reload()
        typed.clear()
      },
      onLost: prices.refresh,
    })
  }

  return (
    <Card title="修改计费配置(留空表示沿用当前值)">
      <EditForm saveText="保存配置" saving={false} disabled={action.busy(SAVE.id)} onSave={save}>
        <div className={styles.fields}>
          {FIELDS.map(({ key, lead, title }) => {
            const name = `${lead}${current[key]})`
            return <Input key={key} aria-label={name} placeholder={name} title={title} {...typed.field(key)} />
          })}
        </div>
      </EditForm>
      <p className="small">
        {
          '计费公式:积分 = (输入token/100万 × 输入单价 + 输出token/100万 × 输出单价) × 系数。 token 显示系数仅改变 token 统计的展示数值(输入/输出 token × 系数),不影响实际计费。 默认参考 DeepSeek 官方定价(¥2 输入 / ¥8 输出 / 系数 1);保存后立即生效,新请求按新单价扣费。'
        }
      </p>
      <p className="small">
        <b>题库复用出题费率(ADR-049):</b>
        {'学生出题命中题库中「未完美回答」的题(复用,不重新生成)时, 在积分流水记一笔 '}
        <code>question_reuse</code>
        {
          ' 消耗(留痕);默认费率 0 不扣费,可在此设置按次扣费(积分/次)。 复用题流水按「学生×题」幂等,同一学生复用同一题只记一笔。'
        }
      </p>
    </Card>
  )
}
