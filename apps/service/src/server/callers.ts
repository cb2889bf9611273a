import type { IncomingMessage } from 'node:http'
import { ServiceError } from './errors.ts'

const OWN_HOST = /^(127\.0\.0\.1|localhost)(:\d+)?$/i
/** Where the program's page stands: in a browser, in its window, and in the one that Electron opens. */
const OWN_PAGE = /^(http:\/\/(127\.0\.0\.1|localhost|vellora\.localhost)(:\d+)?|vellora:\/\/page)$/

/** Whether the program's page calls, or a program on this machine. A foreign name may point here too, so `Host` counts. */
export const isFromHere = ({ headers: { host = '', origin } }: Pick<IncomingMessage, 'headers'>): boolean =>
  OWN_HOST.test(host) && (origin === undefined || OWN_PAGE.test(origin))

/** For `onRequest`, before anything else: even a request whose answer can't be read would be carried out. */
export async function refuseForeign(request: Pick<IncomingMessage, 'headers'>): Promise<void> {
  if (!isFromHere(request)) throw new ServiceError(403, 'FOREIGN_CALLER', '只有本机的程序可以使用这个服务')
}
