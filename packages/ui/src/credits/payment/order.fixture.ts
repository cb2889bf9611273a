import type { PaymentOrder } from '#service/api/paymentsApi.ts'

export const anOrder = (fields: Partial<PaymentOrder> = {}): PaymentOrder => ({
  orderNo: 'A1',
  status: 'pending',
  channel: 'alipay',
  tradeType: 'native',
  codeUrl: 'https://pay.example/A1',
  amountYuan: 10,
  credits: 100,
  ...fields,
})
