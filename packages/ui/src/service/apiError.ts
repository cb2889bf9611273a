import { creditsNegativeMessage } from '#domain/limits.ts'
import { isPlainObject } from '#domain/values.ts'
import { ListenerSlot } from './listenerSlot.ts'

export interface ApiErrorBody {
  code?: unknown
  message?: unknown
  request_id?: unknown
  targetVersion?: unknown
  details?: unknown
  retryable?: unknown
}

const textOf = (value: unknown): string => (value === null || value === undefined ? '' : String(value))

/** A refusal of the backend. */
export class ApiError extends Error {
  override readonly name = 'ApiError'
  readonly status: number
  readonly code: string
  readonly requestId: string
  /** The version that the backend asks for. */
  readonly targetVersion?: string
  readonly details?: Record<string, unknown>
  readonly retryable?: boolean

  constructor(status: number, body: ApiErrorBody) {
    super(textOf(body.message))
    this.status = status
    this.code = textOf(body.code)
    this.requestId = textOf(body.request_id)
    if (typeof body.targetVersion === 'string' && body.targetVersion) this.targetVersion = body.targetVersion
    if (isPlainObject(body.details)) this.details = body.details
    if (typeof body.retryable === 'boolean') this.retryable = body.retryable
  }
}

/** Only a clear refusal tells that nothing was recorded. */
export const isRefused = (failure: unknown): failure is ApiError =>
  failure instanceof ApiError && failure.status >= 400 && failure.status < 500

/** Asked once more, the backend would say the same; but a sign-in is renewed, and a rush passes. */
export const isFinal = (failure: unknown): boolean => isRefused(failure) && ![401, 408, 429].includes(failure.status)

export interface VersionGateEvent {
  kind: 'force-update' | 'h5-refresh' | 'no-version-header'
  targetVersion: string | null
}

/** Filled by the update gate while it is mounted. */
export const versionGateListener = new ListenerSlot<(event: VersionGateEvent) => void>()

export function notifyVersionGate(event: VersionGateEvent): void {
  try {
    versionGateListener.current?.(event)
  } catch {
    // The request's own failure is what counts.
  }
}

/** Which demand for another version an error stands for, if any. */
export function classifyVersionGate(error: unknown): VersionGateEvent | null {
  const { code, status, targetVersion = null } = (error ?? {}) as Partial<ApiError>
  if (code === 'FORCE_UPDATE_REQUIRED') return { kind: 'force-update', targetVersion }
  if (code === 'H5_REFRESH_REQUIRED') return { kind: 'h5-refresh', targetVersion }
  if (code === 'VERSION_HEADER_REQUIRED' || status === 412) return { kind: 'no-version-header', targetVersion: null }
  return null
}

export interface CreditsGateNotice {
  balance: number | null
  message: string
}

/** Filled by the credits gate while it is mounted. */
export const creditsGateListener = new ListenerSlot<(notice: CreditsGateNotice) => void>()

/** The notice for an error that means the family's credits ran out; null for any other. */
export function creditsGateInfo(error: unknown): CreditsGateNotice | null {
  const { code, details, message: given } = (error ?? {}) as Partial<ApiError>
  const balance = typeof details?.balance === 'number' ? details.balance : null
  const message = typeof given === 'string' ? given : ''
  if (code === 'CREDITS_INSUFFICIENT') return { balance, message: message || creditsNegativeMessage(balance ?? 0) }
  return message.includes('积分余额为负') ? { balance, message } : null
}

/** Fails with the backend's answer; a shortage of credits is shown first. */
export function throwApiError(status: number, body: ApiErrorBody | null): never {
  const error = new ApiError(status, body ?? { code: status, message: `HTTP ${status}`, request_id: 'unknown' })
  const notice = creditsGateInfo(error)
  if (notice) {
    try {
      creditsGateListener.current?.(notice)
    } catch {
      // As above.
    }
  }
  throw error
}

/** Fails with an `error` event of a stream. */
export function throwStreamError(event: Record<string, unknown>, fallback: string): never {
  const given = (value: unknown, otherwise: string) => (typeof value === 'string' && value ? value : otherwise)
  throwApiError(500, {
    code: given(event.code, 'stream_error'),
    message: given(event.message, fallback),
    request_id: 'unknown',
    details: event.details,
  })
}
