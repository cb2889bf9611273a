import { ApiError, type ApiErrorBody, notifyVersionGate, throwApiError } from './apiError.ts'
import { apiBaseUrl, currentSession, findAdminToken, onConsolePage, rememberPoolQueue } from './identity.ts'
import { clientHeaders, currentSignIn, fetchSignedIn } from './signedIn.ts'
import { recordApiTraffic } from './trafficLog.ts'

export interface RequestOptions {
  /** A shortage of credits is left to the caller; the credits gate stays closed. */
  quietCreditsGate?: boolean
}

interface AnswerContext extends RequestOptions {
  method: string
  path: string
  /** The session that asked. */
  session?: number
  /** Whether the operators' token went along; only for console operations. */
  adminToken?: 'sent' | 'missing'
}

const ADMIN_TOKEN_TEXTS = {
  missing:
    '该管理接口需要 x-admin-token：请到管理端首页「管理令牌」面板填入令牌（本机管理端窗口会自动注入，通常无需手填）',
  sent: '管理令牌未被接受（多半是令牌已轮换）：请到管理端首页「管理令牌」面板重新填入，或点「重新读取本机令牌」',
}

const fetchInPool: typeof fetch = async (...request) => {
  const answer = await fetch(...request)
  rememberPoolQueue(answer.headers)
  return answer
}

/** Every plain operation of the backend. `path` begins after the service base; an empty answer gives null. */
export async function apiRequest<Answer>(
  path: string,
  init: RequestInit = {},
  options: RequestOptions = {},
): Promise<Answer> {
  const signIn = currentSignIn()
  // The address chosen now holds for the repeat too, whatever page is open by then.
  const url = apiBaseUrl() + path
  const headers = new Headers(clientHeaders())
  new Headers(init.headers).forEach((value, name) => {
    headers.set(name, value)
  })
  const adminToken = onConsolePage() ? await findAdminToken() : null
  if (adminToken) headers.set('x-admin-token', adminToken)

  const context: AnswerContext = {
    ...options,
    method: (init.method ?? 'GET').toUpperCase(),
    path,
    session: signIn.session,
    adminToken: path.startsWith('/admin') ? (adminToken ? 'sent' : 'missing') : undefined,
  }
  recordApiTraffic({ kind: 'request', method: context.method, path, body: bodyText(init.body) })

  const answer = await fetchSignedIn(
    url,
    { ...init, headers },
    { signIn, fetchImpl: fetchInPool, renews: !path.startsWith('/auth/') },
  )
  return (await handleApiResponse(answer, context)) as Answer
}

const bodyText = (body: unknown): string | undefined =>
  typeof body === 'string' || body === null || body === undefined ? (body ?? undefined) : JSON.stringify(body)

export async function handleApiResponse(answer: Response, context: AnswerContext): Promise<unknown> {
  const { method, path, session = currentSession(), adminToken } = context
  const { status } = answer
  const text = await answer.text()
  // What a former user still gets answered is nobody's business any more.
  const isCurrent = session === currentSession()
  if (isCurrent) recordApiTraffic({ kind: 'response', method, path, status, body: text })

  const parsed = parseJson(text)
  const body = typeof parsed === 'object' && !Array.isArray(parsed) ? (parsed as ApiErrorBody | null) : null
  const demands =
    body?.code === 'FORCE_UPDATE_REQUIRED'
      ? 'force-update'
      : status === 409 && body?.code === 'H5_REFRESH_REQUIRED'
        ? 'h5-refresh'
        : null
  if (body && demands) {
    const error = new ApiError(status, body)
    notifyVersionGate({ kind: demands, targetVersion: error.targetVersion ?? null })
    throw error
  }
  if (answer.ok) return parsed
  if (status === 403 && body && adminToken && /x-admin-token|管理令牌/.test(String(body.message))) {
    throw new ApiError(status, { ...body, message: ADMIN_TOKEN_TEXTS[adminToken] })
  }
  if (context.quietCreditsGate || !isCurrent) {
    throw new ApiError(status, body ?? { code: '5000', message: `HTTP ${status}`, request_id: 'unknown' })
  }
  throwApiError(status, body)
}

function parseJson(text: string): unknown {
  try {
    return JSON.parse(text)
  } catch {
    return null
  }
}
