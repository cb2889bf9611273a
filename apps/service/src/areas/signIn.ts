/*
 * Signs people in by phone code or by a simulated WeChat scan, with puzzles, passes, codes and
 * scans held in memory. A solved slider puzzle yields a pass, the pass buys one code, and
 * registering, resetting a password or binding a phone spends that code. A scan starts as waiting,
 * is moved on by the control route that plays the phone, and is polled by state until it is
 * confirmed. A scan that needs a phone number goes through the bind route first.
 */
import { randomInt, randomUUID } from 'node:crypto'
import { badRequest, notFound, ServiceError } from '../errors.ts'
import type { Person } from '../people.ts'
import type { Area } from '../service.ts'
import { drawPuzzle, drawScanCode } from '../signInPictures.ts'

const CODE_MS = 5 * 60_000
const COOLDOWN_SECONDS = 60
/** How far beside the gap a piece still counts as fitted. */
const TOLERANCE = 6
const SCAN_SECONDS = 300

interface Purpose {
  phone: string
  scene: string
}
/**
 * Scene and phone together form the key, so a code sent for registering does not work for a
 * password reset.
 */
const keyOf = ({ phone, scene }: Purpose) => `${scene} ${phone}`

/**
 * The status moves from waiting to confirmed, need_phone, failed or expired; person is what a
 * confirmed scan signs in.
 */
interface Scan {
  status: string
  expiresAt: number
  nickname?: string
  error?: string
  person?: Person
}

