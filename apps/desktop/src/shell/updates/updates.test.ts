/*
 * Runs the download functions and the update handlers against a real HTTP server on the loopback
 * address, with temporary folders and an in-memory host in place of the desktop shell. The server
 * looks up the request path in one table of answers, so a test picks a behaviour, such as a
 * connection cut half way, by the file name it asks for. Download tests call the functions
 * directly, while handler tests go through setUp, which wires a new host, a window and replaceable
 * means. The server's address and its list of requests are shared, so it has to be listening
 * before the first test starts.
 */
import { chmodSync, existsSync, mkdirSync, mkdtempSync, readdirSync, readFileSync, writeFileSync } from 'node:fs'
import { createServer, type IncomingMessage, type ServerResponse } from 'node:http'
import type { AddressInfo } from 'node:net'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { afterAll, beforeAll, expect, test, vi } from 'vitest'
import { createMemoryHost, type MemoryWindow } from '../../host/memoryHost.ts'
import { downloadFile, downloadWithRetry, installerFileName } from './download.ts'
import { type UpdateMeans, updateHandlers } from './updates.ts'

/**
 * Half a second for silence and stall lets the paths that hang fail quickly, while answers over
 * loopback still arrive well within it.
 */
const limits = { attempts: 3, retryPause: 1, silence: 500, stall: 500, progressEvery: 0, redirects: 3 }
/**
 * As a shell script the body can prove that it ran: $0 is its own path, so starting moved.exe
 * leaves moved.exe.started beside it.
 */
const body = Buffer.from('#!/bin/sh\necho "$0" > "$0.started"\n')
/**
 * 48 MiB is well above the 30 MiB of growth that the memory test allows, so a body held as a whole
 * would show.
 */
const LARGE = 48 * 1024 * 1024

/** What the small server does at each path. */
const answers: Record<string, (response: ServerResponse, request: IncomingMessage) => void> = {
  '/whole.exe': (response) => response.writeHead(200, { 'content-length': body.length }).end(body),
  '/chunked.exe': (response) => {
    // Writing without a content-length makes Node send the body in chunks, so the client can't
    // learn a total beforehand.
    response.write(body)
    response.end()
  },
  '/moved.exe': (response) => response.writeHead(302, { location: 'whole.exe' }).end('elsewhere'),
  '/circle.exe': (response) => response.writeHead(302, { location: '/circle.exe' }).end(),
  '/astray.exe': (response) => response.writeHead(302, { location: 'ftp://127.0.0.1/x.exe' }).end(),
  '/empty.exe': (response) => response.writeHead(200).end(),
  '/short.exe': (response) => {
    // The connection is broken from the write's callback, once the 600 bytes were handed on; the
    // expected message counts exactly 600/1000.
    response.writeHead(200, { 'content-length': 1000 }).write('x'.repeat(600), () => response.destroy())
  },
  '/cut.exe': (response) => {
    // No length is announced here, so the missing end of the chunked body is the one sign that
    // something was lost.
    response.write('x'.repeat(600), () => response.destroy())
  },
  '/silent.exe': () => {},
  '/stalling.exe': (response) => {
    // The headers and one byte arrive, then the connection stays open without another byte;
    // /silent.exe in contrast doesn't even send headers.
    response.writeHead(200, { 'content-length': 1000 }).write('x')
  },
  '/large.exe': async (response) => {
    response.writeHead(200, { 'content-length': LARGE })
    const piece = Buffer.alloc(1024 * 1024)
    for (let sent = 0; sent < LARGE; sent += piece.length) {
      // The server shares the process whose memory is measured, so it waits for the drain instead
      // of piling up 48 pieces in its own buffer.
      if (!response.write(piece)) await new Promise((resolve) => response.once('drain', resolve))
    }
    response.end()
  },
}
let base = ''
let requests: string[] = []
const server = createServer((request, response) => {
  const path = request.url ?? ''
  requests.push(path)
  const answer = answers[path]
  if (answer) answer(response, request)
  else response.writeHead(404).end('nothing')
})
beforeAll(async () => {
  // Port 0 lets the system choose a free port, which is why the base address is known only after
  // listening.
  await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve))
  base = `http://127.0.0.1:${(server.address() as AddressInfo).port}`
})
afterAll(() => {
  // The silent and stalling answers are never ended by the server, and close() alone would wait
  // for connections like these.
  server.closeAllConnections()
  server.close()
})

const newFolder = () => mkdtempSync(join(tmpdir(), 'vellora-download-'))

test('the file name follows the address', () => {
  for (const [url, name] of [
    ['https://x.y/a/Setup%20v2.exe?x=1', 'Setup_20v2.exe'],
    ['https://x.y/安装.exe', '_E5_AE_89_E8_A3_85.exe'],
    ['https://x.y/a/', 'fallback'],
    ['https://x.y/a/..', 'fallback'],
    ['no address', 'fallback'],
  ]) {
    // The name is the last part of the path in its percent-encoded form, with % turned into _: a
    // space becomes _20, not a space. A path ending in /.. is resolved by URL parsing to one
    // ending in a slash, so it leaves no name and the fallback is taken.
    expect(installerFileName(url!, 'fallback')).toBe(name)
  }
})

