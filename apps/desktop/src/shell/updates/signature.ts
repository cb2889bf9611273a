import { execFile } from 'node:child_process'
import { join } from 'node:path'
import { promisify } from 'node:util'

/**
 * The name of whoever signed a program, when the operating system vouches for the signature; else null.
 * Only Windows has such a check for its installers, so everywhere else nothing passes.
 */
export async function verifiedSigner(file: string): Promise<string | null> {
  if (process.platform !== 'win32') return null
  const powershell = join(process.env.SystemRoot ?? 'C:\\Windows', 'System32/WindowsPowerShell/v1.0/powershell.exe')
  // The path goes along in the environment, so that no name of a file can become part of the command.
  const script = `
    $ErrorActionPreference = 'Stop'
    [Console]::OutputEncoding = [Text.Encoding]::UTF8
    $signature = Get-AuthenticodeSignature -LiteralPath $env:VELLORA_FILE
    if ($signature.Status -eq 'Valid') { $signature.SignerCertificate.GetNameInfo('SimpleName', $false) }`
  try {
    const { stdout } = await promisify(execFile)(powershell, ['-NoProfile', '-NonInteractive', '-Command', script], {
      env: { ...process.env, VELLORA_FILE: file },
      windowsHide: true,
      timeout: 60_000,
    })
    return stdout.trim() || null
  } catch {
    return null
  }
}
