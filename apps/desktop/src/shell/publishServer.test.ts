import { mkdirSync, mkdtempSync, readFileSync, writeFileSync } from 'node:fs'
import { createServer } from 'node:http'
import type { AddressInfo } from 'node:net'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { expect, test, vi } from 'vitest'
import {
  cleanChildEnv,
  findPublishRoot,
  type PublishState,
  publishSelfCheck,
  startPublishServer,
} from './publishServer.ts'

const report = join(mkdtempSync(join(tmpdir(), 'vellora-report-')), 'report')

/** An operator's working copy, whose service only notes how it was started. */
function workingCopy() {
  const root = mkdtempSync(join(tmpdir(), 'vellora-publish-'))
  mkdirSync(join(root, 'scripts'))
  writeFileSync(
    join(root, 'scripts/publish-server.js'),
    `require('fs').appendFileSync(${JSON.stringify(report)}, JSON.stringify([process.cwd(), process.argv.length]) + '\\n')`,
  )
  const shell = join(root, 'a/b/c/d/e/f/g')
  mkdirSync(shell, { recursive: true })
  return { root, shell }
}

test('the project is looked for in the shell folder and seven above it', () => {
  const { root, shell } = workingCopy()
  expect(findPublishRoot(shell)).toBe(root)
  expect(findPublishRoot(join(shell, 'h'))).toBeNull()
  expect(findPublishRoot('/')).toBeNull()
})

test('each state of the service has its message', async () => {
  const { shell } = workingCopy()
  const restricted = { restricted: true, writeAbility: { dockerHome: false, temp: true }, docker: { denied: true } }
  const lines = [
    '发布服务起来了，但**运行在受限上下文**里，发不出去：',
    '  家目录可写=false  %TEMP% 可写=true  docker管道=被拒绝',
    '  这不是 Docker 故障，也不是 buildx 锁；重启 Docker Desktop 无效。',
    '  处置：关掉本服务，在**系统终端**里运行 scripts\\recover-publish-env.cmd',
    '       （或资源管理器双击同名 .cmd；不要在 IDE / 编辑器的内置终端里启动）。',
  ].join('\n')
  const broken = (reason: string) =>
    `发布服务(8090)起来了但 Docker 不可用：${reason}，先跑 scripts\\fix-docker-daemon.cmd`
  const cases: [(PublishState | null)[], boolean, string][] = [
    [[{ ok: true, docker: { version: '27.1' } }], true, '发布服务已在运行(8090, docker 27.1)，自检正常'],
    [[{ ok: true }], true, '发布服务已在运行(8090, docker ?)，自检正常'],
    [[null, null, { ok: true, docker: { version: '27.1' } }], true, '发布服务已就绪(8090, docker 27.1)'],
    [[restricted, restricted], false, lines],
    [[null, { docker: { denied: true } }], false, broken('无权访问 docker 管道')],
    [[{ ok: false }, { ok: false }], false, broken('守护进程未就绪')],
    [[], false, '启动超时：8090 在 10s 内没有响应自检；看 scripts\\publish-server.selfcheck.log'],
  ]
  for (const [states, ok, message] of cases) {
    const check = async () => states.shift() ?? null
    expect(await startPublishServer(shell, { check, runtime: process.execPath, pause: async () => {} })).toEqual({
      ok,
      message,
    })
  }
})

test('the service is started on its own; what cannot start is reported', async () => {
  const { root, shell } = workingCopy()
  const check = async () => null
  const pause = async () => {}
  await startPublishServer(shell, { check, pause, runtime: process.execPath })
  await vi.waitFor(() => expect(readFileSync(report, 'utf8')).toContain(`${JSON.stringify([root, 2])}\n`), 10_000)
  const failed = await startPublishServer(shell, { check, pause, runtime: join(root, 'no runtime') })
  expect(failed).toMatchObject({ ok: false, message: expect.stringMatching(/^启动失败: .*ENOENT/) })
  expect(await startPublishServer('/', { check })).toEqual({
    ok: false,
    message: '未找到项目根目录(scripts/publish-server)',
  })
})

test('a restricted service is stopped first, and nothing else is', async () => {
  const kill = vi.spyOn(process, 'kill').mockReturnValue(true)
  const { shell } = workingCopy()
  for (const pid of [4711, 0, -1, 1.5, process.pid, undefined]) {
    const states = [{ restricted: true, pid }, { ok: true }]
    await startPublishServer(shell, {
      check: async () => states.shift() ?? null,
      runtime: process.execPath,
      pause: async () => {},
    })
  }
  expect(kill.mock.calls).toEqual([[4711]])
  kill.mockRestore()
})

test('only a whole answer of reasonable size counts as self-check', async () => {
  const answers: Record<string, string> = {
    good: '{"ok":true}'.padEnd(65_536),
    long: '{"ok":true}'.padEnd(65_537),
    broken: '{"ok":',
    list: '[]',
    huge: `"${'x'.repeat(2e6)}"`,
  }
  for (const [name, text] of [...Object.entries(answers), ['silent', null] as const]) {
    const server = createServer((request, response) => {
      if (text !== null && request.url === '/selfcheck') response.end(text)
    })
    await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve))
    const { port } = server.address() as AddressInfo
    expect([name, await publishSelfCheck(200, port)]).toEqual([name, name === 'good' ? { ok: true } : null])
    server.closeAllConnections()
    await new Promise((resolve) => server.close(resolve))
    expect(await publishSelfCheck(200, port)).toBeNull()
  }
})

test('the service gets the environment of the desktop, not of the tools around the shell', () => {
  const home = mkdtempSync(join(tmpdir(), 'vellora-home-'))
  const env = {
    PATH: '/bin',
    NODE_OPTIONS: 'x',
    ELECTRON_RUN_AS_NODE: '1',
    codebuddy_x: 'y',
    USERPROFILE: home,
    HOME: '/other',
  }
  expect(cleanChildEnv(env)).toEqual({ PATH: '/bin', USERPROFILE: home, HOME: home })
})
