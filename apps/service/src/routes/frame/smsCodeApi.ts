import { randomUUID } from 'node:crypto'
import type { requestSliderChallenge, SliderAttempt, sendSmsCode, verifySlider } from '#api/smsCodeApi.ts'
import { findPerson } from '#model/family/people.ts'
import { type Purpose, requireNewPhone, sendCode, smsConfig } from '#model/family/registration.ts'
import { drawPuzzle } from '#seed/signInPictures.ts'
import { answer, control } from '#server/answer.ts'
import { badRequest, ServiceError } from '#server/errors.ts'
import { memory } from '#server/store.ts'

/** How far beside the gap a piece still counts as fitted. */
const TOLERANCE = 6

const puzzles = memory(() => new Map<string, Purpose & { gap: number }>())
/** What a solved puzzle is worth: one code for the phone and scene it was solved for. */
const passes = memory(() => new Map<string, Purpose>())

answer.open<typeof requestSliderChallenge, Purpose>('POST /captcha/slider/challenge', ({ body: { phone, scene } }) => {
  if (!phone || !scene) throw badRequest('请输入手机号')
  const { gap, ...picture } = drawPuzzle()
  const challengeId = randomUUID()
  puzzles().set(challengeId, { phone, scene, gap })
  return { challengeId, ...picture }
})

answer.open<typeof verifySlider, SliderAttempt>(
  'POST /captcha/slider/verify',
  { x: 'number', trail: [{ x: 'number', t: 'number' }] },
  ({ body: { challengeId, x, trail } }) => {
    const puzzle = puzzles().get(challengeId)
    puzzles().delete(challengeId)
    if (!puzzle) return { passed: false, token: '', message: '图片已过期,请重试' }
    const tookTime =
      trail.length > 2 && trail.at(-1)!.t >= 100 && trail.every(({ t }, i) => t >= (trail[i - 1]?.t ?? 0))
    if (!tookTime) return { passed: false, token: '', message: '拖动太快了,请慢一点' }
    if (Math.abs(x - puzzle.gap) > TOLERANCE) return { passed: false, token: '', message: '没有对准缺口,再试一次' }
    const token = randomUUID()
    passes().set(token, puzzle)
    return { passed: true, token }
  },
)

answer.open<typeof sendSmsCode, Purpose & { captchaToken: string }>('POST /sms/codes', ({ body, request }) => {
  const { phone, scene, captchaToken } = body
  const pass = passes().get(captchaToken)
  passes().delete(captchaToken)
  if (!pass || pass.phone !== phone || pass.scene !== scene) {
    throw new ServiceError(403, 'CAPTCHA_REQUIRED', '请先完成滑块验证')
  }
  if (scene === 'register') requireNewPhone(phone)
  if (scene === 'reset_password' && !findPerson(phone)) throw badRequest('该手机号还没有注册')
  const { code, expiresAt } = sendCode(body, request.ip)
  return { expiresAt, cooldownSeconds: smsConfig().resendIntervalSeconds, debugCode: code }
})

/** Where the puzzle's gap is, for trials that solve it by hand of a program. */
control('GET /slider/:id', ({ params }) => ({ gap: puzzles().get(params.id)?.gap }))