test('a download ends with the whole file or with none', async () => {
  for (const [path, failure] of [
    ['whole.exe', null],
    ['chunked.exe', null],
    ['moved.exe', null],
    ['missing.exe', 'HTTP 404 Not Found'],
    ['empty.exe', '下载文件为空'],
    ['short.exe', '下载不完整 (600/1000)'],
    ['cut.exe', 'aborted'],
    ['silent.exe', '连接超时'],
    ['stalling.exe', '下载超时'],
    ['circle.exe', '重定向次数过多'],
    ['astray.exe', 'Protocol "ftp:" not supported. Expected "http:"'],
  ] as const) {
    const folder = newFolder()
    const target = join(folder, 'Setup.exe')
    // An older file at the target is lost when the download fails, as the empty folder below
    // shows. Callers that want to keep one must download under another name, as fetchFile does.
    writeFileSync(target, 'older')
    const reports: number[][] = []
    const ended = await downloadFile(`${base}/${path}`, target, (...report) => reports.push(report), limits).then(
      () => null,
      (error: Error) => error.message,
    )
    // The path is part of the comparison so that a mismatch names the case that failed.
    expect([path, ended, readdirSync(folder)]).toEqual([path, failure, failure ? [] : ['Setup.exe']])
    if (failure) continue
    expect(readFileSync(target)).toEqual(body)
    // Without a content-length the total is reported as 0, from the first report to the last.
    const total = path === 'chunked.exe' ? 0 : body.length
    expect([reports[0], reports.at(-1)]).toEqual([
      [0, total],
      [body.length, total],
    ])
  }
})

test('a failed download is tried three times, with growing pauses', async () => {
  // Earlier tests have added to the shared list, so it starts anew here.
  requests = []
  const started = Date.now()
  const failing = downloadWithRetry(`${base}/missing.exe`, join(newFolder(), 'x'), () => {}, {
    ...limits,
    retryPause: 20,
  })
  await expect(failing).rejects.toThrow('HTTP 404 Not Found')
  expect(requests).toEqual(['/missing.exe', '/missing.exe', '/missing.exe'])
  // The pauses grow by 20 ms each, 20 + 40 + 60 = 120 ms; 3 ms are let off for the rounding of
  // timers and clock, so 117 ms is the least accepted.
  expect(Date.now() - started).toBeGreaterThanOrEqual(20 + 40 + 60 - 3)
})

test('a large file passes through without being collected', { timeout: 30_000 }, async () => {
  const download = async () => {
    let most = 0
    await downloadFile(`${base}/large.exe`, join(newFolder(), 'x'), () => {
      // Memory is sampled at the progress reports, while the body is passing, since a reading
      // afterwards could miss the peak.
      most = Math.max(most, process.memoryUsage().rss)
    })
    return most
  }
  // The first one shows how much passes by before the memory of it is used again.
  const usual = await download()
  expect((await download()) - usual).toBeLessThan(30 * 1024 * 1024)
})

function setUp(means: Partial<UpdateMeans> = {}) {
  const host = createMemoryHost()
  const window = host.openWindow({ title: '', width: 1, height: 1 }) as MemoryWindow
  // The given means are spread last, so a test can replace the signer or the check and keep the
  // short limits.
  const handlers = updateHandlers(host, { limits, signer: 'Vellora', verifiedSigner: async () => 'Vellora', ...means })
  return {
    host,
    install: (url: unknown) => handlers['vellora:update-download-and-install'](window, { url: url as string }),
    save: (url: string, fileName?: string) =>
      handlers['vellora:update-download-to-downloads'](window, { url, fileName }),
    // Splicing empties the window's log, so a call answers just the phases sent since the call
    // before.
    phases: () => window.log.splice(0).map(([, , progress]) => (progress as { phase: string }).phase),
    temporary: join(host.folder('temp'), 'VelloraUpdate'),
  }
}

test('addresses that are no installers are refused at once', async () => {
  const { install, save, phases } = setUp()
  // The last two fail for different reasons: one doesn't end in .exe, the other lacks the two
  // slashes after the scheme.
  for (const url of [undefined, '', 'file:///C:/x.exe', 'https://x.y/latest', 'https:x.exe']) {
    expect(await install(url)).toEqual({ ok: false, message: `下载地址非法(仅 http(s) .exe): ${url ?? ''}` })
  }
  expect(await save('ftp://x.y/z')).toEqual({ ok: false, message: '下载地址非法(仅 http(s)): ftp://x.y/z' })
  // The refusal comes before any download begins, so the page gets no progress event either.
  expect(phases()).toEqual([])
})

