/*
 * Turns the operator's clicks on backend and mobile build buttons into calls to the publishing
 * service. Both exported functions pass the service guard first, then ask for confirmation where a
 * question exists, and only then give `run` the request with its messages and callbacks. Deploys
 * and mobile builds are long tasks: they go through `trigger`, open the log window and follow
 * their tracker. Start, stop and restart are short calls through `ask`, whose answer is told
 * straight away before the backends and health are read again.
 */
import { API_BASES } from '#service/config.ts'
import { type BumpLevel, bumpLabel, bumpVersion } from '../../shared/versions.ts'
import { ask, trigger } from '../protocol.ts'
import type { BackendAction, Publisher } from '../usePublisher.ts'
import { tellOutcome } from './serviceOperations.ts'

export type BackendEnv = 'prod' | 'cloud'

function deployQuestion(env: BackendEnv, slot: number | null): string[] {
  if (env === 'prod') {
    return [
      '确认部署本地后端?',
      '将编译最新后端代码并同步到本地业务容器(vellora-prod-backend)后重启(约 30-60s),期间本地业务环境请求短暂中断。',
    ]
  }
  // Null and 0 both mean that no slot is known, and the question then speaks of a full image
  // build. The slot shapes the wording alone: the request sent afterwards carries just `env`.
  if (!slot) {
    return [
      '确认部署云端后端?',
      '将构建镜像并 push 到阿里云 ACR(仅增量层),云端经内网拉取后重建容器(日常约 1-2 分钟),期间云端服务短暂中断。',
    ]
  }
  return [
    '确认热部署云端后端?',
    `将编译最新后端代码并热更新到最新槽位 槽${slot}(vellora-prod-slot-${slot}):仅替换 dist + 重启容器(约 1-2 分钟),版本登记不变,期间该槽服务短暂中断(其余槽位继续服务);升版本请走「配套发布」。`,
  ]
}

const STOP_QUESTIONS = {
  prod: [
    '确认停止本地业务后端(vellora-prod-backend)?',
    '本地业务环境(3000/3001)立即不可用,需手动点击「启动后端」恢复。开发容器 vellora-backend(3100)不受影响。',
  ],
  cloud: ['确认停止云端后端?停止后云端全部服务(移动端/管理端)立即不可用,需手动点击「启动后端」恢复。'],
}

export async function actOnBackend(publisher: Publisher, env: BackendEnv, act: BackendAction): Promise<void> {
  const { serviceGuard, confirm, run, reread, rereadSoon, latestSlot, setOpenLog, trackers, lookAfterLostReply } =
    publisher
  if (!serviceGuard()) return
  const question = {
    deploy: deployQuestion(env, latestSlot),
    stop: STOP_QUESTIONS[env],
    restart: [`确认重启${env === 'prod' ? '本地业务后端' : '云端后端'}?期间该环境请求将短暂中断(约 10-30s)。`],
    start: null,
  }[act]
  // `start` has a null question and so runs without asking; the other entries are arrays spread
  // into `confirm`.
  if (question && !(await confirm(...question))) return

  if (act === 'deploy') {
    run(act, () => trigger('/deploy-backend', { env }), {
      done: `${env === 'prod' ? '本地业务容器(vellora-prod-backend)' : '云端'}后端部署已启动,日志见弹窗`,
      failed: '触发部署失败: ',
      onDone() {
        setOpenLog('deploy')
        trackers.deploy.follow()
        rereadSoon('backends')
      },
      onLost: () => void lookAfterLostReply('deploy'),
    })
    return
  }
  // `ask` resolves even on an error status as long as the body is readable, so a refusal arrives
  // in `onDone` and `tellOutcome` has to sort it out. `failed` covers calls that got no readable
  // answer.
  run(act, () => ask(`/${act}-backend`, { method: 'POST', body: { env } }), {
    failed: '操作请求失败: ',
    onDone({ body }) {
      tellOutcome(publisher, body)
      void reread('backends', 'health')
    },
  })
}

export async function buildMobile(publisher: Publisher, bump: BumpLevel): Promise<void> {
  const {
    serviceGuard,
    staleGuard,
    confirm,
    run,
    state,
    latestSlot,
    setBusyEnv,
    setOpenLog,
    trackers,
    lookAfterLostReply,
  } = publisher
  if (!serviceGuard() || !(await staleGuard())) return
  const from = state.mobileVersion?.latestVersion
  // Without a version read so far, both ends of the upgrade show as "?" and the build can still be
  // confirmed, because the request carries the bump level and no version.
  const isWanted = await confirm(
    latestSlot ? '确认云端移动端出包并挂载?' : '确认云端移动端出包?',
    `定版段位:${bumpLabel(bump)}(客户端号芯按该位 +1,低位归零;实际定版以宿主读数为准)`,
    `将构建生产 APK(内置云端后端 ${API_BASES.prod}),版本将从 ${from || '?'} 升级到 ${from ? bumpVersion(from, bump) : '?'},构建约 2-4 分钟;`,
    latestSlot
      ? `完成后自动上传云端下载服务并更新版本记录,并将新包挂载到最新槽 槽${latestSlot}(同号芯主配),客户端升级即连最新服务器。`
      : '完成后自动上传云端下载服务并更新云端版本记录。',
  )
  if (!isWanted) return
  run('mobile', () => trigger('/publish', { env: 'cloud', bump }, 15), {
    failed: '触发发布失败: ',
    onDone() {
      setBusyEnv('cloud')
      // There is no log kind for mobile builds: they share the 'deploy' log, where `mainLogOf`
      // picks the later task. The tracker to follow is still the mobile one.
      setOpenLog('deploy')
      trackers.mobile.follow()
    },
    onLost: () => void lookAfterLostReply('mobile'),
  })
}