const signIn: Area = ({ app, people }) => {
  const puzzles = new Map<string, Purpose & { gap: number }>()
  /** What a solved puzzle is worth: one code for the phone and scene it was solved for. */
  const passes = new Map<string, Purpose>()
  const codes = new Map<string, { code: string; expiresAt: number; nextAt: number }>()
  const scans = new Map<string, Scan>()
  // Shared by all callers and changed through the offer route: enabled is what the status route
  // reports, picture decides whether a QR image is drawn.
  const wechat = { enabled: true, picture: false }

  app.post('/captcha/slider/challenge', async (request) => {
    const { phone, scene } = (request.body ?? {}) as Partial<Purpose>
    if (!phone || !scene) throw badRequest('请输入手机号')
    // Splits the gap off, so that the reply carries the picture without the solution.
    const { gap, ...picture } = drawPuzzle()
    const challengeId = randomUUID()
    puzzles.set(challengeId, { phone, scene, gap })
    return { challengeId, ...picture }
  })

  app.post('/captcha/slider/verify', async (request) => {
    const { challengeId, x, trail } = request.body as { challengeId: string; x: number; trail: { t: number }[] }
    const puzzle = puzzles.get(challengeId)
    // Removed before the attempt is judged, so each puzzle allows one try and a miss calls for a
    // new challenge.
    puzzles.delete(challengeId)
    if (!puzzle) return { passed: false, token: '', message: '图片已过期,请重试' }
    // Wants at least three points, a last time of 100 or more and times that do not run backwards:
    // 0, 60, 120 passes, while 0, 130, 120 fails. The first point is compared with 0.
    const tookTime =
      trail.length > 2 && trail.at(-1)!.t >= 100 && trail.every(({ t }, i) => t >= (trail[i - 1]?.t ?? 0))
    if (!tookTime) return { passed: false, token: '', message: '拖动太快了,请慢一点' }
    // With the gap at 120, an x of 126 still fits and 127 does not.
    if (Math.abs(x - puzzle.gap) > TOLERANCE) return { passed: false, token: '', message: '没有对准缺口,再试一次' }
    const token = randomUUID()
    passes.set(token, puzzle)
    return { passed: true, token }
  })

  app.post('/sms/codes', async (request) => {
    const { captchaToken, ...purpose } = request.body as Purpose & { captchaToken: string }
    const pass = passes.get(captchaToken)
    // The pass is spent whatever follows, so a refusal further down also calls for a new puzzle.
    passes.delete(captchaToken)
    if (!pass || keyOf(pass) !== keyOf(purpose)) throw new ServiceError(403, 'CAPTCHA_REQUIRED', '请先完成滑块验证')
    const known = people.find(purpose.phone)
    if (purpose.scene === 'register' && known)
      throw new ServiceError(409, 'ACCOUNT_EXISTS', '该手机号已注册,请直接登录')
    if (purpose.scene === 'reset_password' && !known) throw badRequest('该手机号还没有注册')
    const now = Date.now()
    // Rounds up, so 1,500 ms left reads as 2 seconds and a running cooldown does not show as 0.
    // Without an earlier code the result is negative and nothing is held back.
    const wait = Math.ceil(((codes.get(keyOf(purpose))?.nextAt ?? 0) - now) / 1000)
    if (wait > 0) throw new ServiceError(429, 'SMS_TOO_OFTEN', `发送太频繁,请 ${wait} 秒后再试`)
    // The upper bound is exclusive, which gives 100000 to 999999: six digits with no leading zero.
    const code = String(randomInt(100_000, 1_000_000))
    // Overwrites an earlier code for the same phone and scene, so only the newest one works.
    codes.set(keyOf(purpose), { code, expiresAt: now + CODE_MS, nextAt: now + COOLDOWN_SECONDS * 1000 })
    return { expiresAt: new Date(now + CODE_MS).toISOString(), cooldownSeconds: COOLDOWN_SECONDS, debugCode: code }
  })

  /** A code proves a phone once. */
  const useCode = (purpose: Purpose, given: string) => {
    const sent = codes.get(keyOf(purpose))
    if (!sent || sent.code !== given.trim() || sent.expiresAt < Date.now()) throw badRequest('验证码不正确或已过期')
    // Reached only after a match, so a mistyped code leaves the real one in place for another try.
    codes.delete(keyOf(purpose))
  }
  const checkPassword = (password: string) => {
    if (password.length < 8) throw badRequest('密码至少 8 位')
  }
  // Each new parent gets a tenant of their own. The password is left out for accounts that begin
  // with a WeChat scan.
  const addParent = (phone: string, name: string, password?: string) =>
    people.add({
      tenantId: `t-${randomUUID()}`,
      roles: ['parent'],
      account: phone,
      phone,
      name,
      password,
      children: [],
    })

  app.post('/auth/register/parent', async (request) => {
    const form = request.body as { name: string; phone: string; code: string; password: string; agreement: boolean }
    const phone = form.phone.trim()
    if (!form.agreement) throw badRequest('请先同意用户协议与隐私政策')
    if (!form.name.trim()) throw badRequest('请输入家长姓名')
    checkPassword(form.password)
    // Comes after the other form checks because it spends the code: a missing name or short
    // password leaves the code usable.
    useCode({ phone, scene: 'register' }, form.code)
    const inviteCode = randomUUID().slice(0, 6).toUpperCase()
    return { ...people.loginResult(addParent(phone, form.name.trim(), form.password)), inviteCode }
  })

  app.post('/auth/password/reset', async (request) => {
    const { phone, code, password } = request.body as { phone: string; code: string; password: string }
    checkPassword(password)
    const person = people.find(phone)
    if (!person) throw badRequest('该手机号还没有注册')
    // Throws on a wrong code, so it has to stand before the password is changed.
    useCode({ phone, scene: 'reset_password' }, code)
    people.setPassword(person, password)
    return {}
  })

  app.get('/app/version', async () => ({ latestVersion: '1.2.60', currentVersion: '1.2.60', forceMinVersion: '1.0.0' }))

  app.get('/auth/wechat/status', async () => ({ enabled: wechat.enabled }))

  app.post('/auth/wechat/qr', async (request) => {
    const state = randomUUID()
    scans.set(state, { status: 'waiting', expiresAt: Date.now() + SCAN_SECONDS * 1000 })
    // Built from the request's own host header, so the link leads back to the address by which the
    // caller reached the service.
    const page = `http://${request.headers.host}/api/v1/auth/wechat/page/${state}`
    const qrImage = wechat.picture ? drawScanCode(state) : undefined
    return { state, qrImage, qrUrl: page, authUrl: page, expiresIn: SCAN_SECONDS }
  })

  const scanOf = (state: string): Scan => {
    const scan = scans.get(state)
    if (!scan) throw notFound('二维码')
    // No timer runs; a scan lapses when somebody next looks at it, and only while it is still
    // waiting.
    if (scan.status === 'waiting' && scan.expiresAt < Date.now()) scan.status = 'expired'
    return scan
  }

  app.get<{ Params: { state: string } }>('/auth/wechat/qr/:state', async ({ params }) => {
    const { person, status, nickname, error } = scanOf(params.state)
    // Spreading false or undefined adds nothing, so the login data appears only once the scan is
    // confirmed and has a person.
    return { status, nickname, error, ...(status === 'confirmed' && person && people.loginResult(person)) }
  })

  app.post('/auth/wechat/bind', async (request) => {
    const { state, phone, code } = request.body as { state: string; phone: string; code: string }
    const scan = scanOf(state)
    if (scan.status !== 'need_phone') throw badRequest('请重新扫码')
    useCode({ phone, scene: 'wechat_bind' }, code)
    // A phone that already has an account is signed in to it; otherwise a parent is added under
    // the scan's nickname.
    scan.person = people.find(phone) ?? addParent(phone, scan.nickname ?? '微信用户')
    // This route returns no login itself; the next poll of the scan delivers it.
    scan.status = 'confirmed'
    return {}
  })

  /** Stands for what happens on the phone. `account` is whose WeChat it is; `state` may be left out for the newest code. */
  app.post('/_control/wechat', async (request) => {
    const { state, account, ...step } = request.body as Partial<Scan> & { state?: string; account?: string }
    // A Map keeps its keys in order of insertion, so the last one is the newest scan. With no
    // scans at all the lookup fails as not found.
    const scan = scanOf(state ?? [...scans.keys()].at(-1) ?? '')
    // The remaining fields of the body overwrite those of the scan; without an account the last
    // argument is undefined, which Object.assign skips.
    Object.assign(scan, step, account && { person: people.find(account) })
    return {}
  })
  app.post('/_control/wechat/offer', async (request) => Object.assign(wechat, request.body))

  /** Where the puzzle's gap is, for trials that solve it by hand of a program. */
  app.get<{ Params: { id: string } }>('/_control/slider/:id', async ({ params }) => ({
    gap: puzzles.get(params.id)?.gap,
  }))

  /** What the page shows in place of WeChat's own QR page: the steps of the phone as buttons. */
  app.get<{ Params: { state: string } }>('/auth/wechat/page/:state', async ({ params }, reply) => {
    const { status } = scanOf(params.state)
    return reply.type('text/html; charset=utf-8').send(phonePage(params.state, status))
  })
}

