import { randomUUID } from 'node:crypto'
import type { bindWechat, createWechatQr, getWechatLoginStatus, pollWechatQr } from '#api/wechatLoginApi.ts'
import { findPerson, type Person, signIn } from '#model/family/people.ts'
import { addFamily, useCode } from '#model/family/registration.ts'
import { drawScanCode } from '#seed/signInPictures.ts'
import { answer, type Bytes, control, html } from '#server/answer.ts'
import { badRequest, notFound } from '#server/errors.ts'
import { memory } from '#server/store.ts'

const SCAN_SECONDS = 300

interface Scan {
  status: string
  expiresAt: number
  nickname?: string
  error?: string
  person?: Person
}

const scans = memory(() => new Map<string, Scan>())
const offer = memory(() => ({ enabled: true, picture: false }))

function scanOf(state: string): Scan {
  const scan = scans().get(state)
  if (!scan) throw notFound('二维码')
  if (scan.status === 'waiting' && scan.expiresAt < Date.now()) scan.status = 'expired'
  return scan
}

answer.open<typeof getWechatLoginStatus>('GET /auth/wechat/status', () => ({ enabled: offer().enabled }))

answer.open<typeof createWechatQr>('POST /auth/wechat/qr', ({ request }) => {
  const state = randomUUID()
  scans().set(state, { status: 'waiting', expiresAt: Date.now() + SCAN_SECONDS * 1000 })
  const page = `http://${request.headers.host}/api/v1/auth/wechat/page/${state}`
  const qrImage = offer().picture ? drawScanCode(state) : undefined
  return { state, qrImage, qrUrl: page, authUrl: page, expiresIn: SCAN_SECONDS }
})

answer.open<typeof pollWechatQr>('GET /auth/wechat/qr/:state', ({ params }) => {
  const { person, status, nickname, error } = scanOf(params.state)
  return { status, nickname, error, ...(status === 'confirmed' && person && signIn(person)) }
})

answer.open<typeof bindWechat, { state: string; phone: string; code: string }>(
  'POST /auth/wechat/bind',
  ({ body: { state, phone, code } }) => {
    const scan = scanOf(state)
    if (scan.status !== 'need_phone') throw badRequest('请重新扫码')
    useCode({ phone, scene: 'wechat_bind' }, code)
    scan.person = findPerson(phone) ?? addFamily(phone, scan.nickname ?? '微信用户')
    scan.status = 'confirmed'
  },
)

/** Stands for what happens on the phone. `account` is whose WeChat it is; `state` may be left out for the newest code. */
control<Partial<Scan> & { state?: string; account?: string }>(
  'POST /wechat',
  ({ body: { state, account, ...step } }) => {
    Object.assign(scanOf(state ?? [...scans().keys()].at(-1) ?? ''), step, account && { person: findPerson(account) })
  },
)

control('POST /wechat/offer', ({ body }) => Object.assign(offer(), body))

/** What the page shows in place of WeChat's own QR page: the steps of the phone as buttons. */
answer.open<Bytes>('GET /auth/wechat/page/:state', ({ params }) =>
  html(phonePage(params.state, scanOf(params.state).status)),
)

const PHONE_STEPS = [
  ['确认登录（林妈妈）', { status: 'confirmed', account: 'parent' }],
  ['确认登录（新微信，需绑定手机号）', { status: 'need_phone', nickname: '青青' }],
  ['在手机上取消', { status: 'failed', error: '已在手机上取消登录' }],
  ['让二维码过期', { status: 'expired' }],
] as const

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
