/*
 * Draws the list of releases and the question that comes before a download. Neither component
 * holds state: the list hands the pressed release to its caller, which passes it back in for
 * confirmation and locks the buttons while a download runs. The advice in the question depends on
 * whether the version is older than the running one and on whether this client can update itself.
 */
import { Button } from '#kit/controls/Button.tsx'
import { reveal } from '#kit/controls/reveal.ts'
import type { AppRelease } from '#service/api/appVersionApi.ts'
import { CLIENT_VERSION, canSelfUpdate } from '#service/identity.ts'
import { releaseDirection } from './installing.ts'
import styles from './Releases.module.css'

interface ReleaseListProps {
  /** Null while they load. */
  releases: AppRelease[] | null
  disabled: boolean
  /**
   * Also called for the version that is already running, so the caller has to turn that one down.
   */
  onChoose: (release: AppRelease) => void
}

export function ReleaseList({ releases, disabled, onChoose }: ReleaseListProps) {
  // An empty array is truthy and null is not, which tells "no records" from "still loading" within
  // the same early return.
  if (!releases?.length) return <p className="st-msg">{releases ? '暂无更新记录。' : '加载中…'}</p>
  return (
    <ul className={styles.list}>
      {releases.map((release) => {
        const { version, inPool, releasedAt, releaseNotes } = release
        const isCurrent = version === CLIENT_VERSION
        // The key joins version and pool state, so one version may be listed both as available and
        // as historic without a clash.
        return (
          <li key={`${version} ${inPool}`}>
            <div className="row">
              <Button
                small
                tone={isCurrent ? 'soft' : 'plain'}
                aria-current={isCurrent}
                title={isCurrent ? '当前版本' : `点击安装 v${version}(会先提示确认)`}
                disabled={disabled}
                onClick={() => onChoose(release)}
              >
                v{version}
              </Button>
              <span className="small">
                {inPool ? '当前可用' : '历史版本'}
                {releasedAt && ` · ${releasedAt.slice(0, 10)}`}
              </span>
            </div>
            {releaseNotes && <p className="keep-lines">{releaseNotes}</p>}
          </li>
        )
      })}
    </ul>
  )
}

/**
 * The inner keys must match the results of `releaseDirection`, which is used directly as the
 * index. Going back needs an uninstall first on both kinds of device, hence the separate texts.
 */
const HOW_TO_INSTALL = {
  desktop: {
    downgrade:
      '桌面端安装包默认不允许降级覆盖：需先卸载当前版本（学习数据在云端，重新登录即恢复），再从系统「下载」目录安装旧版安装包。',
    upgrade: '覆盖安装即可，学习数据保留；安装向导打开后按提示完成并重启应用。',
  },
  phone: {
    downgrade: 'Android 禁止覆盖降级：需先卸载当前版本（学习数据在云端，重新登录即恢复），再从系统「下载」目录安装。',
    upgrade: '覆盖安装即可，学习数据保留。',
  },
}

interface ReleaseConfirmationProps {
  release: AppRelease
  busy: boolean
  onConfirm: () => void
  onCancel: () => void
}

export function ReleaseConfirmation({
  release: { version, inPool },
  busy,
  onConfirm,
  onCancel,
}: ReleaseConfirmationProps) {
  // Decides the heading and the advice. Clients that can't update themselves get the phone
  // wording.
  const direction = releaseDirection(version)
  // Keyed by version: choosing another release while the question is open creates a new element,
  // so `reveal` is called for it again.
  return (
    <div key={version} ref={reveal} className={styles.confirmation} role="alert">
      <b>{direction === 'downgrade' ? `降级安装 v${version}?` : `安装 v${version}?`}</b>
      <p>
        {inPool ? '该版本当前可正常使用，安装后即可。' : '注意：该版本已下线，安装后可能被提示升级到当前使用版本。'}
      </p>
      <p>{HOW_TO_INSTALL[canSelfUpdate() ? 'desktop' : 'phone'][direction]}</p>
      <div className="row">
        <Button tone="primary" busy={busy} onClick={onConfirm}>
          {busy ? '下载中…' : '同意并下载'}
        </Button>
        <Button disabled={busy} onClick={onCancel}>
          取消
        </Button>
      </div>
    </div>
  )
}
