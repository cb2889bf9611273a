export const isWebAddress = (address: string): boolean => /^https?:/i.test(address)

/**
 * Where a navigation of the program's own window leads. Its page has the bridge, and with it
 * passwords and tokens, so it shows its start document and nothing else; while developing,
 * whatever the development server has.
 */
export function navigationOf(
  address: string,
  home: { address: string; development: boolean },
): 'here' | 'browser' | 'nowhere' {
  const target = parse(address)
  const start = parse(home.address)
  // Two addresses of a scheme of its own both have the origin "null", hence scheme and host.
  const sameSite = target !== null && target.protocol === start?.protocol && target.host === start.host
  if (sameSite && (home.development || target.pathname === start?.pathname)) return 'here'
  return isWebAddress(address) && !sameSite ? 'browser' : 'nowhere'
}

function parse(address: string): URL | null {
  try {
    return new URL(address)
  } catch {
    return null
  }
}
