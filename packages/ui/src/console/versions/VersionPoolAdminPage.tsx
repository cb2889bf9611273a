import { memo } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { Checkbox } from '#kit/controls/Field.tsx'
import { Notice } from '#kit/controls/Notice.tsx'
import { inPlainWords } from '#kit/data/errorText.ts'
import { LoadingState } from '#kit/data/StateBoxes.tsx'
import { type Action, useAction } from '#kit/data/useAction.tsx'
import { type Draft, useDraft } from '#kit/forms/useDraft.ts'
import { getVersionPool, saveVersionPool, syncAppReleases, type VersionPool } from '#service/api/versionPoolApi.ts'
import { ADMIN_TARGET } from '#service/identity.ts'
import { ConsoleFrame } from '../shared/ConsoleFrame.tsx'
import { EditForm, NumberField } from '../shared/EditForm.tsx'
import { formatRawTime } from '../shared/times.ts'
import { saveEdits } from '../shared/withEdits.ts'
import { PoolSlots } from './PoolSlots.tsx'
import { PoolSummary } from './PoolSummary.tsx'
import { poolVersionsOf, saveOutcome } from './poolRules.ts'
import { Registrations, Releases } from './Releases.tsx'
import { readReleases, usePoolOverview } from './usePoolOverview.ts'
import styles from './versions.module.css'

export function VersionPoolAdminPage() {
  const { overview, registrations, isFirstLoad, isRefreshing, reloadOverview, reloadAll } = usePoolOverview()
  const action = useAction()
  const { config, status, releases } = overview.data ?? {}
  const pool = status?.reachable ? status.pool : undefined

  const takeSaved = (saved: VersionPool) => {
    overview.setData((before) => ({ ...before, config: saved }))
    reloadOverview()
  }

  const sync = () => {
    if (!pool?.slots?.length) return action.tell('当前无池内槽位数据,无法同步(需编排器可达且至少发布过一个槽)。', 'bad')
    const versions = poolVersionsOf(pool.slots)
    action.run(async () => ({ ...(await syncAppReleases(versions)), aligned: await readReleases() }), {
      id: 'sync',
      done: ({ matched, updated }) =>
        `inPool 已按池对齐(命中 ${matched} 条,更新 ${updated} 条):池内 [${versions.join(', ')}]`,
      failed: '同步失败: ',
      onDone: ({ aligned }) => overview.setData((before) => ({ ...before, releases: aligned })),
      onLost: reloadOverview,
    })
  }

  return (
    <ConsoleFrame
      title="云端版本池总览 (ADR-057)"
      badge={`接口目标:${ADMIN_TARGET === 'cloud' ? '云端 ECS' : '本地(管理口)'}`}
      notices={action}
      actions={
        <Button busy={isRefreshing} onClick={reloadAll}>
          {isRefreshing ? '刷新中...' : '刷新'}
        </Button>
      }
    >
      {overview.error && (
        <Notice tone="bad">
          {`读取失败: ${inPlainWords(overview.error)} · 若为本地(测试环境)管理口,后端需已含 ADR-057 P2 端点;云端请切换「云端」目标并经本地发布服务中继。`}
        </Notice>
      )}
      {isFirstLoad ? (
        <LoadingState />
      ) : (
        <>
          <PoolConfig config={config} action={action} onSaved={takeSaved} onLost={reloadOverview} />
          <Card title="② 池状态(编排器 vellora-edge :3005)">
            {status && !status.reachable ? (
              <Notice tone="warn">
                {`编排器不可达(${status.message || '未部署 vellora-edge / 测试环境无 edge'})——当前后端为直连模式,版本池仅在云端宿主(带编排器与多槽容器)运行时生效。本地测试请直接连业务端口验证业务功能。`}
              </Notice>
            ) : pool?.slots?.length ? (
              <PoolSlots pool={pool} action={action} onChanged={reloadAll} />
            ) : (
              <p className="muted">池已空:尚无在服务槽位(首次配套发布将从空槽填充)。</p>
            )}
          </Card>
          <Releases releases={releases} isSyncing={action.busy('sync')} onSync={sync} />
          <Registrations records={registrations.data ?? []} />
          <PoolSummary />
        </>
      )}
    </ConsoleFrame>
  )
}

interface PoolConfigProps {
  /** Absent until one has been loaded; nothing is saved before that. */
  config?: VersionPool
  action: Action
  onSaved: (saved: VersionPool) => void
  onLost: () => void
}

const settingsOf = ({ size = 5, allowRollback = true }: Partial<VersionPool> = {}) => ({ size, allowRollback })

function PoolConfig({ config, action, onSaved, onLost }: PoolConfigProps) {
  const form = useDraft(settingsOf(config))

  const save = () => {
    const stored = async () => settingsOf(await getVersionPool())
    action.run(() => saveEdits(form, stored, saveVersionPool), {
      id: 'save',
      failed: '保存失败: ',
      onDone: (saved) => {
        action.tell(...saveOutcome(saved))
        form.markSaved(form.draft, settingsOf(saved))
        onSaved(saved)
      },
      onLost,
    })
  }

  return (
    <Card title="① 池配置(version_pool_config)">
      <EditForm saveText="保存并生效" saving={action.busy('save')} disabled={!config} onSave={save}>
        <ConfigFields draft={form.draft} patch={form.patch} />
      </EditForm>
      <p className="small">
        说明:扩容=放大 size 并登记空槽(实例由后续配套发布填充,不预起容器);缩容=顶最老槽(受影响客户端下一请求即强更)。
        {config?.updatedAt &&
          ` 上次更新 ${formatRawTime(config.updatedAt)}${config.updatedBy ? ` by ${config.updatedBy}` : ''}`}
      </p>
    </Card>
  )
}

/** Memoised: React rewrites an input's attributes whenever it draws it, and a poll should touch nothing. */
const ConfigFields = memo(({ draft, patch }: Pick<Draft<ReturnType<typeof settingsOf>>, 'draft' | 'patch'>) => (
  <div className={styles.config}>
    <NumberField
      label="池大小 P(槽位容量,1..10;默认 5)"
      min={1}
      max={10}
      value={draft.size}
      onChange={(size) => patch({ size })}
    />
    <Checkbox checked={draft.allowRollback} onChange={({ target }) => patch({ allowRollback: target.checked })}>
      允许客户端回退版本(历史版本回退隐蔽入口;关闭后回退候选接口返回空)
    </Checkbox>
  </div>
))
