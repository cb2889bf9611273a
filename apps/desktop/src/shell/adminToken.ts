import { join } from 'node:path'
import { readText } from './stateFiles.ts'

/** The operators' token: from the environment, else from the project's own token file. */
export function findAdminToken(
  env: NodeJS.ProcessEnv,
  workingFolder: string,
  applicationFolder: string,
): string | null {
  const given = env.VELLORA_ADMIN_TOKEN?.trim()
  if (given) return given
  for (const root of [workingFolder, join(applicationFolder, '..', '..')]) {
    const token = readText(join(root, 'scripts', '.admin-token'))?.trim()
    if (token && token.length >= 16) return token
  }
  return null
}
