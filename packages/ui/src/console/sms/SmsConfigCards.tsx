/*
 * Draws the two settings cards of the SMS page: general limits and mode, then the Aliyun account.
 * They hold no state of their own: each control shows a value from the draft passed in and writes
 * changes back to it, so nothing reaches the backend until the page saves.
 */
import { Card } from '#kit/controls/Card.tsx'
import { Checkbox } from '#kit/controls/Field.tsx'
import { Notice } from '#kit/controls/Notice.tsx'
import type { Draft } from '#kit/forms/useDraft.ts'
import { bind, FormGrid, TextField } from '../shared/EditForm.tsx'
import styles from './sms.module.css'
import { NUMBER_KEYS, NUMBER_LABELS, type SmsConfigForm } from './smsForm.ts'

/**
 * The const assertion keeps the literal types of the modes, which lets form.patch take the mode
 * from the radio list without a cast.
 */
const MODES = [
  ['mock', 'mock(只生成不下发,管理端可查明文)'],
  ['real', '真实下发(阿里云短信 SendSms)'],
] as const

/**
 * Attached as a tooltip to the dailyLimitPerIp field alone; the other number fields get no title.
 */
const IP_LIMIT_TITLE =
  '手机号维度限流挡不住换号;IP 维度是换号的成本瓶颈。默认 200 刻意放宽——移动网络普遍走 CGNAT,设紧会大面积误伤真机注册'

/**
 * The number fields follow NUMBER_KEYS, so a new entry in NUMBER_LABELS appears here by itself.
 * The secret gets no special handling: whatever the field holds, blank included, goes into the
 * draft and from there unchanged into the request. An undefined secretsFromEnv hides the warning
 * just as false does.
 */
export function SmsConfigCards({ form, secretsFromEnv }: { form: Draft<SmsConfigForm>; secretsFromEnv?: boolean }) {
  return (
    <>
      <Card title="基础配置">
        <Checkbox checked={form.draft.enabled} onChange={({ target }) => form.patch({ enabled: target.checked })}>
          启用短信服务(关闭后无法注册家长与找回密码——不会退化为无校验注册)
        </Checkbox>
        <div className={styles.modes} role="radiogroup" aria-label="接入模式">
          <span className="muted">接入模式:</span>
          {MODES.map(([mode, label]) => (
            <Checkbox
              key={mode}
              type="radio"
              name="sms-mode"
              checked={form.draft.mode === mode}
              onChange={() => form.patch({ mode })}
            >
              {label}
            </Checkbox>
          ))}
        </div>
        <FormGrid>
          {NUMBER_KEYS.map((key) => (
            <TextField
              key={key}
              label={NUMBER_LABELS[key]}
              inputMode="decimal"
              title={key === 'dailyLimitPerIp' ? IP_LIMIT_TITLE : undefined}
              {...bind(form, key)}
            />
          ))}
        </FormGrid>
      </Card>
      <Card title="阿里云短信">
        <FormGrid columns={2}>
          <TextField label="AccessKeyId" autoComplete="off" {...bind(form, 'accessKeyId')} />
          <TextField label="短信签名(须备案通过)" placeholder="如 Vellora" {...bind(form, 'signName')} />
          <TextField label="模板 CODE" placeholder="SMS_xxxxxx(变量固定为 code)" {...bind(form, 'templateCode')} />
          <TextField label="网关(可留空)" placeholder="dysmsapi.aliyuncs.com" {...bind(form, 'endpoint')} />
          <TextField
            wide
            label="AccessKeySecret(留空或保持 __UNCHANGED__ 表示不变更;库内不回显明文)"
            autoComplete="off"
            spellCheck={false}
            {...bind(form, 'accessKeySecret')}
          />
        </FormGrid>
        {secretsFromEnv && (
          <Notice tone="warn">
            提示:服务端 env 已配置 SMS_ALIYUN_ACCESS_KEY_SECRET(优先级更高),此处修改不会生效。
          </Notice>
        )}
        <p className="small">
          常见错误:签名未备案 <code>isv.SMS_SIGNATURE_ILLEGAL</code>、模板变量不匹配{' '}
          <code>isv.TEMPLATE_PARAM_ILLEGAL</code>、余额不足 <code>isv.AMOUNT_NOT_ENOUGH</code>
          。可用下方「发送测试短信」验证。
        </p>
      </Card>
    </>
  )
}
