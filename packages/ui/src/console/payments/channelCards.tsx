/*
 * Renders the settings of the two payment channels, each as a card over its own part of the
 * payments form. channelOf narrows the form to one channel, and `bind` then connects single fields
 * to that part, so an edit goes back through the whole form's `set`. The chosen mode decides which
 * inputs are shown: a QR code address for mock, the merchant credentials for real.
 */
import { Card } from '#kit/controls/Card.tsx'
import { Notice } from '#kit/controls/Notice.tsx'
import type { Draft } from '#kit/forms/useDraft.ts'
import { Stressed } from '#kit/text/Stressed.tsx'
import { bind, FormGrid, TextAreaField, TextField } from '../shared/EditForm.tsx'
import { Choices, Tick } from './fields.tsx'
import type { PaymentsForm } from './paymentsForm.ts'

/**
 * The keys are the stored values of `mode`, and their order is the order of the radio buttons.
 * Both cards share them.
 */
const MODES = { mock: '收款码(无需商户号,家长扫码后审核入账)', real: '真实 API(需商户号/证书)' }

/**
 * The keys are the stored values of `appPay`; paymentsConfigToForm turns anything it does not know
 * into `off`, so one of the three is selected.
 */
const APP_PAY = {
  off: '关闭(一律走网页支付)',
  prefer: '优先(调不起自动兜底网页支付)',
  only: '仅 APP(不主动给网页入口)',
}

const QRCODE_LABEL = '收款码图片地址(家长端扫码支付)'

/** The browser neither keeps a key for later nor sends it to a spelling service. */
const KEY = { className: 'mono', autoComplete: 'off', spellCheck: false }

interface ChannelCardProps {
  form: Draft<PaymentsForm>
  /** The backend's environment supplies this channel's credentials. */
  isFromEnv?: boolean
}

/**
 * Gives one channel the same `draft` and `set` pair that a whole form has, so `bind` works on
 * either. The type parameter ties the name to its channel, which keeps WeChat's fields out of
 * Alipay's card.
 */
function channelOf<Name extends 'alipay' | 'wechat'>(form: Draft<PaymentsForm>, name: Name) {
  type Channel = PaymentsForm[Name]
  return {
    draft: form.draft[name],
    // Accepts a value or an updater. The updater receives the channel out of the draft that
    // `form.set` passes in, not the one from this render, so edits made in quick succession build
    // on each other. Everything outside the named channel is copied over unchanged.
    set: (next: Channel | ((channel: Channel) => Channel)) =>
      form.set((draft) => ({ ...draft, [name]: typeof next === 'function' ? next(draft[name]) : next })),
  }
}

/**
 * Switching the mode only swaps the inputs. The hidden values remain in the draft, and
 * paymentsFormToConfig sends the channel whole, so a trip to mock and back loses neither the AppId
 * nor the keys.
 */
export function AlipayCard({ form, isFromEnv }: ChannelCardProps) {
  const alipay = channelOf(form, 'alipay')
  // Both steer what is shown: the explanation of app payment appears unless it is off, and in mock
  // mode it gains a sentence saying that the switch has no effect there.
  const { mode, appPay } = alipay.draft
  return (
    <Card title="支付宝" aria-label="支付宝">
      <Tick {...bind(alipay, 'enabled')}>启用支付宝</Tick>
      <Choices label="接入模式:" options={MODES} {...bind(alipay, 'mode')} />
      <div>
        <Choices label="APP SDK 支付:" options={APP_PAY} {...bind(alipay, 'appPay')} />
        {appPay !== 'off' && (
          <p className="small">
            {
              '仅对「Android 壳 + 客户端上报 app 能力 + 真实 API 模式」的订单生效;网页端 / H5 / 桌面端 / 旧版 APK 一律不受影响。'
            }
            {mode === 'mock' && '当前为收款码模式,该开关不会生效。'}
          </p>
        )}
      </div>
      <div>
        <Tick {...bind(alipay, 'embedQr')}>PC 端内嵌二维码支付(推荐)</Tick>
        <p className="small">
          {
            '勾选后 PC 家长在自己的支付弹窗内直接看到支付宝二维码,不必再切到系统浏览器。 仅对「支付宝 + 真实 API 模式 + PC 客户端 + 已上报 embed 能力的新版客户端包」四者同时成立的订单生效; 收款码模式与移动端一概不受影响。需重出客户端包才对新装用户可见 —— 旧包行为与勾选前完全一致。 关掉只是回到「跳转支付页」,不影响付款能力。'
          }
        </p>
      </div>
      {mode === 'mock' ? (
        <TextField
          label={QRCODE_LABEL}
          placeholder="https://example.com/alipay-qr.png"
          {...bind(alipay, 'qrcodeUrl')}
        />
      ) : (
        <FormGrid columns={2}>
          <TextField label="AppId" {...bind(alipay, 'appId')} />
          <TextField
            label="网关(可留空,默认正式网关)"
            placeholder="https://openapi.alipay.com/gateway.do"
            {...bind(alipay, 'gateway')}
          />
          <TextAreaField
            wide
            label="应用私钥(RSA2,PKCS8/PEM;留空或保持 __UNCHANGED__ 表示不变更)"
            {...KEY}
            {...bind(alipay, 'privateKey')}
          />
          <TextAreaField wide label="支付宝公钥(回调验签用)" {...KEY} {...bind(alipay, 'alipayPublicKey')} />
        </FormGrid>
      )}
      {isFromEnv && <Notice tone="warn">提示:服务端 env 已配置支付宝凭证(优先级更高),此处修改不会生效。</Notice>}
    </Card>
  )
}

