import { control } from './answer.ts'
import { forbidden, ServiceError } from './errors.ts'
import { memory } from './store.ts'

/** What the next matching answers are turned into, so that every failure the page must survive can be tried. */
export interface Fault {
  /**
   * `drop` cuts the line before anything is recorded, `lost-reply` after all of it was. `stream-error` ends an event
   * stream with an error, `stream-end` without its result.
   */
  kind: keyof typeof REFUSALS | 'delay' | 'drop' | 'lost-reply' | 'stream-error' | 'stream-end'
  /** Part of the address that the request must hold; every request when left out. */
  match?: string
  /** Every method when left out. */
  method?: string
  /** How many requests meet the fault; 1 when left out, 0 until cleared. */
  times?: number
  /** For `delay`. */
  ms?: number
  /** For `error`. */
  status?: number
  code?: string
  message?: string
}

const REFUSALS = {
  'expired-token': () => new ServiceError(401, 'TOKEN_EXPIRED', '登录已过期'),
  'force-update': () =>
    new ServiceError(426, 'FORCE_UPDATE_REQUIRED', '当前版本过旧，请更新', undefined, { targetVersion: '9.9.9' }),
  'h5-refresh': () =>
    new ServiceError(409, 'H5_REFRESH_REQUIRED', '页面已更新，请刷新', undefined, { targetVersion: '9.9.9' }),
  credits: () => new ServiceError(402, 'CREDITS_INSUFFICIENT', '', { balance: -12 }),
  'admin-token': () => forbidden('需要有效的 x-admin-token'),
  error: ({
    status = 500,
    code = 'INTERNAL',
    message = '服务暂时不可用',
  }: Pick<Fault, 'status' | 'code' | 'message'>) => new ServiceError(status, code, message),
}

/** Each with the number of requests that it still waits for. */
const faults = memory(() => new Map<Fault, number>())

control<Fault>('POST /fault', ({ body }) => {
  faults().set(body, body.times === 0 ? Number.POSITIVE_INFINITY : (body.times ?? 1))
  return { set: faults().size }
})

control('DELETE /fault', () => {
  faults().clear()
  return { set: 0 }
})

/** The fault that a request meets, if any. One that is a refusal is thrown. */
export function meetFault(method: string, url: string): Fault | undefined {
  const met = [...faults()].find(([fault]) => url.includes(fault.match ?? '') && (fault.method ?? method) === method)
  if (!met) return undefined
  const [fault, left] = met
  if (left > 1) faults().set(fault, left - 1)
  else faults().delete(fault)
  if (fault.kind in REFUSALS) throw REFUSALS[fault.kind as keyof typeof REFUSALS](fault)
  return fault
}
