/*
 * Builds the table from "METHOD path" keys to the functions that answer the publishing page. All
 * of them share one context: quick operations read or change the workstation at once, version and
 * pool data come from the backend, and long ones hand their steps and a finish callback to the
 * tasks. The outcome of a long operation is booked in that callback, so it shows only after the
 * steps have been walked. Refusals are returned as ok: false with an error, while a failed backend
 * call rejects and is left to the caller.
 */
import { type HarmonyToolchain, TASK_STATUS_PATHS, type TaskKind } from '#page/console/publish/protocol.ts'
import { bumpVersion, versionCore } from '#page/console/shared/versions.ts'
import type { Backend } from './backend.ts'
import type { Pace, Tasks } from './tasks.ts'

export interface Switches extends Pace {
  stale: boolean
  restricted: boolean
  /** The newer operations answer 404, as in an instance that predates them. */
  old: boolean
}

/**
 * Compared with a route's whole url, without its method, so an entry must be spelled exactly as in
 * the operation's key.
 */
export const NEWER_PATHS = [
  '/cloud-deploy-state',
  '/cloud-desktop-version',
  '/cloud-harmony-version',
  '/harmony-toolchain',
]

/** What outlasts a restart of the service. */
export const newWorkstation = () => ({
  running: { prod: true, cloud: true },
  downloads: false,
  lastDeployAt: undefined as string | undefined,
  targets: { desktop: '', harmony: '' },
  builds: {} as Partial<Record<'desktop' | 'harmony', HarmonyToolchain['latest']>>,
})

interface Context {
  backend: Backend
  switches: Switches
  workstation: ReturnType<typeof newWorkstation>
  tasks: Tasks
}

type Body = Partial<Record<'env' | 'bump' | 'rollback' | 'clientVersion' | 'mode', string>>
type Operations = Record<string, (body: Body) => unknown>

/**
 * Anchored at the start only: 1.2.3-beta passes as well, and the three groups hold 1, 2 and 3.
 */
const VERSION = /^(\d+)\.(\d+)\.(\d+)/
const NO_VERSION = { ok: false, error: '版本号须为 x.y.z' }
const pretended = (what: string) => ({ ok: true, message: `${what}(演示:只改了这里显示的状态)` })
/**
 * Compares runs of digits as numbers, so 1.10.0 sorts after 1.9.0, which a plain string sort would
 * turn round.
 */
const byVersion = new Intl.Collator('en', { numeric: true }).compare

export function operationsOf(context: Context): Operations {
  const statuses = Object.entries(TASK_STATUS_PATHS).map(([kind, path]) => [
    `GET ${path}`,
    () => context.tasks.statusOf(kind as TaskKind),
  ])
  return {
    ...Object.fromEntries(statuses),
    ...health(context),
    ...backends(context),
    ...releases(context),
    ...clientBuilds(context, 'desktop'),
    ...clientBuilds(context, 'harmony'),
  }
}

function health({ backend, switches, workstation }: Context): Operations {
  // Runs once per route while the table is built; the state changes only when the returned
  // function is called for a request.
  const switchDownloads = (to: boolean, what: string) => () => {
    workstation.downloads = to
    return pretended(what)
  }
  return {
    'GET /health': async () => ({
      ok: true,
      stale: switches.stale,
      services: {
        backend3001: workstation.running.prod && (await backend.isUp()),
        download8080: workstation.downloads,
      },
    }),
    'GET /selfcheck': () => ({
      ok: !switches.restricted,
      restricted: switches.restricted,
      pid: process.pid,
      docker: { version: '演示', denied: switches.restricted },
      writeAbility: { dockerHome: !switches.restricted, temp: !switches.restricted },
    }),
    'GET /download-status': () => ({ running: workstation.downloads }),
    'GET /cloud-download-status': () => ({ running: workstation.running.cloud }),
    'POST /download/start': switchDownloads(true, '下载服务已启动'),
    'POST /download/stop': switchDownloads(false, '下载服务已停止'),
    'GET /harmony-toolchain': () => ({
      ok: true,
      hvigorFound: true,
      signed: false,
      latest: workstation.builds.harmony,
    }),
  }
}

function backends({ workstation, tasks }: Context): Operations {
  // Anything but 'cloud', an absent env included, means prod, so the result is a valid key of
  // workstation.running.
  const envOf = ({ env }: Body) => (env === 'cloud' ? 'cloud' : 'prod')
  const status = (running: boolean, container: string) => ({ running, healthy: running, exists: true, container })
  const switchTo = (running: boolean, what: string) => (body: Body) => {
    workstation.running[envOf(body)] = running
    return pretended(what)
  }
  return {
    'GET /backend-status': () => ({
      prod: status(workstation.running.prod, 'vellora-prod-backend'),
      test: { running: false, exists: false },
      cloud: status(workstation.running.cloud, 'vellora-edge'),
    }),
    'POST /start-backend': switchTo(true, '后端已启动'),
    'POST /restart-backend': switchTo(true, '后端已重启'),
    'POST /stop-backend': switchTo(false, '后端已停止'),
    'GET /cloud-deploy-state'() {
      // A deployment is needed until the first one to the cloud has finished.
      const { lastDeployAt } = workstation
      return {
        needDeploy: !lastDeployAt,
        known: Boolean(lastDeployAt),
        lastDeployAt,
        deployedHash: 'demo',
        localHash: 'demo',
      }
    },
    'POST /deploy-backend': (body) =>
      tasks.start('deploy', {
        env: envOf(body),
        steps: ['编译后端', '同步到容器', '重启并核对健康'],
        // Runs after the steps, so a failed or stopped deployment leaves the time unset or at its
        // former value. One to prod does not touch it.
        finish() {
          if (envOf(body) === 'cloud') workstation.lastDeployAt = new Date().toISOString()
        },
      }),
  }
}

