import { Button, ButtonLink } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { Input } from '#kit/controls/Field.tsx'
import { firstClick } from '#kit/controls/firstClick.ts'
import { ConfirmModal } from '#kit/dialogs/ConfirmModal.tsx'
import { ItemName, Progress } from '../common/pieces.tsx'
import { ShopItemSwatch } from '../ShopItemSwatch.tsx'
import { IconSwatch } from '../swatches/effectSwatches.tsx'
import styles from './growth.module.css'
import { depositAmount, quickAmounts } from './growthRules.ts'
import type { Jar } from './useSavingsJar.ts'

export function SavingsJar({ jar, balance }: { jar: Jar; balance: number }) {
  const { goal, currency, running, ask } = jar
  if (!goal) {
    return (
      <Card title="存钱罐">
        <div className="row spread">
          <p className="muted">还未设置存钱罐目标。去商城挑一件想要的皮肤或头像，把它设成目标，攒够了就能兑换。</p>
          <ButtonLink tone="soft" to="/shop">
            去商城挑一个 →
          </ButtonLink>
        </div>
      </Card>
    )
  }
  const { item, name, saved, targetPrice } = goal
  const gap = targetPrice - saved
  return (
    <Card title="存钱罐">
      <div className={styles.goal}>
        {item ? <ShopItemSwatch item={item} size={56} /> : <IconSwatch icon="🎯" />}
        <div>
          <p>目标：{item ? <ItemName item={item} /> : <b>{name}</b>}</p>
          <p className="muted">
            {gap > 0
              ? `目标价 ${targetPrice} ${currency}，还差 ${gap}`
              : `已攒够 ${targetPrice} ${currency}，可以兑换啦`}
          </p>
        </div>
      </div>
      <Progress label="攒钱进度" value={saved} target={targetPrice} />
      {gap > 0 ? (
        <Deposit jar={jar} balance={balance} gap={gap} />
      ) : (
        <div className="row">
          <Button tone="primary" disabled={Boolean(running)} onClick={() => ask('redeem')}>
            {running === 'redeem' ? '兑换中...' : `🎉 兑换「${name}」`}
          </Button>
        </div>
      )}
      <footer className={`row spread ${styles.jarFoot}`}>
        <Button small tone="quiet" disabled={Boolean(running)} onClick={() => ask('cancel')}>
          {saved > 0 ? `放弃目标（退回 ${saved}）` : '放弃目标'}
        </Button>
        <ButtonLink small tone="quiet" to="/shop">
          换个目标 →
        </ButtonLink>
      </footer>
    </Card>
  )
}

function Deposit({ jar, balance, gap }: { jar: Jar; balance: number; gap: number }) {
  const { input, setInput, running, runSavingsAction } = jar
  const amount = depositAmount(input, balance)
  const quick = quickAmounts(balance, gap)
  return (
    <>
      <div className={styles.deposit}>
        <Input
          type="number"
          min={1}
          step={1}
          aria-label="存入多少糖豆"
          placeholder={`存入多少糖豆（余额 ${balance}）`}
          value={input}
          onChange={(event) => setInput(event.target.value)}
        />
        <Button
          tone="primary"
          disabled={Boolean(running) || !amount}
          title={input && !amount ? `存入金额需在 1 ~ ${balance} 之间` : undefined}
          onClick={() => amount && runSavingsAction('deposit', amount)}
        >
          {running === 'deposit' ? '存入中...' : '存入'}
        </Button>
      </div>
      {quick.length > 0 && (
        <div className="row">
          {quick.map(({ label, amount }) => (
            <Button
              key={label}
              small
              disabled={Boolean(running)}
              onClick={firstClick(() => runSavingsAction('deposit', amount))}
            >
              {label}
            </Button>
          ))}
        </div>
      )}
      <p className="small">
        {balance > 0
          ? '存进存钱罐的糖豆会被锁定，攒够目标价前不可取出、也不会被花掉。'
          : '余额还是 0，先去答题赚糖豆吧。'}
      </p>
    </>
  )
}

export function SavingsQuestion({ jar: { goal, currency, question, ask, running, runSavingsAction } }: { jar: Jar }) {
  if (!goal || !question) return null
  const { name, saved, targetPrice } = goal
  const dialog = {
    open: true,
    busy: running === question,
    onConfirm: () => runSavingsAction(question),
    onCancel: () => ask(null),
  }
  return question === 'redeem' ? (
    <ConfirmModal {...dialog} title="兑换目标商品" confirmText="确认兑换">
      <p>
        用攒够的 <b>{targetPrice}</b> {currency} 兑换「{name}」，兑换后存钱罐清空、目标完成。
        {saved > targetPrice && `多存的 ${saved - targetPrice} ${currency} 会退回余额。`}
      </p>
      <p className="small">
        按设为目标时的快照价 <b>{targetPrice}</b> {currency} 结算，之后商城调价不影响你。
      </p>
    </ConfirmModal>
  ) : (
    <ConfirmModal {...dialog} title="放弃存钱罐目标" confirmText="确认放弃">
      {saved > 0
        ? `放弃「${name}」后，已锁定的 ${saved} ${currency} 会全额退回余额，攒钱进度清零。确定放弃吗？`
        : `确定取消存钱罐目标「${name}」吗？`}
    </ConfirmModal>
  )
}