test('an installer that the accepted signer did not sign is deleted, never started', async () => {
  for (const means of [
    { verifiedSigner: async () => null },
    { verifiedSigner: async () => 'Somebody' },
    { signer: '' },
  ]) {
    const { host, install, temporary } = setUp(means)
    expect(await install(`${base}/whole.exe`)).toMatchObject({
      ok: false,
      message: expect.stringContaining('签名验证'),
    })
    expect([readdirSync(temporary), host.questions, host.log]).toEqual([[], [], []])
  }
})

test('the user decides when a verified installer starts', async () => {
  // A downloaded file isn't executable on Unix-like systems. The signature check runs between
  // download and start, which makes it a handy place to set that bit.
  const makeRunnable = async (file: string) => {
    chmodSync(file, 0o755)
    return 'Vellora'
  }
  const { host, install, phases, temporary } = setUp({ verifiedSigner: makeRunnable })
  const filePath = join(temporary, 'moved.exe')
  // The choice is the index of the button: 1 puts the installation off and keeps the file, 0
  // starts it.
  host.choice = 1
  expect(await install(`${base}/moved.exe`)).toEqual({ ok: true, launched: false, filePath })
  expect(phases()).toEqual(['downloading', 'downloading', 'finished'])
  expect(host.questions[0]?.detail).toContain(`\n安装包: ${filePath}`)
  expect(existsSync(filePath)).toBe(true)

  host.choice = 0
  expect(await install(`${base}/moved.exe`)).toEqual({ ok: true, launched: true, filePath })
  // Both the script and the delayed quit happen after the answer, hence the waiting. A log with
  // nothing but the quit shows that the openFile fallback wasn't needed.
  await vi.waitFor(() => expect([existsSync(`${filePath}.started`), host.log]).toEqual([true, [['quit']]]))
})

test('what takes the place of a checked installer while the user decides is not started', async () => {
  const { host, install, temporary } = setUp({
    signer: '#!/bin/sh',
    // The first nine characters stand in for the signer, so the outcome follows the content of the
    // file: the script yields #!/bin/sh, its replacement yields "something".
    verifiedSigner: async (file) => readFileSync(file, 'utf8').slice(0, 9),
  })
  const filePath = join(temporary, 'whole.exe')
  const ask = host.ask
  host.ask = async (...question) => {
    // The path stays reserved while the question is open, so a second request for the same
    // installer is turned away without touching the file.
    expect(await install(`${base}/whole.exe`)).toMatchObject({
      ok: false,
      message: expect.stringContaining('正在下载'),
    })
    writeFileSync(filePath, 'something else')
    return ask(...question)
  }
  expect(await install(`${base}/whole.exe`)).toMatchObject({ ok: false, message: expect.stringContaining('签名验证') })
  expect([readdirSync(temporary), host.log]).toEqual([[], []])
})

test('when the installer cannot be started the user is told before the program quits', async () => {
  const { host, install, temporary } = setUp()
  const filePath = join(temporary, 'whole.exe')
  // The default check here doesn't set the executable bit, so spawning fails; the host's openFile
  // is tried next and fails too. The second question is the notice about that.
  expect(await install(`${base}/whole.exe`)).toEqual({ ok: true, launched: false, filePath })
  expect(host.questions).toHaveLength(2)
  await vi.waitFor(() => expect(host.log).toEqual([['openFile', filePath], ['quit']]))
})

test('a file saved earlier survives a failed download of the same name', async () => {
  const { host, save, phases } = setUp()
  const folder = host.folder('downloads')
  mkdirSync(folder)
  writeFileSync(join(folder, 'Setup_1.exe'), 'older')
  expect(await save(`${base}/short.exe`, 'Setup 1.exe')).toEqual({
    ok: false,
    message: '下载失败: 下载不完整 (600/1000)',
  })
  expect(phases().at(-1)).toBe('error')
  // The requested "Setup 1.exe" is saved as Setup_1.exe, the very name of the older file, which
  // must still hold its old content.
  expect([readdirSync(folder), readFileSync(join(folder, 'Setup_1.exe'), 'utf8')]).toEqual([['Setup_1.exe'], 'older'])

  expect(await save(`${base}/whole.exe`, 'Setup 1.exe')).toEqual({ ok: true, filePath: join(folder, 'Setup_1.exe') })
  // A name of just two dots is not usable, so the one from the address takes its place.
  expect(await save(`${base}/whole.exe`, '..')).toEqual({ ok: true, filePath: join(folder, 'whole.exe') })
  expect(readFileSync(join(folder, 'Setup_1.exe'))).toEqual(body)
  // The temporary names with their random endings must be gone after failure and success alike.
  expect(readdirSync(folder).sort()).toEqual(['Setup_1.exe', 'whole.exe'])
})