/**
 * Pairs of a button label and the body it posts. The page finds a step by its position, so labels
 * and steps have to stay paired.
 */
const PHONE_STEPS = [
  ['确认登录（林妈妈）', { status: 'confirmed', account: 'parent' }],
  ['确认登录（新微信，需绑定手机号）', { status: 'need_phone', nickname: '青青' }],
  ['在手机上取消', { status: 'failed', error: '已在手机上取消登录' }],
  ['让二维码过期', { status: 'expired' }],
] as const

/**
 * Builds the page with the steps embedded as JSON. A click reads the button's index, posts that
 * step with this scan's state to the control route and then shows the new status without a reload;
 * clicks elsewhere find no step and do nothing.
 */
const phonePage = (
  state: string,
  status: string,
) => `<!doctype html><meta charset="utf-8"><title>微信登录（本地）</title>
<style>body{font:15px system-ui;display:grid;gap:12px;max-width:300px;margin:60px auto;text-align:center}button{font:inherit;padding:10px}</style>
<b>本地服务没有微信，用按钮代替手机</b><span id="status">${status}</span>
${PHONE_STEPS.map(([label], index) => `<button data-step="${index}">${label}</button>`).join('')}
<script>
const steps = ${JSON.stringify(PHONE_STEPS.map(([, step]) => step))}
document.onclick = async ({ target }) => {
  const step = steps[target.dataset.step]
  if (!step) return
  await fetch('/api/v1/_control/wechat', { method: 'POST', headers: { 'content-type': 'application/json' }, body: JSON.stringify({ ...step, state: ${JSON.stringify(state)} }) })
  document.getElementById('status').textContent = step.status
}
</script>`

export default signIn
