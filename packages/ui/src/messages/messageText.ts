const ADDRESS = /https?:\/\/[^\s，。；、）)]+/gi
/** Such as （M3 内测）: meant for the team, not for the reader. */
const MILESTONE_NOTE = /[（(]\s*M\d[^）)]*[）)]/g

const tidy = (text: string): string =>
  text
    .replace(MILESTONE_NOTE, '')
    .replace(/([\u4e00-\u9fa5])\s*[:：]\s*/g, '$1：')
    .replace(/([\u4e00-\u9fa5])\s*,\s*/g, '$1，')
    .replace(/\s+/g, ' ')

export const cleanNotificationTitle = (title: string): string => tidy(title).trim()

/** Takes the web addresses out of a message, and the marks that they leave hanging. */
export function cleanNotificationText(content: string): { text: string; links: string[] } {
  const text = tidy(content.replace(ADDRESS, ' '))
    .replace(/([，。；：])\1+/g, '$1')
    .replace(/^[，。、；：\s]+|[，。、；：\s]+$/g, '')
  return { text, links: content.match(ADDRESS) ?? [] }
}

export function linkLabel(address: string): string {
  if (/\.apk(\?|$)/i.test(address)) return '下载安装包'
  return /\.pdf(\?|$)/i.test(address) ? '查看文档' : '打开链接'
}
