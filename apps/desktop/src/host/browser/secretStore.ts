import { spawn } from 'node:child_process'
import { createCipheriv, createDecipheriv, randomBytes } from 'node:crypto'
import { existsSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs'
import { dirname, join } from 'node:path'
import type { SecretStore } from '../host.ts'
import { powershell } from './system.ts'

const CIPHER = 'aes-256-gcm'

/**
 * Seals texts with a key that the operating system keeps for this user: in the Keychain, in the
 * desktop's keyring, or in a file that only Windows can open. Where there is no such place the
 * store reports itself as unavailable.
 */
export async function openSecretStore(folder: string): Promise<SecretStore> {
  const key = await userKey(folder).catch(() => null)
  const usable = (): Buffer => {
    if (!key) throw new Error('no secret store')
    return key
  }
  return {
    available: () => key !== null,
    seal: (text) => {
      const start = randomBytes(12)
      const cipher = createCipheriv(CIPHER, usable(), start)
      const body = Buffer.concat([cipher.update(text, 'utf8'), cipher.final()])
      return Buffer.concat([start, cipher.getAuthTag(), body])
    },
    open: (sealed) => {
      const decipher = createDecipheriv(CIPHER, usable(), sealed.subarray(0, 12)).setAuthTag(sealed.subarray(12, 28))
      return Buffer.concat([decipher.update(sealed.subarray(28)), decipher.final()]).toString('utf8')
    },
  }
}

async function userKey(folder: string): Promise<Buffer | null> {
  const found = await (keepers[process.platform as string] ?? keepers.linux!)(folder)
  const key = found && Buffer.from(found, 'base64')
  return key && key.length === 32 ? key : null
}

const newKey = (): string => randomBytes(32).toString('base64')

/** Each answers the stored key, made at the first use, or null. Secrets go through pipes, unseen by lists of processes. */
const keepers: Record<string, (folder: string) => Promise<string | null>> = {
  win32: async (folder) => {
    const file = join(folder, 'secret.key')
    const convert = (way: 'Protect' | 'Unprotect', text: string) =>
      run(
        powershell,
        [
          '-NoProfile',
          '-NonInteractive',
          '-Command',
          `Add-Type -AssemblyName System.Security
           $data = [Convert]::FromBase64String([Console]::In.ReadToEnd().Trim())
           [Convert]::ToBase64String([Security.Cryptography.ProtectedData]::${way}($data, $null, 'CurrentUser'))`,
        ],
        text,
      )
    if (existsSync(file)) return (await convert('Unprotect', readFileSync(file, 'utf8'))).output
    const key = newKey()
    const sealed = await convert('Protect', key)
    if (!sealed.output) return null
    mkdirSync(dirname(file), { recursive: true })
    writeFileSync(file, sealed.output)
    return key
  },
  darwin: async () => {
    const item = ['-s', 'Vellora', '-a', 'secret-key']
    const find = () => run('security', ['find-generic-password', ...item, '-w'])
    const found = await find()
    // 44 says that there is no such item; anything else, that the user or the system refused.
    if (found.code !== 44) return found.output
    await run('security', ['-i'], `add-generic-password ${item.join(' ')} -w "${newKey()}"\n`)
    return (await find()).output
  },
  linux: async () => {
    const item = ['application', 'vellora']
    const found = await run('secret-tool', ['lookup', ...item])
    // A silent 1 says that there is no such item. A key that is only out of reach must not be replaced: it sealed things.
    if (found.code !== 1 || found.complaint) return found.output
    const key = newKey()
    const stored = await run('secret-tool', ['store', '--label=Vellora', ...item], key)
    return stored.code === 0 ? key : null
  },
}

interface Result {
  code: number | null
  output: string | null
  complaint: string
}

function run(command: string, args: string[], input = ''): Promise<Result> {
  return new Promise((resolve, reject) => {
    const child = spawn(command, args, { windowsHide: true, timeout: 30_000 })
    let output = ''
    let complaint = ''
    child.stdout.setEncoding('utf8').on('data', (text: string) => {
      output += text
    })
    child.stderr.setEncoding('utf8').on('data', (text: string) => {
      complaint += text
    })
    child.on('error', reject)
    child.on('close', (code) => resolve({ code, output: (code === 0 && output.trim()) || null, complaint }))
    child.stdin.on('error', () => {})
    child.stdin.end(input)
  })
}
