import { Card } from '#kit/controls/Card.tsx'
import { Notice } from '#kit/controls/Notice.tsx'
import { formatLocalDateTime } from '../../shared/times.ts'
import { bodyOf, type HarmonyToolchain } from '../protocol.ts'
import styles from '../publish.module.css'
import { defaultHarmonyVersion, effectiveHarmonyVersion, type PublishState } from '../publishState.ts'
import { BuildControls, type ClientBuild, RegisteredVersion, TaskBadge } from './clientBuild.tsx'
import { Badge, type CardProps } from './pieces.tsx'

function harmonyBuild(state: PublishState): ClientBuild {
  const version = effectiveHarmonyVersion(state)
  const isUsable = /^\d+\.\d+\.\d+/.test(version)
  const { toolchain } = state
  return {
    app: 'harmony',
    name: '鸿蒙',
    version,
    field: {
      label: '鸿蒙版本号(写入 AppScope/app.json5,按 major*10000+minor*100+patch 换算 versionCode)',
      placeholder: defaultHarmonyVersion(state) || '如 1.1.0',
      saveTitle: '保存到发布服务(scripts/.harmony-version.json),出包时作为应用版本与 versionName 传入',
    },
    saveError: isUsable ? null : `鸿蒙版本号须为 x.y.z(用于 versionCode 换算):${version || '(空)'}`,
    buildError(mode) {
      if (!isUsable) return `无法确定鸿蒙版本号(须为 x.y.z,当前「${version || '(空)'}」)。请在上方输入目标版本后保存。`
      if (mode === 'cloud' || !toolchain || toolchain.hvigorFound) return null
      return toolchain.hint || '未检测到 hvigorw:请先安装 DevEco Studio 或设置 VELLORA_HVIGORW'
    },
    modes: {
      local: {
        label: '🐻 本地出包',
        busyLabel: '本地出包中...',
        title:
          '构建 web → 同步 rawfile/www → hvigorw 出 .hap/.app → 归档 release/,不上传、不登记(需本机 DevEco/hvigorw)',
        question: [
          '确认鸿蒙本地出包?',
          `以 v${version} 写入 AppScope/app.json5(versionCode 自动换算)并构建,`,
          '产物落 apps/harmony/release/,不上传、不登记;构建约几分钟,验证后再点「上传登记」。',
        ],
        started: '鸿蒙本地出包已启动,日志见弹窗',
      },
      cloud: {
        label: '☁ 上传登记',
        busyLabel: '登记中...',
        title: '不重新构建:按 release/latest.json 最近产物存档上云 + 登记 app_versions(harmony) + 挂靠版本池',
        question: [
          `确认上传云端并登记 v${version}?`,
          '不重新构建:按 apps/harmony/release/latest.json 最近产物',
          '存档到云端 /data/apk/harmony + 登记 app_versions(harmony) + 挂靠版本池。',
          '正式安装入口是华为应用市场(AppGallery),云端存档只用于版本对账。',
        ],
        started: '鸿蒙上传登记已启动,日志见弹窗',
      },
    },
  }
}

function lastBuildText({ version, versionCode, builtAt, artifacts, signed }: NonNullable<HarmonyToolchain['latest']>) {
  return [
    `本地上次出包 v${version}${versionCode ? `(versionCode ${versionCode})` : ''}`,
    builtAt && formatLocalDateTime(builtAt),
    artifacts?.map(({ ext, sizeMb }) => (sizeMb ? `${ext} ${sizeMb}MB` : ext)).join(' / '),
    !signed && '未签名',
  ]
    .filter(Boolean)
    .join(' · ')
}

export function HarmonyBuildCard({ publisher }: CardProps) {
  const { state, trackers } = publisher
  const { ok, error, hvigorFound, viaEnv, signed, hint, latest } = state.toolchain ?? {}
  const build = harmonyBuild(state)
  const registered = bodyOf(state.cloudHarmony)?.latestVersion?.trim()
  return (
    <Card
      title="鸿蒙出包(HarmonyOS NEXT · 发布服务 8090)"
      actions={
        <>
          <TaskBadge task={trackers.harmony.task} uploading="🔄 上传登记中" />
          <Badge good={hvigorFound}>
            {hvigorFound ? `🛠 hvigorw ✓${viaEnv ? ' (VELLORA_HVIGORW)' : ''}` : '🛠 hvigorw ✗ 未检测到'}
          </Badge>
          <Badge good={signed}>{signed ? '🔑 签名材料 ✓' : '🔑 未配置签名'}</Badge>
        </>
      }
    >
      <p className="small">
        复用移动端的 web 构建,由 ArkWeb 以 localhost 虚拟站点提供给鸿蒙壳。分两步发布:①「本地出包」构建{' '}
        <code>.hap/.app</code> 到 <code>apps/harmony/release/</code>,不上传、不登记;②
        验证通过后「上传登记」把最近产物存档到云端 <code>/data/apk/harmony</code>,并登记到{' '}
        <code>app_versions(harmony)</code> 与版本池。<b>安装入口是华为应用市场(AppGallery),云端存档仅作版本对账。</b>
      </p>
      {ok === false && error && <Notice tone="bad">工具链状态读取失败:{error}</Notice>}
      {hvigorFound === false && hint && <Notice tone="warn">⚠️ {hint}</Notice>}
      {hvigorFound && !signed && (
        <Notice tone="warn">
          当前无签名材料,产物可构建但装不上真机:调试包请在 DevEco Studio 勾「Automatically generate signature」;
          上架包请在 AGC 申请发布证书 + Profile,材料放 <code>apps/harmony/signing/</code>(已 gitignore,勿提交)。
        </Notice>
      )}
      <div className={styles.facts}>
        <RegisteredVersion label="云端鸿蒙登记版本:" reading={state.cloudHarmony} />
        {latest?.version && <p className="muted">{lastBuildText(latest)}</p>}
        {registered && registered === build.version && (
          <p>
            <Badge good={false}>与登记版本同号:上传登记只覆盖记录,不产生新版本</Badge>
          </p>
        )}
      </div>
      <BuildControls publisher={publisher} build={build} />
    </Card>
  )
}
