import type { AppVersion } from '#service/api/appVersionApi.ts'
import { API_BASES, INSTALLERS } from '#service/config.ts'

const sameOriginHint = ({ prod, test }: { prod: string; test: string }) =>
  `留空则 App 自动用当前 API 主机拼同源地址:prod=https://${new URL(API_BASES.prod).hostname}/${prod}(443),test=http://<内网IP>:8080/${test}`

export const CLIENT_APPS = [
  {
    value: 'android',
    label: '移动端(Android APK)',
    download: { label: 'APK 下载地址(downloadUrl)', placeholder: sameOriginHint(INSTALLERS.android) },
  },
  {
    value: 'desktop',
    label: '桌面端(Windows 安装包)',
    download: { label: '安装包下载地址(downloadUrl)', placeholder: sameOriginHint(INSTALLERS.desktop) },
  },
  {
    value: 'harmony',
    label: '鸿蒙(HarmonyOS NEXT · AppGallery 上架包)',
    download: {
      label: '云端存档地址(downloadUrl)',
      hint: '仅作版本对账:鸿蒙客户端不从这里安装,升级走华为应用市场',
      placeholder:
        '留空即可;「上传登记」出包成功后由 publish-harmony 写入 http://…:8080/harmony/Vellora-harmony-prod-v{版本}.app',
    },
  },
]

export const versionToForm = (record?: AppVersion | null) => ({
  latestVersion: record?.latestVersion ?? '',
  currentVersion: record?.currentVersion ?? '',
  forceMinVersion: record?.forceMinVersion ?? '',
  downloadUrl: record?.downloadUrl ?? '',
  releaseNotes: record?.releaseNotes ?? '',
})

/** The backend takes a body without `forceMinVersion` to mean that nobody is forced. */
export const versionToSend = (form: ReturnType<typeof versionToForm>): AppVersion => ({
  latestVersion: form.latestVersion.trim(),
  currentVersion: form.currentVersion.trim() || undefined,
  forceMinVersion: form.forceMinVersion.trim() || undefined,
  downloadUrl: form.downloadUrl.trim(),
  releaseNotes: form.releaseNotes.trim(),
})
