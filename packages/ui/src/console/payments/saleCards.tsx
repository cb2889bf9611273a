/*
 * Renders two cards that edit one payments draft: the general sale settings and the list of credit
 * packages. Neither card keeps state or sends a request; both read form.draft and write back
 * through the form they are given, so what one changes is in the same draft the other reads.
 * Single settings go through bind, while a change to a package replaces the whole packages array
 * with a new one.
 */
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { Input } from '#kit/controls/Field.tsx'
import { firstClick } from '#kit/controls/firstClick.ts'
import { Notice } from '#kit/controls/Notice.tsx'
import { NumberInput } from '#kit/controls/NumberInput.tsx'
import type { Draft } from '#kit/forms/useDraft.ts'
import type { CreditPackage } from '#service/api/paymentsApi.ts'
import { bind, FormGrid, TextField } from '../shared/EditForm.tsx'
import { Tick, UnitField } from './fields.tsx'
import styles from './payments.module.css'
import { missingAddresses, newPackage, PAY_DONE_URL, type PaymentsForm } from './paymentsForm.ts'

/**
 * The two address fields and the notice below them depend on the same pair of flags. Either flag
 * brings up the notice, but the ready-made address is suggested only when returnUrl is the missing
 * one.
 */
export function BasicsCard({ form }: { form: Draft<PaymentsForm> }) {
  // Worked out again from the draft on every render, so the marks on the fields follow the typing
  // and do not wait for a save.
  const missing = missingAddresses(form.draft)
  return (
    <Card title="基础配置">
      <Tick {...bind(form, 'enabled')}>启用在线购买积分(关闭后家长端不展示购买入口)</Tick>
      <Tick {...bind(form, 'autoCredit')}>支付成功自动入账(关闭则需在本页「审核入账」)</Tick>
      <FormGrid columns={2}>
        <UnitField label="1 元 =" unit="积分" {...bind(form, 'creditsPerYuan')} />
        <UnitField label="订单有效期" unit="分钟" {...bind(form, 'orderExpireMinutes')} />
        <TextField
          label="回调基址"
          placeholder="https://api.example.com(公网可达)"
          aria-invalid={missing.notifyBaseUrl}
          {...bind(form, 'notifyBaseUrl')}
        />
        <TextField
          label="支付后回跳"
          placeholder={`真实模式必填,如 ${PAY_DONE_URL}`}
          aria-invalid={missing.returnUrl}
          {...bind(form, 'returnUrl')}
        />
      </FormGrid>
      {(missing.notifyBaseUrl || missing.returnUrl) && (
        <Notice tone="bad">
          {
            '真实模式下「回调基址」「支付后回跳」都是必填 —— 缺任何一项,后端会拒绝整份配置(包括你只是想勾上微信支付),且家长付款后会停在支付宝页面上不再跳转。'
          }
          {missing.returnUrl && `「支付后回跳」可直接填 ${PAY_DONE_URL}。`}
        </Notice>
      )}
      <p className="small">
        回调地址 = 回调基址 + <code>/api/v1/payments/notify/alipay</code> 或 <code>/api/v1/payments/notify/wechat</code>
      </p>
    </Card>
  )
}

/**
 * Rows are keyed by pack.id but changed by their index. The key lets React keep each row's inputs
 * with its package when an earlier row is deleted, so ids must be unique within the list. A
 * package without enabled counts as on sale, because only an explicit false unticks that box,
 * while one without recommended counts as not recommended. A cleared price or credit field is
 * stored as 0.
 */
export function PackagesCard({ form }: { form: Draft<PaymentsForm> }) {
  const { packages } = form.draft
  // Replaces the package at the index with whatever follows, or removes it when nothing follows.
  // With [a, b, c], put(1, x) gives [a, x, c] and put(1) gives [a, c]. toSpliced returns a copy,
  // so the array held by the current draft is not altered in place.
  const put = (at: number, ...changed: CreditPackage[]) =>
    form.patch({ packages: packages.toSpliced(at, 1, ...changed) })
  return (
    <Card title="套餐档位">
      <ul className={styles.packages} aria-label="套餐档位">
        {packages.map((pack, at) => (
          <li key={pack.id}>
            <Input
              aria-label="标签"
              placeholder="标签"
              value={pack.label ?? ''}
              onChange={({ target }) => put(at, { ...pack, label: target.value })}
            />
            <span className={styles.withUnit}>
              ¥
              <NumberInput
                aria-label="价格(元)"
                step="any"
                value={pack.priceYuan}
                onChange={(price) => put(at, { ...pack, priceYuan: price ?? 0 })}
              />
            </span>
            <span className={styles.withUnit}>
              积分
              <NumberInput
                aria-label="积分"
                step="any"
                value={pack.credits}
                onChange={(credits) => put(at, { ...pack, credits: credits ?? 0 })}
              />
            </span>
            <Tick value={Boolean(pack.recommended)} onChange={(recommended) => put(at, { ...pack, recommended })}>
              推荐
            </Tick>
            <Tick value={pack.enabled !== false} onChange={(enabled) => put(at, { ...pack, enabled })}>
              上架
            </Tick>
            <Button small tone="quiet" onClick={firstClick(() => put(at))}>
              删除
            </Button>
          </li>
        ))}
      </ul>
      <div>
        <Button small onClick={() => form.patch({ packages: [...packages, newPackage(form.draft)] })}>
          + 新增档位
        </Button>
      </div>
    </Card>
  )
}
