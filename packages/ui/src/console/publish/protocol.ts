// The operators' local publishing service: a program on their own machine, apart from the backend.
import { failureMessage, NETWORK_FAILURE_PATTERN } from '#kit/data/errorText.ts'
import { pause } from '#kit/pause.ts'

export const PUBLISH_SERVICE_BASE = 'http://127.0.0.1:8090'

export interface PublishServiceHealth {
  ok?: boolean
  services?: { backend3001?: boolean; download8080?: boolean }
  /** The process runs older code than its script on disk, and would ignore a chosen bump level. */
  stale?: boolean
}

export interface BackendStatus {
  running?: boolean
  healthy?: boolean
  exists?: boolean
  container?: string
  /** `local` for a development backend that is a plain process. */
  mode?: string
  note?: string
}
export type Backends = Partial<Record<'prod' | 'test' | 'cloud', BackendStatus>>

export interface PublishTask {
  running?: boolean
  done?: boolean
  failed?: boolean
  env?: string
  mode?: string
  log: string[]
  startedAt?: string
  version?: string
}

export type CloudAppVersion = { latestVersion?: string; downloadUrl?: string; updatedAt?: string }

export interface CloudDeployState {
  needDeploy?: boolean
  known?: boolean
  lastDeployAt?: string
  deployedHash?: string
  localHash?: string
}

export interface CloudPoolSlot {
  slot: number
  version?: string
  aliasVersions?: string[]
  port?: number
  adminPort?: number
  healthy?: boolean
}

export interface CloudPoolStatus {
  reachable?: boolean
  pool?: { size: number; latestSlot?: number | null; slots: CloudPoolSlot[] }
  message?: string
  error?: string
}

export type CloudPoolConfig = { size: number; allowRollback: boolean }
export const DEFAULT_POOL_CONFIG: CloudPoolConfig = { size: 5, allowRollback: true }

export interface HarmonyToolchain {
  ok?: boolean
  error?: string
  hvigorFound?: boolean
  viaEnv?: boolean
  signed?: boolean
  hint?: string
  latest?: {
    version?: string
    versionCode?: number
    builtAt?: string
    artifacts?: { ext: string; sizeMb?: number }[]
    signed?: boolean
  }
}

export type ActionAnswer = { ok?: boolean; message?: string; error?: string }

export const TASK_STATUS_PATHS = {
  mobile: '/status',
  deploy: '/deploy-status',
  pool: '/pool-status',
  desktop: '/desktop-status',
  harmony: '/harmony-status',
}
export type TaskKind = keyof typeof TASK_STATUS_PATHS

interface Call {
  method?: 'POST' | 'PUT'
  body?: object
  /** The call is given up after so long; it waits for ever when left out. */
  seconds?: number
}

const send = (path: string, { method, body, seconds }: Call = {}): Promise<Response> =>
  fetch(PUBLISH_SERVICE_BASE + path, {
    method,
    ...(body && { headers: { 'Content-Type': 'application/json' }, body: JSON.stringify(body) }),
    signal: seconds ? AbortSignal.timeout(seconds * 1000) : undefined,
  })

/** Fails without an answer and on an unreadable one, whatever its status. */
export async function ask<Body>(path: string, call?: Call) {
  const answer = await send(path, call)
  return { ok: answer.ok, body: ((await answer.json()) ?? {}) as Body & ActionAnswer }
}

/** The service's own no, which is shown as it is; any other failure gets its operation's prefix. */
export class Refusal extends Error {}

export async function trigger(path: string, body: object, seconds?: number): Promise<void> {
  const answer = await ask(path, { method: 'POST', body, seconds })
  if (!answer.ok || answer.body.ok !== true) throw new Refusal(answer.body.error || '触发失败')
}

export async function readTask(kind: TaskKind): Promise<PublishTask | null> {
  const seconds = kind === 'mobile' || kind === 'deploy' ? 5 : undefined
  const { ok, body } = await ask<{ task?: Partial<PublishTask>; tail?: string[] }>(TASK_STATUS_PATHS[kind], { seconds })
  if (kind === 'mobile' && !ok) throw new Error(body.error)
  return body.task ? { ...body.task, log: body.task.log ?? body.tail ?? [] } : null
}

export type Reading<Body> =
  | { kind: 'read'; body: Body }
  /** The running service predates the operation. */
  | { kind: 'old'; error: string }
  | { kind: 'fail' | 'offline'; error: string }

const UNREACHABLE = '发布服务不可达'

/** A read that never fails, but tells how it went. */
export async function read<Body>(path: string, seconds?: number): Promise<Reading<Body>> {
  try {
    const answer = await send(path, { seconds })
    if (answer.ok) return { kind: 'read', body: (await answer.json()) ?? {} }
    const body: ActionAnswer | null = await answer.json().catch(() => null)
    const error = body?.error || `HTTP ${answer.status}`
    return { kind: [404, 405].includes(answer.status) ? 'old' : 'fail', error }
  } catch (failure) {
    const message = failureMessage(failure, UNREACHABLE)
    return { kind: 'offline', error: NETWORK_FAILURE_PATTERN.test(message) ? UNREACHABLE : message }
  }
}

export const bodyOf = <Body>(reading: Reading<Body> | null): Body | null =>
  reading?.kind === 'read' ? reading.body : null

const RESTART_PROBES = 15
const RESTART_UNSUPPORTED =
  '该发布服务实例不支持自助重启(旧代码) —— 请双击 scripts/start-publish-server.bat(须先关掉旧窗口)'

/** Tells whether the new instance came up. The old one may exit before it answers, so only an answer can refuse. */
export async function restartService(isWanted: () => boolean): Promise<boolean> {
  const answer = await send('/self-restart', { method: 'POST', body: {}, seconds: 10 }).catch(() => null)
  if (answer) {
    const body: ActionAnswer | null = await answer.json().catch(() => null)
    if (!answer.ok || body?.ok !== true) throw new Refusal(body?.error || RESTART_UNSUPPORTED)
  }
  for (let probe = 0; probe < RESTART_PROBES && isWanted(); probe++) {
    await pause(2000)
    const health = bodyOf(await read<PublishServiceHealth>('/health', 3))
    if (health && health.ok !== false && health.stale !== true) return true
  }
  return false
}
