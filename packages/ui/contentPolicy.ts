/** The page document's content policy. `frames` are further origins whose pages may be shown in a frame. */
export function contentPolicy(frames: string[]): string {
  const payment = ['alipay.com', 'alipaydev.com'].map((domain) => `https://*.${domain}`)
  const rules = {
    'default-src': ["'self'"],
    'script-src': ["'self'", "'unsafe-inline'", "'wasm-unsafe-eval'"],
    'style-src': ["'self'", "'unsafe-inline'"],
    'img-src': ["'self'", 'data:', 'blob:', 'https:', 'http:'],
    'font-src': ["'self'", 'data:'],
    'connect-src': ["'self'", 'https:', 'http:', 'wss:', 'ws:'],
    'worker-src': ["'self'", 'blob:'],
    'media-src': ["'self'", 'data:', 'blob:', 'https:', 'http:'],
    'frame-src': ["'self'", ...payment, 'https://*.weixin.qq.com', ...frames],
    'object-src': ["'none'"],
    'base-uri': ["'self'"],
    'form-action': ["'self'"],
  }
  return Object.entries(rules)
    .map(([name, sources]) => `${name} ${sources.join(' ')}`)
    .join('; ')
}
