import { Link } from 'react-router'
import { Card } from '#kit/controls/Card.tsx'
import { Chip, ChipButton } from '#kit/controls/Chip.tsx'
import { Icon } from '#kit/controls/Icon.tsx'
import { LoadErrorState, LoadingState } from '#kit/data/StateBoxes.tsx'
import { useAsyncData } from '#kit/data/useAsyncData.ts'
import { creditsApi } from '#service/api/creditsApi.ts'
import { skillsApi } from '#service/api/skillsApi.ts'
import { templatesAdminApi } from '#service/api/templatesAdminApi.ts'
import { ADMIN_TARGET, type AdminTarget, setAdminTarget } from '#service/identity.ts'
import { useAuth } from '#service/session.tsx'
import { ConsoleFrame } from '../shared/ConsoleFrame.tsx'
import { AdminTokenCard } from './AdminTokenCard.tsx'
import styles from './home.module.css'
import { countByDomain, homeTiles } from './homeTiles.ts'

export function ManagerHomePage() {
  const { user } = useAuth()
  const skills = useAsyncData(() => skillsApi.list({ status: 'all' }), [])
  const templates = useAsyncData(() => templatesAdminApi.list({ limit: 1 }), [])
  const pricing = useAsyncData(() => creditsApi.pricing(), [])
  const entries = skills.data ?? []

  // The head stands in every state: its switch is the only way back from a backend that doesn't answer.
  return (
    <ConsoleFrame
      before={<AdminTokenCard />}
      title="后台管理器"
      badge={`${user?.name || '管理员'} · 运营功能已从家长端迁移至此(家长端仅保留家庭管理能力)`}
      actions={<TargetSwitch />}
    >
      {skills.initialLoading || pricing.initialLoading ? (
        <LoadingState />
      ) : skills.error ? (
        <LoadErrorState message={skills.error} onRetry={skills.reload} />
      ) : (
        <>
          <div className={styles.tiles}>
            {homeTiles(entries, templates.data?.total, pricing.data).map(({ to, icon, title, description, stat }) => (
              <Link key={to} to={to} className={`card ${styles.tile}`}>
                <h2>
                  <span className={styles.emblem}>
                    <Icon of={icon} />
                  </span>
                  {title}
                </h2>
                <p className="small">{description}</p>
                <Chip tone="on">{stat}</Chip>
              </Link>
            ))}
          </div>
          <Card title="技能库领域分布">
            <div className="row">
              {countByDomain(entries).map(([domain, count]) => (
                <Chip key={domain}>{`${domain} ${count}`}</Chip>
              ))}
            </div>
          </Card>
          <p className="small">
            管理端与学习端可以同时运行,窗口和登录各自独立:<code>start-admin</code> 打开管理端,<code>dev-desktop</code>{' '}
            打开学习端。运营账号 <code>admin</code> 由初始化脚本 <code>seed-admin</code> 创建,请尽快修改初始密码。
          </p>
        </>
      )}
    </ConsoleFrame>
  )
}

const TARGETS: { target: AdminTarget; label: string; title: string }[] = [
  {
    target: 'local',
    label: '本地',
    title: '【调试用】管理接口指向本机后端(生产 3001/测试 3002)。注意:在这里改的运营配置只写本地库,不会影响线上家长端',
  },
  {
    target: 'cloud',
    label: '云端',
    title:
      '【默认目标】管理接口直连云端 ECS 3001(公网 + 令牌制),与正式包家长端同源。注意:本地与云端是两套独立数据库,在这里改的运营配置只写云端',
  },
]

function TargetSwitch() {
  const choose = (target: AdminTarget) => {
    if (target === ADMIN_TARGET) return
    setAdminTarget(target)
    // The console's address is settled once a load.
    location.reload()
  }
  return (
    <>
      <span className="small">接口目标</span>
      {TARGETS.map(({ target, label, title }) => (
        <ChipButton key={target} on={target === ADMIN_TARGET} title={title} onClick={() => choose(target)}>
          {label}
        </ChipButton>
      ))}
    </>
  )
}
