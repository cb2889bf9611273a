// Everything that differs from one build to another. The default build talks to the local service.
// The build's own configuration reads this file too, outside the page.
const settings: Record<string, string | undefined> = import.meta.env ?? globalThis.process?.env ?? {}
/** The program that hands out the page names the port, since one build serves every one. */
const givenPort = globalThis.document?.querySelector<HTMLMetaElement>('meta[name="service-port"]')?.content
const localPort = Number(givenPort ?? settings.VITE_SERVICE_PORT) || 3000
const prodBase: string = settings.VITE_PROD_BASE || `http://127.0.0.1:${localPort}/api/v1`

export type ApiEnv = 'prod' | 'test'

/** Where pupils and parents are served. */
export const API_BASES: Record<ApiEnv, string> = {
  prod: prodBase,
  test: settings.VITE_TEST_BASE || 'http://127.0.0.1:3100/api/v1',
}

/** Where the console works in the cloud: beside the pupils' service, on the port after it. */
export const CLOUD_OPERATORS_BASE: string =
  settings.VITE_OPERATORS_BASE || `http://${new URL(prodBase).hostname}:${localPort + 1}/api/v1`

/** Where the console works on the operator's own machine. */
export const LOCAL_OPERATORS_BASES: Record<ApiEnv, string> = {
  prod: `http://127.0.0.1:${localPort + 1}/api/v1`,
  test: 'http://127.0.0.1:3002/api/v1',
}

/** The cloud server, as the publishing page names it. */
export const CLOUD_INSTANCE_ID: string = settings.VITE_CLOUD_INSTANCE_ID || 'local-stand-in'

/** How the shells name themselves in the user agent. */
export const USER_AGENT_MARKERS = { desktop: 'VelloraDesktop', android: 'VelloraAndroid', harmony: 'VelloraHarmony' }

export const INSTALLERS: Record<'desktop' | 'android', Record<ApiEnv, string>> = {
  desktop: { test: 'Vellora-Setup-test.exe', prod: 'Vellora-Setup-prod.exe' },
  android: { test: 'Vellora-test.apk', prod: 'Vellora-prod.apk' },
}

/** The operator's registration with the authorities, shown in page footers. */
export const SITE_RECORD_TEXT: string = settings.VITE_SITE_RECORD_TEXT || '沪ICP备00000000号'
export const SITE_RECORD_LINK: string = settings.VITE_SITE_RECORD_LINK || 'https://beian.miit.gov.cn/'

/** The licences of outside data, which the about page credits. */
export const LICENCE_LINKS = {
  attribution: 'https://creativecommons.org/licenses/by/4.0/',
  shareAlike: 'https://creativecommons.org/licenses/by-sa/4.0/',
}

/** Who runs the service, as the legal texts name them. */
export const OPERATOR_NAME: string = settings.VITE_OPERATOR_NAME || '青禾问学服务运营方'

/** Where the product presents itself to the public. */
export const PUBLIC_SITE: string = settings.VITE_PUBLIC_SITE || 'https://vellora.example/'

/** The origin of WeChat's QR page; messages from anywhere else are ignored. */
export const WECHAT_ORIGIN: string = settings.VITE_WECHAT_ORIGIN || 'https://open.weixin.qq.com'

/** The outside chat sites at which operators have templates written; the first is the usual one. */
export const CHAT_SITE_URLS: readonly string[] = settings.VITE_CHAT_SITE_URLS?.split(',') ?? [
  'https://chat.deepseek.com/',
  'https://www.coze.cn/',
  'https://www.doubao.com/chat/',
  'https://www.kimi.com/',
]
