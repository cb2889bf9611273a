import { Card } from '#kit/controls/Card.tsx'
import { Chip } from '#kit/controls/Chip.tsx'
import { bodyOf } from '../protocol.ts'
import styles from '../publish.module.css'
import { defaultDesktopVersion, effectiveDesktopVersion, type PublishState } from '../publishState.ts'
import { BuildControls, type ClientBuild, RegisteredVersion, TaskBadge } from './clientBuild.tsx'
import { Badge, type CardProps } from './pieces.tsx'

function desktopBuild(state: PublishState): ClientBuild {
  const version = effectiveDesktopVersion(state)
  return {
    app: 'desktop',
    name: '桌面端',
    version,
    field: {
      label: '桌面端版本号(出包注入 X-Client-Version,默认最新槽对应客户端版本)',
      placeholder: defaultDesktopVersion(state) || '如 1.0.102',
      saveTitle: '保存到发布服务(scripts/.desktop-version.json),出包时作为桌面端的应用版本传入,使新包命中最新槽',
    },
    saveError: version ? null : '无法确定桌面端版本号(云端版本池不可达且未输入)。请手填目标版本(如 1.0.102)再保存。',
    buildError: () =>
      version ? null : '无法确定桌面端版本号(云端版本池不可达且未输入)。请先在手填目标版本(如 1.0.102)并保存。',
    modes: {
      local: {
        label: '🖥 本地出包',
        busyLabel: '本地出包中...',
        title: '仅构建桌面端 .exe(以该版本命中最新槽),产物落 apps/desktop/release/,不上传、不登记',
        question: [
          '确认桌面端本地出包?',
          `将构建桌面端 .exe(prod),目标客户端版本 v${version},构建约几分钟;`,
          '产物落 apps/desktop/release/,不上传云端、不登记版本(验证通过后再点「上传云端」发布)。',
        ],
        started: '桌面端本地出包已启动,日志见弹窗',
      },
      cloud: {
        label: '☁ 上传云端',
        busyLabel: '上传中...',
        title: '不重新构建:把 release/ 最近一次出包产物上传云端 8080 下载目录,并登记 app_versions(desktop)/挂靠版本池',
        question: [
          '确认上传云端?',
          `不重新构建,直接发布 apps/desktop/release/ 最近一次出包产物为 v${version}:`,
          '上传 8080 下载目录 + 登记 app_versions(desktop) + 挂靠版本池。请确认本地已出包且验证通过。',
        ],
        started: '桌面端上传云端已启动,日志见弹窗',
      },
    },
  }
}

export function DesktopBuildCard({ publisher }: CardProps) {
  const { state, trackers, latestSlot } = publisher
  const { latestVersion, downloadUrl } = bodyOf(state.cloudDesktop) ?? {}
  return (
    <Card
      title="桌面端出包(发布服务 8090)"
      actions={
        <>
          <TaskBadge task={trackers.desktop.task} uploading="🔄 上传中" />
          {latestSlot && <Chip>目标槽 槽{latestSlot}</Chip>}
        </>
      }
    >
      <p className="small">
        分两步发布:①「本地出包」构建桌面端 .exe(prod),以「桌面端版本号」注入 X-Client-Version,产物落{' '}
        <code>apps/desktop/release/</code>
        ,不上传、不登记,供本机验证;② 验证通过后「上传云端」将最近一次产物上传 8080 下载目录并登记
        app_versions(desktop)/挂靠版本池(不重新构建)。
      </p>
      <div className={styles.facts}>
        <RegisteredVersion label="云端当前桌面包版本:" reading={state.cloudDesktop} />
        {downloadUrl && <p className="muted">{downloadUrl}</p>}
        {latestVersion && latestVersion === state.desktopInput.trim() && (
          <p>
            <Badge good={false}>与目标版本同号:上传云端只覆盖登记,不产生新版本</Badge>
          </p>
        )}
      </div>
      <BuildControls publisher={publisher} build={desktopBuild(state)} />
    </Card>
  )
}
