/*
 * Shows the payment orders as a filterable list and offers, for each one, the actions its state
 * allows. OrdersCard takes everything from the `orders` object that the page creates: the list,
 * the status filter, the busy flags and the one refund draft. Each row derives its chips and
 * buttons from its own order and hands clicks back to that object, so nothing here keeps state of
 * its own. RefundPanel edits the shared draft and appears inside the row whose order number the
 * draft carries.
 */
import { entryOf } from '#domain/lookup.ts'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { optionsOf } from '#kit/controls/ChoiceSelect.tsx'
import { firstClick } from '#kit/controls/firstClick.ts'
import { formatFixed2 } from '#kit/format.ts'
import { Stressed } from '#kit/text/Stressed.tsx'
import type { AdminPaymentOrder } from '#service/api/paymentsAdminApi.ts'
import { SkeletonBox } from '../shared/ConsoleFrame.tsx'
import { FormGrid, TextField } from '../shared/EditForm.tsx'
import { FilterBar, FilterSelect } from '../shared/FilterBar.tsx'
import { RecordRow, Records } from '../shared/Records.tsx'
import { formatLocalDateTime } from '../shared/times.ts'
import { UnitField } from './fields.tsx'
import {
  canRefund,
  canSettle,
  orderDetails,
  orderTitle,
  refundFigures,
  STATUS_FILTER_LABELS,
  statusLabel,
} from './orderTexts.ts'
import styles from './payments.module.css'
import type { Orders, RefundDraft } from './useOrders.ts'

/**
 * Expired and closed orders have no entry, so their chip gets no tone from here and differs only
 * by its label.
 */
const STATUS_TONES = { pending: 'on', paid: 'warn', credited: 'ok' } as const

/**
 * The skeleton stands in during the first load, and the records appear once the list has loaded.
 * An answer without `items` is shown like an empty list, and the text for an empty list depends on
 * whether a status filter is set, so that a narrow filter does not read as "no orders at all".
 */
export function OrdersCard({ orders }: { orders: Orders }) {
  const { list } = orders
  return (
    <Card
      title="支付订单"
      actions={
        <FilterBar>
          <FilterSelect
            bare
            caption="订单状态"
            options={optionsOf(STATUS_FILTER_LABELS, '全部')}
            value={orders.status}
            onChange={orders.setStatus}
          />
          <Button onClick={list.reload}>刷新</Button>
        </FilterBar>
      }
    >
      {list.initialLoading && <SkeletonBox />}
      {list.loaded && (
        <Records empty={orders.status ? '当前筛选条件下暂无订单' : '暂无订单'}>
          {(list.data?.items ?? []).map((order) => (
            <OrderRow key={order.orderNo} order={order} orders={orders} />
          ))}
        </Records>
      )}
    </Card>
  )
}

interface OrderProps {
  order: AdminPaymentOrder
  orders: Orders
}

/**
 * The chips are independent of each other: a credited order can also carry a refund chip, a
 * channel error and the mark for manual confirmation. A refunded order whose amount is missing
 * reads as 0.
 */
function OrderRow({ order, orders }: OrderProps) {
  const { status, refundStatus, lastChannelError, lastChannelErrorAt } = order
  // There is one draft for the whole list, so at most one order number matches it. Opening the
  // refund of order C while A's panel is open moves the draft to C, and A's panel disappears.
  const draft = orders.refundDraft?.orderNo === order.orderNo ? orders.refundDraft : null
  // Spread into every action button of the row, so a running action on this order disables them
  // together while other rows stay usable.
  const button = { small: true, disabled: orders.isBusy(order) }
  return (
    <RecordRow
      head={
        <>
          <b>{orderTitle(order)}</b>
          <Chip tone={entryOf(STATUS_TONES, status)}>{statusLabel(order)}</Chip>
          {refundStatus === 'refunded' && (
            <Chip tone="violet">{`已退 ¥${formatFixed2(order.refundAmountYuan ?? 0)}`}</Chip>
          )}
          {refundStatus === 'failed' && <Chip tone="bad">退款失败</Chip>}
          {lastChannelError && <Chip tone="bad">渠道未核对</Chip>}
          {order.confirmedByAdmin && <Chip>人工确认</Chip>}
        </>
      }
      actions={
        <>
          {canSettle(order) && (
            <>
              <Button {...button} tone="soft" onClick={() => orders.credit(order)}>
                {status === 'paid' ? '审核入账' : '确认入账'}
              </Button>
              <Button {...button} onClick={firstClick(() => orders.close(order))}>
                关闭
              </Button>
            </>
          )}
          {canRefund(order) && (
            <Button {...button} aria-expanded={draft !== null} onClick={() => orders.toggleRefund(order)}>
              退款
            </Button>
          )}
        </>
      }
      panel={draft && <RefundPanel order={order} orders={orders} draft={draft} />}
    >
      <p className="small">{orderDetails(order)}</p>
      {lastChannelError && (
        <p className={styles.danger}>
          <Stressed text="渠道查单失败(未与渠道核对,**不等于入账失败**):" />
          {lastChannelError}
          {lastChannelErrorAt && ` · ${formatLocalDateTime(lastChannelErrorAt)}`}
        </p>
      )}
    </RecordRow>
  )
}

/**
 * The amount stays text while it is typed, and it is judged when the refund is requested. Both
 * fields spread the current draft before replacing their own value, which keeps the order number
 * that ties the panel to its row. Setting the draft to null is what closes the panel.
 */
function RefundPanel({ order, orders, draft }: OrderProps & { draft: RefundDraft }) {
  // Busy follows the order and not the panel, so a panel that is opened again during a running
  // refund still shows it as running.
  const isBusy = orders.isBusy(order)
  return (
    <>
      <p>{refundFigures(order)}</p>
      <FormGrid columns={2}>
        <UnitField
          label="退款金额"
          unit="元"
          value={draft.amount}
          onChange={(amount) => orders.setRefundDraft({ ...draft, amount })}
        />
        <TextField
          label="原因(展示给家长,可留空)"
          placeholder="如:家长申请退款"
          value={draft.reason}
          onChange={(reason) => orders.setRefundDraft({ ...draft, reason })}
        />
      </FormGrid>
      <p className={styles.danger}>
        🔴 只退钱、不回收积分 —— 积分可能已被消耗,自动扣回会把余额打成负数;是否回收请到积分页另行处理。
      </p>
      <div className="row">
        <Button small tone="danger" busy={isBusy} onClick={() => orders.refund(draft)}>
          {isBusy ? '退款中…' : '确认退款'}
        </Button>
        <Button small onClick={() => orders.setRefundDraft(null)}>
          取消
        </Button>
      </div>
    </>
  )
}
