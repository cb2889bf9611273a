/*
 * Shows the running version, looks for a newer one on request and leads through installing it or a
 * listed release. The check fills `latest`, from which the offer is derived, while the list is
 * loaded when first opened. Pressing a release merely makes it `chosen`; the confirmation then
 * starts the download through `installing.ts`. The texts that tell how it went also come from
 * there, and `StatusLine` shows them.
 */
import { useState } from 'react'
import { Button } from '#kit/controls/Button.tsx'
import { Card } from '#kit/controls/Card.tsx'
import { type Action, useAction } from '#kit/data/useAction.tsx'
import { UpdateDownloadProgress } from '#kit/widgets/UpdateDownloadProgress.tsx'
import { type AppRelease, type AppVersion, appVersionApi, listAppReleases } from '#service/api/appVersionApi.ts'
import { SITE_RECORD_LINK, SITE_RECORD_TEXT } from '#service/config.ts'
import {
  androidApkUrl,
  CLIENT_VERSION,
  canSelfUpdate,
  compareVersions,
  harmonyUpdateHint,
  IS_ANDROID_SHELL,
  IS_HARMONY,
  installerDownloadUrl,
} from '#service/identity.ts'
import { OutsideLink } from '../OutsideLink.tsx'
import { Cells, StatusLine } from '../pieces.tsx'
import {
  installFailureText,
  installLatestVersion,
  installReleaseVersion,
  releaseObstacle,
  runtimePlatformLabel,
} from './installing.ts'
import { ReleaseConfirmation, ReleaseList } from './Releases.tsx'

/** Which version runs, which ones there are, and their installers. It never checks by itself. */
export function VersionCard() {
  const [latest, setLatest] = useState<AppVersion | null>(null)
  const [releases, setReleases] = useState<AppRelease[] | null>(null)
  const [isListOpen, setListOpen] = useState(false)
  const [chosen, setChosen] = useState<AppRelease | null>(null)
  // Four separate actions, so that each has its own busy state and notice: checking for an update
  // doesn't lock a download or overwrite what it reported.
  const check = useAction()
  const listing = useAction()
  const latestInstall = useAction()
  const releaseInstall = useAction()
  // Null before a check and when the running version is the same or higher. The offer, the release
  // notes and the marked cell all hang on it.
  const newer = latest && compareVersions(CLIENT_VERSION, latest.latestVersion) < 0 ? latest : null

  const checkForUpdate = () =>
    check.run(() => appVersionApi.get(), {
      reads: true,
      failed: '检查更新失败: ',
      // The message can't be a fixed one, as it depends on the comparison. It uses `answer`,
      // because `latest` still has its old value during this call.
      onDone: (answer) => {
        setLatest(answer)
        const order = compareVersions(CLIENT_VERSION, answer.latestVersion)
        if (order > 0)
          check.tell(`当前 v${CLIENT_VERSION} 高于线上 v${answer.latestVersion}(服务器版本配置待更新)。`, 'bad')
        else check.tell(order < 0 ? `发现新版本 v${answer.latestVersion},可下载安装。` : '已是最新版本。')
      },
    })

  const toggleList = () => {
    setListOpen(!isListOpen)
    // `isListOpen` holds the state before the press, so true means that the list is being closed.
    // A loaded list is kept and not fetched again, but after a failed load `releases` is still
    // null and the next opening tries once more.
    if (isListOpen || releases) return
    listing.run(() => listAppReleases(), {
      reads: true,
      failed: '更新记录拉取失败: ',
      // A missing list becomes an empty one; null would read as loading without end.
      onDone: (list) => setReleases(list ?? []),
    })
  }

  // Without an obstacle the release becomes `chosen`, which opens the question, and nothing is
  // downloaded yet. An obstacle leaves `chosen` alone, so a question that is already open stays.
  const chooseReleaseVersion = (release: AppRelease) => {
    const obstacle = releaseObstacle(release)
    releaseInstall.tell(obstacle, 'info')
    if (!obstacle) setChosen(release)
  }

  const install = (release: AppRelease) =>
    releaseInstall.run(() => installReleaseVersion(release), {
      done: (next) => next,
      // Takes the failure itself and not the prepared reason, since `installFailureText` has to
      // see its class to tell a refusal from a broken download.
      failed: (_reason, failure) =>
        installFailureText(
          failure,
          (message) => `下载启动失败: ${message}。可在浏览器打开 ${release.downloadUrl ?? ''} 手动下载。`,
        ),
      // Runs on success only. After a failure the question stays open, and the same button tries
      // again.
      onDone: () => setChosen(null),
    })

  return (
    <Card id="st-update" title="关于与升级" note="历史版本可在「更新记录」中查看">
      <Cells
        cells={[
          { label: '运行平台', value: runtimePlatformLabel() },
          { label: '当前版本', value: `v${CLIENT_VERSION}` },
          { label: '最新版本', value: latest ? `v${latest.latestVersion}` : '未检查', isMarked: newer !== null },
        ]}
      />
      {newer?.releaseNotes && <p className="keep-lines">更新说明：{newer.releaseNotes}</p>}
      <div className="row">
        {newer && <LatestOffer version={newer} action={latestInstall} />}
        <Button aria-expanded={isListOpen} onClick={toggleList}>
          {listing.busy() ? '加载中…' : '更新记录'}
        </Button>
        <Button busy={check.busy()} onClick={checkForUpdate}>
          {check.busy() ? '检查中…' : '检查更新'}
        </Button>
      </div>
      <p className="small">
        <OutsideLink href={SITE_RECORD_LINK}>{SITE_RECORD_TEXT}</OutsideLink>
      </p>
      {isListOpen &&
        (listing.notice ? (
          <StatusLine of={listing} />
        ) : (
          <ReleaseList releases={releases} disabled={releaseInstall.busy()} onChoose={chooseReleaseVersion} />
        ))}
      {chosen && (
        <ReleaseConfirmation
          release={chosen}
          busy={releaseInstall.busy()}
          onConfirm={() => install(chosen)}
          onCancel={() => setChosen(null)}
        />
      )}
      <StatusLine of={releaseInstall} />
      <UpdateDownloadProgress />
      <StatusLine of={latestInstall} />
      <StatusLine of={check} />
    </Card>
  )
}

/**
 * The cases go from the most limited platform to the ablest: a hint on Harmony, a plain download
 * link in a browser, and an installation from within the app for the Android shell and the
 * desktop.
 */
function LatestOffer({ version: { latestVersion, downloadUrl }, action }: { version: AppVersion; action: Action }) {
  if (IS_HARMONY) return <p className="muted">{harmonyUpdateHint(latestVersion)}</p>
  if (!IS_ANDROID_SHELL && !canSelfUpdate()) {
    return (
      <a className="btn btn-primary" href={androidApkUrl(downloadUrl)} download>
        下载并安装新版
      </a>
    )
  }
  // The action belongs to the card, so its notice is shown there even when this offer is no longer
  // rendered. The answer is already a sentence for the user and passes through `done` unchanged.
  const install = () =>
    action.run(() => installLatestVersion(installerDownloadUrl(downloadUrl)), {
      done: (next) => next,
      failed: (_reason, failure) => installFailureText(failure, (message) => `下载/安装失败: ${message}`),
    })
  return (
    <Button tone="primary" busy={action.busy()} onClick={install}>
      {action.busy() ? '下载中…' : '下载并安装新版'}
    </Button>
  )
}
