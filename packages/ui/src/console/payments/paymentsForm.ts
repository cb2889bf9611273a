/*
 * Converts the payment configuration to an editable form and back, and merges edits with what is
 * stored by now. paymentsConfigToForm fills every gap, so the inputs never meet an undefined
 * value; paymentsFormToConfig returns either the configuration to send or a refusal as a string,
 * which callers tell apart by type.
 */
import { roundTo6 } from '#kit/format.ts'
import type { AlipayChannelConfig, PaymentsConfig, WechatChannelConfig } from '#service/api/paymentsAdminApi.ts'
import type { CreditPackage } from '#service/api/paymentsApi.ts'
import { PUBLIC_SITE } from '#service/config.ts'
import { withEdits } from '../shared/withEdits.ts'

/**
 * The leading slash makes the path replace whatever path PUBLIC_SITE has.
 */
export const PAY_DONE_URL = new URL('/pay-done.html', PUBLIC_SITE).href

const USUAL_EXPIRE_MINUTES = 30

/**
 * The two numbers are kept as text, so that a blank or half-typed entry survives until saving.
 * `secretsFromEnv` and the promotion have no place here and so are never sent back.
 */
export interface PaymentsForm {
  enabled: boolean
  autoCredit: boolean
  creditsPerYuan: string
  orderExpireMinutes: string
  notifyBaseUrl: string
  returnUrl: string
  alipay: Required<AlipayChannelConfig>
  wechat: Required<WechatChannelConfig>
  packages: CreditPackage[]
}

const channelToForm = (channel: Partial<AlipayChannelConfig | WechatChannelConfig>) => ({
  enabled: Boolean(channel.enabled),
  mode: channel.mode === 'real' ? ('real' as const) : ('mock' as const),
  qrcodeUrl: channel.qrcodeUrl ?? '',
  appId: channel.appId ?? '',
  privateKey: channel.privateKey ?? '',
})

/**
 * Missing or unknown choices fall to a fixed default: the mode to mock, `appPay` to off. `embedQr`
 * is the exception that defaults to on, as only an explicit `false` turns it off.
 */
export function paymentsConfigToForm(config: Partial<PaymentsConfig>): PaymentsForm {
  const alipay: Partial<AlipayChannelConfig> = config.channels?.alipay ?? {}
  const wechat: Partial<WechatChannelConfig> = config.channels?.wechat ?? {}
  return {
    enabled: Boolean(config.enabled),
    autoCredit: Boolean(config.autoCredit),
    creditsPerYuan: String(config.creditsPerYuan ?? ''),
    orderExpireMinutes: String(config.orderExpireMinutes ?? ''),
    notifyBaseUrl: config.notifyBaseUrl ?? '',
    returnUrl: config.returnUrl ?? '',
    alipay: {
      ...channelToForm(alipay),
      alipayPublicKey: alipay.alipayPublicKey ?? '',
      gateway: alipay.gateway ?? '',
      appPay: alipay.appPay === 'prefer' || alipay.appPay === 'only' ? alipay.appPay : 'off',
      embedQr: alipay.embedQr !== false,
    },
    wechat: {
      ...channelToForm(wechat),
      mchId: wechat.mchId ?? '',
      serialNo: wechat.serialNo ?? '',
      apiV3Key: wechat.apiV3Key ?? '',
      platformPublicKey: wechat.platformPublicKey ?? '',
    },
    packages: config.packages ?? [],
  }
}

/** A package's price and credits belong together, so they are one value. */
const withOffers = ({ packages, ...form }: PaymentsForm) => ({
  ...form,
  packages: packages.map(({ priceYuan, credits, ...pack }) => ({
    ...pack,
    offer: JSON.stringify({ priceYuan, credits }),
  })),
})

/** What others have stored by now, with what was edited here since `read`. */
export function withPaymentEdits(...forms: [read: PaymentsForm, edited: PaymentsForm, stored: PaymentsForm]) {
  // All three sides get the same treatment, and the pair is written with its keys in a fixed
  // order, so equal offers give equal strings and count as unedited.
  const [read, edited, stored] = forms.map(withOffers)
  const { packages, ...form } = withEdits(read, edited, stored)
  // Unpacks each offer again into its price and credits.
  return { ...form, packages: packages.map(({ offer, ...pack }): CreditPackage => ({ ...pack, ...JSON.parse(offer) })) }
}

/** Which of the two addresses that Alipay's real interface needs are blank. */
export function missingAddresses({ alipay, notifyBaseUrl, returnUrl }: PaymentsForm) {
  // Mock mode or a disabled channel needs no addresses, so both results are false then.
  const areNeeded = alipay.enabled && alipay.mode === 'real'
  return { notifyBaseUrl: areNeeded && !notifyBaseUrl.trim(), returnUrl: areNeeded && !returnUrl.trim() }
}

/**
 * The trim matters because `Number(' ')` is 0 and not NaN; blank text would otherwise pass as a
 * typed zero.
 */
const numberOr = (text: string, otherwise: number): number =>
  text.trim() && Number.isFinite(Number(text)) ? Number(text) : otherwise

/** What is to be sent, or why nothing is. The campaigns are left out, so the backend keeps them. */
export function paymentsFormToConfig(form: PaymentsForm): Omit<PaymentsConfig, 'promotion'> | string {
  const { alipay, wechat, ...plain } = form
  // A blank rate becomes 0 here and is accepted, whereas "ten" gives NaN and is refused.
  const creditsPerYuan = Number(form.creditsPerYuan)
  if (!Number.isFinite(creditsPerYuan) || creditsPerYuan < 0) return '积分兑换比例必须为非负数'
  const missing = missingAddresses(form)
  if (missing.notifyBaseUrl) return '真实模式必须填「回调基址」:否则 notify_url 会拼成相对路径,支付宝无法回调'
  if (missing.returnUrl) {
    return `真实模式必须填「支付后回跳」(建议 ${PAY_DONE_URL}):否则家长付款后会停在支付宝页面上不再跳转`
  }
  const orderExpireMinutes = numberOr(form.orderExpireMinutes, USUAL_EXPIRE_MINUTES)
  // `plain` still holds both numbers as text, so the converted ones must come after it.
  return { ...plain, creditsPerYuan, orderExpireMinutes, channels: { alipay, wechat } }
}

/**
 * The id comes from the clock in milliseconds. The rounding removes floating-point residue from
 * the product of price and rate.
 */
export const newPackage = ({ creditsPerYuan }: PaymentsForm): CreditPackage => ({
  id: `p${Date.now()}`,
  priceYuan: 100,
  credits: roundTo6(100 * numberOr(creditsPerYuan, 1)),
  enabled: true,
})
