// Small pieces of text that several fields of a composed entry share.

export const upperFirst = (text: string) => text.charAt(0).toUpperCase() + text.slice(1)

/** The pronoun I keeps its capital. */
export const lowerFirst = (text: string) => (/^I\b/.test(text) ? text : text.charAt(0).toLowerCase() + text.slice(1))

/** A step of reasoning, as chain steps and periods give it. */
export const reasoning = (criterion: string, verdict: string) => `⇒ 🔴 判据：${criterion}。⇒ 判词：${verdict}。`

/** Quotation marks inside a quotation are the double ones. */
export const quoted = (text: string) => `「${text.replaceAll('「', '『').replaceAll('」', '』')}」`

export const range = (length: number) => (length === 1 ? '1' : `1—${length}`)

export function signed(difference: number): string {
  const size = Math.abs(difference).toFixed(1)
  return `${difference < 0 && size !== '0.0' ? '-' : '+'}${size}`
}

/** 1 to 9999; ten is always "一十", and empty places inside the number make one "零". */
export function chineseNumber(value: number): string {
  return [...String(value)]
    .map((digit, at, { length }) =>
      digit === '0' ? '零' : '一二三四五六七八九'.charAt(Number(digit) - 1) + ['', '十', '百', '千'][length - 1 - at],
    )
    .join('')
    .replace(/零+/g, '零')
    .replace(/零$/, '')
}
