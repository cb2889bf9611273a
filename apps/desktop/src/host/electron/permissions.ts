import type { Session } from 'electron'

const EVERYBODY = ['clipboard-sanitized-write', 'fullscreen']
/** The local service and the publishing service lie there. */
const LOCAL_NETWORK = ['local-network', 'local-network-access', 'loopback-network']

/** Of media the program's own page gets the camera; nothing in it listens. */
export function isGranted(permission: string, isOwnPage: boolean, media: readonly (string | undefined)[]): boolean {
  if (EVERYBODY.includes(permission)) return true
  if (permission === 'media') return isOwnPage && media.length > 0 && media.every((kind) => kind === 'video')
  return isOwnPage && LOCAL_NETWORK.includes(permission)
}

/** Electron grants everything to everybody otherwise. */
export function guardPermissions(of: Session, isHome: (address: string) => boolean): void {
  of.setPermissionRequestHandler((_contents, permission, answer, details) => {
    const media = 'mediaTypes' in details ? (details.mediaTypes ?? []) : []
    answer(isGranted(permission, isHome(details.requestingUrl), media))
  })
  of.setPermissionCheckHandler((_contents, permission, origin, { mediaType }) =>
    isGranted(permission, isHome(`${origin.replace(/\/$/, '')}/`), [mediaType]),
  )
}
