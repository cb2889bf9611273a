import { useRef, useState } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { firstClick } from '#kit/controls/firstClick.ts'
import { LoadErrorState, LoadingState } from '#kit/data/StateBoxes.tsx'
import type { Action } from '#kit/data/useAction.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { useDraft } from '#kit/forms/useDraft.ts'
import { creditsApi } from '#service/api/creditsApi.ts'
import { userSettingsApi } from '#service/api/userSettingsApi.ts'
import { ConsoleFrame } from '../shared/ConsoleFrame.tsx'
import { KpiTile, Tiles } from '../shared/Tiles.tsx'
import { useTimedAction } from '../shared/useTimedAction.ts'
import { ImagePricesCard, PricingCard, useTypedPrices } from './priceCards.tsx'
import { withUsualPrices } from './prices.ts'
import { NO_RECHARGE, RechargeCard } from './RechargeCard.tsx'

export function CreditsPricingPage() {
  const action = useTimedAction(3000)
  const pricing = useAsyncData(() => creditsApi.pricing(), [])
  const imagePricing = useAsyncData(() => creditsApi.imagePricing(), [])
  const tenants = useAsyncData(() => creditsApi.listTenants(), [])
  const tokenStats = useTokenStats(action)
  // What is typed lies here, so that it outlasts the error box of a failed reload.
  const typedPricing = useTypedPrices()
  const typedImagePricing = useTypedPrices()
  const recharge = useDraft(NO_RECHARGE)

  if (pricing.error) return <LoadErrorState message={pricing.error} onRetry={pricing.reload} />
  if (!pricing.loaded) return <LoadingState />
  const current = withUsualPrices(pricing.data ?? {})

  return (
    <ConsoleFrame
      title="积分计费配置"
      badge="定价为运营配置,已从家长端迁入后台管理器(家长端仅保留余额/充值/流水)"
      notices={action}
    >
      <Tiles>
        <KpiTile label="输入单价" value={`¥${current.inputPricePerMillion}`} hint="/ 百万 token" />
        <KpiTile label="输出单价" value={`¥${current.outputPricePerMillion}`} hint="/ 百万 token" />
        <KpiTile label="计费系数" value={`×${current.coefficient}`} hint="放大/缩小整体消耗" />
        <KpiTile
          label="token 显示系数"
          value={`×${current.tokenDisplayFactor}`}
          hint="token 统计展示口径(不影响计费)"
        />
      </Tiles>
      <Card title="token 统计展示">
        <div className="row">
          学生端积分页是否显示 token 明细(输入/输出 token 与总数):
          <Button small tone={tokenStats.isOn ? 'soft' : 'plain'} onClick={firstClick(tokenStats.flip)}>
            {tokenStats.isOn ? '显示 token 统计' : '隐藏 token 统计'}
          </Button>
        </div>
      </Card>
      <ImagePricesCard prices={imagePricing} typed={typedImagePricing} action={action} />
      <RechargeCard tenants={tenants} form={recharge} action={action} />
      <PricingCard current={current} prices={pricing} typed={typedPricing} action={action} />
    </ConsoleFrame>
  )
}

/** Flips at once and is never blocked: every click is an action of its own. */
function useTokenStats(action: Action) {
  const stored = useAsyncData(() => userSettingsApi.getCreditsShowTokenStats(), [])
  const [chosen, setChosen] = useState<boolean | null>(null)
  const clicks = useRef(0)
  const isOn = chosen ?? stored.data?.enabled ?? true

  const flip = () => {
    setChosen(!isOn)
    clicks.current += 1
    action.run(() => userSettingsApi.setCreditsShowTokenStats(!isOn), {
      id: clicks.current,
      done: isOn ? '已关闭:学生端积分页隐藏 token 统计' : '已开启:学生端积分页显示 token 统计',
      failed: '操作失败: ',
      onFailed: () => setChosen(isOn),
      // What is stored decides, unless another click came meanwhile.
      onLost: async () => (await stored.refresh()) && setChosen((now) => (now === isOn ? null : now)),
    })
  }
  return { isOn, flip }
}
