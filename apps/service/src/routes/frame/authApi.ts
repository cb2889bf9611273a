import { randomUUID } from 'node:crypto'
import type { AccountProfile, authApi, LoginResult, Registration } from '#api/authApi.ts'
import { entryOf } from '#domain/lookup.ts'
import {
  expireTokens,
  findPerson,
  hashPassword,
  type Person,
  passwordFits,
  people,
  refresh,
  signIn,
} from '#model/family/people.ts'
import { addFamily, requireNewPhone, useCode } from '#model/family/registration.ts'
import { answer, type Bytes, bytesOfDataUrl, control } from '#server/answer.ts'
import { badRequest, forbidden, notFound, ServiceError } from '#server/errors.ts'
import { slice } from '#server/store.ts'

/** Data URLs by user. */
const pictures = slice('avatarPictures', 1, (): Record<string, string> => ({}))

const profileOf = ({ passwordHash, ...person }: Person) => ({ ...person, hasPassword: passwordHash !== '' })

function requireLength(password: string | undefined): void {
  if (!password || password.length < 8) throw badRequest('密码至少 8 位')
}

answer.open<typeof authApi.login, { account?: string; password?: string }>(
  'POST /auth/login',
  { account: 'text', password: 'text' },
  ({ body }) => {
    if (!body.account || !body.password) throw badRequest('请输入账号和密码')
    const person = findPerson(body.account.trim())
    if (!person || !passwordFits(person, body.password)) {
      throw new ServiceError(401, 'BAD_CREDENTIALS', '账号或密码不正确')
    }
    return signIn(person)
  },
)

answer.open<LoginResult, { refreshToken?: string }>('POST /auth/refresh', { refreshToken: 'text' }, ({ body }) => {
  const tokens = refresh(body.refreshToken ?? '')
  if (!tokens) throw new ServiceError(401, 'REFRESH_REFUSED', '登录已过期')
  return tokens
})

/** From now on every signed-in page has to refresh. */
control('POST /expire-tokens', expireTokens)

answer.open<typeof authApi.registerParent, Registration>(
  'POST /auth/register/parent',
  { 'phone!': 'text', name: 'text', code: 'text', password: 'text' },
  ({ body }) => {
    const [phone, name] = [body.phone.trim(), (body.name ?? '').trim()]
    if (!body.agreement) throw badRequest('请先同意用户协议与隐私政策')
    requireLength(body.password)
    // The code of a registration whose reply was lost is used up; what helps now is to sign in.
    requireNewPhone(phone)
    useCode({ phone, scene: 'register' }, body.code)
    return { ...signIn(addFamily(phone, name, body.password)), inviteCode: randomUUID().slice(0, 6).toUpperCase() }
  },
)

answer.open<typeof authApi.resetPassword, Registration>(
  'POST /auth/password/reset',
  { phone: 'text', code: 'text', password: 'text' },
  ({ body }) => {
    requireLength(body.password)
    const person = findPerson(body.phone)
    if (!person) throw badRequest('该手机号还没有注册')
    useCode({ phone: body.phone, scene: 'reset_password' }, body.code)
    person.passwordHash = hashPassword(body.password)
  },
)

answer<typeof authApi.changePassword, { oldPassword?: string; newPassword?: string }>(
  'POST /auth/password/change',
  { oldPassword: 'text', newPassword: 'text' },
  ({ person, body: { oldPassword, newPassword } }) => {
    if (person.passwordHash && !passwordFits(person, oldPassword)) throw badRequest('原密码不正确')
    requireLength(newPassword)
    person.passwordHash = hashPassword(newPassword!)
  },
)

answer<typeof authApi.me>('GET /auth/me', ({ person }) => profileOf(person))

answer<typeof authApi.updateProfile, AccountProfile>(
  'PATCH /auth/me',
  { displayName: 'text', avatar: 'text', skin: 'text' },
  ({ person, body }) => {
    // An address from elsewhere would tell strangers who looks at the picture; uploads have a route of their own.
    if (/[/:]/.test(body.avatar ?? '') && body.avatar !== person.avatar) throw badRequest('头像只能是表情或上传的图片')
    for (const field of ['displayName', 'avatar', 'skin'] as const) {
      if (body[field] !== undefined) person[field] = body[field]
    }
    return profileOf(person)
  },
)

answer<typeof authApi.uploadAvatarImage, { dataUrl?: string }>(
  'POST /auth/avatar-image',
  { dataUrl: 'text' },
  ({ person, body }) => {
    if (!body.dataUrl?.startsWith('data:image/')) throw badRequest('请选择一张图片')
    pictures()[person.userId] = body.dataUrl
    person.avatar = `/auth/avatar-image/${person.userId}?v=${Date.now()}`
  },
)

answer<typeof authApi.removeAvatarImage>('DELETE /auth/avatar-image', ({ person }) => {
  delete pictures()[person.userId]
  person.avatar = undefined
})

answer<Bytes>('GET /auth/avatar-image/:userId', ({ params, person }) => {
  const owner = people().find(({ userId }) => userId === params.userId)
  // It may be a photo of a child, whom only her family knows.
  if (owner?.tenantId !== person.tenantId && !person.roles.includes('admin')) throw forbidden()
  const picture = bytesOfDataUrl(entryOf(pictures(), params.userId))
  if (!picture) throw notFound('头像')
  return picture
})
