import { spawn } from 'node:child_process'
import { existsSync } from 'node:fs'
import { get } from 'node:http'
import { dirname, join } from 'node:path'
import { setTimeout as pause } from 'node:timers/promises'
import type { Handlers } from '../host/host.ts'
import { isObject, type JsonObject } from './stateFiles.ts'

const PORT = 8090
const LONGEST_ANSWER = 65_536

export interface PublishState {
  ok?: boolean
  /** Running where it can't publish, for instance inside an editor's terminal. */
  restricted?: boolean
  pid?: number
  docker?: { version?: string; denied?: boolean }
  writeAbility?: { dockerHome?: unknown; temp?: unknown }
}
interface Outcome {
  ok: boolean
  message: string
}

/** Asks the local publishing service how it is; null when nothing sensible answers. */
export function publishSelfCheck(timeout = 1500, port = PORT): Promise<PublishState | null> {
  return new Promise((resolve) => {
    const request = get({ host: '127.0.0.1', port, path: '/selfcheck', agent: false }, (answer) => {
      let text = ''
      answer.setEncoding('utf8')
      answer.on('data', (chunk: string) => {
        text += chunk
        if (text.length <= LONGEST_ANSWER) return
        // The end may have arrived already, and would still come.
        resolve(null)
        request.destroy()
      })
      answer.on('end', () => resolve(parse(text)))
    })
    // Also a service that sends a little now and then has to come to an end.
    const patience = setTimeout(() => request.destroy(), timeout)
    request.on('error', () => {})
    request.on('close', () => {
      clearTimeout(patience)
      resolve(null)
    })
  })
}

function parse(text: string): JsonObject | null {
  try {
    const value: unknown = JSON.parse(text)
    return isObject(value) ? value : null
  } catch {
    return null
  }
}

const startScript = (root: string): string | undefined =>
  ['.mjs', '.js', '.cjs']
    .map((ending) => join(root, 'scripts', `publish-server${ending}`))
    .find((file) => existsSync(file))

/** The project that holds the service's start script: a folder or one of its seven nearest ancestors. */
export function findPublishRoot(start: string): string | null {
  let folder = start
  for (let level = 0; level < 8; level++) {
    if (startScript(folder)) return folder
    folder = dirname(folder)
  }
  return null
}

export function findScriptRuntime(env = process.env): string {
  const candidates = [
    'C:\\Program Files\\nodejs\\node.exe',
    join(env.ProgramFiles ?? 'C:\\Program Files', 'nodejs', 'node.exe'),
    env.LOCALAPPDATA && join(env.LOCALAPPDATA, 'Programs', 'nodejs', 'node.exe'),
  ]
  return candidates.find((file) => file && existsSync(file)) || 'node'
}

/** The environment of a program that the operator starts from the desktop, without what the shell's own start added. */
export function cleanChildEnv(env = process.env): NodeJS.ProcessEnv {
  const clean = Object.fromEntries(
    Object.entries(env).filter(([name]) => !/^(NODE_OPTIONS|ELECTRON_RUN_AS_NODE|CODEBUDDY_.*)$/i.test(name)),
  )
  const home = env.USERPROFILE
  if (home) {
    Object.assign(clean, { USERPROFILE: home, HOME: home })
    const temp = `${home}\\AppData\\Local\\Temp`
    if (existsSync(temp)) Object.assign(clean, { TEMP: temp, TMP: temp })
  }
  return clean
}

interface PublishMeans {
  check: () => Promise<PublishState | null>
  runtime: string
  pause: (milliseconds: number) => Promise<unknown>
}

export async function startPublishServer(start: string, means: Partial<PublishMeans> = {}): Promise<Outcome> {
  const {
    check,
    runtime,
    pause: wait,
  } = { check: () => publishSelfCheck(), runtime: findScriptRuntime(), pause, ...means }
  const root = findPublishRoot(start)
  const script = root && startScript(root)
  if (!script) return { ok: false, message: '未找到项目根目录(scripts/publish-server)' }

  const running = await check()
  if (running?.ok) {
    return { ok: true, message: `发布服务已在运行(${PORT}, docker ${running.docker?.version || '?'})，自检正常` }
  }
  if (running?.restricted) {
    stop(running.pid)
    await wait(800)
  }
  const failure = await launch(runtime, script, root)
  if (failure) return { ok: false, message: `启动失败: ${failure.message}` }

  for (let poll = 0; poll < 20; poll++) {
    await wait(500)
    const state = await check()
    if (state) return outcomeOf(state)
  }
  return { ok: false, message: '启动超时：8090 在 10s 内没有响应自检；看 scripts\\publish-server.selfcheck.log' }
}

export const publishHandlers = (shellFolder: string) =>
  ({
    'vellora:start-publish-server': () =>
      startPublishServer(shellFolder).catch((error: Error) => ({ ok: false, message: `启动失败: ${error.message}` })),
  }) satisfies Partial<Handlers>

function outcomeOf({ ok, restricted, docker, writeAbility: can }: PublishState): Outcome {
  if (ok) return { ok: true, message: `发布服务已就绪(${PORT}, docker ${docker?.version || '?'})` }
  if (!restricted) {
    const reason = docker?.denied === true ? '无权访问 docker 管道' : '守护进程未就绪'
    return {
      ok: false,
      message: `发布服务(8090)起来了但 Docker 不可用：${reason}，先跑 scripts\\fix-docker-daemon.cmd`,
    }
  }
  const lines = [
    '发布服务起来了，但**运行在受限上下文**里，发不出去：',
    `  家目录可写=${can?.dockerHome}  %TEMP% 可写=${can?.temp}  docker管道=${docker?.denied === true ? '被拒绝' : '未知'}`,
    '  这不是 Docker 故障，也不是 buildx 锁；重启 Docker Desktop 无效。',
    '  处置：关掉本服务，在**系统终端**里运行 scripts\\recover-publish-env.cmd',
    '       （或资源管理器双击同名 .cmd；不要在 IDE / 编辑器的内置终端里启动）。',
  ]
  return { ok: false, message: lines.join('\n') }
}

/** Ends a service that can't publish, wherever its process id makes sense. */
function stop(pid: unknown): void {
  if (!Number.isInteger(pid) || Number(pid) <= 0 || pid === process.pid) return
  try {
    process.kill(Number(pid))
  } catch {
    // Gone already, or not ours to end: the new service finds out.
  }
}

/** Starts the service on its own; it outlives the shell. Answers what went wrong, or null. */
function launch(runtime: string, script: string, root: string | null): Promise<Error | null> {
  return new Promise((resolve) => {
    const child = spawn(runtime, [script], {
      cwd: root ?? undefined,
      detached: true,
      stdio: 'ignore',
      windowsHide: true,
      env: cleanChildEnv(),
    })
    child.once('spawn', () => resolve(null)).once('error', resolve)
    child.unref()
  })
}
