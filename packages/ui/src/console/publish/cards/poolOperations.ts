/*
 * Changes the cloud version pool: one function stores the rollback switch, the other starts a
 * server release or brings an old version back. Both tasks of the second kind share one path of
 * guards, question, trigger and log, and differ only in their texts and request body. `release`
 * and `rollback` just build those texts and send nothing.
 */
import { type BumpLevel, bumpLabel, bumpVersion } from '../../shared/versions.ts'
import { ask, type CloudPoolConfig, DEFAULT_POOL_CONFIG, Refusal, read, trigger } from '../protocol.ts'
import { poolConfigOf } from '../publishState.ts'
import type { Publisher } from '../usePublisher.ts'

export function saveRollbackSwitch({ state, change, serviceGuard, run, reread }: Publisher, allowRollback: boolean) {
  if (!serviceGuard('发布服务未运行,无法保存')) return
  const wanted = { ...(state.poolConfig ?? DEFAULT_POOL_CONFIG), allowRollback }
  // The switch moves at once, before the service has answered; `onDone` later replaces this guess
  // with what was really stored.
  change({ poolConfig: wanted })
  async function store() {
    // The version pool's page may have resized it meanwhile, and a smaller size would take slots out of service.
    const stored = await read<CloudPoolConfig>('/cloud-pool-config', 8)
    // The stored size wins over the page's: with 8 stored and 5 on the page, 8 is sent. If the
    // read fails or gives no size, the page's own size is used.
    const sent = { size: (stored.kind === 'read' && stored.body.size) || wanted.size, allowRollback }
    const { ok, body } = await ask<Partial<CloudPoolConfig>>('/cloud-pool-config', { method: 'PUT', body: sent })
    if (!ok || body.error) throw new Refusal(body.error || '保存失败')
    // Fields the answer leaves out are taken from what was sent, so the page gets a complete
    // config.
    return poolConfigOf(body, sent)
  }
  run('poolConfig', store, {
    done: (saved) => `已保存(客户端回退${saved.allowRollback ? '开' : '关'})`,
    failed: '保存失败: ',
    onDone(poolConfig) {
      change({ poolConfig })
      void reread('poolStatus')
    },
  })
}

function release(bump: BumpLevel, base: string | undefined) {
  // The target is a forecast for the dialog. Only the bump level is sent, so without a known base
  // the texts speak of automatic numbering and the release can still go ahead.
  const target = base ? `sv${bumpVersion(base, bump)}` : '(自动定版 sv)'
  return {
    name: `服务器发布(${bumpLabel(bump)}) → ${target}`,
    question: [
      '确认发起一次服务器配套发布(仅服务器)?',
      `定版段位:${bumpLabel(bump)}`,
      `服务器版本 ${base ? `sv${base}` : '(自动定版)'} → ${target} 将入池为最新槽(定版 = max(池内最高 sv, 客户端最新) 按所选段位 +1,可独立连发;基底以宿主读数为准)。`,
      '本次不产生、不登记任何客户端版本——客户端新包请走上方「移动端出包」,出包后自动挂靠当前服务器版本(同号芯主配/跨号芯 alias)。',
      '流程:构建 sv 镜像 → 推送 ACR → 云端起新槽位(环替最老) → 健康核对 → 入池 → 残留 GC。',
      '需先已在 CHANGELOG.md 编辑本次修改记录(Unreleased,含 MultiVersionRisk 问卷),否则发布将被闸拦截。全程池内其余版本持续服务,无停机。',
    ],
  }
}

const rollback = (version: string) => ({
  name: `回滚 v${version}`,
  question: [
    `确认回滚到 v${version}?`,
    '将重新构建该版本的槽位容器并入池(环替最老槽);该版本客户端恢复服务,最新版客户端将转向强更/保留原版由匹配裁决。',
    '仅当云端保留窗口(最近 P+1)内仍有该版本镜像时可用。',
  ],
})

export async function publishToPool(publisher: Publisher, request: { bump: BumpLevel } | { rollback: string }) {
  const { state, serviceGuard, staleGuard, refuse, confirm, run, trackers, lookAfterLostReply, setOpenLog } = publisher
  if (!serviceGuard() || !(await staleGuard())) return
  if (trackers.pool.task?.running) return refuse('已有配套发布任务进行中,请等待完成')
  // The key present in the request decides its kind. The same object is posted unchanged below, so
  // its keys are also the service's parameters.
  const { name, question } =
    'bump' in request ? release(request.bump, state.mobileVersion?.latestVersion) : rollback(request.rollback)
  if (!(await confirm(...question))) return
  run('pool', () => trigger('/pool-publish', request), {
    done: `${name}已启动,日志见弹窗`,
    failed: '触发失败: ',
    onDone() {
      setOpenLog('pool')
      trackers.pool.follow()
    },
    onLost: () => void lookAfterLostReply('pool'),
  })
}
