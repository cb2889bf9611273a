import { useState } from 'react'
import type { Action } from '#kit/data/useAction.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import {
  cancelPaymentOrder,
  createPaymentOrder,
  getPaymentConfig,
  getPaymentOrder,
  listMyPaymentOrders,
  type PaymentOrder,
} from '#service/api/paymentsApi.ts'
import { IS_PHONE_SHELL, paymentCapabilities } from '#service/identity.ts'
import { NOT_YET_PAID, queryFailure } from '../payment/payWays.ts'
import { choiceOf, type Picked, packageForOrder, pendingFirst, shownChannels } from './purchase.ts'

/** Long enough for a text that tells what to do. */
const READING_MS = 12_000

const placeOrder = (packageId: string, channel: string) =>
  createPaymentOrder({
    packageId,
    channel,
    clientType: IS_PHONE_SHELL ? 'mobile' : 'pc',
    payCaps: paymentCapabilities(),
  })

export type Purchase = ReturnType<typeof usePurchase>

/** Choosing, ordering, and going on with earlier orders. An order's number is the id of the action that works on it. */
export function usePurchase(action: Action, reloadBalance: () => void) {
  const settings = useAsyncData(getPaymentConfig, [])
  const config = settings.data?.enabled ? settings.data : null
  const orders = useAsyncData(() => listMyPaymentOrders(5), [])
  const [picked, setPicked] = useState<Picked>({})
  const [openOrder, setOpenOrder] = useState<PaymentOrder | null>(null)
  const { pack, channel } = choiceOf(config, picked)

  const reloadAll = () => {
    reloadBalance()
    orders.reload()
    // A paid order may have been the one that earns the first recharge's gift.
    void settings.refresh()
  }

  const buy = () => {
    if (!pack || !channel) return action.tell('请选择购买套餐', 'bad')
    action.run(() => placeOrder(pack.id, channel.id), {
      id: 'buy',
      failed: '下单失败:',
      onDone: setOpenOrder,
      // The order may stand all the same, and is then taken up again from the list.
      onLost: orders.reload,
    })
  }

  const resume = (order: PaymentOrder) => {
    const packageId = packageForOrder(config, order)?.id
    if (packageId === undefined) return action.tell('该档位已调整,请在「购买积分」中重新选择套餐', 'bad')
    if (!shownChannels(config).some(({ id }) => id === order.channel)) {
      return action.tell('该支付渠道当前不可用,请重新选择渠道', 'bad')
    }
    // An order that can't be cancelled may have been paid meanwhile: no second one is placed.
    const replace = () =>
      cancelPaymentOrder(order.orderNo).then(
        () => placeOrder(packageId, order.channel),
        () => orders.refresh().then(() => null),
      )
    action.run(replace, {
      id: order.orderNo,
      failed: '发起支付失败:',
      onFailed: orders.reload,
      onDone: (placed) => {
        if (!placed) {
          reloadBalance()
          return action.tell('该订单状态已更新,请查看最新状态', 'bad')
        }
        setPicked({ packageId, channelId: order.channel })
        setOpenOrder(placed)
        orders.reload()
      },
    })
  }

  const cancel = ({ orderNo }: PaymentOrder) =>
    action.run(() => cancelPaymentOrder(orderNo), {
      id: orderNo,
      done: '订单已取消',
      failed: '取消失败:',
      onSettled: orders.reload,
    })

  /** For a payment by collection code whose dialog was closed. */
  const reportPaid = (order: PaymentOrder) =>
    action.run(() => getPaymentOrder(order.orderNo, { manual: true }), {
      id: order.orderNo,
      reads: true,
      failed: (reason) => queryFailure(reason, order),
      failedMs: READING_MS,
      onDone: ({ status }) => {
        if (status === 'credited') action.tell('积分已到账,可继续学习')
        else if (status === 'paid') action.tell('支付已确认,等待运营入账')
        else action.tell(NOT_YET_PAID, 'info', READING_MS)
        reloadAll()
      },
    })

  return {
    initialLoading: settings.initialLoading || orders.initialLoading,
    isConfigLoading: settings.initialLoading,
    config,
    pack,
    channel,
    pick: (choice: Picked) => setPicked({ ...picked, ...choice }),
    buy,
    isOrdering: action.busy('buy'),
    orders: pendingFirst(orders.data?.items ?? []),
    isWorkedOn: ({ orderNo }: PaymentOrder) => action.busy(orderNo),
    resume,
    cancel,
    reportPaid,
    openOrder,
    closeOrder: () => {
      setOpenOrder(null)
      reloadAll()
    },
    reloadAll,
  }
}
