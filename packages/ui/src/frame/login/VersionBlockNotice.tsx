/*
 * Turns a version-gate event into a message with a way forward. The event and the identity of the
 * running client go into `versionBlockText`, which gives a title, some lines and a remedy; the
 * remedy then picks the controls below the text. The alert role lets screen readers announce the
 * notice when it appears.
 */
import { CircleAlert } from 'lucide'
import { Button } from '#kit/controls/Button.tsx'
import type { VersionGateEvent } from '#service/apiError.ts'
import { PUBLIC_SITE } from '#service/config.ts'
import { CLIENT_TYPE, CLIENT_VERSION, IS_HARMONY, installerDownloadUrl } from '#service/identity.ts'
import { LoginIcon } from './icons.tsx'
import styles from './LoginPage.module.css'
import { STORE_NOTE, versionBlockText } from './versionBlock.ts'

/** Why this client can't sign in, and the way to one that can. */
export function VersionBlockNotice({ block }: { block: VersionGateEvent }) {
  const client = { type: CLIENT_TYPE, version: CLIENT_VERSION, isHarmony: IS_HARMONY }
  // At most one of the three remedies is drawn, and a value other than 'reload', 'store' or
  // 'download' leaves the row empty. Each line's text is also its React key, so the lines must
  // differ from one another.
  const { title, lines, remedy } = versionBlockText(block, client)
  return (
    <div className={styles.versionBlock} role="alert">
      <p className={styles.versionTitle}>
        <LoginIcon of={CircleAlert} />
        {title}
      </p>
      {lines.map((line) => (
        <p key={line}>{line}</p>
      ))}
      <div className="row">
        {remedy === 'reload' && (
          <Button tone="primary" small onClick={() => location.reload()}>
            立即刷新
          </Button>
        )}
        {remedy === 'store' && <span>{STORE_NOTE}</span>}
        {remedy === 'download' && (
          <>
            <a className="btn btn-primary btn-sm" href={installerDownloadUrl()} download>
              下载最新版本
            </a>
            <a className="btn btn-quiet btn-sm" href={PUBLIC_SITE} target="_blank" rel="noopener noreferrer">
              官网下载页
            </a>
          </>
        )}
      </div>
    </div>
  )
}
