import { entryOf } from '#domain/lookup.ts'
import type { CreditsPricing, ImagePricing } from '#service/api/creditsApi.ts'

export const IMAGE_MODEL_LABELS = {
  'qwen-image-2.0-pro-2026-06-22': '阿里云 qwen-image',
  'deepseek-v4-flash': 'DeepSeek(SVG 教学图)',
}

export const imageModelLabel = (model: string): string => entryOf(IMAGE_MODEL_LABELS, model) ?? model

export const withUsualPrices = (pricing: CreditsPricing): Required<CreditsPricing> => ({
  inputPricePerMillion: pricing.inputPricePerMillion ?? 2,
  outputPricePerMillion: pricing.outputPricePerMillion ?? 8,
  coefficient: pricing.coefficient ?? 1,
  tokenDisplayFactor: pricing.tokenDisplayFactor ?? 1,
  questionReuseRate: pricing.questionReuseRate ?? 0,
})

/** The texts of some fields, in the order in which they were first typed into. */
export type TypedPrices = ReadonlyMap<string, string>

const filledPrices = (typed: TypedPrices) =>
  [...typed].filter(([, text]) => text.trim()).map(([key, text]) => [key, Number(text)] as const)

const isPrice = (value: number) => Number.isFinite(value) && value >= 0

/** What is to be sent, or why nothing is. */
export function readPricing(typed: TypedPrices): CreditsPricing | string {
  const prices = filledPrices(typed)
  if (prices.length === 0) return '请至少填写一项价格或系数'
  return prices.every(([, price]) => isPrice(price)) ? Object.fromEntries(prices) : '价格与系数必须为非负数'
}

export function readImagePricing(typed: TypedPrices): ImagePricing | string {
  const prices = filledPrices(typed)
  const wrong = prices.find(([, price]) => !isPrice(price))
  if (wrong) return `「${imageModelLabel(wrong[0])}」单价必须为非负数`
  return prices.length === 0 ? '请至少填写一个模型的单价' : Object.fromEntries(prices)
}