/**
 * Follows the same pattern as the Alipay card but has no extra payment switches. The notice about
 * the environment is a warning only: the inputs stay editable, and an `isFromEnv` that is
 * undefined, as when the configuration does not report the origin of its secrets, shows no notice.
 */
export function WechatCard({ form, isFromEnv }: ChannelCardProps) {
  const wechat = channelOf(form, 'wechat')
  return (
    <Card
      title="微信支付"
      aria-label="微信支付"
      note="家长端是否展示由前端白名单 VISIBLE_PAY_CHANNELS 控制(2026-10-03 起已含 wechat)。 需同时满足「这里勾选启用微信支付」+「客户端产物含 wechat 白名单」,家长端才会出现微信支付; 只改一处不生效 —— 改白名单要重建 H5 / 桌面端产物,改这里保存即生效。"
    >
      <Tick {...bind(wechat, 'enabled')}>启用微信支付</Tick>
      <Choices label="接入模式:" options={MODES} {...bind(wechat, 'mode')} />
      {wechat.draft.mode === 'mock' ? (
        <TextField
          label={QRCODE_LABEL}
          placeholder="https://example.com/wechat-qr.png"
          {...bind(wechat, 'qrcodeUrl')}
        />
      ) : (
        <>
          <FormGrid>
            <TextField label="AppId" {...bind(wechat, 'appId')} />
            <TextField label="商户号" {...bind(wechat, 'mchId')} />
            <TextField label="证书序列号" {...bind(wechat, 'serialNo')} />
          </FormGrid>
          <p className="small">
            <Stressed text="🔴 AppId 必须是**已在商户平台绑定到上面这个商户号**的 appid(开放平台移动应用 / 公众号 / 小程序均可,类型不限)。 未绑定时家长一下单就会被微信拒绝 —— 报 " />
            <code>APPID_MCHID_NOT_MATCH</code>
            {
              '(appid 和 mch_id 不匹配); 绑定入口:商户平台【产品中心 → AppID账号管理】,提交后还需到对应的公众平台/开放平台确认授权(双向确认)。'
            }
            <br />
            <Stressed text="反向判据:报的是**业务错误码**而不是 " />
            <code>SIGN_ERROR</code>
            {' ⇒ 证书/序列号/签名/商户号都已通过,只需补绑定关系,不用回头翻 pem。'}
          </p>
          <TextAreaField label="商户 API 证书私钥(apiclient_key.pem)" {...KEY} {...bind(wechat, 'privateKey')} />
          <TextField
            label="APIv3 密钥(32 位)"
            hint={
              <Stressed text="必须填商户平台设置的 **32 位** APIv3 密钥(【账户中心 → API安全 → APIv3密钥】)。 它**只**用于回调密文解密:填错不影响下单,但家长付款成功后微信的回调解不开 ⇒ **订单不会自动入账**,只能靠人工审核。 常见错填是把它处复制来的序列号 / 公钥ID 粘进这一栏(长度就不会是 32)。" />
            }
            {...KEY}
            {...bind(wechat, 'apiV3Key')}
          />
          <TextAreaField
            label="微信支付平台证书公钥 / 微信支付公钥(回调验签用)"
            {...KEY}
            {...bind(wechat, 'platformPublicKey')}
          />
        </>
      )}
      {isFromEnv && <Notice tone="warn">提示:服务端 env 已配置微信支付凭证(优先级更高),此处修改不会生效。</Notice>}
    </Card>
  )
}
