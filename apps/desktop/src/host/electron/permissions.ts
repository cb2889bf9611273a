import type { Session } from 'electron'

const EVERYBODY = ['clipboard-sanitized-write', 'fullscreen']
/** The local service and the publishing service lie there; the sign-in's frame looks for WeChat on this machine. */
const LOCAL_NETWORK = ['local-network', 'local-network-access', 'loopback-network']

/** The program's own page, a frame in it (which can ask only for what the page allows it), or an outside site. */
export type Asker = 'page' | 'frame' | 'outside'

/** Of media the program's own page gets the camera; nothing in it listens. */
export function isGranted(permission: string, asker: Asker, media: readonly (string | undefined)[]): boolean {
  if (EVERYBODY.includes(permission)) return true
  if (permission === 'media') return asker === 'page' && media.length > 0 && media.every((kind) => kind === 'video')
  return asker !== 'outside' && LOCAL_NETWORK.includes(permission)
}

/** Electron grants everything to everybody otherwise. */
export function guardPermissions(of: Session, askerAt: (address: string) => Asker): void {
  of.setPermissionRequestHandler((_contents, permission, answer, details) => {
    const media = 'mediaTypes' in details ? (details.mediaTypes ?? []) : []
    answer(isGranted(permission, askerAt(details.requestingUrl), media))
  })
  of.setPermissionCheckHandler((_contents, permission, origin, { mediaType }) =>
    isGranted(permission, askerAt(`${origin.replace(/\/$/, '')}/`), [mediaType]),
  )
}
