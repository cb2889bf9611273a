export interface Client {
  type: string
  isHarmony: boolean
  isAndroid: boolean
  canSelfUpdate: boolean
}

/** The way to another version that a client can offer its user. */
export type UpdateScreenKind = 'refresh' | 'store' | 'android' | 'desktop' | 'reinstall' | 'website'

/** A page whose files changed needs nothing but a reload, wherever it runs. */
export function chooseUpdateScreen(isRefresh: boolean, client: Client): UpdateScreenKind {
  if (isRefresh) return 'refresh'
  if (client.isHarmony) return 'store'
  if (client.isAndroid) return 'android'
  if (client.canSelfUpdate) return 'desktop'
  return client.type === 'desktop' ? 'reinstall' : 'website'
}
