import { Card } from '#kit/controls/Card.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { currencyAdminApi } from '#service/api/currencyAdminApi.ts'
import { StatTile, Tiles } from '../shared/Tiles.tsx'
import styles from './currency.module.css'
import { Reloaded } from './pieces.tsx'

export function DashboardTab() {
  const dashboard = useAsyncData(() => currencyAdminApi.dashboard(), [])
  return (
    <Reloaded of={dashboard} label="加载仪表盘...">
      {({ topBalance, ...figures }) => (
        <>
          <Tiles>
            <StatTile label="总发行" value={figures.totalEarned} />
            <StatTile label="总消耗" value={figures.totalSpent} />
            <StatTile label="沉淀余额" value={figures.totalBalance} />
            <StatTile label="钱包数" value={figures.walletCount} />
            <StatTile label="人均余额" value={figures.avgBalance} />
            <StatTile label="发行/消耗比" value={figures.inflation} />
          </Tiles>
          <Card title="余额 Top 榜">
            {topBalance?.length ? (
              <ol className={styles.lines}>
                {topBalance.map(({ studentId, balance }, place) => (
                  <li key={studentId} className="row spread">
                    <span>{`#${place + 1} ${studentId}`}</span>
                    <b>{balance} 糖豆</b>
                  </li>
                ))}
              </ol>
            ) : (
              <p className={styles.empty}>暂无数据</p>
            )}
          </Card>
        </>
      )}
    </Reloaded>
  )
}
