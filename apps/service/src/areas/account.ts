import { badRequest, ServiceError } from '../errors.ts'
import type { Person } from '../people.ts'
import type { Area } from '../service.ts'

const profileOf = ({ password, ...person }: Person) => ({ ...person, hasPassword: password !== '' })

const account: Area = ({ app, people, person }) => {
  app.get('/health', async () => ({ status: 'ok' }))

  app.post('/auth/login', async (request) => {
    const { account, password } = (request.body ?? {}) as { account?: string; password?: string }
    if (!account || !password) throw badRequest('请输入账号和密码')
    const found = people.all.find((entry) => entry.account === account.trim() && entry.password === password)
    if (!found) throw new ServiceError(401, 'BAD_CREDENTIALS', '账号或密码不正确')
    return { ...people.signIn(found), userId: found.userId, tenantId: found.tenantId, roles: found.roles }
  })

  app.post('/auth/refresh', async (request) => {
    const { refreshToken } = (request.body ?? {}) as { refreshToken?: string }
    const tokens = refreshToken ? people.refresh(refreshToken) : null
    if (!tokens) throw new ServiceError(401, 'REFRESH_REFUSED', '登录已过期')
    return tokens
  })

  app.get('/auth/me', async (request) => profileOf(person(request)))
}

export default account
