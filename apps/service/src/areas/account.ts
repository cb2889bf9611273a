/*
 * Serves signing in, token refresh, passwords, profiles and uploaded profile pictures. Routes that
 * concern a signed-in user first resolve that user with person(request), then change the object
 * they got in place; profile and picture changes are followed by store.touch(). Pictures are kept
 * as data URLs by userId, while the user's avatar field holds the address under which they are
 * read back.
 */
import { badRequest, notFound, ServiceError } from '../errors.ts'
import { type Person, passwordFits } from '../people.ts'
import type { Area } from '../service.ts'

/**
 * Takes the hash out of the reply and leaves just the fact whether a password is set.
 */
const profileOf = ({ passwordHash, ...person }: Person) => ({ ...person, hasPassword: passwordHash !== '' })

const account: Area = ({ app, store, people, person }) => {
  const { pictures } = store.slice('avatarPictures', (): { pictures: Record<string, string> } => ({ pictures: {} }))

  app.get('/health', async () => ({ status: 'ok' }))

  app.post('/auth/login', async (request) => {
    const { account, password } = (request.body ?? {}) as { account?: string; password?: string }
    if (!account || !password) throw badRequest('请输入账号和密码')
    const found = people.find(account.trim())
    // An unknown account and a wrong password get the same answer, so it doesn't tell which
    // accounts exist.
    if (!found || !passwordFits(found, password)) throw new ServiceError(401, 'BAD_CREDENTIALS', '账号或密码不正确')
    return people.loginResult(found)
  })

  app.post('/auth/refresh', async (request) => {
    const { refreshToken } = (request.body ?? {}) as { refreshToken?: string }
    const tokens = refreshToken ? people.refresh(refreshToken) : null
    if (!tokens) throw new ServiceError(401, 'REFRESH_REFUSED', '登录已过期')
    return tokens
  })

  /** For trials: from now on every signed-in page has to refresh. */
  app.post('/_control/expire-tokens', async () => {
    people.expireAll()
    return {}
  })

  app.post('/auth/password/change', async (request) => {
    const user = person(request)
    const { oldPassword, newPassword } = (request.body ?? {}) as { oldPassword?: string; newPassword?: string }
    // Someone who has no password yet can set a first one without giving an old one.
    if (user.passwordHash && !passwordFits(user, oldPassword)) throw badRequest('原密码不正确')
    if (!newPassword || newPassword.length < 6) throw badRequest('新密码至少 6 位')
    people.setPassword(user, newPassword)
    return {}
  })

  app.get('/auth/me', async (request) => profileOf(person(request)))

  app.patch('/auth/me', async (request) => {
    const user = person(request)
    const { displayName, avatar, skin } = (request.body ?? {}) as Partial<Person>
    // A field left out stays as it is; one that is sent replaces the old value.
    if (displayName !== undefined) user.displayName = displayName
    if (avatar !== undefined) user.avatar = avatar
    if (skin !== undefined) user.skin = skin
    store.touch()
    return profileOf(user)
  })

  app.post('/auth/avatar-image', async (request) => {
    const user = person(request)
    const { dataUrl } = (request.body ?? {}) as { dataUrl?: string }
    if (!dataUrl?.startsWith('data:image/')) throw badRequest('请选择一张图片')
    pictures[user.userId] = dataUrl
    // The time in the query gives each upload a new address, so a browser doesn't go on showing
    // the cached earlier picture.
    user.avatar = `/auth/avatar-image/${user.userId}?v=${Date.now()}`
    store.touch()
    return { avatar: user.avatar }
  })

  app.delete('/auth/avatar-image', async (request) => {
    const user = person(request)
    delete pictures[user.userId]
    user.avatar = undefined
    store.touch()
    return {}
  })

  app.get<{ Params: { userId: string } }>('/auth/avatar-image/:userId', async (request, reply) => {
    person(request)
    // Splits data:image/png;base64,AAAA into image/png and AAAA. No picture, or one not in this
    // form, leaves both undefined and ends as not found.
    const [, type, data] = pictures[request.params.userId]?.match(/^data:([^;,]+);base64,(.*)$/s) ?? []
    if (!type || !data) throw notFound('头像')
    return reply.type(type).send(Buffer.from(data, 'base64'))
  })
}

export default account
