/** Where a user's day begins, by the first role that counts. */
export function homePathForRoles(roles: readonly string[]): string {
  if (roles.includes('admin')) return '/admin'
  if (roles.includes('designer')) return '/designer'
  return roles.includes('parent') ? '/parent' : '/'
}
