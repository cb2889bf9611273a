export const clamp = (value: number, low: number, high: number): number => Math.min(high, Math.max(low, value))
export { clamp as clampNumber, clamp as clampValue }

/** As in dates and clock times: 7 becomes "07". */
export const twoDigits = (value: number): string => String(value).padStart(2, '0')

export const roundTo = (value: number, decimals: number): number => Math.round(value * 10 ** decimals) / 10 ** decimals
