/*
 * Starts and restarts the publishing service itself, and switches the download service through it.
 * Starting needs the desktop bridge, because a service that is down can't be asked; the other two
 * need it running and pass the guard first. Each then reads again the states its action may have
 * changed.
 */
import { desktopBridge } from '#service/identity.ts'
import { type ActionAnswer, ask, restartService } from '../protocol.ts'
import type { Publisher } from '../usePublisher.ts'

/**
 * Only an explicit `ok: true` counts as success; an answer without the flag is told as a failure.
 */
export function tellOutcome({ action }: Publisher, { ok, message, error }: ActionAnswer): void {
  if (ok === true) action.tell(message || '操作完成')
  else action.tell(error || '操作失败', 'bad')
}

export function startPublishService({ run, refuse, action, rereadSoon }: Publisher) {
  const start = desktopBridge()?.startPublishServer
  // Covers both a missing bridge and a bridge that lacks this method.
  if (!start) return refuse('当前非桌面端(浏览器)环境,请手动双击 scripts/start-publish-server.bat 启动')
  run('launch', () => start(), {
    failed: '启动失败: ',
    reads: true,
    onDone({ ok, message }) {
      action.tell(message, ok ? 'ok' : 'bad')
      if (ok) rereadSoon('health', 'localDownload')
    },
  })
}

const CANNOT_RESTART =
  '发布服务未运行,无法自助重启 —— 请双击 scripts/start-publish-server.bat,或点上方「一键启动发布服务(桌面端)」'

export async function restartPublishService(publisher: Publisher): Promise<void> {
  const { serviceGuard, currentAction, refuse, confirm, run, action, reread, isOpen } = publisher
  if (!serviceGuard(CANNOT_RESTART)) return
  // A restart ends the old instance, so it is refused while an operation of this page is under
  // way.
  if (currentAction) return refuse('有出包/部署操作正在进行,暂不能重启发布服务')
  const isWanted = await confirm(
    '确认重启发布服务(8090)?',
    '将启动新实例并让旧实例退出,期间约 3-5 秒管理端不可操作(出包/部署/下载管理暂停);',
    '有任务在跑时服务端会直接拒绝本次重启(不会中断任务)。',
  )
  if (!isWanted) return
  function restart() {
    action.tell('发布服务重启中,等待新实例接管 8090…')
    // `isOpen` is checked before each probe, so the wait for the new instance ends early once it
    // returns false.
    return restartService(isOpen)
  }
  run('selfRestart', restart, {
    failed: '',
    // A new instance that never got ready is a false result and not an error, so it is handled
    // here. A restart the service refuses throws instead and never reaches this callback.
    async onDone(isReady) {
      if (isReady) action.tell('✅ 发布服务已重启(新实例,已加载最新 publish-server),出包/配套发布按钮恢复可用')
      else refuse('⚠️ 新实例未在 30 秒内就绪 —— 旧实例已退出,请双击 scripts/start-publish-server.bat 手动启动')
      await reread('health')
      await reread('localDownload')
    },
  })
}

export function switchDownloadService(publisher: Publisher, to: 'start' | 'stop'): void {
  if (!publisher.serviceGuard('发布服务未运行,无法管理下载服务')) return
  publisher.run('download', () => ask(`/download/${to}`, { method: 'POST' }), {
    failed: '操作失败: ',
    onDone({ body }) {
      tellOutcome(publisher, body)
      // The health bar tells of it too.
      void publisher.reread('localDownload', 'health')
    },
  })
}
