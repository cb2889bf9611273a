/*
 * Runs the Linux secret store against a shell script that plays secret-tool, comes first on the
 * PATH and keeps the key in a plain file. A sealed text has to open again with the stored key, and
 * a failing lookup must leave that key as it was.
 */
import { chmodSync, existsSync, mkdtempSync, readFileSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { expect, test, vi } from 'vitest'
import { openSecretStore } from './secretStore.ts'

test.runIf(process.platform === 'linux')(
  'the key stays in the keyring, and a locked keyring keeps its old one',
  async () => {
    const folder = mkdtempSync(join(tmpdir(), 'vellora-keyring-'))
    const keyring = join(folder, 'keyring')
    writeFileSync(
      join(folder, 'secret-tool'),
      `#!/bin/sh
    [ -e '${folder}/locked' ] && { echo locked >&2; exit 1; }
    [ -e '${folder}/stuck' ] && [ $1 = lookup ] && kill -9 $$
    case $1 in lookup) [ -e '${keyring}' ] && cat '${keyring}' ;; store) cat > '${keyring}' ;; esac`,
    )
    chmodSync(join(folder, 'secret-tool'), 0o755)
    vi.stubEnv('PATH', `${folder}:${process.env.PATH}`)

    const sealed = (await openSecretStore(folder)).seal('密码')
    const key = readFileSync(keyring, 'utf8')
    expect((await openSecretStore(folder)).open(sealed)).toBe('密码')
    // With stuck the lookup kills itself and ends without an exit code; with locked it exits with
    // 1 but complains. Neither is the silent 1 that leads to a new key.
    for (const state of ['stuck', 'locked']) {
      writeFileSync(join(folder, state), '')
      expect((await openSecretStore(folder)).available()).toBe(false)
      expect(readFileSync(keyring, 'utf8')).toBe(key)
    }

    // Now secret-tool can't even be started, and no key file may appear in its place.
    vi.stubEnv('PATH', '/nowhere')
    expect((await openSecretStore(folder)).available()).toBe(false)
    expect(existsSync(join(folder, 'secret.key'))).toBe(false)
    vi.unstubAllEnvs()
  },
)