function releases({ backend, switches, tasks }: Context): Operations {
  // A stale instance ignores the bump that was asked for and raises only the patch number.
  const next = (version: string | undefined, { bump }: Body) => bumpVersion(version, switches.stale ? 'patch' : bump)
  return {
    'GET /cloud-version': () => backend.version('android'),
    'GET /cloud-pool-config': backend.poolConfig,
    'PUT /cloud-pool-config': (body) => backend.savePoolConfig(body as object),
    async 'GET /cloud-pool-status'() {
      // The pool's size is taken from the configuration and replaces any size in the status.
      // Without a pool, the falsy value is passed on as it is.
      const [{ size }, { pool, ...status }] = await Promise.all([backend.poolConfig(), backend.poolStatus()])
      const slots = pool?.slots.map((slot) => ({ ...slot, healthy: !slot.stopped }))
      return { ...status, pool: pool && { ...pool, size, slots } }
    },
    async 'POST /publish'(body) {
      const version = next((await backend.version('android')).latestVersion, body)
      const steps = ['构建 web', '构建 APK', '上传下载目录', '登记并挂靠版本池']
      return tasks.start('mobile', { env: 'cloud', version, steps, finish: () => backend.register('android', version) })
    },
    async 'POST /pool-publish'(body) {
      const [{ latestVersion }, { pool }] = await Promise.all([backend.version('android'), backend.poolStatus()])
      const served = (pool?.slots ?? []).map((slot) => versionCore(slot.version ?? ''))
      // The next version counts from the highest known one, be it registered or served. With 1.9.0
      // registered and 1.10.0 in a slot, the sort puts 1.10.0 last and at(-1) picks it.
      const highest = [latestVersion, ...served].sort(byVersion).at(-1) ?? ''
      const version = body.rollback ? versionCore(body.rollback) : next(highest, body)
      if (!VERSION.test(version)) return NO_VERSION
      // A rollback may only go to a version up to the highest: with 1.10.0 as the highest, 1.11.0
      // is refused. The check after it turns down versions that a slot already serves.
      if (body.rollback && byVersion(version, highest) > 0) return { ok: false, error: `sv${version} 还没有发布过` }
      if (served.includes(version)) return { ok: false, error: `sv${version} 已在池中` }
      const steps = ['构建镜像', '起新槽位', '健康核对', '入池']
      return tasks.start('pool', { version, steps, finish: () => backend.enterPool(version) })
    },
  }
}

function clientBuilds(
  { backend, workstation: { targets, builds }, tasks }: Context,
  app: 'desktop' | 'harmony',
): Operations {
  return {
    [`GET /cloud-${app}-version`]: () => backend.version(app),
    [`GET /${app}-version`]: () => ({ [`${app}Version`]: targets[app] }),
    [`POST /${app}-version`]({ clientVersion = '' }) {
      if (!VERSION.test(clientVersion)) return NO_VERSION
      targets[app] = clientVersion
      return { ok: true }
    },
    [`POST /${app}-publish`]({ clientVersion: version = '', mode }) {
      // Without a match the fallback is an empty array, so an undefined major stands for an
      // invalid version. A major of 0 is valid, hence the comparison with undefined.
      const [major, minor, patch] = VERSION.exec(version)?.slice(1).map(Number) ?? []
      if (major === undefined) return NO_VERSION
      // The upload needs an earlier local build of the same app, which the other mode books in its
      // finish.
      if (mode === 'cloud' && !builds[app]) return { ok: false, error: '还没有本地产物,请先「本地出包」' }
      const build = () => {
        // 1.12.3 gives 10000 + 1200 + 3 = 11203. Codes keep the order of versions as long as minor
        // and patch stay below 100.
        builds[app] = { version, versionCode: major * 10000 + minor * 100 + patch, builtAt: new Date().toISOString() }
      }
      const job =
        mode === 'cloud'
          ? { steps: ['上传最近产物', '登记并挂靠版本池'], finish: () => backend.register(app, version) }
          : { steps: ['构建 web', '打包', '归档到 release/'], finish: build }
      // The answer comes back before the steps have run: ok means that the task was accepted, not
      // that it succeeded.
      const answer = tasks.start(app, { ...job, mode, version })
      // The page reads the saved version again after a trigger, and would fall back to the old number.
      if (answer.ok) targets[app] = version
      return answer
    },
  }
}
