export const randomBetween = (low: number, high: number) => low + Math.random() * (high - low)

export const pickRandom = <T>(list: readonly T[]): T => list[Math.floor(Math.random() * list.length)]
