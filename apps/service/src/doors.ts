import type { FastifyReply, FastifyRequest } from 'fastify'
import { operatorBeside, personOfToken } from '#model/family/people.ts'
import { findPupil, maySee } from '#model/family/pupils.ts'
import { requireCurrentClient } from '#model/family/releases.ts'
import type { Call, Door, Person } from '#server/answer.ts'
import { badRequest, forbidden } from '#server/errors.ts'

/** The parameter after `/students/` or `/children/`, or one that is called `:studentId`. */
const PUPIL_PARAMETER = /\/(?:students|children)\/:(\w+)|:(studentId)\b/
/** What a client that is too old still needs: to learn of the new version. */
const FOR_ANY_VERSION = /^\/(app\/|health$|announcement$)/

const tokenRefused = () => forbidden('需要有效的 x-admin-token')

/** Lets a request in or refuses it. What counts is the route that matched, however its address was spelt. */
export function admit(
  door: Door,
  path: string,
  request: FastifyRequest,
  reply: FastifyReply,
  adminToken: string,
): Call {
  const { authorization = '', origin, host, 'x-admin-token': token } = request.headers
  const params = request.params as Call['params']
  const query = request.query as Call['query']
  const body = (request.body ?? {}) as { studentId?: unknown }
  const hasToken = token === adminToken
  const bearer = authorization.replace(/^Bearer /, '')
  // The console needs no sign-in: its token stands for the operator. Who is signed in beside it, /auth tells.
  const actsByToken = hasToken && !(authorization && path.startsWith('/auth/'))
  let caller: Person | undefined
  // Whoever was let in stays so to the end: a sign-in may expire while a model thinks.
  const person = () => {
    caller ??= (actsByToken && operatorBeside(bearer)) || personOfToken(bearer)
    return caller
  }

  const [, afterName, byName] = path.match(PUPIL_PARAMETER) ?? []
  const named = [params[afterName ?? byName], query.studentId, body.studentId].filter(Boolean).map(String)
  const checkPupil = (studentId: string) => {
    const pupil = findPupil(studentId)
    if (door === 'control' || hasToken || maySee(person(), studentId)) return pupil
    throw forbidden('没有权限查看该学生')
  }

  if (door === 'control') {
    if (origin !== undefined && origin !== `http://${host}`) throw forbidden()
  } else if (/^\/admin(\/|$)/.test(path)) {
    if (!hasToken) throw tokenRefused()
  } else if (door !== 'open') {
    if (!hasToken && !authorization && (token || door === 'operator')) throw tokenRefused()
    const { roles } = person()
    const isOperator = hasToken || roles.includes('admin')
    if (door !== 'signed-in' && !isOperator && !roles.some((role) => role === door)) throw forbidden()
    named.forEach(checkPupil)
  }
  if (door !== 'control' && !hasToken && !FOR_ANY_VERSION.test(path)) {
    const { 'x-client-type': type, 'x-client-version': version, 'user-agent': userAgent } = request.headers
    requireCurrentClient(type, version, userAgent)
  }

  return {
    params,
    query,
    body,
    request,
    reply,
    checkPupil,
    get person() {
      return person()
    },
    get pupil() {
      if (!named[0]) throw badRequest('缺少学生')
      return checkPupil(named[0])
    },
  }
}
